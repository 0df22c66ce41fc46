#!/usr/bin/env python3
"""Collects every text of the game for translation.

    collect.py                      completes the English file and says what each language lacks
    collect.py --missing german     prints what is missing as JSON: the English texts with their comments
    collect.py --add german FILE    takes translations from such a JSON: {"English text": "translation"}
    collect.py --reword OLD NEW     after a change of words in English texts: keeps their translations
    collect.py --tidy               also drops translations whose texts are gone
    collect.py --check              changes nothing, and fails if a text lacks a translation

Texts come from
- code: what stands inside localize(...). What reaches it through a variable is found if the variable gets it in
  the same file. Other statements say "// texts to translate" in the line above; then all their literals count.
- scene files: the text of every label and the title of every screen.
- what notifications preview: the fields named in PREVIEWS.
- records that stand in code, like achievements: the fields named in RECORD_FIELDS.
- commands: what stands before the name of its icon, as in {"Marketing...", "icon_marketing"}.
- data files: the fields named in DATA_FIELDS.
"""
import argparse
import collections
import json
import pathlib
import re
import sys
import xml.etree.ElementTree as ElementTree

ROOT = pathlib.Path(__file__).resolve().parents[2]
LANGUAGES = ROOT / "assets/languages"
CALLS = {"localize", "Get", "GetWithComment"}
PREVIEWS = {"alert", "preview", "previewTextLocaKey"}  # of notifications; translated when they show
SHARED_COMMENTS = {"optionComment": "decision action button"}  # constants that stand for a comment
RECORD_FIELDS = {"title", "description"}
CODE_FIELDS = {"caption", "headerLocaKey", "option1", "option2"}  # of commands, screens and interviews
DATA_FIELDS = {"name", "description", "title", "text", "header", "heading", "msg"}

TOKEN = re.compile(
    r'''
    (?P<mark>//\ texts\ to\ translate)
  | (?P<comment>//[^\n]*|/\*.*?\*/)
  | R"(?P<fence>[^(]*)\((?P<raw>.*?)\)(?P=fence)"
  | "(?P<text>(?:[^"\\]|\\.)*)"
  | (?P<char>'(?:[^'\\]|\\.)+')
  | (?P<word>[A-Za-z_]\w*)
  | (?P<sign>==|!=|::|->|[^\s\w])
''', re.X | re.S)

Token = collections.namedtuple("Token", "kind value line")


def unescape(text):
    return re.sub(r"\\(u[0-9a-fA-F]{4}|.)",
                  lambda m: {"n": "\n", "t": "\t"}.get(m[1]) or (chr(int(m[1][1:], 16)) if m[1][0] == "u" else m[1]),
                  text,
                  flags=re.S)


def tokens_of(source):
    """The tokens without comments; literals that follow one another are one text."""
    tokens, line, end = [], 1, 0
    for match in TOKEN.finditer(source):
        line += source.count("\n", end, match.start())
        end = match.start()
        kind = match.lastgroup
        if kind == "comment":
            continue
        if kind in ("raw", "text", "fence"):
            text = match["raw"] if match["raw"] is not None else unescape(match["text"])
            if tokens and tokens[-1].kind == "text":
                text = tokens.pop().value + text
            tokens.append(Token("text", text, line))
        else:
            tokens.append(Token(kind, match[0], line))
    return tokens


def group(tokens, start):
    """The arguments between the bracket at start and its partner, each a list of tokens."""
    depth, arguments = 0, [[]]
    for token in tokens[start:]:
        if token.kind == "sign" and token.value in "([{":
            depth += 1
            if depth == 1:
                continue
        if token.kind == "sign" and token.value in ")]}":
            depth -= 1
            if depth == 0:
                break
        if depth == 1 and token.value == "," and token.kind == "sign":
            arguments.append([])
        else:
            arguments[-1].append(token)
    return arguments


def literals(tokens):
    """All texts but those that something is compared with."""
    signs = ("==", "!=")
    return [
        token.value for before, token, after in zip([None, *tokens], tokens, [*tokens[1:], None])
        if token.kind == "text" and not (before and before.value in signs) and not (after and after.value in signs)
    ]


