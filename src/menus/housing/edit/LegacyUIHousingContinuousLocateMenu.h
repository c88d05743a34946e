#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {

class Message;
enum class EditLocateMode;

// A button that shows the current EditLocateMode, which determines the effect of taps in the room. Tapping the button
// switches to the next mode.
class LegacyUIHousingContinuousLocateMenu {
public:
    LegacyUIHousingContinuousLocateMenu(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                        const Message& housingMessage);
    void Destroy() { _button.Destroy(); }

    void SetMode(EditLocateMode mode);
    bool GetPushedToggle() const { return _button.GetPushedFlag(); }
    void SetActive(bool active) { _button.SetActive(active); }
    void SetEnableControl(bool enabled) { _button.SetEnableControl(enabled); }
    void SetPosition(float x, float y) { _button.SetPosition(x, y); }

private:
    const Message& _message;
    LegacyUIRawImageButton _button;
    LegacyUIRawImage _toggleBaseImage;
    engine::Ref<CustomText> _titleText, _toggleText;
};

} // namespace game
