"""Moving day: what the player sees while the company changes its office. The street before the new door, in the colours that the
world has around that office, and what arrives in front of it. (0, 0) is the middle of the screen, as in backdrops."""
import random
from functools import partial

import backdrops
from backdrops import GROUND, HEIGHT, KERB, LEFT, TOP, WIDTH, glow, gradient
from kit import *
from make import Picture
from outdoors import MORNING, NIGHT, NOON

DOOR = 150, 196  # half its width, its height
CARTON = '#D9A066'


# --- the street
def sky(h, stars):
    o = '<defs>' + gradient('sky', ((0, h(.3 if stars else .62), 1), (.45, h(.5 if stars else .84), 1),
                                    (.7, h(.72 if stars else 1), 1)))
    o += gradient('pavement',
                  ((0, h(.8), 1),
                   (1, h(.7), 1))) + gradient('road',
                                              ((0, h(.34), 1),
                                               (1, h(.2), 1))) + glow('warm', '#FFD98F') + glow('lamp', h.lamp)
    o += gradient('spill', ((0, '#FFE7A3', .9), (.35, '#FFD98F', .5),
                            (1, '#FFD98F', 0))) + gradient('hall', ((0, '#F7C58F', 1), (1, '#E9A278', 1))) + '</defs>'
    o += rect(LEFT - 2, TOP - 2, WIDTH + 4, HEIGHT + 4, 0, 'url(#sky)')
    r = random.Random(3)
    if stars:
        return o + ''.join(
            circ(r.uniform(LEFT, -LEFT), r.uniform(TOP, 0), r.choice((.9, 1.3,
                                                                      1.8)), '#FFF3D8', round(r.uniform(.3, .9), 2))
            for _ in range(90))
    for x, y, w in ((-640, -250, 210), (-520, -200, 150), (430, -280, 240), (590, -220, 170), (-180, -330, 160)):
        o += rect(x, y, w, 26, 13, WHITE, .38) + rect(x + w * .22, y - 18, w * .46, 34, 17, WHITE, .38)
    return o


def skyline(h, seed, low, high):
    """Two rows of houses, far away."""
    r, o = random.Random(seed), ''
    for tone, lift in ((.74, 1.3), (.6, 1)):
        x = LEFT - 20
        while x < -LEFT:
            w, top = r.uniform(60, 130), GROUND - r.uniform(low, high) * lift
            o += rect(x, top, w, GROUND - top, 2, h(tone)) + rect(x + w * .66, top, w * .34, GROUND - top, 0,
                                                                  h(tone - .05))
            for i in range(int((GROUND - top) / 26) - 1):
                o += ''.join(
                    rect(x + 8 + j * 18, top + 12 + i * 26, 8, 12, 1,
                         mix(h(tone), h.lamp, .7) if r.random() < .12 else h(tone + .08))
                    for j in range(int((w - 14) / 18)))
            x += w + r.uniform(-4, 26)
    return o


def tree(x, s, h):
    o = rect(x - 5 * s, GROUND - 66 * s, 10 * s, 70 * s, 3, h(.24)) + ell(x, GROUND - 120 * s, 50 * s, 66 * s, h(.5))
    return o + path(
        f'M{n(x)},{n(GROUND-186*s)} C{n(x+30*s)},{n(GROUND-184*s)} {n(x+50*s)},{n(GROUND-154*s)} {n(x+50*s)},{n(GROUND-120*s)} C{n(x+50*s)},{n(GROUND-82*s)} {n(x+26*s)},{n(GROUND-55*s)} {n(x)},{n(GROUND-54*s)} C{n(x+28*s)},{n(GROUND-90*s)} {n(x+26*s)},{n(GROUND-148*s)} {n(x)},{n(GROUND-186*s)} Z',
        h(.4))


def street(h):
    o = rect(LEFT - 2, GROUND - 2, WIDTH + 4, 60, 0, 'url(#pavement)') + rect(
        LEFT - 2, KERB + 20, WIDTH + 4, 7, 0, h(.42)) + rect(LEFT - 2, KERB + 26, WIDTH + 4, 214, 0, 'url(#road)')
    o += ''.join(rect(x, GROUND, 2, 54, 0, h(.5), .35) for x in range(int(LEFT), int(-LEFT), 96))
    return o + ''.join(rect(x, 412, 66, 7, 3, h(.85), .45) for x in range(int(LEFT), int(-LEFT), 120))


