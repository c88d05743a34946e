#include "world/tools/Files.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

namespace world {

// The gauge shared by both teams of a group battle: half of its frame, its filling, and the divider.
void AddGroupBattleSheet(Files& files) {
    Picture sheet(128, 128);
    const auto fill = [](Color color) {
        PanelLook look = WithColors(GetNavyPanel(), Lerp(color, cream, 0.35f), color);
        look.rimWidth = look.margin = 0;
        look.radius = 16;
        return Panel(look);
    };
    // The other half of the frame is a mirror image. The filling begins 28 pixels from the left edge, and is 8 pixels
    // above the centre.
    const Shape bar = Block({1.5f, 0.25f}, {2.4f, 0.55f}, 0.55f), room = Block({1.5f, 0.25f}, {2.3f, 0.45f}, 0.45f);
    const Shape end = Polygon({{-1.7f, 0.25f}, {-1.3f, 0.7f}, {-0.9f, 0.25f}, {-1.3f, -0.2f}});
    const Shape crest = Polygon({{1, -0.25f}, {1.8f, -0.25f}, {1.8f, -0.9f}});
    PaintAreas(sheet, {{0, 0, 112, 64, Icon(Join({Cut(bar, room), end, crest}), gold)},
                       {0, 64, 40, 32, fill(red)},
                       {0, 96, 40, 32, fill(blue)},
                       {40, 64, 24, 32, Icon(Polygon({{0, 1}, {0.3f, 0}, {0, -1}, {-0.3f, 0}}), cream)}});
    AddSheet(files, {"000_syudan"}, sheet);
}

} // namespace world
