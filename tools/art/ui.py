"""Pieces of the interface: night bars show figures, paper is touched, berry marks the next step.

A box may be cut into nine parts and stretched. data/ui.json tells where: `border` holds the widths of the unstretched
edges of the whole picture, `margin` the room around the box that shadow and lower edge need; both left, top, right, bottom.
The edges of `repeated` boxes are a pattern, which is repeated as often as they are long.
`directed` pieces point left or right, and turn round in right-to-left languages.
White pieces are made to be tinted.
"""
import json
import math
from functools import partial
from typing import NamedTuple

from kit import *
from make import Picture

PAPER_EDGE, WHITE_EDGE, TINTED_EDGE = '#D9C6B4', '#E2D0BA', '#B3A8C0'
LAMP = '#FFC14D'
FLAT, CHIP, SHEET = (0, 0, 0, 0), (11, 8, 11, 15), (28, 20, 28, 38
                                                    )  # room for no shadow, the small one and the large one


class Box(NamedTuple):
    width: float
    height: float
    corner: float  # what must not be stretched, on each side of the box
    margin: tuple
    draw: object  # gives the drawing of the box with its upper left corner at (0, 0)


def line(colour, width, opacity=1, dash=None):
    return (f'stroke="{colour}" stroke-width="{width}" stroke-opacity="{opacity}"' +
            (f' stroke-dasharray="{dash}"' if dash else ''))


# --- boxes
def plain(w, h, r, fill, shadow=None, opacity=None, top=0):
    shape = rect(0, top, w, h, r, fill, opacity)
    return lifted(shadow, shape) if shadow else shape


def raised(w, h, r, face, edge, depth=4, shadow=None, outline=''):
    """A face on a thicker lower edge, which is gone while the piece is pressed."""
    return plain(w, h, r, edge, shadow, top=depth) + rect(0, 0, w, h, r, face, extra=outline)


def ringed(w, h, r, face, ring, edge):
    """The ring also runs around the lower edge, which is narrower without it."""
    return rect(0, 4, w, h, r, edge, extra=line(edge, 3)) + rect(0, 0, w, h, r, face, extra=line(ring, 3))


def spotlight(w, h, r):
    return rect(0, 0, w, h, r, 'none', extra=line(LAMP, 11, .35)) + rect(0, 0, w, h, r, 'none', extra=line(LAMP, 5))


def evening(w, h, r):
    return (
        '<linearGradient id="sky" x2="0" y2="1"><stop stop-color="#5B3F98"/><stop offset=".7" stop-color="#C76C98"/><stop offset="1" stop-color="#F3A282"/></linearGradient>'
        + rect(0, 0, w, h, r, 'url(#sky)'))


def window(w, h, r):
    """What lies between a box and its round corners: the rim of an opening in a veil."""
    return path(
        f'M0,0 H{w} V{h} H0 Z M{r},0 A{r},{r} 0 0 0 0,{r} V{h - r} A{r},{r} 0 0 0 {r},{h} H{w - r} A{r},{r} 0 0 0 {w},{h - r} V{r} A{r},{r} 0 0 0 {w - r},0 Z',
        WHITE)


def shade_aside(w, h, fade):
    """Hides what lies behind a text, and softly ends after it."""
    stops = f'<stop offset="{n(1 - fade / w)}" stop-color="#FFF"/><stop offset="1" stop-color="#FFF" stop-opacity="0"/>'
    return f'<defs><linearGradient id="aside">{stops}</linearGradient></defs>' + rect(0, 0, w, h, 0, 'url(#aside)')


def pressed(w, h, r, face, depth):
    return rect(0, depth, w, h, r, face)


def button(w, h, r, face, edge, shine=.35):
    return raised(w, h, r, face, edge, 5, 'chip') + rect(r * .6, 4, w - r * 1.2, 3, 1.5, WHITE, shine)


def night(w, h, r):
    return plain(w, h, r, INK, 'chip', .93) + rect(1, 1, w - 2, h - 2, r - 1, 'none', extra=line(WHITE, 2, .09))


def dashed(w, h, r):
    """The dashes fit a whole number of times into the box and into its edges without the corners."""
    return rect(1, 1, w - 2, h - 2, r, WHITE, extra='fill-opacity=".45" ' + line('#C3AE9B', 2.5, dash='6.83 6.84'))


