namespace Orlend.Externals.SocialPlatforms;

using System.ComponentModel;

/// <summary>
/// Signs the player in with the games platform, so that the game can be found from every device of theirs, and learns whether
/// another game belongs to them there. What is asked may get lost: a sign-in ends after some seconds, and the next one can begin.
/// </summary>
public abstract class SocialPlatformControllerBase<T> : INotifyPropertyChanged where T : class
{
    const string AutoLogin = "AutoLogin";

    /// <summary>In milliseconds.</summary>
    const int Patience = 5000;

    Task<bool>? _login;

    [Inject] ILumoraService _platform = null!;

    public event PropertyChangedEventHandler? PropertyChanged;

    public AccountType AccountType { get; private set; }

    /// <summary>The platform knows the player, and the game service has heard of it.</summary>
    public bool IsAuthenticated { get; private set; }

    /// <summary>The profile of the other game; none while there is no such game, or nothing is known of it.</summary>
    public T? RestoreDiscoverable { get; private set; }

    /// <summary>Another game belongs to the player.</summary>
    public bool CanRestore => RestoreToken != Guid.Empty;

    protected CommandPipeline Pipeline { get; private set; } = null!;

    protected CancellationToken CancellationToken { get; private set; }

    protected Guid RestoreToken { get; private set; }

    /// <summary>Whoever has signed in once is signed in with each start, until they sign out.</summary>
    public void Initialize(CommandPipeline pipeline, CancellationToken token)
    {
        (Pipeline, CancellationToken, AccountType) = (pipeline, token, AccountType.GooglePlay);
        _platform.AccessChanged += change =>
        {
            if (change != LumoraAccessChangeType.Gained) Logout();
        };
        if (GetPref(AutoLogin)) LoginAsync().Forget();
    }

    /// <summary>False when nobody has answered. Whoever asks meanwhile waits for the same answer.</summary>
    public Task<bool> LoginAsync() => _login is { IsCompleted: false } running ? running : _login = SignInAsync();

    public void Logout()
    {
        (IsAuthenticated, RestoreToken, RestoreDiscoverable) = (false, Guid.Empty, null);
        SetPref(AutoLogin, false);
        PropertyChanged?.Invoke(this, new(null));
    }

    /// <summary>Goes on with the other game: the service ends this session, and the next one begins there.</summary>
    public void RestoreGame()
    {
        if (IsAuthenticated && CanRestore) Pipeline.AccountRestore(RestoreToken);
    }

    /// <summary>From now on this game is the player's.</summary>
    public void OverwriteGame()
    {
        if (IsAuthenticated && CanRestore) Pipeline.AccountOverwrite(RestoreToken);
    }

    async Task<bool> SignInAsync()
    {
        SetPref(AutoLogin, true);
        var answer = AskAsync();
        var isAnswered = await Task.WhenAny(answer, Loop.Delay(Patience, CancellationToken)) == answer && await answer;
        // Who was signed in before still is when the line breaks.
        IsAuthenticated |= isAnswered;
        PropertyChanged?.Invoke(this, new(null));
        return isAnswered;
    }

    async Task<bool> AskAsync()
    {
        try
        {
            var (restoreToken, owner) = await AccountEnableAsync(await _platform.GetAuthorizationCodeAsync(CancellationToken));
            RestoreDiscoverable = restoreToken == Guid.Empty ? null : (await Pipeline.GetDiscoverablesAsync<T>([owner.ToString()]))?.FirstOrDefault();
            RestoreToken = restoreToken;
            return true;
        }
        catch (Exception exception) when (exception is LumoraException or OperationCanceledException)
        {
            Log.Warning($"The platform's player could not be linked: {exception.Message}");
            return false;
        }
    }

    Task<(Guid RestoreToken, Guid Owner)> AccountEnableAsync(string id)
    {
        var answer = new TaskCompletionSource<(Guid, Guid)>();
        Pipeline.AccountEnable(AccountType, id, (restoreToken, owner) => answer.TrySetResult((restoreToken, owner)));
        return answer.Task.WaitAsync(CancellationToken);
    }

    bool GetPref(string id) => Prefs.GetInt(GetPrefKey(id)) == 1;

    void SetPref(string id, bool enabled)
    {
        if (GetPref(id) != enabled) Prefs.SetInt(GetPrefKey(id), enabled ? 1 : 0);
    }

    string GetPrefKey(string id) => $"{AccountType}.{id}";
}
