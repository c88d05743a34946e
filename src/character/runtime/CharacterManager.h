#pragma once

#include "core/const/CharacterTypes.h"
#include "engine/math/Vector.h"

#include <algorithm>
#include <array>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace game {

class Character;
class CharacterLoader;
class FieldMessageResource;
class HumanAvatarData;
class ICharacterAvatarData;
class MasterDatas;
struct CoordinateData;
struct MapGimmickData;
struct MapNpcData;

// Owns the characters of a scene, in the order of their creation. Creates and destroys them together with their scene
// objects. For a character without avatar data, set `useModelObject` to false.
//
// It also decides which characters get a model, and loads these models in sequence. If visibleLimitFlag is set, only
// the nearest characters of each kind get one, up to the number in the player's settings. A character that has been too
// far away or over the limit for some seconds loses its model. The player's own characters, and objects of the map,
// always have a model.
class CharacterManager {
public:
    using CharacterPtr = std::shared_ptr<Character>;
    using AvatarPtr = std::shared_ptr<ICharacterAvatarData>;

    static constexpr float LoadModelDistanceDefault = 15;
    static constexpr float LoadModelDistanceForEnemy = 40;
    static constexpr float LoadModelDistanceFar = 40;
    static constexpr float LoadModelLifeTime = 5; // seconds

    CharacterManager() = default;
    CharacterManager(const CharacterManager&) = delete;
    CharacterManager& operator=(const CharacterManager&) = delete;
    ~CharacterManager() { Destroy(); }
    void Destroy();

    void Update(CharacterLoader& characterLoader, bool loadRequest); // `loadRequest`: whether to load models
    void CheckAnyoneBodyHit(); // pushes overlapping characters apart; Update also calls this

    // Distances are measured from this character.
    void SetOutOfRangeTarget(CharacterPtr character) { _outOfRangeTarget = std::move(character); }
    void SetLoadModelDistance(float distance) { _loadModelDistance = distance; }
    void SetLoadModelDistanceForEnemy(float distance) { _loadModelDistanceForEnemy = distance; }
    void ResetLoadModelDistance() {
        _loadModelDistance = LoadModelDistanceDefault;
        _loadModelDistanceForEnemy = LoadModelDistanceForEnemy;
    }
    float GetLoadModelDistanceMax() const {
        return std::max({_loadModelDistance, _loadModelDistanceForEnemy, LoadModelDistanceFar});
    }

    // Rotations are in degrees. `id` is the character's network ID. NPCs and field gimmicks use the ID of their table
    // row instead.

    // Adds one of the player's own characters: the player's character or the partner.
    CharacterPtr AddLeaderCharacter(engine::Vector3 position, float rotationY, std::int32_t id, AvatarPtr avatarData,
                                    std::string name) {
        return Add(CharacterType::Player, position, rotationY, id, std::move(avatarData), std::move(name));
    }
    CharacterPtr AddFollowingCharacter(engine::Vector3 position, float rotationY, std::int32_t id, AvatarPtr avatarData,
                                       std::string name) {
        return Add(CharacterType::FollowingCharacter, position, rotationY, id, std::move(avatarData), std::move(name));
    }
    CharacterPtr AddPerson(engine::Vector3 position, float rotationY, std::int32_t id, AvatarPtr avatarData,
                           std::string name) {
        return Add(CharacterType::Person, position, rotationY, id, std::move(avatarData), std::move(name));
    }
    // Adds a pet or a mount.
    CharacterPtr AddPetCharacter(engine::Vector3 position, float rotationY, std::int32_t id, AvatarPtr avatarData,
                                 std::string name) {
        return Add(CharacterType::Pet, position, rotationY, id, std::move(avatarData), std::move(name));
    }
    CharacterPtr AddUnknownCharacter(engine::Vector3 position, float rotationY, std::int32_t id, AvatarPtr avatarData) {
        return Add(CharacterType::Unknown, position, rotationY, id, std::move(avatarData), "");
    }
    CharacterPtr AddFieldEnemy(engine::Vector3 position, float rotationY, std::int32_t id, AvatarPtr avatarData,
                               std::string name, bool ableToEnterBattle);
    // The enemy's name and speed are those of its table row. Returns null if the enemy is unknown.
    CharacterPtr AddFieldEnemy(engine::Vector3 position, float rotationY, std::int32_t id, std::int32_t enemyId,
                               std::vector<std::int32_t> individuals, bool ableToEnterBattle,
                               const MasterDatas& masterDatas, const FieldMessageResource& messageResource);
    CharacterPtr AddFieldNPC(engine::Vector3 position, float rotationY, const MapNpcData& npcData,
                             const MasterDatas& masterDatas, std::shared_ptr<HumanAvatarData> humanAvatar,
                             const CoordinateData& coordinateData, std::string name);
    // Returns null if the avatar is unknown.
    CharacterPtr AddFieldNPC(engine::Vector3 position, float rotationY, const MapNpcData& npcData,
                             const MasterDatas& masterDatas, const FieldMessageResource& messageResource);
    CharacterPtr AddFieldGimmick(engine::Vector3 position, engine::Vector3 rotation, const MapGimmickData& gimmickData,
                                 const FieldMessageResource& messageResource);
    CharacterPtr AddHousingGimmick(std::int32_t id, engine::Vector3 position, engine::Vector3 rotation,
                                   const MapGimmickData& gimmickData, const FieldMessageResource& messageResource);

