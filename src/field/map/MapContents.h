#pragma once

#include <cstdint>
#include <memory>

namespace game {

class Character;
class FieldMain;
struct FieldContext;
struct MapNpcData;

// Creates the contents of a map: characters, objects, and action points. The Refresh functions apply changes made by
// scripts. The field calls them whenever the player starts walking.
class MapContents {
public:
    explicit MapContents(FieldMain& field);

    void CreateMapTriggers();
    void GimmickRefresh();
    void NpcRefresh();
    void CreateMapFishings();
    void CreateMapMiningEvents();
    void CreateActionEventTalk();  // places where the player's characters can perform an action, such as a bench
    void RemoveCharacterForWalk(); // removes action points, mounts, NPCs, enemies and other players

private:
    std::shared_ptr<Character> AddNpc(const MapNpcData& npc);
    bool HasTalk(const Character& character, std::int32_t id) const; // whether the character's script has dialogue

    FieldMain& _field;
    FieldContext& _context;
};

} // namespace game
