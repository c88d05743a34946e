/*
 * Checks that a like reaches the chosen player, is noted in the sender's contact list and can't be
 * repeated right away. A simulated player, Tom, stands on the same map and collects the events he
 * is sent.
 */
#include "core/const/msgno/FieldOPCMsgNo.h"
#include "data/player/SaveData.h"
#include "field/Guest.h"
#include "menus/MenuFixture.h"
#include "net/message/social/CommunityMessages.h"

#include <algorithm>

namespace game {
namespace {

class LikingPlayers : public MenuFixture {
protected:
    LikingPlayers() : MenuFixture("target") {}
};

TEST_F(LikingPlayers, LikesReachTheSelectedPlayerOnceAMinute) {
    Walk();
    Guest tom(world, "tom");
    // Tom moves to 1.2 units from the player, so that he is near enough to be tapped.
    tom->requests.SendMove(main->field->leaderCharacter->GetPosition() + engine::Vector3{0, 0, 1.2f}, 0,
                           MoveInterpolation::Run);
    tom->Finish();
    const auto like = [&] {
        Wait([&] { return IsWalking(); });
        Tap("tom");
        Tap(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_LIKE);
    };
    like();
    std::vector<LikeNotifyEvent> likes;
    Wait([&] { return !(likes = tom->Receive<LikeNotifyEvent>()).empty(); });
    EXPECT_EQ(likes.size(), 1u);
    const auto& contacts = main->field->fieldContext.saveData->contactListData.contactList;
    const auto contact = std::ranges::find(contacts, tom.id, &ContactListDataElement::PartnerId);
    ASSERT_NE(contact, contacts.end());
    EXPECT_EQ(contact->Type, ContactType::LikeTo);
    like();
    Await(GetText(FieldOPCMsgNo::FIELD_MSG_MENU_POPUP_DISABLE_LIKE_MESSAGE, 60));
    // Receive hands out an event once, so an empty result means that the refused like sent Tom
    // nothing new.
    EXPECT_TRUE(tom->Receive<LikeNotifyEvent>().empty());
}

} // namespace
} // namespace game
