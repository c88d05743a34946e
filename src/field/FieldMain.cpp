#include "field/FieldMain.h"

#include "net/field/NetworkControllerForField.h"

namespace game {

FieldMain::FieldMain() = default;
FieldMain::~FieldMain() = default;

} // namespace game
