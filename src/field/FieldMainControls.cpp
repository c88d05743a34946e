/*
 * Turns pushed HUD buttons and shortcut keys into menus, rides and screenshots, decides which
 * corner buttons are visible, and opens dialogs for queued invitations. While walking,
 * UpdateWalkNormalUIControl is the entry: it asks the group controls, the field buttons, VR,
 * screenshot and chat in that order and stops at the first one that returns true, which means the
 * input is used up. Menus open through sceneDirector, whose transitions can change _state;
 * UpdateInvitations compares _state before and after to learn whether a dialog has opened. The
 * unread counters at the end don't touch the HUD but raise flags in fieldContext.
 */
#include "camera/CameraManager.h"
#include "character/input/CharacterInput.h"
#include "character/runtime/Character.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/ProgressFlags.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/RideMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/shop/MasterShopBannerData.h"
#include "data/player/GameConfigData.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "field/FieldWorld.h"
#include "field/ScreenshotMain.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/LegacyUICampaignMenuIcon.h"
#include "field/hud/LegacyUIFieldIconMenu.h"
#include "field/hud/LegacyUINoticeIconWindow.h"
#include "field/hud/LegacyUIPanelMissionIcon.h"
#include "field/hud/LegacyUIShopBanner.h"
#include "field/hud/LegacyUIShopIcon.h"
#include "field/hud/LegacyUITemporaryRewardBoxButton.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldMiniMap.h"
#include "field/hud/UIRideHarvestIcon.h"
#include "field/hud/housing/LegacyUIHousingRoomMenuButtons.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuTypes.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIMenuButton.h"

// HUD input while walking, and invitations from other players.

namespace game {
namespace {

using Version = NetworkVersionConstant;

void PlayOpen() { SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK); }

// The open chat covers the buttons at the lower right, and photo mode hides them.
bool HasCornerButtons(const FieldContext& context) {
    return context.uiLogWindowController->getChatStatus() == ChangingChatStatus::Minimum &&
           !CameraManager::IsSnapCamera();
}

} // namespace

// Tells whether the field's own buttons may react. Waiting for a match or a cleared
// _uiFieldControlEnabled blocks them even in a live state.
bool FieldMain::IsUIFieldControlEnabled() const {
    // The last part is a range test and so depends on the order of FieldState: a value inserted
    // between MovementTutorialMode and LikeTutorialMode counts as live too.
    const bool isLive = _state == FieldState::WalkNormal || _state == FieldState::AvatarTutorialMode ||
                        _state == FieldState::GachaTutorialMode ||
                        (_state >= FieldState::MovementTutorialMode && _state <= FieldState::LikeTutorialMode);
    return isLive && !others->matchingInfo.IsMatching() && _uiFieldControlEnabled;
}

// Shortcuts must not fire while the player is typing in the chat, so key handling asks this first.
bool FieldMain::IsKeyControlEnabled() const { return !fieldContext.uiLogWindowController->HasFocusForKeyboard(); }

bool FieldMain::IsAbsorbed() const { return !IsKeyControlEnabled() || CameraManager::IsSnapCamera(); }

// Every status other than Minimum counts as open.
bool FieldMain::IsChatClosed() const {
    return fieldContext.uiLogWindowController->getChatStatus() == ChangingChatStatus::Minimum;
}

// Returns true when the key has started the chat input, so that the caller takes the input as
// used.
bool FieldMain::UpdateStartChatInput() {
    UILogWindowController& chat = *fieldContext.uiLogWindowController;
    if (!chat.IsStartChatInput() || !KeyConfig::ActionDown(KeyActionType::CommonStartChatInput))
        return false;
    chat.StartChatInput();
    return true;
}

// Handles at most one control per call. A step that returns true skips the ones after it,
// including the refresh of the screenshot button's visibility in UpdateScreenShot, which then
// waits for a later call.
bool FieldMain::UpdateWalkNormalUIControl() {
    if (IsScriptRun())
        return false;
    if (UpdateGroupControls())
        return true;
    // The test guards just the field buttons. VR, a plain screenshot and the chat key below still
    // work when it fails, for example while the player waits for a match.
    if (IsUIFieldControlEnabled() && UpdateFieldControls())
        return true;
    return UpdateVRButton() || UpdateScreenShot() || UpdateStartChatInput();
}