# --- the new house
def front(h, half, top, floors, tone):
    """Its windows are still dark: nobody has moved in yet."""
    o = rect(-half, top, 2 * half, GROUND - top, 3,
             h(tone)) + rect(half * .72, top, half * .28, GROUND - top, 0, h(tone - .06)) + rect(
                 -half - 14, top - 16, 2 * half + 28, 20, 4, h(tone - .2))
    columns = int(half / 50)
    for floor in range(floors):
        y = GROUND - 372 - floor * 98
        for i in range(columns):
            x = (i - (columns - 1) / 2) * (2 * half - 40) / columns - 30
            o += rect(x - 5, y - 5, 70, 70, 4, h(tone + .2)) + rect(x, y, 60, 60, 2, h(tone - .3)) + poly(
                [(x + 8, y + 60), (x + 24, y + 60), (x + 52, y), (x + 36, y)], h(tone - .12), op=.6)
            o += rect(x + 28, y, 4, 60, 0, h(tone + .2)) + rect(x - 8, y + 65, 76, 6, 2, h(tone + .3))
    for side in (-1, 1):  # shop windows beside the door
        x = side * (DOOR[0] + (half - DOOR[0]) / 2)
        w = half - DOOR[0] - 56
        if w > 40:
            o += rect(x - w / 2 - 5, GROUND - 150, w + 10, 112, 4, h(tone + .2)) + rect(
                x - w / 2, GROUND - 145, w, 102, 2, h(tone - .3)) + poly([(x - w * .3, GROUND - 43),
                                                                          (x - w * .12, GROUND - 43),
                                                                          (x + w * .2, GROUND - 145),
                                                                          (x + w * .02, GROUND - 145)],
                                                                         h(tone - .12),
                                                                         op=.6)
    return o


def hall():
    """Light and colour wait behind the open door."""
    w, high = DOOR
    o = rect(-w, GROUND - high, 2 * w, high, 0, 'url(#hall)') + ell(0, GROUND - high * .62, w * .95, high * .5,
                                                                    'url(#warm)', .95)
    o += path(f'M{-w},{GROUND} L{-w+34},{GROUND-40} H{w-34} L{w},{GROUND} Z', '#C98B68') + rect(
        -w + 34, GROUND - 43, 2 * w - 68, 4, 0, '#FFF3D8', .6)
    o += path('M0,36 V52', 'none', PLUM, 2) + path('M-26,70 C-24,54 -10,50 0,50 C10,50 24,54 26,70 Z', BERRY) + ell(
        0, 70, 22, 5, '#FFF0B8')  # the first lamp hangs already
    o += g(None,
           rect(0, 0, 44, 58, 2, PAPER),
           rect(5, 5, 34, 48, 0, '#5B4A86'),
           circ(22, 24, 9, '#FFC14D'),
           path('M5,53 L16,32 L24,42 L30,35 L39,53 Z', BERRY),
           t='translate(66,84)')
    return o + rect(-112, 130, 70, 62, 3, '#7A4A30', .16) + rect(-110, 128, 66, 46, 3, '#EADDF6') + rect(
        -106, 132, 58, 38, 1, '#FFF8EC') + path('M-100,162 l12,-14 l12,8 l22,-18', 'none', '#2E9C8F', 4)


def doorway(h, tone):
    w, high = DOOR
    o = rect(-w - 20, GROUND - high - 22, 2 * w + 40, high + 24, 6, h(tone - .34)) + hall()
    for side in (-1, 1):  # its wings stand open
        x = side * w
        o += path(f'M{x},{GROUND-high} L{x-side*30},{GROUND-high+12} V{GROUND-8} L{x},{GROUND} Z', '#5B4A86') + path(
            f'M{x-side*4},{GROUND-high+14} L{x-side*25},{GROUND-high+22} V{GROUND-60} L{x-side*4},{GROUND-56} Z',
            '#FFE7A3',
            op=.75)
        o += rect(x - side * 24 - 2, GROUND - 44, 4, 18, 2, '#FFC14D')
    return o


def sign(h):
    """Carries the company's name, which the game writes."""
    y = GROUND - DOOR[1] - 86
    o = rect(-214, y + 5, 428, 62, 16, h(.1), .4) + rect(-214, y, 428, 62, 16, INK)
    return o + rect(-209, y + 5, 418, 52, 12, '#43306B')


