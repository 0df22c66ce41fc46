"""Signs and symbols."""
from forms import *


def bubble(colour=PAPER, on=''):
    """Something is said."""
    outline = 'M20,8 H80 Q98,8 98,26 V58 Q98,76 80,76 H50 L22,97 L26,76 H20 Q2,76 2,58 V26 Q2,8 20,8 Z '
    return form(outline, colour, 6, 0, on=on)


def question():
    mark = path('M36,33 C36,14 64,14 64,32 C64,43 50,42 50,52', 'none', '#7B4FC0', 11)
    return bubble(PAPER, mark + circ(50, 66, 6, '#7B4FC0'))


def joking_bubble():
    face = ell(34, 34, 6, 8, INK) + path('M57,36 Q66,26 75,36', 'none', INK, 6)
    mouth = path('M26,49 Q50,56 74,49 C70,70 30,70 26,49 Z', INK)
    return bubble('#FFD25E', face + mouth + path(smooth((44, 56), (60, 56), (61, 68), (52, 74), (44, 67)), '#F0557A'))


def bubble_tree():
    lines = path('M50,40 V54 M22,66 V54 H78 V66', 'none', '#6B3A5A', 5.5)
    dots = ''.join(circ(x, 41, 6.5, '#8A5236') for x in (28, 50, 72))
    small = bubble(GOLD, path('M28,43 L44,57 L74,28', 'none', WHITE, 13))
    other = bubble('#6FD0C0', path('M34,27 L66,57 M66,27 L34,57', 'none', WHITE, 13))
    return lines + sized(bubble(on=dots), 50, 25, 62) + sized(small, 22, 79, 46) + sized(other, 78, 79, 46)


def done():
    return rest(30, 96) + form(disc(50, 48, 43), '#3CB96F', 8, 3) + path('M28,49 L44,66 L73,32', 'none', WHITE, 12)


def sparkles():
    return ''.join(
        form(corners(*star(x, y, r, r * .36, 4), r=r * .12), c, r * .13, r * .06)
        for x, y, r, c in ((42, 56, 42, '#FFD84A'), (80, 22, 20, '#FFF0B8'), (82, 82, 14, '#FFB3CF')))


def heart():
    tip = corners((112, 62), (88, 47), (93, 62), (88, 77), r=2)
    feathers = corners((-12, 49), (4, 49), (13, 62), (4, 75), (-12, 75), (-2, 62), r=2)
    arrow = rect(0, 58.5, 100, 7, 3, '#FFE9BC') + form(tip, GOLD, 4, 2, -22) + form(feathers, GOLD, 4, 2, -22)
    shape = smooth(*mirrored((50, 27, 0), (61, 13), (79, 14), (87, 33), (75, 60), (50, 86, 0)))
    o = turned(-22, arrow, y=62) + form(shape, BERRY, 8, 3) + shine('M23,37 C21,28 25,23 32,22', 5.5)
    return g(None, o, t='translate(5,5) scale(.9)')


def shield():
    half = smooth(*mirrored((50, 4, 0), (70, 13), (90, 15, 0), (88, 50), (72, 78), (50, 97, 0)))
    o = form(half, '#E6E0F4', 6, 3)
    inner = smooth(*mirrored((50, 16, 0), (66, 23), (79, 25, 0), (77, 50), (65, 71), (50, 84, 0)))
    o += form(inner, '#5B4ACB', 5, 0, on=path('M50,0 H100 V100 H50 Z', '#4A3AA8'))
    return o + path('M36,49 L47,60 L65,37', 'none', WHITE, 8.5)


BOLT = (42, -2), (18, 54), (43, 54), (30, 103), (86, 36), (59, 36), (78, -2)


def bolt():
    return form(corners(*BOLT, r=3), GOLD, 6, 3)


def two_bolts():
    """Twice the power, and the second has a temper."""
    return sized(turned(6, form(corners(*BOLT, r=3), '#FF7F3F', 6, 3, 6)), 69, 50, 98) + sized(
        turned(-4, bolt()), 32, 50, 98)


def brain():
    lobe = smooth((50, 12), (60, 5), (74, 9), (81, 20), (93, 30), (92, 46), (96, 60), (86, 76), (72, 80), (62, 92),
                  (50, 88))
    folds = path(
        'M62,18 C72,20 70,30 62,32 M78,30 C72,38 80,44 86,42 M60,48 C70,44 74,54 68,60 M84,58 C78,66 70,66 66,74',
        'none', '#C75A86', 4.4)
    return rest(28, 97) + both(form(lobe, ROSE, 6, 0) + folds) + path('M50,14 V86', 'none', '#C75A86', 4.4)


def bubbles():
    """Design and technology, fresh from the head."""
    return ''.join(
        form(disc(x, y, r), c, r * .18, 0) + circ(x - r * .35, y - r * .38, r * .2, WHITE)
        for x, y, r, c in ((34, 62, 29, '#FFA92E'), (74, 38, 21, '#2FC0F2'), (38, 16, 12, '#2FC0F2'), (76, 80, 13,
                                                                                                       '#FFA92E')))


