# Sourced by ./play, ./test and ./publish. Makes sure that a machine has what .NET can't bring along:
# on Debian and its kin it installs what is missing, elsewhere it says in one line what to install.

# Packages, or choices such as libasound2t64|libasound2 (the first that exists counts). The build gets the type faces with npm.
to_build=(ca-certificates "libicu76|libicu74|libicu72|libicu70|libicu67" "libssl3t64|libssl3|libssl1.1" npm)
to_play=(libfontconfig1 fonts-dejavu-core "libasound2t64|libasound2"
    libgl1 libgl1-mesa-dri libx11-6 libxcursor1 libxext6 libxi6 libxinerama1 libxrandr2)

export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1
# Else the SDK's first run makes a certificate for web sites, and complains of folders that only root may change.
export DOTNET_GENERATE_ASPNET_CERTIFICATE=false DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=true

if ! grep -qE '^[1-9][0-9]+\.' <<<"$(dotnet --list-sdks 2>/dev/null)"; then
    echo "Quillmere needs the .NET 10 SDK: install the package dotnet-sdk-10.0 or see https://dot.net." >&2
    exit 1
fi

# need CHOICE...: leaves in "missing" what it found missing, and fails if that could not be installed
need() {
    local choice name names=() as_root=() can_install= known
    missing=()
    [ "$(uname -s)" = Linux ] || return 0
    if ! command -v dpkg-query >/dev/null; then
        { command -v fc-match && command -v npm; } >/dev/null ||
            echo "If a type face or a library is missing, install npm, fontconfig, the DejaVu fonts and OpenGL." >&2
        return 0
    fi

    for choice in "$@"; do
        for name in ${choice//|/ }; do
            ! is_there "$name" || continue 2
        done
        missing+=("$choice")
    done
    [ ${#missing[@]} -gt 0 ] || return 0

    if [ "$(id -u)" = 0 ] || may_use_sudo; then
        can_install=yes
        "${as_root[@]}" apt-get update -qq || true
    fi
    known=$(apt-cache madison ${missing[*]//|/ } 2>/dev/null | awk '{print $1}') # at once, for each call takes its time
    for choice in "${missing[@]}"; do names+=("$(first_known "$choice" "$known")"); done
    if [ -n "$can_install" ]; then
        echo "Installing ${names[*]} ..." >&2
        ! install_packages "${names[@]}" || return 0
    fi
    echo "Please install what is missing, as root: apt-get install ${names[*]}" >&2
    return 1
}

# npm, say, need not have come as a package.
is_there() {
    command -v "$1" >/dev/null || dpkg-query -W -f '${Status}' "$1" 2>/dev/null | grep -q "ok installed"
}

# Asks for the password only where someone can type it.
may_use_sudo() {
    command -v sudo >/dev/null || return 1
    as_root=(sudo)
    sudo -n true 2>/dev/null && return
    [ -t 0 ] && echo "Quillmere lacks some packages. To install them, sudo needs your password." >&2 && sudo -v
}

# The first package of a choice that this system's lists have; all of them while it has no lists.
first_known() {
    local name
    for name in ${1//|/ }; do
        ! grep -qxF "$name" <<<"$2" || { echo "$name"; return; }
    done
    case $1 in *\|*) echo "(${1//|/ or })" ;; *) echo "$1" ;; esac
}

# Of all that apt-get says, shows how far it is, and its errors.
install_packages() {
    local line kind percent
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install --yes -qq --no-install-recommends \
        -o DPkg::Lock::Timeout=300 -o APT::Status-Fd=1 "$@" 2>&1 </dev/null |
        while IFS= read -r line; do
            case $line in
                E:*) echo "$line" >&2 ;;
                dlstatus:* | pmstatus:*)
                    [ -t 2 ] || continue
                    IFS=: read -r kind _ percent _ <<<"$line"
                    [ "$kind" = dlstatus ] && kind=downloaded || kind=installed
                    printf '\r%3d %% %-12s\r' "${percent%.*}" "$kind" >&2
                    ;;
            esac
        done
}
