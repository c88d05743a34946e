/*
 * Declares the panel that explains a setting, a thin wrapper that passes animation, position and
 * size on to the object that holds the window.
 */
#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

namespace game {

class CustomText;
class FieldMessageResource;
class UICanvas;
struct UIConfigData;

// Explains the selected setting. Slides in from the right.
class LegacyUIConfigExplanation {
public:
    // ConfigMenuMain also computes the panel's position from these values.
    static constexpr float Width = 552, Height = 554;

    LegacyUIConfigExplanation(UICanvas& canvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    void Destroy() { _animObject.Destroy(); }

    void SetExplanation(const UIConfigData& data);
    void StartOpenAnimation() { _animObject.StartOpenAnimation(); }
    void StartCloseAnimation() { _animObject.StartCloseAnimation(); }
    engine::Vector2 GetSize() const { return _animObject.GetSize(); }
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); } // from the screen's top right corner

private:
    // Must be declared before the window, because members are initialised in this order and the
    // window is created under this object's transform.
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    engine::Ref<CustomText> _explanation;
};

} // namespace game
