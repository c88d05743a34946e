#pragma once

#include "field/hud/LegacyUISlidingIcon.h"

#include <memory>

namespace engine {
class Template;
}

namespace game {

class ConfigData;
class UICanvas;
class UIWrapEffect;

// Opens the panel missions. A badge shows the number of claimable rewards, and an effect highlights the icon while
// there are any.
class LegacyUIPanelMissionIcon final : public LegacyUISlidingIcon {
public:
    LegacyUIPanelMissionIcon(UICanvas& canvas, const LegacyUICreator& uiCreator, const ConfigData& config,
                             std::shared_ptr<const engine::Template> noticeEffect);

    void Destroy() override;
    void LocateObjects(); // call whenever the screen or the settings have changed
    void SetAchievedNum(std::int32_t count, const FieldMessageResource& message);
    void SetActive(bool active) override;

private:
    void Locate(engine::Vector2 position) override;
    void OnSliding() override;
    void OnOpened() override;
    void ShowEffect(bool show);

    const UICanvas& _uiCanvas;
    const ConfigData& _config;
    std::shared_ptr<UIWrapEffect> _uiNoticeEffect;
};

} // namespace game
