namespace Corvel.UI;

/// <summary>The title page. The game loads behind it, and begins when it is ready and the player is, too.</summary>
public sealed class TitleViewController : NodraStateController
{
    const int QuietMilliseconds = 300, PatientMilliseconds = 5000;

    [Inject] ILocalizationProvider _localization = null!;

    TaskCompletionSource _playing = new();

    /// <summary>The words on the button that leads into the game.</summary>
    [Setting] Text _playLabel = null!;

    /// <summary>Ends when the player has touched the button.</summary>
    public Task Playing => _playing.Task;

    public override async Task InitializeAsync()
    {
        await base.InitializeAsync();
        _playing = new();
        _playLabel.Value = _localization.Get("Title.Button.Play");
    }

    /// <summary>Says what takes so long if the game is not ready at once. A second touch changes nothing.</summary>
    public async Task Play(PlayClientCommand command)
    {
        if (!_playing.TrySetResult()) return;
        var leaving = StateMachine.GetCancellationToken();
        if (!await Loop.Delay(QuietMilliseconds, leaving) || !IsOpen) return;
        _playLabel.Value = _localization.Get("Title.Loading.Text");
        if (!await Loop.Delay(PatientMilliseconds, leaving) || !IsOpen) return;
        _playLabel.Value = _localization.Get("Title.Loading.Slow");
    }

    protected override IViewModel? CreatePopupViewModel(string popupName) => new NewsHeadlines(null, IsEmpty: false);

    bool IsOpen => IsAlive && Get<View>() is { IsVisible: true };
}
