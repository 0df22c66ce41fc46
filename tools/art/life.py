"""What moves by itself in and around the offices: the cat, steam, light between clouds, whoever passes outside."""
import functools
import math
import random
from typing import NamedTuple

import decor as d
import furniture as f
import headquarters
import light
import loft
import outdoors as out
import studio
from kit import BERRY, PAPER, PLUM, circ, ell, g, iso, n, on_y0, path, rect


class Life(NamedTuple):
    name: str
    moments: list  # drawings around its place
    way: list  # of places: x, y, z and perhaps the zone; one for what stays
    order: int
    turn: tuple = ()  # the moments in their order, if each comes more than once
    rate: float = 0  # moments in a second
    seconds: float = 0  # under way
    rest: float = 0
    fade: float = 0
    start: float = 0  # how long it has been under way at first


BEHIND, FRONT = -990, 5001  # right above the world; right above what stands in front of everybody


# --- in the office
def cat(place, order):
    """Breathes, and now and then an ear or the tip of its tail moves."""
    breath = (0, 0, 1, 2, 3, 3, 2, 1)
    return Life('cat', [functools.partial(f.cat, 0, 0, 0, breath=k / 3) for k in range(4)] +
                [functools.partial(f.cat, 0, 0, 0, ear=1),
                 functools.partial(f.cat, 0, 0, 0, tail=1)], [place], order,
                breath * 3 + (4, 0) + breath[2:] + breath * 2 + (5, 0, 5, 0) + breath[4:], 5)


def wisp(k):
    sway = 3.2 * math.sin(k * math.tau / 6)
    return path(f'M0,0 q{n(4+sway)},-6 0,-12 q{n(-4+sway)},-6 0,-11', 'none', PAPER, 2.6, .5)


def steam(x, y, z, order, start=0, zone=1):
    return Life('steam', [functools.partial(wisp, k) for k in range(6)], [(x, y, z, zone), (x, y, z + .26, zone)],
                order,
                rate=4,
                seconds=2.6,
                rest=.5,
                fade=1,
                start=start)


def hands(k):
    """Of the wall clock; they go much faster than they should."""
    turn = lambda share, length: f'M0,0 L{n(length*math.sin(share*math.tau))},{n(-length*math.cos(share*math.tau))}'
    return g(None,
             path(turn(k / 24, 10.6), 'none', PLUM, 2.2) + path(turn(k / 24 / 12 + .3, 7.6), 'none', PLUM, 2.6) +
             circ(0, 0, 2, BERRY),
             t='matrix(1,.5,0,1,0,0)')


def clock(x, z, zone=1):
    return Life('clockHands', [functools.partial(hands, k) for k in range(24)], [(x, 0, z, zone)], BEHIND, rate=.5)


def attract(k):
    """The arcade machine plays with itself."""
    o = on_y0(0, 0, .62, .46, '#20305C') + ''.join(
        circ(*iso(.06 + .1 * i, 0, .08 + .07 * ((i * 5 + k * 3) % 5)), .9, '#FFFFFF', .7) for i in range(6))
    px, py = iso(.31 + .1 * math.sin(k * math.tau / 8), 0, .3)
    o += g(None, f.invader(2.1, '#FFD37A' if k % 4 else '#F58BB4'), t=f'matrix(1,.5,0,1,{n(px)},{n(py)})')
    a = iso(.31 - .16 * math.cos(k * math.tau / 8), 0, .05)
    shot = iso(.31 - .16 * math.cos(k * math.tau / 8), 0, .09 + .05 * (k % 4))
    return o + rect(a[0] - 3, a[1] - 1.5, 6, 3, 1, '#7FE3C4') + rect(shot[0] - .7, shot[1] - 3, 1.4, 4, 0, BERRY)


def arcade(x, y):
    return Life('arcade', [functools.partial(attract, k) for k in range(8)], [(x + .08, y + .635, .98)],
                BEHIND,
                rate=5)


