#pragma once

#include "core/state/RegisteredPostUpdateable.h"
#include "engine/math/Vector.h"
#include "menus/zephcard/ZephCardResources.h"

#include <memory>
#include <vector>

namespace game {

class UICanvas;
class UIWrapEffect;

// A group of effects over the table that start and end together.
class ZephCardEffectGroup : public RegisteredPostUpdateable {
public:
    using EffectType = ZephCardEffectResourceManager::EffectType;

    ZephCardEffectGroup(UICanvas& uiCanvas, const ZephCardEffectResourceManager& effectResource)
        : _uiCanvas(uiCanvas), _effectResource(effectResource) {}
    ~ZephCardEffectGroup() override;

    bool IsAnimation() const { return _timeLeft > 0; }

protected:
    void Start(float seconds); // ends the previous effects; add new ones with Add
    // Positions are relative to the centre of the screen; y points down. EffectType::None adds no effect.
    void Add(EffectType type, engine::Vector2 place) { Add(type, place, place); }
    void Add(EffectType type, engine::Vector2 start, engine::Vector2 end); // the effect flies from start to end

    UICanvas& _uiCanvas;

private:
    struct Flight {
        std::shared_ptr<UIWrapEffect> effect;
        engine::Vector2 start, end;
    };

    void PostUpdate() override;
    void Locate() const;
    void Clear();

    const ZephCardEffectResourceManager& _effectResource;
    std::vector<Flight> _flights;
    float _duration = 0, _timeLeft = 0; // seconds
};

} // namespace game
