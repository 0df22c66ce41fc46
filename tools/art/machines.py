"""Things that move by themselves: monitors, the labs' machines, and what lies on the desks while nobody holds it."""
import furniture as f
import props
import workplaces
from kit import *
from motion import CUP_SPOT, PAD_SPOT
from puppet import Pose, View, mug, pad

MINT, HONEY, ROSE, SKY = '#7FE3C4', '#FFD37A', '#F58BB4', '#8FC3F0'


class Glass:
    """A slanted screen with its own measures: u to the right and v downwards, both from 0 to 1."""

    def __init__(self, top_left, top_right, bottom_left):
        self.o, self.u, self.v = top_left, [b - a for a, b in zip(top_left, top_right)], [b - a for a, b in zip(top_left, bottom_left)]

    def at(self, u, v): return tuple(o + a*u + b*v for o, a, b in zip(self.o, self.u, self.v))
    def area(self, u, v, w, h, c, r=0, op=None): return poly([self.at(u, v), self.at(u+w, v), self.at(u+w, v+h), self.at(u, v+h)], c, r, op)
    def line(self, points, c, w, op=None): return path(f'M{pts([self.at(*p) for p in points])}', 'none', c, w, op)
    def dot(self, u, v, r, c): return circ(*self.at(u, v), r, c)


def on_wall(y, z, dy, dz): return Glass(iso(0, y+dy, z+dz), iso(0, y, z+dz), iso(0, y+dy, z))


# ---------- monitors of the staff
def typing_screen(level):
    """Left the dim old lines over which the game writes new ones, right the game that grows from them."""
    style, count = ('crt', 'crt', 'flat', 'flat')[level - 1], 12
    s = Glass(*workplaces.glass(style))
    ground, sky = (('#2D5C86', '#3E7FA8'), ('#33517F', '#5D8FC0'), ('#2C3E78', '#5B6FC0'), ('#33306E', '#7A5BB5'))[level - 1]
    lines = ((.05, .34), (.1, .42), (.1, .3), (.15, .38), (.1, .24), (.05, .3))
    frames = []
    for i in range(count):
        o = s.area(0, 0, 1, 1, ground, 2) + s.area(0, 0, 1, .13, shade(ground, .3), 1) + ''.join(s.dot(.05 + k*.06, .065, 1, c) for k, c in enumerate((ROSE, HONEY, MINT)))
        o += ''.join(s.line([(.04 + a, .25 + k*.12), (.04 + b, .25 + k*.12)], lite(ground, .4), 1.8, .45) for k, (a, b) in enumerate(lines))
        o += s.area(.56, .2, .38, .5, sky, 1) + s.area(.56, .58, .38, .12, MINT, .6)
        hop = abs(math.sin(math.pi * i / count * 2))
        o += s.dot(.64 + .22 * i / count, .55 - .24*hop, 2.6, HONEY) + s.area(.8 - .2 * i / count, .5, .05, .08, ROSE, .5)
        o += s.area(.56, .8, .38, .06, shade(ground, .3), 1) + s.area(.56, .8, .38 * (i + 1) / count, .06, HONEY, 1)
        frames.append(o + (s.area(.04, .93 - .02, .03, .05, WHITE, .4) if i % 6 < 3 else ''))
    return frames


# ---------- on the desks
def notepad(): return [pad(View(Pose(), False), PAD_SPOT, 0)]


def tea(bag):
    x, y = View(Pose(), True).at(*CUP_SPOT)
    o = ell(x + 2, y + .5, 7.5, 3.4, '#3A1F5C', .2) + mug(x, y)
    return [o + (path(f'M{n(x-3)},{n(y-10)} q-4,1 -3.4,6', 'none', PAPER, 1) + rect(x - 8.6, y - 4.6, 4.4, 4.4, .8, '#FFC14D') if bag else '')]


# ---------- hardware lab
def television():
    """A game runs on it; anchor: the wall behind its lower corner towards the room's back."""
    s, frames = on_wall(.07, .07, 1.66, .96), []
    for i in range(12):
        t = i / 12
        o = f.on_x0(0, 0, 1.8, 1.1, '#3A2E57', 5, x=.02) + s.area(0, 0, 1, 1, '#5B4FA8') + s.dot(.78, .24, 8, HONEY)
        hills = [(k / 16, .66 + .09*math.sin(math.tau * (k / 8 + t))) for k in range(17)]
        o += poly([s.at(*p) for p in (*hills, (1, 1), (0, 1))], '#3F3580') + s.area(0, .8, 1, .2, '#2FA58F')
        o += ''.join(s.area(u, .66, .07, .14, ROSE, 1) for u in ((.95 - t) % 1 * .93, (.45 - t) % 1 * .93))
        jump = max(0, math.sin(math.tau * 2 * (t + .07)))
        o += s.area(.24, .64 - .3*jump, .07, .15, WHITE, 1) + s.area(.24, .58 - .3*jump, .07, .06, BERRY, 1) + ''.join(s.dot(.07 + k*.06, .1, 2.2, ROSE) for k in range(3))
        frames.append(o + poly([s.at(.1, 0), s.at(.26, 0), s.at(.1, 1), s.at(0, 1), s.at(0, .7)], WHITE, op=.08))
    return frames


