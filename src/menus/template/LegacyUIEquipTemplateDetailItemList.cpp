/*
 * Shows a saved equipment set as a page of text chapters, with a button to wear it.
 * UpdateItemList() goes through the slots; DescribeEntry() looks up each item in the player's
 * inventory and collects its cores on the way, which ListCores() then counts for the last chapter.
 * Page and button are enabled together, but the button also requires the page to be open.
 */
#include "menus/template/LegacyUIEquipTemplateDetailItemList.h"

#include "core/const/msgno/BoxGachaMenuMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/text/EquipSlotText.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "ui/panel/UIGlobal.h"

#include <map>
#include <tuple>

namespace game {
namespace {

using DetailNo = StatusMenuMsgNo;
using Chapters = std::vector<LegacyUIItemHelpItemList::Chapter>;

// The names of the slots, in display order.
constexpr std::pair<EquipsIndex, std::int32_t> detailSlots[] = {
    {EquipsIndex::MainWeapon, DetailNo::EQUIP_TEMPLATE_DETAIL_RIGHT_ARM_TITLE},
    {EquipsIndex::SubWeapon, DetailNo::EQUIP_TEMPLATE_DETAIL_LEFT_ARM_TITLE},
    {EquipsIndex::Top, DetailNo::EQUIP_TEMPLATE_DETAIL_TOP_TITLE},
    {EquipsIndex::Bottom, DetailNo::EQUIP_TEMPLATE_DETAIL_BOTTOM_TITLE},
    {EquipsIndex::Head, DetailNo::EQUIP_TEMPLATE_DETAIL_HEAD_TITLE},
    {EquipsIndex::Accessory1, DetailNo::EQUIP_TEMPLATE_DETAIL_ACCE1_TITLE},
    {EquipsIndex::Accessory2, DetailNo::EQUIP_TEMPLATE_DETAIL_ACCE2_TITLE},
    {EquipsIndex::Accessory3, DetailNo::EQUIP_TEMPLATE_DETAIL_ACCE3_TITLE}};

// Returns the text for the item saved in a slot, and adds the item's cores to `cores`.
std::string DescribeEntry(const EquipTemplate2Parameter& entry, const StatusMenuContext& context, ItemBag& cores) {
    const FieldContext& field = context.fieldContext;
    const Inventory& inventory = field.userData->inventory;
    EquipInventoryType place{};
    // Also stores in place which inventory holds the item, because its cores are looked up in the
    // bag for that place.
    const auto item = CharacterStatusUtil::GetEquipItem(entry.itemUniqueId, inventory, &place);
    const ItemData* const master = context.GetItemData(item.get());
    // An item that can't be found, or has no master data, reads like an empty slot.
    if (!master)
        return "  " + context.GetText(DetailNo::EQUIP_TEMPLATE_DETAIL_UNEQUIP_CONTENT);
    const ItemBag& bag = CharacterStatusUtil::GetEquipItemBag(place, inventory);
    // Cores that are missing or have no master data are left out. ListCores() depends on this, as
    // it reads the master data of each core without a test.
    for (const ItemSlotData& slot : item->itemSlotDatas)
        if (const auto core = bag.GetItemData(slot.uniqueId); core && context.GetItemData(core.get()))
            cores.items.push_back(core);
    return "  " + TextUtil::GetItemName(*master, item->buildup, *field.messageResource) +
           EquipSlotText::List(*item, bag, *field.messageResource, *field.masterDatas, "\n    ");
}

// Returns the text for all cores, with a line for each type.
std::string ListCores(const ItemBag& cores, const StatusMenuContext& context) {
    const FieldMessageResource& message = *context.fieldContext.messageResource;
    std::map<std::tuple<ItemFamily, std::int32_t, std::int32_t>, std::int32_t> counts; // by type and level
    // The key sorts the lines by family, then item, then level. A new count starts at 0, so three
    // cores of one item with levels 1, 1 and 2 give two lines, with the counts 2 and 1.
    for (const auto& core : cores.items)
        ++counts[{context.GetItemData(core.get())->itemFamily, core->itemId, core->buildup}];
    std::string list;
    for (const auto& [kind, count] : counts) {
        const auto& [family, id, level] = kind;
        const ItemData& master = *context.fieldContext.masterDatas->masterItemData->GetById(id);
        list.append(list.empty() ? "  " : "\n  ")
            .append(TextUtil::Replace(message.boxGachaMenuMessage.GetMessage(
                                          BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_LINEUP_ITEM_NAME_AND_STACK),
                                      TextUtil::GetItemName(master, level, message), std::to_string(count)));
    }
    // Without cores, the chapter says so instead of staying blank.
    return list.empty() ? "  " + context.GetText(DetailNo::EQUIP_TEMPLATE_DETAIL_EQUIP_SLOT_CORE_NOT_SET_CONTENT)
                        : list;
}

} // namespace

// The button is attached to the page's transform, so _page must stay declared before _equipButton:
// members are initialized in the order of their declaration.
LegacyUIEquipTemplateDetailItemList::LegacyUIEquipTemplateDetailItemList(engine::RectTransform& parent,
                                                                         const StatusMenuContext& context)
    : _context(context),
      _page(parent, *context.fieldContext.messageResource, *context.fieldContext.uiCreator),
      _equipButton(StatusMenuParts::CreateButton(_page.GetTransform(),
                                                 {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Right,
                                                  .position = {-80, 37},
                                                  .size = {130, 50},
                                                  .touch = {130, 80},
                                                  .color = UIGlobal::IMAGE_COLOR_ORANGE,
                                                  .text = context.GetText(DetailNo::EQUIP_TEMPLATE_BUTTON_EQUIP)},
                                                 *context.fieldContext.uiCreator)) {
    _page.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::None);
    _page.SetAnchor(RectTransformAnchor::Bottom | RectTransformAnchor::Right);
    // The page's own close button serves as the back button. It takes the y position, size and
    // touch area of the equip button; the touch area is higher than the button, 80 against 50.
    LegacyUIRawImageButton& back = _page.GetCloseButton();
    back.SetPosition(-460, 37);
    back.SetSize(130, 50);
    back.SetColliderSize(130, 80);
    back.SetFontSize(22);
    back.SetText(context.GetText(DetailNo::EQUIP_TEMPLATE_DETAIL_BACK));
}

