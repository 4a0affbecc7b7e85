namespace Corvel.Model;

/// <summary>What is known about the promotion of a character.</summary>
public enum CharacterPromotableStatus
{
    /// <summary>The roster has changed since the last check.</summary>
    Invalid = 0,
    CanBePromoted = 1,
    CannotBePromoted = 2,
}
