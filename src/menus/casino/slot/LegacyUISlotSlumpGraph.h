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

// How many medals the player has won or lost, game by game. However long the player stays, the points never fill more
// than the graph: after 256 of them, each stands for twice as many games.
class LegacyUISlotSlumpGraph {
public:
    static constexpr std::int32_t Width = 320, Height = 172; // pixels, from the lower left
    static constexpr std::int32_t GraphStartX = 21, GraphEndX = 300, GraphStartY = 86, GraphTopY = 150,
                                  GraphBottomY = 22;
    static constexpr engine::Color32 BaseColor{32, 32, 32, 255}, LineColor{228, 228, 228, 255},
        DotColor{156, 220, 254, 255};

    LegacyUISlotSlumpGraph(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void AddDiff(std::int32_t diff); // after each game
    void SetActive(bool active) { _image.SetActive(active); }

    engine::Color32 GetPixel(std::int32_t x, std::int32_t y) const;
    std::int32_t GetDiffLine() const { return _diffLine; }
    std::int32_t GetGameCount() const; // how many games fit into the graph

private:
    static constexpr std::size_t ListCapacity = 256;
    static constexpr std::int32_t IncreaseDiffLine = 3000, GraphLineInterval = 8;

    void Compress();
    void ShowScale();
    void Reflesh();
    void DotDiff(std::size_t index);
    std::int32_t GetRow(std::int32_t diff) const;
    void SetPixel(std::int32_t x, std::int32_t y, engine::Color32 color); // ignores points outside
    void ColorInit();
    void Apply() const;

    LegacyUIRawImage _image;
    SlotNumber _gameCountImage, _diffLineImage;
    std::vector<engine::Color32> _colors; // row by row from the lowest one
    std::shared_ptr<engine::Texture2D> _tex;
    std::vector<std::int32_t> _diffList;       // the points
    std::vector<std::int32_t> _diffBuffer;     // games of which the next point will be the mean
    std::size_t _compressCount = 1;            // games for each point
    std::int32_t _diffLine = IncreaseDiffLine; // medals that the upper end of the graph stands for
};

} // namespace game
