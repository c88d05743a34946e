#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

// A state machine whose states are identified by ID. It is inactive until the first transition, and after a transition
// to an unknown ID. Transitions take effect immediately, also from within a state.
template <class Context, class State>
class FiniteStateMachine {
public:
    explicit FiniteStateMachine(Context& context) : _context(context) {}

    void AddState(std::int32_t id, std::unique_ptr<State> state) { _states.push_back({id, std::move(state)}); }

    State* Find(std::int32_t id) const {
        for (const StateInfo& info : _states)
            if (info.id == id)
                return info.state.get();
        return nullptr;
    }

    void Transition(std::int32_t id) {
        if (_currentState)
            _currentState->Exit(_context);
        _currentState = Find(id);
        if (_currentState)
            _currentState->Enter(_context);
    }

    void Update() {
        if (_currentState)
            _currentState->Execute(_context);
    }

    bool IsActive() const { return _currentState != nullptr; }
    State* GetCurrentState() const { return _currentState; }

protected:
    struct StateInfo {
        std::int32_t id;
        std::unique_ptr<State> state;
    };

    Context& _context;
    State* _currentState = nullptr;
    std::vector<StateInfo> _states;
};

} // namespace game
