/*
 * Runs a fishing session as a state machine: choose a bait, wait for a bite, strike, fight, wait
 * for the server's answer, then show the results. UpdateMenu advances the timed states, while
 * taps, keys and received events trigger the other changes. FishResultCalculator holds the reward
 * and size from the bite to the result panel, and FishingStage plays the matching motions. Many
 * handlers check _state first, because input and events can arrive at any time. Widget layout and
 * button hints also depend on _state, so it is set before they are refreshed.
 */
#include "field/fishing/FishingMain.h"

#include "app/GlobalData.h"
#include "character/runtime/Character.h"
#include "core/asset/IResource.h"
#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FishingMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Random.h"
#include "engine/app/Screen.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/Template.h"
#include "field/FieldMain.h"
#include "field/FieldResource.h"
#include "field/MapManager.h"
#include "field/fishing/FishingStage.h"
#include "field/fishing/UIFishingResult.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/SidePanelLayout.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "platform/effect/IEffect.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

#include <algorithm>

namespace game {
namespace {

using Reward = FishResultCalculator::RewardType;
using FishingHint = LegacyUIMenuInputButtonHintType;

constexpr float kCheerTime = 0.3f; // seconds from the start of the fight in which the partner can cheer

UICanvas& GetFishingCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

std::int32_t FindFishingDropId(const MasterDatas& masterDatas, std::int32_t fishingPointId, float hour) {
    const std::int32_t now = static_cast<std::int32_t>(GetTimeOfDay(hour));
    // The first row whose flags include the current time of day wins, so the order of the rows
    // matters if their times overlap. Without a match the drop ID is 0.
    for (const FishingPointData& point : masterDatas.masterFishingPointData->GetListByFishingPointId(fishingPointId))
        if (point.dayNightCycleFlags & now)
            return point.fishingDropId;
    return 0;
}

} // namespace

FishingMain::FishingMain() = default;
FishingMain::~FishingMain() { Destroy(); }

void FishingMain::Start(const FieldContext& fieldContext, const std::shared_ptr<Character>& partner,
                        const FishingData& place) {
    Start(fieldContext, partner, place, fieldContext.saveData->configData.GetInputControlType());
}

void FishingMain::Start(const FieldContext& fieldContext, const std::shared_ptr<Character>& partner,
                        const FishingData& place, InputControlType control) {
    // Touch players get a side menu button for the bait list, while keyboard and gamepad players
    // get a selection cursor in CreateWidgets.
    _isTouch = control == InputControlType::Touchscreen;
    _place = &place;
    _fishingDropId =
        FindFishingDropId(*fieldContext.masterDatas, place.fishingPointId, fieldContext.GetCurrentDayNightTime());
    _stage = std::make_unique<FishingStage>(fieldContext, partner, place);
    GlobalData::fieldResource->LoadGuideEffect();
    if (_isTouch)
        AddButton(1, SideMenuIcon::General,
                  fieldContext.messageResource->fishingMessage.GetMessage(FishingMsgNo::FISHING_BAIT));
    Open(fieldContext);
}

// Needs the stage that Start creates. Asking for the guide effect again here only polls the load
// that Start began, and CreateGuide later relies on it being finished.
bool FishingMain::IsReady() { return _stage->IsReady() && GlobalData::fieldResource->LoadGuideEffect()->IsReady(); }

// Choosing the bait

void FishingMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _stage->ShowRod();
    _overlay.emplace(context, _isTouch);
    // Gives the overlay a way to bring back the hints that belong to the current state.
    _overlay->restoreHints = [this] { ShowHints(); };
    _uiItemList = std::make_unique<LegacyUIItemList>(GetFishingCanvas(), *context.messageResource, *context.masterDatas,
                                                     *context.uiCreator);
    _uiItemList->SetSortType(context.saveData->itemSortType);
    _uiItemList->pointerUpCallBack = [this](const UIItemListData& row, LegacyUIItemList::PushedButtonType) {
        OnPointerUpItemList(row);
    };
    _uiItemList->UpdateItemList(LegacyUIItemList::ListType::Fishing, *context.saveData, context.userData->inventory,
                                *context.gameConfigData, context.mapManager->mapId);
    _uiItemList->StartOpenAnimation();
    _uiFishingResult = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIFishingResult>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_RESULT),
                                          context.messageResource->fishingMessage, *context.uiCreator));
    // The panel stays suspended until PlayResultCutIn fills it with the catch.
    _uiFishingResult->setSuspendImmediately();
    CreateGuide();
    if (_isTouch) {
        SelectButton(1);
    } else {
        InitInputNavigation();
        _uiItemList->SetListViewDefaultSelectCursorAndScroll();
        _uiItemList->SetListViewShowSelectCursor(true);
    }
    ShowHints();
}

