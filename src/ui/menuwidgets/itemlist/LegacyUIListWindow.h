#pragma once

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <algorithm>
#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>
#include <utility>
#include <vector>

namespace game {

// A window beside the side panel with a list of rows to choose from. It is configured by the members of the cell class:
//
//     class Cell : public LegacyUITableViewItemBase {
//     public:
//         static constexpr std::int32_t Width = 512, Height = 68;
//         Cell(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
//         void SetData(const Row& row);
//         void SetSelectCursor(bool show); // optional: for keyboard and gamepad
//         static constexpr std::int32_t ScrollAreaHeight = 448; // optional: leaves space above the rows
//         static constexpr std::int32_t ScrollAreaY = -30; // optional: leaves space below them
//         static constexpr std::int32_t ScrollAreaWidth = 448; // optional: for a narrower window
//         void SetSelected(bool selected); // optional: if rows stay selected
//         PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const; // optional: for buttons
//         static constexpr bool IsGrid = true; // optional: a grid that scrolls in both directions, see SetGrid
//         std::int32_t allIndex = 0; // index of the row it shows, set by the window
//     };
//
//     LegacyUIListWindow<Row, Cell> _list{canvas, uiCreator};
//     _list.onChosen = [this](const Row& row) { ... };
//     _list.SetRows(rows);
//     _list.StartOpenAnimation();
//
// The menu calls Update once a frame.
template <class DATA, class CELL>
class LegacyUIListWindow : private LegacyUITableViewListener {
public:
    static constexpr std::int32_t ScrollAreaWidth = [] {
        if constexpr (requires { CELL::ScrollAreaWidth; })
            return CELL::ScrollAreaWidth;
        else
            return 512;
    }();
    static constexpr float Width = ScrollAreaWidth + 40, Height = 636;
    static constexpr std::int32_t ScrollAreaHeight = [] {
        if constexpr (requires { CELL::ScrollAreaHeight; })
            return CELL::ScrollAreaHeight;
        else
            return 512;
    }();
    static constexpr std::int32_t ScrollAreaY = [] {
        if constexpr (requires { CELL::ScrollAreaY; })
            return CELL::ScrollAreaY;
        else
            return (ScrollAreaHeight - 512) / 2;
    }();

    // `cellArguments` are passed to each cell's constructor, after `uiCreator`.
    template <class... CellArguments>
    LegacyUIListWindow(UICanvas& canvas, const LegacyUICreator& uiCreator, const CellArguments&... cellArguments)
        : _animObject(canvas.getTransform(), "ListWindow"),
          _window(_animObject.GetTransform(), uiCreator),
          _list(_animObject.GetTransform(), "ScrollArea") {
        _list.CreateScrollAreaObject(
            kIsGrid ? LegacyUITableView::ScrollDirection::Both : LegacyUITableView::ScrollDirection::Vertical,
            CELL::Width, CELL::Height, ScrollAreaWidth, ScrollAreaHeight, *this, uiCreator);
        _list.SetPosition(0, ScrollAreaY);
        const auto createCell = [&] {
            return std::make_unique<CELL>(_list.GetContentRectTransform(), uiCreator, cellArguments...);
        };
        if constexpr (kIsGrid) // SetGrid creates the cells of a grid later
            _createCell = createCell;
        else
            _list.CreateMenuItems(kLines * kColumns, createCell);
        _animObject.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
        _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
        _animObject.SetLoopObject(&_list);
        _animObject.SetSize(Width, Height);
        _animObject.SetActive(false);
        _window.SetSize(Width, Height);
        _list.AttachInputNavigation(_navigation);
        _navigation.selectCallback = [this](std::int32_t index) {
            ShowCursor(index, _navigation.GetListViewShowSelectCursor());
        };
        _navigation.deselectCallback = [this](std::int32_t index) { ShowCursor(index, false); };
    }
    LegacyUIListWindow(const LegacyUIListWindow&) = delete;
    void Destroy() {
        _list.Destroy();
        _animObject.Destroy();
    }

    std::function<void(const DATA& row)> onChosen;
    // If this callback is set, it replaces onChosen, and a tapped row stays selected until it is tapped again. `row` is
    // null if no row is selected any more.
    std::function<void(const DATA* row, bool isTapped)> onSelected;
    // Called when a button of a row is pressed, with the cell's PushedButtonType. The confirm key has the effect of the
    // button Use. If this callback isn't set, a button has the same effect as its row.
    std::function<void(const DATA& row, std::int32_t button)> onButton;

