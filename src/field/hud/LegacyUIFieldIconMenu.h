#pragma once

#include "field/hud/UIFieldBadgeIcon.h"

namespace game {

// The dark strip at the upper right with icons for notices, the present box and the shop. The owner must call Destroy.
class LegacyUIFieldIconMenu {
public:
    LegacyUIFieldIconMenu(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void Destroy() { _baseImage.Destroy(); } // without an animation
    void UpdateAnimation();                  // once a frame while it is shown
    void SetActive(bool active) { _baseImage.SetActive(active); }
    bool IsActive() const { return _baseImage.IsActive(); }
    void SetPosition(float x, float y) { _baseImage.SetPosition(x, y); } // from the upper right corner
    engine::Vector2 GetPosition() const { return _baseImage.GetPosition(); }

    bool GetPushedFlagNotice() const { return _noticeIcon.GetPushedFlag(); }
    bool GetPushedFlagPresentBox() const { return _presentBoxIcon.GetPushedFlag(); }
    bool GetPushedFlagShop() const { return _shopIcon.GetPushedFlag(); }

    void SetPresentBoxCount(std::int32_t count, const FieldMessageResource& message);
    void SetFreeGachaCount(std::int32_t count, const FieldMessageResource& message);

private:
    LegacyUIRawImage _baseImage;
    UIFieldBadgeIcon _noticeIcon, _presentBoxIcon, _shopIcon;
};

} // namespace game
