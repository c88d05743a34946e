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

// What a broken or hostile server makes of the events that it should send: most go out as they are, others changed,
// twice, later or never, and now and then one comes that nobody has asked for. They are sound messages, whose numbers
// lie at their ends, name somebody else or nobody, and whose texts and lists have any length. Sometimes all come that
// any menu knows, right as they are, before the one that is awaited. The same seed and the same events give the same
// lies.
class EventLiar {
public:
    using Bytes = std::vector<std::uint8_t>;

    explicit EventLiar(std::uint32_t seed) : _random(seed) {}
    std::vector<Bytes> Distort(const Bytes& event);
    std::vector<Bytes> TellAll() const; // every event that any menu waits for, without a lie

private:
    std::uint32_t Draw(std::uint32_t count); // from 0 on
    std::int64_t DrawNumber();
    std::string DrawText();
    void Learn(const Packet& packet); // its numbers, which are somebody's or something's
    void Change(Packet& packet, std::uint32_t oneIn, int depth);
    static Bytes Write(const EventPacketBase& event);
    Bytes MakeUp();
    Bytes Change(const Bytes& event);

    std::minstd_rand _random;
    std::deque<std::int64_t> _numbers;
    std::deque<Bytes> _delayed;
    std::map<std::uint8_t, Bytes> _heard; // the last sound event of each code
};

} // namespace game