    // These return the first match, or null. Users are players and their partners; actors have scripts.
    CharacterPtr GetCharacterByTypeAndId(CharacterType type, std::int32_t id) const;
    CharacterPtr GetEnemyById(std::int32_t id) const { return GetCharacterByTypeAndId(CharacterType::Enemy, id); }
    CharacterPtr GetPersonById(std::int32_t id) const { return GetCharacterByTypeAndId(CharacterType::Person, id); }
    CharacterPtr GetNonPlayerById(std::int32_t id) const {
        return GetCharacterByTypeAndId(CharacterType::NonPlayer, id);
    }
    CharacterPtr GetGimmickById(std::int32_t id) const { return GetCharacterByTypeAndId(CharacterType::Gimmick, id); }
    CharacterPtr GetHousingGimmickById(std::int32_t id) const {
        return GetCharacterByTypeAndId(CharacterType::HousingGimmick, id);
    }
    CharacterPtr GetPetById(std::int32_t id) const { return GetCharacterByTypeAndId(CharacterType::Pet, id); }
    CharacterPtr GetUnknownById(std::int32_t id) const { return GetCharacterByTypeAndId(CharacterType::Unknown, id); }
    CharacterPtr GetUserById(std::int32_t id) const;
    CharacterPtr GetUserOrEnemyById(std::int32_t id) const;
    CharacterPtr GetActorById(std::int32_t id) const;
    CharacterPtr GetFieldEnemyById(std::int32_t id) const;
    CharacterPtr GetBattleEnemyById(std::int32_t id) const;
    // The player's own characters. The leader is the one that the player controls.
    CharacterPtr GetPlayer() const;
    CharacterPtr GetPartner() const;
    CharacterPtr GetLeaderCharacter() const;
    CharacterPtr GetFollowingCharacter() const;
    bool IsExistFieldEnemy() const;
    // Returns the nearest enemy that a sphere of radius `size` could reach without touching a wall.
    CharacterPtr GetFieldEnemyNearest(engine::Vector3 position, float size) const;
    std::int32_t GetCharacterCount() const { return static_cast<std::int32_t>(characters.size()); }
    const CharacterPtr& GetCharacterByIndex(std::int32_t index) const {
        return characters[static_cast<std::size_t>(index)];
    }

    bool RemoveCharacter(const CharacterPtr& character); // false if null or not in this scene
    void DestroyModel(Character& character);             // it can be loaded again later
    void RemoveAllPerson() { DestroyAllByType(CharacterType::Person); }
    void RemoveAllEnemy() { DestroyAllByType(CharacterType::Enemy); }
    void RemoveAllNonPlayer() { DestroyAllByType(CharacterType::NonPlayer); }
    void RemoveAllPartner() { DestroyAllByType(CharacterType::FollowingCharacter); }
    void RemoveAllPet() { DestroyAllByType(CharacterType::Pet); }
    void RemoveAllGimmick() { DestroyAllByType(CharacterType::Gimmick); }
    void RemoveAllHousingGimmick() { DestroyAllByType(CharacterType::HousingGimmick); }
    void RemoveAllUnknown() { DestroyAllByType(CharacterType::Unknown); }
    void RemoveLeader();

    std::vector<CharacterPtr> characters;
    bool visibleLimitFlag = false; // limits the number of models by the settings, and lets characters push each other

private:
    using Condition = std::function<bool(const Character&)>;

    // Loading priority of models. Higher values are loaded first.
    enum class CharacterPriority { None, Person, Enemy, FollowingCharacter, Gm, Player, NonPlayer, Clutter, Max };
    enum class VisibleClass { Person, Enemy, NonPlayer, Unlimited }; // groups with separate limits for models

    CharacterPtr Add(CharacterType type, engine::Vector3 position, float rotationY, std::int32_t id,
                     AvatarPtr avatarData, std::string name);
    CharacterPtr Add(CharacterType type, engine::Vector3 position, engine::Vector3 rotation, std::int32_t id,
                     AvatarPtr avatarData, std::string name);
    CharacterPtr AddGimmick(CharacterType type, std::int32_t id, engine::Vector3 position, engine::Vector3 rotation,
                            const MapGimmickData& gimmickData, const FieldMessageResource& messageResource);
    CharacterPtr Find(const Condition& condition) const;
    void Remove(const Condition& condition);
    void DestroyAllByType(CharacterType type);

    static CharacterPriority GetCharacterPriority(const Character& character);
    static VisibleClass GetVisibleClass(const Character& character);
    bool IsOutOfVisibleLimit(VisibleClass visibleClass) const;
    float GetSquaredDistance(const Character& character) const;
    bool IsOutOfRange(const Character& character, float squaredDistance) const;
    CharacterPtr FindNextModel(const CharacterLoader& characterLoader);
    void AddCreateCommand(CharacterLoader& characterLoader);
    void UpdateCharacterLifeTime(Character& character, float deltaTime);
    void GiveUpModelPlace(Character& character);
    static void BodyHit(Character& a, Character& b);

    CharacterPtr _outOfRangeTarget;
    float _loadModelDistance = LoadModelDistanceDefault;
    float _loadModelDistanceForEnemy = LoadModelDistanceForEnemy;
    std::array<std::int32_t, 3> _visibleCounts{}; // characters that have or await a model, by VisibleClass
    // For each priority, the squared distance of the nearest character that has no model because of its VisibleClass
    // limit.
    std::array<float, static_cast<std::size_t>(CharacterPriority::Max)> _priorityCaches{};
};

} // namespace game
