namespace Corvel.Model;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>Publishes the player's profile as it is now.</summary>
public sealed class SavePlayerDiscoverableCommand(
    PlayerModel player, string name, CorvelLanguageCode languageCode, string? avatar, string? playerHandle, string? lumoraId)
    : ModelCommand
{
    [JsonProperty("Player")] ModelRef<PlayerModel>? _player = player?.ToRef();
    [JsonProperty("Name")] string _name = name;
    [JsonProperty("LanguageCode")] CorvelLanguageCode _languageCode = languageCode;
    [JsonProperty("Avatar")] string? _avatar = avatar;
    [JsonProperty("PlayerHandle")] string? _playerHandle = playerHandle;
    [JsonProperty("LumoraId")] string? _lumoraId = lumoraId;

    public SavePlayerDiscoverableCommand() : this(null!, null!, default, null, null, null) { }

    public static PlayerDiscoverable CreateDiscoverable(
        ModelRef<PlayerModel> player,
        Guid publicId,
        string? lumoraId,
        string name,
        CorvelLanguageCode languageCode,
        string? avatar,
        string? playerHandle)
    {
        var team = player.Ref!.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey);
        return new PlayerDiscoverable(
            publicId,
            lumoraId,
            name,
            playerHandle,
            languageCode,
            avatar,
            player.Ref!.StoryProgress,
            team.TeamPower.ToString(CultureInfo.InvariantCulture),
            [.. team.Characters.Select(character => new PlayerDiscoverableCharacter(character))]);
    }

    public override void Execute(ModelCommandContext context)
    {
        var profile = CreateDiscoverable(_player!, context.PublicId, _lumoraId, _name, _languageCode, _avatar, _playerHandle);
        context.SaveDiscoverable(profile, context.PublicId.ToString());
        _player!.Ref!.PlayerDetails.UpdateDiscoverablePlayerHandle(_playerHandle);
        _player.Ref.PlayerDetails.UpdateDiscoverableLumoraId(_lumoraId);
    }
}
