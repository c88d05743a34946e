#pragma once

#include "ui/widgets/list/LegacyUITableViewBase.h"

namespace game {

// A table that scrolls both ways at once. Its cells have to cover the view and one more line each way; those that are
// left over stay hidden. Otherwise it is used like LegacyUITableView, but Init also fills the cells.
class LegacyUIFreeScrollTableView final : public LegacyUITableViewBase {
public:
    enum class LayoutOrder : std::int32_t {
        Column = 0, // the rows of data go from left to right, then down
        Row = 1,    // from top to bottom, then to the right
    };

    LegacyUIFreeScrollTableView() = default;
    LegacyUIFreeScrollTableView(const LegacyUIFreeScrollTableView&) = delete;

    void Init(std::int32_t xNum, std::int32_t yNum) { Init(xNum, yNum, xNum * yNum); }
    void Init(std::int32_t xNum, std::int32_t yNum, std::int32_t dataNum);
    void Init(std::int32_t dataNum); // without columns and rows for cells
    void SetItemNum(std::int32_t xNum, std::int32_t yNum, std::int32_t dataNum);
    void ClearItems() { DestroyItems(); } // doesn't call PreDestroyCalledFromTableView
    void LocateScrollItems() override;
    void SetLayoutOrder(LayoutOrder order);
    LayoutOrder GetLayoutOrder() const { return _layoutOrder; }

    void SetScrollPosition(float x, float y); // the content's place, from which it may glide on
    void SetScrollNormalizedPosition(float x, float y);
    void Destroy(); // the whole object, at once

private:
    struct Place {
        std::int32_t column, row;
        bool operator==(const Place&) const = default;
    };

    void RecycleItems() override;
    bool IsDrag(engine::Vector2 moved) const override;

    void InitItems();
    void SortItems(Place from, Place to);
    void Locate(LegacyUITableViewItemBase& item, Place place) const;
    void Show(const LegacyUITableViewItemBase& item, Place place) const;

    // These turn an index into a place in a grid that is filled in the layout order, and back.
    Place GetPlace(std::int32_t index, std::int32_t columns, std::int32_t rows) const;
    std::int32_t GetIndex(Place place, std::int32_t columns, std::int32_t rows) const;
    Place GetFirstPlace() const { return GetPlace(_viewIndex, _columnCount, _rowCount); }
    Place GetPlaceInView() const;
    std::int32_t GetShownCount() const; // 0 while there are too few cells

    std::int32_t _rowItemCount = 0, _columnItemCount = 0; // the grid of the cells
    LayoutOrder _layoutOrder = LayoutOrder::Column;
    std::vector<std::unique_ptr<LegacyUITableViewItemBase>> _sorted; // a member only to keep its memory
};

} // namespace game
