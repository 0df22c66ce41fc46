"""What people wear: the staff's twelve tops and two pairs of trousers, and the clothes of the labs."""
import zlib

from puppet import *

TOPS = {  # staff by number, lab crews by name: cut, colour, second colour
    1: ('hoodie', '#2E9C8F', '#F4C95D'), 2: ('stripes', '#E9A93B', '#FFF8EC'), 3: ('tie', '#7FB2DE', '#D9583B'), 4:
    ('cardigan', '#B5485D', '#FFF3DF'), 5: ('dungarees', '#E77A5B', '#4B5C93'), 6: ('varsity', '#3F7D5B', '#FFF1DC'),
    7: ('heart', '#6C5BC0', '#FF8FB3'), 8: ('palms', '#F08A4B', '#FFE9A8'), 9: ('collar', '#EF8FA6', '#FFF8EC'), 10:
    ('dungarees', '#FFC65C', '#5D6FB0'), 11: ('cardigan', '#7C9A5E', '#FFF3DF'), 12:
    ('rainbow', '#8B6BD1', '#FFF8EC'), 'lemon': ('cardigan', '#E3B243', '#4B5C93'), 'mint':
    ('collar', '#7CC9B0', '#FFF8EC'), 'night': ('hoodie', '#3F4A86', '#F4C95D'),  # visitors from here on
    'coral': ('stripes', '#E8735A', '#FFF1DC'), 'sky': ('varsity', '#4C86C6', '#FFF1DC'), 'sun':
    ('palms', '#3FA58F', '#FFE9A8'), 'plum': ('heart', '#B5485D', '#FFE0B0'), 'leaf':
    ('hoodie', '#7C9A5E', '#F4C95D'), 'cloud': ('rainbow', '#D9D0EA', '#FFF8EC'), 'rose':
    ('dungarees', '#FFF1DC', '#C8549B'), 'tie': ('tie', '#E9D8C4', '#6A4A7C'), 'teal': ('stripes', '#2E9C8F',
                                                                                        '#BDEBF2'), 'cardigan':
    ('cardigan', '#5A6FD8', '#FFF3DF'), 'plaid': ('tie', '#F0A48B', '#4B5C93'), 'coat': ('coat', '#F4EEF8',
                                                                                         '#2E9C8F'), 'coat pink':
    ('coat', '#F4EEF8', '#E77A8B'), 'coat blue': ('coat', '#F4EEF8', '#4C86C6'), 'apron': ('apron', '#5D86B8',
                                                                                           '#F0A03C'), 'apron teal':
    ('apron', '#E9D8C4', '#2E9C8F'), 'apron plum': ('apron', '#F2B84B', '#7A4E8C'), 'markers': ('markers', '#4A3D63',
                                                                                                '#7FE3C4')
}
TROUSERS = {
    1: dict(c='#4B5C93', shoe='#FFF8EC'), 9: dict(c='#6A4A7C', shoe='#F2B84B', width=14.5), 'grey':
    dict(c='#6B6284', shoe='#FFF8EC'), 'brown': dict(c='#7A5A4A', shoe='#F4EEF8'), 'markers': dict(c='#4A3D63',
                                                                                                   shoe='#7FE3C4')
}
SLEEVES = {  # what differs from plain sleeves: cloth, cuff, stripes by their distance from the wrist
    'stripes': lambda c, c2: dict(stripes={6.8: c2, 12.4: c2}), 'tie': lambda c, c2: dict(cuff=lite(c, .5)),
    'varsity': lambda c, c2: dict(c=c2, cuff=c, stripes={6.8: lite(c, .1)}), 'palms':
    lambda c, c2: dict(c=lite(c, .25), cuff=c), 'rainbow':
    lambda c, c2: dict(stripes={6.4: '#FFC14D', 9.6: '#F0609E'}), 'coat': lambda c, c2: dict(cuff=shade(c, .1)),
    'markers': lambda c, c2: dict(cuff=c2, stripes={13: c2})
}


