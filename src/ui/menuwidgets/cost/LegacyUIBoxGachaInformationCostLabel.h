#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string_view>

namespace game {

class CustomText;
enum class CostIconType : std::int32_t;

// Shows how much of a currency or item the player has, with its name or icon. The parent object owns the widgets.
class LegacyUIBoxGachaInformationCostLabel {
public:
    LegacyUIBoxGachaInformationCostLabel(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetPosition(float x, float y);
    void SetLabel(CostIconType costIconType, std::string_view costName, std::string_view costCount);

private:
    // Widgets in drawing order, from back to front.
    LegacyUIRawImage _coseBaseImage, _coseBaseTitleImage, _costIcon;
    engine::Ref<CustomText> _costName, _costCount;
};

} // namespace game
