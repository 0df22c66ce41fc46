"""Things seen from the front, on a field of 100 by 100: any outline becomes a body that is lit from the upper left.

Outlines are path data, so that one may cut, colour and light the same shape.
"""
import math
import re
import zlib

from kit import *

GOLD, RED, GREEN, BLUE, VIOLET = '#FFC14D', '#E2504A', '#4CC38A', '#4C9BDC', '#8E6FD0'
CREAM, STEEL, IRON, WOOD, ROSE = '#FFF3D8', '#CFC6E8', '#54417F', '#B9794A', '#F48FB1'
SKIN, SHELL = '#F6C4A0', '#EDE6FA'


# --- outlines
def disc(x, y, rx, ry=None):
    ry = ry or rx
    return f'M{n(float(x - rx))},{n(float(y))} a{rx},{ry} 0 1 1 {2 * rx},0 a{rx},{ry} 0 1 1 {-2 * rx},0 Z '


def hole(x, y, r):
    """Cut from the outline that it is added to."""
    return f'M{x - r},{y} a{r},{r} 0 1 0 {2 * r},0 a{r},{r} 0 1 0 {-2 * r},0 Z '


def slab(x, y, w, h, r=3):
    return corners((x, y), (x + w, y), (x + w, y + h), (x, y + h), r=r)


def corners(*points, r=2.5):
    """A polygon with rounded corners."""
    steps = []
    for i, (x, y) in enumerate(points):
        ends = []
        for px, py in (points[i - 1], points[(i + 1) % len(points)]):
            k = min(.5, r / (math.hypot(px - x, py - y) or 1))
            ends.append((x + (px - x) * k, y + (py - y) * k))
        (ax, ay), (bx, by) = ends
        steps.append(f'{ax:.1f},{ay:.1f} Q{x:.1f},{y:.1f} {bx:.1f},{by:.1f}')
    return 'M' + ' L'.join(steps) + ' Z '


def smooth(*points):
    """A closed curve through the points; one with a third value of 0 is a corner."""
    steps, count = [], len(points)
    for i in range(count):
        (ax, ay, *_), (bx, by, *soft), (cx, cy, *soft_next), (dx, dy, *_) = (points[(i + k) % count]
                                                                             for k in (-1, 0, 1, 2))
        k, m = (soft[0] if soft else 1) / 6, (soft_next[0] if soft_next else 1) / 6
        steps.append(f'C{bx + (cx - ax) * k:.1f},{by + (cy - ay) * k:.1f} '
                     f'{cx - (dx - bx) * m:.1f},{cy - (dy - by) * m:.1f} {cx:.1f},{cy:.1f}')
    return f'M{points[0][0]:.1f},{points[0][1]:.1f} ' + ' '.join(steps) + ' Z '


def mirrored(*points, x=50):
    """The points of a right half, from top to bottom, with their reflection."""
    return (*points, *((2 * x - px, *rest) for px, *rest in reversed(points) if px != x))


def star(x, y, outer, inner, count, turn=-90):
    return [(x + r * math.cos(math.radians(turn + a)), y + r * math.sin(math.radians(turn + a))) for i in range(count)
            for r, a in ((outer, 360 * i / count), (inner, 360 * (i + .5) / count))]


# --- bodies
def within(outline, *content):
    """Shows only what lies inside the outline."""
    name = f'c{zlib.crc32(outline.encode()):x}'
    return f'<clipPath id="{name}">{path(outline, WHITE)}</clipPath>' + g(
        None, *content, extra=f'clip-path="url(#{name})"')


def rim(outline, colour, width, turn=0, op=None):
    """The edge of a shape that looks to the lower right, or with a negative width to the upper left."""
    t = math.radians(45 - turn)
    shift = f'translate({-width * math.cos(t):.1f},{-width * math.sin(t):.1f})'
    return path('M-60,-60 H160 V160 H-60 Z ' + outline,
                colour,
                op=op,
                extra=f'fill-rule="evenodd" transform="{shift}"')


def form(outline, colour, dark=6, light=2.5, turn=0, on=''):
    """A body in three tones, with `on` painted on it; turn is how far the group around it is turned."""
    bright = sum(rgb(colour)) > 330
    return path(outline, colour) + within(
        outline, on,
        rim(outline, lite(colour, .42 if bright else .2), -light, turn) if light else '',
        rim(outline, '#3A1F5C', dark, turn, .2 if bright else .45) if dark else '')


def thick(d, colour, width, edge=.16):
    """A line with a body: a limb, a bow, a cable."""
    return path(d, 'none', shade(colour, edge), width) + g(
        None, path(d, 'none', colour, width * .72), t=f'translate({-width * .1:.1f},{-width * .1:.1f})')


def both(*content):
    """A thing and its reflection, lit from the same side: there, the edges of rim() move the other way."""
    half = ''.join(content)
    other = re.sub(r'(?<=evenodd" transform="translate\()[^,]+', lambda x: n(-float(x[0])), half)
    return half + g(None, other, t='translate(100,0) scale(-1,1)')


def turned(angle, *content, x=50, y=50):
    return g(None, *content, t=f'rotate({angle} {x} {y})')


def rest(rx=34, y=93, x=50):
    """The soft shadow of a thing that stands."""
    return ell(x, y, rx, rx * .16, '#3A1F5C', .26)


def shine(d, width=4, op=.85):
    return path(d, 'none', WHITE, width, op)


def pointed(x, y, r, colour):
    """A star."""
    return path(corners(*star(x, y, r, r * .45, 5), r=.8), colour)


def twinkle(x, y, r, colour=WHITE):
    """A star far away, or a glint."""
    return path(corners(*star(x, y, r, r * .3, 4), r=.8), colour)


def eyes(x, y, apart, r=4, colour=INK):
    return ''.join(
        circ(x + side * apart, y, r, colour) + circ(x + side * apart - r * .3, y - r * .35, r * .32, WHITE)
        for side in (-1, 1))


def sized(drawing, x, y, size):
    """The field in a picture: its middle and its width there."""
    k = size / 100
    return g(None, drawing, t=f'translate({x - size / 2:.2f},{y - size / 2:.2f}) scale({k:.3f})')