    LegacyUIMenuWindow& GetWindow() { return _window; } // for setting the title and buttons
    const LegacyUIMenuWindow& GetWindow() const { return _window; }
    template <class Call>
    void ForEachCell(Call call) { // calls the function for each cell that shows a row
        for (std::int32_t i = 0; i < _list.GetItemCount(); ++i)
            if (_list.GetItem(i).IsActive())
                call(_list.GetItem(i));
    }
    void SetRows(std::vector<DATA> rows) { // also clears the selection
        _selectedIndex = -1;
        _list.SetData(std::move(rows));
        const std::int32_t count = _list.GetDataCount();
        _list.InitList(kColumns, (count + kColumns - 1) / kColumns, count);
    }
    void SetGrid(std::vector<DATA> rows, std::int32_t columns) { // fills the grid row by row
        const auto count = static_cast<std::int32_t>(rows.size()), lines = (count + columns - 1) / columns;
        if (const std::int32_t cells = columns * std::min(lines, kLines); cells != _list.GetItemCount())
            _list.CreateMenuItems(cells, _createCell);
        _selectedIndex = -1;
        _list.SetData(std::move(rows));
        _list.InitList(columns, lines, count);
        _list.SetScrollAreaAndScrollbarSize(std::min(columns * CELL::Width, ScrollAreaWidth),
                                            std::min(lines * CELL::Height, ScrollAreaHeight));
    }
    std::int32_t GetRowCount() const { return _list.GetDataCount(); }
    DATA& GetRow(std::int32_t index) { return _list.GetData(index); }
    template <class Match>
    std::int32_t FindRow(Match match) { // returns the row's index, or -1
        for (std::int32_t i = 0; i < GetRowCount(); ++i)
            if (match(GetRow(i)))
                return i;
        return -1;
    }
    void RefreshRows() { // call this after changing the data of rows
        ForEachCell([this](CELL& cell) { ShowRow(cell, cell.allIndex); });
    }
    void Select(std::int32_t index) { // -1 clears the selection; selecting a row again doesn't deselect it
        if (index != _selectedIndex)
            ChangeSelection(index, false);
    }
    std::int32_t GetSelectedIndex() const { return _selectedIndex; }
    void ShowEmptyText(std::string_view text, const LegacyUICreator& uiCreator) { // call this if there are no rows
        _list.ShowEmptyText(text, uiCreator);
    }
    void ScrollTo(std::int32_t row) { _list.SetScrollPositionByDataIndex(row); }
    void SetPrevScrollPosition() { _list.SetPrevScrollPosition(); } // restores the position from before SetRows
    // The scroll position, to restore it after the list has shown other rows.
    struct PrevScrollData {
        engine::Vector2 scrollPosition;
        std::int32_t listViewSelectCursorIndex = -1, listViewTop = 0;
    };
    PrevScrollData GetScrollData() const {
        return {_list.GetContentRectTransform().GetAnchoredPosition(), _navigation.GetListViewSelectCursorIndex(),
                _navigation.GetListViewTop()};
    }
    void SetScrollData(const PrevScrollData& data) {
        _list.SetScrollPosition(data.scrollPosition.x, data.scrollPosition.y);
        _navigation.SetListViewSelectCursorByIndex(data.listViewSelectCursorIndex);
        _navigation.SetListViewTop(data.listViewTop);
    }
    void SetScrollArea(float height, float y) { // for pages that need other content above or below the rows
        _list.SetPosition(0, y);
        _list.SetScrollAreaAndScrollbarSize(ScrollAreaWidth, height);
    }
    void SetArrowOffset(float offset) { _list.SetArrowOffset(offset); } // distance between arrows and rows
    void SetScrollEnabled(bool enabled) { _list.SetScrollAreaEnabled(enabled); }

