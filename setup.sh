# Sourced by ./play and ./test: installs the packages that are missing and builds one CMake preset.
set -euo pipefail
cd "$(dirname "$(readlink -f "${BASH_SOURCE[0]}")")"

# fail LINE...
fail() {
    printf '%s\n' "" "$@" >&2
    exit 1
}

is_installed() {
    [ "$(dpkg-query -W -f '${db:Status-Status}\n' "$1" 2>/dev/null | head -n 1)" = installed ]
}

as_root() {
    if [ "$(id -u)" = 0 ]; then "$@"; else sudo "$@"; fi
}

# install_packages NAME...; of names joined by | the first one that this release has
install_packages() {
    if ! command -v apt-get >/dev/null; then
        [ -d build ] || echo "There is no apt-get here, so nothing is installed for you. Ludmora needs what" \
            "Debian calls: $*. Going on, in case CMake finds all of it."
        return
    fi
    local package name missing=() chosen=()
    for package; do
        for name in ${package//|/ }; do is_installed "$name" && continue 2; done
        missing+=("$package")
    done
    [ ${#missing[@]} = 0 ] && return

    echo "Installing: ${missing[*]}"
    as_root true 2>/dev/null || fail "Installing needs root, and sudo is missing or said no. Have this run as root," \
        "with one of the names joined by |, then try again:" "    apt-get update && apt-get install ${missing[*]}"
    # One unreachable source fails the update, though the others may have all that is needed.
    as_root apt-get update || echo "Not every package list could be fetched; trying with those that there are."
    for package in "${missing[@]}"; do
        while [[ $package == *"|"* && -z $(apt-cache madison "${package%%|*}" 2>/dev/null) ]]; do
            package=${package#*|}
        done
        chosen+=("${package%%|*}")
    done
    as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "${chosen[@]}" ||
        fail "The packages could not be installed; apt-get says why above. Is the network up, and is this" \
            "Debian 12 or newer, or a close relative? When this works, try again:" \
            "    apt-get update && apt-get install ${chosen[*]}"
}

# As many compilers as there are cores, but no more than the memory holds.
parallel_jobs() {
    local gigabytes=$(($(getconf _PHYS_PAGES) * $(getconf PAGESIZE) >> 30)) cores=$(nproc)
    echo $((gigabytes < 2 ? 1 : gigabytes < cores ? gigabytes : cores))
}

# build PRESET TARGET
build() {
    local preset=$1 target=$2
    command -v cmake >/dev/null || fail "CMake 3.25 or newer is needed; packages.txt lists everything else."
    if [ ! -f "build/$preset/build.ninja" ]; then
        echo "Configuring. The first build takes a few minutes."
        mkdir -p "build/$preset"
        if ! cmake --preset "$preset" >"build/$preset/configure.txt" 2>&1; then
            tail -n 25 "build/$preset/configure.txt" >&2
            rm -f "build/$preset/CMakeCache.txt"
            fail "CMake could not configure the build; all that it said is in build/$preset/configure.txt." \
                "Install what it misses (packages.txt has Debian's names), then try again."
        fi
    fi
    cmake --build --preset "$preset" --target "$target" --parallel "${CMAKE_BUILD_PARALLEL_LEVEL:-$(parallel_jobs)}" ||
        fail "The build failed; the first error above says why. If the disk or the memory ran out, make room" \
            "and try again: what is built is kept."
}

install_packages $(cat packages.txt)
