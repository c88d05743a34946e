/*
 * Runs a real server with four clients that send random requests, and compares the outcome with
 * the server's database. One test trades, uses the market and meets up, and checks that the sum of
 * gold and items stays the same. The other changes friendships, parties and guilds, and checks
 * that each client could work out the current state from its events alone. In each step, one
 * player acts, the clock advances and events are processed, including the return to a map. The
 * dice come from a fixed seed, so a failing run can be repeated.
 */
#include "engine/app/Paths.h"
#include "net/GameServerFixture.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/DealingMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/game/Friends.h"
#include "server/game/Guilds.h"
#include "server/game/Inventory.h"
#include "server/game/Market.h"
#include "server/game/Parties.h"
#include "world/tables/Ids.h"

#include <array>
#include <cstdlib>
#include <deque>
#include <map>
#include <random>
#include <set>

namespace game {
namespace {

// Four players perform all interactions between players in random order, including currently invalid ones.
class RandomInteractions : public testing::Test {
protected:
    using Goods = std::map<std::int32_t, std::int64_t>; // amounts by item ID; ID 0 is gold

    // The connection is optional because LogIn creates it on first use. The trade state is what
    // this client last heard, which may lag behind the server's.
    struct Somebody {
        std::optional<FieldPlayer> player;
        std::string name;
        std::int32_t id = 0;
        DealingStateEvent dealing;
    };

    RandomInteractions() {
        server::GameServerOptions options;
        options.assets = engine::Paths::GetData() + "/../world/assets";
        // The server reads the test's clock, which moves by half a second per step, so timeouts
        // depend on the number of steps and not on the speed of the machine.
        options.clock = [this] { return time.load(); };
        options.hasLoginBonus = false; // the test's clock runs ahead, perhaps into the next day
        server.emplace(folder, options);
        for (const char* const name : {"mira", "tom", "ann", "bo"}) {
            Somebody& each = people.emplace_back();
            each.name = name;
            LogIn(each);
            // Looked up after the login, because the result is dereferenced and so the character
            // has to exist by then.
            each.id = *OpenStore().FindCharacter(name);
        }
    }

    // Opens the server's own database file, so the checks see what has really been stored, not
    // what a client was told.
    server::Store OpenStore() const { return server::Store(folder / "characters.db"); }

    void LogIn(Somebody& who) {
        if (who.player) { // logs in from another device, while the server still has the old connection
            who.player->client.Destroy();
            who.player->LogIn({server->GetHost()});
        } else {
            who.player.emplace(*server, who.name);
        }
        Enter(who);
    }
    // Enters a map as the client does whenever the server has removed it from one.
    static void Enter(Somebody& who) {
        // Each answer decides the next request: a room if the server allows one, otherwise the map
        // it names. The limit of 8 attempts turns an endless redirection into a failure.
        EnterFieldEvent place;
        for (int i = 0; i < 8 && !place.entered; ++i) {
            if (place.EnableEnterRoom)
                who.player->requests.SendEnterRoom();
            else
                who.player->requests.SendEnterField(place.mapId);
            const auto answers = who.player->Receive<EnterFieldEvent>();
            ASSERT_FALSE(answers.empty());
            place = answers.back();
        }
        EXPECT_TRUE(place.entered);
    }
    void Listen(Somebody& who) {
        // The last event wins, since it holds the current state, but each completion on the way is
        // counted.
        for (const DealingStateEvent& event : who.player->Receive<DealingStateEvent>()) {
            who.dealing = event;
            trades += event.dealingState == DealingState::Completion;
        }
        if (!who.player->Receive<ExitFieldEvent>().empty())
            Enter(who);
    }

