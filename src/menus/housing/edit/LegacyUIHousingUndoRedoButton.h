/*
 * Treats undo and redo as one unit: the owner reports what is possible, polls the pushed flags,
 * and shows, enables or places both together.
 */
#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {

class Message;

class LegacyUIHousingUndoRedoButton {
public:
    LegacyUIHousingUndoRedoButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                  const Message& housingMessage);
    void Destroy();

    void SetUndoRedoButtonState(bool undoEnable, bool redoEnable);
    bool GetUndoButtonPushedFlag() const { return _undoButton.GetPushedFlag(); }
    bool GetRedoButtonPushedFlag() const { return _redoButton.GetPushedFlag(); }
    void SetActive(bool active);
    void SetEnableControl(bool enabled);
    void LocateObjects(); // call it again when the screen is resized

private:
    void SetState(LegacyUIRawImageButton& button, bool enabled);

    LegacyUIRawImageButton _undoButton, _redoButton;
    // Remembered so that SetState can apply it again whenever a button's availability changes.
    bool _enableControl = true;
};

} // namespace game
