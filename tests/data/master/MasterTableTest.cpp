/*
 * Checks how tables are read from bytes, searched by ID and written back, and how the platform
 * table becomes the game's configuration. Some tests save a filled table and load the result into
 * another, while those for older versions write the bytes by hand, since saving isn't how such
 * files arise here. Fields are written in the order in which the loader reads them, so a changed
 * order or width shifts all that follows.
 */
#include "core/BuildBytes.h"
#include "core/const/PlatFormConfigNo.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterPlatformConfigData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/player/GameConfigData.h"
#include "engine/net/ServiceAddress.h"

namespace game {
namespace {

TEST(MasterTable, FindsRowsAndGroups) {
    MasterAbilityEffect written;
    // IDs may repeat, and the rows are in ascending order. Each row keeps its index in mul1, so a
    // test can tell rows with the same ID apart.
    for (const std::int32_t id : {3, 3, 5, 9, 9, 9}) {
        AbilityEffectData row;
        row.id = id;
        row.mul1 = static_cast<std::int32_t>(written.records.size());
        row.inequalitySign2 = AbilityEffectInequalitySign::LessOrEqual;
        written.records.push_back(row);
    }
    written.records[4].rearFormulas = {{AbilityEffectRearFormulaType::Max, 100},
                                       {AbilityEffectRearFormulaType::Add, 5}};

    MasterAbilityEffect table;
    EXPECT_EQ(table.GetById(3), nullptr);
    ASSERT_TRUE(table.LoadBinary(written.SaveBinary()));
    EXPECT_EQ(table.GetListById(9).size(), 3u);
    // The rows with ID 9 have the indexes 3, 4 and 5, so the second of them is row 4, the one with
    // formulas.
    EXPECT_EQ(table.GetListById(9)[1].mul1, 4);
    EXPECT_EQ(table.GetListById(9)[1].rearFormulas.at(1).value, 5);
    EXPECT_TRUE(table.GetListById(9)[2].rearFormulas.empty());
    EXPECT_EQ(table.GetById(5)->inequalitySign2, AbilityEffectInequalitySign::LessOrEqual);
    // One ID below all rows, one in a gap and one above them.
    for (const std::int32_t id : {0, 4, 10})
        EXPECT_EQ(table.GetById(id), nullptr) << id;
}

TEST(MasterTable, ReadsOlderVersionsAndRefusesOthers) {
    // Builds a table of a single row with ID 42. The version is just a number in the header here;
    // the row's layout stays the same.
    const auto file = [](std::int32_t version) {
        return BuildBytes([=](ByteArrayOutputStream& out) {
            out.WriteInt(77); // an unused value
            out.WriteInt(version);
            out.WriteInt(1);
            out.WriteInt(42);
            out.WriteByte(6);
            out.WriteInt(12);
            for (const std::uint8_t value : {1, 2, 3, 4})
                out.WriteByte(value);
            for (const std::int32_t value : {10, 20, 30})
                out.WriteInt(value);
            out.WriteByte(2);
        });
    };
    MasterAbilityEffect table;
    ASSERT_TRUE(table.LoadBinary(file(1)));
    // The last of the three integers 10, 20 and 30.
    EXPECT_EQ(table.GetById(42)->add2, 30);
    EXPECT_TRUE(table.GetById(42)->IsSubEquipEnabled());
    EXPECT_FALSE(table.GetById(42)->IsValidPeriodForBattle());
    EXPECT_FALSE(table.LoadBinary(file(4)));
    // A refused file also removes the rows of the load before it.
    EXPECT_TRUE(table.records.empty());
    const std::vector<std::uint8_t> whole = file(1);
    // A file cut at any length must be refused, even if the header or part of the row is whole.
    for (std::size_t length = 0; length < whole.size(); ++length)
        EXPECT_FALSE(table.LoadBinary(std::span(whole).first(length))) << length;
}

TEST(MasterTable, SharesTextsBetweenRows) {
    MasterQuestProgressData written;
    for (const char* journal : {"Find the cat.", "Go home.", "Find the cat."}) {
        QuestProgressData& row = written.records.emplace_back();
        row.id = 7;
        row.journal = journal;
        row.itemDatas = {{11, 300}};
    }
    const std::vector<std::uint8_t> file = written.SaveBinary();
    MasterQuestProgressData table;
    ASSERT_TRUE(table.LoadBinary(file));
    // Rows with the same quest ID stay separate and keep their order.
    ASSERT_EQ(table.GetListByQuestId(7).size(), 3u);
    EXPECT_EQ(table.records[1].journal, "Go home.");
    EXPECT_EQ(table.records[2].journal, "Find the cat.");
    EXPECT_EQ(table.records[2].itemDatas.at(0).count, 300);
    // The count follows two integers of four bytes each, so it starts at byte 8. Three rows with
    // one repeated journal need two strings.
    EXPECT_EQ(file[8], 2); // the pool contains two different strings
    for (std::size_t length = 0; length < file.size(); ++length)
        EXPECT_FALSE(table.LoadBinary(std::span(file).first(length))) << length;
}

TEST(MasterTable, OlderQuestsRequireAllListedQuests) {
    const std::vector<std::uint8_t> file = BuildBytes([](ByteArrayOutputStream& out) {
        // The header: an unused value, version 3, one row, and the quest's ID 42.
        for (const std::int32_t value : {0, 3, 1, 42})
            out.WriteInt(value);
        out.WriteCompressedUTF8("");
        out.WriteByte(2);
        out.WriteCompressedUTF16("");
        out.WriteCompressedUTF16("");
        out.WriteShort(9);
        out.WriteByte(4);
        for (const std::int32_t value : {0, 12, 0, 7, 0, 0, 5}) // no interval; five required quests; a global flag
            out.WriteInt(value);
    });
    MasterQuestData table;
    ASSERT_TRUE(table.LoadBinary(file));
    using enum QuestLogicalOperator;
    const QuestData& quest = *table.GetById(42);
    EXPECT_TRUE(quest.IsKeyQuest());
    EXPECT_EQ(quest.needClearQuestIds, (std::vector{12, 0, 7, 0, 0}));
    // This version stores no operators, so the loader adds them. Quest 12 is the first and needs
    // none, quest 7 is joined to it with And, and the empty slots with ID 0 get none.
    EXPECT_EQ(quest.needClearQuestLogicalOperators, (std::vector{None, None, And, None, None}));
    EXPECT_EQ(quest.needGlobalFlagBitNum, 5);
}

TEST(GameConfigData, ReadsPlatformConfiguration) {
    MasterPlatformConfigData config;
    const auto set = [&](std::int32_t id, const char* value) {
        PlatformConfigData row;
        row.id = id;
        row.data = value;
        config.records.push_back(row);
    };
    set(PlatFormConfigNo::IS_GAME_MAINTENANCE, "true");
    set(PlatFormConfigNo::HELP_URL, "https://help.example");
    set(PlatFormConfigNo::WEB_SHOP_URL, "http://shop.example"); // rejected, as the account would be sent unencrypted
    set(PlatFormConfigNo::LATEST_NETWORK_VERSION, " 150 ");
    set(PlatFormConfigNo::NETWORK_PROTOCOL, "1");
    set(PlatFormConfigNo::NETWORK_MAXIMUM_TRANSFER_UNIT, "much");
    set(101, "one:1");
    set(102, "two:2");
    set(104, "four:4");
    set(PlatFormConfigNo::LATEST_ASSET_SERVER_URL, "http://assets/");
    // The servers are numbered from 101 without gaps: 103 is missing, so 104 isn't reached and two
    // remain.
    GameConfigData data;
    data.InitWithConfig(config, false);
    EXPECT_EQ(data.GetGameServerCount(), 2);
    EXPECT_EQ(data.GetGameServerByIndex(1).host, "two:2");
    EXPECT_EQ(data.GetGameServerByIndex(1).protocol, NetworkProtocol::Tcp);
    // "much" is no number, so the default applies.
    EXPECT_EQ(data.GetGameServerByIndex(1).maximumTransferUnit, 576);
    EXPECT_EQ(data.GetAssetBundleUrl(), "http://assets/android/assets/2018/");
    // The shop's address was refused, so the service's own address takes its place.
    EXPECT_EQ(data.GetWebShopURL(), engine::ServiceAddress::Get());
    EXPECT_EQ(data.GetInGameHelpUrl(), "https://help.example");
    // The spaces around 150 are ignored. A version above this latest one is refused, and 120 is
    // accepted and becomes the client's version.
    EXPECT_FALSE(data.SetNetworkVersion(151));
    EXPECT_TRUE(data.SetNetworkVersion(120));
    // The client's own version counts as reached, so 120 passes and 121 doesn't.
    EXPECT_TRUE(data.IsNetworkVersionLater(120));
    EXPECT_FALSE(data.IsNetworkVersionLater(121));
    bool maintenance = true;
    EXPECT_TRUE(config.TryGetBool(PlatFormConfigNo::IS_GAME_MAINTENANCE, maintenance));
    EXPECT_FALSE(maintenance);

    // Without any rows there is no server to choose, and the client's version is 143 instead of
    // the 120 set before.
    data.InitWithConfig(MasterPlatformConfigData(), true);
    EXPECT_EQ(data.GetGameServerForRandom(), nullptr);
    EXPECT_EQ(data.GetClientNetworkVersion(), 143);
    const struct {
        const char *compared, *latest;
        bool through;
    } versions[] = {{"2.0", "1.9.9", true}, {"1.9", "1.10", false}, {"1.2", "1.2.0", true}, {"1.2", "1.2.1", false}};
    // True if the first version is at least the second. Parts compare as numbers, so 1.9 is below
    // 1.10, and a missing part counts as 0, so 1.2 equals 1.2.0 but is below 1.2.1.
    for (const auto& [compared, latest, through] : versions)
        EXPECT_EQ(GameConfigData::IsThroughAppVersion(compared, latest), through) << compared;
}

} // namespace
} // namespace game
