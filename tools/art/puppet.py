"""The skeleton under every animated person: poses, joints, and the parts that need no personality.

Coordinates are (forward, right, up) in units of the person, from the floor point under the seat; the same pose is
seen from the front (facing south-east) or from behind (facing north-west).
"""
from dataclasses import dataclass, field, fields

from kit import *

UNIT = 62.5
ZOOM = 1.3  # the people's size against the furniture
CHAIR = '#5B4A86'
SHOE = '#FFF8EC'
UPPER_ARM, FOREARM = .37, .35
HIPS = .70


@dataclass(frozen=True)
class Hand:
    at: tuple  # the wrist
    aim: tuple = (1, -.1, -.15)  # where the fingers point
    palm: tuple = (0, 0, -1)  # where the palm looks
    curl: float = .35  # 0 flat, 1 fist
    spread: float = 0  # 1 fans the fingers out
    elbow: tuple = (-.25, .55, -1)  # where the elbow would like to go; right is outwards for either arm
    taps: tuple = (0, 0, 0, 0)  # how far each finger is lifted
    front: float = 0  # above .5 the hand lies over the head and is drawn with it


@dataclass(frozen=True)
class Pose:
    chest: tuple = (.07, 0, 1.19)
    head: tuple = (.12, 0, 1.60)
    tilt: float = 0
    gaze: tuple = (0, 0)  # moves the face on the head, in pixels
    right: Hand = field(default_factory=lambda: Hand((.53, .13, .86)))
    left: Hand = field(default_factory=lambda: Hand((.53, -.13, .86)))
    feet: tuple = (0, 0)  # lifted toes, right and left
    recline: float = 0
    stands: float = 0  # how much higher the hips are than on a chair
    eyes: str = 'open'
    mouth: str = 'smile'
    brow: float = 0
    prop: str = ''  # pad or cup
    item: tuple = (0, 0, 0)  # where it is
    turn: float = 0  # how far the pad stands up or the cup is tipped
    tool: str = 'right'  # the hand with the pen


def blend(a, b, t):
    """Any two poses, or parts of them, mixed; words change half way."""
    if isinstance(a, (Pose, Hand)):
        return type(a)(*(blend(getattr(a, f.name), getattr(b, f.name), t) for f in fields(a)))
    if isinstance(a, tuple):
        return tuple(blend(x, y, t) for x, y in zip(a, b))
    return (a if t < .5 else b) if isinstance(a, str) else a + (b - a) * t


def add(a, b, k=1):
    return tuple(x + y * k for x, y in zip(a, b))


def sub(a, b):
    return tuple(x - y for x, y in zip(a, b))


def dot(a, b):
    return sum(x * y for x, y in zip(a, b))


def cross(a, b):
    return (a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0])


def unit(a):
    d = math.sqrt(dot(a, a)) or 1
    return tuple(x / d for x in a)


class View:
    """One pose seen from one side, as the offices' grid shows it."""
    yaw, pitch = math.radians(45), .5  # how far the person is turned from the viewer; how flat the floor looks

    def __init__(self, pose, front, slim=False):
        self.pose, self.front, self.slim = pose, front, slim
        self.near, self.far = ('right', 'left') if front else ('left', 'right')

    def at(self, f, r, z):
        if not self.front:
            f, r = -f, -r
        sin, cos = math.sin(self.yaw) * math.sqrt(2), math.cos(self.yaw) * math.sqrt(2)
        return ((f * sin - r * cos) * UNIT, ((f * cos + r * sin) * self.pitch - z) * UNIT)

    def covers(self, side):
        """Whether this hand passes in front of the chest, and so belongs on top of the shirt."""
        if not self.front or side != self.near:
            return False
        wrist = self.arm(side)[2]
        (x, y), (cx, cy) = self.at(*wrist), self.at(*self.pose.chest)
        return wrist[0] > self.pose.chest[0] - .05 and abs(x - cx + 2) < 20 and -12 < y - cy < 24

    def arm(self, side):
        """Shoulder, elbow and wrist, with the elbow bent the natural way."""
        hand, out = getattr(self.pose, side), 1 if side == 'right' else -1
        shoulder = add(self.pose.chest, (-.01, (.195 if self.slim else .222) * out, -.055))
        reach = sub(hand.at, shoulder)
        far = math.sqrt(dot(reach, reach))
        along, distance = unit(reach), min(far, UPPER_ARM + FOREARM - .004)
        wish = (hand.elbow[0], hand.elbow[1] * out, hand.elbow[2])
        bend = unit(add(wish, along, -dot(wish, along)))
        x = (UPPER_ARM**2 - FOREARM**2 + distance**2) / (2 * distance)
        elbow = add(add(shoulder, along, x), bend, math.sqrt(max(UPPER_ARM**2 - x * x, 0)))
        return shoulder, elbow, add(shoulder, along, distance)


