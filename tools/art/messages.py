"""What sets messages apart: for each style the pattern of a letter's band and the sheet behind a side entry, and the cat
that gives the tutorial. File names use the style's enumerator in lower case."""
import math
from functools import partial

from drawings.tools import bulb
from forms import sized
from kit import *
from make import Picture

LAMP, GILT, FUR, FUR_LIT = '#FFC14D', '#C08E4C', '#33245A', '#4C3A80'
BAND_WIDTH, BAND_HEIGHT = 420, 84


def sparkle(x, y, r, fill, op=None):
    return path(
        f'M{n(x)},{n(y - r)} Q{n(x)},{n(y)} {n(x + r)},{n(y)} Q{n(x)},{n(y)} {n(x)},{n(y + r)} '
        f'Q{n(x)},{n(y)} {n(x - r)},{n(y)} Q{n(x)},{n(y)} {n(x)},{n(y - r)} Z',
        fill,
        op=op)


# --- bands: white patterns that fade out at both ends, so that they suit any width and either direction
def scattered(*glyphs):
    places = ((48, 56, 30, -14), (112, 24, 38, 10), (180, 58, 46, -8), (258, 30, 58, 12), (334, 60, 42, -16),
              (384, 20, 28, 8))
    dots = ((78, 70, 3), (70, 14, 2.5), (152, 14, 3), (138, 66, 2), (212, 16, 3.5), (232, 74, 2.5), (312, 14, 3),
            (296, 72, 2), (376, 62, 3))
    return (''.join(
        g(None, icon(glyphs[i % len(glyphs)], 0, 0, size, WHITE), t=f'translate({x},{y}) rotate({angle})')
        for i, (x, y, size, angle) in enumerate(places)) + ''.join(sparkle(x, y, r * 2, WHITE) for x, y, r in dots))


def stripes(width, height, step, fill):
    return ''.join(
        poly([(x, height), (x + step / 2, height), (x + step / 2 + height, 0), (x + height, 0)], fill)
        for x in range(-height, width, step))


def skyline():
    houses = ((14, 40, 26), (58, 34, 44), (96, 48, 32), (148, 40, 62), (192, 52, 42), (248, 44, 72), (296, 50, 50),
              (350, 38, 34), (392, 30, 22))

    def house(x, w, h):
        windows = ''.join(f'M{wx},{wy} h6 v7 h-6 Z ' for wx in range(x + 7, x + w - 9, 11)
                          for wy in range(BAND_HEIGHT - h + 8, BAND_HEIGHT - 9, 13))
        return path(f'M{x},{BAND_HEIGHT} v{-h} h{w} v{h} Z ' + windows, WHITE, extra='fill-rule="evenodd"')

    return ''.join(house(*h) for h in houses) + sparkle(120, 22, 6, WHITE) + sparkle(220, 18, 5, WHITE) + circ(
        368, 22, 10, WHITE)


BANDS = {
    'info': partial(scattered, 'email', 'message-text',
                    'newspaper'), 'illegal': partial(stripes, BAND_WIDTH, BAND_HEIGHT, 56,
                                                     WHITE), 'tutorial': partial(scattered, 'lightbulb', 'school'),
    'review': partial(scattered, 'star', 'star-outline'), 'research': partial(scattered, 'microscope', 'flask',
                                                                              'magnify'), 'platformrelease':
    partial(scattered, 'gamepad-variant', 'chip',
            'gamepad'), 'newoffice': skyline, 'rateapp': partial(scattered, 'heart', 'star'),
}


def band(style):
    stops = ''.join(f'<stop offset="{at}" stop-color="#FFF" stop-opacity="{op}"/>'
                    for at, op in ((0, 0), (.35, .2), (.8, .24), (1, 0)))
    fade = f'<defs><linearGradient id="fade">{stops}</linearGradient><mask id="ends">{rect(0, 0, BAND_WIDTH, BAND_HEIGHT, 0, "url(#fade)")}</mask></defs>'
    return document(fade + g(None, BANDS[style](), extra='mask="url(#ends)"'), BAND_WIDTH, BAND_HEIGHT)


# --- the tilted sheet that shows behind a side entry; only its rim is seen
SIDE = 70


def ruled(colour, step, both=False):
    return path(''.join(f'M0,{v} H{SIDE} ' + (f'M{v},0 V{SIDE} ' if both else '') for v in range(3, SIDE, step)),
                'none', colour, 1.4)


