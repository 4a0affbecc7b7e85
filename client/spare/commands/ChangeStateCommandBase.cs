namespace Orlend.Sdk.StateManagement;

using Newtonsoft.Json;

/// <summary>Changes the state of a machine that belongs to a model, so that the change is a command like any other.</summary>
public abstract class ChangeStateCommandBase : ModelCommand
{
    public abstract void Initialize(Model stateMachineContainer, string targetStateId, StateChangeType changeType);

    /// <param name="data">Handed to the new state.</param>
    public abstract void Initialize(Model stateMachineContainer, string targetStateId, StateChangeType changeType, object? data);
}

/// <typeparam name="T">The model that owns the state machine.</typeparam>
public abstract class ChangeStateCommandBase<T> : ChangeStateCommandBase where T : Model, IStateMachineContainer
{
    public ModelRef<T>? Target { get; set; }

    public string TargetStateId { get; set; } = "";

    public bool ProvideInitializationData { get; set; }

    /// <summary>What a screen shows stays on the device.</summary>
    [JsonIgnore]
    public object? Data { get; set; }

    public StateChangeType StateChangeType { get; set; }

    public override void Initialize(Model stateMachineContainer, string targetStateId, StateChangeType changeType) =>
        (Target, TargetStateId, StateChangeType) = (((T)stateMachineContainer).ToRef(), targetStateId, changeType);

    public override void Initialize(Model stateMachineContainer, string targetStateId, StateChangeType changeType, object? data)
    {
        Initialize(stateMachineContainer, targetStateId, changeType);
        (Data, ProvideInitializationData) = (data, true);
    }

    /// <summary>Commands run in one go; the change goes on after it.</summary>
    public override void Execute(ModelCommandContext context) => ChangeStateAsync(Target!.Ref!.GetStateMachine(), context.BroxContext.LoggingService).Forget();

    async Task ChangeStateAsync(IStateMachine states, ILoggingService log)
    {
        using var logging = new StateMachineLoggingWrapper(states, log);
        await (ProvideInitializationData ? states.ChangeStateAsync(TargetStateId, StateChangeType, Data) : states.ChangeStateAsync(TargetStateId, StateChangeType));
    }
}
