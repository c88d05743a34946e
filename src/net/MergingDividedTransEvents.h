#pragma once

#include "net/message/StatusMessages.h"
#include "net/message/item/DresserMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/social/FriendMessages.h"

#include <cstdint>
#include <iterator>
#include <map>
#include <optional>
#include <utility>
#include <vector>

namespace game {

// The server splits long lists into several events. Each class named Merging… joins the parts of one kind of list. Its
// Pop function returns a single event with the whole list, or nullopt while parts are missing.

// Joins the parts of a list. Start is called for the header, which announces the number of parts, and discards the
// previous list. Parts without a header, or beyond the announced number, are ignored.
template <class Element>
class DividedList {
public:
    void Start(std::int32_t parts) {
        _elements.clear();
        _missingParts = parts;
    }
    void Add(std::vector<Element> part) {
        if (!_missingParts || *_missingParts <= 0)
            return;
        --*_missingParts;
        _elements.insert(_elements.end(), std::move_iterator(part.begin()), std::move_iterator(part.end()));
    }
    void Clear() { *this = {}; }

    bool IsWhole() const { return _missingParts && *_missingParts <= 0; }
    const std::vector<Element>& Get() const { return _elements; }
    std::vector<Element> Pop() { return std::exchange(*this, {})._elements; }

private:
    std::vector<Element> _elements;
    std::optional<std::int32_t> _missingParts; // nullopt until the header has arrived
};

class MergingInventoryDividedTransEvent {
public:
    void OnRecvInventoryDividedTransEvent(InventoryDividedTransEvent header);
    void OnRecvItemBagDividedTransEvent(ItemBagDividedTransEvent part) { _items.Add(std::move(part.itemDatas)); }
    std::optional<InventoryAllGetEvent> PopInventoryAllGetEvent();
    void Clear() { _items.Clear(); }

private:
    InventoryAllGetEvent _event; // except for its items, which are in _items
    DividedList<ItemDataPacketParameter> _items;
};

// Joins the parts of the friend list. The header is itself a FriendCollectionEvent. The Pop function returns the same
// list repeatedly, until the next header arrives.
class MergingFriendCollectionDividedTransEvent {
public:
    void OnRecvFriendCollectionDividedTransEventHeader(const FriendCollectionEvent& header);
    void OnRecvFriendCollectionDividedTransEventItem(FriendCollectionEvent part) {
        _friends.Add(std::move(part.Friends));
    }
    std::optional<FriendCollectionEvent> PopFriendCollectionEvent() const;
    void Clear() { _friends.Clear(); }

private:
    FriendCollectionEvent _event; // the header; the friends are in _friends
    DividedList<FriendParameter> _friends;
};

// Joins the parts of the characters' status. The header doesn't contain the number of parts. Call the Pop function
// after receiving the footer, which is a separate event.
class MergingStatusDividedTransEvent {
public:
    void OnRecvStatusDividedTransEventHeader(const StatusEvent& header);
    void OnRecvStatusDividedTransEventItem(StatusEvent part);
    std::optional<StatusEvent> PopStatusEvent(); // nullopt if the header or a character's status is missing
    void Clear() { *this = {}; }

private:
    struct Character {
        std::optional<PlayerStatusPacket> status;
        std::vector<HaveSkillPacket> haveSkills;
    };

    std::optional<StatusEvent> _event; // the header; the characters' status is in _characters
    std::map<std::int32_t, Character> _characters;
};

class MergingDresserDividedTransEvent {
public:
    void OnRecvDresserDividedTransEvent(const DresserDividedTransEvent& header) { _items.Start(header.pageNum); }
    void OnRecvItemDresserListDividedTransEvent(ItemDresserListDividedTransEvent part) {
        _items.Add(std::move(part.itemDatas));
    }
    std::optional<std::vector<ItemDataPacketParameter>> PopItemDataPacketParameters();
    void Clear() { _items.Clear(); }

private:
    DividedList<ItemDataPacketParameter> _items;
};

} // namespace game
