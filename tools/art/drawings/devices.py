"""Computers, screens and films."""
from drawings.characters import pawn
from drawings.nature import CLOUD
from forms import *


def computer():
    """Yesterday it was still in the carton."""
    o = rest(44, 96) + form(slab(38, 62, 24, 20, 2), '#B9AED0', 5) + form(slab(8, 8, 84, 60, 8), SHELL, 6)
    o += path(slab(15, 15, 70, 44, 4), '#2B4F8F') + path('M22,24 H44 M22,32 H56 M28,40 H48', 'none', '#8FD4F0', 4)
    o += path('M22,49 l5,0', 'none', GOLD, 4) + circ(72, 30, 7, '#FF9F45')
    return o + form(corners((14, 78), (86, 78), (94, 94), (6, 94), r=4), SHELL, 4) + path(
        'M18,83.5 H82 M15,88.5 H85', 'none', '#B9AED0', 2.6, extra='stroke-dasharray="5 4"')


def laptop():
    code = path('M34,34 L24,43 L34,52 M66,34 L76,43 L66,52', 'none', '#FFC14D', 6) + path(
        'M56,30 L45,56', 'none', '#7BF0D0', 6)
    o = rest(48, 88) + form(slab(12, 12, 76, 62, 7), '#D9D0EC', 5) + rect(19, 19, 62, 48, 3, '#2C2258') + code
    return o + form(corners((8, 72), (92, 72), (101, 86),
                            (-1, 86), r=4), '#E9E2F6', 5) + rect(38, 73, 24, 4, 2, '#A99AC8')


def keycap():
    """The first letter of the title, and the last lap."""
    squares = ''.join(
        rect(40 + 10 * i, 10 * k - 2, 10, 10, 0, INK) for i in range(6) for k in range(5) if (i + k) % 2)
    flag = smooth((40, 2, 0), (60, -3), (80, 4), (99, 0, 0), (99, 38, 0), (80, 42), (60, 36), (40, 40, 0))
    o = rest(36, 95, 44) + path('M38,0 V60', 'none', WOOD, 7) + form(flag, PAPER, 5, 0, on=squares)
    return o + form(slab(6, 36, 66, 59, 14), '#A83A3E', 0, 0) + form(slab(6, 34, 66, 52, 14), '#E8573F', 0) + form(
        slab(15, 37, 48, 41, 10), '#F58A68', 0, 2) + path('M31,46 V68 H48', 'none', WHITE, 9)


def web_page():
    o = rest(42, 95) + form(slab(4, 10, 92, 80, 9), PAPER, 6, 0) + within(slab(
        4, 10, 92, 80, 9), rect(0, 0, 100, 28, 0, '#5B4A86')) + ''.join(
            circ(x, 19, 3.6, c) for x, c in ((14, RED), (25, GOLD), (36, GREEN)))
    o += form(slab(13, 36, 38, 30, 3), '#8FD4F0', 0, 0, on=path('M10,70 L26,50 L38,60 L44,54 L60,70 Z', '#2FA56B'))
    o += path('M60,40 H86 M60,50 H86 M60,60 H76', 'none', '#C9BCDA', 4) + form(slab(13, 73, 24, 10, 4), BERRY, 0, 0)
    return o + path(corners((62, 62), (90, 76), (78, 80), (84, 94), (76, 97), (70, 84), (62, 92), r=1), INK, CREAM, 3)


