"""The world around the offices. Each world is painted in the shades of one hue, so that the lit room stands out."""
import random
from typing import NamedTuple

from kit import box, circ, ell, flat, iso, mix, n, on_y0, path, poly, pts, rect
from furniture import line

# What has to be painted around the middle of a screen, in pixels, for the widest window and the farthest scroll.
LEFT, RIGHT, TOP, BOTTOM = -1270, 1270, -690, 440
ZONE = 1334  # from the middle of one zone of the headquarters to the next


class Hue(NamedTuple):
    dark: str
    middle: str
    light: str
    lamp: str  # lit windows and headlights

    def __call__(self, t):
        """A shade: 0 is the darkest, 1 the lightest."""
        return mix(self.dark, self.middle, t * 2) if t < .5 else mix(self.middle, self.light, t * 2 - 1)


DUSK = Hue('#35235F', '#6B5099', '#C5ACDC', '#FFD58A')
MORNING = Hue('#2F7F78', '#6DB5A0', '#D3EBCB', '#FFF3C4')
NOON = Hue('#2E78AE', '#63AED2', '#C4E9F2', '#E9F8F7')
NIGHT = Hue('#0E2148', '#25467F', '#6F9BD0', '#FFD98F')


def ground(stops, uid, left=LEFT, right=RIGHT):
    """stops: colours from the top left to the bottom right."""
    o = f'<defs><linearGradient id="{uid}" x1="0" y1="0" x2=".35" y2="1">'
    o += ''.join(f'<stop offset="{n(i/(len(stops)-1))}" stop-color="{c}"/>' for i, c in enumerate(stops))
    return o + '</linearGradient></defs>' + rect(left - 4, TOP - 4, right - left + 8, BOTTOM - TOP + 8, 0,
                                                 f'url(#{uid})')


def spill(x, y, rx, ry, colours=('#FFB98A', '#F59C9C', '#C77FB0'), uid='spill', op=.75):
    """The room's own light on the ground around it."""
    a, b, c = colours
    return (
        f'<defs><radialGradient id="{uid}"><stop offset="0" stop-color="{a}" stop-opacity="{op}"/><stop offset=".62" stop-color="{b}" stop-opacity="{n(op*.47)}"/>'
        f'<stop offset="1" stop-color="{c}" stop-opacity="0"/></radialGradient></defs>' +
        ell(x, y, rx, ry, f'url(#{uid})'))


# --- a quiet town
def tree(x, y, k, h):
    px, py = iso(x, y)
    o = ell(px + 8 * k, py + 3, 32 * k, 12 * k, h(0), .35) + rect(px - 3.5 * k, py - 34 * k, 7 * k, 35 * k, 3, h(.2))
    o += path(
        f'M{n(px-28*k)},{n(py-46*k)} C{n(px-34*k)},{n(py-78*k)} {n(px-14*k)},{n(py-108*k)} {n(px)},{n(py-108*k)} C{n(px+15*k)},{n(py-108*k)} {n(px+34*k)},{n(py-78*k)} {n(px+28*k)},{n(py-46*k)} C{n(px+24*k)},{n(py-26*k)} {n(px-24*k)},{n(py-26*k)} {n(px-28*k)},{n(py-46*k)} Z',
        h(.36))
    o += path(
        f'M{n(px-28*k)},{n(py-46*k)} C{n(px-34*k)},{n(py-78*k)} {n(px-14*k)},{n(py-108*k)} {n(px)},{n(py-108*k)} C{n(px+8*k)},{n(py-100*k)} {n(px+14*k)},{n(py-60*k)} {n(px-4*k)},{n(py-33*k)} C{n(px-18*k)},{n(py-30*k)} {n(px-27*k)},{n(py-36*k)} {n(px-28*k)},{n(py-46*k)} Z',
        h(.54))
    return o + path(f'M{n(px-20*k)},{n(py-62*k)} q{n(3*k)},{n(-18*k)} {n(12*k)},{n(-28*k)}', 'none', h(.66), 3 * k,
                    .7)


def bush(x, y, k, h):
    px, py = iso(x, y)
    o = ell(px + 4 * k, py + 2, 24 * k, 9 * k, h(0), .3)
    for dx, dy, r, t in ((-12, -9, 13, .5), (12, -8, 12, .36), (1, -14, 14, .46)):
        o += ell(px + dx * k, py + dy * k, r * k, r * .85 * k, h(t))
    return o


