#pragma once

namespace world {

class Files;

// Validates imported models, images and animations. Reports for each file what the client won't show, and why, as the
// client itself ignores such errors silently.
void ReportImportErrors(const Files& imported);

} // namespace world
