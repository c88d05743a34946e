#pragma once

#include "ui/panel/UIBase.h"

#include <memory>
#include <vector>

namespace game {

class UIWrapImage;

// A picture that runs through the cells of its texture, once or for ever.
class UIAnimationImage : public UIBase {
public:
    explicit UIAnimationImage(UICanvas& canvas);

    void setAnimationTime(std::int32_t milliseconds) { animationChangeTime = milliseconds; } // of a cell
    void setAnimationPatternMax(std::int32_t count);
    // Each cell's place in the texture, in pixels.
    void setAnimationPatternGetUV(std::int32_t pattern, std::int32_t x, std::int32_t y, std::int32_t width,
                                  std::int32_t height);
    // The cells' common size, for cells that lie side by side in rows. Use it instead of setAnimationPatternGetUV.
    void setAnimationPatternSimple(std::int32_t width, std::int32_t height, std::int32_t columns = 9999);
    // Ends after the last cell: it is hidden and begins anew when it resumes, or it is destroyed.
    void setAnimationOneTimeOnlyFlag(bool once, bool destroy);
    void setShowingPattern(std::int32_t pattern);
    void SetRotate(float degrees);
    void setPosition(std::int32_t newX, std::int32_t newY) override;
    UIWrapImage& getImage() const { return *image; } // give it a texture and a size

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
    EachPattern simplePattern; // has a size only after setAnimationPatternSimple
    std::shared_ptr<UIWrapImage> image;
    std::int32_t createdTime = 0; // milliseconds of the layer; 0 before it has started
    bool animationOneTimeOnlyFlag = false, oneTimeAnimationDestroyFlag = false;
};

} // namespace game
