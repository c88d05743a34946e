#pragma once

#include "engine/scene/Component.h"

#include <memory>

namespace engine {

struct MeshData;

// The triangles of a mesh, prepared for finding what they are in the way of.
class CollisionMesh {
public:
    // Copies what it needs. Throws std::invalid_argument for what has no triangles or broken ones.
    explicit CollisionMesh(const MeshData& data);
    ~CollisionMesh();
    CollisionMesh(const CollisionMesh&) = delete;

private:
    friend class MeshCollider;
    struct Triangles;
    std::unique_ptr<Triangles> _triangles;
};

// Makes its object solid, in the object's layer; see Physics. It follows when the object moves.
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
    std::unique_ptr<Body> _body; // while it is enabled
};

} // namespace engine
