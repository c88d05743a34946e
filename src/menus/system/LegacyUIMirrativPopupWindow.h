#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/window/LegacyUIPopupWindow.h"

#include <cstdint>

namespace game {

class CustomText;
class FieldMessageResource;
class LegacyUICreator;
class UICanvas;

// A popup that offers a live streaming service, to watch or broadcast the game. While it is open, it covers and dims
// the other widgets of its canvas. It can be reopened. The owner must poll its buttons once per frame, close it, and
// open the service's page.
class LegacyUIMirrativPopupWindow final : public IUIAnimationOpen, public IUIAnimationClose {
public:
    static constexpr float Width = 688, Height = 352;
    enum Result : std::int32_t { None = -1, Watch = 0, Stream = 1 };

    LegacyUIMirrativPopupWindow(UICanvas& canvas, const FieldMessageResource& message,
                                const LegacyUICreator& uiCreator);
    void Destroy();

    std::int32_t GetResult() const { return _window.GetPushedExtensionButtonType(); }
    bool GetCloseButtonPushedFlag() const; // also true for the back key

    void SetActive(bool active);
    bool IsActive() const { return _animationObject.IsActive(); }
    void SetEnabled(bool enabled) { _window.SetEnableControl(enabled); }
    void SetSize(float width, float height);

    void StartOpenAnimation();
    void StartCloseAnimation();
    void UpdateOpenAnimation(float t) override;
    void EndOpenAnimation() override { SetEnabled(true); }
    void UpdateCloseAnimation(float t) override;

private:
    LegacyUIRawImage _back; // dims the background
    LegacyUIAnimationObjectNew _animationObject;
    LegacyUIPopupWindow _window;
    engine::Ref<CustomText> _uiTextContent;
};

} // namespace game
