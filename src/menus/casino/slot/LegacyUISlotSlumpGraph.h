#pragma once

#include "menus/casino/slot/SlotNumber.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstddef>
#include <memory>
#include <vector>

namespace engine {
class Texture2D;
}

namespace game {

// A graph of the player's medal balance per game. It never overflows: after every 256 points, each point covers twice
// as many games.
class LegacyUISlotSlumpGraph {
public:
    static constexpr std::int32_t Width = 320, Height = 172; // pixels; the origin is at the bottom left
    static constexpr std::int32_t GraphStartX = 21, GraphEndX = 300, GraphStartY = 86, GraphTopY = 150,
                                  GraphBottomY = 22;
    static constexpr engine::Color32 BaseColor{32, 32, 32, 255}, LineColor{228, 228, 228, 255},
        DotColor{156, 220, 254, 255};

    LegacyUISlotSlumpGraph(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void AddDiff(std::int32_t diff); // call it after each game
    void SetActive(bool active) { _image.SetActive(active); }

    engine::Color32 GetPixel(std::int32_t x, std::int32_t y) const;
    std::int32_t GetDiffLine() const { return _diffLine; }
    std::int32_t GetGameCount() const; // number of games that fit into the graph

private:
    static constexpr std::size_t ListCapacity = 256;
    static constexpr std::int32_t IncreaseDiffLine = 3000, GraphLineInterval = 8;

    void Compress();
    void ShowScale();
    void Reflesh();
    void DotDiff(std::size_t index);
    std::int32_t GetRow(std::int32_t diff) const;
    void SetPixel(std::int32_t x, std::int32_t y, engine::Color32 color); // ignores points outside the graph
    void ColorInit();
    void Apply() const;

    LegacyUIRawImage _image;
    SlotNumber _gameCountImage, _diffLineImage;
    std::vector<engine::Color32> _colors; // row by row, from the bottom
    std::shared_ptr<engine::Texture2D> _tex;
    std::vector<std::int32_t> _diffList;       // medal balance at each point of the graph
    std::vector<std::int32_t> _diffBuffer;     // medal balances of the games to be averaged into the next point
    std::size_t _compressCount = 1;            // games per point
    std::int32_t _diffLine = IncreaseDiffLine; // medal balance at the top of the graph
};

} // namespace game
