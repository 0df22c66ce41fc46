#include <algorithm>
#include <cctype>
#include <cstdio>
#include <deque>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>
#include <pugixml.hpp>
#include <set>
#include <sstream>
#include <vector>

#include "../Usage.h"

namespace fs = std::filesystem;

namespace {

constexpr auto usage = R"(compile_scenes SCENES-FOLDER SOURCE-FOLDER OUTPUT-FOLDER FOLDER...

Writes what follows from the scene files and the headers, so that each name exists once and a wrong one does not
compile:
  views/NAME.h        a typed reference for each id of a scene file
  registry/FOLDER.h   the components of a source folder, which scene files may name
  registry/screens.h  each game state with its panel
)";

std::string textOf(const fs::path& path) {
    std::ostringstream content;
    content << std::ifstream(path).rdbuf();
    return content.str();
}

void writeIfChanged(const fs::path& path, const std::string& text) {
    if (textOf(path) != text) std::ofstream(path) << text;
}

// A class with a base, as its header declares it.
struct Class {
    std::string name, space, header;
    std::vector<std::string> bases;
    bool isTemplate;

    std::string fullName() const { return space + "::" + name; }
};

// Names with their namespaces, but without template arguments.
std::vector<std::string> wordsOf(const std::string& text) {
    std::string plain;
    int depth = 0;
    for (const unsigned char c : text) {
        depth += c == '<';
        plain += depth == 0 && (std::isalnum(c) || c == '_' || c == ':') ? char(c) : ' ';
        depth -= c == '>';
    }
    std::istringstream words(plain);
    return {std::istream_iterator<std::string>(words), {}};
}

class Classes {
public:
    explicit Classes(const fs::path& sources) {
        std::set<fs::path> headers;
        for (const auto& entry : fs::recursive_directory_iterator(sources))
            if (entry.path().extension() == ".h") headers.insert(entry.path());
        for (const fs::path& header : headers) read(header, header.lexically_relative(sources));
        for (const Class& known : all) byName_[known.name] = &known;
    }

    std::deque<Class> all;  // by header, and in its order

    const Class* find(const std::string& name) const {
        const auto found = byName_.find(name);
        return found == byName_.end() ? nullptr : found->second;
    }
    bool derives(const Class& type, std::string_view ancestor) const {
        return std::ranges::any_of(type.bases, [&](const std::string& base) {
            if (base.starts_with("views::")) return false;  // has the name of the class that inherits it
            const std::string name = base.substr(base.rfind(':') + 1);
            const Class* known = find(name);
            return name == ancestor || (known && derives(*known, ancestor));
        });
    }

private:
    void read(const fs::path& path, const std::string& header) {
        std::ifstream file(path);
        std::string space, before;
        for (std::string line; std::getline(file, line); before = line) {
            if (line.starts_with("namespace ")) space = line.substr(10, line.find(" {") - 10);
            if (!line.starts_with("class ") && !line.starts_with("struct ")) continue;
            for (std::string more; line.find_first_of("{;") == line.npos && std::getline(file, more);)
                line += more;
            const std::size_t colon = line.find(" : "), end = line.find_first_of("{;");
            if (colon > end || line[end] == ';') continue;
            all.push_back({wordsOf(line)[1], space, header, wordsOf(line.substr(colon + 3, end - colon - 3)),
                           before.starts_with("template")});
        }
    }

    std::map<std::string, const Class*> byName_;
};

// A header with a function that calls back for each entry: visit.operator()<Types...>("name").
class Registry {
public:
    void include(const std::string& header) { headers_.insert(header); }
    void add(std::initializer_list<const Class*> types, const std::string& name) {
        std::string arguments;
        for (const Class* type : types) {
            include(type->header);
            arguments += (arguments.empty() ? "" : ", ") + type->fullName();
        }
        calls_ += "    visit.template operator()<" + arguments + ">(\"" + name + "\");\n";
    }
    std::string text(const std::string& name) const {
        std::string includes;
        for (const auto& header : headers_) includes += "#include \"" + header + "\"\n";
        return "#pragma once\n\n" + includes + "\nnamespace registry {\n\ntemplate <class Visit>\nvoid " +
               name + "(Visit visit) {\n" + calls_ + "}\n\n}\n";
    }

private:
    std::set<std::string> headers_;
    std::string calls_;
};

class Compiler {
public:
    Compiler(const fs::path& scenes, const fs::path& sources) : classes_(sources) {
        for (const auto& entry : fs::recursive_directory_iterator(scenes))
            if (entry.path().extension() == ".xml") files_[entry.path().stem()].path = entry.path();
        for (auto& [name, file] : files_) {
            file.text = textOf(file.path);
            const auto result = file.document.load_string(file.text.c_str());
            if (!result) fail(file, result.offset, result.description());
        }
    }

