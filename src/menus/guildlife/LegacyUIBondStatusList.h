/*
 * Shows rows of data in a scrolling panel with a small, fixed set of cells. SetRows hands the data
 * to the scroll area, which calls back through the private listener interface to have a cell
 * filled with a row. CELL provides its size, the footer height and SetData; DATA is the row type
 * that SetData accepts.
 */
#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <memory>
#include <string_view>
#include <utility>
#include <vector>

namespace game {

// A read-only list of statistics in a panel. It is anchored to the panel's top edge, and updated by its owner once per
// frame.
template <class DATA, class CELL>
class LegacyUIBondStatusList : private LegacyUITableViewListener {
public:
    LegacyUIBondStatusList(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
        : _node(parent, "BondStatus"), _scrollArea(_node.GetTransform(), "ScrollArea") {
        // Two more cells than fit completely, for rows partly visible at the top and bottom: a
        // height of 60 gives 470 / 60 + 2 = 9 cells, a height of 52 gives 11.
        constexpr std::int32_t cellCount = ScrollAreaHeight / CELL::Height + 2;
        _node.SetAnchor(RectTransformAnchor::Top);
        _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, CELL::Width, CELL::Height,
                                           ScrollAreaWidth, ScrollAreaHeight, *this, uiCreator);
        _scrollArea.CreateMenuItems(
            cellCount, [&] { return std::make_unique<CELL>(_scrollArea.GetContentRectTransform(), uiCreator); });
    }
    // The scroll area is given this object as its listener, so a copy would have a scroll area
    // that reports to the original.
    LegacyUIBondStatusList(const LegacyUIBondStatusList&) = delete;
    // Removes the scroll area before the node that contains it.
    void Destroy() {
        _scrollArea.Destroy();
        _node.Destroy();
    }

    void SetRows(std::vector<DATA> rows) {
        // The data goes first, so that InitList works with the new rows.
        _scrollArea.SetData(std::move(rows));
        _scrollArea.InitList();
    }
    void ShowEmptyText(std::string_view text, const LegacyUICreator& uiCreator) {
        _scrollArea.ShowEmptyText(text, uiCreator);
    }
    // Call it after SetRows to restore the scroll position.
    void SetPrevScrollPosition() { _scrollArea.SetPrevScrollPosition(); }

    void Update() { _scrollArea.Update(); }
    void UpdateLoopAnimation(float t) { _scrollArea.UpdateLoopAnimation(t); }
    void SetActive(bool active) { _node.SetActive(active); }
    void SetEnableControl(bool enabled) { _scrollArea.SetEnableControl(enabled); }
    void SetPosition(float x, float y) { _node.SetPosition(x, y); }
    void SetSize(float width, float height) {
        // For a height of 580 and a footer of 75, the area is 580 - 5 - 75 = 500 high and sits at
        // y = -255, half its height below the header. The width affects the panel alone.
        const float areaHeight = height - HeaderSize - CELL::FooterHeight;
        _node.SetSize(width, height);
        _scrollArea.SetScrollAreaAndScrollbarSize(ScrollAreaWidth, areaHeight);
        _scrollArea.SetPosition(0, -areaHeight / 2 - HeaderSize);
    }

private:
    static constexpr std::int32_t ScrollAreaWidth = 490, ScrollAreaHeight = 470;
    static constexpr float HeaderSize = 5;

    // viewIndex selects the cell and dataIndex the row, which differ once the list has scrolled.
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override {
        _scrollArea.GetItem(viewIndex).SetData(_scrollArea.GetData(dataIndex));
    }
    // The listener interface requires these, but the rows don't react to clicks.
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent&, std::int32_t) override {}

    // Must stay before _scrollArea, whose constructor uses the node's transform.
    LegacyUIObjectBase _node;
    LegacyUIListBase<DATA, CELL> _scrollArea;
};

} // namespace game
