namespace Corvel.Model.Battle;

/// <summary>
/// One phase of a turn. The device executes it at once on its own models and goes on from the result that the callback
/// hands out; the service executes it without a callback, with the same effect.
/// </summary>
public abstract class TurnCommand<TResult>(
    IReadWriteBattleModel battleModel, Action<TResult>? callback) : ModelCommand, IReadOnlyModelCommand
{
    readonly Action<TResult>? _callback = callback;

    public ModelRef<IReadWriteBattleModel>? BattleModel { get; set; } = battleModel?.ToRef();

    protected TurnCommand() : this(null!, null) { }

    public override void Execute(ModelCommandContext context)
    {
        var result = Run(BattleModel.GetValid().TurnOperationOrder);
        _callback?.Invoke(result);
    }

    protected abstract TResult Run(IReadWriteTurnOperationOrder order);
}