def hedge(x, y, dx, dy, h):
    return box(x, y, 0, dx, dy, .42, h(.45), 9, top=h(.58), right=h(.3))


def fence(x, y, length, h):
    """White pickets along x."""
    o = line([iso(x, y + .1), iso(x + length, y + .1)], h(0), 7, .2) + ''.join(
        line([iso(x, y, z), iso(x + length, y, z)], h(.74), 3) for z in (.16, .36))
    for i in range(int(length / .24) + 1):
        (a, b), (_, top) = iso(x + i * .24, y), iso(x + i * .24, y, .5)
        o += poly([(a - 3, b), (a + 3, b + 2), (a + 3, top + 2), (a, top - 3), (a - 3, top)], h(.88))
    return o


def mailbox(x, y, h):
    (a, b), (_, top) = iso(x, y), iso(x, y, .62)
    o = ell(a + 4, b + 1, 12, 5, h(0), .3) + rect(a - 2, top, 4, b - top, 1, h(.3)) + path(
        f'M{n(a-13)},{n(top+3)} v-10 q0,-8 8,-8 l16,8 q-8,0 -8,8 v10 Z', h(.72))
    return o + path(f'M{n(a+3)},{n(top+11)} v-10 q0,-8 8,-8 q7,1 7,9 v9 Z', h(.5)) + path(
        f'M{n(a-6)},{n(top-14)} v-9 h7', 'none', h.lamp, 2.6)


def cast(x, y, dx, dy, h, reach=.5):
    """The long soft shadow of a solid thing."""
    return poly([
        iso(x, y + dy),
        iso(x + dx, y + dy),
        iso(x + dx + reach, y + dy + reach * .4),
        iso(x + dx + reach, y + reach * .6),
        iso(x + dx, y)
    ],
                h(0),
                6,
                op=.26)


def house(x, y, dx, dy, wall, h, tone=.6, windows=((.12, .36), (.7, .36)), lit=(0, 1), door=.42, chimney=False):
    """A gabled house; windows are (share of the front, height), lit the numbers of those with light behind them."""
    e, ridge = .2, wall + dy * .45
    o = cast(x, y, dx, dy, h, .9) + on_y0(x, 0, dx, wall, h(tone), 1, y=y + dy)
    o += poly([
        iso(x + dx, y, 0),
        iso(x + dx, y + dy, 0),
        iso(x + dx, y + dy, wall),
        iso(x + dx, y + dy / 2, ridge),
        iso(x + dx, y, wall)
    ], h(tone - .22), 1)
    bargeboard = [
        iso(x + dx + .12, y + dy + e, wall - .12),
        iso(x + dx + .12, y + dy / 2, ridge + .08),
        iso(x + dx + .12, y + .05, wall + .02)
    ]
    o += line(bargeboard, h(tone - .12), 4.5)
    o += poly([
        iso(x - e, y + dy + e, wall - .12),
        iso(x + dx + e, y + dy + e, wall - .12),
        iso(x + dx + e, y + dy / 2, ridge + .08),
        iso(x - e, y + dy / 2, ridge + .08)
    ], h(tone - .26), 3)
    for i in range(1, 5):
        t = i / 5
        at = lambda px: iso(px, y + dy + e - t * (dy / 2 + e), wall - .12 + t * (ridge - wall + .2))
        o += line([at(x - e), at(x + dx + e)], h(tone - .08), 1.4, .55)
    if chimney:
        o += box(x + dx * .25, y + dy * .55, ridge - .25, .34, .34, .6, h(tone - .05), 1)
    for i, (a, b) in enumerate(windows):
        wx, wz, glow = x + a * dx, b * wall, i in lit
        if glow:
            px, py = iso(wx + .2, y + dy, wz + .2)
            o += ell(px, py, 34, 30, h.lamp, .12)
        o += on_y0(wx - .05, wz - .05, .52, .6, h(tone + .16), 2, y=y + dy + .01) + on_y0(
            wx, wz, .42, .5, h.lamp if glow else h(tone - .3), 1, y=y + dy + .01)
        o += on_y0(wx + .19, wz, .04, .5, h(tone + .1), 0, y=y + dy + .012) + on_y0(
            wx, wz + .24, .42, .03, h(tone + .1), 0, y=y + dy + .012)
    if door is not None:
        o += on_y0(x + door * dx, 0, .44, .98, h(tone - .34), 2, y=y + dy + .01) + on_y0(
            x + door * dx + .32, .45, .05, .06, h.lamp, 0, y=y + dy + .02)
        o += flat(x + door * dx - .08, y + dy + .02, .6, .34, h(tone + .1), op=.8)
    return o


