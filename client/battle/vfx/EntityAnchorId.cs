namespace Corvel.Common.Effects;

/// <summary>The points of a fighter that effects can stand on.</summary>
public enum EntityAnchorId
{
    Root = 0,
    Center = 1,
    Top = 2,
}
