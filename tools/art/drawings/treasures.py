"""Money, prizes and what keeps them safe."""
from forms import *


def banknotes():
    green = '#37A06A'

    def note(x, y):
        return form(slab(x, y, 86, 52, 6), green, 5)

    o = rest(44, 95) + note(13, 38) + note(8, 29) + note(3, 20)
    o += path(slab(9, 26, 74, 40, 4), 'none', '#B4EBBE', 3) + form(disc(46, 46, 15), '#B4EBBE', 3, 0)
    o += pointed(46, 46, 11, '#1F7A4C') + circ(19, 46, 4.4, '#B4EBBE') + circ(73, 46, 4.4, '#B4EBBE')
    return o + form(disc(80, 79, 18), '#FFB52E', 5) + circ(80, 79, 11, '#D98A2A') + pointed(80, 79, 9, CREAM)


def flying_money():
    """The last of it."""
    green = '#4CB87A'
    wing = smooth((70, 48, 0), (76, 22), (92, 4), (105, 2, 0), (101, 16), (108, 20, 0), (100, 31), (104, 38, 0),
                  (93, 47), (84, 60), (70, 66, 0))
    feathers = path('M78,40 Q89,34 99,18 M79,52 Q90,46 99,35', 'none', '#C9BCE0', 2.8)
    o = both(form(wing, '#FFFDF6', 5, 0, on=feathers)) + form(slab(10, 38, 80, 48, 7), green, 6, 3)
    o += path(slab(16, 44, 68, 36, 4), 'none', '#BDEBC4', 2.8) + circ(25, 62, 3.6, '#BDEBC4')
    return o + circ(75, 62, 3.6, '#BDEBC4') + form(disc(50, 62, 13), '#BDEBC4', 3, 0) + pointed(50, 62, 9, '#2C8A56')


def money_bag():
    sack = smooth((40, 30, 0), (60, 30, 0), (82, 54), (88, 82), (72, 94), (28, 94), (12, 82), (18, 54))
    neck = smooth((38, 28, 0), (28, 10, 0), (40, 14), (50, 8), (60, 14), (72, 10, 0), (62, 28, 0))
    o = rest(38, 95) + form(neck, '#C98A4E', 4) + form(sack, '#D99A5B', 8) + form(slab(35, 25, 30, 8, 4), BERRY, 3)
    return o + form(disc(50, 63, 17), GOLD, 4) + pointed(50, 63, 11, CREAM)


def coin(x, y, r=11):
    return form(disc(x, y, r), GOLD, r * .3, 0) + path(disc(x, y, r * .62), 'none', '#C9822B', r * .17)


def purse():
    leather = '#A5603A'
    bag = smooth((38, 32, 0), (62, 32, 0), (84, 54), (88, 80), (70, 94), (30, 94), (12, 80), (16, 54))
    frill = smooth((34, 30, 0), (24, 12), (36, 14), (44, 6), (54, 13), (66, 6), (76, 14), (66, 30, 0))
    gem = form(corners((50, 48), (66, 62), (50, 84),
                       (34, 62), r=2), '#5AE0D0', 5) + path('M36,62 H64', 'none', '#D8FFF8', 3)
    return rest(42, 95) + form(frill, leather, 5) + form(bag, leather, 9, 3) + form(slab(
        31, 27, 38, 9, 4), GOLD, 3) + gem + coin(88, 84, 12) + coin(12, 86, 10)


def treasure_chest():
    """Somebody has been looking for that bat since spring."""
    wood = '#B0653C'
    bat = turned(28,
                 form(slab(54, 28, 12, 32, 3), '#E0A060', 3) + form(disc(60, 14, 19, 20), '#E8403F', 5) +
                 path('M46,30 H74', 'none', '#E0A060', 5),
                 x=60,
                 y=44)
    coins = ''.join(form(disc(x, y, 10, 8), GOLD, 3) for x, y in ((20, 58), (36, 54), (82, 58), (68, 57), (50, 58)))
    o = rest(44, 95) + form('M6,58 C2,16 98,16 94,58 Z ', wood, 0, 3) + path('M15,58 C12,26 88,26 85,58 Z', '#4A2540')
    o += bat + form(disc(32, 40, 11), PAPER, 4) + coins + form(slab(4, 60, 92, 34, 5), wood, 7)
    o += ''.join(form(slab(x, 59, 11, 35, 2), GOLD, 3) for x in (14, 75)) + form(slab(39, 55, 22, 23, 4), GOLD, 4)
    return o + circ(50, 64, 4, INK) + path('M50,64 V71', 'none', INK, 3.6)


