"""Twelve people's heads from both sides, with faces that blink, smile and think."""
import hair
from puppet import *

SKIN = {'rosy': '#F6C4A0', 'tan': '#DDA06B', 'dark': '#8D5636', 'fair': '#F9D0B0', 'brown': '#A86B45'}
HEADS = {  # number: skin, hair colour, style
    1: ('rosy', '#C4572B', 'quiff'), 2: ('rosy', '#8A5A3A', 'curls'), 3: ('rosy', '#DCD7E2', 'bald'), 4:
    ('tan', '#33223F', 'beanie'), 5: ('dark', '#2A1B33', 'flat'), 6: ('rosy', '#E0AA52', 'cap'), 7:
    ('tan', '#2E2038', 'knot'), 8: ('dark', '#33212F', 'locks'), 9: ('fair', '#3A2540', 'bob'), 10:
    ('fair', '#E7B24C', 'tail'), 11: ('fair', '#CFC8D8', 'bun'), 12: ('brown', '#3B2130',
                                                                      'puff'), 13: ('tan', '#B8442F', 'bob'), 14:
    ('dark', '#2A1B33', 'flat'), 15: ('rosy', '#E9E4EE', 'bun'), 16: ('rosy', '#6B4632', 'beanie'),  # the press
    17: ('tan', '#6B3F2A', 'tail'), 18: ('tan', '#4A3028', 'quiff'),  # strangers from here on
    19: ('brown', '#2A1B33', 'curls'), 20: ('fair', '#C4572B', 'bun'), 21: ('dark', '#2A1B33', 'puff'), 22:
    ('fair', '#E0AA52', 'quiff'), 23: ('tan', '#2E2038', 'bob'), 24: ('rosy', '#8A5A3A', 'flat'), 25:
    ('brown', '#33223F', 'cap'), 26: ('rosy', '#8A4A2F', 'puff'), 27: ('dark', '#CFC8D8', 'bald'), 28:
    ('fair', '#D9583B', 'beanie'), 29: ('brown', '#3B2130', 'tail'), 30: ('fair', '#E07AA0', 'bob')
}
WOMEN = (9, 10, 11, 12, 13, 15, 17, 20, 21, 23, 26, 29, 30)
GLASSES = {
    2: '#2B6E8F', 3: '#43306B', 11: '#B03A6B', 14: '#F0A03C', 15: '#2E8C86', 22: '#43306B', 23: '#D9583B', 27:
    '#2E8C86'
}
HATS = {4: '#E0A030', 6: '#4C86C6', 16: '#2E9C8F', 21: '#5CC8B0', 25: '#D9583B', 26: '#4C86C6', 28:
        '#6C5BC0'}  # or hair bands
SKULL = 'M-17,-4 C-18,-16 -9,-21 1,-21 C13,-21 19,-13 19,-3 C19,5 17.5,9 14.5,13.5 C11,18.5 6,20 1,18.5 C-7,16.5 -16,9 -17,-4 Z'
SKULL_BACK = 'M-19,-4 C-19,-16 -10,-21 1,-21 C12,-21 18,-14 18,-4 C18,6 12,16 2,17.5 C-5,18.5 -12,18 -15.5,12 C-18,7 -19,3 -19,-4 Z'
CHEEK = 'M19,-3 C19,5 17.5,9 14.5,13.5 C11,18.5 6,20 1,18.5 C-3,17.5 -7,15 -10.5,11 C-2,15.5 9,14 13,8 C15.5,4 16,-3 15,-9 L18,-9 Z'
EYES = {  # white points only where the eye is open
    'open':
    ell(4, 2, 2.1, 3.1, INK) + ell(13.6, 2, 1.9, 3, INK) + circ(4.7, .8, .8, WHITE) + circ(14.2, .8, .7, WHITE), 'up':
    ell(4.4, .9, 2.1, 2.8, INK) + ell(14, .9, 1.9, 2.7, INK) + circ(5.2, -.6, .9, WHITE) + circ(14.7, -.6, .8, WHITE),
    'shut':
    path('M1.6,3.2 Q4,4.8 6.4,3.2 M11.6,3.2 Q13.7,4.7 15.8,3.2', 'none', INK, 1.5), 'half':
    path('M1.9,1.4 H6.1 A2.1,3 0 0 1 1.9,1.4 M11.7,1.4 H15.5 A1.9,2.9 0 0 1 11.7,1.4', INK) +
    path('M1.2,1.2 H6.8 M11.2,1.2 H16.1', 'none', INK, 1.3), 'happy':
    path('M1.5,3.4 Q4,-.2 6.6,3.2 M11.5,3.2 Q13.7,0 15.9,3.3', 'none', INK, 1.7)
}
MOUTHS = {
    'smile': 'M5.8,11.4 Q9,14 12.4,11.2', 'flat': 'M6.4,12.3 Q9.2,12 12,11.6', 'small':
    'M7.6,12.4 Q9.4,13.4 11.2,12.2', 'level': 'M6.2,12.4 H12.2', 'frown': 'M6.2,13.6 Q9.2,10.6 12.2,13.2'
}
ROUND = '<circle cx="4" cy="2.2" r="5"/><circle cx="14" cy="2.2" r="4.4"/>'
SQUARE = '<rect x="-1" y="-2.2" width="9.4" height="8.4" rx="3"/><rect x="10.4" y="-2.2" width="8" height="8.4" rx="3"/>'


def skin(no):
    return SKIN[HEADS[no][0]]


