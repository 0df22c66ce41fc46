"""Small isometric objects: any outline, drawn out into a body, with pictures on its faces.

Planes: 'z' lies flat and is seen from above (outline in x, y); 'y' stands and looks to the lower left (x, z); 'x' stands
and looks to the lower right (y, z). Everything is drawn from back to front.
"""
import math
import re

from kit import *

AXES = {'z': (0, 1, 2), 'y': (0, 2, 1), 'x': (1, 2, 0)}  # the outline's two axes, then the one it is drawn out along


# --- outlines
def arc(cx, cy, rx, ry, start, end, steps=8):
    turn = [math.radians(start + (end - start) * i / steps) for i in range(steps + 1)]
    return [(cx + rx * math.cos(t), cy + ry * math.sin(t)) for t in turn]


def oval(cx, cy, rx, ry=None, steps=28):
    return arc(cx, cy, rx, ry or rx, 0, 360, steps)[:-1]


def rounded(x, y, w, h, r=.06):
    """A rectangle; r is one radius or those of the corners (x, y), (x+w, y), (x+w, y+h), (x, y+h)."""
    a, b, c, d = (max(k, .001) for k in (r if isinstance(r, tuple) else (r, ) * 4))
    return (arc(x + a, y + a, a, a, 180, 270, 5) + arc(x + w - b, y + b, b, b, 270, 360, 5) +
            arc(x + w - c, y + h - c, c, c, 0, 90, 5) + arc(x + d, y + h - d, d, d, 90, 180, 5))


def soften(points, r=.06):
    """Rounds the corners of a polygon."""
    out = []
    for i, (x, y) in enumerate(points):
        ends = []
        for px, py in (points[i - 1], points[(i + 1) % len(points)]):
            k = min(.45, r / (math.hypot(px - x, py - y) or 1))
            ends.append((x + (px - x) * k, y + (py - y) * k))
        (ax, ay), (bx, by) = ends
        out += [((1 - t)**2 * ax + 2 * t * (1 - t) * x + t * t * bx,
                 (1 - t)**2 * ay + 2 * t * (1 - t) * y + t * t * by) for t in (0, .25, .5, .75, 1)]
    return out


# --- bodies
def lit(colour, x, y, z):
    """The colour of a face by where it looks: up is lit, left plain, right in shade."""
    dark = x * abs(x) * (.2 if x > 0 else .1) + (0 if y > 0 else .2) * y * y - (z * abs(z) * .28 if z > 0 else -.3 *
                                                                                z * z)
    return shade(colour, dark) if dark > 0 else lite(colour, -dark)


def place(plane, u, v, w):
    point = [0, 0, 0]
    for axis, value in zip(AXES[plane], (u, v, w)):
        point[axis] = value
    return point


def solid(plane, outline, at, depth, colour, face=None):
    """Draws an outline out along its plane's axis, from `at` by `depth`."""
    if sum(a[0] * b[1] - b[0] * a[1] for a, b in zip(outline, outline[1:] + outline[:1])) < 0: outline = outline[::-1]
    sides = []
    for (au, av), (bu, bv) in zip(outline, outline[1:] + outline[:1]):
        length = math.hypot(bu - au, bv - av)
        if length < 1e-6: continue
        nu, nv = (bv - av) / length, (au - bu) / length
        if nu + nv > .001:
            corners = [
                place(plane, *p) for p in ((au, av, at), (bu, bv, at), (bu, bv, at + depth), (au, av, at + depth))
            ]
            sides.append(
                (au + av + bu + bv, poly([iso(*p) for p in corners], lit(colour, *place(plane, nu, nv, 0)), .7)))
    front = poly([iso(*place(plane, u, v, at + depth)) for u, v in outline], face
                 or lit(colour, *place(plane, 0, 0, 1)), .7)
    return ''.join(side for _, side in sorted(sides, key=lambda s: s[0])) + front


def block(x, y, z, w, d, h, colour, r=.05, face=None):
    return solid('z', rounded(x, y, w, d, r), z, h, colour, face)


def ball(x, y, z, r, colour):
    px, py = iso(x, y, z)
    k = r * U * 1.3
    return (circ(px, py, k, shade(colour, .2)) + circ(px - k * .1, py - k * .08, k * .88, colour) +
            ell(px - k * .3, py - k * .42, k * .42, k * .3, lite(colour, .4)))


def cone(x, y, z, r, h, colour):
    px, py = iso(x, y, z)
    rx, ry, tip = r * U * 1.414, r * U * .707, py - h * U
    return (poly(arc(px, py, rx, ry, 0, 180, 14) + [(px, tip)], colour, 1) +
            poly(arc(px, py, rx, ry, 0, 75, 8) + [(px, tip)], shade(colour, .2), 1))


