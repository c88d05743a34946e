/*
 * Arranges the prize cards of a draw around the screen's centre and animates each one. CalcSlots
 * turns the number of cards into offsets from the centre, using an oval for few cards and adjusted
 * positions for many. A window then moves its card from the centre to its slot, and only after
 * that resumes the prize's view and fades it in. LocateObjects applies the current progress to the
 * card, its button and the view, so it is called after each change of progress or detail mode.
 */
#include "menus/webshop/gacha/ResultViewWindow.h"

#include "engine/app/Time.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {
namespace {

// Side length of a card and of its tap area. The positions below are fixed numbers that suit this
// size, so they have to be adjusted along with it.
constexpr std::int32_t cardSize = 200;

struct CardPlace {
    double x, y;
};

// Positions for eleven cards, and on wide screens also for ten. These would overlap on an oval.
CardPlace PlaceOfMany(std::size_t i, std::size_t count, bool isLandscape) {
    constexpr double turn = 2 * std::numbers::pi;
    const auto number = static_cast<double>(i);
    if (isLandscape) {
        // The first ten cards form the ring, and an eleventh goes into the middle.
        if (i == 10)
            return {0, 0};
        CardPlace place{500 * std::sin(turn * number / 10), -220 * std::cos(turn * number / 10)};
        // Spreads the ring so that neighbours don't overlap. Card 1 would be at x = 294, only 182
        // from card 2 at 476; at 250 it is 226 away. Cards 2 and 3 move from y = -68 and 68 to
        // -120 and 120.
        if (i == 1 || i == 4 || i == 6 || i == 9)
            place.x = i < 5 ? 250 : -250;
        else if (i != 0 && i != 5)
            place.y = i == 2 || i == 8 ? -120 : 120;
        return place;
    }
    CardPlace place{220 * std::sin(turn * number / static_cast<double>(count)),
                    -500 * std::cos(turn * number / static_cast<double>(count))};
    // Cards 1 to 4 form a column at y = -430, -210, 10 and 230, and cards 7 to 10 mirror it from
    // 230 back to -430. Cards 5 and 6 close the ring at one end, card 0 at the other.
    if (i >= 1 && i <= 4)
        place = {205, 220 * number - 650};
    else if (i == 5 || i == 6)
        place.x = i == 5 ? 120 : -120;
    else if (i >= 7)
        place = {-205, 1770 - 220 * number};
    place.y = std::clamp(place.y, -450., 430.);
    return place;
}

// The oval on which up to ten cards are arranged. `start`: angle of the first card. hasMiddle: places the last card in
// the centre.
struct CardOval {
    double start, radiusX, radiusY;
    bool hasMiddle;
};

// The index into the tables is the number of cards. Entry 0 also serves counts beyond the table's
// end.
CardOval GetOval(std::size_t count, bool isLandscape) {
    constexpr double pi = std::numbers::pi;
    constexpr CardOval wide[] = {{0, 500, 220, false},    {0, 500, 220, false},      {pi / 2, 300, 132, false},
                                 {0, 300, 220, false},    {pi / 4, 300, 275, false}, {pi / 4, 300, 275, true},
                                 {0, 350, 220, false},    {0, 350, 220, true},       {pi / 8, 450, 220, false},
                                 {pi / 8, 450, 220, true}};
    constexpr CardOval upright[] = {{0, 220, 500, false},     {0, 220, 500, false},      {0, 132, 300, false},
                                    {0, 220, 300, false},     {pi / 4, 275, 325, false}, {pi / 4, 275, 325, true},
                                    {0, 220, 350, false},     {0, 220, 350, true},       {pi / 8, 198, 450, false},
                                    {pi / 8, 198, 450, true}, {0, 242, 500, false}};
    if (isLandscape)
        return wide[count < std::size(wide) ? count : 0];
    return upright[count < std::size(upright) ? count : 0];
}

CardPlace PlaceOnOval(std::size_t i, std::size_t count, bool isLandscape) {
    const CardOval oval = GetOval(count, isLandscape);
    // The remaining cards share the ring evenly. Of five cards on a wide screen, four lie at about
    // (±212, ±194) and the fifth at (0, 0).
    if (oval.hasMiddle && i + 1 == count)
        return {0, 0};
    const double angle = oval.start + 2 * std::numbers::pi * static_cast<double>(i) /
                                          static_cast<double>(oval.hasMiddle ? count - 1 : count);
    CardPlace place{oval.radiusX * std::sin(angle), -oval.radiusY * std::cos(angle)};
    // Pushes apart the pairs that come too close on a ring of eight. On a wide screen, cards 1 and
    // 2 move from y = -84 and 84 to -101 and 101, which is just over a card's height.
    if (count == 8 || count == 9) {
        if (isLandscape && (i == 1 || i == 2 || i == 5 || i == 6))
            place.y *= 1.2;
        if (!isLandscape && (i == 0 || i == 3 || i == 4 || i == 7))
            place.x *= 1.2;
    }
    // Moves the side cards outwards into steeper columns: x = 142 becomes 169 + 43 = 212. Cards 0
    // and 5 have an x of almost 0 and must stay in the middle, hence the threshold; copysign would
    // throw them to one side.
    if (count == 10 && !isLandscape && std::abs(place.x) > 10)
        place.x = std::copysign(0.7 * oval.radiusX, place.x) + 0.3 * place.x;
    place.y = std::max(place.y, -450.);
    return place;
}

} // namespace

