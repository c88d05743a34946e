#pragma once

namespace game {

struct HousingGeneralParameter;

// Saves unsaved edits when the connection is lost or the client exits unexpectedly. There is one file for each room. It
// is kept until the room is edited again and the player has then left the editor.
class HousingEditDraft {
public:
    static void Keep(const HousingGeneralParameter& room);
    static void Forget(const HousingGeneralParameter& room);
    // Restores the draft as an undoable step, unless the room on the server has changed since the draft was saved.
    static void Restore(HousingGeneralParameter& room);
};

} // namespace game
