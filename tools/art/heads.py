"""Twelve people's heads from both sides, with faces that blink, smile and think."""
from puppet import *

SKIN = {'rosy': '#F6C4A0', 'tan': '#DDA06B', 'dark': '#8D5636', 'fair': '#F9D0B0', 'brown': '#A86B45'}
HEADS = {  # number: skin, hair colour, style
    1: ('rosy', '#C4572B', 'quiff'), 2: ('rosy', '#8A5A3A', 'curls'), 3: ('rosy', '#DCD7E2', 'bald'),
    4: ('tan', '#33223F', 'beanie'), 5: ('dark', '#2A1B33', 'flat'), 6: ('rosy', '#E0AA52', 'cap'),
    7: ('tan', '#2E2038', 'knot'), 8: ('dark', '#33212F', 'locks'), 9: ('fair', '#3A2540', 'bob'),
    10: ('fair', '#E7B24C', 'tail'), 11: ('fair', '#CFC8D8', 'bun'), 12: ('brown', '#3B2130', 'puff'),
    13: ('tan', '#B8442F', 'bob'), 14: ('dark', '#2A1B33', 'flat'), 15: ('rosy', '#E9E4EE', 'bun'), 16: ('rosy', '#6B4632', 'beanie')}  # from 13 on: the press
WOMEN = (9, 10, 11, 12, 13, 15)
GLASSES = {2: '#2B6E8F', 3: '#43306B', 11: '#B03A6B', 14: '#F0A03C', 15: '#2E8C86'}
HATS = {4: '#E0A030', 6: '#4C86C6', 16: '#2E9C8F'}
SKULL = 'M-17,-4 C-18,-16 -9,-21 1,-21 C13,-21 19,-13 19,-3 C19,5 17.5,9 14.5,13.5 C11,18.5 6,20 1,18.5 C-7,16.5 -16,9 -17,-4 Z'
SKULL_BACK = 'M-19,-4 C-19,-16 -10,-21 1,-21 C12,-21 18,-14 18,-4 C18,6 12,16 2,17.5 C-5,18.5 -12,18 -15.5,12 C-18,7 -19,3 -19,-4 Z'
CHEEK = 'M19,-3 C19,5 17.5,9 14.5,13.5 C11,18.5 6,20 1,18.5 C-3,17.5 -7,15 -10.5,11 C-2,15.5 9,14 13,8 C15.5,4 16,-3 15,-9 L18,-9 Z'
CAP = 'M17.6,-9 C13,-10 9,-12 6,-14 C3,-10 -2,-8 -5,-8 C-5,-4 -5.5,-1 -6.5,1 L-12,3 C-12,7 -11,10 -9.5,12 C-16,9 -20,0 -19.5,-7 C-19,-18 -10,-24.5 1,-24.5 C12,-24.5 19.5,-18 17.6,-9 Z'
CAP_BACK = 'M-17,-8 C-13,-8 -11,-4 -11.5,0 L-8,1 C-6,5 -6,9 -8,12 C-4,16 6,17 11,12 C17,7 20,0 19.5,-7 C19,-18 11,-24.5 0,-24.5 C-11,-24.5 -19,-18 -19.5,-9 Z'
NAPE = 'M10,12 C16,7 19,0 19,-8 C15,2 9,8 -1,14 C4,15.5 7,14 10,12 Z'  # the shaded side of the hair


def skin(no): return SKIN[HEADS[no][0]]


