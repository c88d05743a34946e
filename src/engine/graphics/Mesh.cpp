/*
 * Prepares mesh data on the CPU and uploads it to OpenGL. MeshData can compute normals and append
 * coarser index ranges before a Mesh is made from it. The Mesh validates the data, measures bounds
 * for the whole, for bones and for pieces, and fills three buffers: shape (position and normal),
 * surface (colours, UVs and bone weights) and indices. Set runs these steps in a fixed order,
 * because it finally drops the vertex lists of meshes that aren't readable.
 */
#include "engine/graphics/Mesh.h"

#include "engine/graphics/Graphics.h"
#include "engine/graphics/VertexAttributes.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <stdexcept>

#include <epoxy/gl.h>
#include <meshoptimizer.h>

namespace engine {
namespace {

// Negative extents mark bounds without any point. Zero extents would be the valid bounds of a
// single point.
constexpr Bounds kNoBounds{{}, {-1, -1, -1}};

void EncapsulatePoint(Bounds& bounds, Vector3 point) {
    if (bounds.extents.x < 0) {
        bounds = {point, {}};
        return;
    }
    const Vector3 min = bounds.Min(), max = bounds.Max();
    bounds = Bounds::FromMinMax({std::min(min.x, point.x), std::min(min.y, point.y), std::min(min.z, point.z)},
                                {std::max(max.x, point.x), std::max(max.y, point.y), std::max(max.z, point.z)});
}

// Splits triangles into those that must be kept when simplifying the mesh, and the rest. Kept are those that a morph
// deforms strongly, such as eyelids, and those at sharp colour edges.
std::pair<std::vector<std::uint32_t>, std::vector<std::uint32_t>> PartNeededTriangles(
    const MeshData& data, const std::vector<std::uint32_t>& triangles) {
    constexpr float most = 0.5f;   // maximum stretch of an edge by a morph, relative to its length
    constexpr int mostColor = 100; // maximum difference per colour channel; soft gradients differ less
    std::vector<bool> isNeeded(triangles.size() / 3);
    // The next corner of the same triangle: corner 3 leads to 4, but 5 leads back to 3. So each
    // corner stands for one edge, and corner / 3 is its triangle.
    const auto getNext = [&](std::size_t corner) { return triangles[corner % 3 < 2 ? corner + 1 : corner - 2]; };
    for (std::size_t i = 0; i < triangles.size() && !data.colors.empty(); ++i) {
        const Color32 a = data.colors[triangles[i]], b = data.colors[getNext(i)];
        if (std::max({std::abs(a.r - b.r), std::abs(a.g - b.g), std::abs(a.b - b.b)}) > mostColor)
            isNeeded[i / 3] = true;
    }
    std::vector<Vector3> moves;
    for (const MorphTargetData& morph : data.morphs) {
        moves.assign(data.positions.size(), {});
        // A morph lists only some vertices, so the others keep the zero set above.
        for (const MorphDelta& delta : morph.deltas)
            moves[delta.vertex] = delta.position;
        for (std::size_t i = 0; i < triangles.size(); ++i) {
            const std::uint32_t a = triangles[i], b = getNext(i);
            // Only the difference between both ends counts, so an edge that moves as a whole isn't
            // stretched. With an edge of length 2, the ends must move by more than 1 relative to
            // each other.
            if (Length(moves[a] - moves[b]) > most * Length(data.positions[a] - data.positions[b]))
                isNeeded[i / 3] = true;
        }
    }
    std::vector<std::uint32_t> needed, rest;
    for (std::size_t i = 0; i < triangles.size(); ++i)
        (isNeeded[i / 3] ? needed : rest).push_back(triangles[i]);
    return {std::move(needed), std::move(rest)};
}

// Returns the vertices in a pose with all joints bent. In the rest pose, a straight limb would be simplified too much.
std::vector<Vector3> BendJoints(const MeshData& data, std::span<const int> boneParents) {
    constexpr std::size_t deepest = 256; // maximum depth, in case the file's hierarchy has a cycle
    if (data.boneWeights.empty())
        return data.positions;
    const Quaternion turn = Quaternion::AngleAxis(45, {1, 1, 1}); // with a diagonal axis, limbs along X, Y or Z bend
    std::vector<Matrix4x4> turns, bones;
    for (const Matrix4x4& bindPose : data.bindPoses) {
        // A bind pose leads from mesh space to the bone's space, so its inverse puts the bone's
        // origin at the joint in the mesh.
        const Vector3 joint = Inverse(bindPose).MultiplyPoint3x4({});
        // The translation makes the joint the fixed point of the rotation: turn * joint + (joint -
        // turn * joint) = joint.
        turns.push_back(Matrix4x4::TRS(joint - turn * joint, turn, Vector3::One()));
    }
    for (std::size_t i = 0; i < turns.size(); ++i) {
        bones.push_back(turns[i]);
        int parent = boneParents[i];
        // Ancestors are multiplied from the left, so a bone's own turn is applied first and its
        // parents' turns then carry it along. For a chain 0, 1, 2 the result is turns[0] *
        // turns[1] * turns[2]. A negative parent ends the chain.
        for (std::size_t depth = 0; parent >= 0 && depth < deepest; ++depth, parent = boneParents[parent])
            bones[i] = turns[parent] * bones[i];
    }
    std::vector<Vector3> bent;
    for (std::size_t i = 0; i < data.positions.size(); ++i) {
        Vector3 position;
        // Slots without weight must be skipped, because Check accepts any bone number in them.
        for (int k = 0; k < 4; ++k)
            if (const float weight = data.boneWeights[i].weights[k]; weight > 0)
                position += bones[data.boneWeights[i].bones[k]].MultiplyPoint3x4(data.positions[i]) * weight;
        bent.push_back(position);
    }
    return bent;
}

} // namespace

// Only triangles that share a vertex index are smoothed together. Call this before
// AddCoarserParts, or the triangles of the coarser levels are added to the sums as well.
void MeshData::ComputeNormals() {
    normals.assign(positions.size(), {});
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
        const Vector3 a = positions[indices[i]], b = positions[indices[i + 1]], c = positions[indices[i + 2]];
        const Vector3 normal = Cross(b - a, c - a);
        for (std::size_t corner = 0; corner < 3; ++corner)
            normals[indices[i + corner]] += normal;
    }
    // Each normal is now the sum of those of the adjacent triangles, weighted by area.
    for (Vector3& normal : normals) {
        // Vertices without a triangle, or only with triangles of no area, have length 0 and point
        // up instead of causing a division by zero.
        const float length = Length(normal);
        normal = length > 0 ? normal / length : Vector3::Up();
    }
}

