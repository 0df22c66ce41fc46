"""Pictures behind whole screens, seen from the front. What matters lies within the middle 1000 x 750 pixels; the rest is for
wider and higher windows. (0, 0) is the middle of the screen."""
import math
import random

from founder import founder
from kit import BERRY, PAPER, PLUM, circ, document, ell, g, mix, n, path, poly, pts, rect, shade
from outdoors import DUSK
from strangers import figure

WIDTH, HEIGHT = 1650, 1000
LEFT, TOP = -WIDTH / 2, -HEIGHT / 2
GROUND = 232  # where the houses of the splash screen stand
KERB = 266  # where the pavement begins; the road below leaves room for a line of text


def gradient(name, stops, slope='x1="0" y1="0" x2="0" y2="1"'):
    return f'<linearGradient id="{name}" {slope}>' + ''.join(
        f'<stop offset="{n(at)}" stop-color="{c}" stop-opacity="{op}"/>' for at, c, op in stops) + '</linearGradient>'


def glow(name, colour, strength=.8):
    return f'<radialGradient id="{name}"><stop offset="0" stop-color="{colour}" stop-opacity="{strength}"/><stop offset="1" stop-color="{colour}" stop-opacity="0"/></radialGradient>'


# --- the street at dusk
def sky():
    r = random.Random(12)
    o = '<defs>' + gradient('sky', ((0, '#2A2160', 1), (.28, '#46317F', 1), (.46, '#7A4C99', 1), (.6, '#C76C98', 1),
                                    (.7, '#F3A282', 1), (1, '#F3A282', 1)))
    o += glow('warm', '#FFD27A') + '</defs>' + rect(LEFT - 2, TOP - 2, WIDTH + 4, HEIGHT + 4, 0, 'url(#sky)')
    for _ in range(110):
        x, y = r.uniform(LEFT, -LEFT), r.uniform(TOP, 10)
        if math.dist((x, y), (470, -250)) < 70:
            continue
        o += circ(x, y, r.choice((.9, 1.2, 1.7)), '#FFF3D8', round(r.uniform(.25, .9) * (1 - (y - TOP) / 560), 2))
    for x, y, w, op in ((-560, -120, 330, .16), (-420, -96, 240, .14), (330, -70, 380, .16), (560, -48, 260, .14),
                        (-120, -20, 300, .12), (-760, -10, 260, .14)):
        o += rect(x, y, w, 17, 8.5, '#FFC9B0', op) + rect(x + w * .2, y - 13, w * .5, 17, 8.5, '#FFC9B0', op)
    return o


def moon():
    """A picture of its own, since the menu's buttons and sheets would cut it."""
    o = glow('halo', '#FFE9C8', .5) + circ(0, 0, 110, 'url(#halo)') + path(
        'M-18,-36 a38,38 0 1 0 46,56 a32,32 0 1 1 -46,-56 Z', '#FFF0CF')
    return document(o, 220, 220, origin=(-110, -110))


def hills():
    h = DUSK
    o = path(f'M{LEFT},110 C-640,20 -480,60 -330,92 S-60,30 90,74 S420,10 560,62 S760,40 {-LEFT},70 V300 H{LEFT} Z',
             '#A65F9C',
             op=.75)
    o += path(f'M{LEFT},150 C-620,90 -420,140 -250,128 S160,96 330,134 S640,92 {-LEFT},130 V300 H{LEFT} Z', '#7E4D95')
    r = random.Random(4)
    for i in range(64):  # a town in the distance
        x = LEFT + i * 26 + r.uniform(-6, 6)
        w, top = r.uniform(20, 32), r.uniform(126, 158)
        o += path(f'M{n(x)},240 V{n(top)} L{n(x+w/2)},{n(top-r.uniform(5, 13))} L{n(x+w)},{n(top)} V240 Z',
                  h(r.uniform(.3, .42)))
        if r.random() < .6:
            o += rect(x + w * .3, top + 8, 4, 5, 0, h.lamp, .85)
    return o


def tree(x, y, s, t=.3):
    h = DUSK
    o = rect(x - 5 * s, y - 60 * s, 10 * s, 62 * s, 3, h(t - .2)) + ell(x, y - 112 * s, 48 * s, 66 * s, h(t))
    return o + path(
        f'M{n(x)},{n(y-178*s)} C{n(x+30*s)},{n(y-176*s)} {n(x+48*s)},{n(y-146*s)} {n(x+48*s)},{n(y-112*s)} C{n(x+48*s)},{n(y-74*s)} {n(x+26*s)},{n(y-48*s)} {n(x)},{n(y-46*s)} C{n(x+26*s)},{n(y-84*s)} {n(x+24*s)},{n(y-140*s)} {n(x)},{n(y-178*s)} Z',
        h(t - .1))


