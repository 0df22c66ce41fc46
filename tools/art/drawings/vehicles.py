"""What drives, flies and floats, and what one rides at the fair."""
from forms import *


def wheel(x, y, r, hub=GOLD):
    return circ(x, y, r, INK) + circ(x, y, r * .58, '#6A5A96') + circ(x, y, r * .42, hub)


def racing_car():
    red = '#E23F3C'
    hull = smooth((4, 66, 0), (12, 58), (30, 53), (40, 46), (58, 44), (70, 42), (88, 50), (95, 58, 0), (94, 76, 0),
                  (8, 76, 0))
    driver = form(disc(50, 38, 11), CREAM, 4) + path('M40,36 H53 V42 H41 Z', INK) + path(
        'M41,32 Q50,24 59,32', 'none', BERRY, 4)
    o = rest(46, 86) + driver + form(slab(80, 27, 18, 7, 3), INK, 0) + path('M89,33 V52', 'none', INK, 5)
    o += form(corners((60, 30), (68, 32), (80, 50), (58, 50), r=3), shade(red, .2), 3) + form(hull, red, 6)
    o += path('M14,64 H62', 'none', CREAM, 4) + circ(60, 60, 9, PAPER) + path('M58,57 l3,-2 v10', 'none', INK, 2.8)
    o += form(slab(0, 74, 26, 6, 3), GOLD, 2) + wheel(27, 73, 13.5) + wheel(79, 71, 16)
    return g(None, o, t='translate(0,-7)')


def tractor():
    red = '#DB3F3B'
    cab = corners((14, 14), (50, 14), (54, 52), (12, 52), r=4)
    o = rest(44, 94) + path('M76,40 V18', 'none', IRON, 6) + rect(70, 12, 12, 6, 3, IRON)
    o += form(cab, red, 4, on=path(corners((20, 21), (45, 21), (48, 48), (19, 48), r=2), '#BFE8F2'))
    o += rect(8, 9, 48, 8, 4, shade(red, .3))
    o += form(corners((44, 39), (88, 41), (94, 48), (94, 72), (30, 74), r=5), red, 6)
    o += path('M66,52 H86 M66,59 H86', 'none', shade(red, .35), 3.4) + circ(92, 47, 3.6, '#FFE08A')
    o += circ(31, 66, 28, INK)
    o += ''.join(turned(a, rect(28, 35.5, 6, 7, 1, INK), x=31, y=66) for a in range(0, 360, 30))
    o += circ(31, 66, 17, GOLD) + circ(31, 66, 11, '#E39A2B') + circ(31, 66, 4, CREAM) + circ(80, 78, 16, INK)
    return o + circ(80, 78, 9, GOLD) + circ(80, 78, 3, CREAM)


def digger():
    yellow = '#FFC233'
    arm = thick('M40,52 L60,14 L84,34', yellow, 12, .3) + circ(60, 15, 4, INK) + path(
        'M48,40 L68,24', 'none', STEEL, 3)
    bucket = form(corners(
        (78, 33), (92, 33), (98, 58), (82, 60),
        (70, 50), r=3), '#5B4A86', 4) + path('M72,51 l-3,7 M78,56 l-2,7 M85,60 l0,7', 'none', CREAM, 3.6)
    track = form(slab(4, 72, 66, 21, 10), INK, 0, 2) + ''.join(
        circ(x, 82.5, 5.5, '#8F86B0') for x in (15, 29, 44, 59))
    o = rest(38, 94, 38) + arm + bucket + track + form(corners((2, 50), (60, 52), (62, 70), (4, 70), r=5), yellow, 5)
    o += form(corners((20, 24), (46, 24), (54, 56), (20, 56), r=4),
              yellow,
              4,
              on=path(corners((26, 30), (42, 30), (47, 50), (26, 50), r=2), '#BFE8F2'))
    return o + path('M6,62 H20', 'none', '#8A5A1E', 3.4)


def locomotive():
    red = '#D8433F'
    smoke = ''.join(
        circ(x, y, r, '#F7F1FF', o) for x, y, r, o in ((76, 12, 8, .95), (64, 6, 6.5, .85), (54, 10, 4.5, .7)))
    o = rest(46, 94) + smoke + form(corners((70, 22), (88, 22), (83, 44), (75, 44), r=2), INK, 0)
    o += form(slab(4, 18, 40, 7, 3), INK, 0) + form(slab(9, 23, 30, 52, 3), red, 5)
    o += rect(15, 30, 18, 17, 3, '#FFE9A8') + form(slab(36, 40, 54, 32, 10), '#3F3275', 7)
    o += path('M52,40 V72 M68,40 V72', 'none', GOLD, 4) + form(slab(46, 32, 12, 10, 4), GOLD, 3)
    o += circ(90, 50, 5.5, '#FFE08A') + form(slab(6, 70, 84, 9, 3), red, 3)
    o += path(corners((86, 72), (99, 92), (82, 92), r=2), GOLD) + wheel(24, 80, 14) + wheel(52, 82, 11.5)
    return o + wheel(75, 82, 11.5) + path('M24,80 H75', 'none', CREAM, 3.6)


