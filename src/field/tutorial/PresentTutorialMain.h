#pragma once

#include "field/tutorial/FieldTutorialMain.h"

#include <cstdint>

namespace game {

// Tutorial for giving the partner a present. The present menu handles the steps, and reports completion.
class PresentTutorialMain final : public FieldTutorialMain {
public:
    explicit PresentTutorialMain(FieldMain& field);

    void Start(std::int32_t tutorialId, std::int32_t presentItemId);

private:
    void UpdateStep() override;
};

} // namespace game