# --- soft shapes
def bend(a, b, c, soft=.42, steps=5):
    """A line through a and c that rounds the corner at b."""
    p, q = (b[0] + (a[0] - b[0]) * soft, b[1] + (a[1] - b[1]) * soft), (b[0] + (c[0] - b[0]) * soft,
                                                                        b[1] + (c[1] - b[1]) * soft)
    curve = [
        tuple((1 - t)**2 * p[i] + 2 * t * (1 - t) * (b[i] * 1.0) + t * t * q[i] for i in (0, 1))
        for t in (k / steps for k in range(steps + 1))
    ]
    return [a, *curve, c]


def tube(line, widths, fill, ends=(True, True), shift=(0, 0), grow=0):
    """A limb of changing width along a line; an end may be cut straight."""
    lengths = [0]
    for a, b in zip(line, line[1:]):
        lengths.append(lengths[-1] + math.dist(a, b))
    total, last = lengths[-1] or 1, len(widths) - 1

    def radius(s):
        k = min(int(s / total * last), last - 1)
        t = s / total * last - k
        return (widths[k] + (widths[k + 1] - widths[k]) * t + grow) / 2

    line = [(x + shift[0], y + shift[1]) for x, y in line]
    rs, d = [radius(s) for s in lengths], ''
    for (a, r), (b, q) in zip(zip(line, rs), list(zip(line, rs))[1:]):
        w = math.dist(a, b)
        if w < .05:
            continue
        nx, ny = (a[1] - b[1]) / w, (b[0] - a[0]) / w
        d += f'M{pts([(a[0]+nx*r, a[1]+ny*r), (a[0]-nx*r, a[1]-ny*r), (b[0]-nx*q, b[1]-ny*q), (b[0]+nx*q, b[1]+ny*q)])}Z'
    for i, (p, r) in enumerate(zip(line, rs)):
        if (i or ends[0]) and (i < len(line) - 1 or ends[1]):
            r = round(r, 1)  # half circles bulge when their width is not exactly twice the radius
            d += f'M{n(p[0]-r)},{n(p[1])}a{n(r)},{n(r)} 0 1 1 {n(2*r)},0a{n(r)},{n(r)} 0 1 1 {n(-2*r)},0Z'
    return path(d, fill)


def smooth(ps, closed=True):
    """A path that passes softly through all points."""
    k = len(ps)
    d = f'M{pts([ps[0]])}'
    for i in range(k if closed else k - 1):
        a, b, c, e = (ps[(i + j) % k] if closed else ps[min(max(i + j, 0), k - 1)] for j in (-1, 0, 1, 2))
        d += f'C{pts([(b[0]+(c[0]-a[0])/6, b[1]+(c[1]-a[1])/6), (c[0]-(e[0]-b[0])/6, c[1]-(e[1]-b[1])/6), c])}'
    return d + ('Z' if closed else '')


