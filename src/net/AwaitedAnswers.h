#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct RequestPacketBase;
struct SerializedEventBytes;
enum class EventCode : std::uint8_t;

// Tracks the client's open requests, to decide which events are for menus: a menu receives only responses to its own
// requests, and events that the server also sends unasked, such as invitations and lists that change.
//
// AwaitedAnswers.cpp lists which event answers which request. The server responds in the order of the requests. A
// response that never comes has no consequence here.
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
        std::uint32_t number; // the same for all events that can answer one request
        EventCode event;
        std::int32_t (*getOperation)(const SerializedEventBytes& event); // null if each event answers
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
