#pragma once

#include "ui/panel/UIControllable.h"

#include <memory>

namespace game {

class UIWrapButton;
class UIWrapImage;

// Shows a thin scroll bar. The owner sets the visible range and position, and reads the position while the player drags
// the thumb, which the code calls the pointer.
class UIScrollBar : public UIControllable {
public:
    explicit UIScrollBar(UICanvas& canvas);

    void setVisibleRange(std::int32_t visible, std::int32_t whole); // both sizes must have the same unit
    void setMaxRangeVirtical(std::int32_t levels); // number of positions that the pointer snaps to; 0: any position
    std::int32_t getVirticalLevelMax() const { return virticalValueMax; }
    // Sets the position from 0 (top) to 1 (bottom). Takes effect with the next setPosition or setPointerPosition.
    void setVirticalPosFloat(float fraction) { pointerValueYFloat = fraction; }
    float getCurrentValueVirticalFloat() const { return pointerValueYFloat; }
    void setVirticalPos(std::int32_t level);
    std::int32_t getCurrentValueVirtical() const { return pointerValueY; }
    bool getDraggingFlag() const;
    void setPointerPosition();

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    void setPointerSize();
    std::int32_t getEachPointerPositionY(std::int32_t level) const;
    void drag();
    void pushTrack();

    std::shared_ptr<UIWrapImage> uiImagePointer;
    std::shared_ptr<UIWrapButton> uiPointerButton, uiBackButton;
    bool enableVerticalFlag = false;
    std::int32_t virticalValueMax = 1; // number of positions that the pointer snaps to
    std::int32_t pointerValueY = 0;
    float pointerValueYFloat = 0;
    std::int32_t visibleRange = 0, rowMax = 0;
    std::int32_t nonDraggingLastPointerY = 0;
};

} // namespace game
