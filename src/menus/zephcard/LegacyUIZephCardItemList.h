#pragma once

#include "menus/zephcard/LegacyUIZephCardItem.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <functional>

namespace game {

// The cards that the player has, in the order of their table. Each row can be shown or, while a deck is made, be put
// into it. The list only marks its rows: what that means for the deck is up to the menu.
class LegacyUIZephCardItemList {
public:
    using ListMode = ZephCardListMode;

    LegacyUIZephCardItemList(UICanvas& uiCanvas, const LegacyUICreator& uiCreator, const ZephCardMenuContext& context);
    LegacyUIZephCardItemList(const LegacyUIZephCardItemList&) = delete;
    void Destroy() { _window.Destroy(); }

    // The touched row as it is now: selected or not, and in the deck or not.
    std::function<void(const LegacyUIZephCardItemData& data, ListMode mode)> onPointerUpCallback;

    void Update() { _window.Update(); }
    void SetListMode(ListMode mode);
    void SetEditingDeckData(const ZephCardDeck& deck);           // marks its cards, and selects none
    void SelectItemByData(const LegacyUIZephCardItemData& data); // as if its row was touched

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
