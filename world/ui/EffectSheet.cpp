/*
 * Paints one 512 by 512 sheet of 32-pixel icons, sixteen to a row, for the effect numbers 0 to
 * 232. GetEffect turns a number into a symbol, its colour, a direction and a tile colour, partly
 * through GetChange and GetElement, and EffectIcon makes a brush of that choice for the cell. The
 * number alone decides both look and cell, so the ranges tested in GetEffect are tied to the order
 * of the icons.
 */
#include "world/tools/Files.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <iterator>
#include <string>

namespace world {
namespace {

struct Effect {
    Shape mark;
    Color color;
    int change = 0; // 1 if the effect raises a value, -1 if it lowers one
    // Entries that leave out the tile get this blue; those that also leave out `change` get no
    // arrow.
    Color tile = FromHex(0x24406B);
};

const Color attackTile = FromHex(0x74303A);

Brush EffectIcon(const Effect& effect) {
    PanelLook look = WithColors(GetNavyPanel(), Lerp(effect.tile, cream, 0.15f), effect.tile);
    look.radius = 6;
    look.rimWidth = 1.2f;
    look.margin = 1;
    // Dividing the point by 0.78 shrinks the symbol to 78 percent. Multiplying the result by 0.78
    // brings the distance back to the tile's scale, so that the soft edge and outline keep their
    // width.
    const Brush tile = Panel(look),
                mark = Icon([mark = effect.mark](Vector2 p) { return mark(p / 0.78f) * 0.78f; }, effect.color);
    if (effect.change == 0)
        return Overlay({tile, mark});
    const Shape arrow = Polygon({{0, 0.3f},
                                 {-0.3f, -0.02f},
                                 {-0.12f, -0.02f},
                                 {-0.12f, -0.3f},
                                 {0.12f, -0.3f},
                                 {0.12f, -0.02f},
                                 {0.3f, -0.02f}});
    // Zero has returned above, so the sign is enough: a green arrow up or, after a half turn, a
    // red one down.
    const bool more = effect.change > 0;
    return Overlay(
        {tile, mark,
         Icon(Move(more ? arrow : Turn(arrow, 180), {0.52f, -0.5f}), more ? FromHex(0x7CF05A) : FromHex(0xFF6A58))});
}

// `element` indexes the table unchecked, so callers must pass 0 to 5; the ranges they test keep to
// that.
Effect GetElement(int element, int change, Color tile) {
    const Effect elements[] = {
        {Flame(), red}, {Drop(), blue}, {Mountain(), brown}, {Leaf(), green}, {Star(4, 0.9f, 0.3f), violet},
        {Gem(), silver}};
    return {elements[element].mark, elements[element].color, change, tile};
}

// Returns the icon of an effect that raises (`change` is 1) or lowers (-1) a value.
Effect GetChange(int stat, int change) {
    const Color shieldTile = FromHex(0x24406B);
    // Two runs of six stats reuse the element symbols and differ in the tile. Kind 17 arrives as
    // stat 8 with change -1 and becomes the flame on the attack tile, with an arrow down.
    if (stat >= 8 && stat < 14)
        return GetElement(stat - 8, change, attackTile);
    if (stat >= 16 && stat < 22)
        return GetElement(stat - 16, change, shieldTile);
    switch (stat) {
        case 0:
            return {Heart(), FromHex(0xF06A8C), change};
        case 1:
            return {Swords(), silver, change, attackTile};
        case 2:
            return {Shield(), silver, change};
        case 3:
            return {Star(4, 0.9f, 0.34f), violet, change, attackTile};
        case 4:
            return {Shield(), violet, change};
        case 5:
            return {Star(8, 0.85f, 0.5f), orange, change, attackTile};
        case 6:
            return {Join({Swords(), Ring(0.75f, 0.12f)}), orange, change, attackTile};
        case 7:
            return {Swords(), orange, change, attackTile};
        case 14:
            return {Star(5, 0.9f, 0.42f), yellow, change, attackTile};
        case 15:
            return {Clock(), cream, change};
        case 22:
            return {Clock(), blue, change};
        default:
            return {Clock(), violet, change};
    }
}

Effect GetEffect(int kind) {
    if (kind < 48)
        return GetChange(kind / 2, kind % 2 ? -1 : 1);
    if (kind < 54)
        return GetElement(kind - 48, 0, FromHex(0x3A3450));
    switch (kind) { // effects that the field also shows
        case 60:
            return {Drop(), violet, -1};
        case 61:
            return {Heart(), green, 1};
        case 62:
            return {Star(5, 0.9f, 0.42f), yellow, 0, FromHex(0x50443A)};
        case 63:
            return {Shield(), gold};
        case 80:
            return {Star(5, 0.9f, 0.42f), green, 1};
        case 81:
            return {Disc({0, 0}, 0.7f), gold, 1};
        case 82:
            return {Bag(), orange, 1};
        case 83:
        case 84:
        case 85:
        case 86:
            return GetChange(kind - 82, 1);
        case 214:
            return {Swords(), gold, 1};
        case 215:
            return {Star(4, 0.9f, 0.34f), gold, 1};
        default:
            break;
    }
    // Six elements on the attack tile, then the same six on blue: kind 95 gives 8 % 6 = 2, the
    // mountain on blue.
    if (kind >= 87 && kind < 99)
        return GetElement((kind - 87) % 6, 1, kind < 93 ? attackTile : FromHex(0x24406B));
    // The seals and tokens of the jobs. Each has its own combination of symbol and colour.
    const Shape signs[] = {Star(3, 0.9f, 0.34f),
                           Ring(0.6f, 0.3f),
                           Star(6, 0.85f, 0.44f),
                           Turn(Leaf(), 90),
                           Swords(),
                           Gem(),
                           Flame(),
                           Portrait(),
                           Cross(),
                           Lock(false),
                           Star(8, 0.9f, 0.6f)};
    const Color colors[] = {red,   blue,  green, yellow, orange, violet, silver, FromHex(0xF08AB4), FromHex(0x4FD0D8),
                            cream, brown, gold};
    // The 11 symbols and 12 colours share no factor, so a pair comes back only after 132 kinds:
    // kind 100 takes symbol 1 and colour 4. With 12 of each, only 12 pairs would be left.
    return {signs[kind % std::size(signs)], colors[kind % std::size(colors)], 0, FromHex(0x3A3450)};
}

} // namespace

void AddEffectSheet(Files& files) {
    Picture sheet(512, 512);
    // Kind 20 lands in column 4 of row 1, at x 128 and y 32.
    for (int kind = 0; kind < 233; ++kind)
        PaintAreas(sheet, {{32.f * static_cast<float>(kind % 16), 32.f * static_cast<float>(kind / 16), 32, 32,
                            EffectIcon(GetEffect(kind))}});
    AddSheet(files, {"ja/000_buff", "en/000_buff"}, sheet);
}

} // namespace world
