/*
 * Places one enlarged card in an information window and exchanges its data in place, so the window
 * and the card object are kept when another card is shown.
 */
#include "menus/zephcard/LegacyUIZephCardInformation.h"

namespace game {

LegacyUIZephCardInformation::LegacyUIZephCardInformation(UICanvas& uiCanvas, const LegacyUICreator& uiCreator,
                                                         const ZephCardStatusData& status,
                                                         const ZephCardCommonUIResourceCache& commonResources)
    : _animObject(uiCanvas, "", 0, uiCreator),
      _card(status, _animObject.GetTransform(), uiCreator, _uiResourceManager, commonResources) {
    // Enlarges the card from 164 x 256 to about 295 x 461.
    constexpr float scale = 1.8f;
    _card.SetShowMode(LegacyUIZephCard::ShowMode::Detail);
    _card.SetScale(scale, scale);
    _animObject.frame.ShowFrameOnly();
}

void LegacyUIZephCardInformation::Destroy() {
    // Goes first, because the card hangs on the window's transform.
    _card.Destroy();
    _animObject.Destroy();
}

void LegacyUIZephCardInformation::SetZephCardStatusData(const ZephCardStatusData& status) {
    _card.SetNewCardData(status);
}

} // namespace game