def finish_flag():
    cloth = smooth((22, 12, 0), (44, 6), (66, 16), (94, 9, 0), (92, 58, 0), (66, 64), (44, 55), (22, 60, 0))
    squares = ''.join(
        rect(22 + 14.4 * x, 0 + 13 * y, 14.4, 13, 0, INK) for x in range(5) for y in range(6) if (x + y) % 2)
    return rest(18, 96, 20) + form(cloth, PAPER, 5, 0, on=squares) + form(slab(15, 2, 8, 92, 4), WOOD, 3) + circ(
        19, 4, 6, GOLD)


def popper():
    cone = corners((26, 36), (64, 74), (8, 94), r=4)
    stripes = path('M10,50 L50,92 M22,30 L70,80', 'none', GOLD, 7)
    ribbons = path('M52,44 C50,30 64,32 60,18 M64,54 C76,48 76,62 92,56', 'none', '#5AD0E8', 5) + path(
        'M58,48 C68,38 76,40 80,26', 'none', CREAM, 5)
    bits = ''.join(
        turned(a, rect(x - 4, y - 3, 8, 6, 1.5, c), x=x, y=y)
        for a, x, y, c in ((20, 38, 16, GOLD), (50, 70, 10, BERRY), (10, 92, 20, GREEN), (70, 90, 40, GOLD),
                           (30, 84, 72, BERRY), (60, 48, 6, '#C9A8F0')))
    return ribbons + bits + form(cone, BERRY, 7, on=stripes) + turned(
        45, form(disc(45, 55, 28, 8), '#9E2058', 0, 0), x=45, y=55)


def warning_sign():
    """The flowers came back first."""
    third = f'stroke="{INK}" stroke-width="20" stroke-dasharray="20.94" transform="rotate(60 50 39)"'
    sign = form(disc(50, 39, 39), GOLD, 7, 3, -8) + circ(50, 39, 20, 'none', extra=third)
    leaves = path('M50,94 C40,94 30,90 27,79 C38,79 47,84 50,94 C53,82 62,76 74,76 C72,88 62,94 50,94 Z', '#6FCF6A')
    petals = ''.join(turned(a, circ(83, 70, 4.6, '#FFD3E4'), x=83, y=77) for a in range(0, 360, 72))
    flower = path('M76,93 C77,86 79,82 82,79', 'none', '#4FA866', 3.5) + petals + circ(83, 77, 3.6, BERRY)
    o = rest(30, 95) + form(slab(45.5, 70, 9, 25, 2), '#B9AED0', 4)
    return o + turned(-8, sign + circ(50, 39, 6, INK), y=39) + leaves + flower


def trident():
    """Rising from the waves."""
    fork = thick('M18,26 C16,66 84,66 82,26', GOLD, 12, .3)
    tips = both(form(corners((82, 0), (96, 31), (82, 26), (68, 31), r=2), GOLD, 5))
    foam = smooth((14, 90), (24, 81), (36, 88), (50, 80), (64, 88), (76, 81), (86, 90), (78, 99), (50, 101), (22, 99))
    o = fork + form(slab(44.5, 20, 11, 78, 3), GOLD, 5) + tips
    o += form(corners((50, -6), (65, 30), (50, 24), (35, 30), r=2), GOLD, 5) + form(slab(39, 58, 22, 9, 4), BERRY, 4)
    return o + form(foam, '#BFEAF5', 4)


def crystal_ball():
    ball = disc(50, 41, 37)
    mist = path('M5,40 C24,8 50,34 40,46 C30,58 52,70 72,54 C88,40 84,20 96,20 V90 H5 Z', '#C46BDB') + path(
        'M5,66 C24,46 34,72 56,68 C74,64 80,46 94,46 V90 H5 Z', '#5F8DF0')
    stars = ''.join(twinkle(x, y, r, '#FFF6C8') for x, y, r in ((60, 33, 15), (37, 52, 8), (69, 56, 7)))
    o = rest(32) + form(corners((28, 74), (72, 74), (82, 94), (18, 94), r=4), GOLD, 5)
    o += form(ball, '#8E6FE0', 8, 0, on=mist) + stars + shine('M21,37 C22,27 28,18 38,14', 5.5)
    return o + form(slab(26, 71, 48, 8, 4), GOLD, 3)


def impossible_triangle():
    """Each corner of it is plain."""
    normals = [(math.cos(math.radians(a)), math.sin(math.radians(a))) for a in (90, 330, 210)]
    hole, width = 3, 10.2

    def corner(first, *offsets):
        """A point by how far it lies outside each side of the hole, in widths of a face."""
        return [
            middle + 2 / 3 * width * sum(o * normals[(first + i) % 3][axis] for i, o in enumerate(offsets))
            for axis, middle in enumerate((50, 56))
        ]

    face = ((0, -hole, 0), (0, 1, -hole - 1), (-hole - 3, 1, 2), (-hole - 3, 2, 1), (1, 2, -hole - 3), (1, -hole - 1,
                                                                                                        0))
    return ''.join(
        poly([corner(first, *p) for p in face], colour, .3)
        for first, colour in enumerate(('#8A6BE0', '#4C3A9A', '#FFF0D0')))
