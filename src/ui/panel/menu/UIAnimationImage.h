#pragma once

#include "ui/panel/UIBase.h"

#include <memory>
#include <vector>

namespace game {

class UIWrapImage;

// An image animated by the cells of its texture, once or in a loop.
class UIAnimationImage : public UIBase {
public:
    explicit UIAnimationImage(UICanvas& canvas);

    void setAnimationTime(std::int32_t milliseconds) { animationChangeTime = milliseconds; } // per cell
    void setAnimationPatternMax(std::int32_t count);
    // The position of each cell in the texture, in pixels.
    void setAnimationPatternGetUV(std::int32_t pattern, std::int32_t x, std::int32_t y, std::int32_t width,
                                  std::int32_t height);
    // For cells of equal size in rows. Use it instead of setAnimationPatternGetUV.
    void setAnimationPatternSimple(std::int32_t width, std::int32_t height, std::int32_t columns = 9999);
    // Plays the animation once. Afterwards the image is hidden and restarts when it resumes, or it is destroyed.
    void setAnimationOneTimeOnlyFlag(bool once, bool destroy);
    void setShowingPattern(std::int32_t pattern);
    void SetRotate(float degrees);
    void setPosition(std::int32_t newX, std::int32_t newY) override;
    UIWrapImage& getImage() const { return *image; } // to set its texture and size

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    struct EachPattern {
        std::int32_t getX = 0, getY = 0, width = 0, height = 0;
    };

    std::int32_t animationChangeTime = 1;
    std::int32_t animationPatternMax = 0;
    std::int32_t oneLinePatternMax = 9999;
    std::vector<EachPattern> eachPattern;
    EachPattern simplePattern; // has no size before setAnimationPatternSimple
    std::shared_ptr<UIWrapImage> image;
    std::int32_t createdTime = 0; // start time in the layer's milliseconds; 0 before the start
    bool animationOneTimeOnlyFlag = false, oneTimeAnimationDestroyFlag = false;
};

} // namespace game
