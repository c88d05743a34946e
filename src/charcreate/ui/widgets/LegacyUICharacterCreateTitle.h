#pragma once

#include "ui/widgets/LegacyUIView.h"

#include <array>
#include <string_view>

namespace engine {
class RawImage;
}

namespace game {

class CustomText;
class LegacyUICreator;
class NinePatchRawImage;

// The bar at the lower edge: the page's name between two ornaments, and those of the pages at its sides.
class LegacyUICharacterCreateTitle final : public LegacyUIView {
public:
    static constexpr std::size_t DecorationNum = 2, SideTextNum = 3;

    engine::Ref<NinePatchRawImage> background;
    std::array<engine::Ref<engine::RawImage>, DecorationNum> decorations; // left, right
    std::array<engine::Ref<CustomText>, SideTextNum> texts;               // this page, the one before, the next

    void CreateObjects(const LegacyUICreator& uiCreator);
    void SetOffset(float leftX, float rightX, float bottomY); // the screen's unsafe edges; call Resize afterwards
    void ResizeText();                                        // after another name of the page
    void Resize(bool isLandScape);

private:
    float offsetLeftX = 0, offsetRightX = 0, offsetBottomY = 0;
};

} // namespace game
