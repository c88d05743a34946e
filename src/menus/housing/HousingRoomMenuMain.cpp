/*
 * Shows the dialogs for the room the player is in and turns a confirmation into a request or a
 * flag. A Start method sets the context and creates the dialog, and has to run before Update or
 * IsFinished, which use the dialog unchecked. Adding a favourite is the one action that waits for
 * the server: _isWaiting keeps the scene unfinished until OnRecvFavoriteEvent or Destroy clears
 * it.
 */
#include "menus/housing/HousingRoomMenuMain.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/housing/HousingManager.h"
#include "field/info/LikeTargetList.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/HousingMessages.h"
#include "platform/input/PressListener.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {
namespace {

using RoomMenuNo = HousingNpcuiMsgNo;

} // namespace

const std::string& HousingRoomMenuMain::GetText(std::int32_t number) const {
    return _context->messageResource->housingNpcuiMessage.GetMessage(number);
}

void HousingRoomMenuMain::StartRoomLike(const FieldContext& fieldContext, LikeTargetList& likeTargetList) {
    // Comes first in each Start method, because GetText reads the messages through it.
    _context = &fieldContext;
    _dialog.emplace(fieldContext);
    // The list is captured by reference and must outlive the dialog. The owner is added to it as
    // soon as the request is sent, without waiting for a response.
    _dialog->ShowConfirm(GetText(RoomMenuNo::HOUSING_ROOM_MENU_POPUP_ROOM_LIKE_TITLE),
                         GetText(RoomMenuNo::HOUSING_ROOM_MENU_POPUP_ROOM_LIKE_MESSAGE),
                         [this, &likeTargetList] {
                             const HousingData& room = _context->housingManager->GetHousingData();
                             _context->sendBuffer->SendHousingLike(room.currentRoomId);
                             likeTargetList.AddTarget(room.ownerCharacterId);
                         },
                         {});
}

void HousingRoomMenuMain::StartRoomFavorite(const FieldContext& fieldContext) {
    _context = &fieldContext;
    _dialog.emplace(fieldContext);
    _dialog->ShowConfirm(GetText(RoomMenuNo::HOUSING_FAVORITE), GetText(RoomMenuNo::HOUSING_FAVORITE_ADD_CONFIRM),
                         [this] {
                             _context->connectingIcon->Show();
                             _context->sendBuffer->SendHousingFavorite(
                                 _context->housingManager->GetHousingData().ownerCharacterId, true);
                             // Keeps IsFinished false after the dialog has closed, so the scene is
                             // still there to receive the response and hide the icon.
                             _isWaiting = true;
                         },
                         {});
}

void HousingRoomMenuMain::StartRoomExit(const FieldContext& fieldContext) {
    _context = &fieldContext;
    _dialog.emplace(fieldContext);
    // Confirming only sets the flag; the owner of this scene has to read IsRoomExit and carry out
    // the exit.
    _dialog->ShowConfirm(GetText(RoomMenuNo::HOUSING_ROOM_MENU_POPUP_ROOM_EXIT_TITLE),
                         GetText(RoomMenuNo::HOUSING_ROOM_MENU_POPUP_ROOM_EXIT_MESSAGE), [this] { _isRoomExit = true; },
                         {});
}

void HousingRoomMenuMain::StartRoomExitForce(const FieldContext& fieldContext) {
    _context = &fieldContext;
    _dialog.emplace(fieldContext);
    _dialog->ShowMessage("", GetText(RoomMenuNo::HOUSING_POPUP_ROOM_FORCE_EXIT_MESSAGE), {});
    PressListener::Rest();
}

void HousingRoomMenuMain::StartRoomEnterError(const FieldContext& fieldContext, EnterHouseRoomResult result) {
    _context = &fieldContext;
    _dialog.emplace(fieldContext);
    // Results other than these three give 0, and no message is opened for them.
    const std::int32_t text =
        result == EnterHouseRoomResult::Failure         ? RoomMenuNo::HOUSING_POPUP_ROOM_ENTER_FAILURE_MESSAGE
        : result == EnterHouseRoomResult::NotCreateRoom ? RoomMenuNo::HOUSING_POPUP_ROOM_ENTER_NOT_CREATE_ROOM_MESSAGE
        : result == EnterHouseRoomResult::Max_Member    ? RoomMenuNo::HOUSING_POPUP_ROOM_ENTER_MAX_MEMBER_MESSAGE
                                                        : 0;
    if (text != 0)
        _dialog->ShowMessage("", GetText(text), {});
}

void HousingRoomMenuMain::Destroy() {
    _dialog.reset();
    // Hides the icon only if this scene is still waiting, so an icon shown by another menu stays.
    // Clearing the flag also makes a late response do nothing.
    if (std::exchange(_isWaiting, false))
        _context->connectingIcon->Hide();
}

void HousingRoomMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&HousingRoomMenuMain::OnRecvFavoriteEvent>(event);
}

void HousingRoomMenuMain::OnRecvFavoriteEvent(const HousingFavoriteEvent& event) {
    // Drops responses that this scene isn't waiting for. After Destroy there would be no dialog to
    // show them in.
    if (!std::exchange(_isWaiting, false))
        return;
    _context->connectingIcon->Hide();
    // Other results end the wait without a message. The name is escaped so that tags in it appear
    // as plain text.
    if (event.Result == HousingFavoriteResult::Success)
        _dialog->ShowMessage("",
                             TextUtil::Replace(GetText(RoomMenuNo::HOUSING_FAVORITE_ADD_SUCCESS),
                                               TextUtil::EscapeTags(event.CharacterName)),
                             {});
}

} // namespace game
