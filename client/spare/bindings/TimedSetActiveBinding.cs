namespace Corvel.UI;

/// <summary>Shows or hides an object when a point in time, in Unix milliseconds, has come; until then it is the other way round.</summary>
public sealed class TimedSetActiveBinding : BindingBase
{
    long _referenceTime;
    bool _isWaiting;

    [Inject] ICommandPipeline? _pipeline = null;

    public SceneObject? TargetObject { get; set; }

    /// <summary>Hides the object at that time.</summary>
    public bool DeactivateTarget { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(long)];

    public static bool IsTargetTimeReached(long targetTime, long currentTime) => currentTime >= targetTime;

    public override void Bind()
    {
        _referenceTime = GetValueFromDataContext<long>();
        _isWaiting = true;
        TargetObject!.SetActive(DeactivateTarget);
    }

    protected override void OnUpdate()
    {
        if (!_isWaiting || !IsTargetTimeReached(_referenceTime, _pipeline!.Time)) return;
        _isWaiting = false;
        TargetObject!.SetActive(!DeactivateTarget);
    }
}
