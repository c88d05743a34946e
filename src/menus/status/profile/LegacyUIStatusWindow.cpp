/*
 * Lists status values in two columns inside a window that a button expands and collapses. The
 * Create methods fill _dataList with a before and an after value per row, UpdateStatus replaces
 * the after values of character rows, and each of them ends in CreateScrollList, which writes the
 * data into the widgets. Those widgets are made on demand by GetItem and kept in _itemList for
 * later lists, so the two lists can differ in length.
 */
#include "menus/status/profile/LegacyUIStatusWindow.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuParts.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

using ValueType = LegacyUIStatusWindow::StatusType;
using StatusLabel = StatusMenuMsgNo;

// The view is exactly two cells wide and not quite six rows high (320 / 54), so longer lists have
// to scroll.
constexpr float cellWidth = 265, cellHeight = 54, viewWidth = 530, viewHeight = 320;
constexpr engine::Color gainColor = engine::Color32(164, 197, 241, 255),
                        lossColor = engine::Color32(241, 164, 164, 255);

std::int32_t GetShownPower(const CharacterStatus& status, const GameConfigData& gameConfigData) {
    // The later version must be tested first. A version past both constants would otherwise stop
    // at the Version2 calculation.
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::newTotalPowerCalc2))
        return CharacterStatusUtil::GetTotalPowerForStatusVersion3(status);
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::newTotalPowerCalc))
        return CharacterStatusUtil::GetTotalPowerForStatusVersion2(status);
    return status.parameter.equipParam.GetTotalPower();
}

} // namespace

// Picks the raw value by type in 64 bits, then limits it to the range from 0 to the largest 32-bit
// integer. A negative elemental value, for instance, is returned as 0.
std::int32_t LegacyUIStatusWindow::GetStatusValue(const CharacterStatus& status, StatusType type,
                                                  const GameConfigData& gameConfigData) {
    // Added to the stored limits, which count from these bases: a stored damage limit of 0 gives
    // 1000, and a stored attack count limit of 6 gives 10.
    constexpr std::int32_t leastDamageLimit = 1000, leastAttackCount = 4;
    const CharacterStatusEquipParameter& worn = status.parameter.equipParam;
    const ElementalData &attack = worn.attackElemental, &defense = worn.defenseElemental;
    const auto get = [&]() -> std::int64_t {
        switch (type) {
            case ValueType::Exp:
                return status.growth.baseExp;
            case ValueType::NextExp:
                // If baseExp is 700 and baseNextExp is 500, this is -200, which the clamp below
                // turns into 0. Widening first keeps the subtraction from overflowing.
                return std::int64_t{status.growth.baseNextExp} - status.growth.baseExp;
            case ValueType::HitPoint:
                // Hit points are never reported as less than 1, even if the equipment parameters
                // add up to 0 or below.
                return std::max(worn.maxHitPoint, 1);
            case ValueType::TotalPower:
                return GetShownPower(status, gameConfigData);
            case ValueType::Attack:
                return worn.attack;
            case ValueType::Defense:
                return worn.defense;
            case ValueType::MagicAttack:
                return worn.magicAttack;
            case ValueType::MagicDefense:
                return worn.magicDefense;
            case ValueType::AttackFire:
                return attack.fire;
            case ValueType::AttackWater:
                return attack.water;
            case ValueType::AttackEarth:
                return attack.earth;
            case ValueType::AttackWind:
                return attack.wind;
            case ValueType::DefenseFire:
                return defense.fire;
            case ValueType::DefenseWater:
                return defense.water;
            case ValueType::DefenseEarth:
                return defense.earth;
            case ValueType::DefenseWind:
                return defense.wind;
            case ValueType::DamageLimit:
                // Added in 64 bits, since a stored limit near the 32-bit maximum would overflow
                // here before the clamp could catch it.
                return std::int64_t{status.parameter.damageLimit} + leastDamageLimit;
            case ValueType::AttackCountLimit:
                // At least one attack remains: a stored -5 gives -1, which is raised to 1.
                return std::max<std::int64_t>(std::int64_t{status.parameter.attackCountLimit} + leastAttackCount, 1);
            // Types such as ID, Profile or Passive have no number to show.
            default:
                return 0;
        }
    };
    return static_cast<std::int32_t>(std::clamp<std::int64_t>(get(), 0, std::numeric_limits<std::int32_t>::max()));
}

