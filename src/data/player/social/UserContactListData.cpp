/*
 * Keeps a bounded list of recent contacts, oldest first, and converts it to and from a binary
 * form. That form holds IDs, types and times but no names, so after LoadBinary the names must be
 * filled in from a server packet before IsReady returns true. _changed is set when entries are
 * added or removed.
 */
#include "data/player/social/UserContactListData.h"

#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "net/message/social/FriendMessages.h"

#include <algorithm>
#include <utility>

namespace game {

std::vector<ContactListDataElement>::iterator UserContactListData::Find(std::int32_t partnerId) {
    return std::find_if(contactList.begin(), contactList.end(),
                        [&](const ContactListDataElement& contact) { return contact.PartnerId == partnerId; });
}

void UserContactListData::AddContact(ContactListDataElement data) {
    // A known contact is erased and appended again, which moves it to the end as the newest. Only
    // a new contact can push out the oldest one, at the front, when the list is full.
    if (const auto known = Find(data.PartnerId); known != contactList.end())
        contactList.erase(known);
    else if (contactList.size() >= ContactUpperLimit)
        contactList.erase(contactList.begin());
    contactList.push_back(std::move(data));
    _changed = true;
}

bool UserContactListData::IsContains(std::int32_t partnerId) const {
    // The cast only allows Find to be shared with the non-const methods; nothing is modified here.
    return const_cast<UserContactListData*>(this)->Find(partnerId) != contactList.end();
}

void UserContactListData::RemoveContact(std::int32_t partnerId) {
    if (const auto known = Find(partnerId); known != contactList.end())
        RemoveContactByIndex(static_cast<std::int32_t>(known - contactList.begin()));
}
void UserContactListData::RemoveContactByIndex(std::int32_t index) {
    // The index must be that of an existing entry, as it isn't checked here.
    contactList.erase(contactList.begin() + index);
    _changed = true;
}

bool UserContactListData::IsReady() const {
    // An empty list counts as ready, as no name is outstanding.
    return std::none_of(contactList.begin(), contactList.end(),
                        [](const ContactListDataElement& contact) { return contact.Name.empty(); });
}

void UserContactListData::UpdateContactName(std::int32_t partnerId, const std::string& name) {
    const auto known = Find(partnerId);
    if (known == contactList.end())
        return;
    // An empty name removes the contact, which would otherwise keep IsReady false. Setting a name
    // doesn't touch _changed because names aren't saved.
    if (name.empty())
        RemoveContact(partnerId);
    else
        known->Name = name;
}

void UserContactListData::ValidateContactData() {
    const auto isBroken = [](const ContactListDataElement& contact) { return contact.Type >= ContactType::Num; };
    // An oversized list is discarded as a whole, whereas a list of valid size only loses the
    // entries whose type is out of range.
    if (contactList.size() > ContactUpperLimit) {
        contactList.clear();
        _changed = true;
    } else if (std::erase_if(contactList, isBroken) > 0) {
        _changed = true;
    }
}

void UserContactListData::FromPacket(const CommunityContactBlockEvent& packet) {
    // Without a successful result no names are applied, and only the stored entries are checked.
    if (packet.Result != CommunityContactBlockResult::Success)
        return ValidateContactData();
    for (const CommunityContactBlockParameter& character : packet.CharacterList)
        UpdateContactName(character.characterId, character.characterName);
}

bool UserContactListData::LoadBinary(std::span<const std::uint8_t> data) {
    contactList.clear();
    if (data.empty())
        return false;
    ByteArrayInputStream stream(data);
    stream.ReadInt(); // skip the signature
    // Data of another version is rejected, and the list stays empty.
    if (stream.ReadInt() != Version)
        return false;
    while (!stream.Eof()) {
        ContactListDataElement contact;
        contact.PartnerId = stream.ReadInt();
        contact.Type = static_cast<ContactType>(stream.ReadByte());
        contact.lastPlayTime = DateTime(stream.ReadLong(), DateTimeKind::Utc);
        // Entries were saved oldest first, so adding them in turn restores the order, and
        // AddContact applies the limit.
        AddContact(std::move(contact));
    }
    return true;
}

void UserContactListData::Save(ByteArrayOutputStream& stream) const {
    stream.WriteInt(Signature);
    stream.WriteInt(Version);
    // No entry count is written. LoadBinary reads until the end of the stream, so nothing may
    // follow the contacts.
    for (const ContactListDataElement& contact : contactList) {
        stream.WriteInt(contact.PartnerId);
        stream.WriteByte(static_cast<std::uint8_t>(contact.Type));
        stream.WriteLong(contact.lastPlayTime.ticks);
    }
}

} // namespace game
