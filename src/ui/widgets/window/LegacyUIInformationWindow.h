#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUIInformationFrame.h"

#include <string_view>

namespace game {

class UICanvas;

// A panel that slides in from the right, and describes the selected item of a menu. The menu adds everything except the
// name to the panel's transform.
class LegacyUIInformationWindow final : public LegacyUIAnimationObjectNew {
public:
    static constexpr float Width = LegacyUIInformationFrame::Width, Height = LegacyUIInformationFrame::Height;

    LegacyUIInformationWindow(UICanvas& uiCanvas, std::string_view name, float bottomHeight,
                              const LegacyUICreator& uiCreator);

    void LocateObject();                               // call this again when the screen is resized
    void PutOnGround(const LegacyUIRawImage& picture); // draws the image above the background, but below the frame

    LegacyUIInformationFrame frame;
};

} // namespace game