def value_of(tokens, position, name):
    """What the variable starts with. Names recur, so the nearest one above the position counts."""
    for i in range(position, -1, -1):
        if tokens[i].value != name or tokens[i].kind != "word" or tokens[i - 1].value in (".", "->"):
            continue
        rest = tokens[i + 1:]
        while rest and rest[0].value in "[]":
            rest = rest[1:]
        if rest and rest[0].value in ("=", "{", ":"):
            end = next((k for k, t in enumerate(rest) if t.value == ";" and t.kind == "sign"), len(rest))
            return rest[:end]
    return []


def passed(tokens, position, name):
    """What this file passes as the parameter `name` of the function around the position."""
    for i in range(position, 0, -1):
        if tokens[i].value != "(" or tokens[i - 1].kind != "word":
            continue
        parameters = [[token.value for token in part if token.kind == "word"][-1:] for part in group(tokens, i)]
        if [name] in parameters and tokens[i + sum(map(len, group(tokens, i))) + len(parameters) + 1].value == "{":
            function, place = tokens[i - 1].value, parameters.index([name])
            calls = [
                group(tokens, k + 1) for k in range(len(tokens) - 1)
                if tokens[k].value == function and tokens[k + 1].value == "(" and k != i - 1
            ]
            return [token for call in calls if len(call) > place for token in call[place]]
    return []


def sources(tokens, position, argument):
    """Where the variables of an argument get their values in this file."""
    names = [token.value for token in argument if token.kind == "word"]
    found = (value_of(tokens, position, name) or passed(tokens, position, name) for name in names)
    return [source for source in found if source]


class Texts:

    def __init__(self):
        self.comments = {}  # by text
        self.marked = DATA_FIELDS | PREVIEWS | CODE_FIELDS  # the names of what holds texts to translate
        self.calls = []  # those that get their text through a variable
        self.untraced = []

    def add(self, text, comment=""):
        if re.search(r"[^\W\d_]|[%?]", text):
            self.comments[text] = self.comments.get(text) or comment

    def read_code(self, path):
        tokens = tokens_of(path.read_text())
        for i, token in enumerate(tokens):
            if token.kind == "mark":
                end = next(k for k in range(i, len(tokens)) if tokens[k].value == ";" and tokens[k].kind == "sign")
                name = next(k for k in range(i + 2, end) if tokens[k].value in ("=", "{", "[", "(", ":")) - 1
                self.marked.add(tokens[name].value)
                for text in literals(tokens[i:end]):
                    self.add(text)
            if token.value in PREVIEWS and tokens[i + 1].value == "=":
                self.add(tokens[i + 2].value if tokens[i + 2].kind == "text" else "")
            if token.value in RECORD_FIELDS and [t.value for t in tokens[i - 2:i]] in (["{", "."], [",", "."]):
                for text in literals(tokens[i + 2:i + 3]):
                    self.add(text)
            if token.kind == "text" and len(token.value) > 1 and [t.value[:5]
                                                                  for t in tokens[i + 1:i + 3]] == [",", "icon_"]:
                self.add(token.value, "menu item")
            if token.kind == "word" and token.value in CALLS and tokens[i + 1].value == "(":
                self.read_call(path, tokens, i)

    def read_call(self, path, tokens, i):
        if tokens[i].value != "localize" and (i < 2 or tokens[i - 2].value != "Loca"):
            return
        argument, *others = group(tokens, i + 1)
        if "string_view" in [token.value for token in argument]:
            return  # a declaration
        texts = literals(argument)
        if not texts:
            texts = [text for source in sources(tokens, i - 1, argument[:1]) for text in literals(source)]
        note = others[0] if others else []
        comment = next(iter(literals(note)), "") or (SHARED_COMMENTS.get(note[0].value, "") if note else "")
        for text in texts:
            self.add(text, comment)
        if not texts:
            place = f"{path.relative_to(ROOT)}:{tokens[i].line}: {''.join(t.value for t in argument)}"
            self.calls.append((place, tokens, i - 1, argument))

    def follow(self):
        """Whatever reaches a translation through a variable must come from something marked."""
        for place, *call in self.calls:
            if not self.is_marked(*call):
                self.untraced.append(place)

    def is_marked(self, tokens, position, argument, steps=3):
        texts = literals(argument)
        if texts:
            return all(text in self.comments for text in texts)
        return any(token.value in self.marked for token in argument if token.kind == "word") or (steps > 0 and any(
            self.is_marked(tokens, position, source, steps - 1) for source in sources(tokens, position, argument)))

    def read_scene(self, path):
        elements = list(ElementTree.parse(path).iter())
        ids = {element.get("id") for element in elements}  # a field named "text" may also refer to a label
        for element in elements:
            for name, value in element.attrib.items():
                if value not in ids and (name in ("text", "headerLocaKey") or name.endswith(".text")):
                    self.add(value, element.get("TextLocalizer.comment", ""))

    def read_data(self, value):
        if isinstance(value, list):
            for item in value:
                self.read_data(item)
        elif isinstance(value, dict):
            for name, item in value.items():
                if name in DATA_FIELDS and isinstance(item, str):
                    self.add(item)
                self.read_data(item)


