#pragma once

#include "net/message/shop/BazarMessages.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemButton.h"

#include <optional>

namespace game {

// The contents of a market row: a slot of the player's own stall, or an offer.
struct UIExhibitItemData {
    std::optional<BazarExhibitParameter> slotData;    // the offer in this slot of the stall; none if free
    std::optional<BazarItemParameter> marketItemData; // an offer on the market; empty in rows of the player's stall
    const ItemData* itemData = nullptr;
};

// A row of the market, with a button for its action.
class LegacyUIExhibitSlotButton : public LegacyUIItemButton {
public:
    LegacyUIExhibitSlotButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                              const FieldMessageResource& message, const MasterDatas& masterDatas);

    void SetData(const UIExhibitItemData& data);
    void SetSelectCursor(bool show) { LegacyUIItemButton::SetSelectCursor(show, engine::Color::White()); }

    std::int32_t allIndex = 0;

private:
    void ShowItem(const ItemData* item, std::int32_t count);
    void ShowPrice(std::int32_t minutes, std::int32_t price);
    void ShowSlot(const BazarExhibitParameter& slot);

    const FieldMessageResource& _message;
    const MasterDatas& _masterDatas;
};

} // namespace game
