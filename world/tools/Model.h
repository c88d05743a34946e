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
    Vector2 uv1{}; // for shaders that want one
};

// Moves of all vertices; those at the end that it doesn't have stay where they are.
struct Morph {
    std::string name;
    std::vector<Vector3> moves;
};

// Triangles in the engine's own space, clockwise as seen from outside.
struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<Morph> morphs;

    void Append(const Mesh& other); // without its morphs
    // Leaves out what changes the shape by less than that. For what doesn't bend: a smooth pipe loses its rings.
    void Simplify(float error);
    void DropUnusedVertices();
    void AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) { indices.insert(indices.end(), {a, b, c}); }
};

struct Node {
    std::string name;
    int parent = -1; // comes before it
    Vector3 position;
    int mesh = -1;
    int solidLayer = -1; // else the mesh isn't seen, but in the way, in that layer
    int layer = 0;       // of a mesh that is seen
    bool castsShadows = true;
};

struct Track {
    enum Kind { Position, Rotation, Morphs } kind;
    int node;
    std::vector<float> values; // for each of the clip's times
};

struct Clip {
    std::string name;
    bool loops = true;
    std::vector<float> times;
    std::vector<Track> tracks;
};

// A model or, without meshes, a motion. The bones of all skinned meshes are the nodes from `firstBone` on.
struct Model {
    std::vector<Node> nodes;
    std::vector<Mesh> meshes;
    std::vector<std::string> materials; // of each mesh
    std::vector<Clip> clips;
    int firstBone = -1; // none

    Vector3 GetPosition(int node) const; // from the root
    int Find(const std::string& name) const;
    std::vector<std::uint8_t> ToGlb() const;
};

} // namespace world
