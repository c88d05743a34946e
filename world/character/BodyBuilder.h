#pragma once

#include "world/tools/Solid.h"

#include <functional>
#include <string>
#include <vector>

namespace world {

// A solid with a single material. Only the named bones move it.
struct Layer {
    Solid solid;
    float cell;                            // approximate size of its triangles
    std::function<Vector2(Vector3)> place; // UV coordinates
    std::vector<std::string> bones;        // prefixes of the bones' names
    float simplify = 0;                    // maximum error in metres, only for rigid parts; 0: not simplified
};

// Merges the layers of a character into one mesh, skinned to its skeleton.
class BodyBuilder {
public:
    explicit BodyBuilder(const Model& skeleton) : _skeleton(skeleton) {}

    void Add(const Layer& layer) {
        _solids.push_back(layer.solid);
        _layers.push_back(layer);
    }
    Mesh Build() const;

    // Assigns a vertex to the nearest bones whose names begin with one of `names`.
    void SetWeights(Vertex& v, const std::vector<std::string>& names) const;

private:
    float GetDistance(int bone, Vector3 p) const;
    void DropHidden(Mesh& mesh, std::size_t own) const;

    const Model& _skeleton;
    std::vector<Layer> _layers;
    std::vector<Solid> _solids;
};

} // namespace world