class Cloth(Torso):
    """A trunk with what every cut needs to know about it."""

    def __init__(self, view, c, c2):
        super().__init__(view)
        self.c, self.c2, self.F = c, c2, view.front
        self.neck = view.at(*add(view.pose.chest, (0, 0, .055)))

    def sides(self, h):
        """The angles at which a print leaves our sight: beyond them it would turn back and lie on itself."""
        first = self.edge(h, False)
        return first, first + 180

    def sees(self, a, h):
        first, last = self.sides(h)
        return first < a < last

    def hoop(self, h, c, w):
        return self.band(h, *self.sides(h), c, w)

    def lapels(self, c, w):
        x, y = self.neck
        return path(f'M{n(x-7.4)},{n(y+2.5)} L{n(x+3.2)},{n(y+9.6)} L{n(x+8.8)},{n(y+1.8)}', 'none', c, w)


def hoodie(t):
    if t.F:
        o = t.patch([(-38, .04), (-30, .3), (30, .3), (38, .04)], shade(t.c, .09), 4)
        o += t.hoop(.84, shade(t.c, .22), 6) + t.hoop(.9, lite(t.c, .08), 7.5)
        return o + t.line([(-9, .84), (-9, .62)], PAPER, 1.7) + t.line([(12, .84), (12, .58)], PAPER, 1.7)
    hood = smooth(
        [t.on(k, h, .03) for k, h in ((120, .98), (150, .78), (185, .62), (225, .74), (262, .98), (200, 1.04))])
    o = path(hood, shade(t.c, .22), extra='transform="translate(.8,1.4)"') + path(hood, lite(t.c, .06))
    return o + path(smooth([t.on(k, h, .02)
                            for k, h in ((135, .97), (190, .86), (250, .97))], False), 'none', shade(t.c, .24), 3)


def stripes(t):
    return ''.join(t.hoop(h, t.c2, 3.9) for h in (.16, .36, .56, .76)) + t.hoop(.95, lite(t.c, .2), 3.4)


def tie(t):
    if not t.F:
        return t.line([(180, .9),
                       (180, .05)], shade(t.c, .18), 1.2) + t.hoop(.95, WHITE, 5) + t.line([(150, .74), (190, .7),
                                                                                            (245, .76)],
                                                                                           shade(t.c, .16), 1.6)
    (x, y), (ex, ey) = t.neck, t.on(3, .34)
    x, y = x + 3.2, y + 9.6
    o = t.line([(0, .8), (0, .05)], shade(t.c, .18), 1.2) + t.patch([(48, .68), (76, .7), (76, .52), (62, .47),
                                                                     (48, .5)], shade(t.c, .12), 1.5)
    o += path(f'M{n(x-1)},{n(y)} L{n(x+1.4)},{n(y)} L{n(ex+3.2)},{n(ey-3)} L{n(ex)},{n(ey+1)} L{n(ex-3)},{n(ey-3)} Z',
              t.c2, t.c2, 1.4)
    return o + t.lapels(WHITE, 4.8) + ell(x, y + 1.4, 2.5, 2.3, shade(t.c2, .16))


def cardigan(t):
    if not t.F:
        return t.hoop(.95, lite(t.c, .22), 4) + t.hoop(.06, lite(t.c, .14), 4)
    o = t.patch([(-52, .98), (0, .3), (52, .98)], t.c2, 2) + t.line([(0, .3), (0, .02)], shade(t.c, .3), 1.6)
    o += t.line([(-50, .97), (-2, .3)], lite(t.c, .22), 3) + t.line([(50, .97), (2, .3)], lite(t.c, .22), 3)
    return o + ''.join(circ(*t.on(9, h, .005), 1.5, lite(t.c, .6))
                       for h in (.22, .1)) + t.line([(46, .24), (84, .25)], shade(t.c, .22), 2)


def dungarees(t):
    o = ''.join(t.hoop(h, lite(t.c, .55), 2.6) for h in (.5, .66, .82))
    if not t.F:
        o += t.patch([(126, 0), (126, .3), (165, .34), (200, .46), (240, .34), (314, .3), (314, 0)], t.c2, 3)
        return o + t.line([(190, .4), (150, .96)], t.c2, 4.8) + t.line([(205, .4), (248, .96)], t.c2, 4.8)
    o += t.patch([(-60, 0), (-44, .36), (-34, .66), (34, .66), (44, .36), (110, .3), (125, 0)], t.c2, 3)
    o += t.line([(-30, .66), (-50, .97)], t.c2, 4.6) + t.line([(30, .66), (46, .95), (80, 1.05)], t.c2, 4.6)
    o += t.patch([(-16, .52), (16, .52), (15, .32), (0, .27), (-15, .32)], lite(t.c2, .16), 1.5)
    return o + circ(*t.on(-30, .65, .01), 1.8, '#FFC14D') + circ(*t.on(30, .65, .01), 1.8, '#FFC14D')