def tube(points, colour, width=3.5):
    """A cable, strap or tail through points in space."""
    return poly_line([iso(*p) for p in points], colour, width)


def poly_line(points, colour, width, opacity=None):
    return path('M' + ' L'.join(f'{x:.1f},{y:.1f}' for x, y in points), 'none', colour, width, opacity)


def curve(*points, steps=14):
    """Points along a smooth line through those given, in space."""
    ends = [points[0], *points, points[-1]]
    out = []
    for a, b, c, d in zip(ends, ends[1:], ends[2:], ends[3:]):
        for i in range(steps):
            t = i / steps
            out.append(
                tuple(.5 * (2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - s) * t * t +
                            (3 * q - p - 3 * r + s) * t**3) for p, q, r, s in zip(a, b, c, d)))
    return out + [points[-1]]


def ground(outline, op=.17, grow=.05):
    """The one flat shadow under a thing."""
    cx, cy = (sum(p[i] for p in outline) / len(outline) for i in (0, 1))
    return poly([iso(x + grow * (1 if x > cx else -.6), y + grow * (1 if y > cy else -.6)) for x, y in outline],
                '#3A1F5C', 3, op)


# --- pictures on faces
class Face:
    """A flat face in space: an origin and two directions. What is drawn on it lies in its own two coordinates."""

    def __init__(self, origin, u, v):
        self.origin, self.u, self.v = origin, u, v

    def at(self, a, b):
        return iso(*(o + a * u + b * v for o, u, v in zip(self.origin, self.u, self.v)))

    def shape(self, points, colour, op=None):
        return poly([self.at(*p) for p in points], colour, op=op)

    def rect(self, x, y, w, h, colour, r=.02, op=None):
        return self.shape(rounded(x, y, w, h, r), colour, op)

    def disc(self, x, y, r, colour, ry=None, op=None):
        return self.shape(oval(x, y, r, ry, 28 if r > .1 else 16), colour, op)

    def line(self, points, colour, width=2, op=None):
        return poly_line([self.at(*p) for p in points], colour, width, op)

    def grid(self, x, y, w, h, columns, rows, colour, gap=.2, r=.01):
        """Keys, icons or vents; colour may be a function of column and row."""
        cw, ch = w / columns, h / rows
        return ''.join(
            self.rect(x + cw * (i + gap / 2), y + ch * (k + gap / 2), cw * (1 - gap), ch * (1 - gap),
                      colour(i, k) if callable(colour) else colour, r) for k in range(rows) for i in range(columns))

    def cross(self, x, y, s, colour):
        return self.rect(x - s, y - s * .34, 2 * s, s * .68, colour, .01) + self.rect(
            x - s * .34, y - s, s * .68, 2 * s, colour, .01)


def top(z):
    return Face((0, 0, z), (1, 0, 0), (0, 1, 0))


def left(y):
    return Face((0, y, 0), (1, 0, 0), (0, 0, 1))  # looks to the lower left


def right(x):
    return Face((x, 0, 0), (0, 1, 0), (0, 0, 1))  # looks to the lower right


# --- a finished picture
def bounds(drawing):
    """The box around everything drawn, lines with their width."""
    boxes = []
    for element in re.findall(r'<[^>]+>', drawing):
        field = {name: value for name, value in re.findall(r'([\w-]+)="([^"]*)"', element)}
        room = float(field.get('stroke-width', 0)) / 2
        if 'cx' in field:
            x, y = float(field['cx']), float(field['cy'])
            rx, ry = (float(field.get(name, field.get('r', 0))) for name in ('rx', 'ry'))
            boxes.append((x - rx, y - ry, x + rx, y + ry))
        for x, y in re.findall(r'(-?[\d.]+),(-?[\d.]+)', field.get('points', field.get('d', ''))):
            boxes.append((float(x) - room, float(y) - room, float(x) + room, float(y) + room))
    lows, highs = zip(*((b[:2], b[2:]) for b in boxes))
    return (*map(min, zip(*lows)), *map(max, zip(*highs)))


def fitted(drawing, size=128, margin=2):
    """The drawing as large as it fits into a square picture."""
    x0, y0, x1, y1 = bounds(drawing)
    k = (size - 2 * margin) / max(x1 - x0, y1 - y0)
    return document(
        g(None,
          drawing,
          t=f'translate({size / 2 - k * (x0 + x1) / 2:.2f},{size / 2 - k * (y0 + y1) / 2:.2f}) scale({k:.3f})'), size,
        size)