def television():
    """The hero jumps right before the news."""
    wood = '#A5603A'
    glass = smooth((14, 34), (38, 30), (63, 34), (66, 58), (62, 82), (38, 86), (14, 82), (11, 58))
    show = rect(0, 68, 100, 30, 0, '#4FA866') + circ(54, 42, 6, GOLD) + rect(18, 58, 14, 6, 1, WOOD) + rect(
        44, 52, 12, 6, 1, WOOD) + rect(32, 43, 9, 10, 2, BERRY) + circ(36.5, 39, 5, SKIN) + path(
            'M34,53 L31,57 M39,53 L42,57', 'none', INK, 3)
    o = rest(42, 97) + path('M48,24 L26,3 M52,24 L76,5', 'none', IRON, 4) + circ(26, 4, 4, GOLD) + circ(
        76, 5, 4, GOLD)
    o += path('M20,88 L16,96 M80,88 L84,96', 'none', shade(wood, .4), 6) + form(slab(3, 22, 94, 70, 11), wood, 7)
    o += path(glass, shade(wood, .5), shade(wood, .5), 5) + form(glass, '#8FD4F0', 0, 0, on=show) + shine(
        'M19,44 C20,40 22,38 27,37.5', 3.4)
    return o + form(disc(82, 40, 7.5), CREAM, 3) + path('M82,40 V34.5', 'none', INK, 2.4) + form(
        disc(82, 59, 5), CREAM, 2) + path('M76,73 H88 M76,80 H88', 'none', shade(wood, .45), 3)


def split_screen():
    halves = rect(12, 27, 38, 50, 0, '#5BC98A') + pawn(30, 82, 1.25, GOLD) + rect(
        50, 27, 38, 50, 0, '#F58A5A') + pawn(70, 82, 1.25, '#6FE3F0') + rect(47.5, 27, 5, 50, 0, INK)
    o = rest(40, 94) + path('M50,22 L34,3 M50,22 L68,3', 'none', IRON, 4.5) + path(
        'M26,82 L20,93 M74,82 L80,93', 'none', IRON, 7)
    return o + form(slab(3, 18, 94, 68, 12), '#7A4632', 6) + within(slab(12, 27, 76, 50, 7), halves)


def star_screen(x, y, w, h, colour):
    """The same game, wherever it runs."""
    return rect(x, y, w, h, 3, colour) + pointed(x + w / 2, y + h / 2 + h * .04, h * .42, GOLD)


def screen_and_handheld():
    o = rest(44, 94) + form(corners((32, 60), (50, 60), (54, 78), (28, 78), r=2), IRON, 3)
    o += form(slab(20, 74, 42, 8, 4), IRON, 3) + form(slab(2, 8, 78, 58, 7), '#E3DAF0', 5)
    o += star_screen(9, 15, 64, 43, '#2C5FA8')
    o += form(slab(39, 54, 61, 36, 10), BERRY, 5) + star_screen(58, 60, 24, 23, '#2C5FA8')
    return o + path('M50,67.5 V76.5 M45.5,72 H54.5', 'none', WHITE, 4) + circ(91, 67, 3.4, GOLD) + circ(
        89, 77, 3.4, GOLD)


def nested_screens():
    """Somewhere inside, somebody is playing this."""
    o = rest(36, 95)

    def screen(shell, glass):
        return form(slab(34, 80, 32, 14, 3), shade(shell, .2), 3) + form(slab(4, 4, 92, 78, 12), shell, 6) + rect(
            13, 13, 74, 58, 7, glass)

    o += screen(CREAM, '#33245A') + sized(screen('#F58A68', '#FFE9A8'), 50, 43, 56)
    return o + sized(screen('#5B4ACB', '#8FF0C8'), 50, 39, 27)


def gaming_set():
    """Sold together with the biggest game, and nearly as large."""
    o = rest(44, 97) + path('M24,50 V38 C24,-6 76,-6 76,38 V50', 'none', '#33245A', 10) + path(
        'M23,48 V38 C23,-4 74,-4 74.5,38', 'none', '#7B5FC4', 5)
    o += both(form(slab(66, 36, 17, 34, 8), BERRY, 5) + form(slab(60, 40, 9, 26, 4), '#33245A', 0))
    o += path('M24,66 C26,72 36,74 43,72', 'none', '#33245A', 4.4) + circ(46, 71.5, 4.6, GOLD)
    keys = ''.join(
        rect(8 + 8.6 * x + 2 * y, 80 + 6 * y, 6.6, 4.4, 1, (PAPER, PAPER, BERRY, '#3FC0E8')[(x + 2 * y) % 4])
        for x in range(7) for y in range(2))
    return o + form(slab(3, 76, 70, 19, 4), '#5B4A86', 4) + keys + form(
        smooth((78, 95), (77, 82), (87, 76), (97, 82), (96, 95)), SHELL, 4, 0) + path('M87,78 V84', 'none', BERRY, 3)


