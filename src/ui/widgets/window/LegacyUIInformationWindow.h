#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUIInformationFrame.h"

#include <string_view>

namespace game {

class UICanvas;

// The panel that slides in from the right and describes a menu's selected item. The menu adds everything except the
// name to its transform.
class LegacyUIInformationWindow final : public LegacyUIAnimationObjectNew {
public:
    static constexpr float Width = LegacyUIInformationFrame::Width, Height = LegacyUIInformationFrame::Height;

    LegacyUIInformationWindow(UICanvas& uiCanvas, std::string_view name, float bottomHeight,
                              const LegacyUICreator& uiCreator);

    void LocateObject();                               // call it again when the screen is resized
    void PutOnGround(const LegacyUIRawImage& picture); // above the background, but below the frame and its darker parts

    LegacyUIInformationFrame frame;
};

} // namespace game
