# What ./play, ./test and ./dev need of the machine. Sourced by them.

export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

# A library that must be loadable, then its package for apt-get, dnf and pacman.
window_needs='
libGL.so.1           libgl1                libglvnd-glx      libglvnd
libX11.so.6          libx11-6              libX11            libx11
libXrandr.so.2       libxrandr2            libXrandr         libxrandr
libXinerama.so.1     libxinerama1          libXinerama       libxinerama
libXcursor.so.1      libxcursor1           libXcursor        libxcursor
libXi.so.6           libxi6                libXi             libxi
'
# The driver that draws without a graphics card has no library of its own to look for.
virtual_screen_packages=('xvfb xauth libgl1-mesa-dri libglx-mesa0' 'xorg-x11-server-Xvfb xorg-x11-xauth mesa-dri-drivers' 'xorg-server-xvfb xorg-xauth mesa')

say() { printf '%s\n' "$*" >&2; }

need_dotnet() {
  command -v dotnet > /dev/null && return
  say 'Tidehold needs the .NET 10 SDK: https://dotnet.microsoft.com/download'
  exit 1
}

# install_packages APT DNF PACMAN: the packages of whichever manager this machine has.
install_packages() {
  local command
  if command -v apt-get > /dev/null; then command="apt-get install -y --no-install-recommends $1"
  elif command -v dnf > /dev/null; then command="dnf install -y $2"
  elif command -v pacman > /dev/null; then command="pacman -S --needed --noconfirm $3"
  else say "Please install what these packages hold: $1"; exit 1
  fi
  say "Installing what is missing: $command"
  if [ "$(id -u)" = 0 ]; then as_root=
  elif sudo -n true 2> /dev/null; then as_root=sudo
  else say "That needs an administrator. Please run: sudo $command"; exit 1
  fi
  # A fresh machine's package lists may be empty or old.
  if [[ $command == apt-get* ]]; then $as_root apt-get update -qq >&2 || true; fi
  DEBIAN_FRONTEND=noninteractive $as_root $command >&2 || { say "That failed. Please run: sudo $command"; exit 1; }
}

need_window() {
  [ "$(uname)" = Linux ] || return 0
  local known library apt dnf pacman missing_apt= missing_dnf= missing_pacman=
  known=$(PATH="$PATH:/sbin:/usr/sbin" ldconfig -p)
  while read -r library apt dnf pacman; do
    [ -z "$library" ] || [[ $known == *"$library "* ]] && continue
    missing_apt+=" $apt" missing_dnf+=" $dnf" missing_pacman+=" $pacman"
  done <<< "$window_needs"
  [ -z "$missing_apt" ] || install_packages "$missing_apt" "$missing_dnf" "$missing_pacman"
}

need_playthrough() {
  [ "$(uname)" = Linux ] || return 0
  need_window
  command -v Xvfb > /dev/null || install_packages "${virtual_screen_packages[@]}"
  command -v xdotool > /dev/null && command -v import > /dev/null || install_packages 'xdotool imagemagick' 'xdotool ImageMagick' 'xdotool imagemagick'
}

has_display() { [ "$(uname)" != Linux ] || [ -n "${DISPLAY:-}" ]; }

# on_screen COMMAND...: runs it on this machine's display, or on a virtual one.
on_screen() {
  if has_display; then "$@"; return; fi
  command -v xvfb-run > /dev/null || install_packages "${virtual_screen_packages[@]}"
  xvfb-run -a -s '-screen 0 2560x1440x24' "$@"
}
