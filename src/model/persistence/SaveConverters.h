#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/Json.h"
#include "model/Date.h"
#include "model/games/Weightings.h"

// Values that stored texts hold in another form than their members.
namespace Quorvane::KVT {

struct PlatformType;
struct TopicType;

// A converter has ReadJson for its type of item, and WriteJson unless it only reads.
template <class Converter, class Item>
class AbstractKVTConverter {
public:
    static void AddTo(engine::Converters& converters) {
        const auto converter = std::make_shared<const Converter>();
        converters.read<Item>([=](const engine::JsonReader& json) { return converter->ReadJson(json); });
        if constexpr (requires { &Converter::WriteJson; })
            converters.write<Item>(
                [=](engine::JsonWriter& json, const Item& item) { converter->WriteJson(json, item); });
    }
};

// A platform of the catalogue is stored as its id, the company's own console whole. An unknown id gives none.
class PlatformConverter : public AbstractKVTConverter<PlatformConverter, std::shared_ptr<PlatformType>> {
public:
    PlatformConverter();
    void WriteJson(engine::JsonWriter& json, const std::shared_ptr<PlatformType>& platform) const;
    std::shared_ptr<PlatformType> ReadJson(const engine::JsonReader& json) const;

private:
    std::vector<std::shared_ptr<PlatformType>> platforms_;
};

// A topic is stored as its id. An unknown id gives none.
struct TopicConverter : AbstractKVTConverter<TopicConverter, std::shared_ptr<TopicType>> {
    void WriteJson(engine::JsonWriter& json, const std::shared_ptr<TopicType>& topic) const;
    std::shared_ptr<TopicType> ReadJson(const engine::JsonReader& json) const;
};

// Reads a plain list of numbers.
template <class Weightings>
struct WeightingsConverter : AbstractKVTConverter<WeightingsConverter<Weightings>, Weightings> {
    Weightings ReadJson(const engine::JsonReader& json) const { return json.get<std::vector<double>>(); }
};
using GenreWeightingsConverter = WeightingsConverter<GenreWeightings>;
using AudienceWeightingsConverter = WeightingsConverter<AudienceWeightings>;

// Reads "12/3/4".
struct DateConverter : AbstractKVTConverter<DateConverter, Date> {
    Date ReadJson(const engine::JsonReader& json) const;
};

// --- for texts of other programs; the game's own files need none of these

// Reads the texts of a list up to its first null, and skips everything else.
struct ListOfIdsConverter : AbstractKVTConverter<ListOfIdsConverter, std::vector<std::string>> {
    std::vector<std::string> ReadJson(const engine::JsonReader& json) const;
};

// The same, but a single text also counts as a list.
struct ButtonTextConverter : AbstractKVTConverter<ButtonTextConverter, std::vector<std::string>> {
    std::vector<std::string> ReadJson(const engine::JsonReader& json) const;
};

// Accepts weightings of either shape and drops them.
template <class Weightings>
struct SkipWeightingsConverter
    : AbstractKVTConverter<SkipWeightingsConverter<Weightings>, std::optional<Weightings>> {
    std::optional<Weightings> ReadJson(const engine::JsonReader&) const { return std::nullopt; }
};

}  // namespace Quorvane::KVT
