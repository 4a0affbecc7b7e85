namespace Corvel.UI;

/// <summary>
/// Signs in with the games platform. If another game belongs to the player there, they choose the one to go on with. Requests can
/// get lost with the line, and then the choice comes back: no game is given up that way.
/// </summary>
public sealed class AccountPopupController : PopupController
{
    /// <summary>In milliseconds.</summary>
    const int RequestTimeout = 10_000;

    /// <summary>None without a games platform: then nobody can sign in.</summary>
    [Inject(optional: true)] SocialPlatformController? _socialPlatform = null;
    [Inject] ILocalizationProvider _localizationProvider = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] Neighbours _neighbours = null!;
    [Inject] ICommandPipeline _pipeline = null!;
    [Inject(optional: true)] NotificationBehaviour? _toast = null;

    bool CanRestore => _socialPlatform is { CanRestore: true };

    AccountViewModel ViewModel => (AccountViewModel)DataContext!.ViewModelInstance!;

    public override void InitializePopup()
    {
        if (_socialPlatform is { IsAuthenticated: true, CanRestore: true }) OfferGames();
        else ConnectAccountAsync().Forget();
    }

    public void SelectGame(SelectGameClientCommand command)
    {
        ArgumentNullException.ThrowIfNull(command);
        (ViewModel.IsRestoreSelected, ViewModel.IsOverwriteSelected) = (command.Selection == SelectGameClientCommand.Restore, command.Selection == SelectGameClientCommand.Overwrite);
        OfferGames();
    }

    /// <summary>The first time it asks once more, since one of the games is given up.</summary>
    public async Task ConfirmGame(ConfirmGameClientCommand command)
    {
        if (!ViewModel.IsGameSelected) return;
        if (ViewModel.ViewState != AccountViewState.ConfirmGame)
        {
            var givenUp = ViewModel.Games.Single(game => !game.IsSelected);
            ViewModel.Farewell = _localizationProvider.Get($"Account.{(ViewModel.IsRestoreSelected ? "Restore" : "Overwrite")}.Farewell", givenUp.Progress);
            Show(AccountViewState.ConfirmGame);
            return;
        }
        Show(AccountViewState.Loading);
        var patience = Loop.Delay(RequestTimeout);
        if (await TryGoOnAsync()) return;
        await patience;
        if (IsAlive && !PopupClosing) OfferGames();
    }

    Task<bool> SignInAsync() => _socialPlatform?.LoginAsync() ?? Task.FromResult(false);

    async Task ConnectAccountAsync()
    {
        Show(AccountViewState.Loading);
        var isSignedIn = await SignInAsync();
        if (!IsAlive || PopupClosing) return;
        if (!isSignedIn) await ShowConnectionErrorPopup();
        else if (CanRestore) OfferGames();
        else Leave();
    }

    /// <returns>False when nothing has come of it yet. With a restored game this popup goes, too.</returns>
    async Task<bool> TryGoOnAsync()
    {
        // An earlier request may have been heard, and only its answer lost.
        if (!await SignInAsync()) return false;
        if (CanRestore && ViewModel.IsRestoreSelected)
        {
            _socialPlatform!.RestoreGame();
            return false;
        }
        if (CanRestore)
        {
            _socialPlatform!.OverwriteGame();
            if (!await SignInAsync() || CanRestore) return false;
        }
        if (IsAlive) Leave();
        return true;
    }

    async Task ShowConnectionErrorPopup()
    {
        await OpenPopupAsync("MessagePopup", new MessagePopupData(_localizationProvider.Get("Error.GenericError.Title"), _localizationProvider.Get("Account.Initializing.Message")));
        ClosePopup(null);
    }

    void Leave()
    {
        _toast?.Show(_localizationProvider.Get("Account.Linked"));
        ClosePopup(null);
    }

    void OfferGames()
    {
        var (here, other) = (_neighbours.Find(_pipeline.PublicId), _socialPlatform?.RestoreDiscoverable);
        ViewModel.Games =
        [
            new(SelectGameClientCommand.Restore, other?.Avatar is { Length: > 0 } face ? face : here.AvatarPath, DescribeProgress(other?.StoryProgress),
                _localizationProvider.Get("Account.Elsewhere", other is { DisplayName: { Length: > 0 } name } ? name : here.PlainName), ViewModel.IsRestoreSelected),
            new(SelectGameClientCommand.Overwrite, here.AvatarPath, DescribeProgress(_player.StoryProgress), _localizationProvider.Get("Account.Here", here.PlainName), ViewModel.IsOverwriteSelected),
        ];
        Show(AccountViewState.SelectGame);
    }

    /// <param name="progress">Chapter and mission, such as "2-5". None in the profile of a game that has hardly begun.</param>
    string DescribeProgress(string? progress) =>
        progress?.Split('-') is [var chapter, var mission] ? _localizationProvider.Get("Account.Progress", chapter, mission) : _localizationProvider.Get("Account.Progress.None");

    void Show(AccountViewState state)
    {
        ViewModel.ViewState = state;
        DataContext!.Bind();
    }
}