// Appends the triangles of each coarser level to `indices`. The vertices don't change, so all
// levels share them. Submeshes that already have levels are skipped.
void MeshData::AddCoarserParts(std::span<const int> boneParents) {
    constexpr std::size_t coarsest = 8; // the coarsest level has 1/8 of the triangles
    std::vector<Vector3> bent;
    for (SubMesh& part : subMeshes) {
        if (part.topology != MeshTopology::Triangles || !part.coarser.empty() || part.indexCount == 0)
            continue;
        if (bent.empty()) // calculated only if a submesh needs levels of detail
            bent = BendJoints(*this, boneParents);
        // Taken anew for each submesh, since the insertions below can invalidate iterators. The
        // triangles are copied before anything is inserted.
        const auto first = indices.begin() + part.firstIndex;
        const auto [needed, rest] = PartNeededTriangles(*this, {first, first + part.indexCount});
        std::size_t last = rest.size();
        // Each level is simplified from the full detail, not from the level before, so errors
        // don't add up. With 2400 indices in `rest`, the targets are 1200, 800, 600 and so on down
        // to 300.
        for (std::size_t share = 2; share <= coarsest; ++share) {
            // meshopt_simplify needs room for as many indices as it is given, even if the result
            // is much smaller.
            std::vector<std::uint32_t> fewer(rest.size());
            float error = 0;
            // Borders are locked so that the simplified triangles still meet the needed ones and
            // the neighbouring submeshes without gaps.
            fewer.resize(meshopt_simplify(fewer.data(), rest.data(), rest.size(), &bent.data()->x, bent.size(),
                                          sizeof bent[0], rest.size() / share, 1, meshopt_SimplifyLockBorder, &error));
            // After a level with 1000 indices, the next must have fewer than 950. This also ends
            // the loop at once if `rest` is empty.
            if (fewer.size() >= last * 19 / 20) // hardly any further reduction is possible
                break;
            last = fewer.size();
            // The error is relative to the size of the mesh; the scale converts it to mesh units.
            error *= meshopt_simplifyScale(&bent.data()->x, bent.size(), sizeof bent[0]);
            // Must come before the insertions, because the current size of `indices` is where this
            // level starts.
            part.coarser.push_back({static_cast<std::int32_t>(indices.size()),
                                    static_cast<std::int32_t>(needed.size() + fewer.size()), error});
            indices.insert(indices.end(), needed.begin(), needed.end());
            indices.insert(indices.end(), fewer.begin(), fewer.end());
        }
    }
}

Mesh::Mesh(MeshData data, bool readable) : _readable(readable) {
    // Checked before any buffer exists: if a constructor throws, the destructor doesn't run and
    // the buffers would leak. Set checks again for later calls.
    Check(data);
    glGenBuffers(1, &_shapeBuffer);
    glGenBuffers(1, &_surfaceBuffer);
    glGenBuffers(1, &_indexBuffer);
    // The vertex array refers to the buffers, not to their content, so it can be created before
    // Set fills them and stays valid when Set replaces the data.
    _vertexArray = CreateVertexArray(_shapeBuffer);
    Set(std::move(data));
}

