namespace Corvel.UI.Club.Validators;

/// <summary>Whether a player may join a club. The names are parts of text keys.</summary>
public enum ClubValidatorResult
{
    Valid = 1,
    InvalidPlayerName = 2,
    InvalidChapterProgress = 3,
}