def pane(x, y, w, h, lit, tone=.5):
    c = DUSK
    o = (ell(x + w / 2, y + h / 2, w * 1.7, h * 1.5, 'url(#dusk)', .4) if lit else '') + rect(
        x - 4, y - 4, w + 8, h + 8, 3, c(tone + .22)) + rect(x, y, w, h, 1, '#FFD27A' if lit else c(.14))
    if lit:
        o += rect(x, y, w, h * .4, 0, '#FFE6AC', .8)
    return o + rect(x + w / 2 - 1.5, y, 3, h, 0, c(tone + .22)) + rect(
        x, y + h / 2 - 1.5, w, 3, 0, c(tone + .22)) + rect(x - 7, y + h + 2, w + 14, 5, 2, c(tone + .3))


def neighbour(x, w, wall, roof, tone, lit, floors=1):
    c, top = DUSK, GROUND - wall
    o = rect(x, top, w, wall, 0, c(tone)) + rect(x + w * .62, top, w * .38, wall, 0, c(tone - .06))
    o += rect(x + w * .74, top - roof * .95, 26, roof * .6, 1, c(tone - .1)) + path(
        f'M{n(x-20)},{n(top+6)} L{n(x+w*.5)},{n(top-roof)} L{n(x+w+20)},{n(top+6)} Z', c(tone - .2), c(tone - .2), 5)
    for floor in range(floors):
        for i in range(3):
            if floor or i != 1:
                o += pane(x + w * (.13 + i * .29), GROUND - 74 - floor * 84, 36, 46, (floor * 3 + i) in lit, tone)
    return o + rect(x + w * .42, GROUND - 78, 40, 78, 4, c(tone - .32)) + circ(x + w * .42 + 32, GROUND - 38, 2.4,
                                                                               c.lamp)


def bulbs(a, b, count, sag):
    o, m = '', ((a[0] + b[0]) / 2, (a[1] + b[1]) / 2 + sag * 2)
    o += path(f'M{pts([a])} Q{pts([m])} {pts([b])}', 'none', '#7A4452', 1.8)
    for i in range(1, count):
        t = i / count
        x, y = (1 - t)**2 * a[0] + 2 * t * (1 - t) * m[0] + t * t * b[0], (1 - t)**2 * a[1] + 2 * t * (
            1 - t) * m[1] + t * t * b[1]
        o += circ(x, y + 6, 16, 'url(#warm)', .7) + circ(x, y + 6, 4.4, '#FFF3C4') + rect(
            x - 1.7, y - .6, 3.4, 4, 1, '#7A4452')
    return o


def inside():
    """What the open door shows: the desk at which it all begins."""
    o = rect(-168, 36, 336, 196, 0, 'url(#wall)') + rect(-168, 206, 336, 28, 0, '#C98B68')
    o += rect(-168, 204, 336, 3, 0, '#FFF3D8', .5) + ell(0, 84, 130, 70, 'url(#warm)', .9)
    for y in (84, 122):
        o += rect(-152, y, 84, 5, 1, '#A9653F')
    for x, y, w, h, c in ((-148, 62, 12, 22, '#2E9C8F'), (-135, 58, 9, 26, '#FFC14D'), (-125, 64, 10, 20, '#D9583B'),
                          (-108, 66, 28, 18, '#D6A26B'), (-148, 102, 30, 20, '#C98B57'),
                          (-112, 98, 11, 24, '#8E6FD0'), (-100, 104, 9, 18, '#2E9C8F'), (-88, 108, 14, 14,
                                                                                         '#FFC14D')):
        o += rect(x, y, w, h, 2, c) + rect(x + w * .7, y, w * .3, h, 1, shade(c, .2))
    o += rect(86, 56, 46, 62, 2, PAPER) + rect(91, 61, 36, 52, 0, '#5B4A86') + circ(109, 84, 11, '#FFC14D') + path(
        'M91,113 L104,88 L112,99 L118,91 L127,113 Z', BERRY)
    o += path('M0,52 V62', 'none', PLUM, 2) + path('M-24,78 C-22,62 -10,60 0,60 C10,60 22,62 24,78 Z', BERRY) + ell(
        0, 78, 20, 5, '#FFF0B8')
    o += path('M138,226 C128,190 130,150 144,128 C158,150 160,190 150,226 Z', '#2E9C8F') + path(
        'M144,220 V140', 'none', PAPER, 3) + path('M131,184 L157,172', 'none', '#FFC14D', 6)
    return o + desk() + founder(14, 226, 1.02)


