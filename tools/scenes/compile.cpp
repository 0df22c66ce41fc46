// Writes one header for each scene file that gives ids: a typed reference for each, so that a name exists
// once and a wrong one does not compile.
//
//     compile_scenes SCENES-FOLDER SOURCE-FOLDER OUTPUT-FOLDER
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <pugixml.hpp>
#include <set>
#include <sstream>

namespace fs = std::filesystem;

namespace {

std::string textOf(const fs::path& path) {
    std::ostringstream content;
    content << std::ifstream(path).rdbuf();
    return content.str();
}

std::string wordAfter(const std::string& line, std::string_view start) {
    return line.starts_with(start)
               ? line.substr(start.size(), line.find_first_of(" {:;", start.size()) - start.size())
               : "";
}

// Where each class with a base lives: class name to namespace.
std::map<std::string, std::string> classesIn(const fs::path& sources) {
    std::map<std::string, std::string> classes;
    for (const auto& entry : fs::recursive_directory_iterator(sources)) {
        if (entry.path().extension() != ".h") continue;
        std::ifstream header(entry.path());
        std::string space;
        for (std::string line; std::getline(header, line);) {
            if (line.starts_with("namespace ")) space = line.substr(10, line.find(" {") - 10);
            for (const char* kind : {"class ", "struct "})
                if (const std::string name = wordAfter(line, kind);
                    !name.empty() && line.find(" : ") != line.npos)
                    classes[name] = space;
        }
    }
    return classes;
}

class Compiler {
public:
    Compiler(const fs::path& scenes, const fs::path& sources) : classes_(classesIn(sources)) {
        for (const auto& entry : fs::recursive_directory_iterator(scenes))
            if (entry.path().extension() == ".xml") files_[entry.path().stem()].path = entry.path();
        for (auto& [name, file] : files_) {
            file.text = textOf(file.path);
            const auto result = file.document.load_string(file.text.c_str());
            if (!result) fail(file, result.offset, result.description());
        }
    }

    void write(const fs::path& folder) {
        fs::create_directories(folder);
        for (auto& [name, file] : files_) {
            const std::string header = headerOf(name, file), path = folder / (name + ".h");
            if (!failed && textOf(path) != header) std::ofstream(path) << header;
        }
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
        const auto known = classes_.find(name);
        if (known != classes_.end()) return known->second + "::" + name;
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

    std::map<std::string, std::string> classes_;
    std::map<std::string, File> files_;
};

}  // namespace

int main(int, char** arguments) {
    Compiler compiler(arguments[1], arguments[2]);
    if (!compiler.failed) compiler.write(arguments[3]);
    return compiler.failed;
}
