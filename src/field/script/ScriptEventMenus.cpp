#include "app/const/NetworkVersionConstant.h"
#include "charcreate/CharacterCreateType.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/player/GameConfigData.h"
#include "field/FieldContext.h"
#include "field/FieldSceneDirector.h"
#include "field/FieldSceneList.h"
#include "field/script/ScriptEventField.h"
#include "field/script/ScriptEventPlayer.h"

// The menus and scenes that scripts open and wait for.

namespace game {
namespace {

using Execute = ScriptEventExecuteType;
using List = FieldSceneList;
using Director = FieldSceneDirector;
using Version = NetworkVersionConstant;
using Values = ScriptEventTimingCommandData;

enum class SidePanel { Stays, Closes };

// Give a mode the command's values, and that the side menu wasn't open.
void OpenMode(Director& director, void (Director::*mode)(), const Values&) { (director.*mode)(); }
void OpenMode(Director& director, void (Director::*mode)(std::int32_t), const Values& values) {
    (director.*mode)(values.executeValue1);
}
void OpenMode(Director& director, void (Director::*mode)(std::int32_t, std::int32_t), const Values& values) {
    (director.*mode)(values.executeValue1, values.executeValue2);
}
void OpenMode(Director& director, void (Director::*mode)(std::int32_t, std::int32_t, std::int32_t),
              const Values& values) {
    (director.*mode)(values.executeValue1, values.executeValue2, values.executeValue3);
}
void OpenMode(Director& director, void (Director::*mode)(bool), const Values&) { (director.*mode)(false); }
void OpenMode(Director& director, void (Director::*mode)(bool, std::int32_t), const Values& values) {
    (director.*mode)(false, values.executeValue1);
}
void OpenMode(Director& director, void (Director::*mode)(bool, std::int32_t, std::int32_t), const Values& values) {
    (director.*mode)(false, values.executeValue1, values.executeValue2);
}

template <auto Mode>
void Open(const FieldContext& field, const Values& values) {
    OpenMode(*field.sceneDirector, Mode, values);
}
template <BlackSmithBootType Page>
void OpenSmith(const FieldContext& field, const Values&) {
    field.sceneDirector->TransitionBlacksmithMode(false, Page);
}
void OpenCutscene(const FieldContext& field, const Values& values) {
    field.scriptField->TransitionCutsceneMode(values.executeValue1);
}
void OpenLoginBonusTutorial(const FieldContext& field, const Values& values) {
    field.scriptField->TransitionLoginBonusTutorialMode(values.executeValue1);
}
void OpenCharacterCreate(const FieldContext& field, const Values& values) {
    field.sceneDirector->TransitionCharacterCreateMode(CharacterCreateType{values.executeValue1}, true, true);
}
void OpenSlot(const FieldContext& field, const Values& values) {
    field.sceneDirector->TransitionSlotMode(static_cast<std::uint8_t>(values.executeValue1));
}
void OpenQuestReward(const FieldContext& field, const Values& values) {
    field.sceneDirector->TransitionQuestRewardMode(values.executeValue1, true);
}
void OpenQuestSkip(const FieldContext& field, const Values& values) {
    field.sceneDirector->TransitionQuestSkip(values.executeValue1, values.executeValue2, values.executeValue3,
                                             values.executeValue4 != 0);
}

} // namespace

struct ScriptEventPlayer::MenuCommand {
    Execute type;
    SidePanel sidePanel;
    bool (List::*isRun)() const;
    void (*open)(const FieldContext& field, const Values& values);
    std::int32_t version = 0;                          // of the protocol, from which it can be opened
    std::int32_t ScriptEventPlayer::*result = nullptr; // what conditions ask for, if it answers
};

// clang-format off
const ScriptEventPlayer::MenuCommand ScriptEventPlayer::menuCommands[] = {
    {Execute::CharacterCreate, SidePanel::Stays, &List::IsCharacterCreateRun, OpenCharacterCreate},
    {Execute::JobChange, SidePanel::Closes, &List::IsJobChangeMenuRun, Open<&Director::TransitionJobChangeMenuMode>},
    {Execute::Bond, SidePanel::Closes, &List::IsBondCreateMenuRun, Open<&Director::TransitionBondCreateMenuMode>},
    {Execute::BondAutoRecruitment, SidePanel::Closes, &List::IsBondAutoRecruitmentMenuRun, Open<&Director::TransitionBondAutoRecruitmentMenuMode>, Version::AutoBondInviteVer},
    {Execute::WarpMenu, SidePanel::Closes, &List::IsWarpMenuRun, Open<&Director::TransitionWarpMenuMode>},
    {Execute::SetHomePoint, SidePanel::Stays, &List::IsSetHomePointRun, Open<&Director::TransitionHomePointMode>},
    {Execute::ReceiveAssistant, SidePanel::Stays, &List::IsReceiveAssistantRun, Open<&Director::TransitionReceiveAssistantMode>, Version::SendBattleAssistantVer},
    {Execute::Noticeboard, SidePanel::Closes, &List::IsNoticeBoardRun, Open<&Director::TransitionNoticeBoardMode>},
    {Execute::Housing, SidePanel::Closes, &List::IsHousingMenuRun, Open<&Director::TransitionHousingMenuMode>, Version::HousingEditVer},
    {Execute::DresserMenu, SidePanel::Closes, &List::IsDresserMenuRun, Open<&Director::TransitionDresserMenu>, Version::DresserVer},
    {Execute::JukeboxMenu, SidePanel::Closes, &List::IsJukeboxMenuRun, Open<&Director::TransitionJukeboxMenuMode>, Version::JukeboxVer},
    {Execute::EquipRecycleMenu, SidePanel::Closes, &List::IsEquipRecycleMenuRun, Open<&Director::TransitionEquipRecycleMenuMode>, Version::EquipRecycleVer},

    {Execute::Market, SidePanel::Closes, &List::IsMarketRun, Open<&Director::TransitionMarketMode>},
    {Execute::Warehouse, SidePanel::Closes, &List::IsWarehouseRun, Open<&Director::TransitionWarehouseMode>, Version::ExistStorage},
    {Execute::NpcShop, SidePanel::Closes, &List::IsNpcShopRun, Open<&Director::TransitionNpcShopMode>},
    {Execute::BoxGacha, SidePanel::Closes, &List::IsBoxGachaMenuRun, Open<&Director::TransitionBoxGachaMenuMode>, Version::BoxGachaVer},
    {Execute::LotteryShop, SidePanel::Closes, &List::IsLotteryShopMenuRun, Open<&Director::TransitionLotteryShopMenuMode>, Version::ZephLotteryVer},

    {Execute::BlackSmith, SidePanel::Closes, &List::IsBlacksmithRun, OpenSmith<BlackSmithBootType::EquipBuildUp>},
    {Execute::BuildUp, SidePanel::Closes, &List::IsBlacksmithRun, OpenSmith<BlackSmithBootType::BuildUp>},
    {Execute::OverLimit, SidePanel::Closes, &List::IsBlacksmithRun, OpenSmith<BlackSmithBootType::LimitBreak>},
    {Execute::BlackSmithEquipDerivation, SidePanel::Closes, &List::IsBlacksmithRun, OpenSmith<BlackSmithBootType::EquipDerivation>, Version::EquipAwakenDerivationVer},
    {Execute::JobWeaponMenu, SidePanel::Closes, &List::IsJobWeaponMenuRun, Open<&Director::TransitionJobWeaponMenuMode>, Version::JobWeaponVer},
    {Execute::JobWeaponQuestMenu, SidePanel::Closes, &List::IsJobWeaponMenuRun, Open<&Director::TransitionJobWeaponMenuModeInQuestMenu>, Version::JobWeaponVer},
    {Execute::JobWeaponReselectionMenu, SidePanel::Closes, &List::IsJobWeaponMenuRun, Open<&Director::TransitionJobWeaponMenuModeInAbilitySelectionMenu>, Version::JobWeaponVer},

    {Execute::Blackjack, SidePanel::Closes, &List::IsBlackjackRun, Open<&Director::TransitionBlackjackMode>, Version::CasinoBlackjackVer},
    {Execute::Roulette, SidePanel::Closes, &List::IsRouletteRun, Open<&Director::TransitionRouletteMode>, Version::CasinoRouletteVer},
    {Execute::Slot, SidePanel::Closes, &List::IsSlotRun, OpenSlot, Version::CasinoSlotVer},
    {Execute::NumbersBuy, SidePanel::Closes, &List::IsNumbersRun, Open<&Director::TransitionNumbersShopMenuModeInBuyMode>, Version::CasinoNumbersVer},
    {Execute::NumbersExchange, SidePanel::Closes, &List::IsNumbersRun, Open<&Director::TransitionNumbersShopMenuModeInExchangeMode>, Version::CasinoNumbersVer},

    {Execute::ItemSynthesisTutorial, SidePanel::Stays, &List::IsItemSynthesisTutorialRun, Open<&Director::TransitionItemSynthesisTutorialMode>},
    {Execute::MovementTutorial, SidePanel::Stays, &List::IsMovementTutorialRun, Open<&Director::TransitionMovementTutorialMode>},
    {Execute::HarvestTutorial, SidePanel::Stays, &List::IsHarvestTutorialRun, Open<&Director::TransitionHarvestTutorialMode>},
    {Execute::QuestMenuTutorial, SidePanel::Stays, &List::IsQuestMenuTutorialRun, Open<&Director::TransitionQuestMenuTutorialMode>},
    {Execute::PresentTutorial, SidePanel::Stays, &List::IsPresentTutorialRun, Open<&Director::TransitionPresentTutorialMode>},
    {Execute::FriendTutorial, SidePanel::Stays, &List::IsFriendTutorialRun, Open<&Director::TransitionFriendTutorialMode>},
    {Execute::LikeTutorial, SidePanel::Stays, &List::IsLikeTutorialRun, Open<&Director::TransitionLikeTutorialMode>},
    {Execute::AvatarTutorial, SidePanel::Stays, &List::IsAvatarTutorialRun, Open<&Director::TransitionAvatarTutorialMode>},
    {Execute::GachaTutorial, SidePanel::Stays, &List::IsGachaTutorialRun, Open<&Director::TransitionGachaTutorialMode>},
    {Execute::LoginBonusTutorial, SidePanel::Stays, &List::IsLoginBonusRun, OpenLoginBonusTutorial},

    {Execute::CutScene, SidePanel::Stays, &List::IsCutsceneRun, OpenCutscene},
    {Execute::QuestReward, SidePanel::Stays, &List::IsQuestRewardRun, OpenQuestReward, 0, &ScriptEventPlayer::_questRewardResult},
    {Execute::CanGetQuestReward, SidePanel::Stays, &List::IsQuestRewardRun, Open<&Director::TransitionCanGetQuestRewardMode>, 0, &ScriptEventPlayer::_questRewardResult},
    {Execute::QuestSkip, SidePanel::Closes, &List::IsQuestSkipRun, OpenQuestSkip, Version::QuestSkipVer, &ScriptEventPlayer::_questSkipResult},
    {Execute::HistoryScriptChoices, SidePanel::Closes, &List::IsHistoryScriptChoicesMenuRun, Open<&Director::TransitionHistoryScriptChoicesMenuMode>, 0, &ScriptEventPlayer::_choiceResult},
};
// clang-format on

bool ScriptEventPlayer::CallMenu(const Command& command) {
    const MenuCommand* menu = FindRow(menuCommands, &MenuCommand::type, command.executeType);
    if (!menu)
        return false;
    if (!_fieldContext.gameConfigData->IsNetworkVersionLater(menu->version))
        return true;
    if (menu->sidePanel == SidePanel::Closes)
        _fieldContext.scriptField->CloseSidePanel();
    _fieldContext.scriptResult.Pop(); // what nobody asked for
    menu->open(_fieldContext, command);
    _menu = menu;
    _state = StateId::WaitMenu;
    return true;
}

void ScriptEventPlayer::UpdateMenu() {
    if ((_fieldContext.sceneList->*_menu->isRun)())
        return;
    const std::vector<std::int32_t> result = _fieldContext.scriptResult.Pop();
    if (_menu->result)
        this->*_menu->result = result.empty() ? 0 : result.front();
    _state = StateId::Run;
}

} // namespace game
