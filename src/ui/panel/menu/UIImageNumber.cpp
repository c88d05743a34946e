/*
 * Shows a number or short text through one of two paths, chosen by the style of the type. Simple
 * styles hand the whole number to a single image, while the others use one image per digit,
 * created once and then reused. Each change goes through draw, which picks the texture cells, and
 * showDigits, which hides the images that have nothing to show. Digits are indexed from the right
 * throughout, so index 0 is the last character.
 */
#include "ui/panel/menu/UIImageNumber.h"

#include "ui/panel/UIResource.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/widgets/image/NumberImage.h"

#include <algorithm>

namespace game {

// The digit images of each type. A size of 0 means that the texture contains no digits for the type.
const UIImageNumber::Style UIImageNumber::styles[] = {
    {0, 16, 24, 16, true, {}},      {24, 16, 32, 16, false, {':', '-'}},
    {56, 16, 16, 10, false, {'%'}}, {0, 0, 0, 0, false, {}},
    {384, 16, 16, 9, false, {}},    {400, 16, 16, 9, false, {}},
    {416, 16, 16, 9, false, {}},    {216, 48, 56, 40, false, {}},
    {272, 48, 56, 40, false, {}},   {352, 32, 32, 24, false, {}},
    {0, 0, 0, 0, false, {}},        {0, 0, 0, 0, false, {}},
    {0, 0, 0, 0, false, {}},        {72, 32, 48, 32, true, {}},
    {120, 32, 48, 32, true, {}},    {168, 32, 48, 32, true, {}},
    {0, 0, 0, 0, false, {}},        {328, 24, 24, 14, false, {}},
    {328, 24, 24, 14, false, {}},
};

void UIImageNumber::setType(TYPE newType) {
    type = newType;
    const Style& style = getStyle();
    // Neighbouring digits may overlap, so only one digit counts with its full width. Three CHAIN
    // digits at zoom 1 take 48 + 40 * 2 = 128. Zero digits need their own case, as the formula
    // would give 8.
    setSize(digitMax == 0 ? 0 : zoomed(style.width + style.offset * (digitMax - 1)), zoomed(style.height));
    if (simpleImage)
        drawSimple();
}

void UIImageNumber::createObjects() {
    const auto texture = UIResource::getResource(UIResource::COMMON_NUMBER);
    if (getStyle().isSimple) {
        simpleImage = addUI<UIWrapImage>(UICanvas::NUMBER);
        simpleImage->setImage(texture);
        simpleImage->setPosition(x, y);
        return drawSimple();
    }
    // The number of images is fixed here, so a later setDigitMax adds none. They resume
    // independently because showDigits decides which of them are visible.
    for (std::int32_t i = 0; i < digitMax; ++i) {
        uiImageMaterial.push_back(addUI<UIWrapImage>());
        uiImageMaterial.back()->setIndependentResumeFlag(true);
        uiImageMaterial.back()->setImage(texture);
    }
    setDrawZoom(drawZoom);
    draw();
    setPosition(x, y);
}

void UIImageNumber::drawSimple() {
    const Style& style = getStyle();
    simpleImage->setNumberBaseUV({0, static_cast<float>(style.row)});
    simpleImage->setNumberBaseSize({static_cast<float>(style.width), static_cast<float>(style.height)});
    simpleImage->setNumberDigit(digitMax);
    simpleImage->setNumberZeroPadding(leftSideZeroFlag);
    simpleImage->setNumberAnchor(keepCenterFlag ? NumberRawImageAnchor::Center : NumberRawImageAnchor::Right);
    simpleImage->setNumberValue(number);
    simpleImage->setSize(digitMax * style.offset, style.height);
}

void UIImageNumber::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    showDigits();
}

void UIImageNumber::setNumber(std::int32_t newNumber) {
    // While a text is shown, even an unchanged number has to be drawn, because it replaces the
    // text.
    if (newNumber == number && text.empty())
        return;
    number = numberMax == -1 ? newNumber : std::clamp(newNumber, -numberMax, numberMax);
    text.clear();
    draw();
}

void UIImageNumber::setText(std::string_view newText) {
    // A nonempty text takes precedence over the number in getCell until setNumber clears it.
    // Simple styles keep showing the number, as drawSimple doesn't read the text.
    text = newText;
    draw();
}

