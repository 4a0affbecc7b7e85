namespace Corvel.Model;

using Corvel.Model.BrenmoorHero;
using Corvel.Model.Ged;
using Corvel.Model.Story;
using Orlend.Sdk.Ioc;
using Orlend.Sdk.ModelFramework;

/// <summary>Registers the services that rules reach through the player. They hold models and read them live.</summary>
public static class ModelServiceExtensions
{
    /// <summary>Can be called again: entering the hero track changes how heroes grow.</summary>
    public static IocContainer RegisterCharacterUpgradeProvider(
        this IocContainer container, PlayerModel playerModel, ModelCommandContext context) =>
        container.RegisterSingleton(
            playerModel.BrenmoorHeroModel is { IsOnBrenmoorHeroTrack: true }
                ? playerModel.CreateCharacterUpgradeProvider(context.ContentManager)
                : context.ContentManager.GetCharacterUpgradeProvider(),
            allowOverWrite: true);

    public static IocContainer RegisterDiaryStateResolver(this IocContainer container, StoryProgressModel storyProgressModel) =>
        container.RegisterSingleton<IDiaryStateResolver>(new DiaryStateResolver(() => GetDiariesState(storyProgressModel)));

    public static DiariesState GetDiariesState(StoryProgressModel storyProgressModel) => new(
    [
        .. storyProgressModel.ProgressByDifficulty.Select(progress => new DiarySetProgress(
            progress.Key,
            progress.Value.CurrentChapterNumber,
            progress.Value.CurrentMissionNumber,
            progress.Value.ChapterIsCompleted,
            progress.Value.HasPlayerSeenCurrentMission)),
    ]);

    /// <summary>How the player's heroes grow. Before the hero track is prepared only the tables of heroes count.</summary>
    public static ICharacterUpgradeProvider CreateCharacterUpgradeProvider(
        this PlayerModel playerModel, IContentManager contentManager) => playerModel.BrenmoorHeroModel is { } track
        ? new CharacterUpgradeProvider(
            track, contentManager.GetCharacterUpgradeProvider(), contentManager.GetBrenmoorHeroesProvider())
        : contentManager.GetCharacterUpgradeProvider();
}
