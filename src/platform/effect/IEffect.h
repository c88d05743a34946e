#pragma once

#include "core/util/TransformObject.h"
#include "engine/math/Vector.h"

#include <cstdint>
#include <functional>

namespace engine {
class Transform;
}

namespace game {

class IEffect;
using EffectFinishedCallback = std::function<void(IEffect&)>;

// Orientation of a billboard: towards the camera's position, or parallel to the screen.
enum class BillboardType { CameraFacing = 0, ScreenBillboard = 1 };

// Base class of visual effects, each on its own scene object. EffectManager creates and destroys them. Functions that
// an effect doesn't support have no effect.
class IEffect : public TransformObject {
public:
    virtual void Play() {}
    virtual void Pause(bool /*pause*/) {}
    virtual void Stop() {}
    virtual void Clear() {}
    virtual bool IsPlaying() const { return false; }
    virtual bool IsPause() const { return false; }
    virtual bool IsFinished() const { return true; }
    virtual void SetLoop(bool /*loop*/) {}
    virtual bool IsLoop() const { return false; }
    virtual bool IsReady() const { return false; }
    virtual void SetColor(engine::Color /*color*/) {}
    virtual void SetColor(std::int32_t /*index*/, engine::Color /*color*/) {}
    virtual void SetEnabled(bool /*enabled*/) {}
    virtual bool IsEnabled() const { return false; }
    virtual void SetActive(bool /*active*/) {}
    virtual bool IsActive() const { return false; }
    virtual void SetLayer(std::int32_t /*layer*/) {}
    virtual void SetOrderInLayer(std::int32_t /*order*/) {}
    virtual void SetSortingLayerId(std::int32_t /*id*/) {}
    virtual void SetScale(engine::Vector3 /*scale*/) {}
    virtual void SetSpeed(float /*speed*/) {}
    virtual void SetCameraFacingTarget(engine::Transform& /*target*/, BillboardType /*type*/) {}

    // Whether the effect destroys its object once it is finished.
    void SetAutoDestroy(bool autoDestroy) { _autoDestroy = autoDestroy; }
    bool IsAutoDestroy() const { return _autoDestroy; }

    void OnWake() override;
    void OnUpdate() override;
    void OnDestroy() override { EffectFinished = nullptr; }

    // Called in every frame in which the effect is finished.
    EffectFinishedCallback EffectFinished;

protected:
    IEffect() = default;
    IEffect(const IEffect& other) : TransformObject(other), _autoDestroy(other._autoDestroy) {}

private:
    bool _autoDestroy = false;
};

} // namespace game
