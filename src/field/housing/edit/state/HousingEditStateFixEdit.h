#pragma once

#include "field/housing/edit/HousingEditStateBase.h"
#include "field/housing/edit/HousingEditTypes.h"

#include <cstdint>
#include <map>
#include <vector>

namespace game {

enum class HousingEditResult;

// Saves the room: its settings first, and then what has changed in it, a part after the other. The server is told how
// many there will be, and takes them over together. So a save that breaks off leaves the room as it was last saved;
// here, the player goes on with it as it is now.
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
    bool Check(HousingEditResult result); // tells the player when it has failed
    void FinishPart();
    void GoOn();

    std::map<std::int32_t, HousingEditObjectData> _objects;           // in the room now, by the numbers of their cells
    std::vector<std::int32_t> _remainedRemoveList, _remainedEditList; // the cells whose objects still have to be sent
    std::int32_t _removeCount = 0, _editCount = 0; // how many of them are in the part that was sent last
    bool _isAnnounced = false;                     // the server waits for all parts
};

} // namespace game
