#include "menus/market/UIScrollableEachLineItemInfo.h"

#include "data/master/item/MasterItemData.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"
#include "ui/widgets/LegacyUIUtil.h"

namespace game {
namespace {

constexpr std::int32_t lineHeight = 32, plateWidth = 104, headWidth = 88, contentX = 114, starSize = 24;

} // namespace

UIScrollableEachLineItemInfo::UIScrollableEachLineItemInfo(UICanvas& canvas, const UIScrollableMessageWindowEX& window)
    : UIScrollableEachLineBase(canvas, window) {
    calculateHeight(lineHeight);
}

void UIScrollableEachLineItemInfo::setText(std::int32_t column, std::string_view head, std::string_view content,
                                           bool isAlone) {
    Column& shown = columns[static_cast<std::size_t>(column)];
    if (!head.empty()) {
        shown.uiImageTitleBase = std::make_shared<UIWrapImage>(*uiCanvas, UICanvas::NINE_PATCH);
        shown.uiImageTitleBase->setImage(UIResource::getResource(UIPreset::GetCommonTexture()));
        shown.uiImageTitleBase->setUVPixel(848, 328, 40, 32);
        shown.uiImageTitleBase->setNinePatchBorder(16, 0, 16, 0);
        shown.uiImageTitleBase->setSize(plateWidth, lineHeight);
        shown.uiTextHead = std::make_shared<UIWrapText>(*uiCanvas);
        shown.uiTextHead->setText(head);
        shown.uiTextHead->setColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    }
    shown.uiTextContent = std::make_shared<UIWrapText>(*uiCanvas);
    shown.uiTextContent->setAnchor(POSX::LEFT, POSY::CENTER);
    shown.uiTextContent->setText(content);
    shown.uiTextContent->setColor(UIPreset::GetNormalTextColor());
    shown.contentWidth = (isAlone ? width : width / COLUMN_MAX) - contentX - 8;
}

void UIScrollableEachLineItemInfo::setRareRank(std::int32_t rareRank, ItemAwakenType awakenType) {
    for (std::int32_t i = 0; i < rareRank; ++i) {
        const auto& star = stars.emplace_back(std::make_shared<UIWrapImage>(*uiCanvas));
        star->setImage(UIResource::getResource(UIPreset::GetCommonTexture()));
        if (awakenType == ItemAwakenType::None)
            star->setUVPixel(927, 136, starSize, starSize);
        else
            star->setUVPixel(888, 336, starSize, starSize);
        star->setSize(starSize, starSize);
    }
}

// Condenses a text that exceeds the available width. Call it after the text is instantiated.
void UIScrollableEachLineItemInfo::fitText(UIWrapText& text, std::int32_t room) {
    const float scale = LegacyUIUtil::GetSingleLineTextScale(text.getText(), static_cast<float>(room));
    text.setScale(scale, scale, true);
}

void UIScrollableEachLineItemInfo::createObjects() {
    for (const Column& column : columns) {
        if (column.uiImageTitleBase) {
            addOptionalUIAndInstantiate(column.uiImageTitleBase);
            addOptionalUIAndInstantiate(column.uiTextHead);
            fitText(*column.uiTextHead, headWidth);
        }
        if (column.uiTextContent) {
            addOptionalUIAndInstantiate(column.uiTextContent);
            fitText(*column.uiTextContent, column.contentWidth);
        }
    }
    for (const auto& star : stars)
        addOptionalUIAndInstantiate(star);
}

void UIScrollableEachLineItemInfo::setPosition(std::int32_t newX, std::int32_t newY) {
    UIScrollableEachLineBase::setPosition(newX, newY);
    std::int32_t left = getLeftX();
    for (const Column& column : columns) {
        if (column.uiImageTitleBase) {
            column.uiImageTitleBase->setPosition(left + plateWidth / 2, getTopY() + lineHeight / 2);
            column.uiTextHead->setPosition(left + plateWidth / 2, getTopY() + lineHeight / 2);
        }
        if (column.uiTextContent)
            column.uiTextContent->setPosition(left + contentX, y);
        left += width / COLUMN_MAX;
    }
    for (std::int32_t starX = getLeftX() + contentX; const auto& star : stars) {
        star->setPosition(starX, getTopY() + starSize / 2);
        starX += starSize / 2;
    }
}

} // namespace game
