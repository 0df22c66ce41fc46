"""Music, and what makes it louder."""
from forms import *


def drum():
    body = 'M10,38 V76 C10,88 28,95 50,95 C72,95 90,88 90,76 V38 Z '
    ropes = path('M10,50 L23,86 L36,54 L50,92 L64,54 L77,86 L90,50', 'none', CREAM, 3.4)
    sticks = ''.join(
        path(f'M{a},6 L{b},34', 'none', c, 6) + circ(b, 35, 5.5, CREAM)
        for a, b, c in ((12, 40, '#C98A4E'), (90, 60, '#D99A5B')))
    o = rest(38, 94) + form(body, '#E0453F', 9, 0, on=ropes)
    o += path('M10,76 C10,88 28,95 50,95 C72,95 90,88 90,76', 'none', GOLD, 6) + ell(50, 41, 42, 17, shade(GOLD, .2))
    return o + ell(50, 38, 42, 17, GOLD) + ell(50, 38, 35, 12.5, '#FFFBF0') + sticks


def guitar():
    red, neck = '#E0413F', '#8A4E36'
    body = smooth((45, 53), (42, 44), (33, 36), (26, 42), (27, 55), (31, 66), (24, 78), (27, 92), (42, 100), (60, 99),
                  (75, 91), (77, 78), (69, 66), (72, 55), (74, 47), (67, 42), (60, 47), (55, 53))
    guard = smooth((40, 55), (62, 55), (68, 58), (63, 67), (68, 80), (60, 92), (52, 84), (42, 76))
    strings = path('M47.5,6 V88 M50,6 V88 M52.5,6 V88', 'none', '#FFF3D8', 1.2)
    head = corners((43, -8), (59, -12), (60, 6), (55, 13), (45, 13), r=2.5)
    pegs = ''.join(circ(62, y, 3, GOLD) for y in (-8, -1, 6))
    o = form(body, red, 6, 2.5, 40, on=path(guard, PAPER)) + pegs + form(head, neck, 3, 2, 40)
    o += rect(44.5, 9, 11, 52, 1, neck)
    o += path(''.join(f'M45,{y} H55 ' for y in range(18, 58, 7)), 'none', '#E0B98A', 1.7)
    o += rect(41, 66, 18, 5.5, 2, INK) + rect(41, 75, 18, 5.5, 2, INK) + rect(40, 85, 20, 6, 2, STEEL) + strings
    return g(None, turned(40, o), t='translate(-3,3)')


def violin():
    wood, dark = '#D9743A', '#4A2F3A'
    body = smooth((50, 38), (66, 40), (71, 52), (63, 60, 0), (62, 66), (65, 72, 0), (76, 80), (72, 98), (50, 104),
                  (28, 98), (24, 80), (35, 72, 0), (38, 66), (37, 60, 0), (29, 52), (34, 40))
    holes = path('M40,62 C36,68 42,72 39,79 M60,62 C64,68 58,72 61,79', 'none', dark, 3.2)
    neck = form(slab(45.5, -6, 9, 78, 3), dark, 3, 0, 38) + form(disc(50, -8, 7), wood, 3, 0) + path(
        'M41,-1 H59 M41,7 H59', 'none', dark, 4)
    strings = path('M48,2 V92 M52,2 V92', 'none', CREAM, 1.4)
    bow = path('M-6,8 L92,106', 'none', '#7A4632', 4.5) + path('M-3,16 L84,103', 'none', CREAM, 2.4)
    o = form(body, wood, 7, 3, 38, on=holes) + neck + rect(42, 79, 16, 4, 1, CREAM) + form(
        slab(44, 85, 12, 15, 3), dark, 2, 0) + strings
    return g(None, bow, t='translate(2,-6) scale(.94)') + g(None, turned(38, o, y=48), t='translate(-1,2) scale(.98)')


def notes():
    violet = '#5B3FA8'
    heads = ''.join(
        turned(-20, form(disc(x, y, 14, 11), violet, 4, 2.5, -20), x=x, y=y) for x, y in ((24, 80), (72, 70)))
    beam = corners((31, 16), (86, 5), (86, 22), (31, 33), r=2)
    return path('M34.5,26 V78 M82.5,16 V68', 'none', violet, 7) + form(beam, violet, 4) + heads


