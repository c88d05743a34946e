/*
 * Lets the player pick any number of equipment pieces and turns them into materials. Tapping rows
 * changes the picks, which live in the list itself and are read again at each stage: for the
 * warning about rare pieces, for the trade window and for the request. The convert button and the
 * key both enter through OnPointerUpConvertButton(). The response then restarts the page, so the
 * next conversion begins without picks.
 */
#include "menus/recycle/EquipRecycleStateConvert.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/EquipRecycleMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/recycle/EquipRecycleMenuMain.h"
#include "menus/recycle/EquipRecycleUtil.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/SmithingMessages.h"
#include "net/message/item/TradeMessages.h"
#include "ui/panel/popup/UIFieldTrade.h"

namespace game {
namespace {

using ConvertNo = EquipRecycleMenuMsgNo;

constexpr std::int32_t lowestRareRank = 4; // minimum rarity that triggers a warning

// AlreadyHaveItemGroupId isn't listed here, because its text is in another message table; the
// caller handles it first. Results without a case get the general message.
std::int32_t GetConvertFailure(EquipRecycleResult result) {
    switch (result) {
        case EquipRecycleResult::BagIsFull:
            return ConvertNo::POPUP_CONVERT_FAILURE_BAG_IS_FULL_MESSAGE;
        case EquipRecycleResult::Equipped:
            return ConvertNo::POPUP_CONVERT_FAILURE_EQUIPPED_MESSAGE;
        case EquipRecycleResult::Locked:
            return ConvertNo::POPUP_CONVERT_FAILURE_LOCKED_MESSAGE;
        case EquipRecycleResult::CoreEquipped:
            return ConvertNo::POPUP_CONVERT_FAILURE_JEWEL_EQUIPPED_MESSAGE;
        default:
            return ConvertNo::POPUP_CONVERT_FAILURE_MESSAGE;
    }
}

} // namespace

void EquipRecycleStateConvert::Begin() {
    _uiMenu.uiEquipRecycleEquipList.onPointerUp = [this](const UIItemListData& row) {
        ItemPickList& list = _uiMenu.uiEquipRecycleEquipList;
        // Toggle first, then ask for the new state: the sound tells whether the row is picked now,
        // not whether it was before.
        list.TogglePick(row);
        SoundManager::PlaySE(list.IsPicked(*row.uniqueData) ? SoundConstant::SE_UI_SCREEN_OK
                                                            : SoundConstant::SE_UI_SCREEN_CANCEL);
        UpdateConvertButton();
    };
    SelectEquipment(ListType::Convert, ConvertNo::EXPLANATION_CONVERT);
    // Must follow SelectEquipment(), which clears the picks; the button is thus disabled until a
    // row is tapped.
    UpdateConvertButton();
}

void EquipRecycleStateConvert::UpdateConvertButton() {
    ItemPickList& list = _uiMenu.uiEquipRecycleEquipList;
    list.GetList().SetSpecialActionButtonEnabled(!list.GetPicked().empty());
    _menu.UpdateInputButtonHint();
}

void EquipRecycleStateConvert::Update() {
    if (_uiMenu.uiEquipRecycleEquipList.GetList().GetSpecialActionButtonPushedFlag())
        OnPointerUpConvertButton();
}

// Unlike Begin(), this neither clears the picks nor asks for the top of the list. The button is
// renewed in case the refill has changed the picks.
void EquipRecycleStateConvert::OnChangedBag() {
    _uiMenu.UpdateEquipList(ListType::Convert, false);
    UpdateConvertButton();
}

// Pieces below the minimum rarity are skipped, and a line break precedes every name but the first.
// Picks of rarity 3, 4 and 5 give the names of the last two, with one break between them. An empty
// result means that no warning is needed.
std::string EquipRecycleStateConvert::GetRareNames() const {
    std::string names;
    for (const auto& item : _uiMenu.uiEquipRecycleEquipList.GetPickedInOrder())
        if (const ItemData& master = *item->GetItemData(*_context.masterDatas); master.rareRank >= lowestRareRank)
            names.append(names.empty() ? "" : "\n").append(master.name);
    return names;
}

void EquipRecycleStateConvert::OnPointerUpConvertButton() {
    // The key gets here even when nothing is picked, so the disabled button alone isn't enough.
    if (_uiMenu.uiEquipRecycleEquipList.GetPicked().empty())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const std::string rareNames = GetRareNames();
    if (rareNames.empty())
        return ConfirmTrade();
    _overlay.ShowPopupYesNo(
        _menu.GetText(ConvertNo::POPUP_ALERT_RARE_ITEM_CONVERT_TITLE),
        TextUtil::Replace(_menu.GetText(ConvertNo::POPUP_ALERT_RARE_ITEM_CONVERT_MESSAGE), rareNames),
        [this] { ConfirmTrade(); });
}

void EquipRecycleStateConvert::ConfirmTrade() {
    TradeData gained, lost;
    // Filled first, since the gained items are calculated from the lost ones. Both are for the
    // trade window; the request contains just the picked pieces.
    lost.items = _uiMenu.uiEquipRecycleEquipList.GetPickedInOrder();
    gained.items = EquipRecycleUtil::Convert(lost.items, *_context.masterDatas);
    _overlay.ShowTradeWindow(TradeType::EquipRecycle, gained, lost, [this] { SendConvertReq(); })
        .setTitle(_menu.GetText(ConvertNo::TRADE_TITLE_CONVERT));
}

// Sends one unit of each picked piece. The picks are read again here, so they must not change
// while the trade window is open.
void EquipRecycleStateConvert::SendConvertReq() {
    std::vector<ItemUniqueIdWithStackParameter> items;
    for (const auto& item : _uiMenu.uiEquipRecycleEquipList.GetPickedInOrder()) {
        items.emplace_back().ItemUniqueId = item->uniqueId;
        items.back().Stack = 1;
    }
    _context.sendBuffer->SendEquipRecycleConvertReq(std::move(items));
    _overlay.StartConnection();
}

void EquipRecycleStateConvert::OnRecvEquipRecycleEvent(const EquipRecycleEvent& event) {
    if (event.Operation != EquipRecycleOperationCode::Convert)
        return _overlay.ShowPopupOk(_menu.GetText(ConvertNo::POPUP_CONVERT_FAILURE_TITLE),
                                    _menu.GetText(ConvertNo::POPUP_CONVERT_FAILURE_MESSAGE));
    // Restarts the page after a failure too, so that the picks don't outlast the request. This
    // comes before the popup, which then appears over the renewed list. A response for a different
    // operation has returned above and leaves the picks alone.
    Begin();
    if (event.Result == EquipRecycleResult::Success)
        return _overlay.ShowPopupOk(_menu.GetText(ConvertNo::POPUP_CONVERT_RESULT_TITLE),
                                    _menu.GetText(ConvertNo::POPUP_CONVERT_RESULT_MESSAGE));
    _overlay.ShowPopupOk(
        _menu.GetText(ConvertNo::POPUP_CONVERT_FAILURE_TITLE),
        event.Result == EquipRecycleResult::AlreadyHaveItemGroupId
            ? _context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_ALREADY_HAVE_ITEM_GROUP_ID)
            : _menu.GetText(GetConvertFailure(event.Result)));
}

} // namespace game
