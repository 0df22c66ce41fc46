"""Contact sheet of the vector pictures: each as the game draws it, at its smallest beside it, and its name."""
import base64
import importlib
import os
import subprocess
import tempfile

from kit import *
from make import MAKERS, make

CELL, ROW, COLUMNS = 150, 132, 12


def cell(picture, column, row, folder):
    svg = open(os.path.join(folder, picture.path)).read()
    width, height = (float(svg.split(f'{side}="')[1].split('"')[0]) for side in ('width', 'height'))
    address = 'data:image/svg+xml;base64,' + base64.b64encode(svg.encode()).decode()
    x, y, k = column * CELL, row * ROW, min(1, 96 / width, 100 / height)
    large = f'<image x="{x + 52 - width * k / 2}" y="{y + 54 - height * k / 2}" width="{width * k}" height="{height * k}" href="{address}"/>'
    k = 25 / max(width, height)  # as on sale cards
    small = f'<image x="{x + 108}" y="{y + 72}" width="{width * k}" height="{height * k}" href="{address}"/>'
    name = os.path.basename(picture.path)[:-4]
    return large + small + body(x + 6, y + 122, name, 10 if len(name) < 24 else 8, WHITE)


def sheet(output, parts):
    pictures = [
        p for name in MAKERS for p in importlib.import_module(name).pictures()
        if p.path.endswith('.svg') and (not parts or any(part in p.path for part in parts))
    ]
    with tempfile.TemporaryDirectory() as folder:
        for picture in pictures:
            make(picture, folder)
        cells = ''.join(cell(p, i % COLUMNS, i // COLUMNS, folder) for i, p in enumerate(pictures))
    width, height = CELL * COLUMNS, ROW * -(-len(pictures) // COLUMNS)
    drawing = document(rect(0, 0, width, height, 0, '#8F84A8') + cells, width, height)
    subprocess.run(['rsvg-convert', '--unlimited', '-o', output], input=drawing.encode(), check=True)
