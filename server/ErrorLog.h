#pragma once

#include <string>

namespace server {

// Logs a line to stderr. Rate-limited: the same line is written at most once a minute, as some errors repeat many times
// a second. Thread-safe.
void ReportError(std::string line);

} // namespace server
