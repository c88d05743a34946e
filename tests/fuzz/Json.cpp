#include "core/json/JsonDecoder.h"
#include "core/json/JsonEncoder.h"
#include "engine/text/Utf.h"

#include <cstdint>
#include <cstdlib>

// What was read can be written, and reads as the same again, as long as it is sound UTF-8, such as HTTP answers with.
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
