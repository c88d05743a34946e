#pragma once

namespace game {

struct HousingGeneralParameter;

// The player's work when the connection or the game breaks off in the middle of it. It waits in a file for each room
// until that is furnished again, and then until the player has left the editor.
class HousingEditDraft {
public:
    static void Keep(const HousingGeneralParameter& room);
    static void Forget(const HousingGeneralParameter& room);
    // Brings the work back as a step that can be undone, unless somebody has saved the room meanwhile.
    static void Restore(HousingGeneralParameter& room);
};

} // namespace game
