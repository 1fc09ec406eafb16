"""Makes the app's font files from two free families.

Usage: makeFonts.py OUTFIT_DIR VAZIRMATN_DIR
The folders are the unpacked npm packages @expo-google-fonts/outfit 0.4.3 and
@expo-google-fonts/vazirmatn 0.4.1. Needs the Python packages fonttools and brotli.

Each face is cut to the characters the app shows, since the browser loads
files before the first text, and renamed to the name by which the app asks for it,
since iOS finds a face by its inner name.
"""
import math
import sys
from pathlib import Path

from fontTools.subset import Options, Subsetter, parse_unicodes
from fontTools.ttLib import TTFont

LATIN = (
    "20-7E,A0-17F,218-21B,2BC,2C6,2DC,200C-200F,2010-2015,2018-201E,2020-2022,2026,"
    "2030,2032,2033,2039,203A,2044,2080-2089,20AC,2122,2190-2193,2212,2248,2260,2264,2265,2713"
)
# Arabic with the letters of Sorani and Persian; digits and signs of both; last the ready-joined letters of the word
# for "pm" (services/format/dateNames.ts).
ARABIC = (
    "20-7E,A0-FF,131,200C-200F,2010-2015,2018-201E,2020-2022,2026,202A-202E,2030,2039,203A,2066-2069,20AC,2122,2212,"
    "60C,61B,61F,621-65F,660-66D,670,671,67E,686,692,695,698,6A4,6A9,6AF,6B5,6BE,6C0,6C1,6C6,6C7,6CA,6CC,6CE,"
    "6D2,6D4,6D5,6F0-6F9,FE8E,FEB4,FEE3"
)

OUTFIT = [
    # face, weight folder, slanted
    ("Gilroy-Regular", "400Regular", False),
    ("Gilroy-Medium", "500Medium", False),
    ("Gilroy-Semibold", "600SemiBold", False),
    ("Gilroy-Bold", "700Bold", False),
    ("Gilroy-Extrabold", "800ExtraBold", False),
    ("Gilroy-Black", "900Black", False),
    ("Gilroy-BoldItalic", "700Bold", True),
    ("Gilroy-ExtraboldItalic", "800ExtraBold", True),
    ("Gilroy-HeavyItalic", "900Black", True),
]
VAZIRMATN = [
    ("NeoSansW23", "400Regular", False),
    # Headings and buttons share this face with medium texts: 600 keeps them apart from the plain one.
    ("NeoSansW23-Medium", "600SemiBold", False),
    ("NeoSansW23-Black", "900Black", False),
]
SLANT_DEGREES = 10


def cut(font, unicodes):
    options = Options()
    # Shaping, kerning and ligatures are kept by default; small capitals are not.
    options.layout_features += ["tnum"]
    options.hinting = False
    options.name_IDs = [0, 13, 14]
    options.notdef_outline = True
    options.glyph_names = False
    options.drop_tables += ["STAT"]
    subsetter = Subsetter(options)
    subsetter.populate(unicodes=parse_unicodes(unicodes))
    subsetter.subset(font)


def slant(font):
    """The family has no slanted faces; a geometric one is the upright face leant over."""
    lean = math.tan(math.radians(SLANT_DEGREES))
    glyphs = font["glyf"]
    for name in font.getGlyphOrder():
        glyph = glyphs[name]
        if glyph.isComposite():
            for part in glyph.components:
                part.x = round(part.x + part.y * lean)
        elif glyph.numberOfContours > 0:
            points = glyph.coordinates
            for i, (x, y) in enumerate(points):
                points[i] = (round(x + y * lean), y)
    for name in font.getGlyphOrder():
        glyph = glyphs[name]
        if glyph.numberOfContours:
            glyph.recalcBounds(glyphs)
            width, _ = font["hmtx"][name]
            font["hmtx"][name] = (width, glyph.xMin)
    font["post"].italicAngle = -SLANT_DEGREES
    font["OS/2"].fsSelection = (font["OS/2"].fsSelection | 1) & ~64
    font["head"].macStyle |= 2


def rename(font, face):
    names = font["name"]
    for name_id, text in {1: face, 2: "Regular", 3: face, 4: face, 6: face}.items():
        names.setName(text, name_id, 3, 1, 0x409)
        names.setName(text, name_id, 1, 0, 0)


def main(outfit, vazirmatn):
    here = Path(__file__).parent
    for folder, family, faces, unicodes in (
        (outfit, "Outfit", OUTFIT, LATIN),
        (vazirmatn, "Vazirmatn", VAZIRMATN, ARABIC),
    ):
        for face, weight, slanted in faces:
            font = TTFont(Path(folder) / weight / f"{family}_{weight}.ttf")
            cut(font, unicodes)
            if slanted:
                slant(font)
            rename(font, face)
            font.save(here / f"{face}.ttf")
            font.flavor = "woff2"
            font.save(here / f"{face}.woff2")


if __name__ == "__main__":
    main(*sys.argv[1:])
