"""Each office with a full staff, put together from the finished pictures and their data."""
import base64
import json
import os

from kit import document, g, text

PEOPLE = (1, 1), (10, 10), (5, 5), (12, 12), (3, 3), (9, 9), (7, 2)  # head and body by slot
ACTIVITIES = 'typing', 'notepad', 'thinking', 'idle', 'typing', 'thinking', 'typing'
UNIT, WIDTH, HEIGHT = 62.5, 1334, 750
CREWS = {  # by zone: for each worker the sheets with their orders
    0: [[(name, order)]
        for name, order in (('hwFrontFemale1', 1000), ('hwBackMale2', 2000), ('hwBackFemale2', 1000),
                            ('hwBackMale1', 3000), ('hwFrontMale2', 2000), ('hwFrontMale3', 0),
                            ('hwBackFemale3', 1000), ('hwBackFemale4', 3000), ('hwFrontFemale2', 0),
                            ('hwFrontMale4', 2000), ('hwFrontFemale4', 1000), ('hwBackFemale1', 1000))], 2:
    [[(name, 1000)] if name else [(f'{pair}_pants', 0), (f'{pair}_body', 1000)]
     for name, pair in (('rndFemaleTypingBack1', ''), ('rndMaleTypingBack1', ''), ('rndOperator1', ''),
                        ('rndActor1', ''), ('rndFemaleBoardBack1', ''), ('rndFemaleTableBack1', ''),
                        ('', 'rndMaleFrontTable1'), ('rndMaleTableBack1', ''), ('rndMaleTableBack2', ''),
                        ('', 'rndFemaleTableFront1'), ('', 'rndMaleFrontTable2'), ('rndMaleBoardFront1', ''))]
}


def image(folder, picture, x=0, y=0):
    """x and y: the world point around which the picture is placed."""
    with open(os.path.join(folder, picture['picture'][2:]), 'rb') as file:
        data = base64.b64encode(file.read()).decode()
    width, height = picture['width'] * UNIT, picture['height'] * UNIT
    left, top = (x + picture['x']) * UNIT - width / 2, -(y + picture['y']) * UNIT - height / 2
    return f'<image x="{left:.2f}" y="{top:.2f}" width="{width:.2f}" height="{height:.2f}" href="data:image/png;base64,{data}"/>'


def moved(layer, place):
    """A drawing around a person's origin, at the person's place."""
    return g(None, layer, t=f'translate({place["x"]*UNIT:.2f},{-place["y"]*UNIT:.2f})')


def staff(album, seat, level):
    """The layers of one member with their orders."""
    slot, side = seat['slot'], 'Front' if seat['facing'] == 'SE' else 'Back'
    layers = album.layers(ACTIVITIES[slot], side, PEOPLE[slot][1], PEOPLE[slot][0], 8)
    orders = (0, 0, 2000, 2000, 2000) if side == 'Front' else (4000, ) * 5
    return [(order + i, moved(layer, seat))
            for i, (order, layer) in enumerate(zip(orders, layers))] + belongings(album, seat, level)


def belongings(album, seat, level):
    """The running monitor, and pad or cup unless they are in the member's hands."""
    here, (dx, dy) = [], (-.624, .83) if level == 4 else (-.681, .622)  # the office moves the monitor's sheet by this
    if seat['facing'] == 'NW':
        here.append((3999, moved(album.sprite(f'typingScreenL{level}', 5),
                                 {'x': seat['x'] + dx, 'y': seat['y'] + dy})))
    if ACTIVITIES[seat['slot']] != 'notepad':
        here.append((3999 if seat['facing'] == 'NW' else 4010,
                     moved(
                         album.sprite(
                             'notepadImage' if seat['facing'] == 'NW' else
                             'teaCupImageLevel2' if level == 2 else 'teaCupImage', 0), seat)))
    return here


def crew(album, zone):
    """The workers of a laboratory, as far as they are drawn."""
    sheets = CREWS.get(zone['zone'], ())
    return [(order, moved(album.sprite(name, 3), worker)) for worker, layers in zip(zone['workers'], sheets)
            for name, order in layers if name in album.records]


def on_its_way(thing):
    """The middle of the way of what moves by itself."""
    a, b = thing['path'][(len(thing['path']) - 1) // 2], thing['path'][len(thing['path']) // 2]
    return (a['x'] + b['x']) / 2, (a['y'] + b['y']) / 2


def sign(level, name):
    s = level['sign']
    size = min(s['letterHeight'] * UNIT, s['width'] * UNIT / len(name) * 1.7)
    return g(None,
             text(0, size * .35, name, round(size), s['colour'], anchor='middle'),
             t=f'matrix(1,{-s["slope"]},0,1,{s["x"]*UNIT:.2f},{-s["y"]*UNIT:.2f})')


def office(album, offices, level, open_zones):
    things = [(layer['order'], image(album.folder, layer)) for layer in level['layers']]
    for seat in level['seats']:
        things += staff(album, seat, level['level']) + [(layer['order'], image(album.folder, layer))
                                                        for layer in seat['computer']]
    things += [(thing['order'], image(album.folder, thing['pictures'][0], *on_its_way(thing)))
               for thing in level['life']]
    for name, anchor in level['anchors'].items():
        picture = offices['props'][name if name in offices['props'] else name[:-1]]['pictures'][0]
        things.append((anchor['order'], image(album.folder, picture, anchor['x'], anchor['y'])))
    for zone in level['zones']:
        things += crew(album, zone) if zone['zone'] in open_zones else [(layer['order'], image(album.folder, layer))
                                                                        for layer in zone['locked']]
    things += [(1, sign(level, 'Copper Kite'))] if 'sign' in level else []
    return ''.join(drawing for _, drawing in sorted(things, key=lambda thing: thing[0]))


def rooms(album, level=None):
    """All levels below one another, the last one with both laboratories; or one level and what lies around it."""
    with open(os.path.join(album.folder, 'data/offices.json')) as file:
        offices = json.load(file)
    if level:
        return view(album, [(offices, offices['levels'][level - 1], 0)], 1650 if level < 4 else 1334 * 3, HEIGHT,
                    (0, 1, 2))
    views = [(offices, offices['levels'][k], 0)
             for k in range(4)] + [(offices, offices['levels'][3], x * UNIT)
                                   for x in (offices['zoneCentres'][0], offices['zoneCentres'][2])]
    return view(album, views, WIDTH, HEIGHT, (0, 1, 2))


def view(album, views, width, height, open_zones):
    o = ''.join(
        f'<svg x="0" y="{i*(height+10)}" width="{width}" height="{height}" viewBox="{x-width/2} {-height/2} {width} {height}">{office(album, offices, level, open_zones)}</svg>'
        for i, (offices, level, x) in enumerate(views))
    return document(o, width, len(views) * (height + 10) - 10, '<defs>' + ''.join(album.images.values()) + '</defs>')
