/*
 * Rebuilds whole lists from a header and the parts that follow it. Each header stores the general
 * fields and starts a new list, and the Pop functions put both together once the list is complete.
 * Inventory, friends and dresser items rely on an announced number of parts, whereas the status is
 * checked for gaps when popped.
 */
#include "net/MergingDividedTransEvents.h"

namespace game {

void MergingInventoryDividedTransEvent::OnRecvInventoryDividedTransEvent(InventoryDividedTransEvent header) {
    _event.bag.bagMax = header.bagMax;
    _event.gold = header.gold;
    _event.kariGold = header.kariGold;
    _event.gem = header.gem;
    _event.likePoint = header.likePoint;
    _event.casinoMedal = header.casinoMedal;
    _event.PlatformPoints = std::move(header.PlatformPoints);
    _items.Start(header.bagPacketNum);
}

std::optional<InventoryAllGetEvent> MergingInventoryDividedTransEvent::PopInventoryAllGetEvent() {
    // A header announcing 0 parts counts as whole at once and yields an empty bag.
    if (!_items.IsWhole())
        return std::nullopt;
    _event.bag.itemDatas = _items.Pop();
    return std::exchange(_event, {});
}

void MergingFriendCollectionDividedTransEvent::OnRecvFriendCollectionDividedTransEventHeader(
    const FriendCollectionEvent& header) {
    using Code = FriendCollectionHeaderOperationCode;
    _event.FriendUpperLimit = header.FriendUpperLimit;
    _event.ComeBackSpanTotalDays = header.ComeBackSpanTotalDays;
    // The header's operation announces pages, so it is replaced by the one for the finished list.
    _event.Header.emplace().Operation =
        header.Header->Operation == Code::FollowPageNum ? Code::FollowList : Code::FollowerList;
    _friends.Start(header.Header->PageNum);
}

std::optional<FriendCollectionEvent> MergingFriendCollectionDividedTransEvent::PopFriendCollectionEvent() const {
    if (!_friends.IsWhole())
        return std::nullopt;
    // Copies instead of moving, so that later calls can return the list again.
    std::optional<FriendCollectionEvent> event = _event;
    event->Friends = _friends.Get();
    return event;
}

void MergingStatusDividedTransEvent::OnRecvStatusDividedTransEventHeader(const StatusEvent& header) {
    Clear();
    _event.emplace();
    _event->LeaderIndex = header.LeaderIndex;
    _event->nation = header.nation;
}

void MergingStatusDividedTransEvent::OnRecvStatusDividedTransEventItem(StatusEvent part) {
    using Code = StatusEventOperationCode;
    if (!_event)
        return;
    // In a part, LeaderIndex is the character's index. Skills and status may arrive in either
    // order, since each fills its own field of the entry.
    Character& character = _characters[part.LeaderIndex];
    if (part.operation == Code::SendPlayerHaveSkills || part.operation == Code::SendPartnerHaveSkills)
        character.haveSkills.insert(character.haveSkills.end(), part.haveSkills.begin(), part.haveSkills.end());
    else if (!part.playerStatuses.empty())
        character.status = std::move(part.playerStatuses.front());
}

std::optional<StatusEvent> MergingStatusDividedTransEvent::PopStatusEvent() {
    // Takes everything out first, so even a failed call discards the collected parts and the next
    // needs a new header.
    auto [event, characters] = std::pair(std::move(_event), std::move(_characters));
    Clear();
    if (!event || characters.empty())
        return std::nullopt;
    for (auto& [index, character] : characters) {
        // The map iterates in ascending order, so the indices must run 0, 1, 2 without gaps. With
        // 0 and 2, the second has index 2 but the size is 1, so the result is nullopt.
        if (!character.status || index != static_cast<std::int32_t>(event->playerStatuses.size()))
            return std::nullopt;
        character.status->haveSkills = std::move(character.haveSkills);
        event->playerStatuses.push_back(std::move(*character.status));
    }
    return event;
}

std::optional<std::vector<ItemDataPacketParameter>> MergingDresserDividedTransEvent::PopItemDataPacketParameters() {
    return _items.IsWhole() ? std::optional(_items.Pop()) : std::nullopt;
}

} // namespace game
