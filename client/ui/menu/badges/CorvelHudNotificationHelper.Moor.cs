namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    /// <summary>The player can begin a book, and reads none.</summary>
    public bool ShouldShowAdventureNotification()
    {
        if (!_player.AvailabilityResolver.IsFeatureMasterEnabled(FeatureUnlock.Adventure) || !_player.IsFeatureUnlocked(FeatureUnlock.Adventure))
            return false;
        if (_player.AdventureModel is not { } moor) return false;
        if (moor.CampaignProgress.Count == 0) return true;
        var begun = moor.CampaignProgress.Keys.Select(id => moor.GetCampaignDetailsModel(id).CampaignDetails).Where(static campaign => campaign.Started).ToList();
        if (begun.Exists(static campaign => campaign.CompletionPercentage < 100)) return false;
        var shelf = Content.GetAdventureData();
        var requirements = new PowerGatedCampaignRequirements(shelf, _player.StoryProgressModel, moor, Content.GetStoryProvider());
        return shelf.GetPowerGatedCampaignDefinitions().Select(static book => book.CampaignDefinitionId)
            .Any(id => !begun.Exists(campaign => campaign.CampaignId == id) && !shelf.GetCampaignDefinition(id)!.CampaignComingSoon && requirements.AreMet(id));
    }
}
