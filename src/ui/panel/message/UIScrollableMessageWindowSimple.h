#pragma once

#include "ui/panel/message/UIScrollableMessageWindowBase.h"

#include <memory>
#include <string_view>
#include <vector>

namespace game {

class UIRepeatButton;
class UIScrollableMessageEachLineSimple;

// Lines of text that the player scrolls. That of the chat has buttons for it.
class UIScrollableMessageWindowSimple : public UIScrollableMessageWindowBase {
public:
    static constexpr std::int32_t ONE_LINE_HEIGHT = 28;
    static constexpr std::int32_t DRAG_AREA_WIDTH = 64;
    static constexpr std::int32_t SCROLL_BUTTON_DISP_LINE = 4;

    using UIScrollableMessageWindowBase::UIScrollableMessageWindowBase;

    void setMessageWindowType(MESSAGE_WINDOW_TYPE type);
    void setBufferLineMax(std::int32_t lines) { maxLine = lines; }       // before there are any; -1 for as many as fit
    void setTextArray(const std::vector<std::string_view>& texts);       // a line each
    void setTextArray(std::string_view text);                            // the same, from a text with line feeds
    void addTextAndColor(std::string_view text, engine::Color newColor); // the oldest line goes when it is full
    UIScrollableMessageEachLineSimple* getBlankEachLine();               // to be filled; null when it is full
    void deleteAllLine();

    void forceEndScroll();                                               // to the last line
    void setScrollOffset(std::int32_t offset) { scrollOffset = offset; } // 0 at the top, less than 0 below
    void calculateOffsetOnChangeWindowSize(std::int32_t nowViewLine, std::int32_t oldViewLine);
    std::int32_t calculateMinLimit() const { return getLowestOffset(); } // the offset at the bottom

    void setTextColor(engine::Color newColor);
    void setTextAnchor(POSX anchorX);
    void setTextOutLine(engine::Color newColor);

    std::int32_t getViewingLineMax() const { return height / ONE_LINE_HEIGHT; }
    std::int32_t getMaxLine() const { return static_cast<std::int32_t>(uiEachLine.size()); }
    UIScrollableMessageEachLineSimple& getUILine(std::int32_t i) const {
        return *uiEachLine[static_cast<std::size_t>(i)];
    }
    std::int32_t getNotNullLineNumber() const; // lines that say something
    std::int32_t getViewingHeadIndex() const;  // the first of them that is seen, or -1
    bool isResumeLastLine() const;             // whether the last of them is seen
    std::int32_t calculateContentHeight() const override;

    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void locateLines() override;
    void locateScrollers() override;

private:
    enum class SCROLLBAR_OFFSET_TYPE { INNER = 0, OUT = 1 };
    enum SCROLL_BUTTON_TYPE { UP = 0, DOWN = 1 };
    using Line = UIScrollableMessageEachLineSimple;

    void initChatWindowType();
    std::shared_ptr<UIRepeatButton> createScrollButton(SCROLL_BUTTON_TYPE button);
    void onClickScrollButton(SCROLL_BUTTON_TYPE button);
    void onDoubleClickScrollButton(SCROLL_BUTTON_TYPE button);
    void createUITextArray();
    void checkEachLineCreated();
    std::shared_ptr<Line> createLine();
    void recycleOldestLine();
    void locateScrollButton();

    std::vector<std::shared_ptr<Line>> uiEachLine; // from the top
    std::vector<std::shared_ptr<UIRepeatButton>> uiScrollButtonAry;
    SCROLLBAR_OFFSET_TYPE scrollBarOffsetType = SCROLLBAR_OFFSET_TYPE::INNER;
    MESSAGE_WINDOW_TYPE messageWindowType = MESSAGE_WINDOW_TYPE::DEFAULT;
    engine::Color textColor{0, 0, 0, 0};
    std::int32_t lastDraggingOffset = 0; // where a drag began
};

} // namespace game
