#pragma once

#include <map>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/core/Object.h"
#include "engine/data/ParseText.h"

namespace engine {

class Picture;

// Fields that name another element of the same file. They are filled once the whole file is built.
struct SceneLinks {
    struct Link {
        std::string id;
        void* field;
        bool (*connect)(void* field, Object& target);  // false: the target lacks the wanted component
    };
    std::vector<Link> links;

    template <class T>
    void add(std::string_view id, Ref<T>& field) {
        links.push_back({std::string(id), &field, [](void* untyped, Object& target) {
                             auto& link = *static_cast<Ref<T>*>(untyped);
                             if constexpr (std::is_same_v<T, Object>)
                                 link = target;
                             else
                                 link = target.find<T>();
                             return bool(link);
                         }});
    }
};

// The components that scene files may name.
class ComponentTypes {
public:
    enum class Field { Set, Unknown, Unreadable };
    using Entry = std::vector<std::pair<std::string_view, std::string_view>>;  // fields of a record, as text
    struct Type {
        Component& (*add)(Object&);
        bool (*isExactly)(const Component&);
        Field (*set)(Component&, std::string_view field, std::string_view text, SceneLinks&);
        Field (*fill)(Component&, std::string_view list, const std::vector<Entry>&, SceneLinks&);
    };

    // Each such component gets the companions on its object, without the file naming them. They are told of
    // every field that a file sets on it.
    template <class T, class... Companions>
    void add(std::string_view name) {
        types_[std::string(name)] = {
            [](Object& object) -> Component& {
                T& component = object.add<T>();
                (object.add<Companions>(), ...);
                return component;
            },
            [](const Component& component) { return typeid(component) == typeid(T); },
            [](Component& component, std::string_view field, std::string_view text, SceneLinks& links) {
                (component.object().get<Companions>()->sceneSets(field, text), ...);
                return visit(static_cast<T&>(component), SetField{field, text, links});
            },
            [](Component& component, std::string_view list, const std::vector<Entry>& entries,
               SceneLinks& links) {
                return visit(static_cast<T&>(component), FillList{list, entries, links});
            }};
    }
    const Type* find(std::string_view name) const {
        const auto found = types_.find(name);
        return found == types_.end() ? nullptr : &found->second;
    }

private:
    // Each visits the members of all types, so that what it does with one kind of member is compiled once.
    struct SetField {
        std::string_view field, text;
        SceneLinks& links;
        Field result = Field::Unknown;

        template <class M>
        void operator()(std::string_view name, M& member) {
            if constexpr (requires { ComponentTypes::read(text, member, links); })
                if (name == field)
                    result = ComponentTypes::read(text, member, links) ? Field::Set : Field::Unreadable;
        }
    };
    struct FillList {
        std::string_view list;
        const std::vector<Entry>& entries;
        SceneLinks& links;
        Field result = Field::Unknown;

        template <class M>
        void operator()(std::string_view name, M& member) {
            if constexpr (requires { ComponentTypes::fill(member, entries, links); })
                if (name == list) result = ComponentTypes::fill(member, entries, links);
        }
    };
    template <class Visitor, class T>
    static Field visit(T& record, Visitor visitor) {
        if constexpr (Reflected<T>) forEachMember(static_cast<typename T::ReflectedType&>(record), visitor);
        return visitor.result;
    }
    // Links point into the list, so it gets its final size first.
    template <Reflected T>
    static Field fill(std::vector<T>& list, const std::vector<Entry>& entries, SceneLinks& links) {
        list.clear();
        list.resize(entries.size());
        for (std::size_t i = 0; i < entries.size(); ++i)
            for (const auto& [field, text] : entries[i])
                if (visit(list[i], SetField{field, text, links}) != Field::Set) return Field::Unreadable;
        return Field::Set;
    }
    template <class T>
    static bool read(std::string_view text, std::vector<Ref<T>>& list, SceneLinks& links) {
        const auto ids = splitList(text);
        list.assign(ids.size(), {});
        for (std::size_t i = 0; i < ids.size(); ++i) links.add(ids[i], list[i]);
        return true;
    }
    template <class T>
    static bool read(std::string_view text, Ref<T>& member, SceneLinks& links) {
        links.add(text, member);
        return true;
    }
    static bool read(std::string_view key, const Picture*& member, SceneLinks&);
    template <class T>
    requires requires(T& member) { parseText(std::string_view(), member); }
    static bool read(std::string_view text, T& member, SceneLinks&) { return parseText(text, member); }

    std::map<std::string, Type, std::less<>> types_;
};

}  // namespace engine
