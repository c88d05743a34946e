#pragma once

#include "engine/math/Vector.h"
#include "field/ActivityStage.h"
#include "field/fishing/FishResultCalculator.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

struct FishingData;

// What is seen and heard while the player fishes: the leader with the rod, the partner beside it, the water, and what
// is on the hook. Others see the leader's motions too, which are told to them as lines of the chat. When it goes, all
// of them are as they were.
class FishingStage final : public ActivityStage {
public:
    FishingStage(const FieldContext& fieldContext, CharacterPtr partner, const FishingData& place);
    ~FishingStage();

    bool IsReady() const; // the rod and the effects are there
    void ShowRod();

    void UpdatePartnerWalk(float deltaTime); // to the leader's side, until the cast

    bool IsMotionOver(); // of the leader; ask once a frame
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
    // True if the character is on the hook in place of a fish, which ends the game.
    bool Hook(Character& character) const;

private:
    enum WaterEffect { TouchWater, WaitHit, Fight, HitSuc, WaterEffectMax }; // none where there is no water

    void PlayGlobalMotion(std::int32_t groupId); // for everybody around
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
    engine::Vector3 _currentFishPos, _prevFishMoveVec; // from where the line meets the water
    engine::Vector3 _partnerWay;                       // each second
    float _partnerWalkTime = 0;                        // seconds left
    std::int32_t _fightSoundId = 0;
    std::int32_t _motionGroupId = 0;
    bool _isMotionNew = false; // it begins with the next frame
};

} // namespace game