std::int32_t LegacyUIStatusWindow::GetStatusTitle(StatusType type) {
    // Must follow the order of StatusType from Exp to AttackCountLimit without gaps, because the
    // index is computed from the enum value. A type added between those two needs an entry at the
    // same place.
    static constexpr std::int32_t titles[] = {StatusLabel::STATUS_MENU_MSG_STATUS_EXP,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_NEXT_EXP,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_HP,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_TOTAL_POWER,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_ATTACK,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_DEFENSE,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_MAGIC_ATTACK,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_MAGIC_DEFENSE,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_ATTACK_FIRE,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_ATTACK_WATER,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_ATTACK_EARTH,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_ATTACK_WIND,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_DEFENSE_FIRE,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_DEFENSE_WATER,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_DEFENSE_EARTH,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_DEFENSE_WIND,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_DAMAGE_LIMIT,
                                              StatusLabel::STATUS_MENU_MSG_STATUS_ATTACK_COUNT_LIMIT};
    // Attack is 8 and Exp is 4, so Attack reads titles[4]. Types outside the range give 0 and
    // never reach the table.
    return type >= ValueType::Exp && type <= ValueType::AttackCountLimit
               ? titles[static_cast<std::size_t>(type) - static_cast<std::size_t>(ValueType::Exp)]
               : 0;
}

// The message resource and the UI creator are kept as references and used whenever rows are made
// or filled, so both must outlive the window.
LegacyUIStatusWindow::LegacyUIStatusWindow(UICanvas& uiCanvas, const FieldMessageResource& message,
                                           const LegacyUICreator& uiCreator)
    : LegacyUIObjectBase(uiCanvas.getTransform(), "StatusWindow"),
      _message(message),
      _uiCreator(uiCreator),
      _windowImage(LegacyUIRawImage::ImageType::NinePatch, uiCreator),
      _openCloseButton(LegacyUIRawImage::ImageType::Normal, uiCreator),
      _scrollArea(GetTransform(), "ScrollArea") {
    SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    SetSize(Width, Height);
    _windowImage.SetParent(GetTransform());
    // The scroll area is already a child by now, as the initialiser list creates it. Moving the
    // background to the front of the child order keeps it behind the list.
    _windowImage.GetRectTransform().SetSiblingIndex(0);
    _windowImage.SetPart(UIResource::COMMON_2, 968, 328, 56, 72);
    _windowImage.SetNinePatchBorder(24, 40, 24, 24);
    _windowImage.SetSize(Width, Height);
    _titleText = StatusMenuParts::CreateText(GetTransform(),
                                             {.anchor = RectTransformAnchor::Top,
                                              .position = {0, -25},
                                              .size = {300, 22},
                                              .alignment = engine::TextAnchor::MiddleCenter},
                                             uiCreator);
    _titleText->SetText(message.statusMenuMessage.GetMessage(StatusLabel::STATUS_MENU_MSG_STATUS_TITLE));
    _openCloseButton.SetParent(GetTransform());
    _openCloseButton.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    _openCloseButton.baseImage.SetPart(UIResource::COMMON_2, 880, 400, 72, 72);
    _openCloseButton.SetSizeAndColliderSize(72, 72);
    _openCloseButton.SetPosition(-28, -11);
    // The window passes itself as the listener, but its callbacks are empty: CreateScrollList
    // fills the rows directly.
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical,
                                       static_cast<std::int32_t>(cellWidth), static_cast<std::int32_t>(cellHeight),
                                       viewWidth, viewHeight, *this, uiCreator);
    // Each row has widgets of its own from GetItem, so the list must not recycle cells while
    // scrolling.
    _scrollArea.SetReuse(false);
    _scrollArea.SetPosition(0, -13);
}

void LegacyUIStatusWindow::Destroy() {
    // The scroll area hangs below this object's transform, so it is destroyed before the base
    // class cleans up.
    _scrollArea.Destroy();
    LegacyUIObjectBase::Destroy();
}

