/*
 * Runs timed animations and reports their progress and end through callbacks. Play adds an entry,
 * Update advances the entries, and End empties an entry's slot before it calls the complete
 * callback. Emptied slots stay in the list until Update erases them after its loop, so indices
 * remain valid while callbacks play or stop animations.
 */
#include "ui/widgets/animation/LegacyUIAnimationGroup.h"

#include "engine/app/Time.h"

#include <algorithm>
#include <utility>

namespace game {

struct LegacyUIAnimationUpdater {
    float duration;
    float delay;
    std::int32_t loopCount;
    std::int32_t animationId;
    LegacyUIAnimationGroup::UpdateCallback update;
    LegacyUIAnimationGroup::CompleteCallback complete;
    float currentTime = 0;

    bool Update(float step) { // returns whether the animation has ended
        delay -= step;
        if (delay > 0)
            return false;
        delay = 0;
        currentTime += step;
        // One long step can finish several rounds: with a duration of 0.2, a loop count of 3 and a
        // step of 0.5, two rounds are used up and update gets about 0.5. A count of 0 never
        // reaches 1, so it goes on forever.
        for (; currentTime >= duration; currentTime -= duration) {
            if (loopCount == 1) {
                update(1);
                return true;
            }
            if (loopCount > 1)
                --loopCount;
        }
        update(currentTime / duration);
        return false;
    }
};

void LegacyUIAnimationGroup::Play(float duration, float delay, std::int32_t loopCount, std::int32_t id,
                                  UpdateCallback update, CompleteCallback complete) {
    Stop(id);
    // The minimum keeps Update from dividing by 0 and from looping endlessly.
    auto updater = std::make_shared<LegacyUIAnimationUpdater>(LegacyUIAnimationUpdater{
        std::max(duration, 0.001f), delay, loopCount, id, std::move(update), std::move(complete)});
    // A step of 0 shows the start at once, unless there is a delay to wait for. It can't end the
    // animation.
    updater->Update(0);
    _updaters.push_back(std::move(updater));
}

void LegacyUIAnimationGroup::End(Updater& updater, bool finished) {
    // The slot is emptied first, so the callback can't end the same animation again, and may play
    // the ID anew. The local pointer keeps the callback alive while it runs.
    const Updater ended = std::exchange(updater, nullptr);
    if (ended->complete)
        ended->complete(finished);
}

void LegacyUIAnimationGroup::Stop(std::int32_t id) {
    for (std::size_t i = 0; i < _updaters.size(); ++i)
        if (_updaters[i] && _updaters[i]->animationId == id)
            return End(_updaters[i], false);
}

void LegacyUIAnimationGroup::StopAll() {
    // The count is taken beforehand, so animations that the callbacks add aren't stopped.
    for (std::size_t i = 0, count = _updaters.size(); i < count; ++i)
        if (_updaters[i])
            End(_updaters[i], false);
}

bool LegacyUIAnimationGroup::IsPlay(std::int32_t id) const {
    return std::any_of(_updaters.begin(), _updaters.end(),
                       [id](const Updater& updater) { return updater && updater->animationId == id; });
}

bool LegacyUIAnimationGroup::IsPlay() const {
    return std::any_of(_updaters.begin(), _updaters.end(), [](const Updater& updater) { return updater != nullptr; });
}

void LegacyUIAnimationGroup::Update() {
    const float step = engine::Time::GetDelta();
    // The copied pointer keeps the updater alive if its own callback stops it. The slot is then
    // compared again, so that such an animation isn't completed twice.
    for (std::size_t i = 0; i < _updaters.size(); ++i) // use an index, because callbacks can start and stop animations
        if (const Updater updater = _updaters[i]; updater && updater->Update(step) && _updaters[i] == updater)
            End(_updaters[i], true);
    std::erase(_updaters, nullptr);
}

} // namespace game
