/*
 * Tests the server's services from the client's side: Mira and Tom send requests to a running
 * server, and the tests compare the answers and what the other player notices. The master data
 * come from AddRows, so expected amounts can be calculated from its rows. Some tests also open the
 * server's database, to prepare a state that is hard to reach by requests or to see what was
 * stored. Restart replaces the server and both clients but keeps the folder, so whatever is found
 * afterwards was saved. The field time drives the server's clock unless a test fixes the date.
 */
#include "FullDisk.h"
#include "core/const/ChatTypes.h"
#include "data/master/event/MasterRandomEventData.h"
#include "data/master/item/MasterItemBoxData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobSkillData.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/shop/MasterLotteryShopData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "data/player/SaveData.h"
#include "engine/net/peer/TcpFrames.h"
#include "net/GameServerFixture.h"
#include "net/ServerTime.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/FieldBuffMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/EquipMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/FailingDatabase.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "server/game/Lotteries.h"

#include <algorithm>
#include <filesystem>
#include <limits>
#include <map>
#include <tuple>

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace game {
namespace {

// The numbers up to 5 and parcel are items, raffle is a lottery shop, and the others are quest
// rewards.
constexpr std::int32_t salve = 1, sword = 2, songSheet = 3, cocoa = 4, bandage = 5, gift = 10, sale = 11, songSale = 12,
                       hunt = 13, pocketMoney = 14, supplies = 15, tale = 16, parcel = 17, hourly = 20, daily = 21,
                       weekly = 22, monthly = 23, ownerless = 24, raffle = 40;

// The rows refer to each other by id. A parcel, for instance, has the effect ItemBoxId with the
// value 1, box 1 contains the reward pocketMoney, and this gives 5 gold. The tests depend on these
// numbers, so a change here also changes their expected results.
void AddRows(MasterDatas& tables) {
    ItemData& stacked = tables.masterItemData->records.emplace_back();
    stacked.id = salve;
    stacked.flags = static_cast<int>(ItemFlag::StackEnabled) | static_cast<int>(ItemFlag::UseEnabled);
    const ItemData usable = stacked; // a copy, as references end with the next row
    // The sword has no flags, so it neither stacks nor can be used like the other items.
    ItemData& blade = tables.masterItemData->records.emplace_back();
    blade.id = sword;
    blade.itemCategory = ItemCategory::Sword;
    blade.maleEquipDisplayId = 21;
    blade.equipFlags = 160; // equipped in the right hand

    // Can be received once. Items and amounts belong together by index, so this gives three salves
    // and one sword. The 250 experience points lead from level 1 to level 3, with 50 left over.
    QuestRewardData& given = tables.masterQuestRewardData->records.emplace_back();
    given.id = gift;
    given.maxCharge = 1;
    given.rewardGold = 50;
    given.rewardGem = 30;
    given.rewardExp = 250;
    given.rewardTrophyIds = {7};
    given.rewardItemIds = {salve, sword};
    given.rewardItemNums = {3, 1};
    // Trades one salve for 10 gold. It has no maxCharge, so it can be repeated as long as there
    // are salves.
    QuestRewardData& sold = tables.masterQuestRewardData->records.emplace_back();
    sold.id = sale;
    sold.rewardGold = 10;
    sold.costItemIds = {salve};
    sold.costItemNums = {1};

    ItemData& sheet = tables.masterItemData->records.emplace_back();
    sheet.id = songSheet;
    sheet.flags = static_cast<int>(ItemFlag::StackEnabled) | static_cast<int>(ItemFlag::UseEnabled);
    sheet.itemEffects[0].type = CommandEffectType::JukeboxId;
    sheet.itemEffects[0].value1 = 5;
    QuestRewardData& song = tables.masterQuestRewardData->records.emplace_back();
    song.id = songSale;
    song.rewardItemIds = {songSheet};
    song.rewardItemNums = {1};
    // Offers the song sheet in shop 1, whose sold-out articles are counted in
    // LearnedSongsAreSoldOut.
    NpcShopData& article = tables.masterNpcShopData->records.emplace_back();
    article.id = article.shopId = 1;
    article.quest_reward = songSale;

    QuestRewardData& hunted = tables.masterQuestRewardData->records.emplace_back();
    hunted.id = hunt;
    hunted.rewardGold = 80;
    hunted.rewardItemIds = {sword};
    hunted.rewardItemNums = {1};
    // The hunt has neither a price nor a maxCharge. Being listed as a random event is what
    // distinguishes it from ownerless, which the server refuses.
    tables.masterRandomEventData->records.emplace_back().questRewardId = hunt;

    // Can be claimed once a month. As the content of a parcel it isn't limited in this way: three
    // parcels opened together give 15 gold.
    QuestRewardData& pocket = tables.masterQuestRewardData->records.emplace_back();
    pocket.id = pocketMoney;
    pocket.chargeType = QuestRewardChargeType::Month;
    pocket.maxCharge = 1;
    pocket.rewardGold = 5;

    // The box has a single entry, so each draw gives the same content.
    ItemBoxData& content = tables.masterItemBoxData->records.emplace_back();
    content.id = content.weight = 1;
    content.questRewardId = pocketMoney;
    // These items are copies of the salve that differ in their effect: a buff, a cure of 60 hit
    // points, and a box to open.
    for (const auto& [id, effect, value] : {std::tuple{cocoa, CommandEffectType::BuffId, 1},
                                            {bandage, CommandEffectType::AddCureHitPoint, 60},
                                            {parcel, CommandEffectType::ItemBoxId, 1}}) {
        ItemData& item = tables.masterItemData->records.emplace_back(usable);
        item.id = id;
        item.itemEffects[0].type = effect;
        item.itemEffects[0].value1 = value;
    }
    QuestRewardData& useful = tables.masterQuestRewardData->records.emplace_back();
    useful.id = supplies;
    useful.maxCharge = 1;
    useful.rewardItemIds = {cocoa, bandage, parcel};
    // The tests use up part of these stacks and check the rest, for example 52 of 100 cups after
    // 48 were drunk.
    useful.rewardItemNums = {100, 9, 5};
    // Costs a bandage and gives nothing but experience, so at the last level it has no effect and
    // its price must not be taken.
    QuestRewardData& heard = tables.masterQuestRewardData->records.emplace_back();
    heard.id = tale;
    heard.rewardExp = 250;
    heard.costItemIds = {bandage};
    heard.costItemNums = {1};

    for (const auto& [id, period] :
         {std::pair{hourly, QuestRewardChargeType::Hour}, std::pair{daily, QuestRewardChargeType::Daily},
          std::pair{weekly, QuestRewardChargeType::Weekly}, std::pair{monthly, QuestRewardChargeType::Month}}) {
        QuestRewardData& limited = tables.masterQuestRewardData->records.emplace_back();
        limited.id = id;
        limited.chargeType = period;
        // The test takes two at a time, so within one period the first attempt succeeds and the
        // second one fails, as one is left.
        limited.maxCharge = 3;
        limited.rewardGold = 1;
    }
    // Nothing limits this reward: unlike gift it has no maxCharge, and unlike sale it has no
    // price.
    tables.masterQuestRewardData->records.emplace_back().id = ownerless; // which no quest, shop or person gives
    tables.masterQuestRewardData->records.back().rewardGold = 1;

    tables.masterLotteryShopData->records.emplace_back().id = raffle;
    LotteryShopItemLineupData& prizes = tables.masterLotteryShopItemData->records.emplace_back();
    prizes.id = raffle;
    for (const auto digits : {ZephLotteryMatchDigitType::NotMatch, ZephLotteryMatchDigitType::One}) { // all tickets win
        LotteryShopItemData& prize = prizes.items.emplace_back();
        prize.matchDigitType = digits;
        prize.rewardZell = 70;
        prize.rewardItemId = sword;
        prize.itemNum = 1;
    }

    // The price is two salves, so one of the three from gift remains.
    RideCharacterData& sheep = tables.masterRideCharacterData->records.emplace_back();
    sheep.id = 1;
    sheep.itemId = salve;
    sheep.itemCount = 2;
    sheep.openLookId = 11;

    JobStatusData& job = tables.masterJobStatusData->records.emplace_back();
    job.id = 1;
    // Each level takes 100 experience points, and the attributes are multiples of the level: level
    // 3 has a power of 30 and a magic power of 60. Level 5 is the last.
    for (std::int32_t level = 1; level <= 5; ++level) {
        job.levels.emplace_back().level = level;
        job.levels.back().nextExp = 100;
        job.levels.back().baseParameter.life = 100 * level;
        job.levels.back().baseParameter.power = 10 * level;
        job.levels.back().baseParameter.magicPower = 20 * level;
    }
    // The partner's job has the same levels, so both characters rise together. It is copied into a
    // variable first, as job refers to an element of the table that grows here.
    JobStatusData partnerJob = job;
    partnerJob.id = 2;
    tables.masterJobStatusData->records.push_back(partnerJob);
    JobSkillData& skills = tables.masterJobSkillData->records.emplace_back();
    skills.id = 1;
    // Each entry is a level with the skills learned there, and level 4 has none. Rising from level
    // 1 to level 3 therefore teaches 32 and 33, but not 31.
    skills.levels = {{1, {31}}, {2, {32}}, {3, {33}}, {5, {35}}};
}

// Gives each test a server with fresh data and two players who have entered the same map. Tests
// may restart the server as often as they like, and the ids and miraStatus are then read again.
class GameServices : public testing::Test {
protected:
    GameServices() { Restart(); }

    // Disconnects both clients before their server ends, and logs them in again afterwards. Events
    // that the old clients hadn't read are lost with them.
    void Restart(std::optional<DateTime> date = {}) {
        for (auto* player : {&mira, &tom})
            player->reset();
        StartServer(date);
        // Takes just the StatusEvent. The other events of the entry, such as the story progress
        // and the entrants, stay for the test, which has to drop them if it counts later ones. The
        // first status is that of the player's own character, the second that of the partner.
        const auto enter = [&](std::optional<FieldPlayer>& player, const char* name) {
            player.emplace(*server, name).requests.SendEnterField(121);
            return player->Receive<StatusEvent>().at(0).playerStatuses[0];
        };
        miraStatus = enter(mira, "mira");
        tomId = enter(tom, "tom").characterId;
        miraId = miraStatus.characterId;
    }

    // Ends the old server before the new one opens the same folder. It connects no client, so
    // tests that call it directly must log in on their own.
    void StartServer(std::optional<DateTime> date = {}) {
        server.reset();
        server::GameServerOptions options;
        options.addRows = AddRows;
        options.date = date;
        if (!date) // with a fixed date, durations are measured by the system clock
            options.clock = [this] { return time.load(); };
        server.emplace(folder, options);
    }

    // Asks the server anew each time. The present box answers with SortIdEvent, too, so such
    // answers must be taken before this call, or at(0) would read the wrong one.
    std::vector<ItemDataPacketParameter> GetBag() {
        mira->requests.SendGetInventory({});
        return mira->Receive<SortIdEvent>().at(0).ItemDividedTransParam->items.value();
    }

    // The order of these members matters, as they are destroyed in reverse: first the clients,
    // then the server, then the time that its clock reads, and last the folder with its database.
    TempFolder folder;
    // The running server reads this while a test changes it, so it is atomic. It keeps its value
    // across a restart.
    std::atomic<double> time = 0; // seconds
    std::optional<RunningServer> server;
    std::optional<FieldPlayer> mira, tom;
    // The partner's id follows that of the player, so Mira's partner is miraId + 1.
    std::int32_t miraId = 0, tomId = 0;
    PlayerStatusPacket miraStatus; // Mira's status at login
};

TEST_F(GameServices, EveryRequestGetsAResponse) {
    using Requests = NetworkCommandBuffer;
    const struct {
        void (*ask)(Requests& requests);
        EventCode answer;
    } cases[] = {
        {[](Requests& r) { r.SendMarketAccess(1); }, EventCode::BazarAccess},
        {[](Requests& r) { r.SendMarketBuyFix(1); }, EventCode::BazarExhibitBuyFix},
        {[](Requests& r) { r.SendBondCreate("The Lake"); }, EventCode::BondCreate},
        {[](Requests& r) { r.SendBondHideoutGetSupport(); }, EventCode::BondHideout},
        {[](Requests& r) { r.SendTryBuyStore(1, ""); }, EventCode::BuyStore},
        {[](Requests& r) { r.SendCasinoSlotEnterReq(); }, EventCode::CasinoSlot},
        {[](Requests& r) { r.SendHousingRoomsDataReq(); }, EventCode::RoomsData},
        {[](Requests& r) { r.SendTrySymbolBattle(1, false); }, EventCode::EnterBattle},
        {[](Requests& r) { r.SendShopItemBuyInventory(1, sword, 1); }, EventCode::InventoryUpdate},
        {[](Requests& r) { r.SendSkillLevelUpTrade(1, 1); }, EventCode::Trade},
        {[](Requests& r) { r.SendTemporaryRewardBoxGetNumber(); }, EventCode::SortId},
        {[](Requests& r) { r.SendRuneGetRuneListReq(); }, EventCode::Rune},
        {[](Requests& r) { r.SendComposeList(); }, EventCode::ComposeList},
    };
    // The requests needn't succeed, as Mira owns almost nothing. What counts is that the expected
    // type of event arrives.
    for (const auto& [ask, answer] : cases) {
        // Finishes and forgets what came before, so that an event of the login or of the previous
        // case can't be taken for the answer.
        mira->Finish();
        mira->heard.clear();
        ask(mira->requests);
        mira->Finish();
        EXPECT_TRUE(std::ranges::any_of(mira->heard, [&](const SerializedEventBytes& event) {
            return event.GetEventCode() == answer;
        })) << static_cast<int>(answer);
    }
}

// A modified client can send more data than fits into the events for other clients, so the server limits what it
// stores. Characters whose data exceeds this limit, because it was stored earlier, can still log in.
TEST_F(GameServices, RejectsDataTooLongForOtherClients) {
    constexpr std::size_t shapes = 8'300, colors = 8'150;
    mira->requests.SendQuestRewardInventory(gift, mira->config);
    // The gift lists the salves first, so the sword is the second item.
    const std::int64_t blade = GetBag().at(1).itemUniqueId;
    std::optional<server::Store> store(folder / "characters.db");
    // The status and the item are changed in memory at first. The same data then serve twice: as
    // requests, which the server must refuse, and later as stored data, which it must cope with.
    PlayerStatusPacket status = store->Get(server::statusShelf, miraId, miraId);
    ItemDataPacketParameter item = store->Get(server::bagShelf, miraId, blade);
    status.avatarLook.humanAvatar.browShapes.resize(shapes);
    item.Custom.resize(1);
    item.Custom[0].SubColor.resize(colors * 4);
    // One value is too large, one is zero and one is not a number, so several kinds of invalid
    // scale are tested at once.
    item.Custom[0].Scale = engine::Vector3{1000, 0, std::numeric_limits<float>::quiet_NaN()};

    AvatarReq look;
    look.scenarioId = miraId;
    look.avatarType = EntrantAvatarType::Human;
    look.humanAvatar = status.avatarLook.humanAvatar;
    mira->requests.AddPacket(std::make_unique<AvatarReq>(look));
    CustomizeReq dye;
    dye.customData.emplace_back().ItemUniqueId = blade;
    dye.customData[0].BaseData = item.Custom[0];
    mira->requests.AddPacket(std::make_unique<CustomizeReq>(dye));
    // Without the long list of colors, the scale is the one reason left to refuse this request.
    dye.customData[0].BaseData.SubColor.clear();
    mira->requests.AddPacket(std::make_unique<CustomizeReq>(dye)); // refused, as the scale of 1000 is out of range
    mira->requests.SendChat(ChatType::Say, std::string(5'000, 'a'), 0);
    EXPECT_EQ(mira->Receive<ScenarioInputEvent>().at(0).result, ScenarioInputResponseCode::Failed);
    EXPECT_TRUE(tom->Receive<ChatEvent>().empty());
    // Reads the database rather than an answer, as data that were stored would also return after a
    // restart.
    EXPECT_LT(store->Get(server::statusShelf, miraId, miraId).avatarLook.humanAvatar.browShapes.size(), shapes);
    EXPECT_TRUE(store->Get(server::bagShelf, miraId, blade).Custom.empty());

    // Writes past the server's checks, to get the state of a character whose data were stored
    // before there was a limit.
    store->Put(server::statusShelf, miraId, miraId, status);
    store->Put(server::bagShelf, miraId, blade, item);
    store.reset();
    Restart();
    EXPECT_EQ(GetBag().size(), 2u);
    // The stored scales of 1000 and NaN reach the client as 1, so the item remains usable.
    EXPECT_EQ(GetBag()[1].Custom.at(0).Scale.x, 1);
    EXPECT_EQ(GetBag()[1].Custom.at(0).Scale.z, 1);
    // Tom enters after Mira, so she must be among the characters that he receives on arrival, and
    // exactly once.
    EXPECT_EQ(std::ranges::count(tom->Receive<FieldEntrantEvent>(), miraId, &FieldEntrantEvent::objectId), 1);
}

TEST_F(GameServices, ReportsFailureIfSavingFails) {
    // Tries to create a character with a client of its own, so the attempt doesn't depend on
    // Mira's connection. Each call uses the same name, which shows later that a failed attempt
    // hasn't occupied it.
    const auto create = [this] {
        NetworkPlayer lou("lou");
        lou.config.AddGameServer({server->GetHost()});
        NetworkControllerCreateCharacter request;
        request.StartCreateCharacter(lou.client, lou.authenticate, lou.config, "lou", {});
        EXPECT_TRUE(NetworkPlayer::Finish(request));
        return request.successToCreate;
    };
    mira->Finish();
    mira->heard.clear();
    {
        // New data go to the write-ahead log first. With its present size as the limit, the next
        // change finds no room.
        const FullDisk full(std::filesystem::file_size(folder / "characters.db-wal"));
        EXPECT_FALSE(create());
        mira->requests.SendNameChange(miraId, "Mirabel");
        mira->Finish();
        EXPECT_TRUE(mira->client.IsDisconnected());
        // There is no other event, so Mira isn't told that the new name was accepted.
        ASSERT_EQ(mira->heard.size(), 1u);
        EXPECT_EQ(mira->heard[0].GetEventCode(), EventCode::Announce); // the server announces the reason
    }
    // The disk has room again, as full ended with its block.
    EXPECT_TRUE(create());
    // Mira was disconnected, so she needs a new login. It shows the old name, so the failed change
    // has survived neither in the server's memory nor in the database.
    mira->LogIn({server->GetHost()});
    mira->requests.SendEnterField(121);
    EXPECT_EQ(mira->Receive<StatusEvent>().at(0).playerStatuses[0].name, "mira");
    mira->requests.SendNameChange(miraId, "Mirabel");
    EXPECT_EQ(mira->Receive<ScenarioInputEvent>().at(0).result, ScenarioInputResponseCode::Success);
}

// Any database call can fail while Mira logs in or sells something.
TEST_F(GameServices, DatabaseErrorsNeverOverwriteData) {
    mira->requests.SendQuestRewardInventory(gift, mira->config);
    const std::int64_t salves = GetBag().at(0).itemUniqueId;
    // Tom leaves, so that the database calls that fail are those made for Mira.
    tom.reset();
    mira->TakeDevice();
    mira->client.Destroy();
    server::Store store(folder / "characters.db");
    ItemDataPacketParameter item = store.Get(server::bagShelf, miraId, salves);
    ASSERT_EQ(item.itemId, salve);
    // There are 40 sales below, each of which takes one salve at most, so 500 can't run out.
    item.itemStack = 500;
    store.Put(server::bagShelf, miraId, salves, item);
    const auto wallet = store.Get(server::walletShelf, miraId);
    std::int32_t sold = 0;
    // Compares what is stored with the state before the first failure. A sale must be stored as a
    // whole or not at all: if three salves are missing, there must be exactly 30 more gold. A
    // salve that vanished without its 10 gold would be noticed here. The number of the failing
    // call is printed to find the step that went wrong.
    const auto expectIntact = [&](int call) {
        sold = item.itemStack - store.Get(server::bagShelf, miraId, salves).itemStack;
        const auto now = store.Get(server::walletShelf, miraId);
        EXPECT_EQ(now.gold, wallet.gold + 10 * sold) << call;
        EXPECT_EQ(now.gem, wallet.gem) << call;
        EXPECT_EQ(store.Get(server::statusShelf, miraId, miraId).name, "mira") << call;
        EXPECT_EQ(store.FindCharacter("mira"), miraId) << call;
    };

    // The failures are logged, and the log is examined at the end.
    testing::internal::CaptureStderr();
    int refused = 0;
    // Each round lets a later database call fail, so the failure moves through the steps of the
    // login.
    for (int call = 0; call < 30; ++call) {
        StartServer(); // restarted, so that only the login uses the database
        {
            // The failures end with this block, as expectIntact has to read the database without
            // them.
            const FailingDatabase failing(call);
            NetworkControllerLogin login;
            login.StartLogin(mira->client, {server->GetHost()}, mira->authenticate, mira->config);
            NetworkPlayer::Finish(login);
            // Without a loginEvent the login was refused. Late rounds may succeed if the login
            // needs fewer calls.
            refused += !login.loginEvent;
        }
        mira->client.Destroy();
        expectIntact(call);
    }
    EXPECT_GT(refused, 10);
    refused = 0;
    // Here the server keeps running, so a failed sale must not leave anything wrong in its memory
    // for the next round either. Every second number is enough to reach many steps of the sale.
    for (int call = 0; call < 80; call += 2) {
        mira->LogIn({server->GetHost()});
        mira->requests.SendEnterField(121);
        // The login must be complete before the failures start, or they would hit its database
        // calls instead of those of the sale.
        mira->Finish();
        {
            const FailingDatabase failing(call);
            mira->requests.SendQuestRewardInventory(sale, mira->config);
            mira->Finish();
        }
        // A sale that can't be stored ends the connection, and the player logs in again in the
        // next round.
        refused += mira->client.IsDisconnected();
        mira->client.Destroy();
        expectIntact(call);
    }
    const std::string log = testing::internal::GetCapturedStderr();
    // Some sales must have failed and others succeeded. Otherwise the comparisons above would have
    // had nothing to detect.
    EXPECT_GT(refused, 0);
    EXPECT_GT(sold, 0);
    EXPECT_NE(log.find("Game server, request "), std::string::npos) << log;
    EXPECT_NE(log.find("characters.db: "), std::string::npos) << log;
}

// Sends a message continuously, and never reads.
class RestlessClient {
public:
    // The thread gets its own copy of the message, as the argument may be a temporary object that
    // is gone before the thread reads it.
    RestlessClient(std::uint16_t port, const engine::PeerBytes& message)
        : _thread([this, port, message] { Run(port, message); }) {}
    // The thread must end before its object does, as destroying a std::thread that wasn't joined
    // terminates the program.
    ~RestlessClient() {
        _stop = true;
        _thread.join();
    }

private:
    void Run(std::uint16_t port, const engine::PeerBytes& message) const {
        engine::PeerBytes messages;
        // Joins many copies into one buffer, so that a single call of send carries thousands of
        // messages.
        for (int i = 0; i < 10'000; ++i)
            engine::TcpFrames(false).Append(messages, message);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_port = htons(port);
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        while (!_stop) { // reconnects when it is disconnected
            const int client = socket(AF_INET, SOCK_STREAM, 0);
            // As this client never reads, the server may stop reading in turn, and send would then
            // block. After 0.1 seconds it returns, so that _stop is noticed.
            const timeval longest{0, 100'000};
            setsockopt(client, SOL_SOCKET, SO_SNDTIMEO, &longest, sizeof longest);
            // The inner loop ends when nothing could be sent, be it for a closed connection or the
            // timeout, and the outer loop then connects again. MSG_NOSIGNAL keeps a connection
            // closed by the server from ending the whole test with a signal.
            if (connect(client, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0)
                while (!_stop && send(client, messages.data(), messages.size(), MSG_NOSIGNAL) > 0) {
                }
            close(client);
        }
    }

    // Declared before the thread, so that it has its value when the thread starts to read it.
    std::atomic<bool> _stop = false;
    std::thread _thread;
};

TEST_F(GameServices, FloodingClientDoesNotBlockOthers) {
    using engine::PeerMessage;
    engine::PeerBytes unanswered = PeerMessage{PeerMessage::Type::Response, 0, {}}.Encode();
    unanswered.insert(unanswered.begin(), 0); // the message isn't encrypted
    // Two clients flood the server at the same time, each with another type of message, and both
    // keep going until the end of the test.
    const RestlessClient pings(server->GetPort(), {static_cast<std::uint8_t>(PeerMessage::Type::Ping), 0, 0}),
        others(server->GetPort(), unanswered);
    // Each call waits for its answer, so the test gets on only while Mira is still served.
    for (int i = 0; i < 20; ++i)
        EXPECT_EQ(GetBag().size(), 0u);
    // A long message from a normal client must get through as well.
    mira->requests.SendNpcPc(std::vector<std::uint8_t>(30'000, 7));
    EXPECT_EQ(mira->Receive<NpcPcEvent>().size(), 1u);
}

// Has the code of a move but a text in place of the position, so the server recognizes the request
// and then fails to read its content.
struct BrokenMoveReq : RequestPacket<RequestCode::Move> {
    PacketMembers GetMembers() const override;
    std::string position = "here";
};
PACKET_MEMBERS(BrokenMoveReq, {112, &Self::position})

TEST_F(GameServices, InvalidMessagesDisconnectTheClient) {
    testing::internal::CaptureStderr();
    mira->requests.AddPacket(std::make_unique<BrokenMoveReq>());
    mira->Finish();
    EXPECT_TRUE(mira->client.IsDisconnected());
    const std::string log = testing::internal::GetCapturedStderr();
    // The log names the request by its number, which is enough to find the cause.
    EXPECT_NE(log.find("request 111: "), std::string::npos) << log;
    EXPECT_EQ(log.find("68-65-72"), std::string::npos) << "its content may be a token";
    // Tom's connection must not suffer from Mira's message.
    tom->requests.SendGetInventory({});
    EXPECT_EQ(tom->Receive<SortIdEvent>().size(), 1u);
    // Mira and her partner leave, perhaps in separate events, so their number is added up over
    // several attempts.
    std::size_t gone = 0; // characters that have left; the server removes them after the connection has ended
    EXPECT_TRUE(
        NetworkPlayer::WaitFor([&] { gone += tom->Receive<FieldLeavingEvent>().size(); }, [&] { return gone == 2; }));
}

TEST_F(GameServices, DeliversChatToItsRecipients) {
    mira->requests.SendChat(ChatType::Say, "/stamp1", 0);
    mira->requests.SendChat(ChatType::Tell, "psst", tomId);
    mira->requests.SendChat(ChatType::System, "The server stops now.", 0);
    mira->requests.SendChat(ChatType::Say, "a\nb\nc", 0); // only a modified client sends several lines at once
    mira->requests.SendLike(tomId);
    EXPECT_TRUE(mira->Receive<ChatEvent>().empty());
    const auto lines = tom->Receive<ChatEvent>();
    // Of the four messages, just the first two arrive. Players can't speak as the system, and a
    // message of several lines is dropped.
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_EQ(lines[0].message, "/stamp1");
    EXPECT_EQ(lines[0].characterId, miraId);
    EXPECT_EQ(lines[1].chatType, ChatType::Tell);
    EXPECT_EQ(tom->Receive<LikeNotifyEvent>().at(0).TotalPoint, 1);
}

TEST_F(GameServices, PlayersCanFormAParty) {
    tom->requests.SendPartyJoin(true, 1); // Tom has no invitation
    EXPECT_EQ(tom->Receive<PartyJoinEvent>().at(0).Result, PartyOperationResult::NotFoundParty);
    // Mira hasn't founded a party before, so her invitation is enough to get one with an id that
    // Tom can join.
    mira->requests.SendPartyInvite(tomId);
    EXPECT_EQ(mira->Receive<PartyInviteEvent>().at(0).Result, PartyOperationResult::Success);
    const PartyInfoEvent invitation = tom->Receive<PartyInfoEvent>().at(0);
    EXPECT_EQ(invitation.Type, PartyNotifyType::Invite);
    tom->requests.SendPartyJoin(true, invitation.PartyId);
    // The attempt fails and must change nothing, so Tom's chat message still reaches Mira in the
    // party.
    tom->requests.SendPartyLeave(miraId); // only leaders can remove others
    tom->requests.SendChatAddParty(ChatType::Party, 0, "here");
    EXPECT_EQ(tom->Receive<PartyLeaveEvent>().at(0).Result, PartyOperationResult::NotFoundPlayer);
    EXPECT_EQ(mira->Receive<ChatEvent>().at(0).message, "here");

    // The party must be loaded again, as both players are new connections to a new server.
    Restart();
    mira->requests.SendPartyLeave(miraId);
    mira->Finish();
    // The entry after the restart may also have sent party information, so the last event is the
    // one that counts.
    EXPECT_EQ(tom->Receive<PartyInfoEvent>().back().RoleTypeByte.value, 1); // Tom leads the remaining party
    tom->requests.SendPartyList(tom->config);
    const PartyListEvent party = tom->Receive<PartyListEvent>().at(0);
    ASSERT_EQ(party.PartyMembers.size(), 1u);
    EXPECT_EQ(party.PartyMembers[0].CharacterName, "tom");
}

TEST_F(GameServices, KeepsNoticesOnTheirBoards) {
    mira->requests.SendNoticeBoardPost(1, "Lost: one bell", true);
    mira->requests.SendNoticeBoardPost(1, "", true);
    const auto answers = mira->Receive<NoticeBoardPostEvent>();
    // The empty notice is answered, too, but refused, and it doesn't appear on the board below.
    ASSERT_EQ(answers.size(), 2u);
    EXPECT_EQ(answers[1].Result, NoticeBoardPostEvent::ResultEnum::Failed);
    Restart();
    tom->requests.SendNoticeBoardGetLog(1);
    // The second board shows that a notice stays on the board where it was posted.
    tom->requests.SendNoticeBoardGetLog(2);
    const auto boards = tom->Receive<NoticeBoardGetLogEvent>();
    ASSERT_GT(boards.at(0).Texts.size(), 1u); // older notices are by villagers
    // The newest notice comes first, so Mira's stands above those of the villagers, which have no
    // character id.
    EXPECT_EQ(boards[0].Texts[0].Name, "mira");
    EXPECT_FALSE(boards[0].Texts[0].WrittenByMe);
    EXPECT_FALSE(boards[0].Texts[1].WrittenByMe);
    EXPECT_FALSE(boards[0].Texts[1].CharacterId);
    EXPECT_TRUE(boards[1].Texts.empty());
}

TEST_F(GameServices, TakesNoticesDownAfterAWeek) {
    using Result = NoticeBoardPostEvent::ResultEnum;
    // On day 6 the first notice is still up and blocks another by the same player. On day 8 it is
    // more than a week old, so there is room for a new one.
    for (const auto& [day, result] : {std::pair(0, Result::Success), {6, Result::FailedPosted}, {8, Result::Success}}) {
        time = day * 24 * 60 * 60.0;
        mira->requests.SendNoticeBoardPost(2, "day " + std::to_string(day), true);
        EXPECT_EQ(mira->Receive<NoticeBoardPostEvent>().at(0).Result, result) << "on day " << day;
    }
    tom->requests.SendNoticeBoardGetLog(2);
    const auto texts = tom->Receive<NoticeBoardGetLogEvent>().at(0).Texts;
    // Neither the expired notice nor the refused one is left.
    ASSERT_EQ(texts.size(), 1u);
    EXPECT_EQ(texts[0].Text, "day 8");
}

TEST_F(GameServices, GivesRewardsAndTakesTheirPrice) {
    using Result = InventoryUpdateResponseCode;
    mira->requests.SendQuestRewardInventory(gift, mira->config);
    mira->requests.SendQuestRewardInventory(gift, mira->config); // the player can receive this gift only once
    // The number multiplies price and reward: two salves for 20 gold. That leaves one of the three
    // salves, so the next sale of two is refused as a whole instead of selling the last one.
    mira->requests.SendQuestRewardInventoryForNpcShop(sale, 2, mira->config);
    mira->requests.SendQuestRewardInventoryForNpcShop(sale, 2, mira->config); // a single salve is left
    const auto answers = mira->Receive<InventoryUpdateEvent>();
    ASSERT_EQ(answers.size(), 4u);
    EXPECT_EQ(answers[0].responseCode, Result::Success);
    EXPECT_EQ(answers[0].inventoryGet.itemDatas.size(), 2u);
    EXPECT_EQ(answers[0].inventoryGet.gold, 50);
    EXPECT_EQ(answers[1].responseCode, Result::AlreadyRewarded);
    EXPECT_TRUE(answers[1].inventoryGet.itemDatas.empty());
    EXPECT_EQ(answers[2].inventoryGet.gold, 20);
    ASSERT_EQ(answers[2].inventoryChange.itemDatas.size(), 1u);
    // The event contains the new size of the stack, 3 - 2 = 1, and not the difference.
    EXPECT_EQ(answers[2].inventoryChange.itemDatas[0].itemStack, 1);
    EXPECT_EQ(answers[3].responseCode, Result::NotEnoughMaterial);

    // Both characters have gained two levels, and the skills up to that level.
    const auto levels = mira->Receive<LevelUpEvent>();
    ASSERT_EQ(levels.size(), 2u);
    EXPECT_EQ(levels[0].characterId, miraId);
    EXPECT_EQ(levels[0].afterJobLevel, 3);
    // 250 points are 100 for level 2, 100 for level 3 and a rest of 50.
    EXPECT_EQ(levels[0].afterJobExp, 50);
    EXPECT_EQ(levels[0].learnSkillIds, (std::vector<std::int32_t>{32, 33}));
    EXPECT_EQ(levels[0].afterBaseStatus.power, 30);
    EXPECT_EQ(levels[0].afterBaseStatus.magicPower, 60);
}

// The client requests the reward of a hunt only once, so the server must keep it if the bag is full.
TEST_F(GameServices, KeepsRandomEventRewardIfTheBagIsFull) {
    // Replaces the wallet by an empty one behind the server's back. This takes effect without a
    // restart.
    server::Store(folder / "characters.db").Put(server::walletShelf, miraId, 0, {}); // the player's bag has no slots
    mira->requests.SendQuestRewardInventory(hunt, mira->config);
    const InventoryUpdateEvent answer = mira->Receive<InventoryUpdateEvent>().at(0);
    EXPECT_EQ(answer.responseCode, InventoryUpdateResponseCode::Success);
    // The claim succeeds but gives nothing directly: even the gold goes to the present box,
    // together with the sword.
    EXPECT_EQ(answer.inventoryGet.gold, 0);
    Restart();
    mira->requests.SendTemporaryRewardBoxGetList(0, 19, SortItemPresentBoxParameter::AscendObtained, {});
    const auto rewards = mira->Receive<SortIdEvent>().back().TemporaryRewardBoxParam->Contents.value();
    ASSERT_EQ(rewards.size(), 2u);
    // After 31 days the presents have expired and aren't counted. When the clock is right again
    // both are back, so expired presents are hidden and not deleted at once.
    for (const double days : {31, 0}) { // the system clock is wrong for a while
        time = days * 24 * 60 * 60;
        mira->requests.SendTemporaryRewardBoxGetNumber();
        EXPECT_EQ(mira->Receive<SortIdEvent>().back().TemporaryRewardBoxParam->NumberParam->Number, days > 0 ? 0 : 2);
    }
    EXPECT_TRUE(
        std::ranges::any_of(rewards, [](const auto& reward) { return reward.IntData && reward.IntData->Value == 80; }));
    EXPECT_TRUE(std::ranges::any_of(rewards,
                                    [](const auto& reward) { return reward.Item && reward.Item->ItemMstId == sword; }));

    // Once there is just enough room, each reward is given once, even if the request names it twice.
    TradePacketParameter wallet;
    // A single slot is just enough for the sword, as gold needs none.
    wallet.bagQuota = 1;
    server::Store(folder / "characters.db").Put(server::walletShelf, miraId, 0, wallet);
    const std::int32_t first = rewards[0].Id, second = rewards[1].Id;
    // Each present is named four times in total, but must be given once: 80 gold and not 320, and
    // one sword.
    for (int i = 0; i < 2; ++i)
        mira->requests.SendTemporaryRewardBoxReceive({first, second, first, second});
    // Takes the answers of the present box, as GetBag reads the first event of this type.
    mira->Receive<SortIdEvent>();
    EXPECT_EQ(GetBag().size(), 1u);
    EXPECT_EQ(server::Store(folder / "characters.db").Get(server::walletShelf, miraId).gold, 80);
}

// The client asks for the rewards of quests and random events, so a modified one could ask all the time.
TEST_F(GameServices, LimitsFreeRewards) {
    const auto take = [this](std::int32_t reward) {
        mira->requests.SendQuestRewardInventory(reward, mira->config);
        return mira->Receive<InventoryUpdateEvent>().at(0).responseCode;
    };
    EXPECT_EQ(take(ownerless), InventoryUpdateResponseCode::NotFoundQuestRewardId);
    // Five claims succeed and the sixth is refused. The last two successful ones go to the present
    // box, which must not be a way around the limit.
    for (int i = 0; i < 6; ++i) {
        if (i == 3) // the others find no room, and count, too
            server::Store(folder / "characters.db").Put(server::walletShelf, miraId, 0, {});
        EXPECT_EQ(take(hunt),
                  i < 5 ? InventoryUpdateResponseCode::Success : InventoryUpdateResponseCode::AlreadyRewarded)
            << i;
    }
}

TEST_F(GameServices, LimitsRewardsPerHourDayWeekOrMonth) {
    // The server's clock counts from its start, which was a moment before this. The visits keep a
    // minute's distance from the full hour, so the small difference doesn't matter.
    const DateTime start = DateTime::GetUtcNow();
    // A period ends with the calendar and not after a fixed time: two minutes are enough for a new
    // hour at 23:00. From 31 December to 1 January the day and the month change, but not the week,
    // as it begins on Monday.
    const struct {
        DateTime date;
        std::vector<std::int32_t> given; // rewards that are given again
    } visits[] = {
        {DateTime(2040, 12, 30, 22, 59), {hourly, daily, weekly, monthly}}, // a Sunday
        {DateTime(2040, 12, 30, 23, 1), {hourly}},
        {DateTime(2040, 12, 31, 0, 1), {hourly, daily, weekly}}, // Monday
        {DateTime(2041, 1, 1, 0, 1), {hourly, daily, monthly}},
        {DateTime(2041, 1, 6, 23, 59), {hourly, daily}},
        {DateTime(2041, 1, 7, 0, 1), {hourly, daily, weekly}}, // Monday
    };
    const auto take = [this](std::int32_t reward) { // two of three
        mira->requests.SendQuestRewardInventoryForNpcShop(reward, 2, mira->config);
        return mira->Receive<InventoryUpdateEvent>().at(0).responseCode == InventoryUpdateResponseCode::Success;
    };
    for (const auto& [date, given] : visits) {
        // The dates above are in server time, so they are converted before the distance to the
        // start is calculated in seconds.
        time =
            static_cast<double>(ServerTime::ServerTimeToUtcTime(date).ticks - start.ticks) / DateTime::TicksPerSecond;
        // If a period hasn't ended, one of three is left from the last visit and a request for two
        // fails. If it has ended, two are given and the second request fails for the same reason.
        for (const std::int32_t reward : {hourly, daily, weekly, monthly}) {
            EXPECT_EQ(take(reward), std::ranges::count(given, reward) > 0) << date.ToText() << " " << reward;
            EXPECT_FALSE(take(reward)) << date.ToText() << " " << reward; // only one is left
        }
    }
}

// After a restart with another date, unclaimed rewards haven't expired, and claimed ones can't be claimed again.
TEST_F(GameServices, WrongClockExpiresNoRewards) {
    const auto takePocketMoney = [this] {
        mira->requests.SendQuestRewardInventory(pocketMoney, mira->config);
        return mira->Receive<InventoryUpdateEvent>().at(0).responseCode;
    };
    const auto getRewards = [this] {
        mira->requests.SendTemporaryRewardBoxGetList(0, 19, SortItemPresentBoxParameter::AscendObtained, {});
        return mira->Receive<SortIdEvent>().back().TemporaryRewardBoxParam->Contents.value();
    };
    // The server plays a day in the past, while the real clock goes on.
    const DateTime played(2021, 4, 1, 12);
    Restart(played);
    mira->requests.SendQuestRewardInventory(gift, mira->config);
    for (const ItemDataPacketParameter& item : GetBag()) // items are sorted by this time, whatever day was played
        EXPECT_GT(item.obtainedTime.ticksOfUniversalTime, DateTime::GetUtcNow().ticks - DateTime::TicksPerDay);
    EXPECT_EQ(takePocketMoney(), InventoryUpdateResponseCode::Success);
    server::Store(folder / "characters.db").Put(server::walletShelf, miraId, 0, {}); // the player's bag has no slots
    mira->requests.SendQuestRewardInventory(hunt, mira->config);
    ASSERT_EQ(getRewards().size(), 2u);
    // The expiration date refers to the played day. Had it been based on the real date, the client
    // would show a remaining time of years.
    const std::int64_t left = getRewards()[0].ExpirationTime->ticksOfUniversalTime - played.ticks;
    EXPECT_GT(left, 29 * DateTime::TicksPerDay); // the remaining time, as Mira's client calculates it
    EXPECT_LT(left, 31 * DateTime::TicksPerDay);
    // Restarts once with the real date and once with a date ten years after the first. Both lie
    // far beyond the month that the presents last and the month for which pocket money was
    // claimed.
    for (const std::optional<DateTime> day : {std::optional<DateTime>(), std::optional(DateTime(2031, 4, 1))}) {
        Restart(day);
        EXPECT_EQ(getRewards().size(), 2u);
        EXPECT_EQ(takePocketMoney(), InventoryUpdateResponseCode::AlreadyRewarded);
    }
}

TEST_F(GameServices, ItemsWithoutEffectAreNotConsumed) {
    using Result = InventoryUpdateResponseCode;
    mira->requests.SendQuestRewardInventory(supplies, mira->config);
    mira->Finish();
    // Fetches the bag again for each call, as the stacks change. The item must be there, since the
    // result of the search is used without a check.
    const auto find = [this](std::int32_t itemId) {
        const auto bag = GetBag();
        return *std::ranges::find(bag, itemId, &ItemDataPacketParameter::itemId);
    };
    std::vector<FieldBuffStartResult> drinks;
    // 100 cups exceed the limit, 47 are accepted, 2 more would make 49, 1 makes exactly 48, and
    // another one is too much. A refused request takes no cups at all, not even those that would
    // still fit.
    for (const std::int32_t cups : {100, 47, 2, 1, 1}) { // 48 cups last a day, which is the limit
        ItemUniqueIdWithStackParameter used;
        used.ItemUniqueId = find(cocoa).itemUniqueId;
        used.Stack = cups;
        mira->requests.SendItemUseFieldBuffStartWithStack({used});
        drinks.push_back(mira->Receive<FieldBuffStartEvent>().at(0).Result);
    }
    using enum FieldBuffStartResult;
    EXPECT_EQ(drinks, (std::vector{UseBuffLimit, Success, UseBuffLimit, Success, UseBuffLimit}));
    // 47 + 1 of 100 cups are gone.
    EXPECT_EQ(find(cocoa).itemStack, 52);

    server::Store store(folder / "characters.db");
    // Both characters lack 99 hit points, so it can be seen whom a bandage heals.
    for (const std::int32_t id : {miraId, miraId + 1}) {
        PlayerStatusPacket status = store.Get(server::statusShelf, miraId, id);
        status.hitPoint = status.maxHitPoint - 99;
        store.Put(server::statusShelf, miraId, id, status);
    }
    // Takes the answer for the supplies, so that the results below are those of the bandages.
    mira->Receive<InventoryUpdateEvent>();
    for (int i = 0; i < 3; ++i)
        mira->requests.SendItemUseInventoryForItem(miraId, find(bandage).itemUniqueId);
    std::vector<Result> results;
    for (const InventoryUpdateEvent& event : mira->Receive<InventoryUpdateEvent>())
        results.push_back(event.responseCode);
    // The first bandage leaves 39 of the 99 missing points and the second restores them. The third
    // would heal nothing, so it is refused and stays in the bag.
    EXPECT_EQ(results, (std::vector{Result::Success, Result::Success, Result::ForbiddenUseItem})); // 60 HP each
    const PlayerStatusPacket partner = store.Get(server::statusShelf, miraId, miraId + 1);
    // The bandages were used on Mira, so her partner is as hurt as before.
    EXPECT_EQ(partner.hitPoint, partner.maxHitPoint - 99);
    EXPECT_EQ(find(bandage).itemStack, 7);

    results.clear();
    // The first tale leads from level 1 to level 3 with 50 points left. With the next 250 there
    // are 300, and 200 of them are enough for level 5. The third tale could give nothing more, so
    // it is refused and costs no bandage.
    for (int i = 0; i < 3; ++i) // the second tale leads to the last level
        mira->requests.SendQuestRewardInventory(tale, mira->config);
    for (const InventoryUpdateEvent& event : mira->Receive<InventoryUpdateEvent>())
        results.push_back(event.responseCode);
    EXPECT_EQ(results, (std::vector{Result::Success, Result::Success, Result::AlreadyRewarded}));
    EXPECT_EQ(find(bandage).itemStack, 5);
    // The same reward can also be requested as a trade, which must follow the same rule.
    mira->requests.SendQuestRewardTrade(tale);
    EXPECT_EQ(mira->Receive<TradeEvent>().at(0).responseCode, TradeEventResponseCode::AlreadyRewarded);
}

TEST_F(GameServices, ConsumesOneBoxPerOpening) {
    using Result = InventoryUpdateResponseCode;
    mira->requests.SendQuestRewardInventory(supplies, mira->config);
    mira->Receive<InventoryUpdateEvent>();
    // The bag is read once. Its amounts become outdated, but the unique ids of the items remain
    // valid for all three uses.
    const auto bag = GetBag();
    const auto use = [&](std::int32_t itemId, std::int32_t count) {
        const auto item = std::ranges::find(bag, itemId, &ItemDataPacketParameter::itemId);
        mira->requests.SendItemUseInventoryForItemWithStack(miraId, item->itemUniqueId, count);
        return mira->Receive<InventoryUpdateEvent>().at(0);
    };
    const InventoryUpdateEvent opened = use(parcel, 3);
    EXPECT_EQ(opened.responseCode, Result::Success);
    // Three parcels of 5 gold each were opened at once, which leaves two of five.
    EXPECT_EQ(opened.inventoryGet.gold, 15);
    EXPECT_EQ(opened.inventoryChange.itemDatas.at(0).itemStack, 2);
    EXPECT_EQ(use(parcel, 3).responseCode, Result::InvalidQuantity); // two are left
    EXPECT_EQ(use(cocoa, 2).responseCode, Result::InvalidQuantity);  // other items are used one at a time
}

TEST_F(GameServices, LotteryPrizesGoToThePresentBoxIfTheBagIsFull) {
    Restart(DateTime(2021, 4, 1, 12)); // lottery draws follow the real date, not this one
    {
        server::Store store(folder / "characters.db");
        store.Put(server::walletShelf, miraId, 0, {}); // the player's bag has no slots
        server::LotteryTickets tickets;
        // The ticket is two days old by the real date, so its draw is over and the prize is due
        // when the client asks for its numbers.
        tickets.numbers.emplace_back().playTime.ticksOfUniversalTime =
            DateTime::GetUtcNow().ticks - 2 * DateTime::TicksPerDay;
        store.Put(server::ticketShelf, miraId, raffle, tickets);
    }
    // Drops an earlier count of presents, so that the one below results from the prize.
    mira->Receive<NumberDeliveryBoxEvent>();
    mira->requests.SendGetLotteryNumberList(raffle);
    // The ticket has been settled, so it is no longer listed.
    EXPECT_TRUE(mira->Receive<ZephLotteryEvent>().at(0).NumberList.empty());
    EXPECT_EQ(mira->Receive<NumberDeliveryBoxEvent>().at(0).Number, 2); // the present box holds the gold and the sword
    const std::vector<AnnounceEvent> reasons = mira->Receive<AnnounceEvent>();
    // One message explains why the prize isn't in the bag, although there are two presents.
    ASSERT_EQ(reasons.size(), 1u);
    // This server plays a day in 2021, so an end calculated from that date would already have
    // passed for the client.
    EXPECT_GT(reasons[0].EndTime.ticksOfUniversalTime, DateTime::GetUtcNow().ticks); // the message is still visible
}

TEST_F(GameServices, LearnedSongsAreSoldOut) {
    const auto buy = [&] {
        mira->requests.SendQuestRewardInventoryForNpcShop(songSale, 1, mira->config);
        return mira->Receive<InventoryUpdateEvent>().at(0);
    };
    // The client shows an article as sold out when its charge has reached the maximum, so the
    // server uses these numbers to mark songs that are already known.
    const auto countSoldOut = [&] {
        mira->requests.SendNpcShopCharge(1);
        return std::ranges::count_if(mira->Receive<NpcShopChargeEvent>().at(0).ShowCase,
                                     [](const auto& charge) { return charge.NowCharge == charge.MaxCharge; });
    };
    buy();
    const InventoryUpdateEvent bought = buy(); // until Mira learns the song, she may buy sheets for other players
    EXPECT_EQ(bought.responseCode, InventoryUpdateResponseCode::Success);
    EXPECT_EQ(countSoldOut(), 0);
    // Both sheets are in one stack, and using one of them is enough to learn the song.
    for (const ItemDataPacketParameter& item : GetBag())
        mira->requests.SendItemUseInventoryForItem(miraId, item.itemUniqueId);
    mira->Receive<InventoryUpdateEvent>();
    // The refusal now comes from the known song, as nothing else limits the purchase.
    EXPECT_EQ(buy().responseCode, InventoryUpdateResponseCode::AlreadyRewarded);
    EXPECT_EQ(countSoldOut(), 1);
}

TEST_F(GameServices, OtherPlayersSeeMounts) {
    mira->requests.SendCharacterRideOpen(1, 0); // Mira has nothing to pay with
    mira->requests.SendCharacterRideStart(1);
    mira->requests.SendQuestRewardInventory(gift, mira->config);
    mira->requests.SendCharacterRideOpen(1, 0);
    mira->requests.SendCharacterRideOpen(1, 0);
    mira->requests.SendCharacterRideStart(1);
    std::vector<CharacterRideOperationResult> results;
    for (const CharacterRideEvent& answer : mira->Receive<CharacterRideEvent>())
        results.push_back(answer.Result);
    using enum CharacterRideOperationResult;
    // Without salves the sheep can't be bought, and so it can't be ridden. The gift brings three
    // salves, two of which pay for it. The second purchase is refused, and its price isn't taken,
    // as one salve is left.
    EXPECT_EQ(results, (std::vector{NotFoundItem, NotFoundCharacter, Success, AlreadyOpenCharacter, Success}));
    EXPECT_EQ(GetBag().at(0).itemStack, 1);
    const auto seen = tom->Receive<FieldEntrantEvent>();
    ASSERT_FALSE(seen.empty());
    // Tom receives Mira's character again when she mounts, as the mount is part of her appearance.
    ASSERT_TRUE(seen.back().RideCharacterLook);
    EXPECT_EQ(seen.back().RideCharacterLook->LookId, 11);
    Restart();
    mira->requests.SendCharacterRideListReq();
    // Both the purchase and the ride itself are saved.
    EXPECT_TRUE(mira->Receive<CharacterRideEvent>().at(0).RideCharacters.at(0).IsRiding);
}

TEST_F(GameServices, RestoresPlayerDataAfterARestart) {
    mira->requests.SendQuestRewardInventory(gift, mira->config);
    const auto bag = GetBag();
    ASSERT_EQ(bag.size(), 2u);
    const std::int64_t salves = bag[0].itemUniqueId, blade = bag[1].itemUniqueId;
    mira->requests.SendItemUseInventoryForItem(miraId, salves);
    mira->requests.SendItemUseInventoryForItem(miraId, blade); // this item can't be used
    // Drops the characters from Tom's arrival, so that the list below begins with changes made by
    // this test.
    tom->Receive<FieldEntrantEvent>();
    EquipMainReq equip;
    equip.characterId = miraId;
    equip.itemUniqueIds = {0, blade, 0, 0, 0, 0, 0, 0}; // the sword doesn't belong in this hand
    mira->requests.AddPacket(std::make_unique<EquipMainReq>(equip));
    equip.itemUniqueIds = {blade, 0, 0, 0, 0, 0, 0, 0};
    mira->requests.AddPacket(std::make_unique<EquipMainReq>(equip));
    // Mira has no item with this id. The request must be refused without taking the sword out of
    // her hand.
    equip.itemUniqueIds = {4711, 0, 0, 0, 0, 0, 0, 0};
    mira->requests.AddPacket(std::make_unique<EquipMainReq>(equip));
    UniqueItemData moved;
    moved.uniqueId = blade;
    moved.dyeingColors[0] = {200, 10, 10, 0};
    moved.accessoryPosition = {0.1f, 0, 0};
    mira->requests.SendCustomize(moved);
    mira->requests.SendNameChange(miraId, "Mirabel");
    mira->requests.SendNameChange(tomId, "Thomasina");
    // The trophy was part of the gift, so Mira may wear it.
    mira->requests.SendTrophySet(miraId, 7);
    SaveData progress;
    // Starts from the progress that the server sent, so the update differs from it in a single
    // quest.
    progress.FromPacket(mira->Receive<StoryProgressEvent>().at(0).storyProgress);
    progress.SetQuestComplete(5, true);
    mira->requests.SendStoryProgressUpdate(progress.ToStoryProgressPacket());
    const auto uses = mira->Receive<InventoryUpdateEvent>();
    // The first answer belongs to the gift and the others to the two attempts to use an item.
    ASSERT_EQ(uses.size(), 3u);
    EXPECT_EQ(uses[2].responseCode, InventoryUpdateResponseCode::ForbiddenUseItem);
    EXPECT_EQ(tom->Receive<TrophyEvent>().at(0).TrophyId, 7);
    const auto seen = tom->Receive<FieldEntrantEvent>(); // both characters appear again after each change
    EXPECT_EQ(seen.at(0).avatarLook.humanAvatar.mainWeapon, 0);
    // The last two events are Mira and her partner, in this order, so Mira is the last but one.
    HumanAvatarData look;
    look.FromPacket(seen.at(seen.size() - 2).avatarLook.humanAvatar);
    EXPECT_EQ(look.mainWeapon.id, 21);
    EXPECT_EQ(look.mainWeapon.subColors[0], (engine::Color32{200, 10, 10, 0}));
    EXPECT_FLOAT_EQ(look.mainWeapon.position.x, 0.1f);
    EXPECT_EQ(seen.at(seen.size() - 2).name, "Mirabel");

    // Sent one by one, eight changes would make 16 events, as both characters appear again each
    // time. The last change arms Mira, so the final appearance must show the sword.
    for (const bool isArmed : {false, true, false, true, false, true, false, true}) { // the server merges rapid changes
        equip.itemUniqueIds[0] = isArmed ? blade : 0;
        mira->requests.AddPacket(std::make_unique<EquipMainReq>(equip));
    }
    mira->Finish();
    EXPECT_LT(tom->Receive<FieldEntrantEvent>().size(), 12u);
    // The server holds back the merged appearance for a while, and its clock moves only when the
    // test moves it.
    time += 5;
    std::vector<FieldEntrantEvent> last; // the appearance after all changes
    ASSERT_TRUE(
        NetworkPlayer::WaitFor([&] { last = tom->Receive<FieldEntrantEvent>(); }, [&] { return !last.empty(); }));
    look.FromPacket(last.at(0).avatarLook.humanAvatar);
    EXPECT_EQ(look.mainWeapon.id, 21);

    // Reads the gems from the database while the server is running. They come from the gift.
    EXPECT_EQ(server::GameServer::CountGems(folder / "characters.db", "mira"), 30);

    Restart();
    // One of the three salves was used, and the refused use of the sword cost nothing.
    EXPECT_EQ(GetBag().at(0).itemStack, 2);
    EXPECT_EQ(miraStatus.name, "Mirabel");
    EXPECT_EQ(miraStatus.jobLevel, 3);
    EXPECT_EQ(miraStatus.jobHistory.at(0).JobLv, 3); // kept for a return to this job
    // The equipment is saved by unique id, and neither the wrong hand nor the unknown id has left
    // a trace.
    EXPECT_EQ(miraStatus.equipItemUniqueIds, (std::vector<std::int64_t>{blade, 0, 0, 0, 0, 0, 0, 0}));
    EXPECT_EQ(mira->Receive<FieldEntrantEvent>().at(0).TrophyId, 7);
    // Overwrites the local progress with the saved one, so the next line doesn't just read back
    // what this test set.
    progress.FromPacket(mira->Receive<StoryProgressEvent>().at(0).storyProgress);
    EXPECT_TRUE(progress.IsQuestComplete(5));
}

} // namespace
} // namespace game
