#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUIScrollbar.h"

#include <array>
#include <memory>
#include <optional>

namespace engine {
class ScrollRect;
}

namespace game {

// Indicates that a scroll area has more content, by a scroll bar and an arrow at each end. Both are optional. The owner
// positions them, and calls Update once a frame.
class LegacyUIScrollIndicators {
public:
    using Arrows = std::array<LegacyUIRawImage, 2>; // arrows towards the start and the end of the content

    LegacyUIScrollIndicators(engine::ScrollRect& area, bool isVertical);

    void SetBar(std::unique_ptr<LegacyUIScrollbar> newBar); // the bar is hidden until the next update
    void Update(bool showArrows = true, bool showBar = true);

    const bool isVertical;
    std::unique_ptr<LegacyUIScrollbar> bar;
    std::optional<Arrows> arrows;

private:
    engine::Ref<engine::ScrollRect> _area;
};

} // namespace game
