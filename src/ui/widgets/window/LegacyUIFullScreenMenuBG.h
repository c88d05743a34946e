#pragma once

#include "ui/panel/UIResource.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

class UICanvas;

// A picture behind a menu that covers the whole screen and fades in and out. Its owner updates it once a frame, and
// calls LocateObjects when the screen has another size.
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