def fill_bar(w, h):
    return rect(0, 0, w, h, h / 2, '#EBE6EF') + rect(h * .35, h * .2, w - h * .7, h * .24, h * .12, WHITE)


def groove(w, h):
    return rect(0, 0, w, h, h / 2, TINTED_EDGE, .16) + rect(0, 3, w, h - 3, (h - 3) / 2, WHITE, .1)


def thick_bar(w, h):
    return rect(0, 0, w, h, h / 2, TINTED_EDGE) + rect(0, 0, w, h - 4, (h - 4) / 2, WHITE)


def header(w, h, r):
    return path(f'M0,{h} V{r} A{r},{r} 0 0 1 {r},0 H{w - r} A{r},{r} 0 0 1 {w},{r} V{h} Z', WHITE)


def speech(w, h, r):
    d = f'M{r},0 H{w - r} A{r},{r} 0 0 1 {w},{r} V{h - r} A{r},{r} 0 0 1 {w - r},{h} H{r + 22} L{r + 7},{h + 13} Q{r + 4},{h + 15} {r + 4},{h + 11} V{h} H{r} A{r},{r} 0 0 1 0,{h - r} V{r} A{r},{r} 0 0 1 {r},0 Z'
    return lifted('chip', path(d, PAPER))


BERRY_EDGE = shade(BERRY, .38)
BOXES = {
    'card': Box(80, 80, 24, CHIP, partial(plain, 80, 80, 22, PAPER,
                                          'chip')), 'sheet': Box(150, 150, 32, SHEET,
                                                                 partial(plain, 150, 150, 30, PAPER, 'card')),
    'sheet_header': Box(80, 56, 30, FLAT, partial(header, 80, 56, 29)),  # covers the rim of the paper below
    'button': Box(120, 62, 20, CHIP,
                  partial(button, 120, 62, 18, BERRY,
                          BERRY_EDGE)), 'button_pressed': Box(120, 62, 20, CHIP,
                                                              partial(pressed, 120, 62, 18, shade(BERRY, .12), 5)),
    'button_paper': Box(120, 62, 20, CHIP,
                        partial(raised, 120, 62, 18, WHITE, WHITE_EDGE, 5, 'chip',
                                line('#EBDCC8',
                                     2))), 'button_paper_pressed': Box(120, 62, 20, CHIP,
                                                                       partial(pressed, 120, 62, 18, '#FBF0E4', 5)),
    'button_off': Box(120, 62, 20, CHIP, partial(raised, 120, 62, 18, SAND, '#E2D0BA',
                                                 5)), 'tile': Box(80, 70, 20, (4, 4, 4, 8),
                                                                  partial(raised, 80, 70, 18, WHITE, WHITE_EDGE)),
    'tile_pressed': Box(80, 70, 20, (4, 4, 4, 8),
                        partial(pressed, 80, 70, 18, '#FBF0E4',
                                4)), 'tile_chosen': Box(80, 70, 20, (4, 4, 4, 8),
                                                        partial(ringed, 80, 70, 18, '#FFE6F0', BERRY,
                                                                BERRY)), 'tile_gold':
    Box(80, 70, 20, (4, 4, 4, 8),
        partial(ringed, 80, 70, 18, '#FFF1C6', LAMP,
                '#E9A93B')), 'spotlight': Box(90, 90, 32, (8, 8, 8, 8),
                                              partial(spotlight, 90, 90,
                                                      28)), 'evening': Box(80, 150, 13, FLAT,
                                                                           partial(evening, 80, 150, 12)), 'window':
    Box(80, 80, 30, FLAT,
        partial(window, 80, 80,
                28)), 'shade_aside': Box(200, 84, 90, FLAT,
                                         partial(shade_aside, 200, 84,
                                                 88)), 'tile_empty': Box(85, 85, 22, (4, 4, 4, 8),
                                                                         partial(dashed, 85, 85, 18)), 'share_bar':
    Box(44, 38, 15, FLAT, partial(raised, 44, 34, 14, WHITE,
                                  TINTED_EDGE)), 'tile_locked': Box(80, 70, 20, (4, 4, 4, 8),
                                                                    partial(plain, 80, 70, 18, SAND)), 'night_bar':
    Box(80, 64, 26, CHIP,
        partial(night, 80, 64,
                24)), 'night_pill': Box(80, 48, 24, CHIP,
                                        partial(night, 80, 48,
                                                24)), 'night_well': Box(50, 50, 18, FLAT,
                                                                        partial(plain, 50, 50, 17, WHITE, None, .07)),
    'pill': Box(90, 50, 25, CHIP,
                partial(raised, 90, 50, 25, PAPER, PAPER_EDGE, 4,
                        'chip')), 'pill_pressed': Box(90, 50, 25, CHIP,
                                                      partial(pressed, 90, 50, 25, shade(PAPER, .08), 4)),
    'pill_berry': Box(90, 50, 25, CHIP,
                      partial(raised, 90, 50, 25, BERRY, BERRY_EDGE, 4,
                              'chip')), 'pill_berry_pressed': Box(90, 50, 25, CHIP,
                                                                  partial(pressed, 90, 50, 25, shade(BERRY, .12),
                                                                          4)), 'pill_off':
    Box(90, 50, 25, CHIP,
        partial(raised, 90, 50, 25, SAND,
                '#E2D0BA')), 'name_tag': Box(44, 22, 11, FLAT,
                                             partial(plain, 44, 22, 11, INK, None,
                                                     .62)), 'well': Box(44, 44, 15, FLAT,
                                                                        partial(plain, 44, 44, 14, SAND)), 'input':
    Box(60, 54, 16, (2, 2, 2, 2),
        partial(raised, 60, 54, 14, WHITE, SAND, 0, None,
                line('#E2D0BA', 2.5))), 'progress_night': Box(44, 14, 7, FLAT,
                                                              partial(plain, 44, 14, 7, WHITE, None, .16)),
    'progress_paper': Box(44, 14, 7, FLAT, partial(plain, 44, 14, 7, '#E8D6C0')), 'progress_fill': Box(
        44, 14, 7, FLAT,
        partial(fill_bar, 44,
                14)), 'progress_thin': Box(44, 7, 3.5, FLAT,
                                           partial(fill_bar, 44,
                                                   7)), 'slider_track': Box(44, 12, 6, FLAT,
                                                                            partial(plain, 44, 12, 6,
                                                                                    '#E2D0BA')), 'focus_plate':
    Box(44, 44, 15,
        FLAT, partial(plain, 44, 44, 14, WHITE, None,
                      .17)), 'focus_track': Box(60, 26, 13, FLAT,
                                                partial(groove, 60,
                                                        26)), 'focus_fill': Box(60, 26, 13, FLAT,
                                                                                partial(thick_bar, 60, 26)),
    'scroll_thumb': Box(8, 32, 4, FLAT,
                        partial(plain, 8, 32, 4, PLUM, None,
                                .35)), 'notification_tongue': Box(80, 50, 19, CHIP,
                                                                  partial(plain, 80, 50, 17, PAPER, 'chip')), 'note':
    Box(150, 150, 32, SHEET,
        partial(raised, 150, 150, 30, INK, shade(INK, .5), 5,
                'card')), 'prize': Box(90, 56, 28, CHIP,
                                       partial(raised, 90, 56, 28, INK, shade(LAMP, .35), 2, 'chip',
                                               line(LAMP, 3))), 'speech': Box(110, 56, 20, (11, 8, 11, 26),
                                                                              partial(speech, 110, 56, 18)),
    'hint_good': Box(54, 54, 19, FLAT, partial(plain, 54, 54, 18, '#DDF3E2')), 'hint_middling': Box(
        54, 54, 19, FLAT, partial(plain, 54, 54,
                                  18, '#FDEBC4')), 'hint_bad': Box(54, 54, 19, FLAT,
                                                                   partial(plain, 54, 54, 18, '#FBDAD6')),
}

