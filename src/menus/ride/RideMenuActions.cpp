/*
 * Turns button presses in the mount menu into server requests, and the responses into a rebuilt
 * page and messages. Actions with a cost go through AskForCost with a callback that sends the
 * request; the others are sent at once. A successful purchase finishes in two steps: its ride
 * event updates the list and stores _doneText, and the inventory update that follows ends the
 * connection and shows that text with _doneName. Other results end the connection as soon as their
 * ride event arrives.
 */
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterRideController.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/RideMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/ride/MasterRideLevelUpData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/ride/RideMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

namespace game {
namespace {

using RideText = RideMsgNo;
using Code = CharacterRideOperationCode;

// Only the first cost slot is named, as the prompts for opening a mount or a look have room for
// one item. An empty slot gives an empty name.
std::string GetFirstItemName(const GrowthCost& cost) {
    return cost.costItemDatas[0] ? cost.costItemDatas[0]->name : "";
}

} // namespace

void RideMenuMain::OnPushedRow(const Row& row) {
    // The tag links the displayed row to its data. A tag that isn't in the current list is
    // ignored, as are buttons without an action.
    const RideRow* const ride = _rides->TryGetItemData(row.tag);
    if (!ride || ride->buttonType == RideButton::None || ride->buttonType == RideButton::Now)
        return;
    const bool isDeselect = ride->buttonType == RideButton::Deselect;
    SoundManager::PlaySE(isDeselect ? SoundConstant::SE_UI_SCREEN_CANCEL : SoundConstant::SE_UI_SCREEN_OK);
    // A row without mount data stands for a look. The button types Open and Change are shared by
    // both kinds of rows, so this decides which request they lead to.
    const bool isLook = !ride->rideCharaData;
    if (ride->buttonType == RideButton::Select) {
        // Must be set before the inner page opens, because ShowPage lists the looks of this mount.
        _lookRideId = ride->tag;
        OpenInnerPage(Looks);
    } else if (ride->buttonType == RideButton::LimitBreak) {
        AskForLimitBreak(*ride);
    } else if (ride->buttonType == RideButton::Open) {
        isLook ? AskForLook(*ride) : AskToOpen(*ride);
    } else if (isLook) {
        ChangeLook(*ride);
    } else if (isDeselect) {
        TakeRideAway(ride->tag);
    } else {
        ChangeRide(ride->tag);
    }
}

// Paid actions

void RideMenuMain::AskToOpen(const RideRow& ride) {
    const GrowthCost cost = _rides->GetCost(ride);
    // Kept until the inventory update arrives, which doesn't say what was bought.
    _doneName = GetName(ride);
    AskForCost(GetTitle(),
               TextUtil::Replace(GetText(RideText::RIDE_POPUP_CONFIRM_RIDE_OPEN), GetFirstItemName(cost), _doneName),
               TradeType::CharacterRide, cost, [this, id = ride.tag, item = ride.rideCharaData->itemId] {
                   GetFieldContext().sendBuffer->SendCharacterRideOpen(id, GetUniqueId(item));
               });
}

void RideMenuMain::AskForLimitBreak(const RideRow& ride) {
    const GrowthCost cost = _rides->GetCost(ride);
    // The price is empty if there is nothing to pay, and then the prompt needs the text that has a
    // place for the name only.
    const std::string price = cost.GetText(GetText(RideText::RIDE_MENU_MATERIAL_ZELL_COST));
    _doneName = GetName(ride);
    AskForCost(GetTitle(),
               price.empty() ? TextUtil::Replace(GetText(RideText::RIDE_POPUP_CONFIRM_LIMITBREAK_NO_ITEM), _doneName)
                             : TextUtil::Replace(GetText(RideText::RIDE_POPUP_CONFIRM_LIMITBREAK), price, _doneName),
               TradeType::CharacterRide, cost, [this, id = ride.tag, next = ride.rideLimitBreakLevelData] {
                   std::vector<std::int64_t> items;
                   // The server gets one unique ID for each required item, in the order of the
                   // master data.
                   for (const RideLimitBreakItemCostData& item : next->itemCosts)
                       items.push_back(GetUniqueId(item.itemId));
                   GetFieldContext().sendBuffer->SendCharacterRideLimitBreak(id, std::move(items));
               });
}

void RideMenuMain::AskForLook(const RideRow& look) {
    const GrowthCost cost = _rides->GetCost(look);
    _doneName = GetName(look);
    AskForCost(GetTitle(),
               TextUtil::Replace(GetText(RideText::RIDE_POPUP_CONFIRM_SKIN_OPEN), GetFirstItemName(cost), _doneName),
               TradeType::CharacterRide, cost, [this, look = look.rideLookData] {
                   GetFieldContext().sendBuffer->SendCharacterRideLookOpen(look->rideMasterId, look->id,
                                                                           GetUniqueId(look->itemId));
               });
}

// Actions without a prompt. The server's responses don't contain the mount's ID, so it is stored beforehand.

void RideMenuMain::ChangeRide(std::int32_t rideId) {
    const FieldContext& context = GetFieldContext();
    context.userData->rideList.ReserveRide(rideId);
    // While riding, the new mount has to be started, not just made active, so that the player
    // changes mounts without dismounting first.
    if (context.userData->rideList.IsRiding())
        context.sendBuffer->SendCharacterRideStart(rideId);
    else
        context.sendBuffer->SendCharacterRideActive(rideId);
    GetOverlay().StartConnection();
}

void RideMenuMain::TakeRideAway(std::int32_t rideId) {
    // The request is the same as for activating a mount and still names the current one. Only the
    // reserved ID tells the two apart on this side: 0 means that no mount will be active.
    GetFieldContext().userData->rideList.ReserveRide(0);
    GetFieldContext().sendBuffer->SendCharacterRideActive(rideId);
    GetOverlay().StartConnection();
}

void RideMenuMain::ChangeLook(const RideRow& look) {
    // The tag of a look's row is the ID of the look, not of the mount, so the mount's ID comes
    // from the look's data.
    GetFieldContext().sendBuffer->SendCharacterRideLookChange(look.rideLookData->rideMasterId, look.tag);
    GetOverlay().StartConnection();
}

// Submenu for keyboard and gamepad, which can't push the field's button to mount or dismount

std::vector<SideMenuButtonData> RideMenuMain::MakeSubMenu() const {
    // The page with the looks can't be sorted or filtered; its window shows only the close button.
    if (GetPage() == Looks)
        return {};
    const Message& field = GetFieldContext().messageResource->fieldMessage;
    const CharacterRideList& rides = GetFieldContext().userData->rideList;
    std::vector<SideMenuButtonData> entries{{static_cast<std::int32_t>(SubMenuType::Sort), SideMenuIcon::General,
                                             field.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON)},
                                            {static_cast<std::int32_t>(SubMenuType::Filter), SideMenuIcon::General,
                                             field.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON)}};
    // Without an active mount there is nothing to mount, so the entry is left out. Its text
    // follows the current state, as the same entry mounts and dismounts.
    if (GetPage() == Ride && rides.IsRideActive())
        entries.push_back({static_cast<std::int32_t>(SubMenuType::RideStart), SideMenuIcon::General,
                           GetText(rides.IsRiding() ? RideText::RIDE_MENU_RIDE_END : RideText::RIDE_MENU_RIDE_START)});
    return entries;
}

