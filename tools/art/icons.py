"""Icons by name: white glyphs for commands and counters, colour emoji for what games are about and for news.

Names are icon_ and a key; categories, trainings and notifications use their enumerator in lower case.
"""
import json
import os
from functools import partial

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


def emoji_square(character, colour):
    return square(colour, emoji(character, 32, 30.5, 49))


def plaque(character, colour):
    """An achievement: the picture square with an inner rim, as on a trophy's plate."""
    return square(colour, emoji(character, 32, 30.5, 41),
                  rect(4, 4, 56, 52.5, 11.5, 'none', extra='stroke="#FFF3D8" stroke-opacity=".8" stroke-width="2.5"'))


def blueprint(character, colour='#2C5FA8'):
    """A lab project: the picture on squared paper."""
    lines = ''.join(f'M{v},0 V64 M0,{v} H64 ' for v in (8, 20, 32, 44, 56))
    grid = '<clipPath id="sheet"><rect width="64" height="64" rx="15"/></clipPath>' + path(
        lines, 'none', '#BFD9FF', 1.2, .4, 'clip-path="url(#sheet)"')
    return document(rect(0, 0, SIZE, SIZE, 15, colour) + grid + emoji(character, 32, 32, 44), SIZE, SIZE)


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
    ('thumb-up', '#3E8FD0'), 'aaa_game': ('crown', '#E8733A'), 'level': ('star', '#FFB52E'), 'cost':
    ('coin', '#2E8F5E'), 'sales': ('chart-bar', '#E8873A'), 'rank': ('trophy', '#D9961E'), 'repair': ('wrench',
                                                                                                      '#7A6A99'),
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

# --- genres and topics
GENRES = {
    'action': ('💥', '#E8573F'), 'adventure': ('🧭', '#2FA56B'), 'rpg': ('🐉', '#8E6FD0'), 'simulation':
    ('🎡', '#3E8FD0'), 'strategy': ('♟', '#D9961E'), 'casual': ('🍭', '#F0609E')
}
TOPICS = {
    'Sports': ('⚽', '#4E9E3F'), 'Military': ('🪖', '#D9A441'), 'Medieval': ('🏰', '#5D7FB5'), 'Space': ('🚀', '#4A3A82'),
    'Racing': ('🏎', '#4FA3C9'), 'Fantasy': ('🧙', '#7A55B8'), 'Pirate': ('☠', '#2F6F8F'), 'Sci-Fi': ('🤖', '#2E9C8F'),
    'Airplane': ('✈', '#5AB2E0'), 'Dungeon': ('🗝', '#6A5A8C'), 'Mystery': ('🔮', '#3F3A78'), 'City': ('🌆', '#D0688A'),
    'Ninja': ('🥷', '#C2453F'), 'Romance': ('💘', '#7F6BD0'), 'Detective': ('🕵', '#8A6B4E'), 'Cyberpunk':
    ('🦾', '#D0359A'), 'Prison': ('⛓', '#D97F2E'), 'Spy': ('🕶', '#B8434E'), 'Game Dev': ('🕹', '#2FA58F'), 'Business':
    ('💼', '#5F8FC4'), 'School': ('🎒', '#E6B93B'), 'Hospital': ('🏥', '#58B8A8'), 'Zombies': ('🧟',
                                                                                            '#7A3F55'), 'Vampire':
    ('🧛', '#8E2F45'), 'Horror': ('👻', '#4B3566'), 'Werewolf': ('🐺', '#3D5A80'), 'Rythm': ('🥁', '#3FA7D6'), 'Dance':
    ('💃', '#F2A541'), 'Music': ('🎸', '#4F86C6'), 'Cooking': ('🍳', '#5BAF8A'), 'Fashion': ('👗', '#F0A23C'), 'Farming':
    ('🚜', '#B98A4B'), 'Hunting': ('🦌', '#5F8F4E'), 'Wild West': ('🤠', '#C96F3B'), 'Superheroes': ('🦸', '#F0B52E'),
    'Martial Arts': ('🥋', '#D9534F'), 'Time Travel': ('⏳', '#5B6ACF'), 'Post Apocalyptic': ('☢', '#7D6A4F'),
    'Alternate History': ('🕰', '#4F7F7A'), 'Aliens': ('👽', '#3E7D4C'), 'Virtual Pet': ('🐹', '#8CCB6B'), 'Thief':
    ('🦝', '#56699C'), 'Evolution': ('🧬', '#E9B03F'), 'Transport': ('🚂', '#5FAE9C'), 'Movies': ('🎬', '#B04A5A'), 'Law':
    ('⚖', '#7D5A9E'), 'Government': ('🏛', '#3C6EA5'), 'History': ('📜', '#A0522D'), 'Hacking': ('🔓',
                                                                                               '#1F7A5C'), 'Surgery':
    ('🫀', '#3FA9B8'), 'Comedy': ('🤡', '#4AA8D8'), 'Technology': ('📡', '#4068B0'), 'Construction': ('🏗', '#4C9CC8'),
    'Mythology': ('🔱', '#2C7DA0'), 'Dinosaurs': ('🦖', '#E3B04B'), 'Life': ('🏡', '#8FBF5F'), 'Colonization':
    ('⛵', '#C0563F'), 'Abstract': ('🌀', '#F28A4E'), 'Startups': ('🦄', '#9B7BD4'), 'Extreme Sports': ('🏂', '#3B83BD'),
}