void LegacyUIEquipTemplateDetailItemList::UpdateItemList(const EquipTemplate& set) {
    Chapters chapters;
    ItemBag cores; // cores of all saved items
    // The table gives the order on the page, while the slot is the index in MainEquips2. Slots
    // beyond the end of the list are left out. An empty slot still gets a chapter, except
    // Accessory3, which appears only if an item is saved in it.
    for (const auto& [slot, title] : detailSlots)
        if (const auto i = static_cast<std::size_t>(slot); i < set.MainEquips2.size())
            if (slot != EquipsIndex::Accessory3 || set.MainEquips2[i].itemUniqueId != 0)
                chapters.emplace_back(_context.GetText(title), DescribeEntry(set.MainEquips2[i], _context, cores));
    for (std::size_t i = 0; i < set.SubEquips2.size(); ++i)
        chapters.emplace_back(
            TextUtil::Replace(_context.GetText(DetailNo::EQUIP_TEMPLATE_DETAIL_SUB_EQUIP_TITLE), std::to_string(i + 1)),
            DescribeEntry(set.SubEquips2[i], _context, cores));
    // A set without a deck gets no skill chapter. With one, the chapter appears even if none of
    // its skills has master data; such skills are skipped.
    if (set.SkillDeck) {
        std::string skills;
        for (const std::int32_t id : *set.SkillDeck)
            if (const SkillData* const skill = _context.fieldContext.masterDatas->masterSkillData->GetById(id))
                skills.append(skills.empty() ? "  " : "\n  ").append(skill->name);
        chapters.emplace_back(_context.GetText(DetailNo::EQUIP_TEMPLATE_DETAIL_SKILL_TITLE), skills);
    }
    // Has to follow both loops over the equipment, since they fill the list of cores.
    chapters.emplace_back(_context.GetText(DetailNo::EQUIP_TEMPLATE_DETAIL_EQUIP_SLOT_CORE_TITLE),
                          ListCores(cores, _context));
    _page.ShowChapters(chapters);
}

void LegacyUIEquipTemplateDetailItemList::StartOpenAnimation() {
    // Must be set before TotalizedEnableStatedChanged(), which reads it; otherwise the equip
    // button would stay disabled on the open page.
    _isActive = true;
    _page.StartOpenAnimation();
    TotalizedEnableStatedChanged(true);
}
void LegacyUIEquipTemplateDetailItemList::StartCloseAnimation() {
    // Turns the equip button off as soon as closing begins. IsActive() is false from here on, so
    // only IsAnimation() tells whether the page is still moving.
    _isActive = false;
    _page.StartCloseAnimation();
    TotalizedEnableStatedChanged(false);
}
void LegacyUIEquipTemplateDetailItemList::TotalizedEnableStatedChanged(bool enabled) {
    _page.TotalizedEnableStatedChanged(enabled);
    // If the owner enables its controls while this page is closed, _isActive keeps the equip
    // button disabled.
    _equipButton.SetEnableControl(enabled && _isActive);
}

} // namespace game
