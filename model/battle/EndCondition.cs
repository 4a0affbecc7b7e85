namespace Corvel.Model.Battle;

/// <summary>How a battle ended.</summary>
public enum EndCondition
{
    None = 0,
    Defeat = 1,
    Victory = 2,
    Flee = 3,
    Timeout = 4,
    TurnLimit = 5,
}