def face(no, p):
    """Brows, eyes, nose and mouth."""
    tone, hair, style = HEADS[no]
    sk = SKIN[tone]
    line = '#4A2338' if tone == 'dark' else '#8C2F45'
    o = ell(1, 8, 3.8, 2.5, '#F0607A', .3) + ell(15.5, 7.5, 2.4, 2.2, '#F0607A', .3)
    if no == 1:
        o += ''.join(circ(x, y, .55, '#C4572B', .7) for x, y in ((-1, 6), (1.4, 7), (.6, 4.9), (13.9, 6.2), (15.6, 5.6)))
    if p.eyes == 'open':
        o += ell(4, 2, 2.1, 3.1, INK) + ell(13.6, 2, 1.9, 3, INK) + circ(4.7, .8, .8, WHITE) + circ(14.2, .8, .7, WHITE)
    elif p.eyes == 'up':
        o += ell(4.4, .9, 2.1, 2.8, INK) + ell(14, .9, 1.9, 2.7, INK) + circ(5.2, -.6, .9, WHITE) + circ(14.7, -.6, .8, WHITE)
    elif p.eyes == 'half':
        o += ell(4, 2.9, 2.1, 1.7, INK) + ell(13.6, 2.9, 1.9, 1.6, INK)
    elif p.eyes == 'shut':
        o += path('M1.6,3.2 Q4,4.8 6.4,3.2 M11.6,3.2 Q13.7,4.7 15.8,3.2', 'none', INK, 1.5)
    else:  # happy
        o += path('M1.5,3.4 Q4,-.2 6.6,3.2 M11.5,3.2 Q13.7,0 15.9,3.3', 'none', INK, 1.7)
    if no in WOMEN and p.eyes in ('open', 'up'):  # lashes
        o += path('M2.2,-.2 l-1.7,-1 M15.3,-.4 l1.4,-1', 'none', INK, 1.1)
    brow = '#A79FB3' if no in (3, 11, 15) else shade(hair, .38 if no in (6, 10) else .25)
    b = -p.brow
    o += path(f'M1,{n(-4+b)} Q4,{n(-6.4+b)} 7,{n(-4.4+b)} M12,{n(-4.6+b)} Q14.4,{n(-6+b)} 16.4,{n(-4+b)}', 'none', brow, 1.5 if no in WOMEN else 1.9)
    o += path('M10,4 Q12.2,6.6 9.6,7', 'none', shade(sk, .2), 1.7)
    if style in ('flat', 'knot'):  # beards
        o += path('M-7,3 C-6.5,13 -1,19.4 5.5,20 C12,19.6 15.4,14 16.9,8.4 C14.4,9.8 13.4,8.2 9.4,8.6 C5,8.2 4,10.2 1.6,12 C-2,11 -5,7.6 -7,3 Z', hair) + path('M4.4,11 C7,9.9 11.4,9.8 13.6,10.8 C12.6,14.6 6,15 4.4,11 Z', sk)
    if style == 'cap':
        o += path('M6.4,16.2 Q9.4,18.4 12,15.8 L11.6,19 Q9,20.6 6.8,19.2 Z', shade(hair, .25), shade(hair, .25), 1)
    if style == 'locks':
        o += path('M4.6,9.2 Q9.4,6.9 13.8,9 M6.6,16.4 Q9.4,18 12,16.2', 'none', hair, 2)
    mouth = {'smile': 'M5.8,11.4 Q9,14 12.4,11.2', 'flat': 'M6.4,12.3 Q9.2,12 12,11.6', 'small': 'M7.6,12.4 Q9.4,13.4 11.2,12.2'}
    if p.mouth == 'grin':
        o += path('M5.2,10.6 Q9.4,11.8 13,10.2 Q12.6,15.4 9,15.3 Q6,15 5.2,10.6 Z', line) + path('M5.8,11 Q9.4,12 12.6,10.7 L12.3,12.2 Q9,13.3 6.3,12.4 Z', WHITE)
    elif p.mouth == 'oh':
        o += ell(9.4, 12.4, 1.9, 2.3, line)
    else:
        o += path(mouth[p.mouth], 'none', line, 1.7)
    if style == 'bald':
        o += path('M2.6,10.2 C5.4,7 8,8.6 9.4,8.9 C11,8.2 13.4,7 16,9.4 C14.4,13 11,12.2 9.4,11.2 C7.4,12.8 4.6,12.8 2.6,10.2 Z', hair)
    if no in GLASSES:
        c = GLASSES[no]
        lens = '<circle cx="4" cy="2.2" r="5"/><circle cx="14" cy="2.2" r="4.4"/>' if no not in (2, 14) else '<rect x="-1" y="-2.2" width="9.4" height="8.4" rx="3"/><rect x="10.4" y="-2.2" width="8" height="8.4" rx="3"/>'
        o += f'<g fill="#FFFFFF" fill-opacity=".18" stroke="{c}" stroke-width="1.5">{lens}</g>' + path('M-1,1.6 L-8,.8 M8.6,1.4 L10.2,1.3', 'none', c, 1.5)
    return o


