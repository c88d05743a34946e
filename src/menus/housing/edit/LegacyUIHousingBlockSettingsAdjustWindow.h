#pragma once

#include "data/master/HousingObjectShapeData.h"
#include "ui/menuwidgets/LegacyUIEquipItemAdjustSlider.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <array>

namespace game {

class Message;

// Moves an object within its cells, with a slider per axis. The owner applies the value in each frame.
class LegacyUIHousingBlockSettingsAdjustWindow {
public:
    static constexpr float Width = 552, Height = 568;

    LegacyUIHousingBlockSettingsAdjustWindow(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                             const Message& housingMessage); // the window is initially hidden
    void Destroy() { _animObject.Destroy(); }

    // `limit`: the maximum offset, horizontally in both directions, vertically only upwards.
    void Open(const HousingGridPosition& current, const HousingGridPosition& limit);
    void Close();
    bool GetPushedFlagCloseButton() const; // whether Close was pressed, by touch or key
    HousingGridPosition GetValue() const;
    void Update(); // call once per frame while the window is open
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }

private:
    void SetValue(const HousingGridPosition& value);
    void SetEnableControl(bool enabled);

    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    std::array<LegacyUIEquipItemAdjustSlider, 3> _sliders; // x, y and z
    HousingGridPosition _prevAdjustPos, _currentAdjustPos; // the values on opening, and the current ones
};

} // namespace game
