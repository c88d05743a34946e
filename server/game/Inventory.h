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

using Items = std::map<std::int64_t, game::ItemDataPacketParameter>; // by their unique ids

constexpr Shelf<game::ItemDataPacketParameter> bagShelf{"bag"}, storageShelf{"storage"}, dresserShelf{"dresser"};
// Everything else that a player can have: money, room in the bag, recipes and so on.
constexpr Shelf<game::TradePacketParameter> walletShelf{"wallet"};
void MakeWallet(const Player& player); // for a new player, before there is anything to put into it

// Compare lists what has changed in a place, such as the bag; Keep stores these changes.
game::InventoryDiffPacketParameter Compare(const Items& before, const Items& now);
void Keep(const Player& player, Shelf<game::ItemDataPacketParameter> shelf,
          const game::InventoryDiffPacketParameter& changes);

// Adds the item to a stack that has room for it, or else beside the others.
void Put(const game::MasterDatas& tables, Items& place, game::ItemDataPacketParameter item);

// How many places are taken in the warehouse. What takes no room in a bag takes none there.
std::int32_t CountPlaces(const game::MasterDatas& tables, const Items& storage);
std::int32_t CountUsedSlots(const Items& bag, std::int64_t coreId); // how many slots the core is in

// Something to put on, wherever the player keeps it. What is in the dresser changes only how somebody looks.
std::optional<game::ItemDataPacketParameter> FindWearable(const Player& player, std::int64_t uniqueId, bool isForLook);

struct Bargain {
    game::TradePacketParameter get, lose;
};
Bargain MakeBargain(const game::QuestRewardData& row);

// What a player gives and gets. Change the bag and the wallet as they are to be; then all of it happens, or nothing:
//
//     Exchange exchange(player);
//     exchange.Take(request.itemUniqueId);
//     exchange.wallet.gold -= price;
//     exchange.Give(itemId, 3);
//     answer.result = exchange.Finish(); // why not, if it isn't Success
//     answer.InventoryDiff = exchange.GetChanges();
//
// The game has to be told of the changes. Many answers have a member for them; Tell is for the others.
class Exchange {
public:
    using Result = game::InventoryUpdateResponseCode;

    explicit Exchange(Player& player);

    void Give(std::int32_t itemId, std::int32_t count = 1, std::int32_t buildup = 1,
              std::int32_t limitBreak = 0);                   // joins stacks where it can
    void Give(const game::ItemDataPacketParameter& item);     // as it is, from somebody else
    void Take(std::int64_t uniqueId, std::int32_t count = 1); // an item of the player's
    // Some of a kind, the plainest first. As in the game's menus, only what MaterialUtil calls free.
    void TakeAny(std::int32_t itemId, std::int32_t count = 1, std::int32_t leastBuildup = 0);
    std::int32_t CountFree(std::int32_t itemId) const; // how many TakeAny could take
    // All that the goods consist of, so many times. Items are told by their kinds, not by their unique ids.
    void Give(const game::TradePacketParameter& goods, std::int32_t times = 1);
    void Take(const game::TradePacketParameter& goods, std::int32_t times = 1);
    // The item becomes another one, with its level, its cores and its place: who wears it wears the other one then.
    std::int64_t Transform(std::int64_t uniqueId, std::int32_t itemId); // its new unique id
    void Fail(Result why);                                              // refuses the exchange; the first reason counts
    bool HasRoom(std::int32_t itemId, std::int32_t count, std::int32_t buildup = 1) const; // in the bag as it is now

    Result Check(); // what Finish would answer now; nothing is stored yet
    Result Finish();
    const game::InventoryDiffPacketParameter& GetChanges() const { return _changes; }      // none when it has failed
    bool IsInUse(const game::ItemDataPacketParameter& item) const;                         // locked or worn
    bool CanGiveAway(const game::ItemDataPacketParameter& item, std::int32_t count) const; // to another player

    // As an event of its own, or as the answer to an InventoryUpdateReq with those ids.
    game::InventoryUpdateEvent MakeAnswer(game::TradeType type, std::int32_t tradeId = 0,
                                          std::int32_t tradeSubId = 0) const;
    void Tell(game::TradeType type, std::int32_t tradeId = 0, std::int32_t tradeSubId = 0) const;

    Items bag;
    game::TradePacketParameter wallet;
    std::int32_t experience = 0;   // to gain, for both characters
    bool movesLockedItems = false; // lets them leave the bag for another place of the player's

private:
    bool IsWorn(const game::ItemDataPacketParameter& item) const;
    std::int32_t GetFreeCount(const game::ItemDataPacketParameter& item, std::int32_t leastBuildup) const;
    void CompareBag();
    void CompareWallet();
    void CheckCores();
    void PutOn() const; // replaces what has been transformed where it was worn

    Player& _player;
    const Items _oldBag;
    const game::TradePacketParameter _oldWallet;
    std::vector<std::int64_t> _worn;
    std::map<std::int64_t, std::int64_t> _transformed; // unique ids before and after
    game::InventoryDiffPacketParameter _changes;
    Result _result = Result::Success;
};

game::RewardWithChargeParameter GetCharge(const Player& player, const game::QuestRewardData& row); // how often so far
// Does what a row gives and takes, unless the player has had it as often as it says.
Exchange::Result GiveReward(Player& player, Exchange& exchange, const game::QuestRewardData& row,
                            std::int32_t times = 1);
bool IsRewardLeft(const Player& player, const game::QuestRewardData& row); // whether it can be had once more

// Counts how often the player has had the row. GiveReward does that by itself.
void CountReward(const Player& player, const game::QuestRewardData& row, std::int32_t times = 1);

// Puts money and items into the present box, from which the player takes them: what has no room in the bag, or is sent.
// Other goods are given at once, so no Exchange may be open then.
void SendPresent(Player& player, const game::TradePacketParameter& goods,
                 game::LoginBonusType type = game::LoginBonusType::Compensation);
void PresentForFullBag(Player& player, const game::TradePacketParameter& goods,
                       game::LoginBonusType type = game::LoginBonusType::Compensation); // and says why it is there
void GiveWhatTakesNoRoom(Player& player, game::TradePacketParameter goods);             // neither money nor items

} // namespace server
