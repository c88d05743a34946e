#pragma once

#include "engine/math/Matrix.h"
#include "world/tools/Picture.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace world {

using engine::Quaternion;

struct Vertex {
    Vector3 position, normal;
    Vector2 uv;
    Color color;
    std::array<std::uint16_t, 4> bones{};
    std::array<float, 4> weights{};
    Vector2 uv1{}; // for shaders that need a second UV set
};

// A morph target: offsets of all vertices. Missing ones at the end are 0.
struct Morph {
    std::string name;
    std::vector<Vector3> moves;
};

// A triangle mesh in the engine's coordinates, clockwise as seen from outside.
struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<Morph> morphs;

    void Append(const Mesh& other); // ignores the morphs of `other`
    // Simplifies the mesh with at most this geometric error. Only for rigid meshes: a smooth pipe loses the rings that
    // it needs to bend.
    void Simplify(float error);
    void DropUnusedVertices();
    void AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) { indices.insert(indices.end(), {a, b, c}); }
};

struct Node {
    std::string name;
    int parent = -1; // index of the parent, which must come first
    Vector3 position;
    int mesh = -1;
    int solidLayer = -1; // if set, the mesh is an invisible collider in this layer
    int layer = 0;       // of a visible mesh
    bool castsShadows = true;
};

struct Track {
    enum Kind { Position, Rotation, Morphs } kind;
    int node;
    std::vector<float> values; // one for each of the clip's times
};

struct Clip {
    std::string name;
    bool loops = true;
    std::vector<float> times;
    std::vector<Track> tracks;
};

// A model, or an animation if it has no meshes. The bones of all skinned meshes are the nodes from `firstBone` on.
struct Model {
    std::vector<Node> nodes;
    std::vector<Mesh> meshes;
    std::vector<std::string> materials; // one for each mesh
    std::vector<Clip> clips;
    int firstBone = -1; // -1: no bones

    Vector3 GetPosition(int node) const; // relative to the root
    int Find(const std::string& name) const;
    std::vector<std::uint8_t> ToGlb() const;
};

} // namespace world