def scene(h, half, top, floors, seed, low, high, stars=False):
    tone = .5
    o = sky(h, stars) + skyline(h, seed, low, high)
    o += ''.join(tree(x, s, h) for x, s in ((-690, 1.1), (-half - 70, .9), (half + 74, 1), (720, 1.2)))
    o += front(h, half, top, floors, tone) + street(h) + doorway(h, tone) + sign(h)
    o += path(f'M{-DOOR[0]},{GROUND} H{DOOR[0]} L{DOOR[0]+170},440 H{-DOOR[0]-170} Z', 'url(#spill)')
    for side in (-1, 1):
        o += ell(side * (DOOR[0] + 46), 92, 54, 66, 'url(#lamp)', .8) + rect(
            side * (DOOR[0] + 46) - 7, 78, 14, 26, 4, '#FFF3C4') + rect(
                side * (DOOR[0] + 46) - 10, 72, 20, 7, 3, h(.14)) + rect(side *
                                                                         (DOOR[0] + 46) - 9, 103, 18, 5, 2, h(.14))
    return document(o, WIDTH, HEIGHT, origin=(LEFT, TOP))


# --- what arrives
def van():
    """Backs up to the door; its load is seen from the side on which nothing is written."""
    o = ell(0, 3, 210, 14, '#3A1F5C', .3)
    body, low = '#FFF8EC', '#8E6FD0'
    o += path('M-206,-34 V-92 Q-204,-110 -186,-114 L-150,-120 L-118,-176 Q-112,-186 -98,-186 H-70 V-26 H-206 Z', body)
    o += path('M-142,-118 L-114,-166 Q-110,-172 -102,-172 H-84 V-118 Z', '#4C6FA8') + path(
        'M-122,-118 L-100,-172 H-90 L-112,-118 Z', '#9CC3EA', op=.7)
    o += rect(-74, -212, 276, 186, 10, body) + rect(160, -212, 42, 186, 10, shade(body, .1)) + rect(
        -74, -72, 276, 24, 0, low) + path('M-206,-72 H-74 V-48 H-206 Z', low)
    o += rect(-206, -38, 408, 14, 4, PLUM) + rect(-212, -52, 16, 14, 4, '#FFD98F') + rect(194, -66, 9, 24, 3, BERRY)
    o += circ(66, -134, 44, lite(low, .55)) + icon('gamepad-variant', 66, -131, 62, shade(low, .25)) + icon(
        'gamepad-variant', 66, -134, 62, WHITE)
    o += rect(-94, -104, 16, 5, 2, shade(body, .35))
    for x in (-138, 122):
        o += path(f'M{x-38},-24 a38,38 0 0 1 76,0 Z', shade(PLUM, .3)) + circ(x, -22, 29, '#2B1B45') + circ(
            x, -22, 15, '#C9BBE3') + circ(x, -22, 6, '#7A6A99')
    return document(o, 440, 240, origin=(-220, -220))


def carton(w, h, glyph, on_ground=True):
    """Its shadow stays on what it stands on: the ground, or another one."""
    o = ell(0, 1, w * .56, 7, '#3A1F5C', .28) if on_ground else rect(-w / 2, -4, w, 8, 3, '#3A1F5C', .28)
    o += rect(-w / 2, -h, w, h, 4, CARTON) + rect(w * .2, -h, w * .3, h, 4, shade(CARTON, .14))
    o += rect(-w / 2 - 3, -h - 4, w + 6, 13, 4, lite(CARTON, .25)) + rect(-8, -h - 4, 16, h * .42, 2, '#F6E0B8')
    o += icon(glyph, -w * .12, -h * .32, h * .4, shade(CARTON, .42))
    return document(o, w + 24, h + 20, origin=(-w / 2 - 12, -h - 8))


def cat():
    return document(backdrops.cat_on_kerb(0, 0), 64, 64, origin=(-28, -58))


SCENES = {
    2: partial(scene, MORNING, 340, -262, 2, 3, 60, 170), 3: partial(scene, NOON, 340, -262, 2, 8, 100, 260), 4:
    partial(scene, NIGHT, 420, -520, 4, 5, 180, 420, stars=True)
}
CARTONS = {'game': (96, 74, 'gamepad-variant', False), 'screen': (116, 92, 'monitor'), 'cup': (74, 56, 'coffee')}


def pictures():
    return ([Picture(f'images/moving/street_{level}.png', draw) for level, draw in SCENES.items()] +
            [Picture(f'images/moving/{name}.svg', draw) for name, draw in (('van', van), ('cat', cat))] +
            [Picture(f'images/moving/carton_{name}.svg', partial(carton, *look)) for name, look in CARTONS.items()])
