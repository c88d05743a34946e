#pragma once

#include <cstdint>
#include <functional>
#include <vector>

namespace game {

struct CasinoSlotEvent;

// Interface of a slot machine. It starts loading on construction, and its destructor releases everything it shows and
// plays. SlotMain requests games from the server, and passes on the responses.
class ISlotMachine {
public:
    virtual ~ISlotMachine() = default;

    virtual bool IsReady() const = 0; // whether loading has finished
    virtual void Init() = 0;          // positions the machine; call it after IsReady has returned true
    virtual void Update() = 0;        // call once per frame
    virtual void OnPointerDown() = 0; // a touch anywhere on the screen
    virtual void OnPointerUp() = 0;
    virtual void Start(const CasinoSlotEvent& packet, std::int32_t inThrow) = 0; // starts a game with this many medals
    virtual void Result(const CasinoSlotEvent& packet, std::int32_t payOut) = 0; // ends a game with this payout

    std::function<void()> sendStart;
    std::function<void(std::vector<std::uint8_t> wheelIndex)> sendResult; // the positions where the reels have stopped
};

} // namespace game
