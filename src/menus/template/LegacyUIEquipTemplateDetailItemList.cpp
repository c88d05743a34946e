#include "menus/template/LegacyUIEquipTemplateDetailItemList.h"

#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"

namespace game {
namespace {

using DetailNo = StatusMenuMsgNo;
using Chapters = std::vector<LegacyUIItemHelpItemList::Chapter>;

// In the order of the page.
constexpr std::pair<EquipsIndex, std::int32_t> detailSlots[] = {
    {EquipsIndex::MainWeapon, DetailNo::EQUIP_TEMPLATE_DETAIL_RIGHT_ARM_TITLE},
    {EquipsIndex::SubWeapon, DetailNo::EQUIP_TEMPLATE_DETAIL_LEFT_ARM_TITLE},
    {EquipsIndex::Top, DetailNo::EQUIP_TEMPLATE_DETAIL_TOP_TITLE},
    {EquipsIndex::Bottom, DetailNo::EQUIP_TEMPLATE_DETAIL_BOTTOM_TITLE},
    {EquipsIndex::Head, DetailNo::EQUIP_TEMPLATE_DETAIL_HEAD_TITLE},
    {EquipsIndex::Accessory1, DetailNo::EQUIP_TEMPLATE_DETAIL_ACCE1_TITLE},
    {EquipsIndex::Accessory2, DetailNo::EQUIP_TEMPLATE_DETAIL_ACCE2_TITLE},
    {EquipsIndex::Accessory3, DetailNo::EQUIP_TEMPLATE_DETAIL_ACCE3_TITLE}};

std::string DescribeEntry(const EquipTemplate2Parameter& entry, EquipsIndex slot, const StatusMenuContext& context) {
    const auto item = entry.itemUniqueId == 0 ? nullptr : context.FindItem(entry.itemUniqueId, slot);
    const ItemData* const master = context.GetItemData(item.get());
    if (!master)
        return context.GetText(DetailNo::EQUIP_TEMPLATE_DETAIL_UNEQUIP_CONTENT);
    return TextUtil::GetItemName(*master, item->buildup, *context.fieldContext.messageResource);
}

} // namespace

LegacyUIEquipTemplateDetailItemList::LegacyUIEquipTemplateDetailItemList(engine::RectTransform& parent,
                                                                         const StatusMenuContext& context)
    : _context(context),
      _page(parent, *context.fieldContext.messageResource, *context.fieldContext.uiCreator),
      _equipButton(StatusMenuParts::CreateButton(_page.GetTransform(),
                                                 {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Right,
                                                  .position = {-80, 37},
                                                  .size = {130, 50},
                                                  .color = UIGlobal::IMAGE_COLOR_ORANGE,
                                                  .text = context.GetText(DetailNo::EQUIP_TEMPLATE_BUTTON_EQUIP)},
                                                 *context.fieldContext.uiCreator)) {
    LocateObjects();
}

void LegacyUIEquipTemplateDetailItemList::UpdateItemList(const EquipTemplate& set) {
    Chapters chapters;
    for (const auto& [slot, title] : detailSlots)
        if (const auto i = static_cast<std::size_t>(slot); i < set.MainEquips2.size())
            if (slot != EquipsIndex::Accessory3 || set.MainEquips2[i].itemUniqueId != 0)
                chapters.emplace_back(_context.GetText(title), DescribeEntry(set.MainEquips2[i], slot, _context));
    for (std::size_t i = 0; i < set.SubEquips2.size(); ++i)
        chapters.emplace_back(
            TextUtil::Replace(_context.GetText(DetailNo::EQUIP_TEMPLATE_DETAIL_SUB_EQUIP_TITLE), std::to_string(i + 1)),
            DescribeEntry(set.SubEquips2[i], static_cast<EquipsIndex>(i), _context));
    if (set.SkillDeck) {
        std::string skills;
        for (const std::int32_t id : *set.SkillDeck)
            if (const SkillData* const skill = _context.fieldContext.masterDatas->masterSkillData->GetById(id))
                skills.append(skills.empty() ? "" : "\n").append(skill->name);
        chapters.emplace_back(_context.GetText(DetailNo::EQUIP_TEMPLATE_DETAIL_SKILL_TITLE), skills);
    }
    _page.ShowChapters(chapters);
}

void LegacyUIEquipTemplateDetailItemList::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    constexpr float margin = 4, width = LegacyUIItemHelpItemList::Width, height = LegacyUIItemHelpItemList::Height;
    _page.SetPosition(-coords.getRightX() - width / 2 - margin,
                      coords.getBottomY() + height / 2 + margin - static_cast<float>(coords.getHeight()));
}

void LegacyUIEquipTemplateDetailItemList::StartOpenAnimation() {
    _isActive = true;
    _page.StartOpenAnimation();
    TotalizedEnableStatedChanged(true);
}
void LegacyUIEquipTemplateDetailItemList::StartCloseAnimation() {
    _isActive = false;
    _page.StartCloseAnimation();
    TotalizedEnableStatedChanged(false);
}
void LegacyUIEquipTemplateDetailItemList::TotalizedEnableStatedChanged(bool enabled) {
    _page.TotalizedEnableStatedChanged(enabled);
    _equipButton.SetEnableControl(enabled && _isActive);
}

} // namespace game
