"""Wide pictures at the head of large cards: campaigns, projects of the laboratories, jobs for others."""
import math
import random
from functools import partial

import gallery
from forms import sized
from kit import *
from make import Picture


def rays(x, y, reach, colour):
    turns = [(math.radians(a - 6), math.radians(a + 9)) for a in range(0, 360, 30)]
    return ''.join(
        poly([(x, y), *((x + math.cos(t) * reach, y + math.sin(t) * reach) for t in turn)], colour, op=.4)
        for turn in turns)


def sparks(width, height, seed):
    """None lies under the picture, where it would look like dirt."""
    draw = random.Random(seed)
    places = [(draw.uniform(8, width - 8), draw.uniform(8, height - 8), draw.uniform(1.4, 3)) for _ in range(14)]
    return ''.join(
        circ(x, y, r, '#FFF3D8', .7) for x, y, r in places
        if y < height * .87 and math.hypot(x - width / 2, y - height / 2) > height * .42)


def squares(width, height):
    lines = ''.join(f'M{x},0 V{height} ' for x in range(14, width, 24)) + ''.join(f'M0,{y} H{width} '
                                                                                  for y in range(10, height, 24))
    return path(lines, 'none', '#BFD9FF', 1.2, .35)


def panel(draw, colour, width, height, backdrop=None):
    x, y, size = width / 2, height / 2, min(width, height) * .68
    inside = (rect(0, 0, width, height, 0, colour) +
              (backdrop or rays(x, y, width, lite(colour, .3)) + sparks(width, height, draw.__name__)) +
              circ(x, y, size * .66, lite(colour, .5), .45) + sized(draw(), x, y, size))
    return document(
        f'<clipPath id="panel">{rect(0, 0, width, height, 14, WHITE)}</clipPath>' +
        g(None, inside, extra='clip-path="url(#panel)"'), width, height)


def project(draw):
    return panel(draw, '#2C5FA8', 348, 200, squares(348, 200))


def console_stage():
    """A pedestal under a spotlight, for a night-coloured box."""
    beam = ('<linearGradient id="beam" x2="0" y2="1"><stop offset="0" stop-color="#FFE0B0" stop-opacity="0"/>'
            '<stop offset="1" stop-color="#FFE0B0" stop-opacity=".3"/></linearGradient>')
    return document(
        beam + poly([(110, 0), (190, 0), (290, 236),
                     (10, 236)], 'url(#beam)') + sparks(300, 230, 4) + ell(150, 262, 140, 48, '#5B4A86') +
        rect(10, 236, 280, 26, 0, '#5B4A86') + ell(150, 236, 140, 48, '#C9BBE3') + ell(150, 236, 122, 39, '#E4DBF2'),
        300, 380)


def veiled_console():
    """Waits on the pedestal until a body is chosen."""
    cloth = 'M58,214 C72,190 66,120 84,104 Q145,74 206,104 C224,120 218,190 232,214 Q210,232 188,222 Q166,240 145,228 Q122,240 102,222 Q80,232 58,214 Z'
    folds = path('M100,128 Q104,180 102,220 M190,128 Q186,180 188,220', 'none', shade('#8E6FD0', .22), 4)
    return document(
        ell(145, 222, 100, 20, '#3A1F5C', .2) + path(cloth, '#8E6FD0') + folds +
        path('M84,104 Q145,74 206,104 Q145,136 84,104 Z', lite('#8E6FD0', .3)) +
        icon('help', 145, 172, 62, '#FFC14D'), 290, 250)


def sunburst(colour, width, height, ground=PAPER):
    """Rays that fade into the ground towards the middle, where they would flicker, and towards the edge. They are opaque: faint
    transparent ones would darken it and show where they end."""
    fade = (
        f'<radialGradient id="fade" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1" gradientTransform="scale({width / 2},{height / 2})">'
        f'<stop offset=".16" stop-color="{ground}"/><stop offset=".42" stop-color="{colour}"/>'
        f'<stop offset="1" stop-color="{ground}"/></radialGradient>')
    turns = [(math.radians(a - 3.75), math.radians(a + 3.75)) for a in range(0, 360, 15)]
    o = ''.join(
        poly([(0, 0), *((math.cos(t) * width / 2, math.sin(t) * width / 2) for t in turn)], 'url(#fade)')
        for turn in turns)
    return fade + o


def shelf_paper():
    """For the well behind a row of cards: few cards stand in a spotlight, and between many the rays are only soft stripes.
    They end before the round corners of the smallest well."""
    return document(sunburst('#FAF0DF', 1280, 1280, SAND), 1280, 740, origin=(-640, -370))


def fanfare():
    """Behind the bonus of a finished game, while the rest of the sheet is still empty."""
    stars = ((-330, -150, 30), (-210, 170, 24), (-120, -250, 20), (60, 200, 32), (250, 160, 22), (350, 110, 16),
             (-360, 130, 16))
    return document(sunburst('#FFE6AE', 900, 600) +
                    ''.join(icon('star', x, y, size, '#FFD98F') for x, y, size in stars),
                    900,
                    600,
                    origin=(-450, -300))


def packed_things(x, y, shadow=.45):
    """A carton with what the desks held."""
    card = '#D9A066'
    leaves = ''.join(
        path(f'M0,-66 Q{dx*.4 - side*5:.0f},-96 {dx},{-104 - 14*(abs(dx) < 20)} Q{dx*.9 + side*5:.0f},-76 0,-62 Z', c)
        for dx, side, c in ((-34, -1, '#3B7F62'), (34, 1, '#2F6B56'), (-17, -1, '#4F9A74'), (18, 1, '#44906B'),
                            (1, 1, '#65AE84')))
    o = ell(6, 1, 76, 9, '#2B1B45', shadow) + g(None, leaves, t='translate(-20,16) scale(1.3)')
    o += g(None,
           rect(0, -104, 36, 46, 3, '#B7A6DB') + rect(5, -99, 26, 36, 1, '#5B4A86') +
           icon('heart', 18, -81, 16, '#F0B8C8'),
           t='translate(12,0) rotate(9)')
    o += rect(-56, -62, 112, 62, 5, card) + rect(18, -62, 38, 62, 5, shade(card, .14)) + rect(
        -62, -70, 124, 17, 5, lite(card, .25))
    return g(None, o, rect(-16, -38, 32, 10, 5, shade(card, .45)), t=f'translate({x},{y})')


def farewell():
    """The box in which a desk is cleared."""
    mug = '#8E6FD0'
    cup = path('M14,-22 h6 a7,7 0 0 1 0,14 h-6', 'none', mug, 5) + rect(-16, -30, 32, 30, 6, mug) + rect(
        4, -30, 12, 30, 6, shade(mug, .2)) + ell(0, -29, 16, 4, shade(mug, .45))
    return document(
        circ(130, 105, 103, SAND) + g(None, packed_things(0, 0, .2), t='translate(118,190) scale(1.3)') +
        g(None, cup, t='translate(222,194)'), 260, 210)


def pictures():

    def each(looks, width, height):
        return {name: partial(panel, *look, width, height) for name, look in looks.items()}

    draws = each(gallery.JOBS, 328, 150) | each(
        gallery.CAMPAIGNS, 200, 180) | {name: partial(project, draw)
                                        for name, draw in gallery.PROJECTS.items()}
    return ([Picture(f'images/panels/panel_{name.lower()}.svg', draw) for name, draw in draws.items()] + [
        Picture(f'images/panels/{draw.__name__}.svg', draw)
        for draw in (console_stage, veiled_console, shelf_paper, fanfare, farewell)
    ])
