#pragma once
#include "goals/quest/tasks/QuestTask.h"
#include "platform/files/Xml.h"

class QuestData;

// A row of the tasks' table, and the quest for which it is read.
struct TaskRow
{
	TaskRow(pugi::xml_node row, QuestData& page, Person* pOwner, bool bRestoring);

	std::string sText, sObject, sVariable1, sVariable2, sHelpText;
	int32_t iVariable1, iVariable2;
	QuestData& page;
	Person* pOwner; // may be none
	bool bRestoring;
};

// What a word of the "TaskType" column means: the kind of task, and how the row's cells become its targets.
struct TaskType
{
	// What "Variable1" is to the task.
	enum Target
	{
		Count,	   // to be reached, and shown as 2/5
		Threshold, // to be reached, without a count on show
		Other,
	};

	// None for a word that is no type.
	static const TaskType* Named(std::string_view sName);
	// False when the row names something that this house lacks.
	bool Aim(QuestTask& task, const TaskRow& row) const;

	const char* sName;
	QuestTask::Kind eKind;
	Target eTarget;
	bool (*aim)(QuestTask&, const TaskRow&) = nullptr;
	const char* sIcon = "";
};
