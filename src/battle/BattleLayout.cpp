/*
 * Computes where battlers stand and which way they face, and sets up the camera of the intro.
 * InitLayout must run first: it stores the layout id and turns the offset tables into free places
 * in the world. Characters then claim places by id, and SetLayout rearranges the enemy side for
 * the layout or the number of enemies. Positions and rotations derive from the line between
 * encountPlayerPosition and encountPosition of BattleMain, so both points must be set before a
 * place is calculated. The same layout id selects the camera constants.
 */
#include "battle/BattleLayout.h"

#include "battle/BattleMain.h"
#include "battle/BattleStartInfo.h"
#include "camera/CameraBattle.h"
#include "camera/CameraManager.h"
#include "camera/script/CameraScript.h"
#include "camera/script/CameraScriptUtil.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "engine/graphics/Camera.h"
#include "field/FieldMain.h"

#include <algorithm>

namespace game {
namespace {

using engine::Vector2;
using engine::Vector3;

// Positions of the players, relative to the centre of the battle and facing the enemies.
constexpr Vector3 kUserPlaces[] = {{-2.25f, 0, -0.9f}, {2.25f, 0, -0.9f}, {-1.75f, 0, -2.4f}, {2.75f, 0, -2.4f},
                                   {-0.75f, 0, -1.5f}, {0.75f, 0, -1.5f}, {-0.25f, 0, -3},    {1.25f, 0, -3}};
// Used for the initial free places, and again as the final positions if there are exactly three
// enemies and no boss layout is active.
constexpr Vector3 kEnemyPlaces[] = {{-2, 0, 2}, {0, 0, 1.5f}, {2, 0, 2}};

struct CameraLayout {
    std::int32_t angleMode; // reference direction of the angles, see CameraScriptUtil
    float lookAtHeight;
    Vector2 angles;
    float distance;
    // Also decides whether the distance is adapted to narrow screens; if false, SetCameraLayout
    // uses a rate of 1.
    bool turns; // whether the camera orbits slowly until the player starts
    float clipDistance;
    Vector3 offsetPosition, offsetLookAt; // offsets for CameraBattle
};

constexpr CameraLayout kDefaultCamera = {
    CameraScriptUtil::CAMERA_BATTLE_AXIS, 1, {-20, 0}, 6, true, 12, {1, 2, -4}, {0, 0.5f, 0}};
// Same values as the default camera, except that it doesn't orbit.
constexpr CameraLayout kTutorial1Camera = {
    CameraScriptUtil::CAMERA_BATTLE_AXIS, 1, {-20, 0}, 6, false, 12, {1, 2, -4}, {0, 0.5f, 0}};
constexpr CameraLayout kBossLSizeCamera = {
    CameraScriptUtil::CAMERA_BATTLE_AXIS, 2, {-20, 0}, 10, true, 20, {1, 1, -4}, {0, 3, 0}};
// The world reference matches the fixed direction that GetEncountDirection returns for this
// layout, so the view doesn't depend on how the player approached.
constexpr CameraLayout kBossMountainSizeCamera = {
    CameraScriptUtil::CAMERA_WORLD, 15.5f, {2, 0}, 55, false, 100, {0, 7, -30}, {0, 2.8f, 2}};

const CameraLayout& GetCameraLayout(std::int32_t layoutId) {
    switch (layoutId) {
        case BattleLayoutId::Tutorial1:
            return kTutorial1Camera;
        case BattleLayoutId::BossLSize:
            return kBossLSizeCamera;
        case BattleLayoutId::BossMountainSize:
            return kBossMountainSizeCamera;
        default:
            return kDefaultCamera;
    }
}

// Returns the factor by which the camera must move back on narrow screens to show all characters. From some angles,
// they are almost 3 units beside the centre.
float GetDistanceRate(float aspect) {
    constexpr float wideEnough = 4 / 3.f;
    // At an aspect ratio of 2/3, the rate is 4/3 / 2/3 = 2, so the default distance of 6 becomes
    // 12. At 16/9, the quotient is 0.75 and is raised to 1.
    return std::max(1.f, wideEnough / aspect);
}

// Returns a pointer into the array itself, so the caller can change the place, or null if the id
// isn't found. Free places have id 0, so searching for 0 yields the first free one.
template <class Places>
auto FindPlace(Places& places, std::int32_t characterId) {
    const auto place = std::ranges::find(places, characterId, &BattleCharacterLayoutData::characterId);
    return place == places.end() ? nullptr : &*place;
}

} // namespace

// Positions

Vector3 BattleLayout::GetEncountDirection() const {
    return _layoutId == BattleLayoutId::BossMountainSize ? Vector3::Back()
                                                         : _battle.encountPosition - _battle.encountPlayerPosition;
}

engine::Quaternion BattleLayout::GetRotation(bool isEnemy) const {
    const Vector3 way = GetEncountDirection() * (isEnemy ? -1.f : 1.f);
    // The height difference is dropped so that characters stand upright on slopes. The remaining
    // direction must not be zero; BattleMain::SetEncountPoints moves the player's point if both
    // points coincide.
    return engine::Quaternion::LookRotation({way.x, 0, way.z});
}

// Offsets are seen from the players: positive z leads towards the enemies, negative z to the
// players' own side, whatever the direction of approach.
Vector3 BattleLayout::GetPosition(Vector3 offset) const {
    return _battle.encountPosition + GetRotation(false) * offset;
}

void BattleLayout::InitLayout(std::int32_t layoutId) {
    _layoutId = layoutId;
    // These assignments also reset characterId to its default of 0, which frees places taken in
    // the previous battle.
    for (std::size_t i = 0; i < _userLayouts.size(); ++i)
        _userLayouts[i] = {GetPosition(kUserPlaces[i]), GetRotation(false)};
    for (std::size_t i = 0; i < _enemyLayouts.size(); ++i)
        InitEnemyLayoutByIndex(i, kEnemyPlaces[i]);
}

void BattleLayout::InitEnemyLayoutByIndex(std::size_t index, Vector3 offset) {
    _enemyLayouts[index] = {GetPosition(offset), GetRotation(true)};
}

// Marks the place as taken before returning it, so the next caller gets a different one. Places
// are filled in table order. Characters that are neither users nor enemies get null. The pointer
// leads into this object, so its contents change when the layout is initialised again.
const BattleCharacterLayoutData* BattleLayout::TakePlace(const Character& character) {
    BattleCharacterLayoutData* place = character.IsUser()    ? FindPlace(_userLayouts, 0)
                                       : character.IsEnemy() ? FindPlace(_enemyLayouts, 0)
                                                             : nullptr;
    if (place)
        place->characterId = character.NetworkId();
    return place;
}

BattleCharacterLayoutData BattleLayout::GetMiddle(const Character& character) const {
    return {_battle.encountPosition, GetRotation(character.IsEnemy())};
}

void BattleLayout::LeavePlace(std::int32_t characterId) {
    // The id doesn't tell the side, so both arrays are searched. Position and rotation stay for
    // the next character.
    if (BattleCharacterLayoutData* place = FindPlace(_userLayouts, characterId))
        place->characterId = 0;
    if (BattleCharacterLayoutData* place = FindPlace(_enemyLayouts, characterId))
        place->characterId = 0;
}

// Initial layout

void BattleLayout::SetEnemyPosition(std::size_t index, Vector3 offset) {
    // Fewer enemies may have been found than the arrangement has positions for; such a place keeps
    // its earlier values.
    if (index >= _enemies.size())
        return;
    Character& enemy = *_enemies[index];
    const Vector3 position = GetPosition(offset);
    enemy.SetPosition(position);
    enemy.SetRotation(GetRotation(true));
    enemy.battleContext->SetOrgPosition(position);
    // Enemies beyond the last place are positioned too, but occupy no entry.
    if (index < _enemyLayouts.size()) {
        _enemyLayouts[index].position = position;
        _enemyLayouts[index].characterId = enemy.NetworkId();
    }
}

// The order of the ids decides who stands where: in the boss layouts, the first existing enemy of
// the list gets the boss position. The other places are moved beside the initial enemies and left
// free for enemies that join later.
void BattleLayout::SetLayout(std::span<const std::int32_t> characterIds) {
    _enemies.clear();
    for (const std::int32_t id : characterIds)
        if (auto character = _battle.GetCharacterById(id);
            !Character::IsNullOrDestroy(character) && character->IsEnemy())
            _enemies.push_back(std::move(character));
    const std::int32_t count = _battle.GetEnemyCount();
    if (_layoutId == BattleLayoutId::BossMountainSize) {
        SetEnemyPosition(0, {0, 0, 5});
        SetEnemyPosition(1, {0, 8, 131});
        InitEnemyLayoutByIndex(2, {4, 0, 2});
    } else if (_layoutId == BattleLayoutId::BossLSize) {
        SetEnemyPosition(0, {0, 0, 4});
        InitEnemyLayoutByIndex(1, {-4, 0, 2});
        InitEnemyLayoutByIndex(2, {4, 0, 2});
    } else if (count == 1) {
        SetEnemyPosition(0, {0, 0, 1.5f});
        InitEnemyLayoutByIndex(1, {-2, 0, 2});
        InitEnemyLayoutByIndex(2, {2, 0, 2});
    } else if (count == 2) {
        SetEnemyPosition(0, {-1.5f, 0, 1.5f});
        SetEnemyPosition(1, {1.5f, 0, 1.5f});
        InitEnemyLayoutByIndex(2, {0, 0, 2});
    } else if (count == 3) {
        for (std::size_t i = 0; i < _enemyLayouts.size(); ++i)
            SetEnemyPosition(i, kEnemyPlaces[i]);
    } else { // place the enemies in a row
        // The row is centred with gaps of 2 units: four enemies get x = -3, -1, 1 and 3.
        for (std::int32_t i = 0; i < count; ++i)
            SetEnemyPosition(static_cast<std::size_t>(i), {static_cast<float>(1 - count + 2 * i), 0, 2});
    }
    // Releases the shared ownership, so the layout doesn't keep removed enemies alive.
    _enemies.clear();
}

void BattleLayout::StartSetting() {
    const std::shared_ptr<Character>& current = _battle.currentCharacter;
    // The character must have taken a place before; otherwise it stays where it is.
    if (const BattleCharacterLayoutData* place = FindPlace(_userLayouts, current->NetworkId())) {
        current->SetPosition(place->position);
        current->SetRotation(place->rotation);
        current->battleContext->SetOrgPosition(place->position);
    }
    const auto& characters = _battle.battleCharacters;
    const auto enemy = std::ranges::find_if(characters, [](const auto& c) { return c->IsEnemy(); });
    const std::shared_ptr<Character> target = enemy == characters.end() ? nullptr : *enemy;
    // Enemies target the player's character, all others the first enemy, or nobody if there is
    // none.
    for (const std::shared_ptr<Character>& character : characters)
        if (character->battleContext)
            character->battleContext->SetTarget(character->IsEnemy() ? current : target);
}

void BattleLayout::GoBack(Character& leader, Character* partner, Vector3 before) {
    const auto walk = [](Character& character, Vector3 from) {
        Vector3 place = character.GetPosition();
        const bool canWalk = CharacterMoveCalculator::CanWalk(character.GetBodySizeAtScale(), from, place);
        if (canWalk)
            character.SetPosition(place);
        return canWalk;
    };
    if (!walk(leader, before))
        leader.SetPosition(before);
    // The leader is settled first, because the partner's path starts at the leader's final
    // position.
    if (partner && !walk(*partner, leader.GetPosition()))
        CharacterMoveCalculator::StandBeside(*partner, leader.GetPosition(), leader.GetRotation());
}

void BattleLayout::SetCameraLayout() {
    const CameraLayout& layout = GetCameraLayout(_layoutId);
    const Vector2 angles = CameraScriptUtil::GetWorldAngle(layout.angleMode) + layout.angles;
    CameraScript& script = CameraManager::GetCameraScript();
    script.SetEaseType(EaseType::QuadEaseOut);
    script.SetLookAtPosition(_battle.encountPosition + Vector3::Up() * layout.lookAtHeight);
    // UpdateCameraLayout compares against this value. Without it, the orbit would restart every
    // frame.
    _aspect = CameraManager::GetCamera().GetAspect();
    const float rate = layout.turns ? GetDistanceRate(_aspect) : 1;
    script.SetOrbit(angles, layout.distance * rate);
    // The target angle is 360 degrees further, so the orbit is one full turn that ends where it
    // began.
    if (layout.turns)
        script.OrbitTo(90, angles + Vector2{0, 360}, layout.distance * rate);
    CameraManager::SetScriptCamera(false);
    // Scaled like the distance, so that moving back doesn't push the scene out of range: at a rate
    // of 2, 12 becomes 24.
    CameraManager::SetClipDistance(layout.clipDistance * rate);
    CameraBattle& camera = CameraManager::GetCameraBattle();
    camera.SetOffsetPosition(layout.offsetPosition);
    camera.SetOffsetLookAt(layout.offsetLookAt);
    if (_layoutId == BattleLayoutId::BossMountainSize)
        _battle.fieldContext.field->SetCullingDistanceEnabled(false);
}

void BattleLayout::UpdateCameraLayout() {
    if (CameraManager::GetCamera().GetAspect() != _aspect)
        SetCameraLayout();
}

} // namespace game
