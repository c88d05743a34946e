#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"
#include "field/fishing/FishResultCalculator.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class Character;
class IEffect;
class IResource;
struct FieldContext;
struct FishingData;

// What is seen and heard while the player fishes: the leader with the rod, the partner beside it, the water, and what
// is on the hook. Others see the leader's motions too, which are told to them as lines of the chat. When it goes, all
// of them are as they were.
class FishingStage {
public:
    using CharacterPtr = std::shared_ptr<Character>;

    FishingStage(const FieldContext& fieldContext, CharacterPtr partner, const FishingData& place);
    ~FishingStage();
    FishingStage(const FishingStage&) = delete;

    bool IsReady() const; // the rod and the effects are there
    void ShowRod();
    const CharacterPtr& GetPartner() const { return _yome; } // null without one

    void UpdatePartnerWalk(float deltaTime); // to the leader's side, until the cast

    void PlayGlobalMotion(std::int32_t groupId); // for everybody around
    bool IsMotionOver();                         // the last of them; ask once a frame
    void SendFishSizeChat(const std::string& fishName, std::int32_t mm, FishingUtil::FishSpeciesSizeRank mark) const;

    // A cast, as it goes on.
    void PlayCast();
    void PlayTouchWater();
    void PlayReelIn();
    void CreateFishedAvatar(const FishResultCalculator& bite);
    void PlayFight();
    void UpdateFight(float elapsedTime, float fishSize); // once a frame
    void PlayCheer() const;                              // from the partner
    void PlayFishedOut();
    void PlayFishedFail();
    bool IsFishedAvatarReady() const; // also when there is nothing to show
    void PlayResultCutIn(const FishResultCalculator& result, float fishSize);
    void UpdatePartnerFishingSuccessMotion() const;

    // Who was tapped, but for the leader; null for nobody.
    CharacterPtr GetTouchedCharacter(engine::Vector2 point) const;
    // Somebody may be on the hook in place of a fish. Then the game is over.
    bool Hook(Character& character) const;

private:
    enum WaterEffect { TouchWater, WaitHit, Fight, HitSuc, WaterEffectMax };

    CharacterPtr AddThing(std::int32_t id);
    bool IsLoaded(const Character& thing) const; // or won't be
    void PlacePartner();
    void LookAtLeader() const;
    void PutOnPalm(Character& thing) const;
    void PlayRod(std::string_view animation) const;
    void PlayEffect(WaterEffect effect, engine::Vector3 position);
    void StopEffect(WaterEffect effect) const;
    void UpdateFishFightingSound();
    void StopFightSound();
    void HideCharacterForFishing();
    void ShowCharacterForFishing();
    void ShowFishAvatar(const FishResultCalculator& result, float fishSize) const;
    void ShowTreasureAvatar() const;
    void HoldInHand(Character& thing) const;
    void Remove(CharacterPtr& thing) const;
    void SendChat(std::string text, std::int32_t targetId = 0) const;
    void SendSelfChat(const std::string& text) const;

    const FieldContext& _fieldContext;
    const CharacterPtr _leader, _yome;
    CharacterPtr _rodAvatar, _fishedAvatar;
    float _addedTime = 0; // of the last of them
    const engine::Vector3 _waterTouchPos;
    std::array<std::shared_ptr<IResource>, WaterEffectMax>
        _effectResources; // null where there is no water, as the next
    std::array<engine::Ref<IEffect>, WaterEffectMax> _effects;
    engine::Vector3 _currentFishPos, _prevFishMoveVec; // from where the line meets the water
    engine::Vector3 _partnerWay;                       // each second
    float _partnerWalkTime = 0;                        // seconds left
    std::int32_t _fightSoundId = 0;
    std::int32_t _motionGroupId = 0;
    bool _isMotionNew = false; // it begins with the next frame
    bool _areOthersHidden = false;
    std::vector<std::int32_t> _hideCharacterIds; // players among them
};

} // namespace game
