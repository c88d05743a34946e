#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

// What all rows with a name and some lines below it look like.
struct LegacyUITallRow {
    static ImageLayout GetPlate(float width = 512);
    static ImageLayout GetLine(float x = 48, float width = 392); // below the name
    static ImageLayout GetSelectedFrame(float width = 512);      // over everything else
};

} // namespace game
