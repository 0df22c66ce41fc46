"""Buildings, ways and worlds."""
from forms import *


def castle():
    stone, roof = '#E3DAF0', '#DB4A3F'
    flag = path('M80,16 V2', 'none', IRON, 2.6) + path(corners((80, 1), (94, 6), (80, 11), r=1), GOLD)
    tower = flag + form(slab(67, 44, 26, 49, 2), stone, 5) + form(corners((80, 13), (98, 46),
                                                                          (62, 46), r=2), roof, 5) + slot(80, 62)
    merlons = ''.join(slab(x, 27, 9, 12, 1) for x in (28, 39.7, 51.3, 63))
    o = rest(44, 94) + path(merlons, stone) + path(merlons, '#3A1F5C', op=.12)
    o += form(slab(28, 35, 44, 58, 1), stone, 0) + path('M28,47 H72', 'none', '#B5A6D0', 3) + tower
    o += g(None, tower, t='translate(-60,0)') + path('M38,94 V72 C38,57 62,57 62,72 V94 Z', '#4A2F66')
    return o + path('M44,94 V65 M50,94 V62 M56,94 V65 M39,74 H61 M39,84 H61', 'none', '#C08A4E', 2.6)


def slot(x, y):
    """A narrow lit window."""
    return path(f'M{x - 4},{y + 6} V{y - 2} a4,4.5 0 0 1 8,0 V{y + 6} Z', '#5A3F8C')


def home():
    roof = corners((46, 8), (88, 46), (80, 54), (46, 24), (12, 54), (4, 46), r=3)
    wall = corners((46, 18), (78, 46), (78, 92), (14, 92), (14, 46), r=2)
    tree = path('M87,72 V92', 'none', '#8A5236', 6) + form(
        smooth((86, 36), (98, 50), (99, 68), (86, 78), (74, 68), (76, 50)), '#2F8F56', 5)
    heart_window = path(smooth((46, 42, 0), (51, 37), (57, 40), (55, 47), (46, 55, 0), (37, 47), (35, 40), (41, 37)),
                        BERRY)
    o = rest(44, 93) + form(slab(64, 12, 11, 24, 2), '#B9653A', 3) + tree + form(wall, PAPER, 6, 0)
    o += form(roof, '#E2504A', 5) + heart_window + form('M38,92 V72 C38,61 54,61 54,72 V92 Z ', '#8A5236', 3)
    return o + circ(50, 79, 1.8, GOLD) + rect(20, 64, 12, 13, 2, '#7CC3E0') + rect(60, 64, 12, 13, 2, '#7CC3E0')


def skyline():

    def tower(x, y, w, colour, columns, lit):
        panes = ''.join(
            rect(x + 5 + (w - 10) / columns * (i + .15), y + 8 + 11 * k, (w - 10) / columns *
                 .7, 6.5, 1, '#FFDf8A' if (i * 2 + k * 3 + lit) % 5 else lite(colour, .2)) for i in range(columns)
            for k in range(int((88 - y) / 11)))
        return form(slab(x, y, w, 93 - y, 3), colour, 6, 2, on=panes)

    o = rest(44, 94) + circ(62, 37, 31, '#FFD27A') + path('M31,14 V2', 'none', '#3D2C74', 4)
    o += tower(17, 13, 28, '#4A3A92', 2, 0) + tower(66, 27, 26, '#6A4FB0', 2, 1) + tower(40, 44, 30, '#33245A', 3, 3)
    return o + tower(4, 55, 24, '#7B5FC4', 2, 2)


def hospital():
    panes = ''.join(rect(x, y, 10, 10, 2, '#7CC3E0') for x in (12, 78) for y in (50, 68))
    sign = smooth((50, 24, 0), (58, 15), (70, 20), (68, 35), (50, 53, 0), (32, 35), (30, 20), (42, 15))
    o = rest(46, 94) + form(slab(5, 40, 90, 53, 3), '#E9DFF2', 5) + form(slab(24, 7, 52, 86, 5), '#FFF8EE', 6)
    o += form(slab(2, 36, 24, 8, 3), '#2F8F86', 2) + form(slab(74, 36, 24, 8, 3), '#2F8F86', 2) + panes
    o += form(sign, '#E5404A', 4, 2) + path('M50,25 V41 M42,33 H58', 'none', WHITE, 6)
    o += rect(34, 62, 9, 11, 2, '#7CC3E0') + rect(57, 62, 9, 11, 2, '#7CC3E0') + rect(41, 76, 18, 17, 2, '#3C7FA8')
    return o + path('M50,77 V93', 'none', PAPER, 2.4) + form(slab(36, 73, 28, 5, 2), '#2F8F86', 2)


