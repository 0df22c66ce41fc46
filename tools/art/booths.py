"""The company's stands at the games convention, seen from the front so that names can be written on their signs.

Every layer of a stand has the same size and lies exactly on the one below: floor, background, visitors, foreground.
data/booths.json tells the places of signs, platform pictures and visitors: left, top, width, height. The visitors' area is
enlarged as a whole by visitorScale; visitorPivot says how far above its feet a visitor's place is, in its own heights:
the larger a figure, the nearer and lower it stands. At random, up to the share visitorSpread of its way to the side is
taken back, and up to half as much of its size. No figure is smaller than smallestVisitor.
"""
import json
from functools import partial

from decor import bunting
from drawings.games import controller, joystick
from forms import sized
from kit import *
from make import Picture
from strangers import CROWD, figure

WIDE, HIGH = 880, 580
LAMP, LILAC, CREAM, CORAL, TEAL = '#FFC14D', '#C9BBE3', '#FFF3D8', '#F0654E', '#2FA58F'
PLACES = {
    1: {
        'company1': [300, 82, 280, 46], 'game1': [322, 164, 236, 62], 'visitors': [150, 385, 580, 150],
        'visitorScale': .8
    }, 2: {
        'company1': [270, 52, 340, 50], 'game1': [190, 126, 218, 62], 'game2': [472, 126, 218, 62], 'icon1':
        [254, 196, 90, 90], 'icon2': [536, 196, 90, 90], 'visitors': [110, 385, 660, 155], 'visitorScale': 1
    }, 3: {
        'company1': [66, 92, 170, 54], 'company2': [644, 92, 170, 54], 'game1': [290, 62, 300, 62], 'icon1':
        [360, 134, 160, 140], 'visitors': [70, 270, 740, 60], 'visitorScale': 3.3, 'visitorPivot': 1.68,
        'visitorSpread': .5, 'smallestVisitor': .12
    }, 4: {
        'company1': [270, 28, 340, 54], 'game1': [66, 118, 220, 62], 'game2': [594, 118, 220,
                                                                               62], 'icon1': [123, 184, 106, 106],
        'icon2': [651, 184, 106, 106], 'visitors': [80, 336, 720, 206], 'visitorScale': 1.2, 'smallestVisitor': .35
    },
}


def block(x, y, w, h, depth, colour, r=6):
    """A box from the front: its top recedes a little, and only its lower corners are round."""
    inset = depth * .45

    def face(top, c):
        return path(f'M{n(x)},{n(top)} h{n(w)} V{n(y+h-r)} q0,{r} {-r},{r} H{n(x+r)} q{-r},0 {-r},{-r} Z', c)

    return (poly([(x + inset, y - depth), (x + w - inset, y - depth), (x + w, y),
                  (x, y)], lite(colour, .3)) + face(y, colour) + face(y + h * .68, shade(colour, .12)))


def soft(x, y, rx, ry=12, op=.2):
    return ell(x, y, rx, ry, '#3A1F5C', op)


def sign(x, y, w, h, colour=INK, rim=None):
    return (rect(x, y + 4, w, h, 12, shade(rim or colour, .4)) + rect(x, y, w, h, 12, rim or colour) +
            rect(x + 4, y + 4, w - 8, h - 8, 9, colour))


def lamp(x, y, length=150, spread=52, colour=CREAM):
    return (poly([(x - 7, y), (x + 7, y), (x + spread, y + length), (x - spread, y + length)], colour, op=.16) +
            rect(x - 9, y - 14, 18, 16, 5, PLUM) + ell(x, y + 2, 8, 3.5, LAMP))