    void writeViews(const fs::path& folder) {
        fs::create_directories(folder);
        for (auto& [name, file] : files_) {
            const std::string header = headerOf(name, file);
            if (!failed) writeIfChanged(folder / (name + ".h"), header);
        }
    }

    // Their fields may refer to components of the folders before, which must then be complete.
    void writeComponents(const fs::path& folder, const std::string& sources) {
        std::string name = sources;
        std::ranges::replace(name, '/', '_');
        Registry registry;
        if (!lastRegistry_.empty()) registry.include("registry/" + lastRegistry_ + ".h");
        lastRegistry_ = name;
        for (const Class& type : classes_.all)
            if (type.header.starts_with(sources + "/") && !type.isTemplate &&
                classes_.derives(type, "Component"))
                registry.add({&type}, type.name);
        writeIfChanged(folder / (name + ".h"), registry.text(name));
    }

    void writeScreens(const fs::path& folder) {
        Registry registry;
        for (const Class& state : classes_.all) {
            if (state.isTemplate || !classes_.derives(state, "Screen")) continue;
            const std::string panel = "Panel" + state.name.substr(std::string_view("GameState").size());
            if (const Class* known = classes_.find(panel))
                registry.add({&state, known}, state.name);
            else
                std::fprintf(stderr, "%s: error: %s has no class %s\n", state.header.c_str(),
                             state.name.c_str(), panel.c_str()),
                    failed = true;
        }
        writeIfChanged(folder / "screens.h", registry.text("screens"));
    }

    bool failed = false;

private:
    struct File {
        fs::path path;
        std::string text;
        pugi::xml_document document;
    };

    void fail(const File& file, std::ptrdiff_t offset, const std::string& what) {
        const auto line = 1 + std::count(file.text.begin(), file.text.begin() + offset, '\n');
        std::fprintf(stderr, "%s:%td: error: %s\n", file.path.c_str(), line, what.c_str());
        failed = true;
    }

    // The component that an element leads to, through the roots of other files.
    std::string typeOf(const File& file, pugi::xml_node element) {
        const std::string name = element.name();
        if (name == "Object") return "engine::Object";
        const auto other = files_.find(name);
        if (other != files_.end() && element != other->second.document.document_element())
            return typeOf(other->second, other->second.document.document_element());
        if (const Class* known = classes_.find(name)) return known->fullName();
        fail(file, element.offset_debug(), "<" + name + "> is neither a component nor a scene file");
        return "engine::Object";
    }

    std::string headerOf(const std::string& name, const File& file) {
        std::string members, bindings;
        std::map<std::string, std::set<std::string>> forward;
        const auto visit = [&](const auto& self, pugi::xml_node element) -> void {
            if (const std::string id = element.attribute("id").value(); !id.empty()) {
                const std::string type = typeOf(file, element);
                forward[type.substr(0, type.rfind("::"))].insert(type.substr(type.rfind("::") + 2));
                members += "    engine::Ref<" + type + "> " + id + ";\n";
                bindings += "        ids.bind(\"" + id + "\", " + id + ");\n";
            }
            for (const auto& child : element.children())
                if (child.type() == pugi::node_element) self(self, child);
        };
        visit(visit, file.document.document_element());
        std::string classes;
        for (const auto& [space, names] : forward) {
            classes += "namespace " + space + " {\n";
            for (const auto& type : names) classes += "class " + type + ";\n";
            classes += "}\n";
        }
        return "#pragma once\n\n#include \"engine/scene/SceneView.h\"\n\n" + classes +
               "\nnamespace views {\n\nstruct " + name + " : engine::SceneView {\n" + members +
               "\n    void bind([[maybe_unused]] const engine::SceneIds& ids) override {\n" + bindings +
               "    }\n};\n\n}\n";
    }

    const Classes classes_;
    std::string lastRegistry_;
    std::map<std::string, File> files_;
};

}  // namespace

int main(int count, char** arguments) {
    if (isHelpAsked(count, arguments)) return std::fputs(usage, stdout) < 0;
    if (count < 5) return std::fputs(usage, stderr), 2;
    Compiler compiler(arguments[1], arguments[2]);
    const fs::path output = arguments[3];
    if (!compiler.failed) compiler.writeViews(output / "views");
    fs::create_directories(output / "registry");
    for (int i = 4; i < count; ++i) compiler.writeComponents(output / "registry", arguments[i]);
    compiler.writeScreens(output / "registry");
    return compiler.failed;
}
