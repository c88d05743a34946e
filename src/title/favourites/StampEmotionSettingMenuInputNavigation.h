#pragma once

#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <functional>

namespace game {

class FieldMessageResource;
class LegacyUIStampEmotionSettingItemList;
class StampEmotionSettingUI;

// Lets the player use the favourites with keys or a gamepad. One of the two grids has the cursor, and a row of hints
// says what the buttons do.
class StampEmotionSettingMenuInputNavigation {
public:
    enum class InputControlTarget { FavoriteList, HaveList };

    // The last two functions are called while the cursor is in the grid of favourites.
    StampEmotionSettingMenuInputNavigation(StampEmotionSettingUI& menuUI, const FieldMessageResource& message,
                                           const SaveData& saveData, std::function<void()> save,
                                           std::function<void()> reset);

    void Update() { _inputNavigation.Update(); } // once a frame while there is no question
    void SetInputControlTarget(InputControlTarget target);
    void SetHintsEnabled(bool canSave, bool canReset);
    void ShowHintsForAnswers(bool canCancel);

private:
    LegacyUIStampEmotionSettingItemList& GetTargetList() const;
    void UpdateInputButtonHint();

    StampEmotionSettingUI& _menuUI;
    const FieldMessageResource& _message;
    LegacyUIGeneralMenuInputNavigation _inputNavigation;
    InputControlTarget _inputControlTarget{};
};

} // namespace game
