#pragma once

#include "ui/panel/UIResource.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

class UICanvas;

// A full-screen background image for menus, which fades in and out. The owner calls Update once a frame, and
// LocateObjects when the screen is resized.
class LegacyUIFullScreenMenuBG {
public:
    LegacyUIFullScreenMenuBG(UICanvas& uiCanvas, const LegacyUICreator& uiCreator,
                             std::int32_t slot = UIResource::MENU_005_BG);

    void Destroy() { _backGroundImage.Destroy(); }
    void LocateObjects();
    void SetActive(bool active) { _backGroundImage.SetActive(active); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void UpdateAnimation();

private:
    enum class AnimStateId { None, Open, Close };

    AnimStateId _animState = AnimStateId::None;
    float _currentTime = 0;
    LegacyUIRawImage _backGroundImage;
};

} // namespace game
