# Sourced by ./play and ./test: installs the packages that are missing and builds one configuration.
set -euo pipefail
cd "$(dirname "$(readlink -f "${BASH_SOURCE[0]}")")"

install_packages() {
    local missing
    missing=$(dpkg-query -W -f '${db:Status-Status} ${Package}\n' $(cat packages.txt) 2>/dev/null \
              | awk '$1 == "installed" {print $2}' | sort | comm -13 - <(sort packages.txt))
    [ -z "$missing" ] && return
    echo "Installing:" $missing
    local root=""
    [ "$(id -u)" = 0 ] || root=sudo
    $root apt-get update -qq
    $root env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends -qq $missing >/dev/null
}

# build FOLDER TARGET CMAKE-OPTIONS...
build() {
    local folder=build/$1 target=$2
    shift 2
    [ -f "$folder/build.ninja" ] || cmake -S . -B "$folder" -G Ninja "$@" >/dev/null
    cmake --build "$folder" --target $target
}

install_packages
