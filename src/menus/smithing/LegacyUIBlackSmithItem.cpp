/*
 * Draws one cell of the smithing list. SetData fills in the item's own details and keeps a copy of
 * the row in data. ShowSelected and ShowEnabled then set the parts that change with the selection.
 * Both rely on data, so SetData has to run before them.
 */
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
#include "ui/panel/UIGlobal.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::int32_t buttonWidth = 104, shortestNextText = 110, nextButtonEdges = 38;

} // namespace

LegacyUIBlackSmithItem::LegacyUIBlackSmithItem(engine::RectTransform& parent, const FieldMessageResource& message,
                                               const LegacyUICreator& uiCreator)
    : LegacyUIItemButton(parent, message, uiCreator), _message(message) {}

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
    // An equipLevelupId of 0 means the item has no levels. Both maximums are then 0 and
    // rarityBaseData isn't read, so it may be null for such items.
    const bool hasLevel = item.equipLevelupId != 0;
    const std::int32_t levelMax = hasLevel ? row.rarityBaseData->GetItemLevelMax(owned.overLimit) : 0;
    const std::int32_t limitBreaks =
        hasLevel ? masterDatas.masterEquipLimitBreakData->GetListCountByGrowthId(item.equipMaxstateId) : 0;
    SetItemLevelOf(BuildupUtil::GetLevel(owned), levelMax, owned.overLimit >= limitBreaks);
    SetLimitBreak(owned.overLimit, limitBreaks);
}

void LegacyUIBlackSmithItem::ShowSelected(const UIBlackSmithItemData& row) {
    data->selected = row.selected;
    SetSelected(row.selected);
    // A selectOnly row keeps the select text even while it is selected, because its button can't
    // deselect it.
    const bool isChosen = row.selected && !row.selectOnly;
    const std::string& text = _message.blacksmithMessage.GetMessage(
        isChosen               ? BlackSmithMsgNo::DESELCT
        : row.isNextDerivation ? BlackSmithMsgNo::BLACKSMITH_MENU_MSG_DERIVATION_CHART_LIST_SELECT
                               : BlackSmithMsgNo::SELECT);
    SetButtonText(text, isChosen);
    // The derivation button grows by 11 units per byte of text, down to a minimum: 8 bytes give
    // max(88, 110) + 38 = 148, and 12 bytes give 132 + 38 = 170.
    SetButtonWidth(static_cast<float>(
        row.isNextDerivation ? std::max(11 * CharCode::GetStringLengthByte(text), shortestNextText) + nextButtonEdges
                             : buttonWidth));
}

void LegacyUIBlackSmithItem::ShowEnabled(bool enabled, bool showCursor) {
    // Derivation rows stay white when disabled, so graying out applies to the other rows only. The
    // cursor takes the same color.
    const engine::Color color = enabled || data->isNextDerivation ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    SetEnabled(enabled);
    SetColor(color);
    SetSelectCursor(showCursor, color);
}

} // namespace game
