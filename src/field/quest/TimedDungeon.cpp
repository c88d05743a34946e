/*
 * Runs a time-limited dungeon from entry to exit. DepartToQuestEvent stores where the leader stood
 * and changes the map, and UpdateQuestEvent then checks the run while the player walks. A run ends
 * through the time-out dialog, or through the clear banner, the reward scene and FinishQuestEvent;
 * both ways lead to ExitQuestEvent, which resets the run and warps back. The run's state is kept
 * in the EventData of QuestEventManager, so whatever needs it must read it before that reset.
 */
#include "field/quest/TimedDungeon.h"

#include "app/GlobalData.h"
#include "character/runtime/Character.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/quest/QuestEventManager.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "field/hud/QuestEventPanel.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldQuestTitle.h"
#include "field/hud/nameplate/UIFieldCharacterManager.h"
#include "platform/input/PressListener.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"

namespace game {

TimedDungeon::TimedDungeon(FieldMain& field, QuestEventManager& questEventManager)
    : _field(field), _context(field.fieldContext), _questEventManager(questEventManager) {}

TimedDungeon::~TimedDungeon() {
    if (_panel)
        _panel->Destroy();
    if (_clearTitle)
        _clearTitle->setDestroyImmediately();
}

// Creates the panel on the first call during a run and reuses it afterwards. Until then,
// UpdateQuestEvent returns false without checking the time.
void TimedDungeon::CheckResumeQuestEvent() {
    if (!_questEventManager.EventData.isQuestEvent || !_questEventManager.EventData.masterData)
        return;
    if (!_panel)
        _panel = std::make_unique<QuestEventPanel>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MINIMAP),
                                                   _questEventManager, *_context.messageResource, *_context.uiCreator);
    _panel->CalcureteBeforeStartBattle(_context.serverDateTime, *_context.masterDatas);
}

void TimedDungeon::HideQuestEventPanel() {
    if (_panel)
        _panel->Hide();
}

bool TimedDungeon::UpdateQuestEvent() {
    if (!_field.uiField->IsQuestEvent() || !_panel)
        return false;
    _panel->Update();
    if (_panel->IsTimeOut() && !needToRewardForEventQuest()) { // claiming the reward may have to wait for free slots
        showQuestEventTimeOutDialog();
        // Saved before the dialog is answered, so the stored run has no time left even if the game
        // ends while the dialog is open.
        _questEventManager.EventData.questEventRemainOfTime = 0;
        _questEventManager.Save(*_context.saveData);
        _field.SendStoryProgressUpdate();
        _field.PushState(FieldState::QuestEventTimeOutMenu);
        return true;
    }
    // FinishQuestEvent sets this flag just before it leaves the dungeon, so a run that still
    // carries it here has nothing left but the exit.
    if (!_questEventManager.EventData.hasReceivedReward)
        return false;
    ExitQuestEvent();
    return true;
}

void TimedDungeon::showQuestEventTimeOutDialog() {
    using No = QuestMenuMsgNo;
    const Message& messages = _context.messageResource->questMenuMessage;
    _timeOutAlert.Show(
        _field, messages.GetMessage(No::QUEST_MENU_MSG_EVENT_DIALOG_TIMEOUT_CONFIRMATION_TITLE),
        TextUtil::Replace(messages.GetMessage(No::QUEST_MENU_MSG_EVENT_DIALOG_TIMEOUT_RETURN_CONFIRMATION_SCRIPT),
                          _questEventManager.GetDungeonNameByQuestEventId(*_context.masterDatas)));
}

void TimedDungeon::StateQuestEventTimeOutMenu() {
    if (!_timeOutAlert.IsAnswered())
        return _field.UpdateBehindScene();
    _timeOutAlert.Hide();
    // ExitQuestEvent pops no state itself, so the state pushed by UpdateQuestEvent has to be
    // popped here.
    _field.PopState();
    ExitQuestEvent();
}

// With a targetCount of 10, this is false at 9 defeated enemies and true from 10 on, until the
// reward is received. While it is true, UpdateQuestEvent ignores the time-out.
bool TimedDungeon::needToRewardForEventQuest() const {
    const QuestEventManagerData& data = _questEventManager.EventData;
    return data.masterData && data.isQuestEvent && !data.hasReceivedReward &&
           data.subduedEnemyCount >= data.masterData->targetCount;
}

