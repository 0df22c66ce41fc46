"""What games are played with and sold in."""
from drawings.characters import monster, pawn
from drawings.clothes import mortarboard
from drawings.tools import cog
from forms import *


def pad(left=SHELL, right=SHELL):
    """A controller without its cable, of one colour or of two."""
    shell = smooth(
        *mirrored((50, 28), (64, 25), (82, 27), (94, 48), (101, 76), (92, 90), (79, 84), (67, 69), (50, 67)))
    cross = path('M29,35 V57 M18,46 H40', 'none', '#4A3470', 9.5)
    buttons = ''.join(
        circ(x, y + 1.2, 5.4, shade(c, .3)) + circ(x, y, 5.2, c)
        for x, y, c in ((71, 36.5, GOLD), (81, 46, BERRY), (71, 55.5, GREEN), (61, 46, BLUE)))
    return form(shell, left, 8, 3, on=rect(50, 0, 60, 100, 0, right)) + cross + circ(29, 46, 3, '#8F80B8') + buttons


def controller():
    return rest(36, 94) + path('M50,28 C50,14 62,18 62,5', 'none', IRON, 5) + pad()


def online_controller():
    waves = ''.join(
        path(f'M{50 - r},{34 - r * .45:.1f} Q50,{34 - r * 1.35:.1f} {50 + r},{34 - r * .45:.1f}', 'none', GOLD, 6.5)
        for r in (13, 27))
    return rest(34) + sized(pad(), 50, 62, 98) + waves + circ(50, 33, 5, GOLD)


def learning_controller():
    return rest(34) + sized(pad(), 50, 64, 100) + g(None, turned(-8, mortarboard()), t='translate(17,-9) scale(.66)')


def polished_controller():
    sparks = ''.join(twinkle(x, y, r, '#FFF2A8') for x, y, r in ((13, 24, 18), (84, 10, 13), (88, 88, 15)))
    return rest(34, 88) + turned(-10, sized(pad(), 50, 52, 102)) + sparks


def shared_controller():
    """One half for each machine, and they fit."""
    return rest(36, 94) + g(None, pad(BERRY, '#FFD25E'), t='translate(0,-5)')


def heart_pad():
    """Thank you for playing."""
    shape = smooth(*mirrored((50, 24, 0), (64, 8), (87, 8), (98, 32), (82, 64), (50, 95, 0)))
    cross = path('M18,37 H42 M30,25 V49', 'none', PAPER, 10.5)
    return form(shape, '#2FA56B', 6, 0) + shine('M12,26 C15,18 20,14 26,12', 4.5, .6) + cross + circ(
        64, 42, 7, GOLD) + circ(79, 30, 7, '#FF8FB4')


def joystick():
    base = corners((16, 66), (84, 66), (93, 92), (7, 92), r=6)
    o = rest(42) + form(base, PLUM, 5) + form(corners((20, 60), (80, 60), (87, 78), (13, 78), r=6), '#6A55A8', 0)
    o += ell(50, 68, 17, 6, INK) + form(slab(45, 32, 10, 37, 4), STEEL, 4) + form(disc(50, 22, 18), RED, 6, 0)
    o += ell(44, 14, 5, 3.6, '#FFD9CF') + ell(74, 69, 6.5, 4, shade(GOLD, .3)) + ell(74, 67.5, 6.5, 4, GOLD)
    return o + ell(25, 69, 6.5, 4, shade(GREEN, .3)) + ell(25, 67.5, 6.5, 4, GREEN)


