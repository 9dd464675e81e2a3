#pragma once

#include <new>
#include <vector>

#include "platform/base/Object.h"

// Ends every single object, the youngest first, so that one process can play one game after another.
class Singles
{
public:
	static void DestroyAll();
	static void Made(void (*pDestroy)());
	static void Gone(void (*pDestroy)());

private:
	static std::vector<void (*)()> s_aDestroy;
};

// The base of what exists once: class House : public Single<House>. Made on first use.
template <class T, class Base = Object> class Single : public Base
{
public:
	using Base::Base;

	static T* Instance()
	{
		if (!s_pInstance) {
			// Known before its constructor runs, which may already ask for it.
			void* pMemory = ::operator new(sizeof(T));
			s_pInstance = static_cast<T*>(pMemory);
			Singles::Made(&Single::Destroy);
			new (pMemory) T();
		}
		return s_pInstance;
	}
	static bool Exists() { return s_pInstance != nullptr; }
	static T* Reload()
	{
		Destroy();
		return Instance();
	}
	static void Destroy()
	{
		if (T* p = std::exchange(s_pInstance, nullptr)) {
			Singles::Gone(&Single::Destroy);
			p->Release();
		}
	}

private:
	static inline T* s_pInstance = nullptr;
};
