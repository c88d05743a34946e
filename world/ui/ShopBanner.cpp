#include "world/tools/Files.h"
#include "world/ui/Brushes.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace world {
namespace {

// A square picture on a larger one.
Brush Put(Brush brush, Vector2 center, float halfSize) {
    return [=](Vector2 p, Vector2) {
        const Vector2 place = p - center;
        return std::max(std::abs(place.x), std::abs(place.y)) < halfSize ? brush(place, {halfSize, halfSize})
                                                                         : Color{0, 0, 0, 0};
    };
}

} // namespace

// The player's gems stand over its lower part.
void AddShopBanner(Files& files) {
    const Brush light = [](Vector2 p, Vector2 half) {
        return Color{1, 0.93f, 0.7f, 0.4f * SmoothStep(half.x, 0, Length(p - Vector2{-90, 12}))};
    };
    PanelLook panel = WithColors(GetNavyPanel(), FromHex(0x4F7FC0), FromHex(0x27426F)), shine = panel;
    shine.rimWidth = 0;
    const Brush lit = [inside = Panel(shine), light](Vector2 p, Vector2 half) {
        Color c = light(p, half);
        c.a *= inside(p, half).a;
        return c;
    };
    const Brush banner = Overlay({Panel(panel), lit, Put(Badge(orange, Bag()), {-90, 13}, 24),
                                  Put(Icon(Gem(), FromHex(0x4FC3E8)), {95, 16}, 17)});
    for (const SheetLanguage& language : sheetLanguages) {
        Picture picture(256, 82);
        PaintAreas(picture, {{0, 0, 256, 82, banner}});
        picture.Write({66, 8, 136, 40}, language.japanese ? "ショップへ" : "To the shop", 26, {cream, gold, navy, 3});
        files.Add(std::string("ui/") + language.folder + "/004_shop/004_shop.png", picture.ToPng());
    }
}

// Beside the things that are shown while the game loads.
void AddLoadingBanners(Files& files) {
    constexpr std::pair<const char*, const char*> texts[] = {
        {"村のおすすめ", "From the village"}, {"作ってみよう", "Make your own"}, {"いつかの宝物", "Someday, maybe"}};
    const Color colors[] = {green, orange, violet};
    for (const SheetLanguage& language : sheetLanguages)
        for (int i = 0; i < 3; ++i) {
            PanelLook panel = WithColors(GetNavyPanel(), Lerp(colors[i], cream, 0.1f), Lerp(colors[i], navy, 0.45f));
            panel.radius = 30;
            panel.rimWidth = 6;
            Picture picture(504, 160);
            PaintAreas(picture, {{0, 0, 504, 160, Panel(panel)}});
            const std::string name = "009_bana_" + std::to_string(i + 1);
            picture.Write({30, 30, 444, 100}, language.japanese ? texts[i].first : texts[i].second, 62,
                          {cream, gold, navy, 5});
            files.Add(std::string("ui/") + language.folder + "/" + name + "/" + name + ".png", picture.ToPng());
        }
}

// What is seen over the field when there is news.
void AddAdvertisingBanners(Files& files) {
    const struct {
        Color color;
        Shape mark;
        const char *japanese[2], *english[2];
    } banners[] = {{blue,
                    Leaf(),
                    {"ブライトミアだより", "タップして、読んでみよう"},
                    {"The Brightmere Gazette", "Tap to read all about it"}},
                   {violet,
                    Bag(),
                    {"リーゼの新作、できました", "仕立屋は、広場のとなり"},
                    {"New from Lise's needle", "The tailor's, beside the square"}}};
    for (const SheetLanguage& language : sheetLanguages)
        for (int i = 0; const auto& [color, mark, japanese, english] : banners) {
            PanelLook panel = WithColors(GetNavyPanel(), Lerp(color, cream, 0.25f), Lerp(color, navy, 0.4f));
            panel.radius = 28;
            panel.rimWidth = 8;
            Picture picture(512, 512);
            PaintAreas(picture, {{0, 0, 512, 512,
                                  Overlay({Panel(panel), Put(Badge(Lerp(color, cream, 0.1f), mark), {0, 60}, 130)})}});
            const auto& texts = language.japanese ? japanese : english;
            picture.Write({30, 350, 452, 60}, texts[0], 40, {cream, gold, navy, 5});
            picture.Write({30, 420, 452, 40}, texts[1], 26, {cream, cream, navy, 4});
            const std::string name = "009_bana2_" + std::to_string(++i);
            files.Add(std::string("ui/") + language.folder + "/" + name + "/" + name + ".png", picture.ToPng());
        }
}

// Above what the group finder tells of a content: a sign in front of hills.
void AddGroupFinderBanners(Files& files) {
    const struct {
        Color sky, hill;
        Shape mark;
        Color color;
    } banners[] = {{FromHex(0x2C4A7A), FromHex(0x24503C), Flame(), orange},
                   {FromHex(0x5B4B86), FromHex(0x3A3558), Gem(), violet},
                   {FromHex(0x8FD0F0), FromHex(0x7FC25E), Drop(), blue},
                   {FromHex(0xF6C77A), FromHex(0x6FAF4E), Swords(), red},
                   {FromHex(0xB8E0D0), FromHex(0x58A070), Leaf(), green}};
    for (int i = 0; const auto& [sky, hill, mark, color] : banners) {
        const Brush land = [sky = sky, hill = hill, seed = static_cast<float>(i)](Vector2 p, Vector2 half) {
            Color c = Lerp(Lerp(sky, cream, 0.45f), sky, SmoothStep(-half.y, half.y, p.y));
            for (int row = 0; row < 3; ++row) { // the nearest last
                const float far = 2 - static_cast<float>(row),
                            height = half.y * (0.34f * far - 0.75f) +
                                     half.y * 0.22f * std::sin(p.x * (0.009f + 0.005f * far) + seed * 2 + far * 1.7f);
                c = Lerp(c, Lerp(hill, sky, 0.28f * far), SmoothStep(height + 1.2f, height - 1.2f, p.y));
            }
            return c;
        };
        Picture picture(512, 200);
        PaintAreas(picture, {{0, 0, 512, 200, Overlay({land, Put(Badge(color, mark), {0, 10}, 62)})}});
        const std::string name = "105_bana_" + std::to_string(++i);
        files.Add("ui/" + name + "/" + name + ".png", picture.ToPng());
    }
}

} // namespace world
