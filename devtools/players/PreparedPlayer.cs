namespace Corvel.DevTools;

using System.Globalization;

/// <summary>
/// A player as developers and tests need one. They are made by commands each time, so they never grow old: what a new feature
/// needs to be seen belongs into <see cref="AllOpen"/>.
/// </summary>
/// <param name="Steps">What turns a new player into this one. Each command is made after the one before has run.</param>
public sealed record PreparedPlayer(string Name, Func<PlayerModel, IContentManager, IEnumerable<IModelCommand>> Steps)
{
    const long Riches = 1_000_000;

    /// <summary>The player founds a club as soon as the game can do that.</summary>
    public bool HasClub { get; init; }

    /// <summary>Who has come so far has read all that the game tells by itself.</summary>
    public bool HasReadNews { get; init; } = true;

    public static readonly PreparedPlayer New = new(nameof(New), static (_, _) => []);

    public static readonly PreparedPlayer Chapter1 = new(nameof(Chapter1), static (player, _) => [new ReachMissionCommand(player, 1, 5), new TrainHeroesCommand(player, 6)]);

    public static readonly PreparedPlayer Chapter3 = new(nameof(Chapter3), static (player, content) =>
        [new ReachMissionCommand(player, 3, 1), Everybody(player, content, heroes: 8), new TrainHeroesCommand(player, 18), .. Own(player, content, 5_000)]);

    public static readonly PreparedPlayer StoryDone = new(nameof(StoryDone), static (player, content) =>
    [
        Finish(player, content), Everybody(player, content, heroes: 12), Clothes(player, content, 12), new TrainHeroesCommand(player, 28),
        .. Own(player, content, 20_000), new TutorialSetItemAmountCommand(player.MainInventory, "PortalToken", 0),
    ]);

    /// <summary>Every feature is open, and there is enough of everything to try it.</summary>
    public static readonly PreparedPlayer AllOpen = new(nameof(AllOpen), static (player, content) =>
        ((IModelCommand[])
        [
            Finish(player, content), Everybody(player, content), Everybody(player, content), Clothes(player, content, 40), Hampers(player, content),
            new TrainHeroesCommand(player, 30), Stars(player, content, Tier.Cool, Rarity.Excellent, 12), .. Own(player, content, Riches),
            new ReachFloorCommand(player, 9), new DeliverLettersCommand(player),
        ])
        .Concat(TurnWireless(player, content, 5)).Concat(SitDown(player)).Concat(Season(player))
        .Concat(Fair(player, won: 2)).Concat(Offers(player)).Concat(GoBehindTheGate(player, content))) { HasClub = true };

    /// <summary>Every feature is open, and nothing can be paid.</summary>
    public static readonly PreparedPlayer Poor = new(nameof(Poor), static (player, content) => [Finish(player, content), .. Own(player, content, 0)]);

    /// <summary>The five best have all levels but not yet the stars for the long road, and the last chapter of the last diary waits for it, too.</summary>
    public static readonly PreparedPlayer BeforeTrack = new(nameof(BeforeTrack), static (player, content) =>
        ((IModelCommand[])
        [
            Finish(player, content), Everybody(player, content),
            Stars(player, content, Tier.Awesome, Rarity.Rad, (int)content.GetConfigProvider().GetConfig<long>(BrenmoorHeroConstants.Config.MinLevelStr)),
            .. Own(player, content, 20_000),
        ])
        .Concat(FinishDiaries(player, content)).Concat(OpenLastDiary(player, content)));

    /// <summary>
    /// The five best have come all the way, and all heroes climb together from now on. Some rare ones may make room for them. Behind
    /// the gate the last chest waits, and at the fair the prize for all games.
    /// </summary>
    public static readonly PreparedPlayer OnTrack = new(nameof(OnTrack), static (player, content) =>
        ((IModelCommand[])
        [
            Finish(player, content), Everybody(player, content),
            Stars(player, content, Tier.Awesome, BrenmoorHeroConstants.MinRarity, (int)content.GetConfigProvider().GetConfig<long>(BrenmoorHeroConstants.Config.MinLevelStr)),
            Stars(player, content, Tier.Mega, Rarity.Excellent, 12), .. Own(player, content, Riches),
        ])
        .Concat(PassEveryGate(player, content)).Concat(Fair(player, won: int.MaxValue)));

