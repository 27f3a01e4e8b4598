# What ./play, ./test and ./bench share: installs what is missing, then builds. Sourced by them, from the project's folder.
set -euo pipefail

packages=(g++ cmake ninja-build ccache pkg-config nlohmann-json3-dev
	libsdl2-dev libsdl2-image-dev libsdl2-ttf-dev libsdl2-mixer-dev libfreetype-dev libegl1 libgl1-mesa-dri
	libsqlite3-dev libcurl4-openssl-dev libwebsockets-dev ca-certificates libssl-dev libzip-dev libzstd-dev libutf8proc-dev libicu-dev
	libfluidsynth-dev libsndfile1-dev libebur128-dev musescore-general-soundfont-small
	libnotify-bin xdg-utils librsvg2-dev libstb-dev fonts-dosis fonts-noto-core fonts-noto-color-emoji
	xfonts-base
	libgtest-dev
	python3-aiohttp python3-socketio python3-msgpack)

install_missing() {
	local missing=() package
	for package in "${packages[@]}"; do
		[ -e "/var/lib/dpkg/info/$package.list" ] || [ -e "/var/lib/dpkg/info/$package:$(dpkg --print-architecture).list" ] || missing+=("$package")
	done
	[ ${#missing[@]} -eq 0 ] && return
	echo "Installing ${missing[*]}"
	local root=()
	if [ "$(id -u)" -ne 0 ]; then
		echo "This needs your password, for apt-get."
		root=(sudo)
	fi
	"${root[@]}" apt-get update -qq
	"${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -qq -y --no-install-recommends "${missing[@]}" >/dev/null
}

# build FOLDER TARGET CMAKE-OPTIONS...: quiet when there is nothing to do
build() {
	local folder=$1 target=$2
	shift 2
	install_missing
	[ -f "$folder/build.ninja" ] || cmake -S . -B "$folder" -G Ninja -DASSETS="$PWD/build/assets" "$@" >/dev/null
	ninja -C "$folder" --quiet "$target"
}
release() { build build/release "$1" -DCMAKE_BUILD_TYPE=Release; }
checked() { build build/test "$1" -DCMAKE_BUILD_TYPE=Debug -DCMAKE_CXX_FLAGS_DEBUG="-O1 -g1" -DSANITIZE=ON; }
