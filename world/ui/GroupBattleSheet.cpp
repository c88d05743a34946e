#include "world/tools/Files.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

namespace world {

// The gauge shared by both teams of a group battle: half of its frame, its filling, and the divider.
void AddGroupBattleSheet(Files& files) {
    Picture sheet(128, 128);
    constexpr Sides pointsAbove{.top = 6, .bottom = 1}; // the points reach into the upper part of the sprites
    const auto fill = [&](Color color) {
        PanelLook look = WithColors(GetNavyPanel(), Lerp(color, cream, 0.35f), color);
        look.rimWidth = look.margin = 0;
        look.radius = 12;
        return Inset(pointsAbove, Panel(look));
    };
    // The other half of the frame is a mirror image. The filling begins 28 pixels from the left edge, and is 8 pixels
    // above the centre.
    const Shape bar = Block({1.5f, 0.17f}, {2.4f, 0.48f}, 0.48f), room = Block({1.5f, 0.17f}, {2.3f, 0.38f}, 0.38f);
    const Shape end = Polygon({{-1.7f, 0.17f}, {-1.3f, 0.57f}, {-0.9f, 0.17f}, {-1.3f, -0.23f}});
    const Shape crest = Polygon({{1, -0.25f}, {1.8f, -0.25f}, {1.8f, -0.9f}});
    PaintAreas(sheet,
               {{0, 0, 112, 64, Icon(Join({Cut(bar, room), end, crest}), gold)},
                {0, 64, 40, 32, fill(red)},
                {0, 96, 40, 32, fill(blue)},
                {40, 64, 24, 32, Inset(pointsAbove, Icon(Polygon({{0, 1}, {0.3f, 0}, {0, -1}, {-0.3f, 0}}), cream))}});
    AddSheet(files, {"000_syudan"}, sheet);
}

} // namespace world
