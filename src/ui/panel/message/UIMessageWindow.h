#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace game {

class UIWrapImage;
class UIWrapText;

// Shows a message in a frame: letter by letter after setText, or immediately after setTextAndShowAll.
class UIMessageWindow : public UIBase {
public:
    explicit UIMessageWindow(UICanvas& canvas, UICanvas::PARTS_TYPE textType = UICanvas::TEXT); // TEXT or RUBY_TEXT

    void setText(std::string_view text); // restarts the animation
    void resetDrawCount();
    void setTextAndShowAll(std::string_view text);

    UIWrapImage& getBackGroundImage() const { return *uiBackGroundImage; } // the frame; hidden until a texture is set
    void setFrameWidthHeight(std::int32_t frameX, std::int32_t frameY);    // distance between the edges and the text
    void setTextOffsetY(std::int32_t offset) { offsetY = offset; }         // distance by which the text is moved down
    void setTextColor(engine::Color newColor);
    void setFontSize(std::int32_t size);
    void setAutoReturn(bool autoReturn);                            // whether to wrap lines
    void setTextMargin(std::int32_t marginX, std::int32_t marginY); // call this after instantiation

    // Resizes the window to fit its text, but at least to the size of setMinSize. Call this after instantiation.
    void resizeBackGroundFitToTextSize();
    void setMinSize(std::int32_t newWidth, std::int32_t newHeight) { minWidth = newWidth, minHeight = newHeight; }

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    std::shared_ptr<UIWrapImage> uiBackGroundImage;
    std::shared_ptr<UIWrapText> uiText;
    std::string contentStr;
    std::size_t drawCount = 0; // number of bytes of contentStr that the next update shows
    bool isTyping = false;
    std::int32_t frameWidth = 10, frameHeight = 10, offsetY = 0;
    std::int32_t minWidth = 0, minHeight = 0;
};

} // namespace game
