"""Icons by name: white glyphs for commands and counters, drawings for what games and news are about.

Names are icon_ and a key; categories, trainings and notifications use their enumerator in lower case.
"""
from functools import partial

import gallery
from drawings.characters import pirate
from forms import sized
from kit import *
from make import Picture

SIZE = 64


def medallion(glyph, colour, size=37, extra=''):
    """The round badge of commands and counters: a darker lower rim holds the white glyph."""
    return document(
        circ(32, 33.5, 30, shade(colour, .32)) + circ(32, 30.5, 29.5, colour) + icon(glyph, 32, 30.5, size, WHITE) +
        extra, SIZE, SIZE)


def key(colour):
    """The square that carries a picture: lit from above, with a darker lower rim."""
    light = (
        f'<defs><linearGradient id="key" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{lite(colour, .26)}"/>'
        f'<stop offset="1" stop-color="{colour}"/></linearGradient></defs>')
    return light + rect(0, 0, SIZE, SIZE, 15, shade(colour, .34)) + rect(0, 0, SIZE, SIZE - 3.5, 15, 'url(#key)')


def square(colour, content, frame=''):
    glow = f'<defs><radialGradient id="glow"><stop offset=".2" stop-color="#FFF8E4" stop-opacity=".6"/><stop offset="1" stop-color="#FFF8E4" stop-opacity="0"/></radialGradient></defs>'
    return document(key(colour) + glow + circ(32, 30.5, 29, 'url(#glow)') + frame + content, SIZE, SIZE)


def glyph_square(glyph, colour):
    return document(key(colour) + icon(glyph, 32, 30.5, 44, WHITE), SIZE, SIZE)


def drawn_square(draw, colour):
    return square(colour, sized(draw(), 32, 30.5, 49))


def plaque(draw, colour):
    """An achievement: the picture square with an inner rim, as on a trophy's plate."""
    return square(colour, sized(draw(), 32, 30.5, 45),
                  rect(4, 4, 56, 52.5, 11.5, 'none', extra='stroke="#FFF3D8" stroke-opacity=".8" stroke-width="2.5"'))


def blueprint(draw, colour='#2C5FA8'):
    """A lab project: the picture on squared paper."""
    lines = ''.join(f'M{v},0 V64 M0,{v} H64 ' for v in (8, 20, 32, 44, 56))
    grid = '<clipPath id="sheet"><rect width="64" height="64" rx="15"/></clipPath>' + path(
        lines, 'none', '#BFD9FF', 1.2, .4, 'clip-path="url(#sheet)"')
    return document(rect(0, 0, SIZE, SIZE, 15, colour) + grid + sized(draw(), 32, 32, 46), SIZE, SIZE)


# --- commands, counters and states
MEDALLIONS = {
    'marketing': ('bullhorn', '#E8873A'), 'game_new': ('gamepad-variant', '#C42670'), 'sequel':
    ('numeric-2-box-multiple-outline', '#5A6FD8'), 'expansion_pack': ('puzzle', '#8E6FD0'), 'engine':
    ('engine', ENGINE), 'contract': ('briefcase', '#B0713E'), 'publishingdeal': ('certificate', '#C8549B'), 'staff':
    ('account-multiple-plus', '#3E8FD0'), 'game_history': ('library-books', '#7C5BB5'), 'patch':
    ('auto-fix', '#4E9E3F'), 'research': ('flask', RESEARCH), 'game_report': ('chart-line', '#A0628F'), 'train':
    ('school', '#D9961E'), 'vacation': ('beach', '#28A9C9'), 'staff_fire': ('account-remove', '#D24B4B'),
    'project_cancel': ('close-octagon', '#E5383B'), 'project_start': ('play', '#2FB56A'), 'console':
    ('gamepad', '#4A3A82'), 'newly_hired': ('human-greeting', '#3DB58A'), 'exhausted': ('battery-20', '#C9523F'),
    'cash': ('cash-multiple', '#2FB56A'), 'design': ('palette', DESIGN), 'technology': ('memory', TECH, 46), 'bugs':
    ('bug', BUGS), 'speed': ('speedometer', '#E8573F'), 'time': ('clock', '#8E6FD0'), 'date': ('calendar', '#8E6FD0'),
    'fans': ('heart', '#F0557A'), 'hype': ('fire', '#F2792B'), 'topics': ('lightbulb', '#7C5BB5'), 'good_game':
    ('thumb-up',
     '#3E8FD0'), 'aaa_game': ('crown', '#E8733A'), 'level': ('star', '#FFB52E'), 'cost': ('coin', '#2E8F5E'), 'sales':
    ('chart-bar', '#E8873A'), 'rank': ('trophy', '#D9961E'), 'visitors': ('account-multiple',
                                                                          '#8E6FD0'), 'repair': ('wrench', '#7A6A99'),
}

# --- research categories, kinds of training
CATEGORIES = {
    'ai': ('ghost', '#6A5ACD'), 'cash': ('coin', '#2FB56A'), 'dialogues': ('forum', '#E07B39'), 'engine':
    ('settings', '#3E8FD0'), 'gameplay': ('dice-5', '#E8573F'), 'general': ('layers', '#4F6FD8'), 'graphic':
    ('brush', '#E0559A'), 'leveldesign': ('stairs', '#4E9E3F'), 'research': ('microscope', RESEARCH), 'sound':
    ('music-note', '#8E6FD0'), 'story': ('script', '#B0713E'), 'worlddesign': ('terrain', '#2E9C8F'),
}
TRAININGS = {
    'management': ('clipboard-account', '#3E8FD0'), 'specialists': ('professional-hexagon', '#C8549B'),
    'teachandlearn': ('presentation', '#2E9C8F'), 'practicepracticepractice': ('dumbbell', '#E8573F'), 'bookstudies':
    ('book-open-page-variant', '#B0713E'),
}


