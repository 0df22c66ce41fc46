#pragma once

#include <optional>
#include <string>

// What a save keeps as it is stands in one list of pairs for each record:
//
//     template <class Owner, class Data, class Copy>
//     void copyGame(Owner& game, Data& data, Copy copy) { copy(game.bugs, data.bugs); }
//
//     copyGame(*this, data, intoSave);  // and back: copyGame(*this, data, fromSave);
//
// A new member of Company, Game or Character needs a line there, and a copy with the same default in the
// record that is saved. SaveCopyTest fails if a number or text of that record has no line, but notices no
// member that the record lacks.
//
// An empty text may be stored as none.
namespace Quorvane::KVT {

inline constexpr struct {
    template <class T, class Stored>
    void operator()(const T& member, Stored& stored) const {
        stored = member;
    }
    void operator()(const std::string& member, std::optional<std::string>& stored) const {
        if (!member.empty()) stored = member;
    }
} intoSave;

inline constexpr struct {
    template <class T, class Stored>
    void operator()(T& member, const Stored& stored) const {
        member = stored;
    }
    void operator()(std::string& member, const std::optional<std::string>& stored) const {
        member = stored.value_or("");
    }
} fromSave;

}  // namespace Quorvane::KVT
