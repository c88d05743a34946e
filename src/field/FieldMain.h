#pragma once

#include "core/state/IScene.h"
#include "cutscene/emotion/EmotionController.h"
#include "field/FieldContext.h"
#include "field/FieldResult.h"
#include "field/MatchingInfo.h"
#include "field/NavigateInfo.h"
#include "field/director/FieldSceneList.h"
#include "field/housing/HousingManager.h"
#include "field/info/ExpTargetList.h"
#include "field/info/InviteLists.h"
#include "field/info/LikeTargetList.h"
#include "field/info/RideHarvestInfo.h"
#include "field/info/SurpriseItemPresentList.h"
#include "field/info/WarpMenuResult.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace game {

class Character;
class NetworkControllerForField;
class QuestEventManager;
class QuestManager;
class ServerMessenger;
class UpdateAvatar;
class VRUIManager;
enum class ChatType;
struct TradeEvent;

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
    void PresentInventoryItemData(std::int32_t itemId, std::int32_t count); // the player has given it to somebody
    void CreateHealEffect(Character& character);                            // unless it still has one
    bool needToRewardForEventQuest() const; // the player has won the dungeon's reward and not yet taken it
    void OnRecvTradeEvent(const TradeEvent& event);
    void PopTrade();
    void PopInventoryRequest();

    bool IsMapChangeRequest() const { return false; }
    void AddChatData(std::int32_t characterId, std::string_view name, std::string_view message, ChatType chatType,
                     bool gm, std::int64_t msgId, float talkTime);
    void AddChatDataForOPC(std::int32_t characterId, std::string_view name, std::string_view message, ChatType chatType,
                           bool gm, std::int64_t msgId, float talkTime); // of others
    void CreateLikeEffect(engine::Vector3) {}
    void UpdateFriendUnreadMsg(std::int32_t friendId, std::int32_t count);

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
    HousingManager housingManager;
    QuestManager* questManager = nullptr;
    QuestEventManager* questEventManager = nullptr;
    EmotionController emotionController;
    std::vector<TradeEvent> tradeList;           // offers that wait for the trade menu
    std::vector<std::int32_t> inventoryRequests; // items, or 0 for others, whose use the server hasn't answered yet
    UpdateAvatar* updateAvatar = nullptr;
    VRUIManager* vrUIManager = nullptr;
    std::shared_ptr<Character> leaderCharacter; // the one that the player controls

private:
    bool _running = false;
    FieldResult _result;
};

} // namespace game