def desk():
    """Against the back wall, with the founder before it."""
    o = ell(0, 222, 112, 7, '#3A1F5C', .2) + rect(-92, 166, 7, 56, 1, PLUM) + rect(85, 166, 7, 56, 1, PLUM) + rect(
        34, 170, 52, 46, 3, '#C17D4B')
    for y in (175, 195):
        o += rect(39, y, 42, 16, 2, '#DDA06B') + rect(54, y + 6, 12, 3, 1, '#7A4A30')
    o += path('M-92,154 H92 L100,164 H-100 Z', '#EBB681') + rect(-100, 163, 200, 8, 2, '#C98A55')
    o += path('M60,160 V132 l-12,-14', 'none', PLUM, 2.6) + path('M36,126 l16,-14 l9,10 Z', BERRY, BERRY, 3) + ell(
        60, 160, 9, 3, PLUM)
    return o + rect(76, 147, 11, 12, 2, '#2E9C8F') + path('M87,149 q6,0 5,4 q-1,3 -5,3', 'none', '#2E9C8F',
                                                          2) + computer(-46, 158) + rect(
                                                              -44, 158, 44, 4, 1.5, '#F3E7F2')


def computer(x, y):
    """Its screen lights the room: a small hero runs through the first game."""
    o = ell(x, y - 32, 78, 62, 'url(#screen)') + ell(x, y, 26, 4, shade('#EBDCC8', .3)) + rect(
        x - 12, y - 10, 24, 9, 2, shade('#EBDCC8', .2))
    o += rect(x - 41, y - 68, 82, 60, 8, '#F3E7D6') + rect(x - 34, y - 62, 68, 46, 5, '#2A3F86') + circ(
        x - 20, y - 50, 5, '#FFD37A')
    o += rect(x - 34, y - 27, 68, 11, 3, '#3FB58C') + rect(x - 34, y - 27, 68, 3.4, 1, '#9BE8B4') + rect(
        x - 12, y - 42, 20, 4, 1, '#8FC3F0') + rect(x - 24, y - 35, 7, 8, 1.5, BERRY)
    return o + ''.join(circ(x + dx, y - 47, 2, '#FFD37A')
                       for dx in (-8, -2, 4)) + circ(x + 33, y - 12, 1.6, '#56D856')


def garage_front():
    o = path(f'M-262,{GROUND} V10 L0,-96 L262,10 V{GROUND} Z', 'url(#front)')
    for y in range(-70, GROUND, 17):  # boards
        half = 262 if y > 10 else (y + 96) * 262 / 106
        o += rect(-half, y, half * 2, 1.6, 0, '#5A3D86', .22)
    return o + path('M-290,30 L0,-88 L290,30', 'none', '#41307A', 24) + path('M-290,24 L0,-94 L290,24', 'none',
                                                                             '#6D53A6', 7)


def lantern(x, reach=1):
    """On a bracket beside the door."""
    c = '#41307A'
    o = ell(x, 69, 46 * reach, 58 * reach, 'url(#dusk)', .9) + rect(x - 9, 40, 18, 6, 2, c) + path(
        f'M{x},44 V56', 'none', c, 3)
    return o + rect(x - 6, 54, 12, 5, 2, c) + rect(x - 7, 59, 14, 20, 4, '#FFE6AC') + rect(x - 8, 78, 16, 4, 2, c)


def garage():
    o = garage_front() + ell(0, -28, 60, 46, 'url(#dusk)', .6) + circ(0, -30, 25, '#5A3D86') + circ(
        0, -30, 20, '#FFD27A') + path('M0,-50 V-10 M-20,-30 H20', 'none', '#5A3D86', 3.4)
    o += rect(-184, 22, 368, 210, 5, '#4A3480') + rect(-172, 32, 344, 200, 0, '#3A2468') + inside()
    for i in range(2):  # the door, rolled up
        o += rect(-170, 32 + i * 11, 340, 10, 2, ('#E9C9B0', '#D6AE9A')[i])
    o += rect(-168, 55, 336, 8, 0, '#3A1F5C', .14)
    return o + lantern(-214) + lantern(214) + bulbs((-276, 34), (0, 8), 7, 7) + bulbs((0, 8), (276, 34), 7, 7)


