#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <span>
#include <vector>

namespace game {

class Message;
enum class HousingEditMenuMode;

// The buttons in the top right corner with the functions for the whole room.
class LegacyUIHousingMenuButtons final : public LegacyUIObjectBase {
public:
    enum class MenuButton : std::int32_t {
        None = -1,
        AllDelete = 0,
        RoomSize = 1,
        Exterior = 2,
        Help = 3, // opens a page in Japanese, so it is only shown for that language
        BundleLocateMenu = 4,
        ChangeMode = 5, // switches between furnishing the room and walking through it
        Save = 6,
        Exit = 7,
        Max = 8,
    };

    LegacyUIHousingMenuButtons(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                               const Message& housingMessage, bool hasHelp); // initially without any button

    void SetMenuType(HousingEditMenuMode mode);
    MenuButton GetPushedButtonType() const; // the button pressed in this frame, by touch or key
    void SetEnableControl(bool enabled) override;

private:
    LegacyUIRawImageButton& GetButton(MenuButton type) { return _buttons[static_cast<std::size_t>(type)]; }

    std::vector<LegacyUIRawImageButton> _buttons;
    const Message& _message;
    const bool _hasHelp;
};

} // namespace game
