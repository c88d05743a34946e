// Sprites of the casino's tables: chips in the colours of four players, and the words and numbers of a game. The
// textures of the 3D chips are here, too.

#include "world/tools/Files.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <algorithm>
#include <string>

namespace world {
namespace {

const Color playerColors[] = {red, blue, green, violet};
const Color black = FromHex(0x2A2A3A);

// Stripes around the edge, and space for the number in the centre.
Brush Chip(Color color) {
    Shape stripes = Line({0, 0.78f}, {0, 1}, 0.16f);
    for (int stripe = 1; stripe < 8; ++stripe)
        stripes = Join({stripes, Turn(Line({0, 0.78f}, {0, 1}, 0.16f), 45 * static_cast<float>(stripe))});
    const Shape edge = Disc({0, 0}, 0.96f), onEdge = [=](Vector2 p) { return std::max(stripes(p), edge(p)); };
    return Overlay({Icon(edge, color), Icon(onEdge, cream, 0), Icon(Disc({0, 0}, 0.66f), gold), //
                    Icon(Disc({0, 0}, 0.6f), cream)});
}

// On the screen, the digits overlap the right part of the sign's cell, so the sign only fills `signWidth` of it.
void PaintDigits(Picture& sheet, const std::string& sign, float signX, float signWidth, float digitX, float y,
                 float width, float height, const Lettering& look) {
    sheet.Write({signX, y, signWidth, height}, sign, height * 0.8f, look);
    for (int digit = 0; digit < 10; ++digit)
        sheet.Write({digitX + width * static_cast<float>(digit), y, width, height}, std::to_string(digit),
                    height * 0.9f, look);
}

Shape Spade() {
    return Join({[heart = Heart()](Vector2 p) {
                     return heart({p.x * 1.05f, 0.15f - p.y}) * 0.95f;
                 },
                 Polygon({{0, -0.1f}, {0.28f, -0.85f}, {-0.28f, -0.85f}})});
}

Shape Club() {
    return Join({Disc({0, 0.42f}, 0.36f), Disc({-0.42f, -0.18f}, 0.36f), Disc({0.42f, -0.18f}, 0.36f),
                 Disc({0, 0}, 0.2f), Polygon({{0, 0.1f}, {0.25f, -0.85f}, {-0.25f, -0.85f}})});
}

Shape Diamond() { return Polygon({{0, 0.9f}, {0.62f, 0}, {0, -0.9f}, {-0.62f, 0}}); }

// Paints a playing card. In a hand, only the left third of most cards is visible.
void PaintCard(Picture& sheet, int suit, int number) {
    const Shape marks[] = {Spade(), Heart(), Diamond(), Club()};
    const bool isRed = suit == 1 || suit == 2;
    const Color color = isRed ? FromHex(0xC8343C) : black;
    PanelLook paper = WithColors(GetCreamPanel(), FromHex(0xFFFDF6), FromHex(0xF4ECDC));
    paper.rim = FromHex(0xC9B48A);
    paper.radius = 12;
    const char* const pictures[] = {"J", "Q", "K"};
    const std::string name = number == 1 ? "A" : number > 10 ? pictures[number - 11] : std::to_string(number);
    const Shape crown =
        Polygon({{-1, 0.5f}, {-0.5f, 0}, {0, 0.7f}, {0.5f, 0}, {1, 0.5f}, {0.8f, -0.6f}, {-0.8f, -0.6f}});
    PaintAreas(sheet, {{0, 0, cardWidth, cardHeight,
                        Overlay({Flat(paper.rim), Panel(paper), Put(Icon(marks[suit], color, 0), {18, -14}, 46),
                                 Put(Icon(marks[suit], color, 0), {-48, 32}, 15),
                                 Put(number > 10 ? Icon(crown, gold) : Flat({0, 0, 0, 0}), {18, -14}, 19)})}});
    sheet.Write({4, 2, 42, 56}, name, 52, {color, color});
}

} // namespace

std::vector<std::uint8_t> MakeCardPicture(int suit, int number) {
    Picture sheet(static_cast<int>(cardBackX + cardWidth), static_cast<int>(cardHeight));
    PaintCard(sheet, suit, number);
    PanelLook back = GetNavyPanel();
    back.radius = 12;
    PaintAreas(sheet, {{cardBackX, 0, cardWidth, cardHeight,
                        Overlay({Flat(back.rim), Panel(back), Put(Icon(Star(8, 0.9f, 0.5f), gold), {}, 50)})}});
    sheet.SpreadColors();
    return sheet.ToPng();
}

void AddCasinoSheets(Files& files) {
    Picture sheet(1024, 1024);
    const char* const values[] = {"1", "5", "25", "100"};
    const Lettering number{navy, navy};
    for (int player = 0; player < 4; ++player) {
        const Color color = playerColors[player];
        const float y = 96 * static_cast<float>(player);
        for (int chip = 0; chip < 4; ++chip) {
            const float x = 96 * static_cast<float>(chip);
            PaintAreas(sheet, {{x, y, 96, 96, Chip(color)}});
            sheet.Write({x + 20, y + 24, 56, 48}, values[chip], 44, number);
        }
        PaintAreas(sheet,
                   {{384 + 40 * static_cast<float>(player), 0, 40, 40, Coin(color, Star(5, 0.9f, 0.42f), cream)}});
    }
    PaintAreas(sheet, {{384, 240, 56, 88, Icon(Polygon({{-0.42f, 0}, {0.3f, 0.62f}, {0.3f, -0.62f}}), gold)}});
    PaintRoulettePanels(sheet, playerColors);
    AddSheet(files, {"015_casino"}, sheet);

    for (const SheetLanguage& language : sheetLanguages) {
        const bool japanese = language.japanese;
        Picture words(1024, 1024);
        const Lettering plain{cream, gold, navy, 4}, win{FromHex(0xFFFBE0), FromHex(0xFFC23C), FromHex(0x8A3A10), 7},
            lose{FromHex(0xE8F2FF), FromHex(0x7DA4D8), FromHex(0x16284A), 7}, push{cream, silver, navy, 7};
        words.Write({0, 0, 1024, 64}, japanese ? "タップしてメダルを賭けよう" : "Tap to stake your medals", 44, plain);
        // The casino shows medals at the centre of these sprites, so the text is above the centre. It is still below
        // the elements that the card game shows on its table.
        words.Write({0, 80, 1024, 52}, japanese ? "あなたの勝ち！" : "YOU WIN!", 50, win);
        words.Write({0, 196, 1024, 52}, japanese ? "あなたの負け…" : "YOU LOSE", 50, lose);
        words.Write({0, 288, 1024, 112}, japanese ? "引き分け" : "A DRAW", 96, push);
        words.Write({0, 576, 1024, 112}, japanese ? "まわします！" : "NO MORE BETS!", 96, win);
        PaintDigits(words, "+", 0, 38, 128, 400, 64, 88, win);
        PaintDigits(words, "-", 64, 38, 128, 488, 64, 88, lose);
        PaintDigits(words, "×", 0, 26, 32, 704, 32, 48, {cream, gold, navy, 4});
        AddSheet(files, {std::string(language.folder) + "/015_localize"}, words);
    }
}

} // namespace world
