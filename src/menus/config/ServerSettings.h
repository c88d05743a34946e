#pragma once

namespace game {

struct FieldContext;

// The server keeps some of the settings, so that the player has them on each phone.
class ServerSettings {
public:
    static void SendChanges(const FieldContext& context); // call it when a menu closes in which settings can be changed
};

} // namespace game
