namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Customer support gives the player another name. The profile goes back to English and the first avatar.</summary>
public sealed class ChangePlayerNameSupportCommand(PlayerModel player, string newName) : SupportCommand
{
    [JsonProperty("Player")] ModelRef<PlayerModel>? _player = player?.ToRef();
    [JsonProperty("NewName")] string _newName = newName;

    public ChangePlayerNameSupportCommand() : this(null!, null!) { }

    public override void SetModelRefs(ModelManager modelManager) => _player = ((PlayerModel)modelManager.Primary).ToRef();

    public override void Execute(ModelCommandContext context)
    {
        var details = _player!.Ref!.PlayerDetails;
        var profile = SavePlayerDiscoverableCommand.CreateDiscoverable(
            _player,
            context.PublicId,
            details.LumoraId,
            _newName,
            CorvelLanguageCode.en_US,
            context.GetGameData().PlayerAvatarDefinitions[0].AvatarName,
            details.PlayerHandle);
        context.SaveDiscoverable(profile, context.PublicId.ToString());
        details.UpdateDiscoverable(_newName);
    }
}
