/*
 * Builds the frame's two-way scrolling table and scrolls it to the end of its data.
 */
#include "ui/widgets/list/LegacyUIFreeScrollListBase.h"

#include "engine/scene/SceneObject.h"
#include "ui/widgets/LegacyUICreator.h"

#include <algorithm>

namespace game {

void LegacyUISimpleFreeScrollList::CreateScrollAreaObject(std::int32_t itemWidth, std::int32_t itemHeight,
                                                          float areaWidth, float areaHeight,
                                                          LegacyUITableViewListener& listener,
                                                          const LegacyUICreator& uiCreator) {
    // The table must be taken before the sizes are set, because TakeTable creates the scrollbars
    // that the last call resizes.
    auto& table = *uiCreator.CreateFreeScrollTableView().GetComponent<LegacyUIFreeScrollTableView>();
    table.SetItemSize(itemWidth, itemHeight);
    table.SetTableViewListener(listener);
    TakeTable(table, true, true, uiCreator);
    SetScrollAreaAndScrollbarSize(areaWidth, areaHeight);
}

// The end lies to the right in Row order and at the bottom otherwise. Content 1000 high in a 400
// high view gives y = 600, and content smaller than the view gives 0.
void LegacyUISimpleFreeScrollList::SetScrollPositionLast() {
    const engine::Vector2 hidden = GetContentSize() - GetScrollAreaSize();
    if (GetTable().GetLayoutOrder() == LayoutOrder::Row)
        SetScrollPosition(-std::max(hidden.x, 0.f), 0);
    else
        SetScrollPosition(0, std::max(hidden.y, 0.f));
}

} // namespace game
