#pragma once

#include "ui/panel/UIBase.h"
#include "ui/panel/parts/ICanvasPartsText.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

// An element that shows a text. Functions can be called before instantiation, unless a heading below says otherwise.
class UIWrapText : public UIBase {
public:
    explicit UIWrapText(UICanvas& canvas, UICanvas::PARTS_TYPE type = UICanvas::TEXT); // `type`: TEXT or RUBY_TEXT

    void setText(std::string_view newText);
    const std::string& getText() const { return text; }
    void setFontSize(std::int32_t size);
    std::int32_t GetFontSize() const { return fontSize; }
    void setAnchor(POSX posX, POSY posY) override;
    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setColor(engine::Color newColor) override; // doesn't change the children
    void setOutLine(bool enabled);
    void setOutLineColor(engine::Color newColor);
    void setAreaSize(std::int32_t newWidth, std::int32_t newHeight);
    void setAutoReturn(bool autoReturn); // whether to wrap lines at the width of the area

    // ---- Call these after instantiation
    void setShadow(bool enabled);
    void setShadowColor(engine::Color newColor);
    void setShadowOffset(engine::Vector2 offset);
    void setAlignment(engine::TextAnchor alignment);
    void setMargin(std::int32_t marginX, std::int32_t marginY);
    void setNpcPcNameCallback(NpcPcNameCallback callback);

    std::int32_t getTextWidth() const; // 0 before instantiation
    std::int32_t getTextHeight() const;
    std::int32_t countReturn() const; // number of lines that aren't empty
    ICanvasPartsText* getMainObj() const { return objText.Get(); }

protected:
    void createObjects() override;

private:
    // Returns whether a change can be applied now. Otherwise, createObjects will apply it.
    bool noteChange();

    engine::Ref<ICanvasPartsText> objText;
    std::string text;
    std::int32_t fontSize;
    bool outLineFlag = false;
    engine::Color outLineColor{0, 0, 0, 0};
    bool parameterChangedFlag = false;
    std::int32_t areaWidth = 0, areaHeight = 0;
    bool areaSettedFlag = false;
    bool autoReturnFlag = false;
    UICanvas::PARTS_TYPE partsType;
};

} // namespace game
