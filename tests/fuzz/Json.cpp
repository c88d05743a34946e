#include "core/json/JsonDecoder.h"
#include "core/json/JsonEncoder.h"

#include <cstdint>
#include <cstdlib>

// What was read can be written, and reads as the same again.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    game::JsonValue value;
    if (!game::JsonDecoder::TryDecode({reinterpret_cast<const char*>(data), size}, value))
        return 0;
    const auto text = game::JsonEncoder::Encode(value);
    if (text && game::JsonEncoder::Encode(game::JsonDecoder::Decode(*text)) != text)
        std::abort();
    return 0;
}
