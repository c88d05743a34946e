/*
 * Places elements one after another from the upper left corner, using their own sizes and margins.
 */
#include "ui/widgets/list/LegacyUILinearView.h"

#include "engine/canvas/RectTransform.h"

namespace game {

void LegacyUILinearView::NeedLayout() {
    const engine::Vector2 start{-GetSize().x / 2, GetSize().y / 2};
    engine::Vector2 corner = start;
    for (const Item& item : _views) {
        const engine::Vector2 size = item.view->GetSizeDelta();
        corner += {item.margin.x, -item.margin.y};
        item.view->SetAnchoredPosition({corner.x + size.x / 2, corner.y - size.y / 2});
        // The other axis returns to the start, so a margin across the line shifts its own element
        // but not the following ones.
        if (_orientation == LegacyUILinearViewOrientation::Horizontal)
            corner = {corner.x + size.x, start.y};
        else
            corner = {start.x, corner.y - size.y};
    }
}

} // namespace game
