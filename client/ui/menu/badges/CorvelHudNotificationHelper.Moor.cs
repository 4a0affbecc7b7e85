namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    /// <summary>The player can begin a book, and reads none.</summary>
    public bool ShouldShowAdventureNotification()
    {
        if (!_player.AvailabilityResolver.IsFeatureMasterEnabled(FeatureUnlock.Adventure) || !_player.IsFeatureUnlocked(FeatureUnlock.Adventure))
            return false;
        if (_player.AdventureModel is not { } moor) return false;
        var details = moor.CampaignProgress.Keys.Select(id => moor.GetCampaignDetailsModel(id).CampaignDetails).ToList();
        return details.Count == 0 || details.Exists(static campaign => !campaign.Started) && details.TrueForAll(static campaign => !campaign.Started || campaign.CompletionPercentage >= 100);
    }
}
