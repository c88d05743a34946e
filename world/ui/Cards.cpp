// Pictures that stand beside missions, and the card that is stamped at each login.

#include "world/tables/Missions.h"
#include "world/tools/Files.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <string>

namespace world {
namespace {

// The name serves as both folder and file, as in "017_login_1/017_login_1.png" below the
// language's folder.
void AddToAll(Files& files, const char* language, const std::string& name, const Picture& picture) {
    files.Add(std::string("ui/") + language + "/" + name + "/" + name + ".png", picture.ToPng());
}

// The first match decides: gold comes before gems, and gems before items. An item without a case
// of its own gets the leaf.
Brush GetPresentIcon(const LoginPresent& present) {
    return present.gold != 0           ? Coin(gold, Star(5, 0.9f, 0.42f), deepGold)
           : present.gems != 0         ? Icon(Gem(), FromHex(0x4FC3E8))
           : present.item == Salve     ? Badge(green, Drop())
           : present.item == Whetstone ? Badge(brown, Swords())
                                       : Badge(orange, Leaf());
}

} // namespace

// The way from the lake to the mountains, with nine stones along it.
void AddPanelPicture(Files& files) {
    PanelLook sky = WithColors(GetNavyPanel(), FromHex(0xF8C987), FromHex(0x5E86B8));
    sky.radius = 28;
    sky.rimWidth = 8;
    // Listed from back to front. The meadow starts at 270 and hides the feet of the mountains,
    // which extend to 300. Its distance of 10 from the sides and the bottom keeps it within the
    // sky's rim, which takes 1.5 + 8 pixels.
    std::vector<Area> areas = {
        {0, 0, 512, 512, Panel(sky)},
        {60, 110, 400, 190, Icon(Mountain(), FromHex(0x54709C), 0)},
        {250, 150, 230, 150, Icon(Mountain(), FromHex(0x6F8FB4), 0)},
        {350, 60, 80, 80, Icon(Disc({0, 0}, 0.8f), cream, 0)},
        {10, 270, 492, 232,
         Panel({.top = FromHex(0x7FB35E), .bottom = FromHex(0x3E7A56), .rim = gold, .rimWidth = 0, .radius = 22})},
    };
    // Centres of the stones in pixels from the upper left corner, nearest first. The order
    // matters, because each stone is 3 pixels smaller than the one before, from 46 down to 22.
    constexpr float stones[][2] = {{70, 430},  {128, 398}, {190, 418}, {250, 390}, {306, 358},
                                   {262, 326}, {214, 300}, {262, 276}, {316, 262}};
    float size = 46;
    for (const auto& [x, y] : stones) {
        areas.push_back({x - size / 2, y - size / 2, size, size, Badge(orange, Star(5, 0.9f, 0.42f))});
        size -= 3;
    }
    // The areas are the same in all languages, so they are built once and only the title differs.
    for (const SheetLanguage& language : sheetLanguages) {
        Picture picture(512, 512);
        PaintAreas(picture, areas);
        picture.Write({30, 24, 452, 60}, language.japanese ? "ブライトミアの歩きかた" : "Around Brightmere", 40,
                      {cream, gold, navy, 5});
        AddToAll(files, language.folder, "017_bana_1", picture);
    }
}

void AddLoginCard(Files& files) {
    for (const SheetLanguage& language : sheetLanguages) {
        PanelLook card = GetCreamPanel(), field = GetNavyPanel();
        card.radius = 24;
        card.rimWidth = 6;
        field = WithColors(field, FromHex(0x4F7FC0), FromHex(0x27426F));
        std::vector<Area> areas = {{0, 0, 688, 400, Panel(card)}};
        // Takes the day counted from 0 and fills the card row by row: day `loginCardColumns` is
        // the first of the second row.
        const auto getPlace = [](std::int32_t day) {
            return Vector2(static_cast<float>(loginCardLeft + day % loginCardColumns * loginCardCell),
                           static_cast<float>(loginCardTop + day / loginCardColumns * loginCardCell));
        };
        constexpr float cell = loginCardCell;
        for (std::int32_t day = 0; const LoginPresent& present : loginPresents) {
            const Vector2 at = getPlace(day++);
            // Leaves 4 pixels on each side of the cell, so neighbouring fields are 8 pixels apart.
            areas.push_back({at.x + 4, at.y + 4, cell - 8, cell - 8, Panel(field)});
            // These offsets are fixed numbers, as are those of the texts below. They don't follow
            // `loginCardCell` if it changes.
            areas.push_back({at.x + 45, at.y + 42, 60, 60, GetPresentIcon(present)});
        }
        Picture picture(688, 400);
        PaintAreas(picture, areas);
        picture.Write({40, 20, 608, 50}, language.japanese ? "まいにちスタンプ" : "A stamp a day", 38,
                      {FromHex(0xE08A2E), FromHex(0xB85A20), cream, 4});
        // A second pass over the presents, because the texts must be written after PaintAreas has
        // painted the fields beneath them.
        for (std::int32_t day = 0; const LoginPresent& present : loginPresents) {
            const Vector2 at = getPlace(day++);
            // `day` has already been increased here, so the first present is labelled 1.
            const std::string number = std::to_string(day);
            // The sum is the present's amount as long as only one of the three is non-zero. Gold
            // is then shown like "50 G", and anything else like "×3".
            const std::int32_t count = present.gold + present.gems + present.count;
            picture.Write({at.x + 10, at.y + 10, cell - 20, 26}, language.japanese ? number + "日め" : "Day " + number,
                          20, {cream, cream, navy, 3});
            picture.Write({at.x + 10, at.y + 110, cell - 20, 30},
                          (present.gold != 0 ? "" : "×") + std::to_string(count) + (present.gold != 0 ? " G" : ""), 24,
                          {cream, gold, navy, 3});
        }
        AddToAll(files, language.folder, "017_login_1", picture);
    }
}

} // namespace world