    /// <summary>The story, its diaries and the long road lie behind. What is left to do never ends.</summary>
    public static readonly PreparedPlayer AllDone = new(nameof(AllDone), static (player, content) =>
        OnTrack.Steps(player, content).Concat(FinishDiaries(player, content)).Concat(Own(player, content, 100 * Riches)).Concat(Climb(player)).Concat(Own(player, content, Riches)));

    /// <summary>More than any list shows at once.</summary>
    public static readonly PreparedPlayer Full = new(nameof(Full), static (player, content) =>
    [
        Finish(player, content),
        .. Enumerable.Repeat(0, 400 / content.GetCharacterProvider().Definitions.Count()).Select(_ => Everybody(player, content)),
        Clothes(player, content, 300),
        .. Own(player, content, Riches),
    ]);

    public static IReadOnlyList<PreparedPlayer> All { get; } = [New, Chapter1, Chapter3, StoryDone, AllOpen, BeforeTrack, OnTrack, AllDone, Poor, Full];

    /// <summary>Before a mission of the story, with heroes who can win there.</summary>
    static PreparedPlayer BeforeMission(int chapter, int mission) => new($"{chapter}-{mission}", (player, content) =>
        [new ReachMissionCommand(player, chapter, mission), Everybody(player, content, heroes: 8), new TrainHeroesCommand(player, 6 * chapter + mission), .. Own(player, content, 5_000)]);

    /// <param name="name">Of a prepared player, or a mission such as "2-5" that somebody is to stand before. "2" is the first one of that chapter.</param>
    /// <exception cref="KeyNotFoundException">Nobody is called so.</exception>
    public static PreparedPlayer Find(string name)
    {
        if (All.FirstOrDefault(player => player.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) is { } player)
            return player;
        int[] place = [.. name.Split('-').Select(part => int.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : 0)];
        return place switch
        {
            [> 0 and var chapter] => BeforeMission(chapter, 1),
            [> 0 and var chapter, > 0 and var mission] => BeforeMission(chapter, mission),
            _ => throw new KeyNotFoundException($"No prepared player is called \"{name}\". There are {string.Join(", ", All.Select(player => player.Name))}, and missions such as 2-5."),
        };
    }

    /// <summary>Makes this one out of a new player.</summary>
    public void Prepare(ICommandPipeline pipeline, PlayerModel player, IContentManager content)
    {
        foreach (var step in Steps(player, content)) pipeline.ExecuteCommand(step);
        pipeline.ExecuteCommand(new CatchupAchievementTasksCommand(player.TaskListModel, player.MainInventory, player.AvailabilityResolver));
        pipeline.ExecuteCommand(new RememberDeedsCommand(player));
        pipeline.ExecuteCommand(new UpdateCharacterPromotableStatusesCommand(player.MainInventory));
        if (!HasReadNews) return;
        foreach (var popup in content.GetGameData().GetPopupInformationDefinitions().Where(popup => player.AvailabilityResolver.EvaluateRule(popup.AvailabilityRule!)))
            pipeline.ExecuteCommand(new UpdatePopupStateCommand(player.MainInventory, popup.Id));
    }

    /// <summary>A newcomer has everything to learn. The others would be shown places that they have long used.</summary>
    public void TakeHints(ICommandPipeline pipeline, PlayerModel player, IContentManager content)
    {
        if (!HasReadNews || player.StoryProgressModel.DefaultDifficultyProgress is { CurrentChapterNumber: 1, CurrentMissionNumber: 1 }) return;
        foreach (var hint in FindHints(player, content))
            pipeline.ExecuteCommand(new SetTutorialCheckpointCommand(player.MainInventory, hint, TutorialController.Completed));
    }

