namespace Corvel.Tutorial;

/// <summary>An object that was hidden shows the same motion again.</summary>
public sealed class ContinueAnimationOnEnable : Component
{
    bool _hasBeenDisabled;

    public string AnimationName { get; set; } = "";

    protected override void OnEnabled()
    {
        if (_hasBeenDisabled && AnimationName.Length > 0) Get<Animator>()?.Play(AnimationName);
        _hasBeenDisabled = false;
    }

    protected override void OnDisabled() => _hasBeenDisabled = true;
}