def bell():
    body = smooth(*mirrored((50, 12), (67, 18), (75, 36), (77, 60), (90, 76, 0), (50, 78)))
    o = rest(30, 97) + form(disc(50, 82, 12), '#D98A2A', 4) + form(slab(44, 3, 12, 14, 5), shade(GOLD, .15), 3)
    return o + form(body, GOLD, 8, 3) + form(slab(8, 70, 84, 12, 6), '#FFD884', 4) + shine(
        'M33,50 C33,38 35,31 40,26', 5)


def megaphone():
    horn = corners((28, 36), (70, 6), (70, 90), (28, 60), r=3)
    o = form(corners((32, 58), (48, 64), (54, 95), (38, 97), r=5), IRON, 4)
    o += form(horn, CREAM, 7, 0, on=rect(52, 0, 40, 100, 0, RED)) + form(slab(6, 34, 25, 28, 7), RED, 5)
    o += ell(72, 48, 14, 45, CREAM) + ell(73, 48, 9.5, 37, '#7A2440') + ell(70, 48, 5, 13, GOLD)
    return g(None, turned(-12, o), t='translate(5,1)')


def microphone(metal='#D9D0EC', band=BERRY, on=''):
    mesh = path(''.join(f'M{x},0 V62 ' for x in (38, 46, 54, 62)) + ''.join(f'M20,{y} H80 ' for y in (14, 23, 32)),
                'none', shade(metal, .3), 2.4)
    o = rest(24, 95) + path('M22,34 V46 C22,82 78,82 78,46 V34', 'none', IRON, 6.5) + path(
        'M50,72 V90', 'none', IRON, 7)
    o += form(slab(28, 87, 44, 8, 4), IRON, 3) + form(
        slab(30, 0, 40, 64, 20), metal, 7, 3, on=mesh + rect(20, 38, 60, 8, 0, band))
    return o + on


def star_microphone():
    return microphone(
        '#FFC94F', '#FFF3D8',
        path(corners(*star(50, 33, 21, 9.5, 5), r=1.5), BERRY) + pointed(50, 33, 13, '#FF8FB8')) + ''.join(
            twinkle(x, y, r) for x, y, r in ((14, 14, 12), (88, 18, 9), (90, 74, 8)))


def radio():
    red = '#C9433F'
    holes = ''.join(circ(x, y, 2.3, '#7A2F3C') for x in range(20, 47, 8) for y in range(56, 83, 8))
    o = rest(44, 95) + path('M28,36 L70,6', 'none', IRON, 4) + circ(71, 5, 4.5, GOLD)
    o += form(slab(5, 34, 90, 58, 10), red, 7) + form(slab(12, 48, 42, 38, 6), '#F6C9A0', 0, 0) + holes
    o += path(slab(61, 47, 28, 14, 3), '#FFF0C8') + path('M66,51 V57 M71,53 V57 M76,51 V57 M84,53 V57', 'none',
                                                         '#8A6B4E', 1.8) + path('M80,48 V60', 'none', RED, 2.6)
    return o + form(disc(68, 76, 8), CREAM, 3) + form(disc(85, 76, 5.5), CREAM, 2) + path(
        'M68,76 L72,71', 'none', INK, 2.4)


def speaker():
    cone = corners((8, 34), (26, 34), (54, 10), (54, 90), (26, 66), (8, 66), r=5)
    waves = path('M67,37 A18,18 0 0 1 67,63', 'none', PAPER, 7) + path('M77,23 A37,37 0 0 1 77,77', 'none', PAPER, 7)
    return form(cone, '#5B3F96', 7) + path('M27,36 V64', 'none', '#3B2A66', 3.6) + waves


def loudspeaker(x, y, w, h, colour=WOOD):
    """A wooden box with one cone, or with two if it is high enough."""
    r, cx = w * .36, x + w / 2
    low = y + h - r - w * .13
    cones = [(low, r)] + [(y + h * .22, w * .17)] * (h > w * 1.4)
    return form(slab(x, y, w, h, w * .1), colour, w * .12, 2) + ''.join(
        circ(cx, cy, r, INK) + circ(cx, cy, r * .72, '#6A55A8') + circ(cx - r * .06, cy - r * .08, r * .34, GOLD)
        for cy, r in cones)


def one_speaker():
    return rest(28, 95) + loudspeaker(22, 6, 56, 88)