void FishingMain::OnPointerUpItemList(const UIItemListData& row) {
    const FieldContext& context = GetFieldContext();
    const FishingBaitData* const bait = context.masterDatas->masterFishingBaitData->GetById(row.masterData->id);
    // A row can still be released after a bait was chosen, and a second GameStart would restart
    // the wait with another bait.
    if (_state != StateId::Select)
        return;
    // Items that are no bait at all and baits of a group not allowed at this place end in the same
    // popup.
    if (bait && FishingUtil::IsBaitAllowed(_fishingDropId, bait->groupId, *context.masterDatas))
        return GameStart(row.uniqueData->uniqueId, *bait);
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const Message& texts = context.messageResource->fishingMessage;
    _overlay->ShowPopupOk(texts.GetMessage(FishingMsgNo::FISHING_BAIT_NOT_ALLOWED_ALERT_TITLE),
                          texts.GetMessage(FishingMsgNo::FISHING_BAIT_NOT_ALLOWED_ALERT_CONTENT));
}

void FishingMain::GameStart(std::int64_t baitUniqueId, const FishingBaitData& bait) {
    _useUniqueItemId = baitUniqueId;
    _baitGroupId = bait.groupId;
    // One random number serves twice: it sets the wait, for example 3500 ms as 3.5 seconds, and
    // Bite passes it to the lottery, so the length of the wait is also an input to the draw.
    _lotteryTimeMs = engine::Random::Range(bait.hitTimeMsMin, bait.hitTimeMsMax);
    _remainedWaitHitTime = static_cast<float>(_lotteryTimeMs) / 1000;
    GetFieldContext().uiField->uiImproveSidePanel->PopAll();
    _uiItemList->StartCloseAnimation();
    // DestroyWidgets enables the emotions again, whichever way the session ends.
    GetFieldContext().uiLogWindowController->SetEnableEmotion(false);
    GetFieldContext().uiLogWindowController->Show(true);
    _stage->PlayCast();
    _state = StateId::FishingGameWaitHit;
    ShowHints();
}

// Updates per frame

void FishingMain::UpdateMenu() {
    const float deltaTime = engine::Time::GetDelta();
    if (_state == StateId::Select)
        _stage->UpdatePartnerWalk(deltaTime);
    // Relies on the declaration order of StateId: the states between these two must be the ones in
    // which the results are shown.
    if (_state >= StateId::ResultCutIn && _state <= StateId::DictionaryUpdate && IsCaught())
        _stage->UpdatePartnerFishingSuccessMotion();
    _uiItemList->Update();
    // When the overlay or a screenshot holds the menu, neither keys nor the timers below advance,
    // so no waiting or striking time is lost. While the bait is being chosen, the screenshot
    // update isn't called at all.
    if (!_overlay->Update() || (_state != StateId::Select && GetFieldContext().field->UpdateScreenShot()))
        return;
    // Runs before the switch, so a key that changes the state takes effect in the same frame. A
    // strike by key, for example, is followed at once by the first UpdateFight.
    UpdateKeys();
    switch (_state) {
        case StateId::FishingGameWaitHit:
            return UpdateWaitHit(deltaTime);
        case StateId::FishingGameHitting:
            return UpdateHitting(deltaTime);
        case StateId::FishingGameFight:
            return UpdateFight(deltaTime);
        case StateId::WaitResultCutIn:
            // Waits for the model of the catch as well as for the motion, since the cut-in
            // presents it.
            if (_stage->IsMotionOver() && _stage->IsFishedAvatarReady())
                PlayResultCutIn();
            return;
        case StateId::ResultCutIn:
        case StateId::DictionaryUpdate:
            // The banner exists by now, because Bite creates it at the latest.
            if (_uiBanner->GetPushedFlag())
                Acknowledge();
            return;
        case StateId::WaitFishingCancel:
            if (_stage->IsMotionOver())
                Close();
            return;
        default:
            return;
    }
}

