#include "menus/zephcard/LegacyUIZephCardInformation.h"

#include "engine/canvas/RectTransform.h"

namespace game {

LegacyUIZephCardInformation::LegacyUIZephCardInformation(UICanvas& uiCanvas, const LegacyUICreator& uiCreator,
                                                         const ZephCardStatusData& status,
                                                         const ZephCardCommonUIResourceCache& commonResources)
    : _animObject(uiCanvas, "ZephCardInformation", 48, uiCreator),
      _card(status, _animObject.GetTransform(), uiCreator, _uiResourceManager, commonResources) {
    constexpr float scale = 1.8f, belowName = -14;
    _card.SetShowMode(LegacyUIZephCard::ShowMode::Detail);
    _card.SetScale(scale, scale);
    _card.GetTransform().SetAnchoredPosition({0, belowName});
    _animObject.frame.SetName(status.name);
}

void LegacyUIZephCardInformation::Destroy() {
    _card.Destroy();
    _animObject.Destroy();
}

void LegacyUIZephCardInformation::SetZephCardStatusData(const ZephCardStatusData& status) {
    _card.SetNewCardData(status);
    _animObject.frame.SetName(status.name);
}

} // namespace game
