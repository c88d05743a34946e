/*
 * Leads the player from a category to a purchase: optional sub-categories, item types, then the
 * offers for one type. Choosing a type first requests its prices, and that response starts the
 * search whose result opens the offers. A purchase takes two requests, SendMarketBuy for a quote
 * and SendMarketBuyFix after the player agrees, and then the current page is loaded again. _page
 * decides which list is open and receives input, while the selected item, sort type, page number
 * and exhibit ID carry the state from one response to the next.
 */
#include "menus/market/MarketStateBuy.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/MarketMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UserData.h"
#include "data/player/item/ItemSortType.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "menus/SidePanelLayout.h"
#include "menus/market/UIPopupWindowItemInfo.h"
#include "menus/warehouse/WarehouseAvatarPreview.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/menuwidgets/itemlist/UIItemListData.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"

#include <algorithm>
#include <span>
#include <utility>

namespace game {
namespace {

using BuyNo = MarketMenuMsgNo;
using BuyMenuType = MarketStateBuy::MenuType;
using enum ItemCategory;

// Rows appear in the order of these tables, not by message ID; Bow, for example, follows
// BareHands.
struct SubCategory {
    ItemCategory category;
    std::int32_t text; // ID of a field message
};
// Hands has no row of its own, because choosing BareHands lists those items as well.
constexpr SubCategory weaponCategories[] = {
    {Sword, 1821},        {TwoHandSword, 1822}, {Dagger, 1823},    {Axe, 1824}, {TwoHandAxe, 1825},
    {TwoHandSpear, 1829}, {Rod, 1830},          {BareHands, 1832}, {Bow, 1831}, {Blade, 1878},
};
constexpr SubCategory armorCategories[] = {
    {Top, 1841}, {Bottom, 1842},  {HalfHelm, 1843}, {FullFace, 1844}, {Helm, 1845},          {Body, 1846},
    {Set, 1847}, {FullSet, 1848}, {Suits, 1849},    {Shield, 1851},   {HeadAccessory, 1871}, {Accessory, 1852},
};
constexpr SubCategory alchemyCategories[] = {
    {Alchemy01Bone, 1860}, {Alchemy02Scale, 1861},   {Alchemy03Fluid, 1862}, {Alchemy04Cloth, 1863},
    {Alchemy05Skin, 1864}, {Alchemy06Wood, 1865},    {Alchemy07Plant, 1866}, {Alchemy08Stone, 1867},
    {Alchemy09Gem, 1868},  {Alchemy10Alchemy, 1869}, {Alchemy11Other, 1870},
};
constexpr SubCategory housingCategories[] = {{BuildingMaterial, 1880}, {Furniture, 1881}};

// Returns the category's sub-categories; none if the category lists its items directly.
std::span<const SubCategory> GetSubCategories(BuyMenuType category) {
    // The spans refer to constants at namespace scope, so they stay valid after the call.
    switch (category) {
        case BuyMenuType::WeaponItem:
            return weaponCategories;
        case BuyMenuType::ArmorItem:
            return armorCategories;
        case BuyMenuType::AlchemyItem:
            return alchemyCategories;
        case BuyMenuType::HousingItem:
            return housingCategories;
        default:
            return {};
    }
}

// Meant for categories without sub-categories; one that has them would end up in the default case
// and list all items. OpenCategory checks for that first.
ItemCategory GetOnlyCategory(BuyMenuType category) {
    switch (category) {
        case BuyMenuType::UseItem:
            return Cosume;
        case BuyMenuType::BuildupMaterialItem:
            return Buildup;
        case BuyMenuType::EquipSlotCoreItem:
            return EquipSlotCore;
        case BuyMenuType::EquipSlotExpandToolItem:
            return EquipSlotExpandTool;
        default:
            return LegacyUIMarketItemNameList::AllItemCategory;
    }
}

UICanvas& GetBuyCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

} // namespace

// _nameSortFilter works on the order object inside _names, so onChanged only has to trigger a
// rebuild. The callbacks capture this, so the page must stay at its address while the widgets
// live.
MarketStateBuy::MarketStateBuy(UIMarketMenu& menuUI)
    : MarketState(menuUI),
      _subCategories(GetBuyCanvas().getTransform(), *GetContext().uiCreator),
      _names(GetContext()),
      _offers(GetContext()),
      _nameSortFilter(menuUI, _names.GetOrder(),
                      {&LegacyUISortFilterItem::CreateMarketItemNameFilterText,
                       &LegacyUISortFilterItem::CreateMarketItemNameSortText}) {
    _subCategories.pointerUpCallBack = [this](const UISystemMenuItemData& row) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        // itemType carries the ItemCategory that ShowSubCategories passed to AddData.
        SelectMenuSubCategory(static_cast<ItemCategory>(row.itemType));
    };
    _names.onButton = [this](const UIMarketItemNameData& row, std::int32_t pushed) {
        OnPointerUpBuyItemCategory(row, static_cast<LegacyUIItemButton::PushedButtonType>(pushed));
    };
    // Choosing a row counts as pressing the button's base, which previews the item instead of
    // searching for it.
    _names.onChosen = [this](const UIMarketItemNameData& row) {
        OnPointerUpBuyItemCategory(row, LegacyUIItemButton::PushedButtonType::Base);
    };
    _offers.onButton = [this](const UIExhibitItemData& row, std::int32_t) { OnPointerUpBuyItemData(row); };
    _nameSortFilter.onChanged = [this] {
        // The rows are about to be replaced, so the preview of an old row is closed first.
        ClosePreview();
        _names.UpdateItemListByFilterSort();
        if (!_menuUI.IsTouch())
            _names.SetListViewDefaultSelectCursorAndScroll();
    };
}

