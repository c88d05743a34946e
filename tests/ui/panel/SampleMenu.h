/*
 * Builds one panel holding a sample of the widget kinds, for tests that look at what is drawn.
 * SampleMenu::createObjects adds the parts and four SampleLabel children, sets their textures,
 * texts and colours once, and ends with a call of CalledChangedScreenSize. That method reads the
 * edges from UIGlobal::uiScreen and places the widgets relative to them, so a new screen size
 * repeats the layout without creating anything. The layout touches the widgets directly and
 * therefore must not run before they exist.
 */
#pragma once

#include "ui/panel/SampleTextures.h"
#include "ui/panel/UIBase.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/parts/CanvasPartsButton.h"
#include "ui/panel/parts/CanvasPartsImage.h"
#include "ui/panel/parts/CanvasPartsRubyText.h"
#include "ui/panel/parts/CanvasPartsText.h"
#include "ui/widgets/image/NumberImage.h"

namespace game {

// A line of text in a frame.
class SampleLabel : public UIBase {
public:
    SampleLabel(UICanvas& canvas, std::shared_ptr<engine::Texture2D> texture, const char* content)
        : UIBase(canvas), _texture(std::move(texture)), _content(content) {}

    // Forwards the coordinates that the base class has stored, so the base call comes first. The
    // parts must already exist, so this may not be called before createObjects.
    void setPosition(std::int32_t newX, std::int32_t newY) override {
        UIBase::setPosition(newX, newY);
        _frame->setPosition(x, y);
        _text->setPosition(x, y);
    }
    // Stretches only the frame. The text has no size of its own here and stays centred on the
    // label's position.
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override {
        UIBase::setSize(newWidth, newHeight);
        _frame->setSize(width, height);
    }
    void setText(std::string_view content) { _text->setText(content); }

protected:
    void createObjects() override {
        _frame = addParts<CanvasPartsImage>(UICanvas::NINE_PATCH);
        _frame->setImage(_texture);
        // The bright edge of SampleTextures::Frame is 3 pixels wide and so lies inside these
        // 6-pixel borders, which keeps it from being thickened when the middle is stretched.
        _frame->setNinePatchBorder(6, 6, 6, 6);
        _text = addParts<CanvasPartsText>();
        _text->setText(_content);
    }

private:
    std::shared_ptr<engine::Texture2D> _texture;
    // Not a copy: the characters must live until createObjects has passed them to the text part.
    // SampleMenu passes string literals, which last for the whole program.
    const char* _content;
    engine::Ref<CanvasPartsImage> _frame;
    engine::Ref<CanvasPartsText> _text;
};

// Contains every widget that a panel can have, within the safe area of the screen.
class SampleMenu : public UIBase {
public:
    using UIBase::UIBase;

    // Places the widgets by their centres, with y growing downwards. Horizontal positions count
    // from the middle or the sides and vertical ones mostly from the top, so the block of widgets
    // keeps its shape on a wide or a tall screen.
    void CalledChangedScreenSize() override {
        const UIScreen& screen = *UIGlobal::uiScreen;
        const std::int32_t left = screen.getLeftX(), right = screen.getRightX();
        const std::int32_t top = screen.getTopY(), bottom = screen.getBottomY();
        const std::int32_t middle = (left + right) / 2;
        back->setPosition((left + right) / 2, (top + bottom) / 2);
        back->setSize(right - left, bottom - top);
        for (int i = 0; i < 4; ++i) {
            corners[i]->setSize(150, 44);
            // Bit 0 of the index selects the right side and bit 1 the bottom, so 2 is the lower
            // left. Half of 150 x 44 is 75 x 22, hence 83 and 30 leave a margin of 8 to the edges.
            corners[i]->setPosition(i % 2 ? right - 83 : left + 83, i / 2 ? bottom - 30 : top + 30);
        }
        for (int i = 0; i < 5; ++i)
            sizes[i]->setPosition(middle, top + 80 + 40 * i);
        // The 64-unit images stand 80 apart, which leaves gaps of 16. The turned one reaches about
        // 45 units to each side (32 times the square root of 2), still short of the disc's edge at
        // 48.
        plain->setPosition(middle - 240, top + 330);
        red->setPosition(middle - 160, top + 330);
        disc->setPosition(middle - 80, top + 330);
        turned->setPosition(middle, top + 330);
        number->setPosition(middle + 110, top + 330);
        padded->setPosition(middle + 240, top + 330);
        outlined->setPosition(middle, top + 400);
        plate->setPosition(middle, top + 490);
        // The plate spans 280 units to each side of the middle, so the ruby text starts 20 units
        // inside its left edge.
        ruby->setPosition(middle - 260, top + 460);
        // Shares its centre with the turned image; the two overlap on purpose of layout, so moving
        // one means moving the other.
        button->setPosition(middle, top + 330);
    }

