/*
 * Leads the player through a scripted battle, in a long or a short version, as a sequence of
 * numbered steps. Update() does the work of the current step and moves on, while steps without a
 * case there wait for a battle event such as SelectSkill() or DrawSkill(). Along the way, the
 * steps lock and unlock input, attach the guide and let the narrator speak. ResultBattle() can
 * jump to the final steps from anywhere, since the battle may end early.
 */
#include "battle/BattleTutorialContext.h"

#include "app/GlobalData.h"
#include "battle/BattleMain.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleSkillPanel.h"
#include "battle/ui/UIBattleStatusOnHead.h"
#include "character/runtime/Character.h"
#include "core/const/BattleTypes.h"
#include "core/const/ContentConstants.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/skill/SkillData.h"
#include "data/player/status/ElementalUtil.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "field/hud/UIFieldQuestTitle.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/panel/wrap/UIWrapButton.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::int32_t kLessonTitle = 2; // message ID
// Counts from 0, so this is the third enemy. The target locks, the status displays and the enemy
// list are all read at this index.
constexpr std::size_t kLastEnemy = 2;    // index of the enemy that the player must select as the target
constexpr float kReadingTime = 5;        // seconds

// Steps of the long tutorial: actions, messages and events
struct LongLesson {
    // The order is the script itself, because ++_sequence leads to the next enumerator. A new step
    // must stand exactly where it should happen.
    enum Step : std::int32_t {
        Begin = 1,
        SeeTitle,
        ReadTask,
        // SelectSkill() ends this step, and likewise UseNextSkill and UseSkillOnChosen.
        UseSkill,
        SkillUsed,
        // DrawSkill() ends this step.
        AwaitNextSkill,
        NextSkillComes,
        // ReadySkill() ends this step.
        AwaitReadySkill,
        SkillIsReady,
        UseNextSkill,
        NextSkillUsed,
        BeatEnemy,
        EnemyBeaten,
        ReadOfTarget,
        ReadOfOthers,
        ChooseEnemy,
        EnemyChosen,
        ReadOfAttack,
        UseSkillOnChosen,
        SkillUsedOnChosen,
        BeatNextEnemy,
        AllSkillsOpen,
        // Only ResultBattle() ends this step.
        FightOn,
        Won,
        SeeClearTitle,
        End,
    };
};
// The numbers overlap with those of LongLesson: 8 is End here but AwaitReadySkill there. Compare
// _sequence only after checking IsShort().
struct ShortLesson {
    enum Step : std::int32_t { Begin = 1, ReadTask, UseSkill, SkillUsed, ReadOfArrow, FightOn, Won, End };
};

} // namespace

// The field resource and the field must exist already, since both are dereferenced here. The ID
// selects the texts: 1 gives the table "battle_tutorial1" and the prefix "battle_tutorial1_msg_".
BattleTutorialContext::BattleTutorialContext(BattleMain& battle, std::int32_t tutorialId)
    : _battle(battle),
      _tutorialId(tutorialId),
      _guide(*GlobalData::fieldResource),
      _narrator(*battle.fieldContext.field) {
    const std::string table = "battle_tutorial" + std::to_string(tutorialId);
    _guide.Load();
    _narrator.Load(table, table + "_msg_");
}

void BattleTutorialContext::Apply() {
    _narrator.Apply();
    _guide.Apply(UICanvasManager::getCanvas(UICanvasList::UICANVAS_BATTLESKILL));
}

// Brings back the start button and the log window, which LockAll() turned off.
void BattleTutorialContext::Restore() {
    _battle.uiBattle->uiBattleStartButton->setEnableControl(true);
    _narrator.ShowTask(0);
    _battle.fieldContext.uiLogWindowController->Show(true);
}

bool BattleTutorialContext::IsFinished() const {
    return IsShort() ? _sequence == ShortLesson::End : _sequence == LongLesson::End;
}

// Does at most one step per call. The guide comes last, so that one attached in this step is
// updated in the same call.
void BattleTutorialContext::Update() {
    if (IsShort())
        UpdateShort();
    else
        UpdateLong();
    _guide.UpdateGuide();
}

// Steps that aren't listed here wait for an event.

