/*
 * Shows a label about the generator's fill as long as HasClaimed is unset and the feature is
 * unlocked. CheckNotification picks the text key and shows it; Translate looks that same key up
 * again whenever the language changes.
 */
namespace Corvel.UI;

/// <summary>Says beside the map that the wireless has something, until the player has found out.</summary>
public sealed class ResourceGeneratorNotificationBehaviour : NotificationBehaviour
{
    ILocalizationProvider? _localization;
    string _key = "";

    public void CheckNotification(float resourceGeneratorFill, PlayerModel player, ILocalizationProvider localization)
    {
        if (ResourceGeneratorVisits.Current.HasClaimed || !player.IsFeatureUnlocked(FeatureUnlock.ResourceGenerator))
            return;
        _key = resourceGeneratorFill >= 1 ? "ResourceGenerator.Tooltip.ResourcesFull" : "ResourceGenerator.Tooltip.ClaimResources";
        // Subscribes only on the first call that gets this far, so repeated checks do not stack
        // handlers.
        if (_localization is null) localization.OnLanguageChanged += Translate;
        _localization = localization;
        Show(localization.Get(_key));
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _localization?.OnLanguageChanged -= Translate;
    }

    void Translate(string language) => Text?.Value = _localization!.Get(_key);
}
