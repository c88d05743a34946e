#pragma once

#include "battle/ui/LegacyUIBattleSlide.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <string_view>

namespace game {

// Base class of the round icon buttons at the bottom of the battle screen: camera mode and change of target.
class LegacyUIBattleIconButton : public LegacyUIBattleSlide {
public:
    void Destroy() override { _uiButton.Destroy(); }
    void SetActive(bool active) override { _uiButton.SetActive(active); }
    bool IsActive() const override { return _uiButton.IsActive(); }
    engine::Vector2 GetSize() const override { return _uiButton.GetSize(); }
    void SetText(std::string_view text) { _uiButton.SetText(text); }
    bool GetPushedFlag() const { return _uiButton.GetPushedFlag(); }

protected:
    LegacyUIBattleIconButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator, float width,
                             RectTransformAnchor side);
    void Locate(engine::Vector2 position) override { _uiButton.SetPosition(position.x, position.y); }

    LegacyUIRawImageButton _uiButton;
};

} // namespace game
