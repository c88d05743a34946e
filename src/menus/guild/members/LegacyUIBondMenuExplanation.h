#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <string_view>

namespace game {

class CustomText;
class UICanvas;

// Shows a player's complete message, beside a list without enough space for it.
class LegacyUIBondMenuExplanation {
public:
    static constexpr float Width = 488, Height = 512;

    LegacyUIBondMenuExplanation(UICanvas& canvas, const LegacyUICreator& uiCreator);
    void Destroy() { _animObject.Destroy(); }

    void Open(std::string_view title, std::string_view explanation);
    void Close();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void LocateObject(); // call it again when the screen is resized

private:
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    engine::Ref<CustomText> _explanation;
};

} // namespace game
