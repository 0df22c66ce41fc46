#!/usr/bin/env python3
"""Checks that includes in src/ point downwards. Prints each one that does not, and fails if there is any."""
import re
import sys
from pathlib import Path

SOURCE = Path(__file__).resolve().parents[2] / 'src'
LEVELS = [['engine'], ['common'], ['app'], ['model', 'content', 'simulation', 'events'], ['office', 'ui'],
          ['app/root']]
# These parts of app drive the levels above them. Only their sources may look up, never their headers.
LOOKING_UP = re.compile(r'app/(GameController\w*|GameConfig|GameStates|Sound|helpers/KVTExtensions)\.cpp')


def level(path):
    """The position in LEVELS; None for the program's entry, generated headers and libraries."""
    for position, folders in reversed(list(enumerate(LEVELS))):
        if any(path.startswith(folder + '/') for folder in folders):
            return position
    return None


def faults():
    for file in sorted([*SOURCE.rglob('*.h'), *SOURCE.rglob('*.cpp')]):
        path = file.relative_to(SOURCE).as_posix()
        if level(path) is None or LOOKING_UP.fullmatch(path):
            continue
        for number, line in enumerate(file.read_text(encoding='utf-8').splitlines(), 1):
            included = re.match(r'#include "(.+?)"', line)
            if included and (level(included[1]) or 0) > level(path):
                yield f'src/{path}:{number}: {included[1]} belongs to a higher level'


if __name__ == '__main__':
    if '--help' in sys.argv:
        sys.exit(print(__doc__))
    sys.exit('\n'.join(faults()) or None)
