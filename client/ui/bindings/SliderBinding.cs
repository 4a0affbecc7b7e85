namespace Corvel.UI;

using Brox.Sdk;
using Corvel.Engine;
using Orlend.Sdk.Ioc;

/// <summary>Moves a slider to a number, at once or little by little.</summary>
public sealed class SliderBinding : BindingBase
{
    Slider? slider;
    float targetValue, currentValue;
    ValueTween<float>? moving;
    Action<float>? onComplete;
    bool instantAnimation = true;

    [Inject(optional: true)] ILoggingService log = EngineLoggingService.Instance;

    /// <summary>Moves little by little, except for the first value.</summary>
    public bool IsAnimated { get; set; }

    /// <summary>In seconds.</summary>
    public float AnimationDuration { get; set; } = .5f;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(float)];

    public override void Bind()
    {
        slider ??= this.GetRequired<Slider>();
        EnsureDataContext();
        try
        {
            targetValue = GetValueFromDataContext<float>();
        }
        catch (InvalidOperationException exception)
        {
            log.Warn(() => $"SliderBinding in {this.GetFullPathInHierarchy()} is unable to bind received value: {exception.Message}");
        }
        if (!IsAnimated || instantAnimation) Jump();
        else if (moving is null) Move();
        else moving.Aim(currentValue, targetValue);
    }

    public void StopAnimation() => moving?.Kill();

    /// <summary>Shows the next value at once.</summary>
    public void SetInstantAnimation() => instantAnimation = true;

    /// <summary>Hears the value that an animation has reached.</summary>
    public void SetOnCompleteAction(Action<float>? action) => onComplete = action;

    protected override void OnDisabled() => StopAnimation();

    void Jump()
    {
        instantAnimation = false;
        StopAnimation();
        Show(targetValue);
    }

    void Move()
    {
        moving = Tweens.Value(() => currentValue, Show, targetValue, AnimationDuration);
        moving.Ease = Ease.OutCubic;
        moving.Target = this;
        moving.OnComplete = () => onComplete?.Invoke(targetValue);
        moving.OnKill = () => moving = null;
    }

    void Show(float value)
    {
        currentValue = value;
        slider!.Value = value;
    }
}