def sunshine(windows):
    """A cloud has passed: for a while the sun is stronger."""
    return light.sunlight(windows, op=.3)


# --- outside
def bird(k, c='#FFFFFF'):
    up = (-5, -2, 3, -1)[k]
    wings = lambda x, y: path(f'M{x-8},{y+up} Q{x-3},{y-2} {x},{y} Q{x+3},{y-2} {x+8},{y+up}', 'none', c, 2.2)
    return wings(0, 0) + wings(-19, 9) + wings(-15, -13)


def balloon(colours=(BERRY, '#FFC14D')):
    o = path('M-25,-34 C-25,-66 25,-66 25,-34 C25,-18 10,-6 6,2 H-6 C-10,-6 -25,-18 -25,-34 Z', colours[0])
    o += path('M-9,-57 C-19,-48 -17,-20 -4,2 H4 C17,-20 19,-48 9,-57 C4,-59 -4,-59 -9,-57 Z', colours[1]) + path(
        'M0,-58 C7,-46 6,-18 1,2 H6 C10,-6 25,-18 25,-34 C25,-50 12,-58 0,-58 Z', '#3A1F5C', op=.13)
    return o + path('M-5,2 L-4,11 M5,2 L4,11', 'none', '#8A5148', 1) + rect(-5.5, 10, 11, 8, 2, '#C98B57') + path(
        'M-15,-46 q4,-8 10,-10', 'none', '#FFFFFF', 2.4, .5)


def cloud(s=1.):
    shape = ((-52, 4, 30, 15), (-20, -8, 34, 22), (18, -4, 32, 20), (50, 5, 28, 13), (0, 8, 66, 13))
    return g(None,
             ''.join(ell(x, y, rx, ry, '#F2FBFF') for x, y, rx, ry in shape),
             t=f'scale({s})',
             extra='opacity=".62"')


def plane(k):
    return path('M-13,3 L11,-3 M-2,0 L-7,-7 M1,-.6 L6,6', 'none', '#A9C3EE', 2) + circ(
        12, -3.4, 1.8, '#FFFFFF') + (circ(-2, .5, 2.4, '#FF6B6B') + circ(-2, .5, 7, '#FF6B6B', .25) if k else '')


def firefly():
    return circ(0, 0, 7, '#FFE9A8', .2) + circ(0, 0, 3.6, '#FFE9A8', .4) + circ(0, 0, 1.5, '#FFF8DC')


def smoke(k=0):
    return circ(0, 0, 11, '#B9A4DA', .3) + circ(7, -4, 8, '#B9A4DA', .22)


def drone(k):
    """The hardware crew's toy; it hums over their heads."""
    o = ''.join(
        path(f'M0,-2 L{x},{y}', 'none', '#5B4A86', 2.4) + ell(x, y - 2, (9, 5)[k], 2.6, '#FFFFFF', .55) +
        circ(x, y - 1, 1.6, PLUM) for x, y in ((-15, -5), (15, -5), (-11, 4), (11, 4)))
    return o + rect(-7, -5, 14, 8, 3.4, '#F3EAF6') + circ(3, 0, 2.2, '#3C3163') + circ(
        -3.6, -1, 1.3, BERRY if k else '#7FE3C4')


def lights(k):
    """Of a server rack; the same places as furniture.server_rack."""
    r = random.Random(k)
    return ''.join(
        circ(*iso(.14 + i * .07, .711, .205 + j * .19), 1.5, r.choice(('#7FE3C4', '#7FE3C4', '#3E5F74', '#FFD37A')))
        for j in range(8) for i in range(4))


def driving(hue, tone, lights):
    return out.car(0, 0, hue, tone, lights, away=True)


def bird_flock(start):
    return Life('birds', [functools.partial(bird, k) for k in range(4)], [(6.1, -5.5, 0), (-.5, -4.3, 0)],
                BEHIND,
                rate=7,
                seconds=9,
                rest=16,
                start=start)