def floppy():
    o = rest(38, 95) + form(corners((9, 8), (80, 8), (92, 20), (92, 93), (9, 93), r=6), PLUM, 6)
    o += form(slab(27, 8, 46, 28, 3), STEEL, 4) + rect(56, 13, 10, 18, 2, PLUM)
    return o + rect(21, 48, 59, 45, 4, CREAM) + rect(21, 48, 59, 11, 4, BERRY) + path(
        'M30,70 H70 M30,80 H58', 'none', '#CDB9A8', 4.5)


def cloud_floppy():
    return g(None, form(CLOUD, '#F8F4FF', 8, 0, -45), t='translate(-4,-13) scale(1.08)') + sized(floppy(), 50, 68, 60)


def disc_sleeve():
    """The first level is free."""
    silver = disc(66, 50, 34) + hole(66, 50, 6)
    shimmer = path('M66,50 L104,22 L106,44 Z', '#BFE9F7') + path('M66,50 L72,0 L90,6 Z', '#FFC8DE') + path(
        'M66,50 L62,104 L86,96 Z', '#FFE9A8')
    sleeve = slab(1, 17, 62, 66, 4)
    art = path('M-6,90 L21,52 L37,70 L47,60 L75,90 Z', '#2F8F86') + circ(21, 38, 8, GOLD)
    o = rest(40, 92) + form(silver, '#DCD2F0', 6, 3, on=shimmer) + path(disc(66, 50, 11), 'none', '#A99BCB', 3)
    return o + form(sleeve, '#5B4ACB', 6, on=art) + form(slab(31, 24, 24, 10, 3), BERRY, 0, 0) + path(
        'M36,29 H50', 'none', WHITE, 3)


def cassette():
    reels = ''.join(
        circ(x, 45, 12, WHITE) + circ(x, 45, 5, INK) +
        ''.join(turned(a, rect(x - 1.5, 33, 3, 5, 0, INK), x=x, y=45) for a in (0, 120, 240)) for x in (23, 77))
    o = rest(44, 84) + form(slab(2, 18, 96, 65, 7), PLUM, 6) + rect(11, 28, 78, 34, 5, INK) + reels
    return o + form(slab(37, 25, 26, 40, 4), CREAM, 0, 0) + path(corners(
        (43, 34), (59, 45), (43, 56), r=2), BERRY) + rect(14, 69, 72, 7, 3, '#6A55A8')


def camera():
    body = slab(6, 42, 60, 46, 8)
    reels = ''.join(
        form(disc(x, 26, r), '#5B4A86', 4) + circ(x, 26, r * .36, GOLD) + ''.join(
            circ(x + r * .66 * math.cos(a), 26 + r * .66 * math.sin(a), r * .14, '#2B1B45') for a in (0, 2.1, 4.2))
        for x, r in ((22, 17), (54, 15)))
    lens = form(corners((64, 58), (92, 44), (92, 86), (64, 72), r=4), '#5B4A86', 4)
    return rest(38, 94) + reels + lens + form(body, '#43306B', 6) + circ(20, 56, 5, RED) + path(
        'M32,56 H54 M16,74 H54', 'none', '#7B66AE', 4)


def projector():
    beam = poly([(76, 54), (101, 40), (101, 78), (76, 64)], '#FFF0B8', 3, .75)
    reels = ''.join(
        form(disc(x, y, 15), STEEL, 4) +
        ''.join(circ(x + 8.5 * math.cos(a), y + 8.5 * math.sin(a), 3.4, '#5B4A86') for a in (.5, 2.1, 3.7, 5.2))
        for x, y in ((24, 22), (56, 20)))
    o = rest(30, 95, 42) + beam + path('M26,78 L18,94 M56,78 L64,94', 'none', IRON, 6) + reels
    return o + form(slab(8, 38, 64, 42, 8), '#C2453F', 6) + form(slab(68, 48, 12, 22, 3), IRON, 3) + circ(
        24, 59, 8, CREAM) + path('M40,54 H60 M40,63 H60', 'none', '#8A2F3C', 4)


