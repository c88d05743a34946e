#pragma once

namespace game {

// A state of a state machine. The context is the machine's owner and is passed to each call.
template <class Context>
class IState {
public:
    virtual ~IState() = default;

    virtual void Enter(Context&) {}
    virtual void Execute(Context&) {}
    virtual void Exit(Context&) {}

    void SetParent(IState* parent) { _parent = parent; }
    IState* GetParent() const { return _parent; }

private:
    IState* _parent = nullptr;
};

} // namespace game
