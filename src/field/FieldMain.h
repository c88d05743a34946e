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

// Dependencies of the field, all owned by the root object. Others are in GlobalData.
struct FieldServices {
    LegacyUICanvasAutorotation& canvasOrientation;
    NetworkClient& networkClient;
    ServerTime& serverTime;
    Authenticate& authenticate;
    UserData& userData;
    const LegacyUICreator& uiCreator;
};

// The field scene: walking on maps, battles, menus and everything else that a logged-in player does. In each frame it
// updates its current state. States that interrupt another one are pushed on a stack, and return to it when they end;
// menus and other scenes are run by the scene director.
//
// Source files: FieldMain.cpp and …Load.cpp (states, loading, shutdown), …Entry.cpp (entering a map), …Map.cpp
// (rendering and scripts), …Walk.cpp (walking), …Controls.cpp (HUD controls), …Battle.cpp (encounters and auto battle),
// …Talk.cpp (starting conversations), …Chat.cpp (chat and emotions), …Scenes.cpp (tutorials, photos and actions on the
// map), …Cutscene.cpp, …Players.cpp (other players and the partner), and …Group.cpp (groups). Components with their own
// state are in FieldWorld.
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
    // Sets the map to enter, on any game server.
    void SetStartFieldParameterRandom(std::int32_t mapId);
    void OnApplicationPause(bool paused);

    void Destroy() override {}
    void Update() override;
    bool IsFinished() override { return _state == FieldState::None; }
    FieldResult GetResult() const;

    // States
    FieldState GetState() const { return _state; }
    FieldState GetPrevStatePeek() const; // the suspended state below the current one; None if there is none
    void SetState(FieldState state);     // ends the current state, and all suspended ones
    void PushState(FieldState state);
    void PopState();
    void ReplaceState(FieldState state);

    // Server connection. Each state that uses it must call both functions in each frame, and return if ChangeStateError
    // returns true: the connection is lost, and another state handles that.
    void UpdateNetwork();
    bool ChangeStateError();
    void Leave(FieldExitResult result); // ends the field; `result` tells the root object how to continue
    void ReceivePacketNoStateChange();  // handles arrivals, departures, movement and chat
    bool ReceivePacketStateChange();    // returns true if the player leaves the map
    void LogoutRequest();
    void Logout() { Leave(FieldExitResult::Logout); }
    // Hides the connecting icon and the warp alert, and cancels all timed commands. Call this before an alert that ends
    // the field or its connection.
    void AbandonAll();
    void TransitionRelease() { SetState(FieldState::Release); }
    void SendStoryProgressUpdate(); // sends the progress flags if they have changed
    // Creates the updater that sends a new appearance or name to the server. `useItem`: the item consumed for the
    // change; null if the change is free.
    std::unique_ptr<ICreateCharacterUpdater> MakeCharacterUpdater(CharacterCreateType type,
                                                                  std::shared_ptr<const UniqueItemData> useItem);

    // Maps
    bool IsMapChangeRequest() const { return _state == FieldState::MapChangeRequest; }
    void MapChangeForEvent(std::int32_t mapId, engine::Vector3 position, float rotationY) override;
    void MapChangeForWarp(const WarpData& warpData);
    void MapChangeForHousingRoom(std::int32_t characterId, std::int32_t roomId, std::int32_t portalId) override;
    void ExitHousingRoom(); // does nothing outside of a house
    void OnRecvTryEnterHouseRoomEvent(EnterHouseRoomResult result);
    void MapChangeForGroupBattleEnter() override;
    void MapChangeForGroupFinderContentEnter();
    void MapChangeForGroupFinderContentExit();
    void ReceiveDuelEvents(); // for states other than walking, which does this itself
    void MapChangeForAssistant();
    void MapChangeForQuestSkip() { TransitionMapChangeRequestMode(); }
    void MapChangeInPlace();     // reloads the current map
    void MapChangeToWarpPoint(); // leaves the dungeon for the warp point set in its MapData
    void MapChangeToRespawnPoint();
    void ExitPvPField();
    void TransitionMapChangeRequestMode();

    // Map rendering and scripts
    void ApplyShadow();
    void SetCullingMask();
    void SetCullingDistanceEnabled(bool enabled);
    bool ScriptUpdate(); // returns whether a script of a quest or the map is running
    bool QuestScriptUpdate();
    bool MapScriptUpdate();
    bool IsScriptRun() const; // whether a script of a quest or the map is running, without updating it

    // Walking
    void TransitionWalkStart() { SetState(FieldState::WalkStart); }
    void WalkStart(); // prepares for walking without changing the state
    void SetLeaderCharacter(const CharacterPtr& character);
    const CharacterPtr& GetLeaderCharacter() const override { return leaderCharacter; }
    void StartLeaderIdle(bool inputEnabled = false);
    void UpdateSurroundings();     // updates sounds and triggers near the leader
    void UpdateCharacter();        // updates all characters, without loading new models
    void UpdateCharacterAndLoad(); // also loads new models
    void RefreshPartyMemberRide(const CharacterPtr& partner, Character& player);
    void RestoreCharacterRide();
    void UpdateWalletUI();
    void ResetNeglectTime();

    // Visibility
    void ShowFieldUI() { ShowFieldUI(IsOpenSideMenu()); }
    void ShowFieldUI(bool isSideMenu);
    void HideFieldUI(bool inputEnabled = false);
    void SetCharactersVisible(bool visible); // shows or hides other players
    void RemoveCharacterForFullScreenMenu();
    void ActivateCharacterForFullScreenMenu();
    void ChangeVRMode(FieldStereoCameraType type);
    void StartVR(); // restores the VR view that was active before StopVR
    void StopVR();  // remembers the current VR view
    void UpdateVRButtonText();
    bool IsOpenSideMenu() const;
    // Called before and after a screenshot, to hide what shouldn't be in it.
    void OnSuspendScreenShot();
    void OnResumeScreenShot();
    bool UpdateScreenShot(); // once a frame while photos are allowed; returns true if it starts one
    // Called before and after a tutorial, during which only the controls that it explains are enabled.
    void StartTutorial();
    void RestoreTutorial();
    void TransitionScreenshotMode(ScreenshotType type) override;

    enum class ModelLoading { Running, Paused };
    // Call this once a frame while another scene runs instead of the field.
    void UpdateBehindScene(ModelLoading loading = ModelLoading::Running);

    // Conversations
    void StartTalk(const CharacterPtr& character, const FieldTutorialContext* lesson) override;
    void TransitionActorMode(const CharacterPtr& actor) override;

    // Cutscenes
    void TransitionCutsceneMode(std::int32_t cutsceneId) override;   // ignores unknown IDs
    void ChangedCutsceneMode(bool isCutsceneRun, CutsceneMode mode); // called when a cutscene starts or ends

    // HUD controls
    bool IsUIFieldControlEnabled() const override;
    bool IsKeyControlEnabled() const override;
    bool UpdateStartChatInput(); // returns true if the chat key was pressed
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
    bool IsAutoRunEnabled(std::int32_t mapId) const; // whether the partner can lead the player to that map
    void CheckAutoButtonView();
    void CheckAutoBattleButtonView();
    void PauseAutoBattle();
    void ResumeAutoBattle();
    void StopAutoBattleWithoutNotify();
    void StartBattleWithCatch(std::int32_t enemyPartyId, engine::Vector3 position); // an enemy caught by fishing

    // Chat. Lines that begin with a slash can be commands for a character's actions.
    void AddChatData(std::int32_t characterId, std::string_view name, std::string_view message, ChatType chatType,
                     bool gm, std::int64_t msgId, float talkTime) override;
    // Adds a chat line of another player.
    void AddChatDataForOPC(std::int32_t characterId, std::string_view name, std::string_view message, ChatType chatType,
                           bool gm, std::int64_t msgId, float talkTime);
    void StartEmotion(const CharacterPtr& character, const EmotionData& emotion) override;
    void StartPartnerAction(PartnerActionTrigger trigger, std::int32_t argument) override;
    void CountProgress(MissionAchievementMissionCategory category, std::int32_t count) override;
    bool IsCasinoRun() const override;
    void SetCharacterActionEvent(const CharacterPtr& character, const MapActionEventData& data,
                                 const std::shared_ptr<MapActionPoint>& actionPoint) override;
    void EndActionEvent(const CharacterPtr& character); // ends the character's action on the map
    void TransitionActionEvent(std::int32_t actionPointId, const MapActionEventData& data) override;

    // Groups

    // If the player hosts the battle, requests help from other players: immediately or after a prompt, depending on the
    // settings.
    void AssistantRequestConfilm(std::int32_t hostCharacterId);

    // Timed commands of the field, removed when the map changes.
    void AddCommand(std::shared_ptr<ICommand> command, FieldCommandTag tag);
    void RemoveCommandByTag(FieldCommandTag tag) { _commandContainer.RemoveByTag(static_cast<std::int32_t>(tag)); }

    // Other players and the partner
    void SendLike(std::int32_t characterId);
    void ReceiveDealing(); // processes trade requests; once a frame while the player trades
    void CreateLikeEffect(engine::Vector3 position);
    void CreateHeartEffect(Character& character);
    void CreateHealEffect(Character& character); // ignored while the previous heal effect is running
    void SendSoloMode(SoloMode mode);
    void ChangeControlCharacterPlayerAndYome(); // switches control between the player's character and the partner
    void PresentInventoryItemData(std::int32_t itemId, std::int32_t count); // notifies quests of a gift by the player
    void OnRecvTradeEvent(const TradeEvent& event);
    void PopTrade();
    void PopInventoryRequest();

    NavigateInfo navigateInfo;
    const std::unique_ptr<OtherPlayers> others;
    RideHarvestInfo rideHarvestInfo;
    bool recvInventoryBag = false, recvInventoryStorage = false; // whether the complete inventory has arrived
    bool waitFishDrop = false;                                   // the next chest is a fishing reward
    FieldContext fieldContext;
    std::unique_ptr<NetworkControllerForField> netField; // null until logged in
    FieldSceneDirector sceneDirector{*this};
    FieldSceneList sceneList;
    const std::unique_ptr<HousingManager> housingManager;
    EmotionController emotionController;
    std::vector<TradeEvent> tradeList;           // offers waiting for the trade menu
    std::vector<std::int32_t> inventoryRequests; // pending item uses: item IDs, or 0 for a batch of buff items
    // Login bonuses: the daily ones, and those for subscribers.
    std::vector<LoginBonusParameter> loginBonusItems, premiumLoginBonusItems;
    std::unique_ptr<QuestAutoRunTutorialMain> questAutoRunTutorial; // null unless running
    FieldStereoCameraType fieldStereoCameraType = FieldStereoCameraType::None;
    std::shared_ptr<UICommonField> uiCommon;
    std::shared_ptr<UIField> uiField;

    CharacterPtr leaderCharacter;          // the character that the player controls
    CharacterInput* leaderInput = nullptr; // null until the field's files have loaded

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

    // Loading and shutdown
    void StateLoad();
    void LoadRequest();
    bool IsResourceReady() const;
    void Init();
    void StateRelease();
    void DestroyInternal();

    // Entering a map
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
    bool BuildRoom(); // returns false while loading
    void SetUpCamera();
    void EnterNewMap();
    bool IsNewMap() const;
    void UpdateMapChangeInEvent();
    void OnRecvLoginEvent(NetworkControllerLogin& login);
    void RequestAccount(); // requests the inventory, settings and other account data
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

    // Scripts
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
    bool UpdateWaiting(); // opens pending invitations and rewards; returns true if it has opened one
    bool UpdateRewards();
    void UpdateIdleTalk(float deltaTime);
    void UpdateSoundListener();
    void AdjustFollowCharacterPosition(Character& character, engine::Vector3 position, engine::Quaternion rotation);
    void StateGetCoin();
    void UpdateBuffs();
    void UpdateNotice();

    // Encounters and battles
    enum class EncountResponse { None, Refused, Battle }; // the server's response
    void UpdateEnemy();
    static void CreateCombatEffect(Character& enemy);
    bool CheckEncount(const Character& player); // whether the player is near an enemy
    void StartEventEncount();
    void StateEncount();
    EncountResponse EventEnterBattle(engine::Vector3 position); // starts the battle if the server allows it
    bool UpdateEnterBattle(); // while walking: joins a battle started by a party member
    void StateEnterBattle();
    void RemoveCharacterForEnterBattle();
    void MoveCameraToEnemy();
    void StateBattle();
    void FinishBattle();
    void LeaveBattle();
    void StateAfterBattleScript();

    // Tutorials, photos and actions
    void SetTutorialControls(bool enabled);
    void UpdateQuestAutoRunTutorial();
    void StateScreenshotMode();
    bool IsBehindActivity() const;
    void StateActionEvent();
    void LeaveActionEvent();
    void StateCutsceneMode();
    void AbortCutscene();
    void LeaveStage(CutsceneMode mode);
    void ReturnToStage(CutsceneMode mode);
    void RemoveCharacterForEvent(bool withGimmicks);

    // Conversations
    void TalkAboutEnemy(const Character& enemy);
    void ApproachActor(const Character& actor) override;
    void StateActorMode();

    // HUD controls
    bool UpdateWalkNormalUIControl();
    bool UpdateFieldControls();
    void OpenShopBanner();
    void StartRide();
    bool UpdateVRButton();
    bool UpdateInvitations();
    bool IsChatClosed() const;
    bool IsAbsorbed() const; // true while the player is writing or in photo mode, which mustn't be interrupted

    // Chat
    bool ExecuteCommandLine(const CharacterPtr& speaker, std::int32_t characterId, std::string_view line);
    CharacterPtr FindPartnerOf(std::int32_t characterId) const;
    void JoinActionEvent(const CharacterPtr& speaker, std::int32_t pointId);
    std::optional<UIImageData> GetStampImage(const StampData& stamp) const;
    void SendActionEventCommand(std::int32_t actionPointId);

    // Groups. IsCalledAway returns whether a sitting player has to stand up: the server starts a warp or reloads the
    // map, a party member has started a battle, or the party applies for group content.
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

    // Other players
    bool ReceivePacketForWalkState();
    bool EventTradeWithOPC();
    bool EventApplyDuel();
    void OnClickLeaderInput();
    void SendPartnerActionsUpdate();

    // Interfaces for scripts, map objects, random events and photo mode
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
    std::vector<FieldState> _prevStates; // suspended states, the last on top
    FieldExitResult _exitResult = FieldExitResult::Logout;
    std::int32_t _startFieldId = 0; // ID of the current map; during a map change, of the next one
    ServerDestination _serverDestination;
    std::unique_ptr<FieldServices> _services;
    std::unique_ptr<NetworkControllerLogin> _netLogin; // null unless logging in
    std::unique_ptr<FieldWorld> _world;                // null until the field's files have loaded

    bool _isLogin = false;                  // true from Init() until the first map is entered
    float _startWalkTime = 0;               // unscaled time when walking started
    float _waitFishDropTimer = 0;           // seconds until waitFishDrop is reset
    float _bigdataRequestTime = 0;          // seconds since the partner's poll results were requested
    std::int32_t _checkAutoDropChestId = 0; // the chest of the last battle, until it is opened; 0 for none
    std::int32_t _autoOpenedChestId = 0;    // the last chest that was opened without the player's own action
    bool _uiFieldControlEnabled = true;
    std::unique_ptr<RouteTableManager> _routeTableManager;
    engine::Ref<IEffect> _likeEffect;
    CommandContainer _commandContainer;

    // Whether other players were notified of the current action of the player's characters.
    bool _actionEventNotified = false;
};

} // namespace game
