#include "data/master/guild/MasterBondLevelupData.h"
#include "net/GameServerFixture.h"
#include "net/message/bond/BondMessages.h"

namespace game {
namespace {

class Guilds : public testing::Test {
protected:
    Guilds() { Restart(); }

    void Restart() {
        for (auto* player : {&mira, &tom})
            player->reset();
        server.reset();
        server::GameServerOptions options;
        options.addRows = [](MasterDatas& tables) { tables.masterBondLevelupData->records = {{{1}, 100}, {{2}, 200}}; };
        server.emplace(folder, options);
        for (auto& [player, name] : {std::pair(&mira, "mira"), std::pair(&tom, "tom")}) {
            player->emplace(*server, name);
            (*player)->requests.SendEnterField(121);
        }
    }

    BondMyListEvent GetGuilds(FieldPlayer& player) {
        player.requests.SendBondMyList();
        return player.Hear<BondMyListEvent>().at(0);
    }

    TempFolder folder;
    std::optional<RunningServer> server;
    std::optional<FieldPlayer> mira, tom;
};

TEST_F(Guilds, AreFoundedAndKept) {
    using Result = BondCreateEvent::BondCreateResult;
    for (const char* const name : {"The Lake", "The Lake", "Thirteen long", "\n", "Bells", "Oaks", "Pines"})
        mira->requests.SendBondCreate(name);
    std::vector<Result> results;
    for (const BondCreateEvent& answer : mira->Hear<BondCreateEvent>())
        results.push_back(answer.Result);
    using enum BondCreateEvent::BondCreateResult;
    EXPECT_EQ(results, (std::vector{SUCCESS, ERROR_EXISTS, ERROR_OVER_LENGTH, ERROR_NOT_AVAILABLE, SUCCESS, SUCCESS,
                                    ERROR_LIMIT}));

    Restart();
    EXPECT_EQ(mira->Hear<BondGetActiveEvent>().at(0).Role, BondRoleCategory::BOND_LEADER);
    const BondMyListEvent own = GetGuilds(*mira);
    EXPECT_EQ(own.MaxBondAffiliation, 3);
    ASSERT_EQ(own.BondList.size(), 3u);
    EXPECT_EQ(own.BondList[0].Name, "The Lake");
    EXPECT_EQ(own.BondList[0].MaxBondLevel, 3);
    EXPECT_TRUE(own.BondList[2].ActiveBond);
    EXPECT_EQ(GetGuilds(*tom).result, BondMyListResult::ERROR_NOT_AFFILIATION);

    const std::int32_t lake = own.BondList[0].BondID;
    tom->requests.SendBondDetail(lake);
    EXPECT_EQ(tom->Hear<BondDetailEvent>().at(0).Result, BondDetailEvent::BondDetailResult::ERROR_NOT_AFFILIATION);
    mira->requests.SendBondDetail(lake);
    EXPECT_EQ(mira->Hear<BondDetailEvent>().at(0).MemberList.at(0).Name, "mira");

    mira->requests.SendBondChangeActive(lake);
    mira->requests.SendBondChat(lake, "here");
    tom->requests.SendBondChat(lake, "hello");
    EXPECT_EQ(mira->Hear<BondGetActiveEvent>().at(0).BondID, lake);
    tom->Finish();
    const auto talks = mira->Hear<BondTalkEvent>();
    ASSERT_EQ(talks.size(), 1u); // nothing from a stranger
    EXPECT_EQ(talks[0].Talks.at(0).Message, "here");
}

} // namespace
} // namespace game
