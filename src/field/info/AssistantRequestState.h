#pragma once

namespace game {

// How far asking others for help in a battle is, or offering it to others.
class AssistantRequestState {
public:
    enum class StateId {
        None = 0,
        RequestConfilm = 1, // the player is asked whether to call for help
        Request = 2,
        Rejection = 3, // the player wants none
        Receive = 4,   // the player has offered help, and waits for who needs it
        Received = 5,
        targetFinished = 6, // the battle was over before the player could help
    };

    StateId GetState() const { return _state; }
    void SetState(StateId state) { _state = state; }
    bool CanCancel() const { return _state == StateId::Request || _state == StateId::Receive; }
    void Clear() { *this = {}; }

    bool isMove = false; // the player is on the way to the battle

private:
    StateId _state = StateId::None;
};

} // namespace game
