"""
Makes the faces that lie here from those of Noto Sans TC: python3 make.py FOLDER (with the package fonttools).

The whole font would add 21 MB to the Android app. These hold the characters of everyday texts and those of the app's own;
for any other one the phone takes its own font, which is drawn alike.
"""
import sys
from pathlib import Path
from fontTools import subset

here = Path(__file__).parent
# Big5 begins with the 5,401 characters in common use.
everyday = b''.join(bytes([row, cell]) for row in range(0xA4, 0xC7) for cell in [*range(0x40, 0x7F), *range(0xA1, 0xFF)])
# Taiwan's use, that is. Hong Kong also speaks, eats, lives and is called in these.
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
    # Its licence goes with each copy, so all names stay.
    options = subset.Options(hinting=False, layout_features=['ccmp', 'liga', 'kern'], name_IDs=['*'])
    font = subset.load_font(file, options)
    subsetter = subset.Subsetter(options)
    subsetter.populate(unicodes=[*texts, *latin, *signs])
    subsetter.subset(font)
    # As wide as a character, they would tear "you’ll" and "···· 4242" apart.
    for mark in '‘’“”·':
        name = font.getBestCmap()[ord(mark)]
        glyph = font['glyf'][name]
        glyph.coordinates.translate((MARGIN - glyph.xMin, 0))
        glyph.recalcBounds(font['glyf'])
        font['hmtx'][name] = (glyph.xMax + MARGIN, MARGIN)
    font.save(here / f'NotoSansTC-{weight}.ttf')
