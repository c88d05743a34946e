#pragma once

#include "battle/BattleLayout.h"
#include "battle/BattleModelLoader.h"
#include "battle/BattleResult.h"
#include "battle/BattleRevival.h"
#include "battle/BattleSoundCache.h"
#include "battle/BattleStartInfo.h"
#include "battle/InputBattleButton.h"
#include "core/const/BattleTypes.h"
#include "core/state/IScene.h"
#include "core/util/DateTime.h"
#include "core/util/Timer.h"
#include "engine/math/Vector.h"
#include "field/net/MenuEventReceiver.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace game {

class BattleActionController;
class BattleEffectManager;
class BattlePaletteController;
class BattleTargetArrowManager;
class BattleTutorialContext;
class Character;
class CharacterInput;
class FieldNetworkBattleUpdater;
class FieldNetworkReceiver;
class IResource;
class UIBattle;
enum class SkillActionTrigger;
struct ActionData;
struct BattleEntrantEvent;
struct BattleLeavingEvent;
struct BattleSelectEvent;
struct EntrantCharacter;
struct ExitBattleEvent;
struct FieldContext;
struct PartnerTalk;
struct RaidInformationEvent;
struct ReplaceSkillData;

enum class BattleState {
    None = 0,
    Load = 1,
    Entrance = 2,
    Normal = 3,
    Result = 4,
    Leave = 5,
    Lose = 6,
    Escape = 7,
    RevivalConfirm = 8,
    Revival = 9,
    LoseAndWaitActionFinish = 10,
};

// Runs the battles of a field, in sequence and on the spot: they have no scene of their own. The server decides
// everything. This class reports when the player is ready, displays the battlers, sends the player's commands, plays
// the server's events, and provides the result to the field.
//
//     battle.Start(info, leaderInput);
//     ...              // each frame
//     battle.Update(); // and the field's own updates
//     if (battle.IsFinished())
//         battle.GetResult()...
//
// Source files: BattleMain.cpp (states), …End.cpp (end of a battle), …Events.cpp (server events), …Battlers.cpp
// (joining and leaving), …Status.cpp (status changes), …Input.cpp (the player's commands).
class BattleMain final : public IScene, public MenuEventReceiver {
public:
    using CharacterPtr = std::shared_ptr<Character>;

    // `netReceiver` is null for a battle without server events.
    explicit BattleMain(FieldContext& context, FieldNetworkReceiver* netReceiver = nullptr);
    ~BattleMain() override;

    void CreateBattleUI(); // initially hidden
    void Start(const BattleStartInfo& info, CharacterInput& input);
    void Update() override;
    bool IsFinished() override { return _state == BattleState::None; }
    BattleResult& GetResult() { return battleResult; }
    void ShowResult(); // shows the total rewards of consecutive battles, and resets them
    void Destroy() override;
    void OnSuspendScreenShot(); // called before a screenshot
    void OnResumeScreenShot();

    // Rules
    bool IsWaitMode() const { return HasRegulation(BattleRegulationFlag::WaitBattle); }
    bool IsEscapeDisabled() const { return HasRegulation(BattleRegulationFlag::EscapeDisabled); }
    bool IsCriticalDisabled() const { return HasRegulation(BattleRegulationFlag::CriticalDisabled); }
    bool IsPvPBattle() const { return HasRegulation(BattleRegulationFlag::PvPBattle); }
    bool IsReviveDisabled() const { return HasRegulation(BattleRegulationFlag::ReviveDisabled); }
    bool IsBattleAfterSituRevival() const { return HasRegulation(BattleRegulationFlag::BattleAfterSituRevival); }
    bool IsRaidBattle() const { return HasRegulation(BattleRegulationFlag::RaidBattle); }
    bool IsBattleResultDeadEnable() const { return battleResult.resultDead && !IsBattleAfterSituRevival(); }
    float GetBattleFieldSize() const { return 4; }    // radius
    std::int32_t GetDeckCardNum() const { return 6; } // number of skills in the deck
    std::int32_t GetHandNum() const { return 3; }
    std::int32_t GetDiscardNum() const { return DiscardNum; }

