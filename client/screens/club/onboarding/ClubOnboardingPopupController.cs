/*
 * Starts looking for a club as soon as the popup is set up, and binds again when the search is
 * over. Confirming tries to join the club found: success closes with ClubJoined, while a refusal
 * is explained in a message first and then closes with ClubRequirementsNotMet. ClosePopup pairs
 * the answer with the view model's BackupQueryUsed.
 */
namespace Corvel.UI.Club;

/// <summary>Offers the player a club, and brings them in.</summary>
public sealed class ClubOnboardingPopupController : PopupController
{
    [Inject] ClubController _clubController = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] ILocalizationProvider _localizationProvider = null!;

    ClubOnboardingViewModel _viewModel = null!;

    public override void InitializePopup()
    {
        _viewModel = (ClubOnboardingViewModel)DataContext!.ViewModelInstance!;
        // Not awaited, so the popup need not wait for the search. It comes after the assignment
        // above because LookForClub reads _viewModel.
        LookForClub().Forget();
        base.InitializePopup();
    }

    /// <summary>The ways out carry only what the player wants; whoever asked also hears how the club was found.</summary>
    public override void ClosePopup(object? result) =>
        base.ClosePopup(result is ClubOnboardingResult answer ? new ClubOnboardingResultData(answer, _viewModel.BackupQueryUsed) : null);

    public async Task OnConfirmClientCommand(ConfirmationClientCommand command)
    {
        var club = _viewModel.DisoveredClub ?? throw new InvalidOperationException("Trying to join a club when no club was found");
        // Null means that the player is in; anything else is the text key of the reason, shown
        // below.
        if (await ClubViewController.JoinOrExplainAsync(_clubController, _player, club) is not { } refusal)
        {
            ClosePopup(ClubOnboardingResult.ClubJoined);
            return;
        }
        var message = new MessagePopupData(_localizationProvider.Get("Club.Create.Error.Title"), _localizationProvider.Get(refusal));
        // The inner await opens the message, the outer one waits until it is done, so this popup
        // closes only afterwards.
        await (await ShowPopup("MessagePopup", IocContainer, message)).InitializeTaskCompletion(StateMachine.GetCancellationToken());
        ClosePopup(ClubOnboardingResult.ClubRequirementsNotMet);
    }

    async Task LookForClub()
    {
        await _viewModel.LookForClub();
        // The popup may have gone while the search was running; then there is nothing left to
        // bind.
        if (IsAlive) DataContext!.Bind();
    }
}
