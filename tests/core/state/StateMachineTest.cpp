#include "core/state/HierarchicalFiniteStateMachine.h"

#include <string>

#include <gtest/gtest.h>

namespace game {
namespace {

struct Owner {
    std::string calls;
};

class Named : public IState<Owner> {
public:
    explicit Named(char name) : _name(name) {}
    void Enter(Owner& owner) override { owner.calls += {'+', _name}; }
    void Execute(Owner& owner) override { owner.calls += {'.', _name}; }
    void Exit(Owner& owner) override { owner.calls += {'-', _name}; }

private:
    char _name;
};

TEST(FiniteStateMachine, ReentersCurrentStateAndStopsAtUnknownState) {
    Owner owner;
    FiniteStateMachine<Owner, Named> machine(owner);
    machine.AddState(1, std::make_unique<Named>('a'));
    machine.AddState(2, std::make_unique<Named>('b'));
    machine.AddState(1, std::make_unique<Named>('x'));
    machine.Update();
    machine.Transition(1);
    machine.Transition(1);
    machine.Transition(2);
    machine.Update();
    machine.Transition(0);
    machine.Update();
    EXPECT_EQ(owner.calls, "+a-a+a-a+b.b-b");
    EXPECT_FALSE(machine.IsActive());
}

TEST(HierarchicalFiniteStateMachine, ExitsAndEntersStatesAlongTheTree) {
    Owner owner;
    HierarchicalFiniteStateMachine<Owner, Named> machine(owner);
    // State r contains p and q; p contains l, and q contains m.
    machine.AddState(1, std::make_unique<Named>('r'));
    machine.AddState(2, std::make_unique<Named>('p'), machine.Find(1));
    machine.AddState(3, std::make_unique<Named>('q'), machine.Find(1));
    machine.AddState(4, std::make_unique<Named>('l'), machine.Find(2));
    machine.AddState(5, std::make_unique<Named>('m'), machine.Find(3));

    const std::pair<int, const char*> steps[] = {{4, "+r+p+l"}, {4, ""},       {5, "-l-p+q+m"}, {3, "-m"},
                                                 {5, "+m"},     {0, "-m-q-r"}, {0, ""}};
    for (const auto& [id, calls] : steps) {
        owner.calls.clear();
        machine.Transition(id);
        EXPECT_EQ(owner.calls, calls) << "to " << id;
    }
    machine.Transition(4);
    owner.calls.clear();
    machine.Update();
    EXPECT_EQ(owner.calls, ".l");
}

} // namespace
} // namespace game