def eyes(no, p):
    o = EYES[p.eyes]
    if no in WOMEN and p.eyes in ('open', 'up'):
        o += path('M2.2,-.2 l-1.7,-1 M15.3,-.4 l1.4,-1', 'none', INK, 1.1)
    colour, b = '#A79FB3' if no in (3, 11, 15) else shade(HEADS[no][1], .38 if no in (6, 10) else .25), -p.brow
    brows = f'M1,{n(-4+b)} Q4,{n(-6.4+b)} 7,{n(-4.4+b)} M12,{n(-4.6+b)} Q14.4,{n(-6+b)} 16.4,{n(-4+b)}'
    if p.mouth == 'frown':
        brows = 'M1,-5.2 Q4.4,-4.6 7.2,-2.6 M11.6,-2.6 Q14,-4.6 16.4,-5'
    return o + path(brows, 'none', colour, 1.5 if no in WOMEN else 1.9)


def beard(style, colour, sk):
    if style in ('flat', 'knot'):
        full = 'M-7,3 C-6.5,13 -1,19.4 5.5,20 C12,19.6 15.4,14 16.9,8.4 C14.4,9.8 13.4,8.2 9.4,8.6 C5,8.2 4,10.2 1.6,12 C-2,11 -5,7.6 -7,3 Z'
        return path(full, colour) + path('M4.4,11 C7,9.9 11.4,9.8 13.6,10.8 C12.6,14.6 6,15 4.4,11 Z', sk)
    if style == 'cap':
        return path('M6,15.8 Q9.2,17.2 12.4,15.2 Q12.4,17.4 9.8,18.3 Q7.2,19 6,15.8 Z', shade(colour, .25),
                    shade(colour, .25), .6)
    return path('M4.6,9.2 Q9.4,6.9 13.8,9 M6.6,16.4 Q9.4,18 12,16.2', 'none', colour, 2) if style == 'locks' else ''


def mouth(shape, c):
    if shape == 'grin':
        return path('M5.2,10.6 Q9.4,11.8 13,10.2 Q12.6,15.4 9,15.3 Q6,15 5.2,10.6 Z', c) + path(
            'M5.8,11 Q9.4,12 12.6,10.7 L12.3,12.2 Q9,13.3 6.3,12.4 Z', WHITE)
    return ell(9.4, 12.4, 1.9, 2.3, c) if shape == 'oh' else path(MOUTHS[shape], 'none', c, 1.7)


def glasses(no):
    c = GLASSES[no]
    o = f'<g fill="#FFFFFF" fill-opacity=".18" stroke="{c}" stroke-width="1.5">{SQUARE if no in (2, 14) else ROUND}</g>'
    return o + path('M-1,1.6 L-8,.8 M8.6,1.4 L10.2,1.3', 'none', c, 1.5)


def face(no, p):
    tone, colour, style = HEADS[no]
    o = ell(1, 8, 3.8, 2.5, '#F0607A', .3) + ell(15.5, 7.5, 2.4, 2.2, '#F0607A', .3)
    if no == 1:  # freckles
        o += ''.join(circ(x, y, .55, colour, .7) for x, y in ((-1, 6), (1.4, 7), (.6, 4.9), (13.9, 6.2), (15.6, 5.6)))
    o += eyes(no, p) + path('M10,4 Q12.2,6.6 9.6,7', 'none', shade(SKIN[tone], .2), 1.7) + beard(
        style, colour, SKIN[tone])
    o += mouth(p.mouth, '#4A2338' if tone == 'dark' else '#8C2F45')
    if style == 'bald':  # his moustache
        o += path(
            'M2.6,10.2 C5.4,7 8,8.6 9.4,8.9 C11,8.2 13.4,7 16,9.4 C14.4,13 11,12.2 9.4,11.2 C7.4,12.8 4.6,12.8 2.6,10.2 Z',
            colour)
    return o + (glasses(no) if no in GLASSES else '')


def ear(front, sk, dim):
    if front:
        return ell(-9, 3.5, 3.6, 4.6, sk) + path('M-10.5,2 Q-7.6,3 -9,6', 'none', dim, 1.4)
    return ell(-9.5, 3.5, 3.4, 4.6, sk) + path('M-11,2 Q-8.6,3.4 -9.6,6', 'none', dim, 1.4)


def head(view, no):
    """Neck first, so that it disappears in the collar; the face may move on the skull when the person nods."""
    tone, colour, style = HEADS[no]
    sk, p = SKIN[tone], view.pose
    dim = shade(sk, .16)
    (x, y), collar = view.at(*p.head), view.at(*add(p.chest, (0, 0, .055)))
    behind, above = getattr(hair, style)(hair.Hair(colour, view.front, sk, HATS.get(no)))
    o = behind + path(SKULL if view.front else SKULL_BACK, sk)
    if view.front:
        o += path(CHEEK, dim, op=.55) + g(
            None, face(no, p), t=f'translate({n(p.gaze[0]*1.)},{n(p.gaze[1]*1.)})' if any(p.gaze) else None)
    o += above + ('' if style in ('bob', 'locks') else ear(view.front, sk, dim))
    neck = tube([(x - (1 if view.front else 0), y + 8), collar], (10.5, 11), dim, (True, False))
    neck += ell(*collar, 5.5, 4.2 if view.front else 2.4, dim)
    return neck + g(None, o, t=f'translate({n(x)},{n(y)}) rotate({n(p.tilt * (1. if view.front else -1.))})')
