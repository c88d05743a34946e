#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <string_view>

namespace game {

class Message;
class UICanvas;

// The name of the room that the player is editing, with a button to change it. The owner must call Destroy.
class LegacyUIHousingRoomName {
public:
    LegacyUIHousingRoomName(UICanvas& canvas, const LegacyUICreator& uiCreator, const Message& housingMessage);
    void Destroy();

    void SetRoomName(std::string_view name);
    void SetActive(bool active);
    void SetChangeButtonActive(bool active) { _changeButton.SetActive(active); }
    bool GetPushedChangeButton() const { return _changeButton.IsActive() && _changeButton.GetPushedFlag(); }
    void LocateObjects(); // call again when the screen size changes

private:
    engine::Ref<CustomText> uiRoomName;
    LegacyUIRawImageButton _changeButton;
};

} // namespace game
