#pragma once

#include <memory>
#include <string>

namespace game {

class AnimationBlendList;
class AnimationEventList;
class AnimationSystem;
class IResource;
class ResourceCache;

// The files that a character's motions come from. Load asks for them; once they are there, Apply gives their clips to
// the player of the character's model. An empty path stands for no file.
class CharacterAnimationResource {
public:
    CharacterAnimationResource();
    ~CharacterAnimationResource();

    // What the motions are called by, and what happens in them and between them.
    void LoadAnimGroup(const std::string& path);
    void ApplyAnimGroup(AnimationSystem& animation);

    // How it stands and walks, and what it can do in this map.
    void LoadCommonMotion(const std::string& path);
    void ApplyCommonMotion(AnimationSystem& animation) { _common.AddClips(animation); }
    void LoadMapActionMotion(const std::string& path) { _mapAction.Load(path); }
    void ApplyMapActionMotion(AnimationSystem& animation) { _mapAction.AddClips(animation); }

    // These are applied once, and stay until they are destroyed.
    void LoadBattleMotion(const std::string& path) { _battle.LoadOnce(path); }
    void ApplyBattleMotion(AnimationSystem& animation) { _battle.ApplyOnce(animation); }
    void DestroyBattleMotion(AnimationSystem& animation) { _battle.Destroy(animation); }
    void LoadOneShotKillMotion(const std::string& path) { _oneShotKill.LoadOnce(path); }
    void ApplyOneShotKillMotion(AnimationSystem& animation) { _oneShotKill.ApplyOnce(animation); }
    void LoadBattleLuteMotion(const std::string& path) { _battleLute.LoadOnce(path); }
    void ApplyBattleLuteMotion(AnimationSystem& animation) { _battleLute.ApplyOnce(animation); }
    void LoadPetCommonMotion(const std::string& path); // on a mount
    void ApplyPetCommonMotion(AnimationSystem& animation) { _petCommon.ApplyOnce(animation); }
    void DestroyPetCommonMotion(AnimationSystem& animation) { _petCommon.Destroy(animation); }

    // What wasn't asked for counts as ready, but for the motions of battle.
    bool IsReady() const;
    bool IsBattleReady() const { return _battle.IsLoaded(); }
    bool IsOneShotKillReady() const { return _oneShotKill.IsLoaded(); }
    bool IsBattleLuteReady() const { return _battleLute.IsLoaded(); }
    bool IsPetCommonMotionReady() const { return !_petCommon.IsLoading(); }

    void Cache(ResourceCache& cache) const; // what others of its kind will need
    void Destroy();                         // together with the model: its player keeps the clips

    std::unique_ptr<AnimationEventList> animEventList; // null until they are applied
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
