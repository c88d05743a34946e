/*
 * Builds the interface and card sheets into the client's own files.
 */
#include "world/parts/Part.h"
#include "world/things/Cards.h"
#include "world/ui/Sheets.h"

void world::Make(Part& part) {
    AddUISheets(part.builtIn);
    AddCardSheets(part.builtIn);
}
