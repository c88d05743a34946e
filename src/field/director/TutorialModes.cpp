/*
 * Starts, updates and ends the field's tutorials. StartTutorial prepares the field, creates the
 * scene and records it in _tutorial; the calling transition then starts the scene with its own
 * arguments. UpdateTutorial drives it each frame, reports the result to the script and takes it
 * away when it finishes. EndTutorial only marks the end, whereas AbortTutorial clears everything
 * at once. The chosen TutorialScreen decides which parts of the field are switched off, and
 * TakeTutorialAway must undo the same parts.
 */
#include "character/partner/PartnerAction.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldTargetMenu.h"
#include "field/quest/QuestManager.h"
#include "field/script/ActorScriptPlayer.h"
#include "field/tutorial/AvatarTutorialFieldMain.h"
#include "field/tutorial/GachaTutorialFieldMain.h"
#include "field/tutorial/HarvestTutorialMain.h"
#include "field/tutorial/ItemSynthesisTutorialMain.h"
#include "field/tutorial/MovementTutorialMain.h"
#include "field/tutorial/PresentTutorialMain.h"
#include "field/tutorial/QuestMenuTutorialMain.h"
#include "field/tutorial/TargetTutorialMain.h"
#include "field/tutorial/TutorialExit.h"
#include "ui/panel/message/UIPopupMessageManager.h"

#include <utility>

