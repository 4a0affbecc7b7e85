/*
 * Settles the adventure badge by early returns: feature and model first, then waiting rewards, and
 * the content's campaigns only when none is unfinished.
 */
namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    [Inject(optional: true)] AdventureFirstVisitStrategy? _moor = null;

    /// <summary>Pay waits in a book, finished or not; or the player can begin one, and reads none.</summary>
    public bool ShouldShowAdventureNotification()
    {
        if (!_player.AvailabilityResolver.IsFeatureMasterEnabled(FeatureUnlock.Adventure) || !_player.IsFeatureUnlocked(FeatureUnlock.Adventure))
            return false;
        if (_player.AdventureModel is not { } moor) return false;
        // With no progress at all the badge shows at once, without asking whether any campaign's
        // requirements are met.
        if (moor.CampaignProgress.Count == 0) return true;
        if (moor.CampaignProgress.Keys.Any(id => moor.GetCampaignDetailsModel(id).CampaignDetails is { Started: true, HasRewardsWaiting: true })) return true;
        // Waiting rewards have already answered above, so an unfinished campaign silences only the
        // invitation to begin another. Without an injected strategy this check passes.
        if (moor.IsAnyCampaignUnfinished() || _moor is { KnowsBooks: false }) return false;
        var shelf = Content.GetAdventureData();
        var requirements = new PowerGatedCampaignRequirements(shelf, _player.StoryProgressModel, moor, Content.GetStoryProvider());
        return shelf.GetPowerGatedCampaignDefinitions().Select(static book => book.CampaignDefinitionId)
            .Any(id => !moor.IsCampaignStarted(id) && !shelf.GetCampaignDefinition(id)!.CampaignComingSoon && requirements.AreMet(id));
    }
}
