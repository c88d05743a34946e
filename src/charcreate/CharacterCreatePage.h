#pragma once

#include "core/state/IState.h"

namespace game {

class CharacterCreateMain;

// Base of the pages of character creation. A page opens, waits for its panels, accepts input, and closes; then the next
// or previous page opens. Overrides of In and Out must call the base implementation.
class CharacterCreatePage : public IState<CharacterCreateMain> {
public:
    explicit CharacterCreatePage(CharacterCreateMain& main) : _main(main) {}

    void Enter(CharacterCreateMain& main) final;
    void Execute(CharacterCreateMain& main) final;

    bool IsControllable() const { return _step == Step::Update; }
    virtual void Left(); // goes back to the previous page, if there is one
    virtual void Right();
    virtual void Resize();                 // called after the screen was rotated
    virtual void UpdateRootPosition() = 0; // sets the positions of the models and the camera

protected:
    virtual void In(bool right); // `right`: forward, from the previous page; otherwise back from the next one
    virtual void Out(bool right);
    virtual bool IsMoving() const = 0;         // the main panel is still opening or closing
    virtual void SetTouchable(bool touchable); // enables touch input; by default, only for the edited model
    virtual void Update();                     // once a frame while input is enabled
    virtual void OnOut(bool /*right*/) {}      // called after this page has closed, before the next one opens
    bool UpdateKeys();                         // handles keys that change the page; returns whether one was pressed

    CharacterCreateMain& _main;

private:
    enum class Step { None = 0, InWait = 1, Update = 2, OutWait = 3 };

    void Leave(bool right);

    Step _step = Step::None;
    bool _right = false; // true if the next page follows, false if the previous one
};

} // namespace game
