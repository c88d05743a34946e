#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

namespace game {

class PeerConnection;
struct ItemUniqueIdWithStackParameter;
struct PartnerActionUserData;
struct PartnerBuildUpCostParameter;
struct RequestPacketBase;

// Requests on their way to the game server, sent in the order in which they came. Each Send... queues one request; the
// field's network controller hands them over once a frame.
class NetworkCommandBuffer {
public:
    NetworkCommandBuffer();
    ~NetworkCommandBuffer();

    void AddPacket(std::unique_ptr<const RequestPacketBase> request);
    // Hands over what the peer takes; the rest waits for the next time. False when it has taken nothing. A request that
    // can't be written is dropped.
    bool Send(PeerConnection& peer);

    // Rides, runes, trophies and the partner
    void SendCharacterRideListReq();
    void SendCharacterRideStart(std::int32_t rideMasterId);
    void SendCharacterRideActive(std::int32_t rideMasterId);
    void SendCharacterRideOpen(std::int32_t rideMasterId, std::int64_t itemUniqueId);
    void SendCharacterRideLimitBreak(std::int32_t rideMasterId, std::vector<std::int64_t> itemUniqueIds);
    void SendCharacterRideLookOpen(std::int32_t rideMasterId, std::int32_t avatarLookId, std::int64_t itemUniqueId);
    void SendCharacterRideLookChange(std::int32_t rideMasterId, std::int32_t avatarLookId);
    void SendCharacterRideGetHarvestReq(std::optional<std::int64_t> itemUniqueId = std::nullopt);
    void SendRuneGetRuneListReq();
    void SendRuneUsableRuneMenuReq();
    void SendRuneOpenRuneReq(std::int32_t runeId, std::vector<ItemUniqueIdWithStackParameter> costItems);
    void SendRuneEquipRuneReq(std::int32_t runeId, std::int32_t characterId);
    void SendRuneRemoveEquipRuneReq(std::int32_t runeId, std::int32_t characterId);
    void SendRuneLimitBreakReq(std::int32_t runeId, std::vector<ItemUniqueIdWithStackParameter> costItems);
    void SendTrophyListReq();
    void SendTrophySet(std::int32_t characterId, std::int32_t trophyId);
    void SendPartnerBuildState();
    void SendPartnerBuildUp(std::vector<PartnerBuildUpCostParameter> selectItem);
    void SendPartnerBuildUpLimitBreak(const PartnerBuildUpCostParameter& selectItem);
    void SendPartnerBuildReset();
    void SendPartnerPresent(std::vector<ItemUniqueIdWithStackParameter> items);
    void SendUpdatePartnerActionReq(const PartnerActionUserData& data);
    void SendUpdatePartnerActionBigdataReq(std::int32_t tallyId, bool isFirstAnswer);
    void SendFriendAttract(std::int32_t partnerID);

private:
    // A new request at the end of the queue, to be filled in.
    template <class Request>
    Request& Add() {
        auto request = std::make_unique<Request>();
        Request& added = *request;
        AddPacket(std::move(request));
        return added;
    }
    // The same for a request that serves several operations.
    template <class Request>
    Request& Add(decltype(Request::Operation) operation) {
        Request& added = Add<Request>();
        added.Operation = std::move(operation);
        return added;
    }

    std::deque<std::unique_ptr<const RequestPacketBase>> _sendCommands;
};

} // namespace game
