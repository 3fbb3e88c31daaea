"""
Makes the fonts in this folder from the complete Noto Sans TC fonts: python3 make.py FOLDER
FOLDER contains the complete fonts. The script needs the Python package fonttools.

The complete fonts would add 21 MB to the Android app. The smaller ones contain only common characters and those in the
app's own texts. For all others the phone uses its own font, which looks similar.
"""
import sys
from pathlib import Path
from fontTools import subset

here = Path(__file__).parent
# The first 5,401 characters of Big5 are those in common use in Taiwan.
everyday = b''.join(bytes([row, cell]) for row in range(0xA4, 0xC7) for cell in [*range(0x40, 0x7F), *range(0xA1, 0xFF)])
# Characters that are common in Hong Kong but not in Taiwan: in Cantonese words and names of dishes, places and people.
hong_kong = (
    '㗎㘭乜乸佢冇冚冧劏咁咇咗哋啱啲喎喐喺嗌嗮嗰嗱嗲嘅嘞嘢嘥噃噉嚟嚿埗塱姮嬅嬲寗屙岰峯恒慳戩拃捽掂掟掹揞揦揸揼搣搲搵攞攰旻暐'
    '枱栢滙灝焗焯煊煒煲燁燊珏珩瑋璐畀痾着睇睺瞓筱粧糭綫罅罉翊脷膶臊芊芫苡茜荽莙葱蓢蟧蠄衞裏輋輘迾邨鈺鎅鎧鑊靚韮餸餼鯇鯪麪黐'
)
own = ''.join(file.read_text('utf8') for file in (here / '../../src').rglob('*.ts*'))
texts = {ord(character) for character in everyday.decode('big5', 'ignore') + hong_kong + own}
latin = [*range(0x20, 0x180), *range(0x2010, 0x2030), 0x20AC, 0x2122]
signs = [*range(0x3000, 0x3100), *range(0xFF00, 0xFFF0)]

MARGIN = 60
for weight in 400, 500, 600:
    [file] = Path(sys.argv[1]).rglob(f'*{weight}*.ttf')
    # Every copy must include the font's licence. It is one of the name records, so all of them are kept.
    options = subset.Options(hinting=False, layout_features=['ccmp', 'liga', 'kern'], name_IDs=['*'])
    font = subset.load_font(file, options)
    subsetter = subset.Subsetter(options)
    subsetter.populate(unicodes=[*texts, *latin, *signs])
    subsetter.subset(font)
    # The font draws these marks as wide as a character, which would leave gaps in "you’ll" and "···· 4242".
    for mark in '‘’“”·':
        name = font.getBestCmap()[ord(mark)]
        glyph = font['glyf'][name]
        glyph.coordinates.translate((MARGIN - glyph.xMin, 0))
        glyph.recalcBounds(font['glyf'])
        font['hmtx'][name] = (glyph.xMax + MARGIN, MARGIN)
    font.save(here / f'NotoSansTC-{weight}.ttf')