// The reward is due once the last enemy's chest was opened. If the bag is full, the player is asked again after the bag
// has changed.
bool TimedDungeon::IsQuestEventRewardDue() const {
    // An empty _fullBagRevision differs from every revision, so the first attempt isn't held back.
    // If the bag was full at revision 7, this stays false until the revision is no longer 7.
    return needToRewardForEventQuest() && _questEventManager.EventData.clearDropId == 0 &&
           !_field.uiField->uiFieldCharacterManager->isShowExp() &&
           _fullBagRevision != _context.userData->inventory.bag.GetRevision();
}

void TimedDungeon::ShowQuestEventClear() {
    _clearTitle = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIFieldQuestTitle>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT), *GlobalData::fieldResource));
    _clearTitle->SetQuestCategory(QuestCategory::Sub);
    _clearTitle->SetScenarioType(UIFieldScenarioType::Default);
    _clearTitle->SetTitleName(_questEventManager.GetDungeonNameByQuestEventId(*_context.masterDatas));
    _clearTitle->SetQuestTitleType(UIFieldQuestTitleType::Clear);
    _field.PushState(FieldState::QuestEventClearMenu);
}

void TimedDungeon::StateQuestEventClearMenu() {
    if (!_clearTitle->IsFinished())
        return _field.UpdateBehindScene();
    // Also clears the member, so that the destructor doesn't destroy the title again. The state
    // stays pushed during the reward scene; FinishQuestEvent pops it.
    std::exchange(_clearTitle, nullptr)->setDestroyImmediately();
    PressListener::Rest();
    _field.sceneDirector.TransitionQuestRewardMode(
        QuestEventManager::GetRewardId(*_questEventManager.EventData.masterData, _context.serverDateTime,
                                       *_context.masterDatas),
        true);
}

void TimedDungeon::FinishQuestEvent(bool isRewarded) {
    _field.PopState(); // ends QuestEventClearMenu, which showed the "dungeon cleared" banner
    QuestEventManagerData& run = _questEventManager.EventData;
    if (!run.isQuestEvent)
        return;
    // The run stays active. Without the stored revision, IsQuestEventRewardDue would be true again
    // at once and the player would be asked repeatedly.
    if (!isRewarded) {
        _fullBagRevision = _context.userData->inventory.bag.GetRevision();
        return;
    }
    _field.CountProgress(MissionAchievementMissionCategory::QuestEvent, 1);
    // run refers to EventData itself, so the flag, the save and the daily completion must all come
    // before exitDungeonFromQuestEvent, which resets that data.
    run.hasReceivedReward = true;
    _questEventManager.Save(*_context.saveData);
    if (run.masterData && run.masterData->questEventCategory == QuestEventCategory::DailyDungeon)
        _questEventManager.offerQuestEventList.SetComplete(*run.masterData, _context.serverDateTime,
                                                           *_context.saveData);
    _field.SendStoryProgressUpdate();
    exitDungeonFromQuestEvent();
}

void TimedDungeon::DepartToQuestEvent() {
    _questEventManager.SetQuestEventDatasBeforeDeperture(
        _context.mapManager->mapId, _field.leaderCharacter->GetPosition(), _field.leaderCharacter->GetRotationY(),
        _context.serverDateTime, *_context.masterDatas, *_context.saveData);
    // Otherwise a refusal in an earlier dungeon would hold back this run's reward for as long as
    // the bag is unchanged.
    _fullBagRevision.reset();
    _field.SendStoryProgressUpdate();
    if (const QuestEventData* const dungeon = _questEventManager.EventData.masterData)
        _field.MapChangeForEvent(dungeon->mapId, dungeon->position, dungeon->rotationY);
    else
        _field.MapChangeToRespawnPoint();
}

void TimedDungeon::ExitQuestEvent() {
    // This must be a copy: the next call resets EventData, and the return position is needed after
    // that.
    const QuestEventManagerData before = _questEventManager.EventData;
    _questEventManager.InitilizeQuestEventData();
    _questEventManager.Save(*_context.saveData);
    if (before.previousMapId != 0)
        _field.MapChangeForEvent(before.previousMapId, before.previousPosition, before.previousRotationY);
    else
        _field.MapChangeToRespawnPoint();
}

void TimedDungeon::exitDungeonFromQuestEvent() {
    HideQuestEventPanel();
    ExitQuestEvent();
}

} // namespace game
