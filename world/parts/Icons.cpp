/*
 * Gathers the icons, rune stones and stamps in the downloaded assets.
 */
#include "world/parts/Part.h"
#include "world/things/Things.h"

void world::Make(Part& part) {
    AddSkillIcons(part.assets);
    AddAchievementIcons(part.assets);
    AddCampaignIcons(part.assets);
    AddJobIcons(part.assets);
    AddRuneStones(part.assets);
    AddStamps(part.assets);
}
