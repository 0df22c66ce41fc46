"""Pictures of the screens around the game: the founding, the two ends of a career, the menu and its pages.

The tall ones lie at the bottom of a rounded box that grows with the window, so their top edge has that box's colour.
"""
import json
import math
import os
import random
from functools import partial

import backdrops
import gallery
import icons
import panels
from backdrops import GROUND, KERB, glow, gradient
from drawings.animals import parrot
from drawings.games import joystick
from drawings.papers import mailbox
from forms import sized
from kit import *
from make import Picture

GOLD, GOLD_SHADE, GOLD_DARK, GOLD_LIGHT = '#FFC14D', '#EE9F35', '#C9792F', '#FFE7A3'
TALL, CORNER = 598, 22


def clipped(content, width, height, radius):
    return document(
        f'<clipPath id="frame">{rect(0, 0, width, height, radius, WHITE)}</clipPath>' +
        g(None, content, extra='clip-path="url(#frame)"'), width, height)


def sparkle(x, y, r, colour=PAPER, op=None):
    return path(
        f'M{n(x)},{n(y-r)} Q{n(x)},{n(y)} {n(x+r)},{n(y)} Q{n(x)},{n(y)} {n(x)},{n(y+r)} Q{n(x)},{n(y)} {n(x-r)},{n(y)} Q{n(x)},{n(y)} {n(x)},{n(y-r)} Z',
        colour,
        op=op)


# --- the trophy
def laurel():
    """The right branch."""
    o = path('M44,232 C120,226 166,160 146,70', 'none', '#2E8F6E', 4)
    for t in (.2, .34, .48, .61, .74, .87, 1):
        x = (1 - t)**3 * 44 + 3 * t * (1 - t)**2 * 120 + 3 * t * t * (1 - t) * 166 + t**3 * 146
        y = (1 - t)**3 * 232 + 3 * t * (1 - t)**2 * 226 + 3 * t * t * (1 - t) * 160 + t**3 * 70
        for turn, colour in ((0, '#5CCB8C'), ) if t == 1 else ((-34, '#3DAF7C'), (36, '#5CCB8C')):
            o += g(None,
                   path('M0,0 C-11,-10 -9,-26 0,-36 C9,-26 11,-10 0,0 Z', colour),
                   t=f'translate({n(x)},{n(y)}) rotate({n(92 - 108*t + turn)}) scale({1.05 - .25*t:.2f})')
    return o


def cup(metal, dark_side, dark, shine):
    """Its plate is blank: the screen writes a company's name on it."""
    handle = path('M64,52 H88 C112,52 112,118 44,136', 'none', dark_side, 13)
    o = handle + g(None, handle, t='scale(-1,1)')
    o += rect(-13, 150, 26, 54, 0, dark_side) + rect(-24, 168, 48, 13, 6.5, metal) + path(
        'M-56,222 C-50,202 -20,204 -13,188 H13 C20,204 50,202 56,222 Z', metal)
    o += path('M5,188 H13 C20,204 50,202 56,222 H26 C24,206 8,202 5,188 Z', dark_side)
    o += path('M-74,32 H74 C76,110 52,160 0,162 C-52,160 -76,110 -74,32 Z', metal) + path(
        'M48,32 H74 C76,110 52,160 0,162 C36,148 52,100 48,32 Z', dark_side)
    o += rect(-74, 38, 148, 7, 0, dark, .35) + rect(-82, 22, 164, 18, 9, shine) + path(
        'M-56,58 C-55,86 -49,108 -38,124', 'none', shine, 8)
    o += icon('gamepad-variant', -1, 97, 72, shine) + icon('gamepad-variant', -1, 94, 72, dark)
    o += rect(-78, 218, 156, 18, 6, '#8E6FD0') + rect(-154, 232, 308, 66, 14, '#43306B') + rect(
        -154, 232, 308, 60, 14, '#5B4A86')
    o += rect(-142, 241, 284, 42, 8, GOLD_LIGHT) + ''.join(
        circ(x, y, 2.2, GOLD_DARK) for x in (-134, 134) for y in (249, 275))
    return o


GOLDEN, UNLIT = (GOLD, GOLD_SHADE, GOLD_DARK, GOLD_LIGHT), ('#6E579F', '#58428A', '#3D2A68', '#8D77BD')


def trophy():
    return document(laurel() + g(None, laurel(), t='scale(-1,1)') + cup(*GOLDEN), 360, 300, origin=(-180, 0))


