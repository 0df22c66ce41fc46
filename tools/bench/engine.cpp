#include "Figure.h"
#include "Program.h"
#include "engine/core/RectTransform.h"
#include "engine/data/Json.h"
#include "engine/draw/Pictures.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/world/WorldView.h"

namespace engine {
namespace {

struct Entry {
    std::string id, text;
    double share = 0, number = 0;
    std::optional<int> count;
    std::vector<double> log;
    REFLECT(Entry, id, text, share, number, count, log);
};

std::vector<Entry> megabyte() {
    std::vector<Entry> record;
    for (std::size_t size = 0; size < 1'000'000; size += toJson(record.back()).size() + 1) {
        const int i = int(record.size());
        record.push_back({"entry " + std::to_string(i), "Moon & \"Stars\"", i / 7.0, i * 1000.5, i, {}});
        record.back().log.assign(10, i / 3.0);
    }
    return record;
}

const Figure writing("a record of 1 MB written", "ms", {}, [] {
    const auto record = megabyte();
    return milliseconds(50, [&] { toJson(record); });
});

const Figure reading("a record of 1 MB read", "ms", {}, [] {
    const std::string text = toJson(megabyte());
    return milliseconds(50, [&] { fromJson<std::vector<Entry>>(text); });
});

// Sprites that move over the whole view, below rows of static labels.
class Crowd {
public:
    static constexpr int sprites = 500, labels = 300;

    Crowd() {
        Object& root = host_.engine.world.root();
        const Picture& picture = service<Pictures>().get("images/props/waterCooler", "bench");
        for (int i = 0; i < sprites; ++i) {
            Object& object = root.addChild("sprite");
            object.transform.position = {float(i % 25) - 10, float(i / 25) / 2 - 5};
            object.add<Sprite>().picture = &picture;
            sprites_.push_back(&object);
        }
        Object& canvas = root.addChild("canvas");
        canvas.add<Canvas>();
        for (int i = 0; i < labels; ++i) {
            Object& object = canvas.addChild("label");
            object.makeRect().sizeDelta = {120, 24};
            object.rect()->anchoredPosition = {float(i % 10) * 130 - 600, float(i / 10) * 24 - 360};
            object.add<Label>().text = "<b>Label</b> " + std::to_string(i);
        }
    }
    void frame() {
        for (Object* sprite : sprites_) sprite->transform.position.x += 0.01f;
        host_.frame();
    }

private:
    Host host_{Program::options(HostOptions::Picture::Memory)};
    std::vector<Object*> sprites_;
};

const Figure drawing("a frame of 500 sprites and 300 labels", "ms", 6, [] {
    Crowd crowd;
    crowd.frame();
    return milliseconds(200, [&] { crowd.frame(); });
});

Routine sleep() { co_await seconds(1e9); }

const Figure waiting("a frame with 10,000 waiting routines", "ms", {}, [] {
    Engine engine(std::make_unique<SteppedTime>());
    for (int i = 0; i < 10000; ++i) engine.routines.start(sleep());
    return milliseconds(200, [&] { engine.frame(); });
});

}  // namespace
}  // namespace engine
