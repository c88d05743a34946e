#pragma once

#include "menus/smithing/UIBlackSmithItemData.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemButton.h"

#include <optional>

namespace game {

// A row of the smithing list. It shows an item's level and its maximum level.
class LegacyUIBlackSmithItem final : public LegacyUIItemButton {
public:
    LegacyUIBlackSmithItem(engine::RectTransform& parent, const FieldMessageResource& message,
                           const LegacyUICreator& uiCreator);

    void SetData(const UIBlackSmithItemData& row, const MasterDatas& masterDatas);
    void ShowSelected(const UIBlackSmithItemData& row); // updates the selection marker and the button's text
    void ShowEnabled(bool enabled, bool showCursor);

    std::optional<UIBlackSmithItemData> data;

private:
    void SetLevel(const UIBlackSmithItemData& row, const MasterDatas& masterDatas);

    const FieldMessageResource& _message;
};

} // namespace game
