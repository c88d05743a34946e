#pragma once

#include "world/tools/Picture.h"

#include <initializer_list>
#include <string>

// The sheets of pictures that the game's interface is cut from, for the game's built-in resources. Where each picture
// stands in its sheet is fixed by the game.
namespace world {

class Files;

struct SheetLanguage {
    const char* folder;
    bool japanese;
};
inline constexpr SheetLanguage sheetLanguages[] = {{"ja", true}, {"en", false}};

void AddTitleSheets(Files& files);
void AddCommonSheets(Files& files);
void AddLocalizedSheets(Files& files);
void AddNumberSheet(Files& files);
void AddLoadingSheet(Files& files);
void AddEffectSheet(Files& files);
void AddStreamingSheet(Files& files);
void AddGroupBattleSheet(Files& files);
void AddHousingSheet(Files& files);
void AddKeyboardSheet(Files& files);
void AddCharacterCreateSheets(Files& files);
void AddShopSheet(Files& files);
void AddShopBanner(Files& files); // to the assets, as the next
void AddShopProducts(Files& files);
void AddPrizePictures(Files& files);
void AddPrizeMovies(Files& files);
void AddLoadingBanners(Files& files);
void AddAdvertisingBanners(Files& files);
void AddGroupFinderBanners(Files& files);
void AddLotteryBanner(Files& files);
void AddNumbersBanner(Files& files);
void AddPanelPicture(Files& files);
void AddLoginCard(Files& files);
void AddWorldMapSheet(Files& files);
void AddCasinoSheets(Files& files);
void AddPrizeSky(Files& files);

inline void AddUISheets(Files& files) {
    AddTitleSheets(files);
    AddCommonSheets(files);
    AddLocalizedSheets(files);
    AddNumberSheet(files);
    AddLoadingSheet(files);
    AddEffectSheet(files);
    AddStreamingSheet(files);
    AddGroupBattleSheet(files);
    AddHousingSheet(files);
    AddKeyboardSheet(files);
    AddCharacterCreateSheets(files);
    AddWorldMapSheet(files);
    AddPrizeSky(files);
    AddShopSheet(files);
    AddCasinoSheets(files);
}

// The cards of the casino lie in a sheet of their own, which the models on the tables show: a row for each suit from 0
// on, in the order of the game, with the numbers from 1 on.
inline constexpr float cardWidth = 144, cardHeight = 204, cardSheetWidth = 2048, cardSheetHeight = 1024;
inline constexpr int CardBack = 4;           // its row
Vector2 GetCardCorner(int suit, int number); // from the upper left

// ui/NAME.png with the colours and ui/NAME_a.png with what covers, for each name.
void AddSheet(Files& files, std::initializer_list<std::string> names, Picture& picture);

} // namespace world
