#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <vector>

namespace game {

class Message;
enum class CursorState;

// A ring of buttons around a thing that is being placed, or that stands in the room. The owner moves it along with the
// thing.
class LegacyUIHousingSelectMenu final : public LegacyUIAnimationObject {
public:
    // Portals can only be moved.
    enum class Mode { New = 0, Select = 1, SelectWarpPoint = 2, MoveWarpPoint = 3 };
    enum class Button { None = -1, Create = 0, Move = 1, Delete = 2, Cancel = 3, Rotate = 4, Setting = 5 };

    LegacyUIHousingSelectMenu(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                              const Message& housingMessage); // hidden

    void SetMenuMode(Mode mode);
    void SetCursorState(CursorState state); // changes the ring's colour
    Button GetPushedButton() const;         // in this frame, by a key as well; none while it still opens
    void SetEnableControl(bool enabled) override;

private:
    LegacyUIRawImage _circleImage;
    std::vector<LegacyUIRawImageButton> _buttons;
};

} // namespace game
