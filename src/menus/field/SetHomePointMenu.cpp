/*
 * Asks for confirmation, sends the new home point to the server and reports the outcome. The state
 * goes from Select to WaitEvent when the player agrees, and back to Null in Destroy, which ends
 * the scene. WaitEvent covers two phases: until _answer exists the server's reply is awaited,
 * afterwards the player's OK. The local save data changes only after a successful reply has been
 * confirmed.
 */
#include "menus/field/SetHomePointMenu.h"

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {

SetHomePointMenu::SetHomePointMenu() = default;
SetHomePointMenu::~SetHomePointMenu() { Destroy(); }

void SetHomePointMenu::Start(const FieldContext& fieldContext, std::int32_t mapId, std::int32_t homePointId) {
    _fieldContext = &fieldContext;
    _mapId = mapId;
    _homePointId = homePointId;
    const FieldMessageResource& messages = *fieldContext.messageResource;
    const MapData* map = fieldContext.masterDatas->masterMapData->GetById(FieldData::GetDisplayId(mapId));
    // An unknown map leaves the place name empty, and the question is still asked.
    const std::string place = map ? TextUtil::GetPlaceName(*map, messages.placeNameMessage) : "";
    _question = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithNoYes(
        messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_HOMEPOINT_TITLE),
        TextUtil::Replace(messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_HOMEPOINT_INFO_MESSAGE), place),
        messages.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO),
        messages.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES)));
    _state = StateId::Select;
}

void SetHomePointMenu::Update() {
    if (_state == StateId::Select) {
        const std::int32_t answer = _question->getResult();
        if (answer == UIPopupWindow::NO)
            return Destroy();
        if (answer == UIPopupWindow::YES) {
            _question->setSuspend();
            _fieldContext->connectingIcon->Show();
            _fieldContext->sendBuffer->SendSetHomePoint(_homePointId);
            // Leaving Select stops the question from being polled, so the request is sent only
            // once.
            _state = StateId::WaitEvent;
        }
    } else if (_answer && _answer->getResult() == UIPopupWindow::OK) {
        // A refused request skips this step and leaves the old respawn point in the save data.
        if (_isSet)
            KeepHomePoint();
        Destroy();
    }
}

void SetHomePointMenu::OnRecvEvent(const EventPacketBase& event) {
    Receive<&SetHomePointMenu::OnRecvSetHomePointEvent>(event);
}

void SetHomePointMenu::OnRecvSetHomePointEvent(const SetHomePointEvent& event) {
    // Ignores replies that nobody is waiting for, and repeated ones. A second reply would
    // otherwise replace _answer and leave the first popup on screen with nothing here to close it.
    if (_state != StateId::WaitEvent || _answer)
        return;
    _fieldContext->connectingIcon->Hide();
    _isSet = event.result;
    const FieldMessageResource& messages = *_fieldContext->messageResource;
    _answer = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithOK(
        messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_HOMEPOINT_TITLE),
        messages.fieldMessage.GetMessage(_isSet ? FieldMsgNo::FIELD_MSG_HOMEPOINT_COMPLETE
                                                : FieldMsgNo::FIELD_MSG_HOMEPOINT_FAILURE),
        messages.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK)));
}

void SetHomePointMenu::KeepHomePoint() const {
    // Without a leader there is no position to store, so all three respawn values stay as they
    // were and never mix two places.
    const auto leader = _fieldContext->characterManager->GetLeaderCharacter();
    if (!leader)
        return;
    FieldData& place = _fieldContext->saveData->fieldData;
    place.respawnMapId = _mapId;
    // Takes the place where the leader stands when the player presses OK, not the coordinates of
    // the home point itself.
    place.respawnPosition = leader->GetPosition();
    place.respawnRotationY = leader->GetRotationY();
}

void SetHomePointMenu::Destroy() {
    // Once a reply has arrived, its handler has already hidden the icon, so it is hidden here only
    // if the wait is cut short. In the Null state the context isn't touched, which lets the
    // destructor run even if Start never did.
    if (std::exchange(_state, StateId::Null) == StateId::WaitEvent && !_answer)
        _fieldContext->connectingIcon->Hide();
    // The question is kept while the answer is shown, so both may need closing.
    for (auto* popup : {&_question, &_answer})
        if (const std::shared_ptr<UIPopupWindow> open = std::move(*popup))
            open->setDestroyImmediately();
}

} // namespace game
