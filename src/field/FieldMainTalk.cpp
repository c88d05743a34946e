#include "character/input/CharacterInput.h"
#include "character/runtime/Character.h"
#include "data/player/status/CharacterStatus.h"
#include "field/FieldMain.h"
#include "field/FieldWorld.h"
#include "field/script/ActorScriptPlayer.h"
#include "field/tutorial/FieldTutorialContext.h"

// Starting a conversation: the target menu finds the tapped character, StartTalk chooses the action, and a script
// contains the dialogue.

namespace game {

void FieldMain::StartTalk(const CharacterPtr& character, const FieldTutorialContext* lesson) {
    if (character->IsEnemy()) // the partner comments on the enemy's strength
        return TalkAboutEnemy(*character);
    // Talking is disabled in this tutorial, where the player must use a harvest point.
    if (lesson && lesson->type == FieldTutorialContext::TutorialType::Harvest)
        return;
    if (lesson || character->IsUser() || character->IsFollowingCharacter())
        return sceneDirector.TransitionTargetOPCMenuMode(character->NetworkId(), character->GetDisplayName(),
                                                         character->level);
    if (character->IsNonPlayer() || character->IsGimmick()) {
        if (character->HasMessage() && !character->IsMessageReady()) // its dialogue is still loading
            return;
        if (_world->questManager.CallTalkEvent(character->NetworkId())) // the script continues in QuestScriptUpdate
            return;
    }
    if (character->CanActivate())
        TransitionActorMode(character);
}

void FieldMain::TalkAboutEnemy(const Character& enemy) {
    const CharacterPtr leader = _world->characterManager.GetLeaderCharacter();
    if (_world->characterManager.GetPartner() && leader->characterStatus)
        _world->partnerAction.Action(PartnerActionTrigger::TargetEnemy,
                                     enemy.level - leader->characterStatus->growth.baseLevel);
}

// Starts the script of a character or an object.
void FieldMain::TransitionActorMode(const CharacterPtr& actor) {
    if (actor->scriptId == 0)
        return;
    PushState(FieldState::ActorMode);
    sceneList.actorScriptPlayer->Start(*actor);
    if (!_world->navigateManager.IsAutoRun())
        StartLeaderIdle();
}

void FieldMain::StateActorMode() {
    ActorScriptPlayer& player = *sceneList.actorScriptPlayer;
    player.Update();
    SendStoryProgressUpdate();
    if (!player.IsRun()) {
        leaderInput->SetEnabled(true);
        if (_state == FieldState::ActorMode)
            PopState();
        if (_state == FieldState::WalkNormal) // reload the map's characters: they may have other dialogue now
            SetState(FieldState::WalkStart);
    }
    UpdateBehindScene();
}

void FieldMain::ApproachActor(const Character& actor) {
    sceneList.actorScriptPlayer->ApproachEvent(actor.NetworkId(), actor.scriptId);
}

} // namespace game
