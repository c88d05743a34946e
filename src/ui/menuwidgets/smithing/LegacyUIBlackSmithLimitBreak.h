#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <array>
#include <cstdint>

namespace game {

// Shows the number of an item's limit breaks out of the maximum. Its parent object owns it.
class LegacyUIBlackSmithLimitBreak final {
public:
    static constexpr std::int32_t MaxLimitBreak = 4; // more aren't shown

    LegacyUIBlackSmithLimitBreak(engine::RectTransform& parent, const LegacyUICreator& uiCreator); // hidden

    void SetPosition(float x, float y) { _uiLimitBreakBaseImage.SetPosition(x, y); } // from the upper left corner
    // levelUp: marks the next one as pending.
    void SetLimitBreak(std::int32_t now, std::int32_t max, bool levelUp = false);
    void SetColor(engine::Color baseColor);

private:
    LegacyUIRawImage _uiLimitBreakBaseImage, _uiLimitBreakTextImage; // parent of the others: the first one
    std::array<LegacyUIRawImage, MaxLimitBreak> _uiLimitBreakImage;
};

} // namespace game
