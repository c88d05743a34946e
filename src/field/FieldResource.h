#pragma once

#include "data/player/ResourceCache.h"

#include <array>
#include <map>
#include <memory>
#include <string>

namespace engine {
class Transform;
}

namespace game {

// Effects, models and pictures that the whole field shares.
class FieldResource {
public:
    using Handle = std::shared_ptr<IResource>;

    void Load();
    bool IsReady() const; // all that Load asked for
    void Destroy();

    // Plays the effect once, on somebody; an effect that hasn't loaded shows nothing.
    static void PlayEffect(const Handle& effect, engine::Transform& parent);

    // Pictures of the chat's stamps, by file name.
    Handle LoadStamp(const std::string& filename);
    bool IsStampAllReady() const;
    void UnloadStamp();

    // Loaded when they are first asked for.
    Handle LoadGuideEffect() { return LoadOnce(_guideResource, "effects/system_guide_2"); }
    Handle LoadHarvestIconEffect() { return LoadOnce(_harvestIconEffectResource, "effects/field_symbol_10"); }
    Handle LoadHarvestEndEffect() { return LoadOnce(_harvestEndEffectResource, "effects/field_symbol_10_end"); }
    Handle LoadHarvestSuccessEffect() {
        return LoadOnce(_harvestSuccessEffectResource, "effects/field_symbol_10_success");
    }

    Handle warpEffectResource, matchingEffectResource, warp2EffectResource, likeEffectResource,
        jobLevelUpEffectResource, combatEffectResource, questAnnounceEffectResource, healEffectResource,
        presentEffectResource, jobChangeEffectResource, actionEventResource, fishingResource, miningResource,
        naviGuideEffectResource, uiQuestClearEffectResource, uiQuestStartEffectResource, uiBuildSuccessEffectResource,
        uiBuildGreatSuccessEffectResource, housingWarpEffectResource, housingWarp2EffectResource, footEffectResource,
        footPrintEffectResource;
    std::array<Handle, 3> treasureResources, harvestResources;
    std::array<Handle, 2> noticeEffectResource;
    ResourceCache uiResourceCache; // what the field's panels are cut from

private:
    static Handle LoadOnce(Handle& handle, const char* name);

    Handle _guideResource, _harvestIconEffectResource, _harvestEndEffectResource, _harvestSuccessEffectResource;
    std::map<std::string, Handle> _stampResources;
};

} // namespace game