REPEATED = {'tile_empty'}


def borders(name, box):
    """The dents and tails of a piece must lie in its unstretched parts."""
    left, top, right, bottom = (m + min(box.corner, side / 2 - .5)
                                for m, side in zip(box.margin, (box.width, box.height) * 2))
    if name == 'speech': left += 24
    return [math.floor(v) for v in (left, top, right, bottom)]


def draw_box(name):
    box = BOXES[name]
    left, top, right, bottom = box.margin
    return document(box.draw(), box.width + left + right, box.height + top + bottom, origin=(-left, -top))


# --- pieces that are not stretched: width, height and drawing around the middle
def star(filled):
    points = [(math.sin(i * math.pi / 5) * r, 1.2 - math.cos(i * math.pi / 5) * r)
              for i, r in enumerate((17, 8.9) * 5)]
    half = [p for p in points if p[0] <= .1]
    return poly(points, '#E6D5C0', 4) + ('', poly(half, '#FFB52E', 3.4), poly(points, '#FFB52E', 4))[filled]


def stars(filled):
    return ''.join(g(None, star(filled), t=f'translate({42 * i},0)') for i in range(-2, 3))


def round_button(name=None, edge=PAPER_EDGE, face=PAPER):
    return lifted('chip', circ(0, 4, 26, edge)) + circ(0, 0, 26, face) + (icon(name, 0, 0, 32, INK) if name else '')


