"""The pictures of the four offices and data/offices.json, which says where everything in them stands.

In that file lengths are world units of 62.5 pixels, y grows upwards and (0, 0) is the middle of the screen at the
office; the place of a picture or a glass is its middle. A higher order covers a lower one.
"""
import functools
import json
from typing import Callable, NamedTuple

import garage
import loft
import measure
import outdoors
import props
import studio
import workplaces
from kit import U, document, g, iso, n

UNIT = 62.5
WORLD, PROP_AT_WALL, TABLES, KEYBOARDS, PROP_ON_FLOOR, COMPUTERS, FRONT = -1000, 500, 1000, 1001, 1500, 3000, 5000
WORLD_FRAME = outdoors.LEFT, outdoors.TOP, outdoors.RIGHT - outdoors.LEFT, outdoors.BOTTOM - outdoors.TOP


class Layer(NamedTuple):
    key: str         # the picture's path below images/, without its ending
    draw: Callable   # draws around the point at
    order: int
    at: tuple = (0, 0)
    whole: bool = False  # fills the view at the farthest scroll

    def frame(self): return WORLD_FRAME if self.whole else frame(self.draw)

    def data(self):
        left, top, width, height = self.frame()
        return {'picture': f'./images/{self.key}.png', **place((self.at[0] + left + width/2, self.at[1] + top + height/2)),
                'width': units(width), 'height': units(height), 'order': self.order}


def frame(drawing):
    """Left, top, width and height of what is drawn, in pixels with y downwards."""
    left, top, right, bottom = measure.extent(drawing())
    return left, top, right - left, bottom - top


def units(pixels): return round(pixels/UNIT, 4) + 0.
def place(point): return {'x': units(point[0]), 'y': units(-point[1])}


class Level(NamedTuple):
    number: int
    module: object
    layers: list
    anchors: dict = {}      # prop: tile position (x, y, z) and order
    sign: tuple = None      # on the right wall: x and z of its middle, width and height in tiles, letter size, colour
    size: float = 6
    tablet_size: float = 6

    def pixel(self, x, y, z=0):
        px, py = iso(x, y, z)
        return px + self.module.ORIGIN[0], py + self.module.ORIGIN[1]


def office_layers(number, module):
    """World, tables and what stands in front, as in the second and third office."""
    name = f'levels/level{number}'
    return [Layer(name + 'a', module.picture, WORLD, whole=True),
            Layer(name + 'b', module.tables, TABLES, module.ORIGIN),
            Layer(name + 'c', module.front, FRONT, module.ORIGIN)]


LEVELS = [
    Level(1, garage, [Layer('levels/level1', garage.picture, WORLD, whole=True)], {'pong': ((*garage.PONG, 0), PROP_ON_FLOOR)}),
    Level(2, studio, office_layers(2, studio),
          {'waterCooler': ((4.25, .1, 0), PROP_AT_WALL), 'airCon1': ((2.1, 0, 2.06), PROP_AT_WALL), 'airCon2': ((7.9, 0, 2.06), PROP_AT_WALL)},
          studio.SIGN, tablet_size=7),
    Level(3, loft, office_layers(3, loft),
          {'waterCooler': ((5.5, .1, 0), PROP_AT_WALL), 'airCon1': ((.75, 0, 2.1), PROP_AT_WALL), 'airCon2': ((8.35, 0, 2.1), PROP_AT_WALL)},
          loft.SIGN, tablet_size=7),
]

# Computers come with their members. Pictures are drawn around the floor point of the seat.
LOGOS = '#E8327C', '#FFC14D', '#E8327C', '#2E9C8F', '#8E6FD0'
THINGS = '', 'm', '', 'cp', ''


def computer_layers(level):
    """By slot: the pictures of its computer; the founder's stands on the table's picture."""
    name, style, by_slot = f'superb/level{level.number}C', getattr(level.module, 'STYLE', None), {0: []}
    for slot, seat in enumerate(level.module.SEATS[1:] if style else [], 1):
        number = slot if level.number < 4 else 2 - slot % 2
        by_slot[slot] = [Layer(f'{name}{number}', functools.partial(workplaces.computer, style, seat.back, number, LOGOS[number], THINGS[number]),
                               COMPUTERS, level.pixel(seat.x, seat.y))]
        if not seat.back:
            by_slot[slot].append(Layer(f'{name}2Keyboard', functools.partial(workplaces.keyboard, 'mp'), KEYBOARDS, level.pixel(seat.x, seat.y)))
    return by_slot


# ---------- data
def seat_data(level, slot, seat):
    x, y = level.pixel(seat.x, seat.y)
    return {'slot': slot, **place((x, y - workplaces.HEAD_ROOM)), 'floorY': units(-y), 'facing': 'NW' if seat.back else 'SE',
            'computer': [layer.data() for layer in computer_layers(level)[slot]]}


def glass_data(level):
    """The screen of those who turn their backs to us, from the place of their seat."""
    (ax, ay), (bx, by), (cx, cy) = workplaces.glass(getattr(level.module, 'STYLE', 'crt'))
    return {**place(((bx+cx)/2, (by+cy)/2 + workplaces.HEAD_ROOM)), 'width': units(bx - ax), 'height': units(cy - ay), 'slope': .5}


def sign_data(level):
    x, z, width, height, size, colour = level.sign
    return {**place(level.pixel(x, 0, z)), 'width': units(width*U), 'height': units(height*U), 'slope': -.5, 'letterHeight': units(size), 'colour': colour}


def level_data(level):
    data = {'level': level.number, 'cameraSize': level.size, 'cameraSizeTablet': level.tablet_size,
            'layers': [layer.data() for layer in level.layers],
            'seats': [seat_data(level, slot, seat) for slot, seat in enumerate(level.module.SEATS)],
            'screen': glass_data(level),
            'anchors': {name: {**place(level.pixel(*at)), 'order': order} for name, (at, order) in level.anchors.items()},
            'zones': [{'zone': 1, 'x': 0, 'workers': [], 'locked': []}]}
    return {**data, 'sign': sign_data(level)} if level.sign else data


def prop_data(name):
    left, top, width, height = frame(props.PICTURES[name])
    return {'picture': f'./images/props/{name}.png', **place((left + width/2, top + height/2)), 'width': units(width), 'height': units(height)}


def data():
    return {'camera': {'regular': {'x': 0, 'y': 0}, 'createNewCompany': {'x': 1.64, 'y': 2.14}, 'gameFinishedY': 5},
            'zoneCentres': [-outdoors.ZONE/UNIT, 0, outdoors.ZONE/UNIT],
            'props': {name: prop_data(name) for name in props.PICTURES},
            'levels': [level_data(level) for level in LEVELS]}


def table(): return json.dumps(data(), indent=1) + '\n'


# ---------- pictures
def draw(drawing, whole=False):
    left, top, width, height = WORLD_FRAME if whole else frame(drawing)
    return document(drawing(), width, height, origin=(left, top))


def pictures():
    from make import Picture
    layers = [layer for level in LEVELS for group in (level.layers, *computer_layers(level).values()) for layer in group]
    drawings = {layer.key: functools.partial(draw, layer.draw, layer.whole) for layer in layers}
    drawings.update({f'props/{name}': functools.partial(draw, drawing) for name, drawing in props.PICTURES.items()})
    return [Picture('data/offices.json', table)] + [Picture(f'images/{key}.png', drawing) for key, drawing in drawings.items()]
