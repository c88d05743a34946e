#pragma once

#include "ui/panel/message/UIScrollableMessageWindowBase.h"

#include <memory>
#include <string_view>
#include <vector>

namespace game {

class UIRepeatButton;
class UIScrollableMessageEachLineSimple;

// A scrolling window of text lines. Type CHAT_WINDOW has scroll buttons.
class UIScrollableMessageWindowSimple : public UIScrollableMessageWindowBase {
public:
    static constexpr std::int32_t ONE_LINE_HEIGHT = 28;
    static constexpr std::int32_t DRAG_AREA_WIDTH = 64;
    static constexpr std::int32_t SCROLL_BUTTON_DISP_LINE = 4;

    using UIScrollableMessageWindowBase::UIScrollableMessageWindowBase;

    void setMessageWindowType(MESSAGE_WINDOW_TYPE type);
    void setBufferLineMax(std::int32_t lines) { maxLine = lines; }       // call before adding lines; -1: as many as fit
    void setTextArray(const std::vector<std::string_view>& texts);       // one line per text
    void setTextArray(std::string_view text);                            // splits the text at line feeds
    void addTextAndColor(std::string_view text, engine::Color newColor); // if full, removes the oldest line
    UIScrollableMessageEachLineSimple* getBlankEachLine(); // returns an empty line, or null if there is none
    void deleteAllLine();

    void forceEndScroll();                                               // scrolls to the last line
    void setScrollOffset(std::int32_t offset) { scrollOffset = offset; } // 0 at the top, negative below
    void calculateOffsetOnChangeWindowSize(std::int32_t nowViewLine, std::int32_t oldViewLine);
    std::int32_t calculateMinLimit() const { return getLowestOffset(); } // returns the offset at the end of the list

    void setTextColor(engine::Color newColor);
    void setTextAnchor(POSX anchorX);
    void setTextOutLine(engine::Color newColor);

    std::int32_t getViewingLineMax() const { return height / ONE_LINE_HEIGHT; }
    std::int32_t getMaxLine() const { return static_cast<std::int32_t>(uiEachLine.size()); }
    UIScrollableMessageEachLineSimple& getUILine(std::int32_t i) const {
        return *uiEachLine[static_cast<std::size_t>(i)];
    }
    std::int32_t getNotNullLineNumber() const; // number of lines with text
    std::int32_t getViewingHeadIndex() const;  // index of the first visible line with text, or -1
    bool isResumeLastLine() const;             // whether the last line with text is visible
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

    std::vector<std::shared_ptr<Line>> uiEachLine; // lines from top to bottom
    std::vector<std::shared_ptr<UIRepeatButton>> uiScrollButtonAry;
    SCROLLBAR_OFFSET_TYPE scrollBarOffsetType = SCROLLBAR_OFFSET_TYPE::INNER;
    MESSAGE_WINDOW_TYPE messageWindowType = MESSAGE_WINDOW_TYPE::DEFAULT;
    engine::Color textColor{0, 0, 0, 0};
    std::int32_t lastDraggingOffset = 0; // scroll offset when the drag began
};

} // namespace game
