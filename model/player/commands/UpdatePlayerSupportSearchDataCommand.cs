namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Lets customer support find the player by club.</summary>
public sealed class UpdatePlayerSupportSearchDataCommand(
    PlayerModel player, string? clubName, ClubMemberRole memberRole) : ModelCommand
{
    public const int MaxAllowedClubNameLength = 200;

    [JsonProperty] ModelRef<PlayerModel>? _player = player?.ToRef();
    [JsonProperty] string? _clubName = clubName;
    [JsonProperty] ClubMemberRole _memberRole = memberRole;

    public UpdatePlayerSupportSearchDataCommand() : this(null!, null, default) { }

    public override void Execute(ModelCommandContext context)
    {
        if (_clubName?.Length > MaxAllowedClubNameLength) throw new InvalidOperationException("Invalid club name");
        var role = string.IsNullOrEmpty(_clubName) ? ClubMemberRole.NotInitialized : _memberRole;
        _player!.Ref!.SaveSupportInfo(SupportSearchIndexField.ClubName, _clubName ?? "");
        _player.Ref.SaveSupportInfo(SupportSearchIndexField.ClubMemberRole, role.ToString());
    }
}
