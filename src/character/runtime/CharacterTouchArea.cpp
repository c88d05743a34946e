#include "character/runtime/CharacterTouchArea.h"

#include "camera/CameraManager.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "engine/graphics/Camera.h"
#include "platform/math/CollisionHelper.h"

#include <algorithm>

namespace game {

void CharacterTouchArea::Update() {
    const ModelObject* model = _character.modelObject.Get();
    if (!model)
        return;
    const engine::Vector3 centers[] = {model->GetHeadPosition(), model->GetHipsPosition()};
    for (std::size_t i = 0; i < _squares.size(); ++i) {
        const auto view = engine::Quaternion::LookRotation(centers[i] - CameraManager::GetCameraPosition());
        std::ranges::transform(characterTouchAreaOffset, _squares[i].begin(),
                               [&](engine::Vector3 offset) { return centers[i] + view * offset; });
    }
}

bool CharacterTouchArea::Contains(engine::Vector2 touchPos) const {
    const engine::Ray ray = CameraManager::GetCamera().ScreenPointToRay(touchPos);
    const auto hits = [&](engine::Vector3 a, engine::Vector3 b, engine::Vector3 c) {
        float t, u, v;
        return CollisionHelper::IntersectRayTriangle(ray.origin, ray.direction, a, b, c, t, u, v) && t >= 0;
    };
    return std::ranges::any_of(_squares, [&](const Square& square) {
        return hits(square[0], square[1], square[2]) || hits(square[2], square[3], square[0]);
    });
}

} // namespace game
