/*
 * Plays blackjack against the server as a state machine. Update advances the animations and the
 * dialog, then runs the handler of the current state. Handlers send requests, and
 * OnRecvCasinoBlackjackEvent moves the game on when the answer arrives; _lockControl keeps a turn
 * from sending a second request in between. Resources load while the screen fades out, and the
 * table is built from them afterwards, so _table is null before StateEnter has finished and again
 * after StateRelease. The stake is kept in the table's chip place.
 */
#include "menus/casino/blackjack/BlackjackGame.h"

#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "camera/activity/CameraBlackjack.h"
#include "core/asset/IResource.h"
#include "core/const/SceneConstants.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "field/FieldContext.h"
#include "field/FieldResource.h"
#include "menus/casino/CasinoResourceCaches.h"
#include "menus/casino/LegacyUICasinoBetMenu.h"
#include "menus/casino/LegacyUICasinoExitButton.h"
#include "menus/casino/LegacyUICasinoMedalHeader.h"
#include "menus/casino/blackjack/BlackjackHand.h"
#include "menus/casino/blackjack/BlackjackResultEffectManager.h"
#include "menus/casino/blackjack/LegacyUIBlackjackChipPlace.h"
#include "menus/casino/blackjack/LegacyUIBlackjackMainMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/CasinoMessages.h"
#include "platform/Hardware.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <algorithm>
#include <limits>
#include <utility>

namespace game {
namespace {

using TableButton = LegacyUIBlackjackMainMenu::ButtonID;
using TableMode = LegacyUIBlackjackMainMenu::MenuMode;

constexpr float fadeTime = 0.5f; // seconds

// Returns the distance from the bottom edge to the centre of the betting area.
std::int32_t GetBetAreaHeight() { return Hardware::IsLandscape() ? 173 : 260; }

} // namespace

// Holds what has to be loaded before a table can be built. Construction starts the loading, and
// StateEnter polls IsLoadEnd until everything is there.
struct BlackjackGame::Resources {
    explicit Resources(const FieldContext& context) : ui(context), effect(context) {
        SoundManager::LoadBankSE(SoundBankNumber::CASINO);
    }
    ~Resources() {
        // Balances the Load of the table model, as the next line does for the sound bank. The
        // guide effect was obtained from the field's resources and isn't unloaded here.
        ResourceManager::Unload(table);
        SoundManager::UnloadBank(SoundBankNumber::CASINO);
    }
    bool IsLoadEnd() const {
        return cards.IsLoadEnd() && chips.IsLoadEnd() && ui.IsLoadEnd() && effect.IsLoadEnd() && table->IsReady() &&
               guide->IsReady() && SoundManager::IsReadyBank(SoundBankNumber::CASINO);
    }

    CasinoUIResourceCache ui; // created first, since chips use its sprites
    CasinoCardResourceCache cards;
    CasinoBetChipResourceCache chips;
    BlackjackResultEffectManager effect;
    const std::shared_ptr<IResource> table = ResourceManager::Load("models/gimmick/casinoblackjacktable_1"),
                                     guide = GlobalData::fieldResource->LoadGuideEffect();
};

// The scene objects and widgets of a running game. It must be built after Resources::IsLoadEnd
// returns true, because the constructor uses the loaded table and guide straight away.
struct BlackjackGame::Table {
    Table(const FieldContext& context, const Resources& resources)
        : stage(context),
          playerHand(context, resources.cards, CasinoBlackjackActionType::Player),
          dealerHand(context, resources.cards, CasinoBlackjackActionType::Dealer),
          betMenu(context, resources.ui),
          mainMenu(context),
          chipPlace(context, resources.chips),
          medalHeader(context),
          exitButton(context, GetCanvas()),
          betButton(*context.uiCreator),
          guideEffect(std::make_shared<UIWrapEffect>(GetCanvas())) {
        // If the resource isn't a template, the model stays empty and the game goes on without it,
        // which is why the destructor tests the reference.
        if (const auto prefab = std::dynamic_pointer_cast<const engine::Template>(resources.table->GetResource())) {
            model = &engine::SceneObject::Instantiate(*prefab);
            model->SetLayerInChildren(LayerNumber::Gimmick);
            model->GetTransform().SetLocalPosition(BLACKJACK_TABLE_POSITION);
            model->GetTransform().SetLocalEulerAngles({0, 180, 0});
        }
        betButton.SetParent(GetCanvas().getTransform());
        betButton.baseImage.SetImage(resources.ui.GetResource(CasinoUIResourceCache::Type::Localize));
        betButton.baseImage.SetUVPixel(0, 0, 1024, 64);
        betButton.SetSize(1024, 64);
        // The tap area is set apart from the image: the picture is a strip of 1024 by 64, while
        // taps count in a square of 250.
        betButton.SetColliderSize(250, 250);
        guideEffect->setPrefab(std::dynamic_pointer_cast<const engine::Template>(resources.guide->GetResource()));
        UIGlobal::uiManager->instantiateAndAdd(guideEffect);
        LocateObjects();
        CameraManager::SetBlackjackCamera(false);
        CameraManager::GetCameraBlackjack().SetFocusPosition(BLACKJACK_TABLE_POSITION + engine::Vector3{0, 0, -0.05f});
    }
    ~Table() {
        medalHeader.Destroy();
        exitButton.Destroy();
        betButton.Destroy();
        // The effect was also handed to the UI manager, so it is told to go instead of relying on
        // the release of this pointer.
        guideEffect->setDestroyImmediately();
        if (model)
            model->DestroyImmediate();
    }

