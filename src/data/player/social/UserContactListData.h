#pragma once

#include "core/util/DateTime.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace game {

class ByteArrayOutputStream;
struct CommunityContactBlockEvent;

// What the player did with another one.
enum class ContactType : std::uint8_t {
    Battle = 0,
    Party = 1,
    GroupFinder = 2,
    GroupBattle = 3,
    Duel = 4,
    Trade = 5,
    LikeFrom = 6, // the other one liked the player
    LikeTo = 7,
    Num = 8,
};

struct ContactListDataElement {
    std::int32_t PartnerId = 0;
    std::string Name; // empty until the server tells it
    ContactType Type = ContactType::Battle;
    DateTime lastPlayTime; // UTC
};

// The other players whom this one has met last, the latest at the end. Each account has its own file, without names.
class UserContactListData {
public:
    static constexpr std::int32_t Version = 1;
    static constexpr std::int32_t Signature = 1953394531; // "cont"
    static constexpr std::int32_t ContactUpperLimit = 50;

    void AddContact(ContactListDataElement data); // in place of what there is of the same player
    bool IsContains(std::int32_t partnerId) const;
    void RemoveContact(std::int32_t partnerId);
    void RemoveContactByIndex(std::int32_t index);
    bool IsReady() const;                                                    // every name is known
    void UpdateContactName(std::int32_t partnerId, const std::string& name); // without a name, the player is taken out
    void ValidateContactData();
    void FromPacket(const CommunityContactBlockEvent& packet); // the names that were asked for

    // Empties the list first. False for no data or a version that isn't known.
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
