/*
 * Sizes and places the shop button, whose image can stretch to the left while its touch area keeps
 * its size.
 */
#include "field/hud/LegacyUIShopIcon.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIResource.h"

namespace game {

LegacyUIShopIcon::LegacyUIShopIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUISlidingIcon(parent, uiCreator) {
    _uiButton.baseImage.SetPart(UIResource::COMMON_LOCALIZE_2, 904, 880, 120, 120);
    _uiButton.baseImage.SetNinePatchBorder(8, 0, 112, 0);
    _uiButton.SetColliderSize(Width, Height);
    SetOffset(0);
}

// With left = 40 the image is 160 wide, and shifting the 120 wide collider by 20 keeps it on the
// right-hand part. Nothing moves here; Locate takes the new width into account the next time it
// runs.
void LegacyUIShopIcon::SetOffset(float left) {
    _uiButton.SetSize(left + Width, Height);
    _uiButton.SetColliderOffSet({left / 2, 0});
}

void LegacyUIShopIcon::Locate(engine::Vector2 position) {
    const float left = GetSize().x - Width;
    const engine::Vector2 badge = _uiBadge.GetSize();
    _uiButton.SetPosition(position.x - left, -position.y);
    _uiBadge.SetPosition(position.x + (Width - badge.x - left) / 2 - 12, -(position.y + badge.y / 2 - 38));
}

} // namespace game
