#pragma once

#include "ui/panel/UIBase.h"

#include <memory>
#include <vector>

namespace game {

class UIWrapImage;

// An image that is animated once or in a loop, by showing different cells of its texture.
class UIAnimationImage : public UIBase {
public:
    explicit UIAnimationImage(UICanvas& canvas);

    void setAnimationTime(std::int32_t milliseconds) { animationChangeTime = milliseconds; } // duration of each cell
    void setAnimationPatternMax(std::int32_t count);
    // Sets the position of a cell in the texture, in pixels.
    void setAnimationPatternGetUV(std::int32_t pattern, std::int32_t x, std::int32_t y, std::int32_t width,
                                  std::int32_t height);
    // Defines cells of equal size that are arranged in rows. This is an alternative to setAnimationPatternGetUV, and
    // takes precedence over it.
    void setAnimationPatternSimple(std::int32_t width, std::int32_t height, std::int32_t columns = 9999);
    // Plays the animation only once. Afterwards, the image is destroyed, or it is hidden and restarts when it resumes.
    void setAnimationOneTimeOnlyFlag(bool once, bool destroy);
    void setShowingPattern(std::int32_t pattern);
    void SetRotate(float degrees);
    void setPosition(std::int32_t newX, std::int32_t newY) override;
    UIWrapImage& getImage() const { return *image; } // for setting the texture and size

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
    EachPattern simplePattern; // only valid after setAnimationPatternSimple
    std::shared_ptr<UIWrapImage> image;
    std::int32_t createdTime = 0; // start of the animation, in milliseconds of the layer's time; 0: not started
    bool animationOneTimeOnlyFlag = false, oneTimeAnimationDestroyFlag = false;
};

} // namespace game
