#pragma once

#include <memory>

namespace game {

class CharacterManager;
class FieldResource;
class MapActionPointList;
class MapEventField;
class MapObjectResource;
class MapScriptPlayer;
class MatchingInfo;
class QuestManager;
class TriggerManager;
class TriggerVolume;
struct MapTriggerData;
struct Sound3dListener;
struct TreasureHuntMapData;

// Creates the trigger volumes of a newly loaded map. The objects referenced by this class must outlive the volumes.
class MapTriggerCreator {
public:
    // Triggers of quests and of the map's script are initially disabled. Exits are tested last.
    void CreateMapTriggers(const MapObjectResource& objects) const;
    static void CreateMapAmbients(const MapObjectResource& objects, const Sound3dListener& listener,
                                  TriggerManager& triggerManager);
    // Creates the trigger that reveals a treasure. Trigger and treasure have the ID of the treasure's row.
    static void CreateTreasureHuntTrigger(const TreasureHuntMapData& treasure, const MapActionPointList& treasureHunts,
                                          TriggerManager& triggerManager);

    MapEventField& field;
    QuestManager& questManager;
    MapScriptPlayer& mapScriptPlayer;
    MatchingInfo& matchingInfo;
    const CharacterManager& characterManager;
    const FieldResource& fieldResource;
    TriggerManager& triggerManager;

private:
    std::unique_ptr<TriggerVolume> Create(const MapTriggerData& data, const MapObjectResource& objects) const;
    void AddTrigger(std::unique_ptr<TriggerVolume> trigger, const MapTriggerData& data) const;
};

} // namespace game