// A short push takes a screenshot, and a press of at least holdTime opens photo mode. With a
// pushing time of 0.35 the press counts as held; with 0.2 it falls through, and the pushed flag
// takes the screenshot below.
bool FieldMain::UpdateScreenShot() {
    LegacyUIIconButton& button = *uiCommon->screenShotButton;
    button.SetActive(IsChatClosed());
    constexpr float holdTime = 0.3f; // seconds until a long press opens photo mode
    const bool isHeld = (button.GetPushingFlag() || button.GetPushedFlag()) && button.GetPushingTime() >= holdTime;
    // In these states and during matching a long press isn't special: it falls through and takes a
    // plain screenshot once the pushed flag is set.
    if (isHeld && !others->matchingInfo.IsMatching() && _state != FieldState::Fishing && _state != FieldState::Mining &&
        _state != FieldState::Battle) {
        // The menu can decline to open, so the sound depends on its result.
        if (uiField->ShowCameraSnapMenu())
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        // Without this, the end of the same long press could also be taken as a short push and
        // trigger a screenshot.
        button.ClearPushedStatus();
        return false;
    }
    // The key works only where the button does: IsActive() reflects the SetActive() above, so an
    // open chat blocks both. Keyboard focus in the chat and photo mode block the key as well.
    const bool isKeyDown = !CameraManager::IsSnapCamera() && button.IsActive() && IsKeyControlEnabled() &&
                           KeyConfig::ActionDown(KeyActionType::CommonScreenshot);
    if (!button.GetPushedFlag() && !isKeyDown)
        return false;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    TransitionScreenshotMode(ScreenshotType::Default);
    return true;
}

