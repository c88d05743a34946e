/*
 * Sends one request to mount or dismount and waits for the server's answer. Start either ends the
 * scene at once, shows a message or sends the request; the answer then ends the scene or shows an
 * error, which ends it when closed. _isWaiting is set exactly while the connecting icon is shown
 * for this request.
 */
#include "menus/ride/RideStartMain.h"

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/msgno/RideMsgNo.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/RideMessages.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {

void RideStartMain::Start(const FieldContext& fieldContext) {
    _fieldContext = &fieldContext;
    _dialog.emplace(fieldContext);
    _dialog->messageCanvas = UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU;
    if (const auto partner = fieldContext.characterManager->GetPartner())
        partner->SetIdle();
    CharacterRideList& rides = fieldContext.userData->rideList;
    if (!rides.IsRidingAllowed())
        return ShowMessage(RideMsgNo::RIDE_ALERT_MESSAGE_RIDING_NOT_ALLOWED);
    // Without an active mount there is nothing to request, so the scene ends without a message.
    _isFinished = !rides.IsRideActive();
    if (_isFinished)
        return;
    const std::int32_t id = rides.activeRideStatus->rideMasterId;
    // With an active mount of ID 7, a player on foot reserves 7 and a riding player reserves 0.
    // The request carries 7 in both cases.
    rides.ReserveRide(rides.IsRiding() ? 0 : id);
    fieldContext.sendBuffer->SendCharacterRideStart(id);
    fieldContext.connectingIcon->Show();
    _isWaiting = true;
}

void RideStartMain::Destroy() {
    // Clearing the flag here makes a second call harmless, which matters because the destructor
    // calls Destroy again.
    if (std::exchange(_isWaiting, false))
        _fieldContext->connectingIcon->Hide();
    _dialog.reset();
    _isFinished = true;
}

void RideStartMain::Update() {
    if (_dialog)
        _dialog->Update();
}

void RideStartMain::ShowMessage(std::int32_t text) {
    _dialog->ShowMessage("", _fieldContext->messageResource->rideMessage.GetMessage(text),
                         [this] { _isFinished = true; });
}

void RideStartMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&RideStartMain::OnRecvCharacterRideEvent>(event);
}

void RideStartMain::OnRecvCharacterRideEvent(const CharacterRideEvent& event) {
    // The operation is tested first, so that other ride events don't clear the flag. An answer
    // after Destroy is ignored, as _dialog no longer exists then.
    if (event.Operation != CharacterRideOperationCode::StartRiding || !std::exchange(_isWaiting, false))
        return;
    _fieldContext->connectingIcon->Hide();
    if (event.Result == CharacterRideOperationResult::Failure)
        ShowMessage(RideMsgNo::RIDE_ALERT_MESSAGE_RIDING_FAILED);
    else if (event.Result == CharacterRideOperationResult::NotFoundCharacter)
        ShowMessage(RideMsgNo::RIDE_ALERT_MESSAGE_RIDE_NOT_OPENED);
    else
        _isFinished = true;
}

} // namespace game
