/*
 * Creates, finds and removes the characters of the field and the battle, which share one list. The
 * functions that create a character look up its master data, build its avatar data and end in the
 * first Add, which makes the scene object and puts the character in the list; type-specific
 * settings follow after that. The lookups by id scan the list through Find, with a condition that
 * tells apart characters with equal ids. Removal goes through RemoveCharacter, which takes the
 * character off the list before destroying it together with its scene object.
 */
#include "character/runtime/CharacterManager.h"

#include "app/GlobalData.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "core/message/Message.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/master/map/MasterMapGimmickData.h"
#include "data/master/map/MasterMapNpcData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"

#include <limits>

namespace game {
namespace {

// A height of 0 means that no fixed height is given, so the position type stays as it was. For
// example, 2.5 switches the nameplate to a fixed position 2.5 above the feet.
void SetNameplateHeight(Character& character, float height) {
    character.characterSetting.nameplateViewPositionY = height;
    if (height != 0)
        character.characterSetting.nameplateViewPositionType = CharacterBattleNameplateViewPositionType::Fixed;
}

void DestroyWithObject(Character& character) {
    // The object is looked up first, so that the lookup doesn't depend on a character that is
    // already destroyed.
    engine::SceneObject& object = character.GetTransform().GetObject();
    character.Destroy();
    object.DestroyImmediate();
}

} // namespace

void CharacterManager::Destroy() {
    Remove([](const Character&) { return true; });
    // Cleared after the removals, so that the manager starts over with no counts and no remembered
    // target.
    _visibleCounts = {};
    _outOfRangeTarget.reset();
}

// Creation

CharacterManager::CharacterPtr CharacterManager::Add(CharacterType type, engine::Vector3 position,
                                                     engine::Vector3 rotation, std::int32_t id, AvatarPtr avatarData,
                                                     std::string name) {
    engine::SceneObject& object = engine::SceneObject::Create("Character");
    // A scene change doesn't delete the object, so the character stays until it is removed from
    // this manager.
    object.KeepAcrossScenes();
    // This is a reference to the list element, so the list must not change before the return has
    // copied the pointer for the caller.
    const auto& character = characters.emplace_back(std::make_shared<Character>(object, type));
    character->SetPosition(position);
    character->SetRotation(engine::Quaternion::Euler(rotation));
    // Characters of different types may have the same id, which is why the lookups below test more
    // than the id.
    character->SetNetworkId(id);
    character->avatarData = std::move(avatarData);
    character->CreateDisplayName(std::move(name));
    return character;
}

// Turns the character about the vertical axis only: 90 becomes {0, 90, 0}.
CharacterManager::CharacterPtr CharacterManager::Add(CharacterType type, engine::Vector3 position, float rotationY,
                                                     std::int32_t id, AvatarPtr avatarData, std::string name) {
    return Add(type, position, {0, rotationY, 0}, id, std::move(avatarData), std::move(name));
}

// For callers that already have the avatar data and the name. The overload below takes both from
// the master data and then comes through here.
CharacterManager::CharacterPtr CharacterManager::AddFieldEnemy(engine::Vector3 position, float rotationY,
                                                               std::int32_t id, AvatarPtr avatarData, std::string name,
                                                               bool ableToEnterBattle) {
    CharacterPtr enemy = Add(CharacterType::Enemy, position, rotationY, id, std::move(avatarData), std::move(name));
    enemy->ableToEnterBattle = ableToEnterBattle;
    return enemy;
}

CharacterManager::CharacterPtr CharacterManager::AddFieldEnemy(engine::Vector3 position, float rotationY,
                                                               std::int32_t id, std::int32_t enemyId,
                                                               std::vector<std::int32_t> individuals,
                                                               bool ableToEnterBattle, const MasterDatas& masterDatas,
                                                               const FieldMessageResource& messageResource) {
    const EnemyData* row = masterDatas.masterEnemyData->GetById(enemyId);
    // An unknown enemy id returns null before anything is created, so no incomplete character is
    // left in the list. Callers must check for null.
    if (!row)
        return nullptr;
    CharacterPtr enemy = AddFieldEnemy(
        position, rotationY, id, std::make_shared<CharacterEnemyAvatarData>(*row, std::move(individuals), masterDatas),
        messageResource.displayNameMessage.GetMessage(row->nameId), ableToEnterBattle);
    // From here on the enemy is already in the list, and the values of its row replace those it
    // was created with.
    enemy->encountDistance = row->encountDistance;
    CharacterSetting& setting = enemy->characterSetting;
    setting.walkSpeed = row->walkSpeed;
    setting.runSpeed = row->runSpeed;
    setting.dashSpeed = row->dashSpeed;
    setting.battleRunSpeed = row->battleRunSpeed;
    setting.battleStepLeftRightSpeed = row->battleStepLeftRightSpeed;
    setting.battleDamageMoveSpeed = row->battleDamageMoveSpeed;
    SetNameplateHeight(*enemy, row->battleNameplateViewPosY);
    return enemy;
}

// The NPC's id serves both as the network id, by which GetActorById finds it, and as the id in its
// avatar data.
CharacterManager::CharacterPtr CharacterManager::AddFieldNPC(engine::Vector3 position, float rotationY,
                                                             const MapNpcData& npcData, const MasterDatas& masterDatas,
                                                             std::shared_ptr<HumanAvatarData> humanAvatar,
                                                             const CoordinateData& coordinateData, std::string name) {
    CharacterPtr npc = Add(
        CharacterType::NonPlayer, position, rotationY, npcData.npcId,
        std::make_shared<CharacterNpcAvatarData>(npcData.npcId, std::move(humanAvatar), coordinateData, masterDatas),
        std::move(name));
    // A nonzero result of the mask counts as true: for a flag with the value 4, flags of 6 give 6
    // & 4 = 4, so it is set.
    npc->displayNameVisible = npcData.flags & static_cast<int>(MapNpcFlag::DisplayName);
    npc->isNpcPc = npcData.flags & static_cast<int>(MapNpcFlag::NpcPc);
    npc->SetScriptPath(npcData.scriptName);
    npc->scriptId = npcData.scriptId;
    npc->minimapIcon = npcData.iconType;
    SetNameplateHeight(*npc, npcData.nameplateViewPosY);
    // The scale is in percent: 150 becomes 1.5, and 100 leaves the character's scale untouched.
    if (npcData.scale != 100)
        npc->SetScale(static_cast<float>(npcData.scale) / 100);
    // Called last, when the script path and the script id are in place.
    npc->LoadMessage();
    return npc;
}

CharacterManager::CharacterPtr CharacterManager::AddFieldNPC(engine::Vector3 position, float rotationY,
                                                             const MapNpcData& npcData, const MasterDatas& masterDatas,
                                                             const FieldMessageResource& messageResource) {
    // Stands in for the row when the avatar id is 0, so such an NPC is still created, with default
    // avatar data. It is static, so references to it stay valid after this call.
    static const CoordinateData unseen;
    const CoordinateData* row =
        npcData.avatarId == 0 ? &unseen : masterDatas.masterCoordinateData->GetById(npcData.avatarId);
    // Reached with null only for a nonzero avatar id without a row. Nothing has been created by
    // then.
    if (!row)
        return nullptr;
    return AddFieldNPC(position, rotationY, npcData, masterDatas, std::make_shared<HumanAvatarData>(row->humanAvatar),
                       *row, messageResource.displayNameMessage.GetMessage(npcData.nameId));
}

// The part that field and housing gimmicks have in common. The type and the network id come from
// the caller, because the two kinds are numbered differently.
CharacterManager::CharacterPtr CharacterManager::AddGimmick(CharacterType type, std::int32_t id,
                                                            engine::Vector3 position, engine::Vector3 rotation,
                                                            const MapGimmickData& gimmickData,
                                                            const FieldMessageResource& messageResource) {
    CharacterPtr gimmick = Add(type, position, rotation, id,
                               std::make_shared<CharacterGimmickAvatarData>(
                                   gimmickData.gimmickId, gimmickData.modelPath, gimmickData.modelCategory),
                               messageResource.displayNameMessage.GetMessage(gimmickData.nameId));
    gimmick->displayNameVisible = gimmickData.HasFlag(MapGimmickFlag::DisplayName);
    gimmick->SetScriptPath(gimmickData.scriptName);
    gimmick->scriptId = gimmickData.scriptId;
    gimmick->minimapIcon = gimmickData.iconType;
    gimmick->LoadMessage();
    return gimmick;
}

CharacterManager::CharacterPtr CharacterManager::AddFieldGimmick(engine::Vector3 position, engine::Vector3 rotation,
                                                                 const MapGimmickData& gimmickData,
                                                                 const FieldMessageResource& messageResource) {
    CharacterPtr gimmick =
        AddGimmick(CharacterType::Gimmick, gimmickData.gimmickId, position, rotation, gimmickData, messageResource);
    // Only field gimmicks take the nameplate height from their data; housing gimmicks keep the
    // default.
    SetNameplateHeight(*gimmick, gimmickData.nameplateViewPosY);
    return gimmick;
}

// The id is passed in rather than read from the gimmick's data, so the same gimmick can be placed
// several times under different ids.
CharacterManager::CharacterPtr CharacterManager::AddHousingGimmick(std::int32_t id, engine::Vector3 position,
                                                                   engine::Vector3 rotation,
                                                                   const MapGimmickData& gimmickData,
                                                                   const FieldMessageResource& messageResource) {
    return AddGimmick(CharacterType::HousingGimmick, id, position, rotation, gimmickData, messageResource);
}

// Search

CharacterManager::CharacterPtr CharacterManager::Find(const Condition& condition) const {
    // Scans from the front and returns the first match, or null if there is none. Null and
    // destroyed entries are sorted out before the condition runs, so conditions can take a
    // reference and needn't check for them.
    const auto found = std::ranges::find_if(characters, [&](const CharacterPtr& character) {
        return !Character::IsNullOrDestroy(character) && condition(*character);
    });
    return found == characters.end() ? nullptr : *found;
}

CharacterManager::CharacterPtr CharacterManager::GetCharacterByTypeAndId(CharacterType type, std::int32_t id) const {
    return Find([=](const Character& c) { return c.NetworkId() == id && c.characterType == type; });
}
CharacterManager::CharacterPtr CharacterManager::GetUserById(std::int32_t id) const {
    return Find([=](const Character& c) { return c.NetworkId() == id && c.IsUser(); });
}
CharacterManager::CharacterPtr CharacterManager::GetUserOrEnemyById(std::int32_t id) const {
    // If a user and an enemy have the same id, the one that comes first in the list is returned.
    return Find([=](const Character& c) { return c.NetworkId() == id && (c.IsUser() || c.IsEnemy()); });
}
CharacterManager::CharacterPtr CharacterManager::GetActorById(std::int32_t id) const {
    return Find([=](const Character& c) {
        return c.NetworkId() == id && (c.IsNonPlayer() || c.IsGimmick() || c.IsHousingGimmick());
    });
}
CharacterManager::CharacterPtr CharacterManager::GetFieldEnemyById(std::int32_t id) const {
    // A field enemy and a battle enemy can have the same id; IsBattle decides which of the two
    // this lookup and the next one return.
    return Find([=](const Character& c) { return c.NetworkId() == id && c.IsEnemy() && !c.IsBattle(); });
}
CharacterManager::CharacterPtr CharacterManager::GetBattleEnemyById(std::int32_t id) const {
    return Find([=](const Character& c) { return c.NetworkId() == id && c.IsEnemy() && c.IsBattle(); });
}

CharacterManager::CharacterPtr CharacterManager::GetPlayer() const {
    // The id is read from the save data on each call, so the result follows a change there. It is
    // null while no such user is in the list.
    return GetUserById(GlobalData::saveData->GetPlayer().id);
}
CharacterManager::CharacterPtr CharacterManager::GetPartner() const {
    return GetUserById(GlobalData::saveData->GetPartner().id);
}
CharacterManager::CharacterPtr CharacterManager::GetLeaderCharacter() const {
    return GetUserById(GlobalData::saveData->GetLeader().id);
}
CharacterManager::CharacterPtr CharacterManager::GetFollowingCharacter() const {
    return GetUserById(GlobalData::saveData->GetFollowingCharacter().id);
}

bool CharacterManager::IsExistFieldEnemy() const {
    return Find([](const Character& c) { return c.IsEnemy() && !c.IsBattle(); }) != nullptr;
}

// Returns the closest field enemy from which a sphere of the given size reaches the position
// without hitting a wall, or null. If the closest enemy is behind a wall, one farther away can be
// returned.
CharacterManager::CharacterPtr CharacterManager::GetFieldEnemyNearest(engine::Vector3 position, float size) const {
    constexpr std::uint32_t walls = 1 << 9 | 1 << 10; // layers of walls, and of walls that only block characters
    CharacterPtr nearest;
    float nearestDistance = std::numeric_limits<float>::max();
    for (const CharacterPtr& character : characters) {
        if (!character->IsEnemy() || character->IsBattle())
            continue;
        const engine::Vector3 way = position - character->GetPosition();
        // Squared distances are enough for comparing and need no root: 3 and 4 units along two
        // axes give 25, not 5.
        const float distance = Dot(way, way);
        // The cheap comparison comes first, so the cast is made only for enemies closer than the
        // best so far. A blocked enemy leaves the best distance unchanged and so doesn't rule out
        // others. Of two at equal distance, the first stays.
        if (distance < nearestDistance &&
            CharacterMoveCalculator::IsSphereCastConnected(character->GetPosition(), position, size, walls)) {
            nearest = character;
            nearestDistance = distance;
        }
    }
    return nearest;
}

// Removal

bool CharacterManager::RemoveCharacter(const CharacterPtr& character) {
    const auto found = std::ranges::find(characters, character);
    // A null pointer or a character that isn't in the list changes nothing.
    if (!character || found == characters.end())
        return false;
    GiveUpModelPlace(*character);
    const CharacterPtr removed = *found; // `character` may refer to the element itself
    // The erase moves later elements forward, so a reference to this element would then mean
    // another character or none. The copy also keeps the character alive for the destruction
    // below.
    characters.erase(found);
    // The character has left the list by now, so a search made during its destruction can't return
    // it.
    DestroyWithObject(*removed);
    return true;
}

void CharacterManager::Remove(const Condition& condition) {
    // Goes from back to front, because an erase moves only the elements behind it, which have been
    // tested already. With three elements, removing index 1 moves the last one to 1, and the loop
    // goes on with 0. The index is compared before it is decreased, so an empty list makes no
    // pass.
    for (std::size_t i = characters.size(); i-- > 0;)
        if (condition(*characters[i]))
            RemoveCharacter(characters[i]);
}

void CharacterManager::DestroyAllByType(CharacterType type) {
    Remove([type](const Character& c) { return c.characterType == type; });
}
void CharacterManager::RemoveLeader() {
    // Removes all characters for which IsLeader holds, not just the first, and does nothing if
    // there is none.
    Remove([](const Character& c) { return c.IsLeader(); });
}

} // namespace game
