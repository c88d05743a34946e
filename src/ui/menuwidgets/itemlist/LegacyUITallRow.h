#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

// What all rows with a name and some lines below it look like.
struct LegacyUITallRow {
    static ImageLayout GetPlate();
    static ImageLayout GetLine();          // below the name
    static ImageLayout GetSelectedFrame(); // over everything else
};

} // namespace game
