#pragma once

#include "field/tutorial/FieldTutorialMain.h"

#include <cstdint>

namespace game {

// Teaches how to give the partner a present. The menu for that leads through the rest, and says when it is done.
class PresentTutorialMain final : public FieldTutorialMain {
public:
    explicit PresentTutorialMain(FieldMain& field);

    void Start(std::int32_t tutorialId, std::int32_t presentItemId); // and what is given

private:
    void UpdateStep() override;
};

} // namespace game
