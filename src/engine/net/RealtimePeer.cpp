/*
 * Keeps a connection to a game server on a thread of its own and exchanges messages with the
 * caller through two queues in a shared State. Callers append to the outgoing queue and wake the
 * thread, whose loop in Run sends, services the link and sleeps until there is more to do.
 * Received events, responses and status changes go into the incoming queue in order of arrival,
 * and DispatchIncomingCommands hands them to the listener on the caller's thread. Flags that both
 * sides need outside the mutex are atomic.
 */
#include "engine/net/RealtimePeer.h"

#include "engine/net/peer/PeerCipher.h"
#include "engine/net/peer/PeerLink.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <stdexcept>
#include <thread>
#include <utility>
#include <vector>

#include <poll.h>
#include <sys/eventfd.h>
#include <unistd.h>

namespace engine {
namespace {

constexpr std::uint8_t kEncrypted = 0x80; // first byte of packets with an encrypted message
constexpr std::uint8_t kPlain = 0;

} // namespace

struct RealtimePeer::State {
    struct Outgoing {
        PeerMessage message;
        bool encrypt;
    };
    // Holds either a status or a message. A status has size 0, so it doesn't count towards
    // MostUnread.
    struct Incoming {
        std::optional<PeerStatus> status;
        PeerMessage message;
        std::size_t size = 0;
    };

    State(PeerListener& peerListener, const PeerOptions& peerOptions)
        : listener(peerListener), options(peerOptions), wake(eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC)) {}
    ~State() { close(wake); }

    // Used only by DispatchIncomingCommands, never by the network thread, which can outlive the
    // listener when it is detached.
    PeerListener& listener;
    const PeerOptions options;
    std::string host, applicationName;
    std::thread thread;
    int wake; // event file descriptor that wakes the thread

    std::mutex mutex; // guards the members below
    std::condition_variable arrival;
    std::vector<Outgoing> outgoing;
    std::deque<Incoming> incoming;
    std::size_t unread = 0; // size of `incoming` in bytes
    bool disconnect = false, stop = false;

    std::atomic<bool> open = false, encrypted = false;
    std::atomic<bool> wantsEncryption = false; // when set, unencrypted messages aren't allowed
    std::atomic<std::int32_t> roundTripTime = 0;

    std::atomic<bool> resolving = false; // the host name is being resolved, which can take a long time

    // Only used by the network thread.
    std::unique_ptr<PeerLink> link;
    PeerCipher cipher;
    bool closing = false, ended = false, awaitsKey = false;

    // Adds to the counter of the event descriptor. Several calls before the thread reads it merge
    // into one wake-up, which suffices because Run takes the whole queue. The write can only fail
    // for lack of room if the counter is nearly full, and then the thread is being woken anyway.
    void Wake() const {
        const std::uint64_t one = 1;
        [[maybe_unused]] const ssize_t written = write(wake, &one, sizeof one);
    }
    void Report(PeerStatus status) {
        const std::lock_guard lock(mutex);
        incoming.push_back({status, {}, 0});
        arrival.notify_all();
    }
    // Only the first call has an effect, so one failure that leads to another doesn't report a
    // second end. The cause, if there is one, is queued before Disconnect.
    void End(std::optional<PeerStatus> cause) {
        if (std::exchange(ended, true))
            return;
        open = false;
        if (cause)
            Report(*cause);
        Report(PeerStatus::Disconnect);
    }

    void Run();
    void Wait() const;
    void Send(const PeerMessage& message, bool encrypt);
    void OnSignal(PeerLink::Signal signal, std::span<const std::uint8_t> bytes);
    bool IsAllowed(const PeerMessage& message, bool isEncrypted) const;
    void OnMessage(PeerMessage message);
    void Break();
};

void RealtimePeer::State::Run() {
    // Can block while the name is resolved. StopThread reads the flag to decide whether it can
    // wait for this thread.
    link->Open(host);
    resolving = false;
    for (bool stopping = false; !stopping;) {
        std::vector<Outgoing> sending;
        bool disconnecting;
        {
            const std::lock_guard lock(mutex);
            // Takes the whole queue and sends it after unlocking. Send can end in Report, which
            // locks the same mutex, so sending under the lock would deadlock.
            sending.swap(outgoing);
            disconnecting = disconnect;
            stopping = stop;
        }
        for (const Outgoing& each : sending)
            Send(each.message, each.encrypt);
        // Comes after sending, so messages queued before Disconnect still reach the link. The
        // exchange keeps the link from being closed twice, also after Break.
        if (disconnecting && !std::exchange(closing, true)) {
            link->Close();
            if (!open) // not connected, so there is no peer to notify
                End(std::nullopt);
        }
        link->Service(
            [this](PeerLink::Signal signal, std::span<const std::uint8_t> bytes) { OnSignal(signal, bytes); });
        roundTripTime = link->GetRoundTripTime();
        if (!stopping)
            Wait();
    }
    link.reset();
}

