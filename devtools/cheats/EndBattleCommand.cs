namespace Corvel.DevTools;

using Newtonsoft.Json;

/// <summary>Ends the battle at once, as a developer wants it to end.</summary>
public sealed class EndBattleCommand : DeveloperCommand
{
    [JsonProperty]
    EndCondition _condition;

    public EndBattleCommand()
    {
    }

    public EndBattleCommand(PlayerModel player, EndCondition condition) : base(player) => _condition = condition;

    public override void Execute(ModelCommandContext context) =>
        (Player.BattleModel ?? throw new InvalidOperationException("There is no battle.")).TurnOperationOrder.End(_condition);
}
