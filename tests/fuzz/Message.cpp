#include "core/message/Message.h"

#include "Fuzz.h"

void Fuzz(std::span<const std::uint8_t> data) {
    game::Message message;
    message.LoadBinary(data);
    const auto readTexts = [&]() noexcept { // `noexcept`, as the client only catches exceptions while loading
        for (std::int32_t i = 0; i < message.GetMessageCount(); ++i)
            message.GetMessage(message.GetIdByIndex(i));
    };
    readTexts();
}
