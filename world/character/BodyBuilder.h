#pragma once

#include "world/tools/Solid.h"

#include <functional>
#include <string>
#include <vector>

namespace world {

// One body of one kind of surface. Only the named bones move it.
struct Layer {
    Solid solid;
    float cell;                            // the size of its triangles
    std::function<Vector2(Vector3)> place; // in the texture
    std::vector<std::string> bones;        // beginnings of their names
    float simplify = 0;                    // by so much, where nothing bends
};

// Puts the layers of a character together to one mesh on its bones.
class BodyBuilder {
public:
    explicit BodyBuilder(const Model& skeleton) : _skeleton(skeleton) {}

    void Add(const Layer& layer) {
        _solids.push_back(layer.solid);
        _layers.push_back(layer);
    }
    Mesh Build() const;

    // Gives a vertex to the nearest bones, of those whose names begin with one of `names`.
    void SetWeights(Vertex& v, const std::vector<std::string>& names) const;

private:
    float GetDistance(int bone, Vector3 p) const;
    void DropHidden(Mesh& mesh, std::size_t own) const;

    const Model& _skeleton;
    std::vector<Layer> _layers;
    std::vector<Solid> _solids;
};

} // namespace world
