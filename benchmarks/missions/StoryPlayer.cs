namespace Corvel.Benchmarks;

/// <summary>
/// Goes through the story with the team that the game itself advises, and trains one hero of each craft with all that comes in.
/// </summary>
/// <param name="isRunner">Wins the whole story in one day; others a chapter a day, with time for the town in between.</param>
sealed class StoryPlayer(IContentManager content, int luck, bool isRunner) : FaithfulPlayer(content: content, luck: luck)
{
    readonly TeamAdvice advice = new(content);

    /// <summary>Those of whom most will come, whoever they are now.</summary>
    protected override List<InventoryItem> Best =>
        [.. Roster.GroupBy(hero => hero.Faction).Select(craft => craft.OrderByDescending(hero => hero.Rarity).ThenByDescending(hero => hero.Tier).ThenByDescending(hero => hero.Level).First())];

    /// <summary>The teams that fight the missions, one after the other, as they were before each.</summary>
    public List<ICharacterItem[]> PlayStory(IReadOnlyList<StoryMissionDefinition> missions)
    {
        var teams = new List<ICharacterItem[]>();
        foreach (var mission in missions)
        {
            if (mission.MissionNumber == 1 && mission.ChapterNumber > 1 && !isRunner) SpendDay();
            ImproveHeroes();
            EnterMission();
            teams.Add(advice.Choose(Player));
            WinMission();
        }
        return teams;
    }

    void SpendDay()
    {
        SummonWithTokens();
        ListenAllDay();
    }
}
