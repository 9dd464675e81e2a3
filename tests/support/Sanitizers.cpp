#include <link.h>
#include <sanitizer/asan_interface.h>
#include <sanitizer/lsan_interface.h>
#include <sys/mman.h>

#include <cstddef>
#include <cstdint>
#include <cstring>

// Where the font library's code lies.
static uintptr_t s_iFontsBegin, s_iFontsEnd;
static const int s_iFontsFound = dl_iterate_phdr(
	[](dl_phdr_info* pLibrary, size_t, void*) {
		if (!std::strstr(pLibrary->dlpi_name, "libfontconfig"))
			return 0;
		for (const ElfW(Phdr)* p = pLibrary->dlpi_phdr; p != pLibrary->dlpi_phdr + pLibrary->dlpi_phnum; ++p)
			if (p->p_type == PT_LOAD && p->p_flags & PF_X) {
				s_iFontsBegin = pLibrary->dlpi_addr + p->p_vaddr;
				s_iFontsEnd = s_iFontsBegin + p->p_memsz;
			}
		return 1;
	},
	nullptr);

// The font library links its blocks by distances, not by pointers, so they all look lost. Excusing them only
// at the end has the checker read the program's symbols, which takes most of a second in every test.
static void ExcuseIfForFonts(void* pBlock)
{
	void* aCallers[2] = {};
	__asan_get_alloc_stack(pBlock, aCallers, 2, nullptr);
	const auto iCaller = reinterpret_cast<uintptr_t>(aCallers[1]);
	if (s_iFontsFound && iCaller >= s_iFontsBegin && iCaller < s_iFontsEnd)
		__lsan_ignore_object(pBlock);
}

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
	ExcuseIfForFonts(const_cast<void*>(pBlock));
}

// The leak checker names what leaks by the library it lies in. Graphics drivers are unloaded before it looks,
// and their own caches would then count as ours: so no library is ever unloaded.
int dlclose(void*) { return 0; }
}
