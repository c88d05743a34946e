// Images of the gacha draws: banners, small prizes, and the night sky in the background.

#include "world/tables/Ids.h"
#include "world/tables/Prizes.h"
#include "world/things/ItemSculptures.h"
#include "world/tools/Files.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <cmath>
#include <string>

namespace world {
namespace {

// The name serves as both folder and file name, the first two colours as the upper and lower ends
// of the panel's gradient, and the mark sits on a badge of the last colour.
struct Banner {
    const char* name;
    Color top, bottom;
    Shape mark;
    Color color;
    const char *japanese, *english;
};

// Stars on a background, always at the same positions.
Brush Stars(float spacing) {
    return [=](Vector2 p, Vector2) {
        // The plane is divided into square cells with one star each. A pixel looks only at its own
        // cell, so a star must not reach into the next one.
        const Vector2 cell{std::floor(p.x / spacing), std::floor(p.y / spacing)};
        const auto random = [&](float seed) {
            // The fraction of a large sine gives a repeatable value from 0 to 1 for each cell; the
            // seeds 1 to 4 select position, size and opacity.
            const float value = std::sin(cell.x * 12.99f + cell.y * 78.23f + seed) * 43758.5f;
            return value - std::floor(value);
        };
        // The middle stays 20% away from the cell's sides. With the smallest spacing here, 32,
        // that is 6.4, more than the largest star radius of 3.5.
        const Vector2 middle = (cell + Vector2{0.2f + 0.6f * random(1), 0.2f + 0.6f * random(2)}) * spacing;
        const float size = 1 + 2.5f * random(3);
        return Color{1, 0.95f, 0.8f, SmoothStep(size, 0, Length(p - middle)) * (0.35f + 0.6f * random(4))};
    };
}

void AddBanner(Files& files, const Banner& banner, float width) {
    constexpr float height = 160;
    PanelLook panel = WithColors(GetNavyPanel(), banner.top, banner.bottom);
    panel.radius = 26;
    panel.rimWidth = 5;
    // The stars are multiplied by the panel's alpha, so that none show outside its rounded
    // corners.
    const Brush stars = [inside = Panel(panel), sky = Stars(46)](Vector2 p, Vector2 half) {
        Color c = sky(p, half);
        c.a *= inside(p, half).a;
        return c;
    };
    // Brush positions count from the middle: 88 - 512 / 2 = -168 puts the badge 88 pixels from the
    // left edge. It ends at 142, before the text at 150.
    const Brush look = Overlay({Panel(panel), stars, Put(Badge(banner.color, banner.mark), {88 - width / 2, 0}, 54)});
    for (const SheetLanguage& language : sheetLanguages) {
        Picture picture(static_cast<int>(width), static_cast<int>(height));
        PaintAreas(picture, {{0, 0, width, height, look}});
        picture.Write({150, 44, width - 180, 72}, language.japanese ? banner.japanese : banner.english, 44,
                      {cream, gold, navy, 5});
        const std::string name = banner.name;
        files.Add(std::string("ui/") + language.folder + "/" + name + "/" + name + ".png", picture.ToPng());
    }
}

} // namespace

void AddPrizePictures(Files& files) {
    const Shape star = Star(5, 0.9f, 0.42f);
    const Color night = FromHex(0x2C3E7A), deep = FromHex(0x16204A);
    // Only the first entry has to name its type; the others take it from there.
    for (const Banner& banner :
         {Banner{"013_bana_1", FromHex(0xE0A040), FromHex(0x8A4A30), Bag(), orange, "ふしぎ箱", "Wonder box"},
          {"013_bana_2", FromHex(0x8A70C8), FromHex(0x3A3478), star, violet, "ゆめみ箱", "Dream box"},
          {"013_bana_3", FromHex(0x88B858), FromHex(0x3E6A3C), Leaf(), green, "どんぐり小箱", "Little acorn box"}})
        AddBanner(files, banner, 512);
    for (const Banner& banner :
         {Banner{"009_bana_11", night, deep, Ticket(), blue, "星くじ", "Star draw"},
          {"009_bana_12", FromHex(0x5B6FB8), night, Gem(), violet, "月あかりくじ", "Moonlight draw"},
          {"009_bana_13", FromHex(0x7FC8C0), FromHex(0x2F6A78), Drop(), green, "あさつゆくじ", "Morning dew"},
          {"009_bana_14", FromHex(0xE09080), FromHex(0x8A3A50), Portrait(), red, "ぼうしくじ", "Hat draw"},
          {"009_bana_15", FromHex(0xC8A050), FromHex(0x6A4A78), star, orange, "星のかいだん", "Steps to the stars"}})
        AddBanner(files, banner, 504);
    // The order of the list decides the file names: Salve gets 201 and LuckyAcorn 206.
    for (int number = 201;
         const std::int32_t prize : {std::int32_t{Salve}, std::int32_t{StrongSalve}, std::int32_t{HoneyBread},
                                     std::int32_t{BerryPie}, std::int32_t{MoonCocoa}, std::int32_t{LuckyAcorn}}) {
        Picture picture(256, 256);
        // The client shows the prize's stars on the lower part.
        PaintAreas(picture, {{28, 0, 200, 200, ShowSculpture(MakeItemSculpture(prize))}});
        const std::string name = "009_itemicon_" + std::to_string(number++);
        files.Add("ui/" + name + "/" + name + ".png", picture.ToPng());
    }
}

void AddPrizeSky(Files& files) {
    Picture picture(512, 512);
    // The picture reaches 256 from its middle, a multiple of both spacings, so its edges cut
    // through no cell.
    PaintAreas(picture, {{0, 0, 512, 512, Overlay({Flat(FromHex(0x202A58)), Stars(32), Stars(64)})}});
    AddSheet(files, {"009_letterbox"}, picture);
}

} // namespace world
