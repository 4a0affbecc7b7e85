/*
 * Launches a battle in two steps: the constructor refuses a null or already ended battle and keeps
 * a reference, and Execute later resolves that reference, starts the battle and passes the
 * resulting queue range to the callback.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Starts the battle that was prepared.</summary>
public sealed class StartBattleCommand : ModelCommand, IReadOnlyModelCommand
{
    [JsonProperty] ModelRef<IReadWriteBattleModel>? _battleModel;

    public StartBattleCommand() { }

    public StartBattleCommand(IReadWriteBattleModel battleModel)
    {
        battleModel.ThrowIfNull("");
        if (battleModel.HasBattleEnded)
            throw new InvalidOperationException("Cannot start battle when battle has already ended");
        _battleModel = battleModel.ToRef();
    }

    /// <summary>Gets what the start put on the animation queue.</summary>
    [JsonIgnore]
    public Action<PartialQueueRange>? OnBattleStarted { get; set; }

    public override void Execute(ModelCommandContext context)
    {
        var range = _battleModel.GetValid().TurnOperationOrder.StartBattle();
        // Null unless a caller assigned it; being left out of the JSON, it doesn't travel with a
        // serialized command.
        OnBattleStarted?.Invoke(range);
    }
}