def arcade():
    """The way it used to be played."""
    cabinet = corners((22, 2), (78, 2), (80, 52), (90, 64), (84, 96), (16, 96), (10, 64), (20, 52), r=4)
    o = rest(40, 97) + form(cabinet, '#4A5FC8', 7, 3) + form(slab(25, 5, 50, 12, 3), GOLD, 3) + path(
        'M34,11 H66', 'none', '#A5502E', 3.6)
    o += rect(26, 20, 48, 34, 4, INK) + sized(monster(), 50, 37, 38) + form(
        corners((20, 57), (80, 57), (88, 70), (12, 70), r=3), '#FFF3D8', 4, 0)
    return o + path('M33,65 V57', 'none', INK, 4) + circ(33, 54, 6, RED) + circ(58, 63.5, 4.4, BERRY) + circ(
        71, 63.5, 4.4, '#3E8FD0') + rect(36, 78, 28, 12, 3, '#33428F') + path('M44,84 H56', 'none', GOLD, 3.4)


def pocket_pet():
    shell = smooth((50, 12), (73, 22), (86, 52), (76, 84), (50, 95), (24, 84), (14, 52), (27, 22))
    pet = ('#.....#', '##...##', '#######', '#.###.#', '#######', '.##.##.')
    pixels = ''.join(
        rect(34 + 4.6 * x, 34 + 4.6 * y, 5, 5, 0, '#2F5240') for y, row in enumerate(pet)
        for x, mark in enumerate(row) if mark == '#')
    buttons = ''.join(
        form(disc(x, y, 5), c, 2, 0) for x, y, c in ((32, 77, GOLD), (50, 82, '#5AD0E8'), (68, 77, GOLD)))
    o = rest(26, 95) + path(disc(50, 8, 6), 'none', GOLD, 4) + form(shell, BERRY, 7, 3)
    return o + rect(23, 27, 54, 42, 10, '#FFE3EE') + rect(28, 31, 44, 34, 5, '#BFE6B4') + pixels + buttons


def cartridge():
    """Worshipped ever since."""
    halo = path(disc(50, 10, 29, 7.5), 'none', '#D98A2B', 8) + path(disc(50, 9.5, 29, 7.5), 'none', '#FFE08A', 5)

    def candle(x, y):
        return form(slab(x - 7, y, 14, 92 - y, 3), CREAM, 4) + path(
            smooth((x, y - 22, 0), (x + 7, y - 8), (x, y - 2), (x - 7, y - 8)), '#FFD65A')

    shell = corners((22, 25), (78, 25), (78, 92), (67, 92), (67, 84), (33, 84), (33, 92), (22, 92), r=4)
    o = rest(46, 94) + halo + rect(33, 80, 34, 12, 1, GOLD) + path('M40,82 V92 M47,82 V92 M54,82 V92 M61,82 V92',
                                                                   'none', '#8A5A1E', 2.4)
    o += form(shell, '#5B4A9A', 6) + rect(30, 34, 40, 39, 4, CREAM) + pointed(50, 55, 17, BERRY)
    return o + candle(9, 62) + candle(91, 54)


def boxed_game():
    """Shrink-wrapped, and off to the shops."""
    hue = '#5B4ACB'
    art = rect(0, 0, 100, 22, 0, INK) + circ(54, 54, 26, lite(hue, .25)) + sized(monster(), 54, 54, 50)
    o = rest(36, 97) + path(corners((12, 12), (26, 6), (26, 94), (12, 86), r=2), shade(hue, .5))
    o += form(slab(24, 6, 60, 88, 4), hue, 6, on=art) + path('M32,14 H52', 'none', GOLD, 4.5)
    return o + form(disc(80, 82, 15), BERRY, 3) + pointed(80, 82, 10, '#FFE9A8')


def sequel():
    first = form(slab(8, 6, 54, 70, 5), '#8E6FD0', 5) + path('M15,28 L22,22 V60', 'none', CREAM, 6.5)
    two = path('M49,50 C49,32 76,33 75,49 C74,60 58,66 49,78 H77', 'none', WHITE, 9)
    second = form(slab(28, 20, 64, 76, 6), BERRY, 6, on=rect(28, 20, 9, 76, 0, shade(BERRY, .3))) + two
    return rest(40, 95, 54) + first + second