def temple():
    stone = '#FFF3DC'
    columns = ''.join(
        form(slab(x, 42, 12, 40, 2), stone, 4, 0) + path(f'M{x + 4.5},46 V78', 'none', '#DCC6B4', 2)
        for x in (13, 34, 54, 75))
    o = rest(46, 95) + rect(16, 44, 68, 38, 0, '#5B6FA8') + columns
    o += form(corners((50, 6), (97, 36), (3, 36), r=3), stone, 5) + form(disc(50, 25, 7), GOLD, 3)
    o += form(slab(7, 34, 86, 9, 2), stone, 3) + form(slab(8, 79, 84, 8, 2), stone, 3)
    return o + form(slab(2, 86, 96, 9, 2), stone, 3)


def office():
    panes = ''.join(
        rect(x, y, 11, 10, 2, '#FFDF8A' if (x + y) % 5 == 0 else '#6FB4DC') for x in (27, 44.5, 62)
        for y in (20, 36, 52))
    o = rest(44, 96) + form(slab(6, 46, 88, 48, 3), '#C9BCE6', 5) + ''.join(
        rect(x, y, 7, 9, 1.5, '#6FB4DC') for x in (10, 83)
        for y in (54, 70)) + form(slab(20, 10, 60, 84, 5), PAPER, 7)
    o += form(slab(16, 7, 68, 8, 3), '#5B4A86', 3) + panes + rect(39, 73, 22, 21, 2, '#3C5FA8') + path(
        'M50,74 V94', 'none', PAPER, 2.6)
    return o + form(slab(33, 67, 34, 7, 3), BERRY, 3)


def shop():
    """Open day and night, and never out of stock."""
    o = rest(44, 96) + form(slab(10, 38, 80, 56, 3), PAPER, 6) + rect(18, 54, 38, 28, 3, '#7CC3E0') + rect(
        64, 54, 18, 40, 2, '#5B4A86') + circ(78, 74, 2, GOLD)
    o += ''.join(rect(x, 82 - h, 8, h, 1, c) for x, h, c in ((22, 18, BERRY), (32, 22, GOLD), (42, 15, '#5B4ACB')))
    o += rect(15, 81, 44, 5, 2, WOOD)
    o += path('M18,14 H82 L96,42 H4 Z', CREAM)
    for i in range(5):
        x = 4 + 18.4 * i
        o += path(f'M{x + (2 - i) * 2.4 + 1.6:.1f},16 h15 L{x + 18.4:.1f},42 a9.2,9 0 0 1 -18.4,0 Z',
                  (BERRY, CREAM)[i % 2])
    return o + rect(12, 11, 76, 8, 3, '#C42670')


def tent():
    """Three days of queues and cardboard swords."""
    roof = corners((50, 12), (96, 46), (4, 46), r=3)
    strips = path('M50,0 L20,60 H36 Z M50,0 L64,60 H80 Z', CREAM)
    wall = path('M20,40 H36 V100 H20 Z M64,40 H80 V100 H64 Z', CREAM)
    edge = ''.join(
        path(f'M{x},44 h15.4 a7.7,8 0 0 1 -15.4,0 Z', c)
        for x, c in zip((4, 19.3, 34.6, 49.9, 65.2, 80.5), (GOLD, CREAM) * 3))
    o = rest(44, 95) + path('M50,14 V0', 'none', IRON, 3.4) + path(corners((50, -2), (68, 4),
                                                                           (50, 10), r=1), '#3E8FD0')
    o += form(slab(9, 44, 82, 49, 2), BERRY, 6, 0, on=wall) + path('M50,50 L34,93 H66 Z', '#4A2F66')
    return o + form(roof, BERRY, 6, 3, on=strips) + edge + pointed(50, 78, 8, GOLD)