def chequered(colour, step):
    return ''.join(
        rect(x, y, step, step, 0, colour) for x in range(0, SIDE, step) for y in range(0, SIDE, step)
        if (x + y) // step % 2)


def dotted(colour, step):
    return ''.join(circ(x, y, 2.1, colour) for x in range(3, SIDE, step) for y in range(3, SIDE, step))


def rays(colour):

    def tip(i):
        return SIDE / 2 + math.sin(i * math.pi / 16) * SIDE, SIDE / 2 + math.cos(i * math.pi / 16) * SIDE

    return ''.join(poly([(SIDE / 2, SIDE / 2), tip(i), tip(i + 1)], colour) for i in range(0, 32, 2))


SHEETS = {
    'info': (PAPER, partial(ruled, '#E2D0BA', 8)), 'illegal': (SAND, partial(stripes, SIDE, SIDE, 14, GILT)),
    'tutorial': ('#E4DAF3', partial(dotted, '#A48DCB', 8)), 'review': ('#FFE3A3', partial(rays, '#FFB52E')),
    'research': ('#3B82E8', partial(ruled, '#BFD9FF', 8,
                                    True)), 'platformrelease': ('#CFF3E6', partial(chequered, '#6FD0B5', 7)),
    'newoffice': ('#E8A777', partial(ruled, '#FBE3CB', 11,
                                     True)), 'rateapp': ('#FFE6F0', partial(dotted, '#F58FB6', 8)),
}


def sheet(style):
    colour, pattern = SHEETS[style]
    paper = rect(0, 0, SIDE, SIDE, 12, colour)
    return document(f'<clipPath id="paper">{paper}</clipPath>' +
                    g(None,
                      lifted('chip', paper),
                      g(None, pattern(), extra='clip-path="url(#paper)"'),
                      t=f'rotate(-10) translate({-SIDE / 2},{-SIDE / 2})'),
                    104,
                    104,
                    origin=(-52, -52))


def story_mark():
    return document(
        circ(14, 14, 13, PAPER) + circ(14, 14, 10.5, '#F29B1D') + icon('star', 14, 13.6, 17, WHITE), 28, 28)


def platform_square():
    from icons import square
    return square('#2FA58F', '')


# --- the office cat, awake for once
def cat_head():

    def both(drawing):
        return drawing + g(None, drawing, t='scale(-1,1)')

    ear = path('M-43,-8 L-41,-50 L-10,-30 Z', FUR, FUR, 9) + path('M-36,-22 L-36,-41 L-21,-31 Z', '#F08FA8',
                                                                  '#F08FA8', 3)
    eye = ell(-20, 1, 11.5, 12.5, '#FFE9A8') + ell(-18.5, 1.5, 7, 9.5, INK) + circ(-21.5, -3.5, 3.2, WHITE) + circ(
        -15.5, 6, 1.5, WHITE, .8)
    whiskers = path('M-33,19 L-57,15 M-33,24 L-55,28', 'none', '#FFF3D8', 1.8, .9)
    return (both(ear) +
            path('M-49,8 C-49,-24 -26,-35 0,-35 C26,-35 49,-24 49,8 C49,31 24,40 0,40 C-24,40 -49,31 -49,8 Z', FUR) +
            path('M-30,-22 Q-16,-30 2,-29', 'none', FUR_LIT, 5) +
            both(eye + whiskers + ell(-31, 17, 7, 4, '#F08FA8', .35)) +
            path('M-4,14 H4 L0,18.5 Z', '#F08FA8', '#F08FA8', 3) +
            path('M-10,24 Q-4,30 0,22 Q4,30 10,24', 'none', '#C9BBE3', 2.2))


def guide():
    """In a lamplit porthole, with an idea."""
    beams = ''.join(
        poly([(0, 10), *((math.sin(a) * 90, 10 + math.cos(a) * 90)
                         for a in (i * math.pi / 7, (i + .5) * math.pi / 7))], '#FFD67E') for i in range(14))
    body = path('M-40,80 C-40,44 -26,26 0,26 C26,26 40,44 40,80 Z', FUR) + ell(0, 74, 17, 22, FUR_LIT)
    collar = path('M-27,39 Q0,54 27,39', 'none', '#2FA58F', 8) + circ(0, 53, 7, LAMP) + circ(
        0, 55, 1.8, shade(LAMP, .6))
    porthole = (lifted('chip', circ(0, 0, 76, PAPER)) + f'<clipPath id="hole">{circ(0, 0, 70, WHITE)}</clipPath>' +
                g(None, circ(0, 0, 72, LAMP), beams, body, collar, extra='clip-path="url(#hole)"'))
    idea = lifted('chip', circ(58, -56, 24, PAPER)) + circ(58, -56, 20, '#5B4A86') + sized(bulb(), 58, -56, 31)
    return document(porthole + g(None, cat_head(), t='translate(0,2) rotate(-6)') + idea, 184, 184, origin=(-92, -92))


def pictures():
    single = {
        'guide': guide, 'story_mark': story_mark, 'platform_square': platform_square, 'sparkle':
        partial(document, sparkle(12, 12, 12, WHITE), 24, 24)
    }
    return [
        *(Picture(f'images/messages/{name}.svg', draw) for name, draw in single.items()),
        *(Picture(f'images/messages/band_{style}.svg', partial(band, style)) for style in BANDS),
        *(Picture(f'images/messages/sheet_{style}.svg', partial(sheet, style)) for style in SHEETS)
    ]
