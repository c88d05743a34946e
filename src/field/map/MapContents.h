#pragma once

#include <cstdint>
#include <memory>

namespace game {

class Character;
class FieldMain;
struct FieldContext;
struct MapNpcData;

// Who and what is on the map: people, things, and places where the player can do something. Whenever walking begins,
// scripts may want others there.
class MapContents {
public:
    explicit MapContents(FieldMain& field);

    void CreateMapTriggers();
    void GimmickRefresh();
    void NpcRefresh();
    void CreateMapFishings();
    void CreateMapMiningEvents();
    void CreateActionEventTalk();  // places where the player's characters can do something, such as a bench
    void RemoveCharacterForWalk(); // those who come anew with each map

private:
    std::shared_ptr<Character> AddNpc(const MapNpcData& npc);
    bool HasTalk(const Character& character, std::int32_t id) const; // somebody's script has something to say

    FieldMain& _field;
    FieldContext& _context;
};

} // namespace game
