/*
 * Builds a pager from a text between two arrows and reports presses through OnClickArrow. It
 * doesn't count pages: the owner reacts to the call and supplies the new text with SetPageText.
 */
#include "ui/textinput/dictionary/UIPageArrow.h"

#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

namespace game {

UIPageArrow::UIPageArrow(UICanvas& canvas) : UIBase(canvas), pageText(std::make_shared<UIWrapText>(canvas)) {
    setSize(300, 80);
}

UIPageArrow::Arrow UIPageArrow::CreateArrow(std::int32_t imageX) {
    const auto button = std::make_shared<UIMenuButton>(getCanvasManager());
    UIWrapImage& back = button->getBackImage();
    back.setImage(UIResource::getResource(UIResource::COMMON_2));
    back.setUVPixel(504, 960, 24, 64);
    back.setNinePatchBorder(8, 0, 8, 0);
    button->setSize(100, 80);
    const auto image = std::make_shared<UIWrapImage>(getCanvasManager());
    image->setImage(UIResource::getResource(UIResource::COMMON_2));
    image->setUVPixel(imageX, 960, 64, 64);
    image->setSize(100, 80);
    return {addOptionalUIAndInstantiate(button), addOptionalUIAndInstantiate(image)};
}

void UIPageArrow::createObjects() {
    right = CreateArrow(832);
    left = CreateArrow(768);
    addOptionalUIAndInstantiate(pageText);
}

// The arrows are null until createObjects has run, so the position can only be set after
// instantiation. An x of 400 puts the left arrow at 280 and the right one at 520.
void UIPageArrow::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    pageText->setPosition(x, y);
    for (const auto& [arrow, offset] : {std::pair{&left, -120}, std::pair{&right, 120}}) {
        arrow->button->setPosition(x + offset, y);
        arrow->image->setPosition(x + offset, y);
    }
}

void UIPageArrow::SetPageText(std::string_view text) { pageText->setText(text); }

// The right arrow is tested first, so one update reports at most one press, even if both buttons
// are pushed.
void UIPageArrow::updateNormal() {
    if (right.button->getPushedFlag())
        OnClickArrow(ArrowKind::Right);
    else if (left.button->getPushedFlag())
        OnClickArrow(ArrowKind::Left);
}

} // namespace game
