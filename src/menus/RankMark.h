#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

class NumberRawImage;

// The place that somebody has in a ranking: a badge for the first three, and digits for the others.
class RankMark {
public:
    static constexpr std::int32_t HighestRank = 9999; // worse ones aren't shown, nor is 0

    // The position is the badge's middle, and digitsY how high the digits stand.
    RankMark(engine::RectTransform& parent, engine::Vector2 position, const LegacyUICreator& uiCreator,
             float digitsY = 0);

    void Show(std::int32_t rank, engine::Vector2 badgeSize = {48, 32});

private:
    const float _digitsY;
    LegacyUIRawImage _rankTopImage;
    engine::Ref<NumberRawImage> _rankImage;
};

} // namespace game
