/*
 * Leads the player from a piece of equipment to a material and on to the server's attempt at
 * adding a slot. `_piece` marks the step: null while equipment is being chosen, set while a
 * material is. The chosen material stays picked in the menu's item list through the yes/no popup
 * and the trade window, and the request goes out once the trade is accepted. The slot count stored
 * just before sending is then compared with the response, which tells a gained slot from a failed
 * attempt.
 */
#include "menus/recycle/EquipRecycleStateOverlimit.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/EquipRecycleMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/item/TradeData.h"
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

using OverlimitNo = EquipRecycleMenuMsgNo;
constexpr auto oneMore = UIEquipRecycleAbilityList::InfoType::Overlimit;

} // namespace

// Also serves as a restart, from OnChangedBag and from the popup for a piece that is full, so it
// has to drop the earlier choice.
void EquipRecycleStateOverlimit::Begin() {
    _uiMenu.uiEquipRecycleEquipList.onPointerUp = [this](const UIItemListData& row) {
        OnPointerUpEquipRecycleEquipList(row);
    };
    _uiMenu.uiEquipRecycleItemList.onPointerUp = [this](const UIItemListData& row) {
        OnPointerUpEquipRecycleItemList(row);
    };
    SelectEquipment(ListType::Overlimit, OverlimitNo::EXPLANATION_OVERLIMIT);
    _piece.reset();
}

void EquipRecycleStateOverlimit::OnPointerUpEquipRecycleEquipList(const UIItemListData& row) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Shared ownership keeps the item alive for the later steps, even if the equipment list drops
    // its row.
    _piece = row.uniqueData;
    _uiMenu.uiEquipRecycleInfo.SetData(*_piece, oneMore);
    // The slot that may be added is the last row, so the list is scrolled down to it.
    _uiMenu.uiEquipRecycleInfo.abilityList.SetScrollPostionLast();
    SelectMaterial(ListType::Overlimit, *_piece);
}

// Returns false if no piece is chosen, as this page then has no step to undo.
bool EquipRecycleStateOverlimit::GoBack() {
    if (!_piece)
        return false;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    SelectEquipment(ListType::Overlimit, OverlimitNo::EXPLANATION_OVERLIMIT, false);
    _piece.reset();
    return true;
}

void EquipRecycleStateOverlimit::Update() {
    if (_piece && _uiMenu.uiEquipRecycleItemList.GetList().GetPushedFlagCloseButton())
        GoBack();
}

// Refreshes the list of the current step. If the chosen piece has left the bag, nothing more can
// be done with it, so the page starts over.
void EquipRecycleStateOverlimit::OnChangedBag() {
    if (!_piece)
        _uiMenu.UpdateEquipList(ListType::Overlimit, false);
    else if (IsInBag(*_piece))
        _uiMenu.UpdateItemList(ListType::Overlimit, *_piece, false);
    else
        Begin();
}

// Material selection

void EquipRecycleStateOverlimit::OnPointerUpEquipRecycleItemList(const UIItemListData& row) {
    // The popup's callback uses this reference after the method has returned. That works because
    // it refers to the menu's own list, not to a local copy.
    ItemPickList& list = _uiMenu.uiEquipRecycleItemList;
    // Checked before the material is picked, so this way out leaves no pick to clear.
    if (!EquipRecycleUtil::CanHaveMoreAbilities(*_piece, *_context.masterDatas)) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        return _overlay.ShowPopupOk("", _menu.GetText(OverlimitNo::POPUP_OVERLIMIT_FAILURE_MAX_OVERLIMITED_MESSAGE),
                                    [this] { Begin(); });
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // ConfirmTrade reads the material back from the picks, so the pick must be in place before the
    // popup can be answered.
    list.ToggleOnlyPick(row);
    // The rate is for the popup's text only; it isn't part of the request.
    const std::int32_t rate =
        EquipRecycleUtil::GetOverlimitRate(*_piece, row.uniqueData->itemId, *_context.masterDatas);
    _overlay.ShowPopupYesNo(
        _menu.GetText(OverlimitNo::POPUP_OVERLIMIT_CONFIRM_TITLE),
        TextUtil::Replace(_menu.GetText(OverlimitNo::POPUP_OVERLIMIT_CONFIRM_MESSAGE), std::to_string(rate)),
        [this] { ConfirmTrade(); }, [&list] { list.ClearPicks(); });
}

