#pragma once

#include "menus/zephcard/ZephCardPictures.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class UIResourceManager;
class ZephCardCommonUIResourceCache;
struct LegacyUIZephCardItemData;

// A place of a deck: the picture of its card, or nothing.
class LegacyUIZephCardDeckItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 136, Height = 208;

    LegacyUIZephCardDeckItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                             const ZephCardCommonUIResourceCache& commonResources);

    void SetData(const LegacyUIZephCardItemData& data, UIResourceManager& pictures);
    void UpdateIcon(); // once a frame
    void PreDestroyCalledFromTableView() override { _iconImage.SetImageAndAlpha(nullptr, nullptr); }

    std::int32_t allIndex = 0; // the place that it shows

private:
    LegacyUIRawImage _baseImage, _iconImage, _elementalIconImage;
    ZephCardPictures _pictures; // of a card that is still loading
};

} // namespace game