# --- by level; a zone is the part of the headquarters
def fireflies():
    spots = (-1.5, 6.6), (7.6, 4.2), (8.8, 1.9), (.8, 7.2), (7.1, -1.2)
    return [
        Life('firefly', [firefly], [(x, y, .3), (x + .5, y - .3, .7), (x + .9, y + .2, .45)],
             BEHIND,
             seconds=5,
             rest=2.5 + i * .7,
             fade=1.6,
             start=i * 1.7) for i, (x, y) in enumerate(spots)
    ]


LIFE = {
    1: [
        cat((4.17, 4.9, .5), BEHIND), *fireflies(),
        Life('carAtDusk', [functools.partial(driving, out.DUSK, .5, True)], [(9, 10.2, 0), (-12, 10.2, 0)],
             BEHIND,
             seconds=11,
             rest=19,
             start=6),
        *(Life('smoke', [smoke], [(6.25, -4.7, 3.1), (6.5, -5.2, 4.2)], BEHIND, seconds=5, fade=2, start=k * 2.5)
          for k in range(2))
    ], 2: [
        cat((7.38, 5.02, .23), FRONT),
        clock(8.75, 1.5),
        steam(3.33, .3, 1.06, BEHIND),
        steam(3.51, .22, 1.06, BEHIND, 1.3),
        bird_flock(3),
        Life('carInTown', [functools.partial(driving, out.MORNING, .7, False)], [(9, 10.85, 0), (-12, 10.85, 0)],
             BEHIND,
             seconds=10,
             rest=14,
             start=2),
        Life('sunshine2', [functools.partial(sunshine, studio.WINDOWS)], [(0, 0, 0)],
             BEHIND,
             seconds=15,
             rest=9,
             fade=4)
    ], 3: [
        cat((7.48, 5.67, .23), FRONT),
        arcade(*loft.ARCADE),
        steam(9.1, 5.85, .58, FRONT),
        bird_flock(9),
        Life('balloon', [balloon], [(7.25, -3.48, 0), (1.32, -3.83, 0)],
             BEHIND,
             seconds=90,
             rest=12,
             fade=2,
             start=30),
        Life('cloud', [cloud], [(-3.3, 7.95, 0), (6.6, 8.6, 0)], BEHIND, seconds=70, rest=5, fade=5, start=12),
        Life('sunshine3', [functools.partial(sunshine, loft.WINDOWS)], [(0, 0, 0)],
             BEHIND,
             seconds=17,
             rest=11,
             fade=4)
    ], 4: [
        cat((7.28, 6.12, .23), FRONT),
        cat((5.45, .32, .5, 0), BEHIND),
        cat((6.53, 6.87, .23, 2), BEHIND),
        arcade(*headquarters.ARCADE),
        steam(8.6, 6.3, .6, FRONT),
        Life('plane', [functools.partial(plane, k) for k in (0, 1)], [(6.7, -5, 0), (0, -4.3, 0)],
             BEHIND,
             turn=(0, 0, 0, 1),
             rate=4,
             seconds=22,
             rest=25,
             start=5),
        clock(8.9, 1.75, 2), *(Life('rackLights', [functools.partial(lights, k) for k in range(5)], [(x, .05, 0, 0)],
                                    BEHIND,
                                    rate=4,
                                    turn=turn) for x, turn in ((2.05, (0, 1, 2, 3, 4)), (2.9, (3, 1, 4, 0, 2)))),
        Life('drone', [functools.partial(drone, k) for k in (0, 1)],
             [(x, y, z, 0)
              for x, y, z in ((1.6, 6.9, .8), (2.6, 7.0, 1.1), (3.1, 6.4, .9), (2.0, 6.1, 1.2), (1.6, 6.9, .8))],
             FRONT,
             rate=15,
             seconds=16),
        Life('vacuum', [d.robot_vacuum], [(7.0, 4.6, 0), (7.0, 1.3, 0), (6.9, 1.3, 0), (7.0, 4.6, 0)],
             BEHIND,
             seconds=40)
    ],
}