def parasol():
    roof = 'M4,46 C10,4 90,4 96,46 Q84,38 73,46 Q62,38 50,46 Q38,38 27,46 Q16,38 4,46 Z '
    strips = path('M50,0 C30,10 27,30 27,50 H50 Z', CREAM) + path('M50,0 C70,10 73,30 73,50 H100 V0 Z', CREAM)
    o = path('M50,40 V88', 'none', WOOD, 5.5) + form(roof, BERRY, 6, 3, on=strips) + circ(50, 12, 4, GOLD)
    o += path(smooth((2, 92), (24, 82), (50, 80), (76, 83), (98, 92), (76, 98), (24, 98)), '#FFE2A8')
    return o + form(disc(76, 76, 11), '#3FC0E8', 4, 0, on=path('M70,60 V92 H80 V60 Z', PAPER))


def prison_window():
    """Somebody is at home."""
    stone = '#CFC4E6'
    joints = path('M9,28 H20 M9,50 H20 M9,70 H20 M80,28 H91 M80,50 H91 M80,70 H91 M38,4 V16 M62,4 V16', 'none',
                  '#9C8DC0', 3)
    look = ''.join(ell(x, 42, 8, 10, WHITE) + circ(x + 2, 44, 4.6, INK) for x in (38.5, 61.5))
    bars = ''.join(form(slab(x - 2.8, 14, 5.6, 68, 1), '#B4A8D4', 2.5, 0) for x in (27, 50, 73))
    hands = ''.join(form(slab(x - 8, y, 16, 6, 3), SKIN, 2, 0) for x in (27, 73) for y in (59, 65, 71))
    o = rest(40, 95) + form(slab(8, 3, 84, 85, 13), stone, 6, on=joints) + rect(19, 13, 62, 68, 6, INK) + look + bars
    return o + hands + form(slab(3, 80, 94, 13, 5), lite(stone, .3), 5)


def broken_wall():
    hole = corners(*star(53, 47, 39, 22, 9, -80), r=2)
    bricks = ''.join(
        rect(x, y, 24, 13, 2, c) for row, y in enumerate(range(10, 92, 16))
        for i, x in enumerate(range(-22 + 14 * (row % 2), 100, 27))
        for c in (('#E8744A', '#D9623F', '#F08A5A')[(i + row * 2) % 3], ))
    wall = form(slab(5, 8, 90, 86, 4), '#FFD9B0', 5, 0, on=bricks + path(hole, '#6B2F3A'))
    burst = path(corners(*star(53, 47, 29, 15, 9, -80), r=1), '#FFC14D') + path(
        corners(*star(53, 47, 18, 9, 9, -60), r=1), '#FFF6D0')
    chunks = ''.join(
        turned(a, form(slab(x, y, 17, 11, 2), '#E8744A', 3, 1.5, a), x=x + 8, y=y + 5)
        for x, y, a in ((70, 4, 30), (80, 68, -24), (12, 70, 18), (4, 20, -30)))
    return rest(46, 95) + wall + burst + chunks


def endless_road():
    loop = 'M50,50 C34,26 8,24 6,50 C8,76 34,74 50,50 C66,26 92,24 94,50 C92,76 66,74 50,50 Z'
    over = 'M38,64 C44,59 56,41 62,36'
    line = 'stroke-dasharray="8 7.5"'
    o = path(loop, 'none', '#24402A', 27, .25, 'transform="translate(0,5)"') + path(
        loop, 'none', '#FFF3D8', 27) + path(loop, 'none', '#4A3A72', 20)
    o += path(loop, 'none', GOLD, 3.8, extra=line) + path(
        over, 'none', '#FFF3D8', 27, extra='style="stroke-linecap:butt"')
    return o + path(over, 'none', '#4A3A72', 20) + path(over, 'none', GOLD, 3.8, extra=line)


def signpost():
    o = rest(24, 95) + form(slab(45, 2, 10, 92, 4), '#8A5236', 4)
    o += form(corners((24, 12), (78, 12), (97, 26), (78, 40), (24, 40), r=4), GOLD, 5)
    o += form(corners((76, 46), (22, 46), (3, 60), (22, 74), (76, 74), r=4), '#6FD0C0', 5)
    return o + path('M36,26 H72 M64,60 H28', 'none', '#6B4A32', 5.5)


def treasure_map():
    o = rest(46, 93)
    outline = 'M3,18 L35,9 L65,18 L97,9 V80 L65,89 L35,80 L3,89 Z '
    land = path(
        smooth((14, 30), (34, 20), (50, 34), (76, 22), (92, 40), (84, 66), (60, 78), (44, 68), (20, 74), (10, 52)),
        '#8FD06A')
    dark = path('M35,0 L65,9 V100 H35 Z', '#3A1F5C', op=.13)
    way = path('M18,66 C24,46 40,62 46,50 C50,40 58,38 66,44', 'none', '#FFF6E0', 5, extra='stroke-dasharray="1 9"')
    cross = path('M70,34 L84,50 M84,34 L70,50', 'none', RED, 7)
    return o + form(outline, '#BFE6F0', 0, 0, on=land + dark) + path(outline, 'none', '#FFF6E0', 4.5) + way + cross


