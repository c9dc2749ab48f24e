# Sourced by ./play, ./test and ./dev: makes sure that the machine has what the game needs.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_CLI_UI_LANGUAGE=en DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download" >&2; exit 1; }

# need_window [xvfb]: the libraries that the window loads, and a virtual screen where asked for.
# Other systems than Debian's family bring their own; what is missing there shows when the window opens.
need_window() {
  [ "$(uname)" = Linux ] && command -v apt-get >/dev/null || return 0
  local pair missing=() have
  have=$(ldconfig -p 2>/dev/null || /sbin/ldconfig -p)
  for pair in libGL.so.1:libgl1 libX11.so.6:libx11-6 libXcursor.so.1:libxcursor1 libXi.so.6:libxi6 \
              libXinerama.so.1:libxinerama1 libXrandr.so.2:libxrandr2 libasound.so.2:libasound2; do
    [[ $have == *"${pair%%:*}"* ]] || missing+=("${pair##*:}")
  done
  compgen -G '/usr/lib/*/dri/*.so' >/dev/null || missing+=(libgl1-mesa-dri)
  [ "${1:-}" != xvfb ] || command -v Xvfb >/dev/null || missing+=(xvfb)
  [ "${1:-}" != xvfb ] || command -v xdotool >/dev/null || missing+=(xdotool)
  [ ${#missing[@]} -gt 0 ] || return 0
  if [ "$(id -u)" = 0 ]; then
    echo "Installing ${missing[*]}" >&2
    apt-get update -qq >/dev/null 2>&1 || true
    # Newer releases know the sound library under another name.
    apt-cache show libasound2t64 >/dev/null 2>&1 && missing=("${missing[@]/%libasound2/libasound2t64}")
    DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null && return 0
  fi
  echo "Missing system packages; install them with: sudo apt-get install ${missing[*]}" >&2
  exit 1
}

# build PROJECT [checked]: quiet unless it fails, and at once when no source has changed since the last time.
# Analyzers take longer than the compiler, so only a checked build runs them.
build() {
  local stamp=.cache/built/${1//\//-}${2:-} restored=.cache/built/restored
  mkdir -p .cache/built
  if changed "$restored" \( -name '*.csproj' -o -name '*.props' \); then
    quietly dotnet restore Brixa.slnx -m:1
    touch "$restored"
  fi
  changed "$stamp" || return 0
  touch "$stamp.begun"
  # The projects build on each other, so more processes would only cost their start.
  quietly dotnet build "$1" -c Release --no-restore -m:1 -p:RunAnalyzers="$([ -n "${2:-}" ] && echo true || echo false)"
  mv "$stamp.begun" "$stamp"
}

# build_game: the program for players, in .cache/play. It is compiled ahead, which takes some seconds and saves them at
# the first start. Where the compiler for that can't be had, it is the plain build.
build_game() {
  local stamp=.cache/built/game
  mkdir -p .cache/built
  changed "$stamp" || return 0
  touch "$stamp.begun"
  rm -rf .cache/play
  dotnet publish src/Desktop -c Release --use-current-runtime --no-self-contained -o .cache/play -m:1 -v q -nologo \
    -p:PublishReadyToRun=true -p:RunAnalyzers=false >/dev/null 2>&1 || {
      build src/Desktop
      rm -rf .cache/play
      cp -r src/Desktop/bin/Release/net10.0 .cache/play
    }
  mv "$stamp.begun" "$stamp"
}

# changed STAMP [TEST…]: whether a source is newer than the stamp, or nothing has been built yet.
changed() {
  [ ! -e "$1" ] || [ ! -d src/Engine/obj ] ||
    [ -n "$(find ./*.props ./*.slnx src tests tools \( -name bin -o -name obj \) -prune -o -newer "$1" "${@:2}" -print -quit)" ]
}

quietly() {
  local log
  log=$("$@" -v q -nologo 2>&1) && return 0
  grep -E 'error|warning' <<<"$log" | sort -u >&2 || echo "$log" >&2
  exit 1
}