// Refreshes the notice icons, buffs and wallet, then handles at most one pushed button. Returns
// true if the push was used, even where it opens nothing, as with the channel button in a group
// battle.
bool FieldMain::UpdateFieldControls() {
    uiField->PushNoticeIcon();
    uiField->UpdateFieldBuffList();
    UpdateWalletUI();
    const bool isQuestMenuEnabled = fieldContext.saveData->IsGlobalFlag(GlobalFlag::QuestMenuEnabled);
    // Achievements and missions need the quest menu flag and the current partner in the party.
    // Auto run and auto battle below need just the flag.
    const bool hasQuestMenu =
        isQuestMenuEnabled && fieldContext.saveData->IsPartyMember(fieldContext.saveData->GetPartner().id);
    if (isQuestMenuEnabled) {
        // This opens no menu, so it stays out of the table below and plays no sound here.
        if (uiField->uiAutoRunButton->getPushedFlag()) {
            leaderInput->OnPushedAutoRunButton();
            CheckAutoButtonView();
            return true;
        }
        // Auto battle is paused before the dialog opens, since the player has yet to confirm that
        // it should stop.
        if (uiField->uiAutoBattleButton->IsActive() && uiField->uiAutoBattleButton->GetPushedFlag()) {
            PlayOpen();
            PauseAutoBattle();
            sceneDirector.TransitionAutoBattleConfirm(ConfirmType::StopByUser);
            return true;
        }
    }

    // This has to come before the table, whose channel entry would open the menu for the same
    // push.
    if (fieldContext.groupBattleInfo.IsActive() && uiField->uiChannelButton->GetPushedFlag())
        return true; // the channel can't be changed in a group battle

    // One row of the table below. isPushed is read while the table is built, so the table has to
    // be built anew on each call; `open` runs just for the row that is chosen.
    struct Control {
        bool isPushed;
        std::function<void()> open;
    };
    const auto isNotice = [this](NoticeIconType type) { return uiField->GetNoticeIconPushedFlag(type); };
    // The returned lambda copies `page`, because it runs after openCommunity itself has returned.
    const auto openCommunity = [this](CommunityMenuMode page) {
        return [this, page] { sceneDirector.TransitionCommunityMenuMode(page); };
    };
    // The order of the rows is their priority. If the mail icon and the shop button are both
    // pushed, the mail row comes first, the friend talk page opens and the shop push isn't handled
    // in this call.
    const Control controls[] = {
        {hasQuestMenu && isNotice(NoticeIconType::Achievement),
         [this] { sceneDirector.TransitionAchieveMenuMode(false); }},
        {hasQuestMenu && isNotice(NoticeIconType::Mission), [this] { sceneDirector.TransitionMissionMenuMode(false); }},
        {isNotice(NoticeIconType::BondMsg), openCommunity(CommunityMenuMode::BondMessage)},
        {isNotice(NoticeIconType::BondQuestGroup), openCommunity(CommunityMenuMode::BondQuestGroup)},
        {isNotice(NoticeIconType::BondQuestPersonal), openCommunity(CommunityMenuMode::BondQuestPersonal)},
        {isNotice(NoticeIconType::Mail), openCommunity(CommunityMenuMode::FriendTalk)},
        {isNotice(NoticeIconType::Raid),
         [this] { sceneDirector.TransitionRaidRewardMenuMode(false, fieldContext.raidRewardAnnounceList.GetLast()); }},
        {uiField->uiIconMenu->GetPushedFlagPresentBox(), [this] { sceneDirector.TransitionPresentBoxMenuMode(false); }},
        {isNotice(NoticeIconType::Comeback), openCommunity(CommunityMenuMode::Comeback)},
        {uiField->uiChannelButton->GetPushedFlag(), [this] { sceneDirector.TransitionChannelChanegeMenuMode(); }},
        {uiField->uiDungeonExitButton->getPushedFlag(),
         [this] {
             // A player who is in an active group finder group gets that group's exit popup
             // instead of the ordinary exit menu.
             if (others->groupFinderInfoList.IsActive())
                 sceneDirector.TransitionGroupFinderPopupForContentExit(others->groupFinderInfoList);
             else
                 sceneDirector.TransitionDungeonExitMenuMode();
         }},
        {uiField->uiIconMenu->GetPushedFlagShop() || uiField->uiShopIcon->GetPushedFlag(),
         [this] { sceneDirector.TransitionWebShopMode(false, WebShopBootType::Gacha, 0); }},
        {uiField->uiShopBanner->GetPushedFlag(), [this] { OpenShopBanner(); }},
        {uiField->uiPanelMissionIcon->GetPushedFlag(), [this] { sceneDirector.TransitionPanelMissionMode(); }},
        {uiField->uiCampaignMenuIcon->GetPushedFlag(), [this] { sceneDirector.TransitionCampaignMenuMode(); }},
        {uiCommon->uiTemporaryRewardBoxButton->GetPushedFlag(),
         [this] { sceneDirector.TransitionTemporaryRewardBoxMenuMode(false); }},
        {uiCommon->uiRideStartButton->GetPushedFlag(), [this] { StartRide(); }},
        {uiField->uiRideHarvestIcon->GetPushedFlag(),
         [this] {
             uiField->uiRideHarvestIcon->PlaySuccessEffect();
             sceneDirector.TransitionRideHarvestMode(rideHarvestInfo);
         }},
    };
    for (const Control& control : controls)
        if (control.isPushed) {
            PlayOpen();
            control.open();
            return true;
        }
    // The housing buttons get their turn only when no row above was pushed, and their own result
    // tells the caller whether the input was used.
    return uiField->uiHousingRoomMenuButtons->Update(sceneDirector, others->roomLikeTargetList);
}

// Opens the page that belongs to the selected banner. Information leads to the help menu; the
// other categories lead to the web shop, along with the banner's view ID.
void FieldMain::OpenShopBanner() {
    const LegacyUIShopBanner& banner = *uiField->uiShopBanner;
    const ShopBannerCategory category = banner.GetSelectedBannerCategory();
    if (category == ShopBannerCategory::Information)
        return sceneDirector.TransitionHelpMenuMode(HelpType::Information);
    // Gacha is the fallback: a category that isn't listed here, including one added later, opens
    // that page. Gem, for example, fails the first two tests and gives GemShop.
    const WebShopBootType page = category == ShopBannerCategory::GoodsShop ? WebShopBootType::Shop
                                 : category == ShopBannerCategory::Change  ? WebShopBootType::Change
                                 : category == ShopBannerCategory::Gem     ? WebShopBootType::GemShop
                                                                           : WebShopBootType::Gacha;
    sceneDirector.TransitionWebShopMode(true, page, banner.GetSelectedViewId());
}

