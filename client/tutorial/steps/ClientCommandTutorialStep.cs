namespace Corvel.Tutorial;

/// <summary>A step that sees every command of the player while it waits, and may hold it back or change it.</summary>
public abstract class ClientCommandTutorialStep : TutorialStepBase, IClientCommandFilter
{
    [Inject] IClientCommandFilter _filters = null!;

    /// <summary>What the step has waited for was sent.</summary>
    protected bool StepExecuted { get; private set; }

    /// <summary>There is nothing to wait for any more.</summary>
    protected virtual bool IsPast => false;

    public override async Task ExecuteAsync(CancellationToken token)
    {
        var chain = (CompoundClientCommandFilter)_filters;
        chain.Add(this);
        try
        {
            await WaitAsync(() => StepExecuted || IsPast, token);
        }
        finally
        {
            chain.Remove(this);
        }
    }

    public abstract IClientCommand? FilterClientCommand(IClientCommand? command);

    protected void SetCommandExecuted() => StepExecuted = true;
}
