#pragma once

namespace game {

struct HousingGeneralParameter;

// Saves unsaved edits when the connection is lost or the client exits unexpectedly. There is one file for each room. It
// is kept until the room is edited again and the player has then left the editor.
class HousingEditDraft {
public:
    static void Keep(const HousingGeneralParameter& room);
    static void Forget(const HousingGeneralParameter& room);
    // Restores the edits as an undoable step, unless the room has been saved since then.
    static void Restore(HousingGeneralParameter& room);
};

} // namespace game