def car(x, y, h, tone=.55, lights=True, away=False):
    """Looks to the lower right, or drives away from there to the upper left."""
    o = cast(x, y, 2.3, 1.05, h, .3)
    o += box(x, y, .16, 2.3, 1.0, .36, h(tone), 9, top=h(tone + .12), right=h(tone - .2)) + box(
        x + .5, y + .1, .56, 1.2, .8, .3, h(tone - .1), 8, top=h(tone + .16), left=h(tone + .34), right=h(tone + .2))
    o += on_y0(x + 1.07, .56, .07, .32, h(tone), 0, y=y + .93)
    for w in (.45, 1.85):
        px, py = iso(x + w, y + 1.04, .2)
        o += ell(px, py, 13, 16, h(0)) + ell(px + 1, py, 6, 8, h(.7))
    for k in (.16, .72):
        px, py = iso(x + 2.36, y + k, .38)
        o += (ell(px + 10, py + 6, 30, 16, '#FF6B6B' if away else h.lamp, .14) if lights else '') + ell(
            px, py, 5, 6, '#FF8A7A' if away else h.lamp if lights else h(.95))
    return o


def street_lamp(x, y, h, lit=True):
    px, py = iso(x, y)
    o = (ell(px, py + 6, 120, 58, 'url(#lampGlow)', .55) if lit else '') + ell(px, py, 11, 5, h(0), .6) + rect(
        px - 2.5, py - 150, 5, 150, 2.5, h(.12))
    o += path(f'M{n(px)},{n(py-148)} q2,-14 22,-12', 'none', h(.12), 5)
    if lit:
        o += circ(px + 25, py - 152, 42, 'url(#lampGlow)', .8) + circ(px + 25, py - 154, 8, '#FFEBB5')
    return o + path(f'M{n(px+14)},{n(py-157)} q11,-13 22,0 Z', h(.12), h(.12), 2)


def street(y, width, h, left=-30, right=30, tone=.2):
    """Runs along x, with a kerb on its far side and a broken line in its middle."""
    o = flat(left, y, right - left, width, h(tone), op=.7) + flat(
        left, y - .3, right - left, .3, h(.75), op=.45) + flat(left, y + width, right - left, .22, h(.75), op=.25)
    return o + ''.join(flat(i, y + width / 2 - .06, 1, .12, h(.95), op=.5) for i in range(left, right, 2))


class Scene:
    """Collects things that stand on the ground and draws them from back to front."""

    def __init__(self):
        self.things, self.spots = [], []

    def add(self, x, y, drawing):
        self.things.append((x + y, drawing))
        self.spots.append((x, y))

    def draw(self):
        return ''.join(d for _, d in sorted(self.things, key=lambda t: t[0]))


def inside(x, y, areas):
    return any(a <= x <= c and b <= y <= d for a, b, c, d in areas)


