namespace Corvel.Model;

/// <summary>Answers from the tables of the hero track while the player is on it, and from those of the portal otherwise.</summary>
public sealed class PortalDynamicDifficultyProvider(
    IBrenmoorHeroModel? brenmoorHeroModel, IPortalProvider portalProvider, IBrenmoorHeroesProvider brenmoorHeroesProvider)
    : IPortalDynamicDifficultyProvider
{
    public PortalDynamicDifficultyDefinition GetDynamicDifficultyDefinition(int averageHeroLevel) =>
        brenmoorHeroModel is { IsOnBrenmoorHeroTrack: true }
            ? brenmoorHeroesProvider.CreatePortalDynamicDifficultyDefinition(averageHeroLevel)
            : portalProvider.GetDynamicDifficultyDefinition(averageHeroLevel);
}
