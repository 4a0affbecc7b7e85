namespace Corvel.Model.Battle;

/// <summary>The player gives up. The battle is over and waits for its completion.</summary>
public sealed class BattleFleeCommand : ModelCommand, IReadOnlyModelCommand
{
    public BattleFleeCommand() { }

    public BattleFleeCommand(PlayerModel playerModel) => PlayerModelRef = playerModel.ToRef();

    public ModelRef<PlayerModel>? PlayerModelRef { get; set; }

    public override void Execute(ModelCommandContext context)
    {
        var battle = PlayerModelRef?.Ref?.BattleModel;
        battle.ThrowIfNull(nameof(PlayerModel.BattleModel));
        battle.TurnOperationOrder.Flee();
    }
}
