#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>
#include <utility>

namespace engine {
class Template;
}

namespace game {

class IEffect;

// An element that plays a visual effect (particles and animated models) on top of its layer, centred at its position.
// The effect restarts whenever the element is shown.
//
//     _flash = std::make_shared<UIWrapEffect>(canvas);
//     _flash->setPrefab(prefab);
//     _flash->setPosition(640, 360);
//     UIGlobal::uiManager->instantiateAndAdd(_flash);
class UIWrapEffect : public UIBase {
public:
    using UIBase::UIBase;

    // Sets the template of the effect. Call this before instantiation.
    void setPrefab(std::shared_ptr<const engine::Template> prefab) { prefabObj = std::move(prefab); }
    IEffect* getEffect() const { return iEffect.Get(); } // null before instantiation

    // Functions to call after instantiation.
    void setRotation(float angleX, float angleY, float angleZ); // in degrees
    void setSpeed(float speed);
    void setColor(std::int32_t index, engine::Color newColor); // `index`: one of the effect's renderers
    void setColor(engine::Color newColor) override;
    void setAlphaColor(float alpha) override { UIBase::setAlphaColor(alpha); } // only affects children, not the effect

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setScale(float scaleX, float scaleY, bool setNormalScaleFlag) override;
    void CalledChangedScreenSize() override { locateObjects(); }
    void locateObjects();

    bool suspendForceReset = true; // if false, the effect continues while the element is hidden

protected:
    void createObjects() override;
    void destroyObjects() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void resetParamtersAtSuspend() override;

private:
    engine::Ref<IEffect> iEffect;
    std::shared_ptr<const engine::Template> prefabObj;
};

} // namespace game
