#include "world/tools/Files.h"
#include "world/ui/Brushes.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <cmath>
#include <string>

namespace world {
namespace {

// Panels and buttons

Brush CreamPanel(float radius = 9) {
    PanelLook look = GetCreamPanel();
    look.radius = radius;
    return Panel(look);
}

Brush NavyPanel(float radius = 9) {
    PanelLook look = GetNavyPanel();
    look.radius = radius;
    return Panel(look);
}

// A semi-transparent panel: when trying on equipment, the character stays visible behind the numbers.
Brush ThinPanel() {
    PanelLook look = GetNavyPanel();
    look.radius = 12;
    look.top.a = look.bottom.a = 0.65f; // keeps a menu's title readable over a light list
    return Panel(look);
}

// A panel that lies within the rim of another one.
Brush InnerPanel() {
    PanelLook look = GetNavyPanel();
    look.rim.a = 0.4f;
    look.rimWidth = 1;
    look.radius = 5;
    return Panel(look);
}

// An opaque panel, which can cover the field's buttons.
Brush SolidNavyPanel(float radius) {
    PanelLook look = GetNavyPanel();
    look.radius = radius;
    look.top.a = look.bottom.a = 1;
    return Panel(look);
}

// The panel of a victory, with rays and stars around the word that the client shows in its upper half. It has no rim at
// the left, where the screen ends.
Brush VictoryPanel() {
    const Brush panel = SolidNavyPanel(12), star = Icon(Star(5, 0.9f, 0.42f), gold, 0);
    return [=](Vector2 p, Vector2 half) {
        const Vector2 from = p - Vector2{0, 64};
        const float away = Length(from), angle = std::atan2(from.y, from.x);
        const Vector2 place = p + Vector2{10, 0}, wide = half + Vector2{10, 0};
        const float inside = Cover(GetDistanceToBox(place, wide - Vector2{4, 4}, 9), 0.6f);
        Color c = panel(place, wide);
        Lay(c, FromHex(0x6FA4E0), inside * 0.5f * SmoothStep(150, 0, away));
        Lay(c, gold, inside * 0.3f * SmoothStep(-0.15f, 0.15f, std::sin(angle * 12)) * SmoothStep(170, 20, away));
        for (const auto& [x, y, size] : {Vector3{-44, 150, 6},
                                         {38, 164, 8},
                                         {-20, 190, 5},
                                         {48, 118, 4},
                                         {10, 212, 4},
                                         {-50, 12, 5},
                                         {46, 2, 6},
                                         {-14, -22, 4}})
            if (const Vector2 at = p - Vector2{x, y}; std::max(std::abs(at.x), std::abs(at.y)) < size)
                Lay(c, star(at, {size, size}), 0.8f);
        return c;
    };
}

// The plate of a fishing result's row: a dark half for the title, above a light one for the value.
Brush GainPlate() {
    PanelLook field = WithColors(GetCreamPanel(), cream, FromHex(0xE8DAB8));
    field.radius = 10;
    return [=, caption = NavyPanel(10)](Vector2 p, Vector2 half) {
        return p.y > 0 ? caption(p, half) : Panel(field)(p, half);
    };
}

// The plate below the texts and gauges of the loading screen. It has no rim above the texts, and no groove for the
// lower gauge, which is mostly empty.
Brush LoadingPlate() {
    return [panel = Fade({.top = 5}, Inset({.top = -12}, NavyPanel(12)))](Vector2 p, Vector2 half) {
        Color c = panel(p, half);
        Lay(c, FromHex(0x14213B), Cover(GetDistanceToBox(p - Vector2{0, half.y - 32}, {half.x - 16, 4}, 4), 0.6f));
        return c;
    };
}

// A panel with an opening that shows the image behind it.
Brush OpenedPanel(float radius, Vector2 middle, Vector2 halfSize) {
    return [=, panel = CreamPanel(radius)](Vector2 p, Vector2 half) {
        const float out = GetDistanceToBox(p - middle, halfSize, 8);
        Color c = panel(p, half);
        Lay(c, deepGold, Cover(out - 1.5f, 0.6f));
        c.a *= 1 - Cover(out, 0.6f);
        return c;
    };
}

// A panel for products. Its upper edge has space for the labels of new and expiring products.
Brush ProductPanel() {
    return [panel = OpenedPanel(14, {0, 14}, {66, 28})](Vector2 p, Vector2 half) {
        const float inside = Cover(GetDistanceToBox(p, half - Vector2{3, 3}, 11), 0.6f);
        Color c = panel(p, half);
        Lay(c, navy, inside * Cover(half.y - 13 - p.y, 2));
        return c;
    };
}

// The background of text fields and of the number pad. It has soft edges and no rim, since it is stretched to several
// times its height.
Brush Field() {
    return Fade({.left = 6, .top = 2, .right = 6, .bottom = 2},
                [](Vector2 p, Vector2 half) { return Lerp(navy, FromHex(0x14223D), (p.y / half.y + 1) / 2); });
}

// A background for headings. It is light at the top, where tall letters reach its edge.
Brush Plaque(float radius) {
    return [=](Vector2 p, Vector2 half) {
        Color c = Lerp(FromHex(0x44659A), navy, SmoothStep(half.y, -half.y * 0.4f, p.y));
        c.a = Cover(GetDistanceToBox(p, half, radius), 0.6f);
        return c;
    };
}

// A strip with a gold line at its upper and lower edge, which can be stretched to any width.
Brush Band(const PanelLook& look = GetNavyPanel()) {
    return [=](Vector2 p, Vector2 half) {
        const Color c = Lerp(look.bottom, look.top, (p.y / half.y + 1) / 2);
        return Lerp(c, gold, Cover(half.y - 1.5f - std::abs(p.y), 0.6f));
    };
}

Brush ColorButton(Color color) {
    PanelLook look = WithColors(GetCreamPanel(), Lerp(color, cream, 0.35f), Lerp(color, navy, 0.12f));
    look.rim = FromHex(0xFFF0C4);
    return Panel(look);
}

Brush Frame(Color color, float width = 4) { // only the rim
    return [=](Vector2 p, Vector2 half) {
        const float out = GetDistanceToBox(p, half - Vector2{2, 2}, 10);
        Color c = color * Color{1, 1, 1, 0.35f * Cover(std::abs(out + width / 2) - width, 3)};
        Lay(c, color, Cover(std::abs(out + width / 2) - width / 2, 0.7f));
        return c;
    };
}

// A navy window with a gold rim. Its cream body begins `bodyTop` pixels below the upper edge. Its corners are square,
// because the client stretches the window just below them.
Brush Window(float bodyTop) {
    return [=](Vector2 p, Vector2 half) {
        PanelLook look = GetNavyPanel();
        look.radius = 14;
        look.rimWidth = 3;
        look.top.a = look.bottom.a = 1;
        Color c = Panel(look)(p, half);
        if (bodyTop > 0) {
            const Vector2 body{half.x - 8, half.y - (bodyTop + 9) / 2};
            const float out = GetDistanceToBox(p - Vector2{0, 9 - half.y + body.y}, body, 0);
            Lay(c, FromHex(0xB98A44), Cover(out - 1.5f, 0.6f));
            Lay(c, Lerp(FromHex(0xF4E8CC), FromHex(0xFFFBF0), (p.y / half.y + 1) / 2), Cover(out, 0.6f));
        }
        return c;
    };
}

const Color menuNavy = FromHex(0x24406B);

// The large menu window. The client lays `MenuTile` over its centre.
Brush MenuPanel() {
    PanelLook look = WithColors(GetNavyPanel(), menuNavy, menuNavy);
    look.radius = 18;
    look.rimWidth = 4;
    return [panel = Panel(look)](Vector2 p, Vector2 half) {
        Color c = panel(p, half);
        const float line = std::abs(GetDistanceToBox(p, half - Vector2{11, 11}, 11)) - 0.6f;
        Lay(c, gold * Color{1, 1, 1, 0.5f}, Cover(line, 0.6f));
        return c;
    };
}

// A frame like `MenuPanel`, which the client lays over the tiles.
Brush MenuFrame() {
    return [panel = MenuPanel()](Vector2 p, Vector2 half) {
        Color c = panel(p, half);
        c.a *= 1 - Cover(GetDistanceToBox(p, half - Vector2{30, 30}, 0), 1);
        return c;
    };
}

Brush MenuTile() {
    return [](Vector2 p, Vector2) {
        const float net = std::abs(std::fmod(std::abs(p.x) + std::abs(p.y), 32.f) - 16);
        return Lerp(menuNavy, FromHex(0x2C4B7B), Cover(net - 1, 1));
    };
}

// The background of full-screen menus.
void AddMenuBackground(Files& files) {
    Picture background(512, 512);
    const Brush tile = MenuTile();
    const Shape star = Star(12, 0.66f, 0.5f), ring = Ring(0.74f, 0.004f);
    PaintAreas(background, {{0, 0, 512, 512, [=](Vector2 p, Vector2 half) {
                                 const Vector2 place = p / half.y;
                                 Color c =
                                     Lerp(tile(p, half), FromHex(0x16243F), SmoothStep(0.2f, 1.4f, Length(place)));
                                 const float edge = std::min(std::abs(star(place)) - 0.002f, ring(place)) * half.y;
                                 Lay(c, gold * Color{1, 1, 1, 0.3f}, Cover(edge, 0.8f));
                                 return c;
                             }}});
    files.Add("ui/005_bg_2.png", background.ToPng());
}

Brush Separator() { return Icon(Block({0, 0}, {40, 0.22f}), deepGold, 0); }

// An alert: a cream text area above a navy band, in which a line separates the two buttons.
Brush AlertBox(bool pressed) {
    constexpr float buttonTop = 12;
    PanelLook upper = GetCreamPanel(), lower = GetNavyPanel();
    upper.radius = lower.radius = 14;
    upper.rim = lower.rim;
    lower.top = pressed ? FromHex(0x7C5636) : FromHex(0x35578A);
    lower.bottom = pressed ? FromHex(0x5A3A26) : navy;
    return [=](Vector2 p, Vector2 half) {
        if (p.y > buttonTop)
            return Panel(upper)(p, half);
        Color c = Panel(lower)(p, half);
        const float inside = Cover(GetDistanceToBox(p, half - Vector2{2, 2}, 14), 0.6f);
        Lay(c, gold, inside * Cover(buttonTop - 2 - p.y, 0.6f));
        Lay(c, gold, inside * Cover(std::abs(p.x + 1) - 0.8f, 0.6f));
        return c;
    };
}

void AddAlertSheet(Files& files) {
    Picture sheet(96, 204);
    PaintAreas(sheet, {{0, 0, 96, 128, AlertBox(false)}, {0, 128, 96, 76, Inset({.top = -52}, AlertBox(true))}});
    sheet.SpreadColors();
    files.Add("ui/000_alert.png", sheet.ToPng());
}

// The background of text during cutscenes.
void AddMessageShade(Files& files) {
    Picture shade(64, 32);
    shade.Paint({0, 0, 1, 1}, [](Vector2 at) {
        constexpr float darkness = 0.6f; // constant over the whole text area
        const Vector2 way = (at - Vector2{0.5f, 0.5f}) * 2;
        const float across = SmoothStep(0.88f, 1, std::abs(way.x)), along = SmoothStep(0.5f, 1, std::abs(way.y));
        return Color{0.04f, 0.06f, 0.1f, darkness * (1 - across) * (1 - along)};
    });
    files.Add("ui/010_message_shade.png", shade.ToPng());
}

// Icons

Brush SideArrow() { // points to the right
    return Icon(Polygon({{0.6f, 0}, {-0.4f, 0.75f}, {-0.4f, -0.75f}}), gold);
}
// A flat navy button with an arrow.
Brush RepeatButton(bool down) {
    const Shape arrow = Polygon({{0, 0.4f}, {-0.6f, -0.35f}, {0.6f, -0.35f}});
    return Overlay({Flat(navy), Icon(Move(down ? Turn(arrow, 180) : arrow, {0, down ? -0.18f : 0.18f}), gold, 0)});
}

// Gauges. The bar is vertically centred in its area. Its background and frame (`BarHolder`) are slightly larger.
Brush Bar(Color color) {
    return [=](Vector2 p, Vector2 half) {
        const float out = GetDistanceToBox(p, {half.x, 4}, 4);
        Color c{0, 0, 0, 0};
        Lay(c, Lerp(Lerp(color, navy, 0.3f), Lerp(color, cream, 0.55f), SmoothStep(-4, 3, p.y)), Cover(out, 0.6f));
        return c;
    };
}

Brush BarHolder(bool frame) {
    return [=](Vector2 p, Vector2 half) {
        const float out = GetDistanceToBox(p, {half.x - 4, 6}, 6);
        Color c{0, 0, 0, 0};
        if (frame)
            Lay(c, gold, Cover(std::abs(out) - 0.9f, 0.6f));
        else
            Lay(c, {0.05f, 0.08f, 0.16f, 0.85f}, Cover(out, 0.7f));
        return c;
    };
}

Brush ThinBar(Color color) {
    return [=](Vector2 p, Vector2 half) {
        Color c{0, 0, 0, 0};
        Lay(c, Lerp(Lerp(color, navy, 0.2f), Lerp(color, cream, 0.6f), p.y / half.y),
            Cover(GetDistanceToBox(p, half - Vector2{0, 0.5f}, half.y - 0.5f), 0.5f));
        return c;
    };
}

Brush Round(Color top, Color bottom, Color rim) {
    return [=](Vector2 p, Vector2 half) {
        const float out = Length(p) - half.y + 2;
        Color c{0, 0, 0, 0};
        Lay(c, Lerp(bottom, top, (p.y / half.y + 1) / 2), Cover(out, 0.7f));
        Lay(c, rim, Cover(std::abs(out + 2) - 2, 0.7f));
        return c;
    };
}

Brush Veil(Color color) {
    return [=](Vector2 p, Vector2 half) {
        Color c = color;
        c.a *= Cover(Length(p) - half.y + 1, 0.7f);
        return c;
    };
}

// The battle's command panel. The client writes the count of used skills on it in dark digits, so there is a light
// pill at that place, with the same mark as beside the count. It also looks complete while there is no count.
Brush CommandPlate() {
    const Brush mark = Put(Badge(navy, Cross()), {16, -36}, 8);
    return [=](Vector2 p, Vector2 half) {
        Color c = NavyPanel(16)(p, half);
        const float out = GetDistanceToBox(p - Vector2{29, -36.5f}, {15, 7}, 7);
        Lay(c, gold, Cover(out - 0.8f, 0.5f));
        Lay(c, FromHex(0xB9C6DA), Cover(out, 0.5f));
        const Color over = mark(p, half);
        Lay(c, over, over.a);
        return c;
    };
}

// Returns the frames, buttons and plates of the common sheet. Those with a flat colour up to their edge are drawn one
// pixel larger, so that no neighbouring sprite shows at their edges.
//
// These plates stay empty, because their windows are a sufficient background:
// - {472, 264, 40, 8}: the tracked quest
// - {584, 448, 40, 24}: the number of gems in the main menu
// - {656, 592, 8, 48} and {656, 640, 8, 48}: the upper and lower texts of information windows
// - {648, 720, 40, 24}: the ornaments beside the title of a prompt, which are also shown if it has no title
std::vector<Area> GetFrames() {
    const Color clearNavy = navy * Color{1, 1, 1, 0.6f};
    // Prompts have their buttons close to texts and lines. In lists, the text is above the centre of the button.
    const auto promptButton = [](const Brush& look) { return Inset({.top = 3, .bottom = 3}, look); };
    const auto rowButton = [](Color color) { return Inset({.bottom = 3}, ColorButton(color)); };
    return {
        // Windows
        {512, 144, 104, 136, Inset({.left = 14}, MenuPanel())}, // the side panel lies over its left edge
        {623, 151, 66, 66, MenuTile()},
        {512, 400, 72, 96, Window(46)},
        {512, 512, 88, 88, MenuFrame()},
        {600, 512, 72, 72, NavyPanel(14)},
        {912, 760, 112, 200, Window(12)},
        {968, 328, 56, 72, ThinPanel()},
        {776, 872, 56, 40, CreamPanel(12)},
        {512, 896, 72, 64, NavyPanel(14)},
        {840, 880, 72, 80, Inset({.left = -4, .top = 14, .right = -4}, CreamPanel(0))},
        {632, 872, 88, 88, NavyPanel(24)},
        {680, 352, 80, 48, CreamPanel(12)},
        {760, 352, 40, 48, Field()},
        {808, 288, 56, 40, NavyPanel(12)},
        {424, 0, 40, 112, NavyPanel(10)},
        {152, 0, 272, 160, CommandPlate()},
        {8, 8, 136, 480, VictoryPanel()},
        {0, 512, 120, 232, OpenedPanel(12, {0, 33}, {52, 75})},
        {0, 744, 160, 168, ProductPanel()},
        {512, 600, 136, 208, CreamPanel(12)},
        {360, 368, 80, 56, LoadingPlate()},
        {424, 120, 48, 48, Inset({.bottom = 18}, CreamPanel(10))},
        {384, 184, 112, 72, Inset({.left = -20}, GainPlate())},
        {672, 512, 281, 134, Inset({.right = -20}, InnerPanel())},
        // Rows and buttons
        {512, 88, 56, 56, CreamPanel()},
        {568, 88, 56, 56, Panel(WithColors(GetCreamPanel(), FromHex(0xFFF6B8), FromHex(0xF7CF5E)))},
        {624, 88, 56, 56, CreamPanel(14)},
        {680, 88, 56, 56, Panel(WithColors(GetCreamPanel(), FromHex(0xFFE9DC), FromHex(0xF3B9A0)))},
        {736, 88, 56, 56, Frame(orange)},
        {512, 352, 56, 48, promptButton(CreamPanel(12))},
        {568, 352, 56, 48, promptButton(Panel(WithColors(GetCreamPanel(), FromHex(0xE6E2DA), FromHex(0xC9C2B6))))},
        {624, 352, 56, 48, promptButton(Panel(WithColors(GetCreamPanel(), FromHex(0xFFFCE0), FromHex(0xFFE488))))},
        {584, 400, 56, 48, rowButton(orange)},
        {640, 400, 56, 48, rowButton(blue)},
        {696, 400, 56, 48, ColorButton(red)},
        {752, 400, 56, 48, rowButton(FromHex(0x8C929C))},
        {696, 144, 56, 56, NavyPanel(12)},
        {752, 144, 56, 56, ColorButton(orange)},
        {816, 80, 56, 40, CreamPanel(12)},
        {872, 80, 56, 40, NavyPanel(12)},
        {816, 120, 56, 40, CreamPanel(12)},
        {872, 120, 56, 40, CreamPanel(12)},
        {616, 224, 56, 64, ColorButton(orange)},
        {672, 224, 56, 64, NavyPanel(12)},
        {144, 328, 40, 40, NavyPanel(14)},
        {848, 328, 40, 32, NavyPanel(12)},
        {800, 328, 24, 24, Plaque(6)},
        {832, 328, 16, 24, Plaque(0)},
        {488, 32, 24, 24, CreamPanel(6)},
        {848, 208, 48, 56, CreamPanel(4)},
        {432, 960, 24, 64, CreamPanel(6)},
        {456, 960, 24, 64, NavyPanel(6)},
        {480, 960, 24, 64, Panel(WithColors(GetCreamPanel(), FromHex(0xFFFCE0), FromHex(0xFFE488)))},
        {504, 960, 24, 64, NavyPanel(6)},
        {584, 472, 64, 40, Inset({.bottom = 8}, NavyPanel(12))},
        {624, 448, 40, 24, ColorButton(violet)},
        // Plates with faded edges
        {432, 904, 80, 48, Inset({.top = -1, .bottom = 20}, Fade({.right = 24}, NavyPanel(12)))},
        // Skill names. Its first 8 columns are stretched; it ends before the command panel's rim.
        {384, 256, 32, 48,
         Fade({.top = 12, .bottom = 12}, Inset({.right = 24}, Fade({.right = 4}, Flat(navy * Color{1, 1, 1, 0.85f}))))},
        {432, 264, 8, 24, Flat(clearNavy)},
        {184, 328, 48, 39, Fade({.left = 30}, Band())},
        {240, 312, 272, 55, Fade({.top = 12, .right = 120}, Inset({.top = -3, .bottom = 13}, Band()))},
        {792, 912, 48, 48, Fade({.right = 40}, Band())},
        {224, 184, 152, 128, Icon(Star(12, 0.95f, 0.66f), FromHex(0x2C4B7B) * Color{1, 1, 1, 0.75f}, 0)},
        {952, 80, 64, 168, Fade({.left = 56}, Band())},
        {520, 808, 64, 88, Fade({.left = 50}, Band())},
        {584, 808, 40, 88, Fade({.right = 8}, Band())},
        {440, 840, 72, 64, Fade({.left = 60}, Band(GetCreamPanel()))},
        // Lines
        {512, 496, 24, 8, Separator()},
        {536, 496, 24, 8, Inset({.top = 2, .bottom = -2}, Separator())}, // below the letters of a row's name
        {560, 496, 24, 8, Separator()},
    };
}

std::vector<Area> GetGauges() {
    return {
        {144, 184, 40, 24, BarHolder(false)},
        {184, 184, 40, 24, BarHolder(false)},
        {151, 208, 26, 24, Bar(cream)},
        {191, 208, 26, 24, Bar(orange)},
        {151, 232, 26, 24, Bar(red)},
        {191, 232, 26, 24, Bar(green)},
        {144, 304, 40, 24, BarHolder(true)},
        {184, 304, 40, 24, BarHolder(true)},
        {360, 424, 24, 8, ThinBar(FromHex(0x5FD0E8))},
        {144, 168, 304, 16, ThinBar(gold)},
        {464, 32, 24, 16, ThinBar(navy)},
        {768, 288, 40, 32,
         [](Vector2 p, Vector2 half) {
             Color c{0, 0, 0, 0};
             Lay(c, gold, Cover(GetDistanceToBox(p, {half.x - 1, 7}, 7), 0.6f));
             Lay(c, navy, Cover(GetDistanceToBox(p, {half.x - 3, 5}, 5), 0.6f));
             return c;
         }},
        {512, 288, 64, 64, Round(FromHex(0xFFFDF5), FromHex(0xF1E4C6), deepGold)},
    };
}

std::vector<Area> GetMarks() {
    const Shape triangle = Polygon({{0, 0.7f}, {-0.7f, -0.5f}, {0.7f, -0.5f}});
    const auto cornerLock = [](bool open) { // small and low, to leave space for the button of a list entry
        return Shape([lock = Lock(open)](Vector2 p) { return lock((p - Vector2{-0.05f, -0.3f}) * 1.5f) / 1.5f; });
    };
    const Shape stone = Turn(Block({0, 0}, {0.5f, 0.5f}, 0.08f), 45);
    const Shape rank = Move(Star(5, 0.7f, 0.33f), {0, 0.24f}); // moved up, because a name is close below
    const Shape limitBreak = Move(Turn(Block({0, 0}, {0.4f, 0.4f}, 0.06f), 45), {0, -0.25f}); // below a plate's rim
    return {
        {496, 0, 16, 16, Icon(Turn(Polygon({{0, 0.9f}, {-0.55f, -0.6f}, {0.55f, -0.6f}}), 45), gold)},
        {496, 16, 16, 8, Inset({.bottom = 2}, Icon(Polygon({{0, 0.8f}, {-1.7f, -0.7f}, {1.7f, -0.7f}}), gold, 0.8f))},
        {464, 48, 24, 24, RepeatButton(false)},
        {464, 72, 24, 24, RepeatButton(true)},
        // The edge of the party panel in battles. While the panel is closed, only the shadow is on the screen.
        {495, 63, 10, 10,
         [](Vector2 p, Vector2) {
             return p.x < -3 ? gold : navy * Color{1, 1, 1, 0.5f * SmoothStep(3.5f, -4, p.x)};
         }},
        {584, 904, 40, 24, Inset({.bottom = 8}, Icon(Polygon({{0, -0.75f}, {-1.1f, 0.6f}, {1.1f, 0.6f}}), gold))},
        {768, 320, 32, 32, Badge(red, Cross())},
        {920, 288, 32, 32, Icon(Polygon({{-0.6f, 0}, {0.4f, 0.75f}, {0.4f, -0.75f}}), gold)}, // points to the left
        {768, 960, 64, 64, Icon(Turn(triangle, 90), gold)},
        {832, 960, 64, 64, Icon(Turn(triangle, -90), gold)},
        {160, 944, 40, 40,
         Icon(Join({Polygon({{0.1f, 0}, {-0.6f, 0.6f}, {-0.6f, -0.6f}}),
                    Polygon({{0.75f, 0}, {0.05f, 0.6f}, {0.05f, -0.6f}})}),
              gold)},
        {200, 944, 40, 40, SideArrow()},
        {648, 744, 24, 32, SideArrow()},
        {800, 352, 24, 24, Icon(Disc({0, 0}, 0.6f), orange)},
        {824, 352, 24, 24, Icon(Disc({0, 0}, 0.5f), silver)},
        {848, 360, 40, 40, Round(FromHex(0xFF8A7A), red, cream)},
        {719, 207, 10, 10, Flat(gold)}, // stretched to any height
        {776, 72, 16, 16,
         Icon(Polygon({{0.2f, 0.95f}, {-0.6f, -0.15f}, {0, -0.15f}, {-0.2f, -0.95f}, {0.6f, 0.2f}, {0.05f, 0.2f}}),
              yellow, 1)},
        {720, 872, 56, 40, Overlay({NavyPanel(8), Icon(Polygon({{0, 0.45f}, {-0.5f, -0.35f}, {0.5f, -0.35f}}), gold)})},
        {352, 872, 56, 56, Icon(cornerLock(false), gold)},
        {296, 872, 56, 56, Icon(cornerLock(true), silver)},
        {400, 944, 32, 40, Icon(Lock(true), silver)},
        {400, 984, 32, 40, Icon(Lock(false), gold)},
        {408, 904, 24, 24, Icon(Join({Ring(0.66f, 0.2f), Line({-0.3f, 0}, {0.3f, 0}, 0.18f)}), silver)},
        {927, 136, 24, 24, Icon(rank, yellow, 1)},
        {888, 336, 24, 24, Icon(rank, violet, 1)},
        {416, 840, 24, 24, Icon(rank, FromHex(0x7A828E), 1)},
        {416, 288, 24, 24,
         Icon(Join({Move(Ring(0.34f, 0.2f), {-0.45f, 0}), Line({-0.1f, 0}, {0.85f, 0}, 0.2f),
                    Line({0.75f, 0}, {0.75f, -0.4f}, 0.2f), Line({0.4f, 0}, {0.4f, -0.35f}, 0.2f)}),
              gold, 1)},
        {440, 288, 24, 24, Icon(limitBreak, yellow)},
        {464, 288, 24, 24, Icon(limitBreak, blue)},
        {488, 288, 24, 24, Icon(limitBreak, orange)},
        {464, 0, 32, 32, Badge(navy, Cross())},
        {480, 120, 32, 32, Icon(Ring(0.66f, 0.22f), silver)},
        {480, 152, 32, 32, Icon(Join({Ring(0.66f, 0.22f), Disc({0, 0}, 0.36f)}), gold)},
        {880, 400, 72, 72,
         Badge(navy, Join({Line({-0.5f, 0.4f}, {0.5f, 0.4f}, 0.18f), Line({-0.5f, 0}, {0.5f, 0}, 0.18f),
                           Line({-0.5f, -0.4f}, {0.2f, -0.4f}, 0.18f)}))},
        {952, 400, 72, 72,
         Overlay(
             {Icon(Join({Block({0, -0.25f}, {0.56f, 0.4f}, 0.04f), Block({0, 0.24f}, {0.66f, 0.14f}, 0.04f)}), orange),
              Icon(Join({Block({0, -0.14f}, {0.09f, 0.52f}), Move(Ring(0.14f, 0.1f), {-0.17f, 0.5f}),
                         Move(Ring(0.14f, 0.1f), {0.17f, 0.5f})}),
                   red, 0)})},                                  // a present
        {440, 368, 72, 72, Veil(navy * Color{1, 1, 1, 0.55f})}, // covers a skill during its cooldown
        {440, 440, 72, 72, Veil(cream * Color{1, 1, 1, 0.5f})},
        {160, 744, 128, 128, Icon(Ring(0.86f, 0.14f), gold)},
        {288, 744, 128, 128, Icon(Ring(0.86f, 0.14f), silver)},
        {416, 744, 96, 96, Round(FromHex(0xFFFDF5), FromHex(0xE3D2A8), deepGold)},
        {928, 80, 24, 24, Icon(Polygon({{0, -0.9f}, {0.65f, 0.75f}, {0, 0.35f}, {-0.65f, 0.75f}}), orange)},
        {800, 32, 24, 24, Icon(Polygon({{0, -0.9f}, {0.65f, 0.75f}, {0, 0.35f}, {-0.65f, 0.75f}}), blue)},
        {928, 104, 24, 32,
         Icon(Join({Disc({0, 0.3f}, 0.48f), Polygon({{-0.42f, 0.1f}, {0.42f, 0.1f}, {0, -0.85f}})}), red)},
        {912, 328, 56, 32, Icon(Polygon({{0, 0.95f}, {-1.6f, -0.9f}, {1.6f, -0.9f}}), cream * Color{1, 1, 1, 0.4f}, 0)},
        {848, 264, 8, 8, Icon(Disc({0, 0}, 0.7f), cream, 0)},
        {640, 288, 64, 56, Badge(navy, Join({Line({-0.5f, 0}, {0.5f, 0}, 0.24f), Line({0, -0.5f}, {0, 0.5f}, 0.24f)}))},
        {704, 288, 64, 56, Badge(navy, Line({-0.5f, 0}, {0.5f, 0}, 0.24f))},
        {240, 944, 40, 40,
         Icon(Join({Block({0, -0.25f}, {0.7f, 0.4f}, 0.06f), Block({0, 0.3f}, {0.8f, 0.16f}, 0.04f)}), orange)},
        {280, 944, 40, 40, Icon(Clock(), cream)},
        // Mini map: icons of locations and characters
        {728, 208, 40, 40, Badge(violet, Ring(0.5f, 0.2f))},
        {768, 208, 40, 40, Badge(brown, Drop())},
        {808, 208, 40, 40, Badge(blue, Cross())},
        {728, 248, 40, 40, Badge(green, Bag())},
        {768, 248, 40, 40, Badge(orange, Bag())},
        {808, 248, 40, 40, Badge(navy, Shield())},
        {200, 984, 40, 40, Badge(brown, Lock(false))},
        {240, 984, 40, 40, Badge(blue, Drop())},
        {280, 984, 40, 40, Badge(orange, Ticket())},
        {320, 984, 40, 40, Badge(brown, Gem())},
        {360, 984, 40, 40,
         Badge(green, Polygon({{0, 0.6f}, {-0.6f, 0.05f}, {-0.4f, -0.5f}, {0.4f, -0.5f}, {0.6f, 0.05f}}))},
        {320, 944, 40, 40, Badge(violet, Block({0, 0}, {0.42f, 0.36f}, 0.06f))},
        {120, 944, 40, 40, Badge(brown, Ring(0.6f, 0.12f))},
        {848, 272, 16, 16, Icon(Disc({0, 0}, 0.6f), blue, 1)},
        {864, 272, 16, 16, Icon(Disc({0, 0}, 0.6f), orange, 1)},
        {880, 272, 16, 16, Icon(Disc({0, 0}, 0.6f), red, 1)},
        {896, 272, 16, 16, Icon(Disc({0, 0}, 0.6f), violet, 1)},
        {912, 272, 16, 16, Icon(Disc({0, 0}, 0.6f), green, 1)},
        {944, 248, 16, 16, Icon(Disc({0, 0}, 0.6f), yellow, 1)},
    };
}

Brush Rainbow(Shape shape) {
    return [=](Vector2 p, Vector2 half) {
        const auto wave = [&](float shift) { return 0.65f + 0.35f * std::cos(p.x / half.x * halfTurn + shift); };
        return Icon(shape, {wave(fullTurn / 3), wave(0), wave(-fullTurn / 3), 1})(p, half);
    };
}

void AddTreasures(std::vector<Area>& areas) {
    // The elements: fire, water, earth, wind, ether and the first matter.
    const Brush elements[] = {Badge(red, Flame()),
                              Badge(blue, Drop()),
                              Badge(brown, Mountain()),
                              Badge(green, Leaf()),
                              Badge(violet, Star(4, 0.9f, 0.3f)),
                              Badge(silver, Gem())};
    for (int i = 0; i < 6; ++i)
        areas.push_back({144 + 32.f * static_cast<float>(i), 368, 32, 32, elements[i]});
    areas.push_back({344, 376, 16, 16, Badge(FromHex(0x8C8676), Disc({0, 0}, 0.5f))}); // no element
    // Larger icons of the elements, and a glow around each of the first four.
    for (int i = 0; i < 6; ++i)
        areas.push_back({184 + 40.f * static_cast<float>(i), 432, 40, 40, elements[i]});
    for (int i = 0; i < 4; ++i)
        areas.push_back({144 + 32.f * static_cast<float>(i), 400, 32, 32,
                         Overlay({Icon(Ring(0.84f, 0.26f), {1, 1, 1, 0.9f}, 0), Icon(Ring(0.62f, 0.14f), gold, 0)})});

    // Sockets for gems: closed, open and with a gem; red, yellow, blue and green.
    const Color sockets[] = {red, yellow, blue, green};
    for (int i = 0; i < 12; ++i) {
        const Color color = sockets[i / 3];
        const bool isClosed = i % 3 == 0; // a lid covers the centre; the rim keeps the colour of the tool that opens it
        const Brush ring = Overlay({Icon(Disc({0, 0}, 0.84f), color),
                                    Icon(Disc({0, 0}, isClosed ? 0.5f : 0.58f), isClosed ? silver : navy, 0)});
        const Brush socket = i % 3 == 2 ? Overlay({ring, Icon(Gem(), color, 1)}) : ring;
        areas.push_back({624 + 24.f * static_cast<float>(i % 6), 816 + 24.f * static_cast<float>(i / 6), 24, 24,
                         Put(socket, {0, 3}, 9)}); // moved up, because a name is close below
    }

    const std::vector<Area> money = {
        {896, 472, 32, 32, GoldCoin()},
        {928, 472, 32, 32, GemMark()},
        {960, 472, 32, 32, EtherMark()},
        {992, 472, 32, 32, Icon(Ticket(), orange)},
        {960, 504, 32, 32, Icon(Heart(), FromHex(0xF06A8C))},
        {994, 505, 28, 28,
         Coin(gold, Join({Polygon({{-0.7f, 0}, {0, 0.64f}, {0.7f, 0}}), Block({0, -0.28f}, {0.44f, 0.34f})}), brown)},
        {408, 872, 32, 32, MedalMark()},
        {808, 400, 32, 32, Coin(violet, Gem(), cream)},
        {840, 400, 32, 32, Coin(green, Gem(), cream)},
        {968, 592, 56, 56, GoldCoin()},
        {800, 816, 56, 56, GemMark()},
        {856, 816, 56, 56, EtherMark()},
    };
    areas.insert(areas.end(), money.begin(), money.end());

    // Elements of materials: water, fire, wind, earth and unknown, each in a small, medium and large version, and an
    // icon for all elements.
    const std::pair<Shape, Color> stuffs[] = {
        {Drop(), blue}, {Flame(), red}, {Leaf(), green}, {Mountain(), brown}, {Star(4, 0.9f, 0.4f), violet}};
    for (int i = 0; i < 16; ++i) {
        const auto& [shape, color] = stuffs[i / 3 % 5];
        const float size = 0.5f + 0.22f * static_cast<float>(i % 3);
        const Shape sized = [shape = shape, size](Vector2 p) { return shape(p / size) * size; };
        areas.push_back({688 + 56.f * static_cast<float>(i % 6), 648 + 56.f * static_cast<float>(i / 6), 56, 56,
                         i < 15 ? Icon(sized, color) : Rainbow(Gem())});
    }
}

// Notification badges.
std::vector<Area> GetNotices() {
    const Shape letter = Cut(Block({0, 0}, {0.75f, 0.5f}, 0.06f),
                             Join({Line({-0.7f, 0.42f}, {0, -0.1f}, 0.1f), Line({0.7f, 0.42f}, {0, -0.1f}, 0.1f)}));
    const Shape balloon =
        Join({Block({0, 0.12f}, {0.75f, 0.46f}, 0.2f), Polygon({{-0.4f, -0.3f}, {0, -0.3f}, {-0.45f, -0.8f}})});
    const Shape tick = Join({Line({-0.55f, 0}, {-0.15f, -0.45f}, 0.24f), Line({-0.15f, -0.45f}, {0.6f, 0.5f}, 0.24f)});
    return {{888, 360, 40, 40, Badge(deepGold, Star(5, 0.9f, 0.42f))},
            {0, 984, 40, 40, Badge(green, balloon)},
            {40, 944, 40, 40, Badge(blue, Shield())},
            {0, 944, 40, 40, Badge(violet, Shield())},
            {928, 360, 40, 40, Badge(FromHex(0xE0688A), letter)},
            {40, 984, 40, 40, Badge(orange, tick)},
            {360, 944, 40, 40, Badge(red, Heart())}};
}

// White shapes that the client tints.
std::vector<Area> GetPlainShapes() {
    const Color white{1, 1, 1, 1};
    const auto block = [&](float radius) {
        return Brush([=](Vector2 p, Vector2 half) {
            Color c = white;
            c.a = Cover(GetDistanceToBox(p, half - Vector2{0.5f, 0.5f}, radius), 0.6f);
            return c;
        });
    };
    const Brush outlined = [=](Vector2 p, Vector2 half) {
        Color c = block(20)(p, half);
        return Lerp(Color{0, 0, 0, c.a}, c, Cover(GetDistanceToBox(p, half - Vector2{4, 4}, 17), 0.8f));
    };
    const Shape tail = Polygon({{4, -14}, {20, -14}, {33, -31}}); // points to the speaker at the lower right
    const Brush speech = [=](Vector2 p, Vector2 half) {
        Color c{0, 0, 0, 0};
        const float out = std::min(GetDistanceToBox(p - Vector2{0, 6}, half - Vector2{1, 8}, 16), tail(p));
        Lay(c, deepGold, Cover(out, 0.6f));
        Lay(c, FromHex(0xFFFBF0), Cover(out + 2, 0.6f));
        return c;
    };
    // Rounds the upper corners by the given radii, in pixels.
    const auto corner = [&](float left, float right) {
        return Brush([=](Vector2 p, Vector2 half) {
            const bool atLeft = p.x < left - half.x;
            const float side = atLeft ? left : right;
            const Vector2 from{side - half.x + (atLeft ? -p.x : p.x), p.y - half.y + side};
            Color c = white;
            c.a = from.x > 0 && from.y > 0 ? Cover(Length(from) - side + 0.5f, 0.6f) : 1;
            return c;
        });
    };
    const auto mark = [&](Shape shape) { return Icon(std::move(shape), white, 0); };
    const Shape plus = Join({Line({-0.6f, 0}, {0.6f, 0}, 0.22f), Line({0, -0.6f}, {0, 0.6f}, 0.22f)});
    const Shape camera = Cut(Join({Block({0, -0.08f}, {0.8f, 0.48f}, 0.1f), Block({0, 0.45f}, {0.3f, 0.14f}, 0.04f)}),
                             Ring(0.28f, 0.12f));
    const Shape balloon =
        Join({Block({0, 0.1f}, {0.75f, 0.5f}, 0.2f), Polygon({{-0.4f, -0.3f}, {0, -0.3f}, {-0.45f, -0.8f}})});
    const Shape eyes = Join({Disc({-0.3f, 0.25f}, 0.12f), Disc({0.3f, 0.25f}, 0.12f)});
    const Shape mouth = Cut(Disc({0, -0.1f}, 0.5f), Block({0, 0.4f}, {1, 0.5f}));
    const Shape cross = Turn(plus, 45);
    const Shape people = Join({Move([](Vector2 p) { return Portrait()(p / 0.7f) * 0.7f; }, {-0.4f, -0.1f}),
                               Move([](Vector2 p) { return Portrait()(p / 0.7f) * 0.7f; }, {0.4f, 0.1f})});
    return {
        // The side panel
        {0, 150, 44, 44,
         mark(Join({Line({-0.6f, 0}, {0.6f, 0}, 0.2f), Line({-0.6f, 0}, {-0.1f, 0.5f}, 0.2f),
                    Line({-0.6f, 0}, {-0.1f, -0.5f}, 0.2f)}))},
        {46, 150, 44, 44, mark(Portrait())},
        {92, 150, 44, 44, mark(Swords())},
        {138, 150, 44, 44, mark(Gem())},
        {184, 150, 44, 44, mark(Bag())},
        {230, 150, 44, 44, mark(people)},
        {276, 150, 44, 44, mark(Cut(Star(8, 0.85f, 0.6f), Disc({0, 0}, 0.26f)))},
        {322, 150, 44, 44, mark(Star(4, 0.8f, 0.35f))},
        {368, 150, 44, 44, mark(cross)},
        {414, 150, 44, 44, mark(Join({cross, Ring(0.82f, 0.14f)}))},
        // The toggle button of the side panel
        {95, 57, 44, 44,
         Badge(blue, Join({Line({-0.42f, 0.34f}, {0.42f, 0.34f}, 0.16f), Line({-0.42f, 0}, {0.42f, 0}, 0.16f),
                           Line({-0.42f, -0.34f}, {0.42f, -0.34f}, 0.16f)}))},
        {574, 58, 44, 44, Badge(FromHex(0xE0688A), Heart())},
        {139, 57, 44, 44, Badge(green, Join({Line({0, 0.48f}, {0, -0.08f}, 0.2f), Disc({0, -0.42f}, 0.12f)}))},
        {528, 58, 44, 44, Badge(orange, Star(5, 0.9f, 0.42f))},
        {0, 0, 56, 56, block(27)},
        {112, 0, 48, 48, block(21)},
        {0, 196, 40, 40, block(18)},
        {42, 196, 38, 40, block(18)}, // some buttons show it from x 40 on
        {84, 196, 28, 28, mark(plus)},
        {98, 104, 44, 44, mark(camera)},
        {144, 104, 44, 44, mark(Cut(Disc({0, 0}, 0.85f), Join({eyes, mouth})))},
        {232, 104, 44, 44, mark(balloon)},
        {276, 104, 44, 44, mark(Portrait())},
        {99, 224, 7, 7, Flat(white)},
        {188, 0, 36, 28,
         mark(Polygon({{0, -0.85f}, {-1.2f, 0.5f}, {-0.6f, 0.82f}, {0, 0.9f}, {0.6f, 0.82f}, {1.2f, 0.5f}}))},
        {190, 32, 12, 12, block(2)},
        {223, 30, 16, 16, block(7)},
        {348, 244, 24, 24, Frame(white, 3)},
        {424, 282, 20, 20, block(8)},
        {446, 282, 20, 20, mark(plus)},
        {186, 230, 72, 72, Overlay({Icon(Disc({0, 0}, 0.95f), navy, 0), mark(Portrait())})},
        {322, 270, 32, 32, Badge(blue, Portrait())},
        {356, 270, 32, 32, Badge(orange, Portrait())},
        {390, 270, 32, 32, Overlay({Icon(Disc({0, 0}, 0.95f), white, 0), Icon(Portrait(), navy, 0)})},
        {114, 196, 28, 28, Frame(white, 2)},
        {268, 250, 44, 44, outlined}, // the outline separates dark buttons from dark panels
        {374, 244, 23, 23, corner(22, 0)},
        {78, 270, 60, 32, corner(28, 28)},
        {84, 228, 11, 4, Flat(white)},
        {140, 282, 20, 20, Icon(Polygon({{0, -0.55f}, {-0.7f, 0.4f}, {0.7f, 0.4f}}), gold)}, // isn't tinted
        {140, 236, 44, 44,
         mark(Cut(Polygon({{0.85f, 0.75f}, {-0.85f, 0.1f}, {-0.2f, -0.15f}, {0.1f, -0.8f}}),
                  Line({-0.15f, -0.1f}, {0.6f, 0.52f}, 0.08f)))},
        {192, 58, 44, 44, mark(Bag())},
        {236, 58, 44, 44,
         mark(Cut(Join({Block({0, -0.3f}, {0.6f, 0.4f}, 0.05f), Block({0, 0.25f}, {0.72f, 0.15f}, 0.05f),
                        Move(Ring(0.16f, 0.12f), {-0.18f, 0.54f}), Move(Ring(0.16f, 0.12f), {0.18f, 0.54f})}),
                  Block({0, -0.2f}, {0.06f, 0.6f})))},
        {282, 58, 44, 44,
         mark(Join(
             {Polygon(
                  {{-0.6f, -0.4f}, {0.6f, -0.4f}, {0.42f, 0}, {0.36f, 0.45f}, {0, 0.7f}, {-0.36f, 0.45f}, {-0.42f, 0}}),
              Disc({0, -0.55f}, 0.16f)}))},
        {620, 58, 44, 44,
         mark(Cut(Join({Block({0, -0.32f}, {0.74f, 0.24f}, 0.1f), Block({0, 0.3f}, {0.74f, 0.3f}, 0.08f)}),
                  Disc({0, 0.04f}, 0.2f)))},
        {0, 238, 76, 64, speech},
    };
}

// The backgrounds of equipment icons, by element, and the silhouettes for empty equipment slots.
std::vector<Area> GetEquipmentFrames() {
    const auto frame = [](Color color) {
        PanelLook look = WithColors(GetCreamPanel(), color * Color{1.15f, 1.15f, 1.15f, 1}, color);
        look.radius = 10;
        return Panel(look);
    };
    const auto mark = [](Shape shape) { return Icon(std::move(shape), {1, 1, 1, 1}, 0); };
    const Shape tunic = Join({Block({0, -0.1f}, {0.36f, 0.62f}, 0.06f), Line({-0.34f, 0.4f}, {-0.74f, 0}, 0.3f),
                              Line({0.34f, 0.4f}, {0.74f, 0}, 0.3f)});
    const Shape trousers = Join({Block({0, 0.52f}, {0.44f, 0.2f}, 0.05f), Line({-0.24f, 0.4f}, {-0.3f, -0.7f}, 0.3f),
                                 Line({0.24f, 0.4f}, {0.3f, -0.7f}, 0.3f)});
    const Shape hat = Join({Block({0, -0.34f}, {0.86f, 0.1f}, 0.08f), Block({0, 0.06f}, {0.46f, 0.4f}, 0.2f)});
    const Shape pendant = Join({Ring(0.5f, 0.1f), Move(Disc({0, 0}, 0.24f), {0, -0.56f})});
    return {{0, 304, 112, 112, frame(FromHex(0xC8C2B4))},
            {114, 304, 112, 112, frame(FromHex(0xC09A6C))},
            {228, 304, 112, 112, frame(FromHex(0xE08A72))},
            {342, 304, 112, 112, frame(FromHex(0x8CC48A))},
            {456, 304, 112, 112, frame(FromHex(0x84B4DC))},
            {0, 418, 80, 80, mark(Swords())},
            {82, 418, 80, 80, mark(Shield())},
            {164, 418, 80, 80, mark(hat)},
            {246, 418, 80, 80, mark(tunic)},
            {328, 418, 80, 80, mark(trousers)},
            {410, 418, 80, 80, mark(pendant)}};
}

} // namespace

void AddCommonSheets(Files& files) {
    std::vector<Area> areas = GetFrames();
    for (const std::vector<Area>& more : {GetGauges(), GetMarks(), GetNotices()})
        areas.insert(areas.end(), more.begin(), more.end());
    AddTreasures(areas);
    Picture common(1024, 1024);
    PaintAreas(common, areas);
    AddSheet(files, {"000_common_2", "000_common_3"}, common);

    Picture plain(1024, 512);
    PaintAreas(plain, GetPlainShapes());
    PaintAreas(plain, GetEquipmentFrames());
    AddSheet(files, {"000_improve_common"}, plain);
    AddAlertSheet(files);
    AddMessageShade(files);
    AddMenuBackground(files);
}

} // namespace world