def badge(colour, edge, name=None, ink=WHITE):
    return circ(0, 0, 20, edge) + circ(0, -1.5, 19.5, colour) + (icon(name, 0, -1, 24, ink) if name else '')


def toggle(on):
    track, edge = (BERRY, BERRY_EDGE) if on else ('#DCCDC4', '#C4B3B2')
    x = 15 if on else -15
    return (rect(-32, -16, 64, 34, 17, edge) + rect(-32, -18, 64, 34, 17, track) + circ(x, 1, 13, shade(track, .25)) +
            circ(x, -1, 13, WHITE))


def knob():
    return lifted('chip', circ(0, 3, 17, TINTED_EDGE)) + circ(0, 0, 17, WHITE)


def focus_knob():
    return lifted('chip', circ(0, 3, 22, TINTED_EDGE)) + circ(0, -1, 22, WHITE)


def focus_grip():
    arrows = ''.join(path(f'M{4.5 * side},-6 L{9.5 * side},-1 L{4.5 * side},4', 'none', PLUM, 3) for side in (-1, 1))
    return circ(0, -1, 17, WHITE) + arrows


def point(colour):
    return (circ(0, 0, 17, WHITE, .95) + circ(0, 0, 14.5, colour) +
            path('M-8.5,-5 A10,10 0 0 1 1,-9.8', 'none', WHITE, 2.6, .75) + ell(0, 8.5, 7, 3, WHITE, .22))


def alert():
    return circ(0, 0, 13, PAPER) + circ(0, 0, 10.5, BERRY) + text(0, 6, '!', 17, WHITE, 700, 'middle')


def glow():
    stops = ''.join(
        f'<stop offset="{t / 8}" stop-color="#FFF" stop-opacity="{(math.cos(math.pi * t / 8) + 1) / 2:.3f}"/>'
        for t in range(9))
    return f'<defs><radialGradient id="glow">{stops}</radialGradient></defs>' + circ(0, 0, 64, 'url(#glow)')


def spinner():
    dots = [(math.sin(i * math.pi / 4) * 20, -math.cos(i * math.pi / 4) * 20, i) for i in range(8)]
    return ''.join(circ(x, y, 3.2 + i * .35, mix('#F7C3D8', BERRY, i / 7)) for x, y, i in dots)


def ring():
    return circ(0, 0, 28, 'none', extra=f'stroke="{WHITE}" stroke-width="6"')


def empty_mark(name='plus'):
    return circ(0, 0, 25, SAND) + icon(name, 0, 0, 35, '#A08C7C')


def ribbon():
    return path('M-9,-3 Q-5,-8 -1,-3 T8,-3', 'none', LAMP, 4)


def week(on):
    return circ(0, 0, 4.2, LAMP if on else WHITE, None if on else .22)


