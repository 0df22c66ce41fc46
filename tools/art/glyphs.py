"""Glyphs of the installed icon font as drawings, so that no picture depends on how a font is laid out."""
import functools
import pathlib
import re
import subprocess
import sys

ICON_FONT = 'Material Design Icons'


def _font_files():
    listed = subprocess.run(['fc-list', ICON_FONT, '--format=%{file}\n'], capture_output=True, text=True, check=True)
    return sorted(map(pathlib.Path, listed.stdout.splitlines()))


def _svg_beside(file):
    """The SVG form has the original curves, but fontconfig lists none. Debian has a folder for each form."""
    places = [file.with_suffix('.svg'), file.parents[2] / 'svg' / file.parent.name / f'{file.stem}.svg']
    return next(filter(pathlib.Path.exists, places), None)


def _outlines_in_svg(file):
    return dict(re.findall(r'<glyph glyph-name="([^"]+)".*?\bd="([^"]*)"', file.read_text(), re.S)).__getitem__


def _outlines_in_font(file):
    try:
        from fontTools.pens.svgPathPen import SVGPathPen
        from fontTools.pens.transformPen import TransformPen
        from fontTools.ttLib import TTFont
    except ImportError:
        sys.exit(f'Install fontTools for Python: the pictures need it to read {file}.')
    font = TTFont(file)
    glyphs, scale = font.getGlyphSet(), 512 / font['head'].unitsPerEm

    def outline(name):
        pen = SVGPathPen(glyphs)
        glyphs[name].draw(TransformPen(pen, (scale, 0, 0, scale, 0, 0)))
        return pen.getCommands()

    return outline


@functools.cache
def _outlines():
    files = _font_files()
    if not files:
        sys.exit(f'Install the font "{ICON_FONT}": the pictures need its icons.')
    svg = next(filter(None, map(_svg_beside, files)), None)
    return _outlines_in_svg(svg) if svg else _outlines_in_font(files[0])


@functools.cache
def icon_outline(name):
    """Path data of an icon on a 512 grid, y upwards, its middle at (256, 192)."""
    try:
        outline = _outlines()(name)
    except KeyError:
        sys.exit(f'The installed font "{ICON_FONT}" has no icon "{name}". Version 1.6.50 has all that are needed.')
    return re.sub(r'-?\d+(\.\d+)?', lambda m: str(round(float(m[0]))), outline).strip()
