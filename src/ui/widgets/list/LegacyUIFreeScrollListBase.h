/*
 * Forwards the calls that LegacyUIListBase makes on its frame to a table that scrolls both ways.
 * The table is the one that CreateScrollAreaObject stores in _scrollArea, so that call must come
 * before the others.
 */
#pragma once

#include "ui/widgets/list/LegacyUIFreeScrollTableView.h"
#include "ui/widgets/list/LegacyUIListBase.h"

namespace game {

// A list like LegacyUISimpleListBase, whose table scrolls in both directions.
class LegacyUISimpleFreeScrollList : public LegacyUIListFrame {
public:
    using LayoutOrder = LegacyUIFreeScrollTableView::LayoutOrder;

    using LegacyUIListFrame::LegacyUIListFrame;

    void CreateScrollAreaObject(std::int32_t itemWidth, std::int32_t itemHeight, float areaWidth, float areaHeight,
                                LegacyUITableViewListener& listener, const LegacyUICreator& uiCreator);
    void AddScrollItem(std::unique_ptr<LegacyUITableViewItemBase> cell) { GetTable().AddItem(std::move(cell)); }
    void ClearMenuItem() { GetTable().ClearItems(); }

    void InitList(std::int32_t column, std::int32_t row, std::int32_t dataNum) {
        GetTable().Init(column, row, dataNum);
    }
    // The table gets a data count but no rows or columns, so it neither positions nor recycles its
    // cells.
    void InitListSpecify(std::int32_t dataNum) { GetTable().Init(dataNum); }
    void SetLayoutOrder(LayoutOrder order) { GetTable().SetLayoutOrder(order); }

    void SetScrollPosition(float x, float y) { GetTable().SetScrollPosition(x, y); }
    void SetScrollPositionLast(); // scrolls to the last row

private:
    // The cast holds because CreateScrollAreaObject puts a LegacyUIFreeScrollTableView into
    // _scrollArea. It dereferences _scrollArea, so a table must exist.
    LegacyUIFreeScrollTableView& GetTable() const { return static_cast<LegacyUIFreeScrollTableView&>(*_scrollArea); }
};

template <class DATA, class ITEM>
using LegacyUIFreeScrollListBase = LegacyUIListBase<DATA, ITEM, LegacyUISimpleFreeScrollList>;

} // namespace game
