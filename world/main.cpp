#include "world/assets/AssetFolder.h"
#include "world/character/Character.h"
#include "world/cutscene/Scenes.h"
#include "world/scenery/Scenery.h"
#include "world/sound/Sound.h"
#include "world/tables/Tables.h"
#include "world/text/Dictionaries.h"
#include "world/text/Messages.h"
#include "world/things/Cards.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"
#include "world/ui/Sheets.h"
#include "world/ui/TitlePictures.h"
#include "world/ui/WorldMap.h"

#include <cstdio>
#include <exception>
#include <string>
#include <vector>

// Players can choose more languages than the sample world is written in. There they read English.
static void AddOtherLanguages(world::Files& files) {
    std::vector<std::string> english;
    for (const auto& [path, bytes] : files.GetAll())
        if (path.find("/en/") != std::string::npos)
            english.push_back(path);
    for (const std::string& path : english)
        for (const char* const language : {"/ko/", "/zh_tw/"})
            files.Add(std::string(path).replace(path.find("/en/"), 4, language), files.GetAll().at(path));
}

// brightmere_world SOURCES TARGET: makes the sample world from the texts in the one folder and from code, and puts it
// into the other, beside the game.
int main(int count, char** values) {
    if (count != 3) {
        std::fputs("Usage: brightmere_world SOURCES TARGET\n", stderr);
        return 2;
    }
    const std::string sources = values[1], target = values[2];
    try {
        world::Files demo, builtIn;
        demo.AddFolder(sources + "/demo");
        world::AddHero(demo);
        world::AddPlayers(demo);
        world::AddEquipment(demo);
        world::AddShadow(demo);
        world::AddPartner(demo);
        world::AddScenery(demo);
        world::AddTitlePictures(demo);
        demo.WriteBundle(target + "/bundles/demo.bundle");
        demo.AddFolder(sources + "/maps"); // their scenes have components of the game
        world::AddMotions(demo);
        world::AddEffects(demo);
        world::AddBattleEffects(demo);
        world::AddSkillScripts(demo, sources + "/skills");
        world::AddSkillIcons(demo);
        world::AddAchievementIcons(demo);
        world::AddCampaignIcons(demo);
        world::AddJobIcons(demo);
        world::AddRuneStones(demo);
        world::AddBattleScreenEffects(demo);
        world::AddGimmicks(demo);
        world::AddSlotMachine(demo);
        world::AddCardTable(demo);
        world::AddCasinoPieces(demo);
        world::AddRoulette(demo);
        world::AddBlocks(demo);
        world::AddRooms(demo);
        world::AddMonsters(demo);
        world::AddMounts(demo);
        world::AddFish(demo);
        world::AddPick(demo);
        world::AddStamps(demo);
        world::AddCardEffects(demo);
        world::AddTables(demo);
        world::AddNameWords(demo, sources + "/dictionary");
        world::AddMaps(demo);
        world::AddWorldMap(demo);
        world::AddSounds(demo, builtIn, sources + "/sound");
        world::AddScenes(demo, sources + "/cutscene");
        world::AddShopBanner(demo);
        world::AddShopProducts(demo);
        world::AddPrizePictures(demo);
        world::AddPrizeMovies(demo);
        world::AddLoadingBanners(demo);
        world::AddAdvertisingBanners(demo);
        world::AddGroupFinderBanners(demo);
        world::AddLotteryBanner(demo);
        world::AddNumbersBanner(demo);
        world::AddPanelPicture(demo);
        world::AddLoginCard(demo);
        AddOtherLanguages(demo);
        world::WriteAssetFolder(demo, target + "/world/assets");

        world::AddMessages(builtIn, sources + "/text");
        world::AddDictionaries(builtIn, sources + "/dictionary");
        world::AddUISheets(builtIn);
        world::AddCardSheets(builtIn);
        world::AddTitleEffect(builtIn);
        world::AddTouchEffect(builtIn);
        AddOtherLanguages(builtIn);
        builtIn.WriteFolder(target + "/resources");
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
