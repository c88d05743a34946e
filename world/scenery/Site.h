#pragma once

#include "world/scenery/Scenery.h"

#include <functional>
#include <string>
#include <vector>

namespace world {

// What covers the ground: the two ends blend over earth.
struct Cover {
    static constexpr float grass = 0, earth = 0.5f, stone = 1;
};
struct GroundPoint {
    float height = 0;
    Color color;
    float cover = Cover::grass;
};

// A map in the making: its ground is a function, and things are put onto it. All that stands still melts into a few
// meshes, in squares, so that little is drawn of what isn't seen. A vertex's uv is the lamplight that reaches it and
// how much it glows by itself; the map's shaders know how dark it is.
class Site {
public:
    using Ground = std::function<GroundPoint(float x, float z)>;
    static constexpr float halfSize = 32; // to the ends of what can be walked on

    explicit Site(Ground ground) : _ground(std::move(ground)) {}

    float GetHeight(float x, float z) const { return _ground(x, z).height; }

    // Stands on the ground; at.y lifts it. A shade is the radius in which it darkens the ground.
    void Place(const Mesh& thing, Vector3 at, float turn = 0, float scale = 1, Color tint = Color::White(),
               float shade = 0);
    void Add(const Mesh& mesh) { _solid.Append(mesh); }
    void AddGrass(const Mesh& mesh) { _grass.Append(mesh); }
    void SetWater(Mesh mesh) { _water = std::move(mesh); }
    void AddShade(float x, float z, float radius, float strength = 0.5f) {
        _shades.push_back({x, z, radius, strength});
    }
    void AddLamp(Vector3 at, float radius, float strength = 1) { _lamps.push_back({at, radius, strength}); }

    // Unseen walls. A fence stops characters only, a house the camera too.
    void AddFence(const std::vector<Vector2>& line, float height = 4);
    void AddTrunk(float x, float z, float radius) { AddPillar(x, z, radius, 8); }
    void AddHouse(Vector3 middle, Vector3 half, float turn);
    // To stand on.
    void AddFloor(const Mesh& mesh) { _floor.Append(mesh); }

    Model MakeModel(const std::string& materialFolder) const;

private:
    struct Shade {
        float x, z, radius, strength;
    };
    struct Lamp {
        Vector3 at;
        float radius, strength;
    };

    void AddPillar(float x, float z, float radius, int sides);
    Mesh MakeGroundMesh() const;
    float GetLamplight(Vector3 point, Vector3 normal) const;

    Ground _ground;
    Mesh _solid, _grass, _water;
    Mesh _floor, _fences, _houses;
    std::vector<Shade> _shades;
    std::vector<Lamp> _lamps;
};

} // namespace world
