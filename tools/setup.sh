# What ./run, ./test and .ci/run share. Source it; it changes to the project's folder.
# shellcheck shell=bash
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

say() { printf '== %s\n' "$*"; }
fail() {
    printf 'FAILED: %s\n' "$*" >&2
    exit 1
}

# Compiler cache and npm keep files there.
if [[ ! -w ${HOME:-/nowhere} ]]; then
    export HOME=$PWD/build/home
    mkdir -p "$HOME"
fi
# A proxy knows nothing of the game's own server on this machine.
export no_proxy=127.0.0.1,${no_proxy:-${NO_PROXY:-}}
# A fresh clone in another folder profits from what was compiled before.
export CCACHE_BASEDIR=$PWD CCACHE_NOHASHDIR=1

# A compiler may need 1 GB; where there is less for each, the system kills some.
compilers_in_memory() {
    awk -v cores="$(nproc)" '/^MemAvailable:/ {
        fitting = int($2 / 1024 / 1024)
        print fitting < 1 ? 1 : fitting < cores ? fitting : cores
    }' /proc/meminfo
}

# Prints the packages of the given groups that are not installed, asking only this machine.
missing_packages() {
    dpkg-query -W -f='${db:Status-Status}, ${Package}, ${Provides}\n' | awk -v groups=" $* " '
        NR == FNR {
            if ($1 == "installed,")
                for (i = 2; i <= NF; ++i) { gsub(/,/, "", $i); installed[$i] = 1 }
            next
        }
        /^\[/ { wanted = index(groups, " " substr($1, 2, length($1) - 2) " "); next }
        /^#/ || !NF || !wanted { next }
        {
            for (i = 1; i <= NF; i += 2)
                if ($i in installed) next
            print
        }' - packages.txt
}

apt_log=$PWD/build/packages.log
apt_failed() {
    if grep -qE 'Could not resolve|Temporary failure|(Could not|Unable to) connect|timed out' "$apt_log"; then
        fail "the package servers cannot be reached; is there a network? Details: $apt_log"
    fi
    fail "$1 Details: $apt_log"
}

# Logs what a long command says, and shows by a growing row of dots that it goes on.
with_dots() {
    local status=0
    "$@" 2>&1 </dev/null | while IFS= read -r line; do
        printf '%s\n' "$line" >>"$apt_log"
        if [[ $line == @(Get:|Unpacking|Setting up)* ]]; then printf .; fi
    done || status=$?
    echo
    return $status
}

# Of the choices in a line of packages.txt, the first that the package servers have.
choose_package() {
    local choice
    for choice in ${1//|/ }; do
        # It also knows, but has nothing to show of, packages that only others speak of.
        if [[ -n $(apt-cache show "$choice" 2>/dev/null) ]]; then
            echo "$choice"
            return
        fi
    done
    apt_failed "this system has no package ${1/|/or}; the project needs Debian 12, Ubuntu 24.04 or newer"
}

# The same for several lines.
choose_packages() {
    local line
    while IFS= read -r line; do choose_package "$line"; done <<<"$1"
}

# EXTRA_PACKAGES may name a further group of packages.txt.
install_packages() {
    command -v dpkg-query >/dev/null || fail "this is no Debian or Ubuntu; install what packages.txt lists by hand"
    local missing chosen packages options=() as_root=()
    missing=$(missing_packages build run art "${EXTRA_PACKAGES:-}")
    [[ -n $missing ]] || return 0
    say "Installing $(tr '\n' ' ' <<<"$missing")"
    if ((EUID != 0)); then
        if ! command -v sudo >/dev/null; then
            # A system without package lists knows none of the choices.
            chosen=$(choose_packages "$missing" 2>/dev/null) || chosen=$(cut -d ' ' -f 1 <<<"$missing")
            # Run as root, this script would also build, and leave a folder that nobody else can write to.
            fail "installing packages needs root; as root, run: apt-get update && apt-get install --no-install-recommends" \
                "$(tr '\n' ' ' <<<"$chosen")"
        fi
        as_root=(sudo DEBIAN_FRONTEND=noninteractive)
        sudo -v || fail "installing packages needs root, and sudo refused"
    fi
    export DEBIAN_FRONTEND=noninteractive
    mkdir -p build
    # A server of some other program's packages may be down: only what is missing in the end counts.
    : >"$apt_log"
    with_dots "${as_root[@]}" apt-get update || true
    chosen=$(choose_packages "$missing")
    mapfile -t packages <<<"$chosen"
    : >"$apt_log"
    # What somebody else's work needs stays: where packages exclude each other, the player has to choose. Only the
    # compiler that the checks ask for may take an older one's place.
    [[ -n ${EXTRA_PACKAGES:-} ]] || options=(--no-remove)
    with_dots "${as_root[@]}" apt-get install -y --no-install-recommends "${options[@]}" "${packages[@]}" ||
        apt_failed "packages cannot be installed: $(grep -m1 '^E:' "$apt_log" || true)"
}

# build PRESET [TARGET...]: CMAKE_OPTIONS may hold further options, separated by blanks.
build() {
    local preset=$1 log=$PWD/build/$1.log options=()
    shift
    read -ra options <<<"${CMAKE_OPTIONS:-}"
    mkdir -p build
    say "Building ($preset)"
    cmake --preset "$preset" "${options[@]}" >"$log" 2>&1 ||
        fail "CMake: $(grep -m1 -A1 'CMake Error' "$log" | tr -s ' \n' ' ') Details: $log"
    cmake --build --preset "$preset" --parallel "${CMAKE_BUILD_PARALLEL_LEVEL:-$(compilers_in_memory)}" \
        "${@/#/--target=}" 2>&1 | tee "$log" ||
        fail "the program does not build: $(grep -m1 -E 'error:|^npm (ERR!|error) request' "$log" || grep -A2 '^FAILED' "$log" | tail -n 1)"
}

# run_tests PRESET [FILTER]: a regular expression picks tests by name.
run_tests() {
    build "$1"
    say "Testing ($1)"
    if [[ -n ${2:-} ]]; then export TEST_NAMES=$2; fi
    # Many tests speak over real sockets, which a busy machine may hold up once; what fails twice has failed.
    ctest --test-dir "build/$1" --output-on-failure --no-tests=error -j "$(nproc)" --timeout 600 --repeat until-pass:2 ${2:+-R "$2"}
}
