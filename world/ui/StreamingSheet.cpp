/*
 * Paints a small sheet with a camera icon and the streaming service's name beside it, and saves it
 * through AddSheet.
 */
#include "world/tools/Files.h"
#include "world/ui/Brushes.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

namespace world {

// The icon of the streaming service.
void AddStreamingSheet(Files& files) {
    Picture sheet(256, 64);
    // The cream play triangle comes last, since later layers cover earlier ones, here the camera's
    // body.
    const Brush camera = Overlay({Icon(Block({-0.15f, 0}, {0.7f, 0.55f}, 0.2f), FromHex(0xDB4B40)),
                                  Icon(Polygon({{0.5f, 0}, {0.95f, 0.5f}, {0.95f, -0.5f}}), FromHex(0xDB4B40)),
                                  Icon(Polygon({{-0.4f, 0.32f}, {-0.4f, -0.32f}, {0.15f, 0}}), cream, 0)});
    PaintAreas(sheet, {{4, 0, 48, 48, camera}});
    sheet.Write({56, 0, 160, 48}, "Mirrativ", 36, {FromHex(0xDB4B40), FromHex(0xB03A34)});
    AddSheet(files, {"000_mirrativ"}, sheet);
}

} // namespace world
