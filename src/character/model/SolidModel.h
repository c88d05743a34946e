#pragma once

#include "character/model/ModelObject.h"

namespace game {

// Makes a model opaque and lit by light probes during the lifetime of this object, because new parts copy the model's
// current rendering settings. If the model was already opaque, materials that are transparent by design stay
// transparent.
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
