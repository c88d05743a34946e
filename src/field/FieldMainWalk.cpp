/*
 * Runs the field while the player moves about. StateWalkStart repeats until the quests are ready
 * and no event takes over, then sets up the map and HUD through WalkStart and hands over to
 * StateWalkNormal through TransitionWalkNormal. Many steps in these states can change or push a
 * state, so their order is an order of priority, and a step that has taken over ends the frame
 * with an early return. The other functions keep the leader, mounts, sound listener, buffs and
 * notice icons in step with the data shared through _world, fieldContext and uiField.
 */
#include "app/GlobalData.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/input/InputMoveDecision.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "character/runtime/CharacterRideController.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/sound/MusicPlayer.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/ride/MasterRideCoordinateData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/app/Random.h"
#include "engine/app/Time.h"
#include "field/FieldMain.h"
#include "field/FieldWorld.h"
#include "field/MapManager.h"
#include "field/housing/HousingManager.h"
#include "field/hud/FieldSideMenus.h"
#include "field/hud/LegacyUINoticeIconWindow.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/hud/nameplate/UIFieldCharacterManager.h"
#include "field/info/OtherPlayers.h"
#include "field/map/MapActionPoint.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/ConnectionMessages.h"
#include "platform/input/PressListener.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/menu/UIFade.h"

#include <array>

// Walking, the field's default state.

