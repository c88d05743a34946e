/*
 * Declares a pager that leaves the page number to its owner, which sets the text and is told of
 * presses on the arrows.
 */
#pragma once

#include "ui/panel/UIBase.h"

#include <functional>
#include <string_view>

namespace game {

class UIMenuButton;
class UIWrapImage;
class UIWrapText;

// Shows the number of the current page, between two arrow buttons.
class UIPageArrow final : public UIBase {
public:
    enum class ArrowKind { Left = 0, Right = 1 };

    explicit UIPageArrow(UICanvas& canvas);

    // Set this before an arrow can be pressed; updateNormal calls it without a check.
    std::function<void(ArrowKind)> OnClickArrow;
    void SetPageText(std::string_view text);
    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    struct Arrow {
        std::shared_ptr<UIMenuButton> button;
        std::shared_ptr<UIWrapImage> image;
    };
    // imageX selects the arrow's picture within the COMMON_2 image.
    Arrow CreateArrow(std::int32_t imageX);

    Arrow left, right;
    std::shared_ptr<UIWrapText> pageText;
};

} // namespace game
