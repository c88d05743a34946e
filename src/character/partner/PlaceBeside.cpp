/*
 * Gives places a fault value and picks the one with the lowest. Find tries points on a circle
 * around the other character and adds up crowding and picture faults from GetFault, people in the
 * way from GetWayFault, and a little for the distance from the wanted place. GetFault turns places
 * into the camera's axes, with x sideways and z as depth. The camera and the other's position are
 * copied on construction, so later movements don't count.
 */
#include "character/partner/PlaceBeside.h"

#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "engine/graphics/Camera.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

constexpr float kRoom = 0.7f; // between the middles of two who stand side by side

float GetLevelDistance(Vector3 from, Vector3 to) { return std::hypot(to.x - from.x, to.z - from.z); }

float GetDistanceToWay(Vector3 place, Vector3 from, Vector3 to) {
    // Heights are left out. For a way from (0, 0) to (4, 0) and a place at (1, 3), part is 4 / 16
    // = 0.25, so the nearest point is (1, 0) and the distance 3. A way without length counts as a
    // single point.
    const Vector3 way{to.x - from.x, 0, to.z - from.z};
    const float length = Dot(way, way);
    const float part = length > 0 ? std::clamp(Dot(place - from, way) / length, 0.f, 1.f) : 0;
    return GetLevelDistance(place, from + way * part);
}

} // namespace

PlaceBeside::PlaceBeside(const CharacterManager& characters, const Character& character, const Character& other,
                         Vector3 goal)
    : _characters(characters),
      _character(character),
      _isPlayer(character.characterType == CharacterType::Player),
      _other(other.GetPosition()),
      _goal(goal),
      _camera(CameraManager::GetCameraField().GetRestPosition()),
      _toPicture(Quaternion::Euler({0, -CameraManager::GetCameraField().GetNormalEulerAngle().y, 0})),
      _halfWidth(std::tan(CameraManager::GetCameraField().Posture.Fov * std::numbers::pi_v<float> / 360) *
                 CameraManager::GetCamera().GetAspect()) {}

float PlaceBeside::GetFault(Vector3 place) const {
    constexpr float near = 3; // farther away they may be covered
    const Vector3 camera = _isPlayer ? _camera + place - _character.GetPosition() : _camera;
    const Vector3 seen = _toPicture * (place - camera);
    float room = GetDistanceToWay(place, _other, _goal), apart = kRoom;
    for (const auto& other : _characters.characters) {
        if (other.get() == &_character || !other->isActive)
            continue;
        const float distance = GetLevelDistance(place, other->GetPosition());
        room = std::min(room, distance);
        const Vector3 otherSeen = _toPicture * (other->GetPosition() - camera);
        // The division needs a depth above 0, and whoever is behind the camera covers nobody.
        if (distance < near && seen.z > 0 && otherSeen.z > 0)
            apart =
                std::min(apart, std::abs(seen.x / seen.z - otherSeen.x / otherSeen.z) * std::max(seen.z, otherSeen.z));
    }
    // A room of 0.5 and a gap of 0.3 in the picture give 0.2 + 0.4 / 2 = 0.4.
    return std::max(kRoom - room, 0.f) + (kRoom - apart) / 2 + (_isPlayer ? 0 : GetEdgeFault(seen));
}

float PlaceBeside::GetEdgeFault(Vector3 seen) const {
    constexpr float body = 0.35f, buttons = 0.12f; // these along the edges, as a part of half the picture
    constexpr float fillsPicture = 2;              // up to there
    constexpr float isCut = 0.3f, isOutside = 0.1f;
    const float side = std::abs(seen.x), edge = seen.z * _halfWidth;
    // Being wholly outside costs less than being cut off. With an edge of 3, outside begins at
    // 3.35, and the free part ends at 3 * 0.88 - 0.35 = 2.29.
    if (seen.z <= 0 || side > edge + body)
        return isOutside;
    return seen.z < fillsPicture || side > edge * (1 - buttons) - body ? isCut : 0;
}

float PlaceBeside::GetWayFault(Vector3 from, Vector3 place) const {
    constexpr float body = 0.5f;
    float fault = 0;
    // Only the worst obstacle counts: one that is 0.2 from the way gives 0.3.
    for (const auto& other : _characters.characters)
        if (other.get() != &_character && other->isActive)
            fault = std::max(fault, body - GetDistanceToWay(other->GetPosition(), from, place));
    return fault;
}

Vector3 PlaceBeside::Find(Vector3 wanted, Vector3 from) const {
    constexpr float distance = 1.1f, detour = 0.05f;
    Vector3 best = from;
    float least = std::numeric_limits<float>::infinity();
    for (float angle = 0; angle < 360; angle += 20) {
        Vector3 place = _other + Quaternion::Euler({0, angle, 0}) * Vector3{0, 0, distance};
        // The result replaces place, so this has to come before the faults are measured there.
        CharacterMoveCalculator::CollisionDetectionWall(_character.GetBodySizeAtScale(), from, place, place);
        const float fault = GetFault(place) + GetWayFault(from, place) / 2 + GetLevelDistance(place, wanted) * detour;
        if (fault < least) {
            best = place;
            least = fault;
        }
    }
    return best;
}

} // namespace game
