/*
 * Decodes a map of files one after another on a background thread and hands over each result, or
 * the exception it caused, through a promise at the file's position in the map, where Take()
 * collects it.
 */
#include "engine/assets/FilePrefetcher.h"

#include "engine/app/Time.h"

#include <exception>
#include <iterator>
#include <utility>

namespace engine {

FilePrefetcher::FilePrefetcher(Files files, Read read, std::shared_ptr<DecodingBudget> budget)
    : _files(std::move(files)),
      _read(std::move(read)),
      _budget(std::move(budget)),
      _decoded(_files.size()),
      _thread([this](const std::stop_token& stop) { Run(stop); }) {}

bool FilePrefetcher::IsDone() const { return _done == _files.size() || !Time::UsesSystemClock(); }

void FilePrefetcher::Run(const std::stop_token& stop) {
    for (const auto& [file, path] : _files) {
        if (stop.stop_requested())
            return;
        try {
            _decoded[_done].set_value(DecodeAsset(path, _read(file), _budget, stop));
        } catch (const std::exception&) {
            // The exception travels through the promise and get() rethrows it in Take(), so a
            // broken file doesn't keep the ones after it from being decoded.
            _decoded[_done].set_exception(std::current_exception());
        }
        ++_done;
    }
}

DecodedFile FilePrefetcher::Take(std::size_t file) {
    const auto place = static_cast<std::size_t>(std::distance(_files.begin(), _files.find(file)));
    return _decoded[place].get_future().get();
}

} // namespace engine