def plain_trophy():
    return document(cup(*GOLDEN), 316, 300, origin=(-158, 0))


def unlit_trophy():
    return document(cup(*UNLIT), 316, 300, origin=(-158, 0))


def gleam():
    """Lies where the gold ends while it rises in the trophy."""
    return document(glow('soft', '#FFD98F', .75) + glow('core', GOLD_LIGHT, 1) + ell(0, 0, 100, 40, 'url(#soft)') +
                    ell(0, 0, 64, 13, 'url(#core)'),
                    200,
                    80,
                    origin=(-100, -40))


def halo():
    """Rays that fade towards their ends, so that they can turn behind the trophy."""
    turns = [(math.radians(a - 7), math.radians(a + 7)) for a in range(0, 360, 30)]
    fade = (
        '<radialGradient id="fade" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="215"><stop offset=".2" stop-color="#FFD98F" stop-opacity=".5"/>'
        '<stop offset="1" stop-color="#C76C98" stop-opacity="0"/></radialGradient>')
    rays = ''.join(
        poly([(0, 0), *((math.cos(t) * 230, math.sin(t) * 230) for t in turn)], 'url(#fade)') for turn in turns)
    return document(fade + glow('light', '#B56BC4', .6) + circ(0, 0, 215, 'url(#light)') + rays,
                    440,
                    440,
                    origin=(-220, -220))


BEAMS = [(a, c) for a, c in zip((-1.25, -.95, -.65, -.35, .35, .65, .95, 1.25), ('#FFD98F', '#F7B7CE') * 4)]


def limelight():
    """Beams from above and behind the trophy, which end softly at the sides of the stage."""
    o = glow('light', '#FFB9A0', .55) + glow('core', '#FFE7A3', .7)
    o += ''.join(
        f'<linearGradient id="beam{i}" gradientUnits="userSpaceOnUse" x1="0" y1="-40" x2="{n(math.sin(a)*430)}" y2="{n(math.cos(a)*430 - 40)}"><stop stop-color="{c}" stop-opacity=".5"/>'
        f'<stop offset="1" stop-color="{c}" stop-opacity="0"/></linearGradient>' for i, (a, c) in enumerate(BEAMS))
    o += ''.join(
        poly([(0, -40), *((math.sin(a + side) * 440, math.cos(a + side) * 440 - 40)
                          for side in (-.07, .07))], f'url(#beam{i})') for i, (a, _) in enumerate(BEAMS))
    return document(ell(0, 130, 430, 170, 'url(#light)') + o + ell(0, 110, 210, 140, 'url(#core)'),
                    860,
                    296,
                    origin=(-430, 0))


# --- the garage from inside, behind the founder
def garage_wall():
    o = '<defs>' + gradient('wall', (
        (0, '#B79BE0', 1),
        (1, '#9577C8', 1))) + glow('warm', '#FFF0C8') + '</defs>' + rect(0, 0, 540, TALL, 0, 'url(#wall)')
    r = random.Random(5)
    bricks = []  # a few show through the paint
    for _ in range(16):
        x, y = r.randrange(-1, 10) * 56 + r.choice((0, 28)), r.randrange(3, 16) * 24
        if all(y != above or abs(x - beside) > 50 for beside, above in bricks):
            bricks.append((x, y))
            o += rect(x, y, 50, 19, 4, '#6D53A6', .16)
    o += ell(280, 230, 250, 230, 'url(#warm)', .5)
    o += rect(0, 404, 540, 200, 0, '#B9795F') + rect(0, 392, 540, 14, 0, '#EADDF6') + rect(
        0, 406, 540, 7, 0, '#3A1F5C', .14)
    o += ''.join(path(f'M{270 + i*78},413 L{270 + i*128},{TALL}', 'none', '#3A1F5C', 2, .09) for i in range(-4, 5))
    o += ell(276, 468, 176, 42, '#27857B') + ell(276, 464, 176, 42, '#2E9C8F') + ell(
        276, 464, 152, 33, 'none', extra='stroke="#9FE0CF" stroke-width="3" stroke-dasharray="10 8"')
    o += g(None,
           rect(0, 0, 92, 122, 4, PAPER) + rect(8, 8, 76, 106, 2, '#5B4A86') + circ(52, 46, 21, GOLD) +
           path('M8,114 L34,64 L50,86 L62,72 L84,114 Z', '#D9583B'),
           t='translate(412,104) rotate(3)')
    o += rect(396, 318, 126, 9, 3, '#A9653F')
    for x, w, h, c in ((404, 17, 52, '#2E9C8F'), (423, 13, 60, GOLD), (438, 16, 46, '#8E6FD0')):
        o += rect(x, 318 - h, w, h, 3, c) + rect(x + 3, 326 - h, w - 6, 5, 1, PAPER, .7)
    o += sized(joystick(), 488, 296, 54)
    for x, y, w, h in ((16, 352, 104, 84), (30, 294, 74, 58)):  # not unpacked yet
        o += rect(x, y, w, h, 5, '#D6A26B') + rect(x + w * .74, y, w * .26, h, 5, shade('#D6A26B', .16)) + rect(
            x + w * .3, y, 15, h * .42, 2, '#F6E0B8')
    o += ell(470, 440, 56, 10, '#3A1F5C', .17) + g(
        None, backdrops.cat_on_kerb(0, 0), t='translate(468,440) scale(1.7)')
    return clipped(o, 540, TALL, CORNER)