void BattleTutorialContext::UpdateLong() {
    // A case that breaks goes on to the next step through the increment at the end. A case that
    // returns stays, and is checked again with the next call.
    switch (_sequence) {
        case LongLesson::Begin:
            LockAll();
            _narrator.CreateQuestTitle(QuestCategory::Main, UIFieldQuestTitleType::Start, kLessonTitle);
            break;
        case LongLesson::SeeTitle:
            if (_narrator.UpdateQuestTitle())
                return;
            _narrator.ShowTask(1);
            // Starts the reading time that the next step waits for through IsRead().
            Explain(3);
            break;
        // The same work serves two places in the script, and the increment leads from each to its
        // own successor, UseSkill or UseSkillOnChosen.
        case LongLesson::ReadTask:
        case LongLesson::ReadOfAttack:
            if (!IsRead())
                return;
            TeachSkill();
            break;
        case LongLesson::SkillUsed:
            _guide.DetachGuide(); // the skill stays unlocked, so that the player can retry if it fails
            _narrator.Speak(4);
            break;
        case LongLesson::NextSkillComes:
            _narrator.ShowTask(5);
            _narrator.Speak(6);
            break;
        case LongLesson::SkillIsReady:
            _narrator.Speak(7);
            // The skill is still unlocked from the first lesson, so this mainly brings back the
            // guide.
            TeachSkill();
            break;
        case LongLesson::NextSkillUsed:
        case LongLesson::SkillUsedOnChosen:
            _guide.DetachGuide(); // the skill stays unlocked, because the enemy may need several hits
            break;
        case LongLesson::BeatEnemy: // continue even if the partner, not the player, defeats the enemy
            // _fallen counts from the start and isn't reset between steps. An enemy defeated
            // during an earlier step counts as well, and this step then passes at once.
            if (_fallen < 1)
                return;
            // Keeps the player from attacking until the new target is chosen and explained.
            // TeachSkill() unlocks the panel again after ReadOfAttack.
            SetSkillLock(0, true);
            break;
        case LongLesson::EnemyBeaten:
            _narrator.ShowTask(8);
            Explain(9);
            break;
        case LongLesson::ReadOfTarget:
            if (!IsRead())
                return;
            Explain(10);
            break;
        case LongLesson::ReadOfOthers:
            if (!IsRead())
                return;
            // This flag is true just while the player has to choose the enemy. LockAll() and the
            // EnemyChosen step set it to false.
            _battle.uiBattle->uiControlPanel->uiTargetPanelLock[kLastEnemy] = true;
            _guide.AttachGuide(_battle.uiBattle->uiEnemyStatusOnHead[kLastEnemy]);
            break;
        case LongLesson::ChooseEnemy:
            // Checked with each update instead of waiting for an event, so the lesson also goes on
            // if the enemy was selected before or is defeated meanwhile.
            if (!IsLastEnemyTaken())
                return;
            break;
        case LongLesson::EnemyChosen:
            _battle.uiBattle->uiControlPanel->uiTargetPanelLock[kLastEnemy] = false;
            _guide.DetachGuide();
            Explain(11);
            break;
        case LongLesson::BeatNextEnemy:
            // The total includes the first enemy, so 2 means one more defeat after BeatEnemy.
            if (_fallen < 2)
                return;
            break;
        case LongLesson::AllSkillsOpen:
            _narrator.ShowTask(12);
            _narrator.Speak(13);
            UnlockSkills();
            break;
        case LongLesson::Won:
            _narrator.CreateQuestTitle(QuestCategory::Main, UIFieldQuestTitleType::Clear, kLessonTitle);
            break;
        case LongLesson::SeeClearTitle:
            if (_narrator.UpdateQuestTitle())
                return;
            break;
        default:
            return;
    }
    ++_sequence;
}

void BattleTutorialContext::UpdateShort() {
    switch (_sequence) {
        case ShortLesson::Begin:
            LockAll();
            _narrator.ShowTask(1);
            Explain(2);
            break;
        case ShortLesson::ReadTask:
            if (!IsRead())
                return;
            TeachSkill();
            break;
        case ShortLesson::SkillUsed:
            // Unlike in the long tutorial, the skill is locked again here, until the explanation
            // has been read and UnlockSkills() opens all panels.
            SetSkillLock(0, true);
            _guide.DetachGuide();
            Explain(4);
            break;
        case ShortLesson::ReadOfArrow:
            if (!IsRead())
                return;
            _narrator.ShowTask(6);
            _narrator.Speak(5);
            UnlockSkills();
            break;
        // Nothing is left to show, so the tutorial is finished with the first update after the
        // result.
        case ShortLesson::Won:
            break;
        default:
            return;
    }
    ++_sequence;
}

// Locking and unlocking input

void BattleTutorialContext::LockAll() {
    UIBattleControlPanel& control = *_battle.uiBattle->uiControlPanel;
    _battle.fieldContext.uiLogWindowController->Show(false);
    _battle.uiBattle->uiBattleStartButton->setEnableControl(false);
    for (std::size_t panel = 0; panel < control.uiSkillPanel.size(); ++panel)
        SetSkillLock(panel, true);
    // Sets the flags of all targets to false.
    control.uiTargetPanelLock = {};
    control.uiAutoBattleEnabledButton->setEnableControl(false);
}

void BattleTutorialContext::SetSkillLock(std::size_t panel, bool lock) {
    _battle.uiBattle->uiControlPanel->uiSkillPanel[panel]->setTutorialLock(lock);
}

