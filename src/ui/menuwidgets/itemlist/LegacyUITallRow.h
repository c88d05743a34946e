#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

// Common layout of rows with a name and several lines below it.
struct LegacyUITallRow {
    static ImageLayout GetPlate(float width = 512);
    static ImageLayout GetLine(float x = 48, float width = 392); // the line below the name
    static ImageLayout GetSelectedFrame(float width = 512);
};

} // namespace game
