#pragma once

#include "menus/zephcard/LegacyUIZephCardItem.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <functional>

namespace game {

// The player's cards, in table order. The player selects rows to view a card or, in the deck editor, to add it to the
// deck. The list only marks its rows; the menu changes the deck.
class LegacyUIZephCardItemList {
public:
    using ListMode = ZephCardListMode;

    LegacyUIZephCardItemList(UICanvas& uiCanvas, const LegacyUICreator& uiCreator, const ZephCardMenuContext& context);
    LegacyUIZephCardItemList(const LegacyUIZephCardItemList&) = delete;
    void Destroy() { _window.Destroy(); }

    // Called when a row is tapped, after the list has marked or unmarked it.
    std::function<void(const LegacyUIZephCardItemData& data, ListMode mode)> onPointerUpCallback;

    void Update() { _window.Update(); }
    void SetListMode(ListMode mode);
    void SetEditingDeckData(const ZephCardDeck& deck);           // marks the deck's cards, and clears the selection
    void SelectItemByData(const LegacyUIZephCardItemData& data); // same as tapping the row

    void LocateObject() { _window.LocateObject(); }
    void SetEnableControl(bool enabled) { _window.SetEnableControl(enabled); }
    void StartOpenAnimation() { _window.StartOpenAnimation(); }
    void StartCloseAnimation() { _window.StartCloseAnimation(); }
    bool IsAnimation() const { return _window.IsAnimation(); }

private:
    void Touch(std::int32_t index, bool isButton);
    void Select(std::int32_t index, bool selected);

    ListMode _mode = ListMode::Info;
    LegacyUIListWindow<LegacyUIZephCardItemData, LegacyUIZephCardItem> _window;
};

} // namespace game