namespace game {

// With the whole field in use, neither the target menu nor the field controls are disabled, and
// the field's own StartTutorial is skipped.
void FieldSceneDirector::TransitionMovementTutorialMode() {
    StartTutorial(FieldState::MovementTutorialMode, _field->sceneList.movementTutorial, TutorialScreen::WholeField)
        .Start();
}

void FieldSceneDirector::TransitionHarvestTutorialMode(std::int32_t tutorialId, std::int32_t harvestItemId,
                                                       std::int32_t questRewardId) {
    StartTutorial(FieldState::HarvestTutorialMode, _field->sceneList.harvestTutorial, TutorialScreen::Target)
        .Start(tutorialId, harvestItemId, questRewardId);
}

void FieldSceneDirector::TransitionItemSynthesisTutorialMode(std::int32_t tutorialId, std::int32_t recipeId) {
    StartTutorial(FieldState::ItemSynthesisTutorialMode, _field->sceneList.itemSynthesisTutorial, TutorialScreen::Menus)
        .Start(tutorialId, recipeId);
}

void FieldSceneDirector::TransitionPresentTutorialMode(std::int32_t tutorialId, std::int32_t presentItemId) {
    StartTutorial(FieldState::PresentTutorialMode, _field->sceneList.presentTutorial, TutorialScreen::Menus)
        .Start(tutorialId, presentItemId);
}

// The friend and like tutorials work with any nearby player, so they ignore the target ID.
void FieldSceneDirector::TransitionFriendTutorialMode(std::int32_t /*friendTargetId*/) {
    StartTutorial(FieldState::FriendTutorialMode, _field->sceneList.friendTutorial, TutorialScreen::Target).Start();
}
void FieldSceneDirector::TransitionLikeTutorialMode(std::int32_t /*likeTargetId*/) {
    StartTutorial(FieldState::LikeTutorialMode, _field->sceneList.likeTutorial, TutorialScreen::Target).Start();
}

void FieldSceneDirector::TransitionQuestMenuTutorialMode() {
    StartTutorial(FieldState::QuestMenuTutorialMode, _field->sceneList.questMenuTutorial, TutorialScreen::Menus)
        .Start();
}

void FieldSceneDirector::TransitionAvatarTutorialMode(std::int32_t itemId) {
    StartTutorial(FieldState::AvatarTutorialMode, _field->sceneList.avatarTutorial, TutorialScreen::Menus)
        .Start(itemId);
}

void FieldSceneDirector::TransitionGachaTutorialMode(std::int32_t itemId) {
    StartTutorial(FieldState::GachaTutorialMode, _field->sceneList.gachaTutorial, TutorialScreen::Menus).Start(itemId);
}

// Returns the scene unstarted, so each caller must call Start with the arguments its tutorial
// needs.
template <class Scene>
Scene& FieldSceneDirector::StartTutorial(FieldState state, SceneSlot<Scene>& slot, TutorialScreen screen) {
    _field->WalkStart();
    // Pushing keeps the script's state underneath, so UpdateTutorial can pop back to it; from any
    // other state, the tutorial replaces the current one.
    if (_field->GetState() == FieldState::ActorMode) // that state's script waits for the tutorial's result
        _field->PushState(state);
    else
        _field->SetState(state);
    slot.Set(std::make_unique<Scene>(*_field));
    // Points to the slot without owning the scene. The new exit object is what UpdateTutorialExit
    // polls.
    _tutorial = {state, &slot, screen, std::make_shared<TutorialExit>()};
    _field->SetCharactersVisible(false);
    if (screen == TutorialScreen::Menus)
        _field->uiField->GetTargetMenu()->setSuspend();
    if (screen == TutorialScreen::Target)
        _field->SetUIFieldControlEnabled(false);
    if (screen != TutorialScreen::WholeField)
        _field->StartTutorial();
    return *slot;
}

void FieldSceneDirector::UpdateTutorial() {
    _field->ReceivePacketNoStateChange();
    // While the map script update returns true, the tutorial itself pauses, but the network and
    // characters below still update.
    if (!_field->MapScriptUpdate()) {
        // A packet that changes the state ends this frame's update at once, as the tutorial may no
        // longer be current.
        if (_field->ReceivePacketStateChange())
            return;
        IScene& lesson = *_tutorial->slot->GetScene();
        if (_tutorial->IsGivenUp()) {
            // The scene stays in its slot after this call, and TakeTutorialAway calls Destroy on
            // it again, so a tutorial scene must tolerate both calls.
            lesson.Destroy();
            _field->fieldContext.uiPopupMessageManager->deleteMessage(nullptr); // removes the tutorial's last message
        } else {
            lesson.Update();
        }
        _field->SendStoryProgressUpdate();
        // Reached in the same frame for a tutorial that finished normally and for one that was
        // given up.
        if (!_tutorial->slot->IsRun()) {
            // The result must be read before TakeTutorialAway, which empties _tutorial.
            _field->fieldContext.scriptResult.Set({static_cast<std::int32_t>(_tutorial->result)});
            TakeTutorialAway();
            // Matches the push in StartTutorial: with the actor script still running, its state
            // lies below and is restored. Otherwise the quest script update picks the walking
            // state: true gives WalkNormal, false WalkStart.
            if (_field->sceneList.actorScriptPlayer->IsRun()) // the script that started the tutorial continues
                _field->PopState();
            else
                _field->SetState(_field->QuestScriptUpdate() ? FieldState::WalkNormal : FieldState::WalkStart);
        }
    }
    _field->UpdateNetwork();
    // After an error has changed the state, characters and loading are not updated in this frame.
    if (_field->ChangeStateError())
        return;
    _field->UpdateCharacterAndLoad();
    _field->fieldContext.partnerAction->Update(engine::Time::GetDelta());
}

// Called even while a menu is open, so that an error in a menu can't trap the player in the tutorial.
void FieldSceneDirector::UpdateTutorialExit() {
    const FieldMessageResource& messages = *_field->fieldContext.messageResource;
    // EndTutorial drops the exit object, so the null check stops the polling once the player has
    // left.
    if (_tutorial && _tutorial->exit && _tutorial->exit->Update(messages.commonMessage, messages.fieldMessage))
        EndTutorial(TutorialResult::Left);
}

// Destroys nothing itself: the scene stays until UpdateTutorial removes it, which also delivers
// the result recorded here. Without a tutorial, the call does nothing.
void FieldSceneDirector::EndTutorial(TutorialResult result) {
    if (!_tutorial)
        return;
    _tutorial->result = result;
    _tutorial->exit.reset();
}

// Needs a current tutorial, since the optional is dereferenced without a check.
void FieldSceneDirector::TakeTutorialAway() {
    // Emptied before the scene is destroyed, so code that runs during the cleanup finds no current
    // tutorial.
    const Tutorial tutorial = *std::exchange(_tutorial, std::nullopt);
    tutorial.slot->Destroy();
    _field->SetCharactersVisible(true);
    // Enabled for every screen type, although only Target disabled it; the two checks below mirror
    // those in StartTutorial.
    _field->SetUIFieldControlEnabled(true);
    if (tutorial.screen == TutorialScreen::Menus)
        _field->uiField->GetTargetMenu()->resume();
    if (tutorial.screen != TutorialScreen::WholeField)
        _field->RestoreTutorial();
}

void FieldSceneDirector::AbortTutorial(FieldState state) {
    if (!IsTutorial(state))
        return;
    // Scripts are aborted first and no result is set, so none of them goes on as if the tutorial
    // had been completed.
    _field->fieldContext.questManager->AbortScripts();
    TakeTutorialAway();
}

} // namespace game
