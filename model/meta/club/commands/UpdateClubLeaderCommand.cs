namespace Corvel.Model.Club.Commands;

using Newtonsoft.Json;

/// <summary>Gives the club a new leader when the old one has been away for too long.</summary>
public sealed class UpdateClubLeaderCommand(PlayerModel playerModel) : ModelCommand
{
    public const string TimeLimitKey = "Club.UpdateLeader.TimeLimit";

    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();

    public UpdateClubLeaderCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var timeLimit = context.GetConfigProvider().GetConfig<long>(TimeLimitKey);
        context.PublishCommand(_playerModel!.Ref!.ClubId, new UpdateClubLeaderSharedCommand(_playerModel, timeLimit, context.Time));
    }
}

public sealed class UpdateClubLeaderSharedCommand : SharedCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel;
    [JsonProperty] long _clubUpdateLeaderTimeLimit;
    [JsonProperty] long _currentTime;

    public UpdateClubLeaderSharedCommand() { }

    public UpdateClubLeaderSharedCommand(ModelRef<PlayerModel> playerModelRef, long clubUpdateLeaderTimeLimit, long currentTime)
    {
        playerModelRef.ThrowIfNull(nameof(playerModelRef));
        if (clubUpdateLeaderTimeLimit < 1)
            throw new ArgumentException("clubUpdateLeaderTimeLimit must be greater than zero", nameof(clubUpdateLeaderTimeLimit));
        if (currentTime < 0) throw new ArgumentException("currentTime must be greater than zero", nameof(currentTime));
        _playerModel = playerModelRef;
        _clubUpdateLeaderTimeLimit = clubUpdateLeaderTimeLimit;
        _currentTime = currentTime;
    }

    public override void Execute(SharedCommandContext context)
    {
        var club = (ClubSharedModel)context.SharedModel;
        if (!club.HasMember(context.SenderId) || !club.ShouldUpdateClubLeader(_currentTime, _clubUpdateLeaderTimeLimit))
            return;
        LeaderChange.Execute(context, club, newLeader: null, _currentTime);
    }
}