MarketStateBuy::~MarketStateBuy() {
    // The preview and the sort window are created on first use and may still be null.
    if (_avatarPreview)
        _avatarPreview->DestroyPreview();
    if (_offerSort)
        _offerSort->Destroy();
    _subCategories.Destroy();
    _names.Destroy();
    _offers.Destroy();
}

void MarketStateBuy::Start() {
    // Closes whatever list is open. The categories themselves are shown by the menu, which also
    // calls this when the player leaves a category.
    ShowPage(Page::Categories);
    _menuUI.Say(BuyNo::MARKET_MENU_NPC_BUY_CATEGORY_A);
}

void MarketStateBuy::ShowPage(Page page) {
    // Only lists whose state changes are animated. From Names to Offers, _names closes and _offers
    // opens; when offers are reloaded on the Offers page, nothing moves.
    const auto show = [](auto& list, bool shown) {
        if (shown && !list.IsOpen())
            list.StartOpenAnimation();
        else if (!shown && list.IsOpen())
            list.StartCloseAnimation();
    };
    // _page is set before ShowHints, which chooses the cursor and hints by it.
    _page = page;
    ClosePreview();
    show(_subCategories, page == Page::SubCategories);
    show(_names, page == Page::Names);
    show(_offers, page == Page::Offers);
    ShowHints();
}

bool MarketStateBuy::GoBackByStep() {
    // The sub-category flag is left alone here, so a second step back from the item types can
    // still reach the sub-categories.
    if (_page == Page::Offers) {
        _menuUI.Say(BuyNo::MARKET_MENU_NPC_BUY_ITEMNAME);
        ShowPage(Page::Names);
        return true;
    }
    // Item types opened directly from a category have no previous list. The flag is used up by the
    // step, and because the page is tested first, a call from another page does not clear it.
    if (_page != Page::Names || !std::exchange(_prevSelectSubCategory, false))
        return false;
    _menuUI.Say(BuyNo::MARKET_MENU_NPC_BUY_CATEGORY_A);
    ShowPage(Page::SubCategories);
    return true;
}

// Item types

void MarketStateBuy::OpenCategory(MenuType category) {
    // WeaponItem, for example, opens a list of ten sub-categories, while UseItem goes straight to
    // its item types.
    if (!GetSubCategories(category).empty())
        return ShowSubCategories(category);
    SelectMenuSubCategory(GetOnlyCategory(category));
}

