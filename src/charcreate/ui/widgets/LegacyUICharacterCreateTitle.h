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

// The bar at the bottom: the name of the current page between two ornaments, and those of the adjacent pages at its
// sides.
class LegacyUICharacterCreateTitle final : public LegacyUIView {
public:
    static constexpr std::size_t DecorationNum = 2, SideTextNum = 3;

    engine::Ref<NinePatchRawImage> background;
    std::array<engine::Ref<engine::RawImage>, DecorationNum> decorations; // left, right
    std::array<engine::Ref<CustomText>, SideTextNum> texts;               // current, previous, next page

    void CreateObjects(const LegacyUICreator& uiCreator);
    void SetOffset(float leftX, float rightX, float bottomY); // safe-area insets; call Resize afterwards
    void ResizeText();                                        // call when the page's name has changed
    void Resize(bool isLandScape);

private:
    float offsetLeftX = 0, offsetRightX = 0, offsetBottomY = 0;
};

} // namespace game
