namespace Corvel.UI;

/// <summary>Shows the enraged boss. Nobody can fight it yet, so its feature is closed and no door leads here.</summary>
public sealed class EnragedClubBossViewController : CorvelViewControllerBase
{
    [Inject] ClubController _clubController = null!;
    [Inject] IEnragedClubBossProvider _bosses = null!;

    public override Task InitializeAsync()
    {
        OverrideViewModel(new EnragedClubBossViewModel(_bosses, Localization, CommandPipeline.Time));
        _clubController.OnPlayerKickedFromClub += OnPlayerKickedFromClub;
        return base.InitializeAsync();
    }

    public override Task FinalizeAsync()
    {
        _clubController.OnPlayerKickedFromClub -= OnPlayerKickedFromClub;
        return base.FinalizeAsync();
    }

    void OnPlayerKickedFromClub() => LeaveForTownAsync().Forget();

    async Task LeaveForTownAsync()
    {
        await ShowErrorPopup("Club.Kick.Title", "Club.Kick.Message");
        await OpenStateAsync("MetaState", "BrenmoorState");
    }
}
