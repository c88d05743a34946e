#include "battle/BattleTutorialContext.h"

#include "app/GlobalData.h"
#include "battle/BattleMain.h"
#include "battle/BattleStatus.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleSkillPanel.h"
#include "battle/ui/UIBattleStatusOnHead.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/GameConstant.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/master/skill/SkillData.h"
#include "data/player/SaveData.h"
#include "data/player/status/ElementalUtil.h"
#include "engine/app/Time.h"
#include "engine/scene/Template.h"
#include "field/FieldMain.h"
#include "field/FieldResource.h"
#include "field/hud/UIFieldQuestTitle.h"
#include "field/info/ServerMessenger.h"
#include "platform/effect/IEffect.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/UICanvasList.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapEffect.h"

#include <utility>

namespace game {
namespace {

constexpr float kReadingTime = 5;        // seconds, unless the player closes the text before
constexpr std::int32_t kLessonTitle = 2; // texts
constexpr std::int32_t kWeakChoice = 14, kGoodChoice = 15, kGoodChoiceAgain = 7;

} // namespace

enum class BattleTutorialContext::Until {
    TitleShown,
    Read,
    SkillSelected,
    TargetSelected,
    SkillDrawn,
    SkillReady,
    EnemyBeaten,
    Result,
};

// What the player can use.
enum class BattleTutorialContext::Control { Same, Nothing, FirstSkill, ThirdEnemy, AllSkills };

// The texts are of the tutorial's own table; 0 leaves everything as it is.
struct BattleTutorialContext::Step {
    Control control{};
    std::int32_t task = 0; // on the ticker
    std::int32_t narration = 0;
    Until until{};
};

// How skills, their exchange and targets work, with three enemies.
constexpr BattleTutorialContext::Step BattleTutorialContext::firstLesson[] = {
    {Control::Nothing, 0, 0, Until::TitleShown},
    {Control::Same, 1, 3, Until::Read},
    {Control::FirstSkill, 0, 0, Until::SkillSelected},
    {Control::Nothing, 0, 4, Until::SkillDrawn},
    {Control::Same, 5, 6, Until::SkillReady},
    {Control::FirstSkill, 0, 7, Until::SkillSelected},
    {Control::Nothing, 0, 0, Until::EnemyBeaten},
    {Control::Same, 8, 9, Until::Read},
    {Control::Same, 0, 10, Until::Read},
    {Control::ThirdEnemy, 0, 0, Until::TargetSelected},
    {Control::Nothing, 0, 11, Until::Read},
    {Control::FirstSkill, 0, 0, Until::SkillSelected},
    {Control::Nothing, 0, 0, Until::EnemyBeaten},
    {Control::AllSkills, 12, 13, Until::Result},
    {Control::Same, 0, 0, Until::TitleShown},
};

// Elements.
constexpr BattleTutorialContext::Step BattleTutorialContext::secondLesson[] = {
    {Control::Nothing, 1, 2, Until::Read},
    {Control::FirstSkill, 0, 0, Until::SkillSelected},
    {Control::Nothing, 0, 4, Until::Read},
    {Control::AllSkills, 6, 5, Until::Result},
};

BattleTutorialContext::BattleTutorialContext(BattleMain& battle, std::int32_t tutorialId)
    : _battle(battle),
      _tutorialId(tutorialId == 2 ? 2 : 1),
      _steps(_tutorialId == 2 ? std::span<const Step>(secondLesson) : std::span<const Step>(firstLesson)),
      _messageResource(ResourceManager::Load(battle.fieldContext.saveData->GetLanguagePath(
          "messages/", "battle_tutorial" + std::to_string(_tutorialId) + ".msg"))),
      _guideResource(GlobalData::fieldResource->LoadGuideEffect()) {}

BattleTutorialContext::~BattleTutorialContext() {
    ResourceManager::UnloadImmidiate(std::exchange(_messageResource, nullptr));
    if (_guideEffect)
        _guideEffect->setDestroyImmediately();
    if (_questTitle)
        _questTitle->setDestroyImmediately();
    SoundManager::StopTrack(_voiceId);
}

bool BattleTutorialContext::IsReady() const { return _messageResource->IsReady() && _guideResource->IsReady(); }

void BattleTutorialContext::Apply() {
    _message.Load(_messageResource->GetResource().get());
    _guideEffect = std::make_shared<UIWrapEffect>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_BATTLESKILL));
    _guideEffect->setPrefab(std::dynamic_pointer_cast<const engine::Template>(_guideResource->GetResource()));
    UIGlobal::uiManager->instantiateAndAdd(_guideEffect);
    _guideEffect->setSuspendImmediately();
}

void BattleTutorialContext::StartBattle() {
    _battle.fieldContext.uiLogWindowController->Show(false);
    _battle.uiBattle->uiBattleStartButton->setEnableControl(false); // a skill begins the battle
    _battle.uiBattle->uiControlPanel->uiAutoBattleEnabledButton->setEnableControl(false);
    _hasStarted = true;
    BeginStep(0);
}

bool BattleTutorialContext::IsFinished() const { return _sequence == _steps.size(); }

void BattleTutorialContext::Restore() {
    _battle.fieldContext.field->serverMessenger->setServerMessageForClientTutorial("");
    _battle.fieldContext.uiPopupMessageManager->deleteMessage(nullptr);
    _battle.fieldContext.uiLogWindowController->Show(true);
    _battle.uiBattle->uiBattleStartButton->setEnableControl(true);
    _battle.uiBattle->uiControlPanel->uiAutoBattleEnabledButton->setEnableControl(true);
}

// The steps

