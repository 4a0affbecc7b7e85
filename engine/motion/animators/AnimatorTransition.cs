namespace Corvel.Engine;

/// <summary>A way to another state, open while all its conditions hold.</summary>
[SettingGroup]
public sealed class AnimatorTransition
{
    public string To { get; set; } = "";

    /// <summary>Open only when the state's clip has been shown once.</summary>
    public bool AfterClip { get; set; }

    public List<AnimatorCondition> Conditions { get; set; } = [];
}