// Does nothing if the server's version has no rides. A running auto battle is stopped before the
// ride mode starts.
void FieldMain::StartRide() {
    if (!fieldContext.gameConfigData->IsNetworkVersionLater(Version::RideCharacterVer))
        return;
    if (fieldContext.userData->autoBattleData.IsRun())
        StopAutoBattleWithoutNotify();
    sceneDirector.TransitionRideStartMode();
}

// Works as a toggle: with VR off it switches to the type saved in the settings, and with any type
// active it switches back to None.
bool FieldMain::UpdateVRButton() {
    if (!uiCommon->uiVRButton->GetPushedFlag())
        return false;
    PlayOpen();
    // The saved value is cast here and compared with VRType::Off in UpdateVRButtonState, so the
    // numbers of the two enums have to stay in step.
    const auto chosen = static_cast<FieldStereoCameraType>(fieldContext.saveData->vrButtonType);
    const FieldStereoCameraType type =
        fieldStereoCameraType == FieldStereoCameraType::None ? chosen : FieldStereoCameraType::None;
    // If the saved type is None while VR is off, there is nothing to change, but the push is still
    // used up.
    if (type != fieldStereoCameraType)
        ChangeVRMode(type);
    return true;
}

void FieldMain::UpdateVRButtonState() {
    uiCommon->uiVRButton->SetActive(HasCornerButtons(fieldContext) &&
                                    fieldContext.saveData->vrButtonType != VRType::Off);
}

// Needs a leader, because leaderCharacter is dereferenced once the corner buttons are allowed.
void FieldMain::UpdateRideStartButtonState() {
    uiCommon->uiRideStartButton->SetActive(HasCornerButtons(fieldContext) && !leaderCharacter->IsBattle() &&
                                           fieldContext.userData->rideList.IsRideActive());
}

// The label offers to end the ride while the leader is mounted. Without a leader it shows the
// start text, so this can be called while no character is set.
void FieldMain::UpdateRideStartButtonText() {
    const bool isRiding = leaderCharacter && leaderCharacter->IsRideAttached();
    LegacyUIRawImageButton& button = *uiCommon->uiRideStartButton;
    button.SetText(fieldContext.messageResource->rideMessage.GetMessage(isRiding ? RideMsgNo::RIDE_BUTTON_END
                                                                                 : RideMsgNo::RIDE_BUTTON_START));
    // Only the colour shows that riding isn't allowed; the button is not deactivated here.
    button.SetTextColor(fieldContext.userData->rideList.IsRidingAllowed() ? UIGlobal::NORMAL_TEXT_COLOR_WHITE
                                                                          : UIGlobal::IMAGE_COLOR_GLAY);
}

void FieldMain::UpdateTemporaryRewardBoxButtonState() {
    uiCommon->uiTemporaryRewardBoxButton->SetActive(HasCornerButtons(fieldContext) &&
                                                    !fieldContext.groupBattleInfo.IsActive() &&
                                                    fieldContext.userData->temporaryRewardBox.HasRewardBox());
}

void FieldMain::HideDungeonExitButton() { uiField->SetShowDungeonExitButton(false); }
void FieldMain::CloseSidePanel() { uiField->uiImproveSidePanel->PopAll(); }
bool FieldMain::IsOpenSideMenu() const { return uiField && uiField->IsOpenSideMenu(); }

// Restarts the idle tracking and tells the mini map that the character is moving. uiField is
// tested because the HUD may not exist yet.
void FieldMain::ResetNeglectTime() {
    _world->neglectInfo = {};
    if (uiField)
        uiField->uiMiniMap->calledWhenCharacterMoving();
}

