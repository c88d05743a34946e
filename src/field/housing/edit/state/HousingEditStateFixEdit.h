#pragma once

#include "data/rules/housing/HousingEditTypes.h"
#include "field/housing/edit/HousingEditStateBase.h"

#include <cstdint>
#include <map>
#include <vector>

namespace game {

enum class HousingEditResult;

// Saves the room: its settings first, then the changed objects, in parts. The total is announced to the server, which
// applies all parts together. So an aborted save leaves the room as it was last saved on the server, and the player can
// continue editing the current version.
class HousingEditStateFixEdit final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void OnRecvHousingCreateRoomEvent(const HousingCreateRoomEvent& event) override;
    void OnRecvHousingFixEditRoomEvent(const HousingFixEditRoomEvent& event) override;

private:
    bool IsLeaving() const { return _stateOwner.GetCurrentState() == EditStateId::FixEdit; }
    void FindChanges();
    std::int32_t CalcRoomScore() const;
    void AskToSave();
    void AskToLeave(std::int32_t messageNo);
    void SendSave();
    void SendFixEditRoom();
    bool Check(HousingEditResult result); // returns false and shows an error if saving has failed
    void FinishPart();
    void GoOn();

    std::map<std::int32_t, HousingEditObjectData> _objects;           // currently in the room, by cell number
    std::vector<std::int32_t> _remainedRemoveList, _remainedEditList; // cells whose objects still have to be sent
    std::int32_t _removeCount = 0, _editCount = 0;                    // number of these cells in the last part sent
    bool _isAnnounced = false;                                        // whether the server knows the number of parts
};

} // namespace game
