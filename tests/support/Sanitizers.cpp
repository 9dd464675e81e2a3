#include <sys/mman.h>

#include <cstddef>
#include <cstdint>

// How the sanitizers behave in every program that is built with them.
extern "C" {

// The checker guesses the size of a library's thread-local block from its address. Now and then it guesses
// wrong, and crashes when it looks for leaks at the end.
const char* __asan_default_options()
{
	return "intercept_tls_get_addr=0:allocator_release_to_os_interval_ms=-1";
}
const char* __ubsan_default_options() { return "print_stacktrace=1"; }
const char* __lsan_default_options() { return "print_suppressions=0"; }

// Caches that these libraries keep until the process ends.
const char* __lsan_default_suppressions()
{
	return "leak:libfontconfig\nleak:libpango\nleak:libgallium\nleak:libLLVM\nleak:libEGL\nleak:libGLES\n"
		   "leak:_dri.so\n";
}

// The checker maps every large block afresh, and on a virtual machine touching new pages one by one is most
// of what a test costs.
void __sanitizer_malloc_hook(const volatile void* pBlock, size_t iSize)
{
	constexpr size_t kiPage = 4096, kiHugePage = 2 << 20;
	if (iSize >= kiHugePage)
		madvise(reinterpret_cast<void*>(reinterpret_cast<uintptr_t>(pBlock) / kiPage * kiPage), iSize,
				MADV_HUGEPAGE);
}

// The leak checker names what leaks by the library it lies in. Graphics drivers are unloaded before it looks,
// and their own caches would then count as ours: so no library is ever unloaded.
int dlclose(void*) { return 0; }
}
