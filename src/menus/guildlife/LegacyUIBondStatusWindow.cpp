/*
 * Builds a panel that slides in from the right and shows guild data in one or two tabs, with a
 * contribution button at the bottom right. The window keeps references to the field context and
 * the guild data and reads them again in UpdateItemList, so a change in the guild shows up only
 * after that call or a tab change. _tabType decides which list is refreshed, scrolled and updated,
 * while size, input and loop animation are passed to both lists. The constructor leaves the panel
 * inactive and its lists unfilled, so the owner has to fill it and start the open animation.
 */
#include "menus/guildlife/LegacyUIBondStatusWindow.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/UIScreen.h"

namespace game {
namespace {

using StatusWindowNo = BondMenuMsgNo;

} // namespace

// Both references are stored, so the context and the guild data must outlive the window.
// _animObject has to be constructed before the tabs and the status list, because they take its
// transform as their parent.
LegacyUIBondStatusWindow::LegacyUIBondStatusWindow(UICanvas& canvas, const FieldContext& fieldContext,
                                                   const BondData& bond)
    : _fieldContext(fieldContext),
      _bondData(bond),
      _animObject(canvas.getTransform(), "BondStatusWindow"),
      _tabs(_animObject.GetTransform(), LegacyUIBondStatusItemList::HasBondPoints(*fieldContext.gameConfigData) ? 2 : 1,
            *fieldContext.uiCreator),
      _statusList(_animObject.GetTransform(), fieldContext.messageResource->bondMenuMessage, *fieldContext.uiCreator),
      _contributionButton(*fieldContext.uiCreator) {
    const Message& message = fieldContext.messageResource->bondMenuMessage;
    _animObject.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    // Hands out this object's address for the loop callbacks, so the window has to stay where it
    // was constructed.
    _animObject.SetLoopObject(this);
    _tabs.SetLargeCorners();
    _tabs.SetTabText(0, message.GetMessage(StatusWindowNo::BOND_CONTRIBUTION_MENU_MSG_STATUS_TAB_BOND_STATUS));
    // The buff list is created only along with the second tab. With one tab _buffList stays empty,
    // which is why the methods that address both lists test it first.
    if (_tabs.GetTabCount() > 1) {
        _tabs.SetTabText(1, message.GetMessage(StatusWindowNo::BOND_CONTRIBUTION_MENU_MSG_STATUS_TAB_BOND_BUFF));
        _buffList.emplace(_animObject.GetTransform(), *fieldContext.uiCreator);
        _buffList->SetPosition(0, -TabHeight);
    }
    _statusList.SetPosition(0, -TabHeight);

    _contributionButton.SetParent(_animObject.GetTransform());
    _contributionButton.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    _contributionButton.baseImage.SetPart(UIResource::IMPROVE_COMMON, 268, 250, 44, 44);
    _contributionButton.baseImage.SetNinePatchBorder(21, 21, 21, 21);
    _contributionButton.SetBaseColor(UIGlobal::IMAGE_COLOR_ORANGE);
    _contributionButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _contributionButton.SetFontSize(16);
    _contributionButton.SetSize(120, 50);
    _contributionButton.SetColliderSize(120, 80);
    _contributionButton.SetPosition(-77, 37);
    _contributionButton.SetText(
        message.GetMessage(StatusWindowNo::BOND_CONTRIBUTION_MENU_MSG_ZELL_CONTRIBUTION_BUTTON));
    SetSize(600);
    _animObject.SetActive(false);
}

// The lists go before _animObject, whose transform is their parent.
void LegacyUIBondStatusWindow::Destroy() {
    _statusList.Destroy();
    if (_buffList)
        _buffList->Destroy();
    _animObject.Destroy();
}

void LegacyUIBondStatusWindow::SetSize(float height) {
    _animObject.SetSize(Width, height);
    _tabs.SetSize(Width, height);
    // The tab bar takes the top 64 units, so a height of 600 leaves 536 for the list.
    _statusList.SetSize(Width, height - TabHeight);
    if (_buffList)
        _buffList->SetSize(Width, height - TabHeight);
}

void LegacyUIBondStatusWindow::LocateObject(float bottom) {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const bool isWide = Hardware::IsLandscape();
    // In landscape, the vertical screen offsets reduce the height as well as the margin: with a
    // bottom of 30 and offsets that differ by 10, it is 600 - 10 - 30 = 560. In portrait only the
    // margin counts, which gives 540 - 30 = 510.
    const float height = isWide ? 600 - (coords.getBottomY() - coords.getTopY()) - bottom : 540 - bottom;
    SetSize(height);
    // Half the width and half the height are part of the position, so it has to be computed after
    // the height. Horizontally the offset is 256 + 18 = 274 units plus the right screen offset.
    _animObject.SetPosition(-coords.getRightX() - Width / 2 - 18,
                            isWide ? bottom + coords.getBottomY() + height / 2 + 10 - coords.getHeight()
                                   : -coords.getTopY() - height / 2 - 100);
}

// Tabs and their contents

void LegacyUIBondStatusWindow::ChangeTab(TabType tab) {
    // The old tab is deselected before the new one is selected. In the reverse order, choosing the
    // current tab again would leave it deselected.
    _tabs.SetTabSelected(static_cast<std::int32_t>(_tabType), false);
    _tabs.SetTabSelected(static_cast<std::int32_t>(tab), true);
    _tabType = tab;
    _statusList.SetActive(tab == TabType::Status);
    if (_buffList)
        _buffList->SetActive(tab == TabType::Buff);
    // The list that was hidden may be out of date, because a refresh reaches just the current tab.
    UpdateItemList();
}

void LegacyUIBondStatusWindow::UpdateItemList() {
    if (_tabType == TabType::Status)
        return _statusList.UpdateItemList(_bondData, *_fieldContext.masterDatas, *_fieldContext.gameConfigData);
    const FieldMessageResource& messages = *_fieldContext.messageResource;
    // Reached with the buff tab selected, which requires _buffList to exist. Callers of ChangeTab
    // must therefore not pass Buff when there is one tab.
    _buffList->SetRows(LegacyUIBondStatusBuffItemList::CreateRows(_bondData, *_fieldContext.masterDatas, messages));
    _buffList->ShowEmptyText(
        messages.bondMenuMessage.GetMessage(StatusWindowNo::BOND_CONTRIBUTION_MENU_MSG_BOND_BUFF_LIST_EMPTY),
        *_fieldContext.uiCreator);
}

void LegacyUIBondStatusWindow::SetPrevScrollPosition() {
    if (_tabType == TabType::Status)
        _statusList.SetPrevScrollPosition();
    else
        _buffList->SetPrevScrollPosition();
}

void LegacyUIBondStatusWindow::Update() {
    // Stops at the first pushed tab, so a call changes the tab at most once. The list updated
    // below is already that of the new tab.
    for (std::int32_t i = 0; i < _tabs.GetTabCount(); ++i)
        if (const auto tab = static_cast<TabType>(i); tab != _tabType && _tabs.GetTabPushedFlag(i)) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            ChangeTab(tab);
            break;
        }
    if (_tabType == TabType::Status)
        _statusList.Update();
    else
        _buffList->Update();
}

void LegacyUIBondStatusWindow::UpdateLoopAnimation(float t) {
    _statusList.UpdateLoopAnimation(t);
    if (_buffList)
        _buffList->UpdateLoopAnimation(t);
}

void LegacyUIBondStatusWindow::SetEnableControl(bool enabled) {
    _tabs.SetEnableControl(enabled);
    _contributionButton.SetEnableControl(enabled);
    _statusList.SetEnableControl(enabled);
    if (_buffList)
        _buffList->SetEnableControl(enabled);
}

void LegacyUIBondStatusWindow::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}

void LegacyUIBondStatusWindow::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    // Input is cut off as soon as the panel starts to leave, so its tabs and button can't be used
    // while it slides out.
    SetEnableControl(false);
}

} // namespace game
