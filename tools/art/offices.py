"""The pictures of the four offices and data/offices.json, which says where everything in them stands.

In that file lengths are world units of 62.5 pixels, y grows upwards and (0, 0) is the middle of the screen at the
office; the place of a picture or a glass is its middle. A higher order covers a lower one.
"""
import functools
import json
from typing import Callable, NamedTuple

import garage
import headquarters
import labs
import life
import loft
import machines
import measure
import outdoors
import props
import studio
import workplaces
from kit import U, document, iso, n

UNIT = 62.5
WORLD, SCREENS, PROP_AT_WALL, TABLES, KEYBOARDS, PROP_ON_FLOOR, COMPUTERS, FRONT = -1000, -900, 500, 1000, 1001, 1500, 3000, 5000
LAB_BENCHES, RESEARCH_TABLES, PEDESTAL, LOCKED = (500, 1500, 2500), 500, 3500, 4900
WHOLE = outdoors.LEFT, outdoors.RIGHT


class Layer(NamedTuple):
    key: str  # the picture's path below images/, without its ending
    draw: Callable  # draws around the point at
    order: int
    at: tuple = (0, 0)
    world: tuple = None  # left and right edge of a picture that fills its part of the view, at the farthest scroll

    def frame(self):
        return (self.world[0], outdoors.TOP, self.world[1] - self.world[0],
                outdoors.BOTTOM - outdoors.TOP) if self.world else frame(self.draw)

    def data(self):
        left, top, width, height = self.frame()
        opaque = {'opaque': True} if self.world else {}
        return {
            **opaque, 'picture': f'./images/{self.key}.png',
            **place((self.at[0] + left + width / 2, self.at[1] + top + height / 2)), 'width': units(width), 'height':
            units(height), 'order': self.order
        }


def frame(drawing):
    """Left, top, width and height of what is drawn, in pixels with y downwards."""
    left, top, right, bottom = measure.extent(drawing())
    return left, top, right - left, bottom - top


def units(pixels):
    return round(pixels / UNIT, 4) + 0.


def place(point):
    return {'x': units(point[0]), 'y': units(-point[1])}


class Level(NamedTuple):
    number: int
    module: object
    hue: outdoors.Hue  # of the world around it
    layers: list
    anchors: dict = {}  # prop: tile position (x, y, z and perhaps its zone) and order
    sign: tuple = None  # on the right wall: x and z of its middle, width and height in tiles, letter size, colour
    size: float = 6
    tablet_size: float = 6
    zones: tuple = ((1, (), ()), )  # number, workers, what hides the zone while it is locked

    def pixel(self, x, y, z=0, zone=1):
        px, py = iso(x, y, z)
        return px + self.module.ORIGIN[0] + (zone - 1) * outdoors.ZONE, py + self.module.ORIGIN[1]


def office_layers(number, module):
    """World, tables and what stands in front, as in the second and third office."""
    name = f'levels/level{number}'
    return [
        Layer(name + 'a', module.picture, WORLD, world=WHOLE),
        Layer(name + 'b', module.tables, TABLES, module.ORIGIN),
        Layer(name + 'c', module.front, FRONT, module.ORIGIN)
    ]


def headquarters_layers():
    half, (x, y) = outdoors.ZONE / 2, headquarters.ORIGIN
    hardware, research = (x - outdoors.ZONE, y), (x + outdoors.ZONE, y)
    foot = iso(*labs.PEDESTAL)
    key = 'levels/level4'
    return [
        Layer(key + 'a', labs.hardware, WORLD, world=(outdoors.LEFT - outdoors.ZONE, -half)),
        Layer(key + 'b', headquarters.picture, WORLD, world=(-half, half)),
        Layer(key + 'c', labs.research, WORLD, world=(half, outdoors.RIGHT + outdoors.ZONE)),
        Layer(key + 'd', headquarters.tables, TABLES, (x, y)),
        Layer(key + 'e', headquarters.front, FRONT, (x, y)),
        *(Layer(key + letter, functools.partial(labs.hardware_bench, i), LAB_BENCHES[i], hardware)
          for i, letter in enumerate('fgh')),
        Layer(key + 'i', labs.research_tables, RESEARCH_TABLES, research),
        Layer(key + 'j', labs.pedestal, PEDESTAL, (hardware[0] + foot[0], y + foot[1]))
    ]


