#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {

struct FieldContext;

// The two action buttons, with functions that depend on the state of the game.
class LegacyUIBlackjackMainMenu {
public:
    enum class MenuMode { Bet, Game, Result };
    // Two buttons for each MenuMode, the right one first.
    enum class ButtonID { None = -1, Start, Cancel, Stand, Hit, Again, ChangeBet };

    explicit LegacyUIBlackjackMainMenu(const FieldContext& context);
    ~LegacyUIBlackjackMainMenu();
    LegacyUIBlackjackMainMenu(const LegacyUIBlackjackMainMenu&) = delete;

    ButtonID GetPushedButton() const; // the button pressed in this frame, or None
    void Show(MenuMode mode);
    void Hide() { _root.SetActive(false); }
    void SetEnableControl(bool enabled);
    void LocateObjects(); // call it when the screen is resized

private:
    void SetFace(LegacyUIRawImageButton& button, ButtonID id) const;

    const FieldContext& _context;
    MenuMode _mode = MenuMode::Bet;
    LegacyUIObjectBase _root;
    LegacyUIRawImageButton _rightButton, _leftButton;
};

} // namespace game
