/*
 * Tests whether a touch hits a character's head or hips. Update places one square at each of the
 * two points, turned towards the camera, and Contains casts a ray from the touched pixel at both.
 * IsTouched makes the same test for a single point, with a square built on the spot and nothing
 * stored. The stored squares are as old as the last Update, while the ray uses the camera of the
 * moment.
 */
#include "character/runtime/CharacterTouchArea.h"

#include "camera/CameraManager.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "engine/graphics/Camera.h"
#include "platform/math/CollisionHelper.h"

#include <algorithm>

namespace game {

CharacterTouchArea::Square CharacterTouchArea::GetSquare(engine::Vector3 center) {
    // Uses the camera's current position, because some scenes don't move it by the CameraManager.
    const auto view =
        engine::Quaternion::LookRotation(center - CameraManager::GetCamera().GetTransform().GetPosition());
    // The offsets have no depth, so the square is perpendicular to the line of sight and 0.6 units
    // wide and high at any distance.
    Square square;
    std::ranges::transform(characterTouchAreaOffset, square.begin(),
                           [&](engine::Vector3 offset) { return center + view * offset; });
    return square;
}

bool CharacterTouchArea::Contains(const Square& square, engine::Vector2 touchPos) {
    const engine::Ray ray = CameraManager::GetCamera().ScreenPointToRay(touchPos);
    const auto hits = [&](engine::Vector3 a, engine::Vector3 b, engine::Vector3 c) {
        // The `&&` matters: t is only read after the function has reported an intersection.
        float t, u, v;
        return CollisionHelper::IntersectRayTriangle(ray.origin, ray.direction, a, b, c, t, u, v) && t >= 0;
    };
    // The corners run around the square, so these two triangles share the diagonal from 0 to 2 and
    // cover it without a gap.
    return hits(square[0], square[1], square[2]) || hits(square[2], square[3], square[0]);
}

void CharacterTouchArea::Update() {
    if (const ModelObject* const model = _character.modelObject.Get())
        _squares = {GetSquare(model->GetHeadPosition()), GetSquare(model->GetHipsPosition())};
}

bool CharacterTouchArea::Contains(engine::Vector2 touchPos) const {
    return std::ranges::any_of(_squares, [&](const Square& square) { return Contains(square, touchPos); });
}

bool CharacterTouchArea::IsTouched(engine::Vector3 center, engine::Vector2 touchPos) {
    return Contains(GetSquare(center), touchPos);
}

} // namespace game
