namespace Corvel.Engine;

/// <summary>What a parameter has to be. A switch and a trigger count as 1 when they are on.</summary>
[SettingGroup]
public sealed class AnimatorCondition
{
    public string Parameter { get; set; } = "";
    public AnimatorTest Test { get; set; }
    public float Value { get; set; }

    internal bool Holds(float value) => Test switch
    {
        AnimatorTest.IsOn => value != 0,
        AnimatorTest.IsOff => value == 0,
        AnimatorTest.Above => value > Value,
        AnimatorTest.Below => value < Value,
        AnimatorTest.Equals => value == Value,
        _ => value != Value,
    };
}

public enum AnimatorTest { IsOn, IsOff, Above, Below, Equals, Differs }
