/*
 * Copies the demo and maps folders, then adds skill scripts, cutscenes, dictionaries and messages
 * made from the other folders.
 */
#include "world/assets/ImportRules.h"
#include "world/cutscene/Scenes.h"
#include "world/parts/Part.h"
#include "world/text/Dictionaries.h"
#include "world/text/Messages.h"
#include "world/things/Things.h"

void world::Make(Part& part) {
    part.demo.AddFolder(part.GetFolder("demo"));
    part.assets.AddFolder(part.GetFolder("maps"));
    // Checked while the sets hold only the copied files, before generated ones join them.
    ReportImportErrors(part.demo);
    ReportImportErrors(part.assets);
    AddSkillScripts(part.assets, part.GetFolder("skills"));
    AddScenes(part.assets, part.GetFolder("cutscene"));
    AddNameWords(part.assets, part.GetFolder("dictionary"));
    AddDictionaries(part.builtIn, part.GetFolder("dictionary"));
    AddMessages(part.builtIn, part.GetFolder("text"));
}
