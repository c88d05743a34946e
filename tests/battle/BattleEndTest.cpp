#include "battle/BattleFixture.h"
#include "battle/BattleMain.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/player/SaveData.h"
#include "net/field/EventFrames.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/battle/BattleMessages.h"
#include "ui/panel/message/UIPopupMessageManager.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

class BattleEndTest : public BattleFixture {
protected:
    // Ends the battle as the server would. Returns whether the client explains that the player has only watched it.
    bool End(BattleFinishedDisplayReason reason, std::int32_t seconds) {
        ActionFinishedEvent end;
        end.Message = reason;
        end.BattleElapsedTime.emplace(seconds);
        AddEvents(main->field->netField->battleReceiveBuffer, end);
        bool isExplained = false;
        const auto isOver = [&] {
            isExplained |= main->field->fieldContext.uiPopupMessageManager->getNonSpeakerPopupMessage() != nullptr;
            return battle->GetState() == BattleState::None && IsWalking();
        };
        Wait(isOver);
        for (int i = 0; i < 12; ++i) {
            driver->Skip(10);
            isOver();
        }
        return isExplained;
    }
    bool IsLogged(const std::string& line) const {
        return std::ranges::any_of(main->field->fieldContext.saveData->chatLogMessages.records,
                                   [&](const LogWindowMessage& each) { return each.msg == line; });
    }
};

// A battle has been watched if it was decided before the player could take part.
TEST_F(BattleEndTest, ShowsTheServersTimeAndWhetherTheBattleWasOnlyWatched) {
    using Reason = BattleFinishedDisplayReason;
    Meet();
    EXPECT_FALSE(End(Reason::Win, 125));
    EXPECT_TRUE(IsLogged(GetText(FieldMsgNo::FIELD_MSG_CHATLOG_BATTLE_TIME, 2, 5)));
    for (const Reason reason : {Reason::Escape, Reason::WatchFinish}) {
        MeetAgain();
        EXPECT_EQ(End(reason, 60), reason == Reason::WatchFinish);
    }
}

} // namespace
} // namespace game
