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
// AwaitedAnswers.cpp lists the event that responds to each request. The server responds in the order of the requests. A
// missing response has no consequence here.
class AwaitedAnswers {
public:
    // Seconds after a request from which its response isn't expected any more, once the request is abandoned.
    static constexpr float LongestDelay = 10;

    void Ask(const RequestPacketBase& request);
    void Hear(SerializedEventBytes& event); // sets the event's isForMenus

    std::uint32_t GetNextQuestion() const { return _nextQuestion; }
    void Abandon(std::uint32_t first = 0); // nobody waits any more for the responses to that request and later ones
    float GetSilence() const;              // seconds since the last response, but for those to pings
    bool IsAnyDue() const;                 // whether the server has yet to respond to its latest requests

private:
    void Settle(std::uint32_t number);

    struct Question {
        std::uint32_t number; // shared by all possible responses to one request
        EventCode event;
        std::int32_t (*getOperation)(const SerializedEventBytes& event); // null if any such event is a response
        std::int32_t operation;
        float time; // of the request
        bool isWanted = true;
    };

    std::vector<Question> _questions;
    std::uint32_t _nextQuestion = 1;
    std::uint32_t _lastAnswered = 0;
    float _responseTime = 0;
};

} // namespace game
