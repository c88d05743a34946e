/*
 * Puts character models into the demo files, but their motions into the downloaded assets.
 */
#include "world/character/Character.h"
#include "world/parts/Part.h"

void world::Make(Part& part) {
    AddHero(part.demo);
    AddPlayers(part.demo);
    AddEquipment(part.demo);
    AddShadow(part.demo);
    AddPartner(part.demo);
    AddMotions(part.assets);
}
