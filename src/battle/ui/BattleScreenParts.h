#pragma once

#include "ui/panel/UIBase.h"
#include "ui/panel/UIResource.h"

#include <cstdint>
#include <memory>

namespace game {

class IResource;
class UIWrapEffect;
class UIWrapImage;

// A sprite of a shared texture, in pixels. If it has borders (`left` to `bottom`), it is drawn as a nine-patch.
struct SheetPart {
    std::int32_t x, y, width, height;
    float left = 0, top = 0, right = 0, bottom = 0;
    UIResource::NUM sheet = UIResource::COMMON_2;
};

// Creates the elements of the battle screen. The caller adds them to their parent.
class BattleScreenParts {
public:
    static std::shared_ptr<UIWrapImage> CreateImage(UICanvas& canvas, const SheetPart& part, std::int32_t width,
                                                    std::int32_t height);
    static std::shared_ptr<UIWrapImage> CreateImage(UICanvas& canvas, const SheetPart& part) {
        return CreateImage(canvas, part, part.width, part.height);
    }
    static void SetPart(UIWrapImage& image, const SheetPart& part);
    // Shows nothing if the resource couldn't be loaded.
    static std::shared_ptr<UIWrapEffect> CreateEffect(UICanvas& canvas, const std::shared_ptr<IResource>& resource);
};

} // namespace game