# --- chair
def chair(view, c=CHAIR):
    x, y = view.at(0, 0, 0)
    o = ell(x, y + 2, 25, 11, '#3A1F5C', .18) + ell(x, y - 1, 17, 8, shade(c, .45)) + ell(
        x, y - 3, 17, 8, shade(c, .2))
    o += rect(x - 3, y - 32, 6, 30, 3, '#B9AED0') + rect(x, y - 32, 3, 30, 1.5, '#9A8DB8')
    seat = [view.at(.04 + f, r, .56) for f, r in ((-.136, .136), (.136, .136), (.136, -.136), (-.136, -.136))]
    for dy, k in ((0, shade(c, .25)), (-4, lite(c, .12))):
        o += poly([(x, y + dy) for x, y in seat], k, 11)
    return o + (backrest(view, c) if view.front else '')


def backrest(view, c=CHAIR):
    lean = view.pose.recline * .12
    low, high = (-.215 - lean * .4, .13, .86), (-.25 - lean, .145, 1.08)
    inner = [view.at(f, r * s, z) for (f, r, z), s in ((low, 1), (low, -1), (high, -1), (high, 1))]
    d = 2.5 if view.front else -2.5
    outer = [(x - d, y - d * .5) for x, y in inner]
    back, face = (outer, inner) if view.front else (inner, outer)
    o = poly(back, shade(c, .32), 13) + poly(face, c if view.front else lite(c, .08), 13)
    if not view.front:  # a light edge on top, a handle below it
        a, b = face[3], face[2]
        o += path(f'M{pts([(a[0], a[1]-3.4)])} L{pts([(b[0], b[1]-3.4)])}', 'none', lite(c, .24), 2.4, .8)
    return o


# --- trousers
def legs(view, side):
    """Hip, knee, ankle, heel and toe."""
    s, lift = (1, view.pose.feet[0]) if side == 'right' else (-1, view.pose.feet[1])
    if not view.pose.stands:
        return (0, .115 * s, HIPS), (.40, .125 * s, .68), (.385, .13 * s, .16), (.36, .13 * s, .075), (.53, .135 * s,
                                                                                                       .07 + lift)
    hips, f = HIPS + view.pose.stands, .9 * lift
    return (0, .10 * s, hips), (.03 + f, .115 * s, .54 + lift * .4), (.0 + f * .5, .13 * s,
                                                                      .17 + lift), (-.02 + f * .5, .13 * s,
                                                                                    .08 + lift), (.15 + f * .5,
                                                                                                  .14 * s, .07 + lift)


def trousers(view, c, shoe=SHOE, width=15.5):
    o, order = '', ('left', 'right') if view.front else ('right', 'left')
    for side in order:
        k = c if side == order[1] else shade(c, .17)
        hip, knee, ankle, heel, toe = (view.at(*p) for p in legs(view, side))
        o += tube([heel, toe],
                  (9, 8.6), '#A795C6', shift=(0, 2.4)) + tube([heel, toe],
                                                              (10, 9), shoe if k == c else shade(shoe, .1))
        leg = bend(hip, knee, ankle, .3)
        o += tube(leg, (width + 1, width - 1.5, width - 5), shade(k, .2)) + tube(
            leg, (width + 1, width - 1.5, width - 5), k, shift=(-.7, -.8), grow=-2)
        o += tube([add(ankle, (0, -1.5)), add(ankle, (0, 2.5))], (width - 4.4, ) * 2, lite(k, .2), (False, False))
    x, y = view.at(0, 0, HIPS + view.pose.stands)
    return o + ell(x, y, 17.5, 11, c)


