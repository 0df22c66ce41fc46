#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Reflect.h"

namespace engine {
class Picture;
class Texture;
}  // namespace engine

namespace Quorvane::KVT {

// One moving thing of the office: its pictures and how to play them. Frames count as the source counted them,
// mostly two for each picture (see SpriteSheet). The rates pace the work of the staff, so they belong to the
// game's balance.
struct BitmapAnimationData {
    struct TokenPair {
        std::string tokenRawFolderName, tokenRawAnimationName;
        bool operator==(const TokenPair&) const = default;
        bool GetIsEqual(const TokenPair& other) const { return *this == other; }
        std::string ToString() const { return tokenRawFolderName + "_" + tokenRawAnimationName; }
        REFLECT(TokenPair, tokenRawFolderName, tokenRawAnimationName);
    };

    struct Frames {
        double height = 0, width = 0;
        int count = 0;
        double regX = 0, regY = 0;
        REFLECT(Frames, height, width, count, regX, regY);
    };

    // First and last frame; none: there is no such animation.
    struct Animations {
        std::vector<int> all, start, loop, end;
        REFLECT(Animations, all, start, loop, end);
    };

    struct TargetFPS {
        int start = 0, loop = 0, end = 0, all = 0;
        int operator[](std::string_view animation) const;  // reports a name that it doesn't know, and gives 0
        REFLECT(TargetFPS, start, loop, end, all);
    };

    struct SpriteAnimationData {
        TokenPair tokenPair;
        std::string atlasPath;
        std::vector<std::vector<int>> cells;  // x, y, width, height, left, top
        std::vector<int> sprites;             // the cell of each picture
        REFLECT(SpriteAnimationData, tokenPair, atlasPath, cells, sprites);

        const engine::Picture& picture(int sprite) const;
        // Decodes the sheet beside the running game, so that nothing halts when somebody begins to move.
        void prepare(float pixelsPerUnit) const;

    private:
        mutable std::vector<const engine::Picture*> pictures_;  // by sprite, once one was asked for
    };

    struct ParsedImagePaths {
        std::string imagePath, imageFileName, imageFileNameNoEnding, number, imageFileNameNoEndingNoNumber,
            atlasDirectoryName;
        REFLECT(ParsedImagePaths, imagePath, imageFileName, imageFileNameNoEnding, number,
                imageFileNameNoEndingNoNumber, atlasDirectoryName);
    };

    int arrayIndex = 0;
    std::vector<TokenPair> tokenPairs;
    std::vector<std::string> images;
    Frames frames;
    Animations animations;
    TargetFPS targetFPS;
    std::string baseImage, fieldName;
    std::optional<int> framerate;
    ParsedImagePaths parsedImagePaths;
    std::vector<std::string> textureAtlasPaths;
    std::vector<SpriteAnimationData> spriteAnimationData;
    REFLECT(BitmapAnimationData, arrayIndex, tokenPairs, images, frames, animations, targetFPS, baseImage,
            fieldName, framerate, parsedImagePaths, textureAtlasPaths, spriteAnimationData);

    // The entry of a source animation or of an atlas, made if need be.
    SpriteAnimationData& GetSpriteAnimationData(const TokenPair& tokenPair);
    SpriteAnimationData& GetSpriteAnimationData(const std::string& atlasPath);
    SpriteAnimationData& GetSpriteAnimationData(const engine::Texture&) { return GetSpriteAnimationData(""); }

    // --- for tools that generate sheets
    const std::vector<std::string>& TextureAtlasPaths() const { return textureAtlasPaths; }
    const std::vector<SpriteAnimationData>& SpriteAnimationsData() const { return spriteAnimationData; }
    const std::string& AtlasDirectoryName() const { return parsedImagePaths.atlasDirectoryName; }
    void SetAtlasDirectoryName(const std::string& name) { parsedImagePaths.atlasDirectoryName = name; }
    std::vector<const engine::Texture*> GetTextureAtlases() const {
        return {};
    }  // known by their paths alone
    void AddTextureAtlas(const engine::Texture&) {}
    void ClearParsedImagePaths() { parsedImagePaths = {}; }
    void ClearAtlasData() { textureAtlasPaths.clear(); }
    void ClearEngineReferences();
};

}  // namespace Quorvane::KVT
