/*
 * Gives the basic generator at most one level per call and opens a popup that tells of it. Level
 * and message are held together only by HasUntoldLevel in the shared ResourceGeneratorVisits: the
 * command runs at once, while the popup waits for its turn in OpenByItselfAsync.
 */
namespace Corvel.UI.Story;

/// <summary>The wireless gains the level that has been paid for: one at each visit to the map, and the player hears of it there.</summary>
public sealed class StoryViewResourceGeneratorUpgradeHelper(CorvelViewControllerBase viewController)
{
    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] ILocalizationProvider _localization = null!;

    public void UpgradeResourceGeneratorIfNeeded()
    {
        if (!_player.IsFeatureUnlocked(FeatureUnlock.ResourceGenerator)) return;
        var content = _commandPipeline.ContentManager!;
        var generator = _player.ResourceGenerator.GetGenerator(content.GetConfigProvider().GetBasicGeneratorName())!;
        var visits = ResourceGeneratorVisits.Current;
        if (generator.CanUpgrade(content.GetGameData(), _player.MainInventory, out _))
        {
            _commandPipeline.ExecuteCommand(new UpgradeResourceGeneratorCommand(_player, generator.Name));
            visits.HasUntoldLevel = true;
        }
        // Asked apart from the upgrade, so that a level gained on an earlier call is still told
        // when nothing can be upgraded now.
        if (!visits.HasUntoldLevel) return;
        viewController.OpenByItselfAsync(
            QuietOrder.Notice, nameof(UpgradeResourceGeneratorIfNeeded), () => viewController.IsActiveAndEnabled,
            () =>
            {
                // Cleared only when the popup opens. Cleared at the request, the message would be
                // lost if its turn never came.
                visits.HasUntoldLevel = false;
                return viewController.OpenPopupAsync("MessagePopup", new MessagePopupData(
                    _localization.Get("ResourceGenerator.Upgraded.Title"), _localization.Get("ResourceGenerator.Upgraded.Text", generator.Level), "items/Generator"));
            }).Forget();
    }
}
