#pragma once

#include "world/tools/Picture.h"

#include <initializer_list>
#include <string>

// The sprite sheets of the client's interface, for its built-in resources. The client defines the position of each
// sprite in its sheet.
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
void AddShopBanner(Files& files); // from here to AddLoginCard: asset files, not built-in resources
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

// Each playing card has an image, with its back at the right. Suits start at 0, in the client's order, and numbers at
// 1.
inline constexpr float cardWidth = 144, cardHeight = 204, cardBackX = cardWidth + 2;
std::vector<std::uint8_t> MakeCardPicture(int suit, int number); // as PNG

// The roulette's sheet has a square for each number, and for each other bet.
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
    RouletteRow, // an arrow to the left
};
Rect GetRoulettePicture(int cell); // UV coordinates in the sheet
Color GetRouletteColor(int number);
inline const Color rouletteCloth = FromHex(0x29714C);
void PaintRoulettePanels(Picture& sheet, const Color* playerColors); // `playerColors` has four entries

// Writes the colours to ui/NAME.png and the alpha channel to ui/NAME_a.png, for each name.
void AddSheet(Files& files, std::initializer_list<std::string> names, Picture& picture);

} // namespace world
