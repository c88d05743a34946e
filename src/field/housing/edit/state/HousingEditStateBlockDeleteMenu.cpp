/*
 * Lets the player delete the room's objects, either all together or one category at a time, after
 * a confirmation. Update polls the delete menu and turns the pushed entry into a Yes/No popup. Yes
 * runs DeleteBlocks, and a second popup then leads back to Idle. No has no callback, so the state
 * doesn't change and the menu stays open.
 */
#include "field/housing/edit/state/HousingEditStateBlockDeleteMenu.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "menus/MenuOverlay.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"

namespace game {
namespace {

using DeleteNo = HousingNpcuiMsgNo;

} // namespace

void HousingEditStateBlockDeleteMenu::InitializeState() {
    _stateOwner.SetControl(HousingStateManager::Control::None);
    _generalParameter.housingMenu->deleteMenu->Open();
}

void HousingEditStateBlockDeleteMenu::FinishState() { _generalParameter.housingMenu->deleteMenu->Close(); }

void HousingEditStateBlockDeleteMenu::Update() {
    const LegacyUIHousingDeleteMenu& menu = *_generalParameter.housingMenu->deleteMenu;
    if (menu.GetPushedCancel())
        return ChangeState(EditStateId::Idle, SoundConstant::SE_UI_SCREEN_CANCEL);
    const DeleteType type = menu.GetPushedResult();
    if (type == DeleteType::None)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const auto index = static_cast<std::int32_t>(type);
    // The value of the type is added to the first title and to the first message, so both ranges
    // of texts must keep the order of DeleteType.
    const std::string title = GetText(DeleteNo::HOUSING_EDIT_DELETE_ALL + index);
    _generalParameter.overlay->ShowPopupYesNo(
        title, GetText(DeleteNo::HOUSING_EDIT_DELETE_ALL_MESSAGE + index), [this, type, title] {
            DeleteBlocks(type);
            _generalParameter.overlay->ShowPopupOk(title, GetText(DeleteNo::HOUSING_DELETE_FINISH),
                                                   [this] { _stateOwner.ChangeState(EditStateId::Idle); });
        });
}

void HousingEditStateBlockDeleteMenu::DeleteBlocks(DeleteType type) {
    HousingEditCommand command;
    for (const auto& [number, block] : _generalParameter.dicBlockInstance) {
        const HousingObjectCategory category = block->GetMasterData().category;
        // Apart from AllDelete, the type is converted directly to a category, so the values of the
        // two enums must match.
        if (type == DeleteType::AllDelete ? category != HousingObjectCategory::Invalid
                                          : category == static_cast<HousingObjectCategory>(type))
            command.Remove(number, _generalParameter.Export(number));
    }
    // The loop only collects the removals. They run here as a single command, once nothing
    // iterates over dicBlockInstance any more.
    _generalParameter.InvokeCommand(std::move(command));
}

} // namespace game
