/*
 * Keeps a scene running until the player has answered a script's prompt. Start borrows the prompt
 * and, unless a touch screen is used, sets up button hints and a cursor for the kind of window
 * that is open. Update then passes input to a list until the prompt reports itself suspended.
 * Clearing _choices ends the scene, because IsFinished tests that pointer, and Update must not run
 * after that since it reads the pointer first.
 */
#include "field/scriptchoices/ScriptChoicesMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "data/player/SaveData.h"
#include "field/FieldContext.h"
#include "field/scriptchoices/LegacyUIScriptChoiceList.h"
#include "field/scriptchoices/UIScriptChoices.h"
#include "menus/MenuButtonHints.h"
#include "ui/panel/input/UIInputNumber.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

namespace game {
namespace {

using ScriptWindowMode = UIScriptChoices::SelectMode;

} // namespace

void ScriptChoicesMenuMain::Start(UIScriptChoices& choices, const FieldContext& fieldContext) {
    Start(choices, fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

void ScriptChoicesMenuMain::Start(UIScriptChoices& choices, const FieldContext& fieldContext,
                                  InputControlType control) {
    _choices = &choices;
    // A prompt may be over before it begins, for example when a popup had no commands and was
    // dropped. There is no window to navigate then, and the next Update ends the scene.
    if (control != InputControlType::Touchscreen && !choices.getSuspendFlag())
        InitInputNavigation(fieldContext);
}

void ScriptChoicesMenuMain::Update() {
    // While a list slides, it gets no key input and the scene can't end.
    if (_choices->IsAnimation())
        return;
    if (!_choices->getSuspendFlag()) {
        if (_inputNavigation)
            _inputNavigation->Update();
        return;
    }
    // For a list, UIScriptChoices::Close starts this animation too, but reading a popup's result
    // doesn't, so its hints are closed here.
    if (_choices->uiInputButtonHintList && _choices->uiInputButtonHintList->IsOpen())
        _choices->uiInputButtonHintList->StartCloseAnimation();
    _choices = nullptr;
}

void ScriptChoicesMenuMain::InitInputNavigation(const FieldContext& fieldContext) {
    _choices->CreateInputButtonHintList();
    LegacyUIMenuInputButtonHintList& hintList = *_choices->uiInputButtonHintList;
    // Enabling comes before LocateChoicesList, which leaves a disabled hint list where it is.
    hintList.SetEnabled(true);
    _choices->LocateChoicesList();
    hintList.StartOpenAnimation();
    if (_choices->mode == ScriptWindowMode::ListSelect)
        return InitListNavigation(fieldContext);
    MenuButtonHints::Show(&hintList, *fieldContext.messageResource,
                          _choices->mode == ScriptWindowMode::PopupOK ? MenuButtonHints::GetForConfirm()
                                                                      : MenuButtonHints::GetForAnswers());
    // Not null here, as Start has checked getSuspendFlag, which is true without a popup.
    UIPopupWindow& popup = *_choices->GetPopup();
    // Only windows with something to select need a cursor target. PopupOK and PopupNoYes get none,
    // because showChoices has tied their enter and back keys to buttons.
    if (_choices->mode == ScriptWindowMode::NumberSelect) {
        popup.getUIInputNumber().SetInputControlTargetForPlusMinusButton(true);
    } else if (_choices->mode == ScriptWindowMode::PopupSelect || _choices->mode == ScriptWindowMode::PopupSelect2) {
        popup.getPopupWindowBackground().SetInputControlTarget(true);
        popup.getPopupWindowBackground().setSelectCursorByIndex(0);
    }
}

// The window handles the back key itself.
void ScriptChoicesMenuMain::InitListNavigation(const FieldContext& fieldContext) {
    LegacyUIScriptChoiceList& list = *_choices->GetList();
    list.SetListViewShowSelectCursor(true);
    list.SetListViewDefaultSelectCursorAndScroll();
    // Comes after the cursor is placed, since the confirm hint takes its text from the selected
    // row.
    list.ShowHints(*_choices->uiInputButtonHintList);
    const auto move = [this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        _choices->GetList()->InputNavigationMove(event);
        _choices->GetList()->ShowHints(*_choices->uiInputButtonHintList);
    };
    const auto submit = [this] { _choices->GetList()->InputNavigationSubmit(); };
    _inputNavigation.emplace(*fieldContext.saveData, MenuKeys{.move = move, .submit = submit});
}

} // namespace game
