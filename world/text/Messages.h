#pragma once

#include <string>

namespace world {

class Files;

// Makes the message table `messages/LANGUAGE/NAME.msg` from each text LANGUAGE/NAME.txt in the folder.
void AddMessages(Files& files, const std::string& folder);

} // namespace world
