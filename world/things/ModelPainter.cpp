/*
 * Draws icons of equipment from generated models. DrawEquipment looks up the model and its colours
 * in the avatar tables with GetWorn, reads the mesh, removes the skin, poses it and frames it with
 * FrameMesh. Paint then gives each point its colour from two textures that the constructor makes
 * once for all items. GetModelFolder uses the same lookup, so that a caller can first search for
 * an imported model in that place.
 */
#include "world/things/ModelPainter.h"

#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/item/MasterItemData.h"
#include "world/character/Character.h"
#include "world/tools/Files.h"
#include "world/tools/GlbReader.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <stdexcept>

namespace world {
namespace {

struct Bounds {
    // Throws std::out_of_range for a mesh without vertices. Both corners start at the first
    // vertex; high copies low, so low must be declared before it.
    explicit Bounds(const Mesh& mesh) : low(mesh.vertices.at(0).position), high(low) {
        for (const Vertex& v : mesh.vertices)
            for (float Vector3::*const axis : {&Vector3::x, &Vector3::y, &Vector3::z}) {
                low.*axis = std::min(low.*axis, v.position.*axis);
                high.*axis = std::max(high.*axis, v.position.*axis);
            }
    }
    Vector3 low, high;
};

// Rotates and reshapes an item for its icon, to make it recognisable.
void Pose(Mesh& mesh, const game::ItemData& item) {
    using Category = game::ItemCategory;
    const auto change = [&](auto move) {
        for (Vertex& v : mesh.vertices) {
            // The new normal is found by moving a second point, slightly along the old normal, and
            // taking the difference. This works for any smooth move, but has to happen before the
            // position is overwritten.
            v.normal = move(v.position + v.normal * 0.001f) - move(v.position);
            v.normal = Normalize(v.normal);
            v.position = move(v.position);
        }
    };
    if (item.IsWeapon()) // the model is upright; the icon shows it tilted and slightly thicker
        change([](Vector3 v) {
            // The slant is both sine and cosine of 45 degrees, so the tip of an upright weapon
            // leans to the left: (0, 1) becomes (-0.71, 0.71). The strength widens x and z but not
            // the length.
            constexpr float slant = 0.7071f, strength = 1.5f;
            const float x = v.x * strength;
            return Vector3{slant * (x - v.y), slant * (x + v.y), v.z * strength};
        });
    else if (item.itemCategory == Category::Top) // with lowered arms
        change([](Vector3 v) {
            constexpr Vector2 shoulder{0.09f, 0.98f};
            // Both sides are computed as one: out is the distance beyond the shoulder, and side
            // restores the sign at the end.
            const float side = v.x < 0 ? -1.f : 1.f, out = v.x * side - shoulder.x;
            // Fades from 1 on the sleeves to 0 on the trunk below them, so that only the arms
            // turn. The turn also grows over the first 0.06 from the shoulder, which avoids a
            // crease. A point 0.3 out at shoulder height turns by the full -0.6 radians and drops
            // by about 0.17.
            const float arm = SmoothStep(-0.2f, -0.12f, v.y - shoulder.y + out * 0.9f);
            const float angle = -0.6f * arm * SmoothStep(0, 0.06f, out), c = std::cos(angle), s = std::sin(angle);
            const float up = v.y - shoulder.y;
            return out <= 0 ? v : Vector3{side * (shoulder.x + out * c - up * s), shoulder.y + out * s + up * c, v.z};
        });
    else if (item.itemCategory == Category::Helm) // shows the back, where the headdress is tied
        change([](Vector3 v) {
            // A half turn around the vertical axis, combined with a tilt of about 26 degrees that
            // leans the top towards the viewer.
            constexpr float c = 0.9f, s = 0.436f;
            return Vector3{-v.x, c * v.y + s * v.z, s * v.y - c * v.z};
        });
}

struct Worn {
    std::string folder, name;
    Dyes dyes;
};

template <class Row>
Worn GetWorn(const game::MasterTable<Row>& table, const game::ItemData& item, const game::MasterDatas& tables,
             const char* folder) {
    const Row* const row = table.GetById(item.femaleEquipDisplayId);
    if (!row)
        throw std::runtime_error("Item " + std::to_string(item.id) + " has no appearance in the table of its kind");
    // Colours that are missing in the row or the palette stay white and leave the texture as it
    // is. More than two are ignored.
    std::array<Color, 2> colors{Color::White(), Color::White()};
    for (std::size_t i = 0; i < std::min(colors.size(), row->subColorIds.size()); ++i)
        if (const auto* const color = tables.masterColorPaletteData->GetById(row->subColorIds[i]))
            colors[i] = engine::Color32(color->color.r, color->color.g, color->color.b, 255);
    // The item's colours become the second and third dye; the first and fourth stay white.
    return {folder + row->modelName, row->modelName, {Color::White(), colors[0], colors[1], Color::White()}};
}

Worn GetWorn(const game::ItemData& item, const game::MasterDatas& tables) {
    using Category = game::ItemCategory;
    if (item.IsWeapon() || item.itemCategory == Category::Shield)
        return GetWorn(*tables.masterAvatarWeaponData, item, tables, "equip/");
    if (item.itemCategory == Category::Accessory || item.itemCategory == Category::HeadAccessory)
        return GetWorn(*tables.masterAvatarAccessoryData, item, tables, "equip/");
    if (item.itemCategory == Category::Top)
        return GetWorn(*tables.masterAvatarTopData, item, tables, "pc/");
    if (item.itemCategory == Category::Bottom)
        return GetWorn(*tables.masterAvatarBottomData, item, tables, "pc/");
    // Helmets and every other category not handled above are looked up in the table for heads.
    return GetWorn(*tables.masterAvatarHeadData, item, tables, "pc/");
}

} // namespace

ModelPainter::ModelPainter(const Files& files, const game::MasterDatas& tables)
    : _files(files), _tables(tables), _texture(MakeHumanTexture(true)), _kinds(MakePlayerDyes()) {}

// A missing file gives an empty mesh, which DrawEquipment reports together with the item.
Mesh ModelPainter::Read(const std::string& path) const {
    const auto& all = _files.GetAll();
    const auto found = all.find("models/" + path + ".glb");
    return found == all.end() ? Mesh() : ReadGlb(found->second);
}

// Returns the texture's colour, multiplied by the dye of the surface.
Color ModelPainter::Paint(Vector2 uv, const Dyes& dyes) const {
    const Color kind = _kinds.GetColor(uv);
    // The channels of the second texture choose the dye: black keeps the first, while red, green
    // and blue bring in the second, third and fourth. Where all three are high, white is laid on
    // top and the texture stays undyed.
    Color dye = dyes.first;
    Lay(dye, dyes.second, kind.r);
    Lay(dye, dyes.third, kind.g);
    Lay(dye, dyes.fourth, kind.b);
    Lay(dye, Color::White(), std::min({kind.r, kind.g, kind.b}));
    return _texture.GetColor(uv) * dye;
}

Portrait ModelPainter::DrawEquipment(const game::ItemData& item) const {
    const Worn worn = GetWorn(item, _tables);
    Mesh mesh = Read(worn.folder + '/' + worn.name);
    if (mesh.vertices.empty())
        throw std::runtime_error("Item " + std::to_string(item.id) + " has no model (" + item.name +
                                 "): there is no world/maps/models/" + worn.folder);
    const Vector2 skin = GetPaintPlace(Skin);
    Mesh bare = mesh;
    // Rebuilds the triangles without those on the skin's spot of the texture, so that the icon
    // shows only the clothing. The first corner decides for the whole triangle.
    bare.indices.clear();
    for (std::size_t i = 0; i < mesh.indices.size(); i += 3)
        if (Length(mesh.vertices[mesh.indices[i]].uv - skin) > 0.01f)
            bare.AddTriangle(mesh.indices[i], mesh.indices[i + 1], mesh.indices[i + 2]);
    // FrameMesh measures all vertices, so leftover ones from the body would make the frame too
    // large.
    bare.DropUnusedVertices();
    mesh = std::move(bare);
    // Posing changes the extent, so it has to come before framing.
    Pose(mesh, item);
    Portrait portrait = FrameMesh(mesh);
    portrait.Draw(mesh, [&](Vector2 uv) { return Paint(uv, worn.dyes); });
    return portrait;
}

std::string ModelPainter::GetModelFolder(const game::ItemData& equipment) const {
    return "models/" + GetWorn(equipment, _tables).folder;
}

Portrait FrameMesh(const Mesh& mesh) {
    const auto [low, high] = Bounds(mesh);
    const Vector3 size = high - low;
    // The frame is slightly more than half of the larger extent: the height, or 0.92 of the
    // horizontal diagonal. A size of (3, 1, 4) has a diagonal of 5, which gives 4.6 and then about
    // 2.44.
    return {(low + high) * 0.5f, 0.53f * std::max(size.y, Length(Vector2{size.x, size.z}) * 0.92f), 28};
}

} // namespace world
