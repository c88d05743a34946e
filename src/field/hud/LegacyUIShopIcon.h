#pragma once

#include "field/hud/LegacyUISlidingIcon.h"

namespace game {

// Opens the shop. Its badge shows the number of free gacha draws.
class LegacyUIShopIcon final : public LegacyUISlidingIcon {
public:
    LegacyUIShopIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetOffset(float left); // how far the button extends to the left, under the screen's rounded edge
    void SetPosition(float x, float y) { SetRootPosition({x, y}); }
    engine::Vector2 GetSize() const { return _uiButton.GetSize(); }
    engine::RectTransform& GetRectTransform() const { return _uiButton.baseImage.GetRectTransform(); }
    void SetFreeGachaCount(std::int32_t count, const FieldMessageResource& message) { SetBadge(count, message); }

private:
    static constexpr float Width = 120, Height = 120;

    void Locate(engine::Vector2 position) override;
};

} // namespace game
