namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Lets customer support find the player by club.</summary>
public sealed class UpdatePlayerSupportSearchDataCommand : ModelCommand
{
    public const int MaxAllowedClubNameLength = 200;

    [JsonProperty] ModelRef<PlayerModel>? _player;
    [JsonProperty] string? _clubName;
    [JsonProperty] ClubMemberRole _memberRole;

    public UpdatePlayerSupportSearchDataCommand() { }

    public UpdatePlayerSupportSearchDataCommand(PlayerModel player, string? clubName, ClubMemberRole memberRole)
    {
        _player = player.ToRef();
        _clubName = clubName;
        _memberRole = memberRole;
    }

    public override void Execute(ModelCommandContext context)
    {
        if (_clubName?.Length > MaxAllowedClubNameLength) throw new InvalidOperationException("Invalid club name");
        var role = string.IsNullOrEmpty(_clubName) ? ClubMemberRole.NotInitialized : _memberRole;
        _player!.Ref!.SaveSupportInfo(SupportSearchIndexField.ClubName, _clubName ?? "");
        _player.Ref.SaveSupportInfo(SupportSearchIndexField.ClubMemberRole, role.ToString());
    }
}
