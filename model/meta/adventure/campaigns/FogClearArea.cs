namespace Corvel.Model.Adventure;

/// <summary>How much of the map one look into the fog uncovers.</summary>
public enum FogClearArea
{
    Small = 0,
    Medium = 1,
    Large = 2,
}