void RideMenuMain::OnPushedSubMenu(std::int32_t type) {
    if (type == static_cast<std::int32_t>(SubMenuType::RideStart))
        OnPointerUpRideStartButton();
    else
        OpenSortFilter(type == static_cast<std::int32_t>(SubMenuType::Sort) ? SortFilterTypeCategory::Sort
                                                                            : SortFilterTypeCategory::Filter);
}

void RideMenuMain::OnPointerUpRideStartButton() {
    const FieldContext& context = GetFieldContext();
    CharacterRideList& rides = context.userData->rideList;
    // The active status is dereferenced below, so this must be checked first.
    if (!rides.IsRideActive())
        return;
    if (!rides.IsRidingAllowed())
        return ShowMessage("", GetText(RideText::RIDE_ALERT_MESSAGE_RIDING_NOT_ALLOWED));
    const std::int32_t id = rides.activeRideStatus->rideMasterId;
    // Only mounting needs the controllers. They are created before the request is sent, and a
    // missing player or partner is skipped.
    if (!rides.IsRiding())
        for (const auto& rider : {context.characterManager->GetPlayer(), context.characterManager->GetPartner()})
            if (rider && !rider->rideController) { // a character has no controller until it first rides
                rider->rideController = std::make_unique<CharacterRideController>(*rider);
                rider->rideController->SetEnableReserve(false);
            }
    // One request both mounts and dismounts, and the reserved ID records which one is expected.
    // With mount 12 active, a rider reserves 0 and a walker reserves 12, but both send 12.
    rides.ReserveRide(rides.IsRiding() ? 0 : id);
    context.sendBuffer->SendCharacterRideStart(id);
    GetOverlay().StartConnection();
}

// Server communication

std::string RideMenuMain::GetTitle() const {
    // The title follows the open page rather than the operation, so it fits only while the page on
    // which the action began is still open.
    return GetText(GetPage() == Ride         ? RideText::RIDE_POPUP_TITLE_RIDE_OPEN
                   : GetPage() == LimitBreak ? RideText::RIDE_POPUP_TITLE_RIDE_LIMITBREAK
                                             : RideText::RIDE_POPUP_TITLE_RIDE_SKIN_OPEN);
}

void RideMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&RideMenuMain::OnRecvCharacterRideEvent, &RideMenuMain::OnRecvInventoryUpdateEvent>(event);
}