namespace game {
namespace {

using Version = NetworkVersionConstant;

constexpr float kLowestHeight = -20; // characters below it have fallen out of the map
// Has the unit of engine::Time::GetDelta. While navigation is active, it takes the place of
// NeglectActionTime in UpdateIdleTalk.
constexpr float kNavigateTalkTime = 15;
constexpr std::array<std::int32_t, 3> kNavigateTalks = {203, 405, 1003};

} // namespace

// Every return before WalkStart leaves the map and HUD as they were, so the steps up to there must
// bear being repeated frame after frame.
void FieldMain::StateWalkStart() {
    ReceivePacketNoStateChange();
    UpdateNetwork();
    if (ChangeStateError())
        return;
    _world->accountRequests.Update();
    if (!_world->questManager.IsOfferReady()) // wait for quests, but not for responses of the web service
        return;
    // Placed after the wait for quests, so that the waiting frames don't call it. An empty result
    // means that there is nothing to add to the chat log.
    const std::string victory = _world->pvpManager.SendMessageAfterPvPBattle(leaderCharacter->GetDisplayName());
    if (!victory.empty())
        AddChatData(leaderCharacter->NetworkId(), leaderCharacter->GetDisplayName(), victory, ChatType::Say, false, 0,
                    0);
    // Decided before WalkStart, so the map isn't refreshed and faded in just to be left again for
    // a battle.
    if (fieldContext.encountInfo.IsEventBattle())
        return StartEventEncount();
    if (_world->randomEventInfo.UpdateRandomEventForWalkStart())
        return;
    WalkStart();
    StartVR();
    _world->timedDungeon.CheckResumeQuestEvent();
    // The saved partner counts only while it is still a member of the party. The sub menu and the
    // navigation menu depend on it; the course menu doesn't.
    const bool hasPartner = fieldContext.saveData->IsPartyMember(fieldContext.saveData->GetPartner().id);
    uiField->uiSideMenus->SetEnabled(FieldSideMenus::SubMenu, hasPartner);
    uiField->uiSideMenus->SetEnabled(FieldSideMenus::NaviMenu, hasPartner);
    uiField->uiSideMenus->SetEnabled(FieldSideMenus::CourseMenu, true);
    CheckAutoButtonView();
    CheckAutoBattleButtonView();
    // This can return without reaching WalkNormal, for example to show news. When the field comes
    // back to WalkStart, the whole start runs again, including WalkStart and the steps after it.
    TransitionWalkNormal();
}

void FieldMain::WalkStart() {
    MapRefresh();
    uiCommon->resume();
    ShowGroupBattle();
    UpdateRideStartButtonText();
    fieldContext.uiLogWindowController->Show(true);
    fieldContext.uiLogWindowController->Reopen(); // a battle may have closed the chat log
    _world->triggerManager.SetEffectVisibleAll(true);
    WalkReset();
    // Comes after MapRefresh and WalkReset, so the map is refreshed before the picture fades in.
    _world->fade->FadeIn();
    uiField->uiFieldCharacterManager->updateCharacterList(*fieldContext.saveData);
    _world->characterManager.visibleLimitFlag = true;
    if (!fieldContext.encountInfo.IsEventBattle()) {
        ShowFieldUI();
        if (const MapData* map = fieldContext.mapManager->mapData)
            MusicPlayer::Play(map->fieldBGMId);
    }
    _world->navigateManager.MapIn(fieldContext.mapManager->mapId);
    // While matchingInfo reports a matching in progress, UpdateWaiting stops before invitations,
    // rewards, auto battle and encounters.
    if (PvPManager::IsPvPExitButtonEnabled(fieldContext.mapManager->mapId))
        others->matchingInfo.MatchingStart(MatchingType::BossMatching);
}

// Unscaled time keeps the delay before the first encounter independent of the time scale.
void FieldMain::WalkReset() {
    leaderInput->SetEnabled(true);
    _startWalkTime = engine::Time::GetUnscaled();
}

// Show login bonuses and news before the player can walk.
void FieldMain::TransitionWalkNormal() {
    uiField->uiSideMenus->OnWalkStart();
    if (!premiumLoginBonusItems.empty()) {
        // The premium bonuses go in front of the others, in reverse order: premium {A, B} and
        // normal {C} become {B, A, C}.
        loginBonusItems.insert(loginBonusItems.begin(), premiumLoginBonusItems.rbegin(), premiumLoginBonusItems.rend());
        premiumLoginBonusItems.clear();
    }
    // The list is emptied before the transition, so when WalkStart runs again, the same bonuses
    // aren't shown a second time.
    if (const auto items = std::exchange(loginBonusItems, {}); !items.empty()) {
        sceneDirector.TransitionLoginBonusMode(items);
        // If the transition has not changed the state, no bonus screen is open, and the start must
        // go on or the player would be stuck here.
        if (_state != FieldState::WalkStart)
            return;
    }
    FieldNews& news = _world->news;
    // The first of these that opens something keeps the others from being called. They get their
    // turn when the start runs again.
    if (news.UpdateAdvertisingTransition() || news.UpdateCampaignTransition() || news.ShowTopics())
        return;
    MapContents& map = _world->mapContents;
    map.CreateActionEventTalk();
    map.CreateMapFishings();
    map.CreateMapMiningEvents();
    AutoBattleData& autoBattle = fieldContext.userData->autoBattleData;
    // Auto battle starts its search afresh: a target cached before this start is dropped, and the
    // search time counts from now.
    autoBattle.SetEnableSearch(true);
    autoBattle.SetTargetCache(nullptr);
    autoBattle.SetSearchServerDateTime(fieldContext.serverDateTime);
    SetState(FieldState::WalkNormal);
    // The state is already WalkNormal here, so entering the edit mode and leaving the room both
    // start from normal walking.
    if (!housingManager->IsEditMode())
        return;
    if (housingManager->GetHousingData().roomController)
        sceneDirector.TransitionHousingEditMode();
    else // the server hasn't sent the room's data
        ExitHousingRoom();
}

// An early return skips everything below it for this frame, so the timers further down stand still
// meanwhile. Idle talk, for example, gathers no time while a script runs.
void FieldMain::StateWalkNormal() {
    const float deltaTime = engine::Time::GetDelta();
    _world->accountRequests.Update();
    // The timer only runs while the flag is set, because && skips the subtraction otherwise. With
    // 0.01 left and a frame of 0.016 it falls to -0.006 and the wait ends; at exactly 0 it would
    // last one more frame.
    if (waitFishDrop && (_waitFishDropTimer -= deltaTime) < 0)
        waitFishDrop = false;
    // GetCoin is pushed on top of WalkNormal, so the PopState in StateGetCoin leads back here
    // without another walk start.
    if (_world->accountRequests.StartGetCoin()) {
        _startWalkTime = engine::Time::GetUnscaled(); // restarts the delay before the first encounter
        return PushState(FieldState::GetCoin);
    }
    ReceivePacketNoStateChange();
    // While a script runs, the network and the characters are still updated, so the world doesn't
    // freeze, but triggers, encounters and rewards have to wait.
    if (ScriptUpdate()) {
        UpdateNetwork();
        if (!ChangeStateError())
            UpdateCharacterAndLoad();
        return;
    }
    if (netField->PopHouseExitForceEvent())
        return sceneDirector.TransitionHousingRoomExitForce();
    // A party member's battle has priority over reloading the map, which would end it.
    if (!IsAbsorbed() && (UpdateEnterBattle() || ReceivePacketStateChange() || UpdateGroupFinderInfo()))
        return;
    if (UpdateAssistantTarget() || UpdateWaiting())
        return;
    _world->netWalkUpdater.SendMoveRegularInterval(*leaderCharacter);
    UpdateEnemy();
    UpdateNetwork();
    if (ChangeStateError())
        return;
    UpdateCharacterAndLoad();
    // Checked after the characters have moved in this frame. At a height of -20 the leader still
    // stays; at -20.5 it leaves the room in housing, or goes to the respawn point elsewhere.
    if (leaderCharacter->GetPosition().y < kLowestHeight)
        return housingManager->IsActive() ? ExitHousingRoom() : MapChangeToRespawnPoint();
    UpdateSurroundings();
    if (_state != FieldState::WalkNormal) // the player has entered a trigger that changed the state
        return;
    if (!_world->pvpManager.IsPvPValid())
        return ExitPvPField();
    _world->pvpManager.Update();
    _world->navigateArrow.Update();
    _world->navigateManager.Update();
    UpdateIdleTalk(deltaTime);
    _bigdataRequestTime += deltaTime;
    // The time beyond the limit is dropped with the reset, so two requests are at least
    // BigdataRequestTime of normal walking apart.
    if (_bigdataRequestTime >= BigdataRequestTime) {
        _world->partnerAction.RequestBigdataResult(*fieldContext.sendBuffer);
        _bigdataRequestTime = 0;
    }
    others->expTargetList.Update(deltaTime, *uiField->uiFieldCharacterManager, _world->characterManager,
                                 *GlobalData::fieldResource);
    _world->partnerTalks.UpdatePartnerTalk();
    SendPartnerActionsUpdate();
    UpdateVRButtonState();
    UpdateRideStartButtonState();
    UpdateTemporaryRewardBoxButtonState();
    _world->missionManager.Update();
    fieldContext.storeReviewInfo.Update(*fieldContext.saveData);
    if (!_world->timedDungeon.UpdateQuestEvent())
        UpdateWalkNormalUIControl();
}

// Opens pending invitations and rewards; returns true if it has opened one. There is a minimum time between two
// invitations, so that the player can always reach the menus to block someone or leave a party.
bool FieldMain::UpdateWaiting() {
    _world->undisturbedTime -= engine::Time::GetDelta(); // this minimum time only runs in the state WalkNormal
    // The time is tested before the member function is called, so during the minimum time a
    // request is left pending instead of being taken and lost. The test is > 0, so at exactly 0 it
    // may open.
    const auto disturbs = [this](bool (FieldMain::*open)()) {
        if (_world->undisturbedTime > 0 || !(this->*open)())
            return false;
        _world->undisturbedTime = FieldWorld::PeaceTime;
        PressListener::Rest();
        return true;
    };
    const bool isAbsorbed = IsAbsorbed();
    if (isAbsorbed) {                // the next key may still be meant for the chat, so invitations also wait after it
        ReceivePacketForWalkState(); // rejects all requests
        // With a positive PeaceTime this also keeps the next call of disturbs from running
        // ReceivePacketForWalkState a second time in the same frame.
        _world->undisturbedTime = FieldWorld::PeaceTime;
    }
    if (disturbs(&FieldMain::ReceivePacketForWalkState)) // rejects all requests while the player is waiting for a group
        return true;
    // A matching in progress holds back everything below, including encounters, but the requests
    // handled above it still get through.
    if (others->matchingInfo.IsMatching())
        return false;
    // News ignores the minimum time, since only the invitations go through disturbs.
    if (!isAbsorbed && (_world->news.ShowTopics() || disturbs(&FieldMain::UpdateInvitations)))
        return true;
    if (!isAbsorbed && UpdateRewards())
        return true;
    // From here on it makes no difference whether the player is absorbed: auto battle, encounters
    // and group battles go on.
    UpdateAutoBattle();
    if (CheckEncount(*leaderCharacter)) {
        PauseAutoBattle();
        SetState(FieldState::Encount);
        return true;
    }
    return UpdateGroupBattle();
}

// Opens the next chest or reward. After a battle, the player's character opens the chest automatically.
bool FieldMain::UpdateRewards() {
    // The result is read from the state: something counts as opened if _state differs at the end.
    // A chest that is activated without a change of state therefore gives false.
    const FieldState before = _state;
    // A trade waits until the experience display has ended, and stays in the list until then.
    if (!tradeList.empty() && !uiField->uiFieldCharacterManager->isShowExp()) {
        if (tradeList.front().tradeId == _autoOpenedChestId) {
            _autoOpenedChestId = 0; // the player may open it again
            PressListener::Rest();
        }
        sceneDirector.TransitionTradeMenuMode(tradeList.front());
    } else if (_world->timedDungeon.IsQuestEventRewardDue()) {
        _world->timedDungeon.ShowQuestEventClear();
    }
    // If the chest doesn't exist yet, its id is kept and looked up again at the next call.
    const auto chest = _world->actionPointManager.dropChests.GetById(_checkAutoDropChestId);
    if (!chest)
        return _state != before;
    // Moving the id makes the automatic opening happen once, even if the chest can't be activated
    // below. With chest 7, _checkAutoDropChestId becomes 0 and _autoOpenedChestId 7; when trade 7
    // comes up, the code above recognises it and sets that to 0 too.
    _autoOpenedChestId = std::exchange(_checkAutoDropChestId, 0);
    _world->partnerAction.Action(PartnerActionTrigger::GetItemDropChest,
                                 static_cast<std::int32_t>(chest->GetRareRank()));
    if (chest->CanActivate())
        chest->OnActivate();
    return _state != before;
}

// Both kinds of talk share one timer, so time spent idle counts when navigation begins: with 20
// gathered, the first navigation talk is due at once, as 20 is above 15. Auto run stops the timer
// but doesn't reset it.
void FieldMain::UpdateIdleTalk(float deltaTime) {
    if (_world->navigateManager.IsAutoRun())
        return;
    NeglectInfo& neglect = _world->neglectInfo;
    neglect.neglectElapsedTime += deltaTime;
    if (navigateInfo.IsNavigate()) {
        if (neglect.neglectElapsedTime >= kNavigateTalkTime) {
            neglect.neglectElapsedTime = 0;
            _world->partnerAction.ReserveTalk(kNavigateTalks[engine::Random::Range(0, std::ssize(kNavigateTalks))]);
        }
    } else if (neglect.neglectElapsedTime >= NeglectActionTime) {
        // The count is passed before it is raised, so the partner's reaction can depend on how
        // often the player has been idle before.
        _world->partnerAction.Action(PartnerActionTrigger::Neglect, neglect.neglectCount++);
        neglect.neglectElapsedTime = 0;
    }
}

// A trigger may change _state in here, so a caller must check the state before it goes on with its
// own work.
void FieldMain::UpdateSurroundings() {
    UpdateSoundListener();
    _world->triggerManager.Update(leaderCharacter, _world->navigateManager);
}

void FieldMain::UpdateSoundListener() {
    Sound3dListener& listener = fieldContext.soundListener;
    // The listener stands at the player but is turned like the camera, so left and right in the
    // sound match the picture.
    const engine::Vector3 position = _world->characterManager.GetPlayer()->GetPosition();
    const engine::Quaternion rotation = CameraManager::GetCameraRotation();
    // Must come before the position is overwritten. It is the distance since the last call, not
    // divided by the frame time: moving from x = 2 to x = 2.5 gives 0.5.
    listener.velocity = position - listener.position;
    listener.position = position;
    listener.orientationForward = rotation * engine::Vector3::Forward();
    listener.orientationUp = rotation * engine::Vector3::Up();
}

// Characters

void FieldMain::UpdateCharacter() {
    _world->characterManager.Update(_world->characterLoader, false);
    _world->shadowManager.Update();
}

// Unlike UpdateCharacter, this also advances the loader, and does so first, so the manager works
// with its latest results in the same frame.
void FieldMain::UpdateCharacterAndLoad() {
    _world->characterLoader.Update();
    _world->characterManager.Update(_world->characterLoader, true);
    _world->shadowManager.Update();
}

// The old leader loses its move decision first, so two characters can't follow the same input. The
// new leader may be null: then no character takes the input, and the camera gets null as well.
void FieldMain::SetLeaderCharacter(const CharacterPtr& character) {
    if (leaderCharacter)
        leaderCharacter->SetPriorityProcess(nullptr);
    leaderCharacter = character;
    if (character)
        character->SetPriorityProcess(std::make_shared<InputMoveDecision>(
            *character, *leaderInput, _world->navigateManager, _world->wayPointManager));
    CameraManager::GetCameraField().SetCharacter(character);
    _world->characterManager.SetOutOfRangeTarget(character);
}

// An action event in progress isn't interrupted. The input flag is applied in any case, even
// without a leader.
void FieldMain::StartLeaderIdle(bool inputEnabled) {
    if (leaderCharacter && !leaderCharacter->isActionEvent) {
        leaderCharacter->SetIdle();
        leaderCharacter->SetPosition(leaderCharacter->GetPosition());
        leaderCharacter->RemoveCommandByTag(CharacterCommandTag::Blink);
        if (netField) // send the exact position, since other players only know the last one sent at an interval
            netField->netWalk.SendMove(leaderCharacter->GetPosition(), leaderCharacter->GetRotationY(),
                                       MoveInterpolation::Run);
    }
    leaderInput->SetEnabled(inputEnabled);
}

void FieldMain::AdjustFollowCharacterPosition(Character& character, engine::Vector3 position,
                                              engine::Quaternion rotation) {
    CharacterMoveCalculator::StandBeside(character, position, rotation);
}

// Gives a party member a ride to match the player's: a mount of its own if the ride has a single
// seat, otherwise a place on the player's mount. The player must have a rideController with an
// avatar, as both are used unchecked.
void FieldMain::RefreshPartyMemberRide(const CharacterPtr& partner, Character& player) {
    if (!partner->avatarData || partner->avatarData->GetAvatarType() != CharacterAvatarType::Human)
        return;
    const std::shared_ptr<RideAvatar>& playerRide = player.rideController->avatar;
    const bool isSingleSeat = playerRide->rideCoordData->IsSingleSeat();
    // The id decides whether the mount is shared. With partner 12 and the player's mount 40, a
    // single seat gives 12, so a separate mount is found or added; more seats give 40, the
    // player's own.
    const std::int32_t mountId = isSingleSeat ? partner->NetworkId() : playerRide->objectId;
    CharacterManager& characters = _world->characterManager;
    CharacterPtr mount = characters.GetPetById(mountId);
    if (!mount) {
        mount = characters.AddPetCharacter(partner->GetPosition(), partner->GetRotationY(), mountId,
                                           std::make_shared<CharacterRideAvatarData>(*playerRide->avatarRideData), "");
        mount->parentCharacterId = partner->NetworkId();
        mount->partyId = player.partyId;
        mount->isGm = player.isGm;
        mount->displayNameVisible = mount->talkEnabled = mount->useModelObject = false;
    }
    if (!partner->rideController)
        partner->rideController = std::make_unique<CharacterRideController>(*partner);
    CharacterRideController& controller = *partner->rideController;
    // On a mount of its own the partner is the main rider in the main seat; on a shared one it is
    // neither.
    controller.mainRider = controller.mainSeat = isSingleSeat;
    controller.avatar = playerRide;
    if (isSingleSeat) {
        // A new object is needed because the ids below differ from the player's. Writing them
        // through the shared pointer would change the player's ride too.
        controller.avatar = std::make_shared<RideAvatar>();
        controller.avatar->objectId = mountId;
        controller.avatar->parentCharacterId = mountId;
        controller.avatar->avatarLookId = playerRide->avatarLookId;
        controller.avatar->avatarRideData = playerRide->avatarRideData;
        controller.avatar->rideCoordData = playerRide->rideCoordData;
        controller.avatar->avatarData = mount->avatarData;
    }
    controller.AttachRide(mount, *fieldContext.masterDatas->animPlayableList);
    controller.SetRiding(true);
}

// Puts riders back on their mounts after a battle or a scene.
void FieldMain::RestoreCharacterRide() {
    CharacterManager& characters = _world->characterManager;
    // Riders are gathered first, because adding mounts may change the character list, which must
    // not happen during a loop over it.
    std::vector<CharacterPtr> riders;
    for (const CharacterPtr& character : characters.characters)
        if (character->rideController && !character->rideController->IsEnabled()) {
            // Characters in battle or without an avatar get this too, although they aren't put on
            // a mount below.
            character->rideController->SetEnableReserve(true);
            if (!character->IsBattle() && character->rideController->avatar)
                riders.push_back(character);
        }
    for (const CharacterPtr& rider : riders) {
        // The copied pointer keeps the avatar alive even if AttachRide replaces the one in the
        // controller.
        const std::shared_ptr<RideAvatar> avatar = rider->rideController->avatar;
        if (avatar->avatarLookId == 0) // the rider has dismounted
            continue;
        // Riders who share a mount have the same objectId, so one added for the first rider can be
        // found again for the next.
        CharacterPtr mount = characters.GetPetById(avatar->objectId);
        if (!mount) {
            mount = characters.AddPetCharacter(rider->GetPosition(), rider->GetRotationY(), avatar->objectId,
                                               avatar->avatarData, "");
            mount->parentCharacterId = rider->NetworkId();
            mount->partyId = rider->partyId;
            mount->isGm = rider->isGm;
            mount->displayNameVisible = mount->talkEnabled = false;
            mount->useModelObject = rider->IsMy() || rider->IsPartner();
        }
        rider->rideController->AttachRide(mount, *fieldContext.masterDatas->animPlayableList);
    }
}

// Waits for the number of gems, which must be known before the player can buy anything.
void FieldMain::StateGetCoin() {
    // The rest still runs in the frame that ends the wait, so packets and characters miss no
    // update.
    if (_world->accountRequests.UpdateGetCoin())
        PopState();
    ReceivePacketNoStateChange();
    UpdateNetwork();
    if (!ChangeStateError())
        UpdateCharacterAndLoad();
}

// Currencies and other player data in the HUD

void FieldMain::UpdateWalletUI() { uiField->SetGemCount(fieldContext.userData->inventory.gem.money); }

void FieldMain::UpdateBuffs() {
    UserData& userData = *fieldContext.userData;
    const DateTime& now = fieldContext.serverDateTime;
    bool hasChanged = userData.fieldBuff.UpdateFieldBuff(now);
    // The operator |= runs each update even if an earlier one has reported a change; || would skip
    // the later ones. One refresh then covers all three.
    hasChanged |= userData.bondBuff.UpdateBondBuff(now);
    hasChanged |= userData.bondSupportBuff.UpdateBondSupportBuff(now);
    if (hasChanged)
        _world->netReceiver.RefreshBuffs();
}

// During a group battle nothing is read or cleared, so the update flags stay set and the effect
// can still play afterwards.
void FieldMain::UpdateNotice() {
    if (fieldContext.groupBattleInfo.IsActive())
        return;
    const UserData& userData = *fieldContext.userData;
    ActiveBondData& bond = fieldContext.userData->activeBondData;
    // Must come before the bond counts are read below.
    bond.Update(fieldContext.serverDateTime);
    using Type = NoticeIconType;
    const std::int32_t achievements = fieldContext.achievementInfoList.GetCount();
    const std::int32_t bondQuests = bond.bondQuestGroupNotice.GetAchievedNum(),
                       ownBondQuests = bond.bondQuestPersonalNotice.GetAchievedNum();
    const std::int32_t mails = userData.friendListData.GetTotalUnreadMsgNum();
    const std::int32_t raids = fieldContext.raidRewardAnnounceList.GetCount();
    uiField->UpdateNoticeIcon(Type::Achievement, achievements);
    uiField->UpdateNoticeIcon(Type::BondMsg, bond.unReadMsg);
    uiField->UpdateNoticeIcon(Type::BondQuestGroup, bondQuests);
    uiField->UpdateNoticeIcon(Type::BondQuestPersonal, ownBondQuests);
    uiField->UpdateNoticeIcon(Type::Mail, mails);
    uiField->UpdateNoticeIcon(Type::Mission, _world->missionManager.GetCanReceiveCount());
    uiField->UpdateNoticeIcon(Type::Raid, raids);
    uiField->UpdateNoticeIcon(Type::Comeback,
                              fieldContext.gameConfigData->IsNetworkVersionLater(Version::ComebackMailVer) &&
                                  userData.friendListData.IsNoticeComebackCampaign(fieldContext.serverDateTime));
    uiField->NeedToShowNoticeButton();

    bool isNew = _world->missionManager.HasAddedNotice();
    // The flag is cleared even when the count is 0, so an old flag can't set off the effect later.
    // A set flag with count 3 plays it; a set flag with count 0 is just used up.
    const auto take = [&](bool& flag, std::int32_t count) { isNew |= std::exchange(flag, false) && count > 0; };
    take(fieldContext.updateAchievementNoticeIcon, achievements);
    take(fieldContext.updateBondMsgNoticeIcon, bond.unReadMsg);
    take(fieldContext.updateBondQuestNoticeIcon, bondQuests + ownBondQuests);
    take(fieldContext.updateMailNoticeIcon, mails);
    take(fieldContext.updateRaidRewardNoticeIcon, raids);
    if (isNew)
        uiField->PlayNoticeEffect();
    const PresentBox& presents = userData.presentBox;
    // A maximum other than 0 takes precedence over the number of items: 30 and 12 show 30, while 0
    // and 12 show 12. The icon is only touched when the flag was set.
    if (std::exchange(fieldContext.updatePresentBoxIcon, false))
        uiField->SetPresentBoxCount(presents.GetMaxItemCount() != 0 ? presents.GetMaxItemCount()
                                                                    : presents.GetItemCount());
}

} // namespace game
