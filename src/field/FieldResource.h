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

// Loads the effects, models and images that are shared by the whole field.
class FieldResource {
public:
    using Handle = std::shared_ptr<IResource>;

    void Load();
    bool IsReady() const; // whether everything requested by Load has loaded
    void Destroy();

    // Plays the effect once, attached to `parent`. Does nothing if the effect hasn't loaded.
    static void PlayEffect(const Handle& effect, engine::Transform& parent);

    // Loads the image of a chat stamp.
    Handle LoadStamp(const std::string& filename);
    bool IsStampAllReady() const;
    void UnloadStamp();

    // Loaded on first use.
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
    ResourceCache uiResourceCache; // atlases of the field's panels

private:
    static Handle LoadOnce(Handle& handle, const char* name);

    Handle _guideResource, _harvestIconEffectResource, _harvestEndEffectResource, _harvestSuccessEffectResource;
    std::map<std::string, Handle> _stampResources;
};

} // namespace game