bool FishingMain::OnPointerClick(engine::Vector2 point) {
    if (!IsOpen())
        return false;
    switch (_state) {
        case StateId::FishingGameWaitHit:
            // Only a tap that hooks a character counts as handled. A tap anywhere else, the
            // partner included, reels the line in.
            if (TouchCharacter(point))
                return true;
            OnFishingGameWaitHitCancel();
            return false;
        case StateId::FishingGameHitting: {
            const engine::Vector2 guide = GetGuidePosition();
            // The tap's y runs opposite to the guide's, hence 1 - guide.y. On a 1920 x 1080 screen
            // the target is at (1440, 540), so a tap at (1500, 500) gives a gap of (60, -40).
            Hit({point.x - guide.x * static_cast<float>(engine::Screen::GetWidth()),
                 point.y - (1 - guide.y) * static_cast<float>(engine::Screen::GetHeight())});
            // Hit has already switched to the fight, so this tap is judged by the rules of the
            // fight. If it lands on the partner, Cheer still refuses it, because no fighting time
            // has passed yet.
            return TouchCharacter(point);
        }
        case StateId::FishingGameFight:
            return TouchCharacter(point);
        default:
            return false;
    }
}

// Returns true only if the tap hooked a character, which also closes the menu. The partner can't
// be hooked; tapping them during the fight makes them cheer.
bool FishingMain::TouchCharacter(engine::Vector2 point) {
    const std::shared_ptr<Character> character = _stage->GetTouchedCharacter(point);
    const bool isFight = _state == StateId::FishingGameFight;
    if (!character)
        return false;
    if (character == _stage->GetPartner()) {
        if (isFight)
            Cheer();
        return false;
    }
    // During the fight persons are left alone, so a tap meant for the partner can't end the
    // session by hooking a bystander.
    if ((isFight && character->IsPerson()) || !_stage->Hook(*character))
        return false;
    Close();
    return true;
}

// Waiting for a bite

void FishingMain::UpdateWaitHit(float deltaTime) {
    // The flag makes the splash play once, after the cast motion. The wait for the bite counts
    // from GameStart and thus includes the cast.
    if (!_isInWater && _stage->IsMotionOver()) {
        _isInWater = true;
        _stage->PlayTouchWater();
    }
    _remainedWaitHitTime -= deltaTime;
    if (_remainedWaitHitTime <= 0)
        Bite();
}

void FishingMain::OnFishingGameWaitHitCancel() {
    // UpdateMenu closes the menu once the line is reeled in. Nothing is sent to the server on this
    // path.
    _state = StateId::WaitFishingCancel;
    _stage->PlayReelIn();
}

void FishingMain::Bite() {
    const FieldContext& context = GetFieldContext();
    const FishingDropData* const drop = FishingUtil::Lottery(_fishingDropId, _baitGroupId, _lotteryTimeMs,
                                                             *context.masterDatas, context.userData->inventory.bag);
    // The lottery may draw nothing. The player can still strike and fight then, but the reward is
    // None and the attempt is sent with catch ID 0.
    _rewardId = drop ? drop->rewardId : 0;
    // The calculator needs the full time as a divisor in CalcSize, while the other copy counts
    // down.
    _fishResultCalc.hittingTime = _remainedHittingTime = FishingUtil::BaseHittingTime;
    _fishResultCalc.SetReward(drop ? drop->dropCategory : FishingDropCategory::None, _rewardId, *context.masterDatas);
    // Set before the banner and hints, which are placed and chosen according to the state.
    _state = StateId::FishingGameHitting;
    SoundManager::PlaySE(SoundConstant::SE_FISHING_HIT);
    ShowBanner(Banner::Hit);
    ShowGuide(true);
    // Comes after SetReward, whose result decides what is on the hook.
    _stage->CreateFishedAvatar(_fishResultCalc);
    ShowHints();
}

