#include "menus/equip/UIEquipItemStatus.h"

#include "core/const/msgno/JobWeaponMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipPassiveData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobWeaponPassiveData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"
#include "menus/status/profile/UIProfileItem.h"
#include "ui/menuwidgets/preview/LegacyUIEquipParameter.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

using StatusText = StatusMenuMsgNo;

constexpr std::int32_t equipItemCells = 30, equipRecycleVersion = 110;
constexpr float equipItemAreaWidth = 470, equipItemLineHeight = 42, equipItemFirstLine = 24, equipItemColumn1 = 55,
                equipItemColumn2 = 290;
constexpr float equipItemNumberWidth = 135, equipItemTextWidth = 340;

float GetEquipItemLineY(std::int32_t line) {
    return -equipItemFirstLine - equipItemLineHeight * static_cast<float>(line);
}

} // namespace

UIEquipItemStatus::UIEquipItemStatus(engine::RectTransform& parent, const StatusMenuContext& context)
    : LegacyUIObjectBase(parent, "ItemStatus"),
      _context(context),
      _baseFrameImage(StatusMenuParts::CreateImage(LegacyUIRawImage::ImageType::NinePatch, GetTransform(),
                                                   StatusMenuParts::Frame, *context.fieldContext.uiCreator)),
      _scrollArea(GetTransform(), "ScrollArea") {
    const LegacyUICreator& uiCreator = *context.fieldContext.uiCreator;
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, 100, 40, equipItemAreaWidth, 330,
                                       *this, uiCreator);
    _scrollArea.CreateMenuItems(equipItemCells, [&] {
        return std::make_unique<UIProfileItem>(_scrollArea.GetContentRectTransform(), uiCreator);
    });
    _explanationText = StatusMenuParts::CreateText(_scrollArea.GetContentRectTransform(),
                                                   {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                                                    .size = {equipItemAreaWidth - 20, 66},
                                                    .alignment = engine::TextAnchor::UpperLeft,
                                                    .fontSize = 20},
                                                   uiCreator, true);
}

void UIEquipItemStatus::Destroy() {
    _scrollArea.Destroy();
    LegacyUIObjectBase::Destroy();
}

void UIEquipItemStatus::SetSize(float width, float height) {
    LegacyUIObjectBase::SetSize(width, height);
    _scrollArea.SetScrollAreaAndScrollbarSize(equipItemAreaWidth, height - 17);
    _baseFrameImage.SetSize(equipItemAreaWidth + 20, height);
}

void UIEquipItemStatus::SetStatus(const UniqueItemData& item, const ItemData& master, const ItemBag& cores) {
    _scrollArea.ClearData();
    _lineCount = 0;
    AddParameters(item);
    AddAbilities(item, master, cores);
    SetExplanation(master);
    _scrollArea.InitListSpecify();
}

void UIEquipItemStatus::AddParameters(const UniqueItemData& item) {
    const CharacterStatusEquipParameter worth =
        CharacterStatusUtil::GetEquipLevelupState(item, *_context.fieldContext.masterDatas);
    const auto add = [&](float x, std::int32_t name, std::int32_t value) {
        _scrollArea.AddData(
            {_context.GetText(name), TextUtil::GetNumberTextWithComma(value), {x, GetEquipItemLineY(_lineCount)}});
    };
    add(equipItemColumn1, StatusText::STATUS_MENU_HP, worth.maxHitPoint);
    ++_lineCount;
    const struct {
        std::int32_t attackName, attack, defenseName, defense;
    } pairs[] = {
        {StatusText::STATUS_MENU_DETAIL_ATTACK, worth.attack, StatusText::STATUS_MENU_DETAIL_DEFENSE, worth.defense},
        {StatusText::STATUS_MENU_DETAIL_MAGIC_ATTACK, worth.magicAttack, StatusText::STATUS_MENU_DETAIL_MAGIC_DEFENSE,
         worth.magicDefense},
        {StatusText::STATUS_MENU_DETAIL_FIRE_ATTACK, worth.attackElemental.fire,
         StatusText::STATUS_MENU_DETAIL_FIRE_DEFENSE, worth.defenseElemental.fire},
        {StatusText::STATUS_MENU_DETAIL_WATER_ATTACK, worth.attackElemental.water,
         StatusText::STATUS_MENU_DETAIL_WATER_DEFENSE, worth.defenseElemental.water},
        {StatusText::STATUS_MENU_DETAIL_EARTH_ATTACK, worth.attackElemental.earth,
         StatusText::STATUS_MENU_DETAIL_EARTH_DEFENSE, worth.defenseElemental.earth},
        {StatusText::STATUS_MENU_DETAIL_WIND_ATTACK, worth.attackElemental.wind,
         StatusText::STATUS_MENU_DETAIL_WIND_DEFENSE, worth.defenseElemental.wind}};
    for (const auto& [attackName, attack, defenseName, defense] : pairs) {
        add(equipItemColumn1, attackName, attack);
        add(equipItemColumn2, defenseName, defense);
        ++_lineCount;
    }
}

