#pragma once

#include "data/master/map/MasterMapActionEventData.h"
#include "engine/scene/SceneObject.h"
#include "platform/animation/AnimationSystem.h"

#include <memory>
#include <optional>
#include <string>

namespace engine {
class MeshCollider;
}

namespace game {

class Character;
class MapEventField;
class NetworkCommandBuffer;
struct FishingData;
struct MiningData;
enum class CharacterType;
enum class RareClass;

// An object on the map that the player can use and that isn't a character: a chest, a harvest point, a fishing spot.
// Created by MapActionPointManager. Like characters, a destroyed action point remains as an empty shell until its last
// reference is released.
class MapActionPoint : public std::enable_shared_from_this<MapActionPoint> {
public:
    static constexpr const char *AnimOpenName = "open", *AnimCloseName = "close";

    MapActionPoint(std::int32_t id, CharacterType type, engine::Vector3 position, std::string name, RareClass rareRank);
    virtual ~MapActionPoint();

    static bool IsNullOrDestroy(const std::shared_ptr<MapActionPoint>& point) { return !point || point->_destroy; }
    void Destroy();

    bool CanActivate() const; // false while its model is hidden
    virtual void OnActivate();
    // Called when another player or that player's partner uses the action point.
    void OnActivateForOther(const std::shared_ptr<Character>& character) {
        ActivateForOther(character, _leaderActionEventData);
    }
    void OnActivateForOtherPartner(const std::shared_ptr<Character>& partner) {
        ActivateForOther(partner, _partnerActionEventData);
    }

    void SetModel(engine::SceneObject& model) { _model = model; } // takes ownership of the model
    void ReleaseModel() { _model = nullptr; } // gives up ownership, for models that belong to furniture
    void SetActive(bool active);              // shows or hides the model
    void SetHidden(bool hidden); // temporarily, for full-screen scenes; afterwards, the current active state applies
    void EnableCollider(bool enabled);
    void PlayAnimation(const char* name);

    engine::Vector3 GetPosition() const { return _position; }
    const std::string& GetDisplayName() const { return _name; }
    RareClass GetRareRank() const { return _rareRank; }
    bool IsOpened() const { return _isOpened; } // for furniture that opens and closes
    void SetIconVisible(bool visible) { _iconVisible = visible; }
    bool IsIconVisible() const { return _iconVisible; } // whether the icon on the mini map is visible

    // Only for points of type ActionEvent: the characters that perform an action there, and their actions.
    void SetLeaderCharacter(std::shared_ptr<Character> character) { _leaderCharacter = std::move(character); }
    void SetPartnerCharacter(std::shared_ptr<Character> character) { _partnerCharacter = std::move(character); }
    void SetLeaderActionEventData(const MapActionEventData* data) { _leaderActionEventData = Copy(data); }
    void SetPartnerActionEventData(const MapActionEventData* data) { _partnerActionEventData = Copy(data); }
    void SetFishingData(const FishingData& data) { _fishingData = &data; }
    void SetMiningData(const MiningData& data) { _miningData = &data; }
    // Dependencies of the action: the send buffer for chests and harvest points, the field for all others.
    void SetField(MapEventField& field) { _field = &field; }
    void SetSendBuffer(NetworkCommandBuffer& sendBuffer) { _sendBuffer = &sendBuffer; }

    const std::int32_t objectId; // ID of the server's object or of the table row
    const CharacterType characterType;

private:
    using ActionEvent = std::optional<MapActionEventData>;

    static ActionEvent Copy(const MapActionEventData* data) { return data ? ActionEvent(*data) : std::nullopt; }
    void ActivateForOther(const std::shared_ptr<Character>& character, const ActionEvent& data);
    void OpenChest(void (NetworkCommandBuffer::*requestTrade)(std::int32_t id));
    void StartActionEvent();
    void SwitchOpened();

    engine::Vector3 _position;
    std::string _name;
    RareClass _rareRank;
    engine::Ref<engine::SceneObject> _model;
    std::unique_ptr<AnimationSystem> _animation; // created on first use
    engine::Ref<engine::MeshCollider> _collider;
    bool _destroy = false;
    bool _isActive = true, _isHidden = false;
    bool _iconVisible = false;
    bool _isOpened = false;
    std::shared_ptr<Character> _leaderCharacter, _partnerCharacter;
    ActionEvent _leaderActionEventData, _partnerActionEventData;
    const FishingData* _fishingData = nullptr;
    const MiningData* _miningData = nullptr;
    MapEventField* _field = nullptr;
    NetworkCommandBuffer* _sendBuffer = nullptr;
};

} // namespace game
