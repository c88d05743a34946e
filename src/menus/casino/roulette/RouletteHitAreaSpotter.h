#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"
#include "menus/casino/roulette/RoulettePlayerBetInfo.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {
class Material;
class MeshInstances;
class Transform;
} // namespace engine

namespace game {

// Highlights areas of the table or pockets of the wheel with a pulsing light.
//
//     _cursor.Show(RouletteHitAreaSpotter::GetAreas(betPoint));
//     ... // once per frame
//     _cursor.Update();
class RouletteHitAreaSpotter {
public:
    using Places = std::vector<engine::Matrix4x4>;

    // `size` is that of one highlight. Positions are relative to the parent, or in world space without one.
    RouletteHitAreaSpotter(float size, engine::Color color, float speed, engine::Transform* parent = nullptr);
    ~RouletteHitAreaSpotter();
    RouletteHitAreaSpotter(const RouletteHitAreaSpotter&) = delete;

    void Show(const Places& places);
    void Hide() { Show({}); }
    bool IsActive() const;
    void Update();

    static Places GetAreas(const CasinoRouletteBetPointParameter& betPoint); // the area and the numbers covered by it
    static Places GetHitAreas(std::int32_t rouletteResult);                  // the number, and all areas that cover it
    static Places GetPockets(const RoulettePlayerBetInfo& bets); // the pockets that would win with these bets

private:
    void Pulse(float time);

    engine::Ref<engine::MeshInstances> _lights;
    const std::shared_ptr<engine::Material> _material;
    const engine::Color _color;
    const float _speed;
    float _time = 0;
};

} // namespace game
