#pragma once

#include <memory>
#include <string>

namespace game {

class AnimationBlendList;
class AnimationEventList;
class AnimationSystem;
class IResource;
class ResourceCache;

// Loads the animation files of a character. The Load functions request files. Once they are loaded, the Apply functions
// add their clips to the model's AnimationSystem. An empty path means no file.
class CharacterAnimationResource {
public:
    CharacterAnimationResource();
    ~CharacterAnimationResource();

    // Animation groups, their events, and the blend times between them.
    void LoadAnimGroup(const std::string& path);
    void ApplyAnimGroup(AnimationSystem& animation);

    // Common motions, and motions for the actions available on the current map.
    void LoadCommonMotion(const std::string& path);
    void ApplyCommonMotion(AnimationSystem& animation) { _common.AddClips(animation); }
    void LoadMapActionMotion(const std::string& path) { _mapAction.Load(path); }
    void ApplyMapActionMotion(AnimationSystem& animation) { _mapAction.AddClips(animation); }

    // The following motions are applied once, and remain until they are destroyed.
    void LoadBattleMotion(const std::string& path) { _battle.LoadOnce(path); }
    void ApplyBattleMotion(AnimationSystem& animation) { _battle.ApplyOnce(animation); }
    void DestroyBattleMotion(AnimationSystem& animation) { _battle.Destroy(animation); }
    void LoadOneShotKillMotion(const std::string& path) { _oneShotKill.LoadOnce(path); }
    void ApplyOneShotKillMotion(AnimationSystem& animation) { _oneShotKill.ApplyOnce(animation); }
    void LoadBattleLuteMotion(const std::string& path) { _battleLute.LoadOnce(path); }
    void ApplyBattleLuteMotion(AnimationSystem& animation) { _battleLute.ApplyOnce(animation); }
    void LoadPetCommonMotion(const std::string& path); // motions for a character that rides a mount
    void ApplyPetCommonMotion(AnimationSystem& animation) { _petCommon.ApplyOnce(animation); }
    void DestroyPetCommonMotion(AnimationSystem& animation) { _petCommon.Destroy(animation); }

    // Files that haven't been requested count as ready, except for battle motions.
    bool IsReady() const;
    bool IsBattleReady() const { return _battle.IsLoaded(); }
    bool IsOneShotKillReady() const { return _oneShotKill.IsLoaded(); }
    bool IsBattleLuteReady() const { return _battleLute.IsLoaded(); }
    bool IsPetCommonMotionReady() const { return !_petCommon.IsLoading(); }

    void Cache(ResourceCache& cache) const; // caches the files for other characters that use them
    void Destroy(); // call this after the model's AnimationSystem, which uses the clips, is destroyed

    std::unique_ptr<AnimationEventList> animEventList; // null until ApplyAnimGroup() has loaded it
    std::unique_ptr<AnimationBlendList> animBlendList;

private:
    struct File {
        void Load(const std::string& filename);
        void Unload();
        bool IsLoading() const;
        bool IsLoaded() const { return resource && !IsLoading(); }

        std::string path;
        std::shared_ptr<IResource> resource;
    };
    struct MotionSet : File {
        void LoadOnce(const std::string& filename);
        void AddClips(AnimationSystem& animation) const;
        void ApplyOnce(AnimationSystem& animation);
        void Destroy(AnimationSystem& animation);

        bool isApplied = false;
    };

    MotionSet _common, _battle, _oneShotKill, _battleLute, _mapAction, _petCommon;
    File _animGroup, _animEvent, _animBlend;
};

} // namespace game
