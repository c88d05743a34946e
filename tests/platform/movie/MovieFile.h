#pragma once

#include <string>

struct MovieFileOptions {
    double seconds = 2;
    bool sound = true;
    bool indexFirst = false; // as files for the web have it
};

// Encodes 320 x 180 pixels, 30 pictures a second, blue above and green below. For a tenth of a second from the middle
// of every second on, the right half is white and a tone sounds.
void WriteMovieFile(const std::string& path, const MovieFileOptions& options = {});
