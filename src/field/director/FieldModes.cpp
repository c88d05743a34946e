/*
 * Opens the field's menus for system, maps, trade, channel and advertising, and carries out their
 * results after they close. As a rule a method calls Open() with a state, a scene slot and
 * options, and then Start() on the scene it returns; a callback reads the result once the menu is
 * done. Many results end in a call on FieldMain, such as a map change or a new solo mode. The
 * logout menu and drop chests pause auto battle on opening and normally resume it at the end.
 */
#include "character/input/CharacterInput.h"
#include "character/navigate/NavigateManager.h"
#include "core/sound/MusicPlayer.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/FieldNews.h"
#include "field/MapManager.h"
#include "field/director/FieldSceneDirector.h"
#include "field/hud/UIField.h"
#include "field/quest/QuestManager.h"
#include "field/quest/TimedDungeon.h"
#include "field/script/MapScriptPlayer.h"
#include "menus/MenuTypes.h"
#include "menus/advertising/AdvertisingMain.h"
#include "menus/album/AlbumMain.h"
#include "menus/channel/ChannelChengeMenu.h"
#include "menus/dungeonexit/DungeonExitMenuMain.h"
#include "menus/field/ChangePlayModeMenuMain.h"
#include "menus/field/SetHomePointMenu.h"
#include "menus/field/TradeMenuMain.h"
#include "menus/jukebox/JukeboxMenuMain.h"
#include "menus/quest/QuestMenuMain.h"
#include "menus/system/HelpMenuMain.h"
#include "menus/system/LiveStreamingMenuMain.h"
#include "menus/system/LogoutMenuMain.h"
#include "menus/system/SystemMenuMain.h"
#include "menus/treasurehunt/TreasureHuntMapMain.h"
#include "menus/treasurehunt/TreasureHuntRewardMain.h"
#include "menus/worldmap/WorldMapMenuMain.h"
#include "net/message/battle/BattleStartMessages.h"

