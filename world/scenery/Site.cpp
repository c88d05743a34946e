#include "world/scenery/Site.h"

#include "core/const/SceneConstants.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace world {
namespace {

constexpr int squares = 3; // along each side
constexpr float squareSize = 22;

// A wall between two points of the ground. Bodies are stopped from both of its sides.
void AddWall(Mesh& mesh, Vector3 a, Vector3 b, float height) {
    const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
    for (const Vector3& corner : {a, b, b + Vector3{0, height, 0}, a + Vector3{0, height, 0}}) {
        Vertex v;
        v.position = corner;
        mesh.vertices.push_back(v);
    }
    mesh.AddTriangle(first, first + 1, first + 2);
    mesh.AddTriangle(first, first + 2, first + 3);
}

std::vector<Mesh> Cut(const Mesh& mesh) {
    std::vector<Mesh> parts(squares * squares);
    const auto getSquare = [](float at) {
        return std::clamp(static_cast<int>(std::floor(at / squareSize + squares / 2.f)), 0, squares - 1);
    };
    for (std::size_t i = 0; i < mesh.indices.size(); i += 3) {
        Vector3 middle;
        for (int corner = 0; corner < 3; ++corner)
            middle += mesh.vertices[mesh.indices[i + corner]].position / 3.f;
        Mesh& part = parts[getSquare(middle.z) * squares + getSquare(middle.x)];
        part.AddTriangle(mesh.indices[i], mesh.indices[i + 1], mesh.indices[i + 2]);
    }
    std::erase_if(parts, [](const Mesh& part) { return part.indices.empty(); });
    for (Mesh& part : parts) {
        part.vertices = mesh.vertices;
        part.DropUnusedVertices();
    }
    return parts;
}

} // namespace

void Site::Place(const Mesh& thing, Vector3 at, float turn, float scale, Color tint, float shade) {
    const Vector3 place{at.x, GetHeight(at.x, at.z) + at.y, at.z};
    const Quaternion rotation = Quaternion::Euler({0, turn, 0});
    const std::size_t first = _solid.vertices.size();
    _solid.Append(thing);
    for (std::size_t i = first; i < _solid.vertices.size(); ++i) {
        Vertex& v = _solid.vertices[i];
        v.position = place + rotation * (v.position * scale);
        v.normal = rotation * v.normal;
        v.color = v.color * tint;
    }
    if (shade > 0)
        AddShade(at.x, at.z, shade);
}

void Site::AddFence(const std::vector<Vector2>& line, float height) {
    for (std::size_t i = 1; i < line.size(); ++i) {
        const auto getCorner = [&](Vector2 at) { return Vector3{at.x, GetHeight(at.x, at.y) - 1, at.y}; };
        AddWall(_fences, getCorner(line[i - 1]), getCorner(line[i]), height + 1);
    }
}

void Site::AddPillar(float x, float z, float radius, int sides) {
    const float bottom = GetHeight(x, z) - 0.5f;
    const auto getCorner = [&](int i) {
        const float angle = 6.2831853f * static_cast<float>(i) / static_cast<float>(sides);
        return Vector3{x + std::sin(angle) * radius, bottom, z + std::cos(angle) * radius};
    };
    for (int i = 0; i < sides; ++i)
        AddWall(_fences, getCorner(i), getCorner(i + 1), 3);
}

void Site::AddHouse(Vector3 middle, Vector3 half, float turn) {
    const Quaternion rotation = Quaternion::Euler({0, turn, 0});
    const Vector3 base{middle.x, GetHeight(middle.x, middle.z) + middle.y - half.y, middle.z};
    std::array<Vector3, 4> corners;
    for (int i = 0; i < 4; ++i)
        corners[i] = base + rotation * Vector3{i == 0 || i == 3 ? -half.x : half.x, 0, i < 2 ? -half.z : half.z};
    for (int i = 0; i < 4; ++i)
        AddWall(_houses, corners[i], corners[(i + 1) % 4], half.y * 2);
}

