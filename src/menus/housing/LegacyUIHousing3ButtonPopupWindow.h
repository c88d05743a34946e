#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUIPopupWindow.h"

#include <string_view>

namespace game {

class FieldMessageResource;
class UICanvas;

// Asks for confirmation of a purchase for the house. A third button opens the shop for the required coins. The owner
// polls the result once per frame, and then hides the popup.
class LegacyUIHousing3ButtonPopupWindow final {
public:
    static constexpr std::int32_t NONE = -1, CANCEL = 0, ENTER = 1, GET_HOUSING_MEDALS = 2;

    LegacyUIHousing3ButtonPopupWindow(UICanvas& canvas, const FieldMessageResource& message,
                                      const LegacyUICreator& uiCreator); // the popup is initially hidden
    void Destroy();

    void SetText(std::string_view title, std::string_view message);
    void SetActive(bool active);
    bool IsActive() const { return _animationObject.IsActive(); }
    std::int32_t GetResult() const;
    void SetDefaultPosition(); // call it again when the screen is resized

private:
    LegacyUIRawImage _uiBackdrop; // darkens the screen, and blocks touches
    LegacyUIAnimationObjectNew _animationObject;
    LegacyUIPopupWindow _uiPopupWindow;
    engine::Ref<CustomText> _uiMessageText;
};

} // namespace game