void MarketStateBuy::ShowSubCategories(MenuType category) {
    // The list is reused for all categories, so old rows are cleared first, and CreateList runs
    // once all new ones are added.
    _subCategories.ClearData();
    for (const auto& [subCategory, text] : GetSubCategories(category))
        _subCategories.AddData(static_cast<std::int32_t>(subCategory),
                               GetContext().messageResource->fieldMessage.GetMessage(text));
    _subCategories.CreateList();
    if (!_menuUI.IsTouch())
        _subCategories.SetListViewDefaultSelectCursorAndScroll();
    ShowPage(Page::SubCategories);
}

void MarketStateBuy::SelectMenuSubCategory(ItemCategory category) {
    // This must be read before ShowPage changes _page. It tells GoBackByStep whether there is a
    // sub-category list to return to.
    _prevSelectSubCategory = _page == Page::SubCategories;
    // If the category is the same as last time, the list was not rebuilt and the cursor stays
    // where the player left it.
    if (_names.UpdateItemList(category) && !_menuUI.IsTouch())
        _names.SetListViewDefaultSelectCursorAndScroll();
    _menuUI.Say(BuyNo::MARKET_MENU_NPC_BUY_ITEMNAME);
    ShowPage(Page::Names);
}

void MarketStateBuy::OnPointerUpBuyItemCategory(const UIMarketItemNameData& row,
                                                LegacyUIItemButton::PushedButtonType pushed) {
    using Pushed = LegacyUIItemButton::PushedButtonType;
    // The base of the button previews the item and the help button explains it. Any other part
    // selects the item and starts the search.
    if (pushed == Pushed::Base)
        return TryOn(*row.itemData);
    ClosePreview();
    if (pushed == Pushed::Help)
        return _menuUI.TransitionItemHelp(row.itemData->id);
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The selection outlives this call: every search request for the offers reads its ID.
    _selectedBuyCategoryItemData = row.itemData;
    // The prices come first because the purchase dialog shows the market price next to the
    // offer's. OnRecvBazarTradeInPriceEvent continues with the search.
    GetContext().sendBuffer->SendMarketTradeInPrice({row.itemData->id});
    _menuUI.StartConnection();
}

// Previews the item, in its initial state, on the player's model.
void MarketStateBuy::TryOn(const ItemData& item) {
    if (!_avatarPreview)
        _avatarPreview = std::make_unique<WarehouseAvatarPreview>(GetContext());
    // The preview takes an item instance, so one is built from the master data. Its unique ID is
    // just the item ID and does not refer to anything in the bag.
    const auto example = std::make_shared<UniqueItemData>();
    example->uniqueId = example->itemId = item.id;
    example->buildup = example->stack = 1;
    _avatarPreview->OnPointerUpPreview(UIItemListData(0, example, item), GetContext().userData->inventory.bag);
}

bool MarketStateBuy::IsPreviewOpen() const { return _avatarPreview && _avatarPreview->IsOpenPreview(); }
void MarketStateBuy::ClosePreview() {
    if (IsPreviewOpen())
        _avatarPreview->TryClosePreview();
}

// Offers

bool MarketStateBuy::BeginSearch() {
    // A search is refused if 11 earlier ones still count, as the limiter accepts one more while
    // its queue holds up to 10. The refusal starts a wait of 30 seconds, and further attempts
    // during the wait do not extend it.
    if (_limiter.Search(engine::Time::GetUnscaled()))
        return true;
    const Message& texts = GetContext().messageResource->fieldMessage;
    _menuUI.ShowPopupOk(texts.GetMessage(FieldMsgNo::FIELD_MSG_ERROR_OPERATION_EARLY_TITLE),
                        texts.GetMessage(FieldMsgNo::FIELD_MSG_ERROR_OPERATION_EARLY_CONTENT));
    return false;
}

