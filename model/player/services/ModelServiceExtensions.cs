namespace Corvel.Model;

/// <summary>Registers the services that rules reach through the player. They hold models and read them live.</summary>
public static class ModelServiceExtensions
{
    public static IocContainer RegisterCharacterUpgradeServices(
        this IocContainer container, PlayerModel playerModel, ModelCommandContext context)
    {
        var data = new RarityUpDataService(playerModel.MainInventory, context);
        return container
            .RegisterCharacterUpgradeProvider(playerModel, context)
            .RegisterSingleton<IRarityUpDataService>(data)
            .RegisterSingleton<IRarityUpService>(new RarityUpService(playerModel, context, data));
    }

    /// <summary>Needs the data service and the feature resolver. The feature switch is read this once.</summary>
    public static IocContainer RegisterAutoPromotionServices(this IocContainer container)
    {
        var data = container.GetRequiredSingleton<IRarityUpDataService>();
        var isEnabled = container.GetRequiredSingleton<IFeatureUnlockResolver>().IsFeatureMasterEnabled(FeatureUnlock.AutoPromotion);
        IAutoPromotionManager manager = isEnabled ? new AutoPromotionManager(data) : new AutoPromotionManagerDisabled();
        return container
            .RegisterSingleton(manager)
            .RegisterSingleton<IPromotionQueryService>(new PromotionQueryService(data, manager));
    }

    /// <summary>Can be called again: entering the hero track changes how heroes grow.</summary>
    public static IocContainer RegisterCharacterUpgradeProvider(
        this IocContainer container, PlayerModel playerModel, ModelCommandContext context) =>
        container.RegisterSingleton(
            playerModel.BrenmoorHeroModel is { IsOnBrenmoorHeroTrack: true }
                ? playerModel.CreateCharacterUpgradeProvider(context.ContentManager)
                : context.ContentManager.GetCharacterUpgradeProvider(),
            allowOverWrite: true);

    public static IocContainer RegisterDiaryStateResolver(
        this IocContainer container, StoryProgressModel storyProgressModel, IStoryProvider story) =>
        container.RegisterSingleton<IDiaryStateResolver>(new DiaryStateResolver(() => GetDiariesState(storyProgressModel, story)));

    /// <summary>Without diaries that the game has dropped since: nobody could finish them to open the next.</summary>
    public static DiariesState GetDiariesState(StoryProgressModel storyProgressModel, IStoryProvider story) => new(
    [
        .. from difficulty in storyProgressModel.ProgressByDifficulty
           where difficulty.Key == StoryProgressModel.DefaultDifficultyId || story.TryGetDiarySetDefinition(difficulty.Key, out _)
           let progress = difficulty.Value
           select new DiarySetProgress(
               difficulty.Key,
               progress.CurrentChapterNumber,
               progress.CurrentMissionNumber,
               progress.ChapterIsCompleted,
               progress.HasPlayerSeenCurrentMission),
    ]);

    /// <summary>How the player's heroes grow. Before the hero track is prepared only the tables of heroes count.</summary>
    public static ICharacterUpgradeProvider CreateCharacterUpgradeProvider(
        this PlayerModel playerModel, IContentManager contentManager) => playerModel.BrenmoorHeroModel is { } track
        ? new CharacterUpgradeProvider(
            track, contentManager.GetCharacterUpgradeProvider(), contentManager.GetBrenmoorHeroesProvider())
        : contentManager.GetCharacterUpgradeProvider();
}