    // Yields 0 to count - 1, so count must be positive. The plain remainder is used instead of a
    // standard distribution, whose results differ between libraries and would make a seed mean
    // something else elsewhere.
    std::int32_t Roll(std::int32_t count) { return static_cast<std::int32_t>(dice() % static_cast<unsigned>(count)); }
    // May return the acting player too, so requests to oneself are among the invalid ones.
    Somebody& Pick() { return people[static_cast<std::size_t>(Roll(4))]; }
    // Returns the key of a random record, or 0 if there is none. The 0 is then sent like any other
    // ID, which tests requests for things that don't exist.
    template <class Records>
    std::int64_t PickFrom(const Records& records) {
        return records.empty() ? 0 : std::next(records.begin(), Roll(static_cast<std::int32_t>(records.size())))->first;
    }

    void Trade(Somebody& who) {
        NetworkCommandBuffer& requests = who.player->requests;
        if (who.dealing.dealingState == DealingState::ItemChoice && Roll(2) == 0) {
            DealingTradePacketParameter2 offer;
            offer.gold = Roll(400);
            const server::Items bag = OpenStore().GetAll(server::bagShelf, who.id);
            // Offers up to two items, possibly the same one twice, and one to three of each even
            // if the player has fewer. The server has to refuse what isn't there.
            for (int i = Roll(3); i > 0; --i) {
                offer.itemDatas.emplace_back().itemUniqueId = PickFrom(bag);
                offer.itemDatas.back().itemStack = 1 + Roll(3);
            }
            return requests.SendDealingItemChoice(who.dealing.DealingId, offer);
        }
        // Without a trade, the player starts one. Otherwise, he sends back the state he last heard
        // to move the trade on, or cancels it in one of 30 cases. An occasional start in the
        // middle of a trade is intended.
        const DealingState state = who.dealing.dealingState;
        if (state == DealingState::NoDeal || state == DealingState::Cancel || state == DealingState::Completion ||
            Roll(30) == 0)
            requests.SendDealingStart(Pick().id);
        else
            requests.SendDealingProgress(who.dealing.DealingId,
                                         Roll(30) == 0 ? DealingState::Cancel : who.dealing.dealingState);
        // Forgets the trade now and then, so that a player whose partner no longer reacts starts
        // another one instead of repeating the same state for the rest of the run.
        if (Roll(20) == 0)
            who.dealing.dealingState = DealingState::NoDeal;
    }
    void Deal(Somebody& who) { // trades on the market
        NetworkCommandBuffer& requests = who.player->requests;
        const server::Store store = OpenStore();
        auto offers = store.GetAll(server::offerShelf, 0);
        // Offers without a selling player are left out. Buying one would bring in items from
        // outside and take gold away, and the sum in Count would change without any error.
        std::erase_if(offers, [](const auto& entry) { return entry.second.sellerId == 0; });
        const std::int64_t offer = PickFrom(offers);
        // Each action on the market takes a request and a confirmation. In one of five cases the
        // confirmation is left out, so the next action meets an open request.
        const bool isSure = Roll(5) != 0;
        switch (Roll(4)) {
            case 0:
                requests.SendMarketExhibitItem(PickFrom(store.GetAll(server::bagShelf, who.id)), 1 + Roll(3),
                                               1 + Roll(300), true);
                // This confirmation names no offer, so it refers to whatever the server remembers
                // from the request before. The void() gives both branches the same type.
                return isSure ? requests.SendMarketExhibitFix() : void();
            case 1:
                requests.SendMarketBuy(offer);
                return isSure ? requests.SendMarketBuyFix(offer) : void();
            case 2:
                requests.SendMarketExhibitCancel(offer, 0);
                return isSure ? requests.SendMarketExhibitCancelFix() : void();
            default:
                requests.SendMarketCollectSoldPrice(offer);
                return isSure ? requests.SendMarketCollectSoldPriceFix() : void();
        }
    }
    void Meet(Somebody& who) {
        NetworkCommandBuffer& requests = who.player->requests;
        const std::int32_t content = std::array<std::int32_t, 2>{world::LanternWalk, world::TumbleCup}[Roll(2)];
        // Keeps the latest invitation received since the last call, or 0 if there was none, so
        // some answers refer to no party at all.
        std::int32_t invitation = 0;
        for (const PartyInfoEvent& event : who.player->Receive<PartyInfoEvent>())
            invitation = event.Type == PartyNotifyType::Invite ? event.PartyId : invitation;
        // Joining and confirming a group have two numbers each, which makes them twice as likely,
        // as they only work after somebody else's move.
        switch (Roll(12)) {
            case 0:
                return requests.SendPartyInvite(Pick().id);
            case 1:
            case 2:
                return requests.SendPartyJoin(Roll(4) != 0, invitation);
            case 3:
                return requests.SendPartyLeave(Pick().id);
            case 4:
                return requests.SendGroupFinderEntryApply(content);
            case 5:
                return requests.SendGroupFinderPartyEntry(content);
            case 6:
            case 7:
                return requests.SendGroupFinderFixEntry(content);
            case 8:
                return Roll(2) == 0 ? requests.SendGroupFinderEntryCancel(content)
                                    : requests.SendGroupFinderContentExit(content);
            case 9:
                return requests.SendTryPvPBattle(Pick().id);
            case 10:
                return requests.SendApplyPvPBattle(ApplyPvPBattleReason::Success);
            default:
                return requests.SendTryEnterHouseRoom(Roll(3) == 0 ? 0 : Pick().id, 0, 3);
        }
    }