// Returns one offset per card, in the order of the prizes, and an empty list for no cards.
std::vector<ResultViewWindow::Slot> ResultViewWindow::CalcSlots(std::size_t count, bool isLandscape) {
    std::vector<Slot> slots;
    for (std::size_t i = 0; i < count; ++i) {
        const bool isMany = count >= 11 || (count == 10 && isLandscape);
        const CardPlace place = isMany ? PlaceOfMany(i, count, isLandscape) : PlaceOnOval(i, count, isLandscape);
        slots.push_back(
            {static_cast<std::int32_t>(std::lround(place.x)), static_cast<std::int32_t>(std::lround(place.y))});
    }
    return slots;
}

void ResultViewWindow::createObjects() {
    _cardImage = std::make_shared<UIWrapImage>(*uiCanvas, UICanvas::NINE_PATCH);
    _cardImage->setImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    _cardImage->setUVPixel(632, 872, 88, 88);
    _cardImage->setNinePatchBorder(40, 40, 40, 40);
    _cardImage->setSize(cardSize, cardSize);
    addOptionalUIAndInstantiate(_cardImage);
    _detailButton = addUI<UIWrapButton>();
    _detailButton->setSize(cardSize, cardSize);
    _view = addUI<GachaRewardView>(_context);
    _view->SetReward(_reward);
    _view->setIndependentResumeFlag(true);
    // The prize stays hidden until updateNormal finds that the card has arrived.
    _view->setSuspendImmediately();
    LocateObjects();
}

void ResultViewWindow::updateNormal() {
    const float time = engine::Time::GetDelta();
    if (_moveCount < 1) {
        _moveCount = std::min(_moveCount + time, 1.f);
        LocateObjects();
        // In the frame in which the card arrives, the code goes on to set the alpha, so the
        // resumed view starts with the fade's initial value.
        if (_moveCount < 1)
            return;
        _view->resume();
    } else if (_fadeCount < 1)
        _fadeCount = std::min(_fadeCount + time, 1.f);
    else
        return;
    _view->setAlphaColor(_fadeCount);
}

void ResultViewWindow::LocateObjects() {
    // The eased progress isn't clamped, so a value above 1 carries the card past its slot before
    // it settles. At 0.5, a slot offset of 250 gives 125.
    const float way = LegacyUIUtil::BackOutAnim(_moveCount);
    const auto getPlace = [way](std::int32_t middle, std::int32_t move) {
        return middle + static_cast<std::int32_t>(std::lround(way * static_cast<float>(move)));
    };
    const std::int32_t placeX = getPlace(UIGlobal::uiScreen->getCenterX(), _slot.x),
                       placeY = getPlace(UIGlobal::uiScreen->getCenterY(), _slot.y);
    _cardImage->setPosition(placeX, placeY);
    _detailButton->setPosition(placeX, placeY);
    // In detail mode only the view leaves the slot. The card and the button keep their places for
    // the return.
    if (_isDetail)
        _view->PlaceInDetail(GachaRewardView::SimpleIconSize);
    else
        _view->Place(placeX, placeY);
}

// Taps don't count while the card is still moving.
bool ResultViewWindow::GetPushedFlag() const { return _moveCount >= 1 && _detailButton->getPushedFlag(); }

void ResultViewWindow::SetDetailMode(bool isDetail) {
    _isDetail = isDetail;
    _cardImage->resumeOrSuspend(!isDetail);
    _detailButton->setEnablePush(!isDetail);
    // Resumed in both directions, as the prize is visible enlarged as well as on its card;
    // LocateObjects then moves it to the right place.
    _view->resume();
    LocateObjects();
}

} // namespace game
