#pragma once

#include <memory>

namespace engine {
class Template;
}

namespace game {

// The widget templates that LegacyUICreator copies. They are empty until their loading phase is complete.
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
