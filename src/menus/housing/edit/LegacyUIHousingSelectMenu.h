#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <vector>

namespace game {

class Message;
enum class CursorState;

// A ring of buttons around an object in the room, or one that is being placed. The owner moves it along with the
// object.
class LegacyUIHousingSelectMenu final : public LegacyUIAnimationObject {
public:
    // State of the selected object. Portals (WarpPoint) can only be moved.
    enum class Mode { New = 0, Select = 1, SelectWarpPoint = 2, MoveWarpPoint = 3 };
    enum class Button { None = -1, Create = 0, Move = 1, Delete = 2, Cancel = 3, Rotate = 4, Setting = 5 };

    LegacyUIHousingSelectMenu(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                              const Message& housingMessage); // the ring is initially hidden

    void SetMenuMode(Mode mode);
    void SetCursorState(CursorState state); // changes the ring's colour
    // Returns the button pressed in this frame, by touch or key, or None during the opening animation.
    Button GetPushedButton() const;
    void SetEnableControl(bool enabled) override;

private:
    LegacyUIRawImage _circleImage;
    std::vector<LegacyUIRawImageButton> _buttons;
};

} // namespace game
