#include "menus/smithing/LegacyUIBlackSmithItem.h"

#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/text/CharCode.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/player/item/BuildupUtil.h"
#include "data/player/item/UniqueItemData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>

namespace game {
namespace {

constexpr float smithButtonWidth = 104;

} // namespace

LegacyUIBlackSmithItem::LegacyUIBlackSmithItem(engine::RectTransform& parent, const FieldMessageResource& message,
                                               const LegacyUICreator& uiCreator)
    : LegacyUIItemButton(parent, message, uiCreator),
      _message(message),
      _lvMaxImage(*rectTransform, true, RectTransformAnchor::Top | RectTransformAnchor::Right, {-42, -34}, uiCreator),
      _slashText(CreateText({22, 22}, RectTransformAnchor::Top | RectTransformAnchor::Right,
                            engine::TextAnchor::MiddleCenter, {-71, -36}, UIPreset::GetNormalTextColor())) {
    _slashText->SetText(message.blacksmithMessage.GetMessage(BlackSmithMsgNo::SLASH));
    SetItemLevelPosition(-54, 0);
}

void LegacyUIBlackSmithItem::SetData(const UIBlackSmithItemData& row, const MasterDatas& masterDatas) {
    data = row;
    itemData = row;
    const ItemData& item = *row.masterData;
    SetItemName(item.name);
    SetItemExplanation(row.isNextDerivation ? "" : item.explanation);
    SetRareRank(item.rareRank);
    SetAwaken(item.awakenType);
    SetIcon();
    SetElementalIcon(item.elementalType);
    SetEquipPlayerType(row.equipPlayer);
    SetSlot();
    SetItemLocked();
    SetLevel(row, masterDatas);
}

void LegacyUIBlackSmithItem::SetLevel(const UIBlackSmithItemData& row, const MasterDatas& masterDatas) {
    const ItemData& item = *row.masterData;
    const UniqueItemData& owned = *row.uniqueData;
    const bool hasLevel = item.equipLevelupId != 0;
    const std::int32_t levelMax = hasLevel ? row.rarityBaseData->GetItemLevelMax(owned.overLimit) : 0;
    const std::int32_t limitBreaks =
        hasLevel ? masterDatas.masterEquipLimitBreakData->GetListCountByGrowthId(item.equipMaxstateId) : 0;
    SetItemLevel(BuildupUtil::GetLevel(owned), levelMax);
    SetLimitBreak(owned.overLimit, limitBreaks);
    _slashText->SetActive(levelMax > 0);
    _lvMaxImage.SetActive(levelMax > 0);
    _lvMaxImage.SetLevel(levelMax, owned.overLimit < limitBreaks ? levelMax + 1 : levelMax); // may still rise
}

void LegacyUIBlackSmithItem::ShowSelected(const UIBlackSmithItemData& row) {
    data->selected = row.selected;
    SetSelected(row.selected);
    if (!row.isNextDerivation)
        return SetButtonType(row.selected && !row.selectOnly ? ButtonType::Remove : ButtonType::Select);
    const std::string& text =
        _message.blacksmithMessage.GetMessage(BlackSmithMsgNo::BLACKSMITH_MENU_MSG_DERIVATION_CHART_LIST_SELECT);
    SetButtonText(text);
    SetButtonWidth(std::max(smithButtonWidth, 11 * static_cast<float>(CharCode::GetStringLengthByte(text)) + 38));
}

void LegacyUIBlackSmithItem::ShowEnabled(bool enabled, bool showCursor) {
    const engine::Color color = enabled || data->isNextDerivation ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    SetEnabled(enabled);
    SetColor(color);
    _slashText->SetColor(UIPreset::GetNormalTextColor() * color);
    _lvMaxImage.SetColor(color);
    SetSelectCursor(showCursor, color);
}

} // namespace game
