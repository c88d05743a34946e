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

// Data that all riders of a mount share.
struct RideAvatar {
    void InitModel(ModelObject& model);
    void DestroyModel();
    void Destroy();

    std::int32_t objectId = 0; // ID of the mount's character
    std::int32_t parentCharacterId = 0;
    std::int32_t avatarLookId = 0;
    const AvatarRideData* avatarRideData = nullptr;
    const RideCoordinateData* rideCoordData = nullptr;
    std::shared_ptr<ICharacterAvatarData> avatarData;
    engine::Ref<ModelObject> modelObject; // model of a mount that has no Character of its own
    // State of the main rider, which the passenger copies.
    engine::Vector3 position;
    engine::Quaternion rotation;
    float moveElapsedTime = 0;
};

// Seats a character on a mount, which is also a character. The main rider moves the mount, and the passenger follows.
// Set `mainRider`, `mainSeat` and `avatar`, then call AttachRide with the mount, and SetRiding when the server allows
// it. When both models are loaded, InitUpdater finds the seat. Until all conditions are met and the controller is
// enabled, the rider walks.
class CharacterRideController {
public:
    static constexpr float DefaultBlendParamRange = 0.3f;

    explicit CharacterRideController(Character& rider);
    ~CharacterRideController();

    void AttachRide(std::shared_ptr<Character> mount, const AnimationPlayableList& animPlayableList);
    void DetachRide();
    void Destroy(); // doesn't destroy the mount's character, which its creator owns
    void InitUpdater();
    void Update(float timeStep); // call this once a frame, after the rider has moved

    void SetRiding(bool flag) { _riding = flag; }
    void SetEnabled(bool flag);
    void SetEnableReserve(bool flag); // like SetEnabled; false also blocks later SetEnabled(true) calls, as in battles
    bool IsEnabled() const { return _enabled; }
    bool IsRideAttached() const;
    bool IsRiding() const; // whether the character is seated
    void SetVisible(bool flag);
    void SetFootEffectEnabled(bool flag); // whether the mount's steps create dust and sounds
    float GetRideMoveSpeed() const;

    bool mainRider = false;
    bool mainSeat = false; // always equal to mainRider
    std::shared_ptr<RideAvatar> avatar;
    std::shared_ptr<Character> rideMob; // the mount

private:
    // Moves the rider's model to the seat whenever the rider's pose is updated.
    class TraceInfo : public SkeletalController {
    public:
        explicit TraceInfo(CharacterRideController& owner) : _controller(owner) {}
        void SkeletalUpdate() override;
        void Clear();

        std::int32_t attachBone = -1;  // index in the mount's skeleton
        engine::Quaternion invPoseRot; // inverse of the bone's rotation in the rest pose
        bool needCalc = true;          // the offset and the rotation have to be calculated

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
    const bool _isMyCharacter; // the player's own character or partner
    bool _enableReserve = true, _enabled = false, _riding = false;
    TraceInfo _trace{*this};
    float _moveSpeed = 0;
    float _blendParamRange = DefaultBlendParamRange; // seconds until the mount reaches its full speed
    std::unique_ptr<CharacterFootEffect> _footEffect;
    bool _footEffectEnabled = false;
};

} // namespace game
