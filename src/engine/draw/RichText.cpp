#include "engine/draw/RichText.h"

#include <algorithm>
#include <array>
#include <map>

namespace engine {
namespace {

constexpr std::string_view literalAngle = "<\x1b";  // nobody can type the second character
constexpr std::string_view harmlessAngle = "›";     // what names hold for ">"
constexpr std::array<std::string_view, 7> tags{"b", "i", "u", "size", "color", "link", "style"};

std::map<std::string, std::string, std::less<>>& styles() {
    static std::map<std::string, std::string, std::less<>> defined;
    return defined;
}

struct Tag {
    std::string_view name, value;
    bool closes = false;
    std::size_t length = 0;  // 0: not a tag
};

Tag readTag(std::string_view text) {
    const std::size_t end = text.find('>');
    if (end == std::string_view::npos) return {};
    std::string_view inner = text.substr(1, end - 1);  // between the angles
    Tag tag;
    tag.closes = inner.starts_with('/');
    if (tag.closes) inner.remove_prefix(1);
    const std::size_t equals = std::min(inner.find('='), inner.size());
    const auto known = std::find(tags.begin(), tags.end(), inner.substr(0, equals));
    if (known == tags.end()) return {};
    tag.name = *known;
    tag.value = inner.substr(std::min(equals + 1, inner.size()));
    if (tag.value.size() > 1 && tag.value.front() == '"' && tag.value.back() == '"')
        tag.value = tag.value.substr(1, tag.value.size() - 2);
    tag.length = end + 1;
    return tag;
}

class Parser {
public:
    RichText run(std::string_view text) {
        for (std::size_t at = 0; at < text.size();) {
            if (text.substr(at).starts_with(literalAngle)) {
                result_.plain += '<';
                at += literalAngle.size();
                continue;
            }
            if (text.substr(at).starts_with(harmlessAngle)) {
                result_.plain += '>';
                at += harmlessAngle.size();
                continue;
            }
            const Tag tag = text[at] == '<' ? readTag(text.substr(at)) : Tag{};
            if (tag.length == 0)
                result_.plain += text[at];
            else if (tag.closes)
                close(tag.name);
            else
                open(tag);
            at += std::max<std::size_t>(tag.length, 1);
        }
        while (!open_.empty()) close(open_.back().name);
        return std::move(result_);
    }

private:
    struct Open {
        std::string_view name;
        std::size_t first, last;  // its spans
    };

    void open(const Tag& tag) {
        const std::size_t first = result_.spans.size();
        if (tag.name != "style")
            add(tag);
        else if (const auto style = styles().find(tag.value); style != styles().end())
            for (std::string_view rest = style->second; !rest.empty();) {
                const Tag part = readTag(rest);
                if (part.length == 0) break;
                add(part);
                rest.remove_prefix(part.length);
            }
        open_.push_back({tag.name, first, result_.spans.size()});
    }

    void add(const Tag& tag) {
        result_.spans.push_back({tag.name, std::string(tag.value), result_.plain.size(), 0});
    }

    void close(std::string_view name) {
        const auto open =
            std::find_if(open_.rbegin(), open_.rend(), [&](const Open& o) { return o.name == name; });
        if (open == open_.rend()) return;
        for (std::size_t i = open->first; i < open->last; ++i) result_.spans[i].end = result_.plain.size();
        open_.erase(std::next(open).base());
    }

    RichText result_;
    std::vector<Open> open_;
};

}  // namespace

RichText RichText::parse(std::string_view text) { return Parser().run(text); }

std::string RichText::literal(std::string_view text) {
    std::string result;
    for (const char letter : text)
        if (letter == '<')
            result += literalAngle;
        else
            result += letter;
    return result;
}

void RichText::defineStyle(std::string name, std::string openingTags) {
    styles()[std::move(name)] = std::move(openingTags);
}

}  // namespace engine
