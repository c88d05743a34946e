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
    static bool IsAnswered(const RequestPacketBase& request); // so that somebody may wait
    void Ask(const RequestPacketBase& request);
    // The server owes this without having been asked, from so many seconds on; where one code says several things,
    // which of them. Without an event, somebody waits for it to go on until Abandon is called.
    void Expect(EventCode event = {}, float delay = 0, std::int32_t operation = 0);
    void Hear(SerializedEventBytes& event); // notes in it whether it is for menus

    std::uint32_t GetNextQuestion() const { return _nextQuestion; }
    void Abandon(std::uint32_t first = 0); // whoever has asked that and all after it is gone
    void ForgiveDelays();                  // for now nobody minds, unless the server is silent
    float GetWaitingTime() const; // seconds of who has waited longest, for one answer; negative if nobody waits
    bool HasAnswered() const { return _hasAnswered; } // anything yet

private:
    void Settle(std::uint32_t number, bool isPing);

    struct Question {
        std::uint32_t number; // the same where one of several events is the answer
        EventCode event;
        std::int32_t (*getOperation)(const SerializedEventBytes& event); // null if each will do
        std::int32_t operation;
        float since; // when it was asked, or the answer before it came
        bool isWanted = true;
    };

    std::vector<Question> _questions;
    std::uint32_t _nextQuestion = 1;
    bool _hasAnswered = false;
};

} // namespace game
