#pragma once

#include <memory>
#include <string>

namespace game {

class AnimationSystem;
class IResource;
class ResourceCache;

// The motions of one character. What was never asked for counts as ready.
class CharacterAnimationResource {
public:
    ~CharacterAnimationResource() { Destroy(); }

    void LoadCommonMotion(const std::string& path);
    void LoadAnimGroup(const std::string& path);
    void LoadMapActionMotion(const std::string& path);
    void LoadPetCommonMotion(const std::string& path);
    bool IsReady() const;
    bool IsPetCommonMotionReady() const;
    void ApplyCommonMotion(AnimationSystem& player);
    void ApplyAnimGroup(AnimationSystem& player);
    void ApplyMapActionMotion(AnimationSystem& player);
    void ApplyPetCommonMotion(AnimationSystem& player);
    void Cache(ResourceCache& cache) const;
    void Destroy();

private:
    struct File {
        std::string path;
        std::shared_ptr<IResource> resource;
    };
    static void Load(File& file, std::string path);

    File _common, _group, _event, _blend, _mapAction, _petCommon;
};

} // namespace game
