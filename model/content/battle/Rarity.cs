namespace Corvel.Model.Ged;

/// <summary>How far a character, an enemy or an item has been promoted.</summary>
public enum Rarity
{
    None = 0,
    Good = 1,
    Great = 2,
    GreatPlus = 3,
    Excellent = 4,
    ExcellentPlus = 5,
    Awesome = 6,
    AwesomePlus = 7,
    Rad = 8,
    RadPlus = 9,
    Ultra = 10,
    UltraPlus = 11,
    UltraPlus2 = 12,
    UltraPlus3 = 13,
    UltraPlus4 = 14,
}