def screen_wall():
    """Six measuring screens; anchor as the television's."""
    frames = []
    for i in range(12):
        t, o = i / 12, f.on_x0(0, 0, 3.06, 1.5, '#3A2E57', 4, x=.02)
        for k in range(6):
            s = on_wall(.08 + k % 3 * .98, .07 + k // 3 * .71, .94, .65)
            o += s.area(0, 0, 1, 1, ('#25406F', '#3A3070', '#22506A')[k % 3])
            c = (MINT, HONEY, ROSE, SKY, MINT, HONEY)[k]
            if k in (0, 4):
                o += s.line([(.06 + j*.044, .5 + .3*math.sin(math.tau * (j / 10 + t)) * math.cos(j * .5 + k)) for j in range(21)], c, 2)
            elif k in (1, 5):
                heights = [.2 + .5 * abs(math.sin(j * 1.7 + math.pi * t * (1 + j % 2))) for j in range(6)]
                o += ''.join(s.area(.08 + j*.145, .9 - h, .09, h, mix(c, ROSE, j / 8), .6) for j, h in enumerate(heights))
            elif k == 2:
                a = math.tau * t
                o += ''.join(path(smooth_ring(s, r), 'none', c, 1.3, .6) for r in (.18, .36)) + s.line([(.5, .5), (.5 + .27*math.cos(a), .5 + .38*math.sin(a))], c, 2.2) + s.dot(.62, .36, 2 if i % 4 < 2 else 1, WHITE)
            else:
                o += ''.join(s.line([(.08, .16 + j*.15), (.2 + .6 * ((j * .37 + t * (j % 2 + 1)) % 1), .16 + j*.15)], c, 2.2, .9) for j in range(5))
        frames.append(o)
    return frames


def smooth_ring(s, r): return f'M{pts([s.at(.5 + .7*r*math.cos(k * math.tau / 16), .5 + r*math.sin(k * math.tau / 16)) for k in range(17)])}'


# ---------- research lab
def printer():
    """Prints a figure, layer by layer; anchor: its back corner on the floor."""
    frames, frame = [], '#5B4A86'
    for i in range(16):
        t = i / 16
        o = shadow(0, 0, 1.2, 1.2) + box(0, 0, 0, 1.2, 1.2, .55, '#8E7BC5', 3) + on_x0(.15, .16, .5, .24, '#2C3E78', 2, x=1.205) + on_x0(.2, .24, .38 * (i + 1) / 16, .07, MINT, 1, x=1.21)
        o += box(.12, .12, .55, .96, .96, .05, '#F3EAF6', 2) + box(0, 0, .55, .08, .08, 1.05, frame, 1) + box(1.12, 0, .55, .08, .08, 1.05, frame, 1) + box(0, 1.12, .55, .08, .08, 1.05, frame, 1)
        h = .06 + .62*t
        for k in range(int(h / .1) + 1):  # a rocket grows on the plate
            z = k * .1
            r = .2 if z < .12 else .16 if z < .45 else .16 - (z - .45) * .45
            o += cyl(.6, .6, .6 + z, r, min(.1, h - z), (BERRY, '#FFF1DC')[k % 2] if z < .45 else BERRY)
        x, y = .6 + .22*math.cos(i * 2.2), .6 + .22*math.sin(i * 2.2)
        z = .6 + h + .1
        o += box(.04, y - .03, z + .16, 1.12, .06, .06, '#B9AED0', 1) + box(x - .08, y - .08, z + .05, .16, .16, .2, '#FFC14D', 2) + path(f'M{pts([iso(x, y, z + .05), iso(x, y, z - .06)])}', 'none', '#FF6A00', 3)
        o += box(0, 0, 1.6, 1.2, .08, .08, frame, 1) + box(0, 0, 1.6, .08, 1.2, .08, frame, 1)
        frames.append(o)
    return frames


def printer_screen(left):
    """Beside the printer on the wall: the model that is being printed, or its progress."""
    frames = []
    for i in range(12):
        t, s = i / 12, on_wall(.05, .05, .9, .6)
        o = f.on_x0(0, 0, 1, .7, '#3A2E57', 4, x=.02) + s.area(0, 0, 1, 1, '#2C3E78' if left else '#22506A')
        if left:
            w = .16 * abs(math.cos(math.pi * t)) + .05
            o += poly([s.at(.5, .12), s.at(.5 + w, .4), s.at(.5 + w, .8), s.at(.5 - w, .8), s.at(.5 - w, .4)], 'none', extra=f'stroke="{MINT}" stroke-width="2" stroke-linejoin="round"') + s.line([(.5 + w*(1 - 2*t), .36), (.5 + w*(1 - 2*t), .8)], MINT, 1.4, .7) + s.line([(.3, .88), (.7, .88)], HONEY, 2)
        else:
            o += ''.join(s.area(.1, .14 + k*.2, .8, .1, shade('#22506A', .3), 1) + s.area(.1, .14 + k*.2, .8 * ((t * (k + 1) * .5 + k * .23) % 1), .1, c, 1) for k, c in enumerate((MINT, HONEY, ROSE, SKY)))
        frames.append(o)
    return frames


# ---------- in all offices
def ping_pong():
    frames, table = [], props.pong()
    for i in range(12):
        t = abs(1 - i / 6)
        x, y = iso(.35 + .45*t, .3 + 1.4*t, .76 + .34 * abs(math.sin(math.tau * i / 12)))
        frames.append(table + g(None, props.pong_ball(), t=f'translate({n(x)},{n(y)})'))
    return frames


def air(): return [props.aircon() + props.breeze(k) for k in range(3)]


def water():
    frames = []
    for i in range(8):
        bubbles = ''.join(g(None, props.bubble(), t=f'translate({n(iso(.2, .2)[0] + dx)},{n(iso(.2, .2, 1.02)[1] - 24. * ((i / 8 + k) % 1))}) scale(.7)') for dx, k in ((-3, 0), (4, .4), (0, .7)))
        frames.append(props.cooler() + bubbles)
    return frames