def film_strip():
    hole = ''.join(rect(x, y, 7, 7, 1.5, '#FFE9C4') for x in range(3, 100, 13) for y in (20, 73))
    frames = ''
    for i, sky in enumerate(('#F58A5A', '#6FC3E8')):
        x = 5 + 46 * i
        frames += within(slab(x, 33, 44, 34, 3), rect(x, 33, 44, 34, 0, sky),
                         circ(x + 14 + 16 * i, 46 - 4 * i, 7, '#FFE9A8'),
                         path(f'M{x - 4},70 L{x + 15},50 L{x + 27},62 L{x + 35},54 L{x + 52},70 Z', '#43306B'))
    return turned(-12, form(slab(-1, 15, 102, 70, 4), INK, 0, 3, -12, on=hole + frames))


def clapper():

    def stripes(y):
        return ''.join(path(f'M{x},{y} h11 l-9,17 h-11 Z', CREAM) for x in range(8, 120, 23))

    slate = '#3B2A5E'
    board = form(slab(8, 40, 84, 53, 6), slate, 5) + path('M18,68 H82 M18,80 H82 M44,68 V87 M64,68 V87', 'none',
                                                          '#8F80B8', 3)
    o = rest(40, 95) + board + form(slab(8, 38, 84, 16, 3), slate, 0, 0, on=stripes(38))
    o += turned(-14, form(slab(8, 20, 84, 16, 3), slate, 0, 0, on=stripes(20)), x=12, y=36) + circ(14, 38, 4, GOLD)
    return o


def chip():
    pins = ''.join(
        form(slab(x, y, w, h, 2), GOLD, 2, 0) for k in (26, 42, 58) for x, y, w, h in ((k, 2, 9, 96), (2, k, 96, 9)))
    return pins + form(slab(14, 14, 72, 72, 8), '#33245A', 6, 3) + rect(30, 30, 40, 40, 6, '#27B6DC') + pointed(
        50, 51, 17, WHITE)


def taken_apart():
    """Somebody else's console, and a few screws too many."""
    board = slab(6, 26, 74, 66, 6)
    tracks = path('M6,40 H28 M6,52 H28 M80,74 H62 M44,92 V80 M30,92 V80 M80,60 H62 M36,26 V38 M50,26 V38', 'none',
                  '#A8E8B4', 3.4)
    chip = form(slab(26, 38, 36, 42, 4), '#33245A', 4) + circ(33, 45, 3, '#8F80B8') + path(
        'M34,59 H54 M34,68 H48', 'none', '#7B66AE', 3.4)
    screws = ''.join(
        circ(x, y, 4.4, GOLD) + path(f'M{x - 2},{y} h4', 'none', '#A9701E', 1.8)
        for x, y in ((14, 84), (72, 34), (90, 82), (92, 94)))
    driver = form(slab(73, 34, 7, 34, 2), STEEL, 3, 2, 40) + form(slab(67, -2, 19, 38, 8), BERRY, 5, 3, 40)
    driver += path('M73,5 V27 M80,5 V27', 'none', '#B0215A', 3)
    return rest(40, 96, 46) + form(board, '#2FA56B', 6, on=tracks) + chip + screws + turned(40, driver, x=76, y=34)


def plug():
    """It fits everywhere else, too."""
    o = path('M50,70 C50,96 84,96 84,74', 'none', IRON, 7) + ''.join(
        form(slab(x, 6, 9, 26, 3), '#FFD884', 3) for x in (32, 59))
    o += form(slab(20, 28, 60, 13, 5), '#7B5FC4', 4) + form(
        smooth((24, 40, 0), (76, 40, 0), (74, 58), (62, 72), (50, 75), (38, 72), (26, 58)), '#5B3F96', 6)
    return o + path(corners((54, 44), (40, 57), (49, 57), (45, 68), (60, 54), (51, 54), r=1), GOLD)


