#include "net/message/ConnectionMessages.h"
#include "net/message/StatusMessages.h"
#include "net/packet/NetworkReader.h"

#include "Fuzz.h"

// The first byte selects the event type; the remaining bytes are the event's data.
void Fuzz(std::span<const std::uint8_t> data) {
    if (data.empty())
        return;
    game::StatusEvent status;
    game::LoginEvent login;
    game::FieldEntrantEvent entrant;
    game::EventPacketBase* const events[] = {&status, &login, &entrant};
    try {
        game::NetworkReader reader(data.subspan(1));
        events[data[0] % 3]->Read(reader);
    } catch (const game::NetworkReadError&) {
    }
}