def collect():
    texts = Texts()
    for path in sorted((ROOT / "src").rglob("*.cpp")) + sorted((ROOT / "src").rglob("*.h")):
        if path.relative_to(ROOT).parts[1] not in ("engine", "common"):
            texts.read_code(path)
    for path in sorted((ROOT / "assets/scenes").rglob("*.xml")):
        if path.parent.name not in ("engine", "style"):  # these are samples
            texts.read_scene(path)
    for path in sorted((ROOT / "assets/data").rglob("*.json")):
        texts.read_data(json.loads(path.read_text()))
    texts.follow()
    return texts


def file_of(language):
    return LANGUAGES / f"translations_{language}.txt"


def read(language):
    path = file_of(language)
    return json.loads(path.read_text())["locaData"] if path.exists() else {}


def write(language, entries):
    LANGUAGES.mkdir(exist_ok=True)
    lines = (f"{json.dumps(text, ensure_ascii=False)}: {json.dumps(translation, ensure_ascii=False)}"
             for text, translation in sorted(entries.items()))
    file_of(language).write_text('{"locaVersion": 1, "locaData": {\n' + ",\n".join(lines) + "\n}}\n")


def entry(text, comment):
    return {"localizedText": text, **({"comment": comment} if comment else {})}


def reword(old, new, texts):
    """Moves the translations of all texts that had the old words and have the new ones by now."""
    for path in LANGUAGES.glob("translations_*.txt"):
        language = path.stem.removeprefix("translations_")
        if language == "english":
            continue
        entries = read(language)
        reworded = {text: text.replace(old, new) for text in entries if old in text}
        for text, wording in reworded.items():
            if wording in texts.comments and wording not in entries:
                entries[wording] = entries[text] if text in texts.comments else entries.pop(text)
        write(language, entries)


def main():
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("--missing", metavar="LANGUAGE")
    options.add_argument("--add", nargs=2, metavar=("LANGUAGE", "FILE"))
    options.add_argument("--reword", nargs=2, metavar=("OLD", "NEW"))
    options.add_argument("--tidy", action="store_true")
    options.add_argument("--check", action="store_true")
    options = options.parse_args()

    texts = collect()
    if options.missing:
        known = read(options.missing)
        missing = {text: comment for text, comment in sorted(texts.comments.items()) if text not in known}
        json.dump(missing, sys.stdout, ensure_ascii=False, indent=1)
        return
    if options.add:
        language, file = options.add
        entries = read(language)
        for text, translation in json.loads(pathlib.Path(file).read_text()).items():
            entries[text] = entry(translation, texts.comments.get(text))
        write(language, entries)

    if options.reword:
        reword(*map(unescape, options.reword), texts)

    if not options.check:
        own = {text: english["localizedText"] for text, english in read("english").items()}
        write("english", {text: entry(own.get(text, text), comment) for text, comment in texts.comments.items()})
    for place in texts.untraced:
        print("cannot follow", place)
    faults = len(texts.untraced)
    for path in sorted(LANGUAGES.glob("translations_*.txt")):
        language = path.stem.removeprefix("translations_")
        entries = read(language)
        missing = texts.comments.keys() - entries.keys()
        unused = entries.keys() - texts.comments.keys()
        if options.tidy and unused:
            write(language, {text: value for text, value in entries.items() if text not in unused})
        print(f"{language}: {len(entries)} texts, {len(missing)} missing, {len(unused)} unused")
        if options.check:
            for text in sorted(missing):
                print("  missing:", json.dumps(text, ensure_ascii=False))
        faults += len(missing)
    if options.check and faults:
        sys.exit("Translate the missing texts, and mark those that the tool cannot follow (see --help).")


if __name__ == "__main__":
    main()
