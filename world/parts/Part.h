#pragma once

#include "world/tools/Files.h"

#include <string>
#include <vector>

namespace world {

// The sample world is built in parts. Each is a separate program with only the code that it needs, so that a change
// only rebuilds the parts that depend on it, and parts are built in parallel. Their results are stored in folders until
// main.cpp packs them.
//
// A source file in this folder has one function, and CMakeLists.txt lists the files that it reads:
//
//   void world::Make(Part& part) { AddSkillScripts(part.assets, part.GetFolder("skills")); }
struct Part {
    Files demo;    // for the scene that runs without a server; also included in the client
    Files assets;  // downloaded from the asset server
    Files builtIn; // included in the client

    // Returns a folder of text files, or the results of another part. It must be listed for this part in
    // CMakeLists.txt, because otherwise its changes wouldn't cause a rebuild.
    const std::string& GetFolder(const std::string& name) const;
    std::vector<std::string> folders;
};

void Make(Part& part);

} // namespace world