def hair_behind(style, F, hair, dark):
    if style == 'bob': return path('M-19,-6 C-22,10 -18,20 -12,21 L14,20 C20,16 20,0 18,-6 Z', dark)
    if F and style == 'puff': return circ(-12, -19, 13.4, dark) + circ(-13, -20, 11.6, hair) + path('M-20,-25 C-18,-29 -13,-30 -10,-29', 'none', lite(hair, .2), 2.4, .8)
    if F and style == 'bun': return circ(-9, -24, 8.8, dark) + circ(-10, -25, 7.3, hair) + path('M-14,-27 q2,-3 5,-3', 'none', lite(hair, .4), 2, .8)
    if F and style == 'knot': return circ(-9, -23.5, 7.4, dark) + circ(-9.6, -24.3, 6, hair)
    if F and style == 'tail': return path('M-14,-10 C-30,-8 -30,10 -22,20 C-20,10 -18,4 -12,0 Z', dark, dark, 3) + path('M-15,-9 C-27,-6 -27,8 -22,16', 'none', hair, 3.4)
    return ''


def hair_front(style, F, hair, dark, light, sk, hat):
    cap = path(CAP if F else CAP_BACK, hair)
    gloss = path('M-10,-17 C-5,-21 2,-22 7,-20' if F else 'M-11,-16 C-7,-20 -1,-21.5 4,-20.5', 'none', light, 2.6, .8)
    side = '' if F else path(NAPE, dark, op=.6)
    if style == 'quiff':
        if F: return cap + path('M-4,-18 C2,-30 18,-30 21,-17 C20,-12 16,-10 13,-11 C9,-13 4,-14 -4,-18 Z', hair) + gloss + path('M3,-20 C8,-25 14,-24 17,-20', 'none', light, 2.2, .8)
        return cap + path('M-16,-16 C-18,-27 -4,-31 5,-24 Z', hair) + gloss + side
    if style == 'curls':
        spots = ((-15, -10, 6), (-16, -2, 4.6), (-13, -18, 7), (-5, -23, 7.4), (4, -24.4, 7.4), (12, -20.4, 7), (16.4, -13, 5.2), (7, -15.6, 5.2), (-2, -14, 6)) if F else \
                ((-14, -15, 6.6), (-8, -22, 7), (1, -24.4, 7.2), (10, -21, 7), (15.6, -14, 6.6), (17, -5, 5.8), (14.6, 4, 5.8), (8.6, 11, 5.6), (0, 13, 5.4), (-5, 8, 4.4), (4, -8, 13), (0, -14, 9))
        o = cap + ''.join(circ(x + .6, y + .9, r, dark) + circ(x, y, r - .5, hair) for x, y, r in spots)
        return o + ''.join(path(f'M{x-2.6},{y-.6} q1.2,-2.9 4,-2.6', 'none', light, 1.8, .75) for x, y, r in spots[2:6] + (() if F else ((3, -7, 0), (9, 0, 0), (-2, -12, 0))))
    if style == 'flat':
        o = cap + path('M-18,-12 C-18,-27 -8,-30 2,-30 C13,-30 20,-26 19,-12 Q2,-19 -18,-12 Z', hair)
        return o + path('M-11,-24 C-5,-27 4,-27 10,-25', 'none', lite(hair, .18), 2.4, .9) + side
    if style == 'bald':
        shine = path('M-8,-15 C-4,-18.5 2,-19 6,-18', 'none', lite(sk, .5), 2.6, .8)
        if F: return path('M-16,-7 C-13,-9 -9,-7 -6,-3 L-7,1 L-12,3 C-12,7 -11,10 -9.5,12 C-17,9 -20,0 -16,-7 Z', hair) + shine
        return path('M-13,-3 C-10,-8 12,-8 19,-6 C20,3 16,9 11,12.5 C6,16.5 -4,16 -8,12 C-6,9 -6,5 -8,1 Z', hair) + path('M10,12 C16,7 19,0 19,-5 C15,3 9,8 -1,14 Z', dark, op=.35) + shine
    if style == 'beanie':
        b = hat
        o = cap + path('M-20,-8 C-21,-24 -10,-30 1,-30 C13,-30 21,-23 19.5,-9 Q0,-15 -20,-8 Z', b) + path('M6,-29.5 C14,-28 20.5,-22 19.5,-9 L13,-11 C14,-19 12,-25 6,-29.5 Z', shade(b, .2), op=.7)
        o += path('M-9,-28 C-13,-23 -14,-18 -14,-13 M0,-29.6 C-1,-24 -1,-18 -1,-14', 'none', shade(b, .12), 1.4)
        return o + path('M-19.5,-9 Q0,-16.5 19,-10', 'none', lite(b, .3), 6.5) + side
    if style == 'cap':
        b = hat
        o = cap + path('M-20,-8 C-20.5,-22 -11,-28 1,-28 C13,-28 20.5,-21 19.5,-9 Q2,-15.4 -20,-8 Z', b) + path('M6,-27.5 C14,-26 20.5,-20 19.5,-9 L13,-11 C14,-18 12,-24 6,-27.5 Z', shade(b, .2), op=.7) + circ(0, -28, 2, lite(b, .3))
        if F: return o + path('M-3,-13 C6,-17 18,-15 28,-6.4 C29,-4.6 27,-4 25,-4.6 C16,-9.4 6,-10.4 -3,-9.6 Z', shade(b, .12), shade(b, .12), 1.5) + path('M-2,-12.8 C7,-16 18,-13.6 26,-7', 'none', lite(b, .3), 1.6, .8) + ell(8.4, -20, 3.9, 3.5, '#FFF1DC') + path('M6.8,-20 l1.4,1.5 l2.4,-3', 'none', BERRY, 1.4)
        return o + path('M-4,-11 C0,-15.4 8,-15.4 12,-11 Z', hair, b, 2.4) + side
    if style == 'knot':
        o = cap + gloss + side
        return o if F else o + circ(4, -23, 7.6, dark) + circ(3.2, -24, 6.2, hair) + path('M-1,-18.6 Q4,-16.4 9,-18.8', 'none', '#3FA58F', 2.6)
    if style == 'locks':
        if F: strands = ((-15, -9, -20, 5), (-12, -13, -17.4, 11), (-16, -14, -21, -2), (9, -21, 19.4, -10), (3, -22, 13, -11.4), (-3, -21, 5, -12), (-9, -19, -4, -9.4))
        else: strands = ((-12, -12, -15.4, -2), (-8, -12, -7, 9), (-3, -12, -2, 15), (3, -12, 4, 17), (9, -12, 11, 15), (14, -12, 17, 10), (16, -15, 20, 3))
        o = cap + path('M-17,-10 C-19,-24 -8,-28 1,-28 C12,-28 20,-22 18,-10 Q2,-19 -17,-10 Z', hair)
        o += ''.join(path(f'M{a},{b} Q{n((a+c)/2+1.5)},{n((b+d)/2-3.)} {c},{d}', 'none', (dark, hair)[i % 2], 5.2) for i, (a, b, c, d) in enumerate(strands))
        o += path('M-10,-22 C-5,-25.6 4,-26 9,-23', 'none', light, 2.2, .7)
        k = '#2FB5A0'
        band = 'M-12,0 C-15,-20 -8,-31 2,-31 C8,-31 11,-29 13,-26' if F else 'M-11,0 C-15,-20 -9,-31 1,-31 C9,-31 14,-27 16,-20'
        return o + path(band, 'none', shade(k, .1), 3.6) + path(band, 'none', lite(k, .3), 1.3, .8, 'transform="translate(-.6,-.6)"') + ell(-11, 3.5, 5.4, 7.4, shade(k, .25)) + ell(-12, 3.2, 4.3, 6.4, k)
    if style == 'bob':
        if F: return path('M18.5,-6 C12,-7 7,-7 3,-7.5 C-1,-7 -4,-7.5 -6,-7 C-7,2 -7,10 -6,19 C-12,21 -19,19 -20,12 C-21.5,4 -21,-4 -19.5,-9 C-18,-20 -9,-25 1,-25 C13,-25 20,-17 18.5,-6', hair) + gloss
        return path('M-18,-8 C-14,-5 -13,4 -14,14 C-12,22 12,23 18,16 C21,8 20.5,-2 19.5,-8 C18,-19 11,-25 0,-25 C-11,-25 -18,-19 -18,-8 Z', hair) + gloss + path('M18,16 C21,8 20.5,-2 19.5,-8 C18,2 15,12 2,19.6 C9,20.6 15,19.6 18,16 Z', dark, op=.6)
    if style == 'puff':
        if F: return cap + path('M-15,-17 C-8,-10 8,-13 17,-12', 'none', '#F0B429', 4.5) + circ(-9, 9.5, 2.2, '#F0B429')
        return cap + circ(6, -18, 13.5, dark) + circ(5, -19, 12, hair) + path('M-16,-13 C-10,-8 0,-6 6,-6 C12,-6 17,-9 19,-12', 'none', '#F0B429', 4.5) + path('M-2,-25 C2,-29 8,-29 11,-27', 'none', lite(hair, .2), 2.6) + circ(-9, 9.8, 2.2, '#F0B429')
    if style == 'tail':
        if F: return cap + gloss
        return cap + gloss + path('M4,-12 C16,-14 18,6 9,22 C4,26 0,18 2,8 C3,0 2,-6 4,-12 Z', dark) + path('M4,-12 C13,-13 14,6 7,19 C3,18 1,12 2,6 Z', hair) + path('M7,-6 C10,0 9,9 6,14', 'none', light, 1.8, .7) + circ(5, -11, 4.2, BERRY)
    if F: return cap + gloss  # bun
    return cap + gloss + side + circ(5, -23, 8.8, dark) + circ(4, -24, 7.4, hair) + path('M0,-27 q2,-3 5,-3', 'none', lite(hair, .4), 2, .8)


