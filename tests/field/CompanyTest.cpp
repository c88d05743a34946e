/*
 * Checks that a player who has offered to help returns to walking when the guest who called no
 * longer needs it. The guest and the player's client share one world and act in turn, with waits
 * for the client's state between the steps.
 */
#include "field/FieldMain.h"
#include "field/Guest.h"
#include "field/PlayedField.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "server/FightTest.h"

namespace game {
namespace {

using AssistantState = AssistantRequestState::StateId;

// What others do while the player is busy with them.
class CompanyTest : public PlayedField {
protected:
    // The guest waits at the old quartz, and calls for help.
    static void CallForHelp(FieldPlayer& guest) {
        const engine::Vector3 lair{-14, 0.02f, -8};
        guest.requests.SendReplaceField(world::Cave, lair, 0);
        guest.requests.SendEnterField(world::Cave);
        std::int32_t boss = 0;
        // The id of the boss isn't known beforehand, so it is recognised by its type and a
        // distance of less than 3 from the lair.
        for (const FieldEntrantEvent& entrant : guest.Hear<FieldEntrantEvent>())
            if (entrant.objectType == ObjectType::FieldEnemy && Length(engine::Vector3(entrant.position) - lair) < 3)
                boss = entrant.objectId;
        guest.requests.SendTrySymbolBattle(boss, false);
        guest.requests.SendAssistantRecruitmentReq(AssistantReqCode::Application);
        guest.Finish();
    }
};

TEST_F(CompanyTest, StaysWhenNobodyNeedsHelpAnyMore) {
    Walk();
    FieldMain& field = *main->field;
    Guest tom(world, "tom");
    field.fieldContext.sendBuffer->SendAssistantApplicationReq(AssistantReqCode::Application);
    // The client must be ready to receive calls before the guest sends one.
    Wait([&] { return field.requestAssistantState.GetState() == AssistantState::Receive; });
    CallForHelp(*tom.operator->());
    Wait([&] { return field.GetState() == FieldState::MapChangeRequest; });
    // The guest leaves while the player is already on the way, so the help comes too late.
    tom->requests.SendReplaceField(world::Village, {}, 0);
    tom->Finish();
    Wait([&] { return IsWalking() && field.requestAssistantState.GetState() == AssistantState::None; });
}

} // namespace
} // namespace game
