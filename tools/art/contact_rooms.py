"""Each office with a full staff, put together from the finished pictures and their data."""
import base64
import json
import os

from kit import document, g, text

PEOPLE = (1, 1), (10, 10), (5, 5), (12, 12), (3, 3), (9, 9), (7, 2)  # head and body by slot
ACTIVITIES = 'typing', 'notepad', 'thinking', 'idle', 'typing', 'thinking', 'typing'
UNIT, WIDTH, HEIGHT = 62.5, 1334, 750


def image(folder, picture, x=0, y=0):
    """x and y: the world point around which the picture is placed."""
    with open(os.path.join(folder, picture['picture'][2:]), 'rb') as file:
        data = base64.b64encode(file.read()).decode()
    width, height = picture['width']*UNIT, picture['height']*UNIT
    left, top = (x + picture['x'])*UNIT - width/2, -(y + picture['y'])*UNIT - height/2
    return f'<image x="{left:.2f}" y="{top:.2f}" width="{width:.2f}" height="{height:.2f}" href="data:image/png;base64,{data}"/>'


def staff(album, seat):
    """The layers of one member with their orders."""
    slot, side = seat['slot'], 'Front' if seat['facing'] == 'SE' else 'Back'
    layers = album.layers(ACTIVITIES[slot], side, PEOPLE[slot][1], PEOPLE[slot][0], 8)
    orders = (0, 0, 2000, 2000, 2000) if side == 'Front' else (4000,)*5
    return [(order + i, g(None, layer, t=f'translate({seat["x"]*UNIT:.2f},{-seat["y"]*UNIT:.2f})')) for i, (order, layer) in enumerate(zip(orders, layers))]


def sign(level, name):
    s = level['sign']
    size = min(s['letterHeight']*UNIT, s['width']*UNIT/len(name)*1.7)
    return g(None, text(0, size*.35, name, round(size), s['colour'], anchor='middle'), t=f'matrix(1,{-s["slope"]},0,1,{s["x"]*UNIT:.2f},{-s["y"]*UNIT:.2f})')


def office(album, offices, level):
    things = [(layer['order'], image(album.folder, layer)) for layer in level['layers']]
    for seat in level['seats']:
        things += staff(album, seat) + [(layer['order'], image(album.folder, layer)) for layer in seat['computer']]
    for name, anchor in level['anchors'].items():
        things.append((anchor['order'], image(album.folder, offices['props'][name.rstrip('12')], anchor['x'], anchor['y'])))
    things += [(1, sign(level, 'Copper Kite'))] if 'sign' in level else []
    return ''.join(drawing for _, drawing in sorted(things, key=lambda thing: thing[0]))


def rooms(album, only=None, width=WIDTH, height=HEIGHT):
    """All levels below one another, or one of them."""
    with open(os.path.join(album.folder, 'data/offices.json')) as file:
        offices = json.load(file)
    levels = [level for level in offices['levels'] if only in (None, level['level'])]
    o = ''.join(f'<svg x="0" y="{i*(height+10)}" width="{width}" height="{height}" viewBox="{-width/2} {-height/2} {width} {height}">{office(album, offices, level)}</svg>'
                for i, level in enumerate(levels))
    return document(o, width, len(levels)*(height+10) - 10, '<defs>' + ''.join(album.images.values()) + '</defs>')
