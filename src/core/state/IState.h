#pragma once

namespace game {

// One state of a machine. The context is the machine's owner, handed to every call.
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