def varsity(t):
    o = t.hoop(.02, t.c2, 7) + t.hoop(.035, shade(t.c, .1), 1.6) + t.hoop(.96, t.c2, 4)
    if not t.F:
        return o + t.line([(168, .72), (212, .62), (250, .74)], '#FFC14D', 3.6) + t.line([(176, .56), (212, .48),
                                                                                          (242, .57)], t.c2, 2.4)
    o += t.line([(0, .94), (0, .04)], lite(t.c, .4), 2) + ''.join(
        circ(*t.on(-6, h, .01), 1.3, '#FFC14D') for h in (.25, .45, .65))
    return o + path(f'M{pts([t.on(a, h, .004) for a, h in ((46, .76), (30, .64), (46, .52), (62, .64), (46, .76))])}',
                    'none', '#FFC14D', 2.6)


HEART = ('.XX.XX.', 'XXXXXXX', 'XXXXXXX', '.XXXXX.', '..XXX..', '...X...')


def heart(t):
    o = t.hoop(.95, lite(t.c, .25), 3.4) + t.hoop(.03, lite(t.c, .14), 4)
    middle = sum(t.sides(.55)) / 2  # of what we see: further aside its pixels would slant
    for i, row in enumerate(HEART):
        for j in (j for j, cell in enumerate(row) if cell == 'X'):
            a, h = middle + (j - 3.5) * 9, .78 - i * .075
            o += t.patch([(a, h), (a + 9, h), (a + 9, h - .075), (a, h - .075)], WHITE if
                         (i, j) == (1, 5 if t.F else 1) else t.c2, .3)
    return o


PALMS = ((-36, .3), (-20, .7), (14, .48), (38, .16), (52, .74), (84, .42), (112, .68), (104, .12), (148, .3),
         (160, .74), (185, .5), (212, .2), (222, .72), (252, .46), (285, .7), (292, .2))


def palms(t):
    o = ''
    for i, (a, h) in enumerate(p for p in PALMS if t.sees(*p)):
        x, y = t.on(a, h, .004)
        o += ''.join(
            path(
                f'M{n(x)},{n(y)}q{n(math.cos(r)*2.5+1)},{n(math.sin(r)*2.5-2)} {n(math.cos(r)*5)},{n(math.sin(r)*5)}',
                'none', (t.c2, '#3FA58F')[i % 2], 2.1) for r in (-2.7, -1.57, -.4, .9, 2.2))
    return o + (t.line([(0, .8), (0, .02)], shade(t.c, .22), 1.3) +
                t.lapels(lite(t.c, .4), 4.8) if t.F else t.hoop(.95, lite(t.c, .35), 5))


def collar(t):
    o = t.hoop(.04, lite(t.c, .3), 4)
    o += ''.join(
        circ(*t.on(a, h, .004), 1.5, t.c2, .85) for h, s in ((.2, 0), (.36, 14), (.52, 0), (.68, 14))
        for a in range(-40 + s, 310, 28) if t.sees(a, h))
    if not t.F:
        return o + t.hoop(.94, t.c2, 6.5)
    x, y = t.neck
    return o + path(
        f'M{n(x-7.6)},{n(y+2)} Q{n(x-4.6)},{n(y+7)} {n(x+.2)},{n(y+8.4)} M{n(x+6.8)},{n(y+7.4)} Q{n(x+9.4)},{n(y+5)} {n(x+9.6)},{n(y+2)}',
        'none', t.c2, 6)


def rainbow(t):
    o = ''.join(t.hoop(h, k, 4.2) for h, k in ((.74, '#F0609E'), (.66, '#FFC14D'), (.58, '#5CC8B0')))
    return o + t.hoop(.96, lite(t.c, .25), 4) + t.hoop(.03, lite(t.c, .16), 4)


