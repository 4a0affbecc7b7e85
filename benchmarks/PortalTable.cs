namespace Corvel.Benchmarks;

using System.Diagnostics;
using System.Globalization;
using Corvel.DevTools;
using Corvel.Model.BrenmoorHero;

/// <summary>Sends the automatic player through all portals, and tells how far it comes, what that pays, and which relics help.</summary>
static class PortalTable
{
    const int DefaultRuns = 100;

    /// <summary>Who comes here has so many heroes.</summary>
    const int Heroes = 12;

    /// <summary>For each relic. One battle says little.</summary>
    const int RelicBattles = 300;

    const int RelicLevel = 30;

    /// <summary>With foes so many levels stronger than usual, about every second battle is lost without a relic.</summary>
    const int RelicDisadvantage = 6;

    /// <summary>From the first level of the hero track on, the player is on it.</summary>
    static readonly int[] s_heroLevels = [20, 30, 40, 60, 90, 120];

    static readonly string[] s_pay = ["Coins", "Xp", "Dust", "Diamonds"];

    /// <summary>Takes the number of runs for each portal and level, then the beginning of portal ids to walk only those, or "relics" for the relics alone.</summary>
    public static int Run(string[] args)
    {
        var runs = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : DefaultRuns;
        var chosen = args.Length > 1 ? args[1] : "";
        var started = Stopwatch.GetTimestamp();
        var content = ShippedContent.Load();
        if (chosen != "relics")
        {
            Console.WriteLine($"portal            heroes stage2 stage3   done battles  lost fallen {string.Concat(s_pay.Select(item => $"{item,9}"))}");
            foreach (var portal in content.GetPortalProvider().Definitions.Where(portal => portal.Id.StartsWith(chosen, StringComparison.Ordinal)))
            {
                foreach (var level in s_heroLevels)
                    Console.WriteLine(Measure(content, portal.Id, level, runs));
            }
        }
        if (chosen is "" or "relics") CompareRelics(content, RelicBattles * runs / DefaultRuns);
        Console.WriteLine($"{Stopwatch.GetElapsedTime(started).TotalSeconds:F0} s");
        return 0;
    }

    static string Measure(ContentManager content, string portal, int level, int runs)
    {
        var results = Enumerable.Range(1, runs).AsParallel().Select(seed => Walk(content, portal, level, seed)).ToList();
        var done = results.Where(result => result.Walk.Run.IsPortalCompleted).ToList();
        var pay = s_pay.Select((_, i) => done.Count == 0 ? 0 : done.Average(result => result.Pay[i]));
        return $"{portal,-17}{level,7}{Share(2),7:P0}{Share(3),7:P0}{done.Count / (double)runs,7:P0}"
            + $"{results.Average(result => result.Walk.Battles),8:F1}{results.Average(result => result.Walk.LostBattles),6:F1}{results.Average(result => result.Walk.Falls),7:F1} "
            + string.Concat(pay.Select(amount => $"{amount,9:F0}"));

        double Share(int stage) => results.Count(result => result.Walk.Run.CurrentStage >= stage) / (double)runs;
    }

    /// <summary>What a run through a whole portal pays on average, also to those who do not come through.</summary>
    public static IReadOnlyDictionary<string, double> MeasurePay(ContentManager content, int level)
    {
        const int Runs = 8;
        var pays = content.GetPortalProvider().Definitions.Where(portal => portal.StageIds.Count > 1)
            .SelectMany(portal => Enumerable.Range(1, Runs).Select(seed => Walk(content, portal.Id, level, seed).Pay)).ToList();
        return s_pay.Index().ToDictionary(item => item.Item, item => pays.Average(pay => pay[item.Index]));
    }

    static (PortalWalk Walk, long[] Pay) Walk(ContentManager content, string portal, int level, int seed)
    {
        var session = SetOut(content, portal, level, seed);
        var before = s_pay.Select(item => session.Inventory.GetAmountWithDefinitionId(item)).ToArray();
        var walk = new PortalWalk(session, seed).Play();
        return (walk, [.. s_pay.Select((item, i) => session.Inventory.GetAmountWithDefinitionId(item) - before[i])]);
    }

