namespace Corvel.Common;

using System.Globalization;

/// <summary>Knows the profiles of other players, and keeps the player's own one up to date.</summary>
public sealed class PlayerDiscoveryController : DiscoveryControllerBase<PlayerDiscoverable>, IViewModel, IDisposable
{
    const long FourHours = 4 * 60 * 60 * 1000;

    ILumoraProfile? _platformProfile;
    PlayerModel? _player;

    public override void Initialize(CommandPipeline pipeline, CancellationToken cancellationToken)
    {
        base.Initialize(pipeline, cancellationToken);
        ExpirationTime = FourHours;
        pipeline.OnCommandExecuted += InvalidateCacheOnCommand;
    }

    public void Dispose()
    {
        if (Pipeline is not null) Pipeline.OnCommandExecuted -= InvalidateCacheOnCommand;
        if (_platformProfile is not null) _platformProfile.HandleChanged -= OnHandleChanged;
    }

    // --- The own profile ---

    public Task<PlayerDiscoverable?> GetMyDiscoverableAsync() => GetAsync(Pipeline.PublicId);

    /// <summary>Asks for it anew. Whoever has none yet gets one to begin with, which nobody else sees before it is saved.</summary>
    public void GetCurrentPlayerDiscoverable(GameDataContainer gameData)
    {
        var id = Pipeline.PublicId;
        if (!Cache.TryGetValue(id, out var item)) item = Cache[id] = new() { Time = Pipeline.Time };
        Pipeline.GetDiscoverable<PlayerDiscoverable>(
            [id.ToString()], found => item.Discoverable = found?.FirstOrDefault() ?? GetDefaultDiscoverable(id, gameData));
    }

    public void SaveDiscoverable(
        PlayerModel player, string name, CorvelLanguageCode languageCode, string? avatar, string? playerHandle, string? lumoraId)
    {
        MyCachedDiscoverable?.Update(name, languageCode, avatar, playerHandle);
        Pipeline.ExecuteCommand(new SavePlayerDiscoverableCommand(player, name, languageCode, avatar, playerHandle, lumoraId));
    }

    /// <summary>Shows others how far the player has come, and with whom. Does nothing before the profile has arrived.</summary>
    public void UpdateStoryProgressAndTeam(PlayerModel player)
    {
        if (MyCachedDiscoverable is not { } profile) return;
        var team = player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey);
        profile.UpdateTeamPower(team.TeamPower.ToString(CultureInfo.InvariantCulture));
        profile.UpdateTeam([.. team.Characters.Select(character => new PlayerDiscoverableCharacter(character))]);
        profile.UpdateStoryProgress(player.StoryProgress);
        Pipeline.ExecuteCommand(new SavePlayerDiscoverableCommand(
            player, profile.Name, profile.LanguageCode, profile.Avatar, profile.PlayerHandle, profile.LumoraId));
    }

    /// <summary>Shows others the name that the player has on the games platform, now and whenever it changes.</summary>
    public void FollowPlatformProfile(ILumoraProfile profile, PlayerModel player)
    {
        (_platformProfile, _player) = (profile, player);
        profile.HandleChanged += OnHandleChanged;
        OnHandleChanged();
    }

    public static PlayerDiscoverable GetDefaultDiscoverable(Guid publicId, GameDataContainer gameData) => new(
        publicId, "", "", "", CorvelLanguageCode.en_US, gameData.PlayerAvatarDefinitions[0].AvatarName, "", "", []);

    PlayerDiscoverable? MyCachedDiscoverable => Cache.GetValueOrDefault(Pipeline.PublicId)?.Discoverable;

    void OnHandleChanged() => UpdateHandleAsync().Forget();

    async Task UpdateHandleAsync()
    {
        var (handle, id) = (_platformProfile!.Handle, _platformProfile.Id);
        if (await GetMyDiscoverableAsync() is { } mine && ((mine.PlayerHandle ?? "") != handle || (mine.LumoraId ?? "") != id))
            SaveDiscoverable(_player!, mine.Name, mine.LanguageCode, mine.Avatar, handle, id);
    }

    void InvalidateCacheOnCommand(IModelCommand command)
    {
        if (command is ChangePlayerNameSupportCommand) Cache.Remove(Pipeline.PublicId);
    }
}
