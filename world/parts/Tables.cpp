#include "world/tables/Tables.h"

#include "world/parts/Part.h"

void world::Make(Part& part) {
    Files models; // some are seen on cards
    models.AddFolder(part.GetFolder("Bodies") + "/demo");
    models.AddFolder(part.GetFolder("Creatures") + "/assets");
    models.AddFolder(part.GetFolder("Things") + "/assets");
    AddTables(part.assets, models);
}
