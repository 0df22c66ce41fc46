#include "mutate/Mutation.h"

#include <algorithm>
#include <boost/json.hpp>
#include <iterator>
#include <random>
#include <set>

namespace Mutate {
namespace {

namespace json = boost::json;

std::vector<const char*> changesOf(const json::value& value) {
    switch (value.kind()) {
        case json::kind::null:  // may be an absent object, a text, a list or a number
            return {"{}", "\"gone\"", "[]", "[null]", "[\"gone\"]", "-1"};
        case json::kind::bool_:
            return {value.get_bool() ? "false" : "true"};
        case json::kind::string:
            return {"removed", "null", "\"\"", "\"gone\"", "7"};
        case json::kind::array:
            return {"removed", "null", "[]", "doubled", "[null]", "{}"};
        case json::kind::object:
            return {"removed", "null", "{}", "[]"};
        case json::kind::int64:  // may be a state, whose neighbours are valid too
            return {"removed", "null", "-1", "0", "+1", "+3", "2000000000", "1e300", "\"gone\""};
        default:
            return {"removed", "null", "-1", "0", "2000000000", "1e300", "\"gone\""};
    }
}

bool isAlready(const json::value& value, std::string_view change) {
    return (value.is_primitive() || value == json::array()) && json::serialize(value) == change;
}

// Of a list, only the first entry, the last and the one between them are changed.
void collect(const json::value& value, const Mutation& place, std::vector<Mutation>& all) {
    const auto below = [&](const json::value& inner, const std::string& step, const std::string& name) {
        collect(inner, {place.situation, place.pointer + "/" + step, place.field + "/" + name}, all);
    };
    if (!place.pointer.empty())
        for (const char* change : changesOf(value))
            if (!isAlready(value, change))
                all.push_back({place.situation, place.pointer, place.field, change});
    if (const auto* object = value.if_object())
        for (const auto& member : *object)
            if (const std::string key(member.key()); key.find_first_of("/~") == key.npos)
                below(member.value(), key, key);
    if (const auto* list = value.if_array(); list && !list->empty())
        for (const std::size_t i : std::set<std::size_t>{0, list->size() / 2, list->size() - 1})
            below((*list)[i], std::to_string(i), "*");
}

void remove(json::value& save, const std::string& pointer) {
    const std::size_t cut = pointer.rfind('/');
    json::value& outer = save.at_pointer(pointer.substr(0, cut));
    if (auto* list = outer.if_array())
        list->erase(&save.at_pointer(pointer));
    else
        outer.as_object().erase(pointer.substr(cut + 1));
}

}  // namespace

std::string Mutation::applyTo(const Saves& saves) const {
    if (change.empty()) return saves.at(situation);
    json::value save = json::parse(saves.at(situation));
    json::value& value = save.at_pointer(pointer);
    if (change == "removed") {
        remove(save, pointer);
    } else if (change == "doubled") {
        const json::array entries = value.as_array();
        value.as_array().insert(value.as_array().end(), entries.begin(), entries.end());
    } else if (change.starts_with('+')) {
        value.as_int64() += std::stoi(change);
    } else {
        value = json::parse(change);
    }
    return json::serialize(save);
}

std::vector<Mutation> allMutations(const Saves& saves) {
    std::vector<Mutation> all;
    for (const auto& [situation, text] : saves) collect(json::parse(text), {situation}, all);
    return all;
}

std::size_t putRoundFirst(std::vector<Mutation>& mutations, unsigned seed) {
    std::ranges::shuffle(mutations, std::mt19937(seed));
    std::set<std::string> seen;
    std::vector<Mutation> first, rest;
    for (Mutation& mutation : mutations)
        (seen.insert(mutation.field + mutation.change).second ? first : rest).push_back(std::move(mutation));
    mutations = std::move(first);
    std::ranges::move(rest, std::back_inserter(mutations));
    return seen.size();
}

}  // namespace Mutate