void BattleTutorialContext::BeginStep(std::size_t number) {
    _sequence = number;
    if (IsFinished())
        return;
    const Step& step = _steps[number];
    if (step.control != Control::Same)
        Open(step.control);
    if (step.task != 0)
        _battle.fieldContext.field->serverMessenger->setServerMessageForClientTutorial(_message.GetMessage(step.task));
    if (step.narration != 0)
        Narrate(step.narration);
    if (step.until == Until::TitleShown)
        ShowTitle(number == 0);
}

void BattleTutorialContext::Hear(Until event) {
    if (_hasStarted && !IsFinished() && _steps[_sequence].until == event)
        BeginStep(_sequence + 1);
}

void BattleTutorialContext::Update() {
    if (_questTitle && _questTitle->IsFinished()) {
        std::exchange(_questTitle, nullptr)->setDestroyImmediately();
        Hear(Until::TitleShown);
    }
    _wait -= engine::Time::GetDelta();
    if (_isRead && (*_isRead || _wait <= 0))
        Hear(Until::Read);
    // Somebody else may have beaten the enemy that was to be chosen.
    if (_guideAttachObject && _guideAttachObject->getSuspendFlag())
        Hear(Until::TargetSelected);
    UpdateGuide();
}

void BattleTutorialContext::Open(Control control) {
    const UIBattle& screen = *_battle.uiBattle;
    UIBattleControlPanel& panel = *screen.uiControlPanel;
    const bool isFree = control == Control::AllSkills;
    for (const auto& skill : panel.uiSkillPanel)
        skill->setTutorialLock(!isFree && (control != Control::FirstSkill || skill != panel.uiSkillPanel[0]));
    panel.uiTargetPanelLock = {isFree, isFree, isFree || control == Control::ThirdEnemy};
    _guideAttachObject = nullptr;
    if (control == Control::FirstSkill)
        _guideAttachObject = panel.uiSkillPanel[0];
    else if (control == Control::ThirdEnemy)
        _guideAttachObject = screen.uiEnemyStatusOnHead[2];
}

void BattleTutorialContext::UpdateGuide() {
    const bool isShown = _guideAttachObject && !_guideAttachObject->getSuspendFlag();
    _guideEffect->resumeOrSuspend(isShown);
    if (isShown)
        _guideEffect->setPosition(_guideAttachObject->getX(), _guideAttachObject->getY());
}

void BattleTutorialContext::ShowTitle(bool isStart) {
    if (_questTitle)
        _questTitle->setDestroyImmediately();
    _questTitle = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIFieldQuestTitle>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT), *GlobalData::fieldResource));
    _questTitle->SetQuestCategory(QuestCategory::Main);
    _questTitle->SetTitleName(_message.GetMessage(kLessonTitle));
    _questTitle->SetQuestTitleType(isStart ? UIFieldQuestTitleType::Start : UIFieldQuestTitleType::Clear);
}

// The text may outlive the battle.
void BattleTutorialContext::Narrate(std::int32_t number) {
    _wait = kReadingTime;
    _isRead = std::make_shared<bool>(false);
    _battle.fieldContext.uiPopupMessageManager->setReservedOutSideScreenMessage(
        _message.GetMessage(number), [isRead = _isRead](const auto&) { *isRead = true; });
    if (!_battle.fieldContext.saveData->configData.IsVoiceDownload())
        return;
    SoundManager::StopTrack(_voiceId);
    _voiceId =
        SoundManager::PlayVoice(SaveData::GetLanguagePath(GameConstant::AssetVoicePath, "", Language::Japanese),
                                "battle_tutorial" + std::to_string(_tutorialId) + "_msg_" + std::to_string(number));
}

// What happens in the battle

void BattleTutorialContext::SelectSkill(std::int32_t skillId) {
    if (_hasStarted && !IsFinished() && _steps[_sequence].until == Until::Result)
        CommentOnChoice(skillId);
    else
        Hear(Until::SkillSelected);
}

// Whether its element is the right one.
void BattleTutorialContext::CommentOnChoice(std::int32_t skillId) {
    const UIBattleControlPanel& panel = *_battle.uiBattle->uiControlPanel;
    const auto chosen =
        std::ranges::find(panel.uiSkillPanel, skillId, [](const auto& each) { return each->getSkillId(); });
    const std::shared_ptr<Character> target = _battle.GetCharacterById(panel.getSelectedTargetId());
    if (chosen == panel.uiSkillPanel.end() || Character::IsNullOrDestroy(target) || !target->battleContext)
        return;
    const bool isGood =
        ElementalUtil::GetWeak((*chosen)->getSkillData().skillData->elementalType,
                               target->battleContext->battleStatus->elementalType) == ElementalWeakType::Weak;
    if (_tutorialId == 2) {
        if (isGood)
            Narrate(kGoodChoiceAgain);
    } else if (!isGood) {
        Narrate(kWeakChoice);
    } else if (!std::exchange(_hasPraised, true)) {
        Narrate(kGoodChoice);
    }
}

void BattleTutorialContext::SelectTarget(std::int32_t) { Hear(Until::TargetSelected); }
void BattleTutorialContext::DrawSkill(std::int32_t) { Hear(Until::SkillDrawn); }
void BattleTutorialContext::ReadySkill(std::int32_t) { Hear(Until::SkillReady); }
void BattleTutorialContext::DeathTarget(std::int32_t) { Hear(Until::EnemyBeaten); }

// However far the player has come, this is over.
void BattleTutorialContext::ResultBattle() {
    const auto result = std::ranges::find(_steps, Until::Result, &Step::until);
    BeginStep(static_cast<std::size_t>(result - _steps.begin()) + 1);
    _guideAttachObject = nullptr;
}

} // namespace game