# --- hands
def hand(view, side, skin, over_sleeve=False):
    """Palm, four fingers and a thumb from the wrist on. It begins inside the sleeve, or at the cuff if drawn over it."""
    h = getattr(view.pose, side)
    shoulder, elbow, wrist = view.arm(side)
    aim, out = unit(h.aim), 1 if side == 'right' else -1
    palm = unit(add(h.palm, aim, -dot(h.palm, aim)))
    across = cross(aim, palm)  # towards one edge of the hand; the thumb's side follows from the arm
    if side == 'right':
        across = tuple(-v for v in across)
    arm = unit(sub(wrist, elbow))
    knuckles = add(wrist, aim, .105)
    P = lambda v: view.at(*v)
    dark = shade(skin, .13)
    fingers = []
    for i in range(4):
        lift = h.taps[i]
        root, fan = add(knuckles, across, (1.5 - i) * .034), (1.5 - i) * h.spread
        bent = h.curl * (1 - .5 * lift)
        middle = add(add(root, aim, .05 * (1 - .35 * bent)), palm, .05 * bent - .03 * lift)
        tip = add(add(middle, aim, .045 * (1 - 1.7 * bent)), palm, .05 * bent - .015 * lift)
        fingers.append(
            (root, add(middle, across,
                       fan * .012), add(add(tip, across, fan * .026), aim, h.spread * (.03 - abs(fan) * .016))))
    depth = lambda v: (v[0] + v[1]) * (1 if view.front else -1) + v[2]
    fingers.sort(key=lambda f: depth(f[1]))
    back = [P(add(wrist, arm, -.004 if over_sleeve else -.06)), P(add(wrist, arm, .02)), P(knuckles)]
    o = tube(back, (7, 7.4, 9.4), dark, (False, True)) + tube(back, (6.6, 7, 9), skin, (False, True), (-.3, -.3))
    for i, f in enumerate(fingers):
        o += path(f'M{pts([P(v) for v in f])}', 'none', dark, 4.1) + path(f'M{pts([P(v) for v in f])}', 'none', skin,
                                                                          3.3)
    thumb = (add(add(wrist, aim, .03), across, .045), add(add(wrist, aim, .085 - .025 * h.spread), across, .085),
             add(add(add(wrist, aim, .125 - .035 * h.spread), across, .075 + .055 * h.spread), palm, .02))
    return o + path(f'M{pts([P(v) for v in thumb])}', 'none', skin, 3.6)


def mug(x, y, turn=0, c='#E8327C', size=1.15):
    o = path('M6,-6 C11,-7 11,1 5,1', 'none', shade(c, .15), 2.4) if turn else path(
        'M5,-7 C10.4,-7.6 10.4,-.6 4.6,-1', 'none', shade(c, .15), 2.2)
    o += path('M-5.6,-9 L-5,-.6 Q0,2.6 5,-.6 L5.6,-9 Z', c) + path('M1.6,-8 L1.6,1 Q4,.6 5,-.6 L5.6,-9 Z', shade(
        c, .2)) + ell(0, -9, 5.6, 2.7, lite(c, .3)) + ell(0, -8.7, 4.4, 1.9, '#7A4632')
    return g(None, o, t=f'translate({n(x)},{n(y)}) scale({size})' + (f' rotate({n(turn * -26.)})' if turn else ''))


def sheet_of(view, at, turn, up=(.11, 0, .085)):
    """Gives the corners of a board held in the hand: flat on the desk, or up to the reader."""
    u, v = (0, .115, 0), blend((.15, 0, 0), up, turn)
    return lambda a, b: view.at(*add(add(at, u, a), v, b))


def pad(view, at, turn):
    corner = sheet_of(view, at, turn)
    around = [corner(*c) for c in ((-1, -1), (1, -1), (1, 1), (-1, 1))]
    o = poly(around, '#B9AED0', 2.4, extra='transform="translate(0,1.8)"') + poly(around, PAPER, 2.4) + path(
        f'M{pts([corner(-.9, .86), corner(.9, .86)])}', 'none', BERRY, 2.2)
    return o + ''.join(
        path(f'M{pts([corner(-.7, y), corner(.7 - .5*(y < -.4), y)])}', 'none', '#B9AED0', 1.3)
        for y in (.4, 0, -.45))


