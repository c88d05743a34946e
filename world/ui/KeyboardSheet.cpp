/*
 * Paints the keys of an on-screen keyboard into one picture and stores it as a PNG.
 * AddKeyboardSheet collects areas through AddKey, which adds a normal and a pressed face for each
 * key, and paints them together at the end. The upper half holds the blank and marked keys, the
 * lower half the states of Shift.
 */
#include "world/tools/Files.h"
#include "world/ui/Brushes.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <vector>

namespace world {
namespace {

constexpr float faceHeight = 70, plainWidth = 24, iconWidth = 66;

Brush KeyFace(Color top, Color bottom) {
    PanelLook look = WithColors(GetCreamPanel(), top, bottom);
    look.radius = 7;
    look.margin = 2;
    return Panel(look);
}

// A key and, below it, its pressed state.
void AddKey(std::vector<Area>& areas, float x, float y, float width, const Brush& face, const Shape& mark = {},
            Color markColor = cream) {
    const Brush pressed = KeyFace(FromHex(0xE9A34C), FromHex(0xC4742A));
    // An empty mark, the default, leaves the face blank, as there is no shape for Icon to draw.
    const auto draw = [&](const Brush& back) { return mark ? Overlay({back, Icon(mark, markColor, 0)}) : back; };
    areas.push_back({x, y, width, faceHeight, draw(face)});
    areas.push_back({x, y + faceHeight, width, faceHeight, draw(pressed)});
}

} // namespace

void AddKeyboardSheet(Files& files) {
    const Brush letter = KeyFace(FromHex(0xFFFDF5), FromHex(0xF1E7D0)),
                special = KeyFace(FromHex(0x4A6C9E), FromHex(0x2C4B7B)),
                send = KeyFace(FromHex(0xF2A24A), FromHex(0xD9782A));
    const Shape arrow = Polygon({{0.4f, 0}, {-0.25f, 0.42f}, {-0.25f, -0.42f}});
    const Shape up = Join({Polygon({{0, 0.5f}, {-0.45f, 0}, {0.45f, 0}}), Block({0, -0.2f}, {0.19f, 0.22f})});
    // The cross is cut out of the shape, so the key's face shows through it.
    const Shape backspace =
        Cut(Join({Polygon({{-0.6f, 0}, {-0.25f, 0.34f}, {-0.25f, -0.34f}}), Block({0.15f, 0}, {0.42f, 0.34f}, 0.04f)}),
            Join({Line({0, 0.15f}, {0.3f, -0.15f}, 0.09f), Line({0, -0.15f}, {0.3f, 0.15f}, 0.09f)}));
    Shape keyboard = Join({Cut(Block({0, 0}, {0.62f, 0.4f}, 0.08f), Block({0, 0}, {0.54f, 0.32f}, 0.04f)),
                           Block({0, -0.18f}, {0.28f, 0.05f})});
    // Each pass joins one more key to the result so far: four columns by two rows, above the space
    // bar.
    for (const float x : {-0.36f, -0.12f, 0.12f, 0.36f})
        for (const float y : {0.02f, 0.2f})
            keyboard = Join({keyboard, Block({x, y}, {0.07f, 0.05f})});
    const Shape space = Join({Line({-0.5f, -0.2f}, {0.5f, -0.2f}, 0.1f), Line({-0.5f, -0.2f}, {-0.5f, 0.05f}, 0.1f),
                              Line({0.5f, -0.2f}, {0.5f, 0.05f}, 0.1f)});

    std::vector<Area> areas;
    AddKey(areas, 0, 0, plainWidth, letter);
    AddKey(areas, plainWidth, 0, plainWidth, special);
    AddKey(areas, 2 * plainWidth, 0, plainWidth, send);
    float x = 3 * plainWidth;
    // The list's order is the order on the sheet: the keys start at x = 72, 138, 204, 270 and 336.
    for (const Shape& mark : {backspace, keyboard, space, Turn(arrow, 180), arrow}) {
        AddKey(areas, x, 0, iconWidth, special, mark);
        x += iconWidth;
    }
    // The Shift key: off, on for one letter, and locked.
    x = 3 * plainWidth;
    AddKey(areas, x, 2 * faceHeight, iconWidth, special, up);
    AddKey(areas, x + iconWidth, 2 * faceHeight, iconWidth, letter, up, navy);
    // The arrow is raised by 0.08, so its foot at -0.34 stays clear of the bar, whose top is at
    // -0.45.
    AddKey(areas, x + 2 * iconWidth, 2 * faceHeight, iconWidth, letter,
           Join({Move(up, {0, 0.08f}), Block({0, -0.5f}, {0.3f, 0.05f})}), navy);
    // The size follows from the constants and must change with them: 3 * 24 + 5 * 66 = 402, and 4
    // * 70 = 280.
    Picture sheet(402, 280);
    PaintAreas(sheet, areas);
    sheet.SpreadColors();
    files.Add("ui/000_keyboard.png", sheet.ToPng());
}

} // namespace world
