/*
 * Splits pictures between the demo files, for the title, and the downloaded assets, for the rest.
 */
#include "world/parts/Part.h"
#include "world/ui/Sheets.h"
#include "world/ui/TitlePictures.h"
#include "world/ui/WorldMap.h"

void world::Make(Part& part) {
    AddTitlePictures(part.demo);
    AddWorldMap(part.assets);
    AddPanelPicture(part.assets);
    AddLoginCard(part.assets);
}
