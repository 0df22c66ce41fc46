"""Light and its lack in a room: soft shade where planes meet, sun on the floor, lamps."""
from kit import U, iso, n, on_x0, on_y0, poly, shade

SHADE = '#3A1F5C'
SUN = 1.2, .42  # how far light from a window goes along x and y while it falls one tile


def fade(key, start, end, colour, op):
    """Defines a colour that is there at the start and gone at the end; use it as url(#key)."""
    (a, b), (c, d) = start, end
    return (
        f'<linearGradient id="{key}" gradientUnits="userSpaceOnUse" x1="{n(float(a))}" y1="{n(float(b))}" x2="{n(float(c))}" y2="{n(float(d))}">'
        f'<stop offset="0" stop-color="{colour}" stop-opacity="{op}"/><stop offset=".45" stop-color="{colour}" stop-opacity="{n(op*.32)}"/>'
        f'<stop offset="1" stop-color="{colour}" stop-opacity="0"/></linearGradient>')


def corners(a, b, h, uid, op=.3):
    """Where the walls meet the floor and one another, light is scarce. A gradient lies across the edge it fades from."""
    across = lambda w, way=1: (way * .4 * U * w, .8 * U * w)
    up = lambda w, way: (way * .4 * U * w, -.8 * U * w)
    key = lambda name: f'{uid}{name}'
    o = '<defs>' + fade(key('AlongX'), (0, 0), across(1.5, -1), SHADE, op) + fade(key('AlongY'),
                                                                                  (0, 0), across(1.5), SHADE, op)
    o += fade(key('UpX'), (0, 0), up(.9, 1), SHADE, op * .8) + fade(key('UpY'), (0, 0), up(.9, -1), SHADE, op * .8)
    o += fade(key('AsideX'), (0, 0), (U * 1.3, 0), SHADE, op * .8) + fade(key('AsideY'), (0, 0),
                                                                          (-U * 1.3, 0), SHADE, op * .9) + '</defs>'
    floor = [iso(0, 0), iso(a, 0), iso(a, b), iso(0, b)]
    o += poly(floor, f'url(#{key("AlongX")})') + poly(floor, f'url(#{key("AlongY")})')
    o += ''.join(on_y0(0, 0, a, h, f'url(#{key(k)})') for k in ('UpX', 'AsideX')) + ''.join(
        on_x0(0, 0, b, h, f'url(#{key(k)})') for k in ('UpY', 'AsideY'))
    return o


# --- the sun through the windows of the left wall, given as (y, z, width, height)
def on_floor(y, z):
    return z * SUN[0], y + z * SUN[1]


def sunlight(windows, c='#FFF0C4', op=.5):
    """Every pane throws its own bright field on whatever lies on the floor."""
    o = ''
    for y, z, dy, dz in windows:
        for a, w in ((0, dy / 2 - .035), (dy / 2 + .035, dy / 2 - .035)):
            for b, h in ((0, dz * .6), (dz * .66, dz * .34)):
                corners_ = (y + a, z + b), (y + a + w, z + b), (y + a + w, z + b + h), (y + a, z + b + h)
                o += poly([iso(*on_floor(*p)) for p in corners_], c, op=op)
    return f'<g filter="url(#soft)">{o}</g>'


def beams(windows, uid, c='#FFF3CF', op=.2):
    """The air that the sun crosses on its way, drawn over everything behind it."""
    o = ''
    for i, (y, z, dy, dz) in enumerate(windows):
        far = iso(*on_floor(y + dy / 2, z + dz / 2))
        o += '<defs>' + fade(f'{uid}{i}', iso(0, y + dy / 2, z + dz / 2), far, c, op) + '</defs>'
        o += poly([
            iso(0, y + dy, z),
            iso(0, y + dy, z + dz),
            iso(0, y, z + dz),
            iso(*on_floor(y, z + dz)),
            iso(*on_floor(y + dy, z + dz)),
            iso(*on_floor(y + dy, z))
        ], f'url(#{uid}{i})')
    return o


def reflections(windows, b, c='#FFFFFF', op=.26):
    """Bright windows, dimly again in a polished floor that reaches to b."""
    o = '<defs>' + fade('mirrored', (0, 0), (.9 * U, 1.8 * U), c, op) + '</defs>'
    for y, z, dy, dz in windows:
        low = lambda at, depth: iso(0, at, -min(depth, b - .1 - at))
        o += poly([low(y, z), low(y + dy, z), low(y + dy, z + dz), low(y, z + dz)], 'url(#mirrored)')
    return f'<g filter="url(#blur3)">{o}</g>'


# --- lamps
def wall_lamp(x, z, uid, c='#FFE0A0', op=.7, reach=1.9, width=1.3):
    """Washes the right wall from above."""
    a, b = iso(x, 0, z), iso(x, 0, z - reach)
    o = '<defs>' + fade(uid, a, b, c, op) + '</defs>'
    o += f'<g filter="url(#blur3)">{poly([iso(x-.1, 0, z), iso(x+.1, 0, z), iso(x+width/2, 0, z-reach), iso(x-width/2, 0, z-reach)], f"url(#{uid})")}</g>'
    return o + on_y0(x - .14, z, .28, .1, shade('#C9A25A', .1), 2) + on_y0(x - .12, z - .02, .24, .03, '#FFF6D8', 1)
