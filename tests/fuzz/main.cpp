#include <cstddef>
#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <string_view>

// All fuzzers in one program, since each one alone would contain most of the client, too. The first argument is the
// name of a fuzzer, the others are options of libFuzzer. CMake defines FUZZERS as a list of FUZZER(name), and renames
// the functions of each source to Fuzz<name> and Mutate<name>.
#define FUZZER(name)                                             \
    extern "C" int Fuzz##name(const std::uint8_t*, std::size_t); \
    extern "C" [[gnu::weak]] std::size_t Mutate##name(std::uint8_t*, std::size_t, std::size_t, unsigned);
FUZZERS
#undef FUZZER

extern "C" std::size_t LLVMFuzzerMutate(std::uint8_t* data, std::size_t size, std::size_t most);

namespace {

struct Fuzzer {
    std::string_view name;
    int (*run)(const std::uint8_t*, std::size_t);
    std::size_t (*mutate)(std::uint8_t*, std::size_t, std::size_t, unsigned); // null: as libFuzzer does
};
const Fuzzer kFuzzers[] = {
#define FUZZER(name) {#name, Fuzz##name, Mutate##name},
    FUZZERS
#undef FUZZER
};
const Fuzzer* chosen = nullptr;

} // namespace

extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
    for (const Fuzzer& fuzzer : kFuzzers)
        if (*count > 1 && fuzzer.name == (*arguments)[1])
            chosen = &fuzzer;
    if (!chosen) {
        std::fputs("The first argument must be the name of a fuzzer: a source in tests/fuzz, without .cpp\n", stderr);
        std::exit(2);
    }
    (*arguments)[1] = (*arguments)[0];
    ++*arguments;
    --*count;
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) { return chosen->run(data, size); }

extern "C" std::size_t LLVMFuzzerCustomMutator(std::uint8_t* data, std::size_t size, std::size_t most, unsigned seed) {
    return chosen->mutate ? chosen->mutate(data, size, most, seed) : LLVMFuzzerMutate(data, size, most);
}