void RealtimePeer::State::Wait() const {
    // Asks for POLLOUT only if the link has something to write. A socket is writable most of the
    // time, so poll would otherwise return at once and the loop would spin.
    pollfd waiting[] = {{wake, POLLIN, 0},
                        {link->GetSocket(), static_cast<short>(POLLIN | (link->WantsToWrite() ? POLLOUT : 0)), 0}};
    poll(waiting, 2, 20); // wake up regularly for retransmissions and timeouts
    std::uint64_t count;
    // Resets the counter, or the next poll would return immediately. The descriptor doesn't block,
    // so this is harmless after a timeout.
    [[maybe_unused]] const ssize_t length = read(wake, &count, sizeof count);
}

void RealtimePeer::State::Send(const PeerMessage& message, bool encrypt) {
    // Ends the connection rather than sending a message in the clear that was meant to be
    // encrypted.
    if (encrypt && !encrypted)
        return Break();
    // Remembers that a key was requested, since IsAllowed rejects an answer nobody asked for.
    awaitsKey = awaitsKey || message.type == PeerMessage::Type::KeyRequest;
    PeerBytes bytes = message.Encode();
    if (encrypt)
        bytes = cipher.Encrypt(bytes);
    // The marker stays outside the encrypted part, because the receiver needs it to choose how to
    // read the rest.
    bytes.insert(bytes.begin(), encrypt ? kEncrypted : kPlain);
    link->Send(bytes);
}

void RealtimePeer::State::OnSignal(PeerLink::Signal signal, std::span<const std::uint8_t> bytes) {
    switch (signal) {
        // The link is up, but the peer counts as open only when the server answers this greeting
        // with Welcome.
        case PeerLink::Signal::Open:
            Send(PeerMessage{PeerMessage::Type::Hello, 0, {}}.Add(
                     0, {reinterpret_cast<const std::uint8_t*>(applicationName.data()), applicationName.size()}),
                 false);
            break;
        // An empty packet, or one that can't be decrypted or decoded, is reported but doesn't end
        // the connection. A readable message that breaks the encryption rules does.
        case PeerLink::Signal::Message: {
            std::optional<PeerBytes> plain;
            if (!bytes.empty() && bytes[0] == kEncrypted)
                plain = cipher.Decrypt(bytes.subspan(1));
            else if (!bytes.empty())
                plain.emplace(bytes.begin() + 1, bytes.end());
            auto message = plain ? PeerMessage::Decode(*plain) : std::nullopt;
            if (!message)
                Report(PeerStatus::ExceptionOnReceive);
            else if (IsAllowed(*message, bytes[0] == kEncrypted))
                OnMessage(std::move(*message));
            else
                Break();
            break;
        }
        case PeerLink::Signal::Refused:
            End(PeerStatus::ExceptionOnConnect);
            break;
        case PeerLink::Signal::NoSuchHost:
            End(PeerStatus::DnsExceptionOnConnect);
            break;
        case PeerLink::Signal::TimedOut:
            // Once closing has begun, a timeout is just another way to end, so only Disconnect is
            // reported.
            End(closing ? std::nullopt : std::optional(PeerStatus::TimeoutDisconnect));
            break;
        case PeerLink::Signal::Broken:
            End(closing ? std::nullopt : std::optional(PeerStatus::Exception));
            break;
        case PeerLink::Signal::Closed:
            End(std::nullopt);
            break;
    }
}

// A man in the middle could inject messages, so once encryption is requested, only the key response may be unencrypted.
bool RealtimePeer::State::IsAllowed(const PeerMessage& message, bool isEncrypted) const {
    // OnMessage clears the flag, so one request admits one answer.
    if (message.type == PeerMessage::Type::KeyAnswer)
        return awaitsKey && !isEncrypted;
    return isEncrypted || !wantsEncryption;
}

void RealtimePeer::State::Break() {
    closing = true;
    link->Close();
    End(PeerStatus::Exception);
}

void RealtimePeer::State::OnMessage(PeerMessage message) {
    switch (message.type) {
        case PeerMessage::Type::Welcome:
            open = true;
            Report(PeerStatus::Connect);
            break;
        case PeerMessage::Type::KeyAnswer:
            awaitsKey = false;
            // If this fails, wantsEncryption stays set, so SendOperation refuses every operation
            // from then on, encrypted or not.
            encrypted = cipher.Accept(message, options.serverKey);
            Report(encrypted ? PeerStatus::EncryptionEstablished : PeerStatus::EncryptionFailedToEstablish);
            break;
        case PeerMessage::Type::Disconnect: {
            // Code 2 gives 1040 + 2 = 1042, DisconnectByServerUserLimit. Higher codes are capped
            // at 1044, the unknown reason; otherwise code 8 would give 1048, which means
            // EncryptionEstablished.
            const auto reason = static_cast<std::int32_t>(PeerStatus::TimeoutDisconnect) + message.code;
            End(static_cast<PeerStatus>(std::min(reason, 1044)));
            break;
        }
        case PeerMessage::Type::Event:
        case PeerMessage::Type::Response: {
            // Includes the size of the entry itself, so that a flood of messages without
            // parameters also reaches the limit. Computed before the message is moved away.
            std::size_t size = sizeof(Incoming);
            for (const auto& [number, value] : message.parameters)
                size += value.size();
            std::unique_lock lock(mutex);
            unread += size;
            incoming.push_back({std::nullopt, std::move(message), size});
            arrival.notify_all();
            if (unread <= MostUnread)
                break;
            // The caller has fallen too far behind, so everything unread is dropped, statuses
            // included. The lock must be released before Break, which reports through the same
            // mutex.
            incoming.clear();
            unread = 0;
            lock.unlock();
            Break();
            break;
        }
        default:
            break;
    }
}

