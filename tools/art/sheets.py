"""The 306 sprite sheets of the office: one picture for each, and the table that says how to play them.

In data/spritesheets.json all measures are in pixels of the 1334 x 750 canvas; the pictures are make.SCALE times as
dense. A sprite's cell [x, y, width, height, left, top] is a part of its picture and the place of that part from the
figure's origin, which lies 99 pixels above the floor under the seat. `sprites` names the cell of each frame, so equal
frames are drawn once.
"""
import functools
import json
from concurrent.futures import ProcessPoolExecutor
from typing import Callable, NamedTuple

import crew
import machines
import measure
from heads import head, skin
from motion import ACTIVITIES
from puppet import *
from wardrobe import TROUSERS, blouse

FLOOR = 99  # the floor under the seat, below the figure's origin
WORLD_UNIT = 62.5
HAND_HEADS = {  # whose skin a hand sheet has; 4 and 5 change places between the sides
    'Front': {1: 1, 4: 5, 5: 4, 9: 9, 10: 11, 12: 12}, 'Back': {1: 1, 4: 4, 5: 5, 9: 9, 10: 10, 12: 12}
}
FOLDERS = {  # source folders, for him and for her; those of thinking and notepad play every frame once, others twice
    'typingFront': ('1-typing-front', '3-typing-front-female'), 'typingBack': ('2-typing-back',
                                                                               '4-typing-back-female'), 'idleFront':
    ('9-sit-back-front', '14-sit-back-front-female'), 'idleBack': ('11-sit-back-back', '15-sit-back-back-female'),
    'thinkingFront': ('5-scratching-head-front', '16-female-scratching-head-front'), 'thinkingBack':
    ('6-scratching-head-back', '10-scratching-head-back-female'), 'notepadFront':
    ('12-tea-front-male', '13-tea-front-female'), 'notepadBack': ('7-notepad-back', '8-notepad-back-female')
}
PLAYED_ONCE = ('5-', '6-', '7-', '8-', '10-', '12-', '13-', '16-')


class Sheet(NamedTuple):
    name: str
    frames: Callable  # gives one drawing per frame, around the floor point at the people's size
    start: int = 0  # frames at the beginning that lead into the loop; backwards they lead out of it
    folder: str = 'props'
    rate: int = 12  # drawn frames in a second
    still: bool = False  # has only the animation "all"
    origin: tuple = (0, -FLOOR)
    zoom: float = ZOOM


# --- staff
@functools.lru_cache(None)
def poses(activity, front):
    return ACTIVITIES[activity](front)


def layer(activity, side, kind, no):
    front = side == 'Front'
    start, loop = poses(activity, front)
    draw = {
        'chair': lambda v: chair(v), 'pants': lambda v: trousers(v, **TROUSERS[no]), 'body': lambda v: blouse(v, no),
        'hand': lambda v: held(v, skin(HAND_HEADS[side][no]), False), 'head':
        lambda v: head(v, no) + held(v, skin(no), True)
    }[kind]
    return [draw(View(p, front, no > 8)) for p in start + loop]


def staff(activity, side):
    kinds = [('body', range(1, 13)), ('chair', (1, )), ('hand', (1, 4, 5, 9, 10, 12)), ('head', range(1, 13)),
             ('pants', (1, 9))]
    return [
        Sheet(f'{activity}{side}C{no}_{kind}', functools.partial(layer, activity, side, kind, no),
              len(poses(activity, side == 'Front')[0]), FOLDERS[activity + side][no > 8]) for kind, numbers in kinds
        for no in numbers
    ]


def screen(level):
    """Where the game moves this sheet by itself is taken back here."""
    x, y = (-.624, .83) if level == 4 else (-.681, .622)
    return Sheet(f'typingScreenL{level}',
                 functools.partial(machines.typing_screen, level),
                 origin=(x * WORLD_UNIT, -FLOOR - y * WORLD_UNIT),
                 zoom=1)


def prop(name, *parts, count=1):
    return Sheet(name,
                 functools.partial(machines.prop, *(parts or (name, )), count=count),
                 rate=4,
                 origin=(0, 0),
                 zoom=1)


def on_desk(name, frames, *args):
    return Sheet(name, functools.partial(frames, *args), folder='props', still=True)


