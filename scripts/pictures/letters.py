"""Adds outlines of letters to letters.json, so that pictures come out alike on machines with other fonts.

    pip install fonttools
    python3 scripts/pictures/letters.py <folder with the Noto Sans CJK fonts> <letters>
"""

import json
import pathlib
import sys

from fontTools.pens.svgPathPen import SVGPathPen
from fontTools.pens.transformPen import TransformPen
from fontTools.ttLib import TTCollection

folder, letters = sys.argv[1:]
target = pathlib.Path(__file__).with_name("letters.json")
known = json.loads(target.read_text()) if target.exists() else {}

for weight in ("Regular", "Bold"):
    fonts = TTCollection(pathlib.Path(folder) / f"NotoSansCJK-{weight}.ttc").fonts
    font = next(each for each in fonts if each["name"].getDebugName(4).startswith("Noto Sans CJK SC"))
    glyphs, names = font.getGlyphSet(), font.getBestCmap()
    outlines = known.setdefault(weight.lower(), {})
    for letter in letters:
        glyph = glyphs[names[ord(letter)]]
        pen = SVGPathPen(glyphs, ntos=lambda number: str(round(number)))
        glyph.draw(TransformPen(pen, (1, 0, 0, -1, 0, 0)))
        outlines[letter] = [glyph.width, pen.getCommands()]
    known[weight.lower()] = dict(sorted(outlines.items()))

target.write_text(json.dumps(known, ensure_ascii=False, indent=2) + "\n")
