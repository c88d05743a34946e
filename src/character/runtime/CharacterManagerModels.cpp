/*
 * Updates the characters of a scene and decides which of them hold a model. Update lets the loader
 * work and starts at most one new model, then updates the active characters and, with the limit
 * on, ages their models and pushes overlapping characters apart. A positive modelLifeTime marks a
 * character that holds a place, and _visibleCounts must change together with it: AddCreateCommand
 * takes the place and GiveUpModelPlace returns it. FindNextModel records in _priorityCaches how
 * near the characters without a place are, and UpdateCharacterLifeTime reads this to hand places
 * over.
 */
#include "app/GlobalData.h"
#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/player/SaveData.h"
#include "engine/app/Time.h"

#include <limits>

namespace game {
namespace {

constexpr float kFarthest = std::numeric_limits<float>::max();

// Returns true for the player's own characters, objects of the map, and characters in a cutscene.
bool HasModelAlways(const Character& character) {
    return character.characterType == CharacterType::Unknown || character.IsLeader() ||
           character.IsFollowingCharacter() || character.IsGimmick() || character.IsHousingGimmick() ||
           character.state == CharacterStateId::Script;
}

// `visibleClass` is a VisibleClass value, and the array follows the order of that enum. Callers
// must rule out Unlimited first, because it has no entry here.
std::int32_t GetVisibleLimit(std::size_t visibleClass) {
    const ConfigData& config = GlobalData::saveData->configData;
    const std::int32_t limits[] = {config.GetVisiblePersonNum(), config.GetVisibleEnemyNum(),
                                   config.GetVisibleNpcNum()};
    return limits[visibleClass];
}

} // namespace

void CharacterManager::Update(CharacterLoader& characterLoader, bool loadRequest) {
    const float deltaTime = engine::Time::GetDelta();
    if (loadRequest) {
        characterLoader.Update();
        AddCreateCommand(characterLoader);
    }
    // Characters added during the loop wait for the next call, as the count is taken beforehand.
    // The second test keeps the index valid if characters are removed.
    for (std::size_t i = 0, count = characters.size(); i < count && i < characters.size(); ++i) {
        const CharacterPtr character = characters[i]; // the character may be removed in the loop
        if (!character->isActive)
            continue;
        character->Update(deltaTime);
        if (visibleLimitFlag && character->IsModelReady())
            UpdateCharacterLifeTime(*character, deltaTime);
    }
    if (visibleLimitFlag)
        CheckAnyoneBodyHit();
}

CharacterManager::CharacterPriority CharacterManager::GetCharacterPriority(const Character& character) {
    if (character.IsNonPlayer())
        return CharacterPriority::NonPlayer;
    if (character.IsLeader())
        return CharacterPriority::Player;
    if (character.isGm)
        return CharacterPriority::Gm;
    if (character.IsFollowingCharacter())
        return CharacterPriority::FollowingCharacter;
    if (character.IsPerson())
        return CharacterPriority::Person;
    return character.IsEnemy() ? CharacterPriority::Enemy : CharacterPriority::Clutter;
}

CharacterManager::VisibleClass CharacterManager::GetVisibleClass(const Character& character) {
    if (character.isGm)
        return VisibleClass::Unlimited;
    if (character.IsPerson() && !character.IsFollowingCharacter())
        return VisibleClass::Person;
    if (character.IsEnemy())
        return VisibleClass::Enemy;
    return character.IsNonPlayer() ? VisibleClass::NonPlayer : VisibleClass::Unlimited;
}

bool CharacterManager::IsOutOfVisibleLimit(VisibleClass visibleClass) const {
    const auto index = static_cast<std::size_t>(visibleClass);
    return visibleClass != VisibleClass::Unlimited && _visibleCounts[index] >= GetVisibleLimit(index);
}

// Returns infinity for characters that always have a model, and if there is no character to measure from.
float CharacterManager::GetSquaredDistance(const Character& character) const {
    if (HasModelAlways(character) || Character::IsNullOrDestroy(_outOfRangeTarget))
        return kFarthest;
    const engine::Vector3 way = character.GetPosition() - _outOfRangeTarget->GetPosition();
    return Dot(way, way);
}

// The range itself is already outside: with the default of 15, a squared distance of 225 is out of
// range. Without a character to measure from, only characters that always have a model are in
// range.
bool CharacterManager::IsOutOfRange(const Character& character, float squaredDistance) const {
    const float range = character.IsEnemy() ? _loadModelDistanceForEnemy : _loadModelDistance;
    return !HasModelAlways(character) && squaredDistance >= range * range;
}

// Picks the character with the highest priority, and among equals the nearest. Without the limit
// all distances are the same, so the first in creation order wins. Returns null if no character
// needs a model.
CharacterManager::CharacterPtr CharacterManager::FindNextModel(const CharacterLoader& characterLoader) {
    CharacterPtr next;
    auto best = CharacterPriority::None;
    float bestDistance = kFarthest;
    // Old values must go, or a character that no longer waits would go on pushing out others.
    if (visibleLimitFlag)
        _priorityCaches.fill(kFarthest);
    for (const CharacterPtr& character : characters) {
        if (character->IsModelReady() || characterLoader.IsLoading(*character))
            continue;
        // This has to precede the check of the limit. Otherwise the character's place would stay
        // counted and could keep others from loading.
        GiveUpModelPlace(*character); // loading the model was cancelled or has failed
        if (!character->isActive || !character->useModelObject)
            continue;
        const CharacterPriority priority = GetCharacterPriority(*character);
        float distance = kFarthest;
        if (visibleLimitFlag) {
            distance = GetSquaredDistance(*character);
            if (IsOutOfRange(*character, distance))
                continue;
            if (!HasModelAlways(*character) && IsOutOfVisibleLimit(GetVisibleClass(*character))) {
                // The character is not chosen, but its distance lets UpdateCharacterLifeTime
                // retire a farther one of the same priority.
                float& nearest = _priorityCaches[static_cast<std::size_t>(priority)];
                nearest = std::min(nearest, distance);
                continue;
            }
        }
        if (priority > best || (priority == best && distance < bestDistance)) {
            next = character;
            best = priority;
            bestDistance = distance;
        }
    }
    return next;
}

void CharacterManager::AddCreateCommand(CharacterLoader& characterLoader) {
    if (characterLoader.GetRunCount() > 0)
        return;
    const CharacterPtr next = FindNextModel(characterLoader);
    if (!next)
        return;
    // The place is counted with the limit on or off, which keeps the counts right when
    // visibleLimitFlag changes.
    if (next->modelLifeTime <= 0) {
        if (const VisibleClass visibleClass = GetVisibleClass(*next); visibleClass != VisibleClass::Unlimited)
            ++_visibleCounts[static_cast<std::size_t>(visibleClass)];
        next->modelLifeTime = LoadModelLifeTime;
    }
    characterLoader.CreateCharacter(next, next->avatarData, *this);
}

// Renews the time of a model that may stay, and counts it down for the others. Because of this
// delay, characters that change places only briefly do not cause reloading.
void CharacterManager::UpdateCharacterLifeTime(Character& character, float deltaTime) {
    const float distance = GetSquaredDistance(character);
    const float waiting = _priorityCaches[static_cast<std::size_t>(GetCharacterPriority(character))];
    const auto index = static_cast<std::size_t>(GetVisibleClass(character));
    const bool isTooMany = index < _visibleCounts.size() && _visibleCounts[index] > GetVisibleLimit(index);
    // For example, at a distance of 10 a frame of 0.02 s counts as 0.02 * 101 = 2.02 s, so the 5
    // seconds run out in the third frame. At a distance of 2 it counts as 0.1 s, which takes about
    // 50 frames.
    if (isTooMany) // the player has lowered the limit: remove the farthest first
        deltaTime *= 1 + distance;
    // HasModelAlways needs its own test, because such characters have the distance kFarthest,
    // which is never less than `waiting`.
    if (HasModelAlways(character) || (!isTooMany && !IsOutOfRange(character, distance) && distance < waiting)) {
        character.modelLifeTime = LoadModelLifeTime;
    } else if (character.modelLifeTime > deltaTime) {
        character.modelLifeTime -= deltaTime;
    } else {
        DestroyModel(character);
    }
}

void CharacterManager::DestroyModel(Character& character) {
    GiveUpModelPlace(character);
    character.DestroyModel();
}

// Does nothing for a character without a place, so repeated calls do not lower the count twice.
// The character's VisibleClass must still be the one it had in AddCreateCommand, or the wrong
// count changes.
void CharacterManager::GiveUpModelPlace(Character& character) {
    if (character.modelLifeTime <= 0)
        return;
    character.modelLifeTime = 0;
    if (const VisibleClass visibleClass = GetVisibleClass(character); visibleClass != VisibleClass::Unlimited)
        --_visibleCounts[static_cast<std::size_t>(visibleClass)];
}

// Tests each pair once. The mask of the later character decides, by the bit for the type of the
// earlier one.
void CharacterManager::CheckAnyoneBodyHit() {
    for (std::size_t i = 0; i < characters.size(); ++i) {
        Character& character = *characters[i];
        if (character.bodyHitLayer == CharacterLayerMask::None)
            continue;
        const int layer = 1 << static_cast<int>(character.characterType);
        for (std::size_t j = i + 1; j < characters.size(); ++j)
            if (static_cast<int>(characters[j]->bodyHitLayer) & layer)
                BodyHit(character, *characters[j]);
    }
}

// The heavier character moves less. Neither is pushed against a wall, because it would get stuck between the wall and
// the other.
void CharacterManager::BodyHit(Character& a, Character& b) {
    if (a.IsRideAttached() && b.IsRideAttached()) // the characters may share a mount
        return;
    engine::Vector3 away = a.GetPosition() - b.GetPosition();
    if (away.y * away.y >= a.GetHeightAtScale() + b.GetHeightAtScale())
        return;
    away.y = 0;
    const float reach = a.GetBodySizeAtScale() + b.GetBodySizeAtScale();
    float distance = Length(away);
    if (distance >= reach)
        return;
    if (distance < std::numeric_limits<float>::min()) {
        away = engine::Vector3::Forward();
        distance = 1;
    }
    // With a reach of 1, a distance of 0.6 and weights of 3 and 1, the push is 0.4 long and
    // `share` is 0.75. So `a` moves by 0.1, and `b` by 0.3 the other way.
    const engine::Vector3 push = away * ((reach - distance) / distance);
    const float weight = a.bodyWeight + b.bodyWeight;
    const float share = weight == 0 ? 0.5f : a.bodyWeight / weight;
    const auto move = [](Character& character, engine::Vector3 way) { // has no effect if a wall is in the way
        const engine::Vector3 from = character.GetPosition(), to = from + way;
        if (character.SlideAlongWalls(from, to) == to)
            character.GetTransform().SetLocalPosition(to);
    };
    move(a, push * (1 - share));
    move(b, push * -share);
}

} // namespace game
