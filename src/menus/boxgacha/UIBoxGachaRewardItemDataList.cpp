/*
 * Turns the lineup and progress of a box into rows ready for display. Load builds three groups,
 * and AddGroup puts a heading with the summed limits before each one that has rows. For a single
 * row, CreateItemData or CreateMoneyData finds the name, and CreateRow writes the texts. The texts
 * and counts are fixed at that point, so the list has to be loaded again after a draw or a reset.
 * Item rows point into the master data, which has to outlive them.
 */
#include "menus/boxgacha/UIBoxGachaRewardItemDataList.h"

#include "core/const/msgno/BoxGachaMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "menus/boxgacha/UIBoxGachaData.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <string>

namespace game {
namespace {

using BoxNo = BoxGachaMenuMsgNo;
using BoxRewardType = UIBoxGachaRewardItemData::RewardItemType;

// The numbers belong to fieldMessage, not to boxGachaMenuMessage, from which the rest of the row's
// texts come. Gold takes the default.
std::int32_t GetMoneyName(BoxRewardType type) {
    switch (type) {
        case BoxRewardType::Gem:
            return FieldMsgNo::FIELD_MSG_EQUIP_GEM;
        case BoxRewardType::KariGold:
            return FieldMsgNo::FIELD_MSG_EQUIP_KARI_GOLD;
        case BoxRewardType::CasinoMedal:
            return FieldMsgNo::FIELD_MSG_TRADE_CASINOMEDAL;
        default:
            return FieldMsgNo::FIELD_MSG_MARKET_INPUT_PRICE_RIGHT;
    }
}

} // namespace

// The part common to items and currencies. The stack is the quantity within one prize and goes
// into the name; the limits count how often the prize can be drawn. Without a limit, limitText
// stays empty; with a limit of 10 and 7 remaining, the message receives 7 and then 10.
UIBoxGachaRewardItemData UIBoxGachaRewardItemDataList::CreateRow(BoxRewardType type, std::string_view name,
                                                                 std::int32_t stack, std::int32_t buyLimit,
                                                                 std::int32_t buyLimitRemain) const {
    const Message& texts = _message.boxGachaMenuMessage;
    Row row;
    row.rewardItemType = type;
    row.text = TextUtil::Replace(texts.GetMessage(BoxNo::BOX_GACHA_MENU_MSG_LINEUP_ITEM_NAME_AND_STACK), name,
                                 std::to_string(stack));
    row.buyLimit = buyLimit;
    row.buyLimitRemain = buyLimitRemain;
    if (buyLimit > 0)
        row.limitText = TextUtil::Replace(texts.GetMessage(BoxNo::BOX_GACHA_MENU_MSG_LINEUP_LIMIT_BUY),
                                          std::to_string(buyLimitRemain), std::to_string(buyLimit));
    return row;
}

// An id without master data still gives a row of type Item, with an empty name, a null itemData
// and an itemIconType of -1. The type is what lets the row's display tell it from a currency.
UIBoxGachaRewardItemData UIBoxGachaRewardItemDataList::CreateItemData(std::int32_t itemId, std::int32_t itemStack,
                                                                      std::int32_t itemLevel, std::int32_t buyLimit,
                                                                      std::int32_t buyLimitRemain) const {
    const ItemData* const item = _masterDatas.masterItemData->GetById(itemId);
    Row row = CreateRow(BoxRewardType::Item, item ? TextUtil::GetItemName(*item, itemLevel, _message) : "", itemStack,
                        buyLimit, buyLimitRemain);
    row.itemData = item;
    if (item)
        row.itemIconType = LegacyUIUtil::GetItemIcon(*item, _masterDatas);
    return row;
}

// The type has to be a currency, since GetMoneyName gives any other type the same name as Gold.
UIBoxGachaRewardItemData UIBoxGachaRewardItemDataList::CreateMoneyData(BoxRewardType type, std::int32_t amount,
                                                                       std::int32_t buyLimit,
                                                                       std::int32_t buyLimitRemain) const {
    return CreateRow(type, _message.fieldMessage.GetMessage(GetMoneyName(type)), amount, buyLimit, buyLimitRemain);
}

// The completion reward is claimed once and as a whole, so each of its rows has a limit of 1 and
// they share one remainder: 1 before the claim, 0 after it.
std::vector<UIBoxGachaRewardItemData> UIBoxGachaRewardItemDataList::CreateCompleteRows(
    const UIBoxGachaData& box) const {
    const BoxGachaData& data = *box.boxGachaData;
    const std::int32_t remain = box.boxGachaItemList->IsGetComp ? 0 : 1;
    std::vector<Row> rows;
    // The rows appear in the order of this list, followed by the item. The first entry spells out
    // std::pair because the other two take their type from it.
    for (const auto& [type, amount] : {std::pair{BoxRewardType::Gem, data.completeGetGem},
                                       {BoxRewardType::KariGold, data.completeGetKariGold},
                                       {BoxRewardType::Gold, data.completeGetZell}})
        if (amount > 0)
            rows.push_back(CreateMoneyData(type, amount, 1, remain));
    if (data.completeGetItemId != 0)
        rows.push_back(
            CreateItemData(data.completeGetItemId, data.completeGetItemNum, data.completeGetItemLevel, 1, remain));
    return rows;
}

// Load calls this once for each value of the flag, so a prize falls into exactly one of the two
// groups. An entry with both money and an item gives two rows with the same limits, and an entry
// with neither gives none.
std::vector<UIBoxGachaRewardItemData> UIBoxGachaRewardItemDataList::CreatePrizeRows(const UIBoxGachaData& box,
                                                                                    bool isResetReward) const {
    std::vector<Row> rows;
    for (const BoxGachaItemData& item : box.boxGachaLineup->items) {
        if (item.IsResetReward() != isResetReward)
            continue;
        const std::int32_t remain = box.GetBuyLimitRemain(item);
        if (item.zell > 0)
            rows.push_back(CreateMoneyData(BoxRewardType::Gold, item.zell, item.maxBuyNum, remain));
        if (item.itemId != 0)
            rows.push_back(CreateItemData(item.itemId, item.itemNum, item.itemLevel, item.maxBuyNum, remain));
    }
    return rows;
}

// An empty group adds nothing, so that no heading stands without prizes below it.
void UIBoxGachaRewardItemDataList::AddGroup(std::vector<Row>& rows, std::int32_t header,
                                            const std::vector<Row>& group) const {
    if (group.empty())
        return;
    const Message& texts = _message.boxGachaMenuMessage;
    // rewardItemType keeps its default None, which is what makes IsSelectable treat the row as a
    // heading.
    Row heading;
    heading.text = texts.GetMessage(header);
    // Limits of 10 and 5 with 7 and 5 remaining make the heading show 12 of 15.
    for (const Row& row : group) {
        heading.buyLimit += row.buyLimit;
        heading.buyLimitRemain += row.buyLimitRemain;
    }
    heading.limitText = TextUtil::Replace(texts.GetMessage(BoxNo::BOX_GACHA_MENU_MSG_LINEUP_TOTAL_LIMIT_BUY),
                                          std::to_string(heading.buyLimitRemain), std::to_string(heading.buyLimit));
    // The heading is moved away here, so its limit text has to be complete before this line.
    rows.push_back(std::move(heading));
    rows.insert(rows.end(), group.begin(), group.end());
}

// The order of the calls is the order on the screen. The box needs its data, its lineup and a
// received item list, since the groups are built from these three.
std::vector<UIBoxGachaRewardItemData> UIBoxGachaRewardItemDataList::Load(const UIBoxGachaData& box) const {
    std::vector<Row> rows;
    AddGroup(rows, BoxNo::BOX_GACHA_MENU_MSG_LINEUP_COMPLETE_REWARD, CreateCompleteRows(box));
    AddGroup(rows, BoxNo::BOX_GACHA_MENU_MSG_LINEUP_RESET_REWARD, CreatePrizeRows(box, true));
    AddGroup(rows, BoxNo::BOX_GACHA_MENU_MSG_LINEUP_NORMAL_REWARD, CreatePrizeRows(box, false));
    return rows;
}

} // namespace game