def carton(x, y, w, h):
    tape = rect(x + w * .39, y - 2, w * .22, h * .45, 1.5, '#FFE3B0') + path(
        f'M{x + w * .14},{y + h * .82} h{w * .2}', 'none', '#8A5236', max(2.4, w * .05))
    return form(slab(x, y, w, h, 3), '#D99450', w * .1, 2.5, on=rect(x, y, w, h * .2, 0, '#EDB474') + tape)


def two_cartons():
    return rest(40, 94) + carton(12, 44, 76, 49) + carton(27, 8, 46, 36)


def six_cartons():
    places = [(3, 65), (35, 65), (67, 65), (19, 36), (51, 36), (35, 7)]
    return rest(48, 95) + ''.join(carton(x, y, 30, 28) for x, y in places)


def engine_carton():
    """A whole engine, some assembly required."""
    return rest(42, 95) + carton(10, 14, 80, 78) + cog(50, 66, 20, 8, '#8A5236') + circ(50, 66, 7, '#D99450')


def level_blocks():

    def block(x, y):
        return form(slab(x, y, 30, 30, 4), '#F0903F', 5, 3) + ''.join(
            circ(x + a, y + b, 2, '#A5502E') for a in (6.5, 23.5) for b in (6.5, 23.5))

    o = rest(48, 96) + path('M15,34 V2', 'none', CREAM, 5) + path(corners((15, 0), (39, 9), (15, 18), r=1), BERRY)
    o += ''.join(block(x, y) for x, y in ((3, 65), (35, 65), (67, 65), (3, 33)))
    o += rect(36, 33, 28, 28, 4, WHITE, .35) + path(
        slab(36, 33, 28, 28, 4), 'none', WHITE, 3.4, extra='stroke-dasharray="3 8"')
    arrow = corners((56, 42), (91, 74), (75, 76), (84, 93), (74, 98), (65, 81), (55, 91), r=1.5)
    return g(None, o + path(arrow, INK, INK, 6) + path(arrow, WHITE), t='translate(0,-2)')


def die():
    top, left, right = ((50, 4), (94, 26), (50, 48), (6, 26)), ((6, 27), (50, 49), (50, 97),
                                                                (6, 74)), ((94, 27), (94, 74), (50, 97), (50, 49))
    o = rest(34, 96) + poly([(50, 8), (88, 27), (88, 72), (50, 92), (12, 72), (12, 27)], '#DACBE6')
    o += path(corners(*left, r=6), '#EFE3F2') + path(corners(*right, r=6), '#C7B6DC') + path(
        corners(*top, r=6), WHITE)
    o += ell(50, 26, 8, 4.6, BERRY) + ''.join(
        ell(x, y, 4.6, 6.2, '#4A3470') for x, y in ((17, 42), (39, 54), (28, 62), (17, 70), (39, 82)))
    return o + ''.join(ell(x, y, 4.6, 6.2, '#4A3470') for x, y in ((62, 80), (83, 45)))


def die_and_pawn():
    return rest(44, 94) + sized(die(), 37, 60, 76) + pawn(78, 93, 2, BLUE)


def loaded_die():
    """Seven, again."""

    def face(matrix, colour, marks):
        return g(None, rect(0, 0, 100, 100, 14, colour), marks, t=f'matrix({matrix})')

    def pips(*spots):
        return ''.join(circ(x, y, 10, CREAM) for x, y in spots)

    skull = circ(50, 42, 30, CREAM) + rect(34, 60, 32, 24, 6, CREAM) + circ(38, 44, 9, INK) + circ(
        62, 44, 9, INK) + path('M50,54 l5,9 h-10 Z', INK)
    seven = pips((24, 22), (76, 22), (24, 50), (50, 50), (76, 50), (24, 78), (76, 78))
    o = rest(34, 93) + face('.42,.21,-.42,.21,50,4', '#8E78C8', pips((28, 28), (50, 50), (72, 72)))
    return o + face('.42,.21,0,.46,8,25', '#5B4596', skull) + face('.42,-.21,0,.46,50,46', '#3B2A66', seven)


