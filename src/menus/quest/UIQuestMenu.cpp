#include "menus/quest/UIQuestMenu.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/item/help/ItemHelpState.h"
#include "menus/item/help/ItemHelpUI.h"
#include "net/message/item/TradeMessages.h"
#include "platform/Hardware.h"
#include "ui/menuwidgets/sortfilter/MenuSortFilters.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIControllableObserver.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace game {
namespace {

UICanvas& GetQuestCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

} // namespace

UIQuestMenu::UIQuestMenu(const FieldContext& fieldContext, UIControllableObserver& observer, bool isTouch)
    : _fieldContext(fieldContext),
      _observer(observer),
      _isTouch(isTouch),
      _uiMoneyWindow(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW), MoneyWindowType::Status,
                     *fieldContext.uiCreator, fieldContext.userData->inventory),
      _uiQuestInformation(GetQuestCanvas(), *fieldContext.messageResource, *fieldContext.masterDatas,
                          *fieldContext.uiCreator),
      _dialog(fieldContext) {
    _uiMoneyWindow.StartOpenAnimation();
    _uiQuestInformation.pointerUpCallBack = [this](std::int32_t itemId) { OpenItemHelp(itemId); };
    _uiQuestInformation.changedTabCallback = [this] { ReturnToPage(); }; // whose hints name the other tab
    if (isTouch)
        return;
    _uiInputButtonHintList =
        std::make_unique<LegacyUIMenuInputButtonHintList>(GetQuestCanvas().getTransform(), *fieldContext.uiCreator);
    _uiInputButtonHintList->StartOpenAnimation();
}

UIQuestMenu::~UIQuestMenu() {
    EndConnection();
    _uiMoneyWindow.Destroy();
    _uiQuestInformation.Destroy();
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->Destroy();
}

const std::string& UIQuestMenu::GetText(std::int32_t number) const {
    return _fieldContext.messageResource->questMenuMessage.GetMessage(number);
}
std::string UIQuestMenu::GetText(std::int32_t number, std::string_view word0, std::string_view word1) const {
    return TextUtil::Replace(GetText(number), word0, word1);
}

// The selected row

void UIQuestMenu::ShowQuestInformation() {
    if (!_uiQuestInformation.IsOpen())
        _uiQuestInformation.StartOpenAnimation();
}
void UIQuestMenu::CloseQuestInformation() {
    if (_uiQuestInformation.IsOpen())
        _uiQuestInformation.StartCloseAnimation();
}
void UIQuestMenu::SetMoneyStatus() { _uiMoneyWindow.SetStatus(_fieldContext.userData->inventory); }

// Over a page

void UIQuestMenu::ShowPopupOk(std::string_view title, std::string_view text, MenuDialog::Answer read) {
    SetHints(MenuButtonHints::GetForAnswers(false));
    _dialog.Tell(title, text, std::move(read));
}
void UIQuestMenu::ShowPopupYesNo(std::string_view title, std::string_view text, MenuDialog::Answer yes) {
    SetHints(MenuButtonHints::GetForAnswers(true));
    _dialog.Ask(title, text, std::move(yes), {});
}
void UIQuestMenu::ShowTradeWindow(const TradeData& gained, MenuDialog::Answer yes) {
    SetHints(MenuButtonHints::GetForAnswers(true));
    _dialog.AskTrade(TradeType::None, gained, {}, std::move(yes), {});
}

void UIQuestMenu::AddReward(TradeData& gained, TradeData reward) const {
    for (std::int32_t TradeData::*const amount :
         {&TradeData::gold, &TradeData::gem, &TradeData::kariGold, &TradeData::likePoint, &TradeData::casinoMedal,
          &TradeData::paidPlatformPoint, &TradeData::freePlatformPoint})
        gained.*amount += reward.*amount;
    std::ranges::move(reward.items, std::back_inserter(gained.items));
    if (_fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::PlayerTrophyVer))
        std::ranges::move(reward.trophyIds, std::back_inserter(gained.trophyIds));
}

