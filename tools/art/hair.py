"""Hair and hats, around the middle of a head that looks to the lower right, or away to the upper left."""
from kit import *

FULL = (
    'M17.6,-9 C13,-10 9,-12 6,-14 C3,-10 -2,-8 -5,-8 C-5,-4 -5.5,-1 -6.5,1 L-12,3 C-12,7 -11,10 -9.5,12 C-16,9 -20,0 -19.5,-7 C-19,-18 -10,-24.5 1,-24.5 '
    'C12,-24.5 19.5,-18 17.6,-9 Z')
FULL_BACK = (
    'M-17,-8 C-13,-8 -11,-4 -11.5,0 L-8,1 C-6,5 -6,9 -8,12 C-4,16 6,17 11,12 C17,7 20,0 19.5,-7 C19,-18 11,-24.5 0,-24.5 '
    'C-11,-24.5 -19,-18 -19.5,-9 Z')


class Hair:
    """What every cut needs. A cut gives what hangs behind the skull and what lies over it."""

    def __init__(self, colour, front, skin, hat):
        self.c, self.front, self.skin, self.hat = colour, front, skin, hat
        self.dark, self.light = shade(colour, .25), lite(colour, .22)
        self.full = path(FULL if front else FULL_BACK, colour)
        self.gloss = path('M-10,-17 C-5,-21 2,-22 7,-20' if front else 'M-11,-16 C-7,-20 -1,-21.5 4,-20.5', 'none',
                          self.light, 2.6, .8)
        self.nape = '' if front else path(
            'M10,12 C16,7 19,0 19,-8 C15,2 9,8 -1,14 C4,15.5 7,14 10,12 Z', self.dark, op=.6)


def quiff(h):
    if not h.front:
        return '', h.full + path('M-16,-16 C-18,-27 -4,-31 5,-24 Z', h.c) + h.gloss + h.nape
    o = path('M-4,-18 C2,-30 18,-30 21,-17 C20,-12 16,-10 13,-11 C9,-13 4,-14 -4,-18 Z', h.c)
    return '', h.full + o + h.gloss + path('M3,-20 C8,-25 14,-24 17,-20', 'none', h.light, 2.2, .8)


CURLS = (-15, -10, 6), (-16, -2, 4.6), (-13, -18, 7), (-5, -23, 7.4), (4, -24.4, 7.4), (12, -20.4,
                                                                                        7), (16.4, -13,
                                                                                             5.2), (7, -15.6,
                                                                                                    5.2), (-2, -14, 6)
CURLS_BACK = ((-14, -15, 6.6), (-8, -22, 7), (1, -24.4, 7.2), (10, -21, 7), (15.6, -14, 6.6), (17, -5, 5.8),
              (14.6, 4, 5.8), (8.6, 11, 5.6), (0, 13, 5.4), (-5, 8, 4.4), (4, -8, 13), (0, -14, 9))


def curls(h):
    spots = CURLS if h.front else CURLS_BACK
    shine = spots[2:6] + (() if h.front else ((3, -7, 0), (9, 0, 0), (-2, -12, 0)))
    o = h.full + ''.join(circ(x + .6, y + .9, r, h.dark) + circ(x, y, r - .5, h.c) for x, y, r in spots)
    return '', o + ''.join(path(f'M{x-2.6},{y-.6} q1.2,-2.9 4,-2.6', 'none', h.light, 1.8, .75) for x, y, _ in shine)


def flat(h):
    o = h.full + path('M-18,-12 C-18,-27 -8,-30 2,-30 C13,-30 20.5,-25 18.6,-9.2 Q2,-19 -18,-12 Z', h.c)
    return '', o + path('M-11,-24 C-5,-27 4,-27 10,-25', 'none', lite(h.c, .18), 2.4, .9) + h.nape


def bald(h):
    shine = path('M-8,-15 C-4,-18.5 2,-19 6,-18', 'none', lite(h.skin, .5), 2.6, .8)
    if h.front:
        return '', path('M-16,-7 C-13,-9 -9,-7 -6,-3 L-7,1 L-12,3 C-12,7 -11,10 -9.5,12 C-17,9 -20,0 -16,-7 Z',
                        h.c) + shine
    o = path('M-13,-5 C-9,1 0,6 7,5 C13,4 17,-1 19,-8 C20,3 16,9 11,12.5 C6,16.5 -4,16 -8,12 C-6,9 -6,5 -8,1 Z', h.c)
    return '', o + path('M10,12 C16,7 19,0 19,-5 C15,3 9,8 -1,14 Z', h.dark, op=.35) + shine


