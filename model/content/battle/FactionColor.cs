namespace Corvel.Model;

/// <summary>The five colours of gems, characters and enemies.</summary>
public enum FactionColor
{
    R = 0,
    G = 1,
    B = 2,
    L = 3,
    D = 4,
}
