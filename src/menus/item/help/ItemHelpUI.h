#pragma once

#include "menus/item/help/LegacyUIItemHelpItemList.h"

#include <optional>

namespace game {

class UICanvas;

// The panel of the item help, and its place on the screen. While it is seen, nothing else takes keys and touches. It
// belongs to the menu that shows it, like the ItemHelpState that fills it.
class ItemHelpUI {
public:
    ItemHelpUI(UICanvas& uiCanvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    ~ItemHelpUI() { uiItemHelpItemList.Destroy(); }

    void LocateObjects(); // whenever the menu places its own things
    void TotalizedEnableStatedChanged(bool enabled) { uiItemHelpItemList.TotalizedEnableStatedChanged(enabled); }
    void Close() { uiItemHelpItemList.StartCloseAnimation(); }

    LegacyUIItemHelpItemList uiItemHelpItemList;
};

} // namespace game
