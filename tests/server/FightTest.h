#pragma once

#include "core/const/BattleTypes.h"
#include "net/GameServerFixture.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "world/tables/Ids.h"

#include <vector>

namespace game {

// Players who fight, by messages.
class FightTest : public testing::Test {
protected:
    // Goes up to the monster at that place of the map that has just been entered.
    static std::int32_t GoToMonster(FieldPlayer& player, engine::Vector3 place) {
        std::int32_t found = 0;
        for (const FieldEntrantEvent& entrant : player.Hear<FieldEntrantEvent>())
            if (entrant.objectType == ObjectType::FieldEnemy && Length(engine::Vector3(entrant.position) - place) < 3)
                found = entrant.objectId;
        player.requests.SendMove(place, 0, MoveInterpolation::Run);
        player.Finish();
        return found;
    }
    static std::int32_t FindMonster(FieldPlayer& player, engine::Vector3 place, std::int32_t map = world::Meadow) {
        player.requests.SendEnterField(0); // where the player is, which nobody leaves before being there
        player.requests.SendEnterField(player.Hear<EnterFieldEvent>().at(0).mapId);
        player.requests.SendReplaceField(map, place, 0);
        player.requests.SendEnterField(map);
        const std::int32_t found = GoToMonster(player, place);
        player.heard.clear();
        return found;
    }
    // Enters the battle that begins, and hears who fights.
    static std::vector<BattleEntrantEvent> Begin(FieldPlayer& player) {
        player.Hear<BattleEntrantEvent>();
        player.requests.SendEnterBattleAck();
        return player.Hear<BattleEntrantEvent>();
    }
    // Plays until it is over, and answers what was heard of the actions.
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
                for (const ActionEvent& action : player.Hear<ActionEvent>())
                    actions.push_back(action);
                ends = player.Hear<ActionFinishedEvent>();
            },
            [&] { return !ends.empty(); }));
        for (const ActionEvent& action : player.Hear<ActionEvent>()) // the last ones
            actions.push_back(action);
        if (!ends.empty())
            end = ends[0];
        return actions;
    }
};

} // namespace game
