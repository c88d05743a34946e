/*
 * Explains the gacha in two chains of messages, one in the field and one in the shop, in which the
 * end of a message starts the next. UpdateStep handles the steps between them, and does nothing
 * while a chain or the shop sets the pace. The success title appears while the shop is still open,
 * so the end is a plain Finish once the step becomes ShopClosed.
 */
#include "field/tutorial/GachaTutorialFieldMain.h"

#include "field/FieldMain.h"
#include "field/hud/UIFieldQuestTitle.h"

#include <utility>

namespace game {

GachaTutorialFieldMain::GachaTutorialFieldMain(FieldMain& field)
    : FieldTutorialMain(field, {.type = TutorialType::Gacha, .category = QuestCategory::Sub, .title = 101}) {}

void GachaTutorialFieldMain::Start(std::int32_t itemId) {
    context.arg1 = itemId;
    FieldTutorialMain::Start("shop_tutorial");
}

void GachaTutorialFieldMain::UpdateStep() {
    switch (context.sequence) {
        case Context::ShowTitle:
            if (context.narrator.UpdateQuestTitle())
                return;
            context.LockOthers();
            context.sequence = SequenceMessage1;
            return Explain(SequenceMessage1);
        case SequenceMessagesRead:
            PointToSideMenu(FieldSideMenus::MainMenu);
            context.sequence = SequenceSideMenu;
            return;
        case SequenceEndResult:
            CreateQuestTitle(UIFieldQuestTitleType::Clear);
            _field.SetUIFieldControlEnabled(false);
            context.sequence = WaitQuestTitle;
            return;
        case WaitQuestTitle:
            if (!context.narrator.UpdateQuestTitle())
                context.sequence = WaitCloseShop;
            return;
        case ShopClosed:
            return Finish();
        default:
            return;
    }
}

// The last explanation stays visible while the player goes to the shop.
void GachaTutorialFieldMain::Explain(std::int32_t message) {
    // Message 8 has no callback and so ends the chain. The callback of message 7 has already set
    // the step to 8, SequenceMessagesRead, so the next UpdateStep points to the menu.
    if (message > SequenceMessage7)
        return context.narrator.Speak(message);
    context.narrator.Speak(message, [this, message] {
        context.sequence = message + 1;
        Explain(message + 1);
    });
}

void GachaTutorialFieldMain::StartShop(std::function<void()> finished) {
    constexpr std::int32_t firstMessage = 9;
    context.sequence = SequenceStartWebShopMenu;
    context.DetachGuide();
    ExplainShop(firstMessage, std::move(finished));
}

// Speaks messages 9 to 12 while the step stays at SequenceStartWebShopMenu; message numbers and
// steps are unrelated here. Each callback passes on its own copy of `finished`, which is called
// once, after message 12.
void GachaTutorialFieldMain::ExplainShop(std::int32_t message, std::function<void()> finished) {
    constexpr std::int32_t lastMessage = 12;
    context.narrator.Speak(message, [this, message, finished = std::move(finished)] {
        if (message < lastMessage)
            return ExplainShop(message + 1, finished);
        context.sequence = SequenceGachaButton;
        finished();
    });
}

void GachaTutorialFieldMain::EndResult() {
    constexpr std::int32_t lastMessage = 13;
    context.sequence = SequenceEndResult;
    context.DetachGuide();
    context.narrator.Speak(lastMessage);
}

} // namespace game
