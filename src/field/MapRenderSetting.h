#pragma once

#include "camera/posteffect/Bloom.h"

namespace game {

// How a map wants to be drawn.
class MapRenderSetting : public engine::Component {
public:
    struct BloomParam {
        Bloom::BlendMode blendMode = Bloom::BlendMode::Screen;
        float intensity = 0.75f;
        float threshold = 0.25f;
        float blurSpread = 2.5f;
        bool enabled = true;
    };

    BloomParam bloomParam;
};

} // namespace game
