#pragma once

#include <string>

namespace game {
class MasterDatas;
} // namespace game

namespace world {

class ImportedModels;
class Files;

void AddEffects(Files& files);
void AddTitleEffect(Files& files); // built in, because it is visible before anything is downloaded
void AddTouchEffect(Files& files); // added to the built-in resources
void AddBattleEffects(Files& files);
void AddSkillScripts(Files& files, const std::string& folder);
void AddSkillIcons(Files& files);
void AddAchievementIcons(Files& files);
void AddCampaignIcons(Files& files);
void AddJobIcons(Files& files);
void AddRuneStones(Files& files);
void AddBattleScreenEffects(Files& files);
void AddMonsters(Files& files);
void AddMounts(Files& files);
void AddFish(Files& files);         // and the fishing rod
void AddPick(Files& files);         // for mining
void AddStamps(Files& files);       // for the chat, with the icons of gestures
void AddGimmicks(Files& files);     // chests and other interactive objects
void AddCasinoPieces(Files& files); // chips and cards
void AddRoulette(Files& files);
void AddCardTable(Files& files);
void AddSlotMachine(Files& files);
void AddItemPictures(Files& files, const Files& made, const ImportedModels& imported, const game::MasterDatas& tables);
void AddBlocks(Files& files); // building pieces and furniture

// Adds the sprites of a moonlight effect to the folder. Returns the effect's components, as JSON for a template in that
// folder.
std::string AddMoonlight(Files& files, const std::string& folder);

} // namespace world
