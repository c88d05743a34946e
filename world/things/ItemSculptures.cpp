/*
 * Provides the small sculptures that serve as icons for items without a model, and a brush that
 * paints such a sculpture on a surface.
 */
#include "world/things/ItemSculptures.h"

#include "world/things/SculptureParts.h"

#include <memory>

namespace world {

Sculpture MakeItemSculpture(std::int32_t item) {
    // The first table that knows the item wins. The tables hold functions, so only the requested
    // sculpture is built.
    for (const SculptureMakers* const makers : {&GetFoodMakers(), &GetFindMakers(), &GetToolMakers()})
        if (const auto found = makers->find(item); found != makers->end())
            return found->second();
    return {};
}

Sculpture MakeDye(Color color) {
    return {{Lathe({{0.5f, -0.6f}, {0.6f, -0.5f}, {0.6f, 0.2f}}), color, 0.7f},
            {Lathe({{0.64f, 0.2f}, {0.66f, 0.36f}, {0.56f, 0.36f}, {0.54f, 0.24f}}), steel, 0.6f},
            {Lathe({{0.56f, 0.2f}, {0.56f, 0.28f}}), Lerp(color, Color::White(), 0.25f), 0.8f},
            {Ellipsoid({0.3f, 0, 0.56f}, {0.1f, 0.3f, 0.09f}), Lerp(color, Color::White(), 0.25f), 0.8f},
            {Stick({-0.1f, 0.2f, 0}, {-0.5f, 0.95f, 0}, 0.06f), wood, 0.2f}};
}

Sculpture MakeSongSheet(std::int32_t song) {
    const Color colors[] = {berry, lakeBlue, leaf, amber, violet, FromHex(0x3AA8A0)};
    const Shape note =
        Join({Disc({-0.3f, -0.5f}, 0.2f), Disc({0.32f, -0.4f}, 0.2f), Line({-0.13f, -0.5f}, {-0.13f, 0.55f}, 0.1f),
              Line({0.49f, -0.4f}, {0.49f, 0.65f}, 0.1f), Line({-0.13f, 0.55f}, {0.49f, 0.65f}, 0.18f)});
    Sculpture sheet{{Box({}, {0.6f, 0.85f, 0.04f}, 0.02f), milk, 0}};
    for (const float y : {0.62f, 0.5f, -0.5f, -0.62f})
        sheet.push_back(Print(Block({}, {0.46f, 0.016f}), stone, {0, y}));
    // The colours repeat after six songs: 7 gets the same as 1. The number must not be negative,
    // as it is used as an index.
    sheet.push_back(Print(note, colors[song % 6], {0, 0}, 0.46f));
    return Placed(sheet, {}, 1, {0, 0, -10});
}

Brush ShowSculpture(const Sculpture& sculpture) {
    constexpr int size = 224;
    // The sculpture is drawn once, and copies of the brush share that picture. Both axes are
    // divided by half the height, so it stays square on a wide surface; the centre maps to 0.5.
    return [picture = std::make_shared<Picture>(DrawSculpture(sculpture, size))](Vector2 p, Vector2 half) {
        return picture->GetColor((p / half.y + Vector2{1, 1}) * 0.5f);
    };
}

} // namespace world
