#pragma once

#include "menus/item/help/LegacyUIItemHelpItemList.h"

#include <optional>

namespace game {

class UICanvas;

// The panel of the item help, and its layout. While it is visible, it captures all input. It is owned by the menu that
// shows it, like the ItemHelpState that fills it.
class ItemHelpUI {
public:
    ItemHelpUI(UICanvas& uiCanvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    ~ItemHelpUI() { uiItemHelpItemList.Destroy(); }

    void LocateObjects(); // call it whenever the menu updates its own layout
    void TotalizedEnableStatedChanged(bool enabled) { uiItemHelpItemList.TotalizedEnableStatedChanged(enabled); }
    void Close() { uiItemHelpItemList.StartCloseAnimation(); }

    LegacyUIItemHelpItemList uiItemHelpItemList;
};

} // namespace game
