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

// A place of the field that the player can use and that isn't a character: a chest, something to harvest, a place to
// fish at. MapActionPointManager makes them. As with characters, a destroyed one stays as an empty shell for those who
// hold it.
class MapActionPoint : public std::enable_shared_from_this<MapActionPoint> {
public:
    static constexpr const char *AnimOpenName = "open", *AnimCloseName = "close";

    MapActionPoint(std::int32_t id, CharacterType type, engine::Vector3 position, std::string name, RareClass rareRank);
    virtual ~MapActionPoint();

    static bool IsNullOrDestroy(const std::shared_ptr<MapActionPoint>& point) { return !point || point->_destroy; }
    void Destroy();

    bool CanActivate() const; // not while its model is hidden
    virtual void OnActivate();
    // Another player uses it, or that player's partner.
    void OnActivateForOther(const std::shared_ptr<Character>& character) {
        ActivateForOther(character, _leaderActionEventData);
    }
    void OnActivateForOtherPartner(const std::shared_ptr<Character>& partner) {
        ActivateForOther(partner, _partnerActionEventData);
    }

    void SetModel(engine::SceneObject& model) { _model = model; } // which the action point owns from now on
    void ReleaseModel() { _model = nullptr; }                     // for furniture, whose model stays
    void SetActive(bool active);                                  // the model
    void SetHidden(bool hidden); // by whoever has the screen for a while; it comes back as it then is
    void EnableCollider(bool enabled);
    void PlayAnimation(const char* name);

    engine::Vector3 GetPosition() const { return _position; }
    const std::string& GetDisplayName() const { return _name; }
    RareClass GetRareRank() const { return _rareRank; }
    bool IsOpened() const { return _isOpened; } // furniture that opens and closes
    void SetIconVisible(bool visible) { _iconVisible = visible; }
    bool IsIconVisible() const { return _iconVisible; } // on the mini map

    // Who acts here, and how. Only for places where characters do something.
    void SetLeaderCharacter(std::shared_ptr<Character> character) { _leaderCharacter = std::move(character); }
    void SetPartnerCharacter(std::shared_ptr<Character> character) { _partnerCharacter = std::move(character); }
    void SetLeaderActionEventData(const MapActionEventData* data) { _leaderActionEventData = Copy(data); }
    void SetPartnerActionEventData(const MapActionEventData* data) { _partnerActionEventData = Copy(data); }
    void SetFishingData(const FishingData& data) { _fishingData = &data; }
    void SetMiningData(const MiningData& data) { _miningData = &data; }
    // What using it needs: the server for chests and harvests, the field for the others.
    void SetField(MapEventField& field) { _field = &field; }
    void SetSendBuffer(NetworkCommandBuffer& sendBuffer) { _sendBuffer = &sendBuffer; }

    const std::int32_t objectId; // the server's, or that of its row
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
    std::unique_ptr<AnimationSystem> _animation; // once it has played something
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
