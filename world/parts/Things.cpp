/*
 * Adds effects, gimmicks and game pieces to the downloaded assets, except for the title and touch
 * effects, which go into the client itself.
 */
#include "world/things/Things.h"

#include "world/parts/Part.h"
#include "world/things/Cards.h"

void world::Make(Part& part) {
    AddEffects(part.assets);
    AddBattleEffects(part.assets);
    AddBattleScreenEffects(part.assets);
    AddCardEffects(part.assets);
    AddTitleEffect(part.builtIn);
    AddTouchEffect(part.builtIn);
    AddGimmicks(part.assets);
    AddSlotMachine(part.assets);
    AddCardTable(part.assets);
    AddCasinoPieces(part.assets);
    AddRoulette(part.assets);
    AddBlocks(part.assets);
    AddPick(part.assets);
}