def beanie(h):
    o = path('M-20,-8 C-21,-24 -10,-30 1,-30 C13,-30 21,-23 19.5,-9 Q0,-15 -20,-8 Z', h.hat)
    o += path('M6,-29.5 C14,-28 20.5,-22 19.5,-9 L13,-11 C14,-19 12,-25 6,-29.5 Z', shade(h.hat, .2), op=.7)
    o += path('M-9,-28 C-13,-23 -14,-18 -14,-13 M0,-29.6 C-1,-24 -1,-18 -1,-14', 'none', shade(h.hat, .12), 1.4)
    if h.front:
        return '', h.full + o + path('M-19.5,-9 Q0,-16.5 19,-10', 'none', lite(h.hat, .3), 6.5)
    # It reaches down to the ears: a large patch of dark hair in a rim of skin would look like a face without features.
    low = path('M-19.6,-9 Q-20,-2 -18.4,0 Q0,9 18.6,1 Q20,-4 19.5,-10 Q0,-15 -19.6,-9 Z', h.hat)
    return '', h.full + h.nape + o + low + path('M-18.4,-1 Q0,8 18.6,0', 'none', lite(h.hat, .3), 6.5)


def cap(h):
    edge, light = shade(h.hat, .12), lite(h.hat, .3)
    o = h.full + path('M-20,-8 C-20.5,-22 -11,-28 1,-28 C13,-28 20.5,-21 19.5,-9 Q2,-15.4 -20,-8 Z', h.hat)
    o += path('M6,-27.5 C14,-26 20.5,-20 19.5,-9 L13,-11 C14,-18 12,-24 6,-27.5 Z', shade(h.hat, .2), op=.7) + circ(
        0, -28, 2, light)
    if not h.front:
        return '', o + path('M-4,-11 C0,-15.4 8,-15.4 12,-11 Z', h.c, h.hat, 2.4) + h.nape
    o += path('M-3,-13 C6,-17 18,-15 28,-6.4 C29,-4.6 27,-4 25,-4.6 C16,-9.4 6,-10.4 -3,-9.6 Z', edge, edge, 1.5)
    o += path('M-2,-12.8 C7,-16 18,-13.6 26,-7', 'none', light, 1.6, .8)
    return '', o + ell(8.4, -20, 3.9, 3.5, '#FFF1DC') + path('M6.8,-20 l1.4,1.5 l2.4,-3', 'none', BERRY, 1.4)


def knot(h):
    if h.front:
        return circ(-9, -23.5, 7.4, h.dark) + circ(-9.6, -24.3, 6, h.c), h.full + h.gloss
    o = h.full + h.gloss + h.nape + circ(4, -23, 7.6, h.dark) + circ(3.2, -24, 6.2, h.c)
    return '', o + path('M-1,-18.6 Q4,-16.4 9,-18.8', 'none', '#3FA58F', 2.6)


LOCKS = (-15, -9, -20, 5), (-12, -13, -17.4, 11), (-16, -14, -21,
                                                   -2), (9, -21, 19.4, -10), (3, -22, 13, -11.4), (-3, -21, 5,
                                                                                                   -12), (-9, -19, -4,
                                                                                                          -9.4)
LOCKS_BACK = (-12, -12, -15.4, -2), (-8, -12, -7, 9), (-3, -12, -2, 15), (3, -12, 4, 17), (9, -12, 11,
                                                                                           15), (14, -12, 17,
                                                                                                 10), (16, -15, 20, 3)


def locks(h):
    o = h.full + path('M-17,-10 C-19,-24 -8,-28 1,-28 C12,-28 20,-22 18,-10 Q2,-19 -17,-10 Z', h.c)
    for i, (a, b, c, d) in enumerate(LOCKS if h.front else LOCKS_BACK):
        o += path(f'M{a},{b} Q{n((a+c)/2+1.5)},{n((b+d)/2-3.)} {c},{d}', 'none', (h.dark, h.c)[i % 2], 5.2)
    return '', o + path('M-10,-22 C-5,-25.6 4,-26 9,-23', 'none', h.light, 2.2, .7) + headphones(h.front)


