"""Things without a person: running monitors, what lies on the desks while nobody holds it, and the props of the offices."""
import props
import workplaces
from kit import *
from motion import CUP_SPOT, PAD_SPOT
from puppet import Pose, View, mug, pad

MINT, HONEY, ROSE = '#7FE3C4', '#FFD37A', '#F58BB4'


class Glass:
    """A slanted screen with its own measures: u to the right and v downwards, both from 0 to 1."""

    def __init__(self, top_left, top_right, bottom_left):
        self.o, self.u, self.v = top_left, [b - a for a, b in zip(top_left, top_right)
                                            ], [b - a for a, b in zip(top_left, bottom_left)]

    def at(self, u, v):
        return tuple(o + a * u + b * v for o, a, b in zip(self.o, self.u, self.v))

    def area(self, u, v, w, h, c, r=0, op=None):
        return poly([self.at(u, v), self.at(u + w, v), self.at(u + w, v + h), self.at(u, v + h)], c, r, op)

    def line(self, points, c, w, op=None):
        return path(f'M{pts([self.at(*p) for p in points])}', 'none', c, w, op)

    def dot(self, u, v, r, c):
        return circ(*self.at(u, v), r, c)


# --- monitors of the staff
LETTER, LINE = .03, .12  # width of a letter, distance of two lines
CODE = ('10 CLS', '20 HOP=8', '30 DRAW CAT', '40 IF JUMP', '50  BEEP', '60 GOTO 20'), \
       ('sprite cat;', 'while (play) {', '  hop(cat);', '  if (hit) {', '    boing(); }', '}'), \
       ('class Moon {', '  craters = 7', '  light() {', '    glow(0.8)', '    hum(soft)', '} }'), \
       ('scene("sea")', '  .waves(12)', '  .fish(many)', '  .each(swim)', '  .sun(low)', 'render()')


def glass(level):
    return Glass(*workplaces.glass(('crt', 'crt', 'flat', 'flat')[level - 1]))


def code_lines(level):
    """Where each line of the code begins and what it says."""
    return [(.07 + LETTER * (len(t) - len(t.lstrip())), .25 + LINE * k, t.strip())
            for k, t in enumerate(CODE[level - 1])]


def typing_screen(level):
    """Left the dim old lines over which the game writes new ones, right the game that grows from them."""
    s, count = glass(level), 12
    ground, sky = (('#2D5C86', '#3E7FA8'), ('#33517F', '#5D8FC0'), ('#2C3E78', '#5B6FC0'), ('#33306E',
                                                                                            '#7A5BB5'))[level - 1]
    frames = []
    for i in range(count):
        o = s.area(0, 0, 1, 1, ground, 2) + s.area(0, 0, 1, .13, shade(ground, .3), 1) + ''.join(
            s.dot(.05 + k * .06, .065, 1, c) for k, c in enumerate((ROSE, HONEY, MINT)))
        o += ''.join(
            s.line([(u, v), (u + LETTER * len(t), v)], lite(ground, .4), 1.8, .45) for u, v, t in code_lines(level))
        o += s.area(.56, .2, .38, .5, sky, 1) + s.area(.56, .58, .38, .12, MINT, .6)
        hop = abs(math.sin(math.pi * i / count * 2))
        o += s.dot(.64 + .22 * i / count, .55 - .24 * hop, 2.6, HONEY) + s.area(.8 - .2 * i / count, .5, .05, .08,
                                                                                ROSE, .5)
        o += s.area(.56, .8, .38, .06, shade(ground, .3), 1) + s.area(.56, .8, .38 * (i + 1) / count, .06, HONEY, 1)
        frames.append(o + (s.area(.04, .93 - .02, .03, .05, WHITE, .4) if i % 6 < 3 else ''))
    return frames


# --- on the desks
def notepad():
    return [pad(View(Pose(), False), PAD_SPOT, 0)]


def tea(bag):
    x, y = View(Pose(), True).at(*CUP_SPOT)
    o = ell(x + 2, y + .5, 7.5, 3.4, '#3A1F5C', .2) + mug(x, y)
    return [
        o + (path(f'M{n(x-3)},{n(y-10)} q-4,1 -3.4,6', 'none', PAPER, 1) +
             rect(x - 8.6, y - 4.6, 4.4, 4.4, .8, '#FFC14D') if bag else '')
    ]


# --- what the offices show by themselves
def prop(*names, count=1):
    """All moments of the named props together."""
    return [''.join(draw[i % len(draw)]() for draw, _ in (props.PROPS[name] for name in names)) for i in range(count)]
