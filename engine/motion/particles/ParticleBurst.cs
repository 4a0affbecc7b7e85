namespace Corvel.Engine;

/// <summary>Many particles at one moment of an effect.</summary>
[SettingGroup]
public sealed class ParticleBurst
{
    public float Time { get; set; }
    public int Count { get; set; }
}
