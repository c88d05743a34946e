#include "menus/guild/hideout/BondMenuStateBondPointExchange.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondCreateMenuMsgNo.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/NpcShopMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/guild/MasterBondHideoutData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "menus/MenuButtonList.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>

namespace game {
namespace {

using ExchangeNo = NpcShopMenuMsgNo;
using ExchangeHint = LegacyUIMenuInputButtonHintType;

constexpr std::int32_t exchangeFilter = 0, exchangeSort = 1; // buttons of the window

} // namespace

BondMenuStateBondPointExchange::BondMenuStateBondPointExchange(BondMenuMain& menu, UIBondMenu& menuUI)
    : BondMenuListState(menu, menuUI, *menuUI.GetFieldContext().messageResource),
      _items(GetFieldContext()),
      _pageControl(_list.GetWindow().GetTransform(), *GetFieldContext().uiCreator) {
    const Message& field = GetFieldContext().messageResource->fieldMessage;
    LegacyUIMenuWindow& window = _list.GetWindow();
    window.CreateButtons(2);
    for (const auto& [index, text, x] : {std::tuple{exchangeFilter, FieldMsgNo::FIELD_MSG_FILTER_BUTTON, 0.f},
                                         std::tuple{exchangeSort, FieldMsgNo::FIELD_MSG_SORT_BUTTON, 160.f}}) {
        window.SetButton(index, LegacyUIMenuWindow::ButtonType::Normal, field.GetMessage(text));
        window.SetButtonSize(index, 152);
        window.GetButton(index).SetAnchor(RectTransformAnchor::Top);
        window.GetButton(index).SetPosition(x, -91);
    }
    _list.onButton = [this](const Row& row, std::int32_t button) {
        if (button == static_cast<std::int32_t>(LegacyUINpcShopItem::PushedButtonType::Help))
            _menuUI.OpenItemHelp(row.GetHelpItemId());
        else
            Exchange(row);
    };
}

BondMenuStateBondPointExchange::~BondMenuStateBondPointExchange() {
    if (_filterPopup)
        _filterPopup->Destroy();
    if (_sortPopup)
        _sortPopup->Destroy();
    if (_subMenu)
        _subMenu->Destroy();
}

void BondMenuStateBondPointExchange::Start(MenuType type) {
    _type = type;
    if (IsGroup())
        GetFieldContext().sendBuffer->SendBondHideoutGetExchangeShopList();
    else
        GetFieldContext().sendBuffer->SendBondHideoutGetSoloExchangeShopList();
    Connect();
}

void BondMenuStateBondPointExchange::Close() {
    BondMenuListState::Close();
    if (_subMenu && _subMenu->IsOpen())
        _subMenu->StartCloseAnimation();
}

void BondMenuStateBondPointExchange::Update() {
    BondMenuListState::Update();
    if (_subMenu)
        _subMenu->Update();
}

void BondMenuStateBondPointExchange::LocateObjects(float bottom) {
    BondMenuListState::LocateObjects(bottom);
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    if (_subMenu)
        _subMenu->SetPosition(coords.getLeftX() + 144 + _subMenu->GetSize().x / 2,
                              coords.getBottomY() + bottom + _subMenu->GetSize().y / 2 - 2);
}

void BondMenuStateBondPointExchange::SetWidgetsEnabled(bool enabled) {
    BondMenuListState::SetWidgetsEnabled(enabled);
    _pageControl.SetEnableControl(enabled);
}

void BondMenuStateBondPointExchange::UpdateButtons() {
    if (_list.GetWindow().GetButton(exchangeFilter).GetPushedFlag())
        OpenFilter();
    else if (_list.GetWindow().GetButton(exchangeSort).GetPushedFlag())
        OpenSort();
    else
        TurnPage(_pageControl.GetTurnedPage());
}

void BondMenuStateBondPointExchange::OnRecvEvent(const EventPacketBase& event) {
    Receive<&BondMenuStateBondPointExchange::OnRecvBondHideoutEvent>(event);
}

void BondMenuStateBondPointExchange::OnRecvBondHideoutEvent(const BondHideoutEvent& event) {
    using Code = BondHideoutOperationCode;
    if (event.Operation ==
        (IsGroup() ? Code::GetBondHideoutExchangeShopList : Code::GetBondHideoutSoloExchangeShopList))
        OnRecvExchangeShopList(event);
    else if (event.Operation == (IsGroup() ? Code::UseBondHideoutExchangeShop : Code::UseBondHideoutSoloExchangeShop))
        OnRecvUseExchangeShop(event);
}

// The list

void BondMenuStateBondPointExchange::OnRecvExchangeShopList(const BondHideoutEvent& event) {
    Disconnect();
    if (event.Result != BondHideoutResult::Success)
        return _menuUI.Tell(0, UIBondMenu::GetHideoutErrorText(event.Result), [this] { _menu.BackRootMenu(); });
    _menuUI.context.bondData.hideoutStatus.FromPacket(event);
    _chargeList = event.RewardParamList;
    UpdateItemDataList();
    ShowPage(1);
}

void BondMenuStateBondPointExchange::UpdateItemDataList() {
    _items.LoadBondHideoutPointExchange(
        IsGroup() ? BondHideoutPointExchangeType::Group : BondHideoutPointExchangeType::Personal,
        _menuUI.context.bondData, _chargeList);
    const auto count = static_cast<std::int32_t>(_items.records.size());
    _pageControl.SetPages(std::max((count + ViewPageItemMax - 1) / ViewPageItemMax, 1));
}

void BondMenuStateBondPointExchange::ShowPage(std::int32_t page) {
    const auto first =
        _items.records.begin() + std::min<std::ptrdiff_t>((page - 1) * ViewPageItemMax, std::ssize(_items.records));
    const auto last = first + std::min<std::ptrdiff_t>(ViewPageItemMax, _items.records.end() - first);
    const Message& texts = GetFieldContext().messageResource->npcShopMenuMessage;
    _pageControl.SetCurrentPage(page);
    ShowRows({first, last}, texts.GetMessage(ExchangeNo::NPC_SHOP_MENU_MSG_TITLE_CHANGE_ITEM),
             texts.GetMessage(ExchangeNo::NPC_SHOP_MENU_MSG_EMPTY_CHANGE_ITEM));
}

void BondMenuStateBondPointExchange::TurnPage(std::int32_t page) {
    if (page == 0)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    ShowPage(page);
    ScrollToTop();
}

void BondMenuStateBondPointExchange::OpenFilter() {
    const FieldContext& context = GetFieldContext();
    if (!_filterPopup) {
        _filterPopup = std::make_unique<LegacyUISortFilterItem>(
            SortFilterTypeCategory::Filter, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *context.messageResource, *context.uiCreator);
        _filterPopup->CreateItemFilterText(*context.gameConfigData);
    }
    _filterPopup->SetFilterData(_items.GetFilterList());
    _menuUI.OpenSortFilter(*_filterPopup, [this] {
        _items.SetFilterList(_filterPopup->GetFilterData());
        UpdateItemDataList();
        ShowPage(1);
        ScrollToTop();
    });
}

void BondMenuStateBondPointExchange::OpenSort() {
    const FieldContext& context = GetFieldContext();
    if (!_sortPopup) {
        _sortPopup = std::make_unique<LegacyUISortFilterNpcShop>(
            SortFilterTypeCategory::Sort, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *context.messageResource, *context.uiCreator);
        _sortPopup->CreateNpcShopSortText();
    }
    _sortPopup->SetSelectedIndexByTag(static_cast<std::int32_t>(_items.GetSortType()));
    _menuUI.OpenSortFilter(*_sortPopup, [this] {
        _items.SetSortType(static_cast<NpcShopSortType>(_sortPopup->GetSelectedType()));
        UpdateItemDataList();
        ShowPage(1);
        ScrollToTop();
    });
}

// An exchange

void BondMenuStateBondPointExchange::Exchange(const Row& row) {
    if (row.IsLackMaterialAndCharge()) // with the keys
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _exchangeId = row.shopUniqueId;
    _rewardId = row.questRewardData->id;
    const std::int32_t most = row.GetExchangeMaxCount();
    if (most < 2)
        return AskForExchange(most);
    const Message& texts = GetFieldContext().messageResource->npcShopMenuMessage;
    _menuUI.AskNumber(texts.GetMessage(ExchangeNo::NPC_SHOP_MENU_MSG_INPUT_NUMBER_TITLE),
                      texts.GetMessage(ExchangeNo::NPC_SHOP_MENU_MSG_INPUT_NUMBER_CONTENT), 1, 1, most,
                      [this](std::int32_t count) { AskForExchange(count); });
}

void BondMenuStateBondPointExchange::AskForExchange(std::int32_t count) {
    const FieldContext& context = GetFieldContext();
    const BondHideoutPointExchangeData* const exchange =
        context.masterDatas->masterBondHideoutData->masterBondHideoutPointExchangeData.GetById(_exchangeId);
    const QuestRewardData* const reward = context.masterDatas->masterQuestRewardData->GetById(_rewardId);
    if (!exchange || !reward)
        return;
    _requestRewardCount = count;
    TradeData gained, lost, each;
    const auto add = [&](TradeData& sum) { TradeDataUtil::Merge(sum, std::exchange(each, {}), count); };
    TradeDataUtil::SetTradeDataForReward(each, *reward);
    add(gained);
    TradeDataUtil::SetTradeDataForReward(each, *exchange);
    add(gained);
    TradeDataUtil::SetTradeDataForCost(each, *reward);
    add(lost);
    TradeDataUtil::SetTradeDataForCost(each, *exchange);
    add(lost);
    _menuUI
        .ShowTradeWindow(TradeType::BondHideout, gained, lost,
                         [this] {
                             MstIdWithStackParameter wanted;
                             wanted.MstId = _exchangeId;
                             wanted.Stack = _requestRewardCount;
                             if (IsGroup())
                                 GetFieldContext().sendBuffer->SendBondHideoutUseExchangeShop({wanted});
                             else
                                 GetFieldContext().sendBuffer->SendBondHideoutUseSoloExchangeShop({wanted});
                             Connect();
                         })
        .setTitle(context.messageResource->npcShopMenuMessage.GetMessage(ExchangeNo::NPC_SHOP_MENU_MSG_TITLE_CHANGE));
}

void BondMenuStateBondPointExchange::OnRecvUseExchangeShop(const BondHideoutEvent& event) {
    using Result = BondHideoutResult;
    using No = BondMenuMsgNo;
    using Texts = FieldMessageResource;
    Disconnect();
    _menuUI.context.bondData.hideoutStatus.FromPacket(event);
    const auto held = std::ranges::find(_chargeList, _rewardId, &RewardWithChargeParameter::QuestRewardID);
    if (held != _chargeList.end()) {
        if (event.Result == Result::Success && held->MaxCharge > 0)
            held->NowCharge += _requestRewardCount;
        if (const auto* const told = UINpcShopItemDataList::GetRewardWithCharge(event.RewardParamList, _rewardId))
            held->NowCharge = told->NowCharge;
    }
    const struct {
        Result result;
        const Message Texts::*messages;
        std::int32_t text;
    } texts[] = {
        {Result::Success, &Texts::npcShopMenuMessage, ExchangeNo::NPC_SHOP_MENU_MSG_INFO_SUCCESS},
        {Result::NotHaveCost, &Texts::npcShopMenuMessage, ExchangeNo::NPC_SHOP_MENU_MSG_INFO_FAILED},
        {Result::NotInterval, &Texts::bondMenuMessage, No::BOND_MENU_MSG_ALERT_CONTENT_RESULT_QUEST_NOT_INTERVAL},
        {Result::MaxCount, &Texts::npcShopMenuMessage, ExchangeNo::NPC_SHOP_MENU_MSG_ALERT_CANT_GET_TRADE},
        {Result::MaxTemporaryRewardBox, &Texts::bondMenuMessage,
         No::BOND_MENU_MSG_ALERT_CONTENT_RESULT_QUEST_MAX_TEMPORARY_REWARD_BOX},
        {Result::BagIsFull, &Texts::fieldMessage, FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL},
        {Result::MaxBondLevel, &Texts::bondCreateMenuMessage,
         BondCreateMenuMsgNo::BOND_CREATE_MENU_MSG_ALERT_BOND_LV_LIMIT_MSG},
        {Result::MaxHideoutLevel, &Texts::bondMenuMessage,
         No::BOND_MENU_MSG_ALERT_CONTENT_RESULT_QUEST_MAX_HIDEOUT_LEVEL},
    };
    const auto* const text = std::ranges::find_if(texts, [&](const auto& each) { return each.result == event.Result; });
    const bool closes = event.Result == Result::NotAffiliation || event.Result == Result::NotEnablePermission;
    _menuUI.ShowPopupOk("",
                        text == std::end(texts)
                            ? GetText(UIBondMenu::GetHideoutErrorText(event.Result))
                            : (GetFieldContext().messageResource->*text->messages).GetMessage(text->text),
                        [this, closes] {
                            if (closes)
                                return _menu.BackRootMenu();
                            UpdateItemDataList();
                            ShowPage(std::min(_pageControl.GetCurrentPage(), _pageControl.GetPages()));
                        });
}

// Keys and pads

void BondMenuStateBondPointExchange::Leave(std::function<void()> leave) {
    if (!_subMenu || !_subMenu->IsOpen())
        return leave();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    CloseSubMenu();
}

void BondMenuStateBondPointExchange::ShowHints() {
    if (_subMenu && _subMenu->IsOpen())
        return _menuUI.SetHints(MenuButtonHints::GetForAnswers(true));
    _menuUI.SetHints(
        {{ExchangeHint::MenuConfirm, &FieldMessageResource::npcShopMenuMessage,
          ExchangeNo::NPC_SHOP_MENU_MSG_BUTTON_CHANGE},
         UIBondMenu::backHint,
         {ExchangeHint::MenuContext2, &FieldMessageResource::commonMessage, CommonMsgNo::COMMON_MSG_MENU_SUB_MENU}});
    const Row* const row = _list.GetListViewSelectCursorData();
    if (LegacyUIMenuInputButtonHintList* const hints = _menuUI.GetHintList())
        hints->SetHintEnableColor(ExchangeHint::MenuConfirm, row && !row->IsLackMaterialAndCharge());
}

void BondMenuStateBondPointExchange::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    if (_subMenu && _subMenu->IsOpen())
        _subMenu->InputNavigationMove(event);
    else if (event.GetStepX() == 0)
        BondMenuListState::OnInputNavigationMove(event);
    else if (event.wasPressed)
        TurnPage(_pageControl.GetPageAfter(event.GetStepX()));
}

void BondMenuStateBondPointExchange::OnInputNavigationSubmit() {
    if (_subMenu && _subMenu->IsOpen())
        _subMenu->InputNavigationSubmit();
    else
        BondMenuListState::OnInputNavigationSubmit();
}

void BondMenuStateBondPointExchange::OnInputNavigationContext2() {
    if (_subMenu && _subMenu->IsOpen())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (!_subMenu)
        _subMenu = CreateSortFilterButtonList(
            GetFieldContext(),
            [this] {
                CloseSubMenu();
                OpenSort();
            },
            [this] {
                CloseSubMenu();
                OpenFilter();
            });
    LocateObjects(_menuUI.LocateObjects());
    _subMenu->SetListViewDefaultSelectCursorAndScroll();
    _subMenu->StartOpenAnimation();
    ShowHints();
}

void BondMenuStateBondPointExchange::CloseSubMenu() {
    _subMenu->StartCloseAnimation();
    ShowHints();
}

} // namespace game
