/*
 * Fills one market row from a UIExhibitItemData. SetData chooses between an offer on the market,
 * an occupied stall slot and a free slot. In each case ShowItem writes the item's own fields
 * first, then the explanation and button label are set to match. ShowPrice serves both offers and
 * running stall slots, so their time and price look alike.
 */
#include "menus/market/LegacyUIExhibitSlotButton.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/MarketMenuMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"

namespace game {

LegacyUIExhibitSlotButton::LegacyUIExhibitSlotButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                     const FieldMessageResource& message,
                                                     const MasterDatas& masterDatas)
    : LegacyUIItemButton(parent, message, uiCreator), _message(message), _masterDatas(masterDatas) {
    // SetData and its helpers don't set these four, so the values given here aren't refreshed when
    // the row gets another item.
    SetItemLevel(0, 0);
    SetLimitBreak(0, 0);
    SetSlot();
    SetItemLocked();
}

void LegacyUIExhibitSlotButton::SetData(const UIExhibitItemData& data) {
    using No = MarketMenuMsgNo;
    using State = ExhibitStateCodeParameter;
    const Message& texts = _message.marketMenuMessage;
    // An offer takes precedence: if both optionals were filled, slotData would be ignored. With
    // neither, the row is a free slot.
    if (const auto& offer = data.marketItemData) {
        ShowItem(data.itemData, offer->ItemNum);
        ShowPrice(offer->RemainingTime, offer->Price);
        SetButtonText(texts.GetMessage(No::MARKET_MENU_EXHIBIT_BUY));
    } else if (const auto& slot = data.slotData) {
        ShowItem(data.itemData, slot->ItemNum);
        ShowSlot(*slot);
        const bool isSold = slot->State == State::Sold;
        SetButtonText(texts.GetMessage(isSold ? No::MARKET_MENU_EXHIBIT_RECEIVE : No::MARKET_MENU_EXHIBIT_CANCEL));
        if (!isSold)
            GetUseButtonImage().SetUVPixel(696, 400, 56, 48);
    } else {
        // Clears the item fields. This has to precede SetItemName, because ShowItem writes an
        // empty name for a null item.
        ShowItem(nullptr, 0);
        SetItemName(texts.GetMessage(No::MARKET_MENU_EXHIBIT_EMPTY));
        SetItemExplanation("");
        SetButtonText(texts.GetMessage(No::MARKET_MENU_EXHIBIT_EXHIBIT), true);
    }
    SetSelectCursor(false);
}

// A null item resets each field to its neutral value, so a reused row drops its former item. The
// count appears only for stackable items; for others it is ignored.
void LegacyUIExhibitSlotButton::ShowItem(const ItemData* item, std::int32_t count) {
    SetAwaken(item ? item->awakenType : ItemAwakenType::None);
    SetRareRank(item ? item->rareRank : 0);
    SetIcon(item ? item->id : 0, _masterDatas);
    SetElementalIcon(item ? item->elementalType : ElementalType{});
    SetItemName(item ? item->name : "");
    SetItemStack(item && item->IsStack()
                     ? TextUtil::Replace(_message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_ITEM_STACK),
                                         std::to_string(count))
                     : "");
}

void LegacyUIExhibitSlotButton::ShowPrice(std::int32_t minutes, std::int32_t price) {
    // From 60 minutes on, only whole hours are shown, rounded down: 59 stays 59 minutes, while 60
    // and 119 both give 1 hour.
    const bool isLong = minutes > 59;
    SetItemExplanation(TextUtil::Replace(
        _message.marketMenuMessage.GetMessage(isLong ? MarketMenuMsgNo::MARKET_MENU_EXHIBIT_REMAINING_TIME_HOUR
                                                     : MarketMenuMsgNo::MARKET_MENU_EXHIBIT_REMAINING_TIME_MINUTE),
        std::to_string(isLong ? minutes / 60 : minutes), TextUtil::GetNumberTextWithComma(price)));
}

void LegacyUIExhibitSlotButton::ShowSlot(const BazarExhibitParameter& slot) {
    const Message& texts = _message.marketMenuMessage;
    // Only a running exhibition has a remaining time to show. A sold slot keeps its price, and
    // Unknown blanks the text.
    switch (slot.State) {
        case ExhibitStateCodeParameter::Exhibition:
            return ShowPrice(slot.RemainingTime, slot.Price);
        case ExhibitStateCodeParameter::Sold:
            return SetItemExplanation(TextUtil::Replace(texts.GetMessage(MarketMenuMsgNo::MARKET_MENU_EXHIBIT_SOLD),
                                                        TextUtil::GetNumberTextWithComma(slot.Price)));
        case ExhibitStateCodeParameter::Expiration:
            return SetItemExplanation(texts.GetMessage(MarketMenuMsgNo::MARKET_MENU_EXHIBIT_END));
        case ExhibitStateCodeParameter::Unknown:
            return SetItemExplanation("");
    }
}

} // namespace game