def tree(x, y):
    """So tall that its crown stays above the visitors' heads."""
    o = soft(4, 0, 30, 8) + path('M-1,-30 Q-7,-84 2,-128', 'none', '#A9653F', 6) + path(
        'M-3,-84 Q10,-94 18,-118', 'none', '#A9653F', 4)
    for dx, dy, r, c in ((-22, -138, 22, '#2F7A4A'), (24, -136, 21, '#2F7A4A'), (2, -128, 22, '#3E8F57'),
                         (-13, -158, 21, '#4A9E60'), (15, -160, 20, '#3E8F57'), (0, -176, 17, '#56A96B')):
        o += circ(dx, dy, r, c)
    o += ''.join(
        path(f'M{dx},{dy} q6,-6 12,-1', 'none', '#8ACB90', 2.4)
        for dx, dy in ((-24, -146), (-16, -166), (8, -164), (14, -142), (-6, -138)))
    return g(None,
             o,
             path('M-18,-34 H18 L13,0 H-13 Z', '#E8A87C'),
             path('M4,-34 H18 L13,0 H4 Z', '#D18F66'),
             t=f'translate({x},{y})')


def gameplay(x, y, w, h):
    """What the screens show: a figure that jumps for coins."""
    o = rect(0, 0, 128, 76, 6, '#7CC8EC') + rect(78, 9, 30, 8, 4, WHITE, .8) + rect(
        0, 58, 128, 18, 6, '#B0713E') + rect(0, 56, 128, 8, 0, '#56B85B')
    o += rect(74, 42, 34, 7, 2, '#B0713E') + rect(74, 40, 34, 4, 2, '#56B85B') + ''.join(
        circ(*at, 4.2, LAMP) for at in ((66, 22), (82, 30), (98, 30)))
    o += rect(32, 24, 20, 18, 6, CORAL) + rect(33, 40, 6, 7, 2, PLUM) + rect(46, 40, 8, 5, 2, PLUM) + circ(
        42, 31, 2, INK) + circ(48, 31, 2, INK)
    o += path('M14,52 Q17,40 26,36', 'none', WHITE, 2.4, .7) + ''.join(
        icon('heart', 10 + 11 * i, 10, 11, BERRY) for i in range(3))
    return g(None, o, t=f'translate({x},{y}) scale({w / 128:.3f},{h / 76:.3f})')


def demo(x, y, colour, s=1.):
    """A pillar with a game to try."""
    return g(None,
             soft(4, 2, 42, 10),
             block(-26, -58, 52, 60, 12, colour),
             rect(-34, -122, 68, 50, 8, INK),
             gameplay(-29, -117, 58, 40),
             rect(-5, -73, 10, 9, 2, INK),
             rect(-13, -66, 26, 9, 4.5, PAPER),
             circ(-7, -61.5, 2, INK),
             circ(7, -61.5, 2, BERRY),
             t=f'translate({x},{y}) scale({s})')


def balloons(x, y):
    o = ''
    for dx, dy, c in ((-16, -6, CORAL), (14, -14, LAMP), (0, -34, '#8E6FD0')):
        o += (path(f'M{x + dx},{y + dy} Q{x + dx * .5},{y + 30} {x},{y + 62}', 'none', LILAC, 1.6) +
              ell(x + dx, y + dy, 14, 17, c) + ell(x + dx - 4, y + dy - 6, 4, 5, lite(c, .5)))
    return o


def carpet(colour, rim, far=110):
    """Floor of the hall with the stand's carpet on it."""
    hall = [(far - 40, 268), (WIDE - far + 40, 268), (WIDE - 14, 560), (14, 560)]
    inner = [(far + 6, 280), (WIDE - far - 6, 280), (WIDE - 52, 546), (52, 546)]
    seams = ''.join(
        path(f'M{far + 6 + (WIDE - 2 * far - 12) * i / 8:.0f},280 L{52 + (WIDE - 104) * i / 8:.0f},546', 'none',
             WHITE, 1.6, .14) for i in range(1, 8))
    seams += ''.join(
        path(f'M{far + 6 - (far - 46) * t:.0f},{280 + 266 * t:.0f} H{WIDE - far - 6 + (far - 46) * t:.0f}', 'none',
             WHITE, 1.6, .14) for t in (.16, .36, .62))
    return poly([(x, y + 9) for x, y in hall], shade(rim, .4), 18) + poly(hall, rim, 18) + poly(
        inner, colour, 10) + seams + ropes(far)


