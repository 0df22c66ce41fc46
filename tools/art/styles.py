"""The generations of game graphics, and the engine that runs them: one small creature, drawn better and better."""
import itertools
import math
from functools import partial

from icons import SIZE
from kit import *
from make import Picture

BODY, SUN, GRASS, SKY, DUSK = '#FF7A5C', '#FFD65A', '#58B85C', '#6EC6EE', '#3D2F73'
FLOOR = 48
ENGINE_PAINTS = '#8E6FD0', '#3E8FD0', '#E8703F', '#2FA58F'


def screen(scene, rim, version):
    """The square of an icon as a window on the scene, with the version in its corner."""
    window = f'<clipPath id="window">{rect(0, 0, SIZE, SIZE - 3.5, 15, WHITE)}</clipPath>'
    return document(
        window + rect(0, 0, SIZE, SIZE, 15, shade(rim, .34)) + g(None, scene, extra='clip-path="url(#window)"') +
        numeral(51, 48, version), SIZE, SIZE)


def eyes(x, y, size=1):
    return ''.join(
        ell(x + side * 5.5 * size, y, 2.1 * size, 3 * size, INK) +
        circ(x + (side * 5.5 + .7) * size, y - 1.1 * size, .8 * size, WHITE) for side in (-1, 1))


def face(x, y):
    return eyes(x, y) + path(f'M{x - 2.6},{y + 4.4} q2.6,2.6 5.2,0', 'none', INK, 1.3)


def gradient(name, top, bottom):
    return f'<linearGradient id="{name}" x2="0" y2="1"><stop stop-color="{top}"/><stop offset="1" stop-color="{bottom}"/></linearGradient>'


def round_shading():
    return (
        f'<radialGradient id="round" cx=".36" cy=".28" r=".85"><stop stop-color="{lite(BODY, .6)}"/><stop offset=".45" stop-color="{BODY}"/>'
        f'<stop offset="1" stop-color="{shade(BODY, .5)}"/></radialGradient>')


# --- 2D: ever smaller pixels
COLOURS = {
    '.': SKY, 'n': '#26355E', 'b': BODY, 'l': lite(BODY, .55), 'd': shade(BODY, .25), 'k': INK, 's': SUN, 'w': WHITE,
    'g': GRASS, 'e': shade(GRASS, .22), 'h': mix(SKY, GRASS, .5)
}
SPRITES = {
    1:
    'nnnnnnnnnnn nnnnnnnnsnn nwnnnnnsssn nnnbbbnnsnn nnbbbbbnnnn nbbnbnbbnnn nbbbbbbbnnn nnbnnnbnnnn ggggggggggg egegegegege eeeeeeeeeee',
    2:
    '............. .........ss.. .www....ssss. .........ss.. ...bbbb...... ..blbbbb..... .bbkbbkbb.... .bbkbbkbb.... .bbbbbbbb.... ..dd..dd..... ggggggggggggg egegegegegege eeeeeeeeeeeee',
}


def sample(x, y, version):
    """The colour of the scene at a point. Version 4 adds a cloud, hills and a smile."""

    def within(cx, cy, rx, ry):
        return ((x - cx) / rx)**2 + ((y - cy) / ry)**2 <= 1

    if y >= FLOOR: return 'e' if y > 55 or (version > 3 and y > 52 and int(x / 4) % 2) else 'g'
    if within(22, 36, 2.4, 3.6) or within(34, 36, 2.4, 3.6) or (version > 3 and within(28, 43, 3, 1)): return 'k'
    if within(28, 40, 18, 19): return 'l' if within(21, 28, 4.5, 3) else 'b' if within(25, 37, 18, 19) else 'd'
    if within(50, 14, 7, 7): return 's'
    if within(16, 12, 9, 3) or (version > 3 and within(15, 9.5, 5, 4)): return 'w'
    return 'h' if version > 3 and within(56, 52, 22, 19) else '.'


def pixels(rows):
    """Each one reaches below the next, so no gap shows between them; soft edges would shine through there as hairlines."""
    size, drawing = SIZE / len(rows), ''
    for y, row in enumerate(rows):
        x = 0
        for colour, run in itertools.groupby(row):
            length = len(list(run))
            drawing += rect(x * size, y * size, length * size + 1, size + 1, 0, COLOURS[colour])
            x += length
    return g(None, drawing, extra='shape-rendering="crispEdges"')


def painted():
    return (gradient('sky', '#4FA8EC', '#D8F3FA') + gradient('grass', '#7ED36E', '#2F8F5A') + round_shading() +
            rect(0, 0, SIZE, SIZE, 0, 'url(#sky)') + circ(50, 14, 11, '#FFF3D8', .45) + circ(50, 14, 7, SUN) +
            ell(16, 13, 9, 3, WHITE) + ell(15, 10, 5, 4, WHITE) + poly([(30, 48), (50, 27), (72, 48)], '#8FB5DE', 2) +
            ell(4, 50, 20, 14, '#86CDA0') + ell(32, 62, 52, 17, 'url(#grass)') + ell(29, 50, 18, 3, '#3A1F5C', .25) +
            path('M10,44 C10,29 19,21 28,21 S46,29 46,44 C46,52 10,52 10,44 Z', 'url(#round)') +
            ell(20, 28, 3.6, 2, WHITE, .7, 'transform="rotate(-38 20 28)"') + face(28, 36))


