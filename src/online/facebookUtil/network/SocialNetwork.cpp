/*
 * Runs the player's login and sends what they read or post to the game service as requests. Ask
 * carries each request with the member's id and token and turns silence or failure into a null
 * answer; Tell reduces that to yes or no. A login passes from AskForName through Join, MemberFound
 * and Enter to Joined, and m_Login takes the new member only in that last step, so an attempt that
 * fails on the way leaves the earlier login in force. Stories and game requests go out after the
 * player has agreed on a page.
 */
#include "online/facebookUtil/network/SocialNetwork.h"

#include <sodium.h>

#include "engine/utility/LocalStorage.h"
#include "online/facebookUtil/network/NetworkPages.h"
#include "online/server/ServerManager.h"
#include "platform/base/Clock.h"
#include "platform/base/Digest.h"
#include "platform/base/Jobs.h"
#include "platform/base/Members.h"
#include "platform/device/SecureStore.h"
#include "platform/motion/Timer.h"
#include "platform/picture/Pixels.h"
#include "platform/text/Capitals.h"

namespace {
using Login = SocialNetwork::Login;

constexpr const char* ksLoginKey = "NeighbourhoodLogin";
constexpr const char* ksLastNameKey = "NeighbourhoodName";
constexpr const char* ksHasJoinedKey = "NeighbourhoodJoined";
constexpr double kfNetworkPatience = 15;			   // seconds
// 60 days come to 5,184,000,000, too many for a 32-bit int; the floating 1000. makes the last
// product a double.
constexpr double kfTokenLife = 60 * 24 * 3600 * 1000.; // milliseconds

// Text that is missing or broken parses to a discarded value instead of throwing. MemberNamed
// takes an empty user id to mean that nothing is stored.
Login StoredLogin(const std::string& sKey)
{
	const Value login = Value::parse(LocalStorage::Instance()->GetString(sKey).value_or(""), nullptr, false);
	return {TextOf(login, "id"), TextOf(login, "token"), TextOf(login, "name"), RealOf(login, "expiry")};
}

void StoreLogin(const std::string& sKey, const Login& login)
{
	const Value record = {
		{"id", login.sUserID}, {"token", login.sToken}, {"name", login.sName}, {"expiry", login.fExpiry}};
	// A name with broken UTF-8 would make dump throw; the replace handler puts a substitute
	// character there instead.
	LocalStorage::Instance()->SetString(sKey, record.dump(-1, ' ', false, Value::error_handler_t::replace));
}

// There is no password. The device makes a token for each name that joins from it, so a name leads back to
// its house here and to none from anywhere else.
std::string MemberKey(const std::string& sName) { return "NeighbourhoodMember_" + ToUpperCase(sName); }

// Reuses the id and token kept for the name, whatever its capitals, or draws new ones. New ones
// aren't stored until Enter, so a name that is given up leaves no record. The 1 in front of 14
// digits makes an id of 15 that can't begin with zero.
Login MemberNamed(const std::string& sName)
{
	Login login = StoredLogin(MemberKey(sName));
	if (login.sUserID.empty())
		login = {.sUserID = "1" + SecretDigits(14), .sToken = SecretDigits(48), .sName = sName};
	login.fExpiry = Clock::Now() + kfTokenLife;
	return login;
}

std::string Base64(const std::string& sBytes)
{
	constexpr int kiVariant = sodium_base64_VARIANT_ORIGINAL;
	// The length from sodium counts the closing zero, so 3 bytes need 5 characters; the returned
	// string ends before it.
	std::vector<char> aText(sodium_base64_encoded_len(sBytes.size(), kiVariant));
	return sodium_bin2base64(aText.data(), aText.size(),
							 reinterpret_cast<const unsigned char*>(sBytes.data()), sBytes.size(), kiVariant);
}

// Serves as the No action of a page. The outcome may be empty, and calling an empty one would
// throw.
std::function<void()> Declined(SocialNetwork::Outcome outcome)
{
	return [outcome] {
		if (outcome)
			outcome(false);
	};
}
} // namespace

SocialNetwork::SocialNetwork() : m_Login(StoredLogin(ksLoginKey)) {}