Mesh::~Mesh() {
    if (!Graphics::IsRunning())
        return;
    glDeleteVertexArrays(1, &_vertexArray);
    const std::uint32_t buffers[] = {_shapeBuffer, _surfaceBuffer, _indexBuffer};
    glDeleteBuffers(3, buffers);
}

void Mesh::Check(const MeshData& data) const {
    const std::size_t count = data.positions.size();
    // Optional lists are either empty or have one entry per vertex.
    const auto fits = [count](const auto& list) { return list.empty() || list.size() == count; };
    if (!fits(data.normals) || !fits(data.tangents) || !fits(data.colors) || !fits(data.uvs) || !fits(data.uvs1) ||
        !fits(data.boneWeights))
        throw std::invalid_argument("a mesh has lists of different lengths");
    if (std::any_of(data.indices.begin(), data.indices.end(), [count](std::uint32_t index) { return index >= count; }))
        throw std::invalid_argument("a mesh has an index without a vertex");
    if (data.bindPoses.size() > mostBones)
        throw std::invalid_argument("a mesh has more than 256 bones");
    for (const BoneWeight& weight : data.boneWeights)
        for (int i = 0; i < 4; ++i)
            if (weight.bones[i] >= data.bindPoses.size() && weight.weights[i] != 0)
                throw std::invalid_argument("a mesh has a weight without a bone");
    // The signs are checked first, and the sum is calculated as size_t, where two large 32-bit
    // values can't overflow.
    const auto hasIndices = [&data](const auto& part) {
        return part.firstIndex >= 0 && part.indexCount >= 0 &&
               static_cast<std::size_t>(part.firstIndex) + static_cast<std::size_t>(part.indexCount) <=
                   data.indices.size();
    };
    for (const SubMesh& part : data.subMeshes)
        if (!hasIndices(part) || !std::ranges::all_of(part.coarser, hasIndices))
            throw std::invalid_argument("a mesh has a part without indices");
    for (const MorphTargetData& morph : data.morphs)
        for (const MorphDelta& delta : morph.deltas)
            if (delta.vertex >= count)
                throw std::invalid_argument("a morph moves a vertex that isn't there");
}

// Replaces the whole content. If Check throws, the previous content is still intact.
void Mesh::Set(MeshData data) {
    Check(data);
    _data = std::move(data);
    // Shared by all meshes, so a version identifies one call of Set on one mesh, until the counter
    // wraps around.
    static std::uint32_t lastVersion = 0;
    _version = ++lastVersion;
    // Stored separately, because the positions may be dropped below.
    _vertexCount = static_cast<std::int32_t>(_data.positions.size());
    if (_data.subMeshes.empty())
        _data.subMeshes.push_back({0, static_cast<std::int32_t>(_data.indices.size())});
    _bounds = kNoBounds;
    for (const Vector3 position : _data.positions)
        EncapsulatePoint(_bounds, position);
    // A mesh without vertices must not keep the negative marker.
    if (_bounds.extents.x < 0)
        _bounds = {};
    MeasureBones();
    MeasurePieces();
    Upload();
    if (_readable)
        return;
    // Bind poses, submeshes and morphs stay available even if the mesh isn't readable;
    // GetMorphIndex needs the morphs' names.
    MeshData rest;
    rest.bindPoses = std::move(_data.bindPoses);
    rest.subMeshes = std::move(_data.subMeshes);
    rest.morphs = std::move(_data.morphs);
    _data = std::move(rest);
}

// Measures each bone's vertices in the bone's own space, so the bounds can move with the bone. A
// vertex counts fully for every bone with a positive weight. Bones without vertices keep negative
// extents.
void Mesh::MeasureBones() {
    _boneBounds.assign(_data.bindPoses.size(), kNoBounds);
    for (std::size_t i = 0; i < _data.boneWeights.size(); ++i)
        for (int k = 0; k < 4; ++k)
            if (_data.boneWeights[i].weights[k] > 0) {
                const std::uint16_t bone = _data.boneWeights[i].bones[k];
                EncapsulatePoint(_boneBounds[bone], _data.bindPoses[bone].MultiplyPoint3x4(_data.positions[i]));
            }
}

// Pieces are runs of pieceSize indices, regardless of submeshes. Skinned and morphed meshes have
// none, since their vertices leave the measured positions. If pieceSize were 300, 1000 indices
// would give 4 pieces, the last with 100. With 900 there would be 4 as well, but the last would
// keep its negative extents.
void Mesh::MeasurePieces() {
    _pieceBounds.clear();
    if (_data.indices.size() <= 2 * pieceSize || !_data.bindPoses.empty() || !_data.morphs.empty())
        return;
    _pieceBounds.assign(_data.indices.size() / pieceSize + 1, kNoBounds);
    for (std::size_t i = 0; i < _data.indices.size(); ++i)
        EncapsulatePoint(_pieceBounds[i / pieceSize], _data.positions[_data.indices[i]]);
}