// Opens the dialog for a pending invitation, treasure map, present or reward. Returns true if it has opened one.
bool FieldMain::UpdateInvitations() {
    // A transition may decline to open anything, so the result comes from comparing _state with
    // this value, not from having called one.
    const FieldState before = _state;
    const auto knows = [&](std::int32_t version) {
        return fieldContext.gameConfigData->IsNetworkVersionLater(version);
    };
    // `auto` copies the entry, so it stays valid after Pop() has removed it from the list. The
    // list must not be empty, which the branches below test first.
    const auto take = [](auto& list) {
        auto info = list.GetTop();
        list.Pop();
        return info;
    };
    // The chain takes at most one entry per call. If a bond and a party invitation are both
    // waiting, the bond is offered now and the party invitation stays queued for a later call.
    if (others->bondInviteList.GetCount() > 0) {
        const BondInviteInfo invitation = take(others->bondInviteList);
        sceneDirector.AcceptInviteBondFromOPC(invitation.bondID, invitation.bondName);
    } else if (others->partyInviteList.GetCount() > 0) {
        const PartyInviteInfo invitation = take(others->partyInviteList);
        sceneDirector.TransitionPartyJoinMenuMode(invitation.characterName, invitation.partyId);
    } else if (const auto& cards = others->zephCardBattleInviteList;
               cards.GetCount() > 0 && _world->characterManager.GetUserById(cards.GetTop().characterID)) {
        // This branch is reached only if the inviter is among the characters on the map. Otherwise
        // the invitation stays in the list and the follower test gets its turn.
        const ZephCardBattleInviteInfo invitation = take(others->zephCardBattleInviteList);
        sceneDirector.AcceptInviteZephCardBattleFromOPC(invitation.characterID, invitation.gameRule);
    } else if (others->communityFollowerList.GetCount() > 0 && knows(Version::CommunityFollowVer)) {
        sceneDirector.TransitionCommunityComfirmFollower(take(others->communityFollowerList));
    }
    if (_state != before)
        return true;
    TreasureHuntInfo& treasures = fieldContext.treasureHuntInfo;
    // The data can be missing even though an ID was present. Then no dialog opens, and the checks
    // below still run.
    if (treasures.HasOtherTreasureMapId() && knows(Version::TreasureHuntVer))
        if (const auto* map = treasures.PopOtherTreasureMapData(*fieldContext.masterDatas))
            sceneDirector.TransitionTreasureHuntMap(*map);
    // _state is tested again because the treasure map may have opened just now, and a second
    // dialog must not cover it.
    if (_state == before && others->surpriseItemPresentList.GetTop())
        sceneDirector.TransitionSurpriseItemPresentMenuMode();
    // Reward notifications are the least urgent: they also wait until the field buttons are
    // enabled and no group is being matched.
    if (_state == before && IsUIFieldControlEnabled() && !IsGroupFinderMatching() &&
        fieldContext.userData->temporaryRewardBox.HasNotification())
        sceneDirector.TransitionTemporaryRewardBoxMenuModeForAddRewardNotification();
    return _state != before;
}

// Unread messages

void FieldMain::UpdateFriendUnreadMsg(std::int32_t friendId, std::int32_t count) {
    // Counts for someone who is not in the friend list are dropped.
    FriendListDataElement* contact = fieldContext.userData->friendListData.GetFriendData(friendId);
    if (!contact)
        return;
    // The sound is for new messages only: a change from 3 to 5 plays it, while one from 5 to 0 is
    // silent.
    if (contact->UnReadNum < count)
        SoundManager::PlaySE(SoundConstant::SE_UI_NOTICE_ICON);
    contact->UnReadNum = count;
    fieldContext.updateMailNoticeIcon = fieldContext.updateMailNoticeFriendList = true;
}

void FieldMain::UpdateBondUnreadMsg(std::int32_t bondId, std::int32_t count) {
    ActiveBondData& bond = fieldContext.userData->activeBondData;
    // Unlike the friend version, an unchanged count returns early here and requests no refresh of
    // the icon.
    if (bond.activeBondID != bondId || bond.unReadMsg == count)
        return;
    if (count > bond.unReadMsg)
        SoundManager::PlaySE(SoundConstant::SE_UI_NOTICE_ICON);
    bond.unReadMsg = count;
    fieldContext.updateBondMsgNoticeIcon = true;
}

} // namespace game