def crew_sheets(names):
    """Those who stand behind a table have their legs on a sheet of their own."""
    for name in names:
        if 'FrontTable' in name or 'TableFront' in name:
            yield from (Sheet(f'{name}_{part}', functools.partial(crew.frames, name, part), folder='lab')
                        for part in ('body', 'pants'))
        else:
            yield Sheet(name, functools.partial(crew.frames, name), folder='lab')


def sheets():
    """All sheets in the order in which the game counts them."""
    m = machines
    return [
        *map(screen, (1, 2, 3, 4)),
        prop('hwLabScreenWall', count=4),
        prop('hwTV', 'hwLabTv', count=4), *crew_sheets(crew.CREW), *staff('notepad', 'Back'),
        on_desk('notepadImage', m.notepad), *staff('notepad', 'Front'),
        on_desk('teaCupImage', m.tea, False),
        on_desk('teaCupImageLevel2', m.tea, True),
        prop('pong'), *staff('idle', 'Back'), *staff('idle', 'Front'), *staff('typing', 'Back'),
        *staff('typing', 'Front'), *staff('thinking', 'Front'), *staff('thinking', 'Back'),
        prop('airCon', 'airCon', 'airConBreeze', count=3),
        prop('waterCooler'),
        prop('printer'),
        prop('rndPrinterLeftScreen', count=3),
        prop('rndPrinterRightScreen', count=3)
    ]


# --- pictures
def layout(sheet):
    """The cells of a sheet, the cell of each frame, the distinct drawings, and the picture's size."""
    frames = sheet.frames()
    drawings = list(dict.fromkeys(frames))
    place = f'translate({n(-sheet.origin[0])},{n(-sheet.origin[1])}) scale({sheet.zoom})'
    drawings = [g(None, d, t=place) for d in drawings]
    boxes = [measure.extent(d) if '<' in d[3:-5] else (0, 0, 2, 2) for d in drawings]
    width, height, corners = measure.pack([(r - l, b - t) for l, t, r, b in boxes])
    cells = [[x, y, r - l, b - t, l, t] for (x, y), (l, t, r, b) in zip(corners, boxes)]
    order = {d: i for i, d in enumerate(dict.fromkeys(frames))}
    return cells, [order[f] for f in frames], drawings, (width, height)


def picture(sheet):
    cells, _, drawings, size = layout(sheet)
    return document(
        ''.join(g(None, d, t=f'translate({x - l},{y - t})') for d, (x, y, _, _, l, t) in zip(drawings, cells)), *size)


def path_of(sheet):
    return f'images/sheets/{sheet.name}.png'


def record(sheet):
    cells, sprites, _, _ = layout(sheet)
    once = sheet.folder.startswith(PLAYED_ONCE)
    count, k = len(sprites), 1 if once else 2
    whole = lambda a, b: [a * k, b * k + k - 1]
    back = lambda a, b: [b * k + k - 1, a * k]
    rate = sheet.rate * k
    left, top, right, bottom = measure.union((c[4], c[5], c[4] + c[2], c[5] + c[3]) for c in cells)
    token = {'tokenRawFolderName': sheet.folder, 'tokenRawAnimationName': sheet.name}
    return {
        'tokenPairs': [token], 'images': [path_of(sheet)], 'frames':
        {'height': bottom - top, 'width': right - left, 'count': count, 'regX': -left, 'regY': -top}, 'animations': {
            'all': [0] if sheet.still else [], 'start': whole(0, sheet.start - 1) if sheet.start else [], 'loop':
            [] if sheet.still else whole(sheet.start, count - 1), 'end':
            back(0, sheet.start - 1) if sheet.start else []
        }, 'targetFPS': {'start': rate, 'loop': rate, 'end': rate, 'all': rate}, 'baseImage': sheet.name, 'fieldName':
        sheet.name, 'framerate': rate, 'textureAtlasPaths': [path_of(sheet)], 'spriteAnimationData':
        [{'tokenPair': token, 'atlasPath': path_of(sheet), 'cells': cells, 'sprites': sprites}]
    }


def table():
    with ProcessPoolExecutor() as pool:
        records = list(pool.map(record_at, range(len(sheets())), chunksize=8))
    lines = [json.dumps({'arrayIndex': i, **r}, separators=(',', ':')) for i, r in enumerate(records)]
    return '{"animationData":[\n' + ',\n'.join(lines) + '\n]}\n'


def record_at(i):
    return record(sheets()[i])


def pictures():
    from make import Picture
    return [Picture('data/spritesheets.json', table)
            ] + [Picture(path_of(s), functools.partial(picture, s)) for s in sheets()]
