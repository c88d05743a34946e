#pragma once

#include <cstdint>
#include <functional>
#include <vector>

namespace game {

struct CasinoSlotEvent;

// A slot machine that the player sits at. It loads when it is made, and goes with all that it shows and plays. SlotMain
// asks the server for it, and tells it the answers.
class ISlotMachine {
public:
    virtual ~ISlotMachine() = default;

    virtual bool IsReady() const = 0; // all is loaded
    virtual void Init() = 0;          // puts the machine into its place, once it is ready
    virtual void Update() = 0;        // once a frame
    virtual void OnPointerDown() = 0; // wherever the player touches the screen
    virtual void OnPointerUp() = 0;
    virtual void Start(const CasinoSlotEvent& packet, std::int32_t inThrow) = 0; // a game begins, for so many medals
    virtual void Result(const CasinoSlotEvent& packet, std::int32_t payOut) = 0; // the game has brought so many

    std::function<void()> sendStart;
    std::function<void(std::vector<std::uint8_t> wheelIndex)> sendResult; // where the reels have stopped
};

} // namespace game