def suburb(h, seed, keep_free, streets=((8.7, 2.5), (-15.2, 2.4)), lit=True):
    """Gardens and gabled houses in rows along the streets. keep_free: areas (x, y, x, y) for what is placed by hand."""
    r, s, o = random.Random(seed), Scene(), ''
    for row in (-21.5, -10.6, -5.2, 2.6, 13.2):
        x = -25 + r.uniform(0, 3)
        while x < 26:
            dx, dy = r.uniform(2.7, 3.3), r.uniform(2.1, 2.5)
            if not inside(x + dx / 2, row + dy / 2, keep_free):
                two = r.random() < .35
                holes = ((.12, .32), (.7, .32)) + (((.12, .68), (.4, .68), (.7, .68)) if two else ())
                s.add(
                    x + dx / 2, row + dy / 2,
                    house(x, row, dx, dy, 2.5 if two else 1.5, h, r.uniform(.48, .64), holes,
                          [i for i in range(len(holes)) if r.random() < .5] if lit else (), .42,
                          r.random() < .5))
                o += flat(x - 1.3, row - 1, dx + 2.6, dy + 3, h(r.uniform(.4, .66)), op=.22, r=10)
                s.add(x + dx / 2, row + dy + 1.6, flat(x + .42 * dx, row + dy + .3, .44, 1.5, h(.7), op=.25))
            for tx, ty in ((x - 1.1, row + r.uniform(-.4, 2)), (x + dx + .7, row + dy + r.uniform(.3, 1.2))):
                if not inside(tx, ty, keep_free) and r.random() < .8:
                    s.add(
                        tx, ty,
                        tree(tx, ty, r.uniform(.65, 1.1), h) if r.random() < .7 else bush(
                            tx, ty, r.uniform(.8, 1.2), h))
            x += dx + r.uniform(2.2, 3.6)
    for _ in range(90):
        x, y = r.uniform(-24, 24), r.uniform(-24, 20)
        near_street = any(top - 1 < y < top + w + .6 for top, w in streets)
        near_house = any(abs(sx - x) < 2.6 and abs(sy - y) < 2.2 for sx, sy in s.spots)
        if not near_street and not near_house and not inside(x, y, keep_free):
            s.add(x, y, tree(x, y, r.uniform(.6, 1.15), h) if r.random() < .6 else bush(x, y, r.uniform(.7, 1.2), h))
    return o + ''.join(street(y, w, h) for y, w in streets), s


# --- a town of flat-roofed houses, a city, a skyline
def windows(x, y, z, dx, dy, height, h, tone, step, glass, lit=0, r=None, high=17, wide=15, gap=19):
    """Rows of windows on both faces, some of them lit; their sizes are in pixels along a wall."""
    w, period, half, o = wide / 78.26, (wide + gap) / 78.26, high / 140, ''
    rows = [z + .36 + i * step for i in range(int((height - .1) / step))]
    for length, corner, dark, glow in ((dx, lambda at, up: iso(x + at, y + dy, up), h(tone + glass), .85),
                                       (dy, lambda at, up: iso(x + dx, y + at, up), h(tone - .17 + glass * .8), .6)):
        count = int((length - .3 + period - w) / period)
        first = (length - count * period + period - w) / 2
        panes = {False: '', True: ''}
        for row in rows:
            for at in (first + i * period for i in range(count)):
                pane = pts([
                    corner(at, row - half),
                    corner(at + w, row - half),
                    corner(at + w, row + half),
                    corner(at, row + half)
                ])
                panes[lit > 0 and r.random() < lit] += f'M{pane} Z '
        o += path(panes[False], dark, op=.5) + path(panes[True], h.lamp, op=glow)
    return o


def block(x, y, z, dx, dy, height, h, tone, r, step=.5, glass=.22, lit=0, roof=True, **look):
    top = z + height
    o = box(x, y, z, dx, dy, height, h(tone), 1, top=h(tone + .16), right=h(tone - .17))
    o += windows(x, y, z, dx, dy, height, h, tone, step, glass, lit, r, **look)
    if roof:  # a parapet and what stands on roofs
        o += flat(x + .09, y + .09, dx - .18, dy - .18, h(tone + .06), top)
        o += line([iso(x + .09, y + dy - .09, top),
                   iso(x + .09, y + .09, top),
                   iso(x + dx - .09, y + .09, top)], h(tone - .1), 2, .5)
        o += r.choice(ROOFS)(x, y, top, dx, dy, h, tone, r) if dx > 1.7 else ''
    return o


# --- what stands on roofs
def stairhead(x, y, z, dx, dy, h, tone, r):
    a, b = x + dx * r.uniform(.2, .5), y + dy * r.uniform(.2, .5)
    return box(a,
               b,
               z,
               r.uniform(.3, .6),
               r.uniform(.3, .6),
               r.uniform(.14, .34),
               h(tone + .02),
               1,
               top=h(tone + .2),
               right=h(tone - .2))


