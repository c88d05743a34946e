/*
 * Stands in for the field when map events and action points are tested, and turns each call into a
 * line of text with a keyword and whole numbers. Tests trigger something that holds a
 * MapEventField and compare the text from Take, which also reveals the order of the calls.
 */
#pragma once

#include "character/runtime/Character.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/master/activity/MasterMiningData.h"
#include "data/master/map/MasterMapActionEventData.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapEventField.h"

#include <string>
#include <utility>

namespace game {

// Records the calls that it receives.
class FakeMapField : public MapEventField {
public:
    // Empties the log too, so each check sees just the calls since the previous one.
    std::string Take() { return std::exchange(_calls, {}); }

private:
    void MapChangeForEvent(std::int32_t mapId, engine::Vector3 position, float rotationY) override {
        // Of the position, only x is recorded.
        Add("map", mapId, position.x, rotationY);
    }
    void MapChangeForHousingRoom(std::int32_t characterId, std::int32_t roomId, std::int32_t portalId) override {
        Add("room", characterId, roomId, portalId);
    }
    void MapChangeForGroupBattleEnter() override { Add("group battle"); }
    void SetCharacterActionEvent(const std::shared_ptr<Character>& character, const MapActionEventData& data,
                                 const std::shared_ptr<MapActionPoint>& actionPoint) override {
        // Characters are told apart by their x position. A missing action point is written as 0.
        Add("act", character->GetPosition().x, data.actionEventId, actionPoint ? actionPoint->objectId : 0);
    }
    void TransitionActionEvent(std::int32_t actionPointId, const MapActionEventData& data) override {
        Add("acting", actionPointId, data.actionEventId);
    }
    void TransitionActorMode(const std::shared_ptr<Character>& actor) override { Add("actor", actor->GetPosition().x); }
    void TransitionFishingMode(const FishingData& data) override { Add("fish", data.fishingId); }
    // Unlike SetCharacterActionEvent, this needs an action point that isn't null.
    void TransitionMiningMode(const std::shared_ptr<MapActionPoint>& actionPoint, const MiningData& data) override {
        Add("mine", actionPoint->objectId, data.miningId);
    }
    void TransitionTreasureHuntReward(const std::shared_ptr<MapActionPoint>& actionPoint) override {
        Add("treasure", actionPoint->objectId);
    }

    // Numbers are cut to integers, so 1.9 becomes 1. Add("mine", 5, 5) appends "mine 5 5" and a
    // line break.
    template <class... Numbers>
    void Add(const char* what, Numbers... numbers) {
        _calls += what;
        ((_calls += ' ' + std::to_string(static_cast<int>(numbers))), ...);
        _calls += '\n';
    }

    std::string _calls;
};

} // namespace game
