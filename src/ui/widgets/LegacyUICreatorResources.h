#pragma once

#include <memory>

namespace engine {
class Template;
}

namespace game {

// The prepared widgets that the creator copies; empty until their load phase is done.
struct LegacyUICreatorResources {
    using Prefab = std::shared_ptr<const engine::Template>;

    Prefab prefabRawImage;
    Prefab prefabClipRectRawImage;
    Prefab prefabNinePatchRawImage;
    Prefab prefabNinePatchClipRectRawImage;
    Prefab prefabNumberRawImage;
    Prefab prefabNumberClipRectRawImage;
    Prefab prefabTileRawImage;
    Prefab prefabText;
    Prefab prefabRubyText;
    Prefab prefabClipRectText;
    Prefab prefabClipRectRubyText;
    Prefab prefabButton;
    Prefab prefabDragButton;
    Prefab prefabRawImageButton;
    Prefab prefabTableView;
    Prefab prefabRawiImageSlider;
};

} // namespace game