void FishingMain::UpdateHitting(float deltaTime) {
    if (_guideButton->getPushedFlag()) {
        // Converts UI units to the screen pixels that CalcSize expects. With a screen 1920 pixels
        // wide and a UI width of 960, the factor is 2, so a press 30 units off the centre is 60
        // pixels off.
        const float pixel = static_cast<float>(engine::Screen::GetWidth()) /
                            static_cast<float>(UIGlobal::uiScreen->getCoords().getWidth());
        return Hit({static_cast<float>(_guideButton->getPointerX() - _guideButton->getX()) * pixel,
                    static_cast<float>(_guideButton->getPointerY() - _guideButton->getY()) * pixel});
    }
    _remainedHittingTime -= deltaTime;
    if (_remainedHittingTime > 0)
        return;
    ShowGuide(false);
    HideBanner();
    // Too late to strike: the reward is dropped, so Land will show a failure. The attempt is still
    // sent, with the bait but without a catch, and the session continues with the server's answer.
    _fishResultCalc.SetRewardFailed();
    SendTryFishing(0, 0);
}

// Fight

void FishingMain::Hit(engine::Vector2 gap) {
    HideBanner();
    ShowGuide(false);
    // CalcSize has to come first, since PreCalcSize works with the factors it stores.
    _fishResultCalc.CalcSize(gap.x, gap.y, _remainedHittingTime);
    _fishSize = _fishResultCalc.PreCalcSize();
    // Larger fish fight longer, up to the maximum. Treasures and enemies have size 0 and so get
    // just the base time. The total is kept beside the countdown because UpdateFight derives the
    // elapsed time from both.
    _remainedFightingTime = _fightingTime =
        std::min(_fishSize * FishingUtil::SizeToFightTimeRate + FishingUtil::BaseFightTime, FishingUtil::MaxFightTime);
    _remainedPartnerCheerTapTime = kCheerTime;
    _stage->PlayFight();
    _state = StateId::FishingGameFight;
    ShowHints();
}

void FishingMain::UpdateFight(float deltaTime) {
    // Passes the elapsed time: with a total of 5 seconds and 3.5 left, that is 1.5.
    _stage->UpdateFight(_fightingTime - _remainedFightingTime, _fishSize);
    _remainedPartnerCheerTapTime -= deltaTime;
    _remainedFightingTime -= deltaTime;
    if (_remainedFightingTime > 0)
        return;
    // The cheer counts only now. It changes the final size but not the length of the fight, which
    // was fixed at the strike.
    _fishSize = _fishResultCalc.CalcFinalSize(_partnerCheerCount);
    // An Empty reward passes this test and sends its ID, although IsCaught later treats it as a
    // failure. Enemies are reported as no catch.
    const bool isCatch = _fishResultCalc.rewardType != Reward::None && _fishResultCalc.rewardType != Reward::Enemy;
    SendTryFishing(isCatch ? _rewardId : 0, isCatch ? static_cast<std::int32_t>(_fishSize) : 0);
}

// Makes the partner cheer, once in each fight, and only within its first kCheerTime seconds.
void FishingMain::Cheer() {
    // The upper bound refuses a cheer until UpdateFight has run once, so the tap that strikes
    // can't also cheer.
    if (_remainedPartnerCheerTapTime <= 0 || _remainedPartnerCheerTapTime >= kCheerTime)
        return;
    // Uses up the time window, which is what limits the partner to one cheer.
    _remainedPartnerCheerTapTime = 0;
    ++_partnerCheerCount;
    _stage->PlayCheer();
}

// Server communication

void FishingMain::SendTryFishing(std::int32_t catchId, std::int32_t size) {
    const FieldContext& context = GetFieldContext();
    context.sendBuffer->SendTryFishing(_useUniqueItemId, catchId, size, _place->fishingId, _fishingDropId,
                                       *context.gameConfigData);
    // The inventory handlers accept events only in this state.
    _state = StateId::WaitTryFishing;
    _overlay->StartConnection();
}

void FishingMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&FishingMain::OnRecvInventoryUpdateEvent, &FishingMain::OnRecvFishingDiaryInfo>(event);
}

