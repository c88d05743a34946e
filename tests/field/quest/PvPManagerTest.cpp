/*
 * Checks that a duel's return position survives a save and a new manager, that a cancelled duel
 * keeps it, and that a victory is announced a single time. The fixture gives one context and one
 * save data object to the manager. Save writes the duel into the flags of the save data, and Load
 * reads it back with the id of the map the player is on.
 */
#include "core/BuildMessage.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/quest/PvPManager.h"
#include "net/command/RequestReceiver.h"
#include "net/message/social/ChatMessages.h"

namespace game {
namespace {

constexpr std::int32_t kArena = 63, kMeadow = 5;

struct PvPManagerTest : testing::Test {
    PvPManagerTest() {
        // The flags need their size before a manager saves, since the first test reads index 3007
        // directly.
        saveData.flags.resize(3072);
        context.messageResource = &messages;
    }

    // Returns the map to go back to and checks the rest of the answer with it. Map 0 means that
    // there is no return position and must come with a zero vector and rotation 0; a real map must
    // come with the values that the tests store.
    static std::int32_t GetReturnMap(const PvPManager& manager) {
        std::int32_t mapId = 0;
        engine::Vector3 position;
        float rotationY = 0;
        manager.GetWarpInfo(mapId, position, rotationY);
        EXPECT_EQ(position, mapId == 0 ? engine::Vector3() : engine::Vector3(1, -2, 3.5f));
        EXPECT_EQ(rotationY, mapId == 0 ? 0 : 90);
        return mapId;
    }

    SaveData saveData;
    FieldMessageResource messages;
    FieldContext context;
    PvPManager manager{context, saveData};
};

TEST_F(PvPManagerTest, KeepsReturnPositionAfterReconnectionInTheArena) {
    manager.SetWarpInfoForDuel(kMeadow, {1, -2, 3.5f}, 90);
    EXPECT_TRUE(manager.SetPvPBattleStart());
    EXPECT_FALSE(manager.SetPvPBattleStart());
    manager.Save();
    EXPECT_TRUE(saveData.HasFlagChanged());
    EXPECT_EQ(saveData.flags[3007], 3);
    // Resets the mark that Save left, so the last check of this test shows that loading alone
    // changes no flags.
    saveData.ClearFlagChanged();

    PvPManager again(context, saveData);
    again.Load(kArena);
    EXPECT_TRUE(again.IsPvPActive());
    EXPECT_FALSE(again.IsPvPValid());
    EXPECT_EQ(GetReturnMap(again), kMeadow);
    again.Load(kMeadow);
    EXPECT_FALSE(again.IsPvPActive());
    EXPECT_EQ(GetReturnMap(again), 0);
    EXPECT_FALSE(saveData.HasFlagChanged());
}

TEST_F(PvPManagerTest, CancelledDuelKeepsReturnPosition) {
    manager.SetWarpInfoForDuel(kMeadow, {1, -2, 3.5f}, 90);
    manager.InitPvPFlag();
    manager.Save();
    manager.Load(kArena);
    EXPECT_FALSE(manager.IsPvPActive());
    EXPECT_EQ(GetReturnMap(manager), kMeadow);
}

TEST_F(PvPManagerTest, AnnouncesVictoryOnce) {
    RequestReceiver server;
    context.sendBuffer = &server.requests;
    messages.fieldMessage = BuildMessage({{FieldMsgNo::FIELD_MSG_DUEL_WINNER_LOG, "<x0> won"}});
    EXPECT_EQ(manager.SendMessageAfterPvPBattle("Ada"), "");
    manager.SetAfterPvPBattleData(true);
    // The name takes the place of <x0>, which gives "Ada won", and the prefix goes in front of the
    // finished text.
    EXPECT_EQ(manager.SendMessageAfterPvPBattle("Ada"), "/pvp_winAda won");
    EXPECT_EQ(manager.SendMessageAfterPvPBattle("Ada"), "");
    EXPECT_EQ(server.Take<ChatReq>().message, "/pvp_winAda won");
}

} // namespace
} // namespace game
