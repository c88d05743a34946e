#pragma once

#include "data/rules/casino/CasinoUtility.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

class CasinoUIResourceCache;
class NumberRawImage;

// A chip of the bet selector. Values above 100 medals are shown as a number of chips of 100. Owned by its parent.
class LegacyUICasinoChip {
public:
    LegacyUICasinoChip(engine::RectTransform& parent, const LegacyUICreator& uiCreator, CasinoChipBetType betType,
                       const CasinoUIResourceCache& resources);

    void SetIsCenter(bool isCenter); // the selected chip is in the centre
    void SetColorByIndex(std::int32_t index);
    void SetVisiable(bool visible) { _medal.SetActive(visible); }
    void SetPositionX(float x) { _medal.SetPosition(x, 0); }
    void LocateObject(bool isLandscape); // compensates for the bet menu's rotation in portrait orientation

private:
    LegacyUIRawImage _medal, _mulSign;
    engine::Ref<NumberRawImage> _betRate; // the bet as a multiple of 100 medals; null for bets below 200
    const std::int32_t _face;             // column in the sprite sheet
};

} // namespace game
