#include "battle/ui/ShownBattle.h"

namespace game {
namespace {

TEST_F(ShownBattle, BeginsWithATarget) {
    Begin();
    Picture("begin");
    Tap(640, 300);
    Play(60);
    Picture("fight");
}

} // namespace
} // namespace game
