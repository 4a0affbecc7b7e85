namespace Corvel.UI;

/// <summary>Shows the enraged boss. Nobody can fight it yet, so its feature is closed and no door leads here.</summary>
public sealed class EnragedClubBossViewController : CorvelViewControllerBase
{
    [Inject] ClubController _clubController = null!;
    [Inject] IEnragedClubBossProvider _bosses = null!;

    public override Task InitializeAsync()
    {
        OverrideViewModel(new EnragedClubBossViewModel(_bosses, Localization, CommandPipeline.Time));
        _clubController.OnPlayerKickedFromClub += LeaveForTown;
        return base.InitializeAsync();
    }

    public override Task FinalizeAsync()
    {
        _clubController.OnPlayerKickedFromClub -= LeaveForTown;
        return base.FinalizeAsync();
    }

    void LeaveForTown() => OpenStateAsync("MetaState", "BrenmoorState").Forget();
}
