#pragma once

#include <string>

namespace server {

// Writes a line to the error stream, but the same one at most once a minute, as some things fail many times a second.
// Can be called on any thread.
void ReportError(std::string line);

} // namespace server
