namespace Corvel.DevTools;

using Newtonsoft.Json;

/// <summary>Takes the player up the laboratory, as if all floors below were won, and the last of them just now.</summary>
public sealed class ReachFloorCommand : DeveloperCommand
{
    [JsonProperty]
    int _floor;

    public ReachFloorCommand()
    {
    }

    public ReachFloorCommand(PlayerModel player, int floor) : base(player) => _floor = floor;

    public override void Execute(ModelCommandContext context)
    {
        var laboratory = context.GetGameData().LabDefinitionProvider.Definitions.First();
        var progress = Player.LabProgressModel;
        progress.ActiveLabId = laboratory.LabVariantDefinition.Id;
        if (_floor > laboratory.FloorCount + 1)
            throw new InvalidOperationException($"The laboratory has {laboratory.FloorCount} floors.");
        while (progress.ActiveFloor < _floor) progress.RecordVictoryOnActiveFloor();
        progress.LastAnimatedLabFloorNumber = _floor - 1;
    }
}
