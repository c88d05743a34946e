#pragma once

#include "core/state/IState.h"

namespace game {

class CharacterCreateMain;

// A page of character creation. It comes in, waits for its panels, can be used, and goes out again; then the next one
// comes, or the one before. A page that overrides In or Out calls the base too.
class CharacterCreatePage : public IState<CharacterCreateMain> {
public:
    explicit CharacterCreatePage(CharacterCreateMain& main) : _main(main) {}

    void Enter(CharacterCreateMain& main) final;
    void Execute(CharacterCreateMain& main) final;

    bool IsControllable() const { return _step == Step::Update; }
    virtual void Left(); // to the page before, if there is one
    virtual void Right();
    virtual void Resize();                 // the screen was turned
    virtual void UpdateRootPosition() = 0; // says where the models and the camera belong

protected:
    virtual void In(bool right); // `right`: it comes after the page before it; otherwise the player has gone back to it
    virtual void Out(bool right);
    virtual bool IsMoving() const = 0;         // its main panel is still coming or going
    virtual void SetTouchable(bool touchable); // whether fingers can move the models; by default, only the current one
    virtual void Update();                     // once a frame while it can be used
    virtual void OnOut(bool /*right*/) {}      // called between this page and the other one
    bool UpdateKeys();                         // those that lead to other pages; whether one was pressed

    CharacterCreateMain& _main;

private:
    enum class Step { None = 0, InWait = 1, Update = 2, OutWait = 3 };

    void Leave(bool right);

    Step _step = Step::None;
    bool _right = false; // it goes out to the next page
};

} // namespace game
