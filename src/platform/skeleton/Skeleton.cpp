/*
 * Builds a tree of bones from a transform hierarchy and carries poses between the two. In a frame,
 * TransformToBone reads the animated transforms into the bones, controllers may then edit the
 * bones, and CalcWorld writes them back. The world getters walk up the parents' local values, so
 * they see an edit at once, before CalcWorld has run. With a flag other than 0, all bone
 * transforms lie directly below the root transform, and CalcBone has to accumulate the parents'
 * matrices itself.
 */
#include "platform/skeleton/Skeleton.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "platform/skeleton/Bone.h"

namespace game {
namespace {

// Compares the squared distance, so the tolerance is about 0.00001 units.
bool AreApproximatelyEqual(engine::Vector3 a, engine::Vector3 b) { return Dot(a - b, a - b) < 9.99999944e-11f; }

// If the source pose is 0 on an axis, no ratio exists, so the animated value is kept.
float RetargetAxis(float animated, float pose, float sourcePose) {
    // Scales the movement by the ratio of the bone lengths: an animated 0.3 with pose 0.2 and
    // source pose 0.1 becomes 0.6.
    return pose == sourcePose || sourcePose == 0 ? animated : animated * (pose / sourcePose);
}

engine::Vector3 RetargetPosition(const Bone& bone, engine::Vector3 animated) {
    const engine::Vector3 pose = bone.GetPosePosition();
    switch (bone.GetTranslationRetargetMode()) {
        case Bone::TranslationRetargetSkeleton:
            // A bone already at its own pose must not be shifted again: with pose 0.8 and source
            // pose 1.0, an animated 0.8 would become 0.6.
            if (AreApproximatelyEqual(animated, pose))
                return animated;
            // Keeps the animation's offset from the source pose: source 1.0, animated 1.1 and pose
            // 0.8 give 0.9.
            return pose + (animated - bone.GetRetargetSourceBone()->GetPosePosition());
        case Bone::TranslationRetargetAnimationScale: {
            const engine::Vector3 source = bone.GetRetargetSourceBone()->GetPosePosition();
            return {RetargetAxis(animated.x, pose.x, source.x), RetargetAxis(animated.y, pose.y, source.y),
                    RetargetAxis(animated.z, pose.z, source.z)};
        }
        default:
            return animated;
    }
}

// Takes the matrix's z axis as forward and its y axis as up. The first index of `m` selects the
// axis, and index 3 is the translation, as CalcBone uses it.
engine::Quaternion GetMatrixRotation(const engine::Matrix4x4& matrix) {
    return engine::Quaternion::LookRotation({matrix.m[2][0], matrix.m[2][1], matrix.m[2][2]},
                                            {matrix.m[1][0], matrix.m[1][1], matrix.m[1][2]});
}

} // namespace

void Skeleton::Create(engine::Transform& boneGroup, std::uint32_t flag) {
    _rootTransform = &boneGroup;
    std::vector<engine::Transform*> children; // a copy, since AddBone moves bones into the group if `flag` isn't 0
    for (int i = 0; i < boneGroup.GetChildCount(); ++i)
        children.push_back(&boneGroup.GetChild(i));
    // Without children, the existing bones are kept and only the initial root values are replaced.
    if (!children.empty()) {
        _bones.clear();
        _rootBones.clear();
        _locators.clear();
        for (engine::Transform* child : children) {
            const std::shared_ptr<Bone> bone = AddBone(*child, "", nullptr, flag);
            if (!bone)
                continue;
            // Numbering starts once AddBone has built the whole branch, since RegisterBone follows
            // the finished tree.
            RegisterBone(*bone);
            // With a single child the list stays empty, and RegisterBones starts from bone 0
            // instead.
            if (children.size() > 1)
                _rootBones.push_back(bone);
        }
        _worldMatrixs.resize(_bones.size());
    }
    _initialRootPosition = boneGroup.GetLocalPosition();
    _initialRootRotation = boneGroup.GetLocalRotation();
    _initialRootScale = boneGroup.GetLocalScale();
}

std::shared_ptr<Bone> Skeleton::AddBone(engine::Transform& transform, std::string_view name, Bone* parent,
                                        std::uint32_t flag) {
    // Only a transform without children can be a locator; one with children becomes a bone even if
    // its name has the suffix. Null tells the caller that no bone was made and that the transform
    // wasn't moved.
    if (transform.GetChildCount() == 0) {
        const std::string& own = transform.GetObject().name;
        if (own.ends_with(LocatorSuffixName)) {
            _locators.push_back({&transform, own});
            return nullptr;
        }
        name = own;
    }
    auto bone = std::make_shared<Bone>(transform, name);
    bone->SetEnableFlag(~0u, flag);
    if (parent)
        parent->Attach(*bone);
    if (flag != 0)
        transform.SetParent(_rootTransform, false);
    // The child count shrinks while this runs if `flag` isn't 0. Once the first of two child bones
    // has moved away, the second is child 0, so the index must stay; a locator remains in place
    // and has to be stepped over.
    for (int i = 0; i < transform.GetChildCount();) {
        const bool isBone = AddBone(transform.GetChild(i), "", bone.get(), flag) != nullptr;
        if (flag == 0 || !isBone) // else AddBone has moved the child to the root transform
            ++i;
    }
    return bone;
}

// Numbers the branch depth first, so a parent's index is lower than those of its children.
// CalcBone depends on this order.
void Skeleton::RegisterBone(Bone& bone) {
    bone.SetIndex(GetBoneCount());
    _bones.push_back(bone.shared_from_this());
    for (std::int32_t i = 0; i < bone.GetChildCount(); ++i)
        RegisterBone(bone.GetChild(i));
}

void Skeleton::RegisterBones() {
    if (_bones.empty())
        return;
    // Keeps the old bones alive until the end of the function: their indices are reset below, and
    // the first one may be the start of the new list.
    const std::vector<std::shared_ptr<Bone>> before = std::move(_bones);
    _bones.clear();
    // Bones that the walk below doesn't reach keep InvalidIndex, which tells holders such as
    // PhysicsBoneController that a bone has left the skeleton. Indices stored elsewhere may be out
    // of date after this.
    for (const auto& bone : before)
        bone->SetIndex(Bone::InvalidIndex);
    if (!_rootBones.empty())
        for (const auto& bone : _rootBones)
            RegisterBone(*bone);
    else
        RegisterBone(*before[0]);
    _worldMatrixs.resize(_bones.size());
}

void Skeleton::ResetRoot() {
    // Puts back the values that Create recorded.
    if (_rootTransform)
        _rootTransform->SetLocal(_initialRootPosition, _initialRootRotation, _initialRootScale);
}

bool Skeleton::IsRootChanged() const {
    return _rootTransform && (!AreApproximatelyEqual(_rootTransform->GetLocalPosition(), _initialRootPosition) ||
                              Dot(_rootTransform->GetLocalRotation(), _initialRootRotation) <= 0.999999f ||
                              !AreApproximatelyEqual(_rootTransform->GetLocalScale(), _initialRootScale));
}

// Writes the pose to the transforms and leaves the bones' own values alone. SetTPose does the
// reverse.
void Skeleton::SetTransformTPose() {
    for (const auto& bone : _bones)
        bone->GetTransform().SetLocal(bone->GetPosePosition(), bone->GetPoseRotation(), bone->GetPoseScale());
}

void Skeleton::TransformToBone() {
    for (const auto& bone : _bones) {
        const engine::Transform& transform = bone->GetTransform();
        // Uses the animated scale, while the skeleton's own CalcScale passes the pose scale.
        bone->CalcScale(transform.GetLocalScale());
        bone->SetLocalRotation(transform.GetLocalRotation());
        bone->SetLocalPosition(RetargetPosition(*bone, transform.GetLocalPosition()));
    }
}

void Skeleton::CalcWorld() {
    // The root must come first, as its matrix is the starting point for the children in CalcBone.
    CalcRootBone();
    CalcBone();
}

void Skeleton::CalcRootBone() {
    if (_bones.empty())
        return;
    const Bone& bone = *_bones[0];
    // The matrix is needed only if the children's transforms don't inherit from this one.
    if (bone.GetFlag() != 0)
        bone.GetTransformMatrix(_worldMatrixs[0]);
    bone.GetTransform().SetLocal(bone.GetLocalPosition(), bone.GetLocalRotation(), bone.GetFinalScale());
}

void Skeleton::CalcBone() {
    for (std::size_t i = 1; i < _bones.size(); ++i) {
        const Bone& bone = *_bones[i];
        engine::Vector3 position = bone.GetLocalPosition();
        engine::Quaternion rotation = bone.GetLocalRotation();
        // These transforms lie directly below the root transform, so they need positions and
        // rotations relative to it. With flag 0, the transform hierarchy combines the local values
        // itself.
        if (bone.GetFlag() != 0) {
            engine::Matrix4x4& world = _worldMatrixs[i];
            bone.GetTransformMatrix(world);
            if (bone.GetParent()) {
                // The parent's matrix is already up to date because its index is lower. Without
                // rotation or scale, a parent at x = 1 and a child at a local x = 0.5 give 1.5. A
                // further root bone has no parent and uses its local values.
                world = _worldMatrixs[bone.GetParent()->GetIndex()] * world;
                position = {world.m[3][0], world.m[3][1], world.m[3][2]};
                rotation = GetMatrixRotation(world);
            }
        }
        bone.GetTransform().SetLocal(position, rotation, bone.GetFinalScale());
    }
}

void Skeleton::SetTPose() {
    for (const auto& bone : _bones) {
        // The final scale is set to 1 directly, without going through the pose scale.
        bone->SetFinalScale(engine::Vector3::One());
        bone->SetLocalRotation(bone->GetPoseRotation());
        bone->SetLocalPosition(bone->GetPosePosition());
    }
}

void Skeleton::CalcScale() {
    for (const auto& bone : _bones)
        bone->CalcScale(bone->GetPoseScale());
}

void Skeleton::SetLocalScale(std::int32_t index, engine::Vector3 scale) { _bones[index]->SetLocalScale(scale); }
engine::Vector3 Skeleton::GetLocalScale(std::int32_t index) const { return _bones[index]->GetLocalScale(); }
engine::Quaternion Skeleton::GetLocalRotation(std::int32_t index) const { return _bones[index]->GetLocalRotation(); }
engine::Vector3 Skeleton::GetLocalPosition(std::int32_t index) const { return _bones[index]->GetLocalPosition(); }

engine::Vector3 Skeleton::GetWorldPoint(std::int32_t index, engine::Vector3 point) const {
    // Applies the bone's own transform first, then each parent's up to the top bone, and last the
    // root transform; the order can't be changed, since each step leads into the next parent's
    // space.
    for (const Bone* bone = _bones[index].get(); bone; bone = bone->GetParent())
        point = bone->TransformPoint(point);
    return _rootTransform->TransformPoint(point);
}

engine::Quaternion Skeleton::GetWorldRotation(std::int32_t index) const {
    engine::Quaternion rotation;
    for (const Bone* bone = _bones[index].get(); bone; bone = bone->GetParent())
        rotation = bone->GetLocalRotation() * rotation;
    return _rootTransform->GetRotation() * rotation;
}

void Skeleton::GetWorldMatrix(std::int32_t index, engine::Matrix4x4& matrix) const {
    matrix = {};
    for (const Bone* bone = _bones[index].get(); bone; bone = bone->GetParent()) {
        engine::Matrix4x4 local;
        bone->GetTransformMatrix(local);
        matrix = local * matrix;
    }
    matrix = _rootTransform->GetLocalToWorld() * matrix;
}

void Skeleton::SetWorldPosition(std::int32_t index, engine::Vector3 position) {
    Bone& bone = *_bones[index];
    if (const Bone* parent = bone.GetParent())
        position = Inverse(GetWorldRotation(parent->GetIndex())) * (position - GetWorldPosition(parent->GetIndex()));
    bone.SetLocalPosition(position);
}

void Skeleton::SetWorldRotation(std::int32_t index, engine::Quaternion rotation) {
    Bone& bone = *_bones[index];
    // Normalise the rotation: otherwise, rounding errors would triple with each bone when a chain is rotated from its
    // root.
    if (const Bone* parent = bone.GetParent())
        rotation = Normalize(Inverse(GetWorldRotation(parent->GetIndex())) * rotation);
    bone.SetLocalRotation(rotation);
}

std::int32_t Skeleton::GetBoneIndex(std::string_view name) const {
    // If several bones share a name, the one with the lowest index is returned.
    for (std::int32_t i = 0; i < GetBoneCount(); ++i)
        if (_bones[i]->GetName() == name)
            return i;
    return Bone::InvalidIndex;
}

Bone* Skeleton::GetBone(std::string_view name) const {
    const std::int32_t index = GetBoneIndex(name);
    // Relies on InvalidIndex being negative.
    return index < 0 ? nullptr : _bones[index].get();
}

const std::string& Skeleton::GetBoneName(std::int32_t index) const { return _bones[index]->GetName(); }

// Locators have their own numbering, separate from the bones. AddBone stores the full object name,
// so the name given here must include the suffix.
std::int32_t Skeleton::GetLocatorIndex(std::string_view name) const {
    for (std::int32_t i = 0; i < GetLocatorCount(); ++i)
        if (_locators[i].name == name)
            return i;
    return -1;
}

engine::Transform* Skeleton::GetLocator(std::string_view name) const {
    const std::int32_t index = GetLocatorIndex(name);
    return index < 0 ? nullptr : _locators[index].transform;
}

} // namespace game
