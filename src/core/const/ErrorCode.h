/*
 * Numbers the reasons for a failed connection from a base of 0x80000000, so that the low digits
 * tell them apart: 0x8000000A is reason 10.
 */
#pragma once

#include <cstdint>

namespace game {

// Reason of a connection failure. Shown to the player in hexadecimal.
enum class ErrorCode : std::uint32_t {
    Unknown = 0x80000000,
    NetworkError = 0x80000001,
    NetworkException = 0x80000002,
    NetworkSendError = 0x80000003,
    NetworkExceptionOnConnect = 0x80000004,
    NetworkSecurityExceptionOnConnect = 0x80000005,
    NetworkExceptionOnReceive = 0x80000006,
    NetworkTimeoutDisconnect = 0x80000007,
    NetworkDisconnectByServerTimeout = 0x80000008,
    NetworkDisconnectByServerUserLimit = 0x80000009,
    NetworkDisconnectByServerLogic = 0x8000000A,
    NetworkDisconnectByServerReasonUnknown = 0x8000000B,
    NetworkServerAddressInvalid = 0x8000000C,
    NetworkDnsExceptionOnConnect = 0x8000000D,
};

} // namespace game
