/*
 * Manages a fixed pool of round shadow objects and lends them to characters. Adding a character
 * only enters it in a list and gives it a handle; Update later assigns a free object, shows or
 * hides it, and places it below the model. Released objects are hidden and kept for the next
 * character. Entries are found by network ID, and each holds shared ownership of its character
 * until it is removed.
 */
#include "character/runtime/CharacterShadowManager.h"

#include "app/GlobalData.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "core/const/ConfigTypes.h"
#include "data/player/SaveData.h"

#include <algorithm>
#include <numeric>

namespace game {
namespace {

using engine::Vector3;

// Two surfaces at the same height would flicker, so the shadow lies slightly higher.
constexpr float kAboveGround = 0.02f;

bool AreShadowsRound() { return GlobalData::saveData->configData.GetShadowType() == ShadowType::Circle; }

} // namespace

void CharacterShadow::SetVisible(bool visible) { _shadowManager.SetVisible(_character, visible); }
// Deletes this handle, because RemoveCharacter resets the pointer that owns it. Nothing may use
// the handle's members afterwards.
void CharacterShadow::Destroy() { _shadowManager.RemoveCharacter(_character); }

CharacterShadowManager::CharacterShadowManager() : _freeIndexList(maxStackCount) {
    // At first, all indices from 0 to 19 are free.
    std::iota(_freeIndexList.begin(), _freeIndexList.end(), 0);
}

void CharacterShadowManager::Add(const std::shared_ptr<Character>& character, bool hasTwoLegs) {
    if (Find(character->NetworkId()) != _shadowList.end())
        return;
    _shadowList.push_back({character, hasTwoLegs});
    character->shadow = std::make_unique<CharacterShadow>(*character, *this);
}

std::vector<CharacterShadowManager::Shadow>::iterator CharacterShadowManager::Find(std::int32_t id) {
    return std::ranges::find_if(_shadowList, [=](const Shadow& shadow) { return shadow.character->NetworkId() == id; });
}

void CharacterShadowManager::RemoveCharacter(Character& character) {
    const auto found = Find(character.NetworkId());
    if (found == _shadowList.end())
        return;
    if (found->index >= 0) {
        if (const auto& object = _shadowObjectList[found->index])
            object->SetActive(false);
        _freeIndexList.push_back(found->index);
    }
    // The list entry may hold the last reference to the character. This copy keeps it alive until
    // its handle has been reset.
    const std::shared_ptr<Character> owner = found->character;
    _shadowList.erase(found);
    owner->shadow.reset();
}

void CharacterShadowManager::SetVisible(const Character& character, bool visible) {
    const auto found = Find(character.NetworkId());
    if (found == _shadowList.end())
        return;
    found->isVisible = visible;
    // Applies the change at once. A character still waiting for an object gets the stored flag
    // applied in Update.
    if (found->index >= 0 && _shadowObjectList[found->index])
        _shadowObjectList[found->index]->SetActive(visible && AreShadowsRound());
}

void CharacterShadowManager::Update() {
    const bool areRound = AreShadowsRound();
    for (Shadow& shadow : _shadowList) {
        // Characters waiting for an object are served in list order. If the player switches to
        // another type of shadow, assigned objects are hidden but not returned.
        if (areRound && shadow.index < 0 && !_freeIndexList.empty())
            TakeObject(shadow);
        if (shadow.index < 0)
            continue;
        const bool isSeen = areRound && shadow.isVisible;
        _shadowObjectList[shadow.index]->SetActive(isSeen);
        if (isSeen && shadow.character->modelObject)
            Place(shadow);
    }
}

void CharacterShadowManager::TakeObject(Shadow& shadow) {
    // The caller must ensure that an index is free. The object behind it is created on first use
    // only and reused after that.
    shadow.index = _freeIndexList.front();
    _freeIndexList.pop_front();
    engine::Ref<engine::SceneObject>& object = _shadowObjectList[shadow.index];
    if (!object) {
        object = GlobalData::CreateShadow();
        object->KeepAcrossScenes();
    }
    object->GetTransform().SetLocal({}, {}, Vector3::One()); // resets the changes for a previous character
}

void CharacterShadowManager::Place(const Shadow& shadow) {
    const Character& character = *shadow.character;
    const ModelObject& model = *character.modelObject;
    const Vector3 hips = model.GetHipsPosition();
    engine::Transform& transform = _shadowObjectList[shadow.index]->GetTransform();
    // The hips give the horizontal position, so the shadow stays below the body when an animation
    // moves it away from the character's origin.
    transform.SetLocalPosition({hips.x, character.GetPosition().y + kAboveGround, hips.z});
    if (!shadow.hasTwoLegs)
        return;
    Vector3 stride = model.GetRightFootPosition() - model.GetLeftFootPosition();
    stride.y = 0;
    // The length is twice the distance between the feet, but at least 1: feet 0.8 apart give 1.6,
    // feet 0.3 apart give 1.
    transform.SetLocalScale({1, 1, std::max(2 * Length(stride), 1.f)});
    // Applied from right to left: first the character's own turn, then the tilt from upright to
    // the ground's normal.
    transform.SetLocalRotation(engine::Quaternion::FromToRotation(Vector3::Up(), character.groundNormal) *
                               character.GetRotation());
}

void CharacterShadowManager::Destroy() {
    // The handles refer to this manager and have to go before it does. They are reached through
    // the list, so it is cleared afterwards.
    for (const Shadow& shadow : _shadowList)
        shadow.character->shadow.reset();
    _shadowList.clear();
    // These objects outlive scene changes, so they have to be destroyed explicitly.
    for (engine::Ref<engine::SceneObject>& object : _shadowObjectList)
        if (object)
            object->Destroy();
    _shadowObjectList = {};
}

} // namespace game
