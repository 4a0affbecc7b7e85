namespace Corvel.Client.Tests.Content;

/// <summary>Does the gate open for years to come, for valves too, and does a run pay at each level?</summary>
sealed class ShutGates : IContentCheck
{
    const int MaxHeroLevel = 60;

    const string Mend = "Write the timetable anew: dotnet run --project benchmarks -- timetable";

    /// <summary>From one opening to the next, in milliseconds: a day of rest and an hour.</summary>
    const long LongestRest = 25 * 3_600_000;

    static readonly long s_end = new DateTimeOffset(2036, 12, 31, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        [.. FindHoles(content), .. FindUselessValves(content), .. FindUnpaidLevels(content), .. FindUnevenFactors(content)];

    static IEnumerable<string> FindHoles(WrittenContent content)
    {
        var windows = content["PortalScheduleDefinition"].Select(record => (Record: record, Window: (PortalScheduleDefinition)record.Read))
            .OrderBy(one => one.Window.StartDate).ToList();
        foreach (var (one, next) in windows.Zip(windows.Skip(1)))
        {
            if (one.Window.EndDate >= next.Window.StartDate)
                yield return next.Record.Mistake($"it begins before {one.Record.Id} has ended", Mend);
            if (next.Window.StartDate - one.Window.EndDate > LongestRest)
                yield return next.Record.Mistake($"after {one.Record.Id} the gate is shut for more than a day", Mend);
        }
        foreach (var (record, window) in windows.Where(one => one.Window.StartDate <= 0 || one.Window.EndDate <= one.Window.StartDate))
            yield return record.Mistake("it is never open", Mend);
        if (windows[^1].Window.EndDate < s_end)
            yield return windows[^1].Record.Mistake("it is the last one, and soon nobody can come in any more", Mend);
    }

    static IEnumerable<string> FindUselessValves(WrittenContent content)
    {
        var settings = content["ConfigDefinition"].Select(record => record.Id).ToHashSet();
        return from record in content["CurrencyDefinition"]
               where ((CurrencyDefinition)record.Read).Tags?.Contains(PortalConfig.TokenTag) == true
               from setting in new[] { PortalConfig.TokenPortal(record.Id), PortalConfig.TokenDuration(record.Id), PortalConfig.TokenPriority(record.Id) }
               where !settings.Contains(setting)
               select record.Mistake($"it opens the gate, and there is no setting \"{setting}\"", "Write it, or take away the tag");
    }

    /// <summary>Rows are found by their place.</summary>
    static IEnumerable<string> FindUnpaidLevels(WrittenContent content)
    {
        var levels = content["PortalDynamicDifficultyDefinition"].ToDictionary(record => ((PortalDynamicDifficultyDefinition)record.Read).AverageHeroLevel);
        var missing = Enumerable.Range(1, MaxHeroLevel).Where(level => !levels.ContainsKey(level)).ToList();
        if (missing.Count > 0)
            yield return levels.Values.First().Mistake($"there is no row for the hero levels {string.Join(", ", missing)}", "Write one for each");
        foreach (var record in levels.Values.Where(record => ((PortalDynamicDifficultyDefinition)record.Read).GlobalEnemyLevelOffset < 0))
            yield return record.Mistake("no run can begin with a negative offset", "Use that of the battles");
    }

    /// <summary>Others cannot be kept exactly: 100 times 1.1 gives 109.</summary>
    static IEnumerable<string> FindUnevenFactors(WrittenContent content)
    {
        var rewards = content["PortalDynamicRewardDefinition"].ToDictionary(
            record => ((PortalDynamicRewardDefinition)record.Read).PortalStage + "_" + ((PortalDynamicRewardDefinition)record.Read).StageNodeType);
        foreach (var stage in new[] { 1, 2, 3 })
        {
            foreach (var battle in Enum.GetValues<PortalBattleType>().Where(type => type != PortalBattleType.None && !rewards.ContainsKey($"{stage}_{type}")))
                yield return rewards.Values.First().Mistake($"nothing is written for {battle} in stage {stage}", "Write it");
        }
        foreach (var record in rewards.Values.Where(record => (double)((PortalDynamicRewardDefinition)record.Read).RewardMultiplier * 4 % 1 != 0))
            yield return record.Mistake("its factor is not a whole number of quarters", "Round it");
    }
}
