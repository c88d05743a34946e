#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <optional>
#include <string>
#include <vector>

namespace game {

class ConfigData;
class CustomText;
class UICanvasManager;

// Highlights the areas of the screen in which dragging moves the photographer or rotates the camera.
class CameraSnapControlAreaView {
public:
    static constexpr const char* ObjectName = "SnapCameraHelp";

    enum class ShowType { PLAYER = 0, CAMERA = 1 };
    enum class LocateType { LEFT_HALF = 0, RIGHT_HALF = 1, TOP_HALF = 2, BOTTOM_HALF = 3, ALL = 4 };
    struct ShowData {
        ShowType showType;
        LocateType locateType;
        std::string message;
        float ratio; // the area's share of the screen's width (left, right) or height (top, bottom); unused for ALL
    };

    void Create(UICanvasManager& canvasManager, const LegacyUICreator& uiCreator); // initially hidden
    void Delete();

    void Visible(const std::vector<ShowData>& showData); // up to two areas; an empty list hides the view
    bool IsVisible() const { return _root && _root->IsActive(); }
    static std::vector<ShowData> GetShowData(const ConfigData& configData); // from the player's settings

private:
    struct Area {
        LegacyUIRawImage image;
        engine::Ref<CustomText> text;

        void SetActive(bool active);
        void Set(const ShowData& data);
    };

    std::optional<LegacyUIObjectBase> _root;
    std::vector<Area> _areas;
};

} // namespace game