    void Update() { _list.Update(); }
    // Positions the window. Call this again when the screen is resized. `bottom` is the distance from the lower edge of
    // the screen's safe area.
    void LocateObject(float bottom = 0) {
        const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
        _animObject.SetPosition(coords.getLeftX() + kSidePanelWidth + Width / 2,
                                coords.getBottomY() + bottom + Height / 2 - 2);
    }
    // Places the window at the right edge instead of beside the side panel. The menu has to set its exact position.
    void StandAtRight() {
        _animObject.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
        _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    }
    void StandInMiddle() { // centres the window, for menus without a side panel
        _animObject.SetAnchor(RectTransformAnchor::Center);
        _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::Zoom);
    }
    engine::Vector2 GetSize() const { return _animObject.GetSize(); }
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    void SetSize(float width, float height) {
        _animObject.SetSize(width, height);
        _window.SetSize(width, height);
        _list.SetScrollAreaAndScrollbarSize(ScrollAreaWidth, height - (Height - ScrollAreaHeight));
    }
    void StartOpenAnimation() {
        _animObject.StartOpenAnimation();
        SetEnableControl(true);
    }
    void StartCloseAnimation() {
        _animObject.StartCloseAnimation();
        SetEnableControl(false);
    }
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    bool IsActive() const { return _animObject.IsActive(); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    void SetEnableControl(bool enabled) {
        _list.SetEnableControl(enabled);
        _window.SetEnableControl(enabled);
    }

    // Functions for the keyboard and gamepad cursor, which is hidden by default.
    void SetListViewShowSelectCursor(bool show) {
        _navigation.SetListViewShowSelectCursor(show);
        ShowCursor(_navigation.GetListViewSelectCursorIndex(), show);
    }
    // Moves the cursor to the first row.
    void SetListViewDefaultSelectCursorAndScroll() { SetListViewSelectCursorByIndex(GetRowCount() > 0 ? 0 : -1); }
    void SetListViewSelectCursorByIndex(std::int32_t index) { // also scrolls to the row
        _navigation.SetListViewSelectCursorByIndex(index);
        if constexpr (kIsGrid)
            _navigation.SetListViewSelectCursorFreeScrollPosition();
        else
            _navigation.SetListViewSelectCursorScrollPosition();
    }
    void SetListViewRefreshSelectCursor() { // call this after rows were removed
        _navigation.SetListViewSelectCursorByIndex(
            std::min(_navigation.GetListViewSelectCursorIndex(), GetRowCount() - 1));
        _navigation.SetListViewTopFromSelectCursor();
    }
    bool HasListViewSelectCursor() const { return _navigation.HasListViewSelectCursor(); }
    const DATA* GetListViewSelectCursorData() { // row at the cursor, or null
        return HasListViewSelectCursor() ? &_list.GetData(_navigation.GetListViewSelectCursorIndex()) : nullptr;
    }
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
        _navigation.InputNavigationMove(event);
        if (onSelected && HasListViewSelectCursor())
            Select(_navigation.GetListViewSelectCursorIndex());
    }
    void InputNavigationSubmit() {
        if (!HasListViewSelectCursor())
            return;
        const std::int32_t index = _navigation.GetListViewSelectCursorIndex();
        if constexpr (kHasButtons)
            if (onButton)
                return PushButton(index, CELL::PushedButtonType::Use);
        Choose(index);
    }

private:
    static constexpr std::int32_t kColumns = ScrollAreaWidth / CELL::Width;
    static constexpr std::int32_t kLines = (ScrollAreaHeight + CELL::Height - 1) / CELL::Height + 1;
    static constexpr bool kIsGrid = requires { CELL::IsGrid; };
    static constexpr bool kHasButtons = requires(const CELL& cell, const engine::PointerEvent& event) {
        cell.GetPushedButtonType(event);
    };
    static constexpr float kSidePanelWidth = 160 - 16;

    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override {
        CELL& cell = _list.GetItem(viewIndex);
        const bool hasData = dataIndex < _list.GetDataCount();
        cell.SetActive(hasData);
        if (hasData)
            ShowRow(cell, dataIndex);
    }
    void ShowRow(CELL& cell, std::int32_t index) {
        cell.allIndex = index;
        cell.SetData(_list.GetData(index));
        if constexpr (requires { cell.SetSelected(true); })
            cell.SetSelected(index == _selectedIndex);
        if (index == _navigation.GetListViewSelectCursorIndex())
            ShowCursor(index, _navigation.GetListViewShowSelectCursor());
    }
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t) override {
        const CELL* cell = _list.FindItem(event);
        if (!cell)
            return;
        if (HasListViewSelectCursor())
            _navigation.OnPointerUp(cell->allIndex);
        if constexpr (kHasButtons)
            if (const auto button = cell->GetPushedButtonType(event);
                onButton && button != CELL::PushedButtonType::Base)
                return PushButton(cell->allIndex, button);
        if (onSelected)
            ChangeSelection(cell->allIndex, true);
        else
            Choose(cell->allIndex);
    }
    template <class Button>
    void PushButton(std::int32_t index, Button button) {
        const DATA row = _list.GetData(index);
        onButton(row, static_cast<std::int32_t>(button));
    }
    void ChangeSelection(std::int32_t index, bool isTapped) {
        _selectedIndex = index == _selectedIndex ? -1 : index;
        if constexpr (requires(CELL & cell) { cell.SetSelected(true); })
            ForEachCell([this](CELL& cell) { cell.SetSelected(cell.allIndex == _selectedIndex); });
        if (!onSelected)
            return;
        if (_selectedIndex < 0)
            return onSelected(nullptr, isTapped);
        const DATA row = _list.GetData(_selectedIndex);
        onSelected(&row, isTapped);
    }
    void Choose(std::int32_t index) {
        const DATA row = _list.GetData(index); // copy the row, because the owner can refill the list
        if (onChosen)
            onChosen(row);
    }
    void ShowCursor(std::int32_t index, bool show) {
        if constexpr (requires(CELL & cell) { cell.SetSelectCursor(show); })
            for (std::int32_t i = 0; i < _list.GetItemCount(); ++i)
                if (_list.GetItem(i).IsActive() && _list.GetItem(i).allIndex == index)
                    _list.GetItem(i).SetSelectCursor(show);
    }

    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIListBase<DATA, CELL> _list;
    LegacyUITableViewInputNavigation _navigation;
    std::int32_t _selectedIndex = -1;
    std::function<std::unique_ptr<CELL>()> _createCell; // only set for grids
};

} // namespace game
