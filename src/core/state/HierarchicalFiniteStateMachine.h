#pragma once

#include "core/state/FiniteStateMachine.h"
#include "core/state/IState.h"

#include <algorithm>

namespace game {

// A state machine with nested states. A transition exits states up to the common ancestor and enters those below it.
// Only the innermost state is executed.
template <class Context, class State>
class HierarchicalFiniteStateMachine : public FiniteStateMachine<Context, State> {
    using Base = FiniteStateMachine<Context, State>;

public:
    using Base::AddState;
    using Base::Base;

    void AddState(std::int32_t id, std::unique_ptr<State> state, State* parent) {
        state->SetParent(parent);
        AddState(id, std::move(state));
    }

    void Transition(std::int32_t id) {
        State* target = this->Find(id);
        if (target == this->_currentState)
            return;
        const Path from = GetPath(this->_currentState);
        const Path to = GetPath(target);
        const auto [leave, enter] = std::mismatch(from.begin(), from.end(), to.begin(), to.end());
        for (auto state = from.end(); state != leave;)
            (*--state)->Exit(this->_context);
        for (auto state = enter; state != to.end(); ++state)
            (*state)->Enter(this->_context);
        this->_currentState = target;
    }

private:
    using Path = std::vector<IState<Context>*>;

    static Path GetPath(IState<Context>* state) { // starts with the outermost state
        Path path;
        for (; state; state = state->GetParent())
            path.push_back(state);
        std::reverse(path.begin(), path.end());
        return path;
    }
};

} // namespace game