void UIImageNumber::setDrawLeftSideZero(bool leftSideZero, bool keepCenter) {
    leftSideZeroFlag = leftSideZero;
    keepCenterFlag = keepCenter;
    draw();
}

void UIImageNumber::draw() {
    if (simpleImage)
        return drawSimple();
    const Style& style = getStyle();
    // A cell of -1 is raised to 0 to keep the texture region valid; showDigits then hides that
    // image.
    for (std::size_t i = 0; i < uiImageMaterial.size(); ++i)
        uiImageMaterial[i]->setUVPixel(std::max(getCell(i), 0) * style.width, style.row, style.width, style.height);
    showDigits();
    // The width of a centred number depends on its visible digits, so going from 99 to 100 moves
    // all of them.
    if (keepCenterFlag)
        setPosition(x, y);
}

// Returns the texture cell for a digit. `digit` is its index from the right.
std::int32_t UIImageNumber::getCell(std::size_t digit) const {
    if (text.empty()) {
        // For 472 and digit 1, one division leaves 47, and the remainder 7 is the cell. Positions
        // beyond the number give 0, which serves as zero padding. The sign is not drawn.
        std::int32_t rest = std::abs(number);
        for (; digit > 0; --digit)
            rest /= 10;
        return rest % 10;
    }
    if (digit >= text.size())
        return -1;
    const char character = text[text.size() - 1 - digit];
    const Style& style = getStyle();
    // The symbols occupy cells 10 and 11. In the TIME text "12:34", digit 2 is the colon, so its
    // cell begins at x = 10 * 16 = 160.
    if (character == style.marks[0] || character == style.marks[1])
        return character == style.marks[0] ? 10 : 11;
    return character >= '0' && character <= '9' ? character - '0' : -1;
}

// Returns the number of digits without leading zeros.
std::int32_t UIImageNumber::getNotZeroHeadDigit() const {
    // The loop stops before the last digit, so that 0 still shows one digit. With five images, 305
    // gives 3.
    for (std::size_t i = uiImageMaterial.size(); i > 1; --i)
        if (getCell(i - 1) > 0)
            return static_cast<std::int32_t>(i);
    return 1;
}

void UIImageNumber::showDigits() {
    // Resuming digits now would show them while the number itself is suspended.
    // afterInstantiateOrResume calls this again later.
    if (getSuspendFlag())
        return;
    const std::int32_t shown = leftSideZeroFlag ? digitMax : getNotZeroHeadDigit();
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(uiImageMaterial.size()); ++i) {
        UIWrapImage& image = *uiImageMaterial[static_cast<std::size_t>(i)];
        if (i < shown && getCell(static_cast<std::size_t>(i)) >= 0)
            image.resume();
        else
            image.setSuspendImmediately();
    }
}

void UIImageNumber::setDrawZoom(float zoom) {
    drawZoom = zoom;
    const Style& style = getStyle();
    // Only the sizes change here. The distances between the digits follow at the next setPosition.
    for (const auto& image : uiImageMaterial)
        image->setSize(zoomed(style.width), zoomed(style.height));
    setSize(digitMax == 0 ? 0 : zoomed(style.width + style.offset * (digitMax - 1)), zoomed(style.height));
}

std::int32_t UIImageNumber::getTotalSize() const {
    return zoomed((keepCenterFlag && !simpleImage ? getNotZeroHeadDigit() : digitMax) * getStyle().offset);
}

void UIImageNumber::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    if (simpleImage)
        return simpleImage->setPosition(x, y);
    // The digits are centred on x. With three digits at distance 40 and zoom 1, the total is 120
    // and the last digit is at x + 60 - 20, so the digits are at x + 40, x and x - 40.
    const std::int32_t offset = getStyle().offset;
    const std::int32_t last =
        x + getTotalSize() / 2 - static_cast<std::int32_t>(drawZoom * static_cast<float>(offset) / 2);
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(uiImageMaterial.size()); ++i)
        uiImageMaterial[static_cast<std::size_t>(i)]->setPosition(last - i * zoomed(offset), y);
}

} // namespace game
