namespace Corvel.Model.PlayerSupport;

using System.Globalization;

public static partial class SupportViews
{
    static void ListBattlepassMilestones(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder)
    {
        if (Validate(contentManager, primaryModel, builder).BattlepassModel is not { } battlepasses) return;
        foreach (var (battlepass, milestones) in battlepasses.GetCopyOfClaimedMilestones())
        {
            foreach (var milestone in milestones)
                builder.AddRow().AddValue($"{battlepass}/{milestone}");
        }
    }

    static void ListProgress(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder)
    {
        var player = Validate(contentManager, primaryModel, builder);
        if (player.StoryProgressModel is { } story)
        {
            builder.AddKeyValueRow("Story Chapter", story.DefaultDifficultyChapter).AddKeyValueRow("Story Mission", story.DefaultDifficultyMission);
            foreach (var diary in story.GetNonDefaultProgressIds())
            {
                var progress = story.ProgressByDifficulty[diary];
                builder.AddKeyValueRow(
                    $"Diary ({diary}) Progress",
                    $"Chapter: {progress.CurrentChapterNumber}, Mission: {progress.CurrentMissionNumber}, ChapterIsCompleted: {progress.ChapterIsCompleted}");
            }
        }
        if (player.BulletinBoardModel is { } board) builder.AddKeyValueRow("Bulletin Board Level", board.BoardLevel);
        if (player.MainInventory is not { } inventory) return;
        if (player.BrenmoorHeroModel is { } track)
        {
            var (entry, level) = track.IsOnBrenmoorHeroTrack
                ? ($"{track.FirstEntryTime.FromUnixTimeMilliseconds().ToString("dd/MM/yyyy", CultureInfo.InvariantCulture)} ({track.FirstEntryTime})",
                    inventory.Characters.First().Level.ToString(CultureInfo.InvariantCulture))
                : ("Unknown, possibly never", "Unknown");
            builder.AddKeyValueRow("Brenmoor Hero First Entry Time", entry).AddKeyValueRow("Brenmoor Hero Current Level", level);
        }
        foreach (var (key, value) in inventory.SupportInfoEntries)
            builder.AddKeyValueRow(key, value ?? "");
    }

    static void ListEventQuests(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder)
    {
        const int width = 3;
        var player = Validate(contentManager, primaryModel, builder);
        if (player.MainInventory?.AsBlackboard() is not { } blackboard || player.EventQuestsListModel is null || !TryGetEventData(contentManager, out var events))
            return;
        foreach (var quest in player.EventQuestsListModel.EventList)
        {
            var definition = events!.GetEventQuestWithId(quest.EventId).Definition;
            var isWhole = quest.TaskModels?.TrueForAll(task => task.HasDefinition) == true;
            builder.AddRow(width, quest.EventId);
            builder.AddRow(width, null, "StartDate", WriteDate(definition.StartDate));
            builder.AddRow(width, null, "EndDate", WriteDate(definition.EndDate));
            builder.AddRow(width, null, "RecurringType", definition.RecurringType.ToString());
            builder.AddRow(width, null, "Reset Timestamp", WriteDate(quest.ResetTimestamp));
            builder.AddRow(width, null, "Is Completed", YesOrNo(isWhole && quest.IsClaimable(blackboard, contentManager)));
            builder.AddRow(width, null, "Tasks completed", $"{(isWhole ? quest.GetCompletedTasksCount(blackboard) : 0)}/{quest.AvailableTaskModels.Count()}");
            builder.AddRow(width, null, "Rewards Claimed", YesOrNo(quest.Claimed));
        }
    }

    static void ListEventQuestsTasks(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder)
    {
        const int width = 4;
        var player = Validate(contentManager, primaryModel, builder);
        if (player.MainInventory?.AsBlackboard() is not { } blackboard || player.EventQuestsListModel is null) return;
        foreach (var quest in player.EventQuestsListModel.EventList)
        {
            builder.AddRow(width, quest.EventId);
            foreach (var task in quest.AvailableTaskModels)
                builder.AddRow(width, null, task.DefinitionId, $"{task.GetProgress(blackboard)}/{task.RequiredProgress}", YesOrNo(task.Claimed));
        }
    }

    /// <summary>A player can be looked at without the document of the events.</summary>
    static bool TryGetEventData(IContentManager contentManager, out IEventDataProvider? events)
    {
        try
        {
            events = contentManager.GetEventData();
            return true;
        }
        catch (InvalidOperationException)
        {
            events = null;
            return false;
        }
    }

    static string WriteDate(long time) => time.FromUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture);
}