    static UICanvas& GetCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

    void LocateObjects() {
        const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
        exitButton.LocateObjects();
        // Collider and guide effect mark the same spot in different coordinates: the first counts
        // upwards from the middle of the screen, the second downwards from the top. With a height
        // of 640 in landscape they get 173 - 320 = -147 and 640 - 173 = 467.
        betButton.SetColliderOffSet({0, static_cast<float>(GetBetAreaHeight() - coords.getHeight() / 2)});
        guideEffect->setPosition(coords.getWidth() / 2, coords.getHeight() - GetBetAreaHeight());
        medalHeader.LocateObjects();
        chipPlace.LocateObjects();
        betMenu.LocateObjects();
        mainMenu.LocateObjects();
    }

    void ShowBetHint(bool isShown) {
        // Hides the picture but leaves the button active, so that further taps on the area can
        // still raise the stake.
        betButton.baseImage.SetVisible(isShown);
        guideEffect->resumeOrSuspend(isShown);
    }

    CasinoStage stage;
    engine::Ref<engine::SceneObject> model;
    BlackjackHand playerHand, dealerHand;
    LegacyUICasinoBetMenu betMenu;
    LegacyUIBlackjackMainMenu mainMenu;
    LegacyUIBlackjackChipPlace chipPlace;
    LegacyUICasinoMedalHeader medalHeader;
    LegacyUICasinoExitButton exitButton;
    LegacyUIRawImageButton betButton; // covers the betting area; its image shows the function of a tap
    std::shared_ptr<UIWrapEffect> guideEffect;
};

BlackjackGame::BlackjackGame(const FieldContext& context)
    : _context(context),
      _fade(UIGlobal::uiManager->instantiateAndAdd(
          std::make_shared<UIFade>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT_FADE)))),
      _resources(std::make_unique<Resources>(context)),
      _dialog(context) {
    // The loading started by _resources runs on during this fade; StateEnter waits for both.
    _fade->FadeOut(fadeTime);
}

BlackjackGame::~BlackjackGame() {
    if (IsPlaying()) // when interrupted, notify the server, or the bet would stay on the table
        _context.sendBuffer->SendCasinoBlackjackExitReq();
    // Leave switched the connecting icon on, and the response that would switch it off can no
    // longer reach this object.
    if (_blackjackStateId == BlackjackStateId::Exit)
        _context.connectingIcon->SetWaiting(false);
    _fade->setDestroyImmediately();
}

void BlackjackGame::CalledChangedScreenSize() {
    // Without a table there is nothing to place, and a table built later reads the new screen size
    // in its constructor.
    if (!_table)
        return;
    _table->LocateObjects();
    _resources->effect.LocateObject();
    CameraManager::GetCameraBlackjack().CalledChangedScreenRotation();
}

