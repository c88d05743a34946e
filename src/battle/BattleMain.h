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

// The battles of a field, one after another, where they begin: there is no scene of their own. The server decides them.
// This says when the player is ready, shows who fights, sends what the player chooses, plays what the server tells of
// it, and leaves the result for the field.
//
//     battle.Start(info, leaderInput);
//     ...              // each frame
//     battle.Update(); // and all that the field does besides
//     if (battle.IsFinished())
//         battle.GetResult()...
//
// Its sources are the course of a battle (BattleMain.cpp) and its end (…End.cpp), the server's events (…Events.cpp),
// who takes part (…Battlers.cpp) and what changes of them (…Status.cpp), and the player's choices (…Input.cpp).
class BattleMain final : public IScene, public MenuEventReceiver {
public:
    using CharacterPtr = std::shared_ptr<Character>;

    // Null for a battle to which nobody sends anything.
    explicit BattleMain(FieldContext& context, FieldNetworkReceiver* netReceiver = nullptr);
    ~BattleMain() override;

    void CreateBattleUI(); // hidden at first
    void Start(const BattleStartInfo& info, CharacterInput& input);
    void Update() override;
    bool IsFinished() override { return _state == BattleState::None; }
    BattleResult& GetResult() { return battleResult; }
    void ShowResult(); // what all battles of a series have brought, once
    void Destroy() override;
    void OnSuspendScreenShot(); // around a picture that the player takes
    void OnResumeScreenShot();

    // The rules
    bool IsWaitMode() const { return HasRegulation(BattleRegulationFlag::WaitBattle); }
    bool IsEscapeDisabled() const { return HasRegulation(BattleRegulationFlag::EscapeDisabled); }
    bool IsCriticalDisabled() const { return HasRegulation(BattleRegulationFlag::CriticalDisabled); }
    bool IsPvPBattle() const { return HasRegulation(BattleRegulationFlag::PvPBattle); }
    bool IsReviveDisabled() const { return HasRegulation(BattleRegulationFlag::ReviveDisabled); }
    bool IsBattleAfterSituRevival() const { return HasRegulation(BattleRegulationFlag::BattleAfterSituRevival); }
    bool IsRaidBattle() const { return HasRegulation(BattleRegulationFlag::RaidBattle); }
    bool IsBattleResultDeadEnable() const { return battleResult.resultDead && !IsBattleAfterSituRevival(); }
    float GetBattleFieldSize() const { return 4; }    // a radius
    std::int32_t GetDeckCardNum() const { return 6; } // skills
    std::int32_t GetHandNum() const { return 3; }
    std::int32_t GetDiscardNum() const { return DiscardNum; }

    // What the player can use at the moment
    BattleState GetState() const { return _state; }
    bool IsUIBattleControlEnabled() const;
    bool IsKeyControlEnabled() const;                         // no text is written
    bool IsActionFinished() const { return _actionFinished; } // the server has said how it ended

    // While a skill plays for which everybody else stands still
    void StartAllStop(const ActionData& action);
    void StopAllStop();
    bool IsAllStop() const { return allStop; }

    // Who takes part. Null when there is nobody of that id; those that were destroyed may still be there.
    const CharacterPtr& GetCurrentCharacter() const { return currentCharacter; }
    std::int32_t GetCurrentCharacterId() const;
    std::int32_t GetFollowingCharacterId() const; // the one that the player doesn't control
    CharacterPtr GetCharacterById(std::int32_t id) const;
    std::int32_t GetCharacterCount() const { return static_cast<std::int32_t>(battleCharacters.size()); }
    const CharacterPtr& GetCharacterByIndex(std::int32_t index) const {
        return battleCharacters[static_cast<std::size_t>(index)];
    }
    std::int32_t GetEnemyCount() const;
    std::int32_t GetEnemyPartyId() const { return _start.enemyPartyId; }
    void EventEntrant(const EntrantCharacter& entrant);
    void RemoveCharacter(const CharacterPtr& character);

    // What changes of those who take part. Only the player's own characters have a status.
    void UpdateCharacterStatus(const CharacterPtr& character);
    void CalculateCharacterStatus(std::int32_t characterId); // with what the skills in the hand add to it
    void UpdateCharacterStatusForWeaponChange(std::int32_t characterId);
    void PlaySkillAction(SkillActionTrigger trigger, const CharacterPtr& character, std::int32_t skillId);
    void PlayPartnerTalk(const PartnerTalk& talk); // by the partner who still stands