def locked(side):
    return Layer(f'superb/level4Locked{"Left" if side < 0 else "Right"}', functools.partial(labs.locked, side),
                 LOCKED, (headquarters.ORIGIN[0] + side * outdoors.ZONE, headquarters.ORIGIN[1]))


LEVELS = [
    Level(1, garage, outdoors.DUSK, [Layer('levels/level1', garage.picture, WORLD, world=WHOLE)],
          {'pong': ((*garage.PONG, 0), PROP_ON_FLOOR)}),
    Level(2,
          studio,
          outdoors.MORNING,
          office_layers(2, studio), {
              'waterCooler': ((4.25, .1, 0), PROP_AT_WALL), 'airCon1': ((2.1, 0, 2.06), PROP_AT_WALL), 'airCon2':
              ((7.9, 0, 2.06), PROP_AT_WALL)
          },
          studio.SIGN,
          tablet_size=7),
    Level(3,
          loft,
          outdoors.NOON,
          office_layers(3, loft), {
              'waterCooler': ((5.5, .1, 0), PROP_AT_WALL), 'airCon1': ((.75, 0, 2.1), PROP_AT_WALL), 'airCon2':
              ((8.65, 0, 2.1), PROP_AT_WALL)
          },
          loft.SIGN,
          tablet_size=7),
    Level(4,
          headquarters,
          outdoors.NIGHT,
          headquarters_layers(), {
              'waterCooler': ((6.1, .1, 0), PROP_AT_WALL), 'hwLabScreenWall':
              ((0, *labs.SCREEN_WALL[:2], 0), SCREENS), 'hwLabTv':
              ((labs.TV[0], 0, labs.TV[1], 0), SCREENS), 'printer':
              ((*labs.PRINTER[:2], 0, 2), SCREENS), 'rndPrinterLeftScreen':
              ((*labs.printer_screen_at('left'), 2), SCREENS + 1), 'rndPrinterRightScreen':
              ((*labs.printer_screen_at('right'), 2), SCREENS + 1)
          },
          headquarters.SIGN,
          tablet_size=7,
          zones=((0, labs.HARDWARE, (locked(-1), )), (1, (), ()), (2, labs.RESEARCH, (locked(1), )))),
]

# Computers come with their members. Pictures are drawn around the floor point of the seat.
LOGOS = '#E8327C', '#FFC14D', '#E8327C', '#2E9C8F', '#8E6FD0'


def computer_layers(level):
    """By slot: the pictures of its computer; the founder's stands on the table's picture."""
    name, style, by_slot = f'superb/level{level.number}C', getattr(level.module, 'STYLE', None), {0: []}
    for slot, seat in enumerate(level.module.SEATS[1:] if style else [], 1):
        number = slot if level.number < 4 else 2 - slot % 2
        by_slot[slot] = [
            Layer(f'{name}{number}', functools.partial(workplaces.computer, style, seat.back, number, LOGOS[number]),
                  COMPUTERS, level.pixel(seat.x, seat.y))
        ]
        if not seat.back:
            by_slot[slot].append(
                Layer(f'{name}2Keyboard',
                      functools.partial(workplaces.keyboard, '', ('#EFE3F2', '#E6E9F5', '#D7C9EA')[level.number - 2]),
                      KEYBOARDS, level.pixel(seat.x, seat.y)))
    return by_slot


# --- data
def seat_data(level, slot, seat):
    x, y = level.pixel(seat.x, seat.y)
    return {
        'slot': slot, **place((x, y - workplaces.HEAD_ROOM)), 'floorY': units(-y), 'facing':
        'NW' if seat.back else 'SE', 'computer': [layer.data() for layer in computer_layers(level)[slot]]
    }


def screen_data(level):
    """What people type on the screens that we see, from the place of their seat."""
    glass = machines.glass(level.number)
    (ax, ay), (bx, by) = glass.at(0, 0), glass.at(machines.LETTER, 0)
    lines = [{**place((x, y + workplaces.HEAD_ROOM)), 'text': text}
             for u, v, text in machines.code_lines(level.number) for x, y in [glass.at(u, v)]]
    return {'letterWidth': units(bx - ax), 'slope': round((ay - by) / (bx - ax), 3), 'lines': lines}


def sign_data(level):
    x, z, width, height, size, colour = level.sign
    return {
        **place(level.pixel(x, 0, z)), 'width': units(width * U), 'height': units(height * U), 'slope': -.5,
        'letterHeight': units(size), 'colour': colour
    }


