/*
 * Checks that an invitation to a group activity does not pull the player out of a slot machine, a
 * roulette table or a blackjack game. Call delivers the invitation, lets it run out and compares
 * the field's state with the one before. A second player, tom, watches from the server's side and
 * confirms that the seat and the roulette table were really left. The blackjack game is stacked to
 * end in a draw, so the medals must come back to their starting amount.
 */
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "engine/input/KeyCode.h"
#include "field/Guest.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuFixture.h"
#include "menus/casino/slot/SlotMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/battle/GroupMessages.h"
#include "server/game/Blackjack.h"
#include "server/game/Slots.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::int32_t medals = 1000;

class CasinoInterruptions : public MenuFixture {
protected:
    CasinoInterruptions() : MenuFixture("called_away") {}

    // A party member invites the player to a group activity, and cancels the invitation after 20 seconds.
    void Call() {
        GroupFinderEvent call, end;
        call.Operation = GroupFinderOperationCode::InfoPartyEntry;
        end.Result = GroupFinderMatchResult::CancelParty;
        const FieldState game = main->field->GetState();
        // The events go straight into the client's list, as if they had been received, so no real
        // party is needed.
        main->field->others->groupFinderInfoList.OnRecvGroupFinderEvent(call);
        // 20 seconds at 60 frames each are 1,200 frames.
        Pass(20 * 60);
        EXPECT_EQ(main->field->GetState(), game);
        main->field->others->groupFinderInfoList.OnRecvGroupFinderEvent(end);
        Pass();
    }
    // Each round answers an open prompt or presses the back key, and then waits for a reaction. It
    // works for games with or without a prompt, and from pages that need several steps back.
    void LeaveGame() {
        Wait([&] {
            if (IsShown(CommonMsgNo::COMMON_MSG_ALERT_YES))
                TapText(CommonMsgNo::COMMON_MSG_ALERT_YES); // the back key would answer no
            else if (!IsWalking())
                driver->PressKey(engine::KeyCode::Escape);
            Pass(30);
            return IsWalking();
        });
    }
};

TEST_F(CasinoInterruptions, PartyBattleInterruptsNoCasinoGame) {
    constexpr std::uint8_t seat = 3;
    server::CasinoHours always;
    // Equal hours mean that the casino never closes, so the test does not depend on the time of
    // day.
    always.closes = always.opens = 0;
    server::Store(services / "characters.db").Put(server::casinoHoursShelf, 0, 0, always);
    Walk();
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.casinoMedal = medals; });
    ChangeRecord(server::blackjackShelf, 0, [](server::BlackjackTable& table) { // only nines, so neither side can win
        CasinoCardParameter nine;
        nine.number = 9;
        nine.suit = CasinoCardSuit::Spade;
        table.shoe.assign(60, nine);
    });
    // The new login brings the changed wallet to the client.
    ComeBack();
    Guest tom(world, "tom");
    FieldMain& field = *main->field;

    field.sceneDirector.TransitionSlotMode(seat);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CasinoMsgNo::SLOT_HELP_BUTTON);
    Wait([&] { return field.sceneList.slotMain->GetState() == SlotMain::State::Help; });
    Call();
    EXPECT_EQ(field.sceneList.slotMain->GetState(), SlotMain::State::Help);
    LeaveGame();
    EXPECT_FALSE(field.fieldContext.networkErrorCheckDisabled);
    tom->requests.SendCasinoSlotEnterConfirmReq(seat);
    // Tom asks for the same seat, and gets an answer for it only because the player has given it
    // up.
    EXPECT_EQ(tom->Receive<CasinoSlotEvent>().back().enterParam.seatId, seat);

    // Tom joins the roulette first, so he is there to be told when the player leaves.
    tom->requests.SendCasinoRouletteEnterReq();
    tom->Finish();
    field.sceneDirector.TransitionRouletteMode();
    Await(CasinoMsgNo::ROULETTE_TIMER_TITLE);
    Call();
    LeaveGame();
    EXPECT_EQ(tom->Receive<CasinoRouletteEvent>().back().Operation, CasinoRouletteOperationCode::Exit);

    field.sceneDirector.TransitionBlackjackMode();
    Await(CasinoMsgNo::CASINO_GAME_EXIT);
    Pass();
    TapAt(640, 547);
    Tap(CasinoMsgNo::BLACKJACK_BUTTON_BET_POSITIVE);
    Await(CasinoMsgNo::BLACKJACK_BUTTON_GAME_POSITIVE);
    // The stake is taken when the game starts. This makes the final check meaningful, as the
    // amount has to rise again.
    EXPECT_LT(GetInventory().casinoMedal.money, medals);
    Call();
    // Standing on 18 leaves the dealer with 18 too, so the stake is returned.
    Tap(CasinoMsgNo::BLACKJACK_BUTTON_GAME_NEGATIVE);
    Wait([&] { return GetInventory().casinoMedal.money == medals; });
}

} // namespace
} // namespace game
