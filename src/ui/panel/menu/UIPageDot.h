#pragma once

#include "ui/panel/UIBase.h"

#include <memory>
#include <vector>

namespace game {

class UIWrapImage;

// Indicates the current page by a row of dots. If the number of pages changes, set the position again.
class UIPageDot : public UIBase {
public:
    UIPageDot(UICanvas& canvas, std::int32_t capacity); // capacity: maximum number of pages

    void SetPage(std::int32_t page, std::int32_t pageMax);

    void CalledChangedScreenSize() override { LocateObjects(); }
    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    void LocateObjects();
    void ShowDots();

    std::vector<std::shared_ptr<UIWrapImage>> _pageDots;
    std::int32_t _pageMax = 0;
};

} // namespace game
