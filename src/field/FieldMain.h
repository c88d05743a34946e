#pragma once

#include "core/state/IScene.h"
#include "field/FieldContext.h"
#include "field/FieldResult.h"
#include "field/MatchingInfo.h"
#include "field/NavigateInfo.h"
#include "field/director/FieldSceneList.h"
#include "field/info/ExpTargetList.h"
#include "field/info/InviteLists.h"
#include "field/info/LikeTargetList.h"
#include "field/info/RideHarvestInfo.h"
#include "field/info/SurpriseItemPresentList.h"
#include "field/info/WarpMenuResult.h"

#include <memory>

namespace game {

class Character;
class NetworkControllerForField;
class ServerMessenger;
class UpdateAvatar;
class VRUIManager;

// How long the player has done nothing.
struct NeglectInfo {
    float neglectElapsedTime = 0; // seconds
    std::int32_t neglectCount = 0;
};

// The world: walking the maps, battles, menus and everything else that a logged-in player does.
class FieldMain : public IScene {
public:
    FieldMain();
    ~FieldMain() override;

    void Start() { _running = true; }
    // Overrides the start map, and takes any of the game servers.
    void SetStartFieldParameterRandom(std::int32_t mapId) { _result.mapId = mapId; }
    void OnApplicationPause(bool /*paused*/) {}

    // Around a picture that the player takes: hides what doesn't belong into it, and shows that again.
    void OnSuspendScreenShot();
    void OnResumeScreenShot();

    void Destroy() override {}
    void Update() override {}
    bool IsFinished() override { return !_running; }
    const FieldResult& GetResult() const { return _result; }

    void Leave(const FieldResult& result) {
        _result = result;
        _running = false;
    }

    const std::shared_ptr<Character>& GetLeaderCharacter() const { return leaderCharacter; }
    void ResetNeglectTime() { neglectInfo = {}; }

    NavigateInfo navigateInfo;
    NeglectInfo neglectInfo;
    MatchingInfo matchingInfo;
    WarpMenuResult warpMenuResult;
    PartyInviteList partyInviteList;
    BondInviteList bondInviteList;
    ZephCardBattleInviteList zephCardBattleInviteList;
    CommunityFollowerList communityFollowerList;
    SurpriseItemPresentList surpriseItemPresentList;
    LikeTargetList likeTargetList, tradeTargetList, duelTargetList, roomLikeTargetList, followTargetList;
    ExpTargetList expTargetList;
    RideHarvestInfo rideHarvestInfo;
    bool recvInventoryBag = false, recvInventoryStorage = false; // all of it has come
    bool waitFishDrop = false;                                   // the next chest is what the player has fished out
    FieldContext fieldContext;
    std::unique_ptr<NetworkControllerForField> netField; // null until the login has succeeded
    FieldSceneList sceneList;
    std::unique_ptr<ServerMessenger> serverMessenger; // comes with the ticker
    UpdateAvatar* updateAvatar = nullptr;
    VRUIManager* vrUIManager = nullptr;
    std::shared_ptr<Character> leaderCharacter; // the one that the player controls

private:
    bool _running = false;
    FieldResult _result;
};

} // namespace game