# --- notifications
NOTIFICATIONS = {
    'localnewsandmedia': ('📰', '#3E8FD0'), 'illegalactivities': ('🚨', '#43306B'), 'gameconvention': ('🎪', '#F0B23A'),
    'moneyrelated': ('💵', '#E3B243'), 'info': ('📨', '#8E6FD0'), 'thankyou': ('💌', '#45AD98'), 'training':
    ('🎓', '#E3934A'), 'industrynews': ('📣', '#4A9FC7'), 'newoffice': ('🏢', '#E8707F'), 'tutorial': ('💡', '#5A6FD8'),
    'gamersenquiry': ('❓', '#F2B94A'), 'gamereview': ('⭐', '#7A4FA0'), 'topicresearch': ('🔍', '#E8A93F'),
    'platformrelease': ('🎮', '#2FA58F'), 'bankruptcy': ('💸', '#9C3848'), 'gamereport': ('📊', '#E58A4A'), 'research':
    ('🧪', '#3572C6'), 'award': ('🏆', '#C2407A'), 'unlock': ('🔑', '#3C8D6B'), 'genericcontracts': ('📝', '#6C8FB8'),
    'publishercontracts': ('🤝', '#5E4B9B'), 'moneyrelatedpenalty': ('🧾', '#D9574A'), 'softwarepirate': ('🦜',
                                                                                                        '#33506E'),
}

# --- achievements
ACHIEVEMENTS = {
    'goodcombo': ('🧩', '#F2B84A'), 'cult': ('📼', '#E0714F'), 'engine100k': ('🔧', '#3E8FD0'), 'engine500k':
    ('🔩', '#E3A046'), 'engine1m': ('⚙', '#8FD9B6'), 'gold': ('🥇', '#C9822B'), 'platinum': ('💿', '#5A6FA6'), 'diamond':
    ('💎', '#6E86C8'), 'unobtainium': ('🪐', '#3A2D66'), 'professional': ('👔', '#E4B04A'), 'legend': ('🌟', '#7B3F98'),
    'diversity': ('🌈', '#4C6FC2'), 'hiresomeonefamous': ('🤩', '#E0559A'), 'fullhouse': ('🪑', '#2F9E7E'),
    'finishedgame': ('🏁', '#F0B93A'), 'perfectgame': ('💯', '#F3C65A'), 'perfectgame11': ('🔊', '#8A2F3C'),
    'eastereggs': ('🥚', '#F4A63A'), 'lvl1easteregg': ('💰', '#5F7F3E'), 'lvl2poster1': ('🙀', '#2E3F7F'), 'lvl2poster2':
    ('🪚', '#C4502E'), 'lvl3poster1': ('🚋', '#F2A65A'), 'lvl3poster2': ('🚑', '#66C2B0'), 'lvl4poster1':
    ('💍', '#2C6E63'), 'lvl4poster2': ('🌌', '#8C7BE0'), 'lvl4poster3': ('🌸', '#9AC27C'), 'inception': ('🪆', '#4FB0C6'),
    'fanboy': ('😍', '#B65FCF'), 'versatile': ('🎭', '#3B8C5A'), 'cake': ('🎂', '#7FB7E6'), 'supporter':
    ('💚', '#F5D76E'), 'admirer': ('💐', '#5E9E5A'), 'writersblock': ('✍', '#4D7EA8'), 'piracylevel2': ('🎲', '#4E8C8A'),
    'againstallodds': ('🍀', '#7A1F2E'),
}