def garland():
    o = glow('warm', '#FFF0C8') + g(None,
                                    backdrops.bulbs((0, 14), (180, 10), 5, 12) + backdrops.bulbs((180, 10),
                                                                                                 (360, 14), 5, 12),
                                    t='scale(1.5)')
    return document(o, 540, 90)


# --- the garage from the street
def street_view(building, sky, weather=''):
    o = backdrops.street_gradients() + '<defs>' + glow('warm', '#FFD27A') + gradient('sky', (
        (0, INK, 1), *sky)) + '</defs>' + rect(0, 0, 440, TALL, 0, 'url(#sky)')
    o += g(None,
           backdrops.hills(),
           backdrops.tree(-286, GROUND, 1.7, .34),
           backdrops.tree(292, GROUND, 1.5, .34),
           building,
           t='translate(220,318) scale(.8)')
    return clipped(o + weather, 440, TALL, CORNER)


def open_garage():
    r = random.Random(8)
    above, below = (14, 52), (206, 240)  # the logo and its line of text lie between
    stars = ''.join(
        sparkle(r.uniform(14, 426),
                r.uniform(*r.choice((above, above, below))),
                r.uniform(2, 6),
                op=round(r.uniform(.4, .9), 2)) for _ in range(16))
    return street_view(backdrops.street() + backdrops.garage() + backdrops.cat_on_kerb(-118, KERB + 8),
                       ((.35, '#5B3B8C', 1), (.62, '#E08E8C', 1)), stars)


def padlock(x, y):
    brass = '#E3A84E'
    o = path('M-17,-12 V-30 a17,17 0 0 1 34,0 V-12', 'none', shade('#8E6FD0', .35), 9) + rect(
        -30, -8, 60, 50, 10, shade(PLUM, .1), .3)
    o += rect(-30, -14, 60, 50, 10, shade(brass, .28)) + rect(-30, -14, 60, 43, 10, brass)
    return g(None, o, circ(0, 4, 6.5, PLUM), rect(-3, 5, 6, 16, 3, PLUM), t=f'translate({x},{y})')


def broken_piggy():
    """What is left of the savings."""
    pink, deep, inside = '#F2A0B5', '#D97C9A', '#7A3F63'
    o = ell(130, 214, 108, 15, '#F3E4CF') + ''.join(
        rect(x, 168, 26, 44, 9, c) for x, c in ((76, deep), (98, pink), (152, pink), (174, deep)))
    o += path('M212,116 q20,-2 16,-18 q-6,-9 -13,-1 q-3,8 8,9', 'none', deep, 6) + path(
        'M56,100 Q46,70 57,60 Q75,63 84,84 Z', deep)
    o += ell(132, 128, 88, 66, pink) + path(
        'M60,166 Q140,196 217,144 C204,176 172,194 132,194 C100,194 74,184 60,166 Z', deep)
    o += g(None,
           path('M70,92 Q62,60 74,50 Q98,54 106,74 Z', pink) + path('M77,84 Q72,66 78,59 Q92,63 97,73 Z', deep),
           t='translate(15,-4)')
    o += path('M146,62.4 A88.4,66.4 0 0 1 196.3,82.4 L186,96 L176,90 L172,110 L160,94 L152,100 Z',
              inside)  # where the hammer hit
    o += path('M172,106 L166,124 L178,136 L172,152', 'none', inside, 4) + path('M158,96 L148,112 L152,122', 'none',
                                                                               inside, 3.2)
    o += ell(50, 134, 19, 24, '#F7BFCC') + ell(44, 130, 3.6, 6, deep) + ell(55, 133, 3.6, 6, deep)
    o += path('M76,112 q9,-7 17,1', 'none', INK, 4.5) + path('M84,122 q-9,14 0,18 q9,-4 0,-18 Z', '#7CC8EC') + path(
        'M64,158 q8,-8 17,-2', 'none', INK, 4)
    o += g(None, path('M0,0 L26,4 L16,24 Z', pink, pink, 4), t='translate(208,186) rotate(14)') + path(
        'M26,206 l18,-9 l5,15 Z', pink, pink, 4)
    return document(o + ell(214, 221, 15, 5.5, GOLD_SHADE) + ell(214, 218, 15, 5.5, GOLD), 260, 236)


