/*
 * Handles a fishing attempt from the bait to the diary. TryFishing collects the bait to take and
 * the rewards to give in an Exchange and marks it as failed if a check doesn't hold. Only when the
 * exchange succeeds does it record the time of the attempt, the diary entry and the achievements.
 * ListFish sends the diary that WriteDown has built up.
 */
#include "data/master/activity/MasterFishData.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/player/SaveData.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "server/game/Achievements.h"
#include "server/game/Inventory.h"

#include <algorithm>
#include <cmath>

// Validates catches reported by clients, one for each bait used. The fish has to be available at the fishing spot with
// that bait, within the size range of its kind, and caught no faster than is possible.

namespace server {
namespace {

using game::FishData, game::FishingDiaryInfoEvent, game::FishingDiaryParam, game::TryFishingReq;
using Result = Exchange::Result;

constexpr Shelf<FishingDiaryParam> fishShelf{"fish"}; // by fish ID

// The start value lies far in the past, so that a player's first attempt isn't refused as too
// early.
struct Casts {
    double last = -1e9; // time of the last catch, by the world's clock
};

bool IsAtWater(const Player& player, const TryFishingReq& request) {
    constexpr float reach = 8; // metres from the fishing spot, as players can stand on any side
    const game::MasterDatas& tables = player.world.tables;
    const std::int32_t dropId = request.FishingDropID ? request.FishingDropID->Value : 0;
    const Place& place = player.GetPlace();
    return std::ranges::any_of(
        tables.masterFishingData->GetListByMapId(game::FieldData::GetDisplayId(place.mapId)),
        [&](const game::FishingData& water) {
            // Measures the distance on the ground and ignores height. A player 3 m and 4 m away
            // along the axes is at 5 m and in reach, while 6 m and 6 m give about 8.5 m, which is
            // too far. The drop ID must also belong to this very spot, so a client can't combine
            // one spot with the catches of another.
            return request.FishingID && water.fishingId == request.FishingID->Value &&
                   std::hypot(water.position.x - place.position.x, water.position.z - place.position.z) < reach &&
                   std::ranges::count(tables.masterFishingPointData->GetListByFishingPointId(water.fishingPointId),
                                      dropId, &game::FishingPointData::fishingDropId) > 0;
        });
}

// Relies on IsAtWater having accepted the drop ID for the spot, so it has to be called after that.
bool CanBite(const Player& player, const TryFishingReq& request, const game::FishingBaitData& bait) {
    return std::ranges::any_of(
        player.world.tables.masterFishingDropData->GetListByFishingDropId(request.FishingDropID->Value),
        [&](const game::FishingDropData& drop) {
            // The bait limits the catch twice: by its group, and by its longest waiting time,
            // which must be enough for this drop to appear.
            return drop.dropCategory == game::FishingDropCategory::Item && drop.rewardId == request.CatchID &&
                   drop.groupId == bait.groupId && drop.timeMs <= bait.hitTimeMsMax;
        });
}

// An item is a fish if its first effect says so. The value of that effect is the fish ID, which
// differs from the item ID.
const FishData* FindFish(const Player& player, std::int32_t itemId) { // null if the item isn't a fish
    const game::ItemData* const item = player.world.tables.masterItemData->GetById(itemId);
    return item && item->itemEffects[0].type == game::CommandEffectType::Fish
               ? player.world.tables.masterFishData->GetById(item->itemEffects[0].value1)
               : nullptr;
}

// Adds a catch to the fishing diary. Notifies the client of a new kind of fish or a record size.
void WriteDown(const Player& player, const FishData& fish, std::int32_t size) {
    using Category = FishingDiaryInfoEvent::FishingInfoCategory;
    // A counter of 0 marks a kind that hasn't been caught yet. The first catch has to set both
    // records, as no size would be below an initial minimum of 0. Catches of 30, 25 and 28 give 30
    // for both, then a new minimum of 25, then no message.
    FishingDiaryParam record = player.Get(fishShelf, fish.id);
    const bool isNew = record.FishingCounter == 0, isLargest = isNew || size > record.MaxSize,
               isSmallest = isNew || size < record.MinSize;
    record.MstFishID = fish.id;
    ++record.FishingCounter;
    if (isLargest)
        record.MaxSize = size;
    if (isSmallest)
        record.MinSize = size;
    // Stored before the early return, because the counter goes up even without a record.
    player.Put(fishShelf, record, fish.id);
    if (!isLargest && !isSmallest)
        return;
    FishingDiaryInfoEvent news;
    news.FishID = fish.id;
    news.Size = size;
    // The first catch is also the largest and the smallest, so the new kind has to be tested
    // first.
    news.category = isNew ? Category::SignUpByFish : isLargest ? Category::UpdateMaxSize : Category::UpdateMinSize;
    player.Send(news);
}

void TryFishing(Player& player, const TryFishingReq& request) {
    constexpr double shortestFight = 1; // seconds; slightly less than in the client
    const game::MasterDatas& tables = player.world.tables;
    Exchange exchange(player);
    const auto item = exchange.bag.find(request.FishingBaitUID);
    // Stays null both if the bag doesn't hold the item and if the item isn't bait.
    const game::FishingBaitData* const bait =
        item == exchange.bag.end() ? nullptr : tables.masterFishingBaitData->GetById(item->second.itemId);
    // A reference, so that the assignment after a success updates the player's state.
    double& last = player.GetServiceState<Casts>().last;
    const double now = player.world.clock();
    const FishData* fish = nullptr;
    if (!bait)
        exchange.Fail(Result::NotFoundFishingBait);
    else if (!IsAtWater(player, request) || now - last < bait->hitTimeMsMin / 1000. + shortestFight ||
             (request.CatchID != 0 && !CanBite(player, request, *bait)))
        exchange.Fail(Result::NotFoundDropId);
    // Fail doesn't leave the function, so the steps below run anyway and the result of Finish
    // decides. The bait is used up even if nothing was caught.
    exchange.Take(request.FishingBaitUID);
    if (request.CatchID != 0)
        for (const game::FishingRewardData& gain :
             tables.masterFishingRewardData->GetListByFishingRewardId(request.CatchID)) {
            exchange.Give(gain.rewardItemId, gain.rewardItemNum);
            // The first reward that is a fish determines the size range and the diary entry. For
            // other catches, the reported size isn't checked.
            if (!fish)
                fish = FindFish(player, gain.rewardItemId);
        }
    if (fish && (request.Size < fish->minSize || request.Size > fish->maxSize))
        exchange.Fail(Result::InvalidQuantity);
    if (exchange.Finish() == Result::Success) {
        // Set for every successful attempt, even without a catch. A refused one doesn't make the
        // player wait longer.
        last = now;
        if (fish) {
            WriteDown(player, *fish, request.Size);
            // Counts the catch twice: once for fish of any kind, and once for this kind.
            Achieve(player, game::AchievementCategory::FISHING_TOTAL);
            Achieve(player, game::AchievementCategory::FISHING_MST_ID, fish->id);
        }
    }
    exchange.SendUpdate(game::TradeType::Fishing);
}

// A player who hasn't caught any fish gets an empty list.
void ListFish(Player& player, const game::FishingListReq&) {
    game::FishingListEvent answer;
    for (const auto& [id, record] : player.GetAll(fishShelf))
        answer.fishingList.push_back(record);
    player.Send(answer);
}

} // namespace

void AddFishing(Services& services) {
    services.On(TryFishing);
    services.On(ListFish);
}

} // namespace server