def coat(t):
    """Worn open over a coloured shirt."""
    edge = shade(t.c, .14)
    if not t.F:
        return t.line([(200, .34), (200, -.02)], edge, 1.4) + t.hoop(.36, edge, 3) + t.hoop(.95, shade(t.c, .1), 4)
    o = t.patch([(-26, .99), (-12, .5), (-10, -.02), (10, -.02), (12, .5), (30, .99)], t.c2, 2)
    o += ''.join(t.line([(s * 11, .5), (s * 9, -.02)], edge, 1.5) for s in (-1, 1))
    for s in (-1, 1):  # lapels, each with a notch
        o += t.patch([(s * 28, 1), (s * 54, .9), (s * 50, .79), (s * 38, .8), (s * 42, .72), (s * 11, .47)], edge, 1)
    return o + t.patch([(52, .5), (78, .5), (78, .34),
                        (52, .34)], edge, 1) + t.line([(60, .55),
                                                       (60, .47)], BERRY, 1.8) + t.line([(69, .55),
                                                                                         (69, .47)], TECH, 1.8)


def tails(view, top):
    """The part of a coat that hangs over the legs of whoever stands; it belongs to their layer."""
    cut, c, c2 = TOPS[top]
    if cut != 'coat' or not view.pose.stands:
        return ''
    t, o = Cloth(view, c, c2), ''
    low, (middle, gap) = -.62, (0, 11) if view.front else (200, 2)
    for a, b, colour in ((t.edge(0, True) % 360, middle + gap, c), (middle - gap, t.edge(0, False), shade(c, .08))):
        steps = [a + (b - a) * i / 6 for i in range(7)]
        o += path(f'M{pts([t.on(a, .3, .012) for a in steps] + [t.on(a, low) for a in reversed(steps)])}Z', colour,
                  colour, 1.5)
        o += path(smooth([t.on(a, low + .02) for a in steps], False), 'none', shade(c, .16), 1.6)
    return o


def apron(t):
    if not t.F:
        return t.line([(150, .96), (212, .34)], t.c2, 3.6) + t.line([(256, .96),
                                                                     (206, .34)], t.c2, 3.6) + t.hoop(.3, t.c2, 4)
    o = t.patch([(-60, 0), (-50, .4), (-30, .72), (30, .72), (54, .4),
                 (80, 0)], t.c2, 3) + t.line([(-30, .72), (-44, .97)], t.c2, 3.4) + t.line([(30, .72),
                                                                                            (52, .97)], t.c2, 3.4)
    return o + t.patch([(-14, .3), (34, .3), (34, .1), (-14, .1)], shade(t.c2, .14), 1.5) + t.line(
        [(4, .38), (4, .26)], '#FFF1DC', 2) + t.line([(16, .36), (16, .26)], '#E5383B', 2.2)


def markers(t):
    spots = ((10, .2), (10, .55), (10, .85), (60, .4), (60, .75), (-30, .5), (150, .3), (150, .7), (200, .45),
             (200, .85), (250, .3), (250, .7))
    return t.hoop(.3, t.c2, 1.6) + t.hoop(.95, lite(t.c, .2), 3) + ''.join(
        circ(*t.on(a, h, .02), 2.3, t.c2) + circ(*t.on(a, h, .02), .9, WHITE) for a, h in spots if t.sees(a, h))


def blouse(view, no):
    """The body layer: far sleeve, trunk, near sleeve, and from behind the chair's back."""
    cut, c, c2 = TOPS[no]
    t = Cloth(view, c, c2)
    near = {'c': c, 'cuff': lite(c, .2), **SLEEVES.get(cut, lambda c, c2: {})(c, c2)}
    far = dict(near, c=shade(near['c'], .14 if view.front else .05), cuff=shade(near['cuff'], .1))
    outline = t.outline()
    key = f'trunk{zlib.crc32(outline.encode()):x}'  # the same outline may clip anywhere
    o = sleeve(view, view.far, **far) + t.shoulders(near['c']) + path(
        outline, c) + f'<clipPath id="{key}"><path d="{outline}"/></clipPath>'
    o += g(None, t.shadow(c), globals()[cut](t), extra=f'clip-path="url(#{key})"') + sleeve(view, view.near, **near)
    return o + ('' if view.front or view.pose.stands else backrest(view))
