/*
 * Starts the combo announcement as a step of the turn. The trigger keeps the cascade until its
 * turn comes, then hands it to the shared step through Init.
 */
namespace Corvel.Battle.Cascade;

/// <summary>Calls out a chain of cascades, and lets the turn go on meanwhile.</summary>
public sealed class CascadeAnnounceStep : TurnStep, INotifyInjection
{
    [Inject] IocContainer _iocContainer = null!;

    [Setting] ComboController _comboController = null!;

    BattleCascade _cascade = null!;

    public void OnDependencyInjectionCompleted() => _iocContainer.Inject(_comboController);

    public CascadeAnnounceStep Init(BattleCascade cascade)
    {
        _cascade = cascade;
        return this;
    }

    protected override Task PlayAsync(CancellationToken cancelToken)
    {
        _comboController.AnnounceCombo(_cascade);
        // Complete at once, so the turn does not wait for the announcement to end.
        return Task.CompletedTask;
    }
}

public sealed class CascadeAnnounceStepTrigger(CascadeAnnounceStep cascadeAnnounceStep, BattleCascade cascade) : ITurnStepTrigger
{
    public ITurnStep TriggerStep() => cascadeAnnounceStep.Init(cascade);
}
