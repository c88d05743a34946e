/*
 * Keeps a limited history of the players met, newest last, and stores it as bytes. Contacts can be
 * added without a name; the list is ready once their names have arrived or the nameless ones are
 * dropped.
 */
#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "data/player/social/UserContactListData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(UserContactListData, KeepsTheLatestFiftyContacts) {
    UserContactListData contacts;
    // One more than fits, so adding 51 pushes out contact 1.
    for (int id = 1; id <= 51; ++id)
        contacts.AddContact({id, "", ContactType::Battle, DateTime(id)});
    // The old entry is replaced, so the size stays at 50, and the new type and time are the ones
    // saved below.
    contacts.AddContact({10, "", ContactType::Trade, DateTime(99)}); // a repeated contact moves to the end
    ASSERT_EQ(contacts.contactList.size(), 50u);
    EXPECT_FALSE(contacts.IsContains(1));
    EXPECT_EQ(contacts.contactList.back().PartnerId, 10);

    ByteBuffer buffer;
    ByteArrayOutputStream stream(buffer);
    contacts.Save(stream);
    UserContactListData loaded;
    ASSERT_TRUE(loaded.LoadBinary(buffer.AsArraySegment()));
    ASSERT_EQ(loaded.contactList.size(), 50u);
    EXPECT_EQ(loaded.contactList.back().Type, ContactType::Trade);
    EXPECT_EQ(loaded.contactList.back().lastPlayTime.ticks, 99);
    // Data that breaks off in the middle throws, while no data at all returns false and leaves an
    // empty list.
    EXPECT_THROW(loaded.LoadBinary(buffer.AsArraySegment().first(20)), OutOfRangeError);
    EXPECT_FALSE(loaded.LoadBinary({}));
    EXPECT_TRUE(loaded.contactList.empty());
}

TEST(UserContactListData, RemovesContactsWithoutName) {
    UserContactListData contacts;
    contacts.AddContact({1, "", ContactType::Duel, {}});
    contacts.AddContact({2, "", ContactType::Duel, {}});
    EXPECT_FALSE(contacts.IsReady());
    contacts.UpdateContactName(1, "Mira");
    // An empty name removes the contact, and a name for the unknown id 3 doesn't add one.
    contacts.UpdateContactName(2, "");
    contacts.UpdateContactName(3, "nobody");
    EXPECT_TRUE(contacts.IsReady());
    EXPECT_EQ(contacts.contactList.size(), 1u);
    // Clears the mark left by the steps above, so that the change seen at the end comes from
    // RemoveContact.
    contacts.ClearChanged();
    contacts.RemoveContact(1); // removed when the player blocks the contact
    EXPECT_TRUE(contacts.contactList.empty() && contacts.HasChanged());
}

} // namespace
} // namespace game
