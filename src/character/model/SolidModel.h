#pragma once

#include "character/model/ModelObject.h"

namespace game {

// As long as this lives, the model is lit by probes and solid, since what is put on meanwhile is drawn as the model is
// then. Materials that are transparent by design stay so on a model that is solid anyway.
class SolidModel {
public:
    explicit SolidModel(ModelObject& model)
        : _model(model), _lightProbes(model.IsLightProbeEnabled()), _alpha(model.IsAlphaEnabled()) {
        model.SetLightProbeEnabled(true);
        if (_alpha)
            model.SetAlphaEnabled(false);
    }
    ~SolidModel() {
        _model.SetLightProbeEnabled(_lightProbes);
        if (_alpha)
            _model.SetAlphaEnabled(true);
    }

private:
    ModelObject& _model;
    bool _lightProbes, _alpha;
};

} // namespace game
