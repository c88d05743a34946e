/*
 * Shows which page is current by a row of dots. The constructor prepares one suspended dot for
 * each possible page. SetPage then resumes the first pageMax dots, suspends the others and gives
 * the current one a different part of the texture. Positions are computed separately, from x, y
 * and the stored number of pages.
 */
#include "ui/panel/menu/UIPageDot.h"

#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/wrap/UIWrapImage.h"

namespace game {

UIPageDot::UIPageDot(UICanvas& canvas, std::int32_t capacity) : UIBase(canvas) {
    constexpr std::int32_t layer = 11;
    for (std::int32_t i = 0; i < capacity; ++i) {
        auto dot = std::make_shared<UIWrapImage>(UICanvasManager::getCanvas(layer));
        dot->setImage(UIResource::getResource(UIResource::COMMON_2));
        dot->setUVPixel(824, 352, 24, 24);
        dot->setSize(24, 24);
        dot->setSuspendImmediately();
        _pageDots.push_back(std::move(dot));
    }
}

void UIPageDot::createObjects() {
    for (const auto& dot : _pageDots)
        addOptionalUIAndInstantiate(dot);
    LocateObjects();
}

void UIPageDot::LocateObjects() {
    // The dots are 30 apart and start 15 * _pageMax to the left of x: with 3 pages they are at x -
    // 45, x - 15 and x + 15.
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(_pageDots.size()); ++i)
        _pageDots[static_cast<std::size_t>(i)]->setPosition(x - 15 * _pageMax + 30 * i, y);
}

void UIPageDot::SetPage(std::int32_t page, std::int32_t pageMax) {
    // pageMax must not exceed the capacity given to the constructor, because the loop below
    // indexes _pageDots up to it. A page outside 0 to pageMax - 1 marks no dot.
    _pageMax = pageMax;
    ShowDots();
    for (std::int32_t i = 0; i < pageMax; ++i)
        _pageDots[static_cast<std::size_t>(i)]->setUVPixel(i == page ? 800 : 824, 352, 24, 24);
}

void UIPageDot::ShowDots() {
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(_pageDots.size()); ++i)
        if (i < _pageMax)
            _pageDots[static_cast<std::size_t>(i)]->resume();
        else
            _pageDots[static_cast<std::size_t>(i)]->setSuspend();
}

void UIPageDot::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    // After a resume, the dots from index _pageMax on must be suspended again.
    if (!instantiate)
        ShowDots();
}

void UIPageDot::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    LocateObjects();
}

} // namespace game
