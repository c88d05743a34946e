/*
 * Fills a scrolling list with the parameters of an equipment item, followed by the names of its
 * passive effects. UpdateItemList rebuilds the entries, from an item or from values that the
 * caller supplies, and SetChangeStatus then adds pending changes without a rebuild. The scroll
 * area keeps the data apart from a fixed set of row objects, and UpdateItem ties a row object to
 * an entry. ListValues, statusTitles and the first entries of the list must agree index by index.
 */
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithEquipStatusItemList.h"

#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipPassiveData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/player/item/BuildupUtil.h"
#include "data/player/item/UniqueItemData.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/text/FieldMessageResource.h"

#include <algorithm>
#include <array>

namespace game {
namespace {

using StatusNo = StatusMenuMsgNo;
// Pointers to members let the title table be a compile-time constant; the FieldMessageResource
// object is supplied only when a title is read.
constexpr auto smithTexts = &FieldMessageResource::blacksmithMessage;
constexpr auto statusTexts = &FieldMessageResource::statusMenuMessage;

// Names a title by its message group and its number in that group, because the titles come from
// two groups.
struct StatusTitle {
    const Message FieldMessageResource::*messages;
    std::int32_t number;
};
// The array size sets the size of the ListValues result. A new parameter needs an entry here and a
// value at the same index there; a missing value would compile and become 0.
constexpr std::array statusTitles{
    StatusTitle{smithTexts, BlackSmithMsgNo::LV},
    StatusTitle{smithTexts, BlackSmithMsgNo::LV_LIMIT},
    StatusTitle{smithTexts, BlackSmithMsgNo::HP},
    StatusTitle{smithTexts, BlackSmithMsgNo::ATK},
    StatusTitle{smithTexts, BlackSmithMsgNo::MAGIC_ATK},
    StatusTitle{smithTexts, BlackSmithMsgNo::DEF},
    StatusTitle{smithTexts, BlackSmithMsgNo::MAGIC_DEF},
    StatusTitle{statusTexts, StatusNo::STATUS_MENU_MSG_STATUS_ATTACK_FIRE},
    StatusTitle{statusTexts, StatusNo::STATUS_MENU_MSG_STATUS_ATTACK_WATER},
    StatusTitle{statusTexts, StatusNo::STATUS_MENU_MSG_STATUS_ATTACK_EARTH},
    StatusTitle{statusTexts, StatusNo::STATUS_MENU_MSG_STATUS_ATTACK_WIND},
    StatusTitle{statusTexts, StatusNo::STATUS_MENU_MSG_STATUS_DEFENSE_FIRE},
    StatusTitle{statusTexts, StatusNo::STATUS_MENU_MSG_STATUS_DEFENSE_WATER},
    StatusTitle{statusTexts, StatusNo::STATUS_MENU_MSG_STATUS_DEFENSE_EARTH},
    StatusTitle{statusTexts, StatusNo::STATUS_MENU_MSG_STATUS_DEFENSE_WIND},
};

// Returns the values in the same order as statusTitles.
std::array<std::int32_t, statusTitles.size()> ListValues(std::int32_t level, std::int32_t levelMax,
                                                         const CharacterStatusEquipParameter& status) {
    const ElementalData &attack = status.attackElemental, &defense = status.defenseElemental;
    return {level,
            levelMax,
            status.maxHitPoint,
            status.attack,
            status.magicAttack,
            status.defense,
            status.magicDefense,
            attack.fire,
            attack.water,
            attack.earth,
            attack.wind,
            defense.fire,
            defense.water,
            defense.earth,
            defense.wind};
}

} // namespace

LegacyUIBlackSmithEquipStatusItemList::LegacyUIBlackSmithEquipStatusItemList(engine::RectTransform& parent,
                                                                             const FieldMessageResource& message,
                                                                             const LegacyUICreator& uiCreator)
    : _message(message), _scrollArea(parent, "EquipStatus") {
    using Item = LegacyUIBlackSmithEquipStatusItem;
    // One row more than fits completely, for the moment when the top and bottom rows are both
    // partly scrolled out. A height of 300, for instance, would give 300 / 30 + 1 = 11 rows.
    constexpr std::int32_t cellCount = Height / Item::Height + 1;
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, Item::Width, Item::Height, Width,
                                       Height, *this, uiCreator);
    // The function that creates the rows passes on a reference to the smithing messages, so the
    // FieldMessageResource must live as long as the list.
    _scrollArea.CreateMenuItems(cellCount, [&] {
        return std::make_unique<Item>(_scrollArea.GetContentRectTransform(), message.blacksmithMessage, uiCreator);
    });
}