# --- projects of the research lab and advertising
PROJECTS = {
    'internet': '🛰', 'grid': '🏪', 'convention': '🎟', 'graphicsV6': '🧊', 'graphicsV7': '🔮', 'sublicense': '📦',
    'hardware': '🛠', 'mmo': '🌍', 'aaa': '👑', 'aaaMarketing': '🎉', 'aaaHardware': '🎧',
}
ADVERTISING = {
    'magazineadvert': ('📖', '#E8573F'), 'demodisc': ('💾', '#E89B3A'), 'radiospots': ('📻', '#C99A5B'),
    'televisionspots': ('📺', '#C2453F'), 'worldtour': ('🧳', '#5AB2E0')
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
    return document(circ(32, 33.5, 30, '#170D2A') + circ(32, 30.5, 29.5, INK) + emoji('☠', 32, 31, 38), SIZE, SIZE)


def trend_arrow(angle, colour):
    """Points up, level or down."""
    return document(
        g(None, path('M-18,0 H14 M2,-14 L17,0 L2,14', 'none', colour, 9), t=f'translate(32,32) rotate({angle})'),
        SIZE, SIZE)


def family():
    """Young and old together."""
    return square('#3EA6DC', emoji('👩', 24, 26, 41) + emoji('🧒', 43, 38, 37))


DRAWN = {
    'sizesmall': partial(cubes, 1, 1, .3, '#5AB2E0'), 'sizemedium': partial(cubes, 2, 1, .27, '#8E6FD0'), 'sizelarge':
    partial(cubes, 2, 2, .2, '#F0803C', True), 'plate': partial(square, '#6B55A8', ''), 'graphic1d': text_screen,
    'graphic2d': pixel_picture, 'graphic3d': solid_picture, 'audience_young': partial(emoji_square, '🧒', '#2FB56A'),
    'audience_everyone': family, 'audience_mature': partial(emoji_square, '🧔', '#D8447A'), 'pirate': pirate_mark,
    'trend_up': partial(trend_arrow, -45,
                        GOOD), 'trend_level': partial(trend_arrow, 0,
                                                      MID), 'trend_down': partial(trend_arrow, 45, BAD),
}


def topics():
    """Every topic of the game; one without a picture of its own is a fault."""
    catalogue = os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../assets/data/topics.json')
    with open(catalogue) as file:
        names = [topic['id'] for topic in json.load(file)['topics']]
    return {name.lower().replace('rythm', 'rhythm'): TOPICS[name] for name in names}


def icons():
    """Name and drawing of every icon."""
    for prefix, rows, draw in (('icon_', MEDALLIONS, medallion), ('icon_category_', CATEGORIES, glyph_square),
                               ('icon_training_', TRAININGS, glyph_square), ('icon_genre_', GENRES, emoji_square),
                               ('icon_topic_', topics(), emoji_square), ('icon_notification_', NOTIFICATIONS,
                                                                         emoji_square),
                               ('icon_advertising_', ADVERTISING, emoji_square), ('achievement_', ACHIEVEMENTS,
                                                                                  plaque)):
        for key, look in rows.items():
            yield prefix + key, partial(draw, *look)
    for key, draw in DRAWN.items():
        yield 'icon_' + key, draw


def pictures():
    return ([Picture(f'icons/{name}.svg', draw) for name, draw in icons()] + [
        Picture(f'images/projectIcons/superb/{name}.svg', partial(blueprint, character))
        for name, character in PROJECTS.items()
    ])
