/*
 * Connects the side panel to a settings UI and to a state object that holds the editing logic for
 * either stamps or emotes. The kind passed to Start decides which state is created and which
 * server responses are accepted. The UI handles layout and animation, while the state handles
 * updates, the back button and the end of the menu.
 */
#include "menus/system/StampEmotionSettingMain.h"

#include "field/FieldMain.h"
#include "net/message/SortIdMessages.h"
#include "title/favourites/StampEmotionSettingState.h"
#include "title/favourites/StampEmotionSettingUI.h"
#include "ui/panel/UICanvasManager.h"

namespace game {

StampEmotionSettingMain::StampEmotionSettingMain() = default;
StampEmotionSettingMain::~StampEmotionSettingMain() { Destroy(); }

void StampEmotionSettingMain::Start(const FieldContext& fieldContext, Kind kind) {
    // CreateWidgets chooses the state by _kind, so it must be stored before the menu opens.
    _kind = kind;
    Open(fieldContext);
}

void StampEmotionSettingMain::CreateWidgets() {
    // Start receives a const context; going through the field gives access to a mutable one.
    FieldContext& context = GetFieldContext().field->fieldContext;
    _menuUI =
        std::make_unique<StampEmotionSettingUI>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                                                *context.messageResource, *context.uiCreator);
    if (_kind == Kind::Stamp)
        _menuState = std::make_unique<StampEmotionSettingStateStamp>(context, *context.masterDatas, *context.saveData,
                                                                     *context.userData, *_menuUI, GetObserver());
    else
        _menuState = std::make_unique<StampEmotionSettingStateEmotion>(context, *context.masterDatas, *context.saveData,
                                                                       *context.userData, *_menuUI, GetObserver());
    _menuState->Start();
}

void StampEmotionSettingMain::DestroyWidgets() {
    // The state was created with a reference to the UI, so it must go first.
    _menuState.reset();
    _menuUI.reset();
}

void StampEmotionSettingMain::LocateObjects() { _menuUI->LocateObjects(); }
void StampEmotionSettingMain::SetWidgetsEnabled(bool enabled) { _menuUI->TotalizedEnableStatedChanged(enabled); }
void StampEmotionSettingMain::StartCloseAnimation() { _menuUI->Close(); }
bool StampEmotionSettingMain::IsAnimation() const { return _menuUI->IsAnimation(); }
// A finished state isn't asked about the back button: the menu may then close in any case.
bool StampEmotionSettingMain::StaysOpen() {
    return !_menuState->IsFinished() && _menuState->OnPointerUpMenuBackButton();
}

void StampEmotionSettingMain::UpdateMenu() {
    _menuState->Update();
    if (_menuState->IsFinished())
        Close();
}

void StampEmotionSettingMain::OnRecvSortIdEvent(const SortIdEvent& event) {
    using Operation = SortIdOperationCode;
    // The caller passes on sort events of both kinds. Those for the other kind are dropped, as are
    // events that arrive while there is no state.
    if (_menuState &&
        event.OperationBinary == (_kind == Kind::Stamp ? Operation::SetStampSorting : Operation::SetEmotionSorting))
        _menuState->OnRecvSetSorting(event);
}

} // namespace game