void Mesh::Upload() {
    const std::size_t count = _data.positions.size();
    _shape.resize(count);
    std::vector<SurfaceVertex> surface(count);
    for (std::size_t i = 0; i < count; ++i) {
        _shape[i] = {_data.positions[i], _data.normals.empty() ? Vector3::Up() : _data.normals[i]};
        SurfaceVertex& vertex = surface[i];
        vertex.color = _data.colors.empty() ? Color32() : _data.colors[i];
        vertex.uv = _data.uvs.empty() ? Vector2() : _data.uvs[i];
        vertex.uv1 = _data.uvs1.empty() ? Vector2() : _data.uvs1[i];
        const BoneWeight weight = _data.boneWeights.empty() ? BoneWeight() : _data.boneWeights[i];
        for (int k = 0; k < 4; ++k) {
            // An unused slot can hold a bone number that doesn't exist, so it becomes bone 0.
            vertex.bones[k] = weight.weights[k] != 0 ? weight.bones[k] : std::uint16_t{0};
            // Maps 0 to 1 onto the full 16-bit range, so 0.5 becomes 32768. Without the clamp, a
            // weight above 1 would wrap around to a small one.
            vertex.weights[k] =
                static_cast<std::uint16_t>(std::lround(std::clamp(weight.weights[k], 0.f, 1.f) * 65535));
        }
    }
    // Indices are uploaded through GL_ARRAY_BUFFER, too, because binding GL_ELEMENT_ARRAY_BUFFER
    // would change whichever vertex array is currently bound.
    const auto fill = [](std::uint32_t buffer, const auto& list) {
        glBindBuffer(GL_ARRAY_BUFFER, buffer);
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(list.size() * sizeof list[0]), list.data(),
                     GL_STATIC_DRAW);
    };
    fill(_shapeBuffer, _shape);
    fill(_surfaceBuffer, surface);
    fill(_indexBuffer, _data.indices);
    // Only morphs need the shape on the CPU after the upload.
    if (_data.morphs.empty())
        _shape = {};
}

// The index buffer's binding is stored in the vertex array, so that must be bound first. Each
// attribute remembers the GL_ARRAY_BUFFER bound when it is set, so the shape attributes must come
// before the switch to the surface buffer. Passing another shape buffer gives an array that shares
// surface and indices.
std::uint32_t Mesh::CreateVertexArray(std::uint32_t shapeBuffer) const {
    std::uint32_t result = 0;
    glGenVertexArrays(1, &result);
    glBindVertexArray(result);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indexBuffer);
    glBindBuffer(GL_ARRAY_BUFFER, shapeBuffer);
    SetVertexAttribute(VertexAttribute::Position, 3, GL_FLOAT, sizeof(ShapeVertex), offsetof(ShapeVertex, position));
    SetVertexAttribute(VertexAttribute::Normal, 3, GL_FLOAT, sizeof(ShapeVertex), offsetof(ShapeVertex, normal));
    glBindBuffer(GL_ARRAY_BUFFER, _surfaceBuffer);
    constexpr std::size_t size = sizeof(SurfaceVertex);
    SetVertexAttribute(VertexAttribute::Color, 4, GL_UNSIGNED_BYTE, size, offsetof(SurfaceVertex, color));
    SetVertexAttribute(VertexAttribute::Uv, 2, GL_FLOAT, size, offsetof(SurfaceVertex, uv));
    SetVertexAttribute(VertexAttribute::Uv1, 2, GL_FLOAT, size, offsetof(SurfaceVertex, uv1));
    SetVertexAttribute(VertexAttribute::Weights, 4, GL_UNSIGNED_SHORT, size, offsetof(SurfaceVertex, weights));
    const auto bones = static_cast<std::uint32_t>(VertexAttribute::Bones);
    glEnableVertexAttribArray(bones);
    glVertexAttribIPointer(bones, 4, GL_UNSIGNED_SHORT, size,
                           reinterpret_cast<const void*>(offsetof(SurfaceVertex, bones)));
    glBindVertexArray(0);
    return result;
}

// Returns -1 if there is no such morph, and the first one if several share the name.
std::int32_t Mesh::GetMorphIndex(std::string_view name) const {
    const auto found = std::find_if(_data.morphs.begin(), _data.morphs.end(),
                                    [name](const MorphTargetData& morph) { return morph.name == name; });
    return found != _data.morphs.end() ? static_cast<std::int32_t>(found - _data.morphs.begin()) : -1;
}

} // namespace engine
