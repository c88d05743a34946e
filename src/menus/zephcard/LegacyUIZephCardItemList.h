#pragma once

#include "menus/zephcard/LegacyUIZephCardItem.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <functional>

namespace game {

// The player's cards, in the order of their table. Rows can be selected to see the card or, while a deck is made, to
// put it into the deck. The list only marks its rows; the menu changes the deck.
class LegacyUIZephCardItemList {
public:
    using ListMode = ZephCardListMode;

    LegacyUIZephCardItemList(UICanvas& uiCanvas, const LegacyUICreator& uiCreator, const ZephCardMenuContext& context);
    LegacyUIZephCardItemList(const LegacyUIZephCardItemList&) = delete;
    void Destroy() { _window.Destroy(); }

    // Hears of a touched row, whose marks have changed already.
    std::function<void(const LegacyUIZephCardItemData& data, ListMode mode)> onPointerUpCallback;

    void Update() { _window.Update(); }
    void SetListMode(ListMode mode);
    void SetEditingDeckData(const ZephCardDeck& deck);           // marks the deck's cards, and selects nothing
    void SelectItemByData(const LegacyUIZephCardItemData& data); // does the same as a touch of the row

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
