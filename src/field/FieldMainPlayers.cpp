/*
 * Handles what passes between the player and others on the map: likes, healing, trade and duel
 * offers, the queue of trade events, and the switches of solo mode and leader. An offer that can
 * be taken up opens a menu through sceneDirector, which changes _state; one that can't is rejected
 * automatically. Effects come from resources that may still be loading and are left out until the
 * file is there. Requests go out through sendBuffer or netField, and the solo mode and leader
 * switches also change the map in place.
 */
#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/custom/HumanFacialAnimation.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "charcreate/FieldCreateCharacterUpdater.h"
#include "core/const/ChatTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Random.h"
#include "engine/app/Time.h"
#include "engine/scene/Template.h"
#include "field/FieldMain.h"
#include "field/FieldResource.h"
#include "field/FieldWorld.h"
#include "field/info/OtherPlayers.h"
#include "menus/quest/QuestMenuMain.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/item/TradeMessages.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/message/UIPopupMessageManager.h"

#include <algorithm>

// Other players, and the partner.

namespace game {
namespace {

// Returns null until the resource is loaded.
IEffect* CreateFieldEffect(const FieldResource::Handle& resource, engine::Vector3 position) {
    const auto file = resource && resource->IsReady() ? resource->GetResource() : nullptr;
    if (!file)
        return nullptr;
    // The caller decides how long the effect lives, either by SetAutoDestroy or by keeping it as
    // CreateLikeEffect does.
    IEffect& effect = EffectManager::CreateEffect(dynamic_cast<const engine::Template*>(file.get()));
    effect.GetTransform().SetPosition(position);
    effect.SetEnabled(true);
    effect.Play();
    return &effect;
}

} // namespace

// Likes and presents

void FieldMain::SendLike(std::int32_t characterId) {
    // The request and the mission count don't depend on the receiver still being on the map. The
    // effect and the log line do, as they need the character's position and name.
    fieldContext.sendBuffer->SendLike(characterId);
    CountProgress(MissionAchievementMissionCategory::LikeCount, 1);
    const CharacterPtr character = _world->characterManager.GetUserById(characterId);
    if (!character)
        return;
    CreateLikeEffect(character->GetPosition());
    fieldContext.uiLogWindowController->AddSystemLogMessage(
        ChatCategory::Like,
        TextUtil::Replace(fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_LIKE_SEND_TO_OPC),
                          character->GetDisplayName()));
}

// Keeps one effect in _likeEffect and plays it again at the new position. A second like during
// playback therefore takes the effect away from the first. If the resource isn't loaded yet,
// _likeEffect stays empty and the next like tries again.
void FieldMain::CreateLikeEffect(engine::Vector3 position) {
    if (!_likeEffect) {
        IEffect* effect = CreateFieldEffect(GlobalData::fieldResource->likeEffectResource, position);
        if (!effect)
            return;
        // Switched off instead of destroyed when finished, since _likeEffect still refers to it.
        // DestroyInternal destroys it.
        effect->EffectFinished = [](IEffect& finished) { finished.SetEnabled(false); };
        _likeEffect = *effect;
    }
    _likeEffect->SetEnabled(true);
    _likeEffect->GetTransform().SetPosition(position);
    _likeEffect->Play();
}

void FieldMain::CreateHeartEffect(Character& character) {
    if (IEffect* effect =
            CreateFieldEffect(GlobalData::fieldResource->presentEffectResource, character.GetHitBonePosition()))
        effect->SetAutoDestroy(true);
}

void FieldMain::CreateHealEffect(Character& character) {
    // While the character still has an effect, no second one is started on top of it. The new
    // effect is stored below, so repeated healing doesn't pile up.
    if (character.effect)
        return;
    if (IEffect* effect =
            CreateFieldEffect(GlobalData::fieldResource->healEffectResource, character.GetHitBonePosition())) {
        effect->SetAutoDestroy(true);
        character.effect = *effect;
    }
}

void FieldMain::PresentInventoryItemData(std::int32_t itemId, std::int32_t count) {
    // Presents count for quests, so without a quest manager there is nothing to tell.
    if (fieldContext.questManager)
        fieldContext.questManager->CallPresentEvent(itemId, count);
}

// Offers from other players

bool FieldMain::ReceivePacketForWalkState() { return EventTradeWithOPC() || EventApplyDuel(); }

void FieldMain::ReceiveDealing() {
    netField->netDealing.update();
    _world->netDealingUpdater.Update();
}

bool FieldMain::EventTradeWithOPC() {
    NetworkControllerForDealing& dealing = netField->netDealing;
    ReceiveDealing();
    // ReceiveDealing has just run, so this sees the newest state. Other changes in a trade are not
    // offers and are left alone here.
    if (!dealing.checkNewStateComesFromServer() || dealing.getNewState() != DealingState::ApprovalButton)
        return false;
    // A changed _state is the sign that the menu has opened. If the other player is gone, matching
    // is under way or IsAbsorbed holds, no menu is tried, _state stays the same and the offer is
    // cancelled below.
    const FieldState before = _state;
    const CharacterPtr other = _world->characterManager.GetUserById(dealing.getOPCID());
    if (other && !others->matchingInfo.IsMatching() && !IsAbsorbed())
        sceneDirector.TransitionTradeOPCMenuMode(false, other->NetworkId(), other->GetDisplayName());
    if (_state == before) // the menu hasn't opened: Cancel marks an automatic rejection, not one by the player
        fieldContext.sendBuffer->SendDealingProgress(dealing.getDealingId(), DealingState::Cancel);
    return _state != before;
}

