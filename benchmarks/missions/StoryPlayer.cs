namespace Corvel.Benchmarks;

/// <summary>
/// Goes through the story with the team that the game itself advises, and trains one hero of each craft with all that comes in.
/// </summary>
/// <param name="isRunner">Wins the whole story in one day; others a chapter a day, with time for the town in between.</param>
sealed class StoryPlayer(IContentManager content, int luck, bool isRunner) : FaithfulPlayer(content: content, luck: luck)
{
    static readonly CorvelLocalizationProvider s_texts = ShippedTexts.Provide(new Dictionary<string, string>());

    readonly CombatMultiplierProvider battleNumbers = new(content.GetConfigProvider());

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
            teams.Add([.. ChooseTeam().Select(Copy)]);
            WinMission();
        }
        return teams;
    }

    void SpendDay()
    {
        SummonWithTokens();
        ListenAllDay();
    }

    IReadOnlyList<InventoryItem> ChooseTeam()
    {
        var roster = new TeamSelectionRosterModel(new DefaultCharacterGameplayStatsFactory().CreateRoster(Roster));
        return new TeamSelectionViewModel(Player, roster, null!, battleNumbers, s_texts).StrongestTeam;
    }

    /// <summary>With the clothes' worth, but without the clothes.</summary>
    static ICharacterItem Copy(InventoryItem hero, int index)
    {
        var copy = new InventoryItem { RefId = index + 1 };
        copy.InitWithCharacter(hero);
        return copy;
    }
}
