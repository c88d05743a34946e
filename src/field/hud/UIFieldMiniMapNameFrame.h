#pragma once

#include "ui/panel/UIBase.h"

#include <memory>
#include <string_view>

namespace game {

class UIMenuButton;
class UIWrapText;

// The name of the map, and the button that switches the mini map between small and big.
class UIFieldMiniMapNameFrame : public UIBase {
public:
    static constexpr std::int32_t ButtonWidth = 64, ButtonHeight = 56;

    explicit UIFieldMiniMapNameFrame(UICanvas& canvas);

    void setPlaceName(std::string_view name);
    UIMenuButton& getSizeChangeButton() const { return *uiButtonChangeSize; }
    void setUpright(bool upright); // the button is larger in portrait mode
    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;

private:
    std::shared_ptr<UIWrapText> placeName;
    std::shared_ptr<UIMenuButton> uiButtonChangeSize;
};

} // namespace game