    /// <summary>All that would come now or at one of the next pages. The story is still told.</summary>
    static IEnumerable<string> FindHints(PlayerModel player, IContentManager content)
    {
        var (lessons, rules) = (content.GetTutorialData(), new ClientExpressionEvaluator(player, content));
        return lessons.ContextualRuleDefinitions!
            .Where(rule => rule.RuleEvent == GameEvent.ChangeState && (string.IsNullOrEmpty(rule.TriggerRequirements) || rules.Evaluate(rule.TriggerRequirements) is true)
                && !TutorialController.TellsTheStory(lessons.TutorialSteps.First(step => step.TutorialName == rule.TutorialId)))
            .Select(rule => rule.TutorialId).ToList();
    }

    static ReachMissionCommand Finish(PlayerModel player, IContentManager content)
    {
        var story = content.GetStoryProvider();
        var last = story.ChapterDefinitionCount;
        return new(player, last, story.GetChapterMissionCount(last), isChapterCompleted: true);
    }

    static IEnumerable<IModelCommand> FinishDiaries(PlayerModel player, IContentManager content)
    {
        var story = content.GetStoryProvider();
        var last = story.ChapterDefinitionCount;
        return story.GetDiarySetDefinitions().Select(set => new ReachMissionCommand(player, last, story.GetChapterMissionCount(last), isChapterCompleted: true, set.Id));
    }

