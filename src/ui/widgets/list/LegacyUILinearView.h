#pragma once

#include "ui/widgets/LegacyUIView.h"

#include <cstdint>
#include <vector>

namespace game {

enum class LegacyUILinearViewOrientation : std::int32_t { Horizontal = 0, Vertical = 1 };

// Puts what it is given side by side, or one below the other, from its upper left corner on.
class LegacyUILinearView final : public LegacyUIView {
public:
    void SetOrientation(LegacyUILinearViewOrientation orientation) { _orientation = orientation; }
    // `margin` is the space to the left of the view and above it.
    void AddView(engine::RectTransform& view, engine::Vector2 margin = {}) { _views.push_back({view, margin}); }
    void NeedLayout(); // whenever any of this has changed

private:
    struct Item {
        engine::Ref<engine::RectTransform> view;
        engine::Vector2 margin;
    };

    LegacyUILinearViewOrientation _orientation = LegacyUILinearViewOrientation::Horizontal;
    std::vector<Item> _views;
};

} // namespace game