def ropes(far):
    """Posts along both sides, taller the nearer they stand."""
    posts = [(far - 17 - (far - 50) * t, 276 + 270 * t, .5 + .5 * t) for t in (0, .24, .56, 1)]
    o = ''.join(
        path(f'M{n(px)},{n(py - 44 * ps)} Q{n((px + x) / 2)},{n((py + y) / 2 - 20 * s)} {n(x)},{n(y - 44 * s)}',
             'none', BERRY, 4.5 * s) for (px, py, ps), (x, y, s) in zip(posts, posts[1:]))
    o += ''.join(
        ell(x, y, 11 * s, 4 * s, shade(LAMP, .35)) + rect(x - 2.6 * s, y - 46 * s, 5.2 * s, 46 * s, 2, LAMP) +
        circ(x, y - 48 * s, 5 * s, lite(LAMP, .3)) for x, y, s in posts)
    return o + g(None, o, t=f'translate({WIDE},0) scale(-1,1)')


def floor():
    return carpet('#8573B5', '#B7A6DB')


def custom_floor():
    return carpet('#C08A74', '#EFCFB5', 70) + path('M396,274 H484 L590,551 H290 Z', LAMP, op=.35)


def small():
    o = soft(440, 312, 210, 16) + rect(290, 100, 300, 208, 14, '#F08A6B') + rect(290, 276, 300, 32, 10,
                                                                                 shade('#F08A6B', .2))
    o += ''.join(rect(290 + i * 60, 100, 30, 176, 0, WHITE, .12) for i in range(5)) + sign(300, 82, 280, 46)
    o += sign(322, 164, 236, 62, CREAM, LAMP) + lamp(330, 146, 120, 34) + lamp(550, 146, 120, 34)
    return (o + tree(258, 324) + demo(612, 326, '#5A6FD8') + soft(440, 322, 96, 10) +
            block(360, 270, 160, 52, 14, TEAL) + rect(384, 238, 40, 20, 5, PAPER) + rect(448, 242, 46, 14, 4, BERRY) +
            balloons(292, 76))


def medium():
    o = soft(440, 312, 330, 18)
    for x, c in ((176, '#4D8FD6'), (458, '#8E6FD0')):
        o += rect(x, 116, 246, 194, 16, c) + rect(x, 282, 246, 28, 10, shade(c, .22)) + circ(
            x + 123, 236, 62, lite(c, .35), .5)
        o += sign(x + 14, 126, 218, 62, CREAM, LAMP) + block(x + 73, 288, 100, 26, 12, PAPER)
    o += rect(164, 88, 552, 16, 8, PLUM) + rect(164, 88, 14, 226, 7, PLUM) + rect(702, 88, 14, 226, 7, PLUM) + sign(
        270, 52, 340, 50)
    o += ''.join(lamp(x, 118, 180, 44) for x in (226, 372, 508, 654))
    return o + demo(440, 326, CORAL) + tree(134, 326) + tree(746, 326)


