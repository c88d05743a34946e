#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <memory>

namespace game {

// Shows the rune that a character wears. Frame and runes share one picture for what of them covers. The owner updates
// it once a frame, until they have come.
class LegacyUIRuneButton final : public LegacyUIRawImageButton {
public:
    static constexpr float Size = 80;

    LegacyUIRuneButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetRune(std::int32_t displayJobId); // whose picture stands for it; 0 for none
    void Update();

private:
    bool Show(LegacyUIRawImage& image, std::int32_t jobId, UIResourceManager& files); // once it is there

    UIResourceManager _frames{2}, _icons{2}; // those of both characters
    LegacyUIRawImage _runeIconImage;
    std::int32_t _loadingJobId = 0; // 0 when there is nothing to wait for
    bool _hasFrame = false;
};

} // namespace game
