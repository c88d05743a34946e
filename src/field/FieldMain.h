#pragma once

#include "core/command/CommandContainer.h"
#include "core/const/ConfigTypes.h"
#include "core/state/IScene.h"
#include "cutscene/emotion/EmotionController.h"
#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"
#include "field/FieldContext.h"
#include "field/FieldResult.h"
#include "field/FieldState.h"
#include "field/NavigateInfo.h"
#include "field/RandomEventField.h"
#include "field/director/FieldSceneDirector.h"
#include "field/director/FieldSceneList.h"
#include "field/hud/TargetMenuField.h"
#include "field/hud/snap/CameraSnapField.h"
#include "field/info/RideHarvestInfo.h"
#include "field/map/MapEventField.h"
#include "field/script/ScriptEventField.h"
#include "net/ServerDestination.h"
#include "ui/textinput/chat/IChatField.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class Authenticate;
class Character;
class CharacterInput;
class FieldTutorialContext;
class HousingManager;
class ICommand;
class ICreateCharacterUpdater;
class IEffect;
class LegacyUICanvasAutorotation;
class LegacyUICreator;
class NetworkClient;
class NetworkControllerForField;
class NetworkControllerLogin;
struct OtherPlayers;
class QuestAutoRunTutorialMain;
class RouteTableManager;
class ServerTime;
class UICommonField;
class UIField;
enum class CharacterCreateType;
enum class CutsceneMode;
enum class EnterHouseRoomResult;
enum class SoloMode;
struct EnterFieldEvent;
struct StampData;
struct UIImageData;
struct FieldWorld;
struct LocationEvent;
struct LoginBonusParameter;
struct TradeEvent;
struct UniqueItemData;
struct WarpData;

// What the field is given by the root object, which owns all of it. The rest it finds in GlobalData.
struct FieldServices {
    LegacyUICanvasAutorotation& canvasOrientation;
    NetworkClient& networkClient;
    ServerTime& serverTime;
    Authenticate& authenticate;
    UserData& userData;
    const LegacyUICreator& uiCreator;
};

