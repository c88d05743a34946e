#pragma once

#include "app/const/CharacterTypes.h"
#include "character/runtime/CharacterAnimationResource.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <memory>
#include <string>
#include <utility>

namespace game {

class AnimationPlayableGraph;
class AnimationPlayableList;
class CharacterRideController;
class ICharacterAvatarData;
class ModelObject;
enum class VisibleHeadAccessoryType;
enum class VisibleMotionAccessoryType;
enum class VisibleMotionHeadType;
enum class VisibleMotionWeaponType;
enum class VisibleWeaponType;

enum class CharacterStateId {
    None = 0,
    Field = 1,
    LoadBattleModel = 2,
    LoadBattleMotion = 3,
    BattleReady = 4,
    Battle = 5,
    BattleResultDead = 6,
    Script = 7,
};

// One actor of the field or of a battle. Its holders share it: once it is destroyed it stays, as an empty shell, until
// the last of them lets go. Whoever keeps one over frames asks IsNullOrDestroy first.
class Character {
public:
    explicit Character(engine::SceneObject& selfObject);
    ~Character();

    static bool IsNullOrDestroy(const std::shared_ptr<Character>& c) { return !c || !c->_selfObject; }

    engine::Transform& GetTransform() const { return _selfObject->GetTransform(); }
    engine::Vector3 GetPosition() const { return GetTransform().GetLocalPosition(); }
    engine::Quaternion GetRotation() const { return GetTransform().GetLocalRotation(); }
    engine::Vector3 GetTransformForward() const { return GetRotation() * engine::Vector3::Forward(); }
    engine::Vector3 GetTransformBack() const { return GetRotation() * engine::Vector3::Back(); }
    float GetBodySizeAtScale() const { return bodySize * GetTransform().GetLocalScale().x; }

    std::int32_t NetworkId() const { return _networkId; }
    void SetNetworkId(std::int32_t id) { _networkId = id; }
    GenderType GetGender() const;
    bool IsUser() const;
    bool IsPerson() const { return characterType == CharacterType::Person; }
    bool IsPet() const { return characterType == CharacterType::Pet; }
    bool IsMy() const;
    bool IsPartner() const;
    bool IsBattle() const { return state >= CharacterStateId::LoadBattleModel && state < CharacterStateId::Script; }
    bool IsRideAttached() const;

    void InitModel(ModelObject& model);
    void InitGimmickModel(ModelObject& model);
    bool IsModelReady() const;
    bool IsMotionReady() const { return animationResource.IsReady(); }
    bool IsModelAndMotionReady() const { return IsModelReady() && IsMotionReady(); }
    void SetMotionPath(std::string path) { motionPath = std::move(path); }
    void ApplyCommonMotion();
    void ApplyMapActionMotion();
    void ApplyAnimationGroup();
    void ApplyPetCommonMotion();
    void ApplyAnimPlayableList(const AnimationPlayableList& list);

    void SetScale(float scale);
    void SetActive(bool active);
    bool IsActiveModel() const;
    void SetWeaponVisible(bool visible);
    bool IsWeaponVisible() const { return _weaponVisible; }
    static bool IsWeaponVisibleByConfig(const Character& c, VisibleWeaponType type);
    static bool IsHeadVisibleByConfig(const Character& c, VisibleHeadAccessoryType type);
    // Whether what it wears plays motions of its own.
    void SetVisibleMotionWeapon(bool visible);
    void SetVisibleMotionAccessory(bool visible);
    void SetVisibleMotionHead(bool visible);
    void SetVisibleMotionWeaponByConfig(VisibleMotionWeaponType type);
    void SetVisibleMotionAccessoryByConfig(VisibleMotionAccessoryType type);
    void SetVisibleMotionHeadByConfig(VisibleMotionHeadType type);
    bool IsVisibleMotionWeapon() const { return _visibleMotionWeapon; }
    bool IsVisibleMotionAccessory() const { return _visibleMotionAccessory; }
    bool IsVisibleMotionHead() const { return _visibleMotionHead; }
    engine::Vector3 GetHeadPosition() const; // without a model, a unit above the ground

    static constexpr const char* EquipmentAnimIdleName = "idle1"; // the motion of what it wears

    CharacterType characterType = CharacterType::Unknown;
    CharacterStateId state = CharacterStateId::None;
    std::shared_ptr<ICharacterAvatarData> avatarData; // how it looks
    engine::Ref<ModelObject> modelObject;
    std::unique_ptr<CharacterRideController> rideController; // null while it doesn't ride
    CharacterAnimationResource animationResource;
    std::string motionPath;
    std::int32_t parentCharacterId = 0; // whom it follows; 0: nobody
    bool isActive = true;
    bool useModelObject = true; // whether it gets a model of its own
    bool isNpcPcModel = false;  // an NPC with the body and the motions of players
    float bodySize = 0.35f;     // its radius

private:
    engine::Ref<engine::SceneObject> _selfObject;
    std::unique_ptr<AnimationPlayableGraph> _animPlayableGraph;
    std::int32_t _networkId = 0;
    bool _weaponVisible = true, _visibleMotionWeapon = true, _visibleMotionAccessory = true, _visibleMotionHead = true;
};

} // namespace game
