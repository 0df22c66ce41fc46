"""Wide pictures at the head of large cards: campaigns, projects of the laboratories, jobs for others."""
import math
import random
from functools import partial

import icons
from kit import *
from make import Picture

JOBS = {
    'Logo Animation': ('🎬', '#C8549B'), 'Character Design': ('🧙', '#7C5BB5'), 'Playtest': ('🎮', '#2FA58F'),
    'Game Backdrops': ('🌄', '#E8873A'), 'Setup Computers': ('🖥', '#3E8FD0'), 'Debug program': ('🐞', '#4E9E3F'),
    'Spritesheet Software': ('👾', '#5A4FB8'), 'Library Software': ('📚', '#B0713E'), 'Usability Study': ('🔍', '#28A9C9'),
    'Review Game Concept': ('📝', '#D9961E'), 'Game Art': ('🎨', '#D24B6B'), 'Clean up database': ('🗄', '#6D7FA8'),
    'Accounting Software': ('🧮', '#2F9E6A'), 'Time Tracking': ('⏰', '#E8573F'), 'Design a board game': ('🎲', '#4A72C9'),
    'Horoscope Generator': ('🔮', '#4A3A82'), 'Character Dialogues': ('💬', '#E0A030'), 'Futuristic Application': ('🛸', '#2C5FA8'),
    'Vacuum Robot': ('🤖', '#5F8FA8'), 'Website': ('🌐', '#3478C0'), 'Game Port': ('🔌', '#8A9A2F'), 'Cut Scenes': ('📽', '#A0628F'),
    'Space Shuttle': ('🚀', '#2F3F88'), 'Alien Search': ('👽', '#3B6E4F'), 'Movies': ('🍿', '#C2453F'),
}


def rays(x, y, reach, colour):
    turns = [(math.radians(a - 6), math.radians(a + 9)) for a in range(0, 360, 30)]
    return ''.join(poly([(x, y), *((x + math.cos(t) * reach, y + math.sin(t) * reach) for t in turn)], colour, op=.4) for turn in turns)


def sparks(width, height, seed):
    draw = random.Random(seed)
    places = [(draw.uniform(8, width - 8), draw.uniform(8, height - 8), draw.uniform(1.4, 3)) for _ in range(14)]
    return ''.join(circ(x, y, r, '#FFF3D8', .7) for x, y, r in places if math.hypot(x - width / 2, y - height / 2) > height * .42)


def squares(width, height):
    lines = ''.join(f'M{x},0 V{height} ' for x in range(14, width, 24)) + ''.join(f'M0,{y} H{width} ' for y in range(10, height, 24))
    return path(lines, 'none', '#BFD9FF', 1.2, .35)


def panel(character, colour, width, height, backdrop=None):
    x, y, size = width / 2, height / 2, min(width, height) * .68
    inside = (rect(0, 0, width, height, 0, colour) + (backdrop or rays(x, y, width, lite(colour, .3)) + sparks(width, height, character))
              + circ(x, y, size * .66, lite(colour, .5), .45) + emoji(character, x, y, size))
    return document(f'<clipPath id="panel">{rect(0, 0, width, height, 14, WHITE)}</clipPath>' + g(None, inside, extra='clip-path="url(#panel)"'), width, height)


def project(character):
    return panel(character, '#2C5FA8', 348, 200, squares(348, 200))


def pictures():
    def each(looks, width, height): return {name: partial(panel, *look, width, height) for name, look in looks.items()}
    draws = each(JOBS, 264, 140) | each(icons.ADVERTISING, 204, 180) | {name: partial(project, character) for name, character in icons.PROJECTS.items()}
    return [Picture(f'images/panels/panel_{name.lower()}.svg', draw) for name, draw in draws.items()]