    // State and input
    BattleState GetState() const { return _state; }
    bool IsUIBattleControlEnabled() const;
    bool IsKeyControlEnabled() const;                         // false while the player is typing
    bool IsActionFinished() const { return _actionFinished; } // the server has sent the outcome

    // Skills that pause all other characters
    void StartAllStop(const ActionData& action);
    void StopAllStop();
    bool IsAllStop() const { return allStop; }

    // Battlers. Lookups return null if the ID isn't found. Destroyed characters can still be listed.
    const CharacterPtr& GetCurrentCharacter() const { return currentCharacter; }
    std::int32_t GetCurrentCharacterId() const;
    std::int32_t GetFollowingCharacterId() const; // the player's second character, which follows the controlled one
    CharacterPtr GetCharacterById(std::int32_t id) const;
    std::int32_t GetCharacterCount() const { return static_cast<std::int32_t>(battleCharacters.size()); }
    const CharacterPtr& GetCharacterByIndex(std::int32_t index) const {
        return battleCharacters[static_cast<std::size_t>(index)];
    }
    std::int32_t GetEnemyCount() const;
    std::int32_t GetEnemyPartyId() const { return _start.enemyPartyId; }
    void EventEntrant(const EntrantCharacter& entrant);
    void RemoveCharacter(const CharacterPtr& character);

    // Status changes. Only the player's own characters have a status.
    void UpdateCharacterStatus(const CharacterPtr& character);
    void CalculateCharacterStatus(std::int32_t characterId); // including bonuses of the skills in the hand
    void UpdateCharacterStatusForWeaponChange(std::int32_t characterId);
    void PlaySkillAction(SkillActionTrigger trigger, const CharacterPtr& character, std::int32_t skillId);
    void PlayPartnerTalk(const PartnerTalk& talk); // no effect if the partner is defeated

    // Player input
    void InitTarget(); // selects the first enemy, and enables the player's input
    void OnReplaceSkillPanel(const ReplaceSkillData& data);

    // Server events
    void SetExtraDrop(std::shared_ptr<const TradeData> gained) { battleResult.extraDropGet = std::move(gained); }
    void AddActionData(std::shared_ptr<ActionData> action);
    void OnRecvBattleEntrantEvent(const BattleEntrantEvent& event);
    void OnRecvBattleLeavingEvent(const BattleLeavingEvent& event);
    void OnRecvBattleSelectEvent(const BattleSelectEvent& event);
    void OnRecvActionEvent(const ActionEvent& event);
    void OnRecvActionFinishedEvent(const ActionFinishedEvent& event);
    void OnRecvExitBattleEvent(const ExitBattleEvent& event);
    void OnRecvRaidInformationEvent(const RaidInformationEvent& event);
    void OnRecvResurrectionChoicesEvent(const ResurrectionChoicesEvent& event);
    void OnRecvResurrectionChoicesReplyEvent(const ResurrectionChoicesReplyEvent& event);

    FieldContext& fieldContext;                             // the field, master data, and the player's data
    engine::Vector3 encountPosition, encountPlayerPosition; // centre of the battle, and the player's position before it
    std::int32_t questBattleId = 0;                         // the battle's quest; 0: none
    bool haveDefense = false, haveAvoid = false; // whether the player currently holds a skill that defends, or evades
    bool allStop = false;
    std::int32_t allStopSkillId = 0;
    std::vector<CharacterPtr> battleCharacters; // in order of arrival
    CharacterPtr currentCharacter;              // the character controlled by the player
    InputBattleButton inputBattleButton;
    BattleResult battleResult;
    BattleSoundCache soundCache;

