#include "platform/base/Object.h"

Object::~Object() = default;

void Object::Release() const
{
	if (--m_iRefs > 0)
		return;
	// Whoever watches sees the object gone before its destructor runs, so nothing can bring it back.
	if (m_pWeakCell) {
		m_pWeakCell->m_pObject = nullptr;
		if (--m_pWeakCell->m_iRefs == 0)
			delete m_pWeakCell;
		m_pWeakCell = nullptr;
	}
	// References taken and dropped while the destructor runs must not reach 0 a second time.
	m_iRefs = 1 << 30;
	delete this;
}

WeakCell* Object::GetWeakCell() const
{
	if (!m_pWeakCell)
		m_pWeakCell = new WeakCell{m_iRefs < (1 << 29) ? const_cast<Object*>(this) : nullptr, 1};
	return m_pWeakCell;
}