def closed_garage():
    o = rect(-320, GROUND - 2, 640, 60, 0, '#4A3780') + rect(-320, KERB, 640, 27, 0, '#7C66A6') + rect(
        -320, KERB + 22, 640, 120, 0, 'url(#road)')
    o += backdrops.garage_front() + circ(0, -30, 25, '#5A3D86') + circ(0, -30, 20, '#33245E') + path(
        'M0,-50 V-10 M-20,-30 H20', 'none', '#5A3D86', 3.4)
    o += rect(-184, 22, 368, 210, 5, '#4A3480') + ''.join(
        rect(-170, 32 + i * 20, 340, 18, 3, ('#9C86B8', '#917AB0')[i % 2]) for i in range(10))
    for turn in (-13, 11):  # boarded up
        o += g(None,
               rect(-196, -13, 392, 34, 4, '#3A1F5C', .25) + rect(-196, -17, 392, 32, 4, '#C98B68') +
               circ(-180, -1, 4, PLUM) + circ(180, -1, 4, PLUM),
               t=f'translate(0,124) rotate({turn})')
    o += padlock(0, 130)
    o += backdrops.lantern(222, 1.7)
    o += panels.packed_things(168, 284)
    o += ell(-70, 336, 130, 13, '#9C86D8', .3) + ell(232, 330, 62, 8, '#FFD27A', .25) + g(
        None, backdrops.cat_on_kerb(0, 0), t=f'translate(-136,{KERB+14}) scale(1.7)')
    r = random.Random(2)
    rain = ''.join(
        path(f'M{n(r.uniform(0, 450))},{n(r.uniform(130, 590))} l-5,18', 'none', '#C9D8FF', 2,
             round(r.uniform(.15, .45), 2)) for _ in range(90))
    for x, y, s, c in ((350, 150, 1, '#4B3C7C'), (84, 128, 1.1, '#4B3C7C'), (226, 140, 1.35, '#62529A')):
        rain += g(None,
                  rect(-78, -26, 156, 40, 20, c),
                  circ(-24, -26, 31, c),
                  circ(20, -34, 39, c),
                  t=f'translate({x},{y}) scale({s})')
    return street_view(o, ((.3, '#3A2D6C', 1), (.65, '#6A5698', 1)), rain)


# --- help, languages, popups
WIDE, HIGH = 264, 150
STAGES = {
    'stage1': ('#3E8FD0', 'engine', 'gameplay', 'story'), 'stage2': ('#2FA58F', 'dialogues', 'leveldesign', 'ai'),
    'stage3': ('#E8873A', 'worlddesign', 'graphic', 'sound')
}
HELP_COLOURS = '#7C5BB5', '#28A9C9', '#D9961E', '#C8549B', '#4E9E3F', '#5A6FD8', '#E8573F'
GREETINGS = {'en': ('Hello!', '#3E8FD0'), 'de': ('Hallo!', '#D9961E'), 'ar': ('مرحبًا', '#2FA58F')}
SQUARES = {
    'new': ('plus', '#2FA58F'), 'load': ('folder', '#E8A33A'), 'save': ('content-save', '#3E8FD0'), 'settings':
    ('settings', '#7C5BB5'), 'highscore': ('crown', '#E8733A'), 'achievements': ('trophy', '#C8549B'), 'help':
    ('help', '#5A6FD8'), 'credits': ('heart', '#E8575F'), 'upload': ('cloud-upload', '#3E8FD0'), 'download':
    ('cloud-download', '#2FA58F'), 'delete': ('delete', '#D24B4B'),
}


