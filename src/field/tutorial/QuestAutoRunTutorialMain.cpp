/*
 * Leads the player to the quest menu and, once the target quest is followed, reminds them that the
 * partner can lead the way. Update waits for the guide to load, runs Begin once, and then in each
 * frame picks the widget to mark and lets Remind count down. The pointer is shared with the quest
 * menu, which sets it through PointTo.
 */
#include "field/tutorial/QuestAutoRunTutorialMain.h"

#include "app/GlobalData.h"
#include "character/navigate/NavigateManager.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "field/FieldMain.h"
#include "field/hud/FieldSideMenus.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "field/quest/QuestManager.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/message/UIPopupMessageManager.h"

namespace game {

QuestAutoRunTutorialMain::QuestAutoRunTutorialMain(FieldMain& field, std::int32_t targetQuestId)
    : _field(field), _targetQuestId(targetQuestId), _guide(*GlobalData::fieldResource) {
    _guide.Load();
}

void QuestAutoRunTutorialMain::Update() {
    if (!_isReady && _guide.IsReady())
        Begin();
    // _isFinished is tested after Begin, which may have set it in this same call.
    if (!_isReady || _isFinished)
        return;
    // While the menu runs it sets the pointer itself, and this call would overwrite it each frame.
    if (!_field.sceneList.IsQuestMenuRun())
        PointTo(GetWayToMenu());
    _guide.UpdateGuide();
    Remind();
}

// Skip the tutorial if the player already follows a quest.
void QuestAutoRunTutorialMain::Begin() {
    _isReady = true;
    _guide.Apply(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT));
    if (_field.navigateInfo.GetNavigateQuestId() <= 0)
        return;
    _field.navigateInfo.StartNavigate();
    Finish();
}

// Null hides the pointer: outside normal walking, and once the target quest is followed.
engine::RectTransform* QuestAutoRunTutorialMain::GetWayToMenu() const {
    if (_field.GetState() != FieldState::WalkNormal || _field.navigateInfo.GetNavigateQuestId() == _targetQuestId)
        return nullptr;
    FieldSideMenus& menus = *_field.uiField->uiSideMenus;
    return _field.uiField->uiImproveSidePanel->GetPanelCount() > 0 ? menus.GetQuestEntry()
                                                                   : &menus.GetTransform(FieldSideMenus::SubMenu);
}

// If a player follows the quest but stands still, explain again that the partner can lead the way.
void QuestAutoRunTutorialMain::Remind() {
    constexpr float interval = 20; // seconds
    const FieldContext& context = _field.fieldContext;
    NavigateManager& navigate = *context.navigateManager;
    const QuestProgressData* const progress = _field.fieldContext.questManager->GetProgressData(
        _targetQuestId, context.saveData->IsQuestOffer(_targetQuestId));
    // A reminder needs the target quest followed, navigation on without auto run, and progress
    // still at sequence 0. Returning here also pauses the countdown, so time spent in other field
    // states does not count.
    if (_field.GetState() != FieldState::WalkNormal || _field.navigateInfo.GetNavigateQuestId() != _targetQuestId ||
        !navigate.IsNavigate() || navigate.IsAutoRun() || !progress || progress->sequence != 0)
        return;
    // Starts at 0, so the first reminder comes in the first frame that gets here, and later ones
    // at least 20 seconds apart.
    _reminderTime -= engine::Time::GetDelta();
    if (_reminderTime > 0)
        return;
    _reminderTime = interval;
    if (const auto partner = context.characterManager->GetFollowingCharacter())
        context.uiPopupMessageManager->setReservedDefault(
            partner, context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_AUTORUN_TUTORIAL_1));
}

// Update can call this each frame, so the guide is attached only when the widget changes.
void QuestAutoRunTutorialMain::PointTo(engine::RectTransform* widget) {
    if (!widget)
        _guide.DetachGuide();
    else if (!_guide.PointsTo(*widget))
        _guide.AttachGuideByTransform(*widget);
}

} // namespace game
