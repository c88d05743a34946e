// The category buttons of the web shop.

#include "world/tools/Files.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <string>

namespace world {

// The columns are the categories, the rows the states of a button: normal, disabled and selected.
void AddShopSheet(Files& files) {
    constexpr float width = 144, height = 120, top = 20; // in portrait, the shop's window ends at `top`
    const struct {
        Color color;
        Shape mark;
        const char *japanese, *english;
    } categories[] = {{violet, Star(5, 0.9f, 0.42f), "くじ", "Draws"},
                      {blue, Bag(), "ショップ", "Shop"},
                      {green, Gem(), "交換", "Exchange"}};
    for (const SheetLanguage& language : sheetLanguages) {
        Picture sheet(512, 512);
        for (float x = 0; const auto& [color, mark, japanese, english] : categories) {
            const Color grey = FromHex(0x8A8F98);
            const Color lights[] = {Lerp(color, navy, 0.25f), grey, Lerp(color, cream, 0.35f)};
            for (float y = 0; const Color& light : lights) {
                PanelLook panel = WithColors(GetNavyPanel(), light, Lerp(light, navy, 0.4f));
                panel.radius = 18;
                panel.rimWidth = 4;
                PaintAreas(sheet,
                           {{x + 4, y + top, width - 8, height - 4 - top,
                             Overlay({Panel(panel), Put(Badge(y == height ? grey : color, mark), {0, 17}, 25)})}});
                sheet.Write({x + 8, y + 76, width - 16, 32}, language.japanese ? japanese : english, 24,
                            {cream, y == height ? silver : gold, navy, 3});
                y += height;
            }
            x += width;
        }
        AddSheet(files, {std::string(language.folder) + "/009_localize"}, sheet);
    }
}

} // namespace world
