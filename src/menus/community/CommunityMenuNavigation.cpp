/*
 * Forwards keyboard and gamepad input to the open page and shows the button hints that match it;
 * with touch input, both are skipped.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/community/CommunityMenuMain.h"
#include "menus/community/CommunityPage.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

namespace game {

InputControlType CommunityMenuMain::GetControl() const {
    // Only touch or not is stored, so a gamepad is reported as Keyboard too.
    return _isTouch ? InputControlType::Touchscreen : InputControlType::Keyboard;
}

void CommunityMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    const auto goBack = [this] {
        // The page may handle the step back itself. Only if it returns false does the menu pop a
        // level, which selects Root.
        if (!GetPage()->GoBack()) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
            PopLevel();
        }
        return true;
    };
    // The handlers use GetPage without a null test, so they may run only while a page is open.
    SetKeys({.move = [this](const auto& event) { GetPage()->InputNavigationMove(event); },
             .submit = [this] { GetPage()->InputNavigationSubmit(); },
             .cancel = goBack,
             .context1 = [this] { GetPage()->OnContext1(); },
             .context2 = [this] { GetPage()->OnContext2(); }});
}

void CommunityMenuMain::UpdateInputButtonHint() {
    if (_isTouch)
        return;
    CommunityPage* const page = GetPage();
    if (!page)
        return _overlay->SetHints(MenuButtonHints::GetForAnswers());
    using Hint = LegacyUIMenuInputButtonHintType;
    _overlay->SetHints(page->GetHints());
    LegacyUIMenuInputButtonHintList& hints = *_overlay->GetHintList();
    // Zero keeps the standard name. Name and colour are changed after SetHints because they modify
    // the hints it has set.
    if (const std::int32_t text = page->GetConfirmText())
        hints.SetHintName(Hint::MenuConfirm, GetFieldContext().messageResource->friendListMenuMessage.GetMessage(text));
    hints.SetHintEnableColor(Hint::MenuConfirm, page->CanConfirm());
    hints.Apply();
}

} // namespace game
