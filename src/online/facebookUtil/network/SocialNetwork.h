#pragma once

#include "platform/base/ValueFwd.h"

class Pixels;

// All that the game asks of a social network. This one is the local neighbourhood: the game service keeps its
// members and their posts, and everybody who has joined is everybody's friend. Another network would take the
// place of this folder.
//
// Every answer comes once, and never before the call has returned; silence counts as a failure.
class SocialNetwork : public Single<SocialNetwork>
{
public:
	struct Login
	{
		std::string sUserID = {}, sToken = {}, sName = {};
		double fExpiry = 0; // of the token, in milliseconds of the epoch
	};
	struct LoginListener
	{
		std::function<void()> onLoggedIn, onCancelled;
		std::function<void(const std::string& sMessage)> onFailed;
	};
	struct Story
	{
		std::string sTitle = {}, sSubtitle = {};
		std::string sLink = {}, sLinkText = {}, sPicture = {};
		std::string sTo = {}; // whose wall; empty for one's own
	};
	struct GameRequest
	{
		std::vector<std::string> aTo = {};
		std::string sTitle = {}, sMessage = {}, sData = {};
	};
	// Gets null when it has failed.
	using Answer = std::function<void(const Value& answer)>;
	// False when the player has thought better of it, or it has failed.
	using Outcome = std::function<void(bool bDone)>;

	static constexpr const char* ksNoAnswer = "The neighbourhood does not answer.";

	SocialNetwork();

	// ---- The login, which the device keeps from one start to the next

	bool IsAuthenticated() const { return !m_Login.sUserID.empty(); }
	const Login& GetLogin() const { return m_Login; }
	// Shows the login page.
	void Authenticate(LoginListener listener);
	void RenewPermissions(Outcome onRenewed);
	// Whoever is logged in may publish, since every story is shown to them first.
	bool MayPublish() const { return IsAuthenticated(); }
	void KeepLogin(Login login);
	void LogOut();

	// ---- Reading

	// {id, first_name, last_name}
	void RequestProfile(Answer onProfile);
	// {data: [{id, name}]}: those who have a house, and those who have none yet.
	void RequestFriends(Answer onFriends);
	void RequestInvitableFriends(Answer onFriends);
	// {data: [{id, from: {id}, data, message}]}
	void RequestAppRequests(Answer onRequests);
	void DeleteAppRequest(const std::string& sID);

	// ---- Posting

	void PostPhoto(const std::string& sCaption, const Pixels& photo, Outcome onPosted);
	// These ask the player first.
	void ShowShareDialog(Story story, Outcome onPosted = {});
	void ShowGameRequestDialog(GameRequest request, Outcome onSent);
	void ShowAppInviteDialog(const std::string& sAppLink, Outcome onPosted);
	// What friends have posted, one story after the other. A link that the player follows is handed over.
	void ShowWall(std::function<void(const std::string& sLink)> onFollowed);

private:
	void Ask(const Login& who, const char* sOperation, Value details, Answer onAnswer);
	void Tell(const char* sOperation, Value details, Outcome onDone);
	void AskForName(const LoginListener& listener, const std::string& sName, const std::string& sWord = {});
	void Join(LoginListener listener, const std::string& sName);
	void MemberFound(LoginListener listener, Login login, const Value& answer);
	void Enter(LoginListener listener, Login login);
	void Joined(LoginListener listener, Login login, const Value& answer);
	void PostStory(Story story, Outcome onPosted);
	void SendGameRequest(GameRequest request, Outcome onSent);

	Login m_Login;
};
