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
cantonese = '乜佢佬俾傾冇冚咁咗咩哋啱啲喎喺嗌嗰嘅嘈嘞嘢嘥噉嚟囉埗屋掂掟搵攞攰枱瞓畀睇睺臘劏靚餸鬧'
own = ''.join(file.read_text('utf8') for file in (here / '../../src').rglob('*.ts*'))
chinese = {ord(character) for character in everyday.decode('big5', 'ignore') + cantonese + own if '\u3400' <= character <= '\u9fff'}
latin = [*range(0x20, 0x180), *range(0x2010, 0x2030), 0x20AC, 0x2122]
signs = [*range(0x3000, 0x3100), *range(0xFF00, 0xFFF0)]

MARGIN = 60
for weight in 400, 500, 600:
    [file] = Path(sys.argv[1]).rglob(f'*{weight}*.ttf')
    options = subset.Options(hinting=False, layout_features=['ccmp', 'liga', 'kern'])
    font = subset.load_font(file, options)
    subsetter = subset.Subsetter(options)
    subsetter.populate(unicodes=[*chinese, *latin, *signs])
    subsetter.subset(font)
    # As wide as a character, they would tear "you’ll" and "···· 4242" apart.
    for mark in '‘’“”·':
        name = font.getBestCmap()[ord(mark)]
        glyph = font['glyf'][name]
        glyph.coordinates.translate((MARGIN - glyph.xMin, 0))
        glyph.recalcBounds(font['glyf'])
        font['hmtx'][name] = (glyph.xMax + MARGIN, MARGIN)
    font.save(here / f'NotoSansTC-{weight}.ttf')