def large():
    o = soft(440, 312, 420, 20) + rect(236, 40, 408, 268, 22, '#4A3A82') + rect(250, 54, 380, 216, 14, '#2A1F55')
    o += ''.join(
        poly([(440, 200), (440 + math.cos(a) * 300,
                           200 + math.sin(a) * 300), (440 + math.cos(a + .13) * 300, 200 + math.sin(a + .13) * 300)],
             '#8E6FD0',
             op=.3) for a in [math.radians(i * 15) for i in range(24)]
    ).join((
        '<clipPath id="wall"><rect x="250" y="54" width="380" height="216" rx="14"/></clipPath><g clip-path="url(#wall)">',
        '</g>'))
    o += circ(440, 200, 76, LAMP, .9) + circ(440, 200, 68, '#6B55A8') + sign(290, 62, 300, 62, CREAM, BERRY)
    for x in (62, 640):
        o += rect(x, 70, 178, 240, 18, CORAL) + rect(x, 284, 178, 26, 10, shade(CORAL, .22)) + sign(
            x + 4, 92, 170, 54)
        o += rect(x + 19, 158, 140, 88, 10, INK) + gameplay(x + 25, 164, 128, 76)
    o += block(250, 288, 380, 30, 16, '#6B55A8') + ''.join(circ(270 + i * 34, 303, 4, LAMP) for i in range(11))
    return o + ''.join(lamp(x, 50, 230, 60, c) for x, c in ((290, '#F7B7CE'), (590, '#BDEBF2')))


def mascot(x, y):
    """The hero of the screens' game as a statue on a round dais."""
    dais = (soft(0, 12, 92, 20) + ell(0, 8, 84, 20, shade(LAMP, .35)) + rect(-84, -8, 168, 16, 0, shade(LAMP, .35)) +
            ell(0, -8, 84, 20, LAMP) + ell(0, -9, 70, 15, CREAM) +
            ''.join(circ(i * 24, 20 - i * i * 1.15, 3, CREAM) for i in range(-3, 4)))
    hero = (soft(0, -9, 42, 8) + rect(-28, -30, 20, 22, 7, PLUM) + rect(8, -30, 20, 22, 7, PLUM) +
            path('M-36,-58 L-52,-44 M36,-62 L54,-84', 'none', shade(CORAL, .15), 13) +
            rect(-40, -94, 80, 72, 24, shade(CORAL, .18)) + rect(-40, -94, 80, 64, 24, CORAL) +
            rect(-26, -88, 26, 6, 3, lite(CORAL, .45)) +
            ''.join(ell(dx, -66, 5.5, 7.5, INK) + circ(dx - 1.5, -69, 2, WHITE)
                    for dx in (-14, 14)) + path('M-9,-51 Q0,-42 9,-51', 'none', INK, 3.4) +
            circ(59, -98, 15, shade(LAMP, .25)) + circ(58, -100, 14, LAMP) + icon('star', 58, -100, 19, CREAM))
    return g(None, dais, hero, t=f'translate({x},{y})')


def large_front():
    """The crowd leaves the middle free, so the stand's show pieces are there, each pillar with a player."""
    players = ''.join(
        g(None, figure(look, side), t=f'translate({x},556) scale(.8)')
        for look, side, x in ((3, 'left', 268), (13, 'right', 612)))
    return demo(318, 530, '#5A6FD8') + demo(562, 530, TEAL) + mascot(440, 516) + players


def custom():
    """A convention of one's own: the whole hall."""
    o = soft(440, 300, 430, 20)
    for x in (52, 580):
        o += (rect(x, 96, 248, 204, 18, '#2F8F9E') + rect(x, 272, 248, 28, 10, shade('#2F8F9E', .22)) +
              circ(x + 124, 236, 66, lite('#2F8F9E', .4), .5))
        o += sign(x + 14, 118, 220, 62, CREAM, LAMP) + block(x + 64, 288, 120, 18, 12, PAPER)
    o += (path('M300,306 V170 A140,120 0 0 1 580,170 V306 H528 V178 A88,80 0 0 0 352,178 V306 Z', '#F0B23A') +
          path('M352,306 V178 A88,80 0 0 1 528,178 V306 Z', '#5B2F66'))
    o += path('M528,306 V178 A88,80 0 0 0 440,98 V50 A140,120 0 0 1 580,170 V306 Z', shade('#F0B23A', .14))
    o += ''.join(
        circ(440 + math.cos(math.radians(a)) * 114, 174 + math.sin(math.radians(a)) * 100, 6, CREAM)
        for a in range(180, 361, 20))
    gate = f'<clipPath id="gate">{path("M352,306 V178 A88,80 0 0 1 528,178 V306 Z", WHITE)}</clipPath>'
    rays = ''.join(
        poly([(440, 232), (440 + math.cos(a) * 200,
                           232 + math.sin(a) * 200), (440 + math.cos(a + .2) * 200, 232 + math.sin(a + .2) * 200)],
             '#F7B7CE',
             op=.22) for a in [math.radians(i * 24) for i in range(15)])
    o += gate + g(None, rays, circ(440, 232, 80, LAMP, .28), extra='clip-path="url(#gate)"') + g(
        None, mascot(0, 0), t='translate(440,286) scale(.84)')
    for pole in (64, 816):
        o += rect(pole - 3, 52, 6, 46, 3, CREAM) + circ(pole, 50, 6, LAMP) + bunting(
            (pole, 58), (440 + (pole - 440) * .44, 58), (CORAL, LAMP, TEAL, '#8E6FD0'), 7, 44)
    o += sign(270, 28, 340, 54, INK, BERRY)
    return o + balloons(33, 200) + balloons(849, 200)


