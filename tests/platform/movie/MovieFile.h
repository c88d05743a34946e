#pragma once

#include <string>

struct MovieFileOptions {
    double seconds = 2;
    bool sound = true;
    bool indexFirst = false; // the index precedes the frames, as in files for the web
};

// Encodes 320 x 180 pixels at 30 frames per second, blue above and green below. In the middle of each second, the right
// half turns white and a tone sounds for 0.1 seconds.
void WriteMovieFile(const std::string& path, const MovieFileOptions& options = {});
