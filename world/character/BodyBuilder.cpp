/*
 * Turns layers of solids into one skinned mesh. Build meshes each layer within its own box, drops
 * what other layers cover, simplifies the rest if asked to, and then gives the remaining vertices
 * their texture place, shade and bone weights. Covering and shading depend on all the layers, so
 * add every layer before calling Build.
 */
#include "world/character/BodyBuilder.h"

#include "world/character/Shapes.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

// Samples a grid around the body; a solid must lie within it. A point is at most 35 mm from the
// nearest sample, less than a step, so thin shapes aren't missed, and the margin of one step
// encloses them fully.
engine::Bounds FindLayerBox(const Solid& solid) {
    constexpr float step = 0.04f;
    Vector3 min{9, 9, 9}, max{-9, -9, -9};
    for (float x = -0.48f; x < 0.5f; x += step)
        for (float y = -0.04f; y < 1.56f; y += step)
            for (float z = -0.4f; z < 0.3f; z += step)
                if (solid({x, y, z}) < step) {
                    min = {std::min(min.x, x), std::min(min.y, y), std::min(min.z, z)};
                    max = {std::max(max.x, x), std::max(max.y, y), std::max(max.z, z)};
                }
    const Vector3 margin = Vector3::One() * step;
    return engine::Bounds::FromMinMax(min - margin, max + margin);
}

// A vertex left in a narrow crease would darken the large triangles around it, so it gets their normal.
void FitNormals(Mesh& mesh) {
    std::vector<Vector3> sums(mesh.vertices.size());
    for (auto corner = mesh.indices.begin(); corner != mesh.indices.end(); corner += 3) {
        const Vector3 a = mesh.vertices[corner[0]].position;
        // Its length is twice the triangle's area, so large triangles count more.
        const Vector3 turned = Cross(mesh.vertices[corner[1]].position - a, mesh.vertices[corner[2]].position - a);
        const Vector3 out =
            mesh.vertices[corner[0]].normal + mesh.vertices[corner[1]].normal + mesh.vertices[corner[2]].normal;
        for (int i = 0; i < 3; ++i)
            sums[corner[i]] += Dot(turned, out) < 0 ? -turned : turned;
    }
    constexpr float straight = 0.94f; // the cosine of 20 degrees
    for (std::size_t i = 0; i < sums.size(); ++i)
        if (Dot(mesh.vertices[i].normal, sums[i]) < straight * Length(sums[i]))
            mesh.vertices[i].normal = Normalize(sums[i]);
}

} // namespace

Mesh BodyBuilder::Build() const {
    Mesh result;
    const Solid all = Join(_solids);
    for (std::size_t i = 0; i < _layers.size(); ++i) {
        const Layer& layer = _layers[i];
        const engine::Bounds box = FindLayerBox(layer.solid);
        Mesh mesh = MakeMesh(layer.solid, box.Min(), box.Max(), layer.cell);
        // `i` must be the layer's index in both lists, which Add fills together.
        DropHidden(mesh, i);
        if (layer.simplify > 0) {
            mesh.Simplify(layer.simplify);
            FitNormals(mesh);
        }
        // Comes last, as the shade needs the final positions and normals.
        for (Vertex& v : mesh.vertices) {
            v.uv = layer.place(v.position);
            v.color = GetCreaseShade(all, v);
            SetWeights(v, layer.bones);
        }
        result.Append(mesh);
    }
    return result;
}

// At least one bone must match on the vertex's side, or the weights would be divided by zero.
// Negative x is the left side.
void BodyBuilder::SetWeights(Vertex& v, const std::vector<std::string>& names) const {
    constexpr float softness = 0.016f;
    std::vector<std::pair<float, int>> near;
    for (int i = _skeleton.firstBone + 1; i < static_cast<int>(_skeleton.nodes.size()); ++i) {
        const std::string& bone = _skeleton.nodes[i].name;
        if (bone.starts_with(v.position.x < 0 ? "Right" : "Left"))
            continue; // skips bones of the other side, as the legs are close to each other
        if (std::any_of(names.begin(), names.end(), [&](const std::string& name) { return bone.starts_with(name); }))
            near.emplace_back(GetDistance(i, v.position), i);
    }
    std::sort(near.begin(), near.end());
    float sum = 0;
    for (std::size_t i = 0; i < std::min<std::size_t>(near.size(), 4); ++i) {
        v.bones[i] = static_cast<std::uint16_t>(near[i].second - _skeleton.firstBone);
        // The nearest bone gets 1, one that is 16 mm further away 0.37, and beyond about 63 mm the
        // weight is cut to 0. The first two alone would end up as 0.73 and 0.27.
        v.weights[i] = std::exp((near[0].first - near[i].first) / softness);
        if (v.weights[i] < 0.02f)
            v.weights[i] = 0;
        sum += v.weights[i];
    }
    for (float& weight : v.weights)
        weight /= sum;
}

// Returns the distance to the line from a bone to its first child. The last bone of a chain extends in the direction of
// its parent.
float BodyBuilder::GetDistance(int bone, Vector3 p) const {
    const Vector3 from = _skeleton.GetPosition(bone);
    Vector3 to = from + _skeleton.nodes[bone].position * 0.8f;
    // Relies on children coming after their parents in the list.
    for (std::size_t i = bone + 1; i < _skeleton.nodes.size(); ++i)
        if (_skeleton.nodes[i].parent == bone) {
            to = _skeleton.GetPosition(static_cast<int>(i));
            break;
        }
    if (_skeleton.nodes[bone].name == "Head")
        to = from + Vector3{0, 0.3f, 0};
    // A cone without thickness is a line.
    return Cone(from, 0, to, 0)(p);
}

// Removes triangles that lie deep below other layers.
void BodyBuilder::DropHidden(Mesh& mesh, std::size_t own) const {
    const auto isHidden = [&](std::uint32_t index) {
        for (std::size_t i = 0; i < _solids.size(); ++i)
            if (i != own && _solids[i](mesh.vertices[index].position) < -0.018f)
                return true;
        return false;
    };
    std::vector<std::uint32_t> seen;
    for (auto corner = mesh.indices.begin(); corner != mesh.indices.end(); corner += 3)
        if (!std::all_of(corner, corner + 3, isHidden))
            seen.insert(seen.end(), corner, corner + 3);
    mesh.indices = std::move(seen);
    mesh.DropUnusedVertices();
}

} // namespace world
