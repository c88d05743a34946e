/*
 * Answers ray, sweep and overlap queries against mesh colliders with the Bullet library. A
 * CollisionMesh holds the triangles and their search tree, which several colliders can share; each
 * enabled MeshCollider adds a body with its own scale and place to the one CollisionSpace. Queries
 * first call PlaceColliders, which brings the bodies up to date at most once per frame unless
 * MoveColliders asks for it again. Layers are bit masks: a collider has the bit of its object's
 * layer, and a query passes the bits that it wants to hit.
 */
#include "engine/physics/Physics.h"

#include "engine/app/Time.h"
#include "engine/graphics/Mesh.h"
#include "engine/physics/MeshCollider.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>
#include <vector>

#include <btBulletCollisionCommon.h>

namespace engine {
namespace {

// The physics library's collision world. Only used for queries: there is no simulation.
struct CollisionSpace {
    CollisionSpace() { broadphase.m_deferedcollide = true; } // don't search for overlapping colliders

    // The order of these members matters: the dispatcher refers to the configuration, and the
    // world to all three, so they must be created before it and destroyed after it.
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btCollisionWorld world{&dispatcher, &broadphase, &configuration};
    // Plain pointers to the enabled colliders. OnDisable must remove them before a collider goes
    // away.
    std::vector<MeshCollider*> colliders;
    std::int32_t frame = -1; // frame in which colliders were last updated
};

CollisionSpace& GetSpace() {
    static CollisionSpace space;
    return space;
}

btVector3 ToBullet(Vector3 v) { return {v.x, v.y, v.z}; }
Vector3 FromBullet(const btVector3& v) { return {v.x(), v.y(), v.z()}; }

// Ignores surfaces parallel to the movement. Otherwise, an object that touches one could not slide along it.
struct NearestInTheWay : btCollisionWorld::ClosestConvexResultCallback {
    using ClosestConvexResultCallback::ClosestConvexResultCallback;
    btScalar addSingleResult(btCollisionWorld::LocalConvexResult& result, bool normalInWorldSpace) override {
        const btVector3 way = m_convexToWorld - m_convexFromWorld;
        const btVector3 normal =
            normalInWorldSpace ? result.m_hitNormalLocal
                               : result.m_hitCollisionObject->getWorldTransform().getBasis() * result.m_hitNormalLocal;
        // Also skips surfaces that the shape moves away from. For a way of (0, 0, 2), the normal
        // (0, 1, 0) gives 0, above -0.004, and is skipped; (0, 0, -1) gives -2 and counts.
        // Returning the unchanged fraction lets the sweep go on to other surfaces.
        return way.dot(normal) > -0.002f * way.length()
                   ? m_closestHitFraction
                   : ClosestConvexResultCallback::addSingleResult(result, normalInWorldSpace);
    }
};

// Moves the shape without rotating it and returns the nearest hit. The direction can have any
// length above zero, since it is normalized here.
std::optional<SurfaceHit> Sweep(const btConvexShape& shape, Vector3 from, Vector3 direction, float length,
                                std::uint32_t layers) {
    const btVector3 begin = ToBullet(from), end = ToBullet(from + Normalize(direction) * length);
    NearestInTheWay nearest(begin, end);
    // All bits are set, so that only the mask with the wanted layers decides what is hit.
    nearest.m_collisionFilterGroup = -1;
    nearest.m_collisionFilterMask = static_cast<int>(layers);
    const btQuaternion upright = btQuaternion::getIdentity();
    GetSpace().world.convexSweepTest(&shape, btTransform(upright, begin), btTransform(upright, end), nearest);
    if (!nearest.hasHit())
        return std::nullopt;
    // The fraction is relative to the whole way: 0.25 of a length of 8 is a distance of 2.
    return SurfaceHit{nearest.m_closestHitFraction * length, FromBullet(nearest.m_hitPointWorld),
                      FromBullet(nearest.m_hitNormalWorld)};
}

// Finds the nearest hit of a ray, but passes through colliders in the given transform's tree, such
// as those of the object that casts the ray. Null excludes nothing.
struct NearestButOwn : btCollisionWorld::ClosestRayResultCallback {
    NearestButOwn(const btVector3& from, const btVector3& to, const Transform* ownTree)
        : ClosestRayResultCallback(from, to), own(ownTree) {}
    bool needsCollision(btBroadphaseProxy* proxy) const override {
        // The layer test comes first, as it is cheaper than the walk through the transforms.
        if (!ClosestRayResultCallback::needsCollision(proxy))
            return false;
        const auto* const object = static_cast<const btCollisionObject*>(proxy->m_clientObject);
        // OnEnable stores the collider in the user pointer. An object in the world without one
        // would break this cast.
        return !own || !static_cast<const MeshCollider*>(object->getUserPointer())->GetTransform().IsChildOf(*own);
    }
    const Transform* own;
};

struct AnyContact : btCollisionWorld::ContactResultCallback {
    btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper*, int, int,
                             const btCollisionObjectWrapper*, int, int) override {
        // A positive distance means that there is still a gap. Touching, at 0, counts as contact.
        found = found || point.getDistance() <= 0;
        return 0;
    }
    bool found = false;
};

// Bullet reads positions through the indices without checking them, so an index past the end or a
// coordinate that isn't finite must be refused before the tree is built.
void CheckTriangles(const MeshData& data) {
    const auto isPlace = [](Vector3 v) { return std::isfinite(v.x) && std::isfinite(v.y) && std::isfinite(v.z); };
    const auto isCorner = [&](std::uint32_t index) { return index < data.positions.size(); };
    if (data.indices.size() < 3 || !std::ranges::all_of(data.positions, isPlace) ||
        !std::ranges::all_of(data.indices, isCorner))
        throw std::invalid_argument("has no triangles to run into");
}

} // namespace

