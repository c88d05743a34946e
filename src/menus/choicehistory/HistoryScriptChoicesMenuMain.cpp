/*
 * Shows the list on top of a history stack and turns a pick into either a deeper list or the final
 * result. A pick first saves the selected row and scroll position in the current entry, then
 * pushes the next list or stores the choice and closes the menu. Going back pops an entry and
 * rebuilds the list below it from the saved position. The side panel has one extra level for the
 * second and deeper lists together, so its levels must be kept in step with the stack.
 */
#include "menus/choicehistory/HistoryScriptChoicesMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterChoiceData.h"
#include "data/player/SaveData.h"
#include "field/FieldContext.h"
#include "menus/SidePanelLayout.h"
#include "menus/choicehistory/HistoryScriptChoicesMenuDataStack.h"
#include "ui/panel/UICanvasManager.h"

#include <utility>

namespace game {

HistoryScriptChoicesMenuMain::HistoryScriptChoicesMenuMain() = default;
// Destroy is called here because a base class destructor could no longer reach the overrides of
// this class.
HistoryScriptChoicesMenuMain::~HistoryScriptChoicesMenuMain() { Destroy(); }

void HistoryScriptChoicesMenuMain::Start(const FieldContext& fieldContext,
                                         std::shared_ptr<HistoryScriptChoicesMenuDataStack> history) {
    Start(fieldContext, std::move(history), fieldContext.saveData->configData.GetInputControlType());
}

void HistoryScriptChoicesMenuMain::Start(const FieldContext& fieldContext,
                                         std::shared_ptr<HistoryScriptChoicesMenuDataStack> history,
                                         InputControlType control) {
    // CreateWidgets depends on the history and the control type, so both are set before Open.
    _history = std::move(history);
    _isTouch = control == InputControlType::Touchscreen;
    Open(fieldContext);
}

void HistoryScriptChoicesMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    // The overlay must exist before ShowChoices, which fills its hint list when keys are used.
    _overlay.emplace(context, _isTouch);
    _uiChoicesList = std::make_unique<LegacyUIScriptChoiceList>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *context.messageResource,
        *context.uiCreator);
    _uiChoicesList->SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    _uiChoicesList->pointerUpNumberCallBack = [this](const UIScriptChoiceItemData& row) {
        OnPointerUpScriptChoiceItem(row);
    };
    if (!_isTouch)
        SetKeys(*_uiChoicesList);
    // A history that resumes at the second list or deeper needs the panel level that leaving the
    // first list would have pushed.
    if (_history->GetStackIndex() > 1)
        PushLevel({});
    ShowChoices();
    _uiChoicesList->StartOpenAnimation();
}

void HistoryScriptChoicesMenuMain::DestroyWidgets() {
    _uiChoicesList->Destroy();
    _overlay.reset();
}

void HistoryScriptChoicesMenuMain::LocateObjects() {
    LocateBesideSidePanel(*_uiChoicesList, _overlay->LocateObjects());
}

void HistoryScriptChoicesMenuMain::SetWidgetsEnabled(bool enabled) {
    if (_uiChoicesList)
        _uiChoicesList->SetEnableControl(enabled);
}

void HistoryScriptChoicesMenuMain::StartCloseAnimation() {
    _uiChoicesList->StartCloseAnimation();
    _overlay->Close();
}

bool HistoryScriptChoicesMenuMain::IsAnimation() const { return _uiChoicesList->IsAnimation(); }

void HistoryScriptChoicesMenuMain::UpdateMenu() {
    UpdateKeys();
    _uiChoicesList->Update();
}

// Showing the choices

void HistoryScriptChoicesMenuMain::ShowChoices() {
    using ButtonType = UIScriptChoiceItemData::ButtonType;
    const FieldContext& context = GetFieldContext();
    const HistoryScriptChoicesMenuData& level = _history->Peek();
    std::string title = level.title;
    std::vector<UIScriptChoiceItemData> rows;
    for (std::int32_t place = 0;
         const ChoiceData& choice : context.masterDatas->masterChoiceData->GetListById(level.id)) {
        // Counts skipped choices too, so the tag remains an index into the full list. If the
        // second of three choices is outside its period, the rows have tags 0 and 2 but allIndex 0
        // and 1.
        const std::int32_t tag = place++;
        if (!choice.IsInnerInterval(context.serverDateTime.ticks))
            continue;
        // The first visible choice may replace the title; later ones cannot, as rows is no longer
        // empty.
        if (rows.empty() && !choice.titleName.empty())
            title = choice.titleName;
        rows.push_back({.title = choice.name,
                        .desc = choice.description,
                        .buttonText = choice.buttonName,
                        .buttonType = choice.buttonName.empty() ? ButtonType::None : ButtonType::Select,
                        .allIndex = static_cast<std::int32_t>(rows.size()),
                        .tag = tag});
    }
    _uiChoicesList->SetTitle(title);
    _uiChoicesList->UpdateData(std::move(rows));
    _uiChoicesList->SetScrollData(level.scroll);
    // With keys, the cursor also returns to the saved choice. A newly pushed list has tag 0.
    if (!_isTouch)
        _uiChoicesList->SetListViewDefaultSelectCursorAndScrollByTag(level.tag);
    UpdateInputButtonHint();
}

void HistoryScriptChoicesMenuMain::OnPointerUpScriptChoiceItem(const UIScriptChoiceItemData& row) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    HistoryScriptChoicesMenuData& level = _history->Peek();
    level.tag = row.tag;
    level.scroll = _uiChoicesList->GetScrollData();
    const ChoiceData& choice =
        GetFieldContext().masterDatas->masterChoiceData->GetListById(level.id)[static_cast<std::size_t>(row.tag)];
    // A choice that should open a list but has no values is returned as a result too, since there
    // is no ID to open.
    if (choice.category != ScriptChoiceCategory::ScriptChoiceId || choice.values.empty()) {
        _result = &choice;
        return Close();
    }
    // Push may reallocate the stack's vector, so level must not be used from here on.
    _history->Push(choice.values[0], choice.name);
    if (_history->GetStackIndex() == 2)
        PushLevel({});
    ShowChoices();
}

// All lists except the first share a level of the side panel, whose close button leaves all of them at once.
bool HistoryScriptChoicesMenuMain::GoBackByStep() {
    // With three lists, one is popped here. With two, the shared panel level has to go as well, so
    // the step is left to the base class, and OnPoppedLevel calls BackMenu.
    if (_history->GetStackIndex() <= 2)
        return false;
    BackMenu();
    return true;
}

void HistoryScriptChoicesMenuMain::BackMenu() {
    // At least two lists must be on the stack, because ShowChoices reads the new top.
    _history->Pop();
    ShowChoices();
}

void HistoryScriptChoicesMenuMain::UpdateInputButtonHint() {
    if (!_isTouch)
        _uiChoicesList->ShowHints(*_overlay->GetHintList());
}

} // namespace game
