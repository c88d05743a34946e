/*
 * Builds a controller's layers by copying those of a base controller and exchanging clips by name.
 * Each setter rebuilds the whole copy.
 */
#include "engine/animation/AnimatorController.h"

#include "engine/animation/AnimationClip.h"

#include <set>

namespace engine {

void AnimatorOverride::SetBase(std::shared_ptr<const AnimatorController> base) {
    _base = std::move(base);
    Apply();
}

void AnimatorOverride::SetClip(std::string_view clipName, std::shared_ptr<const AnimationClip> clip) {
    _replacements.insert_or_assign(std::string(clipName), std::move(clip));
    Apply();
}

std::int32_t AnimatorOverride::GetClipCount() const {
    // The set holds pointers, so a clip shared by two states counts once. Replacements don't
    // affect the count.
    std::set<const AnimationClip*> clips;
    if (_base)
        for (const AnimatorLayer& layer : _base->GetLayers())
            for (const AnimatorState& state : layer.states)
                if (state.clip)
                    clips.insert(state.clip.get());
    return static_cast<std::int32_t>(clips.size());
}

void AnimatorOverride::Apply() {
    _layers = _base ? _base->GetLayers() : std::vector<AnimatorLayer>();
    // An Animator compares this number to notice the change.
    ++_version;
    for (AnimatorLayer& layer : _layers)
        for (AnimatorState& state : layer.states) {
            // The copy is fresh, so this looks up the base clip's name, even if an earlier
            // replacement had another name.
            const auto found = state.clip ? _replacements.find(state.clip->name) : _replacements.end();
            if (found != _replacements.end() && found->second)
                state.clip = found->second;
        }
}

} // namespace engine