def street():
    h = DUSK
    o = rect(LEFT - 2, GROUND - 2, WIDTH + 4, 60, 0, 'url(#lawn)') + path(
        f'M-190,{GROUND} H190 L262,{KERB+2} H-262 Z', '#A577AE')
    o += rect(LEFT - 2, KERB, WIDTH + 4, 22, 0, '#A98BC6') + rect(
        LEFT - 2, KERB + 20, WIDTH + 4, 7, 0, '#6F5599') + rect(LEFT - 2, KERB + 26, WIDTH + 4, 214, 0, 'url(#road)')
    for x in range(int(LEFT), int(-LEFT), 120):
        o += rect(x + 20, KERB, 2, 20, 0, '#6F5599', .5) + rect(x + 30, 412, 66, 7, 3, h(.85), .45)
    o += path(f'M-168,{GROUND} H168 L372,440 H-372 Z', 'url(#spill)')
    return o


def lamp_post():
    """A picture of its own like the moon: it would stand in the gaps between the menu's buttons."""
    o = dusk() + ell(34, 4, 130, 20, 'url(#dusk)', .6) + circ(38, -238, 82, 'url(#dusk)', .75) + rect(
        -4, -236, 8, 238, 3, '#3A2A6E') + path('M0,-232 q2,-20 34,-18', 'none', '#3A2A6E', 7)
    return document(o + path('M20,-244 q18,-20 36,0 Z', '#3A2A6E', '#3A2A6E', 3) + ell(38, -241, 14, 6, '#FFF3C4'),
                    264,
                    350,
                    origin=(-98, -324))


def cat_on_kerb(x, y):
    """Sits with its back to us and looks into the light."""
    c = '#2F2257'
    o = ell(x, y, 24, 5, '#1E1540', .4) + path(f'M{x+13},{y-4} q22,3 19,-15', 'none', c, 6)
    o += path(f'M{x-15},{y} C{x-20},{y-20} {x-10},{y-32} {x},{y-33} C{x+10},{y-32} {x+20},{y-20} {x+15},{y} Z',
              c) + ell(x, y - 38, 13.6, 11.4, c)
    return o + path(f'M{x-12},{y-41} l-.6,-14 l9,7 Z M{x+12},{y-41} l.6,-14 l-9,7 Z', c, c, 2) + path(
        f'M{x-8},{y-29} Q{x},{y-25.6} {x+8},{y-29}', 'none', BERRY, 3)


def letter_box():
    o = rect(-3, -52, 6, 54, 2, '#3A2A6E') + path('M-22,-50 v-18 a13,13 0 0 1 13,-13 h22 a13,13 0 0 1 13,13 v18 Z',
                                                  '#6D53A6') + path('M2,-50 v-18 a12,12 0 0 1 24,0 v18 Z', '#5A4390')
    return document(o + rect(-14, -92, 4, 16, 1, BERRY) + rect(-14, -92, 13, 8, 1, BERRY), 56, 100, origin=(-28, -96))


def dusk():
    return glow('dusk', '#FF9E7A')


def street_gradients():
    defs = '<defs>' + gradient('wall',
                               ((0, '#F7C58F', 1), (1, '#E9A278', 1))) + gradient('front', ((0, '#6B4B98', 1),
                                                                                            (1, '#94659F', 1)))
    defs += gradient('lawn',
                     ((0, '#5A4390', 1), (1, '#4A3780', 1))) + gradient('road',
                                                                        ((0, '#473577', 1), (1, '#2E2358', 1)))
    defs += dusk() + glow('screen', '#FFF8E4', .85)
    return defs + gradient('spill', ((0, '#FFD98F', .85), (.3, '#FFC58A', .5), (1, '#F59C9C', 0))) + '</defs>'


def evening():
    o = street_gradients() + sky() + hills()
    o += tree(-640, GROUND + 6, 1.1, .34) + tree(674, GROUND + 6, 1, .34) + neighbour(
        -600, 250, 176, 96, .5,
        (0, 4), 2) + neighbour(350, 290, 108, 100, .48,
                               (0, )) + neighbour(-860, 210, 106, 86, .44,
                                                  (0, )) + neighbour(700, 220, 176, 90, .46, (3, 5), 2)
    o += tree(-318, GROUND + 8, .86, .42) + tree(322, GROUND + 8, .74, .42) + street() + garage()
    for x, s in ((-372, 1), (-336, .8), (300, .9), (334, 1.1), (-690, 1.2), (668, 1)):
        o += ell(x, GROUND + 4, 26 * s, 19 * s, DUSK(.34)) + ell(x + 9 * s, GROUND - 4, 17 * s, 15 * s, DUSK(.44))
    return o + cat_on_kerb(-118, KERB + 8)