def water_tank(x, y, z, dx, dy, h, tone, r):
    a, b = x + dx * r.uniform(.3, .65), y + dy * r.uniform(.3, .6)
    (px, py), k = iso(a, b, z + .2), .2 * 99
    o = ''.join(
        line([iso(a + p, b + q, z), iso(a + p, b + q, z + .22)], h(tone - .2), 2.4)
        for p, q in ((-.12, .12), (.12, -.12), (.13, .13)))
    o += rect(px - k, py - 30, 2 * k, 32, 2, h(tone - .02)) + rect(
        px + 2, py - 30, k - 2, 32, 2, h(tone - .14)) + ell(px, py + 2, k, k * .45, h(tone - .06))
    return o + path(
        f'M{n(px-k-2)},{n(py-29)} L{n(px)},{n(py-46)} L{n(px+k+2)},{n(py-29)} Q{n(px)},{n(py-19)} {n(px-k-2)},{n(py-29)} Z',
        h(tone + .18))


def roof_garden(x, y, z, dx, dy, h, tone, r):
    o = flat(x + .25, y + .25, dx - .5, dy - .5, h(tone + .13), z) + flat(x + dx * .45, y + .25, .16, dy - .5,
                                                                          h(tone + .28), z)
    for a, b in ((.28, .3), (.74, .28), (.26, .66), (.76, .7), (.7, .48)):
        px, py = iso(x + a * dx, y + b * dy, z)
        size = r.uniform(6, 10)
        o += ell(px + 2, py + 1, size, size * .5,
                 h(tone - .2), .5) + circ(px, py - size * .8, size, h(tone - .05)) + circ(
                     px - size * .25, py - size * 1.05, size * .6, h(tone + .1))
    return o


def coolers(x, y, z, dx, dy, h, tone, r):
    o = ''
    for i in range(2 + r.randint(0, 1)):
        a, b = x + .3 + i * .45, y + dy * .3
        o += box(a, b, z, .34, .5, .16, h(tone), 1, top=h(tone + .2), right=h(tone - .18)) + ell(
            *iso(a + .17, b + .25, z + .162), 12, 6, h(tone - .1))
    return o + line([iso(x + .3, y + dy * .75, z + .05), iso(x + dx - .3, y + dy * .75, z + .05)], h(tone + .22), 4)


def helipad(x, y, z, dx, dy, h, tone, r):
    px, py = iso(x + dx / 2, y + dy / 2, z)
    o = ell(px, py, 62, 31, h(tone - .08)) + ell(
        px, py, 55, 27.5, 'none', extra=f'stroke="{h(tone+.28)}" stroke-width="3"')
    return o + path(
        f'M{pts([iso(x+dx/2-.2, y+dy/2-.14, z), iso(x+dx/2+.2, y+dy/2-.14, z)])} M{pts([iso(x+dx/2-.2, y+dy/2+.14, z), iso(x+dx/2+.2, y+dy/2+.14, z)])} '
        f'M{pts([iso(x+dx/2, y+dy/2-.14, z), iso(x+dx/2, y+dy/2+.14, z)])}', 'none', h(tone + .28), 4)


def mast(x, y, z, dx, dy, h, tone, r):
    a = iso(x + dx * .4, y + dy * .4, z + .1)
    o = box(x + dx * .3, y + dy * .3, z, .42, .42, .1, h(tone), 1, top=h(tone + .18), right=h(tone - .18)) + rect(
        a[0] - 1.5, a[1] - 84, 3, 84, 1, h(tone + .1))
    return o + ''.join(rect(a[0] - w, a[1] - t, 2 * w, 2.4, 1, h(tone + .1)) for w, t in ((11, 26), (8, 44), (5, 62)))


ROOFS = stairhead, stairhead, water_tank, roof_garden, coolers, helipad, mast, roof_garden


def depth(h, op=.3):
    """Far away the air is lighter; towards the edges of the screen the eye should not stay. Symmetric, so that neighbouring parts fit together."""
    top, low = h(.95), h(.05)
    o = f'<defs><linearGradient id="air" x1="0" y1="0" x2="0" y2="1"><stop offset=".2" stop-color="{top}" stop-opacity="{op}"/><stop offset=".62" stop-color="{top}" stop-opacity="0"/></linearGradient>'
    o += f'<linearGradient id="near" x1="0" y1="0" x2="0" y2="1"><stop offset=".55" stop-color="{low}" stop-opacity="0"/><stop offset="1" stop-color="{low}" stop-opacity="{op}"/></linearGradient></defs>'
    whole = lambda c: rect(-4000, TOP - 4, 8000, BOTTOM - TOP + 8, 0, c)
    return whole('url(#air)') + whole('url(#near)')