def headphones(front, c='#2FB5A0'):
    band = 'M-12,0 C-15,-20 -8,-31 2,-31 C8,-31 11,-29 13,-26' if front else 'M-11,0 C-15,-20 -9,-31 1,-31 C9,-31 14,-27 16,-20'
    o = path(band, 'none', shade(c, .1), 3.6) + path(band, 'none', lite(c, .3), 1.3, .8,
                                                     'transform="translate(-.6,-.6)"')
    return o + ell(-11, 3.5, 5.4, 7.4, shade(c, .25)) + ell(-12, 3.2, 4.3, 6.4, c)


def bob(h):
    behind = path('M-19,-6 C-22,10 -18,20 -12,21 L14,20 C20,16 20,0 18,-6 Z', h.dark)
    if h.front:
        return behind, path(
            'M18.5,-6 C12,-7 7,-7 3,-7.5 C-1,-7 -4,-7.5 -6,-7 C-7,2 -7,10 -6,19 C-12,21 -19,19 -20,12 C-21.5,4 -21,-4 -19.5,-9 C-18,-20 -9,-25 1,-25 '
            'C13,-25 20,-17 18.5,-6', h.c) + h.gloss
    o = path(
        'M-18,-8 C-14,-5 -13,4 -14,14 C-12,22 12,23 18,16 C21,8 20.5,-2 19.5,-8 C18,-19 11,-25 0,-25 C-11,-25 -18,-19 -18,-8 Z',
        h.c) + h.gloss
    return behind, o + path('M18,16 C21,8 20.5,-2 19.5,-8 C18,2 15,12 2,19.6 C9,20.6 15,19.6 18,16 Z', h.dark, op=.6)


def puff(h):
    band = h.hat or '#F0B429'
    if h.front:
        behind = circ(-12, -19, 13.4, h.dark) + circ(-13, -20, 11.6, h.c) + path('M-20,-25 C-18,-29 -13,-30 -10,-29',
                                                                                 'none', lite(h.c, .2), 2.4, .8)
        return behind, h.full + path('M-15,-17 C-8,-10 8,-13 17,-12', 'none', band, 4.5) + circ(-9, 9.5, 2.2, band)
    o = h.full + circ(6, -18, 13.5, h.dark) + circ(5, -19, 12, h.c) + path(
        'M-16,-13 C-10,-8 0,-6 6,-6 C12,-6 17,-9 19,-12', 'none', band, 4.5)
    return '', o + path('M-2,-25 C2,-29 8,-29 11,-27', 'none', lite(h.c, .2), 2.6) + circ(-9, 9.8, 2.2, band)


def tail(h):
    if h.front:
        behind = path('M-14,-10 C-30,-8 -30,10 -22,20 C-20,10 -18,4 -12,0 Z', h.dark, h.dark, 3) + path(
            'M-15,-9 C-27,-6 -27,8 -22,16', 'none', h.c, 3.4)
        return behind, h.full + h.gloss
    o = h.full + h.gloss + path('M4,-12 C16,-14 18,6 9,22 C4,26 0,18 2,8 C3,0 2,-6 4,-12 Z', h.dark)
    return '', o + path('M4,-12 C13,-13 14,6 7,19 C3,18 1,12 2,6 Z', h.c) + path(
        'M7,-6 C10,0 9,9 6,14', 'none', h.light, 1.8, .7) + circ(5, -11, 4.2, BERRY)


def bun(h):
    if h.front:
        return circ(-9, -24, 8.8, h.dark) + circ(-10, -25, 7.3, h.c) + path('M-14,-27 q2,-3 5,-3', 'none',
                                                                            lite(h.c, .4), 2, .8), h.full + h.gloss
    o = h.full + h.gloss + h.nape + circ(5, -23, 8.8, h.dark) + circ(4, -24, 7.4, h.c)
    return '', o + path('M0,-27 q2,-3 5,-3', 'none', lite(h.c, .4), 2, .8)
