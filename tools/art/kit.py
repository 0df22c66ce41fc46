"""The drawing hand that every picture of the game shares: palette, SVG shapes, isometric solids."""
import html
import math

from glyphs import icon_outline

U = 70.0  # half the width of a floor tile in pixels; a tile is 140 x 70

# --- colours
INK = '#2B1B45'  # text, HUD surfaces, shadows
PLUM = '#43306B'
PAPER = '#FFF8EC'  # cards
SAND = '#F3E4CF'  # wells and lines on cards
WHITE = '#FFFFFF'
BERRY = '#E8327C'  # the accent
DESIGN, TECH, BUGS, RESEARCH, ENGINE = '#FFA500', '#00BFFF', '#FF6A00', '#006AFF', '#00BFFF'
GOOD, MID, BAD = '#2FB56A', '#E8A400', '#E5383B'


def rgb(c):
    c = c.lstrip('#')
    return [int(c[i:i + 2], 16) for i in (0, 2, 4)]


def mix(a, b, t):
    a, b = rgb(a), rgb(b)
    return '#%02X%02X%02X' % tuple(round(x + (y - x) * t) for x, y in zip(a, b))


def shade(c, t=.2):
    return mix(c, '#3A1F5C', t)  # shadow is plum, never black


def lite(c, t=.2):
    return mix(c, '#FFF3D8', t)  # light is warm, never white


def n(v):
    return ('%.1f' % v).rstrip('0').rstrip('.') if isinstance(v, float) else str(v)


def pts(ps):
    return ' '.join(f'{n(float(x))},{n(float(y))}' for x, y in ps)


def iso(x, y, z=0.0):
    return ((x - y) * U, (x + y) * U / 2 - z * U)


def g(id_, *kids, t=None, extra=''):
    a = (f' id="{id_}"' if id_ else '') + (f' transform="{t}"' if t else '') + (' ' + extra if extra else '')
    return f'<g{a}>' + ''.join(kids) + '</g>\n'


def poly(ps, fill, r=0, op=None, extra=''):
    s = f' stroke="{fill}" stroke-width="{n(r)}" stroke-linejoin="round"' if r else ''
    o = f' opacity="{op}"' if op is not None else ''
    return f'<polygon points="{pts(ps)}" fill="{fill}"{s}{o} {extra}/>'.replace(' />', '/>')


def path(d, fill='none', stroke=None, w=0, op=None, extra=''):
    s = f' stroke="{stroke}" stroke-width="{n(w)}" stroke-linecap="round" stroke-linejoin="round"' if stroke else ''
    o = f' opacity="{op}"' if op is not None else ''
    return f'<path d="{d}" fill="{fill}"{s}{o} {extra}/>'.replace(' />', '/>')


def circ(x, y, r, fill, op=None, extra=''):
    o = f' opacity="{op}"' if op is not None else ''
    return f'<circle cx="{n(float(x))}" cy="{n(float(y))}" r="{n(float(r))}" fill="{fill}"{o} {extra}/>'.replace(
        ' />', '/>')


def ell(x, y, rx, ry, fill, op=None, extra=''):
    o = f' opacity="{op}"' if op is not None else ''
    return f'<ellipse cx="{n(float(x))}" cy="{n(float(y))}" rx="{n(float(rx))}" ry="{n(float(ry))}" fill="{fill}"{o} {extra}/>'.replace(
        ' />', '/>')


def rect(x, y, w, h, r, fill, op=None, extra=''):
    o = f' opacity="{op}"' if op is not None else ''
    return f'<rect x="{n(float(x))}" y="{n(float(y))}" width="{n(float(w))}" height="{n(float(h))}" rx="{n(float(r))}" fill="{fill}"{o} {extra}/>'.replace(
        ' />', '/>')


def text(x, y, s, size=18, fill=INK, weight=700, anchor='start', font='Quicksand', op=None, extra=''):
    o = f' opacity="{op}"' if op is not None else ''
    return (
        f'<text x="{n(float(x))}" y="{n(float(y))}" font-family="{font}" font-size="{size}" font-weight="{weight}" '
        f'text-anchor="{anchor}" fill="{fill}"{o} {extra}>{html.escape(str(s))}</text>').replace(' >', '>')


def body(x, y, s, size=16, fill=INK, weight=400, **k):
    return text(x, y, s, size, fill, weight, font='Noto Sans', **k)


def numeral(x, y, number, size=1):
    """Tells versions of one thing apart."""
    badge = circ(x, y, 9.5 * size, PAPER) + circ(x, y, 8 * size, INK)
    return badge + text(x, y + 4.4 * size, number, 12.5 * size, WHITE, 700, 'middle')


def icon(name, x, y, size, fill=INK, op=None):  # centred
    k = size / 512
    return path(icon_outline(name),
                fill,
                op=op,
                extra=f'transform="translate({x - 256 * k:.2f},{y + 192 * k:.2f}) scale({k:.4f},{-k:.4f})"')


