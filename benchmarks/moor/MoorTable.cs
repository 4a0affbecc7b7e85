namespace Corvel.Benchmarks;

using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;

/// <summary>
/// Sends usual teams across a whole campaign of the moor, with the wounds, camps, neighbours and relics that they meet there,
/// and tells how hard each fight is. Nobody begins anew: whoever loses a fight too often has to.
/// </summary>
static class MoorTable
{
    const int Teams = 100;

    /// <summary>Of the first two: what players have when they open. The third opens with the end of the story, and is crossed some days later.</summary>
    static readonly Dictionary<string, int> s_levels = new() { ["CampaignBread"] = 17, ["CampaignPost"] = 25, ["CampaignHill"] = 50 };

    /// <summary>Whom the story brings and who rises further than those of the first day.</summary>
    static readonly string[] s_latecomers = ["Hero_IsoldeCombe", "Hero_CaptainFenn", "Hero_RavennaHolt", "Hero_AnselPryor", "Hero_VesperQuill"];

    /// <summary>Takes a campaign, and the level of the heroes.</summary>
    public static int Run(string[] args)
    {
        var campaign = args.ElementAtOrDefault(0) ?? "CampaignBread";
        var level = args.ElementAtOrDefault(1) is { } text ? int.Parse(text, CultureInfo.InvariantCulture) : s_levels[campaign];
        var content = ShippedContent.Load();
        var definitions = content.GetAdventureData();
        var first = definitions.GetAdventureStageDefinition(definitions.GetAdventureMapDefinition(campaign)!.StageIds[0]);
        foreach (var passage in first.Nodes!.Where(node => node.NodeType == AdventureNodeType.Portal).Select(node => node.Id))
            Measure(content, campaign, passage, level);
        MeasureSaving(content);
        return 0;
    }

    /// <param name="passage">By which the teams leave the first stage.</param>
    static void Measure(IContentManager content, string campaign, string passage, int level)
    {
        var results = new ConcurrentBag<(bool IsThrough, List<(string PlaceId, bool IsWon, double HealthLeft)> Fights)>();
        Parallel.For(0, Teams, seed => results.Add(Cross(content, campaign, passage, level, seed)));

        Console.WriteLine("fight                          teams first try  tries health left");
        foreach (var place in results.OrderByDescending(result => result.Fights.Count).First().Fights.Select(fight => fight.PlaceId).Distinct())
            Console.WriteLine(Describe(place, [.. results.Select(result => result.Fights.FindAll(fight => fight.PlaceId == place)).Where(tries => tries.Count > 0)]));
        Console.WriteLine($"through {passage}: {100 * results.Count(result => result.IsThrough) / Teams} of 100, level {level}");
    }

    static string Describe(string place, List<List<(string PlaceId, bool IsWon, double HealthLeft)>> teams) =>
        $"{place,-31}{teams.Count,5}{100 * teams.Count(tries => tries[0].IsWon) / teams.Count,8} %{teams.Max(tries => tries.Count),7}"
        + $"{teams.Average(tries => tries[^1].HealthLeft),10:P0}";

    static (bool, List<(string, bool, double)>) Cross(IContentManager content, string campaign, string passage, int level, int seed)
    {
        var walker = new MoorWalker(Begin(content, level, seed), campaign).Open();
        var isThrough = walker.ExploreStage();
        if (isThrough)
        {
            walker.Leave(AdventureNodeType.Portal, passage);
            isThrough = walker.ExploreStage();
        }
        return (isThrough, walker.Fights.Results);
    }

    static PlayerSession Begin(IContentManager content, int level, int seed)
    {
        var session = new PlayerSession(content: content, time: PlayerSession.Start + seed);
        var upgrades = content.GetCharacterUpgradeProvider();
        if (level > upgrades.GetMaxLevel(upgrades.GetMaxRarity(Tier.Cool)))
            foreach (var hero in s_latecomers) session.Give(hero);
        session.Run(context =>
        {
            var story = session.Player.StoryProgressModel.DefaultDifficultyProgress;
            (story.CurrentChapterNumber, story.CurrentMissionNumber) = (5, 8);
            foreach (var hero in session.Inventory.Characters)
            {
                while (upgrades.GetMaxLevel(hero.Rarity) < level && hero.Rarity < upgrades.GetMaxRarity(hero.Tier))
                    hero.RarityUp(upgrades);
                hero.SetLevelAndUpdateCharacterNonSerializedFields(Math.Min(level, upgrades.GetMaxLevel(hero.Rarity)), upgrades);
            }
        });
        session.Run(new InitializeBrenmoorHeroModelCommand(session.Player));
        MoorWalker.Arrive(session);
        foreach (var before in session.Player.AdventureModel!.CampaignProgress.Keys)
            session.Player.AdventureModel.GetCampaignDetailsModel(before).CampaignDetails.CompletionPercentage = 100;
        return session;
    }

    /// <summary>Creating the campaigns is felt when the moor is opened for the first time, and saving after each deed there.</summary>
    static void MeasureSaving(IContentManager content)
    {
        var create = Measure(() => Begin(content, 17, 0)) - Measure(() => new PlayerSession(content: content));
        var session = Begin(content, 17, 0);
        session.Save();
        var save = Measure(() =>
        {
            session.Run(_ => { });
            session.Save();
        });
        var bytes = session.Services.Saved.Where(file => file.Key.Length > 0).Sum(file => file.Value.Length);
        Console.WriteLine($"ms/create: {create:F1}\nms/save: {save:F1}\nbytes saved: {bytes}");
    }

    static double Measure(Action act)
    {
        act();
        return Enumerable.Range(0, 9).Select(_ =>
        {
            var started = Stopwatch.GetTimestamp();
            act();
            return Stopwatch.GetElapsedTime(started).TotalMilliseconds;
        }).Order().ElementAt(4);
    }
}
