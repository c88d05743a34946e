// The images of the card game: people, creatures and objects of this world, each in front of a landscape of its
// element.

#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarFaceData.h"
#include "data/master/avatar/MasterAvatarHairData.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/master/card/MasterZephCardData.h"
#include "data/master/item/MasterItemData.h"
#include "world/tables/ZephCards.h"
#include "world/things/Cards.h"
#include "world/things/ModelPainter.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <cmath>
#include <string>

namespace world {
namespace {

constexpr int pictureWidth = 368, pictureHeight = 512;
constexpr float widening = 1.1f; // the client shows cards slightly narrower than they are painted

struct Land {
    Color high, low, farHill, nearHill, spark;
};
// The order of the rows matters: AddCardPictures picks the land at the card's element minus one,
// so the first row belongs to element 1 and every element in use needs a row.
const Land lands[] = {
    {FromHex(0xF7B267), FromHex(0xFFE9B0), FromHex(0xD9664A), FromHex(0x9C3B3A), FromHex(0xFFF3A8)},
    {FromHex(0x5FB4E5), FromHex(0xDDF5FF), FromHex(0x4A8FD0), FromHex(0x2B5FA6), FromHex(0xFFFFFF)},
    {FromHex(0xE8CF8A), FromHex(0xFFF7DA), FromHex(0xA9904E), FromHex(0x6E5A33), FromHex(0xFFFBE0)},
    {FromHex(0x8FD3B0), FromHex(0xEFFFF0), FromHex(0x62B07A), FromHex(0x337A5A), FromHex(0xFFFFFF)},
};

// The upper edge of the hill in the foreground.
float GetHill(float x) { return 0.27f + 0.03f * std::sin(x * 5 + 4) + 0.012f * std::sin(x * 13 + 8); }

// Coordinates run from 0 to 1, with y upwards. The layers are laid from back to front: sky, sun
// and rays, far hill, near hill, sparks. A layer moved to an earlier place would be covered by
// those after it.
Picture PaintLand(const Land& land) {
    Picture picture(pictureWidth, pictureHeight);
    picture.Paint({0, 0, 1, 1}, [&](Vector2 at) {
        Color c = Lerp(land.low, land.high, SmoothStep(0.35f, 1, at.y));
        // 0.72 is about 368 / 512, the picture's width over its height. Without it the sun would
        // be an ellipse.
        const Vector2 sun{(at.x - 0.5f) * 0.72f, at.y - 0.62f};
        // The angle jumps by a full turn to the left of the sun, so it must be multiplied by a
        // whole number, or a seam would show there. 14 gives 14 rays.
        const float out = Length(sun), ray = std::cos(std::atan2(sun.y, sun.x) * 14);
        Lay(c, Color::White(), 0.5f * (1 - SmoothStep(0.05f, 0.55f, out)) + 0.12f * std::max(ray, 0.f));
        // The far hill uses the near one's curve, read 0.7 further along and raised by 0.09.
        Lay(c, land.farHill, Cover(at.y - GetHill(at.x + 0.7f) - 0.09f, 0.002f));
        Lay(c, land.nearHill, Cover(at.y - GetHill(at.x), 0.002f));
        const Vector2 cell{std::floor(at.x * 7), std::floor(at.y * 10)};
        const auto chance = [&](float seed) {
            const float value = std::sin(cell.x * 12.99f + cell.y * 78.23f + seed) * 43758.5f;
            return value - std::floor(value);
        };
        // A spark's middle lies between 0.2 and 0.8 of its cell, and its radius is below 0.07. So
        // it stays clear of the cell's border, where it would be cut off, as each cell knows only
        // its own spark.
        const Vector2 spark{(at.x * 7 - cell.x - 0.2f - 0.6f * chance(1)) * 0.72f * 10 / 7,
                            at.y * 10 - cell.y - 0.2f - 0.6f * chance(2)};
        Lay(c, land.spark, 0.8f * chance(3) * Cover(Length(spark) - 0.07f * chance(4), 0.03f));
        return c;
    });
    return picture;
}

Portrait DrawPerson(const ModelPainter& painter, const game::MasterDatas& tables, const game::HumanAvatarData& look) {
    Portrait portrait({0, 1.15f, 0}, 0.36f, 18);
    const auto draw = [&](const auto& table, std::int32_t id, const Dyes& dyes) {
        const std::string& name = table.GetById(id)->modelName;
        portrait.Draw(painter.Read("pc/" + name + "/" + name), [&](Vector2 uv) { return painter.Paint(uv, dyes); });
    };
    const Color fairest = FromHex(0xFFE2C6), skin = look.skinColor, hair = look.hairColor, eyes = look.leftEyeColor;
    // A skin of exactly the fairest colour gives a tint of 1, 1, 1; darker skins give smaller
    // factors.
    const Color tint{skin.r / fairest.r, skin.g / fairest.g, skin.b / fairest.b, 1};
    draw(*tables.masterAvatarFaceData, look.faceId, {tint, eyes, eyes, hair});
    draw(*tables.masterAvatarHairData, look.hairId, {hair, hair, hair, hair});
    draw(*tables.masterAvatarTopData, look.topId, {tint, look.topSubColors[0], look.topSubColors[1], hair});
    // Without a positive id nothing is worn on the head, and the table is not asked.
    if (look.headId > 0)
        draw(*tables.masterAvatarHeadData, look.headId, {tint, look.headSubColors[0], look.headSubColors[1], hair});
    return portrait;
}

Portrait DrawModel(const Mesh& mesh) {
    Portrait portrait = FrameMesh(mesh);
    portrait.Draw(mesh);
    return portrait;
}

} // namespace

void AddCardPictures(Files& files, const Files& made, const game::MasterDatas& tables) {
    const ModelPainter painter(made, tables);
    std::vector<Picture> backgrounds;
    for (const Land& land : lands)
        backgrounds.push_back(PaintLand(land));
    Picture cover(pictureWidth, pictureHeight);
    // The mask is white inside a rounded box and black outside, with the shape in the colour
    // channels and alpha at 1. It is encoded once, and every card gets the same bytes.
    cover.PaintPixels({0, 0, pictureWidth, pictureHeight}, [](Vector2 p, Vector2 half) {
        const float inside = Cover(GetDistanceToBox(p, half - Vector2{6, 6}, 26), 1);
        return Color{inside, inside, inside, 1};
    });
    const std::vector<std::uint8_t> mask = cover.ToPng();
    for (int number = 1; const Card& card : GetCards()) {
        // A model comes before an item, and an item before a person. A card with neither of the
        // first two needs a person whose id is in the table.
        const Portrait portrait =
            card.model  ? DrawModel(painter.Read(std::string(card.model) + "/model"))
            : card.item ? painter.DrawEquipment(*tables.masterItemData->GetById(card.item))
                        : DrawPerson(painter, tables, tables.masterCoordinateData->GetById(card.person)->humanAvatar);
        Picture subject(pictureWidth, pictureHeight), picture(pictureWidth, pictureHeight);
        // 0.9 * 368 / 512 / 1.1 is about 0.588, so the subject is 331 pixels wide but only 301
        // high. It is painted 1.1 times too wide, which the client's narrowing undoes.
        constexpr float width = 0.9f, height = width * pictureWidth / pictureHeight / widening;
        portrait.PaintInto(subject, {(1 - width) / 2, card.person ? 0.2f : 0.3f, width, height});
        const Picture& land = backgrounds[static_cast<std::size_t>(card.element) - 1];
        picture.Paint(
            {0, 0, 1, 1},
            [&](Vector2 at) {
                Color c = land.GetColor(at);
                // A flat ellipse of shadow, laid before the subject so that it stays beneath it.
                const Vector2 shade{(at.x - 0.5f) / 0.34f, (at.y - 0.315f) / 0.035f};
                Lay(c, FromHex(0x20263A), 0.35f * (1 - SmoothStep(0.3f, 1, Length(shade))));
                Lay(c, subject.GetColor(at), 1);
                // This must be the same curve as in PaintLand, or the edge would not meet the
                // painted hill.
                if (card.person) // people stand behind the hill
                    Lay(c, land.GetColor(at), Cover(at.y - GetHill(at.x), 0.002f));
                return c;
            },
            1);
        const std::string name = "106_card_" + std::to_string(number++);
        files.Add("ui/" + name + "/" + name + ".png", picture.ToPng());
        files.Add("ui/" + name + "a/" + name + "a.png", mask);
    }
}

} // namespace world
