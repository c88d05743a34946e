#pragma once

#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <functional>

namespace game {

class FieldMessageResource;
class LegacyUIStampEmotionSettingItemList;
class StampEmotionSettingUI;

// Keyboard and gamepad navigation for the favourites menu. One of the two grids has the cursor, and a row of hints
// describes the buttons.
class StampEmotionSettingMenuInputNavigation {
public:
    enum class InputControlTarget { FavoriteList, HaveList };

    // `save` and `reset` are called when the player presses the corresponding keys or gamepad buttons. Their hints are
    // only visible while the cursor is in the grid of favourites.
    StampEmotionSettingMenuInputNavigation(StampEmotionSettingUI& menuUI, const FieldMessageResource& message,
                                           const SaveData& saveData, std::function<void()> save,
                                           std::function<void()> reset);

    void Update() { _inputNavigation.Update(); } // once a frame unless a dialog is open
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
