#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <array>
#include <cstdint>

namespace game {

class CustomText;
class Message;

// Shows the screen areas in which touches move the player or rotate the camera.
class LegacyUIConfigControlAreaView final : public LegacyUIObjectBase {
public:
    enum class ShowType { All = 0, Player = 1, Camera = 2 };

    LegacyUIConfigControlAreaView(const Message& message, const LegacyUICreator& uiCreator);

    // After calling any of these setters, call LocateObjects.
    void SetShowType(ShowType type) { _showType = type; }
    void SetCameraArea(std::int32_t percent) { _cameraArea = percent; } // the rest of the screen moves the player
    void SetInvert(bool invert) { _isInvert = invert; }
    void SetLocateType(bool topAndBottom) { _topAndBottom = topAndBottom; }
    void LocateObjects();

    engine::RectTransform& GetAreaTransform(ShowType type) const; // returns one of the touch areas

private:
    struct Area {
        LegacyUIRawImage image;
        engine::Ref<CustomText> text;
    };
    Area CreateArea(engine::Color color, const std::string& text, const LegacyUICreator& uiCreator);
    void LocateObject(Area& area, std::int32_t percent, bool isFirst, bool isShown) const;

    Area _player, _camera;
    ShowType _showType = ShowType::All;
    std::int32_t _cameraArea = 0;
    bool _isInvert = false, _topAndBottom = false;
};

} // namespace game
