/*
 * Maps script commands that open a menu or scene to table rows, which say how to open it, how to
 * tell whether it still runs and where its result goes. CallMenu looks up the row, opens the scene
 * and puts the player into StateId::WaitMenu. From then on Update calls UpdateMenu, which polls
 * the scene through the same row, stores the result once it is over and lets the script go on. The
 * two functions share _menu, _state and the scriptResult of the field context, which has to be
 * emptied before a scene opens.
 */
#include "charcreate/CharacterCreateType.h"
#include "core/const/NetworkVersionConstant.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/player/GameConfigData.h"
#include "field/FieldContext.h"
#include "field/director/FieldSceneDirector.h"
#include "field/director/FieldSceneList.h"
#include "field/script/ScriptEventField.h"
#include "field/script/ScriptEventPlayer.h"
#include "menus/MenuTypes.h"

// Script commands that open menus and scenes, and wait for them.

namespace game {
namespace {

using Execute = ScriptEventExecuteType;
using SceneList = FieldSceneList;
using Director = FieldSceneDirector;
using NetVersion = NetworkVersionConstant;
using MenuValues = ScriptEventTimingCommandData;

// Closes makes CallMenu shut the side panel before it opens the scene, while Stays leaves the
// panel as it is.
enum class SidePanel { Stays, Closes };

// These open a mode with the command's values. A bool parameter means that the side menu was open, which is always
// false here.
void OpenMode(Director& director, void (Director::*mode)(), const MenuValues&) { (director.*mode)(); }
// The overload is picked by the exact type of the member pointer. A director method with another
// parameter list doesn't compile with OpenMenu and needs an Open function of its own, like the one
// for the blacksmith's page.
void OpenMode(Director& director, void (Director::*mode)(std::int32_t), const MenuValues& values) {
    (director.*mode)(values.executeValue1);
}
void OpenMode(Director& director, void (Director::*mode)(std::int32_t, std::int32_t), const MenuValues& values) {
    (director.*mode)(values.executeValue1, values.executeValue2);
}
// The values are passed in their order. The fourth value has no overload here and is used only by
// OpenQuestSkip.
void OpenMode(Director& director, void (Director::*mode)(std::int32_t, std::int32_t, std::int32_t),
              const MenuValues& values) {
    (director.*mode)(values.executeValue1, values.executeValue2, values.executeValue3);
}
void OpenMode(Director& director, void (Director::*mode)(bool), const MenuValues&) { (director.*mode)(false); }
void OpenMode(Director& director, void (Director::*mode)(bool, std::int32_t), const MenuValues& values) {
    (director.*mode)(false, values.executeValue1);
}
// With the values 7 and 2, the mode is called with (false, 7, 2).
void OpenMode(Director& director, void (Director::*mode)(bool, std::int32_t, std::int32_t), const MenuValues& values) {
    (director.*mode)(false, values.executeValue1, values.executeValue2);
}

// Taking the method as a template argument yields a separate plain function for each mode, whose
// address fits MenuCommand::open. Mode must name a director method without overloads, since its
// type can't be deduced otherwise.
template <auto Mode>
void OpenMenu(const FieldContext& field, const MenuValues& values) {
    OpenMode(*field.sceneDirector, Mode, values);
}
// Several commands share the blacksmith scene and differ in the page passed to it, so the page
// comes from the table row and the command's values are ignored.
template <BlackSmithBootType Page>
void OpenSmith(const FieldContext& field, const MenuValues&) {
    field.sceneDirector->TransitionBlacksmithMode(false, Page);
}
// Cutscenes start through the field scene's script interface instead of the director, but
// UpdateMenu still waits for them through the scene list.
void OpenCutscene(const FieldContext& field, const MenuValues& values) {
    field.scriptField->TransitionCutsceneMode(values.executeValue1);
}
void OpenLoginBonusTutorial(const FieldContext& field, const MenuValues& values) {
    field.scriptField->TransitionLoginBonusTutorialMode(values.executeValue1);
}
void OpenCharacterCreate(const FieldContext& field, const MenuValues& values) {
    field.sceneDirector->TransitionCharacterCreateMode(CharacterCreateType{values.executeValue1}, true, true);
}
void OpenHistoryScriptChoices(const FieldContext& field, const MenuValues& values) {
    field.sceneDirector->TransitionHistoryScriptChoicesMenuMode(false, values.executeValue1);
}
// The cast keeps the low eight bits, so 3 stays 3 but 257 becomes 1.
void OpenSlot(const FieldContext& field, const MenuValues& values) {
    field.sceneDirector->TransitionSlotMode(static_cast<std::uint8_t>(values.executeValue1));
}
void OpenQuestReward(const FieldContext& field, const MenuValues& values) {
    field.sceneDirector->TransitionQuestRewardMode(values.executeValue1, true);
}
// The fourth value acts as a flag: 0 passes false, and any other number, such as 2, passes true.
void OpenQuestSkip(const FieldContext& field, const MenuValues& values) {
    field.sceneDirector->TransitionQuestSkip(values.executeValue1, values.executeValue2, values.executeValue3,
                                             values.executeValue4 != 0);
}

} // namespace

// One row of the table. The last two fields have defaults, so a row can leave them out, but a row
// with a result and no version has to write 0 for the version first.
struct ScriptEventPlayer::MenuCommand {
    Execute type;
    SidePanel sidePanel;
    // UpdateMenu keeps the script waiting for as long as this returns true, so it must belong to
    // the scene that `open` starts.
    bool (SceneList::*isRun)() const;
    void (*open)(const FieldContext& field, const MenuValues& values);
    std::int32_t version = 0;                          // minimum protocol version
    // A pointer to a member rather than to a variable, because the table is static and shared by
    // all players. UpdateMenu applies it to its own object.
    std::int32_t ScriptEventPlayer::*result = nullptr; // receives the result, which conditions read; null if unused
};

// Commands may share an isRun function if they open the same scene in different ways, as the three
// job weapon rows do. Rows without a result member, such as CutScene, still wait for the scene,
// but what it returns is dropped. The header declares this array without a size, so code that
// needs the size, such as a loop over the rows, has to stand below this definition.
const ScriptEventPlayer::MenuCommand ScriptEventPlayer::menuCommands[] = {
    {Execute::CharacterCreate, SidePanel::Stays, &SceneList::IsCharacterCreateRun, OpenCharacterCreate},
    {Execute::JobChange, SidePanel::Closes, &SceneList::IsJobChangeMenuRun,
     OpenMenu<&Director::TransitionJobChangeMenuMode>},
    {Execute::Bond, SidePanel::Closes, &SceneList::IsBondCreateMenuRun,
     OpenMenu<&Director::TransitionBondCreateMenuMode>},
    {Execute::BondAutoRecruitment, SidePanel::Closes, &SceneList::IsBondAutoRecruitmentMenuRun,
     OpenMenu<&Director::TransitionBondAutoRecruitmentMenuMode>, NetVersion::AutoBondInviteVer},
    {Execute::BondHideout, SidePanel::Closes, &SceneList::IsBondHideoutMenuRun,
     OpenMenu<&Director::TransitionBondHideoutMenuMode>, NetVersion::BondHideoutSupportVer},
    {Execute::WarpMenu, SidePanel::Closes, &SceneList::IsWarpMenuRun, OpenMenu<&Director::TransitionWarpMenuMode>},
    {Execute::SetHomePoint, SidePanel::Stays, &SceneList::IsSetHomePointRun,
     OpenMenu<&Director::TransitionHomePointMode>},
    {Execute::ReceiveAssistant, SidePanel::Stays, &SceneList::IsReceiveAssistantRun,
     OpenMenu<&Director::TransitionReceiveAssistantMode>, NetVersion::SendBattleAssistantVer},
    {Execute::Noticeboard, SidePanel::Closes, &SceneList::IsNoticeBoardRun,
     OpenMenu<&Director::TransitionNoticeBoardMode>},
    {Execute::Housing, SidePanel::Closes, &SceneList::IsHousingMenuRun, OpenMenu<&Director::TransitionHousingMenuMode>,
     NetVersion::HousingEditVer},
    {Execute::DresserMenu, SidePanel::Closes, &SceneList::IsDresserMenuRun, OpenMenu<&Director::TransitionDresserMenu>,
     NetVersion::DresserVer},
    {Execute::JukeboxMenu, SidePanel::Closes, &SceneList::IsJukeboxMenuRun,
     OpenMenu<&Director::TransitionJukeboxMenuMode>, NetVersion::JukeboxVer},
    {Execute::EquipRecycleMenu, SidePanel::Closes, &SceneList::IsEquipRecycleMenuRun,
     OpenMenu<&Director::TransitionEquipRecycleMenuMode>, NetVersion::EquipRecycleVer},

    {Execute::Market, SidePanel::Closes, &SceneList::IsMarketRun, OpenMenu<&Director::TransitionMarketMode>},
    {Execute::Warehouse, SidePanel::Closes, &SceneList::IsWarehouseRun, OpenMenu<&Director::TransitionWarehouseMode>,
     NetVersion::ExistStorage},
    {Execute::NpcShop, SidePanel::Closes, &SceneList::IsNpcShopRun, OpenMenu<&Director::TransitionNpcShopMode>},
    {Execute::BoxGacha, SidePanel::Closes, &SceneList::IsBoxGachaMenuRun,
     OpenMenu<&Director::TransitionBoxGachaMenuMode>, NetVersion::BoxGachaVer},
    {Execute::LotteryShop, SidePanel::Closes, &SceneList::IsLotteryShopMenuRun,
     OpenMenu<&Director::TransitionLotteryShopMenuMode>, NetVersion::ZephLotteryVer},

    {Execute::BlackSmith, SidePanel::Closes, &SceneList::IsBlacksmithRun, OpenSmith<BlackSmithBootType::EquipBuildUp>},
    {Execute::BuildUp, SidePanel::Closes, &SceneList::IsBlacksmithRun, OpenSmith<BlackSmithBootType::BuildUp>},
    {Execute::OverLimit, SidePanel::Closes, &SceneList::IsBlacksmithRun, OpenSmith<BlackSmithBootType::LimitBreak>},
    {Execute::BlackSmithEquipDerivation, SidePanel::Closes, &SceneList::IsBlacksmithRun,
     OpenSmith<BlackSmithBootType::EquipDerivation>, NetVersion::EquipAwakenDerivationVer},
    {Execute::JobWeaponMenu, SidePanel::Closes, &SceneList::IsJobWeaponMenuRun,
     OpenMenu<&Director::TransitionJobWeaponMenuMode>, NetVersion::JobWeaponVer},
    {Execute::JobWeaponQuestMenu, SidePanel::Closes, &SceneList::IsJobWeaponMenuRun,
     OpenMenu<&Director::TransitionJobWeaponMenuModeInQuestMenu>, NetVersion::JobWeaponVer},
    {Execute::JobWeaponReselectionMenu, SidePanel::Closes, &SceneList::IsJobWeaponMenuRun,
     OpenMenu<&Director::TransitionJobWeaponMenuModeInAbilitySelectionMenu>, NetVersion::JobWeaponVer},

    {Execute::Blackjack, SidePanel::Closes, &SceneList::IsBlackjackRun, OpenMenu<&Director::TransitionBlackjackMode>,
     NetVersion::CasinoBlackjackVer},
    {Execute::Roulette, SidePanel::Closes, &SceneList::IsRouletteRun, OpenMenu<&Director::TransitionRouletteMode>,
     NetVersion::CasinoRouletteVer},
    {Execute::Slot, SidePanel::Closes, &SceneList::IsSlotRun, OpenSlot, NetVersion::CasinoSlotVer},
    {Execute::NumbersBuy, SidePanel::Closes, &SceneList::IsNumbersRun,
     OpenMenu<&Director::TransitionNumbersShopMenuModeInBuyMode>, NetVersion::CasinoNumbersVer},
    {Execute::NumbersExchange, SidePanel::Closes, &SceneList::IsNumbersRun,
     OpenMenu<&Director::TransitionNumbersShopMenuModeInExchangeMode>, NetVersion::CasinoNumbersVer},

    {Execute::ItemSynthesisTutorial, SidePanel::Stays, &SceneList::IsItemSynthesisTutorialRun,
     OpenMenu<&Director::TransitionItemSynthesisTutorialMode>, 0, &ScriptEventPlayer::_choiceResult},
    {Execute::MovementTutorial, SidePanel::Stays, &SceneList::IsMovementTutorialRun,
     OpenMenu<&Director::TransitionMovementTutorialMode>, 0, &ScriptEventPlayer::_choiceResult},
    {Execute::HarvestTutorial, SidePanel::Stays, &SceneList::IsHarvestTutorialRun,
     OpenMenu<&Director::TransitionHarvestTutorialMode>, 0, &ScriptEventPlayer::_choiceResult},
    {Execute::QuestMenuTutorial, SidePanel::Stays, &SceneList::IsQuestMenuTutorialRun,
     OpenMenu<&Director::TransitionQuestMenuTutorialMode>, 0, &ScriptEventPlayer::_choiceResult},
    {Execute::PresentTutorial, SidePanel::Stays, &SceneList::IsPresentTutorialRun,
     OpenMenu<&Director::TransitionPresentTutorialMode>, 0, &ScriptEventPlayer::_choiceResult},
    {Execute::FriendTutorial, SidePanel::Stays, &SceneList::IsFriendTutorialRun,
     OpenMenu<&Director::TransitionFriendTutorialMode>, 0, &ScriptEventPlayer::_choiceResult},
    {Execute::LikeTutorial, SidePanel::Stays, &SceneList::IsLikeTutorialRun,
     OpenMenu<&Director::TransitionLikeTutorialMode>, 0, &ScriptEventPlayer::_choiceResult},
    {Execute::AvatarTutorial, SidePanel::Stays, &SceneList::IsAvatarTutorialRun,
     OpenMenu<&Director::TransitionAvatarTutorialMode>, 0, &ScriptEventPlayer::_choiceResult},
    {Execute::GachaTutorial, SidePanel::Stays, &SceneList::IsGachaTutorialRun,
     OpenMenu<&Director::TransitionGachaTutorialMode>, 0, &ScriptEventPlayer::_choiceResult},
    {Execute::LoginBonusTutorial, SidePanel::Stays, &SceneList::IsLoginBonusRun, OpenLoginBonusTutorial},

    {Execute::CutScene, SidePanel::Stays, &SceneList::IsCutsceneRun, OpenCutscene},
    {Execute::QuestReward, SidePanel::Stays, &SceneList::IsQuestRewardRun, OpenQuestReward, 0,
     &ScriptEventPlayer::_questRewardResult},
    {Execute::CanGetQuestReward, SidePanel::Stays, &SceneList::IsQuestRewardRun,
     OpenMenu<&Director::TransitionCanGetQuestRewardMode>, 0, &ScriptEventPlayer::_questRewardResult},
    {Execute::QuestSkip, SidePanel::Closes, &SceneList::IsQuestSkipRun, OpenQuestSkip, NetVersion::QuestSkipVer,
     &ScriptEventPlayer::_questSkipResult},
    {Execute::HistoryScriptChoices, SidePanel::Closes, &SceneList::IsHistoryScriptChoicesMenuRun,
     OpenHistoryScriptChoices, 0, &ScriptEventPlayer::_choiceResult},
};

// Returns true if the command belongs to this table, even if nothing was opened, and false if
// another handler has to take it.
bool ScriptEventPlayer::CallMenu(const Command& command) {
    const MenuCommand* menu = FindRow(menuCommands, &MenuCommand::type, command.executeType);
    if (!menu)
        return false;
    // With too low a network version, the command counts as handled but is skipped: the state
    // isn't changed, so the script doesn't wait, and the result member keeps its former value.
    if (!_fieldContext.gameConfigData->IsNetworkVersionLater(menu->version))
        return true;
    // The panel is closed before the new scene opens, so that closing all of its menus can't
    // affect the new one.
    if (menu->sidePanel == SidePanel::Closes)
        _fieldContext.scriptField->CloseSidePanel();
    // Without this, UpdateMenu could take a leftover value for the answer of the scene opened
    // below.
    _fieldContext.scriptResult.Pop(); // discard the result of an earlier menu or scene
    menu->open(_fieldContext, command);
    // UpdateMenu reads the row without a null check, so _menu has to be set whenever the state is
    // WaitMenu. The pointer stays valid because the table is static.
    _menu = menu;
    _state = StateId::WaitMenu;
    return true;
}

// Called by Update once a frame while the state is WaitMenu.
void ScriptEventPlayer::UpdateMenu() {
    // The scene list has to report the scene by the first poll. If it returned false there, the
    // script would go on at once and take the missing result for 0.
    if ((_fieldContext.sceneList->*_menu->isRun)())
        return;
    // Popped even if the row has no result member, so that nothing is left over from this scene.
    const std::vector<std::int32_t> result = _fieldContext.scriptResult.Pop();
    // Only the first number counts: {3, 7} stores 3. An empty result stores 0 instead of keeping
    // the value of an earlier menu, which conditions would otherwise read.
    if (_menu->result)
        this->*_menu->result = result.empty() ? 0 : result.front();
    // The next command runs in the next Update, not in this one.
    _state = StateId::Run;
}

} // namespace game
