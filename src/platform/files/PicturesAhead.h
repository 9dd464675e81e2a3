#pragma once

#include <future>

#include "platform/picture/Pixels.h"

// Pictures that will soon be asked for are decoded while the workers have nothing else to do. The batch that
// asks for one takes it from here instead of reading it again.
class PicturesAhead : public Single<PicturesAhead>
{
public:
	// Gives null for what is no picture. It may still be in work: only a worker waits for it.
	using Coming = std::shared_ptr<std::future<Ref<Pixels>>>;

	void Read(const std::string& sLocation);
	// Null when it was not read ahead, or has been taken.
	static Coming Take(const std::string& sLocation);

private:
	std::map<std::string, Coming> m_aComing;
};
