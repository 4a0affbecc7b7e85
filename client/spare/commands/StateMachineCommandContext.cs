namespace Corvel.UI;

/// <summary>A button that changes the state of a model's machine by a command of the rules, instead of asking a screen for it.</summary>
public sealed class StateMachineCommandContext : CommandContext
{
    [Inject] CommandPipeline _pipeline = null!;
    [Inject] IStateMachineContainer _target = null!;

    public string AssociatedStateId { get; set; } = "";

    public StateChangeType StateChangeType { get; set; } = StateChangeType.Entry;

    /// <summary>Hands the view model above to the new state.</summary>
    public bool SendData { get; set; }

    /// <summary>The one command of the rules that can do it; none: no model owns a state machine.</summary>
    internal Type? CommandType { get; set; } = SdkTypeResolver.ResolveInherited<ChangeStateCommandBase>().SingleOrDefault(type => !type.IsAbstract);

    /// <summary>The command is made when it is sent.</summary>
    public override void InitializeContext()
    {
    }

    public override bool SendCommand()
    {
        SendAsync().Forget();
        return true;
    }

    async Task SendAsync()
    {
        if (CommandType is null) throw new InvalidOperationException("Game model needs define a commands derived from ChangeStateCommandBase.");
        var command = (ChangeStateCommandBase)Activator.CreateInstance(CommandType)!;
        if (SendData) command.Initialize((Orlend.Sdk.ModelFramework.Model)_target, AssociatedStateId, StateChangeType, Owner.InParents<DataContext>()?.ViewModelInstance);
        else command.Initialize((Orlend.Sdk.ModelFramework.Model)_target, AssociatedStateId, StateChangeType);
        await _pipeline.ExecuteCommandAsync(command);
    }
}