def rocket():
    hull = smooth((50, -6, 0), (66, 12), (70, 38), (62, 70, 0), (38, 70, 0), (30, 38), (34, 12))
    fin = smooth((64, 42, 0), (84, 60), (84, 84, 0), (60, 68, 0))
    other_fin = smooth((36, 42, 0), (16, 60), (16, 84, 0), (40, 68, 0))
    nose = path('M0,-20 H100 V16 Q50,26 0,16 Z', RED)
    flame = path(smooth((37, 72), (63, 72), (62, 88), (50, 106, 0),
                        (38, 88)), '#FF8A3D') + path(smooth((43, 72), (57, 72), (56, 84), (50, 95, 0),
                                                            (44, 84)), '#FFE08A')
    o = flame + form(fin, RED, 5, 2, 45) + form(other_fin, RED, 5, 2, 45) + form(hull, PAPER, 7, 0, 45, on=nose)
    o += form(slab(38, 67, 24, 7, 2), IRON, 3, 2, 45) + circ(50, 37, 11, GOLD) + circ(50, 37, 7.5, '#3E86C8')
    o += path('M45.5,36 a5,5 0 0 1 4.5,-4', 'none', WHITE, 2.4)
    return g(None, turned(45, o), t='translate(-1,1)')


def aeroplane():
    red = '#E8503F'
    hull = smooth((50, -4), (59, 8), (61, 40), (56, 92), (50, 100), (44, 92), (39, 40), (41, 8))
    wing = corners((56, 34), (102, 62), (102, 74), (56, 62), r=5)
    tail = corners((53, 80), (74, 92), (74, 100), (53, 95), r=3)
    engine = form(slab(73, 40, 9, 18, 4), IRON, 3, 2, 45)
    wings = both(engine + form(wing, red, 5, 2, 45) + form(tail, red, 4, 2, 45))
    o = wings + form(hull, PAPER, 6, 0, 45) + path('M43,14 Q50,7 57,14 L56,21 Q50,17 44,21 Z', '#3E86C8')
    o += ''.join(circ(x, y, 1.8, '#8FB9DC') for x in (45, 55) for y in range(30, 80, 8))
    o += path('M50,82 V98', 'none', red, 4)
    return g(None, turned(45, o), t='translate(-3,3)')


def airship():
    """In another 1920 everybody travels like this."""
    hull = smooth((3, 40), (18, 20), (46, 12), (74, 18), (95, 38), (74, 58), (46, 64), (18, 58))
    stripe = path('M0,34 Q48,26 100,36 V44 Q48,40 0,46 Z', BERRY)
    fins = form(corners((72, 26), (96, 6), (99, 24),
                        (88, 38), r=3), '#7B4FC0', 4) + form(corners((72, 50), (96, 70), (99, 52),
                                                                     (88, 40), r=3), '#7B4FC0', 4)
    cabin = form(corners((26, 72), (62, 72), (56, 88),
                         (32, 88), r=4), WOOD, 4) + ''.join(rect(x, 76, 6, 6, 1.5, '#FFE9A8') for x in (33, 41, 49))
    o = path('M32,60 V74 M56,60 V74', 'none', '#7A4A3A', 3) + cabin + fins
    o += form(hull, '#FFE2A8', 9, 3, on=stripe) + path('M66,74 V88', 'none', CREAM, 4)
    return o + circ(65, 81, 2.8, IRON)


def caravel():
    """The map ends here."""
    hull = smooth((1, 50, 0), (20, 52, 0), (24, 64, 0), (72, 64, 0), (78, 54, 0), (100, 48, 0), (92, 76), (78, 94, 0),
                  (18, 94, 0), (6, 76))
    main = smooth((30, 10, 0), (76, 10, 0), (92, 34), (78, 58, 0), (56, 53), (32, 58, 0), (42, 34))
    rear = smooth((5, 22, 0), (24, 20, 0), (32, 34), (25, 47, 0), (5, 45, 0), (12, 34))
    sun = circ(66, 34, 13, RED) + circ(66, 34, 6, GOLD)
    o = path('M53,62 V-2 M15,54 V14', 'none', '#5A2F3A', 6) + path(corners((53, -6), (74, 0), (53, 6), r=1), GOLD)
    o += form(rear, CREAM, 5, 0) + form(main, CREAM, 7, 0, on=sun)
    o += form(hull, '#F0A23C', 7, 3, on=path('M-4,74 H104', 'none', '#5A2F3A', 9))
    sea = smooth((5, 90, 0), (16, 84), (28, 90), (40, 84), (52, 90), (64, 84), (76, 90), (95, 85, 0), (88, 101),
                 (12, 101))
    return o + form(sea, '#7FD4EE', 4, 0)