    /// <summary>At its last chapter, with the best of all.</summary>
    static IEnumerable<IModelCommand> OpenLastDiary(PlayerModel player, IContentManager content)
    {
        var diary = content.GetStoryProvider().GetDiarySetDefinitions().MaxBy(set => set.Order)!.Id;
        yield return new ReachMissionCommand(player, content.GetStoryProvider().ChapterDefinitionCount, 1, difficulty: diary);
        yield return new SetStoryDifficultyCommand(player, diary);
        yield return new ModifyBattleTeamCommand(player.FindStrongest().Cast<InventoryItem>(), player, player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey));
    }

    /// <summary>To the last level of the long road, which the game would open on the map.</summary>
    static IEnumerable<IModelCommand> Climb(PlayerModel player)
    {
        if (player.BrenmoorHeroModel is null) yield return new InitializeBrenmoorHeroModelCommand(player);
        yield return new EnterBrenmoorHeroLevelUpTrackCommand(player);
        while (player.BrenmoorHeroModel!.CurrentRosterLevel < player.BrenmoorHeroModel.MaxLevel) yield return new LevelUpBrenmoorHeroRosterCommand(player);
    }

    static ReceiveItemsCommand Everybody(PlayerModel player, IContentManager content, int heroes = int.MaxValue) =>
        new(player, Write(ItemType.Character, content.GetCharacterProvider().Definitions.Take(heroes).Select(hero => hero.Id)));

    static ReceiveItemsCommand Stars(PlayerModel player, IContentManager content, Tier tier, Rarity rarity, int level) =>
        new(player, $"Character{{{string.Join(',', content.GetCharacterProvider().FindDefinitionIdsWithTier(tier).Select(id => $"{id}(1)[rarity:{rarity}][level:{level}]"))}}}");

    static ReceiveItemsCommand Clothes(PlayerModel player, IContentManager content, int pieces)
    {
        var kinds = content.GetGameData().EquipmentItemDefinitions.Select(piece => piece.Id).ToList();
        return new(player, Write(ItemType.Equipment, Enumerable.Range(0, pieces).Select(piece => kinds[piece % kinds.Count])));
    }

    static ReceiveItemsCommand Hampers(PlayerModel player, IContentManager content) =>
        new(player, $"ResourceGenerator{{{string.Join(',', content.GetGameData().ResourceGeneratorItemDefinitions.Select(hamper => hamper.Id + "(6)"))}}};Shard{{Shard_TornPortrait(50)}}");

    /// <summary>The wireless takes its coils by itself: with any left over it would grow at every look at the map.</summary>
    static IEnumerable<IModelCommand> TurnWireless(PlayerModel player, IContentManager content, int level)
    {
        var name = content.GetConfigProvider().GetBasicGeneratorName();
        var price = Enumerable.Range(1, level - 1).Sum(below => (long)content.GetGameData().GetResourceGeneratorDefinition(name, below)!.UpgradeCostAmount);
        yield return new ReceiveItemsCommand(player, $"Currency{{{content.GetConfigProvider().GetBasicGeneratorUpgradeTokenId()}({price + 1})}}");
        for (var below = 1; below < level; below++) yield return new UpgradeResourceGeneratorCommand(player, name);
    }

    /// <summary>One seat at the gaming table is taken, one cools down, and one is free.</summary>
    static IEnumerable<IModelCommand> SitDown(PlayerModel player)
    {
        var table = player.GamingTable!;
        yield return new GamingTableUnlockSlotCommand(table, player.MainInventory);
        var best = GamingTableModel.GetTop5(player.MainInventory);
        foreach (var hero in player.MainInventory.Characters.Except(best).Cast<InventoryItem>().Take(2).ToList()) yield return new GamingTableAddToSlotCommand(player.MainInventory, table, hero);
        yield return new GamingTableRemoveFromSlotCommand(table, 1);
    }

    static IEnumerable<IModelCommand> Own(PlayerModel player, IContentManager content, long amount) =>
        content.GetGameData().CurrencyDefinitions
            .Where(currency => currency.Id != StoryProgressModel.ChapterProgressCurrencyId && currency.Id != content.GetConfigProvider().GetBasicGeneratorUpgradeTokenId())
            .Select(currency => new TutorialSetItemAmountCommand(player.MainInventory, currency.Id, amount));

    /// <summary>In the middle of a season. Without the first reset, the game would take the tickets away at once.</summary>
    static IEnumerable<IModelCommand> Season(PlayerModel player) =>
    [
        new ResetRecurringBattlepassesCommand(player.BattlepassModel, player.MainInventory, player.AvailabilityResolver, player.Inbox),
        new TutorialSetItemAmountCommand(player.MainInventory, "BattlePassTicket", 436),
    ];

    /// <summary>Some of this week's games are won, and the next one has begun.</summary>
    static IEnumerable<IModelCommand> Fair(PlayerModel player, int won)
    {
        yield return new InitializeEventQuestsCommand(player.EventQuestsListModel, player.MainInventory, player.AvailabilityResolver, player.EventRuleBrokerModel);
        foreach (var (index, task) in player.EventQuestsListModel.GetEventQuestModel("Weekly").TaskModels!.Index().TakeWhile(game => game.Index <= won))
            yield return new ReportDeedCommand(player, task.Definition.RuleEvent, index == won ? 1 : task.RequiredProgress, task.Definition.RuleTags);
    }

    /// <summary>In the middle of a stage, with wounds, a relic, and a way that is lost.</summary>
    static IEnumerable<IModelCommand> GoBehindTheGate(PlayerModel player, IContentManager content) =>
        [.. OpenGate(player, content), new PassPortalNodeCommand(player, "1.2.2")];

    /// <summary>To the end of the last stage.</summary>
    static IEnumerable<IModelCommand> PassEveryGate(PlayerModel player, IContentManager content)
    {
        foreach (var step in OpenGate(player, content)) yield return step;
        while (!player.Portal!.IsCompleted)
            yield return player.Portal.GetCurrentNode() is { IsStageCompleted: true } ? new AdvanceStageCommand(player, player.EventRuleBrokerModel) : new PassPortalNodeCommand(player);
    }

    static IEnumerable<IModelCommand> OpenGate(PlayerModel player, IContentManager content) =>
    [
        new SetTutorialCheckpointCommand(player.MainInventory, content.GetConfigProvider().GetConfig<string>(PortalConfig.TutorialEnd), PortalConfig.CompletedCheckpoint),
        new InitializePortalCommand(player, "LongKitchen"),
    ];

    /// <summary>The pedlar has been twice, and was heard out.</summary>
    static IEnumerable<IModelCommand> Offers(PlayerModel player)
    {
        string[] offers = ["FirstDefeat", "Chapter"];
        yield return new AddMultipleShopProductStateCommand(player.Shop, offers);
        yield return new UpdateVisitedShopProductsCommand(player.Shop, offers);
    }

    static string Write(ItemType kind, IEnumerable<string> ids) => $"{kind}{{{string.Join(',', ids.Select(id => id + "(1)"))}}}";
}
