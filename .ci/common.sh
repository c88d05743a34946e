# What ./play and ./test share; they source it. Works from the project's folder.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

# install_packages PACKAGE...: and those that packages.txt lists, as far as this machine doesn't have them.
install_packages() {
    local wanted missing sudo=()
    if ! command -v apt-get >/dev/null; then
        echo "This isn't a Debian system: install what packages.txt lists yourself." >&2
        return
    fi
    mapfile -t wanted < <(grep -v '^#' packages.txt)
    wanted+=("$@")
    mapfile -t missing < <(comm -23 <(printf '%s\n' "${wanted[@]}" | sort) \
        <(dpkg-query -W -f='${db:Status-Abbrev} ${Package}\n' "${wanted[@]}" 2>/dev/null | sed -n 's/^.i *//p' | sort -u))
    [ ${#missing[@]} != 0 ] || return 0
    echo "Installing packages: ${missing[*]}"
    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || { echo "That needs sudo; or start this once as root." >&2; exit 1; }
        sudo=(sudo)
    fi
    "${sudo[@]}" apt-get update -q
    "${sudo[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -qy --no-install-recommends "${missing[@]}"
}

game=build/game # what ./play starts and ./test checks

# configure FOLDER OPTION...: only the first time, and anew after the project was moved, which no build outlasts; the
# build itself sees other changes.
configure() {
    local root
    root=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$1/CMakeCache.txt" 2>/dev/null) || true
    [[ -f $1/build.ninja && $root -ef . ]] && return
    rm -rf "$1"
    cmake -S . -B "$1" -G Ninja -DCMAKE_BUILD_TYPE=RelWithDebInfo -DBRIGHTMERE_UNITY=ON "${@:2}"
}
