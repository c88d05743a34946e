#include "world/character/ItemIcons.h"

#include "world/character/Character.h"
#include "world/tools/Files.h"
#include "world/tools/Portrait.h"

#include <string>

namespace world {
namespace {

constexpr int itemIconSize = 112;

} // namespace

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
    constexpr float slant = 0.7071f;
    const auto turn = [](Vector3 v) { return Vector3{slant * (v.y - v.z), slant * (v.y + v.z), v.x}; };
    for (Vertex& v : mesh.vertices) {
        v.position = turn(v.position);
        v.normal = turn(v.normal);
    }
    const float length = to - from;
    Add(item, mesh, turn({0, 0, (from + to) / 2}), length * 0.42f, tint);
}

} // namespace world
