#!/usr/bin/env python3
"""Makes every picture of the game: python3 tools/art/make.py OUTPUT-FOLDER [NAME-PART ...]

Each module of MAKERS offers pictures(), a list of Picture. A picture whose file ends in .svg is written as it is
and drawn by the game at the size shown, and so are tables (.json); one that ends in .png is rendered here, at SCALE times
its nominal size.
What has not changed since the last run is kept, and what is no longer offered is removed. With name parts, only the
pictures whose path contains one of them are made. contact.py puts the results on one sheet: look at it after each change.
"""
import fcntl
import glob
import hashlib
import importlib
import os
import subprocess
import sys
from concurrent.futures import ProcessPoolExecutor
from typing import Callable, NamedTuple

SCALE = 1.5
MAKERS = [
    'ui', 'icons', 'styles', 'covers', 'panels', 'platforms', 'consoles', 'emblems', 'messages', 'booths', 'names',
    'sheets', 'offices', 'portraits', 'strangers', 'team', 'backdrops', 'menus', 'moving'
]


class Picture(NamedTuple):
    path: str  # below the output folder, like images/levels/level1.png
    draw: Callable  # gives the SVG text; a module-level function or a partial of one, since it runs in another process


def make(picture, folder):
    """Writes one picture if its drawing changed; returns whether it did."""
    target = os.path.join(folder, picture.path)
    drawing = picture.draw()
    mark = os.path.join(folder, '.made', picture.path)
    digest = hashlib.sha256(f'{SCALE}{drawing}'.encode()).hexdigest()
    if os.path.exists(target) and os.path.exists(mark) and open(mark).read() == digest:
        return False
    for path in (target, mark):
        os.makedirs(os.path.dirname(path), exist_ok=True)
    if target.endswith(('.svg', '.json')):
        with open(target, 'w') as file:
            file.write(drawing)
    else:
        subprocess.run(
            ['rsvg-convert', '--unlimited', '-z', str(SCALE), '-o', target], input=drawing.encode(), check=True)
    with open(mark, 'w') as file:
        file.write(digest)
    return True


def sources_digest():
    """Stands for all that the pictures are made from: the makers and the game's data."""
    here = os.path.dirname(os.path.abspath(__file__))
    digest = hashlib.sha256()
    for path in sorted(glob.glob(here + '/**/*.py', recursive=True) + glob.glob(here + '/../../assets/data/*.json')):
        with open(path, 'rb') as file:
            digest.update(os.path.basename(path).encode() + file.read())
    return digest.hexdigest()


def remove_others(pictures, folder):
    """Clears away what earlier makers left; only files with a mark of their own are ours."""
    wanted = {os.path.normpath(p.path) for p in pictures}
    marks = os.path.join(folder, '.made')
    for path in glob.glob('**/*.*', root_dir=marks, recursive=True):
        if path not in wanted and os.path.isfile(os.path.join(marks, path)):
            for old in (os.path.join(folder, path), os.path.join(marks, path)):
                if os.path.exists(old):
                    os.remove(old)


def make_all(folder, parts):
    pictures = [
        p for name in MAKERS for p in importlib.import_module(name).pictures()
        if not parts or any(part in p.path for part in parts)
    ]
    with ProcessPoolExecutor() as pool:
        made = sum(pool.map(make, pictures, [folder] * len(pictures), chunksize=1))
    if not parts:
        remove_others(pictures, folder)
    print(f'{made} of {len(pictures)} pictures made')


def main():
    if '--help' in sys.argv:
        return print(__doc__)
    folder, parts = sys.argv[1], sys.argv[2:]
    os.makedirs(folder + '/.made', exist_ok=True)
    # Two configurations may be built at once; the second then finds everything made.
    with open(folder + '/.made/digest', 'a+') as digest:
        fcntl.flock(digest, fcntl.LOCK_EX)
        digest.seek(0)
        wanted = sources_digest()
        if not parts and digest.read() == wanted:
            return
        make_all(folder, parts)
        if not parts:
            digest.truncate(0)
            digest.write(wanted)


if __name__ == '__main__':
    main()
