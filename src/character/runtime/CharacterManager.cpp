#include "character/runtime/CharacterManager.h"

#include "app/GlobalData.h"
#include "character/runtime/Character.h"
#include "data/player/SaveData.h"

#include <algorithm>

namespace game {
namespace {

template <class Condition>
std::shared_ptr<Character> FindLiving(const std::vector<std::shared_ptr<Character>>& characters, Condition condition) {
    const auto found = std::ranges::find_if(
        characters, [&](const auto& c) { return !Character::IsNullOrDestroy(c) && condition(*c); });
    return found == characters.end() ? nullptr : *found;
}

} // namespace

std::shared_ptr<Character> CharacterManager::AddUnknownCharacter(engine::Vector3 position, float rotationY,
                                                                 std::int32_t id,
                                                                 std::shared_ptr<ICharacterAvatarData> avatarData) {
    engine::SceneObject& object = engine::SceneObject::Create("Character");
    object.KeepAcrossScenes();
    object.GetTransform().SetLocalPosition(position);
    object.GetTransform().SetLocalEulerAngles({0, rotationY, 0});
    auto character = std::make_shared<Character>(object, CharacterType::Unknown);
    character->SetNetworkId(id);
    character->avatarData = std::move(avatarData);
    characters.push_back(character);
    return character;
}

bool CharacterManager::RemoveCharacter(const std::shared_ptr<Character>& character) {
    if (std::erase(characters, character) == 0)
        return false;
    engine::SceneObject& object = character->GetTransform().GetObject();
    character->Destroy();
    object.DestroyImmediate();
    return true;
}

std::shared_ptr<Character> CharacterManager::GetCharacterByTypeAndId(CharacterType type, std::int32_t id) const {
    return FindLiving(characters, [=](const Character& c) { return c.characterType == type && c.NetworkId() == id; });
}
std::shared_ptr<Character> CharacterManager::GetUserById(std::int32_t id) const {
    return FindLiving(characters, [=](const Character& c) { return c.IsUser() && c.NetworkId() == id; });
}
std::shared_ptr<Character> CharacterManager::GetActorById(std::int32_t id) const {
    return FindLiving(characters, [=](const Character& c) {
        return (c.IsNonPlayer() || c.IsGimmick() || c.IsHousingGimmick()) && c.NetworkId() == id;
    });
}
std::shared_ptr<Character> CharacterManager::GetPlayer() const {
    return GetUserById(GlobalData::saveData->GetPlayer().id);
}
std::shared_ptr<Character> CharacterManager::GetPartner() const {
    return GetUserById(GlobalData::saveData->GetPartner().id);
}

} // namespace game
