namespace Corvel.UI.EnragingClubBoss;

using Corvel.UI.EnragedClubBoss;

/// <summary>Shows the enraged boss to the members of a club. Nobody can fight it yet, so its feature is closed and no door leads here.</summary>
public sealed class EnragedClubBossViewController : CorvelViewControllerBase
{
    [Inject] ClubController _clubController = null!;

    /// <summary>As it was when the page opened: whoever is sent home has none any more when it closes.</summary>
    ClubSharedModel? ClubSharedModel { get; set; }

    /// <exception cref="InvalidOperationException">The player has no club.</exception>
    public override async Task InitializeAsync()
    {
        if (!Player.IsInClub)
            throw new InvalidOperationException("Cant access EnragedClubBossViewController for EnragedClubBossStateName before the player belongs to a club.");
        ClubSharedModel = _clubController.SharedModel;
        if (ClubSharedModel is not null) CommandPipeline.RegisterOnSharedCommandExecuted(ClubSharedModel, OnSharedCommandExecuted);
        OverrideViewModel(new EnragedClubBossViewModel(CommandPipeline, Player, Localization, ClubSharedModel!, CommandPipeline.PublicId));
        _clubController.OnPlayerKickedFromClub += OnPlayerKickedFromClub;
        await base.InitializeAsync();
    }

    public override async Task FinalizeAsync()
    {
        if (ClubSharedModel is not null) CommandPipeline.UnregisterOnSharedCommandExecuted(ClubSharedModel, OnSharedCommandExecuted);
        _clubController.OnPlayerKickedFromClub -= OnPlayerKickedFromClub;
        await base.FinalizeAsync();
    }

    void OnSharedCommandExecuted(Guid senderId, ISharedCommand command) => Bind();

    void OnPlayerKickedFromClub()
    {
        TellOfLostClubAsync().Forget();
        OpenStateAsync("MetaState", "BrenmoorState").Forget();
    }
}
