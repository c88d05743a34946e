#pragma once

#include "field/housing/edit/HousingEditStateBase.h"
#include "menus/system/HelpMenuMain.h"

namespace game {

// Opens the guide to the editor, a web page.
class HousingEditStateHelp final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;
    void FinishState() override;

private:
    HelpMenuMain _page;
};

} // namespace game
