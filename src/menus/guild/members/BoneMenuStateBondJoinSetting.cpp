/*
 * Shows an on/off setting of the guild in a config window, with a panel that explains it. Both
 * opening the page and choosing an answer send a request through SendAutoBondModeChange, and the
 * same event answers each of them. Its handler stores the received value in _setting and opens the
 * window with it, so what is shown comes from the server rather than from the player's choice.
 */
#include "menus/guild/members/BoneMenuStateBondJoinSetting.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "field/FieldContext.h"
#include "menus/SidePanelLayout.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"

namespace game {
namespace {

using JoinNo = BondMenuMsgNo;

UICanvas& GetJoinCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

} // namespace

BoneMenuStateBondJoinSetting::BoneMenuStateBondJoinSetting(BondMenuMain& menu, UIBondMenu& menuUI)
    : BondMenuState(menu, menuUI),
      _uiConfigWindow(GetJoinCanvas(), *GetFieldContext().uiCreator),
      _uiConfigExplanation(GetJoinCanvas(), *GetFieldContext().messageResource, *GetFieldContext().uiCreator) {
    _setting.title = GetText(JoinNo::BOND_MENU_MSG_CONFIG_BOND_AUTO_JOIN_TITLE);
    _setting.explanation = GetText(JoinNo::BOND_MENU_MSG_CONFIG_BOND_AUTO_JOIN_HELP);
    _setting.detailExplanation = GetText(JoinNo::BOND_MENU_MSG_CONFIG_BOND_AUTO_JOIN_DETAIL_HELP);
    // The order is fixed by the values: index 0 is off and index 1 is on, as in the reply's
    // handler and in the callback below.
    _setting.valueTextArray = {GetText(JoinNo::BOND_MENU_MSG_CONFIG_BOND_AUTO_JOIN_OFF),
                               GetText(JoinNo::BOND_MENU_MSG_CONFIG_BOND_AUTO_JOIN_ON)};
    _uiConfigExplanation.SetExplanation(_setting);
    _uiConfigWindow.pointerUpSelectedCallBack = [this](const UIConfigData& setting) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        SendAutoBondModeChange(setting.currentValue != 0 ? AutoBondModeChangeType::AutoInviteOn
                                                         : AutoBondModeChangeType::AutoInviteOff);
    };
}

// The widgets are created on a canvas that this page doesn't own, so they are destroyed explicitly
// along with the page.
BoneMenuStateBondJoinSetting::~BoneMenuStateBondJoinSetting() {
    _uiConfigWindow.Destroy();
    _uiConfigExplanation.Destroy();
}

// ReferenceMode asks for the present value without choosing on or off. The window isn't opened
// until the reply arrives.
void BoneMenuStateBondJoinSetting::Start(MenuType) { SendAutoBondModeChange(AutoBondModeChangeType::ReferenceMode); }

void BoneMenuStateBondJoinSetting::SendAutoBondModeChange(AutoBondModeChangeType type) {
    GetFieldContext().sendBuffer->SendAutoBondModeChange(_menuUI.context.bondData.bondId, type);
    Connect();
}

void BoneMenuStateBondJoinSetting::OnRecvEvent(const EventPacketBase& event) {
    Receive<&BoneMenuStateBondJoinSetting::OnRecvBondRecruitmentEvent>(event);
}

void BoneMenuStateBondJoinSetting::OnRecvBondRecruitmentEvent(const BondRecruitmentEvent& event) {
    Disconnect();
    _setting.currentValue = event.AutoInviteOn ? 1 : 0; // the server's value, even if it has refused a change
    _uiConfigWindow.Open(_setting);
    // The cursor is placed only when touch isn't used. The value doubles as the index of its
    // answer, so 1 selects the second one.
    if (!_menuUI.IsTouch())
        _uiConfigWindow.SetListViewSelectCursorByIndex(_setting.currentValue);
    ShowHints();
    // The reply to a change arrives while the window is already open, and must not start the
    // opening animations again.
    if (!_uiConfigWindow.IsOpen()) {
        _uiConfigWindow.StartOpenAnimation();
        _uiConfigExplanation.StartOpenAnimation();
    }
}

void BoneMenuStateBondJoinSetting::Close() {
    // The page can be closed before the first reply, when there is nothing to animate.
    if (!_uiConfigWindow.IsOpen())
        return;
    _uiConfigWindow.StartCloseAnimation();
    _uiConfigExplanation.StartCloseAnimation();
}

void BoneMenuStateBondJoinSetting::LocateObjects(float bottom) {
    constexpr float width = LegacyUIConfigExplanation::Width, height = LegacyUIConfigExplanation::Height;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    LocateBesideSidePanel(_uiConfigWindow, bottom);
    // If Height were 200 and the screen height 720, landscape would give 100 + 86 - 720 = -534 and
    // portrait -100 - 80 = -180, before the top coordinate is subtracted.
    const float y = UIGlobal::uiScreen->getLandScapeFlag() ? height / 2 + 86 - static_cast<float>(coords.getHeight())
                                                           : -height / 2 - 80;
    _uiConfigExplanation.SetPosition(-coords.getRightX() - width / 2, y - coords.getTopY());
}

} // namespace game
