#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {
class CullingGroup;
class Renderer;
} // namespace engine

namespace game {

// Hides renderers that are far from the main camera. Assumes that the renderers never move.
class DistanceCulling : public engine::Component {
public:
    struct DistanceCullingParam {
        engine::Vector3 GetPosition() const;

        engine::Ref<engine::Renderer> renderer;
        float radius = 4;
        float distance = 100; // visibility range, rounded down to the next smaller value in boundingDistances
    };

    DistanceCulling();
    DistanceCulling(const DistanceCulling& other);
    ~DistanceCulling() override;

    void SetCullingEnabled(bool enabled); // false: show all renderers

    void OnStart() override;
    void OnDestroy() override;
    void OnCloned(const engine::CloneMap& map) override;

    std::vector<float> boundingDistances{1, 100};
    std::vector<DistanceCullingParam> distancecullingParams;

private:
    void OnStateChanged(std::int32_t index, std::int32_t band);

    std::unique_ptr<engine::CullingGroup> _group;
};

} // namespace game
