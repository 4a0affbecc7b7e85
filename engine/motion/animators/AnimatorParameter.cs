namespace Corvel.Engine;

/// <summary>A value by which the game steers an animator.</summary>
[SettingGroup]
public sealed class AnimatorParameter
{
    public string Name { get; set; } = "";
    public AnimatorParameterKind Kind { get; set; }

    /// <summary>What it is at the start; 1 for a switch that is on.</summary>
    public float Value { get; set; }
}

/// <summary>A trigger is a switch that goes off when a transition has taken it.</summary>
public enum AnimatorParameterKind { Bool, Int, Float, Trigger }