def flying_saucer():
    beam = poly([(34, 62), (66, 62), (86, 100), (14, 100)], '#FFF0A8', op=.75)
    dome = 'M28,40 C28,8 72,8 72,40 Z '
    pilot = form(smooth((50, 18), (60, 25), (58, 42), (42, 42),
                        (40, 25)), '#A8E060', 3) + both(ell(55, 28, 2.6, 3.6, INK))
    o = beam + form(dome, '#BFEAF8', 5, 0, on=pilot) + form(disc(50, 50, 48, 17), '#9A8CD0', 7)
    o += ell(50, 43, 26, 7, '#6A55A8')
    return o + ''.join(
        circ(x, y, 4, c) for x, y, c in ((18, 52, GOLD), (38, 59, BERRY), (62, 59, GOLD), (82, 52, BERRY)))


def satellite():
    panel = slab(68, 36, 34, 28, 3)
    cells = path('M79,32 V70 M90,32 V70 M60,50 H110', 'none', '#9CC8F0', 2.4)
    o = path('M30,50 H70', 'none', STEEL, 6) + form(panel, '#3A55B8', 4, 2, -35, on=cells)
    o += g(None, form(panel, '#3A55B8', 4, 2, -35, on=cells), t='translate(-70,0)')
    o += form(slab(34, 28, 32, 44, 6), '#F0B44A', 6, 3, -35) + path('M34,42 H66 M34,56 H66', 'none', '#C9832B', 2.6)
    o += path('M50,72 V82', 'none', STEEL, 5) + form('M34,96 C34,76 66,76 66,96 Z ', PAPER, 5, 0, -35)
    return turned(-35, o) + path('M88,72 A14,14 0 0 1 76,86 M98,76 A26,26 0 0 1 80,96', 'none', '#FFE08A', 4)


def skateboard():
    deck = slab(33, -4, 34, 108, 17)
    flames = path(
        'M20,110 V52 C30,66 34,62 36,46 C42,56 44,50 50,34 C56,50 58,56 64,46 C66,62 70,66 80,52 V110 Z',
        GOLD) + path('M20,112 V74 C32,84 36,80 40,68 C46,76 48,70 50,58 C52,70 54,76 60,68 C64,80 68,84 80,74 V112 Z',
                     '#FFF0B8')
    trucks = ''.join(
        rect(24, y - 3, 52, 6, 3, STEEL) + form(slab(17, y - 8, 13, 16, 5), CREAM, 3, 0, 45) +
        form(slab(70, y - 8, 13, 16, 5), CREAM, 3, 0, 45) + rect(41, y - 8, 18, 16, 4, '#8F86B0') +
        circ(50, y, 3, INK) for y in (17, 83))
    return turned(45, form(deck, BERRY, 5, 3, 45, on=flames) + trucks)


def mine_cart():
    """Keep your arms inside, they said."""
    arms = path('M36,58 L15,24 M64,58 L85,24', 'none', '#3E7FD0', 13) + circ(14, 20, 8.5, SKIN) + circ(
        86, 20, 8.5, SKIN)
    face = form(disc(50, 36, 19, 20), SKIN, 5) + eyes(50, 34, 8, 3.8) + path('M40,42 H60 C60,55 40,55 40,42 Z',
                                                                             '#6E2440')
    hat = form('M30,27 C30,2 70,2 70,27 Z ', PAPER, 4) + form(slab(25, 23, 50, 8, 4), PAPER, 3) + path(
        'M50,8 V21', 'none', '#C9BEDD', 6)
    stripes = ''.join(path(f'M{x},50 h13 l-17,40 h-13 Z', INK) for x in range(12, 130, 26))
    cart = corners((6, 56), (94, 56), (84, 86), (16, 86), r=5)
    o = path('M0,96 H100', 'none', '#6A4A5A', 6) + arms + form(slab(32, 50, 36, 16, 6), '#3E7FD0', 3) + face + hat
    o += form(cart, GOLD, 6, on=stripes) + ''.join(circ(x, 88, 9, INK) + circ(x, 88, 4, CREAM) for x in (29, 71))
    return o + form(slab(2, 53, 96, 9, 4), '#E2504A', 3)


def big_wheel():
    """A big wheel with a cabin for everyone."""
    hub = 50, 43
    spots = [(hub[0] + 35 * math.cos(t), hub[1] + 35 * math.sin(t))
             for t in (math.radians(a) for a in range(-90, 270, 60))]
    legs = path('M50,43 L32,86 M50,43 L68,86', 'none', '#5B3F96', 8) + path('M50,43 L32,86', 'none', VIOLET, 8)
    spokes = ''.join(path(f'M50,43 L{x:.1f},{y:.1f}', 'none', CREAM, 3.5) for x, y in spots)
    cabins = ''.join(
        form(slab(x - 9, y - 3, 18, 14, 5), colour, 4, 2) +
        path(f'M{x - 9:.1f},{y + 1:.1f} a9,8 0 0 1 18,0 Z', lite(colour, .55))
        for (x, y), colour in zip(spots, (RED, GOLD, '#2FA56B', BERRY, '#5B4ACB', '#F0803C')))
    o = rest(32) + path(disc(50, 43, 35), 'none', CREAM, 5.5) + spokes + legs
    return o + form(disc(50, 43, 8), GOLD, 3) + form(slab(20, 86, 60, 7, 3), '#5B3F96', 3) + cabins
