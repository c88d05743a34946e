/*
 * Runs a small state machine around one level of the side panel. Start pushes the panel and enters
 * Init; Update waits for the panel to stop moving, builds the windows and then updates the config
 * window in Select. The back button switches to Release, where the closing animation plays before
 * Destroy returns the state to Null, which ends the menu. _config carries the texts and the
 * current value, and Destroy leaves it untouched, so GetResult still works afterwards.
 */
#include "menus/system/VRSelectMenuMain.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/VRMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "menus/config/LegacyUIConfigExplanation.h"
#include "menus/config/LegacyUIConfigWindow.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"

namespace game {
namespace {

constexpr std::int32_t menuLayer = 14;

} // namespace

VRSelectMenuMain::VRSelectMenuMain() = default;
VRSelectMenuMain::~VRSelectMenuMain() { Destroy(); }

// The side panel, the messages and the creator are kept as pointers and must outlive the menu. The
// save data is read only during this call.
void VRSelectMenuMain::Start(ImproveUISidePanelController& sidePanel, const FieldMessageResource& message,
                             const SaveData& saveData, const LegacyUICreator& uiCreator) {
    _sidePanel = &sidePanel;
    _message = &message;
    _uiCreator = &uiCreator;
    _config.currentValue = static_cast<std::int32_t>(saveData.vrButtonType);
    _sidePanel->PushPanel(_panelData);
    // The panel stays disabled until Init, because the back button handler uses the observer and
    // the windows, which don't exist before then.
    _sidePanel->GetCurrentSidePanel()->SetEnableControl(false);
    _state = StateId::Init;
}

void VRSelectMenuMain::Update() {
    switch (_state) {
        case StateId::Null:
            return;
        case StateId::Init:
            if (!_sidePanel->IsAnimation())
                Init();
            return;
        case StateId::Select:
            return _uiConfigWindow->Update();
        case StateId::Release:
            // Only the config window is polled; the explanation starts closing at the same moment
            // but isn't waited for.
            if (!_uiConfigWindow->IsAnimation())
                Destroy();
            return;
    }
}

void VRSelectMenuMain::Init() {
    UICanvas& canvas = UICanvasManager::getCanvas(menuLayer);
    _uiObserver = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIControllableObserver>(canvas, *this));
    _sidePanel->GetCurrentSidePanel()->SetEnableControl(true);
    _uiConfigWindow = std::make_unique<LegacyUIConfigWindow>(canvas, *_uiCreator);
    _uiConfigWindow->pointerUpSelectedCallBack = [this](const UIConfigData& data) { OnChangeConfig(data); };
    _uiConfigExplanation = std::make_unique<LegacyUIConfigExplanation>(canvas, *_message, *_uiCreator);
    // Needs both windows, since the positions depend on their sizes.
    LocateObjects();

    const auto getText = [this](std::int32_t number) { return _message->vrMenuMessage.GetMessage(number); };
    using No = VRMenuMsgNo;
    _config.title = getText(No::VR_MSG_2_CHANGE);
    _config.explanation = _config.detailExplanation = getText(No::VR_MSG_8_DISC);
    _config.valueTextArray = {getText(No::VR_MSG_4_OFF), getText(No::VR_MSG_5_2D), getText(No::VR_MSG_6_3D),
                              getText(No::VR_MSG_7_ANAGLYPH)}; // in the order of VRType
    // The texts have to be in _config by now, as both windows are filled from it.
    _uiConfigWindow->Open(_config);
    _uiConfigExplanation->SetExplanation(_config);
    _uiConfigWindow->StartOpenAnimation();
    _uiConfigExplanation->StartOpenAnimation();
    _state = StateId::Select;
}

void VRSelectMenuMain::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const engine::Vector2 window = _uiConfigWindow->GetSize(), explanation = _uiConfigExplanation->GetSize();
    // Half the window's size is added to get from its edge to its centre. With a left edge of -240
    // and a width of 200, x is -240 + 144 + 100 = 4.
    _uiConfigWindow->SetPosition(coords.getLeftX() + 160 - 16 + window.x / 2, coords.getBottomY() + window.y / 2 - 2);
    const float y = Hardware::IsLandscape()
                        ? explanation.y / 2 - coords.getTopY() + 80 + 6 - static_cast<float>(coords.getHeight())
                        : -coords.getTopY() - explanation.y / 2 - 80;
    _uiConfigExplanation->SetPosition(-coords.getRightX() - explanation.x / 2, y);
}

void VRSelectMenuMain::OnChangeConfig(const UIConfigData& data) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _uiConfigExplanation->SetExplanation(data);
}

// Only begins the closing; Update destroys the widgets once the window has come to rest.
void VRSelectMenuMain::OnPointerUpMenuBackButton(bool close) {
    _isClose = close;
    _uiObserver->setEnableControl(false);
    _sidePanel->PopPanel();
    _uiConfigWindow->StartCloseAnimation();
    _uiConfigExplanation->StartCloseAnimation();
    _state = StateId::Release;
}

void VRSelectMenuMain::CalledChangedScreenSize() {
    // During Init the windows are still null, and LocateObjects would dereference them.
    if (_state == StateId::Select)
        LocateObjects();
}

void VRSelectMenuMain::TotalizedEnableStatedChanged(bool enable) {
    _sidePanel->TotalizedEnableStatedChanged(enable);
    // Before Init there is no window, so the change reaches only the side panel.
    if (_uiConfigWindow)
        _uiConfigWindow->SetEnableControl(enable);
}

// Can be called repeatedly and before Start, since each widget is checked and its pointer cleared.
void VRSelectMenuMain::Destroy() {
    _state = StateId::Null;
    if (_uiObserver)
        _uiObserver->setDestroyImmediately();
    _uiObserver.reset();
    if (_uiConfigWindow)
        _uiConfigWindow->Destroy();
    _uiConfigWindow.reset();
    if (_uiConfigExplanation)
        _uiConfigExplanation->Destroy();
    _uiConfigExplanation.reset();
}

} // namespace game
