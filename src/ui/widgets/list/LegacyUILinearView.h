#pragma once

#include "ui/widgets/LegacyUIView.h"

#include <cstdint>
#include <vector>

namespace game {

enum class LegacyUILinearViewOrientation : std::int32_t { Horizontal = 0, Vertical = 1 };

// Arranges elements in a row or column, starting at its upper left corner.
class LegacyUILinearView final : public LegacyUIView {
public:
    void SetOrientation(LegacyUILinearViewOrientation orientation) { _orientation = orientation; }
    // Adds an element. `margin` is the space to its left and above it.
    void AddView(engine::RectTransform& view, engine::Vector2 margin = {}) { _views.push_back({view, margin}); }
    void NeedLayout(); // call this after adding elements

private:
    struct Item {
        engine::Ref<engine::RectTransform> view;
        engine::Vector2 margin;
    };

    LegacyUILinearViewOrientation _orientation = LegacyUILinearViewOrientation::Horizontal;
    std::vector<Item> _views;
};

} // namespace game