def knight():
    """The piece that jumps."""
    horse = smooth((49, 4, 0), (55, 15), (71, 25), (81, 48), (76, 80, 0), (25, 80, 0), (30, 68), (46, 53), (42, 50),
                   (33, 55), (25, 61), (14, 56), (14, 45), (25, 33), (34, 16))
    mane = 'M52,8 H100 V80 H67 C75,50 68,30 48,20 Z'
    ivory = '#FFF0D2'
    o = rest(34, 94) + form(horse, ivory, 6, 0, on=path(mane, '#C98F6A')) + circ(39, 30, 3.8, INK)
    o += circ(20, 46, 2, '#A97F63') + path('M18,55 Q25,54 29,50', 'none', '#A97F63', 2.6)
    return o + form(slab(20, 74, 60, 9, 4), ivory, 4) + form(slab(14, 82, 72, 12, 5), ivory, 5)


def piece(x, y, *sides, size=47):
    """Its outline. The sides are given from the top clockwise: 1 has a knob, -1 a notch."""
    d, r = f'M{x},{y} ', size * .17
    for side, (dx, dy) in zip(sides, ((size, 0), (0, size), (-size, 0), (0, -size))):
        edge, middle = (f'l{dx * k:.1f},{dy * k:.1f} ' for k in (.36, .28))
        d += edge + (f'a{r:.1f},{r:.1f} 0 1 {int(side > 0)} ' + middle[1:] if side else middle) + edge
    return d + 'Z '


def puzzle_piece():
    return turned(-10, form(piece(6, 28, 1, 1, -1, -1, size=66), GREEN, 7, 3, -10))


def jigsaw():
    """Two that were made for each other."""
    return turned(
        -12,
        form(piece(50, 28, -1, 0, 1, 0), BERRY, 7, 2.5, -12) +
        form(piece(3, 28, 1, 1, -1, 0), '#3E7FD0', 7, 2.5, -12))


def target():
    rings = ''.join(circ(46, 52, r, c) for r, c in ((34, '#E8443F'), (24, PAPER), (14, '#E8443F'), (6, PAPER)))
    dart = path('M46,52 L80,18', 'none', IRON, 5.5) + form(
        corners((74, 24), (76, 10), (90, -4), (92, 8), (104, 10), (90, 24), r=2), GOLD, 3)
    return rest(30, 98, 46) + form(disc(46, 52, 44), PAPER, 6, 0) + rings + dart


def bowling():

    def pin(x, y, turn=0):
        outline = smooth((x, y - 40), (x + 8, y - 34), (x + 6, y - 18), (x + 12, y + 4), (x + 8, y + 24),
                         (x - 8, y + 24), (x - 12, y + 4), (x - 6, y - 18), (x - 8, y - 34))
        return turned(turn,
                      form(outline,
                           '#FFFDF4',
                           5,
                           0,
                           turn,
                           on=path(f'M{x - 12},{y - 21} h24 M{x - 12},{y - 14} h24', 'none', RED, 3.6)),
                      x=x,
                      y=y)

    ball = form(disc(31, 67, 27), '#3F6FD0', 8, 3) + ''.join(
        circ(x, y, 3.6, INK) for x, y in ((28, 53), (38, 55), (31, 63)))
    return rest(46, 95) + pin(46, 44, -6) + pin(66, 52, 5) + pin(88, 60, 20) + ball


def football():
    ball = disc(50, 49, 42)
    spots = [(50, 49, 15, -90)
             ] + [(50 + 40 * math.cos(math.radians(a)), 49 + 40 * math.sin(math.radians(a)), 16, a + 180)
                  for a in range(-90, 270, 72)]
    seams = ''.join(path(f'M50,49 L{x:.1f},{y:.1f}', 'none', '#B9AED0', 3) for x, y, *_ in spots[1:])
    patches = ''.join(path(corners(*star(x, y, r, r * .81, 5, a), r=1.5), PLUM) for x, y, r, a in spots)
    return rest(30) + form(ball, '#FFFDF6', 9, 0, 12, on=turned(12, seams + patches, y=49))