// Refers to one connection at a time, and weakly, so that it doesn't keep a State alive.
std::weak_ptr<RealtimePeer::State> RealtimePeer::_awaited;

RealtimePeer::RealtimePeer(PeerListener& listener, const PeerOptions& options)
    : _state(std::make_shared<State>(listener, options)) {}
RealtimePeer::~RealtimePeer() { StopThread(); }

bool RealtimePeer::Connect(const std::string& host, const std::string& applicationName) {
    // A thread that has finished but wasn't joined is still joinable, so a second Connect is
    // refused even after the connection has ended.
    if (host.empty() || _state->thread.joinable())
        return false;
    try {
        _state->link = PeerLink::Create(_state->options);
    } catch (const std::runtime_error&) {
        return false;
    }
    _state->host = host;
    _state->applicationName = applicationName;
    // Set before the thread starts, so that a StopThread right after Connect doesn't wait for name
    // resolution.
    _state->resolving = true;
    // The thread holds its own reference to the State, which therefore survives the destruction of
    // the peer if the thread is detached.
    _state->thread = std::thread([state = _state] { state->Run(); });
    SetEventExpected(true);
    return true;
}

void RealtimePeer::EstablishEncryption() {
    // Set before the request is queued, so unencrypted operations are refused from here on. The
    // request itself has to be unencrypted because no key is agreed yet.
    _state->wantsEncryption = true;
    const std::lock_guard lock(_state->mutex);
    _state->outgoing.push_back({_state->cipher.MakeRequest(), false});
    _state->Wake();
}

void RealtimePeer::Disconnect() {
    const std::lock_guard lock(_state->mutex);
    _state->disconnect = true;
    _state->Wake();
}

void RealtimePeer::StopThread() {
    if (!_state->thread.joinable())
        return;
    {
        // Released before joining, since the thread needs the mutex to see the flag.
        const std::lock_guard lock(_state->mutex);
        _state->stop = true;
        _state->Wake();
    }
    if (_state->resolving)
        _state->thread.detach(); // don't block on name resolution, after which the thread ends
    else
        _state->thread.join();
}

bool RealtimePeer::SendOperation(std::uint8_t code, PeerParameters parameters, bool encrypt) {
    // The flag has to match both what was requested and what is established. Before
    // EstablishEncryption only unencrypted operations pass, until the key is accepted none do, and
    // afterwards only encrypted ones. True means queued, not delivered.
    if (!_state->open || encrypt != _state->wantsEncryption || encrypt != _state->encrypted)
        return false;
    const std::lock_guard lock(_state->mutex);
    _state->outgoing.push_back({{PeerMessage::Type::Operation, code, std::move(parameters)}, encrypt});
    _state->Wake();
    return true;
}

bool RealtimePeer::SendOutgoingCommands() {
    _state->Wake();
    return false; // the network thread sends all messages automatically
}

bool RealtimePeer::DispatchIncomingCommands() {
    State::Incoming next;
    bool more;
    {
        const std::lock_guard lock(_state->mutex);
        if (_state->incoming.empty())
            return false;
        // Moved out under the lock but delivered after it is released, so that the listener can
        // call SendOperation or Disconnect, which lock the same mutex.
        next = std::move(_state->incoming.front());
        _state->incoming.pop_front();
        _state->unread -= next.size;
        more = !_state->incoming.empty();
    }
    if (next.status)
        _state->listener.OnStatusChanged(*next.status);
    else if (next.message.type == PeerMessage::Type::Event)
        _state->listener.OnEvent(std::move(next.message));
    else
        _state->listener.OnOperationResponse();
    return more;
}

// Disabling has no effect if another connection has become the awaited one since.
void RealtimePeer::SetEventExpected(bool isAwaited) {
    if (isAwaited)
        _awaited = _state;
    else if (_awaited.lock() == _state)
        _awaited.reset();
}

void RealtimePeer::Wait(float seconds) {
    if (const std::shared_ptr<State> state = _awaited.lock()) {
        std::unique_lock lock(state->mutex);
        // The condition covers spurious wake-ups and entries that are already queued. Nothing is
        // removed here, so until the queue is dispatched, further calls return at once.
        state->arrival.wait_for(lock, std::chrono::duration<float>(seconds), [&] { return !state->incoming.empty(); });
    }
}

std::int32_t RealtimePeer::GetRoundTripTime() const { return _state->roundTripTime; }

} // namespace engine
