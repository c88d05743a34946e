#pragma once

#include "ui/panel/message/UIScrollableMessageWindowEX.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace game {

class UIWrapImage;
class UIWrapText;
enum class ItemAwakenType;

// A line with up to two properties of an item, each with its name.
class UIScrollableEachLineItemInfo final : public UIScrollableEachLineBase {
public:
    static constexpr std::int32_t COLUMN_MAX = 2;

    UIScrollableEachLineItemInfo(UICanvas& canvas, const UIScrollableMessageWindowEX& window);

    // Call this before the line is instantiated. With isAlone, the content can use the whole line.
    void setText(std::int32_t column, std::string_view head, std::string_view content, bool isAlone);
    void setRareRank(std::int32_t rareRank, ItemAwakenType awakenType); // shows stars as the first column's content

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;

private:
    struct Column {
        std::shared_ptr<UIWrapImage> uiImageTitleBase; // null for an empty column, or one without a name
        std::shared_ptr<UIWrapText> uiTextHead, uiTextContent;
        std::int32_t contentWidth = 0; // available width
    };

    static void fitText(UIWrapText& text, std::int32_t room);

    std::array<Column, COLUMN_MAX> columns;
    std::vector<std::shared_ptr<UIWrapImage>> stars;
};

} // namespace game