void FishingMain::OnRecvInventoryUpdateEventForDiffTradeData(const TradeData& gained, const TradeData& lost) {
    // The trade data must arrive before the inventory update that calls Land, because the state
    // changes there and later data would be ignored. ShowReward displays both lists.
    if (_state != StateId::WaitTryFishing)
        return;
    _inventoryDiffTradeGet = gained;
    _inventoryDiffTradeLose = lost;
}

void FishingMain::OnRecvFishingDiaryInfo(const FishingDiaryInfoEvent& event) {
    // The copy is kept until the reward has been confirmed, when ShowDictionaryUpdate needs it. A
    // TryFishing answer requires nothing here, and any other operation ends the session.
    if (event.Operation == FishingOperationCode::FishingDiaryInfo)
        _updateDiaryPacket = std::make_unique<FishingDiaryInfoEvent>(event);
    else if (event.Operation != FishingOperationCode::TryFishing)
        Close();
}

void FishingMain::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    if (_state != StateId::WaitTryFishing)
        return;
    const FieldContext& context = GetFieldContext();
    _overlay->EndConnection();
    context.uiLogWindowController->Show(false);
    // With a full bag the catch is neither landed nor shown; confirming the popup closes the menu.
    if (event.responseCode == InventoryUpdateResponseCode::BagIsFull)
        return _overlay->ShowPopupOk(
            "", context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL),
            [this] { Close(); });
    // Any other error turns the catch into a miss, so the player sees a normal failure instead of
    // a fish that wasn't granted.
    if (event.responseCode != InventoryUpdateResponseCode::Success)
        _fishResultCalc.SetRewardFailed();
    Land();
}

bool FishingMain::IsCaught() const {
    return _fishResultCalc.rewardType == Reward::Fish || _fishResultCalc.rewardType == Reward::Treasure;
}

void FishingMain::Land() {
    const Reward reward = _fishResultCalc.rewardType;
    // An Empty reward is pulled out of the water like a catch, yet gets the failure banner and
    // sound. An enemy gets the success sound but no banner.
    if (reward == Reward::None)
        _stage->PlayFishedFail();
    else
        _stage->PlayFishedOut();
    if (reward == Reward::Fish)
        _stage->SendFishSizeChat(_fishResultCalc.fishName, static_cast<std::int32_t>(_fishSize),
                                 _fishResultCalc.speciesSize);
    if (reward != Reward::Enemy)
        ShowBanner(IsCaught() ? Banner::Success : Banner::Failure);
    SoundManager::PlaySE(IsCaught() || reward == Reward::Enemy ? SoundConstant::SE_FISHING_SUCCESS
                                                               : SoundConstant::SE_FISHING_FAIL);
    _state = StateId::WaitResultCutIn;
}

void FishingMain::PlayResultCutIn() {
    const FieldContext& context = GetFieldContext();
    const FieldMessageResource& texts = *context.messageResource;
    if (_fishResultCalc.rewardType == Reward::Enemy) {
        // Nothing is shown for an enemy; its ID stays in this public result after the menu closes.
        enemyId = _fishResultCalc.enemyId;
        return Close();
    }
    _stage->PlayResultCutIn(_fishResultCalc, _fishSize);
    if (_fishResultCalc.rewardType == Reward::Fish) {
        _uiFishingResult->SetTextExplanation(
            _fishResultCalc.fishName, _fishResultCalc.rarity, _fishResultCalc.awakenType,
            FishingUtil::Sizemm(static_cast<std::int32_t>(_fishSize), texts.fishingDictionaryMessage));
        _uiFishingResult->showFish();
    } else if (_fishResultCalc.rewardType == Reward::Treasure) {
        // A treasure is shown under a general name with its rarity. The items themselves appear in
        // the trade window of ShowReward.
        _uiFishingResult->SetTextExplanation(texts.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_TREASURE_POINT_NAME),
                                             _fishResultCalc.rarity, _fishResultCalc.awakenType, "");
        _uiFishingResult->showItem();
    } else {
        _uiFishingResult->SetTextExplanation(texts.fishingMessage.GetMessage(FishingMsgNo::FISH_MISS), 0, {}, "");
        _uiFishingResult->ShowMiss();
    }
    _state = StateId::ResultCutIn;
    ShowHints();
}

// Confirming the results

