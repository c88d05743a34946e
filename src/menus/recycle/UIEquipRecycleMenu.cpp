/*
 * Sets up the recycling menu's windows, fills its two lists and decides which windows are visible.
 * UpdateEquipList and UpdateItemList each hand a rule to an ItemPickList, which answers for an
 * item whether it is listed, listed but disabled, or left out. ShowWindows then slides the lists
 * and the info panel in or out, and IsAnimation tells when they have settled. The money window
 * stands apart: it opens in the constructor and closes in StartCloseAnimation.
 */
#include "menus/recycle/UIEquipRecycleMenu.h"

#include "core/const/msgno/EquipRecycleMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/equip/MasterEquipRecycleData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/SidePanelLayout.h"
#include "menus/recycle/EquipRecycleUtil.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"

namespace game {
namespace {

using RecycleListNo = EquipRecycleMenuMsgNo;

// The explanation and the info panel share this canvas, while the money window gets one of its
// own.
UICanvas& GetRecycleCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

ItemPickList::Texts GetPickTexts(const FieldContext& context, std::int32_t select, std::int32_t deselect) {
    const Message& messages = context.messageResource->equipRecycleMessage;
    return {messages.GetMessage(select), messages.GetMessage(deselect)};
}

// Starts an animation only if the window isn't already in the wanted state. ShowWindows can
// therefore be called again with the same values without restarting a slide.
template <class Window>
void SetOpen(Window& window, bool open) {
    if (open && !window.IsOpen())
        window.StartOpenAnimation();
    else if (!open && window.IsOpen())
        window.StartCloseAnimation();
}

// Gives the button the piece's buildup, the highest level its rarity allows at the current
// overLimit, and whether overLimit has reached the number of steps in the growth table. With 4
// steps, an overLimit of 4 passes true and 3 passes false. A rarity without an entry gives a
// highest level of 0. The row must have both uniqueData and masterData.
void ShowLevels(LegacyUIItemButton& button, const UIItemListData& row, const MasterDatas& masterDatas) {
    const std::int32_t limit = row.uniqueData->overLimit;
    const RarityBaseData* const rarity = masterDatas.masterRarityBaseData->GetById(row.masterData->rareRank);
    button.SetItemLevelOf(
        row.uniqueData->buildup, rarity ? rarity->GetItemLevelMax(limit) : 0,
        limit == masterDatas.masterEquipLimitBreakData->GetListCountByGrowthId(row.masterData->equipMaxstateId));
}

} // namespace

UIEquipRecycleMenu::UIEquipRecycleMenu(const FieldContext& context, bool isTouch)
    : _context(context),
      _uiMoneyWindow(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW), MoneyWindowType::Status,
                     *context.uiCreator, context.userData->inventory),
      _uiExplanationWindow(GetRecycleCanvas()),
      uiEquipRecycleInfo(GetRecycleCanvas(), context),
      uiEquipRecycleEquipList(context,
                              GetPickTexts(context, RecycleListNo::EQUIP_LIST_ITEM_BUTTON_SELECT,
                                           RecycleListNo::EQUIP_LIST_ITEM_BUTTON_DESELECT),
                              isTouch),
      uiEquipRecycleItemList(context,
                             GetPickTexts(context, RecycleListNo::ITEM_LIST_ITEM_BUTTON_SELECT,
                                          RecycleListNo::ITEM_LIST_ITEM_BUTTON_DESELECT),
                             isTouch) {
    // The buttons sit at offsets of -160, 0 and 160, so a width of 152 leaves a gap of 8 between
    // neighbours. A wider button needs wider offsets too.
    constexpr float buttonWidth = 152;
    const Message& field = context.messageResource->fieldMessage;
    LegacyUIItemList& equipment = uiEquipRecycleEquipList.GetList();
    equipment.SetEmptyText(GetText(RecycleListNo::EQUIP_LIST_EMPTY_TEXT));
    equipment.ShowButton(LegacyUIItemList::Filter, field.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON), buttonWidth,
                         0);
    equipment.ShowButton(LegacyUIItemList::Sort, field.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON), buttonWidth, 160);
    equipment.ShowButton(LegacyUIItemList::SpecialAction, GetText(RecycleListNo::EQUIP_LIST_CONVERT_BUTTON),
                         buttonWidth, -160);
    // Captures the context that the parameter refers to, not the parameter itself, so the callback
    // stays valid after the constructor as long as the context lives.
    uiEquipRecycleEquipList.onShow = [&context](LegacyUIItemButton& button, const UIItemListData& row) {
        ShowLevels(button, row, *context.masterDatas);
    };
    LegacyUIItemList& materials = uiEquipRecycleItemList.GetList();
    materials.SetEmptyText(GetText(RecycleListNo::ITEM_LIST_EMPTY_TEXT));
    materials.ShowButton(LegacyUIItemList::Back, GetText(RecycleListNo::ITEM_LIST_BACK_BUTTON), buttonWidth, -160);
    _uiMoneyWindow.StartOpenAnimation();
}

