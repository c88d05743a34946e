#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string_view>

namespace game {

class CustomText;
enum class CostIconType : std::int32_t;

// Says how much the player has of one thing, which is named or has an icon. It belongs to its parent.
class LegacyUIBoxGachaInformationCostLabel {
public:
    LegacyUIBoxGachaInformationCostLabel(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetPosition(float x, float y);
    void SetLabel(CostIconType costIconType, std::string_view costName, std::string_view costCount);

private:
    // In the order in which they are drawn: each lies over those before it.
    LegacyUIRawImage _coseBaseImage, _coseBaseTitleImage, _costIcon;
    engine::Ref<CustomText> _costName, _costCount;
};

} // namespace game
