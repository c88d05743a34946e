/*
 * Loads particles and colliders from a binary file and runs one simulation step for each
 * SkeletalUpdate. A step first reads the animated pose from the skeleton: rest positions for the
 * particles and world shapes for the colliders. It then moves the particles freely, pulls them
 * back to what stiffness, colliders and bone lengths allow, and finally turns the bones to match.
 * No bone is turned until all particles are final, because the rest positions and shapes must come
 * from the pose without physics. The skeleton must be set before loading, since bones are looked
 * up by name.
 */
#include "platform/skeleton/PhysicsBoneController.h"

#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/DataFile.h"
#include "engine/app/Time.h"
#include "engine/scene/Transform.h"
#include "platform/skeleton/Bone.h"
#include "platform/skeleton/Skeleton.h"

#include <algorithm>
#include <cstring>
#include <string>

namespace game {
namespace {

using engine::Vector3;

// Bytes that LoadForVersion1_0 reads or skips for one record. Change these together with the reads
// there: a collider is four 4-byte values, two vectors of 12, a short, a byte and one skipped
// byte, which makes 44.
constexpr std::int32_t kParticleSize = 68;
constexpr std::int32_t kColliderSize = 44;

// Shared ownership keeps a bone alive after the skeleton has dropped it, so FollowSkeleton can
// still read its index and name.
std::shared_ptr<Bone> ShareBone(Bone* bone) { return bone ? bone->shared_from_this() : nullptr; }

// Returns null if no bone has this name.
std::shared_ptr<Bone> FindNamedBone(const Skeleton& skeleton, std::span<const std::uint8_t> bytes,
                                    std::int32_t offset) {
    // The offset counts from the start of the whole file, not from the record. An offset equal to
    // the size passes and gives an empty name, hence no bone.
    if (offset < 0 || static_cast<std::size_t>(offset) > bytes.size())
        throw OutOfRangeError();
    const std::span<const std::uint8_t> rest = bytes.subspan(offset);
    // A name ends at the first zero byte or, without one, at the end of the data.
    const auto end = std::find(rest.begin(), rest.end(), 0);
    const std::string name(rest.begin(), end);
    return name.empty() ? nullptr : ShareBone(skeleton.GetBone(name));
}

// Bones are added and removed with clothes and hair. If the skeleton no longer has the bone, replaces it with the new
// one with the same name.
void FollowSkeleton(const Skeleton& skeleton, std::shared_ptr<Bone>& bone) {
    // Skeleton::RegisterBones leaves InvalidIndex on the bones it no longer reaches. If no bone
    // has the name now, the pointer becomes null.
    if (bone && bone->GetIndex() == Bone::InvalidIndex)
        bone = ShareBone(skeleton.GetBone(bone->GetName()));
}

float LimitAngle(float degrees, float min, float max) {
    // Angles above 180 count as negative turns, so that a range around 0 works: with limits of -30
    // and 30, 350 becomes -10 and is kept, while 200 becomes -160 and is limited to -30.
    return std::min(std::max(degrees > 180 ? degrees - 360 : degrees, min), max);
}

// Limits the bone's rotation relative to its pose to the range set in the particle.
void LimitBoneRotation(const PhysicsBoneParticle& particle, Bone& bone) {
    const engine::Quaternion pose = bone.GetPoseRotation();
    // The difference is taken on the left of the pose, and the last line of this function must put
    // it back on the same side.
    Vector3 angles = (bone.GetLocalRotation() * Inverse(pose)).EulerAngles();
    if (particle.IsLimitRotationX())
        angles.x = LimitAngle(angles.x, particle.limitRotationMinX, particle.limitRotationMaxX);
    if (particle.IsLimitRotationY())
        angles.y = LimitAngle(angles.y, particle.limitRotationMinY, particle.limitRotationMaxY);
    if (particle.IsLimitRotationZ())
        angles.z = LimitAngle(angles.z, particle.limitRotationMinZ, particle.limitRotationMaxZ);
    bone.SetLocalRotation(engine::Quaternion::Euler(angles) * pose);
}

} // namespace

bool PhysicsBoneController::Load(const engine::Asset* resource) {
    return LoadDataFile(resource, [this](std::span<const std::uint8_t> bytes) { return LoadBinary(bytes); });
}

bool PhysicsBoneController::LoadBinary(std::span<const std::uint8_t> bytes) {
    try {
        ByteArrayInputStream stream(bytes);
        // The version is read only if the signature matches. Together with the two skipped bytes,
        // the header takes 8 bytes.
        if (stream.ReadInt() != Signature || stream.ReadShort() != Version)
            return false;
        stream.Skip(2);
        LoadForVersion1_0(stream, bytes);
        return true;
    } catch (const OutOfRangeError&) {
        return false; // the caller shows the model without physics
    }
}

void PhysicsBoneController::LoadForVersion1_0(ByteArrayInputStream& stream, std::span<const std::uint8_t> bytes) {
    const std::int32_t particleCount = stream.ReadInt();
    const std::int32_t colliderCount = stream.ReadInt();
    // Both counts are checked before they are used to size the vectors.
    stream.CheckCount(particleCount, kParticleSize);
    stream.CheckCount(colliderCount, kColliderSize);

    std::vector<PhysicsBoneParticle> particles(particleCount);
    for (std::int32_t i = 0; i < particleCount; ++i) {
        PhysicsBoneParticle& particle = particles[i];
        particle.bone = FindNamedBone(*skeleton, bytes, stream.ReadInt());
        particle.parentIndex = stream.ReadInt();
        // Particle 3 may have parent -1, 0, 1 or 2. This order lets SkeletalUpdate handle a chain
        // in a single pass and also rules out cycles.
        if (particle.parentIndex < PhysicsBoneParticle::InvalidIndex || particle.parentIndex >= i)
            throw OutOfRangeError(); // parents must precede their children
        particle.damping = stream.ReadFloat();
        particle.stiffness = stream.ReadFloat();
        particle.inertia = stream.ReadFloat();
        particle.radius = stream.ReadFloat();
        stream.ReadVector3(particle.offset);
        particle.limitRotationMinX = stream.ReadFloat();
        particle.limitRotationMaxX = stream.ReadFloat();
        particle.limitRotationMinY = stream.ReadFloat();
        particle.limitRotationMaxY = stream.ReadFloat();
        particle.limitRotationMinZ = stream.ReadFloat();
        particle.limitRotationMaxZ = stream.ReadFloat();
        particle.flags = stream.ReadInt();
        particle.ignoreColliderGroup = stream.ReadShort();
        stream.Skip(2);
    }

    std::vector<PhysicsBoneCollider> colliders(colliderCount);
    for (PhysicsBoneCollider& collider : colliders) {
        collider.bone = FindNamedBone(*skeleton, bytes, stream.ReadInt());
        collider.pairBone = FindNamedBone(*skeleton, bytes, stream.ReadInt());
        collider.radius = stream.ReadFloat();
        collider.height = stream.ReadFloat();
        stream.ReadVector3(collider.position);
        Vector3 angles;
        stream.ReadVector3(angles);
        collider.rotation = engine::Quaternion::Euler(angles);
        collider.group = stream.ReadShort();
        collider.shapeType = static_cast<PhysicsBoneCollider::ShapeType>(stream.ReadByte());
        stream.Skip(1);
    }
    // The members are replaced only after every read has succeeded, so an exception halfway
    // through leaves the previous data in use.
    _particles = std::move(particles);
    _colliders = std::move(colliders);
    _restPositions.resize(_particles.size());
}

void PhysicsBoneController::Clear() {
    _force = {};
    _particles.clear();
    _colliders.clear();
    _restPositions.clear();
    _rootVelocity = {};
    // Makes the next step count only the root's movement since this call. It needs the skeleton to
    // be set.
    _prevRootPosition = skeleton->GetRootTransform()->GetPosition();
}

void PhysicsBoneController::SkeletalUpdate() {
    const engine::Transform& root = *skeleton->GetRootTransform();
    const float scale = std::abs(root.GetLossyScale().x);
    const Vector3 rootPosition = root.GetPosition();
    // A distance per step, not per second, so it can be added to positions without the time.
    _rootVelocity = rootPosition - _prevRootPosition;
    _prevRootPosition = rootPosition;

    // Bones must be up to date before their indices are used below. This may also remove
    // colliders, so it has to come before _shapes is filled: Constrain uses the same index for
    // both lists.
    FindBones();
    FindRestPositions();
    _shapes.clear();
    for (const PhysicsBoneCollider& collider : _colliders)
        _shapes.push_back(collider.GetWorldShape(*skeleton));
    MoveParticles();
    // Particle 0 can't have a parent, so it has nothing to constrain. Going upwards, each parent
    // has its final position before its children measure their distance to it.
    for (std::size_t i = 1; i < _particles.size(); ++i)
        Constrain(_particles[i], i, scale);
    // Parents go first here too: turning a bone also moves the bones below it, which then have to
    // be turned from their new orientation.
    for (std::size_t i = 1; i < _particles.size(); ++i)
        TurnParentBone(_particles[i]);
    _force = {};
}

void PhysicsBoneController::FindBones() {
    // A particle whose bone is gone for good is treated like a tip from now on. A collider that
    // loses just its pairBone stays, with the shape given by its own bone.
    for (PhysicsBoneParticle& particle : _particles)
        FollowSkeleton(*skeleton, particle.bone);
    for (PhysicsBoneCollider& collider : _colliders) {
        FollowSkeleton(*skeleton, collider.bone);
        FollowSkeleton(*skeleton, collider.pairBone);
    }
    // A collider needs a bone to which it is attached.
    std::erase_if(_colliders, [](const PhysicsBoneCollider& collider) { return !collider.bone; });
}

void PhysicsBoneController::FindRestPositions() {
    for (std::size_t i = 0; i < _particles.size(); ++i) {
        const PhysicsBoneParticle& particle = _particles[i];
        const Bone* parent = particle.parentIndex < 0 ? nullptr : _particles[particle.parentIndex].bone.get();
        // A particle with a bone rests where the animation puts that bone, and a tip rests at its
        // offset from the parent's bone. With neither, it stays where it is.
        if (particle.bone)
            _restPositions[i] = skeleton->GetWorldPosition(particle.bone->GetIndex());
        else
            _restPositions[i] =
                parent ? skeleton->GetWorldPoint(parent->GetIndex(), particle.offset) : particle.position;
    }
}

void PhysicsBoneController::MoveParticles() {
    const float dt = engine::Time::GetDelta();
    for (std::size_t i = 0; i < _particles.size(); ++i) {
        PhysicsBoneParticle& particle = _particles[i];
        if (particle.parentIndex < 0) {
            particle.prevPosition = particle.position;
            particle.position = _restPositions[i];
            continue;
        }
        // The part of the root's movement that the particle follows at once. It is added to both
        // positions below, so it doesn't count as velocity in the next step: with movement 0.1 and
        // inertia 0.5, both shift by 0.05.
        const Vector3 carry = _rootVelocity * particle.inertia;
        const Vector3 acceleration = _force * particle.forceRate + Vector3{0, particle.gravity, 0};
        // Verlet integration: the velocity isn't stored but follows from the last two positions,
        // as a distance per step. With gravity -9.8 and a step of 0.02 s, a particle at rest falls
        // by 0.00392.
        const Vector3 velocity =
            (particle.position - particle.prevPosition) * (1 - particle.damping) + acceleration * (dt * dt);
        // Must come before the position changes, since it keeps the old one.
        particle.prevPosition = particle.position + carry;
        particle.position += velocity + carry;
    }
}

void PhysicsBoneController::Constrain(PhysicsBoneParticle& particle, std::size_t index, float scale) {
    if (particle.parentIndex < 0)
        return;
    const Vector3 target = _restPositions[index];
    // The length of the link in the current animated pose, so it follows the scale of the
    // skeleton.
    const float restLength = Length(target - _restPositions[particle.parentIndex]);

    // A lower weight brings the particle closer to the animation, not further from it: at weight 0
    // the result is 1, and stiffness 0.2 with weight 0.5 gives 0.6.
    const float stiffness = 1 + (particle.stiffness - 1) * std::clamp(particle.stiffnessWeight, 0.f, 1.f);
    if (stiffness > 0) {
        const Vector3 way = target - particle.position;
        const float distance = Length(way);
        // Twice the link's length is the furthest a particle can get from its target while its
        // parent is in place, so stiffness near 0 hardly restrains it. Length 0.1 and stiffness
        // 0.6 allow 0.08; a particle 0.2 away is then moved 0.12 towards the target.
        const float allowed = 2 * restLength * (1 - stiffness);
        if (distance > allowed)
            particle.position += way * ((distance - allowed) / distance);
    }

    // Bit n of the mask stands for group n, so a mask of 10 ignores groups 1 and 3. The `& 31`
    // keeps the shift within the width of the integer.
    for (std::size_t i = 0; i < _colliders.size(); ++i)
        if (!(particle.ignoreColliderGroup & 1u << (_colliders[i].group & 31)))
            _shapes[i].Collide(particle.position, particle.radius * scale);

    // The link's length is restored last, so it has priority over stiffness and colliders. The
    // factor is negative if the particle is too close, which pushes it away from the parent.
    const Vector3 way = _particles[particle.parentIndex].position - particle.position;
    const float distance = Length(way);
    if (distance > 0)
        particle.position += way * ((distance - restLength) / distance);
}

void PhysicsBoneController::TurnParentBone(const PhysicsBoneParticle& particle) {
    if (particle.parentIndex < 0)
        return;
    const PhysicsBoneParticle& parent = _particles[particle.parentIndex];
    // A bone with several children can't be rotated towards all of them.
    if (!parent.bone || (particle.bone && parent.bone->GetChildCount() >= 2))
        return;
    const std::int32_t bone = parent.bone->GetIndex();
    const engine::Quaternion rotation = skeleton->GetWorldRotation(bone);
    // Where the child lies according to the bone's current rotation, compared with where the
    // simulation has put it. The turn between the two is in world space and is therefore applied
    // on the left.
    const Vector3 from = rotation * (particle.bone ? particle.bone->GetLocalPosition() : particle.offset);
    const Vector3 to = particle.position - parent.position;
    skeleton->SetWorldRotation(bone, engine::Quaternion::FromToRotation(from, to) * rotation);
    // The limits come from the child particle but apply to the parent's bone. They need the
    // rotation set just above, because LimitBoneRotation reads it back from the bone.
    if (particle.flags != 0)
        LimitBoneRotation(particle, *parent.bone);
}

} // namespace game
