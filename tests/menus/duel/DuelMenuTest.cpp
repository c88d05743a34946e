#include "data/player/SaveData.h"
#include "menus/PlayedMenu.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class DuelMenuTest : public PlayedMenu {
protected:
    DuelMenuTest() : PlayedMenu("duel") {}

    void Open(bool isClaimant) {
        main->field->sceneDirector.TransitionDuelMenuMode(isClaimant, 1'000'000, "トム");
        Pass();
    }
};

// Whom the player has asked has gone meanwhile.
TEST_F(DuelMenuTest, AsksAndEndsWell) {
    Walk();
    Open(true);
    Picture("ask");
    Tap("いいえ");
    Wait([&] { return IsWalking(); });
    Open(true);
    Tap("はい");
    WaitFor([&] { return IsShown("OK"); });
    Picture("gone");
    Tap("OK");
    Wait([&] { return IsWalking(); });
    Open(false);
    Picture("asked");
    Tap("はい"); // too late
    WaitFor([&] { return IsShown("OK"); });
    Tap("OK");
    Wait([&] { return IsWalking(); });
}

} // namespace
} // namespace game