void UIQuestMenu::OpenItemHelp(std::int32_t itemId) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (!_itemHelpUI) {
        _itemHelpUI =
            std::make_unique<ItemHelpUI>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE),
                                         *_fieldContext.messageResource, *_fieldContext.uiCreator);
        _itemHelpState = std::make_unique<ItemHelpState>(_fieldContext, *_itemHelpUI);
    }
    _observer.setEnableControl(false);
    _itemHelpState->Start(itemId);
    SetHints(MenuButtonHints::GetForItemHelp());
}

void UIQuestMenu::OpenSortFilter(LegacyUISortFilterQuest& popup, std::function<void()> decide) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _observer.setEnableControl(false);
    _sortFilter = &popup;
    _decideSortFilter = std::move(decide);
    popup.Open();
    popup.SetInputControlTarget(!_isTouch);
    SetHints(MenuButtonHints::GetForSortFilter());
}

void UIQuestMenu::StartConnection() {
    _isConnecting = true;
    _observer.setEnableControl(false);
    _fieldContext.connectingIcon->Show();
}
void UIQuestMenu::EndConnection() {
    if (!std::exchange(_isConnecting, false))
        return;
    _observer.setEnableControl(true);
    _fieldContext.connectingIcon->Hide();
}

bool UIQuestMenu::Update() {
    if (_dialog.IsOpen()) {
        _dialog.Update();
        if (!_dialog.IsOpen())
            ReturnToPage();
        return false;
    }
    if (_itemHelpState && !_itemHelpState->IsFinished()) {
        _itemHelpState->Update();
        if (_itemHelpState->IsFinished()) {
            _itemHelpUI->Close();
            _observer.setEnableControl(true);
            ReturnToPage();
        }
        return false;
    }
    if (_sortFilter) {
        UpdateSortFilter();
        return false;
    }
    return !_isConnecting;
}

void UIQuestMenu::UpdateSortFilter() {
    using Pushed = LegacyUISortFilterQuest::PushedButtonType;
    LegacyUISortFilterQuest& popup = *_sortFilter;
    const Pushed pushed = popup.GetPushedButtonType();
    popup.Update();
    if (pushed == Pushed::None)
        return;
    _sortFilter = nullptr;
    popup.Close();
    _observer.setEnableControl(true);
    if (pushed == Pushed::Decision)
        _decideSortFilter();
    else
        popup.RestoreSelectedIndex();
    ReturnToPage();
}

void UIQuestMenu::ReturnToPage() {
    if (restoreHints)
        restoreHints();
}

// All of it

float UIQuestMenu::LocateObjects() {
    constexpr float margin = 80; // from the lower edge in a wide picture, and from the upper one in another
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float halfHeight = LegacyUIQuestInformation::Height / 2;
    _uiQuestInformation.SetPosition(
        -coords.getRightX() - LegacyUIQuestInformation::Width / 2,
        (Hardware::IsLandscape() ? halfHeight + margin - static_cast<float>(coords.getHeight())
                                 : -halfHeight - margin) -
            coords.getTopY());
    _uiMoneyWindow.LocateObject();
    if (_itemHelpUI)
        _itemHelpUI->LocateObjects();
    if (!_uiInputButtonHintList)
        return 0;
    _uiInputButtonHintList->SetPosition(-coords.getRightX() - 16, coords.getBottomY() + 10);
    return LegacyUIMenuInputButtonHintList::CalcHeight(1) + 6;
}

void UIQuestMenu::SetWidgetsEnabled(bool enabled) {
    _uiQuestInformation.SetEnableControl(enabled && _uiQuestInformation.IsOpen());
    if (_itemHelpUI)
        _itemHelpUI->TotalizedEnableStatedChanged(enabled);
    if (_sortFilter)
        _sortFilter->SetEnableControl(enabled);
}

void UIQuestMenu::Close() {
    CloseQuestInformation();
    _uiMoneyWindow.StartCloseAnimation();
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->StartCloseAnimation();
}

void UIQuestMenu::SetHints(MenuButtonHints::List hints) {
    MenuButtonHints::Show(_uiInputButtonHintList.get(), *_fieldContext.messageResource, hints);
}

} // namespace game