namespace game {

void FieldSceneDirector::TransitionSystemMenuMode() {
    using Mode = SystemMenuMain::ChangeModeResult;
    Open(FieldState::SystemMenuMode, _field->sceneList.systemMenu, {}, [this](const SystemMenuMain& menu) {
        // At most one result is acted on, in this order: mode change, logout, camera menu. A mode
        // other than None, Multi and Solo is sent as Bond, so a new value in the enum would need
        // its own case.
        if (const Mode mode = menu.GetChangeModeResult(); mode != Mode::None)
            _field->SendSoloMode(mode == Mode::Multi  ? SoloMode::Multi
                                 : mode == Mode::Solo ? SoloMode::Solo
                                                      : SoloMode::Bond);
        else if (menu.GetLogoutResult())
            _field->SetUIFieldControlEnabled(false);
        else if (menu.GetTransitionResult() == SystemMenuMain::TransitionResult::CameraSnapMenu)
            _field->uiField->ShowCameraSnapMenu();
    }).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionDungeonExitMenuMode() {
    const FieldContext& context = _field->fieldContext;
    // May be null; the menu then gets an empty place name.
    const MapData* const map = context.mapManager->mapData;
    Open(FieldState::DungeonExitMenu, _field->sceneList.dungeonExitMenu, {.isSideMenu = false},
         [this](const DungeonExitMenuMain& menu) {
             // Result 0 leaves the player where they are.
             if (menu.GetResult() == 0)
                 return;
             // Asked again on closing, not remembered from the Start() call below. A quest event
             // ends through its timed dungeon, any other dungeon through the warp point.
             if (_field->uiField->IsQuestEvent())
                 _field->fieldContext.timedDungeon->exitDungeonFromQuestEvent();
             else
                 _field->MapChangeToWarpPoint();
         })
        .Start(context, _field->uiField->IsQuestEvent(),
               map ? TextUtil::GetPlaceName(*map, context.messageResource->placeNameMessage) : "");
}

void FieldSceneDirector::TransitionHelpMenuMode(HelpType type) {
    Open(FieldState::HelpMenuMode, _field->sceneList.helpMenu, {})
        .Start(type, _field->fieldContext, *_field->fieldContext.authenticate);
}

void FieldSceneDirector::TransitionLiveStreamingMenuMode(bool) {
    Open(FieldState::LiveStreamingMenuMode, _field->sceneList.liveStreamingMenu, {}).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionLogoutMenuMode(bool) {
    // Paused before the menu opens. The callback resumes it on either answer, so the pause can't
    // be left over.
    _field->PauseAutoBattle();
    Open(FieldState::LogoutMenuMode, _field->sceneList.logoutMenu, {.isSideMenu = false},
         [this](const LogoutMenuMain& menu) {
             // Blocks the field's controls once logout is chosen; otherwise they stay as they
             // were.
             if (menu.GetResult())
                 _field->SetUIFieldControlEnabled(false);
             _field->ResumeAutoBattle();
             _field->CheckAutoBattleButtonView();
         })
        .Start(*_field);
}

void FieldSceneDirector::TransitionChannelChanegeMenuMode() {
    using Result = UIFieldChannelChange::ChangeModeResult;
    Open(FieldState::ChannelChange, _field->sceneList.channelChangetMenu, {.isSideMenu = false},
         [this](const ChannelChengeMenu& menu) {
             _field->CheckAutoBattleButtonView();
             _field->ResumeAutoBattle();
             const Result mode = menu.GetChangeModeResult();
             // GetResult() takes precedence: the map is entered again in place, and a mode chosen
             // as well isn't sent.
             if (menu.GetResult())
                 _field->MapChangeInPlace();
             else if (mode != Result::None)
                 _field->SendSoloMode(mode == Result::Multi  ? SoloMode::Multi
                                      : mode == Result::Solo ? SoloMode::Solo
                                                             : SoloMode::Bond);
         })
        .Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionChangePlayModeMenuMode(bool) {
    using Result = ChangePlayModeMenuMain::MenuResult;
    Open(FieldState::ChangePlayModeMenuMode, _field->sceneList.changePlayModeMenu, {.isSideMenu = false},
         [this](const ChangePlayModeMenuMain& menu) {
             switch (menu.GetResult()) {
                 case Result::Multi:
                     return _field->SendSoloMode(SoloMode::Multi);
                 case Result::Solo:
                     return _field->SendSoloMode(SoloMode::Solo);
                 case Result::Bond:
                     return _field->SendSoloMode(SoloMode::Bond);
                 // Any other result, such as closing without a choice, sends no mode.
                 default:
                     return;
             }
         })
        .Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionAlbumMode() {
    Open(FieldState::AlbumMode, _field->sceneList.albumMenu, {}).Start(*_field);
}

void FieldSceneDirector::TransitionJukeboxMenuMode() {
    // The jukebox may have changed the music, so the map's own track is played again on closing.
    // Without map data the music stays as it is.
    Open(FieldState::JukeboxMode, _field->sceneList.jukeboxMenu, {}, [this](const JukeboxMenuMain&) {
        if (const MapData* const map = _field->fieldContext.mapManager->mapData)
            MusicPlayer::Play(map->fieldBGMId);
    }).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionHomePointMode(std::int32_t homePointId) {
    // The home point belongs to the map in the save data; the caller names only the point.
    Open(FieldState::SetHomePoint, _field->sceneList.homePointMenu, {.isSideMenu = false})
        .Start(_field->fieldContext, _field->fieldContext.saveData->fieldData.mapId, homePointId);
}

void FieldSceneDirector::TransitionTradeMenuMode(const TradeEvent& event) {
    // Only drop chests pause auto battle, and FinishTrade() resumes it for this type alone; keep
    // the two conditions alike.
    if (event.tradeType == TradeType::DropChest)
        _field->PauseAutoBattle();
    Open(FieldState::TradeMenuMode, _field->sceneList.tradeMenu, {.isSideMenu = false},
         [this](const TradeMenuMain& menu) { FinishTrade(menu); })
        .Start(event, _field->fieldContext, *_field->fieldContext.partnerAction);
}

void FieldSceneDirector::FinishTrade(const TradeMenuMain& menu) {
    const FieldContext& context = _field->fieldContext;
    const std::int32_t id = menu.GetResult().tradeId;
    const TradeType type = menu.GetResult().tradeType;
    _field->PopTrade();
    // In each branch the quests hear of the result before the map script. A drop chest is reported
    // without an id, and the last branch also takes any type other than Harvest and Treasure.
    NotifyScripts([&] {
        if (type == TradeType::Harvest) {
            context.questManager->CallHarvestAfterResultRequest(id);
            context.mapScriptPlayer->CallHarvestAfterResultRequest(id);
        } else if (type == TradeType::Treasure) {
            context.questManager->CallTreasureAfterResultRequest(id);
            context.mapScriptPlayer->CallTreasureAfterResultRequest(id);
        } else {
            context.questManager->CallDropChestAfterResultRequest();
            context.mapScriptPlayer->CallDropChestAfterResultRequest();
        }
    });
    // Harvest and treasure end here, since auto battle wasn't paused for them.
    if (type != TradeType::DropChest)
        return;
    // A reason to ask the player leaves auto battle paused and opens the confirmation instead;
    // with None it resumes right away.
    if (const ConfirmType reason = menu.GetAutoBattleConfirmType(); reason != ConfirmType::None)
        return TransitionAutoBattleConfirm(reason);
    _field->ResumeAutoBattle();
    _field->CheckAutoBattleButtonView();
}

void FieldSceneDirector::TransitionWorldMapMenuMode(bool) {
    if (_field->sceneList.questMenu) // the quest menu is open, and the partner suggested the map there
        return _field->sceneList.questMenu->ShowWorldMap();
    OpenWorldMap(FieldState::WorldMapMenuMode, [this](const WorldMapMenuMain& menu) {
        // Sets the leader running towards the chosen goal, as if the auto-run button had been
        // pressed.
        if (menu.GetResultMapNavigation())
            _field->leaderInput->OnPushedAutoRunButton();
        _field->CheckAutoButtonView();
    });
}

void FieldSceneDirector::TransitionWarpMenuMode(bool) {
    OpenWorldMap(FieldState::WarpMenuMode, [this](const WorldMapMenuMain& menu) {
        // Null if no destination was chosen; the player then stays on the current map.
        if (const WarpData* warp = menu.GetResult())
            _field->MapChangeForWarp(*warp);
    });
}

// One scene serves both uses, and the state decides between them: WarpMenuMode opens the map for
// warping, any other state the default map. The callback is handed on to Open() unchanged.
void FieldSceneDirector::OpenWorldMap(FieldState state, const std::function<void(const WorldMapMenuMain&)>& finish) {
    using Type = WorldMapMenuMain::WorldMapType;
    const NavigateManager& navigate = *_field->fieldContext.navigateManager;
    // The last argument is -1 while no navigation is running, so the map must not take it for a
    // map id.
    Open(state, _field->sceneList.worldMapMenu, {}, finish)
        .Start(*_field, state == FieldState::WarpMenuMode ? Type::Warp : Type::Default,
               navigate.IsNavigate() ? navigate.GetGoalMapID() : -1);
}

// If the player taps a banner, the menu closes, and FieldNews opens the banner's target as soon as the field resumes.
AdvertisingMain& FieldSceneDirector::OpenAdvertising() {
    return Open(FieldState::Advertising, _field->sceneList.advertising, {.isSideMenu = false},
                [this](const AdvertisingMain& menu) {
                    // Written on every closing, so NONE also replaces an earlier result. Both
                    // values must be in place before TransitionWalkStart(), because FieldNews uses
                    // them when the field resumes.
                    _field->fieldContext.news->advertisingResult = menu.GetResult();
                    _field->fieldContext.news->advertisingQuery = menu.GetResultQuery();
                    if (menu.GetResult() != AdvertisingResultType::NONE)
                        _field->TransitionWalkStart();
                });
}

// The three methods differ only in the content they start; they share state, scene slot and
// callback.
void FieldSceneDirector::TransitionAdvertising() { OpenAdvertising().StartWebAdvertising(*_field); }
void FieldSceneDirector::TransitionComebackCampaign() { OpenAdvertising().StartComebackCampaign(*_field); }
void FieldSceneDirector::TransitionInGameAdvertising() { OpenAdvertising().StartInGameAdvertising(*_field); }

// Neither treasure hunt menu passes a callback, so the director does nothing more with their
// results here.
void FieldSceneDirector::TransitionTreasureHuntMap(const TreasureHuntMapData& map) {
    Open(FieldState::TreasureHuntMapMode, _field->sceneList.treasureHuntMap, {}).Start(map, _field->fieldContext);
}

void FieldSceneDirector::TransitionTreasureHuntReward(const std::shared_ptr<MapActionPoint>& treasure) {
    Open(FieldState::TreasureHuntRewardMode, _field->sceneList.treasureHuntReward, {})
        .Start(treasure, _field->fieldContext);
}

} // namespace game