float Site::GetLamplight(Vector3 point, Vector3 normal) const {
    float light = 0;
    for (const Lamp& lamp : _lamps) {
        const Vector3 way = lamp.at - point;
        const float distance = Length(way);
        if (distance < lamp.radius) {
            const float near = 1 - distance / lamp.radius;
            light += lamp.strength * near * near * (0.35f + 0.65f * std::max(Dot(normal, Normalize(way)), 0.f));
        }
    }
    return std::min(light * 1.6f, 1.5f);
}

Mesh Site::MakeGroundMesh() const {
    constexpr int size = 161;
    Mesh mesh;
    for (int z = 0; z < size; ++z)
        for (int x = 0; x < size; ++x) {
            const auto spread = [](int i) { // half a unit apart where one walks, and far apart behind
                const float t = static_cast<float>(i) / (size - 1) * 2 - 1, out = std::max(std::abs(t) - 0.8f, 0.f);
                return t * 42 + std::copysign(out * out * 2600, t);
            };
            const float px = spread(x), pz = spread(z);
            const GroundPoint point = _ground(px, pz);
            Vertex v;
            v.position = {px, point.height, pz};
            constexpr float step = 0.25f;
            v.normal = Normalize(Vector3{GetHeight(px - step, pz) - GetHeight(px + step, pz), step * 2,
                                         GetHeight(px, pz - step) - GetHeight(px, pz + step)});
            float light = 1;
            for (const Shade& shade : _shades) {
                const float distance = Length(Vector2{px - shade.x, pz - shade.z});
                if (distance < shade.radius)
                    light *= 1 - shade.strength * SmoothStep(shade.radius, shade.radius * 0.3f, distance);
            }
            v.color = point.color * Color{light, light * 0.98f + 0.02f, light * 0.92f + 0.08f, 1};
            v.uv = {GetLamplight(v.position, v.normal), point.cover};
            mesh.vertices.push_back(v);
        }
    for (std::uint32_t z = 0; z + 1 < size; ++z)
        for (std::uint32_t x = 0; x + 1 < size; ++x) {
            const std::uint32_t a = z * size + x, b = a + size;
            mesh.AddTriangle(a, b, b + 1);
            mesh.AddTriangle(a, b + 1, a + 1);
        }
    return mesh;
}

Model Site::MakeModel(const std::string& materialFolder) const {
    Model model;
    const auto add = [&](std::string name, Mesh mesh, const char* material, int layer = -1) {
        if (mesh.indices.empty())
            return;
        model.nodes.push_back({std::move(name), -1, {}, static_cast<int>(model.meshes.size()), layer});
        model.meshes.push_back(std::move(mesh));
        model.materials.push_back(materialFolder + material);
    };
    const Mesh ground = MakeGroundMesh();
    add("Sky", MakeSky(), "sky");
    add("Ground", ground, "ground");
    const auto addParts = [&](const char* name, const Mesh& mesh, const char* material) {
        for (Mesh& part : Cut(mesh)) {
            for (Vertex& v : part.vertices)
                v.uv.x = GetLamplight(v.position, v.normal);
            add(name, std::move(part), material);
        }
    };
    addParts("Things", _solid, "solid");
    addParts("Grass", _grass, "grass");
    add("Water", _water, "water");

    Mesh floor = _floor;
    const auto canBeReached = [&](std::uint32_t index) {
        const Vector3 p = ground.vertices[index].position;
        return std::max(std::abs(p.x), std::abs(p.z)) < halfSize + 1;
    };
    floor.Append({ground.vertices, {}, {}});
    const auto first = static_cast<std::uint32_t>(_floor.vertices.size());
    for (std::size_t i = 0; i < ground.indices.size(); i += 3)
        if (const std::uint32_t* corner = &ground.indices[i];
            canBeReached(corner[0]) && canBeReached(corner[1]) && canBeReached(corner[2]))
            floor.AddTriangle(first + corner[0], first + corner[1], first + corner[2]);
    floor.DropUnusedVertices();
    add("SolidGround", std::move(floor), "solid", game::LayerNumber::Ground);
    add("SolidFences", _fences, "solid", game::LayerNumber::CharacterWall);
    add("SolidHouses", _houses, "solid", game::LayerNumber::Wall);
    return model;
}

} // namespace world
