/*
 * Declares the last state of the editor, which shows a closing message and uncovers the room.
 */
#pragma once

#include "field/housing/edit/HousingEditStateBase.h"

namespace game {

// Closes the editor.
class HousingEditStateFinish final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void FinishState() override;
};

} // namespace game
