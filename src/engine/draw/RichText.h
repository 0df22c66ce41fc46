#pragma once

#include <compare>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A text with our own tags taken apart: <b> <i> <u> <size=45> <color=#E8327C> <color=green> <link=address>
// <style=NAME> and their ends, like </b>. Whatever else there is stays text, as in "Pip & Nutmeg <3". A "›"
// is shown as ">", so that names can have one and yet close no tag.
struct RichText {
    struct Span {
        std::string_view tag;  // without the angles
        std::string value;
        std::size_t start, end;  // bytes of the plain text

        auto operator<=>(const Span&) const = default;
    };

    std::string plain;
    std::vector<Span> spans;  // outer ones first

    auto operator<=>(const RichText&) const = default;

    static RichText parse(std::string_view text);
    static std::string literal(std::string_view text);  // parses to that very text, tags and all
    // A style stands for the tags that it opens, like "<b><color=#E8327C>".
    static void defineStyle(std::string name, std::string openingTags);
};

}  // namespace engine