void BattleTutorialContext::UnlockSkills() {
    for (std::size_t panel = 0; panel < _battle.uiBattle->uiControlPanel->uiSkillPanel.size(); ++panel)
        SetSkillLock(panel, false);
}

// The lessons use only the first panel. It is unlocked together with the guide, so the player
// isn't pointed to a skill that doesn't react.
void BattleTutorialContext::TeachSkill() {
    SetSkillLock(0, false);
    _guide.AttachGuide(_battle.uiBattle->uiControlPanel->uiSkillPanel[0]);
}

// Returns whether the last enemy is already the target, or defeated.
bool BattleTutorialContext::IsLastEnemyTaken() const {
    const UIBattleControlPanel& control = *_battle.uiBattle->uiControlPanel;
    return control.getSelectedTargetIndex() == static_cast<std::int32_t>(kLastEnemy) ||
           Character::IsNullOrDestroy(control.GetEnemies()[kLastEnemy]);
}

// Reading ends with the narrator's callback or after kReadingTime, whichever comes first. _wait is
// set before Speak(), because setting it afterwards would undo a callback that runs at once. The
// callback uses `this`, so it must not run after the context is gone.
void BattleTutorialContext::Explain(std::int32_t message) {
    _wait = kReadingTime;
    _narrator.Speak(message, [this] { _wait = 0; });
}

// Also counts the time down, so call it once per frame and only in the step that waits. With
// frames of 0.02 seconds, 5 seconds take about 250 calls.
bool BattleTutorialContext::IsRead() {
    _wait -= engine::Time::GetDelta();
    return _wait <= 0;
}

// Battle events

void BattleTutorialContext::GoOnAt(std::initializer_list<std::int32_t> steps) {
    // Events at other steps have no effect. In the long tutorial, a skill selected at UseSkill
    // leads to SkillUsed, and a second one before the next update changes nothing, since SkillUsed
    // isn't in the list.
    if (std::ranges::find(steps, _sequence) != steps.end())
        ++_sequence;
}

void BattleTutorialContext::SelectSkill(std::int32_t skillId) {
    if (skillId == SkillConstant::SKILL_COMMAND_ESCAPE) // no praise for escaping
        return;
    // Skills are judged only in the free fight. Before that, selecting one just completes the step
    // that asks for it.
    const bool isFree = IsShort() ? _sequence == ShortLesson::FightOn : _sequence == LongLesson::FightOn;
    if (isFree)
        JudgeSkill(skillId);
    else if (IsShort())
        GoOnAt({ShortLesson::UseSkill});
    else
        GoOnAt({LongLesson::UseSkill, LongLesson::UseNextSkill, LongLesson::UseSkillOnChosen});
}

// Lets the narrator comment on whether the skill's element is strong against the target.
void BattleTutorialContext::JudgeSkill(std::int32_t skillId) {
    const UIBattleControlPanel& control = *_battle.uiBattle->uiControlPanel;
    const auto panel =
        std::ranges::find(control.uiSkillPanel, skillId, [](const auto& each) { return each->getSkillId(); });
    // Without a panel there is no skill data to judge, so the narrator stays silent.
    if (panel == control.uiSkillPanel.end())
        return;
    // The skill counts as strong if the comparison of its element with the target's gives Weak.
    const bool isStrong = ElementalUtil::GetWeak((*panel)->getSkillData().skillData->elementalType,
                                                 control.GetTargetElement()) == ElementalWeakType::Weak;
    // The short tutorial praises each strong skill and ignores the others. The long one comments
    // on each skill that isn't strong, but praises only the first strong one: the exchange returns
    // false once and true from then on.
    if (IsShort()) {
        if (isStrong)
            _narrator.Speak(7);
    } else if (!isStrong) {
        _narrator.Speak(14);
    } else if (!std::exchange(_hasPraised, true)) {
        _narrator.Speak(15);
    }
}

// Which skill was drawn doesn't matter, and the short tutorial has no step that waits for it.
void BattleTutorialContext::DrawSkill(std::int32_t) {
    if (!IsShort())
        GoOnAt({LongLesson::AwaitNextSkill});
}

void BattleTutorialContext::ReadySkill(std::int32_t) {
    if (!IsShort())
        GoOnAt({LongLesson::AwaitReadySkill});
}

// Only counts. The steps BeatEnemy and BeatNextEnemy compare the total with 1 and 2 at the next
// update.
void BattleTutorialContext::DeathTarget() { ++_fallen; }

// Skips the remaining steps.
void BattleTutorialContext::ResultBattle() {
    // Message, task and guide may belong to a step that is now skipped, so they are removed before
    // the jump. The long tutorial still shows its clear title after Won.
    _battle.fieldContext.uiPopupMessageManager->deleteMessage(nullptr);
    _narrator.ShowTask(0);
    _guide.DetachGuide();
    if (IsShort())
        _sequence = ShortLesson::Won;
    else
        _sequence = LongLesson::Won;
}

} // namespace game
