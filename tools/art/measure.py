"""The space that a drawing covers, and how to pack many small drawings into one picture."""
import functools
import math
import re
import xml.etree.ElementTree as ET

TOKEN = re.compile(r'[a-zA-Z]|-?\d*\.?\d+')
NOTHING = (1e9, 1e9, -1e9, -1e9)


def union(boxes):
    boxes = [NOTHING, *boxes]
    return tuple(f(b[i] for b in boxes) for i, f in enumerate((min, min, max, max)))


@functools.lru_cache(4096)
def path_box(d):
    """Box around all points that steer the path, so never too small."""
    t = TOKEN.findall(d)
    i, x, y, sx, sy, c = 0, 0., 0., 0., 0., ''
    xs, ys = [], []
    while i < len(t):
        if t[i].isalpha():
            c = t[i]
            i += 1
            if c in 'zZ':
                x, y = sx, sy
                continue
        size = {'M': 2, 'L': 2, 'H': 1, 'V': 1, 'Q': 4, 'C': 6, 'A': 7}[c.upper()]
        v = [float(k) for k in t[i:i + size]]
        i += size
        if c in 'hHvV':
            v = {'h': [v[0], 0.], 'v': [0., v[0]], 'H': [v[0], y], 'V': [x, v[0]]}[c]
            c = 'l' if c in 'hv' else 'L'
        if c.upper() == 'A':
            ex, ey = (x + v[5], y + v[6]) if c == 'a' else (v[5], v[6])
            mx, my = (x + ex) / 2, (y + ey) / 2
            xs += [mx - v[0], mx + v[0]]
            ys += [my - v[1], my + v[1]]
            x, y = ex, ey
            continue
        if c.islower():
            v = [k + (y if j % 2 else x) for j, k in enumerate(v)]
        xs += v[::2]
        ys += v[1::2]
        x, y = v[-2:]
        if c in 'mM':
            sx, sy, c = x, y, 'l' if c == 'm' else 'L'
    return (min(xs), min(ys), max(xs), max(ys))


def transform(text, m=(1, 0, 0, 1, 0, 0)):
    for name, args in re.findall(r'(\w+)\(([^)]*)\)', text):
        v = [float(k) for k in re.split('[ ,]+', args.strip())]
        if name == 'translate': k = (1, 0, 0, 1, v[0], v[1] if len(v) > 1 else 0)
        elif name == 'scale': k = (v[0], 0, 0, v[-1], 0, 0)
        elif name == 'rotate':
            a = math.radians(v[0])
            k = (math.cos(a), math.sin(a), -math.sin(a), math.cos(a), 0, 0)
        else:
            k = tuple(v)
        a, b, c, d, e, f = m
        m = (a * k[0] + c * k[1], b * k[0] + d * k[1], a * k[2] + c * k[3], b * k[2] + d * k[3],
             a * k[4] + c * k[5] + e, b * k[4] + d * k[5] + f)
    return m


def box(element, m=(1, 0, 0, 1, 0, 0)):
    if element.tag in ('clipPath', 'defs') or 'clip-path' in element.attrib:  # what clips is drawn itself, too
        return NOTHING
    get = lambda k: float(element.get(k, 0))
    if 'transform' in element.attrib:
        m = transform(element.get('transform'), m)
    if element.tag == 'g':
        return union(box(e, m) for e in element)
    if element.tag == 'path': b = path_box(element.get('d'))
    elif element.tag == 'polygon': b = path_box('M' + element.get('points'))
    elif element.tag == 'rect': b = (get('x'), get('y'), get('x') + get('width'), get('y') + get('height'))
    else:
        rx, ry = get('rx') or get('r'), get('ry') or get('r')
        b = (get('cx') - rx, get('cy') - ry, get('cx') + rx, get('cy') + ry)
    w = get('stroke-width') / 2 if 'stroke' in element.attrib or 'stroke-width' in element.attrib else 0
    corners = [(m[0] * x + m[2] * y + m[4], m[1] * x + m[3] * y + m[5]) for x in (b[0] - w, b[2] + w)
               for y in (b[1] - w, b[3] + w)]
    return (min(c[0] for c in corners), min(c[1] for c in corners), max(c[0]
                                                                        for c in corners), max(c[1] for c in corners))


def extent(svg):
    """(left, top, right, bottom) of a fragment, in whole pairs of pixels so that a scaled picture has no half ones."""
    b = box(ET.fromstring(f'<g>{svg}</g>'))
    return tuple(2 * f(v / 2) for f, v in zip((math.floor, math.floor, math.ceil, math.ceil), b))


def pack(sizes, gap=2):
    """Shelves of falling height; returns the width and height of the whole and each corner."""
    width = max(max(w for w, _ in sizes), 2 * math.ceil(math.sqrt(sum(
        (w + gap) * (h + gap) for w, h in sizes)) / 2) + gap)
    x = y = shelf = 0
    corners = [None] * len(sizes)
    for i in sorted(range(len(sizes)), key=lambda i: -sizes[i][1]):
        w, h = sizes[i]
        if x + w > width:
            x, y, shelf = 0, y + shelf + gap, 0
        corners[i] = (x, y)
        x, shelf = x + w + gap, max(shelf, h)
    return width, y + shelf, corners
