#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct RequestPacketBase;
struct SerializedEventBytes;
enum class EventCode : std::uint8_t;

// What the game has asked the server and hasn't heard of yet: since when it waits, and whether whoever has asked is
// still there. So a menu hears only what it has asked for itself, and a server that leaves out an answer is noticed,
// whatever the screen shows.
//
// AwaitedAnswers.cpp lists which event answers which request. The others, such as invitations and lists that change,
// may come at any time. Answers come in the order of the questions: what a later one has overtaken doesn't come.
class AwaitedAnswers {
public:
    static bool IsAnswered(const RequestPacketBase& request); // whether any event answers it
    void Ask(const RequestPacketBase& request);
    // For an event that the server owes without having been asked, in `delay` seconds at the earliest. `operation` says
    // which, where one code tells several things. Without an event, somebody waits for anything from the server, until
    // Abandon is called.
    void Expect(EventCode event = {}, float delay = 0, std::int32_t operation = 0);
    void Hear(SerializedEventBytes& event); // sets the event's isForMenus

    std::uint32_t GetNextQuestion() const { return _nextQuestion; }
    void Abandon(std::uint32_t first = 0); // nobody waits any more for the answers from that question on
    void ForgiveDelays();                  // all waiting times start anew, but for that of a ping
    float GetWaitingTime() const; // seconds that the oldest answer has been waited for; negative if nobody waits
    bool HasAnswered() const { return _hasAnswered; } // any question yet

private:
    void Settle(std::uint32_t number, bool isPing);

    struct Question {
        std::uint32_t number; // the same for all events that can answer one request
        EventCode event;
        std::int32_t (*getOperation)(const SerializedEventBytes& event); // null if each event answers
        std::int32_t operation;
        float since; // when it was asked, or when the question before it was answered
        bool isWanted = true;
    };

    std::vector<Question> _questions;
    std::uint32_t _nextQuestion = 1;
    bool _hasAnswered = false;
};

} // namespace game