void LegacyUIStatusWindow::SetActiveWindow(bool open) {
    // The open/close button is left out on purpose, since it is the way to expand the window
    // again. The rows keep their contents while hidden.
    _isOpen = open;
    _windowImage.SetActive(open);
    _titleText->SetActive(open);
    _scrollArea.SetActive(open);
}

void LegacyUIStatusWindow::Update() {
    if (_isOpen)
        _scrollArea.Update();
    // Checked even when the window is collapsed, or it could never be opened again.
    if (!_openCloseButton.GetPushedFlag())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    SetActiveWindow(!_isOpen);
}

// Affects scrolling only; this call doesn't touch the open/close button.
void LegacyUIStatusWindow::SetEnabled(bool enabled) { _scrollArea.SetEnableControl(enabled); }

void LegacyUIStatusWindow::CreateStatus(const CharacterStatus& status, const GameConfigData& gameConfigData) {
    // Starts a new baseline: before and after are equal, so no differences are shown until
    // UpdateStatus finds another value.
    _dataList.clear();
    for (const StatusType type : CharacterStatusTypes) {
        const std::int32_t value = GetStatusValue(status, type, gameConfigData);
        _dataList.push_back({type, GetStatusTitle(type), value, value});
    }
    CreateScrollList();
}

void LegacyUIStatusWindow::UpdateStatus(const CharacterStatus& status, const GameConfigData& gameConfigData) {
    // The before values stay those of the last CreateStatus, so differences don't add up over
    // several calls. If attack goes from 100 to 120 and then to 110, the rows show a gain of 20
    // and then of 10. Item rows have the type None and are skipped.
    for (UIStatusItemListData& row : _dataList)
        if (row.statusType != StatusType::None)
            row.afterValue = GetStatusValue(status, row.statusType, gameConfigData);
    CreateScrollList();
}

void LegacyUIStatusWindow::CreateItemStatus(const ItemData& item) {
    const CharacterStatusEquipParameter& status = item.status;
    const ElementalData &attack = status.attackElemental, &defense = status.defenseElemental;
    // Item values are taken as they are, without the limits of GetStatusValue, so a negative bonus
    // keeps its sign and 0 hit points stay 0.
    const std::pair<std::int32_t, std::int32_t> rows[] = {
        {StatusLabel::STATUS_MENU_MSG_STATUS_HP, status.maxHitPoint},
        {StatusLabel::STATUS_MENU_MSG_STATUS_ATTACK, status.attack},
        {StatusLabel::STATUS_MENU_MSG_STATUS_DEFENSE, status.defense},
        {StatusLabel::STATUS_MENU_MSG_STATUS_MAGIC_ATTACK, status.magicAttack},
        {StatusLabel::STATUS_MENU_MSG_STATUS_MAGIC_DEFENSE, status.magicDefense},
        {StatusLabel::STATUS_MENU_MSG_STATUS_ATTACK_FIRE, attack.fire},
        {StatusLabel::STATUS_MENU_MSG_STATUS_ATTACK_WATER, attack.water},
        {StatusLabel::STATUS_MENU_MSG_STATUS_ATTACK_EARTH, attack.earth},
        {StatusLabel::STATUS_MENU_MSG_STATUS_ATTACK_WIND, attack.wind},
        {StatusLabel::STATUS_MENU_MSG_STATUS_DEFENSE_FIRE, defense.fire},
        {StatusLabel::STATUS_MENU_MSG_STATUS_DEFENSE_WATER, defense.water},
        {StatusLabel::STATUS_MENU_MSG_STATUS_DEFENSE_EARTH, defense.earth},
        {StatusLabel::STATUS_MENU_MSG_STATUS_DEFENSE_WIND, defense.wind}};
    _dataList.clear();
    // The type None keeps a later UpdateStatus from overwriting these rows with a character's
    // values.
    for (const auto& [title, value] : rows)
        _dataList.push_back({StatusType::None, title, value, value});
    CreateScrollList();
}

