#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>
#include <string>

namespace game {

class UIWrapImage;
class UIWrapText;
struct WorldMapData;

// A location on the world map: its icon and, while it is selected, its name, which is drawn above all icons.
class UIFieldWorldMapPlace final : public UIBase {
public:
    static constexpr std::int32_t ICON_WIDTH = 104, ICON_HEIGHT = 104;

    UIFieldWorldMapPlace(UICanvas& canvas, UICanvas& namesCanvas, const WorldMapData& place, std::string name);

    const WorldMapData& GetData() const { return _place; }
    void setSelected(bool selected);
    // Moves the icon to its position on the map image. leftX and topY are the image's upper left corner.
    void locateByBitmap(std::int32_t leftX, std::int32_t topY, float zoom);
    bool Contains(std::int32_t pointX, std::int32_t pointY) const; // the point is in virtual screen coordinates

protected:
    void createObjects() override;

private:
    void CalculateScale();

    const WorldMapData& _place;
    std::string _name;
    UICanvas& _namesCanvas;
    std::shared_ptr<UIWrapImage> _icon, _nameFrame;
    std::shared_ptr<UIWrapText> _nameText;
    float _scaleByWorldMap = 1, _scaleBySelected = 1;
};

} // namespace game
