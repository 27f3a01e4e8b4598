#pragma once
#include <functional>
#include "engine/Fields.h"

ENUM(AdFormat, Interstitial, Rewarded) // an interruption, or a video that the player chose

// What happened to an advertisement.
ENUM(AdNotice, Initialised, Loaded, LoadFailed, Displayed, DisplayFailed, Rewarded, Hidden, RevenuePaid)

struct AdInfo {
	std::string network, unit, placement, creative;
	double revenue = 0; // US dollars
	std::string precision;
	int errorCode = 0; // why it failed
	std::string error, failInfo;
};

// Whoever has advertisements. AllAdsManager loads and shows them, and is told what becomes of each.
class AdService {
public:
	using Tell = std::function<void(AdNotice, AdFormat, const AdInfo&)>;
	explicit AdService(Tell tell) : tell(std::move(tell)) {}
	virtual ~AdService() = default;

	virtual void Init() = 0;
	virtual void Load(AdFormat format, const std::string& unit) = 0;
	virtual bool IsReady(AdFormat format) const = 0;
	virtual void Show(AdFormat format, const std::string& placement) = 0;

protected:
	Tell tell;
};
