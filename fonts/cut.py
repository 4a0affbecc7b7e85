#!/usr/bin/env python3
"""Cuts the fonts for languages whose signs the game's own font lacks down to what their readers use, into assets/fonts.

Needs npm, which fetches the whole fonts, and hb-subset (Debian: libharfbuzz-bin). The build needs neither.
"""
import pathlib
import subprocess
import tarfile
import tempfile


def signs(codec, leads=range(0xA1, 0xFF), trails=range(0xA1, 0xFF)):
    """All signs that an older character set of the language writes with two bytes."""
    for lead in leads:
        for trail in trails:
            try:
                text = bytes([lead, trail]).decode(codec)
            except UnicodeDecodeError:
                continue
            if len(text) == 1:
                yield ord(text)


def is_chinese(sign):
    return 0x3400 <= sign <= 0x9FFF or 0xF900 <= sign <= 0xFAFF


LETTERS = set(range(0x20, 0x7F)) | {0xA0}
SYLLABLES = set(range(0xAC00, 0xD7A4)) | set(range(0x3131, 0x3164))
BIG5_LEVEL_1 = range(0xA1, 0xC7)

FONTS = {
    "JP": set(signs("euc_jp")),
    "KR": {sign for sign in signs("euc_kr") if not is_chinese(sign)} | SYLLABLES,
    "SC": set(signs("gb2312")),
    "TC": set(signs("big5", BIG5_LEVEL_1, [*range(0x40, 0x7F), *range(0xA1, 0xFF)])),
    "Thai": set(range(0x0E00, 0x0E80)) | {0x25CC},
}


def cut(name, wanted, work, target):
    package = f"@expo-google-fonts/noto-sans-{name.lower()}"
    archive = subprocess.run(["npm", "pack", "--silent", package], cwd=work, check=True, capture_output=True, text=True).stdout.strip()
    with tarfile.open(work / archive) as files:
        font = files.extractfile(f"package/700Bold/NotoSans{name}_700Bold.ttf").read()
        licence = files.extractfile("package/LICENSE_FONT").read()
    (work / "font.ttf").write_bytes(font)
    (work / "signs").write_text(",".join(f"{sign:X}" for sign in sorted(wanted | LETTERS)))
    cut_font = target / f"NotoSans{name}-Bold.ttf"
    subprocess.run(["hb-subset", f"--unicodes-file={work / 'signs'}", "--no-hinting", f"--output-file={cut_font}", str(work / "font.ttf")], check=True)
    return licence, cut_font


if __name__ == "__main__":
    target = pathlib.Path(__file__).resolve().parent.parent / "assets" / "fonts"
    licences = {}
    with tempfile.TemporaryDirectory() as folder:
        for name, wanted in FONTS.items():
            licence, font = cut(name, wanted, pathlib.Path(folder), target)
            licences.setdefault(licence, []).append(font.name)
            print(f"{font.name}: {font.stat().st_size / 1e6:.2f} MB")
    with (target / "LICENSE.txt").open("wb") as file:
        for licence, fonts in licences.items():
            file.write(f"For {', '.join(fonts)}:\n\n".encode() + licence.strip() + b"\n\n")
