/*
 * Holds the handles of resources that many parts of the field share. One visitor function pairs
 * the members with their file names, and Load, IsReady and Destroy all walk it, so the three work
 * on the same list. Stamps and the effects loaded on first use are kept outside that list: IsReady
 * doesn't wait for them, but Destroy still releases them. LoadOnce fills a handle only while it is
 * empty, which makes repeated requests harmless.
 */
#include "field/FieldResource.h"

#include "core/resource/ResourceManager.h"
#include "engine/scene/Template.h"
#include "engine/scene/Transform.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"

#include <algorithm>

namespace game {
namespace {

// Visits each resource that Load requests, with its file name.
template <class Resources, class Visit>
void VisitSharedResources(Resources& resources, Visit visit) {
    // A new shared resource needs a member and a line here; it is then loaded, waited for and
    // unloaded with the rest. A member without a line stays empty, and PlayEffect silently skips
    // it. The function is a template so that it accepts both the const object of IsReady and the
    // mutable one of Load and Destroy.
    visit(resources.warpEffectResource, "effects/field_symbol_1");
    visit(resources.matchingEffectResource, "effects/field_symbol_2");
    visit(resources.warp2EffectResource, "effects/field_symbol_6");
    visit(resources.likeEffectResource, "effects/field_lvup_2");
    visit(resources.jobLevelUpEffectResource, "effects/field_lvup_1");
    visit(resources.combatEffectResource, "effects/field_symbol_3");
    visit(resources.questAnnounceEffectResource, "effects/field_ui_cursor_1");
    visit(resources.healEffectResource, "effects/btl_common_heal_3");
    visit(resources.presentEffectResource, "effects/field_goodwill_1");
    visit(resources.jobChangeEffectResource, "effects/field_job_1");
    visit(resources.treasureResources[0], "models/gimmick/treasure_1");
    visit(resources.treasureResources[1], "models/gimmick/treasure_2");
    visit(resources.treasureResources[2], "models/gimmick/treasure_3");
    visit(resources.harvestResources[0], "effects/field_item_1");
    visit(resources.harvestResources[1], "effects/field_item_2");
    visit(resources.harvestResources[2], "effects/field_item_3");
    visit(resources.actionEventResource, "effects/field_symbol_5");
    visit(resources.fishingResource, "effects/field_symbol_7");
    visit(resources.miningResource, "effects/field_item_4");
    visit(resources.naviGuideEffectResource, "effects/field_guide_1");
    visit(resources.uiQuestClearEffectResource, "effects/system_quest_1");
    visit(resources.uiQuestStartEffectResource, "effects/system_quest_2");
    visit(resources.uiBuildSuccessEffectResource, "effects/system_custom_1");
    visit(resources.uiBuildGreatSuccessEffectResource, "effects/system_custom_2");
    visit(resources.noticeEffectResource[0], "effects/field_ui_info_1");
    visit(resources.noticeEffectResource[1], "effects/field_ui_info_2");
    visit(resources.housingWarpEffectResource, "effects/field_symbol_8");
    visit(resources.housingWarp2EffectResource, "effects/field_symbol_9");
    visit(resources.footEffectResource, "effects/foot_soil_1");
    visit(resources.footPrintEffectResource, "effects/foot_footprint_1");
}

} // namespace

void FieldResource::Load() {
    VisitSharedResources(*this, [](Handle& handle, const char* name) { LoadOnce(handle, name); });
}

bool FieldResource::IsReady() const {
    bool ready = true;
    // An empty handle counts as not ready, so the result is false before Load has been called.
    VisitSharedResources(*this, [&](const Handle& handle, const char*) { ready &= handle && handle->IsReady(); });
    return ready;
}

FieldResource::Handle FieldResource::LoadOnce(Handle& handle, const char* name) {
    // The handle is taken by reference and filled in place, so a second call returns the same
    // resource without a new request. Once Destroy has reset the handle, the next call loads it
    // again.
    if (!handle)
        handle = ResourceManager::Load(name);
    return handle;
}

void FieldResource::PlayEffect(const Handle& effect, engine::Transform& parent) {
    // An effect that comes too early is skipped, not played later.
    if (!effect || !effect->IsReady())
        return;
    IEffect& played = EffectManager::CreateEffect(dynamic_cast<const engine::Template*>(effect->GetResource().get()));
    played.GetTransform().SetParent(&parent, false);
    // No reference to the effect is kept after this function, so it has to clean itself up.
    played.SetAutoDestroy(true);
    played.SetEnabled(true);
    played.Play();
}

FieldResource::Handle FieldResource::LoadStamp(const std::string& filename) {
    // The lookup inserts an empty handle for a new name, and LoadOnce fills it through the
    // reference. For example, "a" is stored under "a" and requested as "ui/a".
    return LoadOnce(_stampResources[filename], ("ui/" + filename).c_str());
}

bool FieldResource::IsStampAllReady() const {
    // With no stamps requested this is true, so waiting for it can't block.
    return std::ranges::all_of(_stampResources, [](const auto& stamp) { return stamp.second->IsReady(); });
}

void FieldResource::UnloadStamp() {
    for (const auto& [name, stamp] : _stampResources)
        ResourceManager::UnloadImmidiate(stamp);
    // Without clearing, LoadStamp would find the old handles and return unloaded stamps.
    _stampResources.clear();
}

void FieldResource::Destroy() {
    UnloadStamp();
    uiResourceCache.UnloadAll();
    // The unused second parameter lets the same lambda serve as the visitor, which passes a name,
    // and for the direct calls below, which don't. Resetting the handle makes a second Destroy
    // harmless and allows a new Load.
    const auto unload = [](Handle& handle, const char* = nullptr) {
        if (handle)
            ResourceManager::Unload(handle);
        handle.reset();
    };
    VisitSharedResources(*this, unload);
    // These handles aren't in the visitor's list, so another effect that loads on first use must
    // be added here to be released.
    for (Handle* handle :
         {&_guideResource, &_harvestIconEffectResource, &_harvestEndEffectResource, &_harvestSuccessEffectResource})
        unload(*handle);
}

} // namespace game
