/*
 * Provides what an activity's stage needs around the leader: props, numbered effects, and hiding
 * of other players. Props are characters without a name display, added tiny and then polled with
 * IsLoaded until they can be shown. Effects are loaded first, polled with AreEffectsReady, and
 * instantiated when first played. Hiding records network ids, which ShowOthers uses to restore the
 * players, at the latest in the destructor.
 */
#include "field/ActivityStage.h"

#include "character/avatar/CharacterAvatarData.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/asset/IResource.h"
#include "core/resource/ResourceManager.h"
#include "engine/app/Time.h"
#include "engine/scene/Template.h"
#include "field/FieldMain.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"

#include <algorithm>
#include <utility>

namespace game {

ActivityStage::ActivityStage(const FieldContext& fieldContext, CharacterPtr partner)
    : _fieldContext(fieldContext), _leader(fieldContext.field->GetLeaderCharacter()), _yome(std::move(partner)) {}

ActivityStage::~ActivityStage() {
    ShowOthers();
    // The effects are destroyed before the resources they were created from are unloaded. Effects
    // that were never played are null.
    for (const engine::Ref<IEffect>& effect : _effects)
        if (effect)
            EffectManager::DestroyEffect(effect.Get());
    for (const std::shared_ptr<IResource>& resource : _effectResources)
        ResourceManager::Unload(resource);
}

// Props

ActivityStage::CharacterPtr ActivityStage::AddThing(std::int32_t avatarId) {
    constexpr float unseen = 0.005f;
    const CharacterPtr thing = _fieldContext.characterManager->AddUnknownCharacter(
        _leader->GetPosition(), 0, 0,
        std::make_shared<CharacterCoordinateAvatarData>(avatarId, *_fieldContext.masterDatas));
    thing->displayNameVisible = false;
    // A tiny scale hides the prop while its model loads.
    thing->SetScale(unseen);
    // The start time is shared by all props, so adding another one restarts the timeout for those
    // still loading.
    _addedTime = engine::Time::GetUnscaled();
    return thing;
}

bool ActivityStage::IsLoaded(const Character& thing) const {
    constexpr float longestWait = 30; // seconds until the activity continues without the prop's model
    return thing.IsModelReady() || engine::Time::GetUnscaled() - _addedTime > longestWait;
}

void ActivityStage::RemoveThing(CharacterPtr& thing) const {
    // Clears the caller's pointer first, so a second call does nothing.
    if (const CharacterPtr removed = std::exchange(thing, nullptr))
        _fieldContext.characterManager->RemoveCharacter(removed);
}

void ActivityStage::HoldInHand(Character& thing) const {
    // Falls back to the leader's own transform if the model isn't ready or has no such bone.
    engine::Transform* const hand = _leader->IsModelReady() ? _leader->modelObject->GetMainWeaponBone() : nullptr;
    thing.GetTransform().SetParent(hand ? hand : &_leader->GetTransform(), false);
    thing.SetGravityFlag(false);
    thing.SetPosition({});
    thing.SetRotation({});
    // After the timeout in IsLoaded, the prop may still have no model here.
    if (thing.IsModelReady())
        thing.modelObject->SetLightProbeEnabled(false);
}

// Effects

void ActivityStage::LoadEffects(const std::string& path, std::size_t count) {
    _effects.resize(count);
    // File numbers start at 1 but indices at 0: with a count of 3, index 0 plays the file ending
    // in 1 and index 2 the one ending in 3.
    for (std::size_t i = 1; i <= count; ++i)
        _effectResources.push_back(ResourceManager::Load(path + std::to_string(i)));
}

bool ActivityStage::AreEffectsReady() const {
    return std::ranges::all_of(_effectResources, [](const auto& resource) { return resource->IsReady(); });
}

// The index must be below the count given to LoadEffects, and AreEffectsReady must have returned
// true, because the first call reads the loaded resource. Later calls reuse the same effect.
// Without effects this does nothing.
void ActivityStage::PlayEffect(std::size_t index, engine::Vector3 position) {
    if (!HasEffects())
        return;
    engine::Ref<IEffect>& effect = _effects[index];
    if (!effect) {
        const std::shared_ptr<engine::Asset> file = _effectResources[index]->GetResource();
        effect = EffectManager::CreateEffect(dynamic_cast<const engine::Template*>(file.get()));
    }
    // Moved before it is enabled, so that a reused effect doesn't show at its previous position.
    MoveEffect(index, position);
    effect->SetEnabled(true);
    effect->Play();
}

void ActivityStage::StopEffect(std::size_t index) const {
    if (HasEffects() && _effects[index])
        _effects[index]->SetEnabled(false);
}

void ActivityStage::MoveEffect(std::size_t index, engine::Vector3 position) const {
    if (HasEffects() && _effects[index])
        _effects[index]->GetTransform().SetLocalPosition(position);
}

// Other players

void ActivityStage::HideOthers() {
    _areOthersHidden = true;
    for (const CharacterPtr& character : _fieldContext.characterManager->characters)
        if (character->IsPerson()) {
            character->SetActive(false);
            // Ids are kept instead of pointers, so that this list doesn't keep characters alive
            // who leave in the meantime.
            _hiddenIds.push_back(character->NetworkId());
        }
    _fieldContext.field->SetCharactersVisible(false);
}

void ActivityStage::ShowOthers() {
    // Makes repeated calls harmless: the destructor calls this even if the others were never
    // hidden or are already shown.
    if (!std::exchange(_areOthersHidden, false))
        return;
    // Players who can no longer be found by their id are skipped.
    for (const std::int32_t id : std::exchange(_hiddenIds, {}))
        if (const CharacterPtr character = _fieldContext.characterManager->GetPersonById(id))
            character->SetActive(true);
    _fieldContext.field->SetCharactersVisible(true);
}

} // namespace game
