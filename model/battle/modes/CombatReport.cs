namespace Corvel.Model.Battle.GameMode;

/// <summary>Tells tasks, achievements and quests what a battle was like.</summary>
static class CombatReport
{
    /// <summary>The battle's matches, then its end with the mode's tags and those of the team.</summary>
    public static GameEventEntry[] Create(IReadOnlyBattleModel battle, GameplayMode mode, params ReadOnlySpan<string> tags)
    {
        var allTags = new OrderedSet<string>();
        foreach (var tag in tags)
            allTags.Add(tag);
        allTags.UnionWith(battle.BattleTeam.GetBattleTags());
        return [.. battle.GemGrid.GetGemMatchEventEntries(mode), new GameEventEntry(GameEvent.CombatEnded, allTags, 1)];
    }
}
