namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player is shown who came with the last victory.</summary>
public sealed class MeetHeroesWonCommand(CurrentMissionModel currentMission) : ModelCommand
{
    [JsonProperty] ModelRef<CurrentMissionModel>? _currentMission = currentMission?.ToRef();

    public MeetHeroesWonCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context) => _currentMission.GetRequired().HasHeroesToMeet = false;
}
