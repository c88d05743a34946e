#include "world/scenery/Scenery.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

// A cottage of blocks. Its front looks along z.
class Carpenter {
public:
    // A block between two corners, turned about z by so many degrees around its middle.
    void AddBlock(Vector3 middle, Vector3 half, Color color, float roll = 0) {
        const Quaternion turn = Quaternion::Euler({0, 0, roll});
        const Vector3 axes[] = {turn * Vector3{half.x, 0, 0}, turn * Vector3{0, half.y, 0}, Vector3{0, 0, half.z}};
        for (int axis = 0; axis < 3; ++axis)
            for (const float side : {-1.f, 1.f}) {
                const Vector3 out = axes[axis] * side, u = axes[(axis + 1) % 3], v = axes[(axis + 2) % 3] * side;
                AddFace({middle + out - u - v, middle + out + u - v, middle + out + u + v, middle + out - u + v},
                        color);
            }
    }

    void AddFace(const std::vector<Vector3>& corners, Color color) {
        const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
        const Vector3 normal = Normalize(Cross(corners[1] - corners[0], corners[2] - corners[0]));
        for (const Vector3& corner : corners) {
            Vertex v;
            v.position = corner;
            v.normal = normal;
            v.color = color *
                      Lerp(Color{0.78f, 0.72f, 0.74f, 1}, Color::White(), SmoothStep(0, 1.3f, corner.y)); // damp below
            mesh.vertices.push_back(v);
        }
        for (std::uint32_t i = 2; i < corners.size(); ++i)
            mesh.AddTriangle(first, first + i - 1, first + i);
    }

    Mesh mesh;
};

constexpr float houseWidth = 1.9f, houseDepth = 1.55f, wallHeight = 1.85f, ridgeHeight = 3.5f; // the first two halved

void AddWindow(Carpenter& house, Vector3 at) {
    const Color frame = FromHex(0x7A4E30);
    house.AddBlock(at, {0.31f, 0.34f, 0.03f}, frame);
    house.AddBlock(at + Vector3{0, 0, 0.015f}, {0.25f, 0.28f, 0.03f}, FromHex(0xFFE9A8));
    house.AddBlock(at + Vector3{0, 0, 0.03f}, {0.018f, 0.28f, 0.03f}, frame);
    house.AddBlock(at + Vector3{0, 0, 0.03f}, {0.25f, 0.018f, 0.03f}, frame);
    house.AddBlock(at + Vector3{0, -0.41f, 0.1f}, {0.34f, 0.06f, 0.09f}, FromHex(0x9C6A42));
    const Color flowers[] = {FromHex(0xF06A7E), FromHex(0xFFD25E), FromHex(0xF49AB8)};
    for (int i = 0; i < 7; ++i)
        house.AddBlock(
            at + Vector3{-0.27f + 0.09f * static_cast<float>(i), -0.32f + 0.02f * static_cast<float>(i % 2), 0.1f},
            {0.04f, 0.04f, 0.05f}, i % 2 ? FromHex(0x5E9C48) : flowers[i / 2 % 3], 45);
}

void AddWalls(Carpenter& house) {
    const Color plaster = FromHex(0xF7EBD0), beam = FromHex(0x80543A);
    house.AddBlock({0, -0.2f, 0}, {houseWidth + 0.08f, 0.45f, houseDepth + 0.08f}, FromHex(0xA8A29C));
    house.AddBlock({0, wallHeight / 2, 0}, {houseWidth, wallHeight / 2, houseDepth}, plaster);
    for (const float side : {-1.f, 1.f}) {
        const float z = houseDepth * side;
        house.AddFace(side > 0 ? std::vector<Vector3>{{houseWidth, wallHeight, z},
                                                      {0, ridgeHeight - 0.1f, z},
                                                      {-houseWidth, wallHeight, z}}
                               : std::vector<Vector3>{{-houseWidth, wallHeight, z},
                                                      {0, ridgeHeight - 0.1f, z},
                                                      {houseWidth, wallHeight, z}},
                      plaster);
        house.AddBlock({0, wallHeight, z}, {houseWidth + 0.03f, 0.07f, 0.04f}, beam);
        house.AddBlock({0, 0.28f, z}, {houseWidth + 0.03f, 0.05f, 0.04f}, beam);
        house.AddBlock({0, (wallHeight + ridgeHeight) / 2 - 0.1f, z},
                       {0.055f, (ridgeHeight - wallHeight) / 2 - 0.1f, 0.035f}, beam);
        for (const float x : {-1.f, 1.f}) {
            house.AddBlock({x * (houseWidth - 0.04f), wallHeight / 2 + 0.1f, z}, {0.08f, wallHeight / 2 - 0.1f, 0.05f},
                           beam);
            house.AddBlock({x * 0.5f, wallHeight + 0.42f, z}, {0.045f, 0.5f, 0.03f}, beam, x * 38);
        }
    }
    for (const float x : {-houseWidth, houseWidth})
        house.AddBlock({x, wallHeight / 2, 0}, {0.03f, wallHeight / 2, 0.06f}, beam);
}