    Goods Count() const {
        const server::Store store = OpenStore();
        Goods goods;
        std::map<std::int64_t, int> ids;
        // Adds up the amounts and also checks that no unique ID occurs in two bags or twice in
        // one, which would reveal a copied item even if the sums happened to match.
        const auto add = [&](const ItemDataPacketParameter& item) {
            goods[item.itemId] += item.itemStack;
            EXPECT_EQ(++ids[item.itemUniqueId], 1) << item.itemUniqueId;
        };
        for (const Somebody& each : people) {
            goods[0] += store.Get(server::walletShelf, each.id).gold;
            for (const auto& [uniqueId, item] : store.GetAll(server::bagShelf, each.id))
                add(item);
        }
        // What a player has on the market still belongs to the total. An unsold offer of 2 apples
        // for 50 gold counts as 2 apples; once sold, the apples are in the buyer's bag and the 50
        // gold count here until the seller collects them.
        for (const auto& [id, offer] : store.GetAll(server::offerShelf, 0))
            if (offer.isSold)
                goods[0] += offer.sellerId == 0 ? 0 : offer.price;
            else if (offer.sellerId != 0)
                goods[offer.item.itemId] += offer.item.itemStack;
        goods.erase(world::MarketTag); // selling consumes market tags
        return goods;
    }

