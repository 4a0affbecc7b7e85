namespace Corvel.Battle.Match3;

using System.Numerics;

/// <summary>Where the icon of an ability sits on the gems of one colour: a drop has its middle lower than a star.</summary>
[SettingGroup]
public sealed class FactionColorToPosition
{
    public FactionColor Color { get; set; }

    public Vector3 Position { get; set; }
}
