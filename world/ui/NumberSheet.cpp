#include "world/tools/Files.h"
#include "world/ui/Sheets.h"

#include <string>

namespace world {
namespace {

struct DigitRow {
    float y, width, height;
    std::uint32_t top, bottom, edge;
    const char* marks = ""; // in the cells after the digits
};

constexpr DigitRow digitRows[] = {
    {0, 16, 24, 0xFFFFFF, 0xFFF3D6, 0x1C2F52},        // hit points
    {24, 16, 32, 0xFFFFFF, 0xFFF3D6, 0x1C2F52, ":-"}, // time
    {56, 16, 16, 0xFFFFFF, 0xFFFFFF, 0x1C2F52, "%"},  // battery level
    {72, 32, 48, 0xFFFFFF, 0xFFE07A, 0x7A2C10},       // damage to enemies
    {120, 32, 48, 0xFFD8C8, 0xFF5A46, 0x5A0E14},      // damage to players
    {168, 32, 48, 0xE8FFD8, 0x6AD85A, 0x0E4A24},      // recovery
    {216, 48, 56, 0xFFF6C0, 0xFF9A2E, 0x6A2008},      // chain count
    {272, 48, 56, 0xFFFFFF, 0xFFF2A8, 0xE88A20},      // chain count, shining
    {328, 24, 24, 0xFFFFFF, 0xFFE07A, 0x6A2008},      // damage reduction by a chain
    {352, 32, 32, 0xFFFFFF, 0xBFE8FF, 0x143C6A},      // casting time
    {384, 16, 16, 0xFFFFFF, 0xFFFFFF, 0x1C2F52},      // time left of an effect
    {400, 16, 16, 0xFFF2A0, 0xFFD23C, 0x4A2C08},      // time left below 30 seconds
    {416, 16, 16, 0xFFC0B0, 0xFF5A46, 0x4A0A10},      // time left below 10 seconds
    {432, 24, 32, 0xFFDF8A, 0xE09A2A, 0x1C2F52},      // level
    {464, 24, 32, 0xFFF6C0, 0xFF9A2E, 0x6A2008},      // highest level
};

} // namespace

void AddNumberSheet(Files& files) {
    Picture sheet(512, 512);
    for (const DigitRow& row : digitRows) {
        const std::string letters = std::string("0123456789") + row.marks;
        const Lettering lettering{FromHex(row.top), FromHex(row.bottom), FromHex(row.edge),
                                  row.height < 20 ? 1.2f : row.height / 16};
        for (std::size_t i = 0; i < letters.size(); ++i) {
            // Digits are narrower than their cells, so their area may overlap the neighbouring cells.
            sheet.Write({row.width * static_cast<float>(i) - 2, row.y, row.width + 4, row.height}, letters.substr(i, 1),
                        row.height * 0.98f, lettering);
        }
    }
    AddSheet(files, {"000_number"}, sheet);
}

} // namespace world
