#include "menus/equip/UIEquipItemStatus.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/JobWeaponMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/text/CharCode.h"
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
#include "ui/menuwidgets/preview/LegacyUIEquipParameter.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>

namespace game {
namespace {

using StatusText = StatusMenuMsgNo;

constexpr std::int32_t equipItemCells = 30;
constexpr float equipItemAreaWidth = 470, equipItemTextWidth = 264, equipItemExplanationWidth = 352,
                equipItemColumn1 = 115, equipItemColumn2 = 350;

float GetEquipItemLineY(std::int32_t line) { return -25 - 50 * static_cast<float>(line); }

} // namespace

// A label on a background of the same width, with a number or text beside it.
class UIEquipItemStatus::Cell final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 235, Height = 40;

    Cell(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
        : LegacyUITableViewItemBase(parent),
          _baseImage(StatusMenuParts::CreateImage(LegacyUIRawImage::ImageType::NinePatchClipRect, *rectTransform,
                                                  StatusMenuParts::Field, uiCreator)),
          _nameText(StatusMenuParts::CreateText(*rectTransform,
                                                {.anchor = RectTransformAnchor::Left,
                                                 .position = {18, 0},
                                                 .alignment = engine::TextAnchor::MiddleLeft,
                                                 .fontSize = 20},
                                                uiCreator, true)),
          _valueText(StatusMenuParts::CreateText(
              *rectTransform,
              {.anchor = RectTransformAnchor::Left, .position = {200, 0}, .alignment = engine::TextAnchor::MiddleRight},
              uiCreator, true)),
          _longText(StatusMenuParts::CreateText(*rectTransform,
                                                {.anchor = RectTransformAnchor::Left,
                                                 .position = {130, 0},
                                                 .size = {equipItemTextWidth, 22},
                                                 .alignment = engine::TextAnchor::MiddleLeft},
                                                uiCreator, true)) {
        SetSize(Width, Height);
        _baseImage.SetAnchor(RectTransformAnchor::Left);
        _baseImage.SetColor(engine::Color32(60, 60, 60, 255));
    }

    void SetData(const Row& row) {
        const float nameWidth = 10 * static_cast<float>(CharCode::GetStringLengthByte(row.name));
        SetPosition2(row.pos.x, row.pos.y);
        _baseImage.SetSize(nameWidth + 38, Height);
        _baseImage.SetPosition(nameWidth / 2 + 18, 0);
        _nameText->SetText(row.name);
        _valueText->SetText(row.isText ? "" : row.value);
        _longText->SetText(row.isText ? row.value : "");
        CustomTextExtension::FitScaleByTextWidth(*_longText);
    }

private:
    LegacyUIRawImage _baseImage;
    engine::Ref<CustomText> _nameText, _valueText, _longText;
};

UIEquipItemStatus::UIEquipItemStatus(engine::RectTransform& parent, const StatusMenuContext& context)
    : LegacyUIObjectBase(parent, "ItemStatus"),
      _context(context),
      _baseFrameImage(StatusMenuParts::CreateImage(LegacyUIRawImage::ImageType::NinePatch, GetTransform(),
                                                   StatusMenuParts::Frame, *context.fieldContext.uiCreator)),
      _scrollArea(GetTransform(), "ScrollArea") {
    const LegacyUICreator& uiCreator = *context.fieldContext.uiCreator;
    SetAnchor(RectTransformAnchor::Top);
    StatusMenuParts::CreateText(GetTransform(),
                                {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                                 .position = {22, -30},
                                 .alignment = engine::TextAnchor::MiddleLeft,
                                 .fontSize = 24},
                                uiCreator)
        .SetText(context.GetText(StatusText::EQUIP_DETAIL_MENU_LIMIT_STATUS));
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, Cell::Width, Cell::Height,
                                       equipItemAreaWidth, 330, *this, uiCreator);
    _scrollArea.CreateMenuItems(
        equipItemCells, [&] { return std::make_unique<Cell>(_scrollArea.GetContentRectTransform(), uiCreator); });
    _explanationText = StatusMenuParts::CreateText(
        _scrollArea.GetContentRectTransform(),
        {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left, .alignment = engine::TextAnchor::UpperLeft},
        uiCreator, true);
}

void UIEquipItemStatus::Destroy() {
    _scrollArea.Destroy();
    LegacyUIObjectBase::Destroy();
}

