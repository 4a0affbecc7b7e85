namespace Corvel.UI.Story;

/// <summary>The gate's clock beside the map, always as it is now.</summary>
public sealed class StoryViewPortalViewModel : IViewModel
{
    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _pipeline = null!;

    public string TimeUntilNextRun => Times.Countdown;

    public bool IsOnCooldown => Times.IsOnCooldown;

    PortalTimes Times => PortalTimes.Of(_player, _pipeline);
}
