#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

class NumberRawImage;

// Shows a rank: a badge for the first three, digits for the others.
class RankBadge {
public:
    static constexpr std::int32_t HighestRank = 9999; // greater numbers and 0 aren't shown

    // position: the centre of the badge; digitsY: the vertical position of the digits.
    RankBadge(engine::RectTransform& parent, engine::Vector2 position, const LegacyUICreator& uiCreator,
              float digitsY = 0);

    void Show(std::int32_t rank, engine::Vector2 badgeSize = {48, 32});

private:
    const float _digitsY;
    LegacyUIRawImage _rankTopImage;
    engine::Ref<NumberRawImage> _rankImage;
};

} // namespace game
