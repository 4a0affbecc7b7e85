/*
 * Stands in for the games platform inside the process, keeping the current player in one field
 * that the nested profile, storage and access services read anew at each call. Begin has to run
 * first: it signs a player in, makes this the SDK in use and binds its debug menu entries. Those
 * entries replace the player or send platform events, which go through Tell into the access
 * service's event queue as JSON. Saved blobs live in memory under the player's id, so a change of
 * player changes which ones are seen without touching the others.
 */
namespace Corvel.DevTools;

using global::Lumora.Games;
using global::Lumora.Games.Performance.Telemetry;
using global::Lumora.Games.Player.Access;
using global::Lumora.Games.Player.Profiles;
using global::Lumora.Games.Storage.Blobs;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Orlend.Sdk.DebugMenu;

/// <summary>
/// A games platform that exists in this program alone: who plays, and what they are called, is decided in the debug menu. What
/// happens there reaches the game as it would from a real one.
/// </summary>
public sealed class LocalPlatformSdk : PlatformSdk
{
    const string FirstLanguage = "en-US";

    /// <summary>
    /// Replaced as a whole, never altered in place, so a profile handed out earlier keeps its old
    /// values.
    /// </summary>
    CurrentProfile _player;

    LocalPlatformSdk(string name) => _player = SignIn(name);

    /// <summary>From now on the game runs on this platform.</summary>
    public static LocalPlatformSdk Begin(string name)
    {
        var platform = new LocalPlatformSdk(name);
        SdkProvider.Use(platform);
        // The menu entries act on this very instance, the one the game has just been given.
        DebugMenuManager.Instance.BindProvider(typeof(DeveloperTools), new ObjectDebugMenuItemProvider(platform));
        return platform;
    }

    public override string SdkVersion => "local";

    protected override IProfilesApi CreateProfilesApi() => new LocalProfiles(this);

    protected override IAccessApi CreateAccessApi() => new LocalAccess(this);

    protected override IBlobStoreApi CreateBlobStoreApi() => new LocalBlobStore(this);

    protected override ITelemetryApi CreateTelemetryApi() => new LocalTelemetry();

    // --- What players do there ---

    [DebugMenuLabel(90, "Platform/Player")]
    string GetPlayer() => $"{_player.Handle} ({_player.PlayerID}, {_player.PreferredLanguage})";

    /// <summary>
    /// Only sends the event; the menu stays open so that closing can be tried next.
    /// </summary>
    [DebugMenuInput(91, "Platform/Open menu", autoCloseMenu: false)]
    public void OpenMenu() => Tell(EventParser.ON_LUMORA_UI_VISIBLE);

    [DebugMenuInput(92, "Platform/Close menu", autoCloseMenu: false)]
    public void CloseMenu() => Tell(EventParser.ON_LUMORA_UI_HIDDEN);

    /// <summary>In the platform's menu, where the game looks again once it closes.</summary>
    [DebugMenuInput(93, "Platform/Change name")]
    public void Rename(string name = "Marta")
    {
        // The new name is set between the two events, so it is already there when the game hears
        // that the menu was closed. The id stays, and with it the player's saved blobs.
        OpenMenu();
        _player = _player with { Handle = name };
        CloseMenu();
    }

    /// <summary>Each player has a game of their own.</summary>
    [DebugMenuInput(94, "Platform/Change player")]
    public void SwitchTo(string name = "Agnes")
    {
        // The old profile is kept because the event names both ids. The new one is in place before
        // the event is sent, so whoever reacts to it already reads the new player.
        var previous = _player;
        _player = SignIn(name);
        Tell(EventParser.ON_USER_STATE_CHANGE, new { current = new { playerId = _player.PlayerID }, previous = new { playerId = previous.PlayerID } });
    }

    /// <summary>
    /// The id is the name in lower case: "Agnes" and "agnes" both become local-agnes and share
    /// their blobs, though the handle keeps its spelling. Each sign-in starts again with the first
    /// language.
    /// </summary>
    static CurrentProfile SignIn(string name) => new($"local-{name.ToLowerInvariant()}", name, FirstLanguage);

