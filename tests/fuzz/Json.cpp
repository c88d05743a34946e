#include "core/json/JsonDecoder.h"
#include "core/json/JsonEncoder.h"
#include "engine/text/Utf.h"

#include <cstdint>
#include <cstdlib>

// Serialising a parsed value and parsing it again must give the same value, as long as the input is valid UTF-8, as in
// HTTP responses.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string_view raw(reinterpret_cast<const char*>(data), size);
    game::JsonValue value;
    game::JsonDecoder::TryDecode(raw, value);
    if (!game::JsonDecoder::TryDecode(engine::RepairUtf8(raw), value))
        return 0;
    const auto text = game::JsonEncoder::Encode(value);
    if (text && game::JsonEncoder::Encode(game::JsonDecoder::Decode(*text)) != text)
        std::abort();
    return 0;
}