def dish():
    bowl = smooth((15, 12), (34, 22), (60, 44), (82, 78), (66, 84), (40, 76), (18, 54), (9, 28))
    face = turned(47, ell(48, 44, 46, 17, '#F8F4FF') + ell(48, 45.5, 38, 11.5, '#D5CBEB'), x=48, y=44)
    waves = path('M80,33 A14,14 0 0 0 69,20 M91,32 A25,25 0 0 0 70,9', 'none', GOLD, 5)
    o = rest(26, 95, 40) + form(corners((32, 66), (48, 66), (58, 94), (20, 94), r=3), '#6A55A8', 5)
    o += form(bowl, '#B9AED8', 7, 0) + face
    o += path('M47,47 L66,36 M34,34 L66,36 M62,62 L66,36', 'none', '#6A55A8', 3.2) + form(disc(67, 35, 6.5), RED, 3)
    return o + waves


def siren():
    rays = path('M50,-3 V5 M13,7 L20,15 M87,7 L80,15', 'none', '#FFD84A', 9)
    lamp = path(smooth((50, 32), (66, 46), (64, 78), (36, 78), (34, 46)), '#FFE9A8')
    o = rest(44, 97) + rays + form('M16,74 V50 C16,10 84,10 84,50 V74 Z ', '#FF4038', 8, 3, on=lamp)
    return o + form(corners((9, 70), (91, 70), (97, 95), (3, 95), r=6), '#8E7FD0', 7)


def vacuum():
    """It has seen what lies below the desks."""
    shell = 'M4,62 C4,30 96,30 96,62 V72 C96,88 4,88 4,72 Z '
    o = rest(46, 90) + form(shell, '#5B4A86', 7) + form(disc(50, 55, 44, 21), SHELL, 5) + form(
        disc(50, 52, 16, 8), '#6FE8F2', 0, 0)
    o += ''.join(circ(x, 76, 5, WHITE) + circ(x + 1, 76.5, 2.8, INK) for x in (38, 62))
    return o + path('M47,83 Q50,85 53,83', 'none', WHITE, 2.4) + path(
        'M10,86 l-6,6 M16,89 l-4,7 M90,86 l6,6 M84,89 l4,7', 'none', '#FFD884', 3.4)


def facets():
    """Many corners already look round."""
    middle = 50, 48
    points = star(*middle, 42, 21, 8)
    outer, inner = points[::2], points[1::2]
    o = rest(32, 96)
    for i in range(8):
        after = (i + 1) % 8
        for face in ((outer[i], outer[after], inner[i]), (outer[i], inner[i], inner[i - 1]), (inner[i], inner[after],
                                                                                              middle)):
            height = sum(x + y for x, y in face) / 3 - sum(middle)
            o += poly(face, mix('#D9662A', '#FFE9A8', min(1, max(0, .5 - height / 76))), .6)
    return o


def mirror_ball():
    """The picture that every graphics card wants to show."""
    rows, horizon, tile = (58, 63, 70, 80, 94), 44, .72
    tiles = ''.join(
        poly([(50 + side * tile * (y - horizon), y)
              for y, side in ((a, k), (a, k + 1), (b, k + 1), (b, k))], '#5B3F96')
        for i, (a, b) in enumerate(zip(rows, rows[1:])) for k in range(-5, 5) if (i + k) % 2 == 0)
    floor = slab(2, 58, 96, 36, 3)
    sky = path('M0,58 Q50,46 100,58 V-10 H0 Z', '#FFB36B') + path('M0,50 Q50,38 100,50 V-10 H0 Z', '#A8E0F8')
    reflection = ''.join(path(f'M50,40 L{x},90 h9 Z', '#5B3F96') for x in range(2, 100, 18))
    o = path(floor, PAPER) + within(floor, tiles) + ell(55, 80, 30, 7, '#3A1F5C', .35)
    return o + form(disc(50, 44, 36), '#F3E6FA', 7, 0, on=reflection + sky) + shine('M24,36 C26,26 32,20 38,17', 5)
