#pragma once

#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace game {

// The window beside the side panel with rows to choose from, each shown by a cell:
//
//     class Cell : public LegacyUITableViewItemBase {
//     public:
//         static constexpr std::int32_t Width = 512, Height = 68;
//         Cell(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
//         void SetData(const Row& row);
//         std::int32_t allIndex = 0; // the row that it shows; the window sets it
//     };
//
//     LegacyUIListWindow<Row, Cell> _list{canvas, uiCreator};
//     _list.onChosen = [this](const Row& row) { ... };
//     _list.SetRows(rows);
//     _list.StartOpenAnimation();
//
// The menu updates it once a frame.
template <class DATA, class CELL>
class LegacyUIListWindow : private LegacyUITableViewListener {
public:
    static constexpr float Width = 552, Height = 636;
    static constexpr std::int32_t ScrollAreaWidth = 512, ScrollAreaHeight = 512;

    LegacyUIListWindow(UICanvas& canvas, const LegacyUICreator& uiCreator)
        : _animObject(canvas.getTransform(), "ListWindow"),
          _window(_animObject.GetTransform(), uiCreator),
          _list(_animObject.GetTransform(), "ScrollArea") {
        constexpr std::int32_t lines = (ScrollAreaHeight + CELL::Height - 1) / CELL::Height + 1;
        _list.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, CELL::Width, CELL::Height,
                                     ScrollAreaWidth, ScrollAreaHeight, *this, uiCreator);
        _list.CreateMenuItems(lines * kColumns, [&] {
            return std::make_unique<CELL>(_list.GetContentRectTransform(), uiCreator);
        });
        _animObject.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
        _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
        _animObject.SetLoopObject(&_list);
        _animObject.SetSize(Width, Height);
        _animObject.SetActive(false);
        _window.SetSize(Width, Height);
    }
    LegacyUIListWindow(const LegacyUIListWindow&) = delete;
    void Destroy() {
        _list.Destroy();
        _animObject.Destroy();
    }

    std::function<void(const DATA& row)> onChosen;

    LegacyUIMenuWindow& GetWindow() { return _window; } // for its title and buttons
    void SetRows(std::vector<DATA> rows) {
        _list.SetData(std::move(rows));
        const std::int32_t count = _list.GetDataCount();
        _list.InitList(kColumns, (count + kColumns - 1) / kColumns, count);
    }
    void ScrollTo(std::int32_t row) { _list.SetScrollPositionByDataIndex(row); }
    void SetScrollEnabled(bool enabled) { _list.SetScrollAreaEnabled(enabled); }

    void Update() { _list.Update(); }
    void LocateObject() { // again when the screen has another size
        const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
        _animObject.SetPosition(coords.getLeftX() + kSidePanelWidth + Width / 2, coords.getBottomY() + Height / 2 - 2);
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
    void SetEnableControl(bool enabled) {
        _list.SetEnableControl(enabled);
        _window.SetEnableControl(enabled);
    }

private:
    static constexpr std::int32_t kColumns = ScrollAreaWidth / CELL::Width;
    static constexpr float kSidePanelWidth = 160 - 16;

    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override {
        CELL& cell = _list.GetItem(viewIndex);
        const bool hasData = dataIndex < _list.GetDataCount();
        cell.SetActive(hasData);
        if (!hasData)
            return;
        cell.allIndex = dataIndex;
        cell.SetData(_list.GetData(dataIndex));
    }
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t) override {
        const CELL* cell = _list.FindItem(event);
        if (!cell || !onChosen)
            return;
        const DATA row = _list.GetData(cell->allIndex); // the owner may fill the list anew
        onChosen(row);
    }

    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIListBase<DATA, CELL> _list;
};

} // namespace game
