#!/usr/bin/env python3
"""One sheet of all pictures of a kind, to be looked at: python3 tools/art/contact.py KIND OUTPUT.png [NAME-PART ...]"""
import importlib
import sys

KINDS = {'pictures': 'contact_pictures'}  # each module has sheet(output, parts)

if __name__ == '__main__':
    if len(sys.argv) < 3 or sys.argv[1] not in KINDS:
        sys.exit(f'usage: contact.py {"|".join(KINDS)} OUTPUT.png [NAME-PART ...]')
    importlib.import_module(KINDS[sys.argv[1]]).sheet(sys.argv[2], sys.argv[3:])
