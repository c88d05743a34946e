/*
 * Combines an icon button with a badge at its upper left corner; the badge is a child of the
 * button, so moving the button moves both.
 */
#include "field/hud/UIFieldBadgeIcon.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIResource.h"

namespace game {

UIFieldBadgeIcon::UIFieldBadgeIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : _uiIconButton(uiCreator), _uiBadge(_uiIconButton.GetTransform(), uiCreator) {
    // _uiIconButton is declared before _uiBadge because the badge needs its transform during
    // construction.
    _uiIconButton.SetParent(parent);
    _uiIconButton.SetSize(44, 44);
    // The touch area extends 3 units beyond the image on each side.
    _uiIconButton.SetColliderSize(50, 50);
    _uiIconButton.baseImage.SetImage(UIResource::getResource(UIResource::IMPROVE_COMMON));
    _uiBadge.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _uiBadge.SetPosition(8, -8);
    _uiBadge.SetActive(false);
}

void UIFieldBadgeIcon::SetUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height) {
    _uiIconButton.baseImage.SetUVPixel(x, y, width, height);
}

} // namespace game
