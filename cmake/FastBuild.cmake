# What keeps the build short: a cache, precompiled headers, and a folder at a time.

option(BY_FOLDER "Compile the files of a folder together, which reads their headers once" ON)

find_program(CCACHE ccache)
if(CCACHE)
	set(CACHE_SETTINGS CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime CCACHE_DEPEND=1)
	set(CMAKE_CXX_COMPILER_LAUNCHER env ${CACHE_SETTINGS} ${CCACHE})
	if(CMAKE_CXX_COMPILER_ID STREQUAL GNU)
		add_compile_options(-fpch-preprocess)
	else()
		add_compile_options("SHELL:-Xclang -fno-pch-timestamp")
	endif()
endif()

# The files of a folder become one translation unit, so the names that they keep to themselves must differ.
function(compile_by_folder TARGET)
	set_target_properties(${TARGET} PROPERTIES UNITY_BUILD ${BY_FOLDER} UNITY_BUILD_MODE GROUP)
	get_target_property(SOURCES ${TARGET} SOURCES)
	foreach(SOURCE ${SOURCES})
		cmake_path(GET SOURCE PARENT_PATH FOLDER)
		file(RELATIVE_PATH FOLDER ${CMAKE_SOURCE_DIR} ${FOLDER})
		string(REPLACE "/" "_" GROUP ${FOLDER})
		set_source_files_properties(${SOURCE} PROPERTIES UNITY_GROUP ${GROUP})
	endforeach()
endfunction()

# A library only names its object files, in place of holding a second copy of each.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qc --thin <TARGET> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> q --thin <TARGET> <OBJECTS>")
