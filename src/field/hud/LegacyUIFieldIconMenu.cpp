/*
 * Builds a strip with three icons and passes the counts for their badges on to them. The icons are
 * created under the base image's transform, so the strip is placed, shown and destroyed through
 * that image alone.
 */
#include "field/hud/LegacyUIFieldIconMenu.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIResource.h"

namespace game {
namespace {

// A count of zero or less hides the badge; the text is set in either case.
void SetBadgeCount(UIFieldBadgeIcon& icon, std::int32_t count, const FieldMessageResource& message) {
    icon.SetActiveBadge(count > 0);
    icon.SetBadgeText(LegacyUIBadgeNumber::GetCountText(count, message));
}

} // namespace

LegacyUIFieldIconMenu::LegacyUIFieldIconMenu(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : _baseImage(LegacyUIRawImage::ImageType::NinePatch, uiCreator),
      _noticeIcon(_baseImage.GetRectTransform(), uiCreator),
      _presentBoxIcon(_baseImage.GetRectTransform(), uiCreator),
      _shopIcon(_baseImage.GetRectTransform(), uiCreator) {
    _baseImage.SetParent(parent);
    _baseImage.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _baseImage.SetPart(UIResource::IMPROVE_COMMON, 112, 0, 48, 48);
    _baseImage.SetNinePatchBorder(22, 0, 22, 0);
    _baseImage.SetColor(engine::Color32(23, 22, 16, 191));
    _baseImage.SetSize(208, 44);

    _noticeIcon.SetUVPixel(282, 58, 44, 44);
    // Positions are relative to the strip. The present box isn't moved, and sits between its two
    // neighbours.
    _noticeIcon.SetPosition(-68, 0);
    _presentBoxIcon.SetUVPixel(236, 58, 44, 44);
    _shopIcon.SetUVPixel(192, 58, 44, 44);
    _shopIcon.SetPosition(71, 0);
}

void LegacyUIFieldIconMenu::UpdateAnimation() {
    // Icons without an active badge are skipped, as they have nothing to animate.
    for (UIFieldBadgeIcon* icon : {&_shopIcon, &_presentBoxIcon, &_noticeIcon})
        if (icon->IsActiveBadge())
            icon->UpdateAnimation();
}

void LegacyUIFieldIconMenu::SetPresentBoxCount(std::int32_t count, const FieldMessageResource& message) {
    SetBadgeCount(_presentBoxIcon, count, message);
}
void LegacyUIFieldIconMenu::SetFreeGachaCount(std::int32_t count, const FieldMessageResource& message) {
    // Free draws are counted on the shop's icon.
    SetBadgeCount(_shopIcon, count, message);
}

} // namespace game