void BlackjackGame::Update() {
    if (_table) {
        // Animations advance before the state's handler runs, so a handler that waits for one sees
        // its end in the same frame.
        _table->playerHand.Update();
        _table->dealerHand.Update();
        _table->chipPlace.UpdateAnimation();
        _resources->effect.Update();
        // ExitMenu must not run in the same frame, since the key that closes the dialog would open it again.
        if (_dialog.IsOpen())
            _dialog.Update();
        else
            ExitMenu();
        // Runs after the dialog and before the handlers, so a dialog opened or closed in this
        // frame already counts for the buttons they read.
        UpdateControls();
    }
    switch (_blackjackStateId) {
        case BlackjackStateId::Enter:
            return StateEnter();
        case BlackjackStateId::Bet:
            return StateBet();
        case BlackjackStateId::PlayWait:
            return StatePlayWait();
        case BlackjackStateId::PlayerTurn:
            return StatePlayerTurn();
        case BlackjackStateId::TurnChangeWait:
            return StateTurnChangeWait();
        case BlackjackStateId::DealerTurn:
            return StateDealerTurn();
        case BlackjackStateId::Result:
            return StateResult();
        case BlackjackStateId::ReplayCheck:
            return StateReplayCheck();
        case BlackjackStateId::Release:
            return StateRelease();
        case BlackjackStateId::ReleaseWait:
            // None has no handler, so after the last fade Update does nothing more.
            if (!_fade->IsPlaying())
                _blackjackStateId = BlackjackStateId::None;
            return;
        default: // waits for the server or the player
            return;
    }
}

void BlackjackGame::StateEnter() {
    // The table appears only when the screen is dark and the loading is complete, whichever takes
    // longer.
    if (_fade->IsPlaying() || !_resources->IsLoadEnd())
        return;
    _resources->ui.CreateAlphaSplitMaterial();
    _resources->effect.LoadEnd(_resources->ui);
    _table = std::make_unique<Table>(_context, *_resources);
    _fade->FadeIn(fadeTime);
    StartBet();
}

// Betting

std::int32_t BlackjackGame::GetMedals() const { return _context.userData->inventory.casinoMedal.money; }

// Opens the betting with the stake that is still laid. A caller that wants an empty betting area,
// such as StateReplayCheck, sets the stake to 0 first.
void BlackjackGame::StartBet() {
    _blackjackStateId = BlackjackStateId::Bet;
    _table->betMenu.SetVisiable(true);
    _table->betButton.SetActive(true);
    SetStake(_table->chipPlace.GetBetMedalCost());
}

// Keeps the chips, header, hint and menu in step with the stake. With 1000 medals and a stake of
// 300 the header shows 700, though the balance itself is untouched. At 0 the menu is hidden, so
// Start can't be pressed without a bet.
void BlackjackGame::SetStake(std::int32_t medals) {
    _table->chipPlace.SetBetMedalCost(medals);
    _table->medalHeader.SetMedalNum(GetMedals() - medals);
    _table->ShowBetHint(medals == 0);
    if (medals == 0)
        _table->mainMenu.Hide();
    else
        _table->mainMenu.Show(TableMode::Bet);
}

void BlackjackGame::StateBet() {
    constexpr float startLongPushTime = 1, intervalForLongPush = 0.1f; // seconds
    _table->betMenu.Update();
    const LegacyUIRawImageButton& area = _table->betButton;
    const float held = area.GetPushingFlag() ? area.GetPushingTime() : 0;
    // The exchange is evaluated only while the area isn't pressed, so it also resets the repeat
    // timer for the next press.
    if (held == 0 && std::exchange(_betTimeLastLongPush, 0.f) > 0) // releasing after a long press isn't a tap
        return;
    // Holding the area repeats the bet: the first comes just after 1 s, the next ones at about 1.1
    // s and 1.2 s. The time of the last repeat is stored, so frames in between add nothing.
    const bool isHeldOn = held > startLongPushTime && held >= _betTimeLastLongPush + intervalForLongPush;
    if (isHeldOn)
        _betTimeLastLongPush = held;
    if (isHeldOn || area.GetPushedFlag())
        return Bet();
    const TableButton button = _table->mainMenu.GetPushedButton();
    if (button == TableButton::Cancel) {
        SoundManager::PlaySE(SoundConstant::SE_CASINO_BET_CANCEL);
        SetStake(0);
    } else if (button == TableButton::Start) {
        SendPlayReq();
    }
}