void FishingMain::Acknowledge() {
    HideBanner();
    _uiFishingResult->setSuspendImmediately();
    // Only a catch leads on to the reward window. A miss ends here, as does the dictionary notice,
    // which comes last.
    if (_state == StateId::ResultCutIn && IsCaught())
        ShowReward();
    else
        Close();
}

void FishingMain::ShowReward() {
    _state = StateId::CheckReward;
    // Both callbacks lead to the dictionary notice, so it follows however the window is left.
    _overlay->BeginNotice().ShowTradeConfirm(
        TradeType::FishingReward, _inventoryDiffTradeGet, _inventoryDiffTradeLose, [this] { ShowDictionaryUpdate(); },
        [this] { ShowDictionaryUpdate(); });
}

void FishingMain::ShowDictionaryUpdate() {
    if (!_updateDiaryPacket)
        return Close();
    // Must precede ShowBanner, because LocateObjects centres the banner only in this state.
    _state = StateId::DictionaryUpdate;
    ShowBanner(_updateDiaryPacket->category == FishingDiaryInfoEvent::FishingInfoCategory::SignUpByFish
                   ? Banner::Registered
                   : Banner::Record);
}

// Widgets

void FishingMain::CreateGuide() {
    _guideEffect = std::make_shared<UIWrapEffect>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT));
    _guideEffect->setPrefab(
        std::dynamic_pointer_cast<const engine::Template>(GlobalData::fieldResource->LoadGuideEffect()->GetResource()));
    UIGlobal::uiManager->instantiateAndAdd(_guideEffect);
    _guideButton = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIWrapButton>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT)));
    _guideButton->setSize(160, 160);
    _guideButton->setColliderPriority(UIWrapButton::HIGH);
    _guideButton->setActionByKeyDown(true);
    ShowGuide(false);
}

void FishingMain::ShowGuide(bool isShown) {
    _guideEffect->resumeOrSuspend(isShown);
    _guideButton->resumeOrSuspend(isShown);
}

engine::Vector2 FishingMain::GetGuidePosition() const {
    // Fractions of the screen size: right of the centre in landscape, below it in portrait.
    // LocateObjects and OnPointerClick both use them, so the drawn target and the measured gap
    // agree.
    return engine::Screen::GetWidth() > engine::Screen::GetHeight() ? engine::Vector2{0.75f, 0.5f}
                                                                    : engine::Vector2{0.5f, 0.75f};
}

void FishingMain::ShowBanner(Banner banner) {
    if (!_uiBanner) {
        _uiBanner =
            std::make_unique<LegacyUIRawImageButton>(LegacyUIRawImage::ImageType::Normal, *GetFieldContext().uiCreator);
        _uiBanner->SetParent(GetFishingCanvas().getTransform());
    }
    const bool isNotice = banner == Banner::Registered || banner == Banner::Record;
    _uiBanner->SetAnchor(isNotice ? RectTransformAnchor::Center : RectTransformAnchor::Left | RectTransformAnchor::Top);
    // The enum value selects a row of the image, each 48 pixels high: value 2 starts at y = 96.
    // Reordering Banner would show the wrong texts.
    _uiBanner->baseImage.SetPart(UIResource::IMG_012_LOCALIZE, 0, static_cast<std::int32_t>(banner) * 48, 512, 48);
    _uiBanner->SetSize(isNotice ? 512 : 1024, isNotice ? 48 : 96);
    _uiBanner->SetActive(true);
    // The banner's collider covers the whole screen, so during a bite it has to be off or it would
    // compete with the strike.
    _uiBanner->SetEnableControl(banner != Banner::Hit);
    LocateObjects();
}

void FishingMain::HideBanner() {
    if (_uiBanner)
        _uiBanner->SetActive(false);
}

