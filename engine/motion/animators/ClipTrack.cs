namespace Corvel.Engine;

/// <summary>One setting that follows a curve.</summary>
[SettingGroup]
public sealed class ClipTrack
{
    /// <summary>The way down from the animator's object, such as "Body/ArmLeft"; empty for the object itself.</summary>
    public string Object { get; set; } = "";

    /// <summary>The class whose setting changes; empty for the object's own position, angle, scale or active.</summary>
    public string Component { get; set; } = "";

    /// <summary>A number, a switch or a colour; of a vector or colour also one part: "position.x", "Color.A".</summary>
    public string Setting { get; set; } = "";

    public Curve? Curve { get; set; }

    /// <summary>The colours of a colour setting, over the length of the clip.</summary>
    public Gradient? Gradient { get; set; }

    public float LastTime => Curve?.LastTime ?? 0;
}
