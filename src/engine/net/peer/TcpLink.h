/*
 * Declares the TCP transport, whose methods share a socket, a state and a queue of outgoing bytes.
 * Service takes the state from Connecting to Open, and back to None when the link ends.
 */
#pragma once

#include "engine/net/peer/PeerLink.h"
#include "engine/net/peer/TcpFrames.h"

#include <chrono>

namespace engine {

class TcpLink final : public PeerLink {
public:
    explicit TcpLink(const PeerOptions& options);
    ~TcpLink() override;

    void Open(const std::string& host) override;
    void Close() override;
    void Send(std::span<const std::uint8_t> message) override;
    void Service(const Handler& handler) override;
    int GetSocket() const override { return _socket; }
    // poll() reports a completed connect as writability, so a connecting link must wait for it
    // even if nothing is queued.
    bool WantsToWrite() const override { return _state == State::Connecting || !_outgoing.empty(); }
    std::int32_t GetRoundTripTime() const override { return _roundTripTime; }

private:
    enum class State { None, Failed, Connecting, Open, Closing };
    using Clock = std::chrono::steady_clock;

    void End(const Handler& handler, Signal signal);
    void FinishConnecting(const Handler& handler);
    bool Write();
    void Read(const Handler& handler);
    void Ping();

    int _socket = -1;
    State _state = State::None;
    // What Service reports in the state Failed.
    Signal _failure = Signal::Refused;
    TcpFrames _frames;
    PeerBytes _outgoing;
    Clock::time_point _heard, _pinged;
    std::int32_t _roundTripTime = 0;
};

} // namespace engine
