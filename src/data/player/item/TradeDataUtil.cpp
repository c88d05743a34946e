/*
 * Converts packets and master data of many kinds into the common TradeData form. The functions
 * that replace a whole record call ClearTradeData and then fill in just the fields that their
 * source has. Values that arrive as name and number pairs pass through GetTradeValue, which finds
 * the matching field. Merge and SetTradeWalletAndQuota work on existing data without clearing it.
 */
#include "data/player/item/TradeDataUtil.h"

#include "data/master/guild/MasterBondHideoutData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "platform/math/MathHelper.h"

#include <algorithm>

namespace game {
namespace {

// Returns a pointer into `data`, or null for a name that has no field here. bondContribution and
// bondHideoutExp can't be reached by name.
std::int32_t* GetTradeValue(TradeData& data, IntParamName name) {
    switch (name) {
        case IntParamName::Gold:
            return &data.gold;
        case IntParamName::KariGold:
            return &data.kariGold;
        case IntParamName::Gem:
            return &data.gem;
        case IntParamName::BazarQuota:
            return &data.marketExhibitQuota;
        case IntParamName::BagQuota:
            return &data.bagQuota;
        case IntParamName::ComposeQuota:
            return &data.composeQuota;
        case IntParamName::BondQuota:
            return &data.bondQuota;
        case IntParamName::Exp:
            return &data.baseExp;
        case IntParamName::LikePoint:
            return &data.likePoint;
        case IntParamName::ItemStorage:
            return &data.itemStorageQuota;
        case IntParamName::CasinoMedal:
            return &data.casinoMedal;
        case IntParamName::PaidPlatformPoint:
            return &data.paidPlatformPoint;
        case IntParamName::FreePlatformPoint:
            return &data.freePlatformPoint;
        case IntParamName::BondHideoutPoint:
            return &data.bondHideoutPoint;
        case IntParamName::BondHideoutSoloPoint:
            return &data.bondHideoutSoloPoint;
        default:
            return nullptr;
    }
}

// Overwrites the field and doesn't add to it, so if a name occurs twice in a list, the last value
// wins. Unmapped names are ignored.
void SetTradeValue(TradeData& data, const TradeIntParameter& parameter) {
    if (std::int32_t* value = GetTradeValue(data, parameter.ParamName))
        *value = parameter.Value;
}

void SetTradeValues(TradeData& data, const std::vector<TradeIntParameter>& parameters) {
    for (const TradeIntParameter& parameter : parameters)
        SetTradeValue(data, parameter);
}

// Creates one item for each index of the lists. Surplus elements of longer lists are ignored.
UniqueItemDatas CreateItems(const std::vector<std::int32_t>& ids, const std::vector<std::int32_t>& levels,
                            const std::vector<std::int32_t>& nums) {
    UniqueItemDatas items;
    // Lists of 3 IDs, 3 levels and 2 quantities give 2 items. An ID of 0 is not skipped here, and
    // the limit break is 0 because the lists don't provide one.
    for (std::size_t i = 0; i < std::min({ids.size(), levels.size(), nums.size()}); ++i)
        items.push_back(TradeDataUtil::CreateUniqueItem(ids[i], levels[i], 0, nums[i]));
    return items;
}

} // namespace

void TradeData::FromPacket(const TradePacketParameter& packet) { TradeDataUtil::SetTradeData(*this, packet); }

// Appends a separate stack even if the item is already listed. Use TradeDataMerge to combine equal
// items.
void TradeData::AddItem(std::int32_t itemId, std::int32_t count) {
    UniqueItemData& item = *items.emplace_back(std::make_shared<UniqueItemData>());
    item.itemId = itemId;
    item.stack = count;
}

std::shared_ptr<UniqueItemData> TradeDataUtil::CreateUniqueItem(std::int32_t itemId, std::int32_t buildup,
                                                                std::int32_t overLimit, std::int32_t stack) {
    auto item = std::make_shared<UniqueItemData>();
    item->itemId = itemId;
    item->buildup = buildup;
    item->overLimit = overLimit;
    item->stack = stack;
    return item;
}

// SetTradeWalletAndQuota leaves the hideout fields alone unless a named value sets them, so the
// clearing must come first to keep old values out.
void TradeDataUtil::SetTradeData(TradeData& data, const TradePacketParameter& packet) {
    ClearTradeData(data);
    for (const ItemDataPacketParameter& item : packet.itemDatas)
        data.items.emplace_back(std::make_shared<UniqueItemData>())->FromPacket(item);
    data.recipeIds = packet.recipeIds;
    data.skillIds = packet.skillIds;
    data.trophyIds = packet.TrophyId;
    SetTradeWalletAndQuota(data, packet);
}

// Adds `more` to `data`, multiplied by `times`: 100 gold plus 50 gold taken twice gives 200.
// Unlike TradeDataMerge, this keeps equal items as separate stacks, doesn't sort, and includes
// negative amounts. `more` must not be the same object as `data`, because the loop over its items
// appends to data.items.
void TradeDataUtil::Merge(TradeData& data, const TradeData& more, std::int32_t times) {
    // Covers each integer field of TradeData. A field added there must be added here as well, or
    // merging drops it.
    constexpr std::int32_t TradeData::*amounts[] = {
        &TradeData::gold,
        &TradeData::kariGold,
        &TradeData::gem,
        &TradeData::casinoMedal,
        &TradeData::likePoint,
        &TradeData::paidPlatformPoint,
        &TradeData::freePlatformPoint,
        &TradeData::baseExp,
        &TradeData::marketExhibitQuota,
        &TradeData::bagQuota,
        &TradeData::composeQuota,
        &TradeData::bondQuota,
        &TradeData::itemStorageQuota,
        &TradeData::bondHideoutPoint,
        &TradeData::bondHideoutSoloPoint,
        &TradeData::bondContribution,
        &TradeData::bondHideoutExp,
    };
    for (const auto amount : amounts)
        data.*amount = MathHelper::SafeAdd(data.*amount, MathHelper::SafeMultiply(more.*amount, times));
    for (const auto& item : more.items) {
        // The item is copied because the lists hold shared pointers. Multiplying the stack of the
        // original would also change `more`.
        data.items.push_back(std::make_shared<UniqueItemData>(*item));
        data.items.back()->stack = MathHelper::SafeMultiply(item->stack, times);
    }
    // The IDs are appended once, whatever `times` is, and duplicates stay in the list.
    for (const auto list : {&TradeData::recipeIds, &TradeData::skillIds, &TradeData::trophyIds})
        (data.*list).insert((data.*list).end(), (more.*list).begin(), (more.*list).end());
}

// Replaces the wallet, experience and quotas but keeps the items and the unlocked IDs.
void TradeDataUtil::SetTradeWalletAndQuota(TradeData& data, const TradePacketParameter& packet) {
    data.gold = packet.gold;
    data.kariGold = packet.kariGold;
    data.gem = packet.gem;
    data.casinoMedal = packet.casinoMedal;
    data.baseExp = packet.baseExp;
    data.marketExhibitQuota = packet.bazarQuota;
    data.bagQuota = packet.bagQuota;
    data.composeQuota = packet.composeQuota;
    data.bondQuota = packet.bondQuota;
    data.likePoint = packet.likePoint;
    data.itemStorageQuota = packet.itemStorageQuota;
    // Platform points are only taken from the named values below, so they are reset in case the
    // packet doesn't contain them.
    data.paidPlatformPoint = data.freePlatformPoint = 0;
    // Runs last, so a named value replaces the one from the packet's own field: with `gold` at 100
    // and a Gold entry of 250, the result is 250.
    SetTradeValues(data, packet.IntDatas);
}

// Describes what the player owns, not a gain: bagQuota receives the bag's maximum size. The items
// in the packet are not copied.
void TradeDataUtil::SetTradeData(TradeData& data, const InventoryAllGetEvent& packet) {
    ClearTradeData(data);
    data.gold = packet.gold;
    data.kariGold = packet.kariGold;
    data.gem = packet.gem;
    data.casinoMedal = packet.casinoMedal;
    data.likePoint = packet.likePoint;
    data.bagQuota = packet.bag.bagMax;
    SetTradeValues(data, packet.PlatformPoints);
}

void TradeDataUtil::SetTradeData(TradeData& data, const ActionFinishedEvent& packet) {
    ClearTradeData(data);
    data.baseExp = packet.baseExp;
    data.gold = packet.gold;
    SetTradeValues(data, packet.PlatformPoints);
}

void TradeDataUtil::SetTradeData(TradeData& data, const LoginBonusCatalogParameter& packet) {
    ClearTradeData(data);
    // An ID of 0 means that the bonus has no item, so no empty entry is created.
    if (packet.ItemMstId != 0)
        data.items = {CreateUniqueItem(packet.ItemMstId, packet.BuildUp, packet.LimitBreak, packet.ItemStack)};
    data.gold = packet.Gold;
    data.gem = packet.Gem;
    data.kariGold = packet.KariGold;
    data.casinoMedal = packet.CasinoMedal;
    // Applied after the fixed fields, so it replaces one of them if it names the same value.
    SetTradeValue(data, packet.IntData);
}

// The item and the value are both optional. Money can only come from the single named value.
void TradeDataUtil::SetTradeData(TradeData& data, const TemporaryRewardBoxContentParameter& packet) {
    ClearTradeData(data);
    if (const auto& item = packet.Item)
        data.items = {CreateUniqueItem(item->ItemMstId, item->BuildUp, item->LimitBreak, item->Stack)};
    if (packet.IntData)
        SetTradeValue(data, *packet.IntData);
}

void TradeDataUtil::SetTradeData(TradeData& data, const AchieveData& achievement) {
    ClearTradeData(data);
    // Entries with ID 0 are skipped: the IDs 5, 0 and 7 give two items. The level and limit break
    // are 0 because they are not taken from the reward.
    for (const AchieveData::RewardItemData& reward : achievement.rewardItemDataAry)
        if (reward.Id != 0)
            data.items.push_back(CreateUniqueItem(reward.Id, 0, 0, reward.Count));
    if (achievement.rewardTitleID != 0)
        data.trophyIds = {achievement.rewardTitleID};
    data.gold = achievement.rewardZell;
    data.kariGold = achievement.rewardKariGold;
    data.gem = achievement.rewardGem;
}

// These are the points that the support costs, so the result is a price, not a reward.
void TradeDataUtil::SetTradeData(TradeData& data, const BondHideoutSupportData& support) {
    ClearTradeData(data);
    data.bondHideoutPoint = support.costHideoutPointGroup;
    data.bondHideoutSoloPoint = support.costHideoutPointPersonal;
}

void TradeDataUtil::SetTradeData(TradeData& data, const BondHideoutMissionLevelData& mission) {
    ClearTradeData(data);
    data.bondHideoutPoint = mission.rewardBondHideoutPoint;
    data.bondHideoutSoloPoint = mission.rewardBondHideoutSoloPoint;
    data.bondContribution = mission.rewardBondContribution;
    data.bondHideoutExp = mission.rewardBondHideoutExp;
}

// An exchange record holds both sides of the deal. This function reads what is gained and
// SetTradeDataForCost what is paid, so showing both needs two TradeData objects.
void TradeDataUtil::SetTradeDataForReward(TradeData& data, const BondHideoutPointExchangeData& exchange) {
    ClearTradeData(data);
    data.bondContribution = exchange.rewardBondContribution;
    data.bondHideoutExp = exchange.rewardBondHideoutExp;
}

void TradeDataUtil::SetTradeDataForCost(TradeData& data, const BondHideoutPointExchangeData& exchange) {
    ClearTradeData(data);
    data.bondHideoutPoint = exchange.costBondHideoutPoint;
    data.bondHideoutSoloPoint = exchange.costBondHideoutSoloPoint;
}

// Fills all fields except the hideout values, which quest rewards don't set here.
void TradeDataUtil::SetTradeDataForReward(TradeData& data, const QuestRewardData& reward) {
    ClearTradeData(data);
    data.items = CreateItems(reward.rewardItemIds, reward.rewardItemLevels, reward.rewardItemNums);
    data.recipeIds = reward.rewardRecipeIds;
    data.skillIds = reward.rewardSkillIds;
    data.trophyIds = reward.rewardTrophyIds;
    data.gold = reward.rewardGold;
    data.kariGold = reward.rewardKariGold;
    data.gem = reward.rewardGem;
    data.casinoMedal = reward.rewardCasinoMedal;
    data.baseExp = reward.rewardExp;
    data.marketExhibitQuota = reward.rewardMarketExhibitQuota;
    data.bagQuota = reward.rewardBagQuota;
    data.composeQuota = reward.rewardComposeQuota;
    data.bondQuota = reward.rewardBondQuota;
    data.likePoint = reward.rewardLike;
    data.itemStorageQuota = reward.rewardWarehouseQuota;
    data.paidPlatformPoint = reward.rewardPaidPlatformPoint;
    data.freePlatformPoint = reward.rewardFreePlatformPoint;
}

// Reads only items, gold, casino medals and platform points as costs. The other fields stay as
// ClearTradeData leaves them.
void TradeDataUtil::SetTradeDataForCost(TradeData& data, const QuestRewardData& reward) {
    ClearTradeData(data);
    data.items = CreateItems(reward.costItemIds, reward.costItemLevels, reward.costItemNums);
    data.gold = reward.costGold;
    data.casinoMedal = reward.costCasinoMedal;
    data.paidPlatformPoint = reward.costPaidPlatformPoint;
    data.freePlatformPoint = reward.costFreePlatformPoint;
}

} // namespace game
