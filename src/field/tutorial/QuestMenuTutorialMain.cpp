/*
 * Explains the quest menu as a numbered sequence in which step and message numbers mostly match.
 * UpdateStep runs the title, waiting and closing steps, while the reading steps go on through
 * DecideMessage, reached either by closing the message or by a press that
 * GetPushedFlagDecideButton detects. The quest menu itself moves the sequence past
 * SequenceOpenQuestMenu with NextSequence.
 */
#include "field/tutorial/QuestMenuTutorialMain.h"

#include "data/player/KeyConfig.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldMain.h"
#include "field/hud/UIFieldQuestTitle.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapButton.h"

namespace game {

QuestMenuTutorialMain::QuestMenuTutorialMain(FieldMain& field)
    : FieldTutorialMain(field, {.category = QuestCategory::Main}) {
    _listener.AllowInTutorials();
}

QuestMenuTutorialMain::~QuestMenuTutorialMain() {
    if (_fullScreenButton)
        _fullScreenButton->setDestroyImmediately();
}

void QuestMenuTutorialMain::Start() {
    context.sequence = SequenceStart;
    FieldTutorialMain::Start("quest_menu_tutorial1");
}

void QuestMenuTutorialMain::UpdateStep() {
    switch (context.sequence) {
        case SequenceStart:
            if (context.narrator.UpdateQuestTitle())
                return;
            context.narrator.ShowTask(1);
            context.LockOthers();
            SetFullScreenButtonEnabled(true);
            Speak(3);
            return NextSequence();
        case SequenceQuestMenuOpened:
            SetFullScreenButtonEnabled(true);
            Speak(5);
            return NextSequence();
        case SequenceOpenQuestMenu:
            return;
        case SequenceCloseQuestMenu:
            if (_field.sceneList.IsQuestMenuRun())
                return;
            context.narrator.ShowTask(0);
            return NextSequence();
        case SequenceClear:
            CreateQuestTitle(UIFieldQuestTitleType::Clear);
            return NextSequence();
        case SequenceClearTitle:
            if (!context.narrator.UpdateQuestTitle())
                Finish();
            return;
        // Covers SequenceReadWelcome and the explanations from 6 to 10.
        default:
            if (GetPushedFlagDecideButton())
                DecideMessage();
    }
}

void QuestMenuTutorialMain::Speak(std::int32_t message) {
    context.narrator.Speak(message, [this] { DecideMessage(); });
}

void QuestMenuTutorialMain::DecideMessage() {
    // An explanation shows the message with the current step's number before the step advances: at
    // 6, message 6 appears and the sequence becomes 7.
    const std::int32_t step = context.sequence;
    if (step == SequenceReadWelcome) {
        SetFullScreenButtonEnabled(false);
        PointToSideMenu(FieldSideMenus::SubMenu);
        context.narrator.Speak(4);
    } else if (step == SequenceLastExplanation) {
        SetFullScreenButtonEnabled(false);
        // Uses the narrator directly, without the callback, so closing this message doesn't
        // advance the sequence past SequenceCloseQuestMenu.
        context.narrator.Speak(step);
    } else {
        Speak(step);
    }
    NextSequence();
}

bool QuestMenuTutorialMain::GetPushedFlagDecideButton() {
    SetFullScreenButtonEnabled(true); // resizes the button in case the screen was rotated
    return _fullScreenButton->getPushedFlag() || KeyConfig::ActionDown(KeyActionType::MenuDecide);
}

void QuestMenuTutorialMain::SetFullScreenButtonEnabled(bool enabled) {
    const UIScreen& screen = *UIGlobal::uiScreen;
    // Created on first use and then kept; later calls only resize, centre and switch it. On a 1280
    // by 720 screen its position is (640, 360).
    if (!_fullScreenButton)
        _fullScreenButton = UIGlobal::uiManager->instantiateAndAdd(
            std::make_shared<UIWrapButton>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW)));
    _fullScreenButton->setSize(screen.getWidth(), screen.getHeight());
    _fullScreenButton->setPosition(screen.getWidth() / 2, screen.getHeight() / 2);
    _fullScreenButton->resumeOrSuspend(enabled);
    // The listener opens and closes together with the button.
    _listener.SetOpen(enabled, &_fullScreenButton->getCanvasManager().getTransform().GetObject());
}

} // namespace game
