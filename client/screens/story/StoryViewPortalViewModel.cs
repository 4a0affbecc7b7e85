namespace Corvel.UI.Story;

/// <summary>The gate's clock beside the map, always as it is now.</summary>
public sealed class StoryViewPortalViewModel : IViewModel
{
    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _pipeline = null!;
    [Inject] ILocalizationProvider _localization = null!;

    public string TimeUntilNextRun => Times.WriteCountdown(_localization);

    public bool IsOnCooldown => Times.IsOnCooldown;

    PortalTimes Times => PortalTimes.Of(_player, _pipeline);
}