    // The relationships that a client infers from the events it receives.
    struct Ties {
        std::map<std::int32_t, FriendState> friends;
        std::int32_t party = 0, guild = 0;
        bool leadsParty = false, leadsGuild = false;
    };
    void Learn(Somebody& who) {
        Ties& ties = known[who.id];
        who.player->Finish();
        // Goes through all events in the order in which they arrived, because a later one may
        // revoke an earlier one, even of another type. Taking them out of heard ensures that none
        // is applied twice.
        for (const SerializedEventBytes& event : std::exchange(who.player->heard, {})) {
            // The caller passes an empty event to choose the type, and gets it back filled in.
            const auto decode = [&]<class Event>(Event decoded) {
                event.Decode(decoded);
                return decoded;
            };
            switch (event.GetEventCode()) {
                case EventCode::FriendCollection:
                    for (const FriendParameter& each : decode(FriendCollectionEvent()).Friends)
                        ties.friends[each.BaseParam.PartnerId] = each.BaseParam.State;
                    break;
                case EventCode::FriendDifference: {
                    const FriendBaseParameter contact = decode(FriendDifferenceEvent()).Friend.BaseParam;
                    // In this event, the refused state means that the relationship is over, so the
                    // entry is removed instead of being stored with that state.
                    if (contact.State == FriendState::Refused)
                        ties.friends.erase(contact.PartnerId);
                    else
                        ties.friends[contact.PartnerId] = contact.State;
                    break;
                }
                case EventCode::CommunityContactBlock: {
                    const auto answer = decode(CommunityContactBlockEvent());
                    // A block ends a friendship, but a failed one or the end of a block changes
                    // nothing here.
                    if (answer.Operation == CommunityContactBlockOperationCode::Block &&
                        answer.Result == CommunityContactBlockResult::Success)
                        ties.friends.erase(answer.CharacterList.at(0).characterId);
                    break;
                }
                case EventCode::PartyInfo: {
                    const auto info = decode(PartyInfoEvent());
                    // The event may be about another member. Only those about the player himself
                    // change his own party, or he would seem to leave whenever anyone else does.
                    const bool isOwn = info.PlayerId == who.id;
                    if (info.Type == PartyNotifyType::Invite) {
                        partyInvitation[who.id] = info.PartyId;
                    } else if (info.Type == PartyNotifyType::Leave || info.Type == PartyNotifyType::Expulsion) {
                        if (isOwn)
                            ties.party = 0;
                    } else if (isOwn) {
                        // Reached for all other news about the player, such as joining or a new
                        // role, so the leadership is updated along with the party.
                        ties.party = info.PartyId;
                        ties.leadsParty = info.RoleTypeByte.value == static_cast<std::uint8_t>(PartyRoleType::Leader);
                    }
                    break;
                }
                case EventCode::BondGetActive: {
                    const auto active = decode(BondGetActiveEvent());
                    ties.guild = active.BondID;
                    ties.leadsGuild = active.Role == BondRoleCategory::BOND_LEADER;
                    break;
                }
                case EventCode::BondInvite:
                    guildInvitation[who.id] = decode(BondInviteEvent()).BondID;
                    break;
                case EventCode::ExitField:
                    // Only noted for now. Enter sends requests and waits for answers, so it has to
                    // wait until the events at hand have been applied.
                    hasToEnter.insert(who.id);
                    break;
                default:
                    break;
            }
        }
        if (hasToEnter.erase(who.id) > 0)
            Enter(who);
    }
    void Socialize(Somebody& who) {
        NetworkCommandBuffer& requests = who.player->requests;
        const std::int32_t other = Pick().id;
        const server::Store store = OpenStore();
        // Any guild may be chosen, also one to which the player doesn't belong, or 0 if none
        // exists yet.
        const auto guild = static_cast<std::int32_t>(PickFrom(store.GetAll(server::guildShelf, 0)));
        // Attempts to become friends, invitations to guilds, answers to invitations and the end of
        // blocks have two numbers each. They keep up with the actions that break ties, so that
        // there are enough ties to check.
        switch (Roll(24)) {
            case 0:
            case 1:
                return requests.SendFriendAttract(other);
            case 2:
                return requests.SendFriendRemove(store.Get(server::friendShelf, who.id, other).id, other);
            case 3:
                return requests.SendCommunityContactBlockBlock(other);
            case 4:
            case 5:
                return requests.SendCommunityContactBlockBlockCancel(other);
            case 6:
                return requests.SendFriendTalk(store.Get(server::friendShelf, who.id, other).id, other, "hi");
            case 7:
                // Only five names are possible, so players often ask for one that is already
                // taken.
                return requests.SendBondCreate("guild " + std::to_string(Roll(5)));
            case 8:
            case 9:
                return requests.SendBondInvite(other, guild);
            case 10:
            case 11:
                // Answers the last invitation, even if it was answered before or the guild is
                // gone, and accepts three out of four. Without any invitation, the ID is 0.
                return requests.SendBondConfirm(guildInvitation[who.id], Roll(4) != 0);
            case 12:
                return requests.SendBondLeave(guild);
            case 13:
                return requests.SendBondExpulsion(other, guild);
            case 14:
                return requests.SendBondModifyRole(other, guild);
            case 15:
                return requests.SendBondChangeActive(guild);
            case 16:
                return requests.SendBondApplicationApproval(guild, other, Roll(2) == 0);
            case 17:
                return requests.SendBondApplication(guild, "me");
            case 18:
                return requests.SendBondRecruitment(guild, BondRecruitmentType::NewWanted, "you");
            case 19:
                return requests.SendPartyInvite(other);
            case 20:
            case 21:
                return requests.SendPartyJoin(Roll(4) != 0, partyInvitation[who.id]);
            case 22:
                return requests.SendPartyLeave(other);
            default:
                return requests.SendPartyChangeLeader(other);
        }
    }
    void CheckTies() {
        const server::Store store = OpenStore();
        for (const Somebody& each : people) {
            const Ties& ties = known[each.id];
            std::map<std::int32_t, FriendState> friends;
            for (const auto& [id, friendship] : store.GetAll(server::friendShelf, each.id)) {
                // A friendship is stored once for each side. Both records must share the ID, and
                // one side follows exactly if the other is followed.
                const auto other = store.Get(server::friendShelf, id, each.id);
                EXPECT_TRUE(other.id == friendship.id && other.follows == friendship.isFollowed);
                friends[static_cast<std::int32_t>(id)] = friendship.GetState();
            }
            // Such a follower is ignored only while the client doesn't know him. Once he is in the
            // client's list, his state has to be right.
            std::erase_if(friends, [&](const auto& entry) { // the client only learns of followers by request
                return entry.second == FriendState::Follower && !ties.friends.contains(entry.first);
            });
            EXPECT_EQ(ties.friends, friends) << each.name;
            const auto parties = server::parties.GetGroups(store, each.id);
            EXPECT_EQ(ties.party, parties.empty() ? 0 : parties.at(0)) << each.name;
            if (ties.party != 0) {
                // In the store, the value 1 marks the leader of a party.
                EXPECT_EQ(ties.leadsParty, store.Get(server::parties.members, ties.party, each.id).value == 1);
            }
            // The shelf is addressed by name, which has to match the one that the server uses for
            // the active guild.
            const std::int32_t guild = store.Get(server::Shelf<IntegerParameter>{"active guild"}, each.id).Value;
            EXPECT_EQ(ties.guild, guild) << each.name;
            const auto member = store.Find(server::guilds.members, guild, each.id);
            // The active guild must be one that the player still belongs to, so leaving or
            // expulsion has to reset it.
            EXPECT_TRUE(guild == 0 || member) << each.name;
            if (member) {
                EXPECT_EQ(ties.leadsGuild, member->role == BondRoleCategory::BOND_LEADER) << each.name;
            }
        }
        // No guild may be left without a leader, whatever its members did, or nobody could manage
        // it any more.
        for (const auto& [id, guild] : store.GetAll(server::guildShelf, 0)) {
            const auto members = server::guilds.GetMembers(store, static_cast<std::int32_t>(id));
            EXPECT_TRUE(std::ranges::any_of(members, [](const auto& entry) {
                return entry.second.role == BondRoleCategory::BOND_LEADER;
            })) << guild.name;
        }
    }
    std::map<std::int32_t, Ties> known;
    // The latest invitation of each player. It isn't removed when it is answered, so outdated
    // answers occur as well.
    std::map<std::int32_t, std::int32_t> partyInvitation, guildInvitation;
    std::set<std::int32_t> hasToEnter;