def rayed(colour, content, width=WIDE, height=HIGH):
    back = rect(0, 0, width, height, 0, colour) + panels.rays(width / 2, height / 2, width + height, lite(
        colour, .3)) + panels.sparks(width, height, colour)
    return clipped(back + content, width, height, 14)


def stage(colour, *fields):
    """The three areas of a stage of development, on their sliders."""
    o = ''
    for i, (field, level) in enumerate(zip(fields, (6, -14, 16))):
        glyph, tint = icons.CATEGORIES[field]
        x, y = WIDE / 2 + (i - 1) * 76, HIGH / 2 + level
        o += rect(x - 5, 16, 10, HIGH - 32, 5, shade(colour, .4)) + rect(x - 5, y, 10, HIGH - 16 - y, 5, PAPER)
        o += rect(x - 31, y - 28, 62, 62, 17, '#3A1F5C', .25) + rect(x - 31, y - 31, 62, 62, 17, PAPER) + rect(
            x - 27, y - 27, 54, 54, 13, tint) + icon(glyph, x, y, 38, WHITE)
    return rayed(colour, o)


def greeting(word, colour):
    bubble = 'M74,66 H246 a34,34 0 0 1 34,34 V168 a34,34 0 0 1 -34,34 H140 L92,240 L100,202 H74 a34,34 0 0 1 -34,-34 V100 a34,34 0 0 1 34,-34 Z'
    o = g(None, path(bubble, '#3A1F5C', op=.22), t='translate(0,7)') + path(bubble, PAPER) + text(
        160, 153, word, 58, shade(colour, .25), anchor='middle', font='Quicksand, Noto Sans Arabic')
    return rayed(colour, o, 320, 296)


# Behind the office of a saved game. What lies between grows with the tile.
def slot_stars():
    """They keep clear of what lies in the corners."""
    places = ((16, 62, 2), (44, 78, 1.6), (62, 55, 2.4), (92, 70, 1.7), (148, 14, 2.3), (176, 26, 1.5),
              (232, 12, 1.6), (262, 30, 2.2), (278, 62, 1.8), (306, 80, 2.3), (338, 74, 1.5))
    return document(''.join(circ(x, y, r, '#FFF3D8', .7) for x, y, r in places), 356, 90)


def slot_hills():
    o = path('M0,32 C60,2 110,34 178,26 S300,0 356,24 V64 H0 Z', '#A65F9C') + path(
        'M0,48 C80,26 150,52 220,42 S320,32 356,44 V64 H0 Z', '#7E4D95')
    return document(
        f'<clipPath id="frame">{rect(0, -20, 356, 84, 12, WHITE)}</clipPath>' +
        g(None, o, extra='clip-path="url(#frame)"'), 356, 64)


def tutorials():
    """Every explanation of the game; one without a picture of its own is a fault."""
    with open(os.path.join(os.path.dirname(os.path.abspath(__file__)),
                           '../../assets/data/messages/tutorial.json')) as file:
        return ['hints', *json.load(file)]


def pictures():
    draws = {
        draw.__name__: draw
        for draw in (trophy, plain_trophy, unlit_trophy, gleam, halo, limelight, garage_wall, garland, open_garage,
                     closed_garage, broken_piggy, slot_stars, slot_hills)
    }
    draws |= {f'help_{name}': partial(stage, *look) for name, look in STAGES.items()}
    draws |= {
        f'help_{name}': partial(panels.panel, gallery.HELP[name], HELP_COLOURS[i % len(HELP_COLOURS)], WIDE, HIGH)
        for i, name in enumerate(tutorials())
    }
    draws |= {f'language_{code}': partial(greeting, *look) for code, look in GREETINGS.items()}
    draws |= {f'career_{name}': partial(panels.panel, *look, 228, 150) for name, look in gallery.CAREERS.items()}
    draws |= {
        'pirates': partial(panels.panel, parrot, '#33506E', 220, 200), 'letters':
        partial(panels.panel, mailbox, '#45AD98', 220, 200)
    }
    draws |= {f'icon_{name}': partial(icons.glyph_square, *look) for name, look in SQUARES.items()}
    draws |= {f'icon_{name}': partial(icons.drawn_square, *look) for name, look in gallery.SETTINGS.items()}
    draws |= {
        'icon_head': partial(icons.medallion, 'face', '#E8873A', 42), 'icon_shirt':
        partial(icons.medallion, 'tshirt-crew', '#3E8FD0')
    }
    return [Picture(f'images/menus/{name}.svg', draw) for name, draw in draws.items()]
