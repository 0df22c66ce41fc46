"""Glyphs of the installed icon fonts as drawings, so that no picture depends on how a font is laid out."""
import functools
import re

ICON_FONT = '/usr/share/fonts/svg/materialdesignicons-webfont/materialdesignicons-webfont.svg'


@functools.cache
def _icon_outlines():
    font = open(ICON_FONT).read()
    return dict(re.findall(r'<glyph glyph-name="([^"]+)".*?\bd="([^"]*)"', font, re.S))


@functools.cache
def icon_outline(name):
    """Path data of an icon on a 512 grid, y upwards, its middle at (256, 192)."""
    return re.sub(r'-?\d+(\.\d+)?', lambda m: str(round(float(m[0]))), _icon_outlines()[name]).strip()