def cubes(rows, columns, size, colour, crown=False):
    """Game sizes: the more boxes, the larger the game."""
    step = size + .025
    places = [(step * i, step * k, 0) for i in range(rows) for k in range(columns)]
    if crown: places.append((step / 2, step / 2, size))
    width, depth, height = (rows - 1) * step + size, (columns - 1) * step + size, size * (2 if crown else 1)
    origin = 32 - (width - depth) * U / 2, 32 - ((width + depth) / 2 - height) * U / 2
    return document(
        g(None, *(box(x, y, z, size, size, size, colour) for x, y, z in places), t='translate(%.1f,%.1f)' % origin),
        SIZE, SIZE)


def text_screen():
    """A terminal: a few lines of a story, and a prompt that waits."""
    green = '#8FE3A0'
    o = rect(6, 6, 52, 48.5, 10, '#123B3F') + ''.join(rect(7, 13 + 3 * i, 50, 1, 0, green, .07) for i in range(12))
    for y, words in ((14, (7, 12, 5, 9)), (20.5, (11, 5, 14)), (27, (5, 9, 7, 11)), (33.5, (13, 7))):
        x = 12
        for width in words:
            o += rect(x, y, width, 3, 1.5, green)
            x += width + 2.4
    prompt = path('M13,41.5 l3.6,3 l-3.6,3', 'none', '#FFC14D', 2) + rect(20, 43, 12, 3, 1.5, '#FFC14D') + rect(
        34.4, 40.5, 4.4, 8, 1, '#FFF3D8')
    return document(key('#2E9C8F') + o + prompt, SIZE, SIZE)


def pixel_picture():
    """A heart of large pixels."""
    rows = ('.##.##.', '#######', '#######', '.#####.', '..###..', '...#...')
    pixels = [(x, y) for y, row in enumerate(rows) for x, mark in enumerate(row) if mark == '#']
    return document(
        key('#5FB4D8') + ''.join(
            rect(11 + 6 * x, 15 +
                 6 * y, 6.2, 6.2, 0, '#FFD9E6' if (x, y) == (1, 1) else '#B8265F' if x > 4 or y > 3 else BERRY)
            for x, y in pixels), SIZE, SIZE)


def solid_picture():
    return document(
        key('#5B4A86') + ell(32, 46, 25, 11, shade('#5B4A86', .45)) +
        g(None, box(0, 0, 0, .3, .3, .3, '#FF9F45'), t='translate(32,32)'), SIZE, SIZE)


def pirate_mark():
    return document(
        circ(32, 33.5, 30, '#170D2A') + circ(32, 30.5, 29.5, INK) + sized(pirate(), 32, 30, 43), SIZE, SIZE)


def trend_arrow(angle, colour):
    """Points up, level or down."""
    return document(
        g(None, path('M-18,0 H14 M2,-14 L17,0 L2,14', 'none', colour, 9), t=f'translate(32,32) rotate({angle})'),
        SIZE, SIZE)


DRAWN = {
    'sizesmall': partial(cubes, 1, 1, .3, '#5AB2E0'), 'sizemedium': partial(cubes, 2, 1, .27, '#8E6FD0'), 'sizelarge':
    partial(cubes, 2, 2, .2, '#F0803C', True), 'plate': partial(square, '#6B55A8', ''), 'graphic1d': text_screen,
    'graphic2d': pixel_picture, 'graphic3d': solid_picture, 'pirate': pirate_mark, 'trend_up':
    partial(trend_arrow, -45, GOOD), 'trend_level': partial(trend_arrow, 0,
                                                            MID), 'trend_down': partial(trend_arrow, 45, BAD)
}


def topics():
    return {name.lower().replace('rythm', 'rhythm'): look for name, look in gallery.TOPICS.items()}


def features():
    """What can be researched, built into an engine or learned, on the colour of its category."""
    return {
        name.lower(): (draw, looks[category][1])
        for table, looks in ((gallery.FEATURES, CATEGORIES), (gallery.LESSONS, TRAININGS))
        for category, items in table.items() for name, draw in items.items()
    }


def icons():
    """Name and drawing of every icon."""
    squares = {
        'genre_': gallery.GENRES, 'topic_': topics(), 'audience_': gallery.AUDIENCES, 'feature_': features(),
        'notification_': gallery.NOTIFICATIONS, 'advertising_': gallery.CAMPAIGNS, '': gallery.APPLICATIONS
    }
    for prefix, rows, draw in (('icon_', MEDALLIONS, medallion), ('icon_category_', CATEGORIES, glyph_square),
                               ('icon_training_', TRAININGS, glyph_square),
                               ('achievement_', gallery.ACHIEVEMENTS, plaque), *((f'icon_{kind}', rows, drawn_square)
                                                                                 for kind, rows in squares.items())):
        for key, look in rows.items():
            yield prefix + key, partial(draw, *look)
    for key, draw in DRAWN.items():
        yield 'icon_' + key, draw


def pictures():
    return ([Picture(f'icons/{name}.svg', draw) for name, draw in icons()] + [
        Picture(f'images/projectIcons/superb/{name}.svg', partial(blueprint, draw))
        for name, draw in gallery.PROJECTS.items()
    ])
