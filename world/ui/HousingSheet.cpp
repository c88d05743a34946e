/*
 * Builds the icons for rooms and furniture and stores them as one 512 by 512 sheet. Shapes come
 * first, in coordinates centred on the icon with y upward; Icon then colours them, Overlay stacks
 * them, and PaintAreas puts each into a fixed cell. The two upper rows use cells of 104 pixels,
 * the two lower ones cells of 72.
 */
#include "world/tools/Files.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

namespace world {

// Icons of room actions: enter, rename, swap, open to visitors, and build a new room.
void AddHousingSheet(Files& files) {
    // The body's top edge is at -0.25 + 0.42 = 0.17, above the roof's base at 0.05, so the two
    // overlap without a seam. The doorway reaches down to -0.7, just past the body's -0.67, so no
    // strip of wall stays below it.
    const Shape house = Join({Polygon({{-0.78f, 0.05f}, {0, 0.74f}, {0.78f, 0.05f}}),
                              Block({0, -0.25f}, {0.56f, 0.42f}, 0.05f)}),
                doorway = Block({0, -0.4f}, {0.17f, 0.3f}, 0.04f);
    // Negating both coordinates is a half turn about the centre, so the tip at (0.7, 0.26) moves
    // to (-0.7, -0.26).
    const auto arrow = [](float side) { // 1: the upper arrow, to the right; -1: the lower one, to the left
        return Join(
            {Line({-0.55f * side, 0.26f * side}, {0.3f * side, 0.26f * side}, 0.1f),
             Polygon({{0.22f * side, 0.56f * side}, {0.7f * side, 0.26f * side}, {0.22f * side, -0.04f * side}})});
    };
    const Shape pencil = Turn(Join({Block({0, 0.12f}, {0.15f, 0.5f}, 0.03f),
                                    Polygon({{-0.15f, -0.42f}, {0.15f, -0.42f}, {0, -0.76f}})}),
                              -40),
                plus = Join({Block({0, 0}, {0.34f, 0.1f}, 0.03f), Block({0, 0}, {0.1f, 0.34f}, 0.03f)});
    // The arrow's tip at 0.22 lies on the door, whose left edge is at -0.24, so the arrow has to
    // be painted after the door.
    const Shape door = Block({0.14f, 0}, {0.38f, 0.7f}, 0.05f),
                in = Join(
                    {Line({-0.8f, 0}, {-0.1f, 0}, 0.09f), Polygon({{-0.18f, 0.27f}, {0.22f, 0}, {-0.18f, -0.27f}})});

    // Icons of furniture actions: place, move, rotate, confirm, cancel, remove; undo and redo.
    const Shape head = Polygon({{-0.3f, 0.42f}, {0, 0.8f}, {0.3f, 0.42f}}),
                across = Join({head, Turn(head, 180), Line({0, 0.5f}, {0, -0.5f}, 0.09f)}),
                put = Join({Line({0, 0.75f}, {0, 0.1f}, 0.11f), Polygon({{-0.36f, 0.16f}, {0, -0.3f}, {0.36f, 0.16f}}),
                            Line({-0.6f, -0.55f}, {0.6f, -0.55f}, 0.1f)}),
                around = Join({Cut(Ring(0.56f, 0.18f), Block({0.5f, 0.45f}, {0.4f, 0.4f})),
                               Polygon({{0.02f, 0.86f}, {0.02f, 0.26f}, {0.46f, 0.56f}})}),
                back = Join({Cut(Ring(0.5f, 0.18f), Block({-0.4f, -0.4f}, {0.5f, 0.36f})),
                             Polygon({{-0.86f, 0.1f}, {-0.14f, 0.1f}, {-0.5f, -0.4f}})}),
                again = [back](Vector2 p) {
                    // A shape is a function of a point, so reading it at -x gives its mirror
                    // image.
                    return back({-p.x, p.y});
                };
    const Shape sliders = Join({Line({-0.65f, 0.4f}, {0.65f, 0.4f}, 0.06f), Line({-0.65f, 0}, {0.65f, 0}, 0.06f),
                                Line({-0.65f, -0.4f}, {0.65f, -0.4f}, 0.06f), Disc({-0.25f, 0.4f}, 0.17f),
                                Disc({0.3f, 0}, 0.17f), Disc({-0.1f, -0.4f}, 0.17f)}),
                away = Turn(Plus(), 45);
    // Labels cover the lower edge of these icons.
    const auto action = [](const Shape& shape, Color color) { return Inset({.bottom = 12}, Icon(shape, color)); };
    // In a cell of 72 this leaves 52 pixels of height, 8 fewer than action does.
    const auto step = [](const Shape& shape) { return Inset({.bottom = 20}, Icon(shape, blue)); };
    Picture sheet(512, 512);
    // The plus moves down by 0.2 to span -0.54 to 0.14, inside the house's body.
    PaintAreas(sheet, {{0, 0, 104, 104, Overlay({Icon(door, brown), Icon(in, cream)})},
                       {104, 0, 104, 104, Icon(pencil, gold)},
                       {208, 0, 104, 104, Overlay({Icon(arrow(1), blue), Icon(arrow(-1), orange)})},
                       {0, 104, 104, 104, Overlay({Icon(house, red), Icon(doorway, cream)})},
                       {208, 104, 104, 104, Overlay({Icon(house, silver), Icon(Move(plus, {0, -0.2f}), green)})},
                       {0, 208, 72, 72, action(put, green)},
                       {72, 208, 72, 72, action(Join({across, Turn(across, 90)}), blue)},
                       {144, 208, 72, 72, action(around, orange)},
                       {216, 208, 72, 72, action(sliders, violet)},
                       {0, 280, 72, 72, action(away, silver)},
                       {72, 280, 72, 72, action(Bag(), red)},
                       {144, 280, 72, 72, step(back)},
                       {216, 280, 72, 72, step(again)}});
    AddSheet(files, {"006_housing"}, sheet);
}

} // namespace world
