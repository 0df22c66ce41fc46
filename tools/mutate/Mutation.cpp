#include "mutate/Mutation.h"

#include <algorithm>
#include <boost/json.hpp>
#include <iterator>
#include <map>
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
            return {"removed", "null", "\"\"", "\"gone\"", "7", "long"};
        case json::kind::array:
            return {"removed", "null", "[]", "doubled", "[null]", "{}", "long"};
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
void collect(const json::value& value, const std::string& situation, const std::string& pointer,
             const std::string& field, std::vector<Mutation>& all) {
    const auto below = [&](const json::value& inner, const std::string& step, const std::string& name) {
        collect(inner, situation, pointer + "/" + step, field + "/" + name, all);
    };
    if (!pointer.empty())
        for (const char* change : changesOf(value))
            if (!isAlready(value, change)) all.push_back({situation, {{pointer, field, change}}});
    if (const auto* object = value.if_object())
        for (const auto& member : *object)
            if (const std::string key(member.key()); key.find_first_of("/~") == key.npos)
                below(member.value(), key, key);
    if (const auto* list = value.if_array(); list && !list->empty())
        for (const std::size_t i : std::set<std::size_t>{0, list->size() / 2, list->size() - 1})
            below((*list)[i], std::to_string(i), "*");
}

std::string outerOf(const std::string& pointer) { return pointer.substr(0, pointer.rfind('/')); }

void remove(json::value& save, const std::string& pointer) {
    json::value& outer = save.at_pointer(outerOf(pointer));
    if (auto* list = outer.if_array())
        list->erase(&save.at_pointer(pointer));
    else
        outer.as_object().erase(pointer.substr(pointer.rfind('/') + 1));
}

// As long as a share code can make it: a list repeats its entries, a text consists of pages.
void lengthen(json::value& value) {
    constexpr std::size_t mostBytes = 4'000'000, mostEntries = 200'000;
    if (value.is_string()) {
        std::string pages;
        while (pages.size() < mostBytes) pages += "{n}4 W";
        value = pages;
        return;
    }
    json::array entries = value.as_array();
    if (entries.empty()) entries.push_back(json::object());
    const std::size_t count =
        std::min(mostEntries, mostBytes * entries.size() / json::serialize(entries).size());
    json::array& list = value.as_array();
    for (std::size_t i = list.size(); i < count; ++i) list.push_back(entries[i % entries.size()]);
}

void apply(const Change& change, json::value& save) {
    json::value& value = save.at_pointer(change.pointer);
    if (change.value == "removed") {
        remove(save, change.pointer);
    } else if (change.value == "long") {
        lengthen(value);
    } else if (change.value == "doubled") {
        const json::array entries = value.as_array();
        value.as_array().insert(value.as_array().end(), entries.begin(), entries.end());
    } else if (change.value.starts_with('+')) {
        value.as_int64() += std::stoi(change.value);
    } else {
        value = json::parse(change.value);
    }
}

}  // namespace

std::string Mutation::name() const {
    std::string name = situation;
    for (const Change& change : changes) name += " " + change.pointer + " " + change.value;
    return name;
}

std::string Mutation::applyTo(const Saves& saves) const {
    if (changes.empty()) return saves.at(situation);
    json::value save = json::parse(saves.at(situation));
    for (const Change& change : changes) apply(change, save);
    return json::serialize(save);
}

std::vector<Mutation> allMutations(const Saves& saves) {
    std::vector<Mutation> all;
    for (const auto& [situation, text] : saves) collect(json::parse(text), situation, "", "", all);
    return all;
}

std::size_t putRoundFirst(std::vector<Mutation>& mutations, unsigned seed) {
    std::mt19937 random(seed);
    std::ranges::shuffle(mutations, random);
    std::map<std::string, std::vector<Change>> neighbours;
    for (const auto& [situation, changes] : mutations)
        neighbours[situation + outerOf(changes[0].pointer)].push_back(changes[0]);
    std::set<std::string> seen;
    std::vector<Mutation> first, rest;
    for (Mutation& mutation : mutations) {
        const Change change = mutation.changes[0];
        const bool isNew = seen.insert(change.field + change.value).second;
        (isNew ? first : rest).push_back(mutation);
        if (!isNew) continue;
        const auto& beside = neighbours[mutation.situation + outerOf(change.pointer)];
        const Change& second = beside[random() % beside.size()];
        if (second.field != change.field) first.push_back({mutation.situation, {change, second}});
    }
    const std::size_t round = first.size();
    mutations = std::move(first);
    std::ranges::move(rest, std::back_inserter(mutations));
    return round;
}

}  // namespace Mutate
