/*
 * Tests that a player busy with a chair, a menu or roulette still keeps up with the party: follows
 * when the owner saves her room, and joins shared content only where it is allowed. The player is
 * a whole client, while Ann and Tom are guests that send single requests and enter a map only when
 * a test calls Enter or Listen. Each test begins with Meet, which brings all three into one room
 * and one party; the other helpers rely on that.
 */
#include "character/runtime/CharacterManager.h"
#include "core/const/ChatTypes.h"
#include "core/const/ContentConstants.h"
#include "field/FieldMain.h"
#include "field/Guest.h"
#include "field/PlayedField.h"
#include "field/housing/HousingManager.h"
#include "field/info/OtherPlayers.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "net/message/activity/HousingMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/battle/GroupMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/PartyMessages.h"
#include "platform/input/PressListener.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <functional>
#include <string>
#include <vector>

namespace game {
namespace {

// A party in the house of one of them, Ann. The player is busy with something else.
class Together : public PlayedField {
protected:
    // Lets the guest enter the field, also after the server has taken the guest off the map.
    static void Enter(Guest& guest) {
        // Starts from a default event and lets each answer decide the next request:
        // EnableEnterRoom calls for SendEnterRoom, anything else for SendEnterField with the map
        // named in the answer. Eight requests without being let in count as a failure.
        EnterFieldEvent place;
        for (int i = 0; i < 8 && !place.entered; ++i) {
            if (place.EnableEnterRoom)
                guest->requests.SendEnterRoom();
            else
                guest->requests.SendEnterField(place.mapId);
            place = guest->Hear<EnterFieldEvent>().back();
        }
        ASSERT_TRUE(place.entered);
    }
    // Has to be called again and again while waiting, since the guests don't return to the map by
    // themselves after an ExitFieldEvent.
    void Listen() {
        for (Guest* const guest : {&ann, &tom})
            if (!(*guest)->Hear<ExitFieldEvent>().empty())
                Enter(*guest);
    }
    void Meet() {
        Walk();
        ann->requests.SendHousingRoomsDataReq(); // her first room
        ann->Finish();
        for (Guest* const guest : {&ann, &tom}) {
            (*guest)->requests.SendTryEnterHouseRoom(ann.id, 0, 3);
            Wait([&] { return !(*guest)->Hear<ExitFieldEvent>().empty(); });
            Enter(*guest);
        }
        NetworkCommandBuffer& requests = *main->field->fieldContext.sendBuffer;
        // The player invites one guest at a time, and the guest answers the latest invitation
        // before the next is sent.
        for (Guest* const guest : {&ann, &tom}) {
            requests.SendPartyInvite(guest->id);
            std::vector<PartyInfoEvent> invitations;
            // The assignment inside the condition keeps the invitations for the answer below.
            Wait([&] { return !(invitations = (*guest)->Hear<PartyInfoEvent>()).empty(); });
            (*guest)->requests.SendPartyJoin(true, invitations.back().PartyId);
            (*guest)->Finish();
        }
        main->field->MapChangeForHousingRoom(ann.id, 0, 3);
        // IsWalking alone could still be true from the map that the player is about to leave, so
        // the house must be active too.
        Wait([&] { return IsWalking() && main->field->housingManager->IsActive(); });
    }
    void SaveRoom() {
        ann->requests.SendHousingRoomsDataReq();
        HousingEditRoomParameter room = ann->Hear<HousingRoomsDataEvent>().at(0).roomParameter.at(0);
        // Each save gets a new name, "Room 1", then "Room 2", so it always differs from the one
        // before.
        room.RoomName = "Room " + std::to_string(++_saves);
        ann->requests.SendHousingCreateRoom(room, 1);
        ann->requests.SendHousingFixEditRoom({}, {}, 0);
        EXPECT_EQ(ann->Hear<HousingFixEditRoomEvent>().at(0).Result, HousingEditResult::Success);
    }
    void SitDown() {
        const MapActionPointManager& points = *main->field->fieldContext.actionPointManager;
        // Tries the action points one after another until one puts the player into ActionEvent.
        // The state is checked before each, so none is activated after the one that worked.
        for (const MapActionPointList* const list : {&points.actionEvents, &points.actionGimmicks})
            for (std::int32_t i = 0; i < list->GetCount() && main->field->GetState() != FieldState::ActionEvent; ++i)
                list->GetByIndex(i)->OnActivate();
        ASSERT_EQ(main->field->GetState(), FieldState::ActionEvent);
        driver->Skip(120);
    }
    void ExpectCompany(const std::string& where) {
        const FieldContext& context = main->field->fieldContext;
        const std::int32_t id = context.saveData->GetLeader().id;
        // Forgets what the guests heard earlier, so that only the greeting sent below can satisfy
        // the wait.
        for (Guest* const guest : {&ann, &tom}) {
            EXPECT_TRUE(context.characterManager->GetUserById(guest->id)) << where;
            (*guest)->heard.clear();
        }
        context.sendBuffer->SendChat(ChatType::Say, "Here I am!", 0);
        for (Guest* const guest : {&ann, &tom}) {
            // Looks for the player's id, because the guests can hear each other as well.
            Wait([&] { return std::ranges::count((*guest)->Hear<ChatEvent>(), id, &ChatEvent::characterId) > 0; });
            // The place and the guest's id make each answer unique, so a line left in the log from
            // an earlier round can't pass for it.
            const std::string answer = where + std::to_string(guest->id);
            (*guest)->requests.SendChat(ChatType::Say, answer, 0);
            (*guest)->Finish();
            Wait([&] {
                return std::ranges::any_of(context.saveData->chatLogMessages.records,
                                           [&](const LogWindowMessage& line) { return line.msg.ends_with(answer); });
            });
        }
    }
    bool HasHeardOf(Guest& guest, const std::string& name) {
        return std::ranges::any_of(guest->Hear<AnnounceEvent>(), [&](const AnnounceEvent& line) {
            return line.Message.find(name) != std::string::npos;
        });
    }

