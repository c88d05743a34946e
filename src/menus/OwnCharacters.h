#pragma once

namespace game {

struct FieldContext;

// Works out what both of the player's characters can do, after a change of what they wear or of what it's good for. Who
// walks in the field has no more hit points than that leaves.
void RenewOwnCharacters(const FieldContext& context);

} // namespace game
