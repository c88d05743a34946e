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

// Tints the parts of the screen where a finger moves the photographer and where it turns the camera.
class CameraSnapControlAreaView {
public:
    static constexpr const char* ObjectName = "SnapCameraHelp";

    enum class ShowType { PLAYER = 0, CAMERA = 1 };
    enum class LocateType { LEFT_HALF = 0, RIGHT_HALF = 1, TOP_HALF = 2, BOTTOM_HALF = 3, ALL = 4 };
    struct ShowData {
        ShowType showType;
        LocateType locateType;
        std::string message;
        float ratio; // of the screen's width or height
    };

    void Create(UICanvasManager& canvasManager, const LegacyUICreator& uiCreator); // hidden
    void Delete();

    void Visible(const std::vector<ShowData>& showData); // up to two areas; hides the view when there is none
    bool IsVisible() const { return _root && _root->IsActive(); }
    static std::vector<ShowData> GetShowData(const ConfigData& configData); // as the player has set them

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
