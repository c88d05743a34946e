/*
 * Presents the texts and voices of one tutorial, using the game's title, ticker and popup
 * displays. Load starts the text table loading, and Apply must parse it before any text is
 * requested. The message number selects both the text and the voice file. The narrator keeps the
 * title, the voice ID and the close callback, so that Destroy can end them together.
 */
#include "field/tutorial/TutorialNarrator.h"

#include "app/GlobalData.h"
#include "core/asset/IResource.h"
#include "core/const/GameConstant.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "field/FieldMain.h"
#include "field/hud/UIFieldQuestTitle.h"
#include "field/info/ServerMessenger.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/message/UIPopupMessageManager.h"

#include <utility>

namespace game {

void TutorialNarrator::Load(const std::string& table, std::string voicePrefix) {
    _voicePrefix = std::move(voicePrefix);
    _messageResource = ResourceManager::Load(
        _field.fieldContext.saveData->GetLanguagePath(GameConstant::AssetMessagePath, table + ".msg"));
}

bool TutorialNarrator::IsReady() const { return _messageResource && _messageResource->IsReady(); }
void TutorialNarrator::Apply() { _message.Load(_messageResource->GetResource().get()); }

// Can be called repeatedly, as the destructor does after an explicit call: each resource is moved
// out of its member first. The callback goes first, so a balloon that closes later finds nothing
// to call. The task is removed only if a table was loaded.
void TutorialNarrator::Destroy() {
    _closed.reset();
    StopVoice();
    if (const std::shared_ptr<UIFieldQuestTitle> title = std::move(_questTitle))
        title->setDestroyImmediately();
    if (const std::shared_ptr<IResource> resource = std::move(_messageResource)) {
        ShowTask(0);
        ResourceManager::UnloadImmidiate(resource);
    }
}

void TutorialNarrator::CreateQuestTitle(QuestCategory category, UIFieldQuestTitleType type, std::int32_t message) {
    _questTitle = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIFieldQuestTitle>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT), *GlobalData::fieldResource));
    _questTitle->SetQuestCategory(category);
    _questTitle->SetTitleName(_message.GetMessage(message));
    _questTitle->SetQuestTitleType(type);
}

// A finished title is destroyed here, so this must be polled. It also returns false if no title
// was created.
bool TutorialNarrator::UpdateQuestTitle() {
    if (_questTitle && _questTitle->IsFinished())
        std::exchange(_questTitle, nullptr)->setDestroyImmediately();
    return _questTitle != nullptr;
}

void TutorialNarrator::ShowTask(std::int32_t message) {
    _field.fieldContext.serverMessenger->setServerMessageForClientTutorial(message == 0 ? ""
                                                                                        : _message.GetMessage(message));
}

void TutorialNarrator::Speak(std::int32_t message, std::function<void()> closed) {
    // The balloon gets only a weak pointer to this callback. Another Speak replaces it, so the
    // callback of an earlier balloon no longer runs. While running, it is kept alive by the lock,
    // even if it calls Speak or Destroy itself.
    _closed = closed ? std::make_shared<std::function<void()>>(std::move(closed)) : nullptr;
    // Don't use the setReserved functions: they drop the message if a delayed message is pending.
    _field.fieldContext.uiPopupMessageManager->showPopup(
        {.message = _message.GetMessage(message),
         .speaker = {.speakerMode = UIPopupMessage::SPEAKER_MODE::QUEST_FIELD_NONSPEAKER},
         .closeCallback = [whenClosed = std::weak_ptr(_closed)](const auto&) {
             if (const auto call = whenClosed.lock())
                 (*call)();
         }});
    PlayVoice(message);
}

// If voices aren't downloaded, does nothing, so a voice that is already playing continues.
void TutorialNarrator::PlayVoice(std::int32_t number) {
    const SaveData& saveData = *_field.fieldContext.saveData;
    if (_voicePrefix.empty() || !saveData.configData.IsVoiceDownload())
        return;
    StopVoice();
    // Voices come from the Japanese folder whatever the language of the texts. With the prefix
    // "a_msg_" and number 3, the track is "a_msg_3".
    _voiceId = SoundManager::PlayVoice(SaveData::GetLanguagePath(GameConstant::AssetVoicePath, "", Language::Japanese),
                                       _voicePrefix + std::to_string(number));
}

// Resetting the ID prevents a second stop from using the ID of an old track.
void TutorialNarrator::StopVoice() { SoundManager::StopTrack(std::exchange(_voiceId, 0)); }

} // namespace game
