/*
 * Implements a scrolling list once for both row types, with a fixed set of cells that are refilled
 * as the list scrolls. UpdateItemList hands the rows to the scroll area, which calls back through
 * UpdateItem to fill a cell and through OnPointerUp when a touch ends. A hit on a cell's icon is
 * passed on to pointerUpCallBack.
 */
#pragma once

#include "menus/quest/LegacyUIQuestProgressItem.h"
#include "menus/quest/LegacyUIQuestRewardItem.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <functional>
#include <string_view>
#include <vector>

namespace game {

// A list of rewards or objectives. Only the icons respond to taps. The owner must update it once per frame.
template <class ROW, class CELL>
class LegacyUIQuestItemList final : private LegacyUITableViewListener {
public:
    // CELL needs the constants Width and Height, a constructor taking a parent and the creator,
    // SetData, GetPushedButtonFlag and a member named data that converts to ROW. The message and
    // creator are kept by reference, so they must outlive the list.
    LegacyUIQuestItemList(engine::RectTransform& parent, std::int32_t cellCount, const FieldMessageResource& message,
                          const LegacyUICreator& uiCreator)
        : _message(message), _uiCreator(uiCreator), _scrollArea(parent, "ScrollArea") {
        _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, CELL::Width, CELL::Height,
                                           CELL::Width, CELL::Height, *this, uiCreator);
        _scrollArea.CreateMenuItems(
            cellCount, [&] { return std::make_unique<CELL>(_scrollArea.GetContentRectTransform(), uiCreator); });
        _scrollArea.SetAnchor(RectTransformAnchor::Top);
        _scrollArea.AttachInputNavigation(_navigation);
    }
    // The scroll area has been given this object as its listener, so a copy would leave it calling
    // the original.
    LegacyUIQuestItemList(const LegacyUIQuestItemList&) = delete;
    void Destroy() { _scrollArea.Destroy(); }

    std::function<void(const ROW& row)> pointerUpCallBack;

    void UpdateItemList(std::vector<ROW> rows, std::string_view emptyText) {
        // The rows must be in place before InitList, since UpdateItem reads them back from the
        // scroll area.
        _scrollArea.SetData(std::move(rows));
        _scrollArea.InitList();
        _scrollArea.ShowEmptyText(emptyText, _uiCreator);
    }
    void SetPrevScrollPosition() { _scrollArea.SetPrevScrollPosition(); }

    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) { // arrow keys scroll the list
        _navigation.InputNavigationMove(event);
    }

    void Update() { _scrollArea.Update(); }
    void UpdateLoopAnimation(float t) { _scrollArea.UpdateLoopAnimation(t); }
    void SetActive(bool active) { _scrollArea.SetActive(active); }
    void SetEnableControl(bool enabled) { _scrollArea.SetEnableControl(enabled); }
    void SetPosition(float x, float y) { _scrollArea.SetPosition(x, y); }
    void SetSize(float width, float height) { _scrollArea.SetScrollAreaAndScrollbarSize(width, height); }

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override {
        // viewIndex selects one of the cellCount cells and dataIndex the row it shows now, so a
        // cell must not keep anything from its previous row.
        _scrollArea.GetItem(viewIndex).SetData(_scrollArea.GetData(dataIndex), _message);
    }
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t) override {
        // The cell is looked up from the event, and there may be none at that point. A touch on a
        // cell but beside its icon does nothing.
        const CELL* const cell = _scrollArea.FindItem(event);
        if (cell && cell->GetPushedButtonFlag(event) && pointerUpCallBack)
            pointerUpCallBack(ROW(cell->data)); // pass a copy, since the owner may refill the list
    }

    const FieldMessageResource& _message;
    const LegacyUICreator& _uiCreator;
    LegacyUIListBase<ROW, CELL> _scrollArea;
    LegacyUITableViewInputNavigation _navigation;
};

using LegacyUIQuestRewardItemList = LegacyUIQuestItemList<UIQuestRewardItemData, LegacyUIQuestRewardItem>;
using LegacyUIQuestProgressItemList = LegacyUIQuestItemList<UIQuestProgressItemData, LegacyUIQuestProgressItem>;

} // namespace game
