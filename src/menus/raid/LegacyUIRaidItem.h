#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;

// A raid in which the player has participated.
struct UIRaidItemData {
    std::int64_t raidId = 0;
    std::string name, joinCount, killTime, status;
    bool destroyed = false; // the enemy was defeated
    std::string buttonText; // empty when there is no reward to receive
};

class LegacyUIRaidItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136;
    static constexpr std::int32_t ScrollAreaHeight = 448; // leaves space for the filter button above

    LegacyUIRaidItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIRaidItemData& data);
    void SetSelectCursor(bool show);
    bool Contains(const engine::PointerEvent& event) const; // whether the pointer is over the row's visible button

    std::int32_t allIndex = 0;

private:
    LegacyUIRawImage _baseImage, _lineImage, _buttonImage, _killStatusImage;
    engine::Ref<CustomText> _raidNameText, _joinCountText, _killTimeText, _raidStatusText, _buttonText;
};

} // namespace game
