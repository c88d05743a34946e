/*
 * Leads the player through three steps: a piece of equipment, a place for an ability on it, and a
 * material to pay with. A free place needs one request. An occupied one needs two: the first makes
 * the server offer an ability, the second accepts or declines it. The chosen piece and place are
 * kept in fields, as all requests and responses refer to them. After a successful change, the
 * lists are renewed and the page stays at the material step, so the player can go on with the same
 * place.
 */
#include "menus/recycle/EquipRecycleStateCustom.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/EquipRecycleMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/recycle/EquipRecycleMenuMain.h"
#include "menus/recycle/EquipRecycleUtil.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/SmithingMessages.h"
#include "platform/input/PressListener.h"

namespace game {
namespace {

using CustomNo = EquipRecycleMenuMsgNo;
using CustomTarget = EquipRecycleMenuMain::InputControlTarget;
constexpr auto abilitiesOnly = UIEquipRecycleAbilityList::InfoType::Custom;

} // namespace

void EquipRecycleStateCustom::Begin() {
    _uiMenu.uiEquipRecycleEquipList.onPointerUp = [this](const UIItemListData& row) {
        OnPointerUpEquipRecycleEquipList(row);
    };
    _uiMenu.uiEquipRecycleItemList.onPointerUp = [this](const UIItemListData& row) {
        OnPointerUpEquipRecycleItemList(row);
    };
    GetAbilities().onPointerUp = [this] { OnPointerUpEquipRecycleAbilityList(); };
    // Besides showing the equipment, this clears its picks, which _state must match: in
    // BaseEquipSelect, no piece is picked.
    SelectEquipment(ListType::Custom, CustomNo::EXPLANATION_ABILITY_CUSTOM);
    _state = State::BaseEquipSelect;
}

void EquipRecycleStateCustom::OnPointerUpEquipRecycleEquipList(const UIItemListData& row) {
    ItemPickList& list = _uiMenu.uiEquipRecycleEquipList;
    // The equipment list stays visible during the ability step. Tapping another row there changes
    // the piece, and tapping the picked row again leaves no pick, which counts as going back.
    list.ToggleOnlyPick(row);
    if (list.GetPicked().empty()) {
        GoBack();
        return;
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _piece = row.uniqueData;
    _uiMenu.uiEquipRecycleInfo.SetData(*_piece, abilitiesOnly);
    SelectAbility();
}

void EquipRecycleStateCustom::SelectAbility() {
    _uiMenu.ShowExplanation("");
    _uiMenu.ShowWindows(true, false, true);
    // Needed when returning from the material step, which has disabled the side panel.
    _menu.SetEnableControlSidePanel(true);
    _menu.SetInputControlTarget(CustomTarget::AbilityList);
    _state = State::AbilityIndexSelect;
}

void EquipRecycleStateCustom::OnPointerUpEquipRecycleAbilityList() {
    const UIEquipRecycleAbilityData* const place = GetAbilities().GetSelectedData();
    // No selected place after a tap means that the player has deselected it, so return to the
    // equipment.
    if (!place) {
        GoBack();
        return;
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Kept separately from the list's own selection, because Refresh() uses it to select the place
    // again after refilling the list.
    _abilityIndex = place->abilityIndex;
    // Fills the material list, so it must come before HasMaterial() below, which counts the rows
    // of that list.
    SelectMaterial(ListType::Custom, *_piece);
    _state = State::RecycleItemSelect;
    // An ability ID of 0 marks a free place, for which there can't be an open offer. With
    // materials in the list, the player pays in the usual way.
    if (place->abilityId == 0 || HasMaterial())
        return;
    // If the connection was lost while the server was offering an ability, the player has already paid for the offer,
    // perhaps with the last material. So request that offer again.
    _context.sendBuffer->SendEquipRecycleReselectionStartReq(_piece->uniqueId, _abilityIndex, {});
    _overlay.StartConnection();
}

bool EquipRecycleStateCustom::HasMaterial() const {
    return _uiMenu.uiEquipRecycleItemList.GetList().GetDataCount() > 0;
}

bool EquipRecycleStateCustom::GoBack() {
    // At the first step there is nothing to undo; false makes the menu leave the page.
    if (_state == State::BaseEquipSelect)
        return false;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    // Goes back exactly one step: from the materials to the abilities, or from the abilities to
    // the equipment. The equipment list isn't refilled.
    if (_state == State::RecycleItemSelect) {
        // -1 is no valid place, so the previous choice is dropped and the player chooses anew.
        GetAbilities().SelectByAllIndex(-1);
        SelectAbility();
        return true;
    }
    _uiMenu.uiEquipRecycleEquipList.ClearPicks();
    _uiMenu.ShowExplanation(_menu.GetText(CustomNo::EXPLANATION_ABILITY_CUSTOM));
    _uiMenu.ShowWindows(true, false, false);
    _menu.SetInputControlTarget(CustomTarget::EquipList);
    _state = State::BaseEquipSelect;
    return true;
}

void EquipRecycleStateCustom::Update() {
    if (_state == State::RecycleItemSelect && _uiMenu.uiEquipRecycleItemList.GetList().GetPushedFlagCloseButton())
        GoBack();
}

void EquipRecycleStateCustom::OnChangedBag() {
    // _piece is set before the page leaves BaseEquipSelect, so the state has to be tested before
    // the pointer is used. If the chosen piece is gone, the later steps have lost their subject
    // and the page restarts.
    if (_state != State::BaseEquipSelect && !IsInBag(*_piece))
        return Begin();
    _uiMenu.UpdateEquipList(ListType::Custom, false);
    if (_state == State::RecycleItemSelect)
        _uiMenu.UpdateItemList(ListType::Custom, *_piece, false);
}

// Material selection

void EquipRecycleStateCustom::OnPointerUpEquipRecycleItemList(const UIItemListData& row) {
    ItemPickList& list = _uiMenu.uiEquipRecycleItemList;
    const UIEquipRecycleAbilityData* const place = GetAbilities().GetSelectedData();
    if (!place)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    list.ToggleOnlyPick(row);
    const bool isFree = place->abilityId == 0;
    // The place is shown counting from 1, so index 0 appears as "1". Answering no clears the pick,
    // so the next tap on the same row picks it again instead of toggling it off. Capturing `list`
    // by reference is valid after this function returns, as it refers to the list in _uiMenu, not
    // to a local object.
    _overlay.ShowPopupYesNo(
        _menu.GetText(isFree ? CustomNo::POPUP_ABILITY_CUSTOM_CONFIRM_TITLE
                             : CustomNo::POPUP_ABILITY_RESELECTION_CONFIRM_TITLE),
        TextUtil::Replace(_menu.GetText(isFree ? CustomNo::POPUP_ABILITY_CUSTOM_CONFIRM_MESSAGE
                                               : CustomNo::POPUP_ABILITY_RESELECTION_CONFIRM_MESSAGE),
                          std::to_string(_abilityIndex + 1), place->abilityName),
        [this] { SendRecycleReq(); }, [&list] { list.ClearPicks(); });
}

void EquipRecycleStateCustom::SendRecycleReq() {
    // The selected place was checked before the prompt opened, so it isn't checked for null again.
    // A free place gets its ability with this one request, whereas an occupied one just starts the
    // exchange, and OnRecvReselectionStart() continues it.
    if (GetAbilities().GetSelectedData()->abilityId == 0)
        _context.sendBuffer->SendEquipRecycleAbilityCustomReq(_piece->uniqueId, _abilityIndex, GetCost());
    else
        _context.sendBuffer->SendEquipRecycleReselectionStartReq(_piece->uniqueId, _abilityIndex, GetCost());
    _overlay.StartConnection();
}

// Server responses

void EquipRecycleStateCustom::OnRecvEquipRecycleEvent(const EquipRecycleEvent& event) {
    _uiMenu.uiEquipRecycleItemList.ClearPicks();
    // The handlers read the first target weapon after a success, so a success without one is
    // treated as a general failure. A failure may come without weapons: it still goes to its
    // handler, which chooses the message by the result.
    const bool isComplete = event.Result != EquipRecycleResult::Success || !event.TargetWeapons.empty();
    if (event.Operation == EquipRecycleOperationCode::AbilityCustom && isComplete)
        OnRecvAbilityCustom(event);
    else if (event.Operation == EquipRecycleOperationCode::ReselectionStart && isComplete)
        OnRecvReselectionStart(event);
    else if (event.Operation == EquipRecycleOperationCode::ReselectionConfirm && isComplete)
        OnRecvReselectionConfirm(event);
    else
        ShowFailureMessage(CustomNo::POPUP_ABILITY_CUSTOM_FAILURE_TITLE,
                           CustomNo::POPUP_ABILITY_CUSTOM_FAILURE_MESSAGE);
}

// Requires a target weapon. In the response to ReselectionStart, the abilities are the offered
// ones, so the first is taken; otherwise they are those of the piece, and the event's index
// applies. The cast turns a negative index into a huge one, so that -1, like index 2 of two
// abilities, fails the range check and gives an empty name.
std::string EquipRecycleStateCustom::GetAbilityName(const EquipRecycleEvent& event) const {
    const auto& abilities = event.TargetWeapons.front().abilities;
    const auto index = event.Operation == EquipRecycleOperationCode::ReselectionStart
                           ? 0
                           : static_cast<std::size_t>(event.AbilityIndex);
    return abilities && index < abilities->size()
               ? EquipRecycleUtil::GetAbilityName((*abilities)[index].abilityId, *_context.masterDatas,
                                                  *_context.messageResource)
               : "";
}

void EquipRecycleStateCustom::Refresh(const EquipRecycleEvent& event) {
    const EquipRecycleParameter& changed = event.TargetWeapons.front();
    // TakeAbilities() updates the piece in the bag even if it isn't the one on screen. The lists
    // are refilled just for the chosen piece.
    if (const auto item = TakeAbilities(changed); item && item->uniqueId == _piece->uniqueId) {
        GetAbilities().UpdateList(*item, abilitiesOnly);
        _uiMenu.UpdateItemList(ListType::Custom, *item, true);
    }
    // Selects the place again after the refill, because the next material tap needs a selected
    // place and does nothing without one.
    GetAbilities().SelectByAllIndex(_abilityIndex);
}

void EquipRecycleStateCustom::ShowFailureMessage(std::int32_t title, std::int32_t text) {
    _overlay.ShowPopupOk(_menu.GetText(title), _menu.GetText(text));
}

void EquipRecycleStateCustom::OnRecvAbilityCustom(const EquipRecycleEvent& event) {
    if (event.Result != EquipRecycleResult::Success)
        return ShowFailureMessage(CustomNo::POPUP_ABILITY_CUSTOM_FAILURE_TITLE,
                                  event.Result == EquipRecycleResult::NotHaveCost
                                      ? CustomNo::POPUP_ABILITY_CUSTOM_FAILURE_NOT_HAVE_COST_MESSAGE
                                  : event.Result == EquipRecycleResult::NotMatchItemCategory
                                      ? CustomNo::POPUP_ABILITY_CUSTOM_FAILURE_MISMATHCH_ITEM_MESSAGE
                                      : CustomNo::POPUP_ABILITY_CUSTOM_FAILURE_MESSAGE);
    Refresh(event);
    // The index is widened to 64 bits before 1 is added, so even the largest 32-bit value,
    // 2147483647, can't overflow.
    _overlay.ShowPopupOk(
        _menu.GetText(CustomNo::POPUP_ABILITY_CUSTOM_RESULT_TITLE),
        TextUtil::Replace(_menu.GetText(CustomNo::POPUP_ABILITY_CUSTOM_RESULT_MESSAGE),
                          std::to_string(std::int64_t{event.AbilityIndex} + 1), GetAbilityName(event)));
}

void EquipRecycleStateCustom::OnRecvReselectionStart(const EquipRecycleEvent& event) {
    if (event.Result == EquipRecycleResult::NotHaveCost && !HasMaterial())
        return; // no message is necessary, as the list of materials is empty
    // Failures can arrive without weapons, so front() is guarded. The two branches have different
    // types, so the result is a temporary copy, which the const reference keeps alive until the
    // end of the function.
    const auto& offered = event.TargetWeapons.empty() ? std::nullopt : event.TargetWeapons.front().abilities;
    if (event.Result != EquipRecycleResult::Success || !offered || offered->empty())
        return ShowFailureMessage(CustomNo::POPUP_ABILITY_RESELECTION_FAILURE_TITLE,
                                  event.Result == EquipRecycleResult::NotHaveCost
                                      ? CustomNo::POPUP_ABILITY_RESELECTION_FAILURE_NOT_HAVE_COST_MESSAGE
                                  : event.Result == EquipRecycleResult::NotMatchItemCategory
                                      ? CustomNo::POPUP_ABILITY_RESELECTION_FAILURE_MISMATHCH_ITEM_MESSAGE
                                  : event.Result == EquipRecycleResult::AlreadyHaveAbility
                                      ? CustomNo::POPUP_ABILITY_RESELECTION_FAILURE_ALREADY_HAVE_ABILITY_MESSAGE
                                      : CustomNo::POPUP_ABILITY_RESELECTION_FAILURE_MESSAGE);
    const UIEquipRecycleAbilityData* const place = GetAbilities().GetSelectedData();
    PressListener::Rest(); // this prompt opens where the previous one was
    // The abilities in this response are an offer, so Refresh() isn't called and the piece stays
    // as it is. The offered ID is copied into the callback, which runs after the event may be
    // gone. Declining sends a request as well, with ID 0, so that the server can finish the
    // exchange.
    _overlay.ShowPopupYesNo(
        _menu.GetText(CustomNo::POPUP_ABILITY_RESELECTION_RESULT_CONFIRM_TITLE),
        TextUtil::Replace(_menu.GetText(CustomNo::POPUP_ABILITY_RESELECTION_RESULT_CONFIRM_MESSAGE),
                          GetAbilityName(event), place ? place->abilityName : ""),
        [this, id = offered->front().abilityId] { SendReselectionConfirm(id); }, [this] { SendReselectionConfirm(0); });
}

void EquipRecycleStateCustom::SendReselectionConfirm(std::int32_t abilityId) {
    // Remembers the answer until the response arrives, where it decides between the messages for a
    // changed and a kept ability.
    _isChangeAbility = abilityId != 0;
    _context.sendBuffer->SendEquipRecycleReselectionConfirmReq(_piece->uniqueId, _abilityIndex, abilityId);
    _overlay.StartConnection();
}

void EquipRecycleStateCustom::OnRecvReselectionConfirm(const EquipRecycleEvent& event) {
    if (event.Result != EquipRecycleResult::Success)
        return ShowFailureMessage(CustomNo::POPUP_ABILITY_RESELECTION_FAILURE_TITLE,
                                  CustomNo::POPUP_ABILITY_RESELECTION_FAILURE_MESSAGE);
    // Renews the lists before the popup opens, for a declined offer too: the piece takes over
    // whatever abilities the server reports.
    Refresh(event);
    _overlay.ShowPopupOk(
        _menu.GetText(CustomNo::POPUP_ABILITY_RESELECTION_RESULT_TITLE),
        TextUtil::Replace(_menu.GetText(_isChangeAbility ? CustomNo::POPUP_ABILITY_RESELECTION_RESULT_YES_MESSAGE
                                                         : CustomNo::POPUP_ABILITY_RESELECTION_RESULT_CANCEL_MESSAGE),
                          std::to_string(std::int64_t{event.AbilityIndex} + 1), GetAbilityName(event)));
}

} // namespace game
