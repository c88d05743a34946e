/*
 * Declares a label with a background, which other elements can also create on its own.
 */
#pragma once

#include "ui/panel/UIBase.h"

#include <string_view>

namespace game {

class UIWrapImage;
class UIWrapText;

// A text with a background. setSize only resizes the background.
class UITextAndBG final : public UIBase {
public:
    explicit UITextAndBG(UICanvas& canvas);

    void SetText(std::string_view text);
    void SetBGColor(engine::Color newColor);
    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;

    // The returned image belongs to no element yet; the caller has to add and instantiate it.
    static std::shared_ptr<UIWrapImage> CreateBG(UICanvas& canvas);

protected:
    void createObjects() override;

private:
    // Both are created in the constructor, before createObjects adds them.
    std::shared_ptr<UIWrapImage> uiBG;
    std::shared_ptr<UIWrapText> uiText;
};

} // namespace game