    engine::Ref<CanvasPartsImage> back, plate, plain, red, disc, turned, number, padded;
    engine::Ref<CanvasPartsText> sizes[5], outlined;
    engine::Ref<CanvasPartsRubyText> ruby;
    engine::Ref<CanvasPartsButton> button;
    // Upper left, upper right, lower left, lower right.
    std::shared_ptr<SampleLabel> corners[4];

protected:
    void createObjects() override {
        const auto frame = SampleTextures::Frame();
        // The size of 0 is a placeholder until CalledChangedScreenSize stretches the image over
        // the safe area.
        back = AddImage(frame, 0, UICanvas::NINE_PATCH);
        back->setNinePatchBorder(6, 6, 6, 6);
        back->setColor({0.6f, 0.6f, 0.6f, 1});
        plain = AddImage(SampleTextures::Fields(), 64);
        red = AddImage(SampleTextures::Fields(), 64);
        // Selects the upper left quarter of the 64 x 64 texture, so the whole image turns red,
        // while the plain image beside it shows four fields.
        red->setUVPixel(0, 0, 32, 32);
        disc = AddImage(nullptr, 64);
        disc->setImageAndAlpha(SampleTextures::Fields(), SampleTextures::Disc());
        turned = AddImage(SampleTextures::Fields(), 64);
        turned->SetRotation(engine::Quaternion::Euler({0, 0, 45}));
        number = AddNumber(5, 4207);
        // The value has three digits for six places, so zero padding shows it as 000380.
        padded = AddNumber(6, 380);
        padded->setNumberZeroPadding(true);

        static constexpr std::int32_t fontSizes[] = {16, 20, 22, 24, 32};
        for (int i = 0; i < 5; ++i) {
            sizes[i] = addParts<CanvasPartsText>();
            sizes[i]->setText("勇者の剣を手に入れた！ Hero's sword");
            sizes[i]->setFontSize(fontSizes[i]);
            // Gives the sizes 20 and 24 a shadow and leaves the other three without one.
            sizes[i]->setShadow(i % 2);
        }
        outlined = addParts<CanvasPartsText>();
        outlined->setText("<color=#FFDD55>Outlined</color> ふちどり");
        outlined->setFontSize(UIGlobal::FONTSIZE_BIG);
        outlined->setOutLine(true);
        plate = AddImage(nullptr, 0);
        plate->setSize(560, 120);
        plate->setColor(UIGlobal::IMAGE_COLOR_WHITE);
        ruby = addParts<CanvasPartsRubyText>();
        ruby->setText(
            "<ruby=ゆうしゃ>勇者</ruby>は<color=#FF0000FF>赤い</color><ruby=つるぎ>剣</ruby>を見つけた。\nHello.");
        ruby->setColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
        button = addParts<CanvasPartsButton>();
        button->setSize(80, 80);

        // Even indices are on the left and odd ones on the right, as in CalledChangedScreenSize;
        // the texts depend on both using the same order.
        for (int i = 0; i < 4; ++i)
            corners[i] = addUI<SampleLabel>(frame, i % 2 ? "Right" : "左側");
        // Has to come last, since it positions every widget created above.
        CalledChangedScreenSize();
    }

private:
    // Adds a square image. Callers whose image isn't square pass 0 and set the size afterwards.
    CanvasPartsImage& AddImage(const std::shared_ptr<engine::Texture2D>& texture, std::int32_t size,
                               UICanvas::PARTS_TYPE type = UICanvas::IMAGE) {
        CanvasPartsImage& image = addParts<CanvasPartsImage>(type);
        image.setImage(texture);
        image.setSize(size, size);
        return image;
    }
    // Makes the part as wide as its digits, which are 16 x 24 pixels each in the texture: 5 digits
    // take 80 units and 6 take 96.
    CanvasPartsImage& AddNumber(std::int32_t digits, std::int32_t value) {
        CanvasPartsImage& image = AddImage(SampleTextures::Digits(), 0, UICanvas::NUMBER);
        image.setSize(16 * digits, 24);
        image.setNumberBaseSize({16, 24});
        image.setNumberDigit(digits);
        image.setNumberValue(value);
        return image;
    }
};

} // namespace game
