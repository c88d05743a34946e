#pragma once

#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "server/game/World.h"

#include <cstdint>
#include <map>
#include <optional>
#include <vector>

namespace game {
struct QuestRewardData;
struct RewardWithChargeParameter;
} // namespace game

namespace server {

using Items = std::map<std::int64_t, game::ItemDataPacketParameter>; // by unique ID

constexpr Shelf<game::ItemDataPacketParameter> bagShelf{"bag"}, storageShelf{"storage"}, dresserShelf{"dresser"};
// A player's possessions other than items: money, bag capacity, recipes and so on.
constexpr Shelf<game::TradePacketParameter> walletShelf{"wallet"};
void MakeWallet(const Player& player); // for a new player; call this before adding anything to it

// Compare lists the changes to a container, such as the bag. Keep stores them.
game::InventoryDiffPacketParameter Compare(const Items& before, const Items& now);
void Keep(const Player& player, Shelf<game::ItemDataPacketParameter> shelf,
          const game::InventoryDiffPacketParameter& changes);

// Adds the item to a stack with enough space, or as a new stack.
void Put(const game::MasterDatas& tables, Items& place, game::ItemDataPacketParameter item);

// Returns the number of used slots in the warehouse. Items that use no slot in a bag use none there.
std::int32_t CountPlaces(const game::MasterDatas& tables, const Items& storage);
std::int32_t CountUsedSlots(const Items& bag, std::int64_t coreId); // the number of slots that the core is set into

// Finds a wearable item in the bag or the warehouse. `isForLook`: also in the dresser, whose items only change the
// appearance.
std::optional<game::ItemDataPacketParameter> FindWearable(const Player& player, std::int64_t uniqueId, bool isForLook);

struct Bargain {
    game::TradePacketParameter get, lose;
};
Bargain MakeBargain(const game::QuestRewardData& row);

// A transaction on a player's possessions. Change the bag and the wallet as needed. Finish then applies all changes or
// none:
//
//     Exchange exchange(player);
//     exchange.Take(request.itemUniqueId);
//     exchange.wallet.gold -= price;
//     exchange.Give(itemId, 3);
//     answer.result = exchange.Finish(); // Success, or the reason for the failure
//     answer.InventoryDiff = exchange.GetChanges();
//
// The client has to be notified of the changes. Many responses have a member for them; for others, call SendUpdate.
class Exchange {
public:
    using Result = game::InventoryUpdateResponseCode;

    explicit Exchange(Player& player);

    // Adds to existing stacks where possible.
    void Give(std::int32_t itemId, std::int32_t count = 1, std::int32_t buildup = 1, std::int32_t limitBreak = 0);
    void Give(const game::ItemDataPacketParameter& item);     // adds an item from another owner, unchanged
    void Take(std::int64_t uniqueId, std::int32_t count = 1); // removes items of one stack from the bag
    // Takes items of a kind, starting with the least valuable. Like the client's menus, only takes those that
    // MaterialUtil considers free.
    void TakeAny(std::int32_t itemId, std::int32_t count = 1, std::int32_t leastBuildup = 0);
    std::int32_t CountFree(std::int32_t itemId) const; // the number that TakeAny could take
    // Gives all of the goods, `times` times. Items are identified by kind, not by unique ID.
    void Give(const game::TradePacketParameter& goods, std::int32_t times = 1);
    void Take(const game::TradePacketParameter& goods, std::int32_t times = 1);
    // Turns the item into another one, which keeps the level, the cores and the slot, and is worn instead.
    std::int64_t Transform(std::int64_t uniqueId, std::int32_t itemId); // returns its new unique ID
    void Fail(Result why); // refuses the exchange; only the first reason is kept
    // Returns true if `bag` has free slots for these items, after all changes so far.
    bool HasRoom(std::int32_t itemId, std::int32_t count, std::int32_t buildup = 1) const;

    Result Check(); // the result that Finish would return now; stores nothing
    Result Finish();
    const game::InventoryDiffPacketParameter& GetChanges() const { return _changes; }      // empty after a failure
    bool IsInUse(const game::ItemDataPacketParameter& item) const;                         // locked or worn
    bool CanGiveAway(const game::ItemDataPacketParameter& item, std::int32_t count) const; // to another player

    // Returns an event that notifies the client of the result and the changes. In response to an InventoryUpdateReq,
    // pass its IDs.
    game::InventoryUpdateEvent MakeAnswer(game::TradeType type, std::int32_t tradeId = 0,
                                          std::int32_t tradeSubId = 0) const;
    void SendUpdate(game::TradeType type, std::int32_t tradeId = 0, std::int32_t tradeSubId = 0) const;

    Items bag;
    game::TradePacketParameter wallet;
    std::int32_t experience = 0;   // to add to both characters
    bool movesLockedItems = false; // allows moving locked items from the bag to another container of the player

private:
    bool IsWorn(const game::ItemDataPacketParameter& item) const;
    std::int32_t GetFreeCount(const game::ItemDataPacketParameter& item, std::int32_t leastBuildup) const;
    void CompareBag();
    void CompareWallet();
    void CheckCores();
    void PutOn() const; // re-equips transformed items that were worn

    Player& _player;
    const Items _oldBag;
    const game::TradePacketParameter _oldWallet;
    std::vector<std::int64_t> _worn;
    std::map<std::int64_t, std::int64_t> _transformed; // maps old unique IDs to new ones
    game::InventoryDiffPacketParameter _changes;
    Result _result = Result::Success;
};

// Returns true if the last of `times` gains would be wasted, as the others reach the limit without it. The last one may
// exceed the limit, which players couldn't reach otherwise. Services refuse a trade that this applies to.
constexpr bool IsTooMuch(std::int64_t gain, std::int32_t times, std::int64_t missing) {
    return gain > 0 && gain * (times - 1) >= missing;
}

// Returns how often the player has received this reward in the current period, and its limits.
game::RewardWithChargeParameter GetCharge(const Player& player, const game::QuestRewardData& row);
// Gives the rewards of the row and takes its costs, the given number of times, and finishes the exchange. Fails with
// AlreadyRewarded if this would exceed the player's limit for the row, or if !IsRewardLeft.
Exchange::Result GiveReward(Player& player, Exchange& exchange, const game::QuestRewardData& row,
                            std::int32_t times = 1);
// Returns whether it can be received again: within the player's limit for the row or, if it has a price and no limit,
// as long as it has an effect. Experience has none after the last level, and a recipe has none for those who know it.
bool IsRewardLeft(const Player& player, const game::QuestRewardData& row);

// For rewards with a limit, adds `times` to the stored number of times that the player has received them. GiveReward
// does that automatically.
void CountReward(const Player& player, const game::QuestRewardData& row, std::int32_t times = 1);

// Puts money and items into the present box, where the player collects them: presents, and items that don't fit into
// the bag. Other goods are given immediately, so no Exchange may be open at that time.
void SendPresent(Player& player, const game::TradePacketParameter& goods,
                 game::LoginBonusType type = game::LoginBonusType::Compensation);
void PresentForFullBag(Player& player, const game::TradePacketParameter& goods,
                       game::LoginBonusType type = game::LoginBonusType::Compensation); // the reason shown in the box
void GiveAllExceptMoneyAndItems(Player& player, game::TradePacketParameter goods);

} // namespace server
