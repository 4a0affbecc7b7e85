namespace Corvel.Model.Club;

/// <summary>What the moderation said about a text of a club.</summary>
public enum ProfanityStatus
{
    /// <summary>Nobody has looked at it, or there was no answer.</summary>
    Unchecked = 0,
    Profane = 1,
    Clean = 2,
}
