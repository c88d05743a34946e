#pragma once

namespace game {

struct FieldContext;

// The server keeps some of the settings, so that the player has them on each phone.
class ServerSettings {
public:
    static void SendChanges(const FieldContext& context); // when a menu closes in which they can be changed
};

} // namespace game
