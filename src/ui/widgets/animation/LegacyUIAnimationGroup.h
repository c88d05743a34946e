#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace game {

struct LegacyUIAnimationUpdater;

// Runs short animations for its owner, which calls Update once a frame. Starting an animation stops the one with the
// same ID.
//
//     _animations.Play(0.2f, Fade, [this](float t) { _image.SetAlphaColor(1 - t); });
class LegacyUIAnimationGroup {
public:
    using UpdateCallback = std::function<void(float t)>; // `t` ranges from 0 to 1; called with 0 before Play returns
    using CompleteCallback = std::function<void(bool finished)>; // `finished` is false if the animation was stopped

    void Play(float duration, std::int32_t id, UpdateCallback update, CompleteCallback complete = {}) {
        Play(duration, 0, 1, id, std::move(update), std::move(complete));
    }
    void Play(float duration, float delay, std::int32_t id, UpdateCallback update, CompleteCallback complete = {}) {
        Play(duration, delay, 1, id, std::move(update), std::move(complete));
    }
    // Starts an animation. With a loop count of 0, it repeats until it is stopped.
    void Play(float duration, float delay, std::int32_t loopCount, std::int32_t id, UpdateCallback update,
              CompleteCallback complete = {});
    void PlayLoop(float duration, std::int32_t id, UpdateCallback update, CompleteCallback complete = {}) {
        Play(duration, 0, 0, id, std::move(update), std::move(complete));
    }
    void Stop(std::int32_t id);
    void StopAll();
    bool IsPlay(std::int32_t id) const;
    bool IsPlay() const;
    void Update();

private:
    using Updater = std::shared_ptr<LegacyUIAnimationUpdater>; // null from the animation's end to the next update

    static void End(Updater& updater, bool finished);

    std::vector<Updater> _updaters;
};

} // namespace game
