namespace Corvel.UI.Adventure;

/// <summary>Remembers which quests the player has been told about, so that each is announced once.</summary>
public sealed class QuestNotificationStorage
{
    readonly HashSet<string> _notifiedQuestIds = [];

    /// <returns>True when at least one of them is new.</returns>
    public bool RegisterNotificationShownForQuests(IEnumerable<string> questIds)
    {
        var before = _notifiedQuestIds.Count;
        _notifiedQuestIds.UnionWith(questIds);
        return _notifiedQuestIds.Count > before;
    }
}