// Raises the stake by the selected chip, up to the balance or MaxBet, whichever is lower. With 250
// medals, chips of 100 and a higher MaxBet, taps lead to 100, 200 and 250; the next one shows an
// alert.
void BlackjackGame::Bet() {
    const std::int32_t stake = _table->chipPlace.GetBetMedalCost(), most = std::min(GetMedals(), CasinoUtility::MaxBet);
    if (stake >= most) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        // The limit is tested first, so a player whose stake has reached MaxBet is told so even if
        // no medals are left.
        return ShowAlert(stake >= CasinoUtility::MaxBet ? AlertType::CostOver : AlertType::NotEnoughMedal);
    }
    SoundManager::PlaySE(SoundConstant::SE_CASINO_BET);
    SetStake(std::min(stake + _table->betMenu.GetSelectedBetTypeValue(), most));
}

// Requests a game with the laid stake and returns whether the request was sent. The balance is
// tested again because StateReplayCheck comes here with the stake of the last game, which a loss
// may have made too high.
bool BlackjackGame::SendPlayReq() {
    const std::int32_t stake = _table->chipPlace.GetBetMedalCost(), medals = GetMedals();
    if (medals < stake) {
        ShowAlert(medals < 1 ? AlertType::NotHaveMedal : AlertType::NotEnoughMedal);
        return false;
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _context.sendBuffer->SendCasinoBlackjackPlayReq(stake);
    // Play has no handler: the game rests until RecvPlayEvent. The betting controls are put away
    // so that the stake can't change after it was sent.
    _blackjackStateId = BlackjackStateId::Play;
    _table->mainMenu.Hide();
    _table->betMenu.SetVisiable(false);
    _table->betButton.SetActive(false);
    return true;
}

// Dealing and drawing cards

void BlackjackGame::RecvPlayEvent(const CasinoBlackjackEvent& event) {
    if (event.Result == CasinoBlackjackResult::NotHaveCost)
        return ShowAlert(AlertType::NotEnoughMedal);
    if (event.Result == CasinoBlackjackResult::CostOver)
        return ShowAlert(AlertType::CostOver);
    // Two cards are read from both lists below, so shorter lists end the game just as a failure
    // does.
    if (event.Result == CasinoBlackjackResult::Failure || event.PlayerCardList.size() < 2 ||
        event.DealerCardList.size() < 2)
        return Leave();
    // Deals in turn to player and dealer, with a growing last argument so that the cards follow
    // one another. The dealer's second card is passed as not opened and stays hidden until
    // RecvStandEvent.
    _table->playerHand.AddCard(event.PlayerCardList[0]);
    _table->dealerHand.AddCard(event.DealerCardList[0], true, 1);
    _table->playerHand.AddCard(event.PlayerCardList[1], true, 2);
    _table->dealerHand.AddCard(event.DealerCardList[1], false, 3);
    _blackjackStateId = BlackjackStateId::PlayWait;
}

void BlackjackGame::StatePlayWait() {
    if (_table->playerHand.IsTopCardAnimation() || _table->dealerHand.IsTopCardAnimation())
        return;
    _blackjackStateId = BlackjackStateId::PlayerTurn;
    // Only the player's sum is shown now, since the dealer's would give away the hidden card.
    _table->playerHand.ShowHandSum();
    _table->mainMenu.Show(TableMode::Game);
}

// Runs each frame of the player's turn, but acts only when the last card lies still and no
// response is pending.
void BlackjackGame::StatePlayerTurn() {
    if (_lockControl || _table->playerHand.IsTopCardAnimation())
        return;
    const BlackjackHandSum sum = _table->playerHand.GetHandSum();
    // A bust skips the dealer's turn and goes straight to the judgment.
    if (sum.IsBust())
        return SendResultReq();
    // With 21 the player stands automatically, without a button press and therefore without the
    // click sound below.
    const TableButton button = sum.Is21() ? TableButton::Stand : _table->mainMenu.GetPushedButton();
    if (button != TableButton::Stand && button != TableButton::Hit)
        return;
    _lockControl = true;
    if (!sum.Is21())
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The menu stays visible after Hit, because the player may draw again; UpdateControls blocks
    // it until the new card lies.
    if (button == TableButton::Hit)
        return _context.sendBuffer->SendCasinoBlackjackHitReq(CasinoBlackjackActionType::Player);
    _context.sendBuffer->SendCasinoBlackjackStandReq(CasinoBlackjackActionType::Player);
    _table->mainMenu.Hide();
}

void BlackjackGame::RecvHitEvent(const CasinoBlackjackEvent& event) {
    // The state, not the event, decides whose card this is, so the state must not change between
    // the request and its response.
    const bool isDealers = _blackjackStateId == BlackjackStateId::DealerTurn;
    const std::vector<CasinoCardParameter>& cards = isDealers ? event.DealerCardList : event.PlayerCardList;
    if (event.Result == CasinoBlackjackResult::Failure || cards.empty())
        return ShowAlert(AlertType::Error);
    // In other states, for example while an alert is open, the card is dropped.
    if (isDealers || _blackjackStateId == BlackjackStateId::PlayerTurn)
        (isDealers ? _table->dealerHand : _table->playerHand).AddCard(cards[0]);
}

void BlackjackGame::RecvStandEvent() {
    // Both turns end with the same kind of response. The dealer's stand leads to the judgment, the
    // player's to turning over the hidden card.
    if (_blackjackStateId == BlackjackStateId::DealerTurn)
        return SendResultReq();
    if (_blackjackStateId != BlackjackStateId::PlayerTurn)
        return;
    _table->dealerHand.OpenTopCard();
    _blackjackStateId = BlackjackStateId::TurnChangeWait;
}

void BlackjackGame::StateTurnChangeWait() {
    if (_table->dealerHand.IsTopCardAnimation())
        return;
    // The sum appears once the hidden card has been turned over, and from then on the dealer
    // draws.
    _table->dealerHand.ShowHandSum();
    _blackjackStateId = BlackjackStateId::DealerTurn;
}

// Plays the dealer's hand without input, one request at a time: the response unlocks the handler,
// the new card comes to rest, and the sum is judged again. A dealer with 12 draws; a 10 then makes
// 22, a bust, and the result is requested.
void BlackjackGame::StateDealerTurn() {
    if (_lockControl || _table->dealerHand.IsTopCardAnimation())
        return;
    const BlackjackHandSum sum = _table->dealerHand.GetHandSum();
    if (sum.IsBust())
        return SendResultReq();
    _lockControl = true;
    if (sum.IsOver17())
        _context.sendBuffer->SendCasinoBlackjackStandReq(CasinoBlackjackActionType::Dealer);
    else
        _context.sendBuffer->SendCasinoBlackjackHitReq(CasinoBlackjackActionType::Dealer);
}

// Needs no lock: ResultWait has no handler, so neither turn can send the request again.
void BlackjackGame::SendResultReq() {
    _context.sendBuffer->SendCasinoBlackjackPlayJudgmentReq();
    _blackjackStateId = BlackjackStateId::ResultWait;
    _table->mainMenu.Hide();
}

// Result of a game

void BlackjackGame::RecvPlayJudgmentEvent(const CasinoBlackjackEvent& event) {
    using Result = CasinoBlackjackResult;
    using Banner = BlackjackResultEffectManager::AnimationType;
    using Chips = LegacyUIBlackjackChipPlace::AnimationType;
    const auto show = [this](Banner banner, std::int32_t medals, Chips chips, std::int32_t sound) {
        _resources->effect.StartAnimation(banner, medals);
        _table->chipPlace.StartAnimation(chips);
        SoundManager::PlaySE(sound);
    };
    if (event.Result == Result::Failure)
        return ShowAlert(AlertType::Error);
    // Set before the result is examined: a result without a branch below starts no animation, and
    // StateResult moves on at once.
    _blackjackStateId = BlackjackStateId::Result;
    // Reaching the medal limit is presented as a win; StateResult shows the alert for it
    // afterwards. A win displays the medals reported by the server, a loss the stake.
    if (event.Result == Result::PlayerWin || event.Result == Result::HaveMedalLimitOver)
        show(Banner::Win, event.GetMedal, Chips::Win, SoundConstant::SE_CASINO_BJ_WIN);
    else if (event.Result == Result::DealerWin)
        show(Banner::Lose, _table->chipPlace.GetBetMedalCost(), Chips::Lose, SoundConstant::SE_CASINO_BJ_LOSE);
    else if (event.Result == Result::Draw)
        show(Banner::Push, 0, Chips::Push, SoundConstant::SE_CASINO_BJ_PUSH);
}

void BlackjackGame::StateResult() {
    if (_resources->effect.GetIsAnimation() || _table->chipPlace.GetIsAnimation())
        return;
    // So far the header showed the balance less the stake. It changes only after the animations,
    // so as not to reveal the result early.
    _table->medalHeader.RefleshCasinoMedalNum();
    if (GetMedals() == 0)
        return ShowAlert(AlertType::AllMedalLost);
    // At the largest 32-bit value the player gets a notice first, and OnReadAlert then opens the
    // same menu as below.
    if (GetMedals() == std::numeric_limits<std::int32_t>::max())
        return ShowAlert(AlertType::HaveMedalLimitOver);
    _blackjackStateId = BlackjackStateId::ReplayCheck;
    _table->mainMenu.Show(TableMode::Result);
}

void BlackjackGame::StateReplayCheck() {
    const TableButton button = _table->mainMenu.GetPushedButton();
    if (button == TableButton::None)
        return;
    // Both choices start afresh, so the old cards go before a new deal can add any.
    _table->playerHand.Clear();
    _table->dealerHand.Clear();
    if (button == TableButton::Again) {
        // With 500 medals and a stake of 200 the header drops to 300. If only 150 are left, the
        // request is refused, the chips are cleared and the header stays at 150; OnReadAlert then
        // lays what the player can afford.
        const std::int32_t stake = SendPlayReq() ? _table->chipPlace.GetBetMedalCost() : 0;
        _table->chipPlace.SetBetMedalCost(stake);
        return _table->medalHeader.SetUseMedalNum(stake);
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _table->chipPlace.SetBetMedalCost(0);
    StartBet();
}

// Alerts and leaving

void BlackjackGame::ShowAlert(AlertType type) {
    using No = CasinoMsgNo;
    // Title and message for each alert, indexed by the value of AlertType, so the rows have to
    // keep the order of its enumerators.
    static constexpr std::int32_t texts[][2] = {
        {No::BLACKJACK_POPUP_ERROR_TITLE, No::BLACKJACK_POPUP_ERROR_MESSAGE},
        {No::CASINO_POPUP_NOT_HAVE_MEDAL_TITLE, No::CASINO_POPUP_NOT_HAVE_MEDAL_MESSAGE},
        {No::CASINO_POPUP_NOT_ENOUGH_MEDAL_TITLE, No::CASINO_POPUP_NOT_ENOUGH_MEDAL_MESSAGE},
        {No::CASINO_POPUP_BET_AMOUNT_OVER_TITLE, No::CASINO_POPUP_BET_AMOUNT_OVER_MESSAGE},
        {No::CASINO_POPUP_HAVE_MEDAL_LIMIT_OVER_TITLE, No::CASINO_POPUP_HAVE_MEDAL_LIMIT_OVER_MESSAGE},
        {No::CASINO_POPUP_NOT_ENOUGH_MEDAL_TITLE, No::CASINO_POPUP_ALL_MEDAL_LOST_MESSAGE}};
    // An open alert isn't replaced by a second one, so its own callback still decides how the game
    // continues.
    if (_blackjackStateId == BlackjackStateId::UpdateToAlert)
        return;
    // This state has no handler, so the game stands still until OnReadAlert chooses the next
    // state.
    _blackjackStateId = BlackjackStateId::UpdateToAlert;
    const auto& [title, text] = texts[static_cast<std::size_t>(type)];
    const Message& messages = _context.messageResource->casinoMessage;
    _dialog.ShowMessage(messages.GetMessage(title), messages.GetMessage(text), [this, type] { OnReadAlert(type); });
}

void BlackjackGame::OnReadAlert(AlertType type) {
    switch (type) {
        case AlertType::NotEnoughMedal:
            // Lowers the stake to what the balance and the limit allow, so the player returns to a
            // bet that can be sent.
            _table->chipPlace.SetBetMedalCost(std::min(GetMedals(), CasinoUtility::MaxBet));
            return StartBet();
        case AlertType::CostOver:
            return StartBet();
        case AlertType::HaveMedalLimitOver:
            _blackjackStateId = BlackjackStateId::ReplayCheck;
            return _table->mainMenu.Show(TableMode::Result);
        // The remaining types, such as an error or the loss of all medals, leave no way to go on.
        default:
            return Leave();
    }
}

// Relies on the order of the enumerators: a state inserted between Bet and ReplayCheck counts as
// playing, so it accepts the exit button and server events, and the destructor sends an exit
// request for it.
bool BlackjackGame::IsPlaying() const {
    return _blackjackStateId >= BlackjackStateId::Bet && _blackjackStateId <= BlackjackStateId::ReplayCheck;
}

// Lets the player leave, even during a game.
void BlackjackGame::ExitMenu() {
    if (!IsPlaying() || !_table->exitButton.GetPushedFlag())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const Message& messages = _context.messageResource->casinoMessage;
    // The game isn't paused by the question. Handlers and server events keep running, so the state
    // may have changed by the time Leave is called.
    _dialog.ShowConfirm(messages.GetMessage(CasinoMsgNo::CASINO_GAME_EXIT_POPUP_TITLE),
                        messages.GetMessage(CasinoMsgNo::BLACKJACK_EXIT_POPUP_MESSAGE), [this] { Leave(); }, {});
}

// Derives the permissions anew in each frame, so code that opens a dialog or sets the lock needn't
// restore them. The main menu is also blocked while a response is awaited or the player's card
// moves.
void BlackjackGame::UpdateControls() {
    const bool isFree = !_dialog.IsOpen();
    _table->betMenu.SetEnableControl(isFree);
    _table->betButton.SetEnableControl(isFree);
    _table->mainMenu.SetEnableControl(isFree && !_lockControl && !_table->playerHand.IsTopCardAnimation());
}

// Asks the server to end the game and darkens the screen. Table and resources stay alive until the
// response sets Release, since Update still works with them.
void BlackjackGame::Leave() {
    _context.sendBuffer->SendCasinoBlackjackExitReq();
    _context.connectingIcon->Show();
    _fade->FadeOut(fadeTime);
    _blackjackStateId = BlackjackStateId::Exit;
}

void BlackjackGame::StateRelease() {
    // The response may come before the screen is dark, and the table must not vanish in view.
    if (_fade->IsPlaying())
        return;
    // The table goes first, because its members were built with references to the resources.
    _table.reset();
    _resources.reset();
    _fade->FadeIn(fadeTime);
    _blackjackStateId = BlackjackStateId::ReleaseWait;
}

void BlackjackGame::OnRecvCasinoBlackjackEvent(const CasinoBlackjackEvent& event) {
    using Code = CasinoBlackjackOperationCode;
    // Handled ahead of the test for IsPlaying, as Leave has already set the state to Exit. Without
    // a table there is nothing to release.
    if (event.Operation == Code::Exit && _table) {
        _context.connectingIcon->SetWaiting(false);
        _blackjackStateId = BlackjackStateId::Release;
    }
    if (!IsPlaying()) // a late response, after the player has left
        return;
    // Cleared for failures as well, before the event is handled, or the turn handlers would wait
    // forever.
    _lockControl = false;
    switch (event.Operation) {
        case Code::Enter:
        case Code::ChangeBet:
            return StartBet();
        case Code::Play:
            return RecvPlayEvent(event);
        case Code::Hit:
            return RecvHitEvent(event);
        case Code::Stand:
            return event.Result == CasinoBlackjackResult::Failure ? ShowAlert(AlertType::Error) : RecvStandEvent();
        case Code::PlayJudgment:
            return RecvPlayJudgmentEvent(event);
        default:
            return;
    }
}

} // namespace game
