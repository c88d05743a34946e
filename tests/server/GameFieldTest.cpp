#include "net/GameServerFixture.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/social/CommunityMessages.h"

namespace game {
namespace {

constexpr std::int32_t village = 121;

class GameField : public testing::Test {
protected:
    // As the game does it: it shows the map that the server names, and asks again.
    static void Enter(FieldPlayer& player) {
        std::int32_t map = 0;
        for (int i = 0; i < 2; ++i) {
            player.requests.SendEnterField(map);
            const auto answers = player.Hear<EnterFieldEvent>();
            ASSERT_EQ(answers.size(), 1u);
            EXPECT_EQ(answers[0].entered, i == 1);
            map = answers[0].mapId;
        }
    }

    TempFolder folder;
};

TEST_F(GameField, LetsAPlayerIn) {
    RunningServer server(folder);
    FieldPlayer mira(server, "mira");
    mira.requests.SendEnterField(village);
    mira.Finish();
    ASSERT_FALSE(mira.heard.empty());

    // Who the player is has to be known before the character comes.
    const auto status = mira.Hear<StatusEvent>();
    ASSERT_EQ(status.size(), 1u);
    ASSERT_EQ(status[0].playerStatuses.size(), 2u);
    EXPECT_EQ(status[0].playerStatuses[0].name, "mira");
    EXPECT_EQ(mira.heard.back().GetEventCode(), EventCode::FieldEntrant);
    const auto entrants = mira.Hear<FieldEntrantEvent>();
    ASSERT_EQ(entrants.size(), 1u);
    EXPECT_EQ(entrants[0].objectId, status[0].playerStatuses[0].characterId);
    EXPECT_EQ(mira.Hear<StoryProgressEvent>().size(), 1u);
    EXPECT_EQ(mira.Hear<InventoryAllGetEvent>().size(), 1u);
}

TEST_F(GameField, TellsPlayersOfEachOther) {
    RunningServer server(folder);
    FieldPlayer mira(server, "mira"), tom(server, "tom");
    Enter(mira);
    const std::int32_t miraId = mira.Hear<FieldEntrantEvent>().at(0).objectId;
    Enter(tom);
    const auto seen = tom.Hear<FieldEntrantEvent>();
    ASSERT_EQ(seen.size(), 3u); // tom, mira and her partner
    EXPECT_EQ(seen[0].name, "tom");
    EXPECT_EQ(seen[1].objectId, miraId);
    EXPECT_EQ(seen[2].parentObjectId, miraId);
    EXPECT_EQ(mira.Hear<FieldEntrantEvent>().size(), 2u);

    mira.requests.SendMove({1, 0, 2}, 90, MoveInterpolation::Run);
    mira.Finish();
    const auto moves = tom.Hear<MoveEvent>();
    ASSERT_EQ(moves.size(), 1u);
    EXPECT_EQ(moves[0].objectId, miraId);
    EXPECT_EQ(moves[0].position.z, 2);

    tom.client.Destroy();
    EXPECT_TRUE(
        NetworkPlayer::WaitFor([&] { mira.Finish(); }, [&] { return !mira.Hear<FieldLeavingEvent>().empty(); }));
}

} // namespace
} // namespace game