    /// <summary>
    /// The message is serialized twice, since eventMsg is a JSON text inside the outer JSON.
    /// Without content it holds the text "null". The cast reaches AddLumoraEvent through the base
    /// class that LocalAccess extends.
    /// </summary>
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
            // The language belongs to the current profile only, and is gone after the next change
            // of player.
            platform._player = platform._player with { PreferredLanguage = preferredLanguage };
            return Task.FromResult(new LumoraResult<string>(preferredLanguage));
        }

        public Task<LumoraResult<string>> ResetPreferredLanguage() => SetPreferredLanguage(FirstLanguage);
    }

    /// <summary>Each player has a store of their own, for as long as the program runs.</summary>
    sealed class LocalBlobStore(LocalPlatformSdk platform) : IBlobStoreApi
    {
        /// <summary>
        /// The player's id is part of the key, so two players can use the same blob name without
        /// overwriting each other.
        /// </summary>
        readonly Dictionary<(string Player, string Name), BlobContainer> _blobs = [];

        /// <summary>
        /// Read at each call and not stored, so the store follows a change of player at once.
        /// </summary>
        string Player => platform._player.PlayerID;

        public Task<LumoraResult<List<string>>> GetPlayerBlobs() =>
            Task.FromResult(new LumoraResult<List<string>>([.. _blobs.Keys.Where(key => key.Player == Player).Select(key => key.Name)]));

        public Task<LumoraResult<WritePlayerBlobResult>> WritePlayerBlob(string name, BlobContainer container)
        {
            // Writing under a name already in use replaces the earlier blob.
            _blobs[(Player, name)] = container;
            return Task.FromResult(new LumoraResult<WritePlayerBlobResult>(new WritePlayerBlobResult()));
        }

        /// <summary>
        /// A name this player never wrote gives an error result and no exception, even if another
        /// player has a blob of that name.
        /// </summary>
        public Task<LumoraResult<ReadPlayerBlobResult>> ReadPlayerBlob(string name) => Task.FromResult(
            _blobs.TryGetValue((Player, name), out var container) ? new LumoraResult<ReadPlayerBlobResult>(new ReadPlayerBlobResult(container)) : new(NotFound(name)));

        /// <summary>
        /// Deleting the same name twice succeeds once, then reports that it was not found.
        /// </summary>
        public Task<LumoraResult<DeletePlayerBlobResult>> DeletePlayerBlob(string name) => Task.FromResult(
            _blobs.Remove((Player, name)) ? new LumoraResult<DeletePlayerBlobResult>(new DeletePlayerBlobResult()) : new(NotFound(name)));

        /// <summary>One device has no conflicts.</summary>
        public Task<LumoraResult> ResolveConflict(string name, ConflictResolution resolution) => Task.FromResult(new LumoraResult());

        static LumoraError NotFound(string name) => new(ErrorCodes.BlobStore.BlobNameNotFound, $"Nothing is saved under \"{name}\".");
    }

    /// <summary>The log is what developers read, and what players send: both tokens stay out of it.</summary>
    sealed class LocalTelemetry : ITelemetryApi
    {
        public void LogEvent(InGameEvent inGameEvent)
        {
            // The event is parsed back from its JSON so that the two token properties can be taken
            // out before logging. Removing a property that is absent does nothing.
            var report = JObject.Parse(inGameEvent.ToJson());
            report.Remove(nameof(RawEvent.session_token));
            report.Remove(nameof(RawEvent.analytics_token));
            Log.Info($"The platform hears {inGameEvent.Name}: {report.ToString(Formatting.None)}");
        }

        public bool ShouldEnablePlayerAttribution() => false;
    }

    /// <summary>Its button is the debug menu.</summary>
    sealed class LocalAccess(LocalPlatformSdk platform) : AccessApi(platform)
    {
        public override void ShowLumoraAccessButton() => Log.Debug("The platform's menu can be opened.");

        public override void HideLumoraAccessButton() => Log.Debug("The platform's menu cannot be opened.");

        /// <summary>
        /// Signs the id of whoever plays at the moment of the call, so a code fetched before a
        /// change of player still belongs to the previous one.
        /// </summary>
        public override Task<LumoraResult<string>> GetPlayerAuthorizationCode() => Task.FromResult(new LumoraResult<string>(LocalSignature.Sign(platform._player.PlayerID)));
    }
}
