#!/usr/bin/env python3
"""Contact sheets, put together from the finished pictures just as the game does it.

    python3 tools/art/contact.py people OUT.png [BUILD-FOLDER]       everybody in every activity, from both sides
    python3 tools/art/contact.py ACTIVITY OUT.png [BUILD-FOLDER]     all frames of notepad, idle, typing or thinking
    python3 tools/art/contact.py labs OUT.png [BUILD-FOLDER]         the labs' crews, machines and monitors
    python3 tools/art/contact.py rooms OUT.png [BUILD-FOLDER] [LEVEL]     the offices with a full staff
    python3 tools/art/contact.py pictures OUT.png [NAME-PART ...]    icons, platforms and pieces of the interface

BUILD-FOLDER is where make.py has put the pictures, build/made by default.
"""
import base64
import json
import os
import subprocess
import sys

import contact_pictures
from contact_rooms import rooms
from kit import *
from make import SCALE
from sheets import HAND_HEADS

ACTIVITIES = ('typing', 'thinking', 'notepad', 'idle')


class Album:

    def __init__(self, folder):
        self.folder = folder
        with open(os.path.join(folder, 'data/spritesheets.json')) as file:
            self.records = {r['fieldName']: r for r in json.load(file)['animationData']}
        self.images = {}

    def sprite(self, name, frame):
        entry = self.records[name]['spriteAnimationData'][0]
        x, y, w, h, left, top = entry['cells'][entry['sprites'][frame]]
        if name not in self.images:
            with open(os.path.join(self.folder, entry['atlasPath']), 'rb') as file:
                data = file.read()
            size = [int.from_bytes(data[i:i + 4], 'big') / SCALE for i in (16, 20)]
            self.images[name] = (
                f'<image id="{name}" width="{size[0]}" height="{size[1]}" href="data:image/png;base64,{base64.b64encode(data).decode()}"/>'
            )
        return f'<svg x="{left}" y="{top}" width="{w}" height="{h}" viewBox="{x} {y} {w} {h}"><use href="#{name}"/></svg>'

    def person(self, *who):
        return ''.join(self.layers(*who))

    def layers(self, activity, side, body, head, frame):
        """Chair, trousers, hands, body and head, as the office stacks them."""
        hand = next((k for k, v in HAND_HEADS[side].items() if v == head), None) or \
            {7: 4 if side == 'Back' else 5, 8: 5 if side == 'Back' else 4, 10: 9, 11: 9}.get(head, 1)
        names = ('C1_chair', f'C{9 if head > 8 else 1}_pants', f'C{hand}_hand', f'C{body}_body', f'C{head}_head')
        return [self.sprite(activity + side + layer, frame) for layer in names]

    def sheet(self, content, width, height):
        return document(g(None, rect(0, 0, width, height, 0, '#E0C9B0'), content), width, height,
                        '<defs>' + ''.join(self.images.values()) + '</defs>')


def everybody(album):
    """A row for each activity and side; heads in order, bodies mixed anew in every row."""
    o, w, h = '', 132, 204
    for row, (activity, side) in enumerate((a, s) for a in ACTIVITIES for s in ('Front', 'Back')):
        for i in range(12):
            head = i + 1
            body = (i + row * 3) % 8 + 1 if head < 9 else (i - 8 + row) % 4 + 9
            loop = album.records[f'{activity}{side}C1_chair']['animations']['loop']
            half = 1 if activity in ('thinking', 'notepad') else 2
            frame = loop[0] // half + (i * 3) % ((loop[1] - loop[0] + 1) // half)
            o += g(None,
                   album.person(activity, side, body, head, frame),
                   t=f'translate({60 + i * w + (0 if side == "Front" else 14)},{90 + row * h})')
    return album.sheet(o, 12 * w + 20, 8 * h)


def strip(album, activity):
    """All frames in a row, start first, as a film strip."""
    o, w, h, columns, y = '', 136, 200, 13, 90
    for side, head, body in (('Front', 1, 1), ('Back', 1, 1), ('Front', 12, 12), ('Back', 10, 10)):
        count = album.records[f'{activity}{side}C1_chair']['frames']['count']
        start = album.records[f'{activity}{side}C1_chair']['animations']['loop'][0] // (1 if activity in (
            'thinking', 'notepad') else 2)
        for i in range(count):
            x = 56 + i % columns * w + (0 if side == 'Front' else 22)
            o += g(None,
                   album.person(activity, side, body, head, i),
                   text(-50, 98, i, 14, BERRY if i < start else INK),
                   t=f'translate({x},{y + i // columns * h})')
        y += -(-count // columns) * h
    return album.sheet(o, columns * w + 10, y - 90)


def labs(album):
    """Every sheet that belongs to no member of the staff, with up to twelve of its frames."""
    o, y, width = '', 0, 1500
    for name, record in album.records.items():
        if name.startswith(ACTIVITIES) and not name.startswith('typingScreen') and name != 'notepadImage':
            continue
        f = record['frames']
        count = min(12, f['count'], int(width // (f['width'] + 6)))
        o += ''.join(
            g(None,
              album.sprite(name, i * f['count'] // count),
              t=f'translate({150 + i * (f["width"] + 6) + f["regX"]},{y + f["regY"]})') for i in range(count))
        o += text(6, y + 18, name, 11)
        y += f['height'] + 6
    return album.sheet(o, width + 150, y)


def main():
    if '--help' in sys.argv:
        return print(__doc__)
    what, target = sys.argv[1:3]
    if what == 'pictures':
        return contact_pictures.sheet(target, sys.argv[3:])
    album = Album(sys.argv[3] if len(sys.argv) > 3 else os.path.join(os.path.dirname(os.path.abspath(__file__)
                                                                                     ), '../../build/made'))
    if what == 'rooms':
        drawing = rooms(album, int(sys.argv[4]) if len(sys.argv) > 4 else None)
    else:
        drawing = {'people': everybody, 'labs': labs}.get(what, lambda album: strip(album, what))(album)
    subprocess.run(['rsvg-convert', '--unlimited', '-z', '1' if what == 'rooms' else '1.5', '-o', target],
                   input=drawing.encode(),
                   check=True)


if __name__ == '__main__':
    main()
