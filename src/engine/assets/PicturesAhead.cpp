/*
 * Decodes pictures on a background thread in the order of `_files`, counting the finished ones in
 * `_done`, on which Take waits.
 */
#include "engine/assets/PicturesAhead.h"

#include <iterator>
#include <utility>

namespace engine {

PicturesAhead::PicturesAhead(Files files)
    : _files(std::move(files)), _pictures(_files.size()), _thread([this](const std::stop_token& stop) { Run(stop); }) {}

void PicturesAhead::Run(const std::stop_token& stop) {
    for (const auto& [file, bytes] : _files) {
        if (stop.stop_requested())
            return;
        _pictures[_done] = Picture::Decode(bytes);
        ++_done;
        _done.notify_all();
    }
}

Picture PicturesAhead::Take(std::size_t file) {
    const auto place = static_cast<std::size_t>(std::distance(_files.begin(), _files.find(file)));
    // `_done` is a count, so the picture at place 2 is ready once it reaches 3.
    for (std::size_t done = _done; done <= place; done = _done)
        _done.wait(done);
    // Moves the picture out, so it can only be taken once.
    return std::move(_pictures[place]);
}

} // namespace engine