def splash():
    return document(evening(), WIDTH, HEIGHT, origin=(LEFT, TOP))


def splash_blurred():
    """Behind sheets. So soft that a quarter of the size will do."""
    sharp = evening()  # shows where the blur fades, at the edges
    o = sharp + g(None, sharp, extra='filter="url(#blur8)"') + rect(LEFT - 2, TOP - 2, WIDTH + 4, HEIGHT + 4, 0,
                                                                    '#2B1B45', .3)
    return document(g(None, o, t='scale(.25)'), WIDTH / 4, HEIGHT / 4, origin=(LEFT / 4, TOP / 4))


# --- the hall of the games convention
HALL = '#2A2058', '#54408E', '#A88FD2'


def tone(t):
    dark, middle, light = HALL
    return mix(dark, middle, t * 2) if t < .5 else mix(middle, light, t * 2 - 1)


def truss(y, height, t):
    o = rect(LEFT, y, WIDTH, 6, 0, tone(t)) + rect(LEFT, y + height, WIDTH, 6, 0, tone(t))
    for i in range(int(WIDTH / 44) + 1):
        x = LEFT + i * 44
        o += path(f'M{n(x)},{n(y+height+3)} L{n(x+22)},{n(y+3)} L{n(x+44)},{n(y+height+3)}', 'none', tone(t), 3.4)
    return o


def spotlight(x, y, lean, c, reach=430):
    beam = f'beam{c[1:]}'
    o = '<defs>' + gradient(beam, ((0, c, .3), (1, c, 0))) + '</defs>'
    o += poly(
        [(x - 9, y), (x + 9, y), (x + lean + 96, y + reach),
         (x + lean - 96, y + reach)], f'url(#{beam})', op=.6) + poly(
             [(x - 6, y), (x + 6, y), (x + lean + 52, y + reach), (x + lean - 52, y + reach)], f'url(#{beam})', op=.8)
    return o + rect(x - 11, y - 22, 22, 24, 5, tone(.12)) + ell(x, y + 2, 10, 4, c)


def banner(x, y, w, h, t, mark):
    o = path(f'M{x-w/2},{y} h{w} v{h} l{-w/2},{-w*.28} l{-w/2},{w*.28} Z', tone(t)) + rect(
        x - w / 2 - 5, y - 5, w + 10, 8, 3, tone(t + .25))
    marks = {
        'pad':
        rect(-20, -9, 40, 22, 11, tone(t + .34)) + rect(-14, 0, 10, 3, 0, tone(t)) +
        rect(-10.5, -3.5, 3, 10, 0, tone(t)) + circ(9, 3, 3, tone(t)) + circ(14, -2, 3, tone(t)), 'star':
        poly([(math.sin(k * math.pi / 5) * (20 if k % 2 == 0 else 9), -math.cos(k * math.pi / 5) *
               (20 if k % 2 == 0 else 9)) for k in range(10)], tone(t + .34), 3), 'heart':
        path('M0,16 C-30,-4 -14,-24 0,-9 C14,-24 30,-4 0,16 Z', tone(t + .34))
    }
    return o + g(None, marks[mark], t=f'translate({x},{y+h*.42})')


def far_stand(x, y, w, h, t, r):
    o = rect(x, y - h, w, h, 4, tone(t)) + rect(x - 6, y - h - 16, w + 12, 26, 6, tone(t + .14)) + rect(
        x + w * .12, y - h - 10, w * .76, 13, 5, tone(t + .3))
    for i in range(2):
        o += rect(x + w * (.12 + i * .44), y - h * .68, w * .32, h * .34, 3, tone(t + .26)) + rect(
            x + w * (.12 + i * .44) + 4, y - h * .68 + 4, w * .32 - 8, h * .34 - 8, 2,
            r.choice(('#8FB8E8', '#C9A7E8', '#F0B8C8')), .5)
    return o + rect(x + w * .2, y - h * .24, w * .6, h * .24, 3, tone(t + .08))


