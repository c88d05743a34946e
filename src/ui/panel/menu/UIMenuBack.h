#pragma once

#include "ui/panel/UIBase.h"

#include <memory>
#include <string_view>

namespace game {

class UIWrapImage;
class UIWrapText;

// A plain panel background with an optional title.
class UIMenuBack : public UIBase {
public:
    static constexpr std::int32_t BLOCK_SIZE = 24; // width of the nine-patch border
    static constexpr std::int32_t FRAME_WIDTH = 8;

    explicit UIMenuBack(UICanvas& canvas);

    UIWrapImage& getImage() const { return *bgImage; }
    void setEnableTitle(bool enable);
    void setTitleText(std::string_view text); // ignored if the title is disabled

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;
    void setAlphaColor(float alpha) override; // doesn't change the title

protected:
    void createObjects() override;

private:
    std::shared_ptr<UIWrapImage> bgImage;
    std::shared_ptr<UIWrapText> uiTextTitle;
};

} // namespace game
