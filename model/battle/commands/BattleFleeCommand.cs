namespace Corvel.Model.Battle;

/// <summary>The player gives up. The battle is over and waits for its completion.</summary>
public sealed class BattleFleeCommand(PlayerModel playerModel) : ModelCommand, IReadOnlyModelCommand
{
    public ModelRef<PlayerModel>? PlayerModelRef { get; set; } = playerModel?.ToRef();

    public BattleFleeCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var battle = PlayerModelRef?.Ref?.BattleModel;
        battle.ThrowIfNull(nameof(PlayerModel.BattleModel));
        battle.TurnOperationOrder.Flee();
    }
}