def flat_style(version):
    if version == 5: return screen(painted(), GRASS, version)
    count = {3: 24, 4: 48}.get(version)
    rows = ([[sample((x + .5) * SIZE / count, (y + .5) * SIZE / count, version) for x in range(count)]
             for y in range(count)] if count else SPRITES[version].split())
    return screen(pixels(rows), GRASS, version)


# --- 3D: ever more faces
def facets(around, rings):
    """The visible faces of a ball: corners on the screen, and how much light each gets."""

    def corner(i, k):
        turn, rise = 2 * math.pi * (i + .3) / around, math.pi * (k / rings - .5)
        x, y, z = math.cos(rise) * math.sin(turn), math.sin(rise), math.cos(rise) * math.cos(turn)
        return x, y * .95 - z * .3, y * .3 + z * .95

    for i, k in itertools.product(range(around), range(rings)):
        corners = [corner(i, k), corner(i + 1, k), corner(i + 1, k + 1), corner(i, k + 1)]
        x, y, z = (sum(axis) / 4 for axis in zip(*corners))
        if z > 0:
            yield [(29 + 19 * cx, 31 - 19 * cy)
                   for cx, cy, _ in corners], (-.6 * x + .65 * y + .45 * z) / math.hypot(x, y, z)


def solid_style(version):
    grid = ''.join(f'M{32 + i * 9},40 L{32 + i * 26},64 ' for i in range(-4, 5)) + 'M0,40 H64 M0,45 H64 M0,53 H64'
    scene = (gradient('sky', DUSK, mix(DUSK, '#F58FB0', (version - 1) / 7)) + rect(0, 0, SIZE, 41, 0, 'url(#sky)') +
             rect(0, 40, SIZE, 24, 0, mix('#2B2058', '#5F54B8',
                                          (version - 1) / 7)) + path(grid, 'none', '#7FE0F0', .6, .5))
    if version > 2: scene += ell(31, 50, 16, 4, INK, .45)
    if version < 6:
        for corners, light in facets(*{1: (5, 3), 2: (5, 3), 3: (7, 4), 4: (11, 6), 5: (20, 11)}[version]):
            colour = lite(BODY, (light - .5) * 1.1) if light > .5 else shade(BODY, (.5 - light) * .5)
            scene += (
                f'<polygon points="{pts(corners)}" fill="{DUSK}" stroke="{lite(BODY, .2)}" stroke-width="1.2" stroke-linejoin="round"/>'
                if version == 1 else poly(corners, colour, .4))
    else:
        scene += round_shading() + circ(29, 31, 19, 'url(#round)') + ell(21, 20, 4.4, 2.4, WHITE, .75,
                                                                         'transform="rotate(-38 21 20)"')
    if version > 6:
        scene += path('M45.5,25 A17.6,17.6 0 0 1 33,48', 'none', '#9FF0FF', 1.6, .8)
        scene += ''.join(
            path(f'M{x},{y - r} Q{x},{y} {x + r},{y} Q{x},{y} {x},{y + r} Q{x},{y} {x - r},{y} Q{x},{y} {x},{y - r}',
                 WHITE) for x, y, r in ((51, 12, 6), (8, 14, 3.4), (56, 26, 2.6)))
    return screen(scene + (face(29, 32) if version > 3 else eyes(29, 32) if version > 1 else ''), DUSK, version)


def engine(paint):
    """A game engine as a little machine with three pistons and a gear."""
    drawing = shadow(0, 0, .48, .3, grow=0) + box(-.02, -.02, 0, .52, .34, .05, PLUM) + box(
        0, 0, .05, .48, .3, .25, paint)
    for i, height in enumerate((.09, .15, .06)):
        x = .09 + i * .15
        drawing += cyl(x, .15, .3, .022, height, '#E4DBF2') + cyl(x, .15, .3 + height, .052, .05, '#FFC14D')
    side = icon('settings', 11, 0, 16, WHITE) + ''.join(
        rect(21, y, 9, 1.8, .9, shade(paint, .4)) for y in (-4.5, -1, 2.5))
    end = rect(3.5, -5, 14, 10, 2, INK) + path('M5.5,0 h2.5 l1.5,-3 l2.2,6 l1.5,-3 h2.3', 'none', '#8FE3A0', 1)
    drawing += g(None, side, t=wall_text_matrix('right', 0, .3, .175)) + g(
        None, end, t=wall_text_matrix('left', .48, .3, .175))
    return document(g(None, drawing, t='translate(25.7,31.5)'), SIZE, SIZE)


def pictures():
    return (
        [Picture(f'icons/icon_graphic2d_v{version}.svg', partial(flat_style, version)) for version in range(1, 6)] +
        [Picture(f'icons/icon_graphic3d_v{version}.svg', partial(solid_style, version)) for version in range(1, 8)] +
        [Picture(f'icons/icon_game_engine{i}.svg', partial(engine, paint)) for i, paint in enumerate(ENGINE_PAINTS)])
