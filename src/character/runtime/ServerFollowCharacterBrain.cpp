/*
 * Lets a character trail the user whose id is its parentCharacterId. Each Update measures the
 * distance anew and sets the next position, rotation and motion; only `_moves` is kept between
 * calls. While that user can't be found, nothing changes.
 */
#include "character/runtime/ServerFollowCharacterBrain.h"

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"

namespace game {
namespace {

// Distances to the followed player.
constexpr float kBegin = 2.5f, kStop = 1.5f, kRun = 3.5f, kLost = 100;

} // namespace

void ServerFollowCharacterBrain::Update(float /*deltaTime*/) {
    const auto parent = _characterManager.GetUserById(_character.parentCharacterId);
    if (!parent)
        return;
    const engine::Vector3 position = _character.GetPosition();
    const engine::Vector3 way = parent->GetPosition() - position;
    // Height is ignored, so a player on a ledge above counts as near.
    const float distance = Length(engine::Vector2{way.x, way.z});
    if (!_moves) {
        // Starting at 2.5 but stopping below 1.5 prevents jitter: at distance 2, a standing
        // character stays and a walking one walks on.
        _moves = distance >= kBegin;
    } else if (distance >= kLost) {
        // Too far to walk, so it jumps to the player.
        _character.SetPosition(parent->GetPosition());
        _character.SetNextMotion(CharacterMotionStateType::Idle);
        _moves = false;
    } else if (distance >= kStop) {
        // At least 1.5 units remain here, so the target never lies beyond the player.
        _character.SetNextPosition(position + Normalize(way) * 1.5f);
        _character.SetNextRotation(way);
        _character.SetNextMotion(distance >= kRun ? CharacterMotionStateType::Run : CharacterMotionStateType::Walk);
    } else {
        _character.SetNextPosition(position);
        _moves = false;
    }
}

} // namespace game
