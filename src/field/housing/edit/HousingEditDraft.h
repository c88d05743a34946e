#pragma once

namespace game {

struct HousingGeneralParameter;

// The player's work when the connection or the game breaks off in the middle of it. It waits in a file until the same
// room is furnished again.
class HousingEditDraft {
public:
    static void Keep(const HousingGeneralParameter& room);
    static void Restore(HousingGeneralParameter& room); // as a step that can be undone; once
};

} // namespace game
