#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Object.h"
#include "engine/scene/ComponentTypes.h"

namespace engine {

// Says what is wrong in which file and line.
struct SceneError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class SceneFile;

// Builds objects from scene files. Each .xml file below the folder is known by its own name:
//
//     <Column size="300, 0" spacing="8">
//         <Label text="Cash" />
//         <BerryButton id="next" anchor="bottom right" at="-16, 16" label.text="Next" Pulse.speed="2" />
//     </Column>
//
// An element is an object: with a component, with all that another file holds, or plain ("Object").
// Attributes are the object's own (see ObjectAttributes), fields of its main component, fields of elements
// inside the other file ("label.text"), or fields of further components ("Pulse.speed"; with="Mask Pulse"
// adds them with their defaults). Children of a file's instance go where that file says slot="true".
//
// A list of values or ids is one attribute with commas. A list of records is one child element for each
// entry, named after the list and so in lower case: <languageTypes language="German" />.
class Scenes {
public:
    explicit Scenes(const std::filesystem::path& folder);
    ~Scenes();

    ComponentTypes types;
    std::string active;  // the scene that counts as the current one, for code that switches scenes

    void addFolder(const std::filesystem::path& folder);
    bool has(std::string_view name) const;
    std::vector<std::string> names() const;

    // A new copy of the file's root below the parent. It keeps the active flag of the file.
    Object& make(std::string_view name, Object& parent);
    template <class T>
    T& make(std::string_view name, Object& parent) {
        return *make(name, parent).template get<T>();
    }
    // A fresh copy of the element that an object was built from, without later changes to that object.
    Object& makeLike(const Object& original, Object& parent);

    // While developing: applies the attributes that changed on disk to the existing objects. New elements
    // need a restart.
    void applyChanges();

private:
    friend class SceneBuilder;
    SceneFile& file(std::string_view name) const;

    std::map<std::string, std::unique_ptr<SceneFile>, std::less<>> files_;
};

Scenes& scenes();  // of the running engine

}  // namespace engine
