#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

// The states of one owner, known by number. Inactive until the first transition; a transition to a number that no
// state has makes it inactive again. A transition takes effect at once, also from inside a state.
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