void LegacyUIBlackSmithEquipStatusItemList::UpdateItemList(const ItemData& itemData, const UniqueItemData& item,
                                                           const MasterDatas& masterDatas) {
    const RarityBaseData* const rarity = masterDatas.masterRarityBaseData->GetById(itemData.rareRank);
    // The level limit depends on both the rarity and overLimit. If there is no rarity data for the
    // item, the limit is shown as 0.
    UpdateItemList(&itemData, item.overLimit, BuildupUtil::GetLevel(item),
                   rarity ? rarity->GetItemLevelMax(item.overLimit) : 0,
                   CharacterStatusUtil::GetEquipLevelupState(item, masterDatas), masterDatas);
}

// A null itemData gives a list with parameters only. Every rebuild also drops the pending changes,
// since new entries start with a changeValue of 0.
void LegacyUIBlackSmithEquipStatusItemList::UpdateItemList(const ItemData* itemData, std::int32_t overLimit,
                                                           std::int32_t level, std::int32_t levelMax,
                                                           const CharacterStatusEquipParameter& status,
                                                           const MasterDatas& masterDatas) {
    const auto values = ListValues(level, levelMax, status);
    _scrollArea.ClearData();
    // The count before the insertion is the index of the new entry, so allIndex equals its
    // position in the data. The 15 parameters get 0 to 14, and the passive effects start at 15.
    for (std::size_t i = 0; i < values.size(); ++i)
        _scrollArea.AddData({.allIndex = _scrollArea.GetDataCount(),
                             .name = (_message.*statusTitles[i].messages).GetMessage(statusTitles[i].number),
                             .baseValue = values[i]});
    if (itemData)
        AddPassives(*itemData, overLimit, masterDatas);
    // Comes after the last AddData, so that the list is set up with the passive effects included.
    _scrollArea.InitList();
}

void LegacyUIBlackSmithEquipStatusItemList::AddPassives(const ItemData& itemData, std::int32_t overLimit,
                                                        const MasterDatas& masterDatas) {
    // The ability can change with overLimit, and the same ID selects both the effects and their
    // names.
    const std::int32_t abilityId = CharacterStatusUtil::GetAbilityId(itemData, overLimit, masterDatas);
    const std::size_t effects = masterDatas.masterAbilityEffectData->GetListById(abilityId).size();
    const EquipPassiveData* const passive = masterDatas.masterEquipPassiveData->GetById(abilityId);
    // Names beyond the number of effects are ignored: with 2 effects and 4 names, only the first
    // two names can appear. Empty names are skipped without leaving a gap, and if there is no
    // passive data, the loop ends at once.
    for (std::size_t i = 0; passive && i < std::min(effects, passive->names.size()); ++i)
        if (!passive->names[i].empty())
            _scrollArea.AddData({.allIndex = _scrollArea.GetDataCount(),
                                 .name = passive->names[i],
                                 .valueType = UIBlackSmithEquipStatusItemData::ValueType::Passive});
}

// Expects differences rather than new totals, level and levelMax included: a level of 2 here
// appears as a gain of 2.
void LegacyUIBlackSmithEquipStatusItemList::SetChangeStatus(std::int32_t level, std::int32_t levelMax,
                                                            const CharacterStatusEquipParameter& status) {
    const auto changes = ListValues(level, levelMax, status);
    // Parameters come first in the data, so i addresses the matching entry. The check of the count
    // makes the call harmless before the list has been filled.
    for (std::size_t i = 0; i < changes.size() && static_cast<std::int32_t>(i) < _scrollArea.GetDataCount(); ++i)
        _scrollArea.GetData(static_cast<std::int32_t>(i)).changeValue = changes[i];
    // Rows hold copies of their entries, so those on display are refreshed here; the others
    // receive the stored change in UpdateItem. A visible passive effect has a stored change of 0
    // and stays without a number.
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (LegacyUIBlackSmithEquipStatusItem& item = _scrollArea.GetItem(i);
            item.IsActive() && item.data.allIndex < _scrollArea.GetDataCount())
            item.SetChangeValue(_scrollArea.GetData(item.data.allIndex).changeValue);
}

void LegacyUIBlackSmithEquipStatusItemList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    LegacyUIBlackSmithEquipStatusItem& row = _scrollArea.GetItem(viewIndex);
    // Must precede the loop below, which compares the allIndex of every row object, this one
    // included. An old, lower index left in this row would make it look as if another row were
    // above it.
    row.SetData(_scrollArea.GetData(dataIndex));
    // Draw each row behind the rows above, which its plates overlap.
    bool isFirst = true;
    // Checks whether any row object has an entry above this one. If entries 4 to 14 are loaded and
    // the row of 14 is reused for 3, no index is below 3, so it counts as first.
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        isFirst = isFirst && _scrollArea.GetItem(i).data.allIndex >= dataIndex;
    // The last sibling is drawn in front. Scrolling up brings in a new first row, which goes to
    // the front; scrolling down brings in a row below the others, which goes behind them all. The
    // rows between keep their order.
    row.rectTransform->SetSiblingIndex(isFirst ? _scrollArea.GetItemCount() - 1 : 0);
}

} // namespace game