def diamond():
    cut = [(22, 14), (78, 14), (98, 40), (50, 94), (2, 40)]
    facets = ((((22, 14), (36, 40), (2, 40)), '#D6F3FF'), (((22, 14), (50, 14), (36, 40)), '#FFFFFF'),
              (((50, 14), (64, 40), (36, 40)), '#C4ECFC'), (((50, 14), (78, 14), (64, 40)), '#E4F8FF'),
              (((78, 14), (98, 40), (64, 40)), '#6FBCE8'), (((2, 40), (36, 40), (50, 94)), '#86CFF2'),
              (((36, 40), (64, 40), (50, 94)), '#D9F5FF'), (((64, 40), (98, 40), (50, 94)), '#3F8FD0'))
    o = poly(cut, '#9BDCF7', 4) + ''.join(poly(points, colour, .6) for points, colour in facets)
    return o + twinkle(84, 14, 15) + twinkle(14, 66, 9)


def crown():
    gold = corners((6, 28), (29, 52), (50, 12), (71, 52), (94, 28), (85, 82), (15, 82), r=3)
    cap = smooth((20, 78), (20, 46), (34, 28), (50, 24), (66, 28), (80, 46), (80, 78))
    balls = ''.join(form(disc(x, y, 7.5), '#FFE08A', 3) for x, y in ((7, 24), (50, 9), (93, 24)))
    o = rest(36, 95) + form(cap, BERRY, 6) + form(gold, GOLD, 7, 3) + balls + form(
        slab(11, 72, 78, 19, 6), '#FFD884', 5)
    gems = ((28, '#2FA5E0', 5), (50, BERRY, 7), (72, '#2FA5E0', 5))
    return o + ''.join(form(disc(x, 81.5, r), c, 2.5, 0) + circ(x - r * .3, 80, r * .28, WHITE) for x, c, r in gems)


def amphora():
    clay, ink = '#E8784A', '#4A2438'
    body = smooth((40, 26, 0), (60, 26, 0), (78, 38), (76, 58), (62, 84, 0), (38, 84, 0), (24, 58), (22, 38))
    meander = path('M10,52 H22 V42 H32 V48 H27 M34,52 H46 V42 H56 V48 H51 M58,52 H70 V42 H80 V48 H75', 'none', ink,
                   3.4)
    bands = rect(0, 33, 100, 4, 0, ink) + rect(0, 57, 100, 4, 0, ink) + path(
        'M34,90 L40,66 L46,90 M50,90 L50,66 M54,90 L60,66 L66,90', 'none', ink, 3.4)
    ears = both(path('M58,14 C82,8 88,30 74,40', 'none', shade(clay, .25), 7))
    o = rest(24, 96) + ears + form(slab(40, 8, 20, 24, 2), clay, 4) + form(body, clay, 8, 3, on=meander + bands)
    return o + form(slab(33, 3, 34, 9, 4), clay, 3) + form(corners((38, 82), (62, 82), (68, 95),
                                                                   (32, 95), r=3), ink, 3)


def trophy():
    cup = smooth((21, 10, 0), (79, 10, 0), (76, 36), (62, 57), (50, 61), (38, 57), (24, 36))
    ears = both(
        path('M76,18 H93 C95,36 84,46 68,48', 'none', '#D9822A', 8.5) +
        path('M76,17 H92 C94,35 83,45 67,47', 'none', '#FFB347', 4.5))
    o = rest(28, 95) + ears + form(slab(45, 54, 10, 24, 2), '#E8952F', 3) + form(cup, GOLD, 9, 0) + pointed(
        52, 34, 14, '#FFF6D8')
    o += form(slab(17, 4, 66, 10, 5), '#FFD98A', 4) + shine('M29,22 C29,32 32,40 36,46', 5) + form(
        corners((34, 73), (66, 73), (70, 82), (30, 82), r=3), GOLD, 3)
    return o + form(slab(24, 80, 52, 14, 4), '#5B3F96', 4) + rect(40, 84, 20, 5, 2, GOLD)


def pirates_cup():
    """The pirate's share."""
    hat = smooth((2, 36, 0), (12, 20), (30, 16), (50, -2), (70, 16), (88, 20), (98, 36, 0), (74, 34), (50, 38),
                 (26, 34))
    skull = circ(50, 17, 8.5, CREAM) + rect(45, 22, 10, 8, 2, CREAM) + circ(46.5, 18, 2.4, INK) + circ(
        53.5, 18, 2.4, INK)
    return sized(trophy(), 50, 61, 74) + form(hat, '#33245A', 5, 2.5) + skull


