#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"
#include "platform/skeleton/SkeletalController.h"

#include <cstdint>
#include <memory>

namespace game {

class AnimationPlayableList;
class Character;
class CharacterFootEffect;
class ICharacterAvatarData;
class ModelObject;
struct AvatarRideData;
struct RideCoordinateData;
struct RideSeatData;

// What the riders of a mount share.
struct RideAvatar {
    void InitModel(ModelObject& model);
    void DestroyModel();
    void Destroy();

    std::int32_t objectId = 0; // of the character that is the mount
    std::int32_t parentCharacterId = 0;
    std::int32_t avatarLookId = 0;
    const AvatarRideData* avatarRideData = nullptr;
    const RideCoordinateData* rideCoordData = nullptr;
    std::shared_ptr<ICharacterAvatarData> avatarData;
    engine::Ref<ModelObject> modelObject; // one that no character has
    // The place of the main rider.
    engine::Vector3 position;
    engine::Quaternion rotation;
    float moveElapsedTime = 0;
};

// Seats a character on a mount, which is a character too. The main rider takes the mount along; who sits behind follows
// them. Give it the two flags and the avatar, then the mount (AttachRide), and say when the server lets it ride; once
// both models are there, InitUpdater finds the seat. Until all of this holds and it is enabled, the rider walks.
class CharacterRideController {
public:
    static constexpr float DefaultBlendParamRange = 0.3f;

    explicit CharacterRideController(Character& rider);
    ~CharacterRideController();

    void AttachRide(std::shared_ptr<Character> mount, const AnimationPlayableList& animPlayableList);
    void DetachRide();
    void Destroy(); // leaves the mount's character to whoever made it
    void InitUpdater();
    void Update(float timeStep); // once a frame, after the rider has moved

    void SetRiding(bool flag) { _riding = flag; }
    void SetEnabled(bool flag);
    void SetEnableReserve(bool flag); // false: it can't be enabled, as in a battle
    bool IsEnabled() const { return _enabled; }
    bool IsRideAttached() const;
    bool IsRiding() const; // it sits
    void SetVisible(bool flag);
    void SetFootEffectEnabled(bool flag); // of the mount
    float GetRideMoveSpeed() const;

    bool mainRider = false;
    bool mainSeat = false; // always the same as mainRider
    std::shared_ptr<RideAvatar> avatar;
    std::shared_ptr<Character> rideMob; // the mount

private:
    // Puts the rider's model on the seat whenever it is posed.
    class TraceInfo : public SkeletalController {
    public:
        explicit TraceInfo(CharacterRideController& owner) : _controller(owner) {}
        void SkeletalUpdate() override;
        void Clear();

        std::int32_t attachBone = -1;  // of the mount's skeleton
        engine::Quaternion invPoseRot; // undoes how the bone was turned when the model was made
        bool needCalc = true;          // the offset and the rotation aren't known yet

    private:
        void CalcTraceOffset();

        CharacterRideController& _controller;
        engine::Vector3 _offset;
        engine::Quaternion _rotation;
    };

    const RideSeatData& GetSeatData() const;
    bool AreModelsReady() const;
    bool IsSeated() const { return _trace.IsEnabled() && _enabled && _riding; }
    void StartRide();
    void EnableRideAnimPlayableGraph(bool flag);
    void RegisterUpdate();
    void UnregisterUpdate();
    void BeginRideSetting();
    void EndRideSetting();
    void ResetModelTransform();
    void TakeMountAlong(float timeStep);
    void SharePlace();
    void FollowMainRider();
    void UpdateAnimationEvent(float timeStep);

    Character& _character;
    const bool _isMyCharacter; // the player's or the partner
    bool _enableReserve = true, _enabled = false, _riding = false;
    TraceInfo _trace{*this};
    float _moveSpeed = 0;
    float _blendParamRange = DefaultBlendParamRange; // seconds until it runs at full speed
    std::unique_ptr<CharacterFootEffect> _footEffect;
    bool _footEffectEnabled = false;
};

} // namespace game
