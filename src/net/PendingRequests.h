#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct RequestPacketBase;
struct SerializedEventBytes;
enum class EventCode : std::uint8_t;

// Tracks pending requests to decide which events menus receive: only responses to their own requests, and events that
// the server also sends as notifications, such as invitations and changed lists.
//
// PendingRequests.cpp lists the event that responds to each request. The server responds in the order of the requests.
// This class only measures how long responses take: PeerConnection handles timeouts.
class PendingRequests {
public:
    // Time in seconds after which an abandoned request is removed, because its response isn't expected any more.
    static constexpr float AbandonedTimeout = 10;

    void Add(const RequestPacketBase& request);
    void Receive(SerializedEventBytes& event); // sets the event's isForMenus

    std::uint32_t GetNextRequestId() const { return _nextRequestId; }
    void Abandon(std::uint32_t first = 0); // stops waiting for the responses to request `first` and later
    float GetSecondsSinceResponse() const; // seconds since the last response, ignoring responses to pings
    // Returns whether menus are waiting for a response, ignoring requests older than the last completed one.
    bool IsResponsePending() const;

private:
    void Complete(std::uint32_t number);

    struct ExpectedResponse {
        std::uint32_t number; // the request's number, shared by all its possible responses
        EventCode event;
        std::int32_t (*getOperation)(const SerializedEventBytes& event); // null: any event of this type matches
        std::int32_t operation;
        float time; // when the request was sent, in unscaled time
        bool isWanted = true;
    };

    std::vector<ExpectedResponse> _expectedResponses;
    std::uint32_t _nextRequestId = 1;
    std::uint32_t _lastCompletedId = 0;
    float _responseTime = 0;
};

} // namespace game