LegacyUIStatusWindow::LegacyUIStatusItem& LegacyUIStatusWindow::GetItem(std::size_t index) {
    constexpr auto upperLeft = RectTransformAnchor::Top | RectTransformAnchor::Left;
    engine::RectTransform& content = _scrollArea.GetContentRectTransform();
    // Adds rows until the index exists and never removes any. The returned reference is valid
    // until the next call that adds a row, because the vector may then move its elements.
    while (_itemList.size() <= index) {
        const auto cell = static_cast<float>(_itemList.size());
        const auto column = static_cast<float>(_itemList.size() % 2);
        // Cells fill from left to right, then downwards, where y is negative. Cell 5 has column 1,
        // so its corner is at x = 265 and y = -54 * (5 - 1) / 2 = -108, next to cell 4 at x = 0.
        const engine::Vector2 corner{cellWidth * column, -cellHeight * (cell - column) / 2};
        // Positions are relative to the cell's corner. The title shares the badge's position, with
        // the value below it on the left and the change on the right.
        const auto createText = [&](engine::Vector2 position, engine::TextAnchor alignment) {
            return engine::Ref<CustomText>(StatusMenuParts::CreateText(
                content,
                {.anchor = upperLeft, .position = corner + position, .size = {150, 22}, .alignment = alignment},
                _uiCreator, true));
        };
        LegacyUIRawImage badge(LegacyUIRawImage::ImageType::NinePatchClipRect, _uiCreator);
        badge.SetParent(content);
        badge.SetPart(UIResource::COMMON_2, 848, 328, 40, 32);
        badge.SetNinePatchBorder(16, 0, 16, 0);
        badge.SetAnchor(upperLeft);
        badge.SetSize(164, 32);
        badge.SetPosition(corner.x + 86, corner.y - 16);
        // The order must match the members of LegacyUIStatusItem: badge, title, value, change. The
        // three texts have the same type, so the compiler wouldn't notice a mix-up.
        _itemList.push_back({std::move(badge), createText({86, -16}, engine::TextAnchor::MiddleCenter),
                             createText({37, -43}, engine::TextAnchor::MiddleLeft),
                             createText({257, -43}, engine::TextAnchor::MiddleRight)});
    }
    return _itemList[index];
}

void LegacyUIStatusWindow::CreateScrollList() {
    // Runs over the longer of the two lists, so that leftover rows get hidden. When 13 item rows
    // follow 16 character rows, rows 13 to 15 are switched off.
    for (std::size_t i = 0; i < std::max(_dataList.size(), _itemList.size()); ++i) {
        LegacyUIStatusItem& item = GetItem(i);
        const bool isShown = i < _dataList.size();
        item.titleImage.SetActive(isShown);
        for (const auto* const text : {&item.titleText, &item.valueText, &item.changeValueText})
            (*text)->SetActive(isShown);
        // A leftover row has no entry in _dataList, so it must not get any further.
        if (!isShown)
            continue;
        const UIStatusItemListData& row = _dataList[i];
        item.titleText->SetText(_message.statusMenuMessage.GetMessage(row.titleNo));
        // Has to follow SetText, because the scale depends on the width of the new title.
        CustomTextExtension::FitScaleByTextWidth(*item.titleText);
        item.valueText->SetText(std::to_string(row.beforeValue));
        // This can't overflow: character values lie between 0 and the 32-bit maximum, and in item
        // rows both values are equal.
        const std::int32_t change = row.afterValue - row.beforeValue;
        // Must come after the loop above, which has just activated this text along with the
        // others.
        item.changeValueText->SetActive(change != 0);
        item.changeValueText->SetColor(change > 0 ? gainColor : lossColor);
        // A gain is put into a message text that takes the number. A loss already has its minus
        // sign from to_string, and the 0 of an unchanged row is hidden.
        item.changeValueText->SetText(
            change > 0 ? TextUtil::Replace(_message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_EQUIP_ADD_NUM),
                                           std::to_string(change))
                       : std::to_string(change));
    }
    // Rounds up, so that an odd last cell gets a row of its own: 13 values need 7 rows, a height
    // of 378, and 16 values need 8 rows, a height of 432.
    _scrollArea.SetContentSize(viewWidth, cellHeight * static_cast<float>((_dataList.size() + 1) / 2));
    _scrollArea.InitListSpecify(0);
}

} // namespace game