// What the player was told has failed must not happen later.
void SocialNetwork::Ask(const Login& who, const char* sOperation, Value details, Answer onAnswer)
{
	// The service's answer, the request's result and the timer can all end up here. The first one
	// empties the shared callback before running it, so whatever comes later does nothing.
	auto answerOnce = [pWaiting = std::make_shared<Answer>(std::move(onAnswer))](const Value& answer) {
		if (Answer onFirst = std::exchange(*pWaiting, nullptr))
			onFirst(answer);
	};
	// The timer's action is made before the request has its number, so both share this slot, which
	// is filled once AddRequest returns.
	auto pRequest = std::make_shared<int>(-1);
	Ref<Timer> limit = Timer::After(kfNetworkPatience, [=] {
		ServerManager::Instance()->CancelRequest(*pRequest);
		answerOnce(nullptr);
	});
	auto onResult = [=](int) { limit->stop(), answerOnce(nullptr); };
	*pRequest = ServerManager::Instance()->AddRequest(
		ServerManager::kiRequestSocialNetwork,
		{Value(who.sUserID), Value(who.sToken), Value(sOperation), std::move(details)}, onResult, answerOnce);
}

void SocialNetwork::Tell(const char* sOperation, Value details, Outcome onDone)
{
	Ask(m_Login, sOperation, std::move(details), [onDone](const Value& answer) {
		if (onDone)
			onDone(!answer.is_null());
	});
}

// ---- The login

void SocialNetwork::Authenticate(LoginListener listener)
{
	AskForName(listener, LocalStorage::Instance()->GetString(ksLastNameKey).value_or(""));
}

void SocialNetwork::AskForName(const LoginListener& listener, const std::string& sName,
							   const std::string& sWord)
{
	NetworkPages::ShowLogin(sName, Bind(this, &SocialNetwork::Join, listener), listener.onCancelled, sWord);
}

void SocialNetwork::Join(LoginListener listener, const std::string& sName)
{
	// Kept before the service answers, so the next login page offers this name even if this
	// attempt fails.
	LocalStorage::Instance()->SetString(ksLastNameKey, sName);
	const Login login = MemberNamed(sName);
	Ask(login, "find", {{"name", login.sName}}, Bind(this, &SocialNetwork::MemberFound, listener, login));
}

// Whoever has a house may only have mistyped its name. A player who moves in from their device brings theirs.
void SocialNetwork::MemberFound(LoginListener listener, Login login, const Value& answer)
{
	if (answer.is_null())
		return listener.onFailed(ksNoAnswer);
	const std::string sName = login.sName;
	if (FlagOf(answer, "taken"))
		return AskForName(listener, sName,
						  "Somebody else here is called " + sName + ". What shall your neighbours call you?");
	// The service has the last word on the id; the token and the name stay those of the device.
	login.sUserID = TextOf(answer, "id");
	const bool bHasOther =
		FlagOf(answer, "othersHave") || LocalStorage::Instance()->GetBoolean(ksHasJoinedKey);
	// The player is asked only if the name has no house, another house is known of, and the game
	// has no session of its own. In the other cases there is nothing to mix up.
	if (FlagOf(answer, "hasHouse") || !bHasOther || ServerManager::Instance()->loggedIn())
		return Enter(listener, login);
	NetworkPages::Confirm({.sHeading = "Nobody called " + sName + " has a house here yet.",
						   .sText =
							   "Do you want to begin a new one? A house that you have begun under another "
							   "name is still there.",
						   .sButton = "NEW HOUSE",
						   .onYes = Bind(this, &SocialNetwork::Enter, listener, login),
						   .onNo = Bind(this, &SocialNetwork::AskForName, listener, sName, std::string())});
}

// The house will open to this token alone, so it has to be safe before anything is made for it.
void SocialNetwork::Enter(LoginListener listener, Login login)
{
	LocalStorage::Instance()->SetBoolean(ksHasJoinedKey, true);
	StoreLogin(MemberKey(login.sName), login);
	if (!SecureStore::Instance()->Write())
		return listener.onFailed("This device has no room left to remember you by. Please make some.");
	Ask(login, "profile", {{"name", login.sName}}, Bind(this, &SocialNetwork::Joined, listener, login));
}

void SocialNetwork::Joined(LoginListener listener, Login login, const Value& answer)
{
	if (answer.is_null())
		return listener.onFailed(ksNoAnswer);
	// Kept first, so that IsAuthenticated is already true when the listener runs.
	KeepLogin(std::move(login));
	listener.onLoggedIn();
}

void SocialNetwork::LogOut()
{
	// The request takes its id and token from m_Login, so it has to go out before the login is
	// emptied. The record under MemberKey stays, so the same name finds its token again.
	if (IsAuthenticated())
		Tell("leave", Value::object(), {});
	KeepLogin({});
}

void SocialNetwork::KeepLogin(Login login)
{
	m_Login = std::move(login);
	StoreLogin(ksLoginKey, m_Login);
}

// Only the expiry kept on the device moves; no request goes out. The timer of 0 makes the outcome
// come after the call has returned, and its value is fixed now, whatever happens to the login in
// between.
void SocialNetwork::RenewPermissions(Outcome onRenewed)
{
	if (IsAuthenticated()) {
		m_Login.fExpiry = Clock::Now() + kfTokenLife;
		StoreLogin(ksLoginKey, m_Login);
	}
	Timer::After(0, [onRenewed, bRenewed = IsAuthenticated()] { onRenewed(bRenewed); });
}

