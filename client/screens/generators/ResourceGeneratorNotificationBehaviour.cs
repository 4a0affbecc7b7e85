namespace Corvel.UI;

/// <summary>Says beside the map that the wireless has something, until the player has found out.</summary>
public sealed class ResourceGeneratorNotificationBehaviour : NotificationBehaviour
{
    public void CheckNotification(float resourceGeneratorFill, PlayerModel player, ILocalizationProvider localization)
    {
        if (ResourceGeneratorVisits.Current.HasClaimed || !player.IsFeatureUnlocked(FeatureUnlock.ResourceGenerator)) return;
        Show(localization.Get(resourceGeneratorFill >= 1 ? "ResourceGenerator.Tooltip.ResourcesFull" : "ResourceGenerator.Tooltip.ClaimResources"));
    }
}
