// The category buttons of the web shop.

#include "world/tools/Files.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <string>

namespace world {

// The columns are the categories, the rows the states of a button: normal, disabled and selected.
void AddShopSheet(Files& files) {
    constexpr float width = 144, height = 120;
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
            const Color tops[] = {Lerp(color, navy, 0.25f), grey, Lerp(color, cream, 0.35f)};
            for (float y = 0; const Color& top : tops) {
                PanelLook panel = WithColors(GetNavyPanel(), top, Lerp(top, navy, 0.4f));
                panel.radius = 18;
                panel.rimWidth = 4;
                PaintAreas(sheet,
                           {{x + 4, y + 4, width - 8, height - 8,
                             Overlay({Panel(panel), Put(Badge(y == height ? grey : color, mark), {0, 17}, 30)})}});
                sheet.Write({x + 8, y + 74, width - 16, 32}, language.japanese ? japanese : english, 24,
                            {cream, y == height ? silver : gold, navy, 3});
                y += height;
            }
            x += width;
        }
        AddSheet(files, {std::string(language.folder) + "/009_localize"}, sheet);
    }
}

} // namespace world
