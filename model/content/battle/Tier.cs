namespace Corvel.Model.Ged;

/// <summary>How sought-after a character is.</summary>
public enum Tier
{
    None = 0,
    Cool = 1,
    Awesome = 2,
    Mega = 3,
}
