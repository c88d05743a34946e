#include "world/tables/Tables.h"

#include "world/parts/Part.h"

void world::Make(Part& part) {
    Files made; // is drawn for the pictures of items and cards
    made.AddFolder(part.GetFolder("Bodies") + "/demo");
    for (const char* const other : {"Creatures", "Things", "Icons"})
        made.AddFolder(part.GetFolder(other) + "/assets");
    AddTables(part.assets, made);
}