    // The player's choices
    void InitTarget(); // the player begins to choose
    void OnReplaceSkillPanel(const ReplaceSkillData& data);

    // The server's events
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

    FieldContext& fieldContext;                             // the field, the tables, and what the player has
    engine::Vector3 encountPosition, encountPlayerPosition; // the middle of the battle, and where the player came from
    std::int32_t questBattleId = 0;                         // the quest that it belongs to; 0 for none
    bool haveDefense = false, haveAvoid = false; // the player has such a skill in the hand; set by the palette
    bool allStop = false;
    std::int32_t allStopSkillId = 0;
    std::vector<CharacterPtr> battleCharacters; // in the order in which they came
    CharacterPtr currentCharacter;              // whom the player commands
    InputBattleButton inputBattleButton;
    BattleResult battleResult;
    BattleSoundCache soundCache;

    // From the first battle on, as long as the field.
    std::shared_ptr<UIBattle> uiBattle;
    std::unique_ptr<BattleEffectManager> effectController;
    std::unique_ptr<BattleTargetArrowManager> arrowManager;
    std::unique_ptr<BattleActionController> actionController;
    std::unique_ptr<BattlePaletteController> paletteController;
    std::unique_ptr<BattleTutorialContext> tutorialContext; // null for a battle that is no lesson

private:
    // The steps within a state.
    enum class BattleMode { ModeStart, EntranceReadyWait, EntranceInit, EntranceCameraMove, ResultWait, End };

    static constexpr float ResultTime = 2; // seconds from the victory to its celebration

    void OnRecvEvent(const EventPacketBase& event) override;
    void SetState(BattleState state);
    bool HasRegulation(BattleRegulationFlag flag) const {
        return (_start.battleRegulation & static_cast<std::int32_t>(flag)) != 0;
    }
    void Log(std::int32_t message, std::string_view word0 = {}, std::string_view word1 = {}) const;

    // The course of a battle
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
    void UpdateFight(); // as long as the battle goes on, whatever the player does
    void CheckBattleStart();
    void StateNormal();
    void StateRevivalConfirm();
    void CheckResult(BattleState defeat); // once it is over, and a victory has had its moment

    // Its end
    void StateResult();
    void StateEscape();
    void StateLose();
    void BeginEnd();
    bool UpdateEnd(); // true once nothing moves any more
    void EndBattle(std::int32_t message);
    void GainReward();
    void LogReward() const;
    void WaitExit();
    void StateLeave();
    void LeaveBattlers();
    void ReturnToField(Character& character) const;
    void LeaveScene();

    // Who takes part
    CharacterPtr FindBattler(const EntrantCharacter& entrant) const;
    CharacterPtr CreateBattler(const EntrantCharacter& entrant) const;
    void InitBattler(Character& character, const EntrantCharacter& entrant, bool isNew);
    void PlaceBattler(const CharacterPtr& character);
    bool IsStarter(std::int32_t id) const;
    bool ReadyBattleData();
    bool AreOwnReady() const; // the player's own characters, and the enemies
    void UpdateEntrantCharacters();
    void UpdateReserveEntrantCharacters();
    void UpdateRaidTimer();
    void UpdateRaidJoinCount();

    void UpdateCharacterStatusAll();
    void UpdateCharacterStatusLeaveBattle();

    // The player's choices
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
    bool _loaded = false; // all battles of the field share what was loaded
    bool _battleStart = false, _actionFinished = false, _exitBattleField = false;
    float _switchTime = 0, _resultTimeTotal = 0; // seconds
    std::int32_t DiscardNum = 0;
    DateTime _raidLimitTime;       // by the server's clock
    engine::Vector3 _walkPosition; // where the player's character stood before

    std::vector<CharacterPtr> _entrantCharacters;        // whose models or motions still load
    std::vector<CharacterPtr> _reserveEntrantCharacters; // who wait for a place
    std::vector<std::int32_t> _deleteWaitCharacterList;  // who have left, but are still part of an action
};

} // namespace game