// The view points into both vectors and the shape points to the view. The vectors must therefore
// not change after construction, and the shape, declared last, is destroyed first.
struct CollisionMesh::Triangles {
    std::vector<Vector3> positions;
    std::vector<std::uint32_t> indices;
    btTriangleIndexVertexArray view;
    std::unique_ptr<btBvhTriangleMeshShape> shape;
};

CollisionMesh::CollisionMesh(const MeshData& data)
    : _triangles(new Triangles{data.positions, data.indices, {}, nullptr}) {
    // If this throws, the member _triangles frees the copies made above.
    CheckTriangles(data);
    btIndexedMesh mesh;
    mesh.m_numVertices = static_cast<int>(_triangles->positions.size());
    mesh.m_vertexBase = reinterpret_cast<const unsigned char*>(_triangles->positions.data());
    mesh.m_vertexStride = sizeof(Vector3);
    // Rounds down, so one or two surplus indices at the end are ignored.
    mesh.m_numTriangles = static_cast<int>(_triangles->indices.size() / 3);
    mesh.m_triangleIndexBase = reinterpret_cast<const unsigned char*>(_triangles->indices.data());
    mesh.m_triangleIndexStride = 3 * sizeof(std::uint32_t);
    _triangles->view.addIndexedMesh(mesh);
    // Builds the search tree over the triangles, with compressed bounds. This is the expensive
    // step, which colliders avoid by sharing the mesh.
    _triangles->shape = std::make_unique<btBvhTriangleMeshShape>(&_triangles->view, true);
    _triangles->shape->setMargin(0);
}
CollisionMesh::~CollisionMesh() = default;

// A collider's presence in the collision world. The scaled shape refers to the shared triangles,
// so each collider can have its own scale without another tree.
struct MeshCollider::Body {
    explicit Body(btBvhTriangleMeshShape& triangles) : shape(&triangles, {1, 1, 1}) {
        object.setCollisionShape(&shape);
    }
    btScaledBvhTriangleMeshShape shape;
    btCollisionObject object;
    // The transform's version plus 1 at the last placement; 0 means not placed yet.
    std::uint32_t transformVersion = 0;
};

MeshCollider::MeshCollider(std::shared_ptr<const CollisionMesh> mesh) : _mesh(std::move(mesh)) {}
// The body isn't copied: the copy gets its own in OnEnable.
MeshCollider::MeshCollider(const MeshCollider& other) : Component(other), _mesh(other._mesh) {}
MeshCollider::~MeshCollider() = default;

void MeshCollider::OnEnable() {
    _body = std::make_unique<Body>(*_mesh->_triangles->shape);
    _body->object.setUserPointer(this);
    GetSpace().world.addCollisionObject(&_body->object);
    GetSpace().colliders.push_back(this);
    // Must follow addCollisionObject, which creates the broadphase handle that Place uses.
    Place();
}