void UIEquipRecycleMenu::Destroy() {
    _uiMoneyWindow.Destroy();
    _uiExplanationWindow.Destroy();
    uiEquipRecycleInfo.Destroy();
    uiEquipRecycleEquipList.GetList().Destroy();
    uiEquipRecycleItemList.GetList().Destroy();
}

const std::string& UIEquipRecycleMenu::GetText(std::int32_t number) const {
    return _context.messageResource->equipRecycleMessage.GetMessage(number);
}

// Filling the lists

void UIEquipRecycleMenu::UpdateEquipList(ListType type, bool fromTop) {
    using Listed = ItemPickList::Listed;
    LegacyUIItemList& list = uiEquipRecycleEquipList.GetList();
    list.SetTitle(GetText(type == ListType::Custom      ? RecycleListNo::EQUIP_LIST_TITLE_CUSTOM
                          : type == ListType::Overlimit ? RecycleListNo::EQUIP_LIST_TITLE_OVERLIMIT
                                                        : RecycleListNo::EQUIP_LIST_TITLE_CONVERT));
    // The convert button belongs to one page, but the list is shared by three, so each filling has
    // to set it again.
    list.SetSpecialActionButtonActive(type == ListType::Convert);
    uiEquipRecycleEquipList.Fill(
        [this, type](const UniqueItemData& item, const ItemData& master) {
            const MasterDatas& masterDatas = *_context.masterDatas;
            // A piece whose rareRank has no rarity entry is left out, whichever action the list is
            // for.
            if (!masterDatas.masterRarityBaseData->GetById(master.rareRank))
                return Listed::No;
            if (type == ListType::Custom)
                return masterDatas.masterEquipRecycleAbilityBaseData->GetById(item.itemId) ? Listed::Yes : Listed::No;
            if (type == ListType::Overlimit)
                return EquipRecycleUtil::CanHaveMoreAbilities(item, masterDatas) ? Listed::Yes : Listed::No;
            if (!masterDatas.masterEquipRecycleConvertItemData->GetById(item.itemId))
                return Listed::No;
            // To be converted, a piece must have no character assigned (id 0), must not be
            // attached to an equip slot and must not be locked. A piece that fails this stays in
            // the list as disabled, whereas one that can't be converted at all was dropped above.
            const bool isFree =
                _context.saveData->GetEquipCharacterId(item.uniqueId) == 0 && !item.IsAttachEquipSlot() && !item.locked;
            return isFree ? Listed::Yes : Listed::Disabled;
        },
        fromTop);
    // Has to come after Fill, which determines the rows that are counted.
    list.SetCount(std::to_string(list.GetDataCount()));
}

