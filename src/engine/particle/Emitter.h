#pragma once

#include "engine/utility/Vec2I.h"
#include "platform/base/Random.h"

// What the particle manager keeps going. Times are in milliseconds.
class Emitter : public Object
{
public:
	// False once it is done and may be dropped.
	virtual bool update(double fMs) = 0;
	virtual void removeParticles() = 0;
};

// Sends out particles, one after a random while, again and again. They come from a pool that is made with it.
// `TParticle` is what moves and shows, `TContainer` what it is put into: the game's display and the classic
// one have their own.
template <class TParticle, class TContainer> class EmitterOf : public Emitter
{
public:
	int32_t posX = 0, posY = 0; // in the container; particles under way are not moved with it

	void setPos(double x, double y) { posX = ToInt32(x), posY = ToInt32(y); }
	// The first one is waited for, too. After the lifetime nothing more comes; below 0 it never ends.
	void setEmissionRate(double fMinMs, double fMaxMs, double fLifetimeMs = -1)
	{
		_emitTimeMin = fMinMs, _emitTimeMax = fMaxMs, _emitLifetime = fLifetimeMs;
		_emitTimer = rnd(fMinMs, fMaxMs);
	}
	void setDestroyWhenEmpty(bool b) { _bDestroyEmpty = b; }
	void setContainer(TContainer* pContainer) { _container = pContainer; }
	void stop() { _emitTimeMin = -1; }
	bool stopped() const { return _emitTimeMin == -1; }
	bool finished() const { return _pcount == 0; }

	// Sends one out now.
	virtual void addParticle() = 0;

	bool update(double fMs) override
	{
		if (_emitTimeMin >= 0 && IsTimeForNext(fMs))
			addParticle();
		for (int i = 0; i < _pcount;)
			if (_particles[i]->update(fMs * 0.001) && !IsTooFar(*_particles[i]))
				++i;
			else {
				_particles[i]->removeFromParent();
				std::swap(_particles[i], _particles[--_pcount]);
			}
		return _pcount > 0 || !_bDestroyEmpty || !_bSpawnedParticle;
	}

	void removeParticles() override
	{
		while (_pcount > 0)
			_particles[--_pcount]->removeFromParent();
	}

protected:
	EmitterOf(std::vector<Ref<TParticle>> aPool, TContainer* pContainer, bool bDestroyEmpty,
			  double fMaxDistance)
		: _particles(std::move(aPool)),
		  _container(pContainer),
		  _bDestroyEmpty(bDestroyEmpty),
		  _maxDistance(fMaxDistance)
	{}

	static double rnd(double fMin, double fMax) { return fMin + (fMax - fMin) * Random::Next(); }
	int Free() const { return static_cast<int>(_particles.size()) - _pcount; }
	TParticle* newParticle()
	{
		if (!Free())
			Trace("out of particles");
		if (!Free() || !_container)
			return nullptr;
		_bSpawnedParticle = true;
		TParticle* p = _particles[_pcount++];
		_container->addChild(p);
		return p;
	}

	std::vector<Ref<TParticle>> _particles; // the first _pcount are under way
	int _pcount = 0;

private:
	bool IsTimeForNext(double fMs)
	{
		if (_emitLifetime >= 0) {
			if (_emitLifetime < fMs)
				return false;
			_emitLifetime -= fMs;
		}
		_emitTimer -= fMs;
		if (_emitTimer >= 0 || !Free())
			return false;
		_emitTimer += rnd(_emitTimeMin, _emitTimeMax);
		return true;
	}
	bool IsTooFar(const TParticle& particle) const
	{
		return _maxDistance >= 0 && std::hypot(particle.x() - posX, particle.y() - posY) > _maxDistance;
	}

	Weak<TContainer> _container;
	bool _bDestroyEmpty, _bSpawnedParticle = false;
	double _maxDistance;
	double _emitTimer = -1, _emitTimeMin = -1, _emitTimeMax = -1, _emitLifetime = -1;
};