def awning(x, y, z, dx, h, tone):
    o = ''
    stripes = int(dx / .25)
    for i in range(stripes):
        a, b = x + i * dx / stripes, x + (i + 1) * dx / stripes
        o += poly(
            [iso(a, y, z), iso(b, y, z), iso(b, y + .45, z - .3),
             iso(a, y + .45, z - .3)], h(tone + (.25 if i % 2 else 0)), .6)
    return o


def shop(x, y, dx, dy, height, h, tone, r):
    """A town house with a shop window and an awning on its street side."""
    o = cast(x, y, dx, dy, h, .8) + block(
        x, y, 0, dx, dy, height, h, tone, r, step=.85, high=34, wide=24, gap=22, glass=-.28)
    o += on_y0(x, 0, dx, .95, h(tone - .08), y=y + dy + .01) + on_y0(
        x + .2, .12, dx - 1.05, .62, h(tone + .3), 1, y=y + dy + .015) + on_y0(
            x + dx - .62, 0, .4, .78, h(tone - .32), 1, y=y + dy + .015)
    o += poly([
        iso(x + .3, y + dy + .02, .12),
        iso(x + .6, y + dy + .02, .12),
        iso(x + 1.0, y + dy + .02, .74),
        iso(x + .7, y + dy + .02, .74)
    ],
              h(1),
              op=.35)
    return o + awning(x + .08, y + dy, 1.12, dx - .16, h, tone + .05)


def town(h, seed, keep_free, streets=((9.4, 2.5), (-9.6, 2.3))):
    """Shops and trees along wide streets in the morning."""
    r, s, o = random.Random(seed), Scene(), ''
    for y, w in streets:
        o += flat(-30, y - 1.2, 60, w + 2.3, h(.78), op=.35) + street(y, w, h, tone=.36)
    for row, deep in ((-20, 2.6), (-15.6, 2.8), (-5.9, 2.6), (-1.9, 2.6), (3.6, 2.8), (14, 2.6)):
        x = -26 + r.uniform(0, 2)
        while x < 27:
            dx = r.uniform(2.4, 3.6)
            if not inside(x + dx / 2, row + deep / 2, keep_free):
                s.add(x + dx / 2, row + deep / 2,
                      shop(x, row, dx, deep, r.choice((1.9, 2.7, 2.7, 3.5)), h, r.uniform(.5, .7), r))
            x += dx + (r.uniform(.1, .3) if r.random() < .6 else r.uniform(1.4, 2.6))
    for y, w in streets:
        for x in range(-24, 26, 3):
            for ty in (y - .9, y + w + .6):
                if not inside(x, ty, keep_free):
                    s.add(x, ty, tree(x, ty, r.uniform(.6, .85), h))
    return o, s


def city(h,
         seed,
         keep_free,
         left=LEFT,
         right=RIGHT,
         origin=(0, 0),
         floor=-5.2,
         heights=(.6, 2.6),
         tones=(.4, .75),
         lit=0,
         step=3):
    """Roofs far below the office, from left to right, for a room whose corner lies at origin. Each block has its own
    chance, so that two pictures of neighbouring parts fit together."""
    o = ''
    for total in range(-60, 61, step):
        for x in range(-60, 61, step):
            y = total - x
            px, py = iso(x, y, floor)
            if not (left - 330 < px + origin[0] < right + 330
                    and TOP - 100 < py + origin[1] < BOTTOM + heights[1] * 70 + 160) or inside(x, y, keep_free):
                continue
            r = random.Random(seed * 100003 + x * 317 + y)
            height, tone, dx, dy = r.uniform(*heights), r.uniform(*tones), r.uniform(1.8, 2.3), r.uniform(1.8, 2.3)
            o += block(x, y, floor, dx, dy, height, h, tone, r, lit=lit)
    return o