// Expects Custom or Overlimit as the type, since converting uses no materials list here.
void UIEquipRecycleMenu::UpdateItemList(ListType type, const UniqueItemData& piece, bool fromTop) {
    using Listed = ItemPickList::Listed;
    const MasterDatas& masterDatas = *_context.masterDatas;
    LegacyUIItemList& list = uiEquipRecycleItemList.GetList();
    list.SetTitle(GetText(type == ListType::Custom ? RecycleListNo::ITEM_LIST_TITLE_CUSTOM
                                                   : RecycleListNo::ITEM_LIST_TITLE_OVERLIMIT));
    // Filling a list also sorts the bag, so use the sort order of the equipment list.
    list.SetSortType(uiEquipRecycleEquipList.GetList().GetSortType());
    // Depends on the piece alone, so it is worked out once and not for each item. If the piece
    // can't take more abilities, its overlimit materials remain visible but disabled.
    const Listed forMore = EquipRecycleUtil::CanHaveMoreAbilities(piece, masterDatas) ? Listed::Yes : Listed::Disabled;
    // May be null. The rule below then lists no custom material, because there is no category to
    // match.
    const ItemData* const kind = piece.GetItemData(masterDatas);
    uiEquipRecycleItemList.Fill(
        [&masterDatas, type, forMore, kind](const UniqueItemData& item, const ItemData&) {
            if (type == ListType::Overlimit)
                return masterDatas.masterEquipRecycleOverlimitItemData->GetById(item.itemId) ? forMore : Listed::No;
            const auto* const material = masterDatas.masterEquipRecycleCustomItemData->GetById(item.itemId);
            return material && kind && material->IsMatch(kind->itemCategory) ? Listed::Yes : Listed::No;
        },
        fromTop);
}

void UIEquipRecycleMenu::ShowExplanation(const std::string& text) { _uiExplanationWindow.SetMessage(text); }

// Visibility and layout

void UIEquipRecycleMenu::ShowWindows(bool equipList, bool itemList, bool info) {
    SetOpen(uiEquipRecycleEquipList.GetList(), equipList);
    SetOpen(uiEquipRecycleItemList.GetList(), itemList);
    SetOpen(uiEquipRecycleInfo, info);
}

void UIEquipRecycleMenu::Update() {
    // Passes the inventory on each frame, so a change in the player's money appears without a
    // separate notification.
    _uiMoneyWindow.SetStatus(_context.userData->inventory);
    uiEquipRecycleInfo.Update();
    uiEquipRecycleEquipList.GetList().Update();
    uiEquipRecycleItemList.GetList().Update();
}

void UIEquipRecycleMenu::LocateObjects(float bottom) {
    constexpr float moneyHeight = 80;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // Both lists get the same place, which works because they aren't shown together.
    for (ItemPickList* const list : {&uiEquipRecycleEquipList, &uiEquipRecycleItemList})
        LocateBesideSidePanel(list->GetList(), bottom);
    _uiMoneyWindow.LocateObject();
    constexpr float halfInfo = UIEquipRecycleEquipInfomation::Height / 2;
    // The position is that of the panel's centre, measured from the upper right. Take a top of 0,
    // a screen height of 600 and a half panel of 200. In landscape y is 200 - 0 + 80 - 600 = -320,
    // so the lower edge is at -520, 80 above the screen's end. In portrait y is -0 - 200 - 80 =
    // -280, which leaves the 80 free at the top instead.
    uiEquipRecycleInfo.SetPosition(
        -coords.getRightX() - UIEquipRecycleEquipInfomation::Width / 2,
        Hardware::IsLandscape() ? halfInfo - coords.getTopY() + moneyHeight - static_cast<float>(coords.getHeight())
                                : -coords.getTopY() - halfInfo - moneyHeight);
    _uiExplanationWindow.SetPosition();
}

void UIEquipRecycleMenu::SetEnableControl(bool enabled) {
    uiEquipRecycleInfo.SetEnableControl(enabled);
    uiEquipRecycleEquipList.GetList().SetEnableControl(enabled);
    uiEquipRecycleItemList.GetList().SetEnableControl(enabled);
}

// Covers the three windows that ShowWindows moves. The money window's animation isn't waited for.
bool UIEquipRecycleMenu::IsAnimation() const {
    return uiEquipRecycleInfo.IsAnimation() || uiEquipRecycleEquipList.GetList().IsAnimation() ||
           uiEquipRecycleItemList.GetList().IsAnimation();
}

void UIEquipRecycleMenu::StartCloseAnimation() {
    // ShowWindows doesn't handle the money window, so it is closed separately.
    _uiMoneyWindow.StartCloseAnimation();
    ShowExplanation("");
    ShowWindows(false, false, false);
}

} // namespace game
