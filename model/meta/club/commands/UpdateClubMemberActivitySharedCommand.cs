namespace Corvel.Model;

using Newtonsoft.Json;
using Orlend.Sdk.ModelFramework;

/// <summary>Tells the club when one of its members was last active.</summary>
public sealed class UpdateClubMemberActivitySharedCommand : SharedCommand
{
    [JsonProperty]
    Guid _playerId;

    [JsonProperty]
    long _time;

    public UpdateClubMemberActivitySharedCommand()
    {
    }

    public UpdateClubMemberActivitySharedCommand(Guid playerId, long time)
    {
        _playerId = playerId;
        _time = time;
    }

    public override void Execute(SharedCommandContext context) =>
        throw new NotImplementedException($"Clubs do not note activity yet: {_playerId} at {_time}.");
}
