/*
 * Moves a character creation on by at most one step per call, so a loop that calls it repeatedly
 * can pass through the pages. An open alert is answered first; otherwise the page's first option
 * is chosen and the next page is asked for.
 */
#pragma once

#include "charcreate/CharacterCreateMain.h"
#include "charcreate/CharacterCreatePage.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateName.h"
#include "core/const/msgno/CharacterCreateMsgNo.h"
#include "engine/app/Driver.h"
#include "ui/textinput/keyboard/LegacyUIInputView.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/window/LegacyUIAlertController.h"

#include <string_view>

namespace game {

// Continues character creation whenever its page allows it, with the first option of everything and a name. Call it
// every few frames.
inline void GoOnCreating(CharacterCreateMain& creation, engine::Driver& driver, std::string_view name = "Traveller") {
    // Between pages nothing happens, and the caller simply tries again later.
    CharacterCreatePage* page = creation.GetPage();
    if (!page || !page->IsControllable())
        return;
    // An alert lies over the page, so the page is left alone even if neither answer is found.
    if (creation.menuUI.alert->HasFocus()) {
        for (const std::int32_t answer :
             {CharacterCreateMsgNo::CREATE_MSG_DECIDE, CharacterCreateMsgNo::CREATE_MSG_ALERT_YES})
            if (const auto place = driver.FindText(creation.message.GetMessage(answer)))
                return driver.Tap(*place);
        return;
    }
    switch (creation.GetMode()) {
        case CharacterCreateMode::Gender:
            creation.controls.SelectGender(0);
            break;
        case CharacterCreateMode::Preset:
            creation.controls.SelectPreset(0);
            break;
        case CharacterCreateMode::ModeSelect:
            creation.controls.SelectModeSelect(0);
            break;
        case CharacterCreateMode::NameInput:
            // The name takes several calls: the text is added while the button is disabled, and a
            // later call confirms it. Once the button is enabled, nothing more is added.
            if (creation.menuUI.nameWindow->button->IsEnabled())
                creation.EnterAndSelectNameOK();
            else
                creation.menuUI.nameWindow->inputView->AddInputText(name);
            return;
        case CharacterCreateMode::FinalConfirm:
            return creation.SelectFinalConfirmOK();
        default:
            break;
    }
    // The selection may have made the page refuse input, so it is asked again before moving on.
    if (page->IsControllable())
        page->Right();
}

} // namespace game
