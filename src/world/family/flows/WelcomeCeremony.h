#pragma once

class NewPersonAnimation;
class Person;
class Sprite;

// A newcomer walks up to the front door under bunting and balloons, waves, and goes in. The player only
// watches.
class WelcomeCeremony : public Object
{
public:
	// It ends by then, even if its pictures never come.
	static constexpr double kfLongest = 20;

	WelcomeCeremony();
	~WelcomeCeremony() override;

	// The screen is black when it begins.
	void Begin(Person* pNewcomer, std::function<void()> onOver);
	void Update(double fSeconds);
	bool IsActive() const { return m_pAnimation != nullptr; }

private:
	void BringNewcomer();
	void Wave();
	void SendNewcomerIn();
	void Finish();

	Weak<Person> m_Newcomer;
	std::function<void()> m_OnOver;
	Ref<NewPersonAnimation> m_pAnimation;
	Ref<Sprite> m_pGlass; // over the whole screen, where it takes all taps
	double m_fTime = 0;
};
