#include "character/input/CharacterInput.h"
#include "character/navigate/NavigateManager.h"
#include "charcreate/CharacterCreateType.h"
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/hud/UIField.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuTypes.h"
#include "menus/mainmenu/FieldMainMenuMain.h"

namespace game {

void FieldSceneDirector::TransitionFieldMainMenuMode(bool) {
    RememberAutoRun();
    Open(FieldState::FieldMainMenuMode, _field->sceneList.fieldMainMenu, {}, [this](const FieldMainMenuMain& menu) {
        _isOpenedByMainMenu = true;
        const bool opened = TransitionMenuByMainMenuType(menu.GetResult());
        _isOpenedByMainMenu = false;
        if (!opened)
            ResumeAutoRun();
    }).Start(_field->fieldContext);
}

bool FieldSceneDirector::TransitionMenuByMainMenuType(FieldMainMenuResultType menuType) {
    using Type = FieldMainMenuResultType;
    using Result = UIFieldMainMenuItemDataList::MenuTransitionResult;
    if (_field->others->matchingInfo.IsMatching() ||
        UIFieldMainMenuItemDataList::GetMenuTransitionEnabled(menuType, _field->fieldContext) != Result::Success)
        return false;
    const bool bootSystemMenu = _field->uiField->IsOpenSideMenu();
    switch (menuType) {
        case Type::None:
            return false;
        case Type::Character:
            TransitionStatusMenuMode(bootSystemMenu);
            break;
        case Type::Skill:
            TransitionSkillMenuMode();
            break;
        case Type::Item:
            TransitionItemMenuMode();
            break;
        case Type::Shop:
            TransitionWebShopMode(false, WebShopBootType::Gacha, 0);
            break;
        case Type::Friend:
            TransitionCommunityMenuMode(CommunityMenuMode::None);
            break;
        case Type::System:
            TransitionSystemMenuMode();
            break;
        case Type::Navi:
            TransitionQuestMenuMode(bootSystemMenu);
            break;
        case Type::ItemSynthesis:
            TransitionItemSynthesisMenuMode();
            break;
        case Type::PartnerPresent:
            TransitionPartnerPresentMenuMode();
            break;
        case Type::PartnerBuildup:
            TransitionPartnerBuildUpMode();
            break;
        case Type::Blacksmith:
            TransitionBlacksmithMode(bootSystemMenu, BlackSmithBootType::EquipBuildUp);
            break;
        case Type::PresentBox:
            TransitionPresentBoxMenuMode(bootSystemMenu);
            break;
        case Type::RaidReward:
            TransitionRaidRewardMenuMode(bootSystemMenu, 0);
            break;
        case Type::Dictionaly:
            TransitionDictionarySelectMode(false);
            break;
        case Type::Album:
            TransitionAlbumMode();
            break;
        case Type::ZephCard:
            TransitionZephCardMenuMode();
            break;
        case Type::ChannelChange:
            TransitionChannelChanegeMenuMode();
            break;
        case Type::CameraSnapMenu:
            _field->uiField->ShowCameraSnapMenu();
            break;
        case Type::PanelMission:
            TransitionPanelMissionMode();
            break;
        case Type::CampaignMenu:
            TransitionCampaignMenuMode();
            break;
        case Type::TemporaryRewardBoxMenu:
            TransitionTemporaryRewardBoxMenuMode(bootSystemMenu);
            break;
        case Type::RideStart:
            TransitionRideStartMode();
            break;
        case Type::CourseJobChange:
            TransitionJobChangeAnywhereMenuMode();
            break;
        case Type::CourseFreeWarp:
            TransitionFreeWarpMenuMode(bootSystemMenu);
            break;
        case Type::CourseWarehouse:
            TransitionWarehouseMode(false, 0, 0);
            break;
        case Type::CourseMarketA: // whose people they are, and the names of their countries
            TransitionMarketMode(102005, 10001);
            break;
        case Type::CourseMarketB:
            TransitionMarketMode(201301, 10013);
            break;
        case Type::CourseMarketC:
            TransitionMarketMode(301301, 10014);
            break;
        case Type::CourseFreeORECreate:
            TransitionCharacterCreateMode(CharacterCreateType::BeautySalonForPlayer, true, true);
            break;
        case Type::CourseFreeYOMECreate:
            TransitionCharacterCreateMode(CharacterCreateType::BeautySalonForPartner, true, true);
            break;
    }
    return true;
}

void FieldSceneDirector::RememberAutoRun() {
    if (!_isOpenedByMainMenu) // which has done it
        _prevNavigationAutoRun = _field->fieldContext.navigateManager->IsAutoRun();
}

void FieldSceneDirector::ResumeAutoRun() {
    NavigateManager& navigate = *_field->fieldContext.navigateManager;
    if (!_prevNavigationAutoRun || !_field->IsAutoRunEnabled() || !navigate.IsNavigate())
        return;
    navigate.BeginNavigate();
    _field->leaderInput->OnPushedAutoRunButton();
}

} // namespace game
