#pragma once

#include "engine/scene/Object.h"
#include "menus/config/LegacyUIConfigControlAreaView.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <memory>
#include <string>

namespace engine {
class Template;
}

namespace game {

class ConfigData;
class CustomText;
class UICanvas;
class UIWrapEffect;

// What the setting wizard shows while the player tries out the controls: where on the screen a finger does it, a
// gesture there, and a line that runs along the top.
class SettingWizardHints {
public:
    using ShowType = LegacyUIConfigControlAreaView::ShowType;

    SettingWizardHints(UICanvas& canvas, const Message& configMessage, const LegacyUICreator& uiCreator,
                       std::shared_ptr<const engine::Template> gesture); // gesture: null for none
    ~SettingWizardHints();
    SettingWizardHints(const SettingWizardHints&) = delete;

    void ShowArea(ShowType type, const ConfigData& config); // call it again when a setting or the screen has changed
    void HideArea();
    bool IsAreaShown() const { return _area.IsActive(); }

    // Shows the gesture in the area of that type, and lets the line run.
    void Begin(ShowType type, const ConfigData& config, const std::string& text);
    void SetText(const std::string& text);
    void Update(); // once a frame
    void End();

private:
    void Locate();

    UICanvas& _canvas;
    LegacyUIConfigControlAreaView _area;
    ShowType _type = ShowType::All;
    std::shared_ptr<UIWrapEffect> _gesture;
    LegacyUIRawImage _circle, _band; // the circle lies below the gesture
    engine::Ref<CustomText> _text;
    float _offset = 0, _width = 0; // how far the line has come, and how long it is
};

} // namespace game
