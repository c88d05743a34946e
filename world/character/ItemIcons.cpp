/*
 * Draws a mesh with the human texture and a tint into a small square picture and stores it under
 * the item's ID; weapons are first turned to lie on the diagonal.
 */
#include "world/character/ItemIcons.h"

#include "world/character/Character.h"
#include "world/tools/Files.h"
#include "world/tools/Portrait.h"

#include <string>

namespace world {
namespace {

constexpr int itemIconSize = 112;

// A rotation, which keeps lengths and suits normals as well: forward, (0, 0, 1), becomes about
// (-0.71, 0.71, 0).
Vector3 TurnAcross(Vector3 v) {
    constexpr float slant = 0.7071f;
    return {slant * (v.y - v.z), slant * (v.y + v.z), v.x};
}

} // namespace

void TurnWeapon(Mesh& mesh) {
    for (Vertex& v : mesh.vertices) {
        v.position = TurnAcross(v.position);
        v.normal = TurnAcross(v.normal);
    }
}

ItemIcons::ItemIcons(Files& files) : _files(files), _texture(MakeHumanTexture(true)) {}

void ItemIcons::Add(std::int32_t item, const Mesh& mesh, Vector3 middle, float halfSize, Color tint) const {
    Portrait portrait(middle, halfSize, 25);
    portrait.Draw(mesh, [&](Vector2 uv) { return _texture.GetColor(uv) * tint; });
    Picture icon(itemIconSize, itemIconSize);
    portrait.PaintInto(icon, {0, 0, 1, 1});
    icon.SpreadColors();
    const std::string name = "equip_itemicon_" + std::to_string(item);
    _files.Add("ui/equip_itemicon/" + name + "/" + name + ".png", icon.ToPng());
}

void ItemIcons::AddWeapon(std::int32_t item, Mesh mesh, float from, float to, Color tint) const {
    TurnWeapon(mesh);
    const float length = to - from;
    // The middle has to turn with the mesh. A length of 1 on the diagonal reaches 0.35 to each
    // side, so 0.42 leaves a margin.
    Add(item, mesh, TurnAcross({0, 0, (from + to) / 2}), length * 0.42f, tint);
}

} // namespace world
