"""Glyphs of the installed icon fonts as drawings, so that no picture depends on how a font is laid out."""
import base64
import functools
import re
import struct

ICON_FONT = '/usr/share/fonts/svg/materialdesignicons-webfont/materialdesignicons-webfont.svg'
EMOJI_FONT = '/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf'


@functools.cache
def _icon_outlines():
    font = open(ICON_FONT).read()
    return dict(re.findall(r'<glyph glyph-name="([^"]+)".*?\bd="([^"]*)"', font, re.S))


@functools.cache
def icon_outline(name):
    """Path data of an icon on a 512 grid, y upwards, its middle at (256, 192)."""
    return re.sub(r'-?\d+(\.\d+)?', lambda m: str(round(float(m[0]))), _icon_outlines()[name]).strip()


class _Emoji:
    """The colour bitmaps of the emoji font, found through its character map and its bitmap index."""

    def __init__(self):
        self.data = open(EMOJI_FONT, 'rb').read()
        tables = struct.unpack_from('>H', self.data, 4)[0]
        self.tables = {
            tag.decode(): offset
            for tag, _, offset, _ in (struct.unpack_from('>4sIII', self.data, 12 + 16 * i) for i in range(tables))
        }
        self.glyphs = self._character_map()
        self.bitmaps = dict(self._bitmap_index())

    def _character_map(self):
        start = self.tables['cmap']
        for i in range(struct.unpack_from('>H', self.data, start + 2)[0]):
            table = start + struct.unpack_from('>I', self.data, start + 8 + 8 * i)[0]
            if struct.unpack_from('>H', self.data, table)[0] == 12:
                count = struct.unpack_from('>I', self.data, table + 12)[0]
                groups = [struct.unpack_from('>III', self.data, table + 16 + 12 * k) for k in range(count)]
                return {
                    code: glyph + code - first
                    for first, last, glyph in groups for code in range(first, last + 1)
                }
        raise ValueError('the emoji font has no full character map')

    def _bitmap_index(self):
        start = self.tables['CBLC']
        array, _, count = struct.unpack_from('>III', self.data, start + 8)
        for i in range(count):
            first, last, extra = struct.unpack_from('>HHI', self.data, start + array + 8 * i)
            subtable = start + array + extra
            index_format, image_format, images = struct.unpack_from('>HHI', self.data, subtable)
            if (index_format, image_format) != (1, 17):
                raise ValueError('unknown layout of the emoji font')
            offsets = struct.unpack_from(f'>{last - first + 2}I', self.data, subtable + 8)
            for k in range(last - first + 1):
                yield first + k, self.tables['CBDT'] + images + offsets[k]

    def picture(self, character):
        place = self.bitmaps[self.glyphs[ord(character)]]
        length = struct.unpack_from('>I', self.data, place + 5)[0]  # behind five bytes of metrics
        return self.data[place + 9:place + 9 + length]


_emoji = functools.cache(_Emoji)


@functools.cache
def emoji_picture(character):
    """A colour emoji as the address of an embedded picture, 136 wide and 128 high."""
    return 'data:image/png;base64,' + base64.b64encode(_emoji().picture(character[0])).decode()