def two_speakers():
    return rest(46, 93) + loudspeaker(3, 17, 44, 75) + loudspeaker(53, 17, 44, 75)


def five_speakers():
    outer = ''.join(loudspeaker(x, y, 32, 36, '#9A5F45') for x in (-1, 69) for y in (8, 56))
    return rest(46, 95) + outer + loudspeaker(28, 18, 44, 75)


def dial():
    """The scale had to be made longer."""
    marks = ''.join(turned(a, rect(41, 10, 6, 11, 3, CREAM), x=44, y=60) for a in range(-132, 12, 33))
    eleven = path('M69,13 l8,-7 V36 M87,13 l8,-7 V36', 'none', GOLD, 8)
    o = marks + form(disc(44, 60, 35), '#43306B', 8) + form(disc(44, 60, 26), '#7B66BE', 5)
    return o + path('M48,56 L62,42', 'none', GOLD, 8) + eleven


def soundtrack():
    grooves = ''.join(path(disc(64, 50, r), 'none', '#6A5A96', 1.8) for r in (18, 23.5, 29))
    vinyl = form(disc(64, 50, 35),
                 INK,
                 0,
                 2,
                 on=grooves + path('M64,50 L90,14 L104,34 Z M64,50 L24,66 L38,88 Z', WHITE, op=.16))
    sleeve = form(slab(3, 13, 62, 74, 4), '#F0803C', 6) + circ(34, 50, 18, '#FFE08A') + path(
        'M30,60 V39 L44,36 V56', 'none', BERRY, 4.5) + ell(26.5, 60, 5, 4, BERRY) + ell(40.5, 56.5, 5, 4, BERRY)
    return rest(44, 91) + vinyl + circ(64, 50, 11, BERRY) + circ(64, 50, 3, WHITE) + sleeve


def record(colour, label, x=50, y=48, r=46):
    """For the wall behind the sofa."""
    grooves = ''.join(path(disc(x, y, r * k), 'none', shade(colour, .2), 2.6) for k in (.82, .62))
    light = ''.join(
        path(f'M{x},{y} L{x + s * r},{y + s * r * .7:.1f} L{x + s * r * .5},{y + s * r:.1f} Z', WHITE, op=.6)
        for s in (-1, 1))
    return form(disc(x, y, r), colour, 7, on=grooves + light) + circ(x, y, r * .42, label) + pointed(
        x, y, r * .27, CREAM)


def gold_record():
    return record(GOLD, '#D8364A')


def platinum_records():
    return record('#A99CD0', '#5B4A9A', 66, 36, 33) + record('#F4F0FC', '#5B4A9A', 41, 56, 41)


def disco_ball():
    r, cy, tiles = 37, 54, ''
    for i in range(8):
        for k in range(-4, 4):
            (a, b), (c, d) = ((math.radians(22.5 * j - 90), math.radians(22.5 * (j + 1) - 90)) for j in (i, k + 4))
            spots = [(50 + r * math.cos(t) * math.sin(u), cy + r * math.sin(t))
                     for t, u in ((a, c), (a, d), (b, d), (b, c))]
            light = .5 - .5 * math.sin((a + b) / 2) * .7 - .5 * math.sin((c + d) / 2) * .7
            colour = {0: '#FFFFFF', 3: '#FFC8DE', 6: '#BDEBFA'}.get((i * 5 + k * 3) % 11,
                                                                    mix('#6B55A8', '#D8CCF4', min(1, light)))
            tiles += poly(spots, colour)
    rows = ''.join(f'M10,{cy + r * math.sin(math.radians(22.5 * i - 90)):.1f} H90 ' for i in range(1, 8))
    columns = ''.join(
        f'M50,{cy - r} A{abs(r * math.sin(math.radians(22.5 * i))):.1f},{r} 0 0 {int(i > 0)} 50,{cy + r} '
        for i in range(-3, 4))
    sparks = ''.join(
        twinkle(x, y, s, c) for x, y, s, c in ((21, 26, 15, WHITE), (86, 36, 9, WHITE), (84, 84, 10, WHITE)))
    o = path('M50,0 V16', 'none', IRON, 4) + form(slab(42, 11, 16, 10, 3), GOLD, 3)
    o += form(disc(50, cy, r), '#6B55A8', 7, 0, on=tiles + path(rows + columns, 'none', '#4A3A82', 1.8)) + sparks
    return o
