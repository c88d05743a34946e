# What ./play and ./test share; they source it. Works from the project's folder.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

changed= # whether a build has to look for libraries again
fresh=() # forgets the libraries that it had found: after an upgrade of the system, they may be the old ones

# install_packages PACKAGE...: and those that packages.txt lists, as far as this machine doesn't have them. Each can have
# alternatives, such as "clang-16 | clang-19".
install_packages() {
    local wanted installed package missing=() sudo=()
    command -v apt-get >/dev/null || return 0 # then configure finds out what is missing
    mapfile -t wanted < <(grep -v '^#' packages.txt)
    installed=$(dpkg-query -W -f='${db:Status-Abbrev} ${Package}\n' | sed -n 's/^.i *//p')
    for package in "${wanted[@]}" "$@"; do
        grep -qxF "${package// | /$'\n'}" <<<"$installed" || missing+=("$package")
    done
    [ ${#missing[@]} != 0 ] || return 0
    echo "Installing missing packages:"
    printf '    %s\n' "${missing[@]}"
    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || { echo "Installing packages needs sudo, or root rights." >&2; exit 1; }
        sudo=(sudo)
    fi
    "${sudo[@]}" apt-get update -q
    "${sudo[@]}" env DEBIAN_FRONTEND=noninteractive apt-get satisfy -qy --no-install-recommends \
        "$(printf '%s, ' "${missing[@]}")"
    changed=yes
    fresh=(--fresh)
}

game=build/game # what ./play starts and ./test checks

# configure FOLDER OPTION...: only the first time, when libraries were installed, and anew after the project was moved,
# which no build outlasts; the build itself sees other changes.
configure() {
    local root
    root=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$1/CMakeCache.txt" 2>/dev/null) || true
    [[ $root -ef . ]] || rm -rf "$1"
    [[ -f $1/build.ninja && -z $changed ]] && return
    set -- cmake "${fresh[@]}" -S . -B "$1" -G Ninja -DCMAKE_BUILD_TYPE=RelWithDebInfo -DBRIGHTMERE_UNITY=ON "${@:2}"
    if command -v apt-get >/dev/null; then
        "$@"
    elif mkdir -p build && ! "$@" &>build/cmake.log; then
        cat >&2 <<END
CMake failed, and this isn't a Debian system, so packages can't be installed automatically. Install the equivalents of
these Debian packages:

$(grep -v '^#' packages.txt | paste -sd, | sed 's/,/, /g' | fold -s -w 100)

Two of them contain additions by Debian: Lua compiled as C++ (lua5.2-c++ for pkg-config), and a shared library and
tinygltf.pc for tinygltf. The errors of CMake are in build/cmake.log.
END
        exit 1
    fi
}

# build FOLDER TARGET...: a compiler takes up to 1.5 GB, so on a small machine, fewer run at a time.
build() {
    local free jobs=$(($(nproc) + 2))
    free=$(awk '/^MemAvailable:/ { print int($2 / 1500000) }' /proc/meminfo)
    ninja -j $((free < 1 ? 1 : free < jobs ? free : jobs)) -C "$@"
}
