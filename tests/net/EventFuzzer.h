#pragma once

#include <cstdint>
#include <deque>
#include <map>
#include <random>
#include <string>
#include <vector>

namespace game {

class Packet;
struct EventPacketBase;

// Fuzzes the server's events, as a broken or hostile server would. Most are forwarded unchanged. Others are changed,
// duplicated, delayed or dropped, and sometimes an unsolicited one is added. All are well-formed, but numbers have
// extreme values or the ID of another or no object, and strings and lists have any length. Sometimes all events that
// any menu expects arrive, valid, before the awaited one. Deterministic for the same seed and events.
class EventFuzzer {
public:
    using Bytes = std::vector<std::uint8_t>;

    explicit EventFuzzer(std::uint32_t seed) : _random(seed) {}
    std::vector<Bytes> Distort(const Bytes& event);
    std::vector<Bytes> MakeAllEvents() const; // returns a valid event of each type that any menu expects

private:
    std::uint32_t Draw(std::uint32_t count); // random number less than `count`
    std::int64_t DrawNumber();
    std::string DrawText();
    void Learn(const Packet& packet); // remembers the packet's numbers, which may be IDs
    void Change(Packet& packet, std::uint32_t oneIn, int depth);
    static Bytes Write(const EventPacketBase& event);
    Bytes MakeUp();
    Bytes Change(const Bytes& event);

    std::minstd_rand _random;
    std::deque<std::int64_t> _numbers;
    std::deque<Bytes> _delayed;
    std::map<std::uint8_t, Bytes> _heard; // the last valid event of each code
};

} // namespace game
