/*
 * Gathers the field's managers, data and per-frame state in one struct, so that classes can take a
 * single reference instead of many parameters. Users such as AccountRequests and ActivityStage
 * keep that reference and read the members when they need them, so the context must outlive them.
 * Managers are held by pointer, while small pieces of state are stored in the struct itself.
 */
#pragma once

#include "core/sound/Sound3dListener.h"
#include "core/util/DateTime.h"
#include "field/EncountInfo.h"
#include "field/StoreReviewInfo.h"
#include "field/director/FieldScriptResult.h"
#include "field/info/GroupBattleInfo.h"
#include "field/info/NoticeLists.h"
#include "field/info/NpcPcList.h"
#include "field/info/TreasureHuntInfo.h"

namespace game {

// Declarations are enough for the pointers below, which keeps this widely shared header light.
// Members held by value need the includes above, and code that uses a pointer must include the
// header of its class.
class AccountRequests;
class Authenticate;
class CharacterLoader;
class CharacterManager;
class CharacterShadowManager;
class FieldMain;
class FieldMessageResource;
class FieldNews;
class FieldSceneDirector;
class FieldSceneList;
class FieldTutorialContext;
class GameConfigData;
class HousingManager;
class LegacyUICanvasAutorotation;
class LegacyUIConnectingIcon;
class LegacyUICreator;
class MapActionPointManager;
class MapManager;
class MapObjectResource;
class MapScriptPlayer;
class MasterDatas;
class MissionAchievementManager;
class NavigateInfo;
class NavigateManager;
class NetworkCommandBuffer;
class PartnerAction;
class PartnerTalks;
class PvPManager;
class QuestEventManager;
class QuestManager;
class RouteTableManager;
class SaveData;
class ScriptEventField;
class ServerMessenger;
class TimedDungeon;
class TriggerManager;
class UIFade;
class UIField;
class UILogWindowController;
class UIPopupMessageManager;
class UpdateAvatar;
class UserData;
class WayPointManager;

// Shared objects and state of the field. The field fills it before it creates anything else, and again at each login.
struct FieldContext {
    // Returns the in-game hour, from 0 to 24. An in-game day takes one hour of server time.
    float GetCurrentDayNightTime() const {
        // The hour of the server time is ignored, so the cycle restarts with each hour. 3600
        // seconds divided by 150 give 24: at 30:00 the result is 1800 / 150 = 12, and at 59:59 it
        // is just below 24.
        return static_cast<float>(serverDateTime.GetMinute() * 60 + serverDateTime.GetSecond()) * (1 / 150.f);
    }

    // The struct has no destructor and deletes none of these objects, so their lifetime is managed
    // elsewhere. They are null until filled in, and users such as AccountRequests dereference them
    // without a check.
    FieldMain* field = nullptr;
    Authenticate* authenticate = nullptr;
    const MasterDatas* masterDatas = nullptr;
    SaveData* saveData = nullptr;
    // FieldAlert takes the label of its button from here, so this must be set before the first
    // alert.
    FieldMessageResource* messageResource = nullptr;
    LegacyUIConnectingIcon* connectingIcon = nullptr; // for pending server requests
    NetworkCommandBuffer* sendBuffer = nullptr;
    LegacyUICanvasAutorotation* canvasOrientation = nullptr;
    UIField* uiField = nullptr;
    UILogWindowController* uiLogWindowController = nullptr;
    MissionAchievementManager* missionManager = nullptr;
    QuestManager* questManager = nullptr;
    QuestEventManager* questEventManager = nullptr;
    TimedDungeon* timedDungeon = nullptr;
    PvPManager* pvpManager = nullptr;
    HousingManager* housingManager = nullptr;
    // ActivityStage adds its props here, and looks up hidden players by network id to show them
    // again.
    CharacterManager* characterManager = nullptr;
    CharacterShadowManager* shadowManager = nullptr;
    CharacterLoader* characterLoader = nullptr;
    UpdateAvatar* updateAvatar = nullptr;
    PartnerAction* partnerAction = nullptr;
    PartnerTalks* partnerTalks = nullptr;
    MapManager* mapManager = nullptr;
    NavigateManager* navigateManager = nullptr;
    RouteTableManager* routeTableManager = nullptr;
    WayPointManager* wayPointManager = nullptr;
    // The reply to the gem request is written to the inventory in here.
    UserData* userData = nullptr;
    const GameConfigData* gameConfigData = nullptr;
    const LegacyUICreator* uiCreator = nullptr;
    UIFade* fade = nullptr;
    UIPopupMessageManager* uiPopupMessageManager = nullptr;
    ServerMessenger* serverMessenger = nullptr;
    FieldNews* news = nullptr;
    // This object itself holds a reference to the context, and reaches the other members through
    // it.
    AccountRequests* accountRequests = nullptr;
    MapObjectResource* mapObjectResource = nullptr;
    MapActionPointManager* actionPointManager = nullptr;
    MapScriptPlayer* mapScriptPlayer = nullptr;
    TriggerManager* triggerManager = nullptr;
    NavigateInfo* navigateInfo = nullptr;
    FieldSceneList* sceneList = nullptr;
    FieldSceneDirector* sceneDirector = nullptr;
    ScriptEventField* scriptField = nullptr;
    FieldTutorialContext* tutorialContext = nullptr; // null unless a tutorial is running
    // GetCurrentDayNightTime is computed from this, so the in-game hour advances only when this is
    // updated.
    DateTime serverDateTime;                         // updated once a frame
    Sound3dListener soundListener;
    EncountInfo encountInfo;
    FieldScriptResult scriptResult;
    StoreReviewInfo storeReviewInfo;
    AchievementInfoList achievementInfoList;
    RaidRewardAnnounceList raidRewardAnnounceList;
    NpcPcList npcPcList;
    TreasureHuntInfo treasureHuntInfo;
    // While a group battle is active, AccountRequests holds back the number of free gacha draws.
    GroupBattleInfo groupBattleInfo;

    // Badges of the field's menus that must be refreshed.
    bool updateMailNoticeIcon = false;
    bool updateBondMsgNoticeIcon = false;
    bool updateBondQuestNoticeIcon = false;
    bool updatePresentBoxIcon = false;
    bool onlyPresentBoxReload = false;
    bool updateRaidRewardNoticeIcon = false;
    bool updateAchievementNoticeIcon = false;
    bool updateMailNoticeFriendList = false;

    // True while a menu shows a web page: connection errors aren't reported then.
    bool networkErrorCheckDisabled = false;
};

} // namespace game
