#pragma once

#include "engine/math/Vector.h"
#include "field/ActivityStage.h"
#include "field/fishing/FishResultCalculator.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

struct FishingData;

// The stage for fishing: the leader with the rod, the partner next to them, the water, and the catch. The leader's
// animations are sent to other players as chat lines. The destructor restores the previous state.
class FishingStage final : public ActivityStage {
public:
    FishingStage(const FieldContext& fieldContext, CharacterPtr partner, const FishingData& place);
    ~FishingStage();

    bool IsReady() const; // the rod and the effects are loaded
    void ShowRod();

    void UpdatePartnerWalk(float deltaTime); // until the cast, the partner walks to the leader's side

    bool IsMotionOver(); // returns whether the leader's animation has ended; call once a frame
    void SendFishSizeChat(const std::string& fishName, std::int32_t mm, FishingUtil::FishSpeciesSizeRank mark) const;

    // Phases of a cast, in order.
    void PlayCast();
    void PlayTouchWater();
    void PlayReelIn();
    void CreateFishedAvatar(const FishResultCalculator& bite);
    void PlayFight();
    void UpdateFight(float elapsedTime, float fishSize); // once a frame
    void PlayCheer() const;                              // plays the partner's cheer
    void PlayFishedOut();
    void PlayFishedFail();
    bool IsFishedAvatarReady() const; // also true if there is no catch to show
    void PlayResultCutIn(const FishResultCalculator& result, float fishSize);
    void UpdatePartnerFishingSuccessMotion() const;

    // Returns the tapped character, except the leader, or null if the tap hit nobody else.
    CharacterPtr GetTouchedCharacter(engine::Vector2 point) const;
    // Returns true if the character is hooked instead of a fish, which ends the fishing.
    bool Hook(Character& character) const;

private:
    enum WaterEffect { TouchWater, WaitHit, Fight, HitSuc, WaterEffectMax }; // only played if there is water

    void PlayGlobalMotion(std::int32_t groupId); // nearby players see the animation, too
    void PlacePartner();
    void LookAtLeader() const;
    void PlayRod(std::string_view animation) const;
    void UpdateFishFightingSound();
    void StopFightSound();
    void ShowFishAvatar(const FishResultCalculator& result, float fishSize) const;
    void ShowTreasureAvatar() const;
    void SendChat(std::string text, std::int32_t targetId = 0) const;
    void SendSelfChat(const std::string& text) const;

    CharacterPtr _rodAvatar, _fishedAvatar;
    const engine::Vector3 _waterTouchPos;
    engine::Vector3 _currentFishPos, _prevFishMoveVec; // relative to where the line enters the water
    engine::Vector3 _partnerWay;                       // units per second
    float _partnerWalkTime = 0;                        // remaining seconds
    std::int32_t _fightSoundId = 0;
    std::int32_t _motionGroupId = 0;
    bool _isMotionNew = false; // the leader's animation starts in the next frame
};

} // namespace game
