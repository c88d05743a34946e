#pragma once

#include "world/scenery/Scenery.h"

#include <functional>
#include <string>
#include <vector>

namespace world {

// The ground's material: grass and paving are blended over earth.
struct Cover {
    static constexpr float grass = 0, earth = 0.5f, stone = 1;
};
struct GroundPoint {
    float height = 0;
    Color color;
    float cover = Cover::grass;
};

// Builds a map from a ground function and the objects placed on it. Static objects are merged into a few meshes, one
// for each square, so that those out of view can be culled.
//
// A vertex's uv is the lamplight that it receives, and its emission or the pattern of its surface (`Surface`); the
// map's shaders apply the time of day. The alpha of its colour is 0 if it is never faded out for the camera, like low
// objects. Objects that are faded out as a whole have their position in uv1, and a quarter of their width as alpha.
class Site {
public:
    using Ground = std::function<GroundPoint(float x, float z)>;

    // `isCave`: omits the sky, and the distant ground outside the walkable area.
    explicit Site(Ground ground, bool isCave = false) : _ground(std::move(ground)), _isCave(isCave) {}
    // Sets the site's centre on the map, and the distance from there to the ends of the walkable area. All other
    // coordinates are relative to the centre.
    void SetPlace(Vector3 middle, float halfSize) {
        _middle = middle;
        _halfSize = halfSize;
    }
    float GetHalfSize() const { return _halfSize; }

    float GetHeight(float x, float z) const { return _ground(x, z).height; }
    GroundPoint GetPoint(float x, float z) const; // including the shade of placed objects
    // Returns whether the position is free of objects.
    bool IsFree(float x, float z) const;
    // Returns whether a character of this radius can walk straight from one position to the other.
    bool IsOpen(Vector2 from, Vector2 to, float radius) const;

    // Places an object on the ground; at.y raises it. `shade` is the radius in which it darkens the ground.
    void Place(const Mesh& thing, Vector3 at, float turn = 0, float scale = 1, Color tint = Color::White(),
               float shade = 0);
    // Places an object so that its whole length follows the ground, such as a fence.
    void Lay(const Mesh& thing, Vector3 at, float turn);
    // Places a low object with a collider.
    void PlaceThing(const Mesh& thing, Vector3 at, float turn, Vector2 half, float scale = 1);
    // Returns the position of a point of an object that is placed at `at`. `offset` is relative to the object's centre.
    Vector3 GetPlace(Vector3 at, float turn, Vector3 offset) const;
    void Add(const Mesh& mesh);
    // Adds grass and flowers where the ground is green and free. Call it after placing everything else. `tufts` is the
    // count for completely green land; the density decreases with the distance from the road.
    void Sow(std::uint32_t seed, int tufts, const std::vector<Vector2>& road, const std::vector<Color>& flowers,
             float height = 1);
    void AddGrass(const Mesh& mesh) { _grass.Append(mesh); }
    void SetWater(Mesh mesh) { _water = std::move(mesh); }
    // Sets what is seen outside a cave. Its light depends on the time of day, unlike that of the cave.
    void SetView(Mesh mesh) { _view = std::move(mesh); }
    // Adds a sunbeam through leaves or a hole, from a point above down to the ground.
    void AddRay(Vector3 from, Vector3 to, float width);
    void AddShade(float x, float z, float radius, float strength = 0.5f) {
        _shades.push_back({x, z, radius, strength});
    }
    void AddLamp(Vector3 at, float radius, float strength = 1) { _lamps.push_back({at, radius, strength}); }

    // Invisible colliders. A fence only stops characters, a house also stops the camera.
    void AddFence(const std::vector<Vector2>& line, float height = 4);
    void AddTrunk(float x, float z, float radius);
    void AddHouse(Vector3 middle, Vector3 half, float turn) { AddWalls(_houses, middle, half, turn); }
    void AddBlock(Vector3 middle, Vector2 half, float turn); // for an object that players can't step over
    // Adds a fence along the edge of a shape, where the function changes its sign.
    void AddFence(const std::function<float(float x, float z)>& shape, float cell = 0.8f);
    // Keeps an area free of grass without blocking characters.
    void KeepFree(Vector3 middle, Vector2 half, float turn) { _taken.push_back({{middle.x, middle.z}, half, turn}); }
    // Adds a walkable surface.
    void AddFloor(const Mesh& mesh) { _floor.Append(mesh); }

    // Adds an object with a looping animation. `move` returns its position and rotation at each fraction of
    // `lifeLength`, and ends where it begins.
    struct Pose {
        Vector3 position, turn;
    };
    void AddMoving(Mesh mesh, std::function<Pose(float part)> move);
    static constexpr float lifeLength = 24; // duration of the loop, in seconds

    Model MakeModel() const;
    Model MakeLife() const; // the animations of all moving objects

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
    Mesh _solid, _grass, _water, _rays, _view;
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

// Marks objects below shoulder height, which hide no players, so that they are never faded out for the camera. `lift`
// is the height of the object's origin above the ground.
Mesh MarkLow(Mesh thing, float scale = 1, float lift = 0);

} // namespace world