    // Created for the first battle, and kept as long as the field.
    std::shared_ptr<UIBattle> uiBattle;
    std::unique_ptr<BattleEffectManager> effectController;
    std::unique_ptr<BattleTargetArrowManager> arrowManager;
    std::unique_ptr<BattleActionController> actionController;
    std::unique_ptr<BattlePaletteController> paletteController;
    std::unique_ptr<BattleTutorialContext> tutorialContext; // null unless this is a tutorial battle

private:
    // Steps within a state.
    enum class BattleMode { ModeStart, EntranceReadyWait, EntranceInit, EntranceCameraMove, ResultWait, End };

    static constexpr float ResultTime = 2; // seconds from the victory to the celebration

    void OnRecvEvent(const EventPacketBase& event) override;
    void SetState(BattleState state);
    bool HasRegulation(BattleRegulationFlag flag) const {
        return (_start.battleRegulation & static_cast<std::int32_t>(flag)) != 0;
    }
    void Log(std::int32_t message, std::string_view word0 = {}, std::string_view word1 = {}) const;

    // States of a battle
    void StateLoad();
    void Reset();
    void SetEncountPoints();
    void LoadBgm();
    void UnloadBgm();
    void TransitionEntrance();
    void StateEntrance();
    bool IsEntranceReady();
    void EnterBattlers();
    void BeginBattle();
    void UpdateFight(); // runs during the whole battle, regardless of the player's input
    void CheckBattleStart();
    void StateNormal();
    void StateRevivalConfirm();
    void CheckResult(BattleState defeat); // changes the state once there is an outcome; a victory waits for ResultTime

    // End of the battle
    void StateResult();
    void StateEscape();
    void StateLose();
    void BeginEnd();
    bool UpdateEnd(); // returns true when all movement has stopped
    void EndBattle(std::int32_t message);
    void GainReward();
    void LogReward() const;
    void WaitExit();
    void StateLeave();
    void LeaveBattlers();
    void ReturnToField(Character& character) const;
    void LeaveScene();

    // Joining and leaving
    CharacterPtr FindBattler(const EntrantCharacter& entrant) const;
    CharacterPtr CreateBattler(const EntrantCharacter& entrant) const;
    void InitBattler(Character& character, const EntrantCharacter& entrant, bool isNew);
    void PlaceBattler(const CharacterPtr& character);
    bool IsStarter(std::int32_t id) const;
    bool ReadyBattleData();
    bool AreOwnReady() const; // whether the player's own characters and all enemies are ready
    void UpdateEntrantCharacters();
    void UpdateReserveEntrantCharacters();
    void UpdateRaidTimer();
    void UpdateRaidJoinCount();

    void UpdateCharacterStatusAll();
    void UpdateCharacterStatusLeaveBattle();

    // Player input
    void InputUpdate();
    void SubmitPlayerCommnad(std::int32_t commandId, bool critical, std::int32_t targetId, bool comboSkip);
    void StartCutin(SelectType selectType) const;

    BattleState _state = BattleState::None;
    BattleMode _mode = BattleMode::ModeStart;
    BattleStartInfo _start;
    CharacterInput* _characterInput = nullptr;
    FieldNetworkReceiver* _netReceiver;
    std::unique_ptr<FieldNetworkBattleUpdater> _netBattleUpdater; // null without a receiver
    BattleLayout _layout{*this};
    BattleRevival _revival{*this};
    BattleModelLoader _modelLoader{fieldContext};
    std::shared_ptr<IResource> _battleBgmResource;
    Timer _battleTimer;
    bool _loaded = false; // the resources for all battles of the field are loaded
    bool _battleStart = false, _actionFinished = false, _exitBattleField = false;
    float _switchTime = 0, _resultTimeTotal = 0; // seconds
    std::int32_t DiscardNum = 0;
    DateTime _raidLimitTime;       // by the server's clock
    engine::Vector3 _walkPosition; // the player's position before the battle

    std::vector<CharacterPtr> _entrantCharacters;        // still loading models or animations
    std::vector<CharacterPtr> _reserveEntrantCharacters; // waiting for a free position
    std::vector<std::int32_t> _deleteWaitCharacterList;  // IDs of characters that have left during an action
};

} // namespace game
