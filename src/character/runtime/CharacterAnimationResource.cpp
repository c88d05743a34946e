/*
 * Requests a character's animation files, tracks their loading, and hands their contents to an
 * AnimationSystem or to the event and blend lists. Loading replaces the file held before. Applying
 * does nothing until the file is ready, so it has to follow a load that has finished. Motion sets
 * loaded with LoadOnce also keep a flag that ties the clips added to the model to the file they
 * came from.
 */
#include "character/runtime/CharacterAnimationResource.h"

#include "character/animation/AnimationBlendList.h"
#include "character/animation/AnimationEventList.h"
#include "core/resource/ResourceManager.h"
#include "data/player/ResourceCache.h"
#include "engine/assets/Asset.h"
#include "platform/animation/AnimationSystem.h"

#include <algorithm>
#include <utility>

namespace game {

// Defined here because the unique_ptr members need the complete list types, which the header only
// declares.
CharacterAnimationResource::CharacterAnimationResource() = default;
CharacterAnimationResource::~CharacterAnimationResource() = default;

void CharacterAnimationResource::File::Load(const std::string& filename) {
    if (filename.empty())
        return;
    // The new file is requested before the old one is unloaded, so asking for the same file again
    // doesn't release it in between.
    const std::shared_ptr<IResource> old = std::exchange(resource, ResourceManager::Load(filename));
    ResourceManager::Unload(old);
    path = filename;
}

void CharacterAnimationResource::File::Unload() {
    ResourceManager::Unload(std::exchange(resource, nullptr));
    path.clear();
}

bool CharacterAnimationResource::File::IsLoading() const { return resource && !resource->IsReady(); }

void CharacterAnimationResource::MotionSet::LoadOnce(const std::string& filename) {
    // While the clips are applied, the file must stay the same, because Destroy() reads from it
    // the names of the clips to remove.
    if (!isApplied)
        Load(filename);
}

void CharacterAnimationResource::MotionSet::AddClips(AnimationSystem& animation) const {
    if (IsLoaded())
        for (const std::shared_ptr<engine::Asset>& clip : resource->GetAllAsset())
            animation.AddClip(clip);
}

void CharacterAnimationResource::MotionSet::ApplyOnce(AnimationSystem& animation) {
    if (isApplied || !IsLoaded())
        return;
    AddClips(animation);
    isApplied = !resource->GetAllAsset().empty(); // otherwise retry in the next battle
}

void CharacterAnimationResource::MotionSet::Destroy(AnimationSystem& animation) {
    // A set flag implies a loaded resource, so no null check is needed. The clips must be removed
    // before Unload() drops the list of their names.
    if (std::exchange(isApplied, false))
        for (const std::shared_ptr<engine::Asset>& clip : resource->GetAllAsset())
            animation.RemoveClip(clip->name);
    Unload();
}

void CharacterAnimationResource::LoadAnimGroup(const std::string& path) {
    _animGroup.Load(path + "anim_group.bin");
    _animEvent.Load(path + "anim_event.bin");
    _animBlend.Load(path + "anim_blend.bin");
}

void CharacterAnimationResource::ApplyAnimGroup(AnimationSystem& animation) {
    if (_animGroup.IsLoaded())
        animation.ApplyAnimGroup(_animGroup.resource->GetResource().get());
    if (_animEvent.IsLoaded()) {
        animEventList = std::make_unique<AnimationEventList>();
        animEventList->Load(_animEvent.resource->GetResource().get());
    }
    if (_animBlend.IsLoaded()) {
        animBlendList = std::make_unique<AnimationBlendList>();
        animBlendList->Load(_animBlend.resource->GetResource().get());
    }
}

void CharacterAnimationResource::LoadCommonMotion(const std::string& path) { _common.Load(path + "common"); }

void CharacterAnimationResource::LoadPetCommonMotion(const std::string& path) {
    // Checked here because the appended name would make an empty path pass the check in
    // File::Load().
    if (!path.empty())
        _petCommon.LoadOnce(path + "common");
}

bool CharacterAnimationResource::IsReady() const {
    const File* const files[] = {&_common, &_mapAction, &_animGroup, &_animEvent, &_animBlend};
    return std::ranges::none_of(files, &File::IsLoading);
}

void CharacterAnimationResource::Cache(ResourceCache& cache) const {
    const File* const files[] = {&_common, &_animGroup, &_animEvent, &_animBlend};
    // Files still loading are added too, since only the resource pointer is checked.
    for (const File* file : files)
        if (file->resource)
            cache.Add(file->path, file->resource);
}

void CharacterAnimationResource::Destroy() {
    for (MotionSet* motions : {&_common, &_battle, &_oneShotKill, &_battleLute, &_mapAction, &_petCommon}) {
        motions->Unload();
        // Clips aren't removed one by one here. The flag must still be cleared, or LoadOnce()
        // would ignore later requests.
        motions->isApplied = false;
    }
    for (File* file : {&_animGroup, &_animEvent, &_animBlend})
        file->Unload();
    animEventList.reset();
    animBlendList.reset();
}

} // namespace game
