#pragma once

#include "core/const/BattleTypes.h"
#include "net/GameServerFixture.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "world/tables/Ids.h"

#include <vector>

namespace game {

// Fights battles by exchanging messages with the server, without the client's battle scene.
class FightTest : public testing::Test {
protected:
    // Approaches the monster at this position of the map that the player has just entered.
    static std::int32_t GoToMonster(FieldPlayer& player, engine::Vector3 place) {
        std::int32_t found = 0;
        for (const FieldEntrantEvent& entrant : player.Receive<FieldEntrantEvent>())
            if (entrant.objectType == ObjectType::FieldEnemy && Length(engine::Vector3(entrant.position) - place) < 3)
                found = entrant.objectId;
        player.requests.SendMove(place, 0, MoveInterpolation::Run);
        player.Finish();
        return found;
    }
    static std::int32_t FindMonster(FieldPlayer& player, engine::Vector3 place, std::int32_t map = world::Meadow) {
        player.requests.SendEnterField(0); // a map must be entered before it can be left
        player.requests.SendEnterField(player.Receive<EnterFieldEvent>().at(0).mapId);
        player.requests.SendReplaceField(map, place, 0);
        player.requests.SendEnterField(map);
        const std::int32_t found = GoToMonster(player, place);
        player.heard.clear();
        return found;
    }
    // Enters the battle that starts, and returns its participants.
    static std::vector<BattleEntrantEvent> Begin(FieldPlayer& player) {
        player.Receive<BattleEntrantEvent>();
        player.requests.SendEnterBattleAck();
        return player.Receive<BattleEntrantEvent>();
    }
    // Plays until the battle is over, and returns the received actions.
    static std::vector<ActionEvent> Fight(FieldPlayer& player, std::int32_t skill, ActionFinishedEvent& end) {
        std::vector<ActionEvent> actions;
        std::int32_t own = 0, target = 0;
        for (const BattleEntrantEvent& entrant : Begin(player)) {
            if (entrant.objectType == ObjectType::BattleEnemy)
                target = entrant.objectId;
            else if (own == 0)
                own = entrant.objectId;
        }
        std::vector<ActionFinishedEvent> ends;
        EXPECT_TRUE(NetworkPlayer::WaitFor(
            [&] {
                player.requests.SendBattleSelect(own, skill, target, 0, 0, false, false, player.config);
                for (const ActionEvent& action : player.Receive<ActionEvent>())
                    actions.push_back(action);
                ends = player.Receive<ActionFinishedEvent>();
            },
            [&] { return !ends.empty(); }));
        for (const ActionEvent& action : player.Receive<ActionEvent>()) // adds the last actions
            actions.push_back(action);
        if (!ends.empty())
            end = ends[0];
        return actions;
    }
};

} // namespace game
