#pragma once

namespace game {

struct FieldContext;

// Synchronises some settings with the server, so that players have them on every device.
class ServerSettings {
public:
    static void SendChanges(const FieldContext& context); // call it after closing a menu that can change settings
};

} // namespace game
