#include "world/ui/Sheets.h"
namespace world {
void AddLocalizedSheets(Files&) {}
} // namespace world
