/*
 * Runs a story skip as a small state machine. Start() enters Load; once no fade is playing,
 * Update() either asks the player or, if forced, sends the request at once. In Connection the
 * scene waits for OnRecvQuestSkipEvent(), which records the result and either releases the scene
 * or shows an alert first. Each ending goes through TransitionRelease(), and the scene is finished
 * when Update() turns Release into None.
 */
#include "menus/quest/QuestSkipMain.h"

#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/QuestMessages.h"
#include "platform/services/TrackingTool.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

namespace game {

using SkipNo = QuestMenuMsgNo;

QuestSkipMain::~QuestSkipMain() {
    // If the scene is destroyed while waiting, the reply can no longer hide the icon.
    if (_state == StateId::Connection)
        _fieldContext->connectingIcon->Hide();
}

void QuestSkipMain::Start(std::int32_t skipId, std::int32_t startMissionId, std::int32_t endMissionId, bool force,
                          const FieldContext& fieldContext) {
    _questSkipId = skipId;
    _skipStartMissionId = startMissionId;
    _skipEndMissionId = endMissionId;
    _forceQuestSkip = force;
    _fieldContext = &fieldContext;
    _dialog.emplace(fieldContext);
    // A forced skip leaves a faded screen as it is, so it has no fade to restore at the end
    // either.
    _needsFade = !force && fieldContext.fade->IsFade();
    if (_needsFade)
        fieldContext.fade->FadeIn();
    _state = StateId::Load;
}

void QuestSkipMain::Update() {
    if (_dialog)
        _dialog->Update();
    if (_state == StateId::Load && !_fieldContext->fade->IsPlaying()) {
        if (_forceQuestSkip)
            return SendQuestSkipExecute();
        const Message& texts = _fieldContext->messageResource->questMenuMessage;
        _dialog->ShowConfirm(
            texts.GetMessage(SkipNo::QUEST_SKIP_POPUP_TITLE_SKIP_CONFIRM),
            texts.GetMessage(SkipNo::QUEST_SKIP_POPUP_MESSAGE_SKIP_CONFIRM), [this] { SendQuestSkipExecute(); },
            [this] { TransitionRelease(); });
        // Leaves Load, so that the next frame doesn't open the prompt again.
        _state = StateId::Update;
    } else if (_state == StateId::Release && !(_needsFade && _fieldContext->fade->IsPlaying())) {
        _state = StateId::None;
    }
}

void QuestSkipMain::SendQuestSkipExecute() {
    _fieldContext->sendBuffer->SendQuestSkipExecute(_questSkipId);
    _fieldContext->connectingIcon->Show();
    _state = StateId::Connection;
}

void QuestSkipMain::TransitionRelease() {
    // The flag also decides the wait in Release: a fade that this scene didn't start isn't waited
    // for.
    if (_needsFade)
        _fieldContext->fade->FadeOut();
    _state = StateId::Release;
}

void QuestSkipMain::OnRecvEvent(const EventPacketBase& event) { Receive<&QuestSkipMain::OnRecvQuestSkipEvent>(event); }

void QuestSkipMain::OnRecvQuestSkipEvent(const QuestSkipEvent& event) {
    // Only the first reply to a pending request counts, as both paths below leave Connection.
    if (event.Operation != QuestSkipOperationCode::ExecuteSkip || _state != StateId::Connection)
        return;
    _fieldContext->connectingIcon->Hide();
    if (event.Result == QuestSkipResult::Success) {
        _menuResult = QuestSkipMenuResult::MapChange;
        if (_skipStartMissionId > 0 && _skipEndMissionId > 0)
            TrackingTool::MissionSkipEvent(_questSkipId, _skipStartMissionId, _skipEndMissionId);
        return TransitionRelease();
    }
    const Message& texts = _fieldContext->messageResource->questMenuMessage;
    _menuResult = QuestSkipMenuResult::Failure;
    _dialog->ShowMessage(
        texts.GetMessage(SkipNo::QUEST_SKIP_ALERT_TITLE_SKIP_FAILED),
        texts.GetMessage(event.Result == QuestSkipResult::BagIsFull ? SkipNo::QUEST_SKIP_ALERT_MESSAGE_BAG_IS_FULL
                                                                    : SkipNo::QUEST_SKIP_ALERT_MESSAGE_SKIP_FAILED),
        [this] { TransitionRelease(); });
    // Keeps the scene running until the alert's callback releases it.
    _state = StateId::Update;
}

} // namespace game
