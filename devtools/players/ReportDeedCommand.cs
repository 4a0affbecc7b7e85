/*
 * Passes a deed to the player's event rule broker as a single entry with its amount and tags, so
 * whatever listens there counts it like one from play.
 */
namespace Corvel.DevTools;

using Newtonsoft.Json;

/// <summary>Tells tasks, achievements and the fair that the player has done something.</summary>
public sealed class ReportDeedCommand : DeveloperCommand
{
    [JsonProperty]
    GameEvent _deed;

    [JsonProperty]
    int _amount;

    [JsonProperty]
    string[] _tags = [];

    public ReportDeedCommand()
    {
    }

    /// <summary>
    /// The tags are copied into an array, which is what gets serialized.
    /// </summary>
    public ReportDeedCommand(PlayerModel player, GameEvent deed, int amount, params IEnumerable<string> tags) : base(player) =>
        (_deed, _amount, _tags) = (deed, amount, [.. tags]);

    public override void Execute(ModelCommandContext context) => Player.EventRuleBrokerModel.EnterGameEventEntries([new(_deed, _amount, _tags)]);
}