def medal():
    ribbon = form(corners((20, -4), (42, -4), (58, 42),
                          (40, 46), r=1), '#3E6FD0', 4) + form(corners((80, -4), (58, -4), (42, 42),
                                                                       (60, 46), r=1), BERRY, 4)
    signs = path('M40,54 L29,66 L40,78 M60,54 L71,66 L60,78 M54,52 L46,80', 'none', '#8A4A1E', 6)
    return ribbon + form(disc(50, 66, 33), GOLD, 7, 3) + circ(50, 66, 25, '#FFDB85') + signs


def laurels():
    """For the walls of those who come later."""
    leaf = smooth((0, 0, 0), (8, -10), (0, -25, 0), (-8, -10))
    spots = ((62, 92, 62), (78, 84, 40), (88, 69, 16), (91, 51, -6), (87, 33, -28), (76, 18, -52))
    branch = path('M56,95 C84,92 96,62 84,26', 'none', '#2F8F5E', 4.5) + ''.join(
        g(None, path(leaf, colour), t=f'translate({x},{y}) rotate({turn + side * 34}) scale(1.05)')
        for x, y, turn in spots for side, colour in ((-1, '#5CCB7E'), (1, '#A6E88A')))
    return both(branch) + sized(form(STAR, '#FFC838', 8, 3.5), 50, 44, 66)


STAR = corners(*star(50, 53, 52, 28.5, 5), r=9)


def gold_star():
    return rest(26, 95) + form(STAR, '#FFC838', 8, 3.5) + shine('M41,36 L45,25', 5.5)


def celebrity():
    """No photographs, please."""
    glasses = both(path(corners((52, 39), (78, 37), (74, 55),
                                (57, 55), r=6), INK)) + path('M44,43 H56', 'none', INK, 6)
    o = form(STAR, '#FFC838', 8, 3.5) + glasses + path('M30,43 L36,43 M60,43 L66,43', 'none', '#B9A8F0', 4)
    return o + path('M39,65 Q50,75 61,65', 'none', '#8A4A1E', 4.5)


def key():
    bow = disc(50, 22, 28) + hole(50, 20, 11)
    bit = corners((50, 70), (79, 70), (79, 80), (70, 80), (70, 87), (79, 87), (79, 98), (50, 98), r=2.5)
    o = form(bit, GOLD, 5, 2, 40) + form(slab(42, 44, 16, 62, 5), GOLD, 5, 2, 40) + form(bow, GOLD, 6, 3, 40)
    return turned(40, o + form(slab(35, 48, 30, 10, 4), '#FFD884', 3, 2, 40))


def skull_key():
    """What it opens may stay shut."""
    bow = smooth(*mirrored((50, 3), (69, 9), (75, 27), (67, 39), (60, 43, 0), (59, 52), (50, 53)))
    bit = corners((53, 76), (75, 76), (75, 83), (69, 83), (69, 88), (75, 88), (75, 96), (53, 96), r=2)
    o = form(slab(45, 48, 10, 50, 4), GOLD, 4, turn=35) + form(bit, GOLD, 4, turn=35)
    o += form(slab(39, 51, 22, 7, 3), GOLD, 3, turn=35) + form(bow, GOLD, 6, turn=35) + ell(41, 27, 6, 7, '#4A3470')
    o += ell(59, 27, 6, 7, '#4A3470') + path(corners((50, 34), (54, 41), (46, 41), r=1), '#4A3470')
    return turned(35, o)


def padlock(version):
    """The later ones hold chains."""
    links = ''.join(
        path(slab(x, 41, 24, 18, 9), 'none', colour, width) for x in range(-8, 90, 23)
        for colour, width in (('#33245A', 9), (STEEL, 5.5)))
    chains = ''.join(turned(a, links, y=52) for a in (32, -32)[:(version - 1) // 2])
    arch = thick('M28,48 V30 C28,2 72,2 72,30 V48', SHELL, 13, .5)
    keyhole = circ(44, 63, 8, '#8A4E1E') + path('M41,64 h6 l4,17 h-14 Z', '#8A4E1E')
    body = form(slab(11, 44, 78, 52, 11), GOLD, 6) + keyhole
    return rest(36, 96) + arch + chains + body + numeral(84, 84, version, 2)


def cracked_lock():
    """It asked nicely."""
    arch = thick('M30,48 V28 C30,6 66,4 70,24', SHELL, 12, .5)
    screen = rect(25, 54, 50, 30, 6, INK) + path('M33,62 l7,6.5 l-7,6.5', 'none', '#7BF0A0', 4.5) + path(
        'M46,76 H60', 'none', '#7BF0A0', 4.5)
    return rest(34, 95) + arch + form(slab(14, 44, 72, 50, 11), GOLD, 7) + screen
