#pragma once

namespace game {

// The state of requesting help in a battle, or of offering it to other players.
class AssistantRequestState {
public:
    enum class StateId {
        None = 0,
        RequestConfilm = 1, // asking the player whether to request help
        Request = 2,
        Rejection = 3, // the player has declined to request help, or has cancelled the request
        Receive = 4,   // the player has offered help, and waits for a request
        Received = 5,
        targetFinished = 6, // the battle was over before the player could help
    };

    StateId GetState() const { return _state; }
    void SetState(StateId state) { _state = state; }
    bool CanCancel() const { return _state == StateId::Request || _state == StateId::Receive; }
    void Clear() { *this = {}; }

    bool isMove = false; // the player is warping to the battle

private:
    StateId _state = StateId::None;
};

} // namespace game