    // The order of these members matters, since they are destroyed in reverse: first the clients,
    // then the server, then the clock it reads, and finally the folder with its database.
    TempFolder folder;
    // Atomic, because the server reads the clock while the test advances it.
    std::atomic<double> time = 0;
    std::optional<RunningServer> server;
    // A deque doesn't move its elements when it grows at the end, so references to players stay
    // valid.
    std::deque<Somebody> people;
    // The standard defines the exact sequence of this generator, so a seed gives the same rolls
    // everywhere.
    std::minstd_rand dice;
    int trades = 0;
};

// The environment variables BRIGHTMERE_SEED and BRIGHTMERE_STEPS set the random seed and the number of steps.
TEST_F(RandomInteractions, NeverLoseOrDuplicateItems) {
    const char* const seed = std::getenv("BRIGHTMERE_SEED");
    dice.seed(seed ? static_cast<unsigned>(std::atoi(seed)) : 1);
    const char* const steps = std::getenv("BRIGHTMERE_STEPS");
    const Goods before = Count();
    // Stops at the first failure, so that the trace names the step that caused it and not the many
    // that follow.
    for (int step = 0; step < (steps ? std::atoi(steps) : 1000) && !HasFailure(); ++step) {
        SCOPED_TRACE(step);
        Somebody& who = Pick();
        // At first, the players only trade, and so stay together.
        const std::int32_t kind = step < 300 ? 1 + Roll(25) : Roll(40);
        // In the first 300 steps, the kind is 1 to 25, so there are only trades and market deals.
        // Later it is 0 to 39: one step in 40 is a new login, 15 are trades, 10 are deals, and 14
        // are meetings.
        if (kind == 0)
            LogIn(who);
        else if (kind < 16)
            Trade(who);
        else if (kind < 26)
            Deal(who);
        else
            Meet(who);
        time = time + 0.5;
        Listen(who);
        EXPECT_FALSE(who.player->client.IsDisconnected()); // otherwise, the server has failed
        // Adding up everything reads the whole store, so it is done in every twentieth step. To
        // find the exact step of a loss, repeat the seed with fewer steps.
        if (step % 20 == 0) {
            EXPECT_EQ(Count(), before);
        }
    }
    // Only the acting player listens after a step, so the others may still have completed trades
    // to report.
    for (Somebody& each : people)
        Listen(each);
    EXPECT_EQ(Count(), before);
    // Without a single completed trade, the unchanged sum would prove nothing. A run with very few
    // steps can therefore fail here.
    EXPECT_GT(trades, 0);
}

// Whenever friendships or the members of a party or guild change, each affected client is notified.
TEST_F(RandomInteractions, ClientsKnowCurrentFriendsPartiesAndGuilds) {
    const char* const seed = std::getenv("BRIGHTMERE_SEED");
    dice.seed(seed ? static_cast<unsigned>(std::atoi(seed)) : 1);
    const char* const steps = std::getenv("BRIGHTMERE_STEPS");
    int friends = 0, parties = 0, guilds = 0; // how often a player had friends, a party or a guild
    // Takes in the events of the first login, so that the comparison starts from what the clients
    // already know.
    for (Somebody& each : people)
        Learn(each);
    for (int step = 0; step < (steps ? std::atoi(steps) : 500) && !HasFailure(); ++step) {
        SCOPED_TRACE(step);
        Somebody& who = Pick();
        if (Roll(30) == 0) {
            // A new client knows nothing, so its ties and the events of the old connection are
            // dropped. This has to happen before the login, whose events are the only source for
            // rebuilding them.
            known[who.id] = {};
            who.player->heard.clear();
            LogIn(who);
        } else {
            Socialize(who);
        }
        time = time + 0.5;
        // His request has to be carried out before the others can hear of its effects. He appears
        // twice in the list, which does no harm, because his events are gone after the first time.
        for (Somebody* const each : {&who, &people[0], &people[1], &people[2], &people[3]}) // the acting player first
            Learn(*each);
        EXPECT_FALSE(who.player->client.IsDisconnected()); // otherwise, the server has failed
        CheckTies();
        for (const auto& [id, ties] : known) {
            friends += std::ranges::any_of(ties.friends,
                                           [](const auto& entry) { return entry.second == FriendState::Friend; });
            parties += ties.party != 0;
            // Leaders don't count, since founding a guild is enough to become one. A plain member
            // shows that joining somebody else's guild has worked.
            guilds += ties.guild != 0 && !ties.leadsGuild;
        }
    }
    // Makes sure that the comparisons weren't merely between empty lists.
    EXPECT_TRUE(friends > 0 && parties > 0 && guilds > 0);
}

} // namespace
} // namespace game