void FieldMain::ReceiveDuelEvents() { _world->netPvPDuelUpdater.Update(); }

// ReceivePacketForWalkState skips this when a trade has just opened its menu, so two offers in the
// same step can't open two menus.
bool FieldMain::EventApplyDuel() {
    // If this check fails, duel messages are neither processed nor answered.
    if (!fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::PvPDuelVer))
        return false;
    ReceiveDuelEvents();
    NetworkControllerForDuel& duel = netField->netPvPDuel;
    if (!duel.IsRequested())
        return false;
    // Works like the trade offer, with one more condition: the player's option for duels. If that
    // is off, the challenger gets AutoCancel and no menu appears.
    const FieldState before = _state;
    const CharacterPtr challenger = _world->characterManager.GetUserById(duel.GetChallengerId());
    if (challenger && !others->matchingInfo.IsMatching() && !IsAbsorbed() &&
        fieldContext.saveData->configData.IsDuelEnable())
        sceneDirector.TransitionDuelMenuMode(false, challenger->NetworkId(), challenger->GetDisplayName());
    if (_state == before)
        fieldContext.sendBuffer->SendApplyPvPBattle(ApplyPvPBattleReason::AutoCancel);
    return _state != before;
}

void FieldMain::OnRecvTradeEvent(const TradeEvent& event) {
    // Done whatever the response code is. IsQuestEventRewardDue holds the dungeon's reward back
    // until clearDropId is 0.
    if (_world && _world->timedDungeon.needToRewardForEventQuest() &&
        _world->questEventManager.EventData.clearDropId == event.tradeId)
        _world->questEventManager.EventData.clearDropId = 0;
    // Type and id together identify an event. With id 50 queued, a second event of the same type
    // and id 50 is dropped, but id 50 of another type is added.
    const bool isQueued = std::ranges::any_of(tradeList, [&](const TradeEvent& queued) {
        return queued.tradeType == event.tradeType && queued.tradeId == event.tradeId;
    });
    if (event.responseCode == TradeEventResponseCode::Success && !isQueued)
        tradeList.push_back(event);
}

void FieldMain::PopTrade() {
    // Removes the oldest entry, as new ones are added at the back.
    if (!tradeList.empty())
        tradeList.erase(tradeList.begin());
}

void FieldMain::PopInventoryRequest() {
    // Erasing begin() of an empty list is undefined, hence the check.
    if (!inventoryRequests.empty())
        inventoryRequests.erase(inventoryRequests.begin());
}

// Solo mode

void FieldMain::SendSoloMode(SoloMode mode) {
    netField->SendSoloMode(mode);
    MapChangeInPlace();
    fieldContext.userData->channelType = mode;
}

void FieldMain::ChangeControlCharacterPlayerAndYome() {
    std::int32_t& index = fieldContext.saveData->leaderCharacterIndex;
    // The index is 0 or 1, so 1 - index names the other character: 1 - 0 = 1 and 1 - 1 = 0. The
    // save data gets the new value last, so both calls here still see the old one.
    fieldContext.sendBuffer->ChangeLeaderReq(1 - index);
    MapChangeInPlace();
    index = 1 - index;
}

// Partner

void FieldMain::SendPartnerActionsUpdate() {
    // The list is taken out of userData before the loop, so an action is sent once, and one added
    // meanwhile lands in the emptied list for the next call.
    for (const PartnerActionUserData& action : std::exchange(fieldContext.userData->partnerActionData, {}))
        fieldContext.sendBuffer->SendUpdatePartnerActionReq(action);
}

void FieldMain::SetClientSystemMessage(std::string text) {
    fieldContext.serverMessenger->setServerMessageForClientSystem(std::move(text));
}

// Opens the reward of a random event. A cutscene before it may have left the screen faded out.
void FieldMain::OpenQuestReward(std::int32_t questRewardId) {
    _world->fade->FadeIn();
    sceneDirector.TransitionQuestRewardMode(questRewardId, true);
}

// Ends VR mode, the first-person view, when the player taps the field.
void FieldMain::OnClickLeaderInput() {
    // Goes through ChangeVRMode, so that fieldStereoCameraType and the button text change along
    // with the camera.
    if (CameraManager::VRModeEnabled)
        ChangeVRMode(FieldStereoCameraType::None);
}

std::unique_ptr<ICreateCharacterUpdater> FieldMain::MakeCharacterUpdater(
    CharacterCreateType type, std::shared_ptr<const UniqueItemData> useItem) {
    // Needs _world and netField, so it can be called only between Init and DestroyInternal.
    return std::make_unique<FieldCreateCharacterUpdater>(
        _startFieldId, type, std::move(useItem), _world->netReceiver, netField->GetUnhandledEvents(),
        _services->networkClient, *fieldContext.authenticate, *fieldContext.saveData, *fieldContext.gameConfigData);
}

} // namespace game
