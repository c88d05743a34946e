#pragma once

#include "core/util/DateTime.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace game {

class ByteArrayOutputStream;
struct CommunityContactBlockEvent;

// The kind of interaction with another player.
enum class ContactType : std::uint8_t {
    Battle = 0,
    Party = 1,
    GroupFinder = 2,
    GroupBattle = 3,
    Duel = 4,
    Trade = 5,
    LikeFrom = 6, // the other player has liked this player
    LikeTo = 7,
    Num = 8,
};

struct ContactListDataElement {
    std::int32_t PartnerId = 0;
    std::string Name; // empty until received from the server
    ContactType Type = ContactType::Battle;
    DateTime lastPlayTime; // UTC
};

// Recently met players; the last entry is the newest. Each account has its own file, which doesn't contain names.
class UserContactListData {
public:
    static constexpr std::int32_t Version = 1;
    static constexpr std::int32_t Signature = 1953394531; // "cont" in ASCII
    static constexpr std::int32_t ContactUpperLimit = 50;

    void AddContact(ContactListDataElement data); // replaces any previous entry of the same player
    bool IsContains(std::int32_t partnerId) const;
    void RemoveContact(std::int32_t partnerId);
    void RemoveContactByIndex(std::int32_t index);
    bool IsReady() const; // whether the names of all contacts are known
    void UpdateContactName(std::int32_t partnerId, const std::string& name); // removes the player if the name is empty
    void ValidateContactData();
    void FromPacket(const CommunityContactBlockEvent& packet); // reads the names that the client has requested

    // Replaces the list by the data. Returns false, with an empty list, if the data is empty or has an unknown version.
    bool LoadBinary(std::span<const std::uint8_t> data);
    void Save(ByteArrayOutputStream& stream) const;
    bool HasChanged() const { return _changed; }
    void ClearChanged() { _changed = false; }

    std::vector<ContactListDataElement> contactList;

private:
    std::vector<ContactListDataElement>::iterator Find(std::int32_t partnerId);

    bool _changed = false;
};

} // namespace game
