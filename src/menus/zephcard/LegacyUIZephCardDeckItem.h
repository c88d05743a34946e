#pragma once

#include "menus/zephcard/ZephCardPictures.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class UIResourceManager;
class ZephCardCommonUIResourceCache;
struct LegacyUIZephCardItemData;

// A slot of a deck, which shows the image of its card or is empty.
class LegacyUIZephCardDeckItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 136, Height = 208;

    LegacyUIZephCardDeckItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                             const ZephCardCommonUIResourceCache& commonResources);

    void SetData(const LegacyUIZephCardItemData& data, UIResourceManager& pictures);
    void UpdateIcon(); // call once per frame
    void PreDestroyCalledFromTableView() override { _iconImage.SetImageAndAlpha(nullptr, nullptr); }

    std::int32_t allIndex = 0; // index of the displayed slot

private:
    LegacyUIRawImage _baseImage, _iconImage, _elementalIconImage;
    ZephCardPictures _pictures; // the card's images while they load; empty once they are shown
};

} // namespace game
