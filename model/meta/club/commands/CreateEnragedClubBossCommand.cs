namespace Corvel.Model.Club.EnragedClubBoss;

using Newtonsoft.Json;

/// <summary>Lets the player's club take part in the fights against enraged bosses.</summary>
public sealed class CreateEnragedClubBossCommand(PlayerModel player) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player = player?.ToRef();

    public CreateEnragedClubBossCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _player!.Ref!;
        player.AvailabilityResolver.ThrowIfLocked(FeatureUnlock.EnragedClubBoss, nameof(CreateEnragedClubBossCommand));
        context.PublishCommand(player.ClubId, new CreateEnragedClubBossSharedCommand());
    }
}

public sealed class CreateEnragedClubBossSharedCommand : SharedCommand
{
    public override void Execute(SharedCommandContext context)
    {
        var club = (ClubSharedModel)context.SharedModel;
        if (club.EnragedClubBossModel is null) club.CreateEnragedClubBoss();
    }
}
