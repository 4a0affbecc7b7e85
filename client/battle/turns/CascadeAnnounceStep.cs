namespace Corvel.Battle.Cascade;

/// <summary>Calls out a chain of cascades, and lets the turn go on meanwhile.</summary>
public sealed class CascadeAnnounceStep : Component, ITurnStep, INotifyInjection
{
    [Inject] IocContainer _iocContainer = null!;

    [Setting] ComboController _comboController = null!;

    BattleCascade _cascade = null!;

    public bool Completed { get; private set; }

    public void OnDependencyInjectionCompleted() => _iocContainer.Inject(_comboController);

    public CascadeAnnounceStep Init(BattleCascade cascade)
    {
        (_cascade, Completed) = (cascade, false);
        return this;
    }

    public void StartStep(CancellationToken cancelToken)
    {
        _comboController.AnnounceCombo(_cascade);
        Completed = true;
    }

    public void FinishStep(CancellationToken cancelToken)
    {
    }
}

public sealed class CascadeAnnounceStepTrigger(CascadeAnnounceStep cascadeAnnounceStep, BattleCascade cascade) : ITurnStepTrigger
{
    public ITurnStep TriggerStep() => cascadeAnnounceStep.Init(cascade);
}
