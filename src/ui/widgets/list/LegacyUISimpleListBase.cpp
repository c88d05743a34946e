/*
 * Connects a table to an owner that holds the data and the cells. CreateScrollAreaObject has to
 * run first, because it sets the table and the listener that the rest relies on. Each Init
 * function resets the table, then has the listener fill the cells for the first rows, or for the
 * last ones if the list is reversed.
 */
#include "ui/widgets/list/LegacyUISimpleListBase.h"

#include "engine/scene/SceneObject.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <algorithm>

namespace game {

void LegacyUISimpleListBase::CreateScrollAreaObject(LegacyUITableView::ScrollDirection direction,
                                                    std::int32_t itemWidth, std::int32_t itemHeight, float areaWidth,
                                                    float areaHeight, LegacyUITableViewListener& listener,
                                                    const LegacyUICreator& uiCreator) {
    auto& table = *uiCreator.CreateTableView().GetComponent<LegacyUITableView>();
    table.SetScrollDirection(direction);
    table.SetItemSize(itemWidth, itemHeight);
    table.SetTableViewListener(listener);
    _listener = &listener;
    TakeTable(table, table.CanScrollVertical(), table.CanScrollHorizontal(), uiCreator);
    SetScrollAreaAndScrollbarSize(areaWidth, areaHeight);
}

void LegacyUISimpleListBase::Destroy() {
    if (_scrollArea)
        ClearMenuItem(); // also calls PreDestroyCalledFromTableView for each cell
    LegacyUIListFrame::Destroy();
}

void LegacyUISimpleListBase::InitList(std::int32_t column, std::int32_t row, std::int32_t dataNum) {
    GetTable().Init(column, row, dataNum);
    InitScrollObjects(dataNum);
}

void LegacyUISimpleListBase::InitListSpecify(std::int32_t dataNum) {
    GetTable().Init(dataNum);
    InitScrollObjects(dataNum);
}

void LegacyUISimpleListBase::InitScrollObjects(std::int32_t dataNum) {
    LegacyUITableView& table = GetTable();
    const std::int32_t itemNum = table.GetItemCount(), shown = std::min(itemNum, dataNum);
    // With 20 rows and 5 cells, a reversed list starts at row 15. Earlier scrolling may have
    // rotated the cells: if the first one has startIndex 3, they are filled in the order 3, 4, 0,
    // 1, 2.
    const std::int32_t first = isReverseInitPostion ? dataNum - shown : 0;
    for (std::int32_t i = 0; i < shown; ++i)
        _listener->UpdateItem((i + table.GetStartIndex()) % itemNum, first + i);
    if (!isReverseInitPostion)
        return;
    // Set the index before scrolling, so that the next recycling finds the cells already at the
    // end.
    table.SetViewIndex(first);
    table.LocateScrollItems();
    SetScrollPositionLast();
}

void LegacyUISimpleListBase::SetScrollPositionLast() {
    // Content shorter than the view gives a negative length, which is raised to 0.
    const engine::Vector2 hidden = GetContentSize() - GetScrollAreaSize();
    SetScrollPosition(GetTable().CanScrollHorizontal() ? -std::max(hidden.x, 0.f) : 0,
                      GetTable().CanScrollVertical() ? std::max(hidden.y, 0.f) : 0);
}

} // namespace game
