/*
 * Carries out what happens when a player uses an action point, and controls the point's model.
 * OnActivate chooses by characterType between a request to the server, a transition of the field
 * and a local switch of the opened state. It uses the field, send buffer and fishing or mining
 * data without checking them, so the creator must set those that the type needs first. The model
 * is optional: without one, the point still works, and the methods for visibility, collider and
 * animation leave the scene alone.
 */
#include "field/map/MapActionPoint.h"

#include "character/runtime/Character.h"
#include "core/const/CharacterTypes.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "engine/physics/MeshCollider.h"
#include "field/map/MapEventField.h"
#include "net/NetworkCommandBuffer.h"

namespace game {

MapActionPoint::MapActionPoint(std::int32_t id, CharacterType type, engine::Vector3 position, std::string name,
                               RareClass rareRank)
    : objectId(id), characterType(type), _position(position), _name(std::move(name)), _rareRank(rareRank) {}

MapActionPoint::~MapActionPoint() = default;

void MapActionPoint::Destroy() {
    if (_model)
        _model->DestroyImmediate();
    _leaderCharacter.reset(); // avoids a reference cycle
    _partnerCharacter.reset();
    // Lets others that still hold a reference recognize the empty shell through IsNullOrDestroy.
    _destroy = true;
}

bool MapActionPoint::CanActivate() const { return !_model || _model->IsActiveSelf(); }

void MapActionPoint::OnActivate() {
    switch (characterType) {
        case CharacterType::DropChest:
            return OpenChest(&NetworkCommandBuffer::SendDropChestTrade);
        case CharacterType::Treasure:
            return OpenChest(&NetworkCommandBuffer::SendTreasureTrade);
        case CharacterType::Harvest:
            return _sendBuffer->SendHarvestTrade(objectId);
        case CharacterType::ActionEvent:
            return StartActionEvent();
        case CharacterType::Fishing:
            return _field->TransitionFishingMode(*_fishingData);
        case CharacterType::Mining:
            return _field->TransitionMiningMode(shared_from_this(), *_miningData);
        case CharacterType::TreasureHunt:
            return _field->TransitionTreasureHuntReward(shared_from_this());
        case CharacterType::HousingGimmick:
            return SwitchOpened();
        default:
            return;
    }
}

void MapActionPoint::OpenChest(void (NetworkCommandBuffer::*requestTrade)(std::int32_t id)) {
    // Sound and animation start at once, without waiting for the server's answer to the request.
    SoundManager::PlaySE(SoundConstant::SE_TREASURE_OPEN);
    (_sendBuffer->*requestTrade)(objectId);
    PlayAnimation(AnimOpenName);
}

void MapActionPoint::StartActionEvent() {
    // Either character is skipped if it or its action is missing. The transition below depends on
    // the leader's action alone.
    if (_leaderCharacter && _leaderActionEventData)
        _field->SetCharacterActionEvent(_leaderCharacter, *_leaderActionEventData, shared_from_this());
    if (_partnerCharacter && _partnerActionEventData)
        _field->SetCharacterActionEvent(_partnerCharacter, *_partnerActionEventData, shared_from_this());
    if (_leaderActionEventData)
        _field->TransitionActionEvent(objectId, *_leaderActionEventData);
}

// Other players' actions are only shown if the row of the leader's action allows it.
void MapActionPoint::ActivateForOther(const std::shared_ptr<Character>& character, const ActionEvent& data) {
    // The leader's row decides for the partner too, so a partner's action isn't shown if the
    // leader's is missing.
    if (!character || !data || !_leaderActionEventData || !_leaderActionEventData->notifyOtherUser)
        return;
    _field->SetCharacterActionEvent(character, *data,
                                    _leaderActionEventData->notifyExclusive ? shared_from_this() : nullptr);
}

void MapActionPoint::SwitchOpened() {
    // Starts out closed, so the first use opens it. The collider is on only while it is closed.
    _isOpened = !_isOpened;
    PlayAnimation(_isOpened ? AnimOpenName : AnimCloseName);
    EnableCollider(!_isOpened);
}

void MapActionPoint::SetActive(bool active) {
    // Remembered even while hidden: SetActive(false) during a full-screen scene keeps the model
    // invisible after SetHidden(false).
    _isActive = active;
    if (_model)
        _model->SetActive(_isActive && !_isHidden);
}

void MapActionPoint::SetHidden(bool hidden) {
    _isHidden = hidden;
    SetActive(_isActive);
}

void MapActionPoint::EnableCollider(bool enabled) {
    if (!_model)
        return;
    // Only the first mesh collider found is switched, and it is kept for later calls.
    if (!_collider)
        if (const auto colliders = _model->GetComponentsInChildren<engine::MeshCollider>(); !colliders.empty())
            _collider = colliders.front();
    if (_collider)
        _collider->SetEnabled(enabled);
}

void MapActionPoint::PlayAnimation(const char* name) {
    if (!_model)
        return;
    // The animation system is bound to the model of the first call, so the model must be set
    // before that.
    if (!_animation) {
        _animation = std::make_unique<AnimationSystem>();
        _animation->Create(*_model);
    }
    if (_animation->IsPlaying())
        _animation->CrossFade(name);
    else
        _animation->Play(name);
}

} // namespace game
