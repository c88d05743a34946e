/*
 * Paints the banners for the shop, the loading screen, news, the two lotteries and the mission
 * panel, and the card of the login rewards. Each function paints its artwork into a new Picture
 * for each language, writes the text on top and adds the PNG below that language's folder. Text
 * areas count pixels from the upper left corner, while brushes count from the middle with y
 * upwards. Places that are given in pixels go through FromMiddle before a brush can use them.
 */
#include "world/tables/Missions.h"
#include "world/things/ItemSculptures.h"
#include "world/tools/Files.h"
#include "world/ui/Brushes.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"
#include "world/ui/VillagePicture.h"

#include <cmath>
#include <utility>

namespace world {
namespace {

// Converts a position from pixels from the upper left corner to the coordinates of a `Brush`.
Vector2 FromMiddle(Vector2 place, Vector2 pictureSize) {
    // In a picture of 512 x 160, the place (84, 110) becomes (-172, -30): left of the middle and
    // below it.
    return {place.x - pictureSize.x / 2, pictureSize.y / 2 - place.y};
}

// The first match wins: gold hides gems, and the item is used only if both are 0.
Brush GetPresentIcon(const LoginPresent& present) {
    return present.gold != 0   ? GoldCoin()
           : present.gems != 0 ? GemMark()
                               : ShowSculpture(MakeItemSculpture(present.item));
}

} // namespace

// The banner of the shop. The client shows the player's gems at its lower edge, which therefore has no rim.
void AddShopBanner(Files& files) {
    // The light is strongest near the bag's badge and fades to nothing at a distance of half the
    // width.
    const Brush light = [](Vector2 p, Vector2 half) {
        return Color{1, 0.93f, 0.7f, 0.4f * SmoothStep(half.x, 0, Length(p - Vector2{-90, 12}))};
    };
    // The copy is made after the colours are set and then loses its rim; only its alpha is used,
    // as a mask for the light.
    PanelLook panel = WithColors(GetNavyPanel(), FromHex(0x4F7FC0), FromHex(0x27426F)), shine = panel;
    shine.rimWidth = 0;
    const Brush lit = [inside = Panel(shine), light](Vector2 p, Vector2 half) {
        Color c = light(p, half);
        c.a *= inside(p, half).a;
        return c;
    };
    // The negative inset extends the panel 16 pixels below the picture, which pushes the lower rim
    // out of sight, and the last 6 pixels fade out. The badge and the gem are laid outside of the
    // fade and keep their full opacity.
    const Brush banner = Overlay({Fade({.bottom = 6}, Inset({.bottom = -16}, Overlay({Panel(panel), lit}))),
                                  Put(Badge(orange, Bag()), {-90, 13}, 24), Put(GemMark(), {95, 16}, 17)});
    for (const SheetLanguage& language : sheetLanguages) {
        Picture picture(256, 82);
        PaintAreas(picture, {{0, 0, 256, 82, banner}});
        // The text fits between the badge, which ends at x = 62, and the gem, which starts at 206.
        picture.Write({66, 8, 136, 40}, language.japanese ? "ショップへ" : "To the shop", 26, {cream, gold, navy, 3});
        files.Add(std::string("ui/") + language.folder + "/004_shop/004_shop.png", picture.ToPng());
    }
}

// Banners for the items on the loading screen.
void AddLoadingBanners(Files& files) {
    constexpr std::pair<const char*, const char*> texts[] = {
        {"村のおすすめ", "From the village"}, {"作ってみよう", "Make your own"}, {"あこがれの品", "Someday, maybe"}};
    // Each colour belongs to the text with the same index. The loop counts to 3, so a new banner
    // needs an entry in both arrays and a higher limit.
    const Color colors[] = {green, orange, violet};
    for (const SheetLanguage& language : sheetLanguages)
        for (int i = 0; i < 3; ++i) {
            PanelLook panel = WithColors(GetNavyPanel(), Lerp(colors[i], cream, 0.1f), Lerp(colors[i], navy, 0.45f));
            panel.radius = 30;
            panel.rimWidth = 6;
            Picture picture(504, 160);
            PaintAreas(picture, {{0, 0, 504, 160, Panel(panel)}});
            // Gives 009_bana_1 to 009_bana_3. AddPrizePictures uses the same scheme from 11 on, so
            // the numbers here have to stay below that.
            const std::string name = "009_bana_" + std::to_string(i + 1);
            picture.Write({30, 30, 444, 100}, language.japanese ? texts[i].first : texts[i].second, 62,
                          {cream, gold, navy, 5});
            files.Add(std::string("ui/") + language.folder + "/" + name + "/" + name + ".png", picture.ToPng());
        }
}

// The banner of the numbers lottery: four rolling balls.
void AddNumbersBanner(Files& files) {
    constexpr Vector2 size{512, 160};
    constexpr float ball = 38;
    // Middles of the balls in pixels from the upper left corner. Both the balls and their digits
    // are placed by them, so they move together.
    const Vector2 places[] = {{84, 110}, {198, 100}, {312, 110}, {426, 100}};
    const auto getBall = [&](int i, Color color) {
        return Put(Coin(color, Disc({0, 0}, 0.58f), cream), FromMiddle(places[i], size), ball);
    };
    const Brush banner = Overlay({Panel(WithColors(GetNavyPanel(), FromHex(0x6A4A9C), navy)), getBall(0, red),
                                  getBall(1, orange), getBall(2, green), getBall(3, blue)});
    for (const SheetLanguage& language : sheetLanguages) {
        Picture picture(static_cast<int>(size.x), static_cast<int>(size.y));
        PaintAreas(picture, {{0, 0, size.x, size.y, banner}});
        // The formula yields the digits 4, 1, 8 and 5. They are written after the painting, which
        // would otherwise cover them.
        for (int i = 0; i < 4; ++i)
            picture.Write({places[i].x - ball, places[i].y - ball, ball * 2, ball * 2},
                          std::to_string((i * 7 + 4) % 10), 40, {navy, navy, cream, 2});
        // The title's area ends at y = 58, just above the higher balls, which start at 100 - 38 =
        // 62.
        picture.Write({20, 8, size.x - 40, 50}, language.japanese ? "あしたの数字" : "Tomorrow's Numbers", 38,
                      {cream, gold, navy, 4});
        files.Add(std::string("ui/") + language.folder + "/016_bana_1/016_bana_1.png", picture.ToPng());
    }
}

// Banners shown over the field when there is news.
void AddAdvertisingBanners(Files& files) {
    const Shape print =
        Join({Block({0, 0.4f}, {0.4f, 0.16f}), Line({-0.36f, 0}, {0.36f, 0}, 0.08f),
              Line({-0.36f, -0.25f}, {0.36f, -0.25f}, 0.08f), Line({-0.36f, -0.5f}, {0.1f, -0.5f}, 0.08f)});
    // The print is cut out of the page as holes, so its lines appear in whatever colour lies
    // behind.
    const Shape page = Cut(Block({0, 0}, {0.6f, 0.78f}, 0.06f), print);
    // Of the two texts in each language, the first is the headline and the second the smaller line
    // below it.
    const struct {
        Color color;
        Shape mark;
        const char *japanese[2], *english[2];
    } banners[] = {{blue,
                    page,
                    {"ブライトミアだより", "タップして読んでみよう"},
                    {"The Brightmere Gazette", "Tap to read all about it"}},
                   {violet,
                    Bag(),
                    {"リーゼの新作、できました", "仕立て屋は広場のとなり"},
                    {"New from Lise's needle", "The tailor's, beside the square"}}};
    // The counter starts again for each language, so both folders get the same names, 009_bana2_1
    // and 009_bana2_2.
    for (const SheetLanguage& language : sheetLanguages)
        for (int i = 0; const auto& [color, mark, japanese, english] : banners) {
            PanelLook panel = WithColors(GetNavyPanel(), Lerp(color, cream, 0.25f), Lerp(color, navy, 0.4f));
            panel.radius = 28;
            panel.rimWidth = 8;
            Picture picture(512, 512);
            // The badge's middle is 60 above that of the picture, so it spans y = 66 to 326 and
            // stays clear of the headline at 350.
            PaintAreas(picture, {{0, 0, 512, 512,
                                  Overlay({Panel(panel), Put(Badge(Lerp(color, cream, 0.1f), mark), {0, 60}, 130)})}});
            // Both choices are arrays of the same type, so this is a reference to an array, not a
            // copy.
            const auto& texts = language.japanese ? japanese : english;
            picture.Write({30, 350, 452, 60}, texts[0], 40, {cream, gold, navy, 5});
            picture.Write({30, 420, 452, 40}, texts[1], 26, {cream, cream, navy, 4});
            const std::string name = "009_bana2_" + std::to_string(++i);
            files.Add(std::string("ui/") + language.folder + "/" + name + "/" + name + ".png", picture.ToPng());
        }
}

// The banner of the lottery: numbers that fall from the night sky.
void AddLotteryBanner(Files& files) {
    constexpr Vector2 size{512, 160};
    PanelLook night = WithColors(GetNavyPanel(), FromHex(0x5A4A9C), FromHex(0x1E2450));
    night.radius = 22;
    night.rimWidth = 5;
    Brush sky = Panel(night);
    // The middle in pixels from the upper left corner, and half of the star's size.
    constexpr std::pair<Vector2, float> stars[] = {{{64, 46}, 30},   {{452, 104}, 34}, {{404, 38}, 15},
                                                   {{112, 118}, 17}, {{32, 112}, 10},  {{482, 44}, 11},
                                                   {{148, 34}, 9},   {{366, 126}, 10}};
    // Each round makes the brush so far the lower layer of a new one, so the panel stays at the
    // back.
    for (const auto& [place, halfSize] : stars)
        sky = Overlay(
            {sky, Put(Icon(Star(5, 0.9f, 0.42f), Lerp(gold, cream, 0.3f), 0), FromMiddle(place, size), halfSize)});
    for (const SheetLanguage& language : sheetLanguages) {
        Picture picture(512, 160);
        PaintAreas(picture, {{0, 0, size.x, size.y, sky}});
        picture.Write({96, 44, 320, 72}, language.japanese ? "毎晩の宝くじ" : "Evening Lottery", 48,
                      {cream, gold, navy, 5});
        files.Add(std::string("ui/") + language.folder + "/014_bana_1/014_bana_1.png", picture.ToPng());
    }
}

// The image beside a mission panel: the village at the lake, and nine stones on the way there.
void AddPanelPicture(Files& files) {
    constexpr Vector2 size{512, 512};
    // The waterline lies 36 above the middle, which is 220 pixels from the top. One unit of the
    // village's coordinates spans 165 pixels.
    constexpr float shore = 36, villageSize = 165;
    // The scene is laid from back to front, so the order of the steps decides what hides what.
    const Brush land = [=](Vector2 p, Vector2) {
        Color c = Lerp(FromHex(0xFFE9BE), FromHex(0x5E9FDC), SmoothStep(shore, 220, p.y));
        Lay(c, FromHex(0xFFFBE8), Cover(Length(p - Vector2{-150, 130}) - 24, 1));
        // The value is negative below the ridge, and that part is filled. This ridge runs between
        // 74 and 142, the nearer one in the next line between 54 and 98, so both stay above the
        // shore.
        Lay(c, FromHex(0xA9C0D4), Cover(p.y - 108 - 26 * std::sin(p.x / 62 + 1) - 8 * std::sin(p.x / 23), 1));
        Lay(c, FromHex(0x86AFA8), Cover(p.y - 76 - 16 * std::sin(p.x / 48 + 4) - 6 * std::sin(p.x / 19), 1));
        if (p.y < shore) {
            // The water replaces the colour instead of being laid over it, which removes the hills
            // below the waterline.
            c = Lerp(FromHex(0xBFE6E4), FromHex(0x3F93BC), SmoothStep(shore, -110, p.y));
            // Only the crests of the sine above 0.8 glint, with at most 30% white; the inner sine
            // shifts them from row to row.
            Lay(c, FromHex(0xFFFFFF), 0.3f * SmoothStep(0.8f, 1, std::sin(p.x / 21 + 9 * std::sin(p.y / 3))));
        }
        // This comes after the water, so that the village stands in front of it. The second
        // argument is the size of one pixel in the village's units.
        Lay(c, PaintVillage((p - Vector2{-48, shore}) / villageSize, 1 / villageSize), 1);
        // Negative below the meadow's upper edge, which swings between -92 and -52.
        const float meadow = p.y + 72 + 20 * std::sin(p.x / 105 + 0.6f);
        const float blades = 0.5f + 0.5f * std::sin(p.x * 0.9f + 7 * std::sin(p.x / 9)) * std::sin(p.y / 5);
        // The factor reaches at most 0.8 + 0.12 = 0.92, so the blades remain visible even where
        // the meadow is brightest.
        Lay(c, Lerp(FromHex(0x4E9046), FromHex(0xB4DA6C), SmoothStep(-260, -50, p.y) * 0.8f + 0.12f * blades),
            Cover(meadow, 1));
        return c;
    };
    PanelLook frame = WithColors(GetNavyPanel(), {0, 0, 0, 0}, {0, 0, 0, 0});
    frame.radius = 28;
    frame.rimWidth = 8;
    Brush all = Overlay({[=](Vector2 p, Vector2 half) {
                             Color c = land(p, half);
                             // The frame has no fill that could hide the scene's corners, so they
                             // are rounded here with the frame's radius of 28.
                             c.a = Cover(GetDistanceToBox(p, half - Vector2{2, 2}, 28), 1);
                             return c;
                         },
                         Panel(frame)});
    constexpr Vector2 stones[] = {{70, 464},  {138, 440}, {206, 456}, {272, 436}, {330, 408},
                                  {374, 374}, {352, 342}, {306, 326}, {268, 306}};
    // The path starts at the lower left, and its stones shrink with the distance, from 28 to 28 -
    // 8 * 1.8 = 13.6 for the ninth. The size would fall below zero at a seventeenth stone.
    for (float halfSize = 28; const Vector2& stone : stones) {
        all = Overlay({all, Put(Badge(orange, Star(5, 0.9f, 0.42f)), FromMiddle(stone, size), halfSize)});
        halfSize -= 1.8f;
    }
    for (const SheetLanguage& language : sheetLanguages) {
        Picture picture(512, 512);
        PaintAreas(picture, {{0, 0, size.x, size.y, all}});
        picture.Write({30, 30, 452, 50}, language.japanese ? "ブライトミアの歩きかた" : "Around Brightmere", 36,
                      {cream, gold, navy, 5});
        files.Add(std::string("ui/") + language.folder + "/017_bana_1/017_bana_1.png", picture.ToPng());
    }
}

// Draws the card of the daily login bonus, with the reward of each day. The client adds the stamps.
void AddLoginCard(Files& files) {
    constexpr float cell = loginCardCell;
    const PanelLook field = WithColors(GetNavyPanel(), FromHex(0x4F7FC0), FromHex(0x27426F));
    PanelLook card = GetCreamPanel();
    card.radius = 24;
    card.rimWidth = 6;
    const auto getPlace = [](std::int32_t day) {
        // Days count from 0 here. The remainder gives the column and the quotient the row, so the
        // division has to happen in whole numbers, before the cast.
        return Vector2(static_cast<float>(loginCardLeft + day % loginCardColumns * loginCardCell),
                       static_cast<float>(loginCardTop + day / loginCardColumns * loginCardCell));
    };
    constexpr Vector2 size{688, 400};
    Brush all = Panel(card);
    for (std::int32_t day = 0; const LoginPresent& present : loginPresents) {
        const Vector2 middle = getPlace(day++) + Vector2(cell / 2, cell / 2);
        // Half a cell less 4 pixels leaves a gap of 8 between neighbouring fields.
        all = Overlay({all, Put(Overlay({Panel(field), Put(GetPresentIcon(present), {0, 2}, 32)}),
                                FromMiddle(middle, size), cell / 2 - 4)});
    }
    for (const SheetLanguage& language : sheetLanguages) {
        Picture picture(688, 400);
        PaintAreas(picture, {{0, 0, size.x, size.y, all}});
        picture.Write({40, 20, 608, 50}, language.japanese ? "毎日スタンプ" : "A stamp a day", 38,
                      {FromHex(0xE08A2E), FromHex(0xB85A20), cream, 4});
        for (std::int32_t day = 0; const LoginPresent& present : loginPresents) {
            const Vector2 at = getPlace(day++);
            // The place above needed the day from 0; it has been increased since, so the first
            // label reads 1.
            const std::string number = std::to_string(day);
            // The sum stands for whichever of the two is set: 5 gems with a count of 0 give "×5".
            // A present with both would show their total.
            const std::string count = present.gold != 0 ? std::to_string(present.gold) + " G"
                                                        : "×" + std::to_string(present.gems + present.count);
            picture.Write({at.x + 10, at.y + 10, cell - 20, 26}, language.japanese ? number + "日目" : "Day " + number,
                          20, {cream, cream, navy, 3});
            picture.Write({at.x + 10, at.y + 110, cell - 20, 30}, count, 24, {cream, gold, navy, 3});
        }
        files.Add(std::string("ui/") + language.folder + "/017_login_1/017_login_1.png", picture.ToPng());
    }
}

} // namespace world