// Rows of shingles over both slopes, each a little over the one below.
void AddRoof(Carpenter& house) {
    constexpr int rows = 9, columns = 11;
    const Vector2 slope{houseWidth + 0.38f, ridgeHeight - wallHeight + 0.33f};
    const float angle = std::atan2(slope.y, slope.x) * 57.29578f;
    Dice dice(2);
    for (const float side : {-1.f, 1.f})
        for (int row = 0; row < rows; ++row)
            for (int column = 0; column < columns; ++column) {
                const float along = (static_cast<float>(row) + 0.5f) / rows;
                const float z = (static_cast<float>(column) + 0.5f) / columns * 2 - 1;
                const Color tile = Lerp(FromHex(0xB84A38), FromHex(0xE07A4C), dice.Roll());
                house.AddBlock({side * slope.x * (1 - along), ridgeHeight - slope.y * (1 - along) + 0.05f,
                                z * (houseDepth + 0.32f)},
                               {Length(slope) / rows * 0.62f, 0.035f, (houseDepth + 0.32f) / columns * 0.96f}, tile,
                               -side * (angle - 4));
            }
    house.AddBlock({0, ridgeHeight + 0.08f, 0}, {0.13f, 0.07f, houseDepth + 0.36f}, FromHex(0x9C3E32));
    house.AddBlock({1.05f, 3.1f, -0.5f}, {0.22f, 0.75f, 0.22f}, FromHex(0xB3A79E));
    house.AddBlock({1.05f, 3.88f, -0.5f}, {0.28f, 0.07f, 0.28f}, FromHex(0x8C827C));
}

void AddDoor(Carpenter& house) {
    const float z = houseDepth;
    house.AddBlock({0, 0.78f, z}, {0.43f, 0.8f, 0.05f}, FromHex(0x6E4630));
    for (int i = 0; i < 4; ++i)
        house.AddBlock({-0.2625f + 0.175f * static_cast<float>(i), 0.75f, z + 0.03f}, {0.082f, 0.72f, 0.04f},
                       i % 2 ? FromHex(0x3F8C86) : FromHex(0x479A92));
    house.AddBlock({0.25f, 0.75f, z + 0.08f}, {0.03f, 0.03f, 0.03f}, FromHex(0xEBC05A), 45);
    house.AddBlock({0, -0.02f, z + 0.3f}, {0.6f, 0.08f, 0.28f}, FromHex(0xBDB5AC));
}

} // namespace

Mesh MakeHouse() {
    Carpenter house;
    AddWalls(house);
    AddRoof(house);
    AddDoor(house);
    AddWindow(house, {-1.15f, 1.05f, houseDepth + 0.02f});
    AddWindow(house, {1.15f, 1.05f, houseDepth + 0.02f});
    const Quaternion turn = Quaternion::Euler({0, -16, 0});
    const Vector3 place{housePlace.x, GetGroundHeight(housePlace.x, housePlace.z) + 0.12f, housePlace.z};
    for (Vertex& v : house.mesh.vertices) {
        v.position = place + turn * (v.position * 1.25f);
        v.normal = turn * v.normal;
    }
    return std::move(house.mesh);
}

} // namespace world
