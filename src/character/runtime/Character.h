#pragma once

#include "app/const/CharacterTypes.h"
#include "engine/scene/SceneObject.h"

#include <memory>

namespace game {

class CharacterBattleContext;
class CharacterRideController;
class ICharacterAvatarData;
class ModelObject;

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

    bool IsUser() const {
        return characterType == CharacterType::Player || characterType == CharacterType::Person ||
               characterType == CharacterType::FollowingCharacter;
    }
    std::int32_t NetworkId() const { return _networkId; }
    void SetNetworkId(std::int32_t id) { _networkId = id; }

    void SetVisible(bool visible);
    void InitModel(ModelObject& model);
    bool IsModelReady() const;
    bool IsModelAndMotionReady() const { return IsModelReady(); }
    engine::Vector3 GetHeadPosition() const; // without a model, a unit above the ground

    CharacterType characterType = CharacterType::Unknown;
    std::shared_ptr<ICharacterAvatarData> avatarData; // how it looks
    engine::Ref<ModelObject> modelObject;
    std::unique_ptr<CharacterRideController> rideController; // null while it doesn't ride
    float bodySize = 0.35f;                                  // its radius
    std::unique_ptr<CharacterBattleContext> battleContext;   // null outside of battles
    bool isDead = false;                                     // in a battle

private:
    engine::Ref<engine::SceneObject> _selfObject;
    std::int32_t _networkId = 0; // the server's
};

} // namespace game
