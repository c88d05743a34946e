#include "world/tables/Tables.h"

#include "world/parts/Part.h"

void world::Make(Part& part) {
    Files made; // used to render the icons of items and cards
    made.AddFolder(part.GetFolder("Bodies") + "/demo");
    for (const char* const other : {"Creatures", "Things", "Icons"})
        made.AddFolder(part.GetFolder(other) + "/assets");
    Files brought;
    brought.AddFolder(part.GetFolder("maps"));
    brought.AddFolder(part.GetFolder("field"), "field/"); // the shaders for the materials of imported models
    AddTables(part.assets, made, brought);
}