def crowd(y, size, t, seed, step):
    """Heads and shoulders, far away."""
    r, o, x = random.Random(seed), '', LEFT - 10
    while x < -LEFT + 10:
        s, c = size * r.uniform(.85, 1.15), tone(t + r.uniform(-.04, .04))
        o += circ(x, y - s * 2.3, s * .62, c) + path(
            f'M{n(x-s)},{n(y+4)} V{n(y-s*.9)} a{n(s)},{n(s*.8)} 0 0 1 {n(2*s)},0 V{n(y+4)} Z', c)
        x += step * r.uniform(.5, 1.6)
    return o


def passers_by():
    """On their way to other stands, in the hall's own light."""
    o = ''
    for x, y, look, side in ((300, 214, 8, 'left'), (352, 238, 15, 'left'), (452, 206, 12, 'right'),
                             (566, 236, 3, 'left'), (622, 216, 18, 'right'), (726, 232, 5, 'left'),
                             (784, 212, 20, 'right'), (-706, 226, 22, 'right'), (-770, 206, 7, 'left')):
        o += ell(x, y, 25, 8, '#150C2E', .4) + g(None, figure(look, side), t=f'translate({x},{y}) scale(.74)')
    dim = '<filter id="dim" color-interpolation-filters="sRGB"><feColorMatrix values=".66 .04 .04 0 .01  .04 .54 .05 0 0  .06 .06 .66 0 .1  0 0 0 1 0"/></filter>'
    return dim + g(None, o, extra='filter="url(#dim)"')


def convention():
    r = random.Random(3)
    o = '<defs>' + gradient('back',
                            ((0, tone(.04), 1), (.5, tone(.3), 1),
                             (1, tone(.46), 1))) + gradient('floor', (
                                 (0, tone(.56), 1), (1, tone(.22), 1))) + glow('shine', '#FFE0B0', .55) + '</defs>'
    o += rect(LEFT - 2, TOP - 2, WIDTH + 4, HEIGHT + 4, 0, 'url(#back)')
    for i in range(9):  # tall windows with the evening behind them
        x = LEFT + 40 + i * 178
        o += path(f'M{n(x)},60 V-150 a65,65 0 0 1 130,0 V60 Z', tone(.42)) + path(
            f'M{n(x+8)},60 V-148 a57,57 0 0 1 114,0 V60 Z', tone(.56), op=.8) + rect(
                x + 62, -204, 6, 264, 0, tone(.42)) + rect(x + 6, -90, 118, 5, 0, tone(.42))
    o += truss(-306, 44, .2) + truss(-420, 54, .12)
    for x, mark, t, h in ((-610, 'pad', .46, 170), (-420, 'star', .36, 140), (420, 'heart', .36, 140),
                          (586, 'pad', .46, 170), (-770, 'heart', .36, 140), (770, 'star', .36, 140)):
        o += banner(x, -250, 84, h, t, mark)
    for x, w, h, t in ((-800, 190, 120, .3), (-560, 170, 104, .36), (-350, 150, 92, .3), (210, 160, 96, .3),
                       (410, 180, 110, .36), (640, 190, 122, .3)):
        o += far_stand(x, 74, w, h, t, r)
    o += ell(0, 60, 620, 150, 'url(#shine)') + crowd(78, 11, .4, 5, 22) + crowd(88, 14, .32, 6, 32)
    o += rect(LEFT - 2, 84, WIDTH + 4, 430, 0, 'url(#floor)') + rect(LEFT - 2, 84, WIDTH + 4, 3, 0, tone(.8), .5)
    for i in range(-9, 10):
        o += path(f'M{i*74},86 L{i*250},510', 'none', tone(.7), 1.6, .28)
    for y in (104, 136, 186, 262, 372):
        o += path(f'M{LEFT},{y} H{-LEFT}', 'none', tone(.7), 1.6, .22)
    for x, lean, c in ((-520, 150, '#FFE0B0'), (-214, 90, '#D9C7FF'), (214, -90, '#D9C7FF'), (520, -150, '#FFE0B0')):
        o += spotlight(x, -250, lean, c)
    return document(o + passers_by(), WIDTH, HEIGHT, origin=(LEFT, TOP))


def pictures():
    from make import Picture
    return [
        Picture('images/backgrounds/splash.png', splash),
        Picture('images/backgrounds/splash_blurred.png', splash_blurred),
        Picture('images/backgrounds/moon.svg', moon),
        Picture('images/backgrounds/lamp_post.svg', lamp_post),
        Picture('images/backgrounds/letter_box.svg', letter_box),
        Picture('images/backgrounds/convention.png', convention)
    ]