// ---- Reading

void SocialNetwork::RequestProfile(Answer onProfile)
{
	Ask(m_Login, "profile", {{"name", m_Login.sName}}, std::move(onProfile));
}

void SocialNetwork::RequestFriends(Answer onFriends)
{
	Ask(m_Login, "friends", Value::object(), std::move(onFriends));
}

void SocialNetwork::RequestInvitableFriends(Answer onFriends)
{
	Ask(m_Login, "invitableFriends", Value::object(), std::move(onFriends));
}

void SocialNetwork::RequestAppRequests(Answer onRequests)
{
	Ask(m_Login, "requests", Value::object(), std::move(onRequests));
}

void SocialNetwork::DeleteAppRequest(const std::string& sID) { Tell("deleteRequest", {{"id", sID}}, {}); }

// ---- Posting

void SocialNetwork::PostPhoto(const std::string& sCaption, const Pixels& photo, Outcome onPosted)
{
	// Counted references stay on the game's thread, so the job gets the bare pixels.
	const int iWidth = photo.width(), iHeight = photo.height();
	// The job fills this text and the step after it reads it. Both hold a share, since PostPhoto
	// may have returned long before.
	auto pJPEG = std::make_shared<std::string>();
	Jobs::Run(
		[=, aPixels = std::vector(photo.data(), photo.data() + iWidth * iHeight)] {
			const Ref<Pixels> copy = New<Pixels>(iWidth, iHeight, false);
			std::ranges::copy(aPixels, copy->data());
			*pJPEG = Base64(EncodeJPEG(*copy, 70));
		},
		[=, tell = Bind(this, &SocialNetwork::Tell)]() mutable {
			tell("postPhoto", Value{{"caption", sCaption}, {"jpeg", *pJPEG}}, onPosted);
		});
}

void SocialNetwork::ShowShareDialog(Story story, Outcome onPosted)
{
	NetworkPages::Confirm({.sHeading = story.sTitle,
						   .sText = story.sSubtitle,
						   .sButton = "POST",
						   .onYes = Bind(this, &SocialNetwork::PostStory, story, onPosted),
						   .onNo = Declined(onPosted)});
}

void SocialNetwork::PostStory(Story story, Outcome onPosted)
{
	Tell("postStory",
		 {{"title", story.sTitle},
		  {"subtitle", story.sSubtitle},
		  {"link", story.sLink},
		  {"linkText", story.sLinkText},
		  {"picture", story.sPicture},
		  {"to", story.sTo}},
		 [onPosted](bool bPosted) {
			 // A player who declines knows it, but a failed post has to be told to them; the
			 // caller hears of it afterwards.
			 if (!bPosted)
				 NetworkPages::ShowWord(std::string(ksNoAnswer) + " Nothing was posted.");
			 if (onPosted)
				 onPosted(bPosted);
		 });
}

void SocialNetwork::ShowGameRequestDialog(GameRequest request, Outcome onSent)
{
	NetworkPages::Confirm({.sHeading = request.sTitle,
						   .sText = request.sMessage,
						   .sButton = "SEND",
						   .onYes = Bind(this, &SocialNetwork::SendGameRequest, request, onSent),
						   .onNo = Declined(onSent)});
}

void SocialNetwork::SendGameRequest(GameRequest request, Outcome onSent)
{
	Tell("sendRequest", {{"to", request.aTo}, {"message", request.sMessage}, {"data", request.sData}},
		 std::move(onSent));
}

void SocialNetwork::ShowAppInviteDialog(const std::string& sAppLink, Outcome onPosted)
{
	// With sTo left empty, the invitation is a story on the player's own wall and takes the same
	// way through PostStory as the others.
	ShowShareDialog({.sTitle = m_Login.sName + " invites you to play Quillmere!",
					 .sSubtitle = "Build a house, move your family in and be my neighbour.",
					 .sLink = sAppLink,
					 .sLinkText = "Play Quillmere"},
					std::move(onPosted));
}

void SocialNetwork::ShowWall(std::function<void(const std::string&)> onFollowed)
{
	Ask(m_Login, "wall", Value::object(), [onFollowed](const Value& answer) {
		// Null means that no answer came. A wall without stories goes on to ShowStories, which has
		// its own word for it.
		if (answer.is_null())
			NetworkPages::ShowWord(ksNoAnswer);
		else
			NetworkPages::ShowStories(Member(answer, "data"), 0, onFollowed);
	});
}