def worker_data(level, zone, worker):
    x, y = level.pixel(worker.x, worker.y, 0, zone)
    return {**place((x, y - workplaces.HEAD_ROOM)), 'facing': worker.facing}


def console_data(level):
    """Where the newest console stands on its pedestal."""
    x, y = level.pixel(*labs.PEDESTAL, .66, 0)
    return {**place((x, y - 34)), 'width': units(84), 'height': units(84), 'order': PEDESTAL + 1}


def width_seen(level):
    """Holds everybody at work, measured from the middle of the office or of a laboratory."""
    reach = [level.pixel(seat.x, seat.y)[0] for seat in level.module.SEATS
             ] + [level.pixel(w.x, w.y)[0] for _, workers, _ in level.zones for w in workers]
    return 2 * units(max(map(abs, reach)) + 75)


def level_data(level):
    data = {
        'level':
        level.number, 'cameraSize':
        level.size, 'cameraSizeTablet':
        level.tablet_size, 'width':
        width_seen(level), 'beyond':
        level.hue(.4), 'layers': [layer.data() for layer in level.layers], 'seats':
        [seat_data(level, slot, seat) for slot, seat in enumerate(level.module.SEATS)], 'screen':
        screen_data(level), 'anchors':
        {name: {**place(level.pixel(*at)), 'order': order}
         for name, (at, order) in level.anchors.items()}, 'zones': [{
             'zone':
             zone, 'x':
             units((zone - 1) * outdoors.ZONE), 'workers': [worker_data(level, zone, worker) for worker in workers],
             'locked': [layer.data() for layer in hidden]
         } for zone, workers, hidden in level.zones]
    }
    data['life'] = [life_data(level, k) for k in range(len(life.LIFE[level.number]))]
    if level.sign:
        data['sign'] = sign_data(level)
    return {**data, 'console': console_data(level)} if level.number == 4 else data


def moment_key(name, moments, k):
    return f'props/{name}{k+1 if len(moments) > 1 else ""}'


def moment_data(name, moments, k):
    left, top, width, height = frame(moments[k])
    return {
        'picture': f'./images/{moment_key(name, moments, k)}.png',
        **place((left + width / 2, top + height / 2)), 'width': units(width), 'height': units(height)
    }


def life_data(level, k):
    name, moments, way, order, turn, rate, seconds, rest, fade, start = life.LIFE[level.number][k]
    return {
        'pictures': [moment_data(name, moments, i) for i in turn or range(len(moments))], 'rate': rate, 'path':
        [place(level.pixel(*p)) for p in way], 'order': order, 'seconds': seconds, 'rest': rest, 'fade': fade,
        'start': start
    }


def prop_data(name):
    """Its pictures around the anchor, shown in turn."""
    moments, rate = props.PROPS[name]
    return {
        'pictures': [moment_data(name, moments, k) for k in range(len(moments))], 'rate': rate, 'path':
        props.PATHS.get(name, [])
    }


def data():
    return {
        'touchRadius': .95,  # of a member, around the place of the seat
        'zoneCentres': [units(k * outdoors.ZONE) for k in (-1, 0, 1)], 'bottom': units(-outdoors.BOTTOM), 'top':
        units(-outdoors.TOP), 'props': {name: prop_data(name)
                                        for name in props.PROPS}, 'levels': [level_data(level) for level in LEVELS]
    }


def table():
    return json.dumps(data(), indent=1) + '\n'


# --- pictures
def draw(drawing, world=None):
    left, top, width, height = Layer('', drawing, 0, world=world).frame()
    return document(drawing(), width, height, origin=(left, top))


def pictures():
    from make import Picture
    layers = [
        layer for level in LEVELS
        for group in (level.layers, *computer_layers(level).values(), *(zone[2] for zone in level.zones))
        for layer in group
    ]
    drawings = {layer.key: functools.partial(draw, layer.draw, layer.world) for layer in layers}
    moving = {name: moments
              for name, (moments, _) in props.PROPS.items()
              } | {thing.name: thing.moments
                   for things in life.LIFE.values() for thing in things}
    drawings.update({
        moment_key(name, moments, k): functools.partial(draw, drawing)
        for name, moments in moving.items() for k, drawing in enumerate(moments)
    })
    return [Picture('data/offices.json', table)
            ] + [Picture(f'images/{key}.png', drawing) for key, drawing in drawings.items()]
