/*
 * Changes the running player from the debug menu. Most entries build a command from the current
 * player and pass it to Run, which executes it in the game's pipeline. Starting anew, keeping a
 * copy and taking one back go through PlayerDesk instead. Reach and TakeBack reload the game after
 * their change, and their tasks end with that reload. Dropdown entries name the method here that
 * lists their choices, and PreparedPlayerMenu adds an entry for each prepared player.
 */
namespace Corvel.DevTools;

using Orlend.Sdk.DebugMenu;

/// <summary>What a developer can give to the player, and take.</summary>
static class PlayerCheats
{
    /// <summary>
    /// Builds the item text that the command reads. The doubled braces stand for literal ones, so
    /// Coins of type Currency with 500 becomes Currency{Coins(500)}.
    /// </summary>
    [DebugMenuDropdown(1, nameof(GetItems), "Player/Give")]
    static void Give(ItemId item, long amount = 500) =>
        Run(player => new ReceiveItemsCommand(player, $"{RunningGame.Content.GetItemTypeWithDefinitionId(item.Id)}{{{item.Id}({amount})}}"));

    [DebugMenuInput(2, "Player/Give by item text")]
    static void GiveText(string items = "Currency{Coins(100)}") => Run(player => new ReceiveItemsCommand(player, items));

    [DebugMenuDropdown(3, nameof(GetHeroes), "Player/Hero to level")]
    static void Train(HeroId hero, int level = 30) => Run(player => new TrainHeroesCommand(player, level, hero.Id));

    /// <summary>
    /// One command gives them all, from a single text such as Character{A(1),B(1)}.
    /// </summary>
    [DebugMenuInput(4, "Player/All heroes")]
    static void GiveAllHeroes() => Run(player => new ReceiveItemsCommand(
        player, $"Character{{{string.Join(',', RunningGame.Content.GetCharacterProvider().Definitions.Select(hero => hero.Id + "(1)"))}}}"));

    [DebugMenuInput(5, "Player/To mission", InputValidationFunctionName = nameof(FindMissingMission))]
    static Task Reach(int chapter = 1, int mission = 1)
    {
        Run(player => new ReachMissionCommand(player, chapter, mission));
        return RunningGame.Bootstrapper.ReloadGameAsync();
    }

    [DebugMenuInput(5, "Player/To floor of the laboratory")]
    static void Climb(int floor = 10) => Run(player => new ReachFloorCommand(player, floor));

    [DebugMenuInput(5, "Player/Through the next node behind the gate")]
    static void Pass(string node = "") => Run(player => new PassPortalNodeCommand(player, node));

    /// <summary>
    /// Works only on an idle map. The pattern turns away a missing map and a busy one alike, and it
    /// does so before the command runs, so a refusal leaves the player as it was.
    /// </summary>
    [DebugMenuInput(5, "Player/Across the land on the moor")]
    static void CrossLand()
    {
        if (World.Find<AdventureMapViewControllerComponent>() is not { IsIdle: true } map)
            throw new InvalidOperationException("Go to the moor first.");
        Run(player => new CrossLandCommand(player));
        map.OpenAnew();
    }

    /// <summary>
    /// Tags are parted at spaces, so the default gives Victory and Story, and an empty text gives
    /// no tags at all.
    /// </summary>
    [DebugMenuInput(5, "Player/Has done")]
    static void Report(GameEvent deed = GameEvent.CombatEnded, int amount = 10, string tags = "Victory Story") =>
        Run(player => new ReportDeedCommand(player, deed, amount, tags.Split(' ', StringSplitOptions.RemoveEmptyEntries)));

    [DebugMenuInput(6, "Player/Begin anew", DebugEntryColorRgb = DebugMenuItemColor.LightRed)]
    static Task BeginAnew() => PlayerDesk.Open().BeginNowAs(PreparedPlayer.New);

    [DebugMenuInput(7, "Player/Keep a copy")]
    static void Keep(string name = "before") => PlayerDesk.Keep(RunningGame.Services.GetRequiredSingleton<SaveFolder>(), name);

    [DebugMenuDropdown(8, nameof(GetCopies), "Player/Take a copy back")]
    static Task TakeBack(CopyName copy)
    {
        PlayerDesk.Open().TakeBack(copy.Name);
        return RunningGame.Bootstrapper.ReloadGameAsync();
    }

    /// <summary>Writes to the log what others see of the player who can be restored.</summary>
    [DebugMenuInput(10, "Settings/Dump restore discoverable")]
    static void DumpRestorePlayerDiscoverable() =>
        Log.Warning($"[Settings] Restore {RunningGame.Services.GetSingleton<SocialPlatformController>()?.RestoreDiscoverable}");

    /// <summary>Writes to the log what others see of the player.</summary>
    [DebugMenuInput(11, "Settings/Dump discoverable")]
    static async Task DumpPlayerDiscoverable() => Log.Warning($"[Settings] {await RunningGame.Profiles.GetMyDiscoverableAsync()}");

    /// <summary>
    /// Takes the inputs of Reach in the order of its parameters and returns messages keyed by the
    /// position of the wrong input; an empty result means that both are right. The chapter is
    /// checked first because the mission count is then asked for it. Mission 12 in a chapter of 10
    /// gives entry 1 with "this chapter has 10".
    /// </summary>
    static Dictionary<int, string> FindMissingMission(object?[] values)
    {
        var story = RunningGame.Content.GetStoryProvider();
        var (chapter, mission) = ((int)values[0]!, (int)values[1]!);
        if (chapter < 1 || chapter > story.ChapterDefinitionCount)
            return new() { [0] = $"there are {story.ChapterDefinitionCount}" };
        var missions = story.GetChapterMissionCount(chapter);
        return mission < 1 || mission > missions ? new() { [1] = $"this chapter has {missions}" } : [];
    }

    /// <summary>
    /// Currencies come first, then equipment. An id found in both lists would make ToDictionary
    /// throw.
    /// </summary>
    static Dictionary<ItemId, string> GetItems()
    {
        var data = RunningGame.Content.GetGameData();
        return data.CurrencyDefinitions.Select(item => item.Id).Concat(data.EquipmentItemDefinitions.Select(item => item.Id)).ToDictionary(id => new ItemId(id));
    }

    /// <summary>
    /// A player can own several of one hero, and without Distinct the second would be a duplicate
    /// key.
    /// </summary>
    static Dictionary<HeroId, string> GetHeroes() =>
        RunningGame.Player.MainInventory.Characters.Select(hero => hero.DefinitionId).Distinct().ToDictionary(id => new HeroId(id));

    static Dictionary<CopyName, string> GetCopies() => PlayerDesk.GetCopies().ToDictionary(name => new CopyName(name));

    static void Run(Func<PlayerModel, IModelCommand> command) => RunningGame.Pipeline.ExecuteCommand(command(RunningGame.Player));

    readonly record struct ItemId(string Id);

    readonly record struct HeroId(string Id);

    readonly record struct CopyName(string Name);
}

/// <summary>Offers every prepared player.</summary>
sealed class PreparedPlayerMenu : IDebugMenuItemProvider
{
    /// <summary>
    /// The place in the list sets the number of the entry, so the third prepared player gets 22.
    /// Forget lets the menu go on without waiting for the new start.
    /// </summary>
    public List<DebugMenuEntry> GetEntries() =>
        [.. PreparedPlayer.All.Select((player, index) => DebugMenuEntry.Of(20 + index, $"Begin as/{player.Name}", () => PlayerDesk.Open().BeginNowAs(player).Forget()))];
}
