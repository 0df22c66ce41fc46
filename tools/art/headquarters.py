"""The headquarters at night: seven desks on top of a tower, between the two laboratories."""
import random

import decor as d
import furniture as f
import light
import outdoors as out
import workplaces as w
from kit import BERRY, box, circ, g, iso, lite, n, on_x0, on_y0, poly, rect, shadow

A, B, HEIGHT = 10.3, 7.4, 2.6
ORIGIN = (-101, -180)
# The founder sits well forward: the sales cards cover the room's right corner.
SEATS = [w.Seat(9.8, 3.55, True), *w.pair(4.45, 1.5), *w.pair(4.45, 3.75), *w.pair(4.45, 6.0)]
ARCADE = 9.35, .04
STYLE = 'dark'
SIGN = 4.6, 1.99, 3.5, .72, 42, '#FFF3D8'
WALL_LEFT, WALL_RIGHT, FLOOR = '#6A58A8', '#A893D3', '#E2B58A'

SHIFT = out.ZONE / 140  # a zone further to the right is this much further along x and back along y


def skyline(left, right):
    """Towers below and around, the same ones for all three zones; left and right in pixels from the middle of the office."""
    h, free = out.NIGHT, [(-2.4 + k * SHIFT, -2.4 - k * SHIFT, A + .5 + k * SHIFT, B + .5 - k * SHIFT)
                          for k in (-1, 0, 1)]
    o = rect(left - 4, out.TOP - 4, right - left + 8, out.BOTTOM - out.TOP + 8, 0, '#14305F')
    return f.GLOW + o + g(
        'skyline',
        out.city(h, 21, free, left, right, ORIGIN, floor=-7.2, heights=(1.4, 4.6), tones=(.26, .52), lit=.13),
        t=f'translate({ORIGIN[0]},{ORIGIN[1]})') + out.depth(h, .22)


def tower(a, b, h=out.NIGHT, deep=9):
    """The building that carries the room."""
    r, z = random.Random(8), -.3 - deep
    return box(-.16, -.16, z, a + .16, b + .16, deep, h(.34), 0, right=h(.2)) + out.windows(
        -.16, -.16, z, a + .16, b + .16, deep, h, .34, .62, .2, .13, r, 24, 26, 14)


def panorama(y, dy, z=.2, dz=2.1, moon=True, seed=5):
    """A wall of glass with the lights of the city in it."""
    r = random.Random(seed)
    h = out.NIGHT
    o = on_x0(y - .06, z - .06, dy + .12, dz + .12, '#3C3163', 2) + on_x0(y, z, dy, dz, '#1D3F7A') + on_x0(
        y, z, dy, dz * .5, '#25508F', op=.7)
    if moon:
        px, py = iso(0, y + dy * .27, z + dz * .78)
        o += circ(px, py, 26, '#BFD8F5', .16) + circ(px, py, 13, '#EAF2FF')
    at = 0
    while at < dy - .1:
        width, height = min(r.uniform(.2, .42), dy - at), dz * r.uniform(.18, .66)
        o += on_x0(y + at, z, width - .03, height, h(r.uniform(.1, .3)))
        for i in range(int(height / .16)):
            for j in range(int(width / .12)):
                if r.random() < .4:
                    o += on_x0(y + at + .04 + j * .11, z + .07 + i * .15, .05, .07, h.lamp, op=.8)
        at += width
    o += poly([
        iso(0, y + dy * .52, z),
        iso(0, y + dy * .66, z),
        iso(0, y + dy * .86, z + dz),
        iso(0, y + dy * .72, z + dz)
    ],
              '#FFFFFF',
              op=.09)
    posts = round(dy / 1.2)
    for i in range(posts + 1):
        o += on_x0(y + i * (dy - .05) / posts, z, .05, dz, '#3C3163')
    return o + on_x0(y, z + dz * .7, dy, .04, '#3C3163')


