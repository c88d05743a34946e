#include "character/runtime/CharacterAnimationResource.h"

#include "core/resource/ResourceManager.h"
#include "data/player/ResourceCache.h"
#include "platform/animation/AnimationSystem.h"

namespace game {
namespace {

bool IsFileReady(const std::shared_ptr<IResource>& resource) { return !resource || resource->IsReady(); }

void AddClips(const std::shared_ptr<IResource>& resource, AnimationSystem& player) {
    if (resource)
        for (const auto& clip : resource->GetAllAsset())
            player.AddClip(clip);
}

} // namespace

void CharacterAnimationResource::Load(File& file, std::string path) {
    ResourceManager::UnloadImmidiate(file.resource);
    file.resource = ResourceManager::Load(path);
    file.path = std::move(path);
}

void CharacterAnimationResource::LoadCommonMotion(const std::string& path) { Load(_common, path + "common"); }
void CharacterAnimationResource::LoadAnimGroup(const std::string& path) {
    Load(_group, path + "anim_group.bin");
    Load(_event, path + "anim_event.bin");
    Load(_blend, path + "anim_blend.bin");
}
void CharacterAnimationResource::LoadMapActionMotion(const std::string& path) { Load(_mapAction, path); }
void CharacterAnimationResource::LoadPetCommonMotion(const std::string& path) { Load(_petCommon, path + "common"); }

bool CharacterAnimationResource::IsReady() const {
    return IsFileReady(_common.resource) && IsFileReady(_group.resource) && IsFileReady(_event.resource) &&
           IsFileReady(_blend.resource) && IsFileReady(_mapAction.resource);
}
bool CharacterAnimationResource::IsPetCommonMotionReady() const { return IsFileReady(_petCommon.resource); }

void CharacterAnimationResource::ApplyCommonMotion(AnimationSystem& player) { AddClips(_common.resource, player); }
void CharacterAnimationResource::ApplyAnimGroup(AnimationSystem& player) {
    if (_group.resource)
        player.ApplyAnimGroup(_group.resource->GetResource().get());
}
void CharacterAnimationResource::ApplyMapActionMotion(AnimationSystem& player) {
    AddClips(_mapAction.resource, player);
}
void CharacterAnimationResource::ApplyPetCommonMotion(AnimationSystem& player) {
    AddClips(_petCommon.resource, player);
}

void CharacterAnimationResource::Cache(ResourceCache& cache) const {
    for (const File* file : {&_common, &_group, &_event, &_blend})
        if (file->resource)
            cache.Add(file->path, file->resource);
}

void CharacterAnimationResource::Destroy() {
    for (File* file : {&_common, &_group, &_event, &_blend, &_mapAction, &_petCommon})
        ResourceManager::UnloadImmidiate(std::exchange(file->resource, nullptr));
}

} // namespace game