GLYPHS = {  # white, to be tinted
    'arrow_left': 'arrow-left', 'arrow_right': 'arrow-right', 'arrow_up': 'arrow-up', 'chevron_left': 'chevron-left',
    'chevron_right': 'chevron-right', 'chevron_down': 'chevron-down', 'cross': 'close', 'check': 'check',
    'plus': 'plus', 'pencil': 'pencil', 'lock': 'lock', 'gear': 'settings', 'menu': 'menu', 'play': 'play',
    'fast': 'fast-forward', 'search': 'magnify', 'question': 'help', 'bin': 'delete', 'save': 'content-save',
    'cloud': 'cloud-outline', 'trophy': 'trophy', 'globe': 'earth', 'dice': 'dice-5', 'male': 'gender-male',
    'female': 'gender-female', 'mail': 'email', 'bug': 'bug', 'video': 'video',
}
PIECES = {
    'stars_full': (210, 42, partial(stars, 2)), 'stars_empty': (210, 42, partial(stars, 0)), 'empty_person':
    (52, 52, partial(empty_mark, 'account-plus')), 'star_full': (42, 42, partial(star, 2)), 'star_half':
    (42, 42, partial(star, 1)), 'star_empty': (42, 42, partial(star, 0)), 'round': (76, 80, round_button), 'close':
    (76, 80, partial(round_button, 'close')), 'round_off': (76, 80, partial(round_button, edge='#E2D0BA', face=SAND)),
    'badge': (42, 42, partial(badge, WHITE,
                              TINTED_EDGE)), 'badge_good': (42, 42, partial(badge, GOOD, shade(GOOD, .32), 'check')),
    'badge_middling': (42, 42, partial(badge, MID, shade(MID, .32),
                                       'minus')), 'badge_bad': (42, 42, partial(badge, BAD, shade(BAD, .32),
                                                                                'close')), 'badge_locked':
    (42, 42, partial(badge, PLUM, INK, 'lock',
                     '#C9BBE3')), 'badge_record': (42, 42, partial(badge, LAMP, shade(LAMP, .35), 'crown',
                                                                   INK)), 'toggle_on': (68, 40, partial(toggle,
                                                                                                        True)),
    'toggle_off': (68, 40, partial(toggle, False)), 'slider_knob': (58, 60, knob), 'focus_knob': (68, 72, focus_knob),
    'focus_grip': (68, 72, focus_grip), 'point_design': (36, 36, partial(point, DESIGN)), 'point_technology':
    (36, 36, partial(point,
                     TECH)), 'point_bugs': (36, 36, partial(point,
                                                            BUGS)), 'point_research': (36, 36,
                                                                                       partial(point, RESEARCH)),
    'alert': (28, 28, alert), 'speech_tail': (24, 12, partial(path, 'M-10,-6 H10 L2,4 Q0,6 -2,4 Z',
                                                              INK)), 'glow': (128, 128, glow), 'ring': (64, 64, ring),
    'spinner': (56, 56, spinner), 'empty': (52, 52, empty_mark), 'week_on': (10, 10, partial(week, True)), 'week_off':
    (10, 10, partial(week, False)), 'confetti_strip': (14, 14, partial(rect, -6, -3, 12, 6, 2,
                                                                       BERRY)), 'confetti_square':
    (14, 14, partial(rect, -4.5, -4.5, 9, 9, 2,
                     TECH)), 'confetti_disc': (14, 14, partial(circ, 0, 0, 4.5,
                                                               '#56D856')), 'confetti_ribbon': (22, 14, ribbon),
    **{f'glyph_{name}': (32, 32, partial(icon, glyph, 0, 0, 32, WHITE))
       for name, glyph in GLYPHS.items()},
}

DIRECTED = {
    'speech', 'shade_aside', 'star_half', 'toggle_on', 'toggle_off',
    *(f'glyph_{name}'
      for name in ('arrow_left', 'arrow_right', 'chevron_left', 'chevron_right', 'play', 'fast', 'question'))
}

# In the hall, those who pass by walk on the side that the stand leaves free. Arabic turns its question marks.
DIRECTED_PICTURES = ('images/backgrounds/convention.png', 'images/menus/icon_help.svg',
                     'images/covers/cover_none.svg', 'images/panels/veiled_console.svg',
                     'icons/icon_notification_gamersenquiry.svg', 'icons/icon_project_start.svg',
                     *(f'icons/icon_trend_{way}.svg' for way in ('up', 'level', 'down')))


def draw_piece(name):
    width, height, draw = PIECES[name]
    return document(draw(), width, height, origin=(-width / 2, -height / 2))


def table():

    def row(name, border, margin):
        return {
            'name': name, 'path': f'images/ui/{name}.svg', 'border': border, 'margin': margin, 'repeated': name
            in REPEATED, 'directed': name in DIRECTED
        }

    rows = [row(name, borders(name, box), list(box.margin)) for name, box in BOXES.items()]
    rows += [row(name, [0] * 4, [0] * 4) for name in PIECES]
    rows += [{**row(path, [0] * 4, [0] * 4), 'path': path, 'directed': True} for path in DIRECTED_PICTURES]
    return '[\n' + ',\n'.join(json.dumps(row) for row in rows) + '\n]\n'


def pictures():
    return [
        Picture('data/ui.json',
                table), *(Picture(f'images/ui/{name}.svg', partial(draw_box, name)) for name in BOXES),
        *(Picture(f'images/ui/{name}.svg', partial(draw_piece, name)) for name in PIECES)
    ]
