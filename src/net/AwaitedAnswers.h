#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct EventPacketBase;
struct RequestPacketBase;
enum class EventCode : std::uint8_t;

// What the game has asked the server and hasn't heard of yet. Whoever waits for an answer gets it from here, so that a
// menu hears only what it has asked for, and each answer once.
//
// AwaitedAnswers.cpp lists which event answers which request. The others, such as invitations and lists that change,
// may come at any time.
class AwaitedAnswers {
public:
    static bool IsAnswered(const RequestPacketBase& request); // so that somebody may wait
    void Ask(const RequestPacketBase& request);
    bool Take(const EventPacketBase& event);   // false for an answer that isn't awaited
    void Expect(const EventPacketBase& event); // as if it had been asked for
    void Abandon();                            // whoever has asked is gone

private:
    struct Answer {
        EventCode code;
        std::int32_t operation; // of those that one event answers; 0 where it says nothing of that
        bool isWanted = true;   // by somebody who is still there
    };

    void Add(Answer answer);

    std::vector<Answer> _awaited;
};

} // namespace game
