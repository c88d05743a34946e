#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string_view>

namespace game {

class CustomText;
enum class CostIconType : std::int32_t;

// Shows how much of a currency or item the player has, with a name or an icon. Its parent owns it.
class LegacyUIBoxGachaInformationCostLabel {
public:
    LegacyUIBoxGachaInformationCostLabel(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetPosition(float x, float y);
    void SetLabel(CostIconType costIconType, std::string_view costName, std::string_view costCount);

private:
    // In drawing order, from back to front.
    LegacyUIRawImage _coseBaseImage, _coseBaseTitleImage, _costIcon;
    engine::Ref<CustomText> _costName, _costCount;
};

} // namespace game
