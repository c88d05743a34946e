#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <array>
#include <cstdint>

namespace game {

// How often an item's limit was broken, out of how often it can be. It belongs to the object that it is parented to.
class LegacyUIBlackSmithLimitBreak final {
public:
    static constexpr std::int32_t MaxLimitBreak = 4; // more aren't shown

    LegacyUIBlackSmithLimitBreak(engine::RectTransform& parent, const LegacyUICreator& uiCreator); // hidden

    void SetPosition(float x, float y) { _uiLimitBreakBaseImage.SetPosition(x, y); } // from the upper left corner
    // levelUp: the next one is about to be added.
    void SetLimitBreak(std::int32_t now, std::int32_t max, bool levelUp = false);
    void SetColor(engine::Color baseColor);

private:
    LegacyUIRawImage _uiLimitBreakBaseImage, _uiLimitBreakTextImage; // the others lie on the first one
    std::array<LegacyUIRawImage, MaxLimitBreak> _uiLimitBreakImage;
};

} // namespace game
