/*
 * Drives the item synthesis lesson through one number, the context's sequence. UpdateStep handles
 * only its two ends: it hands over to the menu after the title, and succeeds once the synthesis
 * scene has closed. In between, the Start functions in the header call Teach, TeachTrade or
 * TeachToWait, which store the new sequence and then replace the pointer and message.
 */
#include "field/tutorial/ItemSynthesisTutorialMain.h"

#include "field/FieldMain.h"
#include "field/hud/UIFieldQuestTitle.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/panel/popup/UIFieldTrade.h"

#include <string>

namespace game {

ItemSynthesisTutorialMain::ItemSynthesisTutorialMain(FieldMain& field)
    : FieldTutorialMain(field, {.type = TutorialType::ItemSynthesis, .category = QuestCategory::Main}) {}

void ItemSynthesisTutorialMain::Start(std::int32_t tutorialId, std::int32_t recipeId) {
    context.tutorialId = tutorialId;
    context.arg1 = recipeId;
    FieldTutorialMain::Start("item_synthesis_tutorial" + std::to_string(tutorialId));
}

// Only shows the title: the menu handles all later steps.
void ItemSynthesisTutorialMain::UpdateStep() {
    if (context.sequence == Context::ShowTitle && !context.narrator.UpdateQuestTitle()) {
        context.narrator.ShowTask(1);
        context.narrator.Speak(3);
        context.LockOthers();
        PointToSideMenu(FieldSideMenus::SubMenu);
        context.sequence = SequenceComposeStart;
    } else if (context.sequence == SequenceSelectBack && !_field.sceneList.IsItemSynthesisRun()) {
        Succeed();
    }
}

void ItemSynthesisTutorialMain::Teach(std::int32_t sequence, std::int32_t message, Widget* widget) {
    context.sequence = sequence;
    // The old pointer goes even when no widget is given, so a step without one starts with nothing
    // marked.
    context.DetachGuide();
    if (widget)
        context.AttachGuideByTransform(*widget);
    if (message != 0)
        context.narrator.Speak(message);
}

// Points to the trade's YES button once the player has closed the explanation. The trade can't be cancelled.
void ItemSynthesisTutorialMain::TeachTrade(std::int32_t sequence, std::int32_t message, UIFieldTrade& trade) {
    // Passes no message here, because Teach would show it without the callback that sets the
    // pointer.
    Teach(sequence);
    trade.SetEnableCancelButton(false);
    // Holds the button weakly, so a callback that is still waiting does not keep the button alive.
    const auto point = [this, button = std::weak_ptr(trade.getSharedButton(UIFieldTrade::YES))] {
        context.AttachGuide(button.lock());
    };
    if (message != 0)
        return context.narrator.Speak(message, point);
    CloseMessage();
    point();
}

void ItemSynthesisTutorialMain::TeachToWait(std::int32_t sequence, std::int32_t message, std::int32_t next) {
    Teach(sequence);
    // For example, StartComposeWait stores 7, and closing message 12 moves the sequence to 8.
    context.narrator.Speak(message, [this, next] { context.sequence = next; });
}

void ItemSynthesisTutorialMain::CloseMessage() { _field.fieldContext.uiPopupMessageManager->deleteAll(); }

} // namespace game