def landscape():
    frame = slab(4, 12, 92, 74, 5)
    view = slab(13, 21, 74, 56, 2)
    scene = rect(0, 0, 100, 100, 0, '#FFB36B') + circ(56, 46, 12, '#FFF0B8') + path(
        'M0,66 L30,36 L48,54 L64,42 L100,72 V100 H0 Z', '#8A4FA8') + path('M0,78 Q30,56 58,70 T100,62 V100 H0 Z',
                                                                          '#2F8F86')
    return rest(40, 95) + form(frame, WOOD, 6) + path(view, '#FFB36B') + within(view, scene)


def globe():
    sea = disc(50, 49, 46)
    africa = smooth((42, 43), (56, 40), (70, 45), (82, 58), (72, 62), (69, 78), (58, 90), (51, 76), (50, 64),
                    (36, 60), (34, 50))
    europe = smooth((36, 34), (42, 22), (40, 10), (56, 4), (78, 12), (94, 30), (90, 46), (78, 44), (70, 35), (56, 36),
                    (46, 33))
    america = smooth((0, 30), (12, 18), (20, 24), (14, 36), (22, 52), (20, 70), (10, 74), (0, 56))
    land = ''.join(path(outline, '#7ED957') for outline in (africa, europe, america))
    return form(sea, '#2F80E4', 9, 0, on=land) + shine('M14,37 C17,26 24,18 32,13', 5, .7)


def players_globe():
    """A pin for everyone who should be asleep."""
    drop = 'M0,0 C-17,-20 -15,-38 0,-38 C15,-38 17,-20 0,0 Z '
    pins = ''.join(
        g(None, form(drop, colour, 4, 0), circ(0, -24, 6, WHITE), t=f'translate({x},{y})')
        for x, y, colour in ((25, 46, BERRY), (76, 50, GOLD), (50, 88, '#FF7A35')))
    return globe() + pins


def doughnut_planet():
    """Round, as promised."""
    sea, gap = '#3486D8', disc(50, 44, 24, 13)
    land = ''.join(
        path(smooth(*p), '#8ED865')
        for p in (((-2, 40), (8, 20), (28, 16), (22, 38), (12, 62)), ((58, 0), (86, 14), (84, 30), (62, 26)),
                  ((34, 66), (60, 62), (78, 72), (62, 94), (38, 90)), ((84, 44), (108, 44), (96, 70), (82, 60))))
    clouds = ''.join(
        ell(x, y, 10, 5, WHITE) + ell(x + 8, y + 4, 9, 4, WHITE) for x, y in ((16, 70), (80, 40), (38, 17)))
    far_side = path(disc(50, 36, 30, 13), shade(sea, .45))
    o = form(disc(50, 50, 51, 40), sea, 9, 3, -14, on=land + clouds) + path(gap, INK) + within(gap, far_side)
    return turned(-14, o + path('M27,46 C32,60 68,60 73,46', 'none', lite(sea, .45), 3.5))


def crystal_planet():
    """Seriously."""
    facets = ((((28, 8), (64, 4), (50, 32)), '#FFD9F2'), (((28, 8), (50, 32), (16, 46)), '#F7A8DC'),
              (((64, 4), (88, 30), (50, 32)), '#E873C4'), (((88, 30), (78, 68), (50, 32)), '#B84AAE'),
              (((16, 46), (50, 32), (46, 86)), '#F48FD0'), (((50, 32), (78, 68), (46, 86)),
                                                            '#D05ABB'), (((16, 46), (46, 86), (20, 70)), '#C45AB8'))
    gem = ''.join(poly(points, colour, 1) for points, colour in facets)
    ring = path(disc(50, 50, 50, 15), 'none', '#2C9E96', 11) + path(disc(50, 49, 50, 15), 'none', '#7FF0DC', 7)
    o = ring + gem + within('M-20,50 H120 V90 H-20 Z', ring)
    return turned(-18, o) + twinkle(90, 10, 9, '#FFF6C8') + twinkle(12, 88, 8, '#FFF6C8')