def signboard():
    """Slats of walnut with a light behind them."""
    x, z, width, height = SIGN[:4]
    o = g(None,
          on_y0(x - width / 2 - .06, z - height / 2 - .08, width + .12, height + .14, '#FFE0A0', 8, op=.75),
          extra='filter="url(#blur8)"')
    o += box(x - width / 2, 0, z - height / 2, width, .06, height, '#7A4A48', 2)
    count = int(width / .13)
    for i in range(1, count):
        o += on_y0(x - width / 2 + i * width / count,
                   z - height / 2 + .03,
                   .02,
                   height - .06,
                   '#56303C',
                   y=.062,
                   op=.5)
    return o


def credenza(x, dx):
    """A long low cupboard below the sign, with the prizes of the early years."""
    c = '#7A4A48'
    o = shadow(x, .03, dx, .5) + box(x, .03, .1, dx, .5, .62, c, 2)
    for i in range(4):
        o += on_y0(x + .05 + i * dx / 4, .16, dx / 4 - .1, .5, lite(c, .12), 1, y=.535) + on_y0(
            x + i * dx / 4 + dx / 8, .4, .04, .04, '#FFD98F', 1, y=.54)
    o += f.slab(x - .03, .01, .72, dx + .06, .55, .05, f.WOOD)
    for i, (c, s) in enumerate((('#FFC14D', 1), ('#D9D0E6', .85), ('#E89A5E', .8))):
        o += f.trophy(x + .3 + i * .36, .3, .77, c, s)
    return o + f.row_of_books(x + 1.6, .14, .77, ('#2E9C8F', '#FFC14D', '#D9583B', '#2E9C8F'), 9, .3)


def lounge():
    """Where people talk: in front of everybody, so nobody is covered."""
    o = f.beanbag(8.3, 5.25, '#4FA294') + f.beanbag(7.35, 6.15, '#FFC14D') + f.round_table(8.75, 6.3, .5, .42)
    return o + f.mug(8.6, 6.3, .42, BERRY) + f.books(8.78, 6.12, .42)


def room():
    o = f.room(A, B, HEIGHT, WALL_LEFT, WALL_RIGHT, FLOOR, trim='#EFE3F7', uid='hq')
    o += light.reflections(((.55, .2, 6.45, 2.1), ), B, '#8FB4F0')
    o += panorama(.55, 3.6) + panorama(4.6, 2.4, moon=False, seed=9) + ''.join(
        light.wall_lamp(x, 2.3, f'wash{i}') for i, x in enumerate((1.6, 7.3, 9.6))) + signboard()
    o += credenza(2.2, 3.2) + f.tree(.75, .75, .95, '#F0C05A') + d.telescope(1.25, 3.3)
    o += f.rug(2.3, .35, 4.3, 6.85, ('#3F7F8E', '#CDE8E6', '#6FB0B4', '#7FBBBE'))
    o += f.sofa_right(7.25, .12, 1.55, .9, '#E8906A') + f.arcade(*ARCADE, '#3C3163', '#7FE3C4')
    o += f.picture(7.86, 1.62, .64, .43, f.mountain_art(35, 20, '#2C3E78', '#FFC14D', '#5B4A86'))
    o += f.plant(.5, 7.0, 0, .85, '#E8906A')
    return o + f.round_rug(8.35, 6.0, 1.25, ('#B9773F', '#F8E3B4', '#E6AE5E', '#F1C987'))


def tables():
    o = ''.join(w.desk(SEATS[k], '#DDA56B') for k in (2, 1, 4, 3, 6, 5))
    x, y = iso(SEATS[0].x, SEATS[0].y)
    return o + w.desk(SEATS[0], '#A9653F') + g(
        None, w.computer(STYLE, True, 9, '#FFC14D', 'cl'), t=f'translate({n(x)},{n(y)})')


def front():
    return f.GLOW + lounge()


def picture():
    return skyline(-out.ZONE / 2, out.ZONE / 2) + g(
        'headquarters', tower(A, B), room(), t=f'translate({ORIGIN[0]},{ORIGIN[1]})')
