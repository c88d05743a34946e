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

// The hints of the setting wizard while the player tries out the controls: the touch area, a gesture in it, and a text
// that scrolls along the top of the screen.
class SettingWizardHints {
public:
    using ShowType = LegacyUIConfigControlAreaView::ShowType;

    SettingWizardHints(UICanvas& canvas, const Message& configMessage, const LegacyUICreator& uiCreator,
                       std::shared_ptr<const engine::Template> gesture); // gesture: may be null
    ~SettingWizardHints();
    SettingWizardHints(const SettingWizardHints&) = delete;

    void ShowArea(ShowType type, const ConfigData& config); // call it again after a setting or the screen has changed
    void HideArea();
    bool IsAreaShown() const { return _area.IsActive(); }

    // Shows the gesture in the area of this type, and starts scrolling the text.
    void Begin(ShowType type, const ConfigData& config, const std::string& text);
    void SetText(const std::string& text);
    void Update(); // call once per frame
    void End();

private:
    void Locate();

    UICanvas& _canvas;
    LegacyUIConfigControlAreaView _area;
    ShowType _type = ShowType::All;
    std::shared_ptr<UIWrapEffect> _gesture;
    LegacyUIRawImage _circle, _band; // the circle is drawn below the gesture
    engine::Ref<CustomText> _text;
    float _offset = 0, _width = 0; // scroll offset and width of the text
};

} // namespace game