# --- isometric solids
def box(x, y, z, dx, dy, dz, c, r=1.6, top=None, left=None, right=None):
    """Top lit, left face (towards south-west) in its own colour, right face (south-east) in shade."""
    top, left, right = top or lite(c, .28), left or c, right or shade(c, .2)
    o = poly([iso(x, y + dy, z),
              iso(x + dx, y + dy, z),
              iso(x + dx, y + dy, z + dz),
              iso(x, y + dy, z + dz)], left, r)
    o += poly([iso(x + dx, y, z),
               iso(x + dx, y + dy, z),
               iso(x + dx, y + dy, z + dz),
               iso(x + dx, y, z + dz)], right, r)
    o += poly([iso(x, y, z + dz),
               iso(x + dx, y, z + dz),
               iso(x + dx, y + dy, z + dz),
               iso(x, y + dy, z + dz)], top, r)
    return o


def flat(x, y, dx, dy, c, z=0, r=0, op=None):
    return poly([iso(x, y, z), iso(x + dx, y, z), iso(x + dx, y + dy, z), iso(x, y + dy, z)], c, r, op)


def on_x0(y, z, dy, dz, c, r=0, x=0, op=None):  # on the left back wall (plane x = const, seen from south-east)
    return poly([iso(x, y, z), iso(x, y + dy, z), iso(x, y + dy, z + dz), iso(x, y, z + dz)], c, r, op)


def on_y0(x, z, dx, dz, c, r=0, y=0, op=None):  # on the right back wall (plane y = const)
    return poly([iso(x, y, z), iso(x + dx, y, z), iso(x + dx, y, z + dz), iso(x, y, z + dz)], c, r, op)


def shadow(x, y, dx, dy, op=.16, grow=.06):
    return flat(x - grow * .3, y - grow * .3, dx + grow * 1.6, dy + grow * 1.6, '#3A1F5C', r=6, op=op)


def isoell(x, y, z, r, c, op=None):
    px, py = iso(x, y, z)
    return ell(px, py, r * U * 1.414, r * U * .707, c, op)


def cyl(x, y, z, r, h, c, top=None):
    px, py = iso(x, y, z)
    rx, ry = r * U * 1.414, r * U * .707
    hh = h * U
    d = f'M{n(px-rx)},{n(py-hh)} L{n(px-rx)},{n(py)} A{n(rx)},{n(ry)} 0 0 0 {n(px+rx)},{n(py)} L{n(px+rx)},{n(py-hh)} Z'
    d2 = f'M{n(px)},{n(py-hh)} L{n(px)},{n(py+ry)} A{n(rx)},{n(ry)} 0 0 0 {n(px+rx)},{n(py)} L{n(px+rx)},{n(py-hh)} Z'
    return path(d, c) + path(d2, shade(c, .18)) + ell(px, py - hh, rx, ry, top or lite(c, .28))


def wall_text_matrix(wall, x, y, z):
    """Matrix that lays ordinary drawing (1 px = 1 px at the wall's scale) onto a wall."""
    px, py = iso(x, y, z)
    return f'matrix(1,{0.5 if wall == "right" else -0.5},0,1,{n(px)},{n(py)})'


FILTERS = {
    'cardShadow':
    '''<filter id="cardShadow" x="-20%" y="-20%" width="140%" height="150%"><feGaussianBlur in="SourceAlpha" stdDeviation="9"/><feOffset dy="8"/>
<feColorMatrix values="0 0 0 0 .17 0 0 0 0 .1 0 0 0 0 .27 0 0 0 .34 0"/></filter>''', 'chipShadow':
    '''<filter id="chipShadow" x="-20%" y="-20%" width="140%" height="160%"><feGaussianBlur in="SourceAlpha" stdDeviation="3.5"/><feOffset dy="3"/>
<feColorMatrix values="0 0 0 0 .17 0 0 0 0 .1 0 0 0 0 .27 0 0 0 .38 0"/></filter>''', 'soft':
    '<filter id="soft" x="-5%" y="-5%" width="110%" height="110%"><feGaussianBlur stdDeviation="1.3"/></filter>',
    'blur3':
    '<filter id="blur3"><feGaussianBlur stdDeviation="3"/></filter>', 'blur8':
    '<filter id="blur8" x="-30%" y="-30%" width="160%" height="160%"><feGaussianBlur stdDeviation="8"/></filter>',
    'blur20':
    '<filter id="blur20" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="20"/></filter>',
}


def lifted(kind, shape):
    """Over its shadow. The shape itself is not filtered, since a filter blurs edges that lie between two pixels."""
    return g(None, shape, extra=f'filter="url(#{kind}Shadow)"') + shape


def document(content, width, height, defs='', origin=(0, 0)):
    """A whole SVG file; origin is the point of the drawing that lies in the top left corner."""
    used = ''.join(text for name, text in FILTERS.items() if f'#{name})' in content)
    if used: used = f'<defs>{used}</defs>'
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{n(width)}" height="{n(height)}" '
            f'viewBox="{n(origin[0])} {n(origin[1])} {n(width)} {n(height)}">{used}{defs}\n{content}</svg>\n')