    Guest ann{world, "ann"}, tom{world, "tom"};

private:
    int _saves = 0;
};

TEST_F(Together, SeeAndHearEachOtherWhateverOneIsBusyWith) {
    Meet();
    ExpectCompany("at first");
    // Used through all the room changes below, so main->field must remain the same object.
    FieldMain& field = *main->field;
    // Counted while the player just walks. The same count after each round shows that the
    // interrupted activity left no listener open.
    const std::size_t listeners = PressListener::GetOpenCount();
    const struct {
        const char* name;
        std::function<void()> begin;
    } cases[] = {
        {"on a chair", [&] { SitDown(); }},
        {"in a menu", [&] { field.sceneDirector.TransitionStatusMenuMode(false); }},
        {"at roulette", [&] { field.sceneDirector.TransitionRouletteMode(); }},
    };
    for (const auto& [name, begin] : cases) {
        driver->Skip(600); // the owner may show her room again
        begin();
        driver->Skip(120);
        // Makes sure that the activity has really begun; otherwise the round would test a walking
        // player.
        EXPECT_FALSE(IsWalking()) << name;
        SaveRoom();
        const auto isAnew = [&] {
            Listen();
            return field.GetState() == FieldState::MapChange;
        };
        // Waiting for MapChange first proves that the player walks again because of the new room,
        // not just because the chair or menu was left.
        Wait(isAnew);
        // The comma runs Listen at each check but lets IsWalking decide.
        Wait([&] { return Listen(), IsWalking(); });
        EXPECT_EQ(PressListener::GetOpenCount(), listeners) << name;
        ExpectCompany(name);
    }
}

TEST_F(Together, GoWhereAllOfThemCan) {
    Meet();
    FieldMain& field = *main->field;
    const std::string name = field.fieldContext.saveData->GetPlayer().name;
    EnterFieldEvent place; // where the game itself says that the player can't
    // Handed straight to the client, an event without the flag makes it believe that group content
    // isn't allowed here, whatever the server thinks of the place.
    field.others->groupFinderInfoList.OnRecvEnterFieldEvent(place);
    SitDown();
    ann->requests.SendGroupFinderEntryApply(world::TumbleCup);
    // Ann is told by name who keeps the party from going.
    Wait([&] { return HasHeardOf(ann, name); });
    TapText("OK"); // and the player has read why
    Wait([&] { return IsWalking(); });

    // The same event with the flag now allows it, so Ann's next request must reach the player even
    // in the item menu.
    place.Flags = static_cast<std::int32_t>(EnterFieldFlag::AllowGroupFinder);
    field.others->groupFinderInfoList.OnRecvEnterFieldEvent(place);
    field.sceneDirector.TransitionItemMenuMode();
    ann->requests.SendGroupFinderEntryApply(world::LanternWalk);
    ann->Finish();
    Wait([&] { return field.others->groupFinderInfoList.IsActive(); });
    EXPECT_EQ(field.others->groupFinderInfoList.GetContentId(), world::LanternWalk);
    EXPECT_FALSE(HasHeardOf(ann, name));
    TapText("OK");
    Wait([&] { return IsWalking(); });
}

} // namespace
} // namespace game