    /// <summary>The same battles with one relic and without any: only the first one of each run counts, which everybody enters unhurt.</summary>
    static void CompareRelics(ContentManager content, int battles)
    {
        var bare = Win(null);
        Console.WriteLine($"\nwithout a relic {bare:P0} of the battles are won, and with");
        foreach (var relic in content.GetPortalProvider().RelicDefinitions)
            Console.WriteLine($"  {relic.Id,-32}{(Win(relic) - bare) * 100,4:+0;-0;0} more of a hundred");

        double Win(RelicDefinition? relic) => Enumerable.Range(1, battles).AsParallel().Count(seed => Wins(content, relic, seed)) / (double)battles;
    }

    static bool Wins(ContentManager content, RelicDefinition? relic, int seed)
    {
        var portals = content.GetPortalProvider().Definitions.ToArray();
        var session = SetOut(content, portals[seed % portals.Length].Id, RelicLevel, seed);
        var run = session.Player.Portal!;
        run.OverridePortalDifficultyOffset(run.PortalDifficultOffset + RelicDisadvantage);
        if (relic is not null)
        {
            run.AddOption(PortalRewardOption.FromRelic(Model.Relic.FromDefinition(relic)));
            session.Run(context => run.SelectOption(0, context));
        }
        var walk = new PortalWalk(session, seed);
        walk.Fight(run.GetCurrentNode()!.Nodes.Where(node => node is { NodeType: PortalNodeType.Battle, Step: 2 }).MinBy(node => node.Lane * (seed % 8 < 4 ? 1 : -1))!.Id);
        return walk.LostBattles == 0;
    }

    static PlayerSession SetOut(ContentManager content, string portal, int level, int seed)
    {
        var session = new PlayerSession(content: content, time: PlayerSession.Start + seed);
        var heroes = content.GetCharacterProvider().Definitions.ToArray();
        new Random(seed).Shuffle(heroes);
        if (level < content.GetConfigProvider().GetConfig<long>(BrenmoorHeroConstants.Config.MinLevelStr))
        {
            Receive(session, heroes.Take(Heroes).Select(hero => $"{hero.Id}(1)"));
            session.Run(new TrainHeroesCommand(session.Player, level));
        }
        else
        {
            ClimbTogether(session, heroes, level);
        }
        session.Run(new InitializePortalCommand(session.Player, portal));
        return session;
    }

    /// <summary>The best five have come all the way, and take the others along.</summary>
    static void ClimbTogether(PlayerSession session, CharacterDefinition[] heroes, int level)
    {
        var story = session.Content.GetStoryProvider();
        var last = story.ChapterDefinitionCount;
        session.Run(new ReachMissionCommand(session.Player, last, story.GetChapterMissionCount(last), isChapterCompleted: true));
        session.Run(new InitializeBrenmoorHeroModelCommand(session.Player));
        var track = session.Player.GetHeroTrack();
        var best = heroes.Where(hero => hero.Tier != Tier.Cool).Take(BrenmoorHeroConstants.TopCharacterCount).ToList();
        Receive(session, best.Select(hero => $"{hero.Id}(1)[rarity:{BrenmoorHeroConstants.MinRarity}][level:{track.MinLevel}]"));
        Receive(session, heroes.Except(best).Take(Heroes - best.Count).Select(hero => $"{hero.Id}(1)"));
        session.Run(new EnterBrenmoorHeroLevelUpTrackCommand(session.Player));
        session.Run(context => new DebugSetBrenmoorHeroRosterLevelCommand(session.Player, level).Execute(context));
    }

    static void Receive(PlayerSession session, IEnumerable<string> heroes) =>
        session.Run(new ReceiveItemsCommand(session.Player, $"Character{{{string.Join(',', heroes)}}}"));
}
