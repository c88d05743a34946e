#include "character/runtime/CharacterManager.h"

#include "app/GlobalData.h"
#include "character/runtime/Character.h"
#include "data/player/SaveData.h"

#include <algorithm>

namespace game {

std::shared_ptr<Character> CharacterManager::GetUserById(std::int32_t id) const {
    const auto found = std::ranges::find_if(
        characters, [id](const auto& character) { return character->IsUser() && character->NetworkId() == id; });
    return found == characters.end() ? nullptr : *found;
}
std::shared_ptr<Character> CharacterManager::GetActorById(std::int32_t id) const {
    const auto found = std::ranges::find_if(characters, [id](const auto& c) {
        return (c->IsNonPlayer() || c->IsGimmick() || c->IsHousingGimmick()) && c->NetworkId() == id;
    });
    return found == characters.end() ? nullptr : *found;
}
std::shared_ptr<Character> CharacterManager::GetPlayer() const {
    return GetUserById(GlobalData::saveData->GetPlayer().id);
}
std::shared_ptr<Character> CharacterManager::GetPartner() const {
    return GetUserById(GlobalData::saveData->GetPartner().id);
}

} // namespace game
