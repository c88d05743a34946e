#pragma once

#include "character/model/ModelObject.h"

namespace game {

// While it lives, the model is lit by probes and solid: what is put on takes the look that the model has then.
class SolidModel {
public:
    explicit SolidModel(ModelObject& model)
        : _model(model), _lightProbes(model.IsLightProbeEnabled()), _alpha(model.IsAlphaEnabled()) {
        model.SetLightProbeEnabled(true);
        model.SetAlphaEnabled(false);
    }
    ~SolidModel() {
        _model.SetLightProbeEnabled(_lightProbes);
        _model.SetAlphaEnabled(_alpha);
    }

private:
    ModelObject& _model;
    bool _lightProbes, _alpha;
};

} // namespace game