void UIEquipItemStatus::AddText(std::string name, std::string value) {
    if (!value.empty())
        _scrollArea.AddData(
            {std::move(name), std::move(value), {equipItemColumn1, GetEquipItemLineY(_lineCount++)}, true});
}

void UIEquipItemStatus::AddAbilities(const UniqueItemData& item, const ItemData& master, const ItemBag& cores) {
    const FieldContext& field = _context.fieldContext;
    const FieldMessageResource& message = *field.messageResource;
    const MasterDatas& tables = *field.masterDatas;
    if (const EquipPassiveData* const passive =
            tables.masterEquipPassiveData->GetById(CharacterStatusUtil::GetAbilityId(item, master, tables)))
        for (const std::string& name : passive->names)
            AddText(_context.GetText(StatusText::STATUS_MENU_MSG_STATUS_PASSIVE_TYPE_EQUIP), name);
    for (const JobWeaponAbilityParameter& ability : item.jobWeaponAbilities) {
        const auto* const category = tables.masterJobWeaponPassiveData->GetById(ability.abilityCategoryId);
        const AbilityEffectData* const effect = tables.masterAbilityEffectData->GetById(ability.abilityEffectId);
        if (category && !category->name.empty())
            AddText(
                message.jobWeaponMessage.GetMessage(JobWeaponMsgNo::JOBWEAPON_ACASIC_WEAPON_NAME),
                category->name + (effect ? TextUtil::GetAbillityEffectValue(*effect, message.statusMenuMessage) : ""));
    }
    if (_context.IsNetworkVersionLater(equipRecycleVersion))
        for (auto& ability : LegacyUIEquipParameter::GetRecycleAbility(item, message, tables))
            AddText(_context.GetText(StatusText::STATUS_MENU_MSG_STATUS_PASSIVE_TYPE_EQUIP_RECYCLE),
                    std::move(ability.value));
    for (auto& slot : LegacyUIEquipParameter::GetItemSlot(item, message, cores, tables))
        AddText(std::move(slot.title), std::move(slot.value));
}

void UIEquipItemStatus::SetExplanation(const ItemData& master) {
    constexpr float margin = 10;
    _explanationText->SetText(master.explanation +
                              (master.detailExplanation.empty() ? "" : "\n\n" + master.detailExplanation));
    const float height = _explanationText->GetPreferredHeightForCustom(),
                top = GetEquipItemLineY(_lineCount) + equipItemLineHeight / 2 - margin;
    _explanationText->GetRectTransform().SetSizeDelta({equipItemAreaWidth - 2 * margin, height});
    _explanationText->SetPosition(margin, top);
    _scrollArea.SetContentSize(equipItemAreaWidth, height + margin - top);
}

void UIEquipItemStatus::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    UIProfileItem& cell = _scrollArea.GetItem(viewIndex);
    const Row& row = _scrollArea.GetData(dataIndex);
    const float width = row.isText ? equipItemTextWidth : equipItemNumberWidth;
    cell.SetPosition2(row.pos.x, row.pos.y);
    cell.SetAlignment(row.isText ? engine::TextAnchor::MiddleLeft : engine::TextAnchor::MiddleRight);
    cell.SetBaseWidth(width);
    cell.SetBaseOffset(width / 2 + 35, 0);
    cell.SetName(row.name);
    cell.SetValue(row.value);
}

} // namespace game