void MarketStateBuy::SendMarketSearchItem() {
    // An item must have been selected before. The limiter is not asked here, so reloading after a
    // purchase or for a page that no longer exists cannot be refused.
    GetContext().sendBuffer->SendMarketSearchItem(_selectedBuyCategoryItemData->id,
                                                  static_cast<SortCategoryParameter>(_buySortType), _buyPageNum,
                                                  LegacyUIMarketItemList::PageCapacity);
    _menuUI.StartConnection();
}

void MarketStateBuy::OnRecvBazarTradeInPriceEvent(const BazarTradeInPriceEvent&) {
    // Without a selected item the limiter is not charged. If the search is refused, the player
    // stays on the item types with the popup.
    if (!_selectedBuyCategoryItemData || !BeginSearch())
        return;
    _menuUI.Say(BuyNo::MARKET_MENU_NPC_BUY_ITEM);
    _buyPageNum = 0;
    SendMarketSearchItem();
}

void MarketStateBuy::OnRecvBazarSearchItemEvent(const BazarSearchItemEvent& event) {
    // Page numbers start at 0. If a page held 20 offers, 20 offers would give last page 0 and 21
    // would give 1; max keeps an empty result at page 0.
    const std::int32_t lastPage = (std::max(event.TotalCount, 1) - 1) / LegacyUIMarketItemList::PageCapacity;
    if (_buyPageNum > lastPage) { // the page no longer exists, since its last offer was sold
        // Returning here keeps the empty page off the screen. In the example, buying the only
        // offer on page 1 leaves 20, so page 0 is requested instead.
        _buyPageNum = lastPage;
        return SendMarketSearchItem();
    }
    _offers.UpdateItemList(event, _buyPageNum);
    if (!_menuUI.IsTouch())
        _offers.SetListViewDefaultSelectCursorAndScroll();
    ShowPage(Page::Offers);
}

void MarketStateBuy::TurnPage(std::int32_t page) {
    // page counts from 1, and 0 means that no page was turned. Page 3 is therefore requested as
    // _buyPageNum 2.
    if (page == 0)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The limiter is asked before _buyPageNum changes, so after a refusal the number still matches
    // the offers on screen.
    if (!BeginSearch())
        return;
    _buyPageNum = page - 1;
    SendMarketSearchItem();
}

void MarketStateBuy::OpenOfferSort() {
    if (!_offerSort)
        _offerSort = std::make_unique<LegacyUISortFilterMarket>(
            SortFilterTypeCategory::Sort, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *GetContext().messageResource, *GetContext().uiCreator);
    // The window is kept between uses, so its texts and the current selection are set again at
    // each opening.
    _offerSort->CreateMarketSortText();
    _offerSort->SetSelectedIndexByTag(static_cast<std::int32_t>(_buySortType));
    _menuUI.OpenSortFilter(*_offerSort, [this] {
        _buySortType = static_cast<MarketItemSortType>(_offerSort->GetSelectedType());
        // A new order moves offers between pages, so the list starts again at the first one.
        _buyPageNum = 0;
        SendMarketSearchItem();
    });
}

void MarketStateBuy::OnPointerUpBuyItemData(const UIExhibitItemData& row) {
    // marketItemData must be set, whereas itemData may be null, in which case the press is
    // ignored.
    const BazarItemParameter& offer = *row.marketItemData;
    if (!row.itemData)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Kept for both purchase requests, which are sent from later callbacks when the row may be
    // gone.
    _selectedExhibitId = offer.ExhibitId;
    const auto popup = std::make_shared<UIPopupWindowItemInfo>(GetContext(), *row.itemData);
    popup->setMarketDataBuyConfirm(offer.ItemNum, offer.RemainingTime, _menuUI.prices[row.itemData->id].bazarPrice,
                                   offer.Price);
    popup->addCommand(
        {.caption = _menuUI.GetText(BuyNo::MARKET_MENU_EXHIBIT_CANCEL), .color = UIGlobal::BUTTON_NO_COLOR});
    // Applies to the command added last, so it has to stay between the two addCommand calls: the
    // back key cancels and the enter key buys.
    popup->setBackKeyLastButton();
    popup->addCommand(
        {.caption = _menuUI.GetText(BuyNo::MARKET_MENU_GO_BUY_GO_BUY), .color = UIGlobal::BUTTON_YES_COLOR});
    popup->setEnterKeyLastButton();
    // This is only the first request; the server's answer brings the quote.
    _menuUI.AskPopup(popup, [this] {
        GetContext().sendBuffer->SendMarketBuy(_selectedExhibitId);
        _menuUI.StartConnection();
    });
}

