#pragma once

#include "ui/widgets/list/LegacyUITableViewBase.h"

namespace game {

// A table view that scrolls in both directions. Its cells must cover the view plus one line in each direction. Surplus
// cells are hidden. It is used like LegacyUITableView, except that Init also fills the cells.
class LegacyUIFreeScrollTableView final : public LegacyUITableViewBase {
public:
    enum class LayoutOrder : std::int32_t {
        Column = 0, // data rows are arranged from left to right, then down
        Row = 1,    // data rows are arranged from top to bottom, then to the right
    };

    LegacyUIFreeScrollTableView() = default;
    LegacyUIFreeScrollTableView(const LegacyUIFreeScrollTableView&) = delete;

    void Init(std::int32_t xNum, std::int32_t yNum) { Init(xNum, yNum, xNum * yNum); }
    void Init(std::int32_t xNum, std::int32_t yNum, std::int32_t dataNum);
    void Init(std::int32_t dataNum); // the owner positions the cells
    void SetItemNum(std::int32_t xNum, std::int32_t yNum, std::int32_t dataNum);
    void ClearItems() { DestroyItems(); } // doesn't call PreDestroyCalledFromTableView
    void LocateScrollItems() override;
    void SetLayoutOrder(LayoutOrder order);
    LayoutOrder GetLayoutOrder() const { return _layoutOrder; }

    void SetScrollPosition(float x, float y); // moves the content, without stopping its inertia
    void SetScrollNormalizedPosition(float x, float y);
    void Destroy(); // destroys the whole object immediately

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

    // Functions that convert between an index and a position in a grid, which is filled in the layout order.
    Place GetPlace(std::int32_t index, std::int32_t columns, std::int32_t rows) const;
    std::int32_t GetIndex(Place place, std::int32_t columns, std::int32_t rows) const;
    Place GetFirstPlace() const { return GetPlace(_viewIndex, _columnCount, _rowCount); }
    Place GetPlaceInView() const;
    std::int32_t GetShownCount() const; // number of cells in the grid, or 0 until the owner has added them all

    std::int32_t _rowItemCount = 0, _columnItemCount = 0; // size of the grid of cells
    LayoutOrder _layoutOrder = LayoutOrder::Column;
    std::vector<std::unique_ptr<LegacyUITableViewItemBase>> _sorted; // only a member so that its memory can be reused
};

} // namespace game
