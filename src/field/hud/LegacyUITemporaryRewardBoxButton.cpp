/*
 * Builds a round-ended button whose badge shows a count read from the reward box. The box is held
 * by reference, so it must outlive the button. Visibility is a joint decision of the caller and
 * the box.
 */
#include "field/hud/LegacyUITemporaryRewardBoxButton.h"

#include "data/player/item/TemporaryRewardBox.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

namespace game {

LegacyUITemporaryRewardBoxButton::LegacyUITemporaryRewardBoxButton(engine::RectTransform& parent,
                                                                   const TemporaryRewardBox& box,
                                                                   const LegacyUICreator& uiCreator)
    : _temporaryRewardBox(box), _uiButton(parent, uiCreator), _uiBadge(_uiButton.GetTransform(), uiCreator) {
    _uiButton.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    _uiButton.baseImage.SetPart(UIResource::IMPROVE_COMMON, 0, 0, 56, 56);
    // Borders of 28 on a part of 56 leave no middle strip, so the corners keep their shape while
    // the button widens to 88.
    _uiButton.baseImage.SetNinePatchBorder(28, 28, 28, 28);
    _uiButton.SetBaseColor(UIGlobal::IMAGE_COLOR_BLACK * engine::Color{1, 1, 1, 0.75f});
    _uiButton.SetSize(88, 56);
    _uiButton.SetColliderSize(90, 80);
    _uiButton.iconImage.SetPart(UIResource::IMPROVE_COMMON, 620, 58, 44, 44);
    _uiButton.iconImage.SetColor(UIGlobal::IMAGE_COLOR_WHITE);

    _uiBadge.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _uiBadge.SetPosition(8, -8);
}

void LegacyUITemporaryRewardBoxButton::UpdateBadge(const FieldMessageResource& message) {
    _uiBadge.SetText(LegacyUIBadgeNumber::GetCountText(_temporaryRewardBox.GetDataNum(), message));
}

void LegacyUITemporaryRewardBoxButton::SetActive(bool active) {
    // The box is looked at during this call alone, so call again after it fills or empties.
    _uiButton.SetActive(active && _temporaryRewardBox.HasRewardBox());
}

} // namespace game