void MarketStateBuy::ShowFailureMessage(BazarExhibitBuyEvent::BazarResultCode result) {
    using Result = BazarExhibitBuyEvent::BazarResultCode;
    // Used for both purchase steps. A full bag and a lack of money have their own messages, and
    // all other failures share one.
    _menuUI.ShowMessage(result == Result::BagIsFull        ? BuyNo::MARKET_MENU_ERROR_TITLE_2
                        : result == Result::NotEnoughMoney ? BuyNo::MARKET_MENU_ERROR_TITLE_3
                                                           : BuyNo::MARKET_MENU_ERROR_TITLE_5);
}

void MarketStateBuy::OnRecvBazarExhibitBuyEvent(const BazarExhibitBuyEvent& event) {
    if (event.result != BazarExhibitBuyEvent::BazarResultCode::Success)
        return ShowFailureMessage(event.result);
    // The quote is for the exhibit chosen earlier, so agreeing sends the same ID again as the
    // final request.
    _menuUI.ShowQuote(TradeType::Buy, event.TradeDisplay, [this] {
        GetContext().sendBuffer->SendMarketBuyFix(_selectedExhibitId);
        _menuUI.StartConnection();
    });
}

void MarketStateBuy::OnRecvBazarExhibitBuyFixEvent(const BazarExhibitBuyFixEvent& event) {
    if (event.result != BazarExhibitBuyEvent::BazarResultCode::Success)
        return ShowFailureMessage(event.result);
    _menuUI.Say(BuyNo::MARKET_MENU_NPC_AFTER_BUY);
    // Reloads the same page to reflect the purchase. If the page has vanished with its last offer,
    // the search response moves to the new last page.
    SendMarketSearchItem();
}

// MarketMenuMain calls this after it has ended the connection, so the handlers are free to start
// another. A new handler has to be added to this list to be reached.
void MarketStateBuy::OnRecvEvent(const EventPacketBase& event) {
    Receive<&MarketStateBuy::OnRecvBazarTradeInPriceEvent, &MarketStateBuy::OnRecvBazarSearchItemEvent,
            &MarketStateBuy::OnRecvBazarExhibitBuyEvent, &MarketStateBuy::OnRecvBazarExhibitBuyFixEvent>(event);
}

// Per-frame update

void MarketStateBuy::UpdateAlways() {
    // Must run every frame, even while the page is blocked, or the wait would not run down. Each
    // call drops at most one expired search.
    _limiter.Update(engine::Time::GetUnscaled(), engine::Time::GetDelta());
    if (_avatarPreview)
        _avatarPreview->UpdatePreview();
}

void MarketStateBuy::Update() {
    // All lists are updated, not just the current one, because the previous one may still be
    // closing. Buttons are ignored until the movement ends.
    _subCategories.Update();
    _names.Update();
    _offers.Update();
    if (IsAnimation())
        return;
    if (_page == Page::Names) {
        const LegacyUIMenuWindow& window = _names.GetWindow();
        if (window.GetButton(LegacyUIMarketItemNameList::Filter).GetPushedFlag())
            _nameSortFilter.OpenFilter();
        else if (window.GetButton(LegacyUIMarketItemNameList::Sort).GetPushedFlag())
            _nameSortFilter.OpenSort();
    } else if (_page == Page::Offers) {
        // GetTurnedPage gives 0 in frames without a page turn, which TurnPage ignores.
        if (_offers.GetSortButtonPushedFlag())
            OpenOfferSort();
        else
            TurnPage(_offers.pageControl.GetTurnedPage());
    }
}

