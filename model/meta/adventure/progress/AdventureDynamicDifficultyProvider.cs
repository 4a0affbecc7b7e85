namespace Corvel.Model.Adventure;

/// <summary>How hard a campaign for a time is, by the average level of the player's heroes.</summary>
public interface IAdventureDynamicDifficultyProvider
{
    AdventureDynamicDifficultyDefinition GetDynamicDifficultyDefinition(int averageLevel);
}

/// <summary>Answers from the tables of the hero track once that is open, and from those of the campaigns before.</summary>
public sealed class AdventureDynamicDifficultyProvider : IAdventureDynamicDifficultyProvider
{
    readonly IContentManager _contentManager;
    readonly IAvailabilityResolverModel _availabilityResolverModel;

    public AdventureDynamicDifficultyProvider(
        IContentManager contentManager, IAvailabilityResolverModel availabilityResolverModel)
    {
        contentManager.ThrowIfNull(nameof(contentManager));
        _contentManager = contentManager;
        _availabilityResolverModel = availabilityResolverModel;
    }

    public AdventureDynamicDifficultyDefinition GetDynamicDifficultyDefinition(int averageLevel) =>
        _availabilityResolverModel.IsFeatureUnlocked(FeatureUnlock.BrenmoorHero)
            ? _contentManager.GetBrenmoorHeroesProvider().CreateAdventureDynamicDifficultyDefinition(averageLevel)
            : _contentManager.GetAdventureData().GetDynamicDifficultyDefinition(averageLevel);
}
