// The textures of the roulette's table and wheel: a square for each number and each other bet.

#include "data/rules/casino/RouletteUtility.h"
#include "world/tools/Files.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <string>
#include <utility>

namespace world {
namespace {

// Eight squares of 128 pixels fill the sheet's width of 1024.
constexpr float square = 128, squaresInRow = 8;
const Lettering squareLetters{cream, cream};

// Cells run from left to right, then down, in pixels from the upper left corner. Counted from 0,
// cell 37 is in column 5 of row 4, thus at (640, 512).
Rect GetSquare(int cell) {
    return {square * static_cast<float>(cell % static_cast<int>(squaresInRow)),
            square * static_cast<float>(cell / static_cast<int>(squaresInRow)), square, square};
}

void PaintNumber(Picture& sheet, int number) {
    const Rect area = GetSquare(number);
    // The second area leaves 3 pixels of the light one visible as a border; for zero it covers the
    // whole square.
    const float edge = number == 0 ? 0 : 3;
    PaintAreas(sheet,
               {{area.x, area.y, square, square, Flat(cream * 0.85f)},
                {area.x + edge, area.y + edge, square - 2 * edge, square - 2 * edge, Flat(GetRouletteColor(number))}});
    sheet.Write({area.x + 14, area.y + 24, square - 28, 80}, std::to_string(number), 78, squareLetters);
}

} // namespace

Color GetRouletteColor(int number) {
    // Zero has to be tested first, since any other number that is not red counts as black.
    return number == 0                            ? FromHex(0x2E8A56)
           : game::RouletteUtility::IsRed(number) ? FromHex(0xB5303A)
                                                  : FromHex(0x26242E);
}

Rect GetRoulettePicture(int cell) {
    const Rect area = GetSquare(cell);
    constexpr float size = square * squaresInRow, edge = 1;
    // V counts from the bottom, so the rectangle starts at the square's lower edge. One pixel is
    // left out on each side to keep the neighbours' colours out when the texture is filtered: cell
    // 37 starts at (641, 385) / 1024 and is 126 / 1024 wide.
    return {(area.x + edge) / size, 1 - (area.y + square - edge) / size, (square - 2 * edge) / size,
            (square - 2 * edge) / size};
}

// AddRouletteSheet does not call this. The caller provides the sheet, which has to reach at least
// to x = 672 and y = 744 for the plates.
void PaintRoulettePanels(Picture& sheet, const Color* playerColors) {
    PanelLook wait = GetNavyPanel(), gauge = WithColors(GetCreamPanel(), FromHex(0xFFD76A), FromHex(0xE89A2E)),
              frame = GetNavyPanel();
    wait.radius = 20;
    frame.radius = 19;
    frame.margin = 4.5f; // the client writes a text right above
    gauge.radius = 16;
    gauge.margin = 8;
    frame.top.a = frame.bottom.a = 0; // only the rim is visible
    frame.rimWidth = 4;
    PaintAreas(sheet, {{384, 40, 200, 48, Panel(GetCreamPanel())},
                       {384, 88, 56, 152, Panel(wait)},
                       {440, 88, 80, 48, Panel(gauge)},
                       {440, 136, 80, 48, Panel(frame)}});
    for (int seat = 0; seat < 5; ++seat) { // 0 for no player
        // Seats 1 to 4 read the entries 0 to 3.
        const Color color = seat == 0 ? silver : playerColors[seat - 1];
        // Icon shapes use fractions of the area, but Put takes pixels, hence the factor 52, half
        // of the height, for the portrait below.
        constexpr Vector2 middle{-0.135f, 0}; // leaves space for a long name on the right
        PaintAreas(sheet, {{96 * static_cast<float>(seat), 384, 96, 104,
                            Overlay({Icon(Disc(middle, 0.75f), gold), Icon(Disc(middle, 0.68f), color),
                                     Put(Icon(Portrait(), cream, 0), middle * 52, 26)})}});
    }
    for (int plate = 0; plate < 3; ++plate) {
        // The numbers 1, 2 and 0 stand for red, black and green.
        const Color color = GetRouletteColor(plate == 0 ? 1 : plate == 1 ? 2 : 0);
        PaintAreas(sheet, {{224 * static_cast<float>(plate), 488, 224, 256,
                            Overlay({Icon(Disc({0, 0.12f}, 0.8f), gold), Icon(Disc({0, 0.12f}, 0.73f), cream),
                                     Icon(Disc({0, 0.12f}, 0.68f), color)})}});
    }
}

void AddRouletteSheet(Files& files) {
    Picture sheet(1024, 1024);
    // The count must not exceed RoulettePlain, or numbers would run into the squares of the other
    // bets.
    for (int number = 0; number < game::RouletteUtility::EUROPEAN_STYLE; ++number)
        PaintNumber(sheet, number);
    // The labels bring no background, so the cloth comes first. The loop relies on consecutive
    // enumerators.
    for (int cell = RouletteFirstDozen; cell <= RouletteRow; ++cell)
        PaintAreas(sheet, {{GetSquare(cell).x, GetSquare(cell).y, square, square, Flat(rouletteCloth)}});
    const auto write = [&](int cell, const char* text) {
        const Rect area = GetSquare(cell);
        // The font size fits the longest range of numbers.
        sheet.Write({area.x + 4, area.y + 29, square - 8, 70}, text, 42, squareLetters);
    };
    write(RouletteFirstDozen, "1–12");
    write(RouletteSecondDozen, "13–24");
    write(RouletteThirdDozen, "25–36");
    write(RouletteLow, "1–18");
    write(RouletteHigh, "19–36");
    write(RouletteEven, "EVEN");
    write(RouletteOdd, "ODD");
    const auto paint = [&](int cell, Brush brush) {
        const Rect area = GetSquare(cell);
        PaintAreas(sheet, {{area.x, area.y, square, square, std::move(brush)}});
    };
    const Shape diamond = Polygon({{0, 0.62f}, {0.9f, 0}, {0, -0.62f}, {-0.9f, 0}});
    // The same diamond at 57 instead of the full 64 leaves a cream edge around the colour.
    for (const auto& [cell, number] : {std::pair{RouletteRed, 1}, {RouletteBlack, 2}})
        paint(cell, Overlay({Flat(rouletteCloth), Icon(diamond, cream, 0),
                             Put(Icon(diamond, GetRouletteColor(number), 0), {0, 0}, 57)}));
    paint(RouletteRow,
          Overlay(
              {Flat(rouletteCloth),
               Icon(Polygon(
                        {{-0.7f, 0}, {0, 0.55f}, {0, 0.18f}, {0.7f, 0.18f}, {0.7f, -0.18f}, {0, -0.18f}, {0, -0.55f}}),
                    cream, 0)}));
    paint(RoulettePlain, Flat(Color::White()));
    // Has to run after the last square is painted and before the export.
    sheet.SpreadColors();
    files.Add("ui/015_roulette.png", sheet.ToPng());
}

} // namespace world