def head(view, no):
    """Neck first, so that it disappears in the collar; the face may move on the skull when the person nods."""
    tone, hair, style = HEADS[no]
    sk, F, p = SKIN[tone], view.front, view.pose
    dark, light, dim = shade(hair, .25), lite(hair, .22), shade(sk, .16)
    x, y = view.at(*p.head)
    bx, by = view.at(*add(p.chest, (0, 0, .055)))  # the neck ends in the collar wherever the head goes
    o = hair_behind(style, F, hair, dark)
    o += path(SKULL if F else SKULL_BACK, sk)
    gx, gy = p.gaze
    if F:
        o += path(CHEEK, dim, op=.55) + g(None, face(no, p), t=f'translate({n(gx*1.0)},{n(gy*1.0)})' if gx or gy else None)
        ear = ell(-9, 3.5, 3.6, 4.6, sk) + path('M-10.5,2 Q-7.6,3 -9,6', 'none', dim, 1.4)
    else:
        ear = ell(-9.5, 3.5, 3.4, 4.6, sk) + path('M-11,2 Q-8.6,3.4 -9.6,6', 'none', dim, 1.4)
    o += (ear if style == 'locks' else '') + hair_front(style, F, hair, dark, light, sk, HATS.get(no))
    o += '' if style in ('bob', 'locks') else ear
    neck = tube([(x + (1 if F else 0), y + 10), (bx, by)], (10.5, 11), dim)
    return neck + g(None, o, t=f'translate({n(x)},{n(y)}) rotate({n(p.tilt * (1.0 if F else -1))})')
