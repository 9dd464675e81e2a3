#pragma once

#include <concepts>
#include <cstddef>
#include <type_traits>
#include <utility>

class Object;

// What weak references point at: it outlives its object and says that the object is gone.
struct WeakCell
{
	Object* m_pObject;
	int m_iRefs;
};

// The base of everything that is shared. An object is born with one reference, which New adopts, so that a
// constructor may already hand out `this`. One thread only: the counts are plain integers.
class Object
{
public:
	Object() = default;
	Object(const Object&) = delete;
	Object& operator=(const Object&) = delete;

	void AddRef() const { ++m_iRefs; }
	void Release() const;
	WeakCell* GetWeakCell() const;

protected:
	virtual ~Object();

private:
	mutable int m_iRefs = 1;
	mutable WeakCell* m_pWeakCell = nullptr;
};

// Owns its object. Owning arrows point from whole to part, never back.
template <class T> class Ref
{
public:
	Ref() = default;
	Ref(std::nullptr_t) {}
	Ref(T* p) : m_p(p)
	{
		if (m_p)
			m_p->AddRef();
	}
	Ref(const Ref& other) : Ref(other.m_p) {}
	Ref(Ref&& other) noexcept : m_p(std::exchange(other.m_p, nullptr)) {}
	template <class U>
	requires std::convertible_to<U*, T*> Ref(const Ref<U>& other) : Ref(other.get()) {}
	template <class U>
	requires std::convertible_to<U*, T*> Ref(Ref<U>&& other)
	noexcept : m_p(other.Detach()) {}
	~Ref()
	{
		if (m_p)
			m_p->Release();
	}

	Ref& operator=(Ref other) noexcept
	{
		std::swap(m_p, other.m_p);
		return *this;
	}

	// Takes over the reference that the object was born with.
	static Ref Adopt(T* p)
	{
		Ref ref;
		ref.m_p = p;
		return ref;
	}
	T* Detach() { return std::exchange(m_p, nullptr); }

	T* get() const { return m_p; }
	T* operator->() const { return m_p; }
	T& operator*() const { return *m_p; }
	operator T*() const { return m_p; }

private:
	T* m_p = nullptr;
};

// Watches an object without keeping it: reads as null once the object is gone. Every pointer up or across.
template <class T> class Weak
{
public:
	Weak() = default;
	Weak(std::nullptr_t) {}
	Weak(T* p) : m_pCell(p ? p->GetWeakCell() : nullptr), m_p(p)
	{
		if (m_pCell)
			++m_pCell->m_iRefs;
	}
	Weak(const Ref<T>& ref) : Weak(ref.get()) {}
	Weak(const Weak& other) : m_pCell(other.m_pCell), m_p(other.m_p)
	{
		if (m_pCell)
			++m_pCell->m_iRefs;
	}
	Weak(Weak&& other) noexcept
		: m_pCell(std::exchange(other.m_pCell, nullptr)), m_p(std::exchange(other.m_p, nullptr))
	{}
	~Weak()
	{
		if (m_pCell && --m_pCell->m_iRefs == 0)
			delete m_pCell;
	}

	Weak& operator=(Weak other) noexcept
	{
		std::swap(m_pCell, other.m_pCell);
		std::swap(m_p, other.m_p);
		return *this;
	}

	T* get() const { return m_pCell && m_pCell->m_pObject ? m_p : nullptr; }
	T* operator->() const { return get(); }
	T& operator*() const { return *get(); }
	operator T*() const { return get(); }
	Ref<T> Lock() const { return Ref<T>(get()); }

private:
	WeakCell* m_pCell = nullptr;
	T* m_p = nullptr;
};

template <class T, class... Args> Ref<T> New(Args&&... args)
{
	return Ref<T>::Adopt(new T(std::forward<Args>(args)...));
}
