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
// how much it glows by itself; the map's shaders know how dark it is. The alpha of its color is 0 if it never
// gives way to the view, as what is low. What gives way whole has its place in uv1, and a quarter of its width as
// alpha.
class Site {
public:
    using Ground = std::function<GroundPoint(float x, float z)>;

    // In a cave there is no sky, and nothing behind its walls.
    explicit Site(Ground ground, bool isCave = false) : _ground(std::move(ground)), _isCave(isCave) {}
    // Where its middle is on the map, and how far it is from there to the ends of what can be walked on. Everything
    // else is measured from the middle.
    void SetPlace(Vector3 middle, float halfSize) {
        _middle = middle;
        _halfSize = halfSize;
    }
    float GetHalfSize() const { return _halfSize; }

    float GetHeight(float x, float z) const { return _ground(x, z).height; }
    GroundPoint GetPoint(float x, float z) const; // in the shade of what was placed
    // Whether nothing stands there.
    bool IsFree(float x, float z) const;
    // Whether somebody of this size can go straight from one place to the other.
    bool IsOpen(Vector2 from, Vector2 to, float radius) const;

    // Puts a thing onto the ground; at.y lifts it. A shade is the radius in which it darkens the ground.
    void Place(const Mesh& thing, Vector3 at, float turn = 0, float scale = 1, Color tint = Color::White(),
               float shade = 0);
    // Lays a thing onto the ground so that it follows it all along, as fences do.
    void Lay(const Mesh& thing, Vector3 at, float turn);
    // Places a low thing that people have to walk around.
    void PlaceThing(const Mesh& thing, Vector3 at, float turn, Vector2 half, float scale = 1);
    // Where a point of a thing is that was placed there; the offset is from the thing's middle.
    Vector3 GetPlace(Vector3 at, float turn, Vector3 offset) const;
    void Add(const Mesh& mesh);
    // Grass and flowers where the ground is green and free; after all else. The count is for an all green land, and
    // thins out with the distance from the road.
    void Sow(std::uint32_t seed, int tufts, const std::vector<Vector2>& road, const std::vector<Color>& flowers,
             float height = 1);
    void AddGrass(const Mesh& mesh) { _grass.Append(mesh); }
    void SetWater(Mesh mesh) { _water = std::move(mesh); }
    // Where the sun falls through leaves or a hole: from a point above down to the ground.
    void AddRay(Vector3 from, Vector3 to, float width);
    void AddShade(float x, float z, float radius, float strength = 0.5f) {
        _shades.push_back({x, z, radius, strength});
    }
    void AddLamp(Vector3 at, float radius, float strength = 1) { _lamps.push_back({at, radius, strength}); }

    // Unseen walls. A fence stops characters only, a house the camera too.
    void AddFence(const std::vector<Vector2>& line, float height = 4);
    void AddTrunk(float x, float z, float radius);
    void AddHouse(Vector3 middle, Vector3 half, float turn) { AddWalls(_houses, middle, half, turn); }
    void AddBlock(Vector3 middle, Vector2 half, float turn); // of a thing that nobody can step over
    // Along the edge of a shape: where the function changes its sign.
    void AddFence(const std::function<float(float x, float z)>& shape, float cell = 0.8f);
    // No grass grows there, though one can walk on it.
    void KeepFree(Vector3 middle, Vector2 half, float turn) { _taken.push_back({{middle.x, middle.z}, half, turn}); }
    // To stand on.
    void AddFloor(const Mesh& mesh) { _floor.Append(mesh); }

    // Something that moves all the time. `move` says where it is and how it is turned at each part of `lifeLength`, and
    // ends where it begins.
    struct Pose {
        Vector3 position, turn;
    };
    void AddMoving(Mesh mesh, std::function<Pose(float part)> move);
    static constexpr float lifeLength = 24; // seconds

    Model MakeModel() const;
    Model MakeLife() const; // the motion of all that moves

private:
    struct Shade {
        float x, z, radius, strength;
    };
    struct Lamp {
        Vector3 at;
        float radius, strength;
    };

    void AddWalls(Mesh& mesh, Vector3 middle, Vector3 half, float turn);
    Mesh MakeGroundMesh() const;
    std::string GetMovingName(std::size_t index) const { return "Moving" + std::to_string(index); }
    float GetLamplight(Vector3 point, Vector3 normal) const;

    Ground _ground;
    bool _isCave;
    Vector3 _middle;
    float _halfSize = 32;
    Mesh _solid, _grass, _water, _rays;
    Mesh _floor, _fences, _houses;
    std::vector<Shade> _shades;
    std::vector<Lamp> _lamps;
    struct Moving {
        Mesh mesh;
        std::function<Pose(float)> move;
    };
    std::vector<Moving> _moving;
    struct Taken {
        Vector2 middle, half;
        float turn;
    };
    std::vector<Taken> _taken;
};

} // namespace world
