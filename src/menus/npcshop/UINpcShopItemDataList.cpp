/*
 * Turns a shop's master data into the rows of its list, joined with what the player owns and with
 * the server's counts of past exchanges. Both loaders empty records, then take each offer along
 * the same path: CreateData fills in rewards, costs and limits, IsSkipFilter may drop the row,
 * CreateName labels it, and Sort orders the result at the end. The steps hand everything on in the
 * row, so the fields that a step reads have to be set before it. Rows keep pointers into the
 * master data, which therefore has to outlive them.
 */
#include "menus/npcshop/UINpcShopItemDataList.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/guild/MasterBondHideoutData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/social/MasterTrophyData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/bond/BondData.h"
#include "data/player/item/MaterialUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/ServerTime.h"
#include "net/message/item/TradeMessages.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>
#include <limits>
#include <string>
#include <tuple>

namespace game {
namespace {

using ShopNameNo = FieldMsgNo;

// Returns how many points the hideout can still gain before its maximum level.
std::int32_t GetNeedMaxExp(const BondHideoutStatus& hideout, const MasterDatas& masterDatas) {
    // Summed in 64 bits, so that adding up many levels can't overflow before the result is
    // clamped.
    std::int64_t need = 0;
    // Levels below the current one add nothing, and the current one adds only what is missing. At
    // level 3 with 40 points, where level 3 needs 100 and level 4 needs 200, the sum is 60 + 200 =
    // 260.
    for (const BondHideoutLevelData& level : masterDatas.masterBondHideoutData->masterBondHideoutLevelData.records)
        if (level.id >= hideout.level)
            need += level.needExp - (level.id == hideout.level ? hideout.exp : 0);
    return static_cast<std::int32_t>(std::min<std::int64_t>(need, std::numeric_limits<std::int32_t>::max()));
}

// Messages for rewards that are only an amount. The first reward above 0 names the row. If `name` is 0, the message
// `withAmount` already contains the name.
constexpr struct {
    // A pointer to the member lets CreateName and IsSkipFilter walk the same table, so an amount
    // added here gets both a name and the filter's treatment. The order of the entries decides
    // which amount names a row that has several.
    std::int32_t QuestRewardData::*amount;
    std::int32_t name, withAmount = ShopNameNo::FIELD_MSG_MENU_ITEM_NAME_AND_STACK;
} namedAmounts[] = {
    {&QuestRewardData::rewardGem, ShopNameNo::FIELD_MSG_EQUIP_GEM},
    {&QuestRewardData::rewardKariGold, ShopNameNo::FIELD_MSG_EQUIP_KARI_GOLD},
    {&QuestRewardData::rewardPaidPlatformPoint, ShopNameNo::FIELD_MSG_TRADE_PAID_PLATFORM_POINT},
    {&QuestRewardData::rewardFreePlatformPoint, ShopNameNo::FIELD_MSG_TRADE_FREE_PLATFORM_POINT},
    {&QuestRewardData::rewardCasinoMedal, 0, ShopNameNo::FIELD_MSG_MENU_CASINOMEDAL_AND_STACK},
    {&QuestRewardData::rewardGold, 0, ShopNameNo::FIELD_MSG_MENU_ZELL_AND_STACK},
    {&QuestRewardData::rewardLike, ShopNameNo::FIELD_MSG_TRADE_LIKE_POINT},
    {&QuestRewardData::rewardExp, ShopNameNo::FIELD_MSG_EQUIP_BASE_EXP_TITLE},
    {&QuestRewardData::rewardMarketExhibitQuota, ShopNameNo::FIELD_MSG_TRADE_MARKET_EXHIBIT_QUOTA,
     ShopNameNo::FIELD_MSG_MENU_ITEM_NAME_AND_QUOTA},
    {&QuestRewardData::rewardComposeQuota, ShopNameNo::FIELD_MSG_TRADE_COMPOSE_QUOTA,
     ShopNameNo::FIELD_MSG_MENU_ITEM_NAME_AND_QUOTA},
    {&QuestRewardData::rewardBagQuota, ShopNameNo::FIELD_MSG_TRADE_BAG_QUOTA,
     ShopNameNo::FIELD_MSG_MENU_ITEM_NAME_AND_QUOTA},
    {&QuestRewardData::rewardBondQuota, ShopNameNo::FIELD_MSG_TRADE_BOND_QUOTA,
     ShopNameNo::FIELD_MSG_MENU_ITEM_NAME_AND_QUOTA},
    {&QuestRewardData::rewardWarehouseQuota, ShopNameNo::FIELD_MSG_TRADE_WAREHOUSE_QUOTA,
     ShopNameNo::FIELD_MSG_MENU_ITEM_NAME_AND_QUOTA},
};

} // namespace

// A linear search in which the first match wins. The result points into `chargeList`, so it is
// valid only while that list is neither changed nor destroyed.
const RewardWithChargeParameter* UINpcShopItemDataList::GetRewardWithCharge(const ChargeList& chargeList,
                                                                            std::int32_t questRewardId) {
    const auto charge = std::ranges::find(chargeList, questRewardId, &RewardWithChargeParameter::QuestRewardID);
    return charge == chargeList.end() ? nullptr : &*charge;
}

// Articles are matched to the server's counts by the ID of their reward, so two articles with the
// same reward share one count.
void UINpcShopItemDataList::Load(std::int32_t shopId, const ChargeList& chargeList) {
    const MasterDatas& masterDatas = *_context.masterDatas;
    records.clear();
    std::int32_t place = -1; // index among all articles, so that it doesn't depend on what is currently for sale
    for (const NpcShopData* const article : masterDatas.masterNpcShopData->GetListByShopId(shopId)) {
        // Counted before any article is skipped. If the second of three articles is not for sale
        // now, the other two still get 0 and 2.
        ++place;
        const QuestRewardData* const reward = masterDatas.masterQuestRewardData->GetById(article->quest_reward);
        if (!reward || !article->IsInnerInterval(_context.serverDateTime.ticks))
            continue;
        UINpcShopItemData row = CreateData(*reward, GetRewardWithCharge(chargeList, reward->id));
        if (IsSkipFilter(row))
            continue;
        row.shopUniqueId = place;
        row.isNew = article->HasFlag(NpcShopFlag::NewIcon);
        row.name = article->name.empty() ? CreateName(row) : article->name;
        records.push_back(std::move(row));
    }
    Sort();
}

void UINpcShopItemDataList::LoadBondHideoutPointExchange(BondHideoutPointExchangeType type, const BondData& bond,
                                                         const ChargeList& chargeList) {
    const MasterDatas& masterDatas = *_context.masterDatas;
    const std::int32_t needExp = GetNeedMaxExp(bond.hideoutStatus, masterDatas);
    records.clear();
    for (const BondHideoutPointExchangeData& exchange :
         masterDatas.masterBondHideoutData->masterBondHideoutPointExchangeData.records) {
        const QuestRewardData* const reward = masterDatas.masterQuestRewardData->GetById(exchange.rewardId);
        const RewardWithChargeParameter* const charge = GetRewardWithCharge(chargeList, exchange.rewardId);
        // An exchange with an interval is offered only if the server sent a count for it. One with
        // intervalId 0 doesn't need a count, and without it the row keeps the default limits.
        if (exchange.type != type || !reward || (!charge && exchange.intervalId != 0))
            continue;
        UINpcShopItemData row = CreateData(*reward, charge);
        // These fields aren't part of the quest reward, so CreateData can't fill them. The two
        // rewards have to be set before IsSkipFilter and CreateName, which read them.
        row.rewardBondContribution = exchange.rewardBondContribution;
        row.rewardBondHideoutExp = exchange.rewardBondHideoutExp;
        row.rewardNeedMaxBondHideoutExp = needExp;
        row.costBondHideoutPoint = exchange.costBondHideoutPoint;
        row.costExistBondHideoutPoint = bond.hideoutStatus.groupPoint;
        row.costBondHideoutSoloPoint = exchange.costBondHideoutSoloPoint;
        row.costExistBondHideoutSoloPoint = bond.hideoutStatus.personalPoint;
        if (IsSkipFilter(row))
            continue;
        row.shopUniqueId = exchange.id;
        row.name = CreateName(row);
        records.push_back(std::move(row));
    }
    Sort();
}

UINpcShopItemData UINpcShopItemDataList::CreateData(const QuestRewardData& reward,
                                                    const RewardWithChargeParameter* charge) const {
    UINpcShopItemData row;
    // Has to come first, because AddRewards and AddCosts read the reward through this pointer.
    row.questRewardData = &reward;
    AddRewards(row);
    AddCosts(row);
    if (!charge)
        return row;
    row.nowCharge = charge->NowCharge;
    row.maxCharge = charge->MaxCharge;
    row.chargeType = charge->ChargeType;
    // A limit of 0 ticks means that there is no end time, and limitTime stays at its default.
    if (const std::int64_t limit = charge->TimeLimit.ticksOfUniversalTime; limit != 0) {
        const std::int64_t left = ServerTime::UtcTicksToServerTime(limit).ticks - _context.serverDateTime.ticks;
        // Whole seconds, rounded down and never negative: 90.5 seconds left give 90, and a limit
        // that passed 5 seconds ago gives 0.
        row.limitTime = static_cast<std::int32_t>(std::max<std::int64_t>(left / DateTime::TicksPerSecond, 0));
    }
    return row;
}

void UINpcShopItemDataList::AddRewards(UINpcShopItemData& row) const {
    const MasterDatas& masterDatas = *_context.masterDatas;
    const QuestRewardData& reward = *row.questRewardData;
    const ItemBag& bag = _context.userData->inventory.bag;
    for (const std::int32_t id : reward.rewardItemIds) {
        const ItemData* const item = masterDatas.masterItemData->GetById(id);
        // Unknown items are added as null, with a count of 0, to keep the indices in step with the
        // reward's lists of levels and numbers, which CreateName reads by the same index.
        row.rewardItemDatas.push_back(item);
        row.rewardExistItemNums.push_back(item ? bag.CheckExistCountByMstId(id) : 0);
        // Only a strictly rarer item takes over the row's icon and rank, so the first of equally
        // rare items stays. With ranks 3, 5 and 5 on a row that starts at 0, the second item
        // represents the row.
        if (!item || item->rareRank <= row.rareRank)
            continue;
        row.rareRank = item->rareRank;
        row.itemData = item;
        row.itemIconType = LegacyUIUtil::GetItemIcon(*item, masterDatas);
    }
    for (const std::int32_t id : reward.rewardRecipeIds) {
        const RecipeData* const recipe = masterDatas.masterRecipeData->GetById(id);
        row.rewardRecipeFinishedItemDatas.push_back(recipe ? masterDatas.masterItemData->GetById(recipe->finishedItemId)
                                                           : nullptr);
    }
    // Skills and trophies can raise the rank, but leave the icon and itemData as the items set
    // them.
    for (const std::int32_t id : reward.rewardSkillIds)
        if (const SkillData* const skill = masterDatas.masterSkillData->GetById(id))
            row.rareRank = std::max(row.rareRank, skill->rareRank);
    for (const std::int32_t id : reward.rewardTrophyIds)
        if (const TrophyData* const trophy = masterDatas.masterTrophyData->GetById(id))
            row.rareRank = std::max(row.rareRank, trophy->rareRank);
}

// Puts each price beside what the player owns of the same currency or item, so that a row can be
// judged without looking at the inventory again. The amounts are a snapshot, and a change in the
// inventory shows up only after another load.
void UINpcShopItemDataList::AddCosts(UINpcShopItemData& row) const {
    const QuestRewardData& reward = *row.questRewardData;
    const Inventory& inventory = _context.userData->inventory;
    const MasterDatas& masterDatas = *_context.masterDatas;
    row.costGold = reward.costGold;
    row.costExistGold = inventory.gold.money;
    row.costCasinoMedal = reward.costCasinoMedal;
    row.costExistCasinoMedal = inventory.casinoMedal.money;
    row.costPaidPlatformPoint = reward.costPaidPlatformPoint;
    row.costExistPaidPlatformPoint = inventory.paidPlatformPoint.money;
    row.costFreePlatformPoint = reward.costFreePlatformPoint;
    row.costExistFreePlatformPoint = inventory.freePlatformPoint.money;
    row.costItemNums = reward.costItemNums;
    row.costItemLevels = reward.costItemLevels;
    for (std::size_t i = 0; i < reward.costItemIds.size(); ++i) {
        const std::int32_t id = reward.costItemIds[i], level = reward.costItemLevels[i];
        row.costItemDatas.push_back(masterDatas.masterItemData->GetById(id));
        // The callback passes the required level on, so that MaterialUtil decides how much of a
        // bag item counts towards the price.
        row.costExistItemNums.push_back(inventory.bag.CheckExistCountByMstId(id, [&](const UniqueItemData& item) {
            return MaterialUtil::GetBagExistCount(item, level, inventory.bag, *_context.saveData, masterDatas);
        }));
    }
}

// Rewards are tried in a fixed order, and the first one that can be named ends the search: items,
// amounts, hideout rewards, recipes, skills, trophies. A row with 3 gems and a skill is thus named
// after the gems.
std::string UINpcShopItemDataList::CreateName(const UINpcShopItemData& row) const {
    const QuestRewardData& reward = *row.questRewardData;
    const FieldMessageResource& messages = *_context.messageResource;
    const Message& texts = messages.fieldMessage;
    const auto withCount = [&](const std::string& name, std::int32_t count) {
        return TextUtil::Replace(texts.GetMessage(ShopNameNo::FIELD_MSG_MENU_ITEM_NAME_AND_STACK), name,
                                 std::to_string(count));
    };
    for (std::size_t i = 0; i < row.rewardItemDatas.size(); ++i)
        if (const ItemData* const item = row.rewardItemDatas[i]) {
            const std::string name = item->IsEquipSlotCore()
                                         ? TextUtil::GetItemName(*item, reward.rewardItemLevels[i], messages)
                                         : item->name;
            return reward.rewardItemNums[i] > 1 ? withCount(name, reward.rewardItemNums[i]) : name;
        }
    // With a name, the message receives the name first and the count second. Without one, the
    // count is its only value.
    for (const auto& [amount, name, withAmount] : namedAmounts)
        if (const std::string count = std::to_string(reward.*amount); reward.*amount > 0)
            return name == 0 ? TextUtil::Replace(texts.GetMessage(withAmount), count)
                             : TextUtil::Replace(texts.GetMessage(withAmount), texts.GetMessage(name), count);
    for (const auto& [amount, number] :
         {std::pair{row.rewardBondContribution, ShopNameNo::FIELD_MSG_TRADE_BOND_CONTRIBUTION},
          std::pair{row.rewardBondHideoutExp, ShopNameNo::FIELD_MSG_TRADE_BOND_HIDEOUT_EXP}})
        if (amount > 0)
            return withCount(texts.GetMessage(number), amount);
    const MasterDatas& masterDatas = *_context.masterDatas;
    for (const std::int32_t id : reward.rewardRecipeIds)
        if (const RecipeData* const recipe = masterDatas.masterRecipeData->GetById(id))
            return TextUtil::GetRecipeName(*recipe, masterDatas, messages);
    for (const std::int32_t id : reward.rewardSkillIds)
        if (const SkillData* const skill = masterDatas.masterSkillData->GetById(id))
            return skill->name;
    for (const std::int32_t id : reward.rewardTrophyIds)
        if (const TrophyData* const trophy = masterDatas.masterTrophyData->GetById(id))
            return TextUtil::Replace(texts.GetMessage(ShopNameNo::FIELD_MSG_TRADE_TROPHY), trophy->name);
    return {};
}

// Filters only apply to items, so they hide rows with any other reward.
bool UINpcShopItemDataList::IsSkipFilter(const UINpcShopItemData& row) const {
    if (_filterList.empty())
        return false;
    const QuestRewardData& reward = *row.questRewardData;
    // One item that the filter rejects hides the whole row, even if the others pass. Unknown items
    // are ignored here.
    return std::ranges::any_of(row.rewardItemDatas,
                               [this](const ItemData* item) {
                                   return item && LegacyUISortFilterItem::IsSkipFilter(*item, _filterList);
                               }) ||
           std::ranges::any_of(namedAmounts, [&](const auto& each) { return reward.*each.amount > 0; }) ||
           !reward.rewardRecipeIds.empty() || !reward.rewardSkillIds.empty() || !reward.rewardTrophyIds.empty() ||
           row.rewardBondContribution > 0 || row.rewardBondHideoutExp > 0;
}

void UINpcShopItemDataList::Sort() {
    // A sort type outside the known range leaves the rows in the order of the master data.
    if (_sortType < NpcShopSortType::IdAsc || _sortType >= NpcShopSortType::Max)
        return;
    // The key is computed from the row alone. The sort isn't stable, so the key ends with
    // shopUniqueId to give rows with the same item a fixed order.
    std::ranges::sort(records, {}, [this](const UINpcShopItemData& row) {
        const std::int32_t family = row.itemData ? static_cast<std::int32_t>(row.itemData->itemFamily) : 0,
                           id = row.itemData ? row.itemData->id : 0;
        // Sorting by ID gives every row rank 0, so the rank has no effect. Descending rarity
        // negates it: ranks 5 and 3 become -5 and -3, which puts 5 first.
        const std::int32_t rank = _sortType == NpcShopSortType::RareRankAsc    ? row.rareRank
                                  : _sortType == NpcShopSortType::RareRankDesc ? -row.rareRank
                                                                               : 0;
        return std::tuple(rank, _sortType == NpcShopSortType::IdDesc ? -family : family, id, row.shopUniqueId);
    });
}

} // namespace game
