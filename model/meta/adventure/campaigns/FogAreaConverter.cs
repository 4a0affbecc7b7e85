namespace Corvel.Model.Adventure;

public static class FogAreaConverter
{
    /// <summary>How many tiles away from the chosen one the fog lifts.</summary>
    public static int GetDistanceFromCenter(this FogClearArea area) => (int)area + 1;
}
