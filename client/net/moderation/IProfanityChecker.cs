namespace Corvel.UI.Club.Profanity;

/// <summary>Has the moderation look at what a player wrote for others.</summary>
public interface IProfanityChecker
{
    /// <summary>A name has at most 100 characters, a text 1000. Without an answer it stays unchecked.</summary>
    Task<ProfanityStatus> CheckForProfanityAsync(string text, ModerationValueType valueType);
}
