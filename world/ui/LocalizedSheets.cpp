#include "world/tools/Files.h"
#include "world/ui/Brushes.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <cmath>
#include <string>

namespace world {
namespace {

// The style of a label: bold letters, the same on a coloured tag, a text like those that the client writes, or a round
// button with its name below.
enum class LabelKind { Letters, Tag, Text, Button };

struct Label {
    float x, y, width, height;
    LabelKind kind;
    float size; // font size
    std::uint32_t color;
    const char *japanese, *english;
    Shape (*mark)() = nullptr; // the icon of a button
};

Shape Forward() {
    return Join({Polygon({{0.05f, 0}, {-0.7f, 0.55f}, {-0.7f, -0.55f}}),
                 Polygon({{0.8f, 0}, {0.05f, 0.55f}, {0.05f, -0.55f}})});
}

Shape Leave() { // an arrow that leaves through a door
    return Join({Cut(Block({0.25f, 0}, {0.5f, 0.75f}), Block({0, 0}, {0.55f, 0.55f})),
                 Line({-0.5f, 0}, {0.2f, 0}, 0.2f), Polygon({{-0.9f, 0}, {-0.4f, 0.36f}, {-0.4f, -0.36f}})});
}

Shape Flag() {
    return Join({Line({-0.5f, 0.75f}, {-0.5f, -0.8f}, 0.15f), Polygon({{-0.5f, 0.75f}, {0.7f, 0.4f}, {-0.5f, 0.02f}})});
}

Shape Tiles() {
    return Join({Block({-0.36f, 0.36f}, {0.28f, 0.28f}, 0.05f), Block({0.36f, 0.36f}, {0.28f, 0.28f}, 0.05f),
                 Block({-0.36f, -0.36f}, {0.28f, 0.28f}, 0.05f), Block({0.36f, -0.36f}, {0.28f, 0.28f}, 0.05f)});
}

Shape Ways() { // arrows in all four directions
    const Shape tip = Polygon({{0, 0.66f}, {-0.26f, 0.36f}, {0.26f, 0.36f}});
    return Join({Line({0, -0.4f}, {0, 0.4f}, 0.12f), Line({-0.4f, 0}, {0.4f, 0}, 0.12f), tip, Turn(tip, 90),
                 Turn(tip, 180), Turn(tip, 270)});
}

Shape TurnRound() {
    const Shape gap = Polygon({{0, 0}, {0, 0.9f}, {0.9f, 0.9f}, {0.9f, 0}});
    return Join({Cut(Ring(0.46f, 0.14f), gap), Polygon({{0.3f, 0.46f}, {-0.04f, 0.74f}, {-0.04f, 0.18f}})});
}

Shape GoBack() {
    return Join({Line({-0.2f, 0.3f}, {0.25f, 0.3f}, 0.14f), Line({0.25f, 0.3f}, {0.45f, 0}, 0.14f),
                 Line({0.45f, 0}, {0.25f, -0.35f}, 0.14f), Line({0.25f, -0.35f}, {-0.4f, -0.35f}, 0.14f),
                 Polygon({{-0.62f, 0.3f}, {-0.16f, 0.62f}, {-0.16f, -0.02f}})});
}

// The buttons of the photo mode: their two states, and their icons.
void PaintPhotoButtons(Picture& sheet) {
    const Shape leave = Join({Line({-0.4f, -0.4f}, {0.4f, 0.4f}, 0.16f), Line({-0.4f, 0.4f}, {0.4f, -0.4f}, 0.16f)});
    const auto small = [](const Shape& shape) { return [=](Vector2 p) { return shape(p / 0.6f) * 0.6f; }; };
    const auto lens = [](Vector2 at, Color color) { return Icon(Disc(at, 0.3f), color * Color{1, 1, 1, 0.85f}); };
    PaintAreas(sheet, {{608, 880, 72, 72, Panel(GetNavyPanel())},
                       {680, 880, 72, 72, Panel(WithColors(GetNavyPanel(), orange, FromHex(0xB8601C)))},
                       {752, 952, 72, 72, Icon(leave, cream)},
                       {680, 952, 72, 72, Icon(Ways(), cream)},
                       {824, 880, 72, 72, Icon(TurnRound(), cream)},
                       {752, 880, 72, 72, Icon(GoBack(), cream)},
                       {824, 952, 72, 72,
                        Overlay({lens({0, 0.22f}, red), lens({-0.22f, -0.16f}, green), lens({0.22f, -0.16f}, blue)})},
                       {608, 952, 72, 72, Icon(small(Portrait()), cream)}});
}

constexpr LabelKind letters = LabelKind::Letters, tag = LabelKind::Tag, text = LabelKind::Text,
                    button = LabelKind::Button;

constexpr Label labels[] = {
    // Loading, connecting and starting
    {0, 560, 300, 80, letters, 40, 0xFFFFFF, "NOW LOADING", "NOW LOADING"},
    {480, 576, 328, 56, letters, 30, 0xFFFFFF, "画面をタップしてはじめる", "TAP TO START"},
    {864, 576, 144, 56, text, 22, 0xFFFFFF, "スキップ", "Skip"},
    // Battle
    {312, 14, 92, 44, letters, 16, 0xFFE9B0, "コマンド", "COMMAND"}, // skills and compass hide the rest of the sprite
    {320, 208, 56, 24, letters, 18, 0xFFE07A, "READY", "READY"},
    {392, 216, 120, 120, letters, 28, 0xFFE9B0, "勝利！", "VICTORY"},
    {176, 288, 146, 32, letters, 28, 0xFFB04A, "CHAIN", "CHAIN"},
    {0, 208, 184, 56, letters, 36, 0xFFB04A, "クリティカル", "CRITICAL"},
    {184, 208, 136, 40, letters, 30, 0xBFE8FF, "回避", "EVADED"},
    {184, 248, 152, 40, letters, 30, 0xBFE8FF, "ガード", "GUARD"},
    {0, 264, 80, 40, letters, 26, 0xFFE07A, "コンボ", "COMBO"},
    {80, 264, 96, 40, letters, 28, 0xFF8A6A, "弱点", "WEAK"},
    {448, 0, 60, 72, letters, 16, 0xFFF6E0, "仲間", "PARTY"},
    // Rarity of prizes
    {480, 744, 48, 48, letters, 34, 0xFFFFFF, "N", "N"},
    {528, 744, 48, 48, letters, 34, 0xBFE8FF, "R", "R"},
    {576, 744, 80, 48, letters, 34, 0xD8B8FF, "SR", "SR"},
    {656, 744, 80, 48, letters, 34, 0xFFE07A, "UR", "UR"},
    {480, 696, 80, 48, letters, 34, 0xFFB04A, "LR", "LR"},
    // Buttons that open the side panel
    {440, 72, 72, 24, letters, 16, 0xFFFFFF, "メニュー", "MENU"},
    {440, 96, 72, 24, letters, 16, 0xFFFFFF, "相棒", "PARTNER"},
    {440, 120, 72, 24, letters, 16, 0xFFFFFF, "クエスト", "QUESTS"},
    {440, 144, 72, 24, letters, 16, 0xFFFFFF, "サービス", "SERVICES"},
    // Quests
    {512, 264, 368, 56, letters, 44, 0xFFE07A, "レベルアップ！", "LEVEL UP!"},
    {484, 792, 72, 32, letters, 20, 0xFFE07A, "EXP", "EXP"},
    {591, 323, 210, 38, tag, 26, 0xEE8A2E, "メインクエスト", "MAIN QUEST"},
    {591, 371, 210, 38, tag, 26, 0x58B848, "サブクエスト", "SIDE QUEST"},
    {591, 419, 210, 38, tag, 26, 0x9A62CC, "ジョブクエスト", "JOB QUEST"},
    {687, 835, 210, 38, tag, 26, 0x3F86D8, "クエスト", "QUEST"},
    {672, 104, 144, 40, letters, 24, 0xFFE07A, "レベルアップ", "LEVEL UP"},
    // Tags in lists
    {330, 288, 56, 24, tag, 16, 0xDB4B40, "当たり", "WIN"}, // CHAIN's sprite ends at 328
    {328, 312, 64, 24, tag, 16, 0xEE8A2E, "達成", "DONE"},
    {336, 232, 56, 24, tag, 15, 0xDB4B40, "NEW", "NEW"},
    {432, 172, 80, 22, tag, 14, 0xEE8A2E, "達成", "DONE"}, // small, to stay clear of the name below
    {512, 208, 80, 24, tag, 16, 0xEE8A2E, "達成度", "GOAL"},
    {520, 236, 64, 24, letters, 17, 0xFFFFFF, "限界突破", "LIMIT"}, // the plate is below the sprite's centre
    {592, 208, 80, 24, tag, 15, 0x8C929C, "使えない", "CAN'T USE"},
    // Tags that show who uses an item. They are small, because other badges are below and to the right.
    {356, 92, 44, 13, tag, 10, 0xC8641A, "使用中", "IN USE"},
    {356, 148, 44, 13, tag, 10, 0x2F6AB8, "相棒", "PAL"},
    // Tags that are stacked in a list row. They leave a part of their sprite's height empty, because the row places the
    // sprites close together.
    {592, 237, 80, 22, tag, 14, 0x58B848, "オンライン", "Online"},
    {816, 109, 80, 22, tag, 14, 0x3F86D8, "さっき", "Just now"},
    {816, 141, 80, 22, tag, 14, 0x3F86D8, "1時間以上", "1+ hours"},
    {816, 173, 80, 22, tag, 14, 0x8C929C, "1日以上", "1+ days"},
    {816, 205, 80, 22, tag, 14, 0x8C929C, "7日以上", "7+ days"},
    {816, 237, 80, 22, tag, 14, 0x8C929C, "30日以上", "30+ days"},
    {480, 933, 80, 22, tag, 14, 0xEE8A2E, "フォロー", "Following"},
    {480, 965, 80, 22, tag, 14, 0x9A62CC, "フォロワー", "Follower"},
    {480, 997, 80, 22, tag, 14, 0x58B848, "フレンド", "Friend"},
    {736, 744, 64, 24, tag, 16, 0x8C929C, "交換済み", "TAKEN"},
    {912, 128, 72, 24, tag, 14, 0x58B848, "習得済み", "LEARNED"}, // narrow, because lists cut off its sides
    {896, 152, 96, 24, tag, 16, 0xEE8A2E, "マスター", "MASTER"},
    {896, 176, 96, 24, tag, 16, 0xDB4B40, "重要", "KEY"},
    {896, 200, 96, 24, tag, 16, 0x9A62CC, "調整済み", "ADJUSTED"},
    {896, 224, 96, 24, tag, 16, 0x3F86D8, "デイリー", "DAILY"},
    {896, 248, 96, 24, tag, 16, 0x9A62CC, "ウィークリー", "WEEKLY"},
    {896, 688, 96, 24, tag, 16, 0xEE8A2E, "成功", "SUCCESS"},
    {896, 712, 96, 24, tag, 16, 0x8C929C, "失敗", "FAILED"},
    {944, 632, 80, 24, tag, 15, 0xDB4B40, "イベント", "EVENT"},
    // Buttons
    {0, 0, 104, 104, button, 20, 0x3F86D8, "逃げる", "ESCAPE", Leave},
    {104, 0, 104, 104, button, 20, 0x8C929C, "逃げる", "ESCAPE", Leave},
    {208, 0, 104, 104, button, 20, 0xF2C531, "逃げる", "ESCAPE", Leave},
    {0, 104, 104, 104, button, 20, 0x7C88A6, "オート", "AUTO", Swords},
    {104, 104, 104, 104, button, 20, 0xF2A531, "オート", "AUTO", Swords},
    {0, 336, 128, 96, button, 20, 0xEE8A2E, "オート戦闘", "AUTO BATTLE", Swords},
    // Only this part of the 128-pixel sprite is visible beside the chat in portrait mode.
    {480, 838, 68, 88, button, 14, 0x58B848, "オート移動", "AUTO RUN", Forward},
    {704, 640, 96, 104, button, 17, 0xDB4B40, "キャンペーン", "CAMPAIGN", Flag},
    {800, 696, 96, 104, button, 17, 0x9A62CC, "パネル", "PANEL", Tiles},
    {904, 880, 120, 120, button, 22, 0xF2C531, "ショップ", "SHOP", Bag},
};

// Results of smithing and of the partner's training. The client shows them at twice the size.
constexpr Label smithing[] = {{0, 0, 512, 48, letters, 26, 0xFFE07A, "コア強化成功！", "CORE ENHANCED!"},
                              {0, 48, 512, 48, letters, 26, 0xBFE8FF, "コア強化失敗…", "IT FAILED..."},
                              {0, 96, 512, 48, letters, 26, 0xFFE07A, "スロットが開いた！", "SLOT OPENED!"},
                              {0, 144, 512, 48, letters, 26, 0xBFE8FF, "解放失敗…", "IT FAILED..."},
                              {0, 192, 512, 56, letters, 26, 0xFFE07A, "相棒強化成功！", "PARTNER ENHANCED!"},
                              {0, 248, 512, 56, letters, 30, 0xFFB04A, "限界突破！", "LIMIT BREAK!"},
                              {0, 304, 512, 56, letters, 30, 0xFFE07A, "強化成功！", "SUCCESS!"},
                              {0, 360, 512, 56, letters, 30, 0xFF8A6A, "強化大成功！", "GREAT SUCCESS!"},
                              {0, 416, 512, 56, letters, 44, 0xFFE07A, "レベルアップ！", "LEVEL UP!"}};
constexpr Label transformations[] = {{0, 0, 512, 48, letters, 30, 0xFFE07A, "覚醒成功！", "AWAKENED!"},
                                     {0, 48, 512, 48, letters, 30, 0xFFE07A, "派生成功！", "REFORGED!"}};

// Messages while fishing, which the client shows at twice the size. All but the last two are cut off at the left edge
// of the screen, so their text starts further right.
constexpr Label fishing[] = {{184, 0, 320, 48, letters, 34, 0xFFE07A, "釣れた！", "CAUGHT IT!"},
                             {184, 48, 320, 48, letters, 30, 0xBFE8FF, "逃げられた…", "IT GOT AWAY..."},
                             {216, 96, 290, 48, letters, 24, 0xFFE07A, "きた！ 光をタップ！", "A BITE! TAP THE LIGHT!"},
                             {0, 144, 512, 48, letters, 30, 0xFFE07A, "図鑑に新しい魚！", "NEW IN YOUR ALBUM!"},
                             {0, 192, 512, 48, letters, 30, 0xFFE07A, "大きさの新記録！", "A NEW RECORD!"}};

void PaintLabel(Picture& sheet, const Label& label, bool japanese) {
    const Color color = FromHex(label.color);
    // An outline would fill the smallest letters.
    Lettering lettering{cream, cream, navy, label.size > 10 ? label.size / 10 : 0};
    float top = label.y, height = label.height;
    if (label.kind == letters)
        lettering.top = Lerp(color, {1, 1, 1, 1}, 0.6f), lettering.bottom = color;
    if (label.kind == text)
        lettering = {.top = color, .bottom = color, .edge = color, .edgeWidth = 0.3f, .typeface = Typeface::Regular};
    if (label.kind == tag) {
        PanelLook look = WithColors(GetNavyPanel(), Lerp(color, cream, 0.2f), Lerp(color, navy, 0.2f));
        look.radius = height < 30 ? 6 : 10;
        look.rimWidth = height < 30 ? 1.2f : 2;
        PaintAreas(sheet, {{label.x, top, label.width, height, Panel(look)}});
    }
    if (label.kind == button) {
        const float size = height - 20;
        PaintAreas(sheet, {{label.x + (label.width - size) / 2, top, size, size, Badge(color, label.mark())}});
        top += height - 30;
        height = 30;
    }
    sheet.Write({label.x, top, label.width, height}, japanese ? label.japanese : label.english, label.size, lettering);
}

// The meadow on which a small figure runs while the game loads. The words are to its left.
Color PaintLoadingMeadow(Vector2 p, Vector2 half) {
    const float lower = 8 * SmoothStep(110, 70, p.x); // below the words
    const float ground = 19 - half.y - lower + 2 * std::sin(p.x / 31) + 1.5f * std::sin(p.x / 13),
                blade = 6 * std::pow(std::abs(std::sin(p.x * 0.55f + std::sin(p.x * 0.19f))), 6.f);
    Color c = Lerp(FromHex(0x2E6A3A), FromHex(0xA4D264), SmoothStep(-half.y, ground + blade, p.y));
    c.a = Cover(p.y - ground - blade, 0.8f);
    for (int i = 0; i < 9; ++i) {
        const auto flower = static_cast<float>(i);
        const Vector2 at{-185 + 46 * flower + 9 * std::sin(flower * 5), ground + 5 + 2 * std::sin(flower * 3)};
        Lay(c, i % 3 ? FromHex(0xFFF4D0) : FromHex(0xF29AB0), Cover(Length(p - at) - 3, 0.7f));
        Lay(c, FromHex(0xF2B03A), Cover(Length(p - at) - 1.2f, 0.6f));
    }
    c.a *= SmoothStep(0, 60, half.x - std::abs(p.x));
    return c;
}

// A laurel wreath with three stars above it, behind the word for a victory.
Brush Laurel() {
    Brush all = Overlay({});
    for (int i = 0; i < 9; ++i)
        for (const float side : {-1.f, 1.f}) {
            const float angle = -1.45f + 0.24f * static_cast<float>(i), size = 8.5f - 0.35f * static_cast<float>(i);
            for (const float lean : {-0.75f, 0.45f}) {
                const float radius = lean < 0 ? 51.f : 43.f, turn = (angle + halfTurn / 2 + lean) * toDegrees;
                const Shape leaf = [](Vector2 p) { return Length(p * Vector2{1, 2.6f}) * 0.6f - 0.55f; };
                const Vector2 at{side * radius * std::cos(angle), radius * std::sin(angle) - 2};
                all = Overlay({all, Put(Icon(Turn(leaf, side > 0 ? turn : 180 - turn), gold, 0.8f), at, size)});
            }
        }
    for (const auto& [x, y, size] : {Vector3{-22, 38, 10}, {22, 38, 10}, {0, 43, 14}})
        all = Overlay({all, Put(Icon(Star(5, 0.9f, 0.42f), FromHex(0xFFDE70), 1), {x, y}, size)});
    return all;
}

void PaintPictures(Picture& sheet) {
    for (int kind = 0; kind < 80; ++kind)
        if (const Brush icon = ItemIcon(kind))
            PaintAreas(sheet, {{48.f * static_cast<float>(kind % 10), 640 + 48.f * static_cast<float>(kind / 10), 48,
                                48, icon}});
    const Shape pointer = Polygon({{0, -0.9f},
                                   {-0.55f, 0.05f},
                                   {-0.22f, 0.05f},
                                   {-0.22f, 0.85f},
                                   {0.22f, 0.85f},
                                   {0.22f, 0.05f},
                                   {0.55f, 0.05f}});
    PanelLook skip = GetNavyPanel();
    skip.radius = 12;
    const Shape rays = Star(8, 0.96f, 0.72f),
                crown = Polygon(
                    {{-0.9f, -0.6f}, {0.9f, -0.6f}, {1.1f, 0.5f}, {0.45f, 0}, {0, 0.8f}, {-0.45f, 0}, {-1.1f, 0.5f}});
    PaintAreas(sheet,
               {{440, 608, 32, 32, Icon(Disc({0, -0.3f}, 0.3f), gold)},
                // The connecting icon: a swinging disc and a rotating sun
                {800, 464, 112, 112, Icon(Disc({0, 0}, 0.6f), blue)},
                {912, 464, 112, 112, Icon(Cut(rays, Disc({0, 0}, 0.6f)), gold)},
                {208, 104, 72, 104, Icon(pointer, red)},
                {280, 104, 72, 104, Icon(pointer, yellow)},
                {112, 304, 32, 32, Badge(blue, Join({Disc({0, 0.55f}, 0.2f), Line({0, 0.1f}, {0, -0.6f}, 0.3f)}))},
                {0, 432, 32, 32, Badge(red, Flame())}, // this icon and the next three: fire, water, earth, wind
                {32, 432, 32, 32, Badge(blue, Drop())},
                {64, 432, 32, 32, Badge(brown, Mountain())},
                {96, 432, 32, 32, Badge(green, Leaf())},
                {336, 256, 48, 32, Icon(Move(crown, {-0.3f, 0}), gold)}, // a crown beside a name
                {976, 272, 48, 32, Icon(crown, gold)},                   // marks the leading group
                {928, 0, 96, 96, Icon(Ring(0.6f, 0.18f), silver)},
                {808, 576, 56, 56, Put(Badge(gold, Star(5, 0.9f, 0.42f)), {-11, 11}, 16)}, // marks the active guild
                {880, 328, 136, 136, Overlay({Icon(Ring(0.84f, 0.12f), red), Icon(Star(5, 0.66f, 0.3f), red)})},
                {736, 768, 64, 64, GoldCoin()},
                {864, 576, 144, 56, Panel(skip)},
                // The handle of the party panel in battles, which continues the panel. The client's sprite behind it,
                // at 160, 872 in the common sheet, is empty.
                {448, 0, 64, 72, Inset({.left = -9}, Panel(WithColors(GetNavyPanel(), navy, navy)))}});
    // The experience gauge below a character's name, and its filling.
    PanelLook slot = WithColors(GetNavyPanel(), navy, navy), gain = WithColors(slot, FromHex(0xFFE39A), deepGold);
    slot.radius = gain.radius = 4;
    slot.rimWidth = gain.rimWidth = slot.margin = gain.margin = 0;
    // The level touches the upper edge of the plate, so that has no rim.
    const Brush plate = Fade({.top = 6}, Inset({.top = -9}, Panel(GetNavyPanel())));
    PaintAreas(sheet, {{512, 125, 160, 40, Overlay({plate, Inset({39, 26, 7, 4}, Panel(slot))})},
                       {512, 168, 112, 8, Panel(gain)}});
    // A gauge, which has space for a label; the gauge's filling; and the preview of a gain.
    PanelLook frame = GetNavyPanel(), fill = WithColors(frame, FromHex(0xFFE39A), FromHex(0xE89A3C));
    frame.radius = fill.radius = 14;
    fill.rimWidth = 0;
    fill.margin = 4;
    PaintAreas(sheet, {{480, 792, 128, 32, Panel(frame)},
                       {608, 792, 56, 32, Panel(fill)},
                       {664, 792, 56, 32, Panel(WithColors(fill, FromHex(0xCFEAFF), FromHex(0x7DB8EA)))}});
    for (int rank = 0; rank < 3; ++rank) {
        const Color colors[] = {gold, silver, FromHex(0xC98B56)};
        PaintAreas(sheet, {{800 + 48.f * static_cast<float>(rank), 800, 48, 32,
                            Coin(colors[rank], Star(5, 0.9f, 0.42f), cream)}});
    }
}

void PaintLocalizedSheet(Picture& sheet, bool japanese) {
    PaintPictures(sheet);
    PaintAreas(sheet, {{392, 216, 120, 120, Laurel()}, {0, 560, 440, 80, PaintLoadingMeadow}});
    PaintPhotoButtons(sheet);
    for (const Label& label : labels)
        PaintLabel(sheet, label, japanese);

    // Words whose letters the client shows one by one.
    const Lettering start{cream, gold, navy, 5};
    const std::string words[] = {"START!", "CLEAR!"};
    for (int word = 0; word < 2; ++word)
        for (int i = 0; i < 6; ++i)
            sheet.Write({509 + 48.f * static_cast<float>(i), 464 + 56.f * static_cast<float>(word), 54, 56},
                        words[word].substr(i, 1), 60, start);
    const char* const battle[] = {"戦", "闘", "開", "始"};
    for (int i = 0; japanese && i < 4; ++i)
        sheet.Write({512 + 104.f * static_cast<float>(i), 0, 104, 104}, battle[i], 84, start);
    if (!japanese)
        sheet.Write({512, 0, 416, 104}, "BATTLE!", 84, start);
}

} // namespace

void AddLocalizedSheets(Files& files) {
    for (const SheetLanguage& language : sheetLanguages) {
        Picture sheet(1024, 1024);
        PaintLocalizedSheet(sheet, language.japanese);
        const std::string folder = std::string(language.folder) + "/";
        AddSheet(files, {folder + "000_localize_2", folder + "000_localize_3"}, sheet);

        Picture growth(512, 512);
        for (const Label& label : smithing)
            PaintLabel(growth, label, language.japanese);
        AddSheet(files, {folder + "011_localize"}, growth);

        Picture change(512, 512);
        for (const Label& label : transformations)
            PaintLabel(change, label, language.japanese);
        AddSheet(files, {folder + "011_localize_2"}, change);

        Picture finds(512, 512);
        for (const Label& label : fishing)
            PaintLabel(finds, label, language.japanese);
        PaintLabel(finds, {0, 240, 512, 48, letters, 18, 0xFFE07A, "おみやげ", "A FIND!"}, language.japanese);
        AddSheet(files, {folder + "012_localize"}, finds);
    }
}

} // namespace world
