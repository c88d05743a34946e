/*
 * Declares a line that a message window can fill, clear and fill again without creating a new
 * object. Setting a text or an image sets the data flag and may change the height, while
 * deleteData clears both children and the flag. The line doesn't tell its window about a new
 * height, so the window has to lay out its lines again.
 */
#pragma once

#include "ui/panel/UIBase.h"

#include <memory>
#include <string>
#include <string_view>

namespace engine {
class Asset;
}

namespace game {

class UIWrapImage;
class UIWrapText;
struct UIImageData;

// A line of a scrolling message window: a text, an image at the right end, or both.
class UIScrollableMessageEachLineSimple : public UIBase {
public:
    explicit UIScrollableMessageEachLineSimple(UICanvas& canvas);

    void setText(std::string_view text);
    void setTextAndColor(std::string_view text, engine::Color newColor);
    void setImage(const std::shared_ptr<const engine::Asset>& texture);
    void setImage(const UIImageData& data);
    void setImageUVPixel(std::int32_t newX, std::int32_t newY, std::int32_t newWidth, std::int32_t newHeight);
    void setImageSize(std::int32_t newWidth, std::int32_t newHeight);
    void deleteData();
    void setTextAnchor(POSX anchorX);
    void setTextColor(engine::Color newColor);
    void setTextOutLine(engine::Color newColor);
    void setAutoReturn(bool autoReturn); // whether to wrap long text, which increases the line's height
    const std::string& getText() const;
    // Stays true after an empty text is set, so such a line still takes up space; only deleteData
    // clears it.
    bool getHasDataFlag() const { return hasDataFlag; }
    // Keeps the current height, since setSize doesn't call calculateHeight.
    void messageWindowWidthChanged(std::int32_t newWidth) { setSize(newWidth, height); }

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;

protected:
    void createObjects() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    void show(UIBase& child, bool& shown);
    void calculateHeight();
    void locateObjects();

    std::shared_ptr<UIWrapText> uiText;
    std::shared_ptr<UIWrapImage> uiImage;
    bool showTextFlag = false, showImageFlag = false, hasDataFlag = false;
};

} // namespace game