def tablet(view, at, turn):
    corner = sheet_of(view, at, 1, (.03, 0, .13) if view.front else (.11, 0, .085))
    o = poly([corner(*c) for c in ((-1.15, -1), (1.15, -1), (1.15, 1), (-1.15, 1))], '#4A3D63', 3.4)
    if view.front:  # we see its back
        return o + circ(*corner(0, 0), 2, '#8E7BB5')
    o += poly([corner(*c) for c in ((-1, -.85), (1, -.85), (1, .85), (-1, .85))], '#2C5C86', 1)
    return o + ''.join(
        path(f'M{pts([corner(x, -.6), corner(x, -.5 + h)])}', 'none', c, 2.6)
        for x, h, c in ((-.6, .4, '#7FE3C4'), (-.1, .9 - turn * .4, '#FFD37A'), (.4, .5 + turn * .5, '#F58BB4')))


def gadget(view, at, turn):
    """The console that the hardware lab is building."""

    def block(dx, dy, dz, lift, c, r=2):
        P = lambda a, b, h: view.at(*add(at, (a * dx, b * dy, h * dz + lift)))
        s = 1 if view.front else -1
        return poly([P(s, -1, 0), P(s, 1, 0), P(s, 1, 1), P(s, -1, 1)], shade(c, .2), r) + poly(
            [P(-1, s, 0), P(1, s, 0), P(1, s, 1), P(-1, s, 1)], c, r) + poly(
                [P(-1, -1, 1), P(1, -1, 1), P(1, 1, 1), P(-1, 1, 1)], lite(c, .3), r)

    o = block(.12, .17, .07, 0, '#8E6FD0')
    return o + (block(.05, .05, .025, .07, '#FFC14D', 1) if turn < .5 else block(.05, .05, .025, .085, '#7FE3C4', 1))


def gamepad(view, at, turn):
    a, b = view.at(*add(at, (0, .1, 0))), view.at(*add(at, (0, -.1, 0)))
    o = path(f'M{pts([a, b])}', 'none', '#5B4A86', 11) + path(
        f'M{pts([a, b])}', 'none', '#8E7BC5', 9, extra='transform="translate(-.4,-1.2)"')
    return o + circ(a[0], a[1] - 2, 1.7, '#FFF8EC') + circ(b[0], b[1] - 2, 1.7, ('#FFC14D', BERRY)[turn > .5])


PROPS = {
    'pad': pad, 'tablet': tablet, 'gadget': gadget, 'gamepad': gamepad, 'cup':
    lambda view, at, turn: mug(*view.at(*at), turn)
}
TOOLS = {'pad': '#FFA500', 'gadget': '#E5383B', 'marker': BERRY}


def pen(view, colour, side='right'):
    h = getattr(view.pose, side)
    tip = add(view.arm(side)[2], unit(h.aim), .15)
    return path(f'M{pts([view.at(*add(tip, (.03, -.03, -.05))), view.at(*add(tip, (-.07, .02, .13)))])}', 'none',
                colour, 2.6)


def held(view, skin, top):
    """Hands and what they hold: those below the sleeves, or those that lie over the shirt and the head."""
    p, o = view.pose, ''
    above = {side: getattr(p, side).front > .5 or view.covers(side) for side in ('right', 'left')}
    if p.prop in PROPS and top == above['right']:
        o += PROPS[p.prop](view, p.item, p.turn)
    for side in (view.far, view.near):
        if above[side] == top:
            if side == p.tool and p.prop in TOOLS and (p.prop != 'pad' or p.turn > .6):
                o += pen(view, TOOLS[p.prop], side)
            o += hand(view, side, skin, top)
    return o


# --- sleeves
def sleeve(view, side, c, cuff=None, width=13, stripes=None):
    """The arm in its sleeve; cuff and stripes (place from the wrist: colour) shorten with the forearm."""
    shoulder, elbow, wrist = (view.at(*v) for v in view.arm(side))
    line = bend(shoulder, elbow, wrist, .34)
    ws, ends = (width, width - 1.2, width - 3.4), (True, False)
    o = tube(line, ws, shade(c, .24), ends) + tube(line, ws, c, ends, (-.6, -.7), -1.9)
    o += circ(*shoulder, width / 2 + .3, c)  # no seam where the sleeve grows from the trunk

    def ring(place, length, colour, grow=0):
        k = 1 / (FOREARM * UNIT)
        a, b = (blend(wrist, elbow, v * k) for v in (place, place + length))
        return tube([a, b], (width - 2.8 + grow, ) * 2, colour, (False, False)) if math.dist(a, b) > .4 else ''

    return o + ''.join(ring(place, 3.2, colour)
                       for place, colour in (stripes or {}).items()) + ring(0, 4.8, cuff or lite(c, .2), .5)


