#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <array>
#include <cstdint>

namespace game {

// Shows the number of an item's limit breaks out of the maximum. The parent object owns the widgets.
class LegacyUIBlackSmithLimitBreak final {
public:
    static constexpr std::int32_t MaxLimitBreak = 4; // maximum number of icons

    LegacyUIBlackSmithLimitBreak(engine::RectTransform& parent, const LegacyUICreator& uiCreator); // initially hidden

    void SetPosition(float x, float y) { _uiLimitBreakBaseImage.SetPosition(x, y); } // from the parent's upper left
    // `levelUp`: whether to mark the next limit break as pending.
    void SetLimitBreak(std::int32_t now, std::int32_t max, bool levelUp = false);
    void SetColor(engine::Color baseColor);

private:
    LegacyUIRawImage _uiLimitBreakBaseImage, _uiLimitBreakTextImage; // the first image is the parent of the others
    std::array<LegacyUIRawImage, MaxLimitBreak> _uiLimitBreakImage;
};

} // namespace game
