/*
 * Handles two requests that improve a player's equipment: feeding it materials for experience, and
 * raising its limit. Both handlers work on an Exchange, which holds the bag and wallet they edit,
 * and they look items up through FindItem, whose objects serve for calculation while the edits go
 * to the exchange's own bag entries. The outcome of Finish is translated into the result code of
 * each answer, so Finish has to come before the answer is filled in. Mission and achievement
 * progress depends on that translated result.
 */
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/event/MasterCampaignData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/player/item/BuildupUtil.h"
#include "data/player/item/UniqueItemData.h"
#include "data/player/status/CharacterStatus.h"
#include "net/message/item/BuildUpMessages.h"
#include "net/message/item/SmithingMessages.h"
#include "platform/math/MathHelper.h"
#include "server/game/Achievements.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"

#include <random>

namespace server {
namespace {

using game::BuildupResult, game::BuildupUtil, game::EquipLevelLimitBreakResult, game::ItemData, game::UniqueItemData;
using Materials = std::vector<game::ItemUniqueIdWithStackParameter>;
using Result = Exchange::Result;

// Converts the item to the type that the client's functions take. Returns null if the player doesn't have it.
std::shared_ptr<UniqueItemData> FindItem(const Exchange& exchange, std::int64_t uniqueId) {
    const auto found = exchange.bag.find(uniqueId);
    if (found == exchange.bag.end())
        return nullptr;
    auto item = std::make_shared<UniqueItemData>();
    item->FromPacket(found->second);
    return item;
}

// Accepts null, so callers can pass the result of a failed lookup directly. An equipLevelupId of 0
// marks an item that can't be levelled.
bool HasLevel(const ItemData* item) { return item && item->equipLevelupId != 0; }

// A request can name its materials in two ways. The list with stack sizes wins if it is present;
// otherwise each plain ID counts as one unit. With neither, the result is empty, which
// TakeMaterials turns into a failure.
Materials GetMaterials(const game::BuildUpReq& request) {
    if (request.buildUpMaterialItems)
        return *request.buildUpMaterialItems;
    Materials materials;
    if (request.materialIds)
        for (const std::int64_t id : *request.materialIds) {
            game::ItemUniqueIdWithStackParameter& material = materials.emplace_back();
            material.ItemUniqueId = id;
            material.Stack = 1;
        }
    return materials;
}

std::int32_t CountMaterials(const game::BuildUpReq& request) {
    std::int32_t count = 0;
    for (const auto& material : GetMaterials(request))
        count += material.Stack;
    return count;
}

// Takes the materials. An item that isn't a material makes the exchange fail.
std::vector<game::BlackSmithSelectItem> TakeMaterials(Exchange& exchange, const game::BuildUpReq& request,
                                                      const game::MasterDatas& tables) {
    std::vector<game::BlackSmithSelectItem> chosen;
    for (const auto& material : GetMaterials(request)) {
        // The lookup comes before Take, because an item that has already left the bag could no
        // longer be found.
        const auto item = FindItem(exchange, material.ItemUniqueId);
        const ItemData* const master = item ? item->GetItemData(tables) : nullptr;
        exchange.Take(material.ItemUniqueId, material.Stack);
        // Testing master first also covers a missing item, so the later item-> accesses can't meet
        // null. Refused are items that give no experience, the equipment being improved itself,
        // and items attached to an equip slot. The loop carries on after a refusal, but the
        // recorded failure decides the exchange.
        if (!master || master->gainExp < 1 || item->uniqueId == request.selectId || item->IsAttachEquipSlot())
            exchange.Fail(Result::NotFoundItem);
        else
            chosen.push_back({item, material.Stack});
    }
    // Without this, a request with no materials would go through as a success that changes
    // nothing.
    if (chosen.empty())
        exchange.Fail(Result::NotFoundItem);
    return chosen;
}

// isGreat matters only when the exchange succeeded. Reasons without a case of their own, such as
// the NotFoundItem raised in TakeMaterials, reach the client as a plain Failure.
BuildupResult ToBuildupResult(Result result, bool isGreat) {
    switch (result) {
        case Result::Success:
            return isGreat ? BuildupResult::GreatSuccess : BuildupResult::Success;
        case Result::NotEnoughMoney:
            return BuildupResult::NotEnoughGold;
        case Result::ItemLocked:
            return BuildupResult::ItemLocked;
        default:
            return BuildupResult::Failure;
    }
}

// The chance of a great success. While the tables have a campaign of this category, Campaigns.cpp lists it.
std::uint32_t GetGreatPercent(const game::MasterDatas& tables) {
    const bool isForgeHot = game::FindRow(tables.masterCampaignData->records, &game::CampaignData::category,
                                          game::CampaignCategory::EquipBuildUpProbUp);
    return isForgeHot ? 30 : 10;
}

// With a great success, the item gains 50% more experience.
void BuildUp(Player& player, const game::BuildUpReq& request) {
    const game::MasterDatas& tables = player.world.tables;
    Exchange exchange(player);
    const auto equip = FindItem(exchange, request.selectId);
    // The remainder lies between 0 and 99, so a chance of 10 is met by the ten values 0 to 9. The
    // roll happens before the request is checked, but it has no effect on a failed one.
    const bool isGreat = std::random_device{}() % 100 < GetGreatPercent(tables);
    // Equipment already at its maximum level is refused here, before any material is taken.
    if (equip && HasLevel(equip->GetItemData(tables)) &&
        BuildupUtil::GetLevel(*equip) < BuildupUtil::GetLevelMax(*equip, tables)) {
        const auto materials = TakeMaterials(exchange, request, tables);
        const game::BuildupParams work =
            BuildupUtil::CalcBuildup(*equip, materials, tables, GetStatus(player, player.id).GetEquipBuildupExpBonus());
        const BuildupUtil::Growth growth = BuildupUtil::AddExp(
            *equip, isGreat ? game::MathHelper::Percentage(150, work.successExp) : work.successExp, tables);
        const std::int32_t levelMax = BuildupUtil::GetLevelMax(*equip, tables);
        // The new level and experience go into the exchange's bag entry, because equip is a
        // separate object made for the calculations.
        game::ItemDataPacketParameter& item = exchange.bag.at(request.selectId);
        // Growth can run past the maximum, so the level is capped and experience left over at the
        // cap is dropped. With a maximum of 40, growth to level 41 with 120 experience is stored
        // as level 40 with 0, while level 39 with 120 is stored as it is.
        item.buildup = std::min(growth.level, levelMax);
        item.Exp = growth.level < levelMax ? growth.exp : 0;
        // The price isn't compared with the player's gold here. A shortage shows up in the result
        // of Finish and is answered as NotEnoughGold.
        exchange.wallet.gold -= work.costGold;
    } else {
        exchange.Fail(Result::NotFoundItem);
    }
    game::BuildUpEvent answer;
    answer.Result = ToBuildupResult(exchange.Finish(), isGreat);
    // Missions advance by units of material, not by requests: stacks of 3 and 2 add 5.
    if (answer.Result == BuildupResult::Success || answer.Result == BuildupResult::GreatSuccess)
        CountForMissions(player, game::MissionAchievementMissionCategory::BuildUpWeapon, 0, CountMaterials(request));
    answer.ChangeItems = exchange.GetChanges();
    player.Send(answer);
    if (answer.Result == BuildupResult::Success || answer.Result == BuildupResult::GreatSuccess)
        Achieve(player, game::AchievementCategory::BUILD_UP_TOTAL);
}

// Translates failures of the exchange itself. The more specific refusals, such as a reached limit
// or an unsuitable tool, come from CheckLimitBreak before the exchange is finished.
EquipLevelLimitBreakResult ToLimitBreakResult(Result result) {
    switch (result) {
        case Result::Success:
            return EquipLevelLimitBreakResult::Succes;
        case Result::NotEnoughMoney:
            return EquipLevelLimitBreakResult::NotEnoughGold;
        case Result::ItemLocked:
            return EquipLevelLimitBreakResult::ItemLocked;
        default:
            return EquipLevelLimitBreakResult::Failure;
    }
}

// Decides whether the material may raise the limit of the equipment, without changing anything.
// The order of the tests determines which reason the player gets when several apply.
EquipLevelLimitBreakResult CheckLimitBreak(const UniqueItemData* equip, const UniqueItemData* material,
                                           const game::MasterDatas& tables) {
    const ItemData* const item = equip ? equip->GetItemData(tables) : nullptr;
    const ItemData* const tool = material ? material->GetItemData(tables) : nullptr;
    // A non-null item implies a non-null equip, and the same holds for tool and material, so the
    // pointers can be used after the first two tests.
    if (!HasLevel(item) || !tool || equip->uniqueId == material->uniqueId || material->IsAttachEquipSlot())
        return EquipLevelLimitBreakResult::Failure;
    // The number of table rows for this growth ID is the number of breaks allowed. With 4 rows,
    // equipment with 0 to 3 breaks passes and equipment with 4 is refused.
    if (equip->overLimit >= tables.masterEquipLimitBreakData->GetListCountByGrowthId(item->equipMaxstateId))
        return EquipLevelLimitBreakResult::LimitBreakCounterOver;
    // A second copy of the same item is accepted as material without consulting the tool tables.
    if (item->id != tool->id && !BuildupUtil::IsEquipLimitBreakToolEnabled(*tool, *item, tables))
        return EquipLevelLimitBreakResult::LimitBreakToolIncorrectCategory;
    return EquipLevelLimitBreakResult::Succes;
}

void BreakLimit(Player& player, const game::EquipLevelLimitBreakReq& request) {
    const game::MasterDatas& tables = player.world.tables;
    Exchange exchange(player);
    const auto equip = FindItem(exchange, request.selectUId), material = FindItem(exchange, request.materialUId);
    game::EquipLevelLimitBreakEvent answer;
    answer.Result = CheckLimitBreak(equip.get(), material.get(), tables);
    if (answer.Result == EquipLevelLimitBreakResult::Succes) {
        // The price depends on the breaks made so far. It is read from equip, which the increment
        // of the bag entry below doesn't touch.
        exchange.wallet.gold -=
            BuildupUtil::CalcBuildupLimitBreak(
                equip->overLimit, tables.masterRarityBaseData->GetById(equip->GetItemData(tables)->rareRank))
                .costGold;
        exchange.Take(request.materialUId);
        ++exchange.bag.at(request.selectUId).LimitBreak;
        // Replaces the earlier Succes from the check, so a lack of gold or a locked item still
        // turns the answer into a failure and keeps the mission from counting.
        answer.Result = ToLimitBreakResult(exchange.Finish());
        answer.ChangeItems = exchange.GetChanges();
    }
    if (answer.Result == EquipLevelLimitBreakResult::Succes)
        CountForMissions(player, game::MissionAchievementMissionCategory::LimitBreak);
    player.Send(answer);
}

} // namespace

void AddSmithing(Services& services) {
    services.On(BuildUp);
    services.On(BreakLimit);
}

} // namespace server
