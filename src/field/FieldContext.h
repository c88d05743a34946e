#pragma once

#include "core/util/DateTime.h"
#include "field/EncountInfo.h"
#include "field/StoreReviewInfo.h"
#include "field/director/FieldScriptResult.h"
#include "field/info/NoticeLists.h"
#include "field/info/NpcPcList.h"
#include "field/info/TreasureHuntInfo.h"

namespace game {

class CharacterManager;
class FieldMessageResource;
class FieldSceneDirector;
class FieldSceneList;
class GameConfigData;
class LegacyUICanvasAutorotation;
class LegacyUIConnectingIcon;
class LegacyUICreator;
class MapActionPointManager;
class MapObjectResource;
class MapScriptPlayer;
class MissionAchievementManager;
class NavigateInfo;
class NetworkCommandBuffer;
class ScriptEventField;
class TriggerManager;
class UIFade;
class UILogWindowController;
class UIPopupMessageManager;
class UserData;

// What everything in the field shares. The field fills it before it creates anything else, and again at each login.
struct FieldContext {
    // The hour of the field's day, from 0 to 24. A day takes an hour of the server's.
    float GetCurrentDayNightTime() const {
        return static_cast<float>(serverDateTime.GetMinute() * 60 + serverDateTime.GetSecond()) * (1 / 150.f);
    }

    FieldMessageResource* messageResource = nullptr;
    LegacyUIConnectingIcon* connectingIcon = nullptr; // for who waits for the server
    NetworkCommandBuffer* sendBuffer = nullptr;
    LegacyUICanvasAutorotation* canvasOrientation = nullptr;
    UILogWindowController* uiLogWindowController = nullptr;
    MissionAchievementManager* missionManager = nullptr;
    CharacterManager* characterManager = nullptr;
    UserData* userData = nullptr;
    const GameConfigData* gameConfigData = nullptr;
    const LegacyUICreator* uiCreator = nullptr;
    UIFade* fade = nullptr;
    UIPopupMessageManager* uiPopupMessageManager = nullptr;
    MapObjectResource* mapObjectResource = nullptr;
    MapActionPointManager* actionPointManager = nullptr;
    MapScriptPlayer* mapScriptPlayer = nullptr;
    TriggerManager* triggerManager = nullptr;
    NavigateInfo* navigateInfo = nullptr;
    FieldSceneList* sceneList = nullptr;
    FieldSceneDirector* sceneDirector = nullptr;
    ScriptEventField* scriptField = nullptr;
    DateTime serverDateTime; // as of this frame
    EncountInfo encountInfo;
    FieldScriptResult scriptResult;
    StoreReviewInfo storeReviewInfo;
    AchievementInfoList achievementInfoList;
    RaidRewardAnnounceList raidRewardAnnounceList;
    NpcPcList npcPcList;
    TreasureHuntInfo treasureHuntInfo;

    // What the marks of the field's menus have to be refreshed for.
    bool updateMailNoticeIcon = false;
    bool updateBondMsgNoticeIcon = false;
    bool updateBondQuestNoticeIcon = false;
    bool updatePresentBoxIcon = false;
};

} // namespace game
