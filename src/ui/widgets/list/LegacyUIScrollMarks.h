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

// What shows where a scrolled area goes on: a bar beside it, which also scrolls it, and an arrow at either end. Either
// may be missing. Whoever made it places them, and updates it once a frame.
class LegacyUIScrollMarks {
public:
    using Arrows = std::array<LegacyUIRawImage, 2>; // to the content's beginning and to its end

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
