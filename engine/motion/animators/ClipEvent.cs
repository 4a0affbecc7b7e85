namespace Corvel.Engine;

/// <summary>Calls a method by its name on the components beside the animator.</summary>
[SettingGroup]
public sealed class ClipEvent
{
    public float Time { get; set; }
    public string Method { get; set; } = "";

    /// <summary>Given to a method that takes a value.</summary>
    public string Argument { get; set; } = "";
}
