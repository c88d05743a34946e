/*
 * Adds to MenuOverlay the parts that the quest menu pages share: a money window and a panel with
 * details of the selected row. The constructor opens the money window at once, while the panel
 * waits for ShowQuestInformation, which a page calls after filling it. LocateObjects,
 * SetWidgetsEnabled and Close deal with these widgets first and then pass on to MenuOverlay. Its
 * LocateObjects supplies the returned height.
 */
#include "menus/quest/UIQuestMenu.h"

#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace game {

UIQuestMenu::UIQuestMenu(const FieldContext& fieldContext, bool isTouch)
    : MenuOverlay(fieldContext, isTouch),
      _uiMoneyWindow(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW), MoneyWindowType::Status,
                     *fieldContext.uiCreator, fieldContext.userData->inventory),
      _uiQuestInformation(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                          *fieldContext.messageResource, *fieldContext.masterDatas, *fieldContext.uiCreator) {
    _uiMoneyWindow.StartOpenAnimation();
    // Both callbacks capture this, so the menu has to stay at its address while the panel can call
    // them.
    _uiQuestInformation.pointerUpCallBack = [this](std::int32_t itemId) { TransitionItemHelp(itemId); };
    // The button hints depend on the selected tab. ReturnToPage updates them.
    _uiQuestInformation.changedTabCallback = [this] { ReturnToPage(); };
}

UIQuestMenu::~UIQuestMenu() {
    _uiMoneyWindow.Destroy();
    _uiQuestInformation.Destroy();
}

const std::string& UIQuestMenu::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->questMenuMessage.GetMessage(number);
}
std::string UIQuestMenu::GetText(std::int32_t number, std::string_view word0, std::string_view word1) const {
    return TextUtil::Replace(GetText(number), word0, word1);
}

// Details of the selected row

void UIQuestMenu::ShowQuestInformation() {
    // Without the check, choosing another row while the panel is open would start the opening
    // animation again.
    if (!_uiQuestInformation.IsOpen())
        _uiQuestInformation.StartOpenAnimation();
}
void UIQuestMenu::CloseQuestInformation() {
    if (_uiQuestInformation.IsOpen())
        _uiQuestInformation.StartCloseAnimation();
}
void UIQuestMenu::SetMoneyStatus() { _uiMoneyWindow.SetStatus(GetFieldContext().userData->inventory); }

void UIQuestMenu::ShowTradeWindow(const TradeData& gained, MenuDialog::Answer yes) {
    // Ends in the MenuOverlay overload. The using-declaration in the class keeps that one visible,
    // as this overload would otherwise hide it.
    ShowTradeWindow(TradeType::None, gained, {}, std::move(yes));
}

// The reward is taken by value so that its items can be moved out without changing the caller's
// object.
void UIQuestMenu::AddReward(TradeData& gained, TradeData reward) const {
    // Sums each listed field: 100 gold in `gained` and 50 in the reward give 150. A further
    // currency needs an entry here to be counted.
    for (std::int32_t TradeData::*const amount :
         {&TradeData::gold, &TradeData::gem, &TradeData::kariGold, &TradeData::likePoint, &TradeData::casinoMedal,
          &TradeData::paidPlatformPoint, &TradeData::freePlatformPoint})
        gained.*amount += reward.*amount;
    // Items are appended, not merged, so the same item from two rewards gives two entries.
    std::ranges::move(reward.items, std::back_inserter(gained.items));
    if (GetFieldContext().gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::PlayerTrophyVer))
        std::ranges::move(reward.trophyIds, std::back_inserter(gained.trophyIds));
}

// Layout

void UIQuestMenu::LocateInformation(LegacyUIQuestInformation& information) {
    constexpr float margin = 80; // from the lower edge on wide screens, from the upper one in portrait mode
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float halfHeight = LegacyUIQuestInformation::Height / 2;
    // Half the panel's size turns the distance from an edge into a position. With a height of 400,
    // y before subtracting getTopY() is -200 - 80 = -280 in portrait mode, and 200 + 80 - 720 =
    // -440 in landscape on a screen 720 high.
    information.SetPosition(-coords.getRightX() - LegacyUIQuestInformation::Width / 2,
                            (Hardware::IsLandscape() ? halfHeight + margin - static_cast<float>(coords.getHeight())
                                                     : -halfHeight - margin) -
                                coords.getTopY());
}

float UIQuestMenu::LocateObjects() {
    LocateInformation(_uiQuestInformation);
    _uiMoneyWindow.LocateObject();
    return MenuOverlay::LocateObjects();
}

void UIQuestMenu::SetWidgetsEnabled(bool enabled) {
    // A closed panel stays disabled even when the rest of the menu is enabled.
    _uiQuestInformation.SetEnableControl(enabled && _uiQuestInformation.IsOpen());
    MenuOverlay::SetWidgetsEnabled(enabled);
}

void UIQuestMenu::Close() {
    CloseQuestInformation();
    _uiMoneyWindow.StartCloseAnimation();
    MenuOverlay::Close();
}

} // namespace game
