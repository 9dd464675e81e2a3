#pragma once

// One gift on its way to the player: what it is, what the popup says of it, and how it is paid.
struct Gift
{
	enum class Source
	{
		Link,
		ComeBack,
		SocialLogin,
	};
	enum class Refusal
	{
		None,
		ServerError,
		OwnLink,
		AlreadyAccepted,
		InTutorial,
		RanOut,
	};

	// Of "sender,gift id,type,amount,number left". What makes no sense is a gift that is refused.
	static Gift FromPayload(const std::string& sPayload);
	// Of "kind:amount:gift id"; none for an unknown kind.
	static std::optional<Gift> FromNotification(const std::string& sText);

	// Whatever the letters' case.
	bool Is(const char* sWantedType) const;
	std::string Header() const;
	std::string Text() const;
	void Pay() const;

	Source eSource = Source::Link;
	std::string sSender = {}, sID = {}, sType = {};
	int32_t iAmount = 0;
	std::optional<int32_t> iQuestItem = {};
	Refusal eRefusal = Refusal::None;
};