void FishingMain::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const auto width = static_cast<float>(coords.getWidth()), height = static_cast<float>(coords.getHeight());
    const float hintHeight = _overlay->LocateObjects();
    LocateBesideSidePanel(*_uiItemList, hintHeight);
    const auto guideX = static_cast<std::int32_t>(GetGuidePosition().x * width),
               guideY = static_cast<std::int32_t>(GetGuidePosition().y * height);
    _guideEffect->setPosition(guideX, guideY);
    _guideButton->setPosition(guideX, guideY);
    if (!_uiBanner)
        return;
    engine::Vector2 place, middle; // the banner's position, and the screen's centre relative to it
    if (_state != StateId::DictionaryUpdate) {
        // For a UI of 1280 x 720 with left and top at 0, the place is (200, -150) outside the bite
        // and the middle is (440, -210). That offset moves the full-screen collider back over the
        // screen, so a tap anywhere confirms.
        place = {coords.getLeftX() + (_state == StateId::FishingGameHitting ? 100.f : 200.f), -150 - coords.getTopY()};
        middle = {width / 2 - place.x, -height / 2 - place.y};
    }
    _uiBanner->SetPosition(place.x, place.y);
    _uiBanner->SetColliderSize(width, height);
    _uiBanner->SetColliderOffSet(middle);
}

void FishingMain::SetWidgetsEnabled(bool enabled) {
    // Enabling widgets again must not revive those that the current state keeps off, so both
    // conditions are combined.
    _uiItemList->SetEnableControl(enabled && _state == StateId::Select);
    if (_uiBanner)
        _uiBanner->SetEnableControl(enabled && _state != StateId::FishingGameHitting);
}

void FishingMain::StartCloseAnimation() {
    // The list is already closed if a bait was chosen, as GameStart closes it.
    if (_uiItemList->IsOpen())
        _uiItemList->StartCloseAnimation();
    HideBanner();
    _overlay->Close();
}

bool FishingMain::IsAnimation() const { return _uiItemList->IsAnimation(); }

void FishingMain::DestroyWidgets() {
    GetFieldContext().uiLogWindowController->SetEnableEmotion(true);
    _overlay.reset();
    _uiItemList->Destroy();
    _uiFishingResult->setDestroyImmediately();
    _guideEffect->setDestroyImmediately();
    _guideButton->setDestroyImmediately();
    // There is no banner if the session ended before a bite.
    if (_uiBanner)
        _uiBanner->Destroy();
    _stage.reset();
}

// Keyboard and gamepad

void FishingMain::InitInputNavigation() {
    const auto move = [this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (_state == StateId::Select)
            _uiItemList->InputNavigationMove(event);
    };
    const auto cancel = [this] {
        // Reports the key as unused in all other states, so only a waiting line is reeled in by
        // it.
        if (_state != StateId::FishingGameWaitHit)
            return false;
        OnFishingGameWaitHitCancel();
        return true;
    };
    const auto cheer = [this] {
        // The key has no target, so the presence of a partner is checked here. For taps,
        // TouchCharacter does this by comparing the characters.
        if (_state == StateId::FishingGameFight && _stage->GetPartner())
            Cheer();
    };
    SetKeys({.move = move, .submit = [this] { OnInputNavigationSubmit(); }, .cancel = cancel, .context1 = cheer});
}

void FishingMain::OnInputNavigationSubmit() {
    switch (_state) {
        case StateId::Select:
            return _uiItemList->InputNavigationSubmit();
        case StateId::FishingGameWaitHit:
            return OnFishingGameWaitHitCancel();
        case StateId::FishingGameHitting:
            // A key strike has no position and counts as a gap of zero, which is perfect aim. Its
            // size then depends only on the timing and the random factor.
            return Hit({});
        case StateId::ResultCutIn:
        case StateId::DictionaryUpdate:
            return Acknowledge();
        default:
            return;
    }
}

void FishingMain::ShowHints() {
    constexpr MenuButtonHint fish{FishingHint::MenuConfirm, &FieldMessageResource::fishingMessage,
                                  FishingMsgNo::FISHING_BUTTON_HINT_FISH};
    if (_state == StateId::Select)
        _overlay->SetHints({{FishingHint::MenuConfirm, &FieldMessageResource::itemMenuMessage,
                             ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_USE},
                            MenuButtonHints::Back});
    else if (_state == StateId::FishingGameWaitHit || _state == StateId::FishingGameHitting)
        _overlay->SetHints({fish.EnabledIf(_state == StateId::FishingGameHitting)});
    else if (_state == StateId::FishingGameFight)
        _overlay->SetHints({});
    else
        _overlay->SetHints({MenuButtonHints::Confirm});
}

} // namespace game
