/*
 * Plays songs by polling: requests only fade out the current track and note the next cue, and
 * Update starts that cue once the track is no longer active. PlayNext then moves the next song
 * into the current one's place and, in random mode, picks and preloads the one after it. The cue
 * ids decide what is played, while the sound resources are held only to load and unload them in
 * time.
 */
#include "menus/jukebox/JukeboxPlayer.h"

#include "core/asset/IResource.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/master/activity/MasterJukeboxData.h"
#include "engine/app/Random.h"
#include "engine/app/Time.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

constexpr float soundUpdateInterval = 0.1f, loadingIconDelay = 0.3f; // seconds

// Returns null for a cue that isn't in the sheet, which the other methods treat like no song.
std::shared_ptr<IResource> LoadSong(std::int32_t cueId) {
    const SoundCueInfo* const cue = SoundManager::bgmCueSheet.GetCueInfo(cueId);
    return cue ? ResourceManager::LoadSound(SoundManager::bgmCueSheet.path + cue->cueName) : nullptr;
}

void UnloadSong(std::shared_ptr<IResource>& song) {
    // Clears the pointer as well, so that a second call does nothing.
    if (const auto loaded = std::exchange(song, nullptr))
        ResourceManager::Unload(loaded);
}

} // namespace

JukeboxPlayer::~JukeboxPlayer() {
    FadeOut();
    if (_isLoadingIconShown)
        _loadingIcon.Hide();
}

// While song 5 plays, PlayOrStop(7) makes this return 7 at once, although 5 is still fading out.
// PlayOrStop(5) makes it return 0.
std::int32_t JukeboxPlayer::GetPlayingCueId() const {
    return _playingCueId != 0 && !_isStopping ? _playingCueId : _nextCueId.value_or(0);
}

void JukeboxPlayer::PlayOrStop(std::int32_t cueId) {
    // Must be read before FadeOut, which sets _isStopping and so changes the answer.
    const bool isPlaying = cueId == GetPlayingCueId();
    FadeOut();
    _randomSongs.clear();
    _randomPlayList.clear();
    _nextCueId = isPlaying ? 0 : cueId;
}

void JukeboxPlayer::PlayRandom(std::vector<const JukeboxData*> songs) {
    FadeOut();
    _randomSongs = std::move(songs);
    Shuffle();
}

// Shuffles all songs, so that the current one doesn't come first.
void JukeboxPlayer::Shuffle() {
    _randomPlayList.clear();
    for (const JukeboxData* const song : _randomSongs)
        _randomPlayList.insert(
            _randomPlayList.begin() + engine::Random::Range(0, static_cast<std::int32_t>(_randomPlayList.size()) + 1),
            song);
    const auto count = static_cast<std::int32_t>(_randomPlayList.size());
    // _playingCueId is still the last song of the previous round here. A single song has nothing
    // to swap with and simply repeats.
    if (count > 1 && _randomPlayList[0]->cueId == _playingCueId)
        std::swap(_randomPlayList[0], _randomPlayList[static_cast<std::size_t>(engine::Random::Range(1, count))]);
    _nextCueId = count == 0 ? 0 : _randomPlayList[0]->cueId;
}

void JukeboxPlayer::FadeOut() {
    UnloadSong(_playingSound);
    UnloadSong(_preloadingSound);
    // The id is kept, so that Update can wait for the track to end.
    SoundManager::StopTrack(_playingSoundId);
    _isStopping = true;
}

void JukeboxPlayer::Update() {
    _checkTime += engine::Time::GetUnscaledDelta();
    if (_checkTime < soundUpdateInterval)
        return;
    // Passes on the time that really elapsed. With frames of 0.04 seconds, this runs on every
    // third one, with 0.12.
    UpdateLoadingIcon(std::exchange(_checkTime, 0.f));
    if ((_playingCueId != 0 || _nextCueId) && !SoundManager::IsActiveTrack(_playingSoundId))
        PlayNext();
}

void JukeboxPlayer::PlayNext() {
    UnloadSong(_playingSound);
    _playingSound = std::exchange(_preloadingSound, nullptr);
    _playingCueId = std::exchange(_nextCueId, std::nullopt).value_or(0);
    _playingSoundId = SoundManager::InvalidSoundId;
    _isStopping = false;
    if (_playingCueId == 0)
        return UnloadSong(_playingSound);
    if (!_playingSound)
        _playingSound = LoadSong(_playingCueId);
    _playingSoundId = SoundManager::PlayBGM(_playingCueId);
    if (_randomPlayList.empty())
        return;
    // The front entry is the song just started, because _nextCueId is always taken from there in
    // random mode.
    SoundManager::SetLoopCountTrack(_playingSoundId, std::max(_randomPlayList[0]->loopCount, 1));
    _randomPlayList.erase(_randomPlayList.begin());
    // The next round is shuffled as soon as the last song starts, so its first song can be
    // preloaded too.
    if (_randomPlayList.empty())
        Shuffle();
    else
        _nextCueId = _randomPlayList[0]->cueId;
    if (_nextCueId != _playingCueId)
        _preloadingSound = LoadSong(*_nextCueId);
}

void JukeboxPlayer::UpdateLoadingIcon(float time) {
    const auto isLoading = [](const std::shared_ptr<IResource>& song) { return song && !song->IsReady(); };
    const bool isShown = isLoading(_playingSound) || isLoading(_preloadingSound);
    // Showing and hiding both wait until the change has lasted 0.3 seconds. With steps of 0.12,
    // the icon switches on the third; a change that reverts earlier resets the delay.
    _loadingIconDelay = isShown == _isLoadingIconShown ? 0 : _loadingIconDelay + time;
    if (_loadingIconDelay < loadingIconDelay)
        return;
    _loadingIconDelay = 0;
    _isLoadingIconShown = isShown;
    if (isShown)
        _loadingIcon.ShowForLoading();
    else
        _loadingIcon.Hide();
}

} // namespace game