void RideMenuMain::OnRecvCharacterRideEvent(const CharacterRideEvent& event) {
    const bool isSuccess = event.Result == CharacterRideOperationResult::Success;
    const bool isBought = event.Operation == Code::OpenRideCharacter || event.Operation == Code::LimitBreak ||
                          event.Operation == Code::OpenLookRideCharacter;
    // This must come before ShowPage, which builds the rows from the player's data. A failed
    // operation leaves the list as it was.
    if (isSuccess && (isBought || event.Operation == Code::GetCharacterList))
        GetFieldContext().userData->rideList.FromPacket(event);
    // Start requests the list with the plain connecting icon instead of StartConnection, so this
    // case must return before EndConnection. The flag lets IsReady succeed after a refusal.
    if (event.Operation == Code::GetCharacterList) {
        _isListRefused = !isSuccess;
        return GetFieldContext().connectingIcon->Hide();
    }
    // The connection stays open here, because the bag still holds the old item counts until the
    // inventory update arrives. A page rebuilt now would show outdated costs. A _doneText other
    // than 0 marks the purchase as awaiting that update.
    if (isSuccess && isBought) {
        _doneText = event.Operation == Code::OpenRideCharacter ? RideText::RIDE_POPUP_MESSAGE_RIDE_OPEN_DONE
                    : event.Operation == Code::LimitBreak      ? RideText::RIDE_POPUP_MESSAGE_LIMITBREAK_DONE
                                                               : RideText::RIDE_POPUP_MESSAGE_SKIN_OPEN_DONE;
        return;
    }
    if (!EndConnection())
        return;
    // The page is rebuilt after failures too, and before the message, so that the list behind it
    // is current.
    ShowPage(GetPage());
    // Failures to activate or start a mount have no title of their own.
    const bool hasTitle = isBought || event.Operation == Code::SetLookRideCharacter;
    if (!isSuccess)
        ShowMessage(hasTitle ? GetTitle() : "", GetText(GetAlert(event.Operation, event.Result)));
}

void RideMenuMain::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    // EndConnection has to be the last condition: an unrelated inventory update, or one without a
    // completed purchase, must not end a connection that still waits for its answer.
    if (event.tradeType != TradeType::CharacterRide || _doneText == 0 || !EndConnection())
        return;
    ShowPage(GetPage());
    // Resetting the text to 0 keeps later inventory updates from showing the message again.
    ShowMessage(GetTitle(), TextUtil::Replace(GetText(std::exchange(_doneText, 0)), _doneName));
}

std::int32_t RideMenuMain::GetAlert(CharacterRideOperationCode operation, CharacterRideOperationResult result) {
    using Result = CharacterRideOperationResult;
    // The same result can need different texts. NotFoundCharacter means an unknown mount when
    // opening one, but a mount that isn't opened yet when dealing with its looks. Results without
    // their own text fall back to the general failure of the operation, so the returned ID always
    // names a message.
    switch (operation) {
        case Code::OpenRideCharacter:
            return result == Result::NotFoundItem ? RideText::RIDE_ALERT_MESSAGE_LACK_OF_MATERIALS_FOR_RIDE_OPEN
                   : result == Result::AlreadyOpenCharacter ? RideText::RIDE_ALERT_MESSAGE_ALREADY_RIDE_OPENED
                   : result == Result::NotFoundCharacter    ? RideText::RIDE_ALERT_MESSAGE_RIDE_NOT_FOUND
                                                            : RideText::RIDE_ALERT_MESSAGE_RIDE_OPEN_FAILED;
        case Code::LimitBreak:
            return result == Result::NotFoundItem ? RideText::RIDE_ALERT_MESSAGE_LACK_OF_MATERIALS_FOR_LIMITBREAK
                   : result == Result::LimitBreakCountOver ? RideText::RIDE_ALERT_MESSAGE_ALREADY_MAX_LIMITBREAK
                                                           : RideText::RIDE_ALERT_MESSAGE_LIMITBREAK_FAILED;
        case Code::OpenLookRideCharacter:
            return result == Result::NotFoundItem ? RideText::RIDE_ALERT_MESSAGE_LACK_OF_MATERIALS_FOR_SKIN_OPEN
                   : result == Result::AlreadyOpenCharacter  ? RideText::RIDE_ALERT_MESSAGE_ALREADY_SKIN_OPENED
                   : result == Result::NotFoundCharacter     ? RideText::RIDE_ALERT_MESSAGE_RIDE_NOT_OPENED
                   : result == Result::NotFoundLookCharacter ? RideText::RIDE_ALERT_MESSAGE_SKIN_NOT_FOUND
                                                             : RideText::RIDE_ALERT_MESSAGE_SKIN_OPEN_FAILED;
        case Code::SetLookRideCharacter:
            return result == Result::NotFoundCharacter       ? RideText::RIDE_ALERT_MESSAGE_RIDE_NOT_OPENED
                   : result == Result::NotFoundLookCharacter ? RideText::RIDE_ALERT_MESSAGE_SKIN_NOT_OPENED
                                                             : RideText::RIDE_ALERT_MESSAGE_SKIN_CHANGE_FAILED;
        default:
            // Covers the two requests without a prompt that concern the mount itself: making it
            // active and riding it.
            return result == Result::NotFoundCharacter ? RideText::RIDE_ALERT_MESSAGE_RIDE_NOT_OPENED
                   : operation == Code::SetActive      ? RideText::RIDE_ALERT_MESSAGE_RIDE_CHANGE_FAILED
                                                       : RideText::RIDE_ALERT_MESSAGE_RIDING_FAILED;
    }
}

} // namespace game
