#pragma once

#include "menus/smithing/UIBlackSmithItemData.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemButton.h"

#include <optional>

namespace game {

// Shows a row of the smith's list. Beside an item's level stands the highest level that the item can reach.
class LegacyUIBlackSmithItem final : public LegacyUIItemButton {
public:
    LegacyUIBlackSmithItem(engine::RectTransform& parent, const FieldMessageResource& message,
                           const LegacyUICreator& uiCreator);

    void SetData(const UIBlackSmithItemData& row, const MasterDatas& masterDatas);
    void ShowSelected(const UIBlackSmithItemData& row); // shows whether the row is chosen now
    void ShowEnabled(bool enabled, bool showCursor);

    std::optional<UIBlackSmithItemData> data;

private:
    void SetLevel(const UIBlackSmithItemData& row, const MasterDatas& masterDatas);

    const FieldMessageResource& _message;
};

} // namespace game
