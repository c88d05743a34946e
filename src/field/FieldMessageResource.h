#pragma once

namespace game {

// The message tables of the field, and the common one, which everything uses.
class FieldMessageResource {};

} // namespace game