void UIEquipItemStatus::SetHeight(float height) {
    constexpr float width = 500;
    SetSize(width, height);
    _scrollArea.SetScrollAreaAndScrollbarSize(equipItemAreaWidth, height - 60);
    _scrollArea.SetPosition(0, -28);
    _baseFrameImage.SetSize(equipItemAreaWidth + 20, height - 43);
    _baseFrameImage.SetPosition(0, -28);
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
    add(equipItemColumn1, StatusText::STATUS_MENU_MSG_STATUS_HP, worth.maxHitPoint);
    ++_lineCount;
    const struct {
        std::int32_t attackName, attack, defenseName, defense;
    } pairs[] = {{StatusText::STATUS_MENU_MSG_STATUS_ATTACK, worth.attack, StatusText::STATUS_MENU_MSG_STATUS_DEFENSE,
                  worth.defense},
                 {StatusText::STATUS_MENU_MSG_STATUS_MAGIC_ATTACK, worth.magicAttack,
                  StatusText::STATUS_MENU_MSG_STATUS_MAGIC_DEFENSE, worth.magicDefense},
                 {StatusText::STATUS_MENU_MSG_STATUS_ATTACK_FIRE, worth.attackElemental.fire,
                  StatusText::STATUS_MENU_MSG_STATUS_DEFENSE_FIRE, worth.defenseElemental.fire},
                 {StatusText::STATUS_MENU_MSG_STATUS_ATTACK_WATER, worth.attackElemental.water,
                  StatusText::STATUS_MENU_MSG_STATUS_DEFENSE_WATER, worth.defenseElemental.water},
                 {StatusText::STATUS_MENU_MSG_STATUS_ATTACK_EARTH, worth.attackElemental.earth,
                  StatusText::STATUS_MENU_MSG_STATUS_DEFENSE_EARTH, worth.defenseElemental.earth},
                 {StatusText::STATUS_MENU_MSG_STATUS_ATTACK_WIND, worth.attackElemental.wind,
                  StatusText::STATUS_MENU_MSG_STATUS_DEFENSE_WIND, worth.defenseElemental.wind}};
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
            if (!name.empty())
                _scrollArea.AddData({name, "", {equipItemColumn1, GetEquipItemLineY(_lineCount++)}});
    for (const JobWeaponAbilityParameter& ability : item.jobWeaponAbilities) {
        const auto* const category = tables.masterJobWeaponPassiveData->GetById(ability.abilityCategoryId);
        const AbilityEffectData* const effect = tables.masterAbilityEffectData->GetById(ability.abilityEffectId);
        if (category && !category->name.empty())
            AddText(
                message.jobWeaponMessage.GetMessage(JobWeaponMsgNo::JOBWEAPON_ACASIC_WEAPON_NAME),
                category->name + (effect ? TextUtil::GetAbillityEffectValue(*effect, message.statusMenuMessage) : ""));
    }
    if (_context.IsNetworkVersionLater(NetworkVersionConstant::EquipRecycleVer))
        for (auto& ability : LegacyUIEquipParameter::GetRecycleAbility(item, message, tables))
            AddText(_context.GetText(StatusText::STATUS_MENU_MSG_STATUS_PASSIVE_TYPE_EQUIP_RECYCLE),
                    std::move(ability.value));
    for (auto& slot : LegacyUIEquipParameter::GetItemSlot(item, message, cores, tables))
        AddText(std::move(slot.title), std::move(slot.value));
}

void UIEquipItemStatus::SetExplanation(const ItemData& master) {
    constexpr float left = 97.5f, lineHeight = 22;
    const float y = GetEquipItemLineY(_lineCount);
    const std::string text =
        master.explanation + (master.detailExplanation.empty() ? "" : "\n\n" + master.detailExplanation);
    _scrollArea.AddData({_context.GetText(StatusText::PROFILE_MENU_EXPLANATION), "", {equipItemColumn1, y}});
    _explanationText->SetText(text);
    const float scale = LegacyUIUtil::GetMultiLineTextScale(text, equipItemExplanationWidth);
    const float height = std::max(3 * lineHeight, _explanationText->GetPreferredHeightForCustom());
    _explanationText->GetRectTransform().SetSizeDelta({equipItemExplanationWidth, height});
    _explanationText->GetTransform().SetLocalScale(engine::Vector3::One() * scale);
    _explanationText->SetPosition(left, y + lineHeight / 2);
    _scrollArea.SetContentSize(equipItemAreaWidth, scale * height - y);
}

void UIEquipItemStatus::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    _scrollArea.GetItem(viewIndex).SetData(_scrollArea.GetData(dataIndex));
}

} // namespace game
