namespace Corvel.Model.Adventure;

public enum RelicTier
{
    Good = 0,
    Ultra = 1,
    Awesome = 2,
}
