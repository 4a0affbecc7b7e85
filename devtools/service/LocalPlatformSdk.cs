namespace Corvel.DevTools;

using global::Lumora.Games;
using global::Lumora.Games.Player.Access;
using global::Lumora.Games.Player.Profiles;
using Newtonsoft.Json;
using Orlend.Sdk.DebugMenu;

/// <summary>
/// A games platform that exists in this program alone: who plays, and what they are called, is decided in the debug menu. What
/// happens there reaches the game as it would from a real one.
/// </summary>
public sealed class LocalPlatformSdk : PlatformSdk
{
    const string FirstLanguage = "en-US";

    CurrentProfile _player;

    LocalPlatformSdk(string name) => _player = SignIn(name);

    /// <summary>From now on the game runs on this platform.</summary>
    public static LocalPlatformSdk Begin(string name)
    {
        var platform = new LocalPlatformSdk(name);
        SdkProvider.Use(platform);
        DebugMenuManager.Instance.BindProvider(typeof(DeveloperTools), new ObjectDebugMenuItemProvider(platform));
        return platform;
    }

    public override string SdkVersion => "local";

    protected override IProfilesApi CreateProfilesApi() => new LocalProfiles(this);

    protected override IAccessApi CreateAccessApi() => new LocalAccess(this);

    // --- What players do there ---

    [DebugMenuLabel(90, "Platform/Player")]
    string GetPlayer() => $"{_player.Handle} ({_player.PlayerID}, {_player.PreferredLanguage})";

    [DebugMenuInput(91, "Platform/Open menu", autoCloseMenu: false)]
    public void OpenMenu() => Tell(EventParser.ON_LUMORA_UI_VISIBLE);

    [DebugMenuInput(92, "Platform/Close menu", autoCloseMenu: false)]
    public void CloseMenu() => Tell(EventParser.ON_LUMORA_UI_HIDDEN);

    /// <summary>In the platform's menu, where the game looks again once it closes.</summary>
    [DebugMenuInput(93, "Platform/Change name")]
    public void Rename(string name = "Marta")
    {
        OpenMenu();
        _player = _player with { Handle = name };
        CloseMenu();
    }

    /// <summary>Each player has a game of their own.</summary>
    [DebugMenuInput(94, "Platform/Change player")]
    public void SwitchTo(string name = "Agnes")
    {
        var previous = _player;
        _player = SignIn(name);
        Tell(EventParser.ON_USER_STATE_CHANGE, new { current = new { playerId = _player.PlayerID }, previous = new { playerId = previous.PlayerID } });
    }

    static CurrentProfile SignIn(string name) => new($"local-{name.ToLowerInvariant()}", name, FirstLanguage);

    void Tell(string happened, object? content = null) =>
        ((AccessApi)AccessApi).AddLumoraEvent(JsonConvert.SerializeObject(new { eventId = happened, eventMsg = JsonConvert.SerializeObject(content) }));

    sealed class LocalProfiles(LocalPlatformSdk platform) : IProfilesApi
    {
        public LumoraResult<CurrentProfile> GetCurrentProfile() => new(platform._player);

        /// <summary>Nobody else is here.</summary>
        public Task<LumoraResult<Dictionary<string, ProfileResult>>> GetProfiles(IReadOnlyList<string> playerIDs) =>
            Task.FromResult(new LumoraResult<Dictionary<string, ProfileResult>>(playerIDs.Distinct().ToDictionary(id => id, id => id == platform._player.PlayerID
                ? new ProfileResult(null, platform._player)
                : new ProfileResult(new(ErrorCodes.Profiles.ProfileNotFound, $"There is no player {id}."), null))));

        public Task<LumoraResult<string>> SetPreferredLanguage(string preferredLanguage)
        {
            platform._player = platform._player with { PreferredLanguage = preferredLanguage };
            return Task.FromResult(new LumoraResult<string>(preferredLanguage));
        }

        public Task<LumoraResult<string>> ResetPreferredLanguage() => SetPreferredLanguage(FirstLanguage);
    }

    /// <summary>Its button is the debug menu.</summary>
    sealed class LocalAccess(LocalPlatformSdk platform) : AccessApi(platform)
    {
        public override void ShowLumoraAccessButton() => Log.Debug("The platform's menu can be opened.");

        public override void HideLumoraAccessButton() => Log.Debug("The platform's menu cannot be opened.");

        public override Task<LumoraResult<string>> GetPlayerAuthorizationCode() => Task.FromResult(new LumoraResult<string>(LocalSignature.Sign(platform._player.PlayerID)));
    }
}
