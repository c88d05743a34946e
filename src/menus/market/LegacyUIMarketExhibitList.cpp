/*
 * Decides which bag items can be sold and keeps the list window in step with the bag.
 * UpdateItemList passes every candidate through Check and remembers the bag's revision; Update
 * compares that revision each frame and refills on a change. The ListType fixed at construction
 * selects both the texts and the selling rule. The owner is told of changes through onSorted and
 * onRefilled, which must be assigned before they can fire, since calling an empty std::function
 * throws.
 */
#include "menus/market/LegacyUIMarketExhibitList.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/MarketMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/market/UIMarketMenu.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using BagListNo = ItemMenuMsgNo;

// Takes the context and type as parameters because it runs while the list's members are still
// being initialized. Only the first text depends on the type.
ItemPickList::Texts GetSaleTexts(const FieldContext& context, LegacyUIMarketExhibitList::ListType type) {
    const FieldMessageResource& messages = *context.messageResource;
    return {type == LegacyUIMarketExhibitList::ListType::Exhibit
                ? messages.marketMenuMessage.GetMessage(MarketMenuMsgNo::MARKET_MENU_EXHIBIT_EXHIBIT)
                : messages.itemMenuMessage.GetMessage(BagListNo::ITEM_MENU_MSG_BUTTON_TRADEIN),
            messages.itemMenuMessage.GetMessage(BagListNo::ITEM_MENU_MSG_BUTTON_REMOVE)};
}

} // namespace

// Members are initialized in the order of their declaration, and this relies on it: _items reads
// _context, and _sortFilter gets its order from GetList(), which goes through _items.
LegacyUIMarketExhibitList::LegacyUIMarketExhibitList(UIMarketMenu& menuUI, ListType type)
    : _context(menuUI.GetFieldContext()),
      _type(type),
      _items(_context, GetSaleTexts(_context, type), menuUI.IsTouch()),
      _sortFilter(menuUI, GetList().GetOrder(),
                  {[](LegacyUISortFilterItem& popup) { popup.CreateItemFilterText(false, false); },
                   &LegacyUISortFilterItem::CreateItemSortText}) {
    GetList().SetTitle(_context.messageResource->itemMenuMessage.GetMessage(
        type == ListType::Exhibit ? BagListNo::ITEM_MENU_MSG_MENU_EXHIBIT : BagListNo::ITEM_MENU_MSG_MENU_TRADEIN));
    GetList().SetFilterButtonActive(true);
    GetList().SetSortButtonActive(true);
    // onSorted is looked up when the lambda runs, so the owner can assign it after construction.
    // The captured pointer requires this object to stay at its address.
    _sortFilter.onChanged = [this] { onSorted(); };
}

LegacyUIMarketExhibitList::~LegacyUIMarketExhibitList() { GetList().Destroy(); }

// List contents

ItemPickList::Listed LegacyUIMarketExhibitList::Check(const UniqueItemData& item, const ItemData& master) const {
    using Listed = ItemPickList::Listed;
    const ItemBag& bag = _context.userData->inventory.bag;
    // Exhibiting needs an item allowed in the bazar and without recycle abilities. Trading in only
    // needs the item not to be banned from it.
    const bool isWanted =
        _type == ListType::Exhibit ? master.IsBazar() && item.recycleAbilities.empty() : !master.banTradeInBazar;
    // Attached copies of a core count as in use, and the stack is hidden only when none is left
    // over: with a stack of 3, 2 attached still lists it, 3 hides it. Other items count as 0.
    const std::int32_t inUse = master.IsEquipSlotCore() ? bag.GetAttachEquipSlotCount(item.uniqueId) : 0;
    if (!isWanted || !master.IsShownInItemBag() || _context.saveData->GetEquipCharacterId(item.uniqueId) != 0 ||
        inUse >= item.stack)
        return Listed::No;
    // A locked weapon or armor stays visible but disabled. The lock has no effect on other kinds
    // of item.
    return item.locked && (master.IsWeapon() || master.IsArmor()) ? Listed::Disabled : Listed::Yes;
}

void LegacyUIMarketExhibitList::UpdateItemList(bool fromTop) {
    const ItemBag& bag = _context.userData->inventory.bag;
    _items.Fill([this](const UniqueItemData& item, const ItemData& master) { return Check(item, master); }, fromTop);
    // Recorded on every fill, including those requested from outside, so that Update doesn't
    // repeat the work for the same bag contents.
    _shownRevision = bag.GetRevision();
    // These numbers describe the whole bag, not the rows that passed Check.
    GetList().SetCount(bag.GetUIItemNum(*_context.masterDatas), bag.maxNum);
}

void LegacyUIMarketExhibitList::ShowTotal(TotalLine line, CostIconType icon, std::int32_t amount) {
    constexpr auto upperLeft = RectTransformAnchor::Top | RectTransformAnchor::Left;
    const float y = line == First ? -22 : -44;
    Total& total = _totals[line];
    // The widgets of a line are created on its first use and then kept; later calls replace just
    // the icon and the amount.
    if (!total.icon) {
        total.icon.emplace(
            GetList().GetTransform(),
            ImageLayout{
                .slot = UIPreset::GetCommonTexture(), .anchor = upperLeft, .position = {50, y}, .size = {26, 26}},
            *_context.uiCreator);
        total.text = CustomTextExtension::Place(_context.uiCreator->CreateText(), GetList().GetTransform(),
                                                {.anchor = upperLeft,
                                                 .position = {64, y},
                                                 .size = {130, 22},
                                                 .pivot = {0, 0.5f},
                                                 .alignment = engine::TextAnchor::MiddleLeft});
    }
    LegacyUIUtil::SetCostIcon(icon, *total.icon);
    total.text->SetText(TextUtil::Replace(
        _context.messageResource->itemMenuMessage.GetMessage(BagListNo::ITEM_MENU_MSG_MENU_TICKET_COUNT),
        TextUtil::GetNumberTextWithComma(amount)));
}

// Per-frame update

bool LegacyUIMarketExhibitList::Update() {
    GetList().Update();
    // A bag change during an animation isn't lost: _shownRevision remains old, so the first frame
    // afterwards refills the list.
    if (IsAnimation())
        return false;
    if (_shownRevision != _context.userData->inventory.bag.GetRevision()) {
        // The refill comes before the button checks, so a popup opened in this frame works on
        // current rows. Passing false avoids asking for a jump to the top while the player is
        // browsing.
        UpdateItemList(false);
        onRefilled();
    }
    // If both buttons were pushed in the same frame, the filter wins.
    if (GetList().GetFilterButtonPushedFlag())
        _sortFilter.OpenFilter();
    else if (GetList().GetSortButtonPushedFlag())
        _sortFilter.OpenSort();
    else
        return true;
    return false;
}

// Input and closing

void LegacyUIMarketExhibitList::SetWidgetsEnabled(bool enabled) {
    // A request to enable is turned into a disable while the window isn't open.
    GetList().SetEnableControl(enabled && GetList().IsOpen());
}

void LegacyUIMarketExhibitList::StartCloseAnimation() {
    if (GetList().IsOpen())
        GetList().StartCloseAnimation();
}

} // namespace game
