"""What the staff wear: twelve tops and two pairs of trousers."""
import zlib

from puppet import *

TOPS = {  # number: cut, colour, second colour
    1: ('hoodie', '#2E9C8F', '#F4C95D'),
    2: ('stripes', '#E9A93B', '#FFF8EC'),
    3: ('tie', '#7FB2DE', '#D9583B'),
    4: ('cardigan', '#B5485D', '#FFF3DF'),
    5: ('dungarees', '#E77A5B', '#4B5C93'),
    6: ('varsity', '#3F7D5B', '#FFF1DC'),
    7: ('heart', '#6C5BC0', '#FF8FB3'),
    8: ('palms', '#F08A4B', '#FFE9A8'),
    9: ('collar', '#EF8FA6', '#FFF8EC'),
    10: ('dungarees', '#FFC65C', '#5D6FB0'),
    11: ('cardigan', '#7C9A5E', '#FFF3DF'),
    12: ('rainbow', '#8B6BD1', '#FFF8EC'),
}
TROUSERS = {1: dict(c='#4B5C93', shoe='#FFF8EC'), 9: dict(c='#6A4A7C', shoe='#F2B84B', width=14.5)}


def blouse(view, no):
    """The body layer: far sleeve, trunk, near sleeve, and from behind the chair's back."""
    cut, c, c2 = TOPS[no]
    t, F = Torso(view), view.front
    a, b = t.seen()
    arm = dict(c=c, stripes=None, cuff=None)
    neck = 0 if F else 180  # the angle of the middle seam
    if cut == 'varsity':
        arm = dict(c=c2, cuff=c, stripes={7: lite(c, .1)})
    elif cut == 'stripes':
        arm = dict(c=c, cuff=lite(c, .15), stripes={8: c2, 14.5: c2, 21: c2})
    elif cut == 'tie':
        arm = dict(c=c, cuff=lite(c, .5), stripes=None)
    elif cut == 'rainbow':
        arm = dict(c=c, cuff=lite(c, .2), stripes={8: '#FFC14D', 11.4: '#F0609E'})
    elif cut == 'palms':
        arm = dict(c=lite(c, .25), cuff=c, stripes=None)
    outline = t.outline()
    trunk = t.shadow(c)

    if cut == 'hoodie':
        if F:
            trunk += t.patch([(-38, .04), (-30, .3), (30, .3), (38, .04)], shade(c, .09), 4)
            hood = [t.on(k, h, .03) for k, h in ((-75, .97), (-30, .92), (0, .86), (40, .93), (95, .98))]
            trunk += path(smooth(hood, False), 'none', shade(c, .2), 7.5) + path(smooth(hood, False), 'none', c, 4.6, extra='transform="translate(-.6,-1)"')
            trunk += t.line([(-9, .84), (-9, .62)], PAPER, 1.7) + t.line([(12, .84), (12, .58)], PAPER, 1.7)
        else:
            hood = [t.on(k, h, .03) for k, h in ((120, .98), (150, .78), (185, .62), (225, .74), (262, .98), (200, 1.04))]
            trunk += path(smooth(hood), shade(c, .22), extra='transform="translate(.8,1.4)"') + path(smooth(hood), lite(c, .06))
            trunk += path(smooth([t.on(k, h, .02) for k, h in ((135, .97), (190, .86), (250, .97))], False), 'none', shade(c, .24), 3)
    elif cut == 'stripes':
        for h in (.16, .36, .56, .76):
            trunk += t.band(h, a - 2, b + 2, c2, 4.3)
        trunk += t.band(.95, a, b, lite(c, .2), 3.4)
    elif cut == 'tie':
        trunk += t.line([(neck, .9), (neck, .05)], shade(c, .18), 1.2)
        if F:
            trunk += t.patch([(-7, .86), (7, .86), (11, .4), (0, .3), (-11, .4)], c2, 1.4) + t.patch([(-8, .92), (8, .92), (5, .82), (-5, .82)], shade(c2, .16), 1.6)
            trunk += t.patch([(-3, .9), (-40, .98), (-34, .78)], WHITE, 2.4) + t.patch([(3, .9), (46, .98), (38, .78)], WHITE, 2.4)
            trunk += t.patch([(48, .68), (76, .7), (76, .52), (62, .47), (48, .5)], shade(c, .12), 1.5)
        else:
            trunk += t.band(.95, 120, 300, WHITE, 5) + t.line([(150, .74), (190, .7), (245, .76)], shade(c, .16), 1.6)
    elif cut == 'cardigan':
        if F:
            trunk += t.patch([(-52, .98), (0, .3), (52, .98)], c2, 2) + t.line([(0, .3), (0, .02)], shade(c, .3), 1.6)
            trunk += t.line([(-50, .97), (-2, .3)], lite(c, .22), 3) + t.line([(50, .97), (2, .3)], lite(c, .22), 3)
            trunk += ''.join(circ(*t.on(9, h, .005), 1.5, lite(c, .6)) for h in (.22, .1))
            trunk += t.line([(46, .24), (84, .25)], shade(c, .22), 2)
        else:
            trunk += t.band(.95, 120, 300, lite(c, .22), 4) + t.band(.06, a, b, lite(c, .14), 4)
    elif cut == 'dungarees':
        for h in (.5, .66, .82):
            trunk += t.band(h, a - 2, b + 2, lite(c, .55), 2.6)
        if F:
            trunk += t.patch([(-60, 0), (-44, .36), (-34, .66), (34, .66), (44, .36), (110, .3), (125, 0)], c2, 3)
            trunk += t.line([(-30, .66), (-50, .97)], c2, 4.6) + t.line([(30, .66), (62, .97)], c2, 4.6)
            trunk += t.patch([(-16, .52), (16, .52), (15, .32), (0, .27), (-15, .32)], lite(c2, .16), 1.5)
            trunk += circ(*t.on(-30, .65, .01), 1.8, '#FFC14D') + circ(*t.on(30, .65, .01), 1.8, '#FFC14D')
        else:
            trunk += t.patch([(a, 0), (a, .3), (165, .34), (200, .46), (240, .34), (b, .3), (b, 0)], c2, 3)
            trunk += t.line([(190, .4), (150, .96)], c2, 4.8) + t.line([(205, .4), (248, .96)], c2, 4.8)
    elif cut == 'varsity':
        trunk += t.band(.04, a, b, c2, 5) + t.band(.04, a, b, shade(c, .1), 1.6) + t.band(.96, a, b, c2, 4)
        if F:
            trunk += t.line([(0, .94), (0, .04)], lite(c, .4), 2) + ''.join(circ(*t.on(-6, h, .01), 1.3, '#FFC14D') for h in (.25, .45, .65))
            trunk += t.line([(46, .74), (34, .62), (46, .52), (58, .62), (46, .74)], '#FFC14D', 2.6)
        else:
            trunk += t.line([(168, .72), (212, .62), (250, .74)], '#FFC14D', 3.6) + t.line([(176, .56), (212, .48), (242, .57)], c2, 2.4)
    elif cut == 'heart':
        trunk += t.band(.95, a, b, lite(c, .25), 3.4) + t.band(.03, a, b, lite(c, .14), 4)
        m, k = (22, .093) if F else (215, .1)
        rows = ('.XX.XX.', 'XXXXXXX', 'XXXXXXX', '.XXXXX.', '..XXX..', '...X...')
        for i, row in enumerate(rows):
            for j, cell in enumerate(row):
                if cell == 'X':
                    p, q = m + (j - 3.5) * 11, .76 - i * .07
                    trunk += t.patch([(p, q), (p + 11, q), (p + 11, q - .07), (p, q - .07)], c2 if (i, j) != (1, 1) else WHITE, .3)
    elif cut == 'palms':
        for i, (p, h) in enumerate(((-36, .3), (-20, .7), (14, .48), (38, .16), (52, .74), (84, .42), (112, .68), (104, .12), (148, .3), (160, .74), (185, .5), (212, .2), (222, .72), (252, .46), (285, .7), (292, .2))):
            if a < p < b:
                x, y = t.on(p, h, .004)
                trunk += ''.join(path(f'M{n(x)},{n(y)}q{n(math.cos(r)*2.5+1)},{n(math.sin(r)*2.5-2)} {n(math.cos(r)*5)},{n(math.sin(r)*5)}', 'none', (c2, '#3FA58F')[i % 2], 2.1) for r in (-2.7, -1.57, -.4, .9, 2.2))
        if F:
            trunk += t.line([(0, .9), (0, .02)], shade(c, .22), 1.3)
            trunk += t.patch([(-3, .8), (-44, .98), (-36, .74)], lite(c, .35), 2.4) + t.patch([(3, .8), (50, .98), (42, .74)], lite(c, .35), 2.4)
        else:
            trunk += t.band(.95, 120, 300, lite(c, .35), 5)
    elif cut == 'collar':
        trunk += t.band(.04, a, b, lite(c, .3), 4)
        trunk += ''.join(circ(*t.on(p, h, .004), 1.5, c2, .85) for h, s in ((.2, 0), (.36, 14), (.52, 0), (.68, 14)) for p in range(-40 + s, 310, 28) if a < p < b)
        if F:
            trunk += ''.join(path(smooth([t.on(p, h, .01) for p, h in q]), c2) for q in (((-2, .92), (-20, .77), (-52, .84), (-62, .98), (-25, 1.0)), ((2, .92), (24, .77), (60, .84), (76, .98), (25, 1.0))))
        else:
            trunk += path(smooth([t.on(p, h, .01) for p, h in ((130, .98), (150, .82), (198, .8), (206, .86), (214, .8), (262, .82), (290, .98), (205, 1.0))]), c2)
    elif cut == 'rainbow':
        for h, k in ((.74, '#F0609E'), (.66, '#FFC14D'), (.58, '#5CC8B0')):
            trunk += t.band(h, a - 2, b + 2, k, 4.2)
        trunk += t.band(.96, a, b, lite(c, .25), 4) + t.band(.03, a, b, lite(c, .16), 4)

    far = dict(arm, c=shade(arm['c'], .14), cuff=shade(arm['cuff'] or lite(c, .2), .1))
    key = f'trunk{zlib.crc32(outline.encode()):x}'  # the same outline may clip anywhere
    clip = f'<clipPath id="{key}"><path d="{outline}"/></clipPath>'
    o = sleeve(view, view.far, **far) + t.shoulders(arm['c']) + path(outline, c) + clip + g(None, trunk, extra=f'clip-path="url(#{key})"')
    o += sleeve(view, view.near, **arm)
    return o + ('' if F else backrest(view))