// The world: walking the maps, battles, menus and everything else that a logged-in player does. In each frame it runs
// its current state. States that interrupt another one are pushed on top of it, and come back to it when they end;
// menus and the like are run by the scene director.
//
// Its sources are the life of the scene, loading and the end (FieldMain.cpp, …Load.cpp), the way into a map
// (…Entry.cpp), what is on it (…Map.cpp), walking (…Walk.cpp), the HUD's controls (…Controls.cpp), encounters and auto
// battle (…Battle.cpp), from a tap on somebody to the first word (…Talk.cpp), chat and emotions (…Chat.cpp), tutorials,
// photos and what is done at places of the map (…Scenes.cpp), the story's scenes (…Cutscene.cpp), other players and the
// partner (…Players.cpp), and groups (…Group.cpp). What has a life of its own stands beside it, in FieldWorld.
class FieldMain final : public IScene,
                        public MapEventField,
                        public ScriptEventField,
                        public IChatField,
                        public RandomEventField,
                        public TargetMenuField,
                        public CameraSnapField {
public:
    using CharacterPtr = std::shared_ptr<Character>;

    FieldMain();
    ~FieldMain() override;

    void Start(const FieldServices& services);
    // The map to enter. Any of the game servers will do.
    void SetStartFieldParameterRandom(std::int32_t mapId);
    void OnApplicationPause(bool paused);

    void Destroy() override {}
    void Update() override;
    bool IsFinished() override { return _state == FieldState::None; }
    FieldResult GetResult() const;

    // States
    FieldState GetState() const { return _state; }
    FieldState GetPrevStatePeek() const; // the one below; None when there is none
    void SetState(FieldState state);     // ends the current one, and all that it has interrupted
    void PushState(FieldState state);
    void PopState();
    void ReplaceState(FieldState state);

    // The server. Each state that talks to it calls both in each frame, and stops when the second answers true: the
    // connection is lost, and the field is busy with that.
    void UpdateNetwork();
    bool ChangeStateError();
    void Leave(FieldExitResult result); // ends the field; the root object goes on by `result`
    void ReceivePacketNoStateChange();  // who comes, goes and speaks
    bool ReceivePacketStateChange();    // true when the player leaves the map
    void LogoutRequest();
    void Logout() { Leave(FieldExitResult::Logout); }
    void AbandonAll(); // before an alert that ends the field, or its connection: stops waiting for others
    void TransitionRelease() { SetState(FieldState::Release); }
    void SendStoryProgressUpdate(); // the progress flags, if they have changed
    // Makes what takes another look or name to the server; `useItem` pays for it, null for nothing.
    std::unique_ptr<ICreateCharacterUpdater> MakeCharacterUpdater(CharacterCreateType type,
                                                                  std::shared_ptr<const UniqueItemData> useItem);

    // Maps
    bool IsMapChangeRequest() const { return _state == FieldState::MapChangeRequest; }
    void MapChangeForEvent(std::int32_t mapId, engine::Vector3 position, float rotationY) override;
    void MapChangeForWarp(const WarpData& warpData);
    void MapChangeForHousingRoom(std::int32_t characterId, std::int32_t roomId, std::int32_t portalId) override;
    void ExitHousingRoom(); // leaves the house; does nothing outside of one
    void OnRecvTryEnterHouseRoomEvent(EnterHouseRoomResult result);
    void MapChangeForGroupBattleEnter() override;
    void MapChangeForGroupFinderContentEnter();
    void MapChangeForGroupFinderContentExit();
    void ReceiveDuelEvents(); // for other states; walking does so by itself
    void MapChangeForAssistant();
    void MapChangeForQuestSkip() { TransitionMapChangeRequestMode(); }
    void MapChangeInPlace();     // loads the map anew
    void MapChangeToWarpPoint(); // out of a dungeon
    void MapChangeToRespawnPoint();
    void ExitPvPField();
    void TransitionMapChangeRequestMode();

    // What is on the map
    void ApplyShadow();
    void SetCullingMask();
    void SetCullingDistanceEnabled(bool enabled);
    bool ScriptUpdate(); // whether a script of a quest or the map runs
    bool QuestScriptUpdate();
    bool MapScriptUpdate();
    bool IsScriptRun() const; // whether one runs, without going on with it

    // Walking
    void TransitionWalkStart() { SetState(FieldState::WalkStart); }
    void WalkStart(); // only the preparations, for states that take the place of walking
    void SetLeaderCharacter(const CharacterPtr& character);
    const CharacterPtr& GetLeaderCharacter() const override { return leaderCharacter; }
    void StartLeaderIdle(bool inputEnabled = false);
    void UpdateSurroundings();     // what the leader hears and walks into
    void UpdateCharacter();        // without new models
    void UpdateCharacterAndLoad(); // with new models
    void RefreshPartyMemberRide(const CharacterPtr& partner, Character& player);
    void RestoreCharacterRide();
    void UpdateWalletUI();
    void ResetNeglectTime();

    // What is shown of the field
    void ShowFieldUI() { ShowFieldUI(IsOpenSideMenu()); }
    void ShowFieldUI(bool isSideMenu);
    void HideFieldUI(bool inputEnabled = false);
    void SetCharactersVisible(bool visible); // the other players
    void RemoveCharacterForFullScreenMenu();
    void ActivateCharacterForFullScreenMenu();
    void ChangeVRMode(FieldStereoCameraType type);
    void StartVR(); // begins the chosen view again after StopVR
    void StopVR();  // the chosen view is remembered
    void UpdateVRButtonText();
    bool IsOpenSideMenu() const override;
    // Around a picture that the player takes: hides what doesn't belong into it, and shows that again.
    void OnSuspendScreenShot();
    void OnResumeScreenShot();
    bool UpdateScreenShot(); // once a frame while the player may take photos; true when it begins one
    // Before and after a tutorial, which leaves the player only the controls that it explains.
    void StartTutorial();
    void RestoreTutorial();
    void TransitionScreenshotMode(ScreenshotType type) override;

    void UpdateBehindScene(bool loadModels); // once a frame while something takes the place of walking

    // Talks
    void StartTalk(const CharacterPtr& character, const FieldTutorialContext* lesson) override;
    void TransitionActorMode(const CharacterPtr& actor) override;

    // The story's scenes
    void TransitionCutsceneMode(std::int32_t cutsceneId) override;   // does nothing for an unknown one
    void ChangedCutsceneMode(bool isCutsceneRun, CutsceneMode mode); // a scene begins in that mode, or ends

    // The HUD's controls
    bool IsUIFieldControlEnabled() const override;
    bool IsKeyControlEnabled() const override;
    bool UpdateStartChatInput(); // by its key; true when that was pressed
    void SetUIFieldControlEnabled(bool enabled) { _uiFieldControlEnabled = enabled; }
    void UpdateVRButtonState();
    void UpdateRideStartButtonState();
    void UpdateRideStartButtonText();
    void UpdateTemporaryRewardBoxButtonState();
    void HideDungeonExitButton() override;
    void CloseSidePanel() override;
    void UpdateFriendUnreadMsg(std::int32_t friendId, std::int32_t count);
    void UpdateBondUnreadMsg(std::int32_t bondId, std::int32_t count);

    // Auto run and auto battle
    bool IsAutoRunEnabled() const;
    bool IsAutoRunEnabled(std::int32_t mapId) const; // whether the player could be led to that map
    void CheckAutoButtonView();
    void CheckAutoBattleButtonView();
    void PauseAutoBattle();
    void ResumeAutoBattle();
    void StopAutoBattleWithoutNotify();
    void StartBattleWithCatch(std::int32_t enemyPartyId, engine::Vector3 position); // with what the player fishes out

    // Chat. Lines that begin with a slash may be what a character does.
    void AddChatData(std::int32_t characterId, std::string_view name, std::string_view message, ChatType chatType,
                     bool gm, std::int64_t msgId, float talkTime) override;
    void AddChatDataForOPC(std::int32_t characterId, std::string_view name, std::string_view message, ChatType chatType,
                           bool gm, std::int64_t msgId, float talkTime); // what others say
    void StartEmotion(const CharacterPtr& character, const EmotionData& emotion) override;
    void StartPartnerAction(PartnerActionTrigger trigger, std::int32_t argument) override;
    void CountProgress(MissionAchievementMissionCategory category, std::int32_t count) override;
    bool IsCasinoRun() const override;
    void SetCharacterActionEvent(const CharacterPtr& character, const MapActionEventData& data,
                                 const std::shared_ptr<MapActionPoint>& actionPoint) override;
    void EndActionEvent(const CharacterPtr& character); // lets it end what it does at a place of the map
    void TransitionActionEvent(std::int32_t actionPointId, const MapActionEventData& data) override;

    // Groups
    void AssistantRequestConfilm(std::int32_t hostCharacterId); // asks whether to call for help in a battle

    // Timed commands of the field. They end with the map.
    void AddCommand(std::shared_ptr<ICommand> command, FieldCommandTag tag);
    void RemoveCommandByTag(FieldCommandTag tag) { _commandContainer.RemoveByTag(static_cast<std::int32_t>(tag)); }

    // Other players and the partner
    void SendLike(std::int32_t characterId);
    void ReceiveDealing(); // once a frame, while the player trades with somebody
    void CreateLikeEffect(engine::Vector3 position);
    void CreateHeartEffect(Character& character);
    void CreateHealEffect(Character& character); // unless it still has one
    void SendSoloMode(SoloMode mode);
    void ChangeControlCharacterPlayerAndYome(); // the partner leads, or the player's own character again
    void PresentInventoryItemData(std::int32_t itemId, std::int32_t count); // the player has given it to somebody
    void OnRecvTradeEvent(const TradeEvent& event);
    void PopTrade();
    void PopInventoryRequest();

    NavigateInfo navigateInfo;
    const std::unique_ptr<OtherPlayers> others;
    RideHarvestInfo rideHarvestInfo;
    bool recvInventoryBag = false, recvInventoryStorage = false; // all of it has come
    bool waitFishDrop = false;                                   // the next chest is what the player has fished out
    FieldContext fieldContext;
    std::unique_ptr<NetworkControllerForField> netField; // null until the login has succeeded
    FieldSceneDirector sceneDirector{*this};
    FieldSceneList sceneList;
    const std::unique_ptr<HousingManager> housingManager;
    EmotionController emotionController;
    std::vector<TradeEvent> tradeList;           // offers that wait for the trade menu
    std::vector<std::int32_t> inventoryRequests; // items, or 0 for others, whose use the server hasn't answered yet
    // The login's presents: one for each day, and those for who pays.
    std::vector<LoginBonusParameter> loginBonusItems, premiumLoginBonusItems;
    std::unique_ptr<QuestAutoRunTutorialMain> questAutoRunTutorial; // null while there is none
    FieldStereoCameraType fieldStereoCameraType = FieldStereoCameraType::None;
    std::shared_ptr<UICommonField> uiCommon;
    std::shared_ptr<UIField> uiField;

    CharacterPtr leaderCharacter;          // the one that the player controls
    CharacterInput* leaderInput = nullptr; // null until loading has ended

private:
    friend struct FieldWorld;

    static constexpr float EncountWaitTime = 3, NeglectActionTime = 60, BigdataRequestTime = 600; // seconds

    void UpdateState();
    void EnterScene(FieldState state);
    void ExitScene(FieldState state);
    void SuspendScene(FieldState state);
    void ResumeScene(FieldState state);
    void LeaveWalking();
    void UpdateLessons();
    void UpdateSynthesis(float deltaTime);
    void UpdateHud();

    // Loading and the end
    void StateLoad();
    void LoadRequest();
    bool IsResourceReady() const;
    void Init();
    void StateRelease();
    void DestroyInternal();

    // The way into a map
    void StateMapChange();
    void LeaveOldMap();
    void LoadNewMap();
    void UpdateLoginStart();
    void UpdateLoginConnectWait();
    void UpdateLoginReadWait();
    void UpdateWaitPlayerEntrant();
    void UpdateQuestWait();
    void UpdateMapChangeSetting();
    void UpdateLoadGimmick();
    bool BuildRoom(); // false while it still loads
    void SetUpCamera();
    void EnterNewMap();
    bool IsNewMap() const;
    void UpdateMapChangeInEvent();
    void OnRecvLoginEvent(NetworkControllerLogin& login);
    void RequestAccount(); // asks for what belongs to the account
    void OnRecvEnterFieldEvent(EnterFieldEvent event);
    void OnRecvLocationEvent(const LocationEvent& event);
    bool TakeHouseExitForce();
    void StateMapChangeRequest();
    void StateMapChangeRequestForExitField();
    void MapOut();
    void MapRefresh();
    void AddPartyMember(std::int32_t id);
    bool ExitIntervalQuestMap();
    void CheckOfferOrCancelIntervalQuest();
    void ShowWarpAlert();
    void UpdateWarpAlert();

    // What is on the map
    template <class Player>
    bool UpdateScripts(Player& player);

    // Walking
    void StateWalkStart();
    void WalkReset();
    void TransitionWalkNormal();
    void StateWalkNormal();
    void UpdateAutoBattle();
    void HuntNearestEnemy();
    void StopHunting();
    bool UpdateWaiting(); // opens what waits for the player's attention; true when something has opened
    void UpdateIdleTalk(float deltaTime);
    void UpdateSoundListener();
    void AdjustFollowCharacterPosition(Character& character, engine::Vector3 position, engine::Quaternion rotation);
    void StateGetCoin();
    void UpdateBuffs();
    void UpdateNotice();

    // Encounters and battles
    enum class EncountResponse { None, Refused, Battle }; // the server's answer
    void UpdateEnemy();
    static void CreateCombatEffect(Character& enemy);
    bool CheckEncount(const Character& player); // whether it has come near an enemy
    void StartEventEncount();
    void StateEncount();
    EncountResponse EventEnterBattle(engine::Vector3 position); // starts the battle there if it may begin
    bool UpdateEnterBattle(); // while the player walks: a battle that others have begun for the party
    void StateEnterBattle();
    void RemoveCharacterForEnterBattle();
    void MoveCameraToEnemy();
    void StateBattle();
    void FinishBattle();
    void LeaveBattle();
    void StateAfterBattleScript();

    // Scenes, photos and actions
    void SetTutorialControls(bool enabled);
    void UpdateQuestAutoRunTutorial();
    void StateScreenshotMode();
    bool IsBehindActivity() const;
    void StateActionEvent();
    void LeaveActionEvent();
    void StateCutsceneMode();
    void BreakOffCutscene();
    void LeaveStage(CutsceneMode mode);
    void ReturnToStage(CutsceneMode mode);
    void RemoveCharacterForEvent(bool withGimmicks);

    // Talks
    void TalkAboutEnemy(const Character& enemy);
    void ApproachActor(const Character& actor) override;
    void StateActorMode();

    // The HUD's controls
    bool UpdateWalkNormalUIControl();
    bool UpdateFieldControls();
    void OpenShopBanner();
    void StartRide();
    bool UpdateVRButton();
    bool UpdateInvitations();
    bool IsChatClosed() const;
    bool IsAbsorbed() const; // the player writes or is in photo mode, which nothing may close

    // Chat
    bool ExecuteCommandLine(const CharacterPtr& speaker, std::int32_t characterId, std::string_view line);
    CharacterPtr FindPartnerOf(std::int32_t characterId) const;
    void JoinActionEvent(const CharacterPtr& speaker, std::int32_t pointId);
    std::optional<UIImageData> GetStampImage(const StampData& stamp) const;
    void SendActionEventCommand(std::int32_t actionPointId);

    // Groups
    // Whether a sitting player has to stand up: the server leads to another map or reloads this one, a friend has begun
    // a battle, or the party applies for group content.
    bool IsCalledAway() const;
    bool UpdateGroupFinderInfo();
    bool UpdateGroupControls();
    void UpdateAssistantPopup();
    void UpdateAssistantCancel();
    void ShowAssistantRequest();
    void RequestAssistants();
    bool UpdateAssistantTarget();
    void StateAssistantTargetFinished();
    void ShowGroupBattle();
    void HideGroupBattle();
    void ForgetOthers();
    bool UpdateGroupBattle();

    // Players
    bool ReceivePacketForWalkState();
    bool EventTradeWithOPC();
    bool EventApplyDuel();
    void OnClickLeaderInput();
    void SendPartnerActionsUpdate();

    // For scripts, things on the map, random events and photo mode
    void WarpPlayer(std::int32_t mapId, engine::Vector3 position, float rotationY) override {
        MapChangeForEvent(mapId, position, rotationY);
    }
    void TransitionLoginBonusTutorialMode(std::int32_t cardId) override;
    void TransitionQuestAutoRunTutorialMode(std::int32_t questId) override;
    void EndQuestAutoRunTutorialMode() override;
    std::vector<std::int32_t> GetBattleEnemyIds() const override;
    bool IsGroupFinderMatching() const override;
    void SetClientSystemMessage(std::string text) override;
    void OpenQuestReward(std::int32_t questRewardId) override;
    void TransitionFishingMode(const FishingData& data) override { sceneDirector.TransitionFishingMode(data); }
    void TransitionMiningMode(const std::shared_ptr<MapActionPoint>& point, const MiningData& data) override {
        sceneDirector.TransitionMiningMode(point, data);
    }
    void TransitionTreasureHuntReward(const std::shared_ptr<MapActionPoint>& point) override {
        sceneDirector.TransitionTreasureHuntReward(point);
    }
    void OnShowCameraSnapMenu() override;
    void OnCloseCameraSnapMenu() override;
    bool IsHousingRoom() const override;

    FieldState _state = FieldState::None;
    FieldMode _mode = FieldMode::Start;
    std::vector<FieldState> _prevStates; // suspended ones, the last on top
    FieldExitResult _exitResult = FieldExitResult::Logout;
    std::int32_t _startFieldId = 0; // the map that is or will be entered
    ServerDestination _serverDestination;
    std::unique_ptr<FieldServices> _services;
    std::unique_ptr<NetworkControllerLogin> _netLogin; // while the player logs in
    std::unique_ptr<FieldWorld> _world;                // once everything has loaded

    bool _isLogin = false;         // until the first map is entered
    float _startWalkTime = 0;      // unscaled
    float _waitFishDropTimer = 0;  // seconds
    float _bigdataRequestTime = 0; // seconds since the last request
    std::int32_t _checkAutoDropChestId = 0;
    bool _uiFieldControlEnabled = true;
    std::unique_ptr<RouteTableManager> _routeTableManager;
    engine::Ref<IEffect> _likeEffect;
    CommandContainer _commandContainer;

    // Others were told what the player's characters do at a place of the map.
    bool _actionEventNotified = false;
};

} // namespace game