void MeshCollider::OnDisable() {
    std::erase(GetSpace().colliders, this);
    // The world keeps a plain pointer to the object, so it must let go before the body is
    // destroyed.
    GetSpace().world.removeCollisionObject(&_body->object);
    _body.reset();
}

void MeshCollider::Place() {
    btBroadphaseProxy& proxy = *_body->object.getBroadphaseHandle();
    // Set before the version check, so a change of layer takes effect even if the object hasn't
    // moved. Layer 5 gives the group 32.
    proxy.m_collisionFilterGroup = static_cast<int>(1u << GetObject().GetLayer());
    proxy.m_collisionFilterMask = -1;
    const Transform& transform = GetTransform();
    if (_body->transformVersion == transform.GetVersion() + 1)
        return;
    _body->transformVersion = transform.GetVersion() + 1;
    const Quaternion rotation = transform.GetRotation();
    _body->shape.setLocalScaling(ToBullet(transform.GetLossyScale()));
    _body->object.setWorldTransform(
        btTransform(btQuaternion(rotation.x, rotation.y, rotation.z, rotation.w), ToBullet(transform.GetPosition())));
    // There is no simulation step to refresh the bounds. Without this, queries would look for the
    // collider at its old place.
    GetSpace().world.updateSingleAabb(&_body->object);
}

void Physics::PlaceColliders() {
    CollisionSpace& space = GetSpace();
    // The exchange stores the current frame and returns the earlier one, so further queries in the
    // same frame skip the loop.
    if (std::exchange(space.frame, Time::GetFrameCount()) != Time::GetFrameCount())
        for (MeshCollider* collider : space.colliders)
            collider->Place();
}

// No frame has this number, so the next query places the colliders again. Needed when objects move
// between two queries of a frame.
void Physics::MoveColliders() { GetSpace().frame = -1; }

std::optional<SurfaceHit> Physics::RayCast(Vector3 from, Vector3 direction, float length, std::uint32_t layers,
                                           const Transform* except) {
    PlaceColliders();
    const btVector3 begin = ToBullet(from), end = ToBullet(from + Normalize(direction) * length);
    NearestButOwn nearest(begin, end, except);
    nearest.m_collisionFilterGroup = -1;
    nearest.m_collisionFilterMask = static_cast<int>(layers);
    GetSpace().world.rayTest(begin, end, nearest);
    if (!nearest.hasHit())
        return std::nullopt;
    return SurfaceHit{nearest.m_closestHitFraction * length, FromBullet(nearest.m_hitPointWorld),
                      FromBullet(nearest.m_hitNormalWorld)};
}

std::optional<SurfaceHit> Physics::SphereCast(Vector3 from, float radius, Vector3 direction, float length,
                                              std::uint32_t layers) {
    PlaceColliders();
    return Sweep(btSphereShape(radius), from, direction, length, layers);
}

std::optional<SurfaceHit> Physics::CapsuleCast(Vector3 bottom, Vector3 top, float radius, Vector3 direction,
                                               float length, std::uint32_t layers) {
    PlaceColliders();
    // Bullet's capsule stands along the y axis, and its height is the distance between the centers
    // of its end spheres. With bottom.y 0.5, top.y 1.5 and radius 0.5, that is 1, for a total of
    // 2, and the sweep starts from the middle at 1.
    return Sweep(btCapsuleShape(radius, top.y - bottom.y), (bottom + top) / 2, direction, length, layers);
}

bool Physics::OverlapsBox(Vector3 middle, Vector3 halfSize, Quaternion rotation, std::uint32_t layers) {
    PlaceColliders();
    btBoxShape shape(ToBullet(halfSize));
    // Exists only for this test and is never added to the world, so other queries can't hit it.
    btCollisionObject box;
    box.setCollisionShape(&shape);
    box.setWorldTransform(btTransform(btQuaternion(rotation.x, rotation.y, rotation.z, rotation.w), ToBullet(middle)));
    AnyContact contact;
    contact.m_collisionFilterGroup = -1;
    contact.m_collisionFilterMask = static_cast<int>(layers);
    GetSpace().world.contactTest(&box, contact);
    return contact.found;
}

} // namespace engine
