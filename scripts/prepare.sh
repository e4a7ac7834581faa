# Sourced by ./play, ./test and ./publish. Makes sure that a machine has what .NET can't bring along:
# on Debian and its kin it installs what is missing, elsewhere it says in one line what to install.

if ! command -v dotnet >/dev/null; then
    echo "Quillmere needs the .NET 10 SDK: install the package dotnet-sdk-10.0 or see https://dot.net." >&2
    exit 1
fi

# first_known CHOICE: the first package of a choice that this system's lists have; all of them while it has no lists
first_known() {
    local name
    for name in ${1//|/ }; do
        [ -z "$(apt-cache madison "$name" 2>/dev/null)" ] || { echo "$name"; return; }
    done
    case $1 in *\|*) echo "(${1//|/ or })" ;; *) echo "$1" ;; esac
}

# need PACKAGE...: Debian packages, or a choice such as libasound2t64|libasound2 (the first that exists counts)
need() {
    [ "$(uname -s)" = Linux ] || return 0
    if ! command -v dpkg-query >/dev/null; then
        command -v fc-match >/dev/null || echo "If a font or a library is missing, install fontconfig, the DejaVu fonts and OpenGL." >&2
        return 0
    fi

    local missing=() choice name have
    for choice in "$@"; do
        have=
        for name in ${choice//|/ }; do
            dpkg-query -W -f '${Status}' "$name" 2>/dev/null | grep -q "ok installed" && have=yes
        done
        [ -n "$have" ] || missing+=("$choice")
    done
    [ ${#missing[@]} -gt 0 ] || return 0

    local root=() names=()
    for choice in "${missing[@]}"; do names+=("$(first_known "$choice")"); done
    if [ "$(id -u)" != 0 ]; then
        if command -v sudo >/dev/null && sudo -n true 2>/dev/null; then
            root=(sudo)
        else
            echo "Please install what is missing: sudo apt-get install ${names[*]}" >&2
            exit 1
        fi
    fi

    echo "Installing ${names[*]} ..." >&2
    "${root[@]}" apt-get update -qq || true
    for choice in "${missing[@]}"; do
        have=
        for name in ${choice//|/ }; do
            [ -n "$have" ] || { DEBIAN_FRONTEND=noninteractive "${root[@]}" apt-get install -y -qq "$name" >/dev/null 2>&1 && have=yes; }
        done
        [ -n "$have" ] || { echo "Could not install ${choice%%|*}: please install it yourself." >&2; exit 1; }
    done
}

need_to_draw() {
    need libfontconfig1 fonts-dejavu-core "libicu76|libicu74|libicu72|libicu70|libicu67" "libssl3t64|libssl3|libssl1.1"
}

# The build installs the type faces with npm. The game runs without them, but its screens are laid out and tested with them.
need_type_faces() {
    command -v npm >/dev/null || need npm
}

need_a_window() {
    need libgl1 libgl1-mesa-dri libx11-6 libxcursor1 libxext6 libxi6 libxinerama1 libxrandr2 "libasound2t64|libasound2"
}
