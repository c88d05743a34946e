#pragma once

#include "engine/scene/Component.h"

#include <memory>

namespace engine {

struct MeshData;

// The triangles of a mesh in a form for fast collision tests.
class CollisionMesh {
public:
    // Copies the data. Throws std::invalid_argument if it has no triangles or invalid ones.
    explicit CollisionMesh(const MeshData& data);
    ~CollisionMesh();
    CollisionMesh(const CollisionMesh&) = delete;

private:
    friend class MeshCollider;
    struct Triangles;
    std::unique_ptr<Triangles> _triangles;
};

// Makes its object solid in the object's layer; see Physics. Follows the object's transform.
class MeshCollider final : public Component {
public:
    explicit MeshCollider(std::shared_ptr<const CollisionMesh> mesh);
    MeshCollider(const MeshCollider& other);
    ~MeshCollider() override;

    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Physics;
    struct Body;
    void Place();

    std::shared_ptr<const CollisionMesh> _mesh;
    std::unique_ptr<Body> _body; // null while disabled
};

} // namespace engine
