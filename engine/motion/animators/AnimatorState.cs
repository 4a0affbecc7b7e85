namespace Corvel.Engine;

/// <summary>Something that a figure can be doing.</summary>
[SettingGroup]
public sealed class AnimatorState
{
    public string Name { get; set; } = "";
    public AnimationClip? Clip { get; set; }
    public float Speed { get; set; } = 1;

    /// <summary>The first whose conditions hold is taken.</summary>
    public List<AnimatorTransition> Transitions { get; set; } = [];
}
