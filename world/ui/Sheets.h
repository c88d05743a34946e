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
void AddShopBanner(Files& files); // this and those up to AddLoginCard: to the assets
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
void AddRouletteSheet(Files& files);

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
    AddRouletteSheet(files);
    AddShopSheet(files);
    AddCasinoSheets(files);
}

// Each card of the casino has a picture, with its back at the right. Suits count from 0 in the order of the game, and
// numbers from 1.
inline constexpr float cardWidth = 144, cardHeight = 204, cardBackX = cardWidth + 2;
std::vector<std::uint8_t> MakeCardPicture(int suit, int number); // as PNG

// The roulette's sheet has a square for each number, and for what else can be bet on.
enum RoulettePicture {
    RoulettePlain = 37,
    RouletteFirstDozen,
    RouletteSecondDozen,
    RouletteThirdDozen,
    RouletteLow,
    RouletteHigh,
    RouletteEven,
    RouletteOdd,
    RouletteRed,
    RouletteBlack,
    RouletteRow, // points to the left
};
Rect GetRoulettePicture(int cell); // its place in the sheet, as models take it
Color GetRouletteColor(int number);
inline const Color rouletteCloth = FromHex(0x29714C);
void PaintRoulettePanels(Picture& sheet, const Color* playerColors); // four, onto the casino's sheet

// ui/NAME.png with the colours and ui/NAME_a.png with what covers, for each name.
void AddSheet(Files& files, std::initializer_list<std::string> names, Picture& picture);

} // namespace world
