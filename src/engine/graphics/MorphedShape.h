#pragma once

#include <cstdint>
#include <span>

namespace engine {

class Mesh;

// Vertices of a mesh with morphs applied, for a single renderer. Only recalculated when a weight changes.
class MorphedShape {
public:
    explicit MorphedShape(const Mesh& mesh);
    ~MorphedShape();
    MorphedShape(const MorphedShape&) = delete;

    void Update(const Mesh& mesh, std::span<const float> weights);
    std::uint32_t GetVertexArray() const { return _vertexArray; }

private:
    std::uint32_t _vertexArray = 0, _buffer = 0;
};

} // namespace engine