# --- the stands on offer, as pictures for their cards
def lettering(place, colour, marks):
    """Stands in for a name on a sign."""
    x, y, w, h = place
    return ''.join(
        icon(mark, x + w / 2 + (i - 1) * h * .95, y + h / 2, h * .66, colour) for i, mark in enumerate(marks))


def preview(number, stand, left, top, width, visitors):
    """Shows that part of the stand's frame. The dearer the stand, the more visitors."""
    height, places = width * 200 / 360, PLACES[number]
    o = rect(left, top, width, height, 0, '#4A3A82') + circ(440, 250, width * .36, '#FFE0B0', .1) + circ(
        440, 250, width * .48, '#FFE0B0', .07)
    o += rect(left, 268, width, height, 0, '#8573B5') + stand()
    for name, place in places.items():
        if name.startswith('company'): o += lettering(place, CREAM, ('star', 'gamepad-variant', 'star'))
        if name.startswith('game'): o += lettering(place, BERRY, ('ghost', 'heart', 'sword'))
        if name.startswith('icon'):
            o += sized(controller() if name == 'icon1' else joystick(), place[0] + place[2] / 2,
                       place[1] + place[3] / 2, place[3] * .85)
    rows = sorted((top + height - 14 - (i * 7 % 3) * (top + height - 350) / 3,
                   left + width * (.1 + .8 * (i + .5) / visitors), i) for i in range(visitors))
    o += ''.join(
        g(None, figure(i % len(CROWD), 'left' if x < 440 else 'right'), t=f'translate({n(x)},{n(y)}) scale(.8)')
        for y, x, i in rows)
    frame = f'<clipPath id="card">{rect(left, top, width, height, 14 * width / 360, WHITE)}</clipPath>'
    return document(
        g(None,
          frame,
          g(None, o, extra='clip-path="url(#card)"'),
          t=f'scale({360 / width:.4f}) translate({-left},{-top})'), 360, 200)


def previews():
    offers = (1, small, 110, 16, 660, 2), (2, medium, 60, 20, 760, 7), (3, large, 10, 10, 860, 18)
    return [Picture(f'images/panels/panel_booth{offer[0]}.svg', partial(preview, *offer)) for offer in offers]


LAYERS = {
    'boothFloor': floor, 'boothSmallBg': small, 'boothMediumBg': medium, 'boothLargeBg': large, 'boothLargeFg':
    large_front, 'boothCustomFloor': custom_floor, 'boothCustom': custom
}


def draw_layer(name):
    return document(LAYERS[name](), WIDE, HIGH)


def places():
    return json.dumps(PLACES, indent=1) + '\n'


def pictures():
    return ([Picture('data/booths.json', places)] +
            [Picture(f'images/superb/{name}.svg', partial(draw_layer, name)) for name in LAYERS] + previews())
