#pragma once

#include "menus/casino/CasinoUtility.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

class CasinoUIResourceCache;
class NumberRawImage;

// A chip of the stakes. Those that are worth more than 100 medals are so many chips of 100. It belongs to its parent.
class LegacyUICasinoChip {
public:
    LegacyUICasinoChip(engine::RectTransform& parent, const LegacyUICreator& uiCreator, CasinoChipBetType betType,
                       const CasinoUIResourceCache& resources);

    void SetIsCenter(bool isCenter); // the chosen chip stands in the centre
    void SetColorByIndex(std::int32_t index);
    void SetVisiable(bool visible) { _medal.SetActive(visible); }
    void SetPositionX(float x) { _medal.SetPosition(x, 0); }
    void LocateObject(bool isLandscape); // in the stake selector, which lies on its side on upright screens

private:
    LegacyUIRawImage _medal, _mulSign;
    engine::Ref<NumberRawImage> _betRate; // how many chips of 100 it stands for; empty for small ones
    const std::int32_t _face;             // its column in the sheet
};

} // namespace game
