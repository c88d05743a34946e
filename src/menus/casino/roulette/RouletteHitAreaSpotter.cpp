/*
 * Lights up places on the table or wheel with flat squares that are mesh instances sharing one
 * material, whose transparency pulses. The static functions turn a bet, a drawn number or a
 * player's chips into a list of matrices, and Show hands such a list to the instances. Update must
 * then run once per frame to move the pulse on.
 */
#include "menus/casino/roulette/RouletteHitAreaSpotter.h"

#include "core/const/SceneConstants.h"
#include "data/rules/casino/RouletteUtility.h"
#include "engine/app/Time.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/MeshInstances.h"
#include "engine/scene/SceneObject.h"
#include "platform/material/ShaderManager.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {
namespace {

using engine::Matrix4x4, engine::Quaternion, engine::Vector3;

// The origin is a corner of the square, not its middle, so scaling stretches it towards +x and +z
// only. All placement below is by that corner.
std::shared_ptr<engine::Mesh> MakeSpotMesh(float size) {
    engine::MeshData data;
    data.positions = {{0, 0, size}, {size, 0, size}, {0, 0, 0}, {size, 0, 0}};
    data.indices = {0, 1, 2, 2, 1, 3};
    return std::make_shared<engine::Mesh>(std::move(data));
}

Matrix4x4 GetSpot(BettingRule rule, std::int32_t index) {
    constexpr Vector3 lift{0, 0.001f, 0};
    const Vector3 corner = RouletteUtility::GetCenterPositionByBettingRuleAndIndex(rule, index) + lift;
    // Starting one cell lower and stretching by three covers the cells below, at and above the
    // returned position.
    if (rule == BettingRule::Single && index == 0) // the 0 is three cells high, with its chips in the middle one
        return Matrix4x4::TRS(corner - Vector3{0, 0, RouletteUtility::AREA_HEIGHT}, {}, {1, 1, 3});
    return Matrix4x4::TRS(corner, {}, RouletteUtility::GetScaleByBettingRule(rule));
}

// Relies on the enum order, as does GetHitAreas, which steps from Red to ColumnRight by adding 1.
bool IsOutsideBet(BettingRule rule) { return rule <= BettingRule::ColumnRight; }

} // namespace

RouletteHitAreaSpotter::RouletteHitAreaSpotter(float size, engine::Color color, float speed, engine::Transform* parent)
    : _material(std::make_shared<engine::Material>(ShaderManager::Find("Quarn2/Effect/Unlit/Alpha"))),
      _color(color),
      _speed(speed) {
    engine::SceneObject& object = engine::SceneObject::Create("RouletteSpots", parent);
    object.SetLayer(LayerNumber::Gimmick);
    _lights = object.AddComponent<engine::MeshInstances>(MakeSpotMesh(size), _material);
    Pulse(0);
}

RouletteHitAreaSpotter::~RouletteHitAreaSpotter() {
    if (_lights)
        _lights->GetObject().DestroyImmediate();
}

// Replaces the whole list but keeps the phase, so moving the light doesn't restart the pulse.
void RouletteHitAreaSpotter::Show(const Places& places) {
    if (_lights)
        _lights->places = places;
}

bool RouletteHitAreaSpotter::IsActive() const { return _lights && !_lights->places.empty(); }

void RouletteHitAreaSpotter::Update() {
    if (IsActive())
        Pulse(_time + engine::Time::GetUnscaledDelta() * _speed);
}

void RouletteHitAreaSpotter::Pulse(float time) {
    constexpr float weakest = 0.1f;
    _time = time;
    engine::Color color = _color;
    // With a colour alpha of 0.5, this swings between 0.1 and 0.5. The absolute value makes one
    // pulse last pi units of _time, half a sine period.
    color.a = std::abs((_color.a - weakest) * std::sin(_time)) + weakest;
    _material->SetColor(color);
}

RouletteHitAreaSpotter::Places RouletteHitAreaSpotter::GetAreas(const CasinoRouletteBetPointParameter& betPoint) {
    Places places{GetSpot(betPoint.rule, betPoint.index)};
    // An outside bet also lights its numbers. The loop starts at 1 because the 0 belongs to no
    // outside bet.
    if (IsOutsideBet(betPoint.rule))
        for (std::int32_t number = 1; number < RouletteUtility::EUROPEAN_STYLE; ++number)
            if (RouletteUtility::GetIsHit(betPoint, number))
                places.push_back(GetSpot(BettingRule::Single, number));
    return places;
}

RouletteHitAreaSpotter::Places RouletteHitAreaSpotter::GetHitAreas(std::int32_t rouletteResult) {
    Places places{GetSpot(BettingRule::Single, rouletteResult)};
    CasinoRouletteBetPointParameter area;
    for (area.rule = BettingRule::Red; IsOutsideBet(area.rule);
         area.rule = BettingRule(static_cast<int>(area.rule) + 1))
        if (RouletteUtility::GetIsHit(area, rouletteResult))
            places.push_back(GetSpot(area.rule, 0));
    return places;
}

RouletteHitAreaSpotter::Places RouletteHitAreaSpotter::GetPockets(const RoulettePlayerBetInfo& bets) {
    constexpr float radius = 0.63f, height = 0.2f, pocket = 360.f / RouletteUtility::EUROPEAN_STYLE,
                    radians = std::numbers::pi_v<float> / 180;
    Places places;
    for (std::int32_t number = 0; number < RouletteUtility::EUROPEAN_STYLE; ++number) {
        // The first chip speaks for its stack, since all chips in it lie on the same area. A
        // number covered by several bets is still added only once.
        if (std::ranges::none_of(bets.GetStacks(), [&](const auto& entry) {
                return RouletteUtility::GetIsHit(entry.second[0].GetBetPoint(), number);
            }))
            continue;
        // The square starts half a pocket before the pocket's middle because its origin is a
        // corner. With 37 pockets, each spans about 9.73 degrees, so pocket 0 has its middle at
        // -180 and its corner at about -184.86.
        const float angle = static_cast<float>(RouletteUtility::GetPocket(number)) * pocket - 180,
                    corner = (angle - pocket / 2) * radians;
        places.push_back(Matrix4x4::TRS({radius * std::sin(corner), height, radius * std::cos(corner)},
                                        Quaternion::Euler({0, angle, 0}), Vector3::One()));
    }
    return places;
}

} // namespace game
