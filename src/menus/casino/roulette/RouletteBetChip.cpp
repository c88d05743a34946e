/*
 * Animates one chip of a roulette bet, along with the extra chips that show a win, and outputs
 * their transforms for drawing. The constructor, SetNewPositionCount and StartOutAnimation each
 * set a goal through Move; Update advances the timer that all these chips share, and Draw appends
 * their current places. IncreaseForReward puts the extra chips around the current position, and a
 * later Move sends them to the same goal as the main chip.
 */
#include "menus/casino/roulette/RouletteBetChip.h"

#include "core/math/EaseHelper.h"
#include "data/rules/casino/RouletteUtility.h"
#include "platform/Hardware.h"

#include <algorithm>
#include <span>

namespace game {
namespace {

using engine::Vector3;

constexpr Vector3 kLeft{-1, 0, 0}, kRight{1, 0, 0}, kBack{0, 0, -1}, kForward{0, 0, 1};

// Returns positions for additional chips around a winning chip, to visualise its payout.
std::span<const Vector3> GetRewardLayout(std::int32_t rate) {
    // The arrays must be static, as the returned span only points to them. The number of chips
    // grows with the rate, from 1 at a rate of 2 to 7 at 36; an unlisted rate gets none.
    static constexpr Vector3 cross[] = {kLeft, kRight, kBack, kForward};
    static constexpr Vector3 street[] = {kLeft, kRight, kBack, kBack + kLeft, kForward};
    static constexpr Vector3 split[] = {kLeft, kRight, kBack, kBack + kLeft, kBack + kRight, kForward};
    static constexpr Vector3 single[] = {
        kLeft, kRight, kBack, kBack + kLeft, kBack + kRight, kForward + kLeft, kForward + kRight};
    switch (rate) {
        case 2:
            return std::span(cross).first(1);
        case 3:
            return std::span(cross).first(2);
        case 6:
            return std::span(cross).first(3);
        case 9:
            return cross;
        case 12:
            return street;
        case 18:
            return split;
        case 36:
            return single;
        default:
            return {};
    }
}

} // namespace

// positionCount is the level in the pile: at 3, the chip goes to 3 chip heights above the base and
// drops in from 8.
RouletteBetChip::RouletteBetChip(const CasinoRouletteBetPointParameter& betPoint, std::int32_t positionCount)
    : _betPoint(betPoint),
      _start(GetPlace(positionCount) + Vector3{0, 5 * RouletteUtility::BET_CHIP_HEIGHT, 0}),
      _position(_start) {
    Move(GetPlace(positionCount), 0.5f);
}

Vector3 RouletteBetChip::GetPlace(std::int32_t positionCount) const {
    return RouletteUtility::GetCenterPositionByBettingRuleAndIndex(_betPoint.rule, _betPoint.index) +
           RouletteUtility::GetOffsetByBettingRuleForBetChip(_betPoint.rule) +
           Vector3{0, RouletteUtility::BET_CHIP_HEIGHT * static_cast<float>(positionCount), 0};
}

void RouletteBetChip::Move(Vector3 goal, float duration) {
    _goal = goal;
    _time = 0;
    _duration = duration;
    _isAnimation = true;
}

void RouletteBetChip::SetNewPositionCount(std::int32_t positionCount) { Move(GetPlace(positionCount), 1); }

void RouletteBetChip::StartOutAnimation() { // slides off the table; the direction depends on the screen orientation
    // The goal does not depend on the bet, so chips from different piles end at the same point.
    Move(Hardware::IsLandscape() ? RouletteUtility::AREA_CENTER_OF_ONE + 2 * kLeft
                                 : RouletteUtility::AREA_CENTER + 2 * kForward,
         2);
}

// Meant for a chip at rest: during an animation, Update would pull the added chips towards _goal
// and the layout would collapse. Clearing first keeps a second call from adding duplicates.
void RouletteBetChip::IncreaseForReward() {
    _increased.clear();
    for (const Vector3 direction : GetRewardLayout(RouletteUtility::GetRateByBettingRule(_betPoint.rule))) {
        const Vector3 place = _position + direction * RouletteUtility::BET_CHIP_WIDTH;
        _increased.push_back({place, place});
    }
}

void RouletteBetChip::Update(float deltaTime) {
    if (!_isAnimation)
        return;
    _time += deltaTime;
    // The limit of 1 keeps a long frame from overshooting _goal. The easing is slow at both ends:
    // 0.125 of 0.5 seconds gives 4 * 0.25 * 0.25 * 0.25 = 0.0625 of the way.
    const float way = EaseHelper::CubicEaseInOut(std::min(_time / _duration, 1.f));
    _position = Lerp(_start, _goal, way);
    for (IncreasedChip& chip : _increased)
        chip.position = Lerp(chip.start, _goal, way);
    // The animation ends with a step past _duration, where way is already 1, so the chips rest
    // exactly at _goal.
    _isAnimation = _time <= _duration;
}

// Appends without clearing, so several chips can share one vector; emptying it between frames is
// up to the caller.
void RouletteBetChip::Draw(std::vector<engine::Matrix4x4>& places) const {
    const auto draw = [&](Vector3 position) {
        places.push_back(engine::Matrix4x4::TRS(position, engine::Quaternion::Euler({0, 180, 0}), Vector3::One()));
    };
    draw(_position);
    for (const IncreasedChip& chip : _increased)
        draw(chip.position);
}

} // namespace game
