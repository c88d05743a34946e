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

// Shows where a scrolled area goes on: a bar beside the area, which also scrolls it, and an arrow at either end. The
// bar or the arrows may be missing. The owner places them, and updates this once a frame.
class LegacyUIScrollMarks {
public:
    using Arrows = std::array<LegacyUIRawImage, 2>; // one points to the content's beginning, one to its end

    LegacyUIScrollMarks(engine::ScrollRect& area, bool isVertical);

    void SetBar(std::unique_ptr<LegacyUIScrollbar> newBar); // hidden until the next update
    void Update(bool showArrows = true, bool showBar = true);

    const bool isVertical;
    std::unique_ptr<LegacyUIScrollbar> bar;
    std::optional<Arrows> arrows;

private:
    engine::Ref<engine::ScrollRect> _area;
};

} // namespace game