# --- torso: a stack of rings, so that prints, collars and stripes lie on it
RINGS = ((-.7, .25, .2), (0, .225, .175), (.16, .222, .17), (.45, .228, .165), (.72, .248, .168), (.88, .25, .155),
         (.97, .2, .13), (1.05, .12, .1))  # height, half width, half depth


class Torso:

    def __init__(self, view):
        self.view = view
        self.lines = [(h, w * (.9 if view.slim else 1), d * (.94 if view.slim else 1)) for h, w, d in RINGS]

    def ring(self, h):
        lines = self.lines
        for (a, w, d), (b, x, e) in zip(lines, lines[1:]):
            if h <= b or b == lines[-1][0]:
                t = (h - a) / (b - a)
                return w + (x - w) * t, d + (e - d) * t

    def on(self, angle, h, out=0):
        """A point on the shirt: degrees from the breastbone towards the right arm, and height from hips to shoulders."""
        w, d = self.ring(h)
        a, (f, r, z) = math.radians(angle), self.view.pose.chest
        ease = h * h * (3 - 2 * h) if 0 < h < 1 else float(h > 0)
        low = HIPS - .02 + self.view.pose.stands
        return self.view.at(f * ease + (d + out) * math.cos(a), r * ease + (w + out) * math.sin(a),
                            low + (z - low) * h)

    def edge(self, h, left):
        w, d = self.ring(h)
        a = math.degrees(math.atan2(-w, d * math.tan(self.view.yaw))) + (180 if left == self.view.front else 0)
        return a

    def outline(self, grow=0):
        hs = (.0, .2, .45, .7, .86, .96, 1.04)
        right = [self.on(self.edge(h, False), h, grow) for h in hs]
        left = [self.on(self.edge(h, True), h, grow) for h in reversed(hs)]
        base = math.degrees(self.view.yaw) + (0 if self.view.front else 180)
        low = [self.on(base + k, 0, grow) for k in ((40, 0, -40))]
        return smooth(right + left + low)

    def shoulders(self, c):
        """Rounds the way from the neck into the sleeves."""
        (a, _, _), (b, _, _) = self.view.arm(self.view.far), self.view.arm(self.view.near)
        far, near, top = self.view.at(*add(a, (0, 0, -.005))), self.view.at(*b), self.view.at(
            *add(self.view.pose.chest, (0, 0, -.015)))
        return tube([far, top, near], (12.6, 17, 12), c)

    def band(self, h, a, b, c, w, step=15, dh=0):
        """A stripe around the body between two angles; dh lets it climb."""
        k = max(int(abs(b - a) / step), 2)
        return path(smooth([self.on(a + (b - a) * i / k, h + dh * i / k, .004) for i in range(k + 1)], False), 'none',
                    c, w)

    def patch(self, points, c, w=0, op=None):
        """A shape drawn on the shirt, from (angle, height) pairs."""
        return path(f'M{pts([self.on(a, h, .004) for a, h in points])}Z', c, c if w else None, w, op)

    def line(self, points, c, w, op=None):
        return path(smooth([self.on(a, h, .004) for a, h in points], False), 'none', c, w, op)

    def shadow(self, c):
        """The side away from the light."""
        hs = (.0, .2, .45, .7, .86, .97)
        start = -5 if self.view.front else 175
        inner = [self.on(start + 8 * math.sin(h * 4), h) for h in reversed(hs)]
        outer = [self.on(self.edge(h, False), h) for h in hs]
        return path(smooth(outer + inner), shade(c, .17))