// Widgets

void MarketStateBuy::Close() {
    // The Categories page has no list here, so showing it closes all three. Clearing the flag
    // keeps a later visit from going back to an old sub-category list.
    ShowPage(Page::Categories);
    _prevSelectSubCategory = false;
}

bool MarketStateBuy::IsAnimation() const {
    return _subCategories.IsAnimation() || _names.IsAnimation() || _offers.IsAnimation();
}

void MarketStateBuy::LocateObjects(float bottom) {
    // Closed lists are placed as well, so that they open in the right position.
    LocateBesideSidePanel(_subCategories, bottom);
    _names.LocateObject(bottom);
    _offers.LocateObject(bottom);
    if (_avatarPreview)
        _avatarPreview->LocateObjectsPreview();
}

void MarketStateBuy::SetWidgetsEnabled(bool enabled) {
    // Only the current page's list may take input; one that is still closing stays disabled even
    // when enabled is true.
    _subCategories.SetEnableControl(enabled && _page == Page::SubCategories);
    _names.SetEnableControl(enabled && _page == Page::Names);
    _offers.SetEnableControl(enabled && _page == Page::Offers);
    if (_avatarPreview)
        _avatarPreview->TotalizedEnableStatedChanged(enabled);
}

// Keyboard and gamepad

void MarketStateBuy::ShowHints() {
    // The category list belongs to the menu, which has its own hints.
    if (_menuUI.IsTouch() || _page == Page::Categories)
        return;
    using Hint = LegacyUIMenuInputButtonHintType;
    // Hints name the message table by a member pointer, which lets one row of hints mix market and
    // field texts.
    constexpr auto market = &FieldMessageResource::marketMenuMessage;
    // Just the current list shows its cursor, so the player can tell where the keys go.
    _subCategories.SetListViewShowSelectCursor(_page == Page::SubCategories);
    _names.SetListViewShowSelectCursor(_page == Page::Names);
    _offers.SetListViewShowSelectCursor(_page == Page::Offers);
    if (_page == Page::Names)
        _menuUI.SetHints(
            {{Hint::MenuConfirm, market, BuyNo::MARKET_MENU_ITEM_NAME_SELECT, _names.HasListViewSelectCursor()},
             MenuButtonHints::Back,
             MenuButtonHints::SubMenu});
    else if (_page == Page::Offers)
        _menuUI.SetHints(
            {{Hint::MenuConfirm, market, BuyNo::MARKET_MENU_EXHIBIT_BUY, _offers.HasListViewSelectCursor()},
             MenuButtonHints::Back,
             {Hint::MenuContext2, &FieldMessageResource::fieldMessage, FieldMsgNo::FIELD_MSG_SORT_BUTTON}});
    else
        _menuUI.SetHints(MenuButtonHints::GetForAnswers());
}

void MarketStateBuy::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    // Offers use both axes: vertical steps move the cursor, and horizontal ones turn the page
    // through TurnPage, so they count towards the search limit like the page buttons.
    if (_page == Page::SubCategories)
        _subCategories.InputNavigationMove(event);
    else if (_page == Page::Names)
        _names.InputNavigationMove(event);
    else if (event.GetStepX() == 0)
        _offers.InputNavigationMove(event);
    else if (event.wasPressed) // holding the key turns only one page
        TurnPage(_offers.pageControl.GetPageAfter(event.GetStepX()));
}

void MarketStateBuy::OnInputNavigationSubmit() {
    if (_page == Page::SubCategories)
        _subCategories.InputNavigationSubmit();
    else if (_page == Page::Names)
        _names.InputNavigationSubmit();
    else
        _offers.InputNavigationSubmit();
}

void MarketStateBuy::OnInputNavigationContext2() {
    // Has to agree with the key hints in ShowHints: sorting for the offers, the sub menu for the
    // item types. Sub-categories have neither.
    if (_page == Page::Offers)
        OpenOfferSort();
    else if (_page == Page::Names)
        _nameSortFilter.OpenSubMenu();
}

} // namespace game