void EquipRecycleStateOverlimit::ConfirmTrade() {
    ItemPickList& list = _uiMenu.uiEquipRecycleItemList;
    // Needs at least one pick, since front() on an empty list is undefined.
    const UniqueItemData& material = *list.GetPicked().front();
    TradeData lost;
    // The window gets a new item instead of the bag's own, because the stack is set to the one
    // unit that is used up. A stack of 30 is shown as 1 and stays 30 in the bag.
    const auto one = lost.items.emplace_back(std::make_shared<UniqueItemData>());
    one->itemId = material.itemId;
    one->uniqueId = material.uniqueId;
    one->overLimit = material.overLimit;
    one->buildup = material.buildup;
    one->stack = 1;
    _overlay
        .ShowTradeWindow(
            TradeType::EquipRecycle, {}, lost, [this] { SendOverlimitReq(); }, [&list] { list.ClearPicks(); })
        .setTitle(_menu.GetText(OverlimitNo::TRADE_TITLE_OVERLIMIT));
}

void EquipRecycleStateOverlimit::SendOverlimitReq() {
    // Has to be taken before the response updates the piece. For a piece without its own ability
    // list this is the base number: with a base of 2, a response with 3 abilities means success
    // and one with 2 means failure.
    _abilityCount = EquipRecycleUtil::GetAbilityCount(*_piece, *_context.masterDatas);
    _context.sendBuffer->SendEquipRecycleOverlimitReq(_piece->uniqueId, GetCost());
    _overlay.StartConnection();
}

// Success only means that the server has made the attempt. The number of abilities in the response shows whether a slot
// was added.
void EquipRecycleStateOverlimit::OnRecvEquipRecycleEvent(const EquipRecycleEvent& event) {
    using Effect = LegacyUIBlackSmithBuildEffect::BuildEffectType;
    _uiMenu.uiEquipRecycleItemList.ClearPicks();
    // The check for an empty list protects front() below. A failure without a text of its own gets
    // the general message, and the piece stays chosen, so another material can be tried.
    if (event.Operation != EquipRecycleOperationCode::Overlimit || event.Result != EquipRecycleResult::Success ||
        event.TargetWeapons.empty())
        return _overlay.ShowPopupOk(_menu.GetText(OverlimitNo::POPUP_OVERLIMIT_FAILURE_TITLE),
                                    _menu.GetText(event.Result == EquipRecycleResult::MaxOverlimited
                                                      ? OverlimitNo::POPUP_OVERLIMIT_FAILURE_MAX_OVERLIMITED_MESSAGE
                                                  : event.Result == EquipRecycleResult::NotHaveCost
                                                      ? OverlimitNo::POPUP_OVERLIMIT_FAILURE_NOT_HAVE_COST_MESSAGE
                                                      : OverlimitNo::POPUP_OVERLIMIT_FAILURE_MESSAGE));
    const EquipRecycleParameter& piece = event.TargetWeapons.front();
    // A response without abilities counts as a failed attempt. std::ssize gives a signed size,
    // which compares correctly with the signed count.
    const bool hasMore = piece.abilities && std::ssize(*piece.abilities) > _abilityCount;
    UIEquipRecycleEquipInfomation& info = _uiMenu.uiEquipRecycleInfo;
    if (hasMore) {
        // UpdateList reads the slots from `_piece`, so the response's abilities must be taken over
        // first.
        TakeAbilities(piece);
        info.abilityList.UpdateList(*_piece, oneMore);
        info.abilityList.SetScrollPostionLast();
    }
    _uiMenu.UpdateItemList(ListType::Overlimit, *_piece, true);
    SoundManager::PlaySE(hasMore ? SoundConstant::SE_UI_YOME_LOVE_UP : SoundConstant::SE_FISHING_FAIL);
    info.overlimitEffect.StartAnimation(hasMore ? Effect::EquipCoreSlotExpandSuccess
                                                : Effect::EquipCoreSlotExpandFailed);
}

} // namespace game
